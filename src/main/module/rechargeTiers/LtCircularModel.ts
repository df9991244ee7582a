/*
 * Holds the state of the circular recharge and derives the tiers' statuses from it. Each message
 * from the server replaces the end time, the figure and the tally as a whole; then the button is
 * brought up to date and the change is posted for the view and the red dot. Nothing here starts
 * the tiers again: a new round shows itself as a message with a new tally.
 */
import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import { observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { convertRecharge } from '#activity/amounts';
import { BaseModel } from '#core/BaseModel';
import { LEVEL_CHANGED, MAIN_VIEW_READY } from '#core/events';
import { statusOf, type Tally, type TierRow } from '#core/pay/tiers';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { CIRCULAR_RECHARGE_CHANGED } from './events.ts';
import { secondsTo, showOfferButton } from './offerButton.ts';
import { TierRed } from './tables.ts';

export interface CircularTier {
  readonly cfg: TierRow;
  readonly status: number;
}

/** The circular recharge: its tiers start again once all of them are claimed. */
export class LtCircularModel extends BaseModel {
  /**
   * Stays 0 until the first message, though `checkOpen` may already run on the main screen's or
   * the level's event.
   */
  endTime = 0;
  showRes = '';
  /** What was recharged and claimed since the tiers last started again. */
  private tally: Tally = { cents: 0, claimed: [] };

  constructor() {
    super();
    observer.once(MAIN_VIEW_READY, this.checkOpen, this);
    observer.on(LEVEL_CHANGED, this.checkOpen, this);
  }

  override bindRedCheck(): void {
    redMgr.bindCheck(TierRed.circular, [CIRCULAR_RECHARGE_CHANGED], () =>
      this.limitData.some(({ status }) => status === RewardState.ready),
    );
  }

  /**
   * The fields are set before `checkOpen` and the event, since both lead to code that reads them.
   */
  n_10511({ endTime, cents, claimed, showRes }: Msg<10511>): void {
    this.endTime = endTime;
    this.showRes = showRes;
    this.tally = { cents, claimed: claimed ?? [] };
    this.checkOpen();
    observer.post(CIRCULAR_RECHARGE_CHANGED);
  }

  get cdTime(): number {
    return secondsTo(this.endTime);
  }
  /** The total since the tiers last started again, in the unit that the rows show. */
  get recharge(): number {
    return convertRecharge(this.tally.cents / 100);
  }
  /**
   * Computed at each access, so callers get the statuses of the current tally. It is empty once no
   * time is left, which also turns the red dot's check false.
   */
  get limitData(): CircularTier[] {
    const rows = (this.cdTime && config.rechargeCircular?.list) || [];
    return rows.map((cfg) => ({ cfg, status: statusOf(cfg, this.tally) }));
  }

  private checkOpen(): void {
    showOfferButton(Module.circularRecharge, this.endTime, this.checkOpen, this);
    if (!this.cdTime) ui.closeByName('LtCircularView');
  }
}

export const ltCircularModel = new LtCircularModel();
