import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import { callPlt, netSender, observer, onPlt, request } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CLIENT_READY, LEVEL_CHANGED, NEXT_DAY } from '#core/events';
import { BUTTON_ADD, BUTTON_REMOVE } from '#core/mainScreen/buttons';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { onChannel, Pid } from '#module/channel/ChannelModel';
import { HALL_REWARDS_CHANGED, MEMBERSHIP } from './events.ts';
import { HallGift, type HallRow, isMet } from './tables.ts';

const GIFTS = Object.values(HallGift);

export interface HallReward {
  readonly cfg: HallRow;
  status: number;
}

/** Keys of the red dots for each kind of gift. The parent keys are those of the buttons on the main screen. */
export const hallReds: Readonly<Record<HallGift, number>> = {
  1: 408,
  2: 409,
  3: 410,
  4: 412,
  5: 413,
  6: 414,
};
const PARENT_KEYS = { 407: [408, 409, 410], 411: [412, 413, 414] };
const HALLS = [Module.hallPrivileges, Module.blueDiamond];

/** Event of the native app: the player's membership has been loaded or has changed. */
const MEMBERSHIP_KNOWN = 26;

/** The gifts of the game hall on channel 17, and the player's membership there. */
export class QQHallModel extends BaseModel {
  static ins: QQHallModel | null = null;
  private _takeids: number[] = [];
  private records: ReadonlyMap<number, readonly HallReward[]> | null = null;

  constructor() {
    super();
    QQHallModel.ins = this;
    observer.once(CLIENT_READY, this.onReady, this);
    observer.on(LEVEL_CHANGED, this.onLvlChange, this);
    observer.on(NEXT_DAY, this.onNextDay, this);
    onPlt(MEMBERSHIP_KNOWN, this.onBlueChange, this);
  }

  override bindRedCheck(): void {
    for (const [key, children] of Object.entries(PARENT_KEYS)) redMgr.bindCheck(Number(key), children);
    const checks: Readonly<Record<HallGift, () => boolean>> = {
      1: () => this.checkTequanNewRed(),
      2: () => this.checkTequanDailyRed(),
      3: () => this.checkTequanGrowRed(),
      4: () => this.checkBluezuanNewRed(),
      5: () => this.checkBluezuanDailyRed(),
      6: () => this.checkBluezuanGrowRed(),
    };
    for (const gift of GIFTS)
      redMgr.bindCheck(hallReds[gift], [HALL_REWARDS_CHANGED, LEVEL_CHANGED], checks[gift]);
  }
  checkTequanNewRed(): boolean {
    return this.checkTypeRed(HallGift.newcomer);
  }
  checkTequanDailyRed(): boolean {
    return this.checkTypeRed(HallGift.daily);
  }
  checkTequanGrowRed(): boolean {
    return this.checkTypeRed(HallGift.growth);
  }
  checkBluezuanNewRed(): boolean {
    return this.checkTypeRed(HallGift.memberNewcomer);
  }
  checkBluezuanDailyRed(): boolean {
    return this.checkTypeRed(HallGift.memberDaily);
  }
  checkBluezuanGrowRed(): boolean {
    return this.checkTypeRed(HallGift.memberGrowth);
  }
  checkTypeRed(type: HallGift): boolean {
    return this.getTypeInfos(type).some(({ status }) => status === RewardState.ready);
  }

  // ---- events ----

  onReady(): void {
    this.requestBlueInfo();
    this.checkFuncOpen();
    netSender.c_11821();
  }
  onLvlChange(): void {
    this.checkFuncOpen();
    this.refreshAll();
  }
  onNextDay(): void {
    netSender.c_11821();
  }

  requestBlueInfo(): void {
    callPlt('getBlueUserInfo');
  }
  checkFuncOpen(): void {
    for (const id of HALLS)
      observer.post(ModuleOpenUtil.checkModuleOpenById(id) ? BUTTON_ADD : BUTTON_REMOVE, id);
  }

  /** Reads the player's membership, which the native app stores in `js_gameVars`, and sends it to the server. */
  onBlueChange(): void {
    const { is_blue_vip, blue_vip_level, is_blue_year_vip, is_super_blue_vip } = js_gameVars.qqhallInfo ?? {};
    const level = is_blue_vip ? Number(blue_vip_level) || 0 : 0;
    const yearly = is_blue_vip && is_blue_year_vip ? 1 : 0;
    const luxury = is_blue_vip && is_super_blue_vip ? 1 : 0;
    userModel.setBlueInfo(level, yearly, luxury);
    observer.post(MEMBERSHIP);
    netSender.c_11820(level, yearly, luxury);
  }

  // ---- rewards ----

  private recordsOf(type: number): readonly HallReward[] {
    if (!this.records && config.qqHall) {
      const records = new Map<number, HallReward[]>();
      for (const cfg of config.qqHall.list) {
        const list = records.get(cfg.type) ?? [];
        list.push({ cfg, status: RewardState.unmet });
        records.set(cfg.type, list);
      }
      this.records = records;
    }
    return this.records?.get(type) ?? [];
  }

  /**
   * The gifts of a kind that are shown. Of the daily gifts for members that is the one for the player's membership
   * level. A gift that was claimed today stays, even if the level has changed since.
   */
  getTypeInfos(type: HallGift): readonly HallReward[] {
    const records = this.recordsOf(type);
    if (type !== HallGift.memberDaily) return records;
    const claimed = config.qqHall?.get(this.getetDayilyId() ?? 0)?.condition2;
    const level = claimed ?? (userModel.blueInfo.level || 1);
    return records.filter(({ cfg }) => !cfg.condition2 || cfg.condition2 === level);
  }
  /** Today's claimed gift for a membership level, if any. */
  getetDayilyId(): number | undefined {
    return this._takeids.find((id) => {
      const row = config.qqHall?.get(id);
      return row?.type === HallGift.memberDaily && !!row.condition2;
    });
  }

  refreshStaus(type: HallGift, post = true): void {
    for (const record of this.recordsOf(type)) record.status = this.statusOf(record.cfg);
    if (post) observer.post(HALL_REWARDS_CHANGED);
  }
  refreshAll(): void {
    for (const gift of GIFTS) this.refreshStaus(gift, false);
    observer.post(HALL_REWARDS_CHANGED);
  }
  private statusOf(row: HallRow): number {
    if (this._takeids.includes(row.id)) return RewardState.claimed;
    return isMet(row, userModel.blueInfo, userModel.totalLvl) ? RewardState.ready : RewardState.unmet;
  }

  claim(id: number): void {
    request(11824).c_11823(id);
  }

  n_11822({ reward }: Msg<11822>): void {
    this._takeids = reward?.flatMap(({ takeIds }) => takeIds) ?? [];
    this.refreshAll();
  }
  n_11824({ id }: Msg<11824>): void {
    if (!this._takeids.includes(id)) this._takeids.push(id);
    const row = config.qqHall?.get(id);
    if (row) this.refreshStaus(row.type);
  }
}

export const qqHallModel = onChannel({ pid: Pid.hall }, () => new QQHallModel());

/** The model of the game hall. On other channels it is created when a tool opens a view of the hall. */
export const hallModel = (): QQHallModel => QQHallModel.ins ?? new QQHallModel();
