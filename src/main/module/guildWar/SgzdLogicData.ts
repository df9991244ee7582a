/*
 * Keeps the domain's owner, the last war's rankings and the next start, and works out the red dots
 * for entry, stake and worship. Each update method fills the fields first and then posts an event,
 * so listeners such as SgzdMainView read the new values from here. The dots also depend on guild,
 * timed play and cross-server state, the last of which comes from an object shared with SgzdModel.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import type { WarGuildRank, WarKing, WarPlayerRank } from '#protocol/guildWar';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { ACTIVITY_STATE_CHANGED } from '#core/events';
import { LimitType } from '#core/mainScreen/limitedEntries';
import { redMgr } from '#core/red/RedMgr';
import { GUILD_JOINED, GUILD_LEFT } from '#module/guild/events';
import { familyModel } from '#module/guild/FamilyModel';
import { PLAY_BANNERS_CHANGED } from '#module/limitPlay/events';
import { limitPlayModel } from '#module/limitPlay/LimitPlayModel';
import type { CrossSgzdData } from './CrossSgzdData.ts';
import {
  CROSS_WAR_STAGE_CHANGED,
  CROSS_WAR_STATE_ARRIVED,
  KING_WORSHIPPED,
  LAST_GUILD_RANKS_CHANGED,
  LAST_PLAYER_RANKS_CHANGED,
  PRELIMINARY_ENDED,
  STAKE_CHANGED,
  WAR_INFO_CHANGED,
} from './events.ts';
import { guildWarAsks } from './guildWarAsks.ts';

export const WarRed = { entry: 417, stake: 418, worship: 419 } as const;

/** What players see outside the war: the domain's owner, the last rankings, the next start. */
export class SgzdLogicData extends BaseModel {
  /** The guild that owns the domain; 0 for none. */
  lastFamilyId = 0;
  lastFamilyName = '';
  kingInfo: WarKing | null = null;
  worshiped = false;
  enterCoolTime = 0;
  startTime = 0;
  lastFamilyRanks: readonly WarGuildRank[] = [];
  lastPalyerRanks: readonly WarPlayerRank[] = [];

  constructor(private readonly cross: CrossSgzdData) {
    super();
  }

  override bindRedCheck(): void {
    const worship = [WAR_INFO_CHANGED, KING_WORSHIPPED];
    // A check runs again on the events it is bound to, so state that a check starts to read needs
    // its event in this list, or the dot goes stale. The stake check shares the list because it
    // reads the same guild and cross-server state.
    const entry = [
      ...worship,
      PLAY_BANNERS_CHANGED,
      ACTIVITY_STATE_CHANGED,
      PRELIMINARY_ENDED,
      CROSS_WAR_STAGE_CHANGED,
      CROSS_WAR_STATE_ARRIVED,
      STAKE_CHANGED,
      GUILD_JOINED,
      GUILD_LEFT,
    ];
    redMgr.bindCheck(WarRed.entry, entry, this.checkEntry, this);
    redMgr.bindCheck(WarRed.stake, entry, this.checkStake, this);
    redMgr.bindCheck(WarRed.worship, worship, this.checkWorship, this);
  }

  private checkEntry(): boolean {
    const { cross } = this;
    if (!ModuleOpenUtil.checkModuleOpenById(Module.guildWar)) return false;
    if (!cross.crsSgzdEnabled) {
      if (limitPlayModel.isRunning(LimitType.guildWar)) return true;
      // A shown preview decides alone, and its red flag counts just while the activities module is
      // open.
      const { isShown, isRed } = guildWarAsks.preview();
      return isShown ? isRed && ModuleOpenUtil.checkModuleOpenById(Module.activities) : this.checkWorship();
    }
    // The cross-server war takes a guild. After that one reason is enough: firstCrossShow is 0 or
    // less, a stake is awaited, or the match time is in state 1 and checkInMatch agrees.
    if (!familyModel.familyInfo) return false;
    const canFight = cross.getMatchTimeState().state === 1 && cross.checkInMatch();
    return cross.firstCrossShow <= 0 || cross.waitsForStake || canFight;
  }
  private checkStake(): boolean {
    const { crsSgzdEnabled, waitsForStake } = this.cross;
    const isOpen = ModuleOpenUtil.checkModuleOpenById(Module.guildWar);
    return isOpen && crsSgzdEnabled && !!familyModel.familyInfo && waitsForStake;
  }
  /** The worship has no red dot. */
  private checkWorship(): boolean {
    return false;
  }

  /**
   * The event comes last, when all six fields belong to the same message. The number toked turns
   * into a boolean: 0 gives false, 1 gives true.
   */
  updateViewData({ lastFamilyId, lastFamilyName, king, toked, enterCoolTime, startTime }: Msg<4701>): void {
    this.lastFamilyId = lastFamilyId;
    this.lastFamilyName = lastFamilyName;
    this.enterCoolTime = enterCoolTime;
    this.startTime = startTime;
    this.kingInfo = king;
    this.worshiped = !!toked;
    observer.post(WAR_INFO_CHANGED);
  }
  /**
   * A null list is stored as an empty one, so readers can loop over the field without a check.
   */
  updateLastFamilyRanks(ranks: readonly WarGuildRank[] | null): void {
    this.lastFamilyRanks = ranks ?? [];
    observer.post(LAST_GUILD_RANKS_CHANGED);
  }
  updateLastPlayerRanks(ranks: readonly WarPlayerRank[] | null): void {
    this.lastPalyerRanks = ranks ?? [];
    observer.post(LAST_PLAYER_RANKS_CHANGED);
  }
  wordshipBack(toked: number): void {
    this.worshiped = !!toked;
    observer.post(KING_WORSHIPPED);
  }
}
