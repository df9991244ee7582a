import { RewardState } from '#core/items/rewardState';
import { type EventType, type Label, type List } from '#engine';
import { HtmlUtil, lanTxt, observer } from '#pub';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { ItemFlyTo } from '#core/effect/ItemFlyTo';
import { gridModel } from '#core/items/GridModel';
import type { GridKey } from '#core/items/gridSource';
import { Component } from '#core/views/Component';

/** Where such rewards are kept. */
export interface ActionRewards {
  /** Comes with the id of the reward that has changed; without one, all may have. */
  readonly changed: EventType;
  rowOf(id: number): { readonly reward: string; readonly describe?: string } | undefined;
  /** 0 while it is still to be done, 1 to claim, 2 claimed. */
  stateOf(id: number): number;
  claim(id: number): void;
}

/** What differs from one such reward to the next. */
export interface RewardedAction {
  readonly id: number;
  readonly rewards: ActionRewards;
  /** On the button while it is still to be done, and what the button does then. */
  readonly label: string;
  act(): void;
  /** On the button while there is something to claim; the usual word unless given. */
  readonly readyLabel?: string;
  /** Claims as soon as it can. */
  readonly claimsItself?: boolean;
  /** The server decides whether it is due: the button asks for it also when it seems claimed. */
  readonly alwaysClaims?: boolean;
  /** The button glows while there is something to claim. */
  readonly glows?: boolean;
  /** Further states that look as if it was still to be done; any other one closes the screen. */
  readonly openStates?: readonly number[];
  /** Stays open in states that it doesn't know. */
  readonly ignoresOthers?: boolean;
}

/**
 * A reward for something that the player does outside the game: what it is, and a button that first leads there and
 * then claims. The layout names its parts as it likes, from those below.
 */
export abstract class ActionRewardView extends Component {
  declare rwdList?: List<unknown>;
  declare txtTitle?: Label;
  declare txtInfo?: Label;
  declare btnClose: ScaleButton;
  declare btnOperate?: ScaleButton;
  declare btnGet?: ScaleButton;
  /** The present one; set before `begin`. */
  protected action!: RewardedAction;
  /** What is shown: a screen that opens again in the same state doesn't celebrate once more. */
  private shown: string | null = null;

  protected get button(): ScaleButton {
    return (this.btnOperate ?? this.btnGet)!;
  }
  protected get state(): number {
    const { id, rewards, openStates } = this.action;
    const state = rewards.stateOf(id);
    return openStates?.includes(state) ? RewardState.unmet : state;
  }

  protected begin(action: RewardedAction): void {
    this.action = action;
    const { id, rewards } = action;
    const row = rewards.rowOf(id);
    this.btnClose.clk(() => this.close(), this);
    this.button.clk(this.operate, this);
    observer.on(rewards.changed, (changed = id) => changed === id && this.refresh(), this);
    this.rwdList?.setDataArr(gridModel.getGridVoList(row?.reward)?.filter(Boolean));
    const text = this.txtTitle ?? this.txtInfo;
    if (text) text.textFlow = HtmlUtil.getHtmlStr(row?.describe);
    this.refresh();
  }

  protected refresh(): void {
    const { button, action, state } = this;
    if (action.glows) button.showEffect = state === RewardState.ready;
    const now = `${action.id} ${state}`;
    if (now === this.shown) return;
    this.shown = now;
    if (state === RewardState.unmet) button.label = action.label;
    else if (state === RewardState.ready) {
      button.label = action.readyLabel ?? lanTxt.k_197;
      if (action.claimsItself) action.rewards.claim(action.id);
    } else if (state === RewardState.claimed) this.celebrate();
    else if (!action.ignoresOthers) this.close();
  }
  private celebrate(): void {
    const { rwdList, button } = this;
    button.label = lanTxt.k_196;
    const cells = Array.from({ length: rwdList?.itemCount ?? 0 }, (_, i) => rwdList!.rowAt(i) as GridKey);
    ItemFlyTo.play(cells);
    this.close();
  }

  private operate(): void {
    const { action, state } = this;
    if (state === RewardState.unmet) action.act();
    else if (state === RewardState.ready || action.alwaysClaims) action.rewards.claim(action.id);
  }
  override destroy(): void {
    if (this.action?.glows) this.button.showEffect = false;
  }
}
