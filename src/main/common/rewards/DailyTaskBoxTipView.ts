import { RewardState } from '#core/items/rewardState';
import { lanTxt, type Markup } from '#pub';
import type { GridKey } from '#core/items/gridSource';
import { Registry } from '#core/Registry';
import { View } from '#core/views/View';

export const ChestKind = { crossLadder: 1, daily: 2, treasureBay: 3, activityShop: 4 } as const;

/** What the tip asks the feature that a chest belongs to. `id` is the chest's reward id. */
export interface ChestRules {
  /** The text that says what opens the chest. */
  need(id: number): Markup;
  /** A second line below it. */
  extra?(id: number): Markup;
  /** Sends the claim. Returns false while the last claim waits for its answer. */
  claim(id: number): boolean;
}

/** Features register their chests here: `chestKinds.add(ChestKind.daily, { need, claim })`. */
export const chestKinds = new Registry<number, ChestRules>('Kind of chest');

/**
 * Shows what a chest holds and what opens it: `ui.popup(DailyTaskBoxTipView, { params: [id, rewards, state, kind]
 * })`.
 */
export class DailyTaskBoxTipView extends View('DailyTaskBoxTipSkin') {
  override onOpen(id: number, rewards: readonly GridKey[], state: number, kind: number): void {
    const { btnGet, lbl_value0 } = this;
    const rules = chestKinds.get(kind);
    const isReady = state === RewardState.ready;
    this.list_rwd.setDataArr(rewards);
    btnGet.skinName = isReady ? 'Button3Skin' : 'Button4Skin';
    btnGet.label = isReady ? lanTxt.k_197 : state === RewardState.unmet ? lanTxt.k_198 : lanTxt.k_196;
    btnGet.showEffect = isReady;
    btnGet.visible = state !== RewardState.claimed;
    this.imgHasGet.visible = state === RewardState.claimed;
    this.lbl_value.textFlow = rules?.need(id) ?? '';
    lbl_value0.textFlow = rules?.extra?.(id) ?? '';
    lbl_value0.inLayout = !!rules?.extra;
    btnGet.clk(() => {
      if (isReady && rules?.claim(id)) this.close();
    }, this);
  }
}
