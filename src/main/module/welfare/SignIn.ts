import { svrTmModel } from '#core/time/SvrTmModel';
import { welfareRows } from './rows.ts';
import { welfType } from './tables.ts';

const CYCLE_DAYS = 30;

/** The sign-in calendar, which begins anew every thirty days, and its boxes for signed days. */
export class SignIn {
  /** A true entry for each signed day of the cycle; null until the server has sent them. */
  days: readonly number[] | null = null;
  claimedBoxes: readonly number[] = [];

  /** Today's day of the cycle, from 1. Days count from the creation of the player's hero. */
  get today(): number {
    return svrTmModel.getCrtDay() % CYCLE_DAYS || CYCLE_DAYS;
  }
  get signedDays(): number {
    return this.days?.filter(Boolean).length ?? 0;
  }
  isSigned(day: number): boolean {
    return !!this.days?.[day - 1];
  }
  get canSignOrClaim(): boolean {
    if (!this.days) return false;
    const isReady = ({ id, condition }: { id: number; condition: number }): boolean =>
      condition <= this.signedDays && !this.claimedBoxes.includes(id);
    return !this.isSigned(this.today) || welfareRows(welfType.WelfDailyBox).some(isReady);
  }

  /** The days of the last box that `days` reach, and how many more days the next box takes. */
  stepAt(days: number): { startNum: number; minNum: number } {
    const steps = welfareRows(welfType.WelfDailyBox).map(({ condition }) => condition);
    const startNum = steps.findLast((step) => step <= days) ?? 0;
    const next = steps.find((step) => step > days) ?? startNum;
    return { startNum, minNum: next - startNum };
  }
}
