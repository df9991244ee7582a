import { Module } from '#core/jumps/modules';
import { isWaiting, netSender, observer, request } from '#pub';
import type { BossDamage, BossOwner, BossSetting, WorldBossInfo } from '#protocol/boss';
import type { Msg } from '#protocol/wire';
import { attack } from '#battle/display/targets';
import { fightModel } from '#battle/FightModel';
import { bossResult } from '#battle/result/bossResult';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, LEVEL_CHANGED, LIFE_STAGE_CHANGED, PLAY_CHANGED } from '#core/events';
import { BUTTONS_CHANGED } from '#core/mainScreen/buttons';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { portModel } from '#module/stage/PortModel';
import { answerScene } from '#scene/asks';
import { bossAsks } from './bossAsks.ts';
import {
  BOSS_HURT_CHANGED,
  BOSS_OWNER_CHANGED,
  BOSS_PROMPT,
  BOSS_RANKS_CHANGED,
  BOSS_SHIELDED,
  PERSONAL_BOSSES_CHANGED,
  WORLD_BOSSES_CHANGED,
} from './events.ts';
import { AUTO_FIGHT_VIP } from './ids.ts';
import { bossRow, bossRows, type PortBossRewardRow } from './tables.ts';
import { teamBossModel } from './TeamBossModel.ts';

/** The player has entered the fight against a world boss. Posted with the server's message. */
export const BOSS_FIGHT_BEGUN = 'boss.fight';

const WORLD_BOSS_PLAYS: readonly number[] = [Play.worldBoss, Play.crossWorldBoss, Play.storyBoss];

/** Whether the player can fight a personal boss, and if not, what keeps him from it. */
export const PersonalState = {
  stageMissing: -1,
  levelMissing: 0,
  ready: 1,
  beaten: 2,
  lowerGroupOpen: 3,
} as const;

const RED = { world: 17, button: 118, abyss: 181, bounty: 208 } as const;

interface WorldBossTable {
  restoreTime: number;
  /** Challenges that are left. */
  worldCount: number;
  worldMaxCount: number;
  readonly infos: WorldBossInfo[];
}

export const hasLevelFor = (id: number): boolean => userModel.totalLvl >= (bossRow(id)?.limit ?? 0);

/** The world bosses, whom all players of a server fight together, and the personal ones. */
export class BossModel extends BaseModel {
  worldBossData: WorldBossTable | undefined;
  /** The options of the fight's display. */
  autoRelive = false;
  hideOthers = false;
  autoCounter = false;
  /** The boss's unit in the present fight. */
  worldBossId = 0;
  /** The damage ranking of the present fight. */
  ranks: readonly BossDamage[] = [];
  /** The player who owned the boss of the last fight. */
  ower: BossOwner | null = null;
  /** The risen boss that the prompt on the main screen names, 0 while there is no prompt. */
  promptedId = 0;
  passList: readonly number[] = [];
  levelGroup: number | undefined;
  /** The personal boss that the player has challenged last. */
  personalBossId = 0;
  private readonly settings = new Map<number, BossSetting>();
  /** Bosses that have risen, and that are challenged as soon as the player is free for them. */
  private readonly awaited = new Set<number>();

  constructor() {
    super();
    observer.on(PLAY_CHANGED, this.onPlaysChange, this);
  }

  override bindRedCheck(): void {
    const triggers = [WORLD_BOSSES_CHANGED, LEVEL_CHANGED, LIFE_STAGE_CHANGED, CONDITIONS_CHANGED];
    redMgr.bindCheck(RED.world, triggers, () => this.getWorldBossState());
    redMgr.bindCheck(RED.button, [RED.world, RED.abyss, RED.bounty]);
  }

  private onPlaysChange(old: number, play: number): void {
    if (old === Play.worldBoss || play === Play.crossWorldBoss) netSender.c_2401();
    else if (old === Play.personalBoss) netSender.c_3000();
    this.hideOthers = false;
    this.worldBossId = 0;
    this.ranks = [];
  }

  // ---- the world bosses ----

  n_2402({ restoreTime, worldCount, worldMaxCount, infos }: Msg<2402>): void {
    const known = this.worldBossData?.infos ?? [];
    const isFirst = !known.length;
    const risen: number[] = [];
    for (const info of infos ?? []) {
      const twin = known.find(({ id }) => id === info.id);
      if (twin && !twin.rate && info.rate) risen.push(info.id);
      if (twin) Object.assign(twin, info);
      else known.push(info);
    }
    if (isFirst) known.sort((a, b) => a.id - b.id);
    this.worldBossData = { restoreTime, worldCount, worldMaxCount, infos: known };
    this.checkDataBackAutoFight(risen);
    observer.post(WORLD_BOSSES_CHANGED);
  }

  n_2405({ settings }: Msg<2405>): void {
    for (const setting of settings ?? []) this.settings.set(setting.id, setting);
  }
  getBossSetting(id: number): BossSetting | undefined {
    return this.settings.get(id);
  }

  /**
   * Of the bosses that have just risen, challenges the strongest with an automatic challenge, and prompts for another
   * with a reminder.
   */
  private checkDataBackAutoFight(risen: readonly number[]): void {
    if (this.promptedId && !this.getWorldBossData(this.promptedId)?.rate) this.prompt(0);
    const fought = this.challengeAwaited(risen);
    // During a fight the prompt is hidden with the boss button, and shows afterwards.
    const told = this.strongest(
      (id) => id !== fought && risen.includes(id) && this.getBossSetting(id)?.remind === 1 && hasLevelFor(id),
    );
    if (told && this.hasChallenge) this.prompt(told);
  }

  /**
   * Bosses that rise while the player is in a fight or uses a screen wait in `awaited`: they are challenged after it,
   * once each.
   */
  private challengeAwaited(risen: readonly number[]): number | undefined {
    const { awaited } = this;
    for (const id of risen) awaited.add(id);
    for (const id of awaited)
      if (!this.getWorldBossData(id)?.rate || this.getBossSetting(id)?.autoFight !== 1) awaited.delete(id);
    // The fight would close the screen that the player is using.
    if (userModel.vipLv < AUTO_FIGHT_VIP || isWaiting('c_2411') || ui.isInUse) return undefined;
    const next = this.strongest((id) => awaited.has(id) && this.bossCanOperate(id));
    if (!next) return undefined;
    awaited.delete(next);
    if (ComUtil.checkBagFull()) return undefined;
    this.challenge(next);
    return next;
  }
  private strongest(fits: (id: number) => boolean): number | undefined {
    return this.getBossListByType().findLast(({ id }) => fits(id))?.id;
  }

  get bossPromtShow(): boolean {
    return this.promptedId !== 0;
  }
  /** 0 takes the prompt away. */
  prompt(id: number): void {
    if (id === this.promptedId) return;
    this.promptedId = id;
    if (id) observer.post(BOSS_PROMPT);
    observer.post(BUTTONS_CHANGED);
  }

  getWorldBossData(id: number): WorldBossInfo | undefined {
    return this.worldBossData?.infos.find((info) => info.id === id);
  }

  /** All world bosses, the weakest first. */
  getBossListByType(): PortBossRewardRow[] {
    return bossRows(Play.worldBoss, Play.crossWorldBoss).sort((a, b) => a.limit - b.limit);
  }

  /** The team boss as a row of the bosses' list, where it is always alive; `undefined` on channels without it. */
  getTeamBoss(): WorldBossInfo | undefined {
    const row = teamBossModel.bossCfg;
    return row && { id: row.id, rate: 100, rebirthTime: 0, cd: 0, count: 0 };
  }

  private get hasChallenge(): boolean {
    return ModuleOpenUtil.checkModuleOpenById(Module.worldBoss) && (this.worldBossData?.worldCount ?? 0) > 0;
  }

  /** Whether the player can challenge a living world boss. */
  getWorldBossState(): boolean {
    return this.hasChallenge && this.worldBossData!.infos.some(({ id, rate }) => rate && hasLevelFor(id));
  }

  /** Whether a challenge may start now. */
  bossCanOperate(id: number, skipPlay = false, skipCooldown = false, skipAlive = false): boolean {
    const { playsType } = userModel;
    const { rate = 0, cd = 0 } = this.getWorldBossData(id) ?? {};
    const isFree = playsType === Play.stage || (playsType === Play.city && !bossAsks.cityIsAttacked());
    if (!this.hasChallenge || WORLD_BOSS_PLAYS.includes(playsType) || !hasLevelFor(id)) return false;
    return (skipAlive || rate > 0) && (skipPlay || isFree) && (skipCooldown || cd <= svrTmModel.serverTime);
  }

  challenge(id: number): void {
    this.awaited.delete(id);
    if (id === this.promptedId) this.prompt(0);
    request(2406).c_2411(id);
  }

  // ---- the fight ----

  n_2406(start: Msg<2406>): void {
    this.worldBossId = start.bossId;
    observer.post(BOSS_FIGHT_BEGUN, start);
  }
  n_2413(shield: Msg<2413>): void {
    observer.post(BOSS_SHIELDED, shield);
  }
  n_2415(owner: Msg<2415>): void {
    observer.post(BOSS_OWNER_CHANGED, owner);
  }
  n_2416({ ranks, hurt }: Msg<2416>): void {
    this.ranks = ranks ?? [];
    observer.post(BOSS_RANKS_CHANGED, this.ranks);
    observer.post(BOSS_HURT_CHANGED, hurt);
  }
  n_2422({ win, ower, count, rewards }: Msg<2422>): void {
    this.ower = ower;
    const isMine = ower?.onlyId === userModel.playerid;
    const data = bossResult(ower, isMine ? 0 : 1, count);
    const result = { rewards: rewards ?? [], playsType: userModel.playsType, data };
    void fightModel.setDropResult(result.rewards, !!win, () => void fightModel.showResult(win, result));
  }

  pkBoss(): void {
    attack(this.worldBossId);
  }

  // ---- the personal bosses ----

  n_3003({ levelGroup, passList }: Msg<3003>): void {
    this.levelGroup = levelGroup || undefined;
    this.passList = passList;
    observer.post(PERSONAL_BOSSES_CHANGED);
  }

  getPersonBossCfgList(group: number): PortBossRewardRow[] {
    return bossRows(Play.personalBoss).filter(({ groupLevel }) => groupLevel === group);
  }
  getNextPersonBossCfgList(group: number): PortBossRewardRow[] {
    const later = bossRows(Play.personalBoss)
      .map(({ groupLevel = 0 }) => groupLevel)
      .filter((level) => level > group);
    return this.getPersonBossCfgList(Math.min(...later));
  }
  /** The personal bosses of the player's group, then those of the next. */
  get nearPersonBosses(): PortBossRewardRow[] {
    const { levelGroup = 0 } = this;
    return [...this.getPersonBossCfgList(levelGroup), ...this.getNextPersonBossCfgList(levelGroup)];
  }

  /** One of `PersonalState`. */
  getPersonBossInfo(id: number): number {
    const { levelGroup, passList } = this;
    const { groupLevel = Infinity, power = 0 } = bossRow(id) ?? {};
    if (userModel.totalLvl < groupLevel) return PersonalState.levelMissing;
    if (portModel.curWavePass < power) return PersonalState.stageMissing;
    if (passList.includes(id)) return PersonalState.beaten;
    const before =
      levelGroup !== undefined && groupLevel > levelGroup ? this.getPersonBossCfgList(levelGroup) : [];
    return before.every((row) => passList.includes(row.id))
      ? PersonalState.ready
      : PersonalState.lowerGroupOpen;
  }

  /** The first personal boss that the player can fight. */
  get readyPersonBoss(): number | undefined {
    return this.nearPersonBosses.find(({ id }) => this.getPersonBossInfo(id) === PersonalState.ready)?.id;
  }

  startPersonBossFight(id: number): void {
    this.personalBossId = id;
    request(1206).c_3005(id);
  }
}

export const bossModel = new BossModel();

answerScene({ worldBoss: () => bossModel.worldBossId });
