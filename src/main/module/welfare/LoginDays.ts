import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { RewardState } from '#core/items/rewardState';
import { Module } from '#core/jumps/modules';
import { welfareRows } from './rows.ts';
import { type WelfareRow, welfType } from './tables.ts';

/** The gifts come in two rounds of seven days. */
const ROUND = 7;
/** The index of the last day in a round on which the next gift is advertised. */
const LAST_ADVERTISING_DAY = 2;
/** Rows of the table: after these gifts the next one is advertised. */
export const ADVERTISING_GIFTS: readonly number[] = [36, 37];

/** The gifts for the first fourteen days in the game. */
export class LoginDays {
  /** How many days the player has been in the game. */
  onlineDay = 0;
  claimedIds: readonly number[] = [];
  /** The login day on which the first round ended; 0 during that round. */
  firstRoundEnd = 0;

  /** The login day of the present round, from 1. */
  get day(): number {
    return this.onlineDay - Math.max(0, this.firstRoundEnd);
  }
  get dayIndex(): number {
    return Math.min(Math.max(this.day, 1), ROUND) - 1;
  }
  /** The seven days of the present round. */
  get rows(): readonly WelfareRow[] {
    const rows = welfareRows(welfType.LoginDay);
    return this.firstRoundEnd > 0 ? rows.slice(ROUND, 2 * ROUND) : rows.slice(0, ROUND);
  }
  get hasClaimedAll(): boolean {
    return this.claimedIds.length >= 2 * ROUND;
  }
  private get isUnlocked(): boolean {
    return ModuleOpenUtil.checkModuleOpenById(Module.loginDays);
  }
  get isOpen(): boolean {
    return this.isUnlocked && this.rows.length > 0 && !this.hasClaimedAll;
  }

  stateOf({ id, condition }: WelfareRow): 0 | 1 | 2 {
    if (this.claimedIds.includes(id)) return RewardState.claimed;
    return this.day >= condition ? RewardState.ready : RewardState.unmet;
  }
  get hasGift(): boolean {
    return this.isOpen && this.rows.some((row) => this.stateOf(row) === RewardState.ready);
  }

  /** The next day's gift, once the player has claimed today's. */
  get advertised(): { isShow: boolean; cfg?: WelfareRow | undefined } {
    if (!this.isUnlocked || this.dayIndex > LAST_ADVERTISING_DAY) return { isShow: false };
    const { rows } = this;
    const last = rows.findLastIndex(
      ({ id, condition }) =>
        ADVERTISING_GIFTS.includes(id) && this.claimedIds.includes(id) && condition <= this.day,
    );
    return last < 0 ? { isShow: false } : { isShow: true, cfg: rows[last + 1] };
  }
}
