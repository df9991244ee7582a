import { RewardState } from '#core/items/rewardState';
import { observer, request } from '#pub';
import type { InviteCount } from '#protocol/miniGame';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { config } from '#core/tables/config';
import { CHANNEL_REWARD_CHANGED } from '#module/channel/events';
import { friendsAt, inviteState } from './tables.ts';

/** The friends whom the player has invited, for the models of all mini games. */
export class InviteModel extends BaseModel {
  private recInfo: readonly InviteCount[] = [];
  private levelInfo: readonly InviteCount[] = [];

  get inviteNum(): number {
    return this.getLevelNum(0);
  }
  getLevelNum(level: number): number {
    return friendsAt(this.levelInfo, level);
  }
  /** How often the row was claimed. */
  getRwdVo(rowId: number): InviteCount | undefined {
    return this.recInfo.find(({ param }) => param === rowId);
  }
  /** One of `RewardState`. */
  getInviteStatue(rowId: number): number {
    const row = config.invite?.get(rowId);
    return row ? inviteState(row, this.recInfo, this.levelInfo) : RewardState.unmet;
  }
  /** The state of the first row that isn't used up, which stands for all rows. */
  get state(): number {
    const states = config.invite?.list.map(({ id }) => this.getInviteStatue(id)) ?? [];
    return states.find((state) => state !== RewardState.claimed) ?? RewardState.claimed;
  }
  get isReady(): boolean {
    return !!config.invite?.list.some(({ id }) => this.getInviteStatue(id) === RewardState.ready);
  }

  claim(rowId: number): void {
    request(10850).c_10852(rowId);
  }

  n_10850({ recInfo, levelInfo }: Msg<10850>): void {
    this.recInfo = recInfo ?? [];
    this.levelInfo = levelInfo ?? [];
    observer.post(CHANNEL_REWARD_CHANGED);
  }
}

export const inviteModel = new InviteModel();
