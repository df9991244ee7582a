import { DateUtil } from '#pub';
import { RewardState } from '#core/items/rewardState';
import { svrTmModel } from '#core/time/SvrTmModel';
import { welfareRows } from './rows.ts';
import { type WelfareRow, welfType } from './tables.ts';

/** A box for each weekday on which the player was in the game. The boxes begin anew every Monday. */
export class WeeklyLogin {
  isOpen = false;
  loginDays: readonly number[] = [];
  claimedIds: readonly number[] = [];

  /** 1 for Monday to 7. */
  get today(): number {
    DateUtil.ShareDate.setTime(svrTmModel.serverTime);
    return DateUtil.ShareDate.getDay() || 7;
  }
  /** A missed day is "unmet", too. */
  stateOf({ id, condition }: WelfareRow): 0 | 1 | 2 {
    if (this.claimedIds.includes(id)) return RewardState.claimed;
    return this.loginDays.includes(condition) ? RewardState.ready : RewardState.unmet;
  }
  get hasGift(): boolean {
    return this.isOpen && this.readyBoxes.length > 0;
  }
  get readyBoxes(): WelfareRow[] {
    return welfareRows(welfType.WeekDay).filter((row) => this.stateOf(row) === RewardState.ready);
  }
}
