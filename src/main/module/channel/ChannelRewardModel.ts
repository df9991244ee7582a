import { RewardState } from '#core/items/rewardState';
import { netSender, observer, request } from '#pub';
import type { ChannelRewardInfo } from '#protocol/channel';
import type { Msg } from '#protocol/wire';
import type { ActionRewards } from '#common/rewards/ActionRewardView';
import { BaseModel } from '#core/BaseModel';
import { config } from '#core/tables/config';
import { sendSurely } from '#core/util/sendSurely';
import { CHANNEL_REWARD_CHANGED } from './events.ts';

export type { ChannelRewardRow } from './tables.ts';

/** State of the rewards for actions on a channel's platform. The models of the channels and the welfare tabs use it. */
export class ChannelRewardModel extends BaseModel {
  private states = new Map<number, number>();
  private readonly counts = new Map<number, number>();

  /** One of `RewardState`. Some channels have further states. */
  getRewardState(id: number): number {
    return this.states.get(id) ?? RewardState.unmet;
  }
  isReady(id: number): boolean {
    return this.getRewardState(id) === RewardState.ready;
  }
  /** How often the player has done the action, for rewards that need it several times. */
  getCount(id: number): number {
    return this.counts.get(id) ?? 0;
  }

  /** Reports that the player has done the action for a reward. */
  report(id: number): void {
    sendSurely(() => netSender.c_8302(id));
  }
  claim(id: number): void {
    request(8305).c_8304(id);
  }

  n_8301({ infos }: Msg<8301>): void {
    this.states = new Map(infos?.map(({ id, status }) => [id, status]));
    observer.post(CHANNEL_REWARD_CHANGED);
  }
  n_8303({ info }: Msg<8303>): void {
    this.store(info);
  }
  n_8305({ info }: Msg<8305>): void {
    this.store(info);
  }
  n_8306({ id, count }: Msg<8306>): void {
    this.counts.set(id, count);
    observer.post(CHANNEL_REWARD_CHANGED, id);
  }

  private store(info: ChannelRewardInfo | null): void {
    if (!info) return;
    this.states.set(info.id, info.status);
    observer.post(CHANNEL_REWARD_CHANGED, info.id);
  }
}

export const channelRewardModel = new ChannelRewardModel();

/** Gives the rewards of channels to the views that extend `ActionRewardView`. */
export const channelRewards: ActionRewards = {
  changed: CHANNEL_REWARD_CHANGED,
  rowOf: (id) => config.channelReward.get(id),
  stateOf: (id) => channelRewardModel.getRewardState(id),
  claim: (id) => channelRewardModel.claim(id),
};
