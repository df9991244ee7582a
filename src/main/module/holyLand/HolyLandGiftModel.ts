/*
 * Holds the state of the zodiac pass and tells the views and the red dot when it changes. Message
 * 8650 replaces the whole state and posts ZODIAC_PASS_ARRIVED; 8651, 8653 and 8654 go through
 * change, which merges their fields and posts ZODIAC_PASS_CHANGED. The getters work on the state
 * of the moment, so a view has to read them again after either event.
 */
import { observer } from '#pub';
import type { Answers, Msg } from '#protocol/wire';
import { AlertRwdGetView } from '#common/rewards/AlertRwdGetView';
import { BaseModel } from '#core/BaseModel';
import { NEXT_HOUR, ZODIAC_PASS_ARRIVED, ZODIAC_PASS_CHANGED } from '#core/events';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { HolyRed, type TokenZodiacRow } from './tables.ts';

const REWARDS_AT = { horizontalCenter: 0, top: 180 };
/**
 * The state before message 8650 arrives; its endTime of 0 makes the pass count as over.
 */
const NONE: Answers['n_8650'] = {
  endTime: 0,
  isHigh: 0,
  baseRewardIds: [],
  highRewardIds: [],
  count: 0,
  configType: 0,
};

/** The zodiac pass. Each fight or sweep in the holy land counts towards its rewards. */
export class HolyLandGiftModel extends BaseModel {
  private pass = NONE;

  /** The server time at which the pass ends; 0 once it is over. */
  get endTime(): number {
    // Passing time alone turns the result to 0, and this model posts no event at that moment.
    const { endTime } = this.pass;
    return endTime > svrTmModel.serverTime ? endTime : 0;
  }
  get hasBuyHighLingPai(): boolean {
    return this.pass.isHigh !== 0;
  }
  get holyLandCount(): number {
    return this.pass.count;
  }
  get holyLandType(): number {
    return this.pass.configType;
  }
  hasGetBaseReward(id: number): boolean {
    return this.pass.baseRewardIds.includes(id);
  }
  hasGetHeightReward(id: number): boolean {
    return this.pass.highRewardIds.includes(id);
  }
  /** The rows of the present pass. */
  get rows(): readonly TokenZodiacRow[] {
    return config.tokenZodiac.getCfgListByProp('type', this.holyLandType) ?? [];
  }

  override bindRedCheck(): void {
    redMgr.bindCheck(
      HolyRed.pass,
      [ZODIAC_PASS_ARRIVED, ZODIAC_PASS_CHANGED, NEXT_HOUR],
      this.checkHolyLandGiftRed,
      this,
    );
  }
  /** Whether a row has a reward to claim; without an id, whether any has. */
  checkHolyLandGiftRed(id?: number): boolean {
    if (!this.endTime || !this.hasBuyHighLingPai) return false;
    // Without an id the method asks itself once per row and stops at the first hit. An id of 0
    // counts as no id.
    if (!id) return this.rows.some((row) => this.checkHolyLandGiftRed(row.id));
    // An id without a row needs Infinity fights, so it never counts as reached.
    const needed = config.tokenZodiac.get(id)?.number ?? Infinity;
    return this.holyLandCount >= needed && !(this.hasGetBaseReward(id) && this.hasGetHeightReward(id));
  }

  n_8650(pass: Msg<8650>): void {
    this.pass = pass;
    observer.post(ZODIAC_PASS_ARRIVED);
  }
  n_8651({ isHigh }: Msg<8651>): void {
    this.change({ isHigh });
  }
  n_8653({ baseRewardIds, highRewardIds, bonus }: Msg<8653>): void {
    // A message without bonus still opens the popup, with an empty list.
    const rewards = bonus ?? [];
    ui.popup(AlertRwdGetView, { params: [rewards], hideCloseImg: true, layoutOffset: REWARDS_AT });
    this.change({ baseRewardIds, highRewardIds });
  }
  n_8654({ count }: Msg<8654>): void {
    this.change({ count });
  }
  private change(changes: Partial<Answers['n_8650']>): void {
    // A new object, because pass may still be the shared NONE, whose zeros must stay as they are.
    this.pass = { ...this.pass, ...changes };
    observer.post(ZODIAC_PASS_CHANGED);
  }
}

export const holyLandGiftModel = new HolyLandGiftModel();
