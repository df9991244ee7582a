/*
 * Describes one tier of an activity that rewards spending or recharging diamonds. The server's
 * members are copied over the defaults by `create`, and the getters derive the rest from them.
 */
import type { Pair } from '#core/tables/config';
import { ActivityDiamondType } from '../ActivityType.ts';
import { ActivityBaseCfg } from './ActivityBaseCfg.ts';

/** A tier of diamonds spent or of money recharged. */
export class ActivityDiamondsSvrCfg extends ActivityBaseCfg {
  static override readonly CfgKey = 'activityDiamonds';
  readonly diamondType: number = 0;
  readonly diamondNumber: number = 0;
  declare readonly reward?: string;
  declare readonly res?: string;
  lastElemetState = false;
  private pairs?: Pair[];

  /**
   * Parsed on first reading and then kept, so a later change to `reward` would not show.
   */
  get rewardKV(): Pair[] {
    return (this.pairs ??= this.getKvArrByStr(this.reward));
  }
  get isRecharge(): boolean {
    // Both ends count, and so does each type numbered between them; the order of the enum's values
    // matters here.
    const { Recharge_Multi, Recharge_AutoGet } = ActivityDiamondType;
    return this.diamondType >= Recharge_Multi && this.diamondType <= Recharge_AutoGet;
  }
  get bg(): string | undefined {
    return this.res;
  }
}
