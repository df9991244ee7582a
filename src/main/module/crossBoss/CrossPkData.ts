import { getTimer } from '#engine';
import { loopMgr, netSender, observer, purchase } from '#pub';
import type { CrossBossDamage, CrossBossInfo, CrossBuffInfo, CrossCampInfo } from '#protocol/crossBoss';
import type { Msg } from '#protocol/wire';
import type { BuffShop } from '#battle/buffs/BuffShop';
import { getBuffCFG } from '#battle/skill/rows';
import { msgModel } from '#common/notices/MsgModel';
import { STAMINA_CHANGED } from '#core/events';
import { costs } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config, configReady } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { CAMP_BATTLE_ENTERED } from '#scene/events';
import { UnitKind } from '#scene/roster/kinds';
import { Monster } from '#scene/unit/Monster';
import { Role } from '#scene/unit/Role';
import { map } from '#scene/world';
import {
  CAMPS_CHANGED,
  CROSS_BOSSES_CHANGED,
  CROSS_BUFFS_CHANGED,
  CROSS_COUNTS_CHANGED,
  CROSS_FIGHT_BEGUN,
  CROSS_HURT_CHANGED,
  CROSS_SCORE_CHANGED,
  DEBUFFS_CHANGED,
  GRADE_CHANGED,
} from './events.ts';
import { CrossCommon, CrossItem, idsOf, Mode } from './ids.ts';
import { type BattlefieldGradeRow, crossNum, crossText, isGreatBoss } from './tables.ts';

/** The debuff of a camp while one of its bosses is dead. */
export interface Debuff {
  readonly bossId: number;
  readonly buffId: number;
  /** -1 before the first update, then 1 while the boss is dead and 0 while it lives. */
  show: number;
}

/** Row of `sysMSG`: the player's camp is weakened by a boss's death. */
const WEAKENED = 74_051;
/** Time that a player without stamina has to buy some. */
const RECHECK_MS = 15_000;

/** The battlefield of two camps, as the player is in it, and his standing there. */
export class CrossPkData implements BuffShop {
  /** One of `Mode`. */
  activityType = 0;
  curCampId = 0;
  infos: CrossBossInfo[] | null = null;
  lowBattle = 0;
  _buffDic: Record<number, CrossBuffInfo> = {};
  assist = 0;
  attribution = 0;
  buyPhysical = 0;
  /** Buffs that were bought today. */
  buySelfCount = 0;
  costRevival = 0;
  invRevival = 0;
  camps: readonly CrossCampInfo[] = [];
  /** When the next point of stamina comes back, 0 while none is missing. */
  resolveTime = 0;
  /** Engine time at which a player without stamina has to go. */
  leaveTime = 0;
  gradeLv = 0;
  points = 0;
  buffLogin = false;
  hideOthers = false;
  hideCamp = true;
  openBeAtk = false;
  hideFamily = false;
  /** The owner and the damage ranking of each boss, by its unit. */
  readonly fights = new Map<number, { readonly owner: number; readonly ranks: readonly CrossBossDamage[] }>();
  _debuffs1: Debuff[] | null = null;
  _debuffs2: Debuff[] | null = null;
  private _taskIndexs: Record<number, number[]> | null = null;

  // ---- what the server says ----

  updateBaseInfo(record: Msg<8851>): void {
    this.takeCounts(record);
    this.camps = record.camps ?? [];
    userModel.setCurrencyInfo(CrossItem.score, record.score);
    userModel.setCurrencyInfo(CrossItem.stamina, record.physical);
    const { phyRestoreTime: seconds } = record;
    this.resolveTime = seconds ? svrTmModel.serverTime + 1000 * seconds : 0;
    this.tellCounts();
    observer.post(CAMPS_CHANGED);
  }

  private takeCounts(record: Omit<Msg<8854>, 'physical'>): void {
    this.assist = record.assist;
    this.attribution = record.attribution;
    this.buyPhysical = record.buyPhysical;
    this.buySelfCount = record.buySelfCount;
    this.costRevival = record.costRevival;
    this.invRevival = record.invRevival;
  }
  private tellCounts(): void {
    observer.post(CROSS_SCORE_CHANGED);
    observer.post(CROSS_COUNTS_CHANGED);
    observer.post(STAMINA_CHANGED);
  }

  enterCrossPkScene(record: Msg<8852>): void {
    this.resetDebuff();
    this.fights.clear();
    this.activityType = record.activityType;
    this.curCampId = record.campId;
    this.infos = record.infos ?? [];
    this.lowBattle = record.lowBattle;
    this._buffDic = Object.fromEntries((record.buffInfos ?? []).map((buff) => [buff.buffId, buff]));
    map.arpg.crossBattleType = record.activityType;
    if (record.activityType === Mode.camps) this.updateDeBuff();
    observer.post(CROSS_FIGHT_BEGUN, record);
    observer.post(CAMP_BATTLE_ENTERED);
    for (const unit of map.units.getAllMapObject())
      if (unit instanceof Role && unit.roleInfo) unit.updateInfo(unit.roleInfo);
  }

  updateBossStatus({ info }: Msg<8853>): void {
    if (!info || !this.infos) return;
    const known = this.infos.find(({ id }) => id === info.id);
    if (known) Object.assign(known, info);
    observer.post(CROSS_BOSSES_CHANGED);
    if (this.activityType === Mode.camps) this.updateDeBuff();
    for (const unit of map.units.getUnits(UnitKind.monsters, false, false) ?? [])
      if (unit instanceof Monster && unit.isBoss) unit.checkCrossTitle();
  }

  updatePersonInfo(record: Msg<8854>): void {
    this.takeCounts(record);
    userModel.setCurrencyInfo(CrossItem.stamina, record.physical);
    this.tellCounts();
    if (!configReady() || userModel.playsType !== Play.crossBattlefield) return;
    if (record.physical > crossNum(CrossCommon.leaveAt)) return this.stay();
    // A second notice doesn't give the player more time.
    if (this.leaveTime <= getTimer()) this.leaveTime = getTimer() + RECHECK_MS;
    // Don't cover the purchase of stamina.
    if (!ui.getViewByName('CrossBossBuyTiliView')?.stage)
      openNamed('CrossBossLeaveView', { closeOnClick: false });
    loopMgr.once(this.checkTili, this, RECHECK_MS, false);
  }

  /** The player has stamina again: cancels the countdown after which he would have to leave. */
  private stay(): void {
    this.leaveTime = 0;
    loopMgr.clear(this.checkTili, this);
    ui.closeByName('CrossBossLeaveView');
  }

  updateHurt({ bossId, owner, ranks }: Msg<8856>): void {
    this.fights.set(bossId, { owner, ranks: ranks ?? [] });
    observer.post(CROSS_HURT_CHANGED, bossId);
  }
  updateBuff({ info }: Msg<8866>): void {
    if (info) this._buffDic[info.buffId] = info;
    observer.post(CROSS_BUFFS_CHANGED);
  }

  // ---- debuffs ----

  /** Makes the next update silent: bosses that are dead already get no notice. */
  resetDebuff(): void {
    this._debuffs1 = this._debuffs2 = null;
  }
  getDebuff(): Debuff[] {
    return (this.curCampId === 1 ? this._debuffs1 : this._debuffs2) ?? [];
  }
  private makeDebuffs(): Debuff[] {
    const row = config.battlefield.getCfgByProp('battleId', Mode.camps);
    const buffs = idsOf(row?.buffId);
    const bosses = buffs.length ? idsOf(this.curCampId === 1 ? row?.bossId1 : row?.bossId2) : [];
    return bosses.map((bossId, i) => ({ bossId, buffId: buffs[i] ?? 0, show: -1 }));
  }

  updateDeBuff(): void {
    if (!this.curCampId) return;
    if (this.curCampId === 1) this._debuffs1 ??= this.makeDebuffs();
    else this._debuffs2 ??= this.makeDebuffs();
    let hasChanged = false;
    for (const debuff of this.getDebuff()) {
      const boss = this.getBossInfoByCfgId(debuff.bossId);
      if (boss?.campId !== this.curCampId) continue;
      const show = boss.status ? 1 : 0;
      if (show === debuff.show) continue;
      hasChanged = true;
      if (debuff.show >= 0 && show) {
        const name = config.monster.get(boss.boosId)?.name ?? '';
        msgModel.showNoticeTips(WEAKENED, name, getBuffCFG(debuff.buffId)?.name ?? '');
      }
      debuff.show = show;
    }
    if (hasChanged) observer.post(DEBUFFS_CHANGED);
  }

  // ---- bosses ----

  /** `kind` 0 gives the neutral bosses, 1 those of the other camp; `null` before the first entry. */
  getEnemyBossList(kind = 0): CrossBossInfo[] | null {
    const bosses = this.infos?.filter(isGreatBoss);
    if (!bosses) return null;
    if (this.activityType === Mode.great) return bosses.sort((a, b) => a.boosId - b.boosId);
    return bosses.filter(({ campId }) => (kind ? campId && campId !== this.curCampId : !campId));
  }
  getBossInfo(unitId: number): CrossBossInfo | undefined {
    return this.infos?.find(({ id }) => id === unitId);
  }
  getBossInfoByCfgId(monsterId: number): CrossBossInfo | undefined {
    return this.infos?.find(({ boosId }) => boosId === monsterId);
  }

  // ---- tasks and grade ----

  /** The chains of tasks, each under its first one. */
  getTaskIndex(): Readonly<Record<number, readonly number[]>> {
    return (this._taskIndexs ??= Object.fromEntries(
      config.battlefieldTask.list.filter(({ initial }) => initial).map(({ id }) => [id, chainFrom(id)]),
    ));
  }

  get grade(): BattlefieldGradeRow | undefined {
    return config.battlefieldGrade?.get(this.gradeLv);
  }
  updateJunjie(grade: number, points: number): void {
    if (grade === this.gradeLv && points === this.points) return;
    this.gradeLv = grade;
    this.points = points;
    observer.post(GRADE_CHANGED);
  }
  /** How much of a privilege the player's grade brings. */
  private privilege(name: string): number {
    return this.grade?.privilege?.find(({ key }) => key === name)?.value ?? 0;
  }

  // ---- purchases ----

  /** Diamonds for the next revival of a kind: the first one's price, and what each further one adds. */
  getReliveRmb(count: number, step: number, first: number): number {
    return crossNum(first) + count * crossNum(step);
  }

  /** A military grade may bring some free buffs a day. */
  getBuffCost(buffId: number): number {
    if (this.buySelfCount < this.privilege('FREEBUFF')) return 0;
    return costs(crossText(CrossCommon.buffs)).find(({ key }) => key === buffId)?.value ?? 0;
  }
  buyBuff(buffId: number): void {
    purchase(8866).c_8874(buffId);
  }

  buyTili(): void {
    openNamed('CrossBossBuyTiliView');
  }
  /** Leads a player out who still has too little stamina. */
  checkTili(): void {
    const isThere = userModel.playsType === Play.crossBattlefield;
    const stamina = userModel.getCurrencyCountId(CrossItem.stamina);
    if (isThere && stamina <= crossNum(CrossCommon.leaveAt)) netSender.c_1053();
  }
}

function chainFrom(first: number): number[] {
  const chain: number[] = [];
  for (let id = first; id && !chain.includes(id); id = config.battlefieldTask.get(id)?.follow ?? 0)
    chain.push(id);
  return chain;
}
