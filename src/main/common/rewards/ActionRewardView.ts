import { RewardState } from '#core/items/rewardState';
import { type EventType, type Label, type List } from '#engine';
import { HtmlUtil, lanTxt, observer } from '#pub';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { ItemFlyTo } from '#core/effect/ItemFlyTo';
import { gridModel } from '#core/items/GridModel';
import type { GridKey } from '#core/items/gridSource';
import { Component } from '#core/views/Component';

/** The model that keeps the rewards of a kind of action. */
export interface ActionRewards {
  /** Event that is posted with the id of the changed reward. Without an id, any of them may have changed. */
  readonly changed: EventType;
  rowOf(id: number): { readonly reward: string; readonly describe?: string } | undefined;
  /** 0 while the action isn't done, 1 when the reward can be claimed, 2 when it is claimed. */
  stateOf(id: number): number;
  claim(id: number): void;
}

/** An action outside the game that has a reward, and how its screen behaves. */
export interface RewardedAction {
  readonly id: number;
  readonly rewards: ActionRewards;
  /** The button's label while the action isn't done. */
  readonly label: string;
  /** What the button does while the action isn't done. */
  act(): void;
  /** The button's label when the reward can be claimed; the usual one by default. */
  readonly readyLabel?: string;
  /** Claims the reward without waiting for a tap. */
  readonly claimsItself?: boolean;
  /** The button sends a claim even if the reward seems claimed, because only the server knows whether it is due. */
  readonly alwaysClaims?: boolean;
  /** The button glows while the reward can be claimed. */
  readonly glows?: boolean;
  /** Further states in which the action isn't done yet. Any other unknown state closes the screen. */
  readonly openStates?: readonly number[];
  /** The screen stays open in unknown states. */
  readonly ignoresOthers?: boolean;
}

/**
 * The base of screens about a reward for something that the player does outside the game. Their button first leads to
 * the action, and then claims the reward. Each layout has some of the parts below.
 */
export abstract class ActionRewardView extends Component {
  declare rwdList?: List<unknown>;
  declare txtTitle?: Label;
  declare txtInfo?: Label;
  declare btnClose: ScaleButton;
  declare btnOperate?: ScaleButton;
  declare btnGet?: ScaleButton;
  /** Set by `begin`. */
  protected action!: RewardedAction;
  /**
   * The action and state shown last. Opened again in the same state, the screen doesn't play the reward's animation
   * again.
   */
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
