/*
 * One abstract tab holds the whole course of a channel reward, and the views below only supply its
 * `action`. `channelRewardModel` keeps the state: if the reward is ready, the button claims it,
 * otherwise it starts the platform's operation and reports once that calls back.
 * CHANNEL_REWARD_CHANGED then redraws the tab.
 */
import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import type { Label, List } from '#engine';
import { callPlt, lanTxt, observer } from '#pub';
import type { ScaleButton } from '#common/controls/ScaleButton';
import type { GridItemView } from '#common/cells/GridItemView';
import { ItemFlyTo } from '#core/effect/ItemFlyTo';
import { costs } from '#core/items/costs';
import { config } from '#core/tables/config';
import { Component } from '#core/views/Component';
import { View } from '#core/views/View';
import { channelRewardModel } from '#module/channel/ChannelRewardModel';
import { CHANNEL_REWARD_CHANGED } from '#module/channel/events';

interface ChannelAction {
  /** Row of the table `channelReward`. */
  readonly reward: number;
  /** The channel's operation, which calls back when the player has done it. */
  readonly operation: string;
  /** The button's label, unless the reward can be claimed. */
  readonly label: string;
  /** Replaces the layout's text for players who have claimed the reward. */
  readonly claimedText?: string;
}

/** A reward for an action on the channel's platform. The player may repeat the action, but only gets one reward. */
abstract class ChannelRewardTab extends Component {
  declare rwdList: List;
  declare txtHasGet: Label;
  declare btnGet: ScaleButton;
  /**
   * The state drawn last. It is undefined at first, so that the first `draw` isn't skipped.
   */
  private shownState: number | undefined;

  /**
   * Read anew at each use, so it must keep naming the same reward while the tab is open.
   */
  protected abstract get action(): ChannelAction;

  override onOpen(): void {
    const { reward, claimedText } = this.action;
    if (claimedText) this.txtHasGet.text = claimedText;
    this.rwdList.setDataArr(costs(config.channelReward.get(reward)?.reward));
    this.btnGet.clk(this.operate, this);
    // An event without an id concerns all rewards: `id ?? reward` then equals this tab's own
    // reward and it redraws. An event with another reward's id is ignored.
    observer.on(CHANNEL_REWARD_CHANGED, (id?: number) => (id ?? reward) === reward && this.draw(), this);
    this.draw();
  }

  private get state(): number {
    return channelRewardModel.getRewardState(this.action.reward);
  }

  private draw(): void {
    const { state, btnGet, rwdList } = this;
    // Without this, each further event for a claimed reward would play the flight of its items
    // again.
    if (state === this.shownState) return;
    this.shownState = state;
    btnGet.label = state === RewardState.ready ? lanTxt.k_197 : this.action.label;
    btnGet.showEffect = state === RewardState.ready;
    this.txtHasGet.visible = state === RewardState.claimed;
    if (state === RewardState.claimed) ItemFlyTo.play(rwdList.children as unknown as readonly GridItemView[]);
  }

  private operate(): void {
    const { reward, operation } = this.action;
    // A claimed reward takes the other branch as well, so the operation can be repeated and is
    // reported again.
    if (this.state === RewardState.ready) channelRewardModel.claim(reward);
    else callPlt(operation, () => channelRewardModel.report(reward), this);
  }
}

/**
 * Shared by the two desktop views, which differ only in their reward row.
 */
const desktop = (reward: number): ChannelAction => ({
  reward,
  operation: 'saveDesktop',
  label: lanTxt.k_276,
  claimedText: lanTxt.k_275,
});

export class QQSubscribeView extends View('QQSubscribeSkin', ChannelRewardTab) {
  protected get action(): ChannelAction {
    return { reward: Module.subscription, operation: 'sendOnceSubscrite', label: lanTxt.k_2169 };
  }
}
export class QQSaveDesktopView extends View('QQSaveDesktopSkin', ChannelRewardTab) {
  protected get action(): ChannelAction {
    return desktop(Module.saveToDesktop);
  }
}
/**
 * Uses the same skin as the view above, but has its own reward, so each is claimed separately.
 */
export class OppoSaveDesktopView extends View('QQSaveDesktopSkin', ChannelRewardTab) {
  protected get action(): ChannelAction {
    return desktop(Module.otherSaveToDesktop);
  }
}
