import { WHOLE } from '#core/tables/rates';
import { observer } from '#pub';
import type { BonusData } from '#protocol/item';
import type { DungeonInfo } from '#protocol/trial';
import type { Msg } from '#protocol/wire';
import { fightModel } from '#battle/FightModel';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, VIP_CHANGED } from '#core/events';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { Play } from '#core/play/playTypes';
import { redMgr } from '#core/red/RedMgr';
import { userModel } from '#core/player/UserModel';
import { common, commonNum, config } from '#core/tables/config';
import { monthCardModel, RmbCardType } from '#module/vip/MonthCardModel';
import { DUNGEONS_CHANGED } from './events.ts';
import { Dungeon, type PortDungeonTypeRow, TrialCommon, TrialRed } from './tables.ts';
import { trialAsks } from './trialAsks.ts';

/** The ticket of the couples' dungeon. */
const TICKET = 46;

/** The material dungeons. */
export class DayShiLianModel extends BaseModel {
  private records = new Map<number, DungeonInfo>();

  /** The player's record of a dungeon; `undefined` if he has never been in it. */
  getInfo(dungeonId: number): DungeonInfo | undefined {
    return this.records.get(dungeonId);
  }
  /** Entries left today. */
  getCanFightTimes(dungeonId: number): number {
    if (dungeonId === Dungeon.love) return itemModel.getCountById(TICKET);
    return this.getInfo(dungeonId)?.leftTimes ?? config.portDungeonType.get(dungeonId)?.times ?? 0;
  }
  /** The number of entries that the player can buy in addition because of his VIP level. */
  getVipAddTimes(): number {
    const levels = common(TrialCommon.vipBuys).split(',').map(Number);
    return levels[Math.min(userModel.vipLv, levels.length - 1)] || 0;
  }
  /** All entries that the player can still get today: those that he has left, and those that he may buy. */
  obtainableOf(dungeonId: number): number {
    const bought = this.getInfo(dungeonId)?.buyTimes ?? 0;
    return commonNum(TrialCommon.buys) + this.getVipAddTimes() - bought + this.getCanFightTimes(dungeonId);
  }

  isOpen({ id, moduleId }: PortDungeonTypeRow): boolean {
    return (
      ModuleOpenUtil.checkModuleOpenById(moduleId) && (id !== Dungeon.supreme || monthCardModel.isSuperCard)
    );
  }
  /** Whether the player sweeps the dungeon instead of fighting. The supreme dungeon is always fought. */
  isSwept(dungeonId: number): boolean {
    return dungeonId !== Dungeon.supreme && !!this.getInfo(dungeonId)?.fightTimes;
  }
  /** Whether the player sweeps the couples' dungeon: after the day's first fight, if he has ever got a rating. */
  get isLoveSwept(): boolean {
    const { todayChallenged, highRating } = trialAsks.loveDungeon();
    return todayChallenged > 0 && highRating > 0;
  }
  /** Whether the sweep of all dungeons would also use up the couple's tickets. */
  get canSweepLove(): boolean {
    return this.isLoveSwept && this.getCanFightTimes(Dungeon.love) > 0;
  }
  /** Whether there is a dungeon that the player can sweep without buying an entry. */
  get canSweep(): boolean {
    return (
      this.canSweepLove ||
      config.portDungeonType.list.some(
        (row) => this.isOpen(row) && this.isSwept(row.id) && this.getCanFightTimes(row.id) > 0,
      )
    );
  }

  /** The rewards of a fight; with `extraOnly` just the share of them that comes from the supreme card. */
  getRewardList(rewards: readonly BonusData[], extraOnly = false): GridVo[] {
    return rewards.flatMap((reward) => {
      const count = reward.count - (extraOnly ? this.ownShare(reward) : 0);
      return (count > 0 && gridModel.getGridVo({ ...reward, count }, !extraOnly, !extraOnly)) || [];
    });
  }

  /** How many of a reward the player would have got without the supreme card. */
  ownShare({ count }: BonusData): number {
    return Math.round(count / (1 + monthCardModel.getAddCount(RmbCardType.MaterialCopyAdd) / WHOLE));
  }

  override bindRedCheck(): void {
    const triggers = [DUNGEONS_CHANGED, CONDITIONS_CHANGED, VIP_CHANGED];
    redMgr.bindCheck(TrialRed.dungeon, triggers, this.hasEntry, this);
    redMgr.bindCheck(TrialRed.hub, [TrialRed.dungeon, TrialRed.goddess, TrialRed.tower]);
  }
  /** Whether a dungeon can be entered; without an id, whether any can. The couples' dungeon has a dot of its own. */
  hasEntry(dungeonId?: number): boolean {
    return config.portDungeonType.list.some(
      (row) =>
        row.id !== Dungeon.love &&
        (!dungeonId || row.id === dungeonId) &&
        this.isOpen(row) &&
        this.getCanFightTimes(row.id) > 0,
    );
  }

  n_2202({ dungeons }: Msg<2202>): void {
    this.records = new Map((dungeons ?? []).map((dungeon) => [dungeon.dungeonId, dungeon]));
    observer.post(DUNGEONS_CHANGED);
  }
  n_2205({ rewards }: Msg<2205>): void {
    void fightModel.showResult(true, { rewards: rewards ?? [], playsType: Play.dailyTrial, isSkip: true });
  }
}

export const dayShiLianModel = new DayShiLianModel();
