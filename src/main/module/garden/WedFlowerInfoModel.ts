import { Module } from '#core/jumps/modules';
import type { GardenLog, Picking } from '#protocol/garden';
import type { Msg } from '#protocol/wire';
import { observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { openNamed } from '#core/views/openNamed';
import { marriageTeQuanModel } from '#module/house/MarriageTeQuanModel';
import { HouseRed } from '#module/house/WedRoomModel';
import { LITTLE_TIP_ADD } from '#module/main/events';
import {
  GARDEN_LOGS_CHANGED,
  HARVESTS_CHANGED,
  PICKING_CLAIMED,
  PICKING_HIDDEN,
  PICKINGS_CHANGED,
} from './events.ts';
import { PickState } from './tables.ts';

/** A picking in the client's lists. */
export interface PickingRecord extends Picking {
  /** 1 if the picking is over, but the server hasn't sent the new list yet. */
  isHide?: number;
}
/** The id of the tip on the main screen about a lost flower. */
export const ROBBERY_TIP = 24;
const REWARD_POPUP = { layoutOffset: { horizontalCenter: 0, top: 180 }, hideCloseImg: true } as const;

const isSame = (a: Picking, b: Picking): boolean => a.time === b.time && a.ownerId === b.ownerId;
const latest = (records: readonly PickingRecord[]): PickingRecord | undefined =>
  records.reduce<PickingRecord | undefined>(
    (last, one) => (last && last.time >= one.time ? last : one),
    undefined,
  );

/** The garden's log, and the player's pickings. */
export class WedFlowerInfoModel extends BaseModel {
  logs: readonly GardenLog[] = [];
  statsLogs: readonly PickingRecord[] = [];
  /** Flowers that the player has picked today or is picking, without those that he has lost. */
  reapTimes = 0;
  /** Robberies that have had their tip on the main screen. */
  mainTip: readonly PickingRecord[] = [];

  override bindRedCheck(): void {
    const events = [HARVESTS_CHANGED, PICKING_CLAIMED, PICKINGS_CHANGED];
    redMgr.bindCheck(HouseRed.garden, events, () => this.canClaim());
  }
  /**
   * How many flowers the player can pick each day. The level that is applied to his house counts, not the reached one.
   */
  get harvestLimit(): number | undefined {
    return config.marriageHomeLevel.get(marriageTeQuanModel.wrapLevel)?.rewardNumber;
  }
  /** Whether the player can pick another flower today. */
  get canHarvest(): boolean {
    return this.reapTimes < (this.harvestLimit ?? Infinity);
  }
  private canClaim(): boolean {
    const isOpen = [Module.marriage, Module.garden].every((id) => ModuleOpenUtil.checkModuleOpenById(id));
    return isOpen && this.statsLogs.some(({ type, isHide }) => type === PickState.finished && !isHide);
  }

  /** Hides a picking whose time is over. */
  hide(record: Picking): void {
    const own = this.statsLogs.find((one) => isSame(one, record));
    if (own) own.isHide = 1;
    observer.post(PICKING_HIDDEN);
  }

  /** Shows a tip for the latest robbery that hasn't had one yet. */
  private checkShowMainBtn(): void {
    const isRobbery = ({ type, isHide, attackId }: PickingRecord): boolean =>
      type === PickState.robbed && !isHide && attackId !== userModel.playerid;
    const robberies = this.statsLogs.filter(isRobbery);
    const isNew = (one: PickingRecord): boolean => !this.mainTip.some((told) => isSame(told, one));
    const record =
      latest(robberies.filter(({ time }) => time > svrTmModel.serverTime)) ?? latest(robberies.filter(isNew));
    if (!record) return;
    this.mainTip = [...this.mainTip, record];
    observer.post(LITTLE_TIP_ADD, ROBBERY_TIP, record);
  }

  n_11106({ logs }: Msg<11106>): void {
    this.logs = logs ?? [];
    observer.post(GARDEN_LOGS_CHANGED);
  }
  n_11107({ logs }: Msg<11107>): void {
    this.statsLogs = logs ?? [];
    this.checkShowMainBtn();
    observer.post(PICKINGS_CHANGED);
  }
  n_11108({ reapTimes }: Msg<11108>): void {
    this.reapTimes = reapTimes;
    observer.post(HARVESTS_CHANGED);
  }
  n_11110({ bonus }: Msg<11110>): void {
    if (bonus) openNamed('AlertRwdGetView', { params: [bonus], ...REWARD_POPUP });
    observer.post(PICKING_CLAIMED);
  }
}

export const wedFlowerInfoModel = new WedFlowerInfoModel();
