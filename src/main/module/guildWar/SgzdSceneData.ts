import { observer } from '#pub';
import type { CrossWarBuff } from '#protocol/crossWar';
import type { WarFlag, WarGuildRank, WarGuildScore, WarPlayerRank } from '#protocol/guildWar';
import type { BonusData } from '#protocol/item';
import type { Msg } from '#protocol/wire';
import type { KVData } from '#core/items/costs';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { familyModel, Post } from '#module/guild/FamilyModel';
import { Monster } from '#scene/unit/Monster';
import { map } from '#scene/world';
import {
  BUFF_PRICES_CHANGED,
  FELL_IN_WAR,
  FLAG_ATTACKED,
  FLAG_TAKEN,
  FLAGS_CHANGED,
  GUILD_COMMANDED,
  SCORE_REWARD_CLAIMED,
  ScoreOf,
  STATUE_BROKEN,
  TOP_GUILDS_CHANGED,
  WAR_RANKS_CHANGED,
  WAR_SCORE_CHANGED,
  WAR_STAGE_CHANGED,
} from './events.ts';
import { WarStage } from './tables.ts';

/** The war in which the player is fighting. */
export class SgzdSceneData {
  /** One of `WarStage`. */
  status = 0;
  /** When the wait before the fight ends. */
  endTime = 0;
  statueId = 0;
  /** Whether the guide has shown the player the statue. */
  statueGuild = false;
  /** The lowest post of an officer. Officers may command the guild and give up flags. */
  offer: number = Post.leader;
  myScore = 0;
  familyScore = 0;
  /** The stages of the claimed score rewards. */
  stages: number[] = [];
  threes: readonly WarGuildScore[] = [];
  curFamilyRanks: readonly WarGuildRank[] = [];
  curPlayerRanks: readonly WarPlayerRank[] = [];
  flagsInfos: readonly WarFlag[] = [];
  /** The flag to which an officer has ordered the guild. */
  commandedFlag = 0;
  // The options that the player has set in the war's display.
  hideOthers = false;
  hideFamily = false;
  autoCounter = false;
  private reliveRmb = 0;
  private buffs: readonly CrossWarBuff[] = [];

  // ---- questions ----

  getFlagInfo(onlyId: number): WarFlag | undefined {
    return this.flagsInfos.find(({ tempId }) => tempId === onlyId);
  }
  getIsFlag(monsterId: number): boolean {
    return !!config.jehadZq.getCfgByProp('monsterId', monsterId);
  }
  /** Whether a monster of the war guards a flag: that is each one but flags and the statue. */
  getIsJinWei(monsterId: number): boolean {
    return !this.getIsFlag(monsterId) && monsterId !== this.statueMonster;
  }
  /** The statue's row of the monster table: the first wave of the war's map brings it. */
  get statueMonster(): number {
    const [wave] = config.portGroup?.get(userModel.portGroupId)?.portMonster ?? [];
    return config.portMonster?.get(wave)?.boss ?? 0;
  }
  getMyFamilyHoldFLags(): WarFlag[] {
    const { familyId: own } = familyModel;
    return own ? this.flagsInfos.filter(({ familyId }) => familyId === own) : [];
  }
  hasGetPerRwd(stage: number): boolean {
    return this.stages.includes(stage);
  }
  /** The present price of reviving at once, in diamonds. */
  getReliveRmb(): number {
    return this.reliveRmb;
  }
  getBuffCost(buffId: number): KVData | undefined {
    const buff = this.buffs.find((one) => one.buffId === buffId);
    return buff?.itemId ? { key: buff.itemId, value: buff.count } : undefined;
  }
  isOfficer(): boolean {
    const { familyInfo } = familyModel;
    return !!familyInfo && familyInfo.offer >= this.offer;
  }

  // ---- messages ----

  enterMap({ status, endTime, offer, score, familyScore, stages }: Msg<4751>): void {
    this.status = status;
    this.endTime = endTime;
    this.offer = offer;
    this.familyScore = familyScore;
    this.myScore = score;
    this.stages = [...stages];
    this.threes = this.flagsInfos = this.curFamilyRanks = this.curPlayerRanks = [];
    this.commandedFlag = this.statueId = 0;
    observer.post(WAR_STAGE_CHANGED);
    observer.post(TOP_GUILDS_CHANGED);
    observer.post(WAR_SCORE_CHANGED, ScoreOf.guild);
    observer.post(WAR_SCORE_CHANGED, ScoreOf.player);
  }
  setStatue(bossId: number): void {
    this.statueId = bossId;
    // The statue's unit may be on the map already, with the usual column over its head.
    map.units.getRole(bossId)?.hideHeads();
  }
  setSgzdStatus(status: number): void {
    const isStatueBroken = this.status === WarStage.statue && status > WarStage.statue;
    this.status = status;
    observer.post(WAR_STAGE_CHANGED);
    if (isStatueBroken) observer.post(STATUE_BROKEN);
  }

  updateThreeRanks(threes: readonly WarGuildScore[] | null): void {
    this.threes = threes ?? [];
    observer.post(TOP_GUILDS_CHANGED);
  }
  updateRanks(kind: 0, ranks: readonly WarGuildRank[] | null): void;
  updateRanks(kind: 1, ranks: readonly WarPlayerRank[] | null): void;
  updateRanks(kind: 0 | 1, ranks: readonly WarGuildRank[] | readonly WarPlayerRank[] | null): void {
    Object.assign(this, { [kind === ScoreOf.guild ? 'curFamilyRanks' : 'curPlayerRanks']: ranks ?? [] });
    observer.post(WAR_RANKS_CHANGED);
  }
  updateMyScore(score: number): void {
    this.myScore = score;
    observer.post(WAR_SCORE_CHANGED, ScoreOf.player);
  }
  updateFamilyScore(score: number): void {
    this.familyScore = score;
    observer.post(WAR_SCORE_CHANGED, ScoreOf.guild);
  }
  updateStage(stage: number): void {
    if (!this.hasGetPerRwd(stage)) this.stages.push(stage);
    observer.post(SCORE_REWARD_CLAIMED);
  }

  updateAllFlags(flags: readonly WarFlag[] | null): void {
    this.flagsInfos = flags ?? [];
    for (const flag of this.flagsInfos) showOwner(flag);
    observer.post(FLAGS_CHANGED);
  }
  updateSingleFlag(flag: WarFlag | null): void {
    if (!flag) return;
    const before = this.getFlagInfo(flag.tempId);
    this.flagsInfos = before
      ? this.flagsInfos.map((one) => (one === before ? flag : one))
      : [...this.flagsInfos, flag];
    showOwner(flag);
    observer.post(FLAGS_CHANGED);
    if (flag.familyId && flag.familyId !== before?.familyId) observer.post(FLAG_TAKEN, flag);
  }
  cancelGs(flag: WarFlag | null): void {
    this.updateSingleFlag(flag);
  }
  updateFlaNotice(flag: WarFlag | null): void {
    if (flag) observer.post(FLAG_ATTACKED, flag);
  }
  updateCommand(flagId: number): void {
    this.commandedFlag = flagId;
    observer.post(GUILD_COMMANDED);
  }
  updateMonsDrops(bonus: BonusData[] | null): void {
    map.item.setDrops(userModel.playsType, bonus ?? []);
  }

  updateDieInfo({ isDead, reliveRmb }: Msg<4766>): void {
    this.reliveRmb = reliveRmb;
    if (isDead) observer.post(FELL_IN_WAR);
  }
  updateCrossBuffs(buffs: readonly CrossWarBuff[] | null): void {
    this.buffs = buffs ?? [];
    observer.post(BUFF_PRICES_CHANGED);
  }
  popResult(result: Msg<4765>): void {
    // A tap beside the result mustn't close it: only its button leaves the war.
    openNamed('SgzdResultView', { params: [result], closeOnClick: false, hideCloseImg: true });
  }
  popCrossResult(result: Msg<13018>): void {
    openNamed('CrossSgzdResultView', { params: [result] });
  }
}

/** Passes a flag's owner on to its unit, which otherwise keeps the owner that it had when it appeared. */
function showOwner({ tempId, familyId, familyName }: WarFlag): void {
  const unit = map.units.getRole(tempId);
  if (!(unit instanceof Monster)) return;
  const { roleInfo } = unit;
  Object.assign(roleInfo.basicInfo, { sgzdFamilyId: familyId, sgzdFamilyName: familyName });
  unit.updateInfo(roleInfo);
  unit.updateSgzdFlagMc();
}
