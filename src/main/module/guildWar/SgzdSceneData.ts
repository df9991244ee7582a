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
  STATUE_BROKEN,
  TOP_GUILDS_CHANGED,
  WAR_RANKS_CHANGED,
  WAR_SCORE_CHANGED,
  WAR_STAGE_CHANGED,
} from './events.ts';
import { WarStage } from './tables.ts';

const [GUILD, PLAYER] = [0, 1];

/** The running war. */
export class SgzdSceneData {
  /** One of `WarStage`; all above the statue's are the flags'. */
  status = 0;
  /** When the waiting ends. */
  endTime = 0;
  statueId = 0;
  /** The player has been shown the statue. */
  statueGuild = false;
  /** The lowest post of an officer, who may command and give flags up. */
  offer: number = Post.leader;
  myScore = 0;
  familyScore = 0;
  /** The score rewards that are claimed, in that order. */
  stages: number[] = [];
  threes: readonly WarGuildScore[] = [];
  curFamilyRanks: readonly WarGuildRank[] = [];
  curPlayerRanks: readonly WarPlayerRank[] = [];
  flagsInfos: readonly WarFlag[] = [];
  /** The flag to which an officer has called the guild. */
  commandedFlag = 0;
  /** The display's options. */
  hideOthers = false;
  hideFamily = false;
  autoCounter = false;
  private reliveRmb = 0;
  private buffs: readonly CrossWarBuff[] = [];

  // ---- what others ask ----

  getFlagInfo(onlyId: number): WarFlag | undefined {
    return this.flagsInfos.find(({ tempId }) => tempId === onlyId);
  }
  getIsFlag(monsterId: number): boolean {
    return !!config.jehadZq.getCfgByProp('monsterId', monsterId);
  }
  /** Of the war's monsters, whatever is neither a flag nor the statue guards one. */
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
  /** What rising at once costs now, in diamonds. */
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
    Object.assign(this, { status, endTime, offer, familyScore, myScore: score });
    this.stages = [...stages];
    this.threes = this.flagsInfos = this.curFamilyRanks = this.curPlayerRanks = [];
    this.commandedFlag = this.statueId = 0;
    observer.post(WAR_STAGE_CHANGED);
    observer.post(TOP_GUILDS_CHANGED);
    observer.post(WAR_SCORE_CHANGED, GUILD);
    observer.post(WAR_SCORE_CHANGED, PLAYER);
  }
  setStatue(bossId: number): void {
    this.statueId = bossId;
    // It may have come before this was known.
    map.units.getRole(bossId)?.hideHeads();
  }
  setSgzdStatus(status: number): void {
    const breaks = this.status === WarStage.statue && status > WarStage.statue;
    this.status = status;
    observer.post(WAR_STAGE_CHANGED);
    if (breaks) observer.post(STATUE_BROKEN);
  }

  updateThreeRanks(threes: readonly WarGuildScore[] | null): void {
    this.threes = threes ?? [];
    observer.post(TOP_GUILDS_CHANGED);
  }
  updateRanks(kind: 0, ranks: readonly WarGuildRank[] | null): void;
  updateRanks(kind: 1, ranks: readonly WarPlayerRank[] | null): void;
  updateRanks(kind: 0 | 1, ranks: readonly WarGuildRank[] | readonly WarPlayerRank[] | null): void {
    Object.assign(this, { [kind === GUILD ? 'curFamilyRanks' : 'curPlayerRanks']: ranks ?? [] });
    observer.post(WAR_RANKS_CHANGED);
  }
  updateMyScore(score: number): void {
    this.myScore = score;
    observer.post(WAR_SCORE_CHANGED, PLAYER);
  }
  updateFamilyScore(score: number): void {
    this.familyScore = score;
    observer.post(WAR_SCORE_CHANGED, GUILD);
  }
  updateStage(stage: number): void {
    if (!this.hasGetPerRwd(stage)) this.stages.push(stage);
    observer.post(SCORE_REWARD_CLAIMED);
  }

  updateAllFlags(flags: readonly WarFlag[] | null): void {
    this.flagsInfos = flags ?? [];
    for (const flag of this.flagsInfos) showHolder(flag);
    observer.post(FLAGS_CHANGED);
  }
  updateSingleFlag(flag: WarFlag | null): void {
    if (!flag) return;
    const before = this.getFlagInfo(flag.tempId);
    this.flagsInfos = before
      ? this.flagsInfos.map((one) => (one === before ? flag : one))
      : [...this.flagsInfos, flag];
    showHolder(flag);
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
    // Only its button leaves the war.
    openNamed('SgzdResultView', { params: [result], closeOnClick: false, hideCloseImg: true });
  }
  popCrossResult(result: Msg<13018>): void {
    openNamed('CrossSgzdResultView', { params: [result] });
  }
}

/** The flag's unit knows its holder only from when it came. */
function showHolder({ tempId, familyId, familyName }: WarFlag): void {
  const unit = map.units.getRole(tempId);
  if (!(unit instanceof Monster)) return;
  const { roleInfo } = unit;
  Object.assign(roleInfo.basicInfo, { sgzdFamilyId: familyId, sgzdFamilyName: familyName });
  unit.updateInfo(roleInfo);
  unit.updateSgzdFlagMc();
}
