/*
 * Keeps the state of the prayers as the server sends it in 4318, and derives price, free prayers,
 * red dot and reward states from it. Each 4318 replaces all values before PRAYER_CHANGED is
 * posted, so listeners never see a mixed state. Message 4321 changes none of them and only opens
 * the popup with the gold.
 */
import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import { lanTxt, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED } from '#core/events';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { PRAYER_CHANGED } from './events.ts';
import { GoddessPrayCritView } from './GoddessPrayCritView.ts';
import type { CaseCowRewardRow, CaseCowRow } from './tables.ts';

const PRAYER_RED = 142;
/** The player's prayers for gold. */
export class PrayModel extends BaseModel {
  /** Prayers made today. */
  prayNum = 0;
  /** Prayers allowed today. */
  maxNum = 0;
  /**
   * Free prayers left; above 0, the next prayer is free whatever its row costs.
   */
  remainFree = 0;
  /** Gold that the next prayer gives. */
  nextReward = 0;
  /** Prayers since the rewards for their number were last reset. */
  prayContinueNum = 0;
  private claimed: readonly number[] = [];
  /**
   * Becomes true with the first 4318. Until then currentCfg is undefined, so that the initial
   * zeros don't pass for a real state.
   */
  private isKnown = false;

  override bindRedCheck(): void {
    const events = [PRAYER_CHANGED, CONDITIONS_CHANGED];
    redMgr.bindCheck(PRAYER_RED, events, () => {
      if (!ModuleOpenUtil.checkModuleOpenById(Module.prayer)) return false;
      return (
        this.prayRed ||
        config.caseCowReward.list.some((row) => this.getRewardState(row) === RewardState.ready)
      );
    });
  }

  /** The row with the price of the next prayer. */
  get currentCfg(): CaseCowRow | undefined {
    const { list } = config.caseCow;
    // The number of prayers made is also the index of the next one: after 1 prayer it is list[1].
    // Past the end, the last row holds.
    return this.isKnown ? (list[this.prayNum] ?? list.at(-1)) : undefined;
  }
  get price(): number {
    return Number(this.currentCfg?.cost[0]?.value) || 0;
  }
  /**
   * Also true before the first 4318, as the price is 0 without a row. Users of it therefore check
   * currentCfg first.
   */
  get isFree(): boolean {
    return !this.price || this.remainFree > 0;
  }
  get isUsedUp(): boolean {
    return this.prayNum >= this.maxNum;
  }
  get prayRed(): boolean {
    return !!this.currentCfg && this.isFree && !this.isUsedUp;
  }
  get resetTimeStr(): string {
    return lanTxt.prayerReset;
  }

  getRewardState({ id, num }: CaseCowRewardRow): number {
    // Must come first, as a claimed reward usually still meets its number.
    if (this.claimed.includes(id)) return RewardState.claimed;
    return this.prayContinueNum >= num ? RewardState.ready : RewardState.unmet;
  }

  n_4318({ prayNum, maxNum, remainFree, nextReward, total, claimed }: Msg<4318>): void {
    Object.assign(this, { prayNum, maxNum, remainFree, nextReward, claimed });
    this.prayContinueNum = total;
    this.isKnown = true;
    observer.post(PRAYER_CHANGED);
  }
  n_4321({ gold, crit }: Msg<4321>): void {
    // The factor comes in hundredths: 250 becomes 2.5, which the popup shows as +2.
    ui.popup(GoddessPrayCritView, { params: [gold, crit / 100] });
  }
}

export const prayModel = new PrayModel();
