import { Module } from '#core/jumps/modules';
import { FunctionVO, lanTxt, netSender, observer, purchase, request } from '#pub';
import type { AbyssBossInfo, AbyssReminder } from '#protocol/abyssBoss';
import type { BossDamage, BossOwner } from '#protocol/boss';
import type { FightBuff } from '#protocol/scene';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { fightModel } from '#battle/FightModel';
import { bossResult } from '#battle/result/bossResult';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, CURRENCY_CHANGED, ITEMS_CHANGED, LIFE_STAGE_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { stageOf } from '#core/player/levelText';
import { ui } from '#core/views/UIMgr';
import { portModel } from '#module/stage/PortModel';
import { TARGET_CHANGED } from '#scene/events';
import { DirUtil } from '#scene/move/DirUtil';
import { MoveUtil } from '#scene/move/MoveUtil';
import { UnitKind } from '#scene/roster/kinds';
import { Monster } from '#scene/unit/Monster';
import type { Role } from '#scene/unit/Role';
import { RoleType } from '#scene/unit/RoleInfo';
import type { MonsterRow } from '#scene/unit/rows';
import { map, myPlayer } from '#scene/world';
import { AbyssReminders } from './AbyssReminders.ts';
import { AbyssRed, AbyssTaskModel } from './AbyssTaskModel.ts';
import { canBuyChallenge, openChallengeShop } from './challengeShop.ts';
import {
  ABYSS_BOSS_BEATEN,
  ABYSS_BOSS_CHANGED,
  ABYSS_BOSSES_CHANGED,
  ABYSS_BUFFS_CHANGED,
  ABYSS_DOUBLES_CHANGED,
  ABYSS_ENTERED,
  ABYSS_FIGHT_BEGUN,
  ABYSS_HURT_CHANGED,
  ABYSS_GATE_CHANGED,
  ABYSS_RADAR,
  ABYSS_RANKS_CHANGED,
  ABYSS_REMINDERS_CHANGED,
  ABYSS_SHIELD_CHANGED,
  ABYSS_TASK_CHANGED,
} from './events.ts';
import { ABYSS_CHALLENGES, BossStatus, BREACH_BUFF } from './ids.ts';
import { type AbyssLayer, makeLayers, missingForLayer } from './layers.ts';
import type { AbyssGoalRow } from './tables.ts';

export const ABYSS_PLAYS: readonly number[] = [Play.abyss, Play.crossAbyss];

/** Pixels within which the hero challenges a boss at once, and at which he stops beside one. */
const REACH = 128;
const BESIDE = 110;
const HELPS = 1;

/** The bosses of the abyss, which stand on the world maps of its layers. */
export class AbyssBossModel extends BaseModel {
  readonly task = new AbyssTaskModel();
  readonly aybssBuffId = BREACH_BUFF;
  bossList: AbyssBossInfo[] | undefined;
  /** When the next challenge comes back; 0 while none is missing. */
  recoverTime = 0;
  /** Doubled rewards that are left today. */
  goodCount = 0;
  isClkOpen = false;
  /** The layer that the player is on, is entering, or has entered last. */
  curMapLayer = 0;
  tempLayer = 0;
  /** The boss that the hero is walking to, also through the door of a layer; 0 for none. */
  enterGrpId = 0;
  /** The player's target is a boss on the world map. */
  searching = false;
  /** The boss's unit in the present fight. */
  abyBossId = 0;
  /** The damage ranking of the present fight. */
  damages: readonly BossDamage[] = [];
  /** The player's own damage in the present fight. */
  hurt = 0;
  /** The buffs of all who fight the boss. */
  buffs: readonly FightBuff[] = [];
  /** The player's options in the abyss: to pay for each revival without a question, and to hide other players. */
  autoRelive = false;
  hideOthers = false;
  /** Whether the player was told where more challenges are sold: that happens once. */
  hasShowTip = false;
  /** The player who owned the boss of the last fight. */
  ower: BossOwner | null = null;
  readonly reminders = new AbyssReminders(this);
  private beaten: readonly number[] = [];
  private layers: readonly AbyssLayer[] | undefined;

  constructor() {
    super();
    observer.on(TARGET_CHANGED, this.onTarget, this);
    observer.on(LIFE_STAGE_CHANGED, () => this.reminders.changeMaxSetting(this.allBossIds), this);
  }

  override bindRedCheck(): void {
    redMgr.bindCheck(
      AbyssRed.page,
      [
        ABYSS_BOSSES_CHANGED,
        ABYSS_BOSS_CHANGED,
        CURRENCY_CHANGED,
        CONDITIONS_CHANGED,
        ABYSS_TASK_CHANGED,
        ITEMS_CHANGED,
      ],
      () => this.hasChallenge || this.getAbyssSvrRed(),
    );
  }

  // ---- the task of the whole server ----

  get serverScore(): number {
    return this.task.serverScore;
  }
  get reachRwdList(): readonly AbyssGoalRow[] {
    return this.task.reachRwdList;
  }
  get submIds(): readonly number[] {
    return this.task.submIds;
  }
  get submitWarn(): boolean {
    return this.task.submitWarn;
  }
  set submitWarn(v: boolean) {
    this.task.submitWarn = v;
  }
  get loginRed(): boolean {
    return this.task.loginRed;
  }
  set loginRed(v: boolean) {
    this.task.loginRed = v;
  }
  get nextFlushTime(): number {
    return this.task.nextFlushTime;
  }
  get bossPoint(): AbyssTaskModel['bossPoint'] {
    return this.task.bossPoint;
  }
  get isAttackCityBoss(): boolean {
    return this.task.isAttackCityBoss;
  }
  hasGetRwd(goalId: number): boolean {
    return this.task.hasGetRwd(goalId);
  }
  /** With `show` the player is told what he lacks. */
  checkAbyssTaskOpen(show = false): boolean {
    return this.task.checkAbyssTaskOpen(show);
  }
  getAbyssSvrRed(): boolean {
    return this.task.getAbyssSvrRed();
  }

  // ---- layers ----

  get worldMapGrpIds(): readonly AbyssLayer[] {
    return (this.layers ??= makeLayers());
  }
  getLayerInfo(layer: number): AbyssLayer | undefined {
    return this.worldMapGrpIds[layer - 1];
  }
  /** The highest layer that is open to the player. */
  getMaxLayerInfo(): AbyssLayer | undefined {
    return this.worldMapGrpIds.findLast((layer) => !missingForLayer(layer));
  }
  getLayerBossGrpIds(layer: number): readonly number[] {
    return config.darkboss.get(layer)?.bosses ?? [];
  }
  private get allBossIds(): number[] {
    return this.worldMapGrpIds.flatMap(({ index }) => this.getLayerBossGrpIds(index));
  }

  private get isInAbyss(): boolean {
    return ABYSS_PLAYS.includes(userModel.playsType);
  }
  get isInWorldMap(): boolean {
    return this.isInAbyss && this.worldMapGrpIds.some(({ groupId }) => groupId === userModel.portGroupId);
  }
  get isinFightMap(): boolean {
    return this.isInAbyss && !this.isInWorldMap;
  }
  /** Whether the player may go to another place of the abyss from the play that he is in. */
  private get canLeave(): boolean {
    const { playsType } = userModel;
    return playsType === Play.stage || playsType === Play.city || this.isInWorldMap;
  }
  get enterKfLayer(): boolean {
    return userModel.playsType === Play.crossAbyss;
  }

  // ---- bosses ----

  /** The boss whom the player is fighting, 0 for none. */
  get foughtId(): number {
    return this.isinFightMap ? userModel.portGroupId : 0;
  }
  getBossInfo(groupId: number): AbyssBossInfo | undefined {
    return this.bossList?.find(({ id }) => id === groupId);
  }
  getBossCfg(groupId: number): MonsterRow | undefined {
    return portModel.getBossCfgByGrp(groupId);
  }
  getMaxShieldHp(groupId: number): number {
    return config.portBossReward.get(groupId)?.shieldHp ?? 0;
  }
  /** The boss that the player has to beat before he may fight this one; 0 when he has, or needn't. */
  private missingBossOf(groupId: number): number {
    const before = config.portBossReward.get(groupId)?.before ?? 0;
    return this.beaten.includes(before) ? 0 : before;
  }
  /** The stage of the boss that has to be beaten first, 0 when none is left. */
  getPreGsLvl(groupId: number): number {
    return stageOf(config.portBossReward.get(this.missingBossOf(groupId))?.limit ?? 0);
  }
  checkCanBoss(groupId: number): boolean {
    const limit = config.portBossReward.get(groupId)?.limit ?? Infinity;
    return userModel.totalLvl >= limit && !this.missingBossOf(groupId);
  }
  private get hasChallenge(): boolean {
    const isOpen = ModuleOpenUtil.checkModuleOpenById(Module.abyssBoss);
    return isOpen && itemModel.getCountById(ABYSS_CHALLENGES) > 0 && !!this.bossList?.some(isReady);
  }

  n_8002({ restoreTime, goodCount, abyssCount, layer, infos, isClickOpen }: Msg<8002>): void {
    const before = { goodCount: this.goodCount, isClkOpen: this.isClkOpen };
    const risen = (infos ?? []).filter((info) => this.hasRisen(info)).map(({ id }) => id);
    this.recoverTime = restoreTime;
    this.goodCount = goodCount;
    userModel.setCurrencyInfo(ABYSS_CHALLENGES, abyssCount);
    if (layer && this.bossList) for (const info of infos ?? []) this.merge(info);
    else this.bossList = infos ?? [];
    this.isClkOpen = !!isClickOpen;
    this.checkReqAbyssBoss(layer);
    this.reminders.checkPrompt(risen);
    observer.post(ABYSS_BOSSES_CHANGED);
    if (goodCount !== before.goodCount) observer.post(ABYSS_DOUBLES_CHANGED);
    if (this.isClkOpen !== before.isClkOpen) observer.post(ABYSS_GATE_CHANGED);
  }
  private hasRisen({ id, status }: AbyssBossInfo): boolean {
    return status !== BossStatus.dead && this.getBossInfo(id)?.status === BossStatus.dead;
  }
  private merge(info: AbyssBossInfo): void {
    const held = this.getBossInfo(info.id);
    if (held) Object.assign(held, info);
    else this.bossList!.push(info);
  }
  /** Asks for the layer's bosses that are missing from the list. */
  private checkReqAbyssBoss(layer: number): void {
    const missing = this.getLayerBossGrpIds(layer).filter((id) => !this.getBossInfo(id));
    if (missing.length) netSender.c_8004(missing);
  }

  n_8006({ infos: info }: Msg<8006>): void {
    if (!info) return;
    const held = this.getBossInfo(info.id);
    const risen = this.hasRisen(info) ? [info.id] : [];
    // Only the list says how long the player himself has to wait.
    if (held) Object.assign(held, info, { cd: held.cd });
    else (this.bossList ??= []).push(info);
    this.reminders.checkPrompt(risen);
    if (held) observer.post(ABYSS_BOSS_CHANGED, [info.id]);
  }

  /** Asks for the bosses that are seen on the world map, or for the one that is fought. */
  getHps(): void {
    const seen = this.markers.filter((unit) => unit.avatar.stage).map(groupOf);
    const ids = this.foughtId ? [this.foughtId] : [...new Set(seen)];
    if (ids.length) netSender.c_8004(ids);
  }

  // ---- reminders ----

  n_8005({ settings, beaten }: Msg<8005>): void {
    const isFirst = beaten.length > this.beaten.length;
    this.beaten = beaten;
    this.reminders.take(settings ?? []);
    observer.post(ABYSS_REMINDERS_CHANGED);
    if (isFirst) observer.post(ABYSS_BOSS_BEATEN);
  }
  /** The reminders of all bosses, layer by layer. */
  getLayerSettings(): AbyssReminder[] {
    return this.allBossIds.map((id) => this.reminders.get(id));
  }
  get bossPromtShow(): boolean {
    return this.reminders.promptedId !== 0;
  }

  // ---- world maps ----

  n_8010({ layer }: Msg<8010>): void {
    this.curMapLayer = this.tempLayer = layer;
    if (!this.isInWorldMap) return console.warn('进入大地图异常：', layer);
    observer.post(ABYSS_ENTERED);
  }
  n_8015({ players }: Msg<8015>): void {
    observer.post(ABYSS_RADAR, players ?? []);
  }

  /** Goes through the door of a layer; with a boss the hero walks on to him. */
  enterLayer(layer: number, groupId = 0): void {
    const info = this.getLayerInfo(layer);
    const missing = info && missingForLayer(info);
    if (!this.isClkOpen) return ui.showMsg(lanTxt.abyssClosed);
    if (missing) return ui.showMsg(lanTxt.abyssLayerClosed, missing);
    if (!this.canLeave) return ui.showMsg(lanTxt.abyssBusy);
    this.enterGrpId = groupId;
    this.curMapLayer = layer;
    request(8010).c_8009(layer);
  }
  /** Goes to a boss, through the door of his layer. */
  enterToBoss(groupId: number): void {
    const layer = this.worldMapGrpIds.find(({ index }) => this.getLayerBossGrpIds(index).includes(groupId));
    if (layer) this.enterLayer(layer.index, groupId);
  }

  /** The units that stand for the bosses on the present world map. */
  get markers(): Monster[] {
    const units = this.isInWorldMap ? (map.units.getUnits(UnitKind.monsters) ?? []) : [];
    return units.filter((unit): unit is Monster => unit instanceof Monster && isMarker(unit));
  }
  getMonsterOnlyId(groupId: number): number | undefined {
    return this.markers.find((unit) => groupOf(unit) === groupId)?.onlyId ?? undefined;
  }

  /** Sends the hero to the boss that the player has tapped, to challenge him. */
  private onTarget(): void {
    if (!this.isInWorldMap) return;
    const unit = map.touch.touchUnit;
    this.searching = unit instanceof Monster && isMarker(unit);
    if (!this.searching || !myPlayer) return;
    const marker = unit as Monster;
    const groupId = groupOf(marker);
    if (DirUtil.getDistance(myPlayer, marker) <= REACH) return this.ganBoss(groupId);
    this.enterGrpId = groupId;
    const place = MoveUtil.getTargetAroundPoint(myPlayer, marker, BESIDE) ?? marker;
    myPlayer.search(place, FunctionVO.create(this.ganBoss, this, groupId));
  }

  /** Challenges a boss, or tells the player why he can't. */
  ganBoss(groupId: number): void {
    this.enterGrpId = 0;
    if (!this.mayFight(groupId)) return;
    if (itemModel.getCountById(ABYSS_CHALLENGES) < 1) return void this.offerChallenges();
    if (!ComUtil.checkBagFull()) purchase(8012).c_8011(groupId, 0);
  }
  /** Follows a call for help, which takes no challenge. */
  helpAgainst(groupId: number): void {
    if (!this.canLeave) return ui.showMsg(lanTxt.abyssBusy);
    if (!this.mayFight(groupId)) return;
    if (this.getBossInfo(groupId)?.status !== BossStatus.fought) return ui.showMsg(lanTxt.abyssHelpOver);
    if (ComUtil.checkBagFull()) return;
    // After this fight the hero would go on to the boss that he was walking to.
    this.enterGrpId = 0;
    request(8012).c_8011(groupId, HELPS);
  }
  /** Tells the player what keeps him from a boss. */
  private mayFight(groupId: number): boolean {
    const { status, cd = 0 } = this.getBossInfo(groupId) ?? {};
    if (!this.checkCanBoss(groupId)) ui.showMsg(lanTxt.k_835);
    else if (status === BossStatus.dead) ui.showMsg(lanTxt.abyssBossDead);
    else if (cd > svrTmModel.serverTime) ui.showMsg(lanTxt.abyssBossWaits);
    else return true;
    return false;
  }

  // ---- more challenges ----

  /** Whether the player should be told that his guild sells challenges. */
  checkCanBuy(): boolean {
    return !this.hasShowTip && canBuyChallenge();
  }
  private async offerChallenges(): Promise<void> {
    if (!this.checkCanBuy()) return ui.showMsg(lanTxt.abyssNoChallenge);
    this.hasShowTip = true;
    if (await ui.ask(lanTxt.abyssBuyInShop)) openChallengeShop();
  }

  // ---- the fight ----

  n_8012(start: Msg<8012>): void {
    this.abyBossId = start.bossId;
    this.hurt = start.hurt;
    this.damages = start.high ? [start.high] : [];
    this.buffs = [];
    if (this.foughtId === this.reminders.promptedId) this.reminders.prompt(0);
    observer.post(ABYSS_FIGHT_BEGUN, start);
  }
  n_8013(shield: Msg<8013>): void {
    const info = this.getBossInfo(shield.bossId);
    if (info) info.shieldHp = shield.hp;
    observer.post(ABYSS_SHIELD_CHANGED, shield);
  }
  n_8014({ ranks, hurt }: Msg<8014>): void {
    this.damages = ranks ?? [];
    this.hurt = hurt;
    observer.post(ABYSS_RANKS_CHANGED);
    observer.post(ABYSS_HURT_CHANGED);
  }
  n_8016({ buffs }: Msg<8016>): void {
    this.buffs = buffs ?? [];
    observer.post(ABYSS_BUFFS_CHANGED);
  }
  n_8017({ win, type, count, ower, rewards }: Msg<8017>): void {
    this.ower = ower;
    const data = bossResult(ower, type, count);
    const result = { rewards: rewards ?? [], playsType: userModel.playsType, data };
    void fightModel.setDropResult(result.rewards, !!win, () => void fightModel.showResult(win, result));
  }
}

const isMarker = (unit: Role): boolean => unit.roleType === RoleType.marker;
/** The boss that a marker stands for. */
export const groupOf = ({ roleInfo }: Role): number => roleInfo.basicInfo.owerId ?? 0;

export const abyssModel = new AbyssBossModel();

function isReady({ id, status, cd }: AbyssBossInfo): boolean {
  return status !== BossStatus.dead && cd <= svrTmModel.serverTime && abyssModel.checkCanBoss(id);
}
