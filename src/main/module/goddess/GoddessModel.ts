import { callPlt, lanTxt, observer } from '#pub';
import type { GoddessInfo, PlayGodInfo } from '#protocol/goddess';
import type { Msg } from '#protocol/wire';
import { type FightSkillRow, skillRow } from '#battle/skill/rows';
import { BaseModel } from '#core/BaseModel';
import { ComUtil } from '#core/util/ComUtil';
import { conditionValue } from '#core/conditions/conditionValues';
import { config, type Pair, tableOf } from '#core/tables/config';
import { TEAM_CHANGED } from '#core/events';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { openNamed } from '#core/views/openNamed';
import { heroModel } from '#core/player/HeroModel';
import { PropUtil } from '#core/player/PropUtil';
import type { PropDict } from '#core/player/props';
import { redMgr } from '#core/red/RedMgr';
import { map } from '#scene/world';
import { FightTeam } from './FightTeam.ts';
import {
  GODDESS_ADDED,
  GODDESS_CHANGED,
  GODDESS_LEVEL,
  GODDESS_SELECTED,
  GODDESS_STAR,
  GODDESSES_RECEIVED,
} from './events.ts';
import { goddessAsks, type PropPair } from './goddessAsks.ts';
import { fightProps, goddessSideProps, heroSideProps, ownAttack, pairsOf } from './goddessProps.ts';
import { bindGoddessButtonRed, bindGoddessRed, GODDESS_RED } from './goddessReds.ts';
import { goddessStarModel } from './GoddessStarModel.ts';
import { goddessUpModel, SkillGrowth } from './GoddessUpModel.ts';
import type {
  GoddessAbilityRow,
  GoddessAttireRow,
  GoddessLevelRow,
  GoddessRecord,
  GoddessRow,
  GoddessStarRow,
} from './tables.ts';

export { GODDESS_RED };
export type { GoddessAbilityRow, GoddessAttireRow, GoddessRecord, GoddessRow };

/** The step of the main quest in which the player chooses his first goddess. */
const FIRST_GODDESS = 52;
const RED = 6;
const ATTACK = 1;
/** Parameters of the popup for a new goddess: the mode "just won", and the seconds until it closes. */
const WELCOME = [1, 6] as const;

/** The player's goddesses, and the team that fights beside the hero. */
export class GoddessModel extends BaseModel {
  /** The goddess that the choice of a first one suggests, by index. */
  readonly selectIdx = Math.floor(Math.random() * 3);
  /** The goddesses in the order of the goddess panel. */
  godList: readonly GoddessRow[] = [];
  /** Whether the player has not yet raised the level of a goddess. */
  isFirst = true;
  readonly team = new FightTeam();
  private readonly gods = new Map<number, GoddessRecord>();
  private readonly seenAttires = new Set<number>();
  private selected = -1;

  override bindRedCheck(): void {
    bindGoddessRed('one', (id) => this.checkGodRed(id));
    bindGoddessRed('develop', (id) => this.checkOneGodDevelop(id));
    bindGoddessRed('level', (id) => this.checkOneGodCanActiveOrUp(id));
    bindGoddessRed('place', (place) => this.checkGodFightPosRed(place));
    bindGoddessButtonRed();
  }

  // ---- messages ----

  n_1401({ info, playGodInfo }: Msg<1401>): void {
    const isAgain = this.gods.size > 0;
    this.gods.clear();
    for (const god of info ?? []) {
      this.gods.set(god.configId, recordOf(god));
      for (const id of god.skins ?? []) this.seenAttires.add(id);
    }
    this.updateGodFightState(playGodInfo, true);
    this.tellCount();
    observer.post(GODDESSES_RECEIVED);
    // After a reconnect, open screens must redraw: any goddess may have changed.
    if (isAgain) observer.post(GODDESS_CHANGED);
  }

  n_1403({ info, addType }: Msg<1403>): void {
    if (!info) return;
    const isChoice = tableOf('task')?.get(conditionValue('TASK'))?.['type'] === FIRST_GODDESS;
    // A new goddess is announced herself: the attires that she brings need no popups of their own.
    if (!this.gods.has(info.configId)) for (const id of info.skins ?? []) this.seenAttires.add(id);
    this.updateOneGod(info, !isChoice && !addType);
  }

  n_1470({ configIds }: Msg<1470>): void {
    this.team.updateIds(configIds ?? []);
    this.teamChanged();
    this.updateSceneGoddness();
    goddessAsks.checkGodOutComposeChange();
    observer.post(TEAM_CHANGED);
  }

  /** Updates one goddess, and announces new attires. With `isWelcomed`, a popup presents a new goddess. */
  updateOneGod(info: GoddessInfo, isWelcomed = false): void {
    for (const id of info.skins ?? []) {
      const row = config.goddessAttire?.get(id);
      if (row && !this.seenAttires.has(id)) openNamed('GodDressItemTipsView', { params: [row, true] });
      this.seenAttires.add(id);
    }
    const known = this.gods.get(info.configId);
    if (known) return this.updateGodInfo(known, recordOf(info));
    this.gods.set(info.configId, recordOf(info));
    this.tellCount();
    // The order matters: the popup needs the record, and listeners of the event find the popup open.
    if (isWelcomed) openNamed('HolyLandGoddessInfoView', { params: [info.configId, ...WELCOME] });
    observer.post(GODDESS_ADDED, info.configId);
  }
  /** Changes the record in place, since screens hold it. */
  private updateGodInfo(known: GoddessRecord, info: GoddessRecord): void {
    const { level, star, skin } = known;
    Object.assign(known, info);
    if (known.skin !== skin && known.isPlayer) this.updateSceneGoddness();
    if (known.level !== level) observer.post(GODDESS_LEVEL);
    if (known.star !== star) observer.post(GODDESS_STAR);
    observer.post(GODDESS_CHANGED);
  }
  private tellCount(): void {
    if (this.gods.size) callPlt('setUserCloudStorage', [{ key: 'gnum', value: this.gods.size }]);
  }

  private updateGodFightState(entries: readonly PlayGodInfo[] | null, notOnMap = false): void {
    if (!entries) return;
    this.team.update(entries);
    this.teamChanged();
    if (!notOnMap) this.updateSceneGoddness();
  }
  private teamChanged(): void {
    for (const god of this.gods.values()) god.isPlayer = this.team.placeOf(god.configId) ? 1 : 0;
  }
  private updateSceneGoddness(): void {
    map?.units.updateMyFightGoddess();
  }

  // ---- the player's goddesses ----

  getGoddessByID(id: number): GoddessRecord | undefined {
    return this.gods.get(id);
  }
  /** Whether this item, a pact or a shard, wins a goddess whom the player lacks. */
  winsGoddess(itemId: number): boolean {
    return config.goddess.list.some(
      ({ id, cost }) => !this.gods.has(id) && cost.some(({ key }) => key === itemId),
    );
  }
  getAllGoddess(): GoddessRecord[] {
    return [...this.gods.values()];
  }
  get allActGodIds(): number[] {
    return [...this.gods.keys()];
  }
  get actGodDess(): GoddessRow[] {
    return this.allActGodIds.flatMap((id) => config.goddess.get(id) ?? []);
  }
  getGodByQuility(quality: number): GoddessRecord[] {
    return this.getAllGoddess().filter(({ configId }) => config.goddess.get(configId)?.quality === quality);
  }
  get redGoddesses(): number {
    return this.getGodByQuility(RED).length;
  }
  getGodIdByMonsterId(monsterId: number): number {
    return config.goddess?.getCfgByProp('mirrorId', monsterId)?.id ?? 0;
  }
  getAllGodFight(): number {
    return this.getAllGoddess().reduce((sum, { info }) => sum + Number(info?.power ?? 0), 0);
  }

  // ---- the team ----

  getFightGodess(): readonly (PlayGodInfo | undefined)[] {
    return this.team.slots;
  }
  getCanFightNum(): number {
    return this.team.slots.length;
  }
  changeGodFightState(id: number, pos: number, state: 0 | 1): void {
    this.team.change(id, pos, state === 1);
  }
  getGodFightPosIsOpen(pos: number, showMsg = false): boolean {
    return this.team.isOpen(pos, showMsg);
  }
  getGodFightPosNeedVip = (pos: number): number => this.team.needOf(pos).vip;
  getGodFightPosNeedAchive = (pos: number): number => this.team.needOf(pos).growUp;

  // ---- lists ----

  /** The goddess that the screens show. A change posts `GODDESS_SELECTED`. */
  get godSelectId(): number {
    return this.selected > 0 ? this.selected : this.firstChoice();
  }
  set godSelectId(id: number) {
    if (id === this.selected) return;
    this.selected = id;
    observer.post(GODDESS_SELECTED);
  }
  private firstChoice(): number {
    const rows = this.getCfgList().toSorted((a, b) => b.quality - a.quality);
    const first =
      rows.find(({ id }) => redMgr.getKeyState(GODDESS_RED.one, id)) ??
      rows.find(({ id }) => this.gods.has(id));
    return first?.id ?? 1;
  }

  getCfgList(): GoddessRow[] {
    return (config.goddess?.list ?? []).filter((row) => !this.checkGodIsShield(row));
  }
  /** With kind 1 the team comes first, then the player's other goddesses, then those that he could win. */
  getSortGodCfgs(kind = 0): GoddessRow[] {
    const rows = this.getCfgList();
    return kind === 1 ? rows.toSorted((a, b) => this.orderOf(b) - this.orderOf(a)) : rows;
  }
  private orderOf(row: GoddessRow): number {
    const record = this.gods.get(row.id);
    if (record) return 1_000_000 * (record.isPlayer + 1) + row.uiSort;
    const nearness = (this.checkGodCanActive(row.id) ? 100_000 : 0) + (this.checkGodIsOpen(row) ? 10_000 : 0);
    return nearness + (row.showRes ? 1000 : 0) + 2 * row.uiSort;
  }
  checkGodIsShield = (row: GoddessRow): boolean => row.shield === 1;
  checkGodIsOpen = ({ openParam }: GoddessRow): boolean => ModuleOpenUtil.checkOpenByCondition(openParam);

  // ---- looks and names ----

  getGodShowRes(row: GoddessRow, record?: Pick<GoddessInfo, 'skin'> | null): number {
    return config.goddessAttire?.get(record?.skin)?.showRes ?? row.showRes;
  }
  getGoddessTypeName({ godType }: Pick<GoddessRow, 'godType'>): string {
    return [lanTxt.goddessAttacker, lanTxt.goddessGuardian, lanTxt.goddessSupporter][godType - 1] ?? '';
  }

  // ---- skills ----

  /** The last of the skills that grow with the goddess's level, at its present level. */
  getGodBigSkill(id: number): FightSkillRow | undefined {
    const skill = goddessUpModel.getSkillStr(id).findLast(({ type }) => type === SkillGrowth.level);
    if (!skill) return undefined;
    return skillRow(
      skill.skillID,
      goddessUpModel.getSkillLvl(skill.skillLevel, this.gods.get(id), skill.type) || 1,
    );
  }
  getAbilities(id: number): readonly GoddessAbilityRow[] {
    return config.goddessAbility?.getCfgListByProp('goddess', id) ?? [];
  }
  getCurGodAbilityCfg({ id }: Pick<GoddessRow, 'id'>): GoddessAbilityRow | undefined {
    const record = this.gods.get(id);
    return record && this.getAbilities(id).findLast(({ star }) => star <= record.star);
  }

  // ---- attributes ----

  /** The row of the goddess's level; that of level 1 if the player doesn't have her. */
  getGodLvlInfo(id: number): GoddessLevelRow | undefined {
    return config.goddessLevel.get(this.gods.get(id)?.level || 1);
  }
  /** The goddess's own attack at a level. */
  getGoddessPropAtt(row: GoddessRow, level: GoddessLevelRow | undefined): PropPair[] {
    return ownAttack(row, level);
  }
  getStarKvData(row: GoddessStarRow | undefined): PropPair[] {
    return pairsOf(row?.prop);
  }
  /** The attributes that a goddess gives the hero. */
  getGodAllProp(id: number): PropPair[] {
    const row = config.goddess.get(id);
    return row ? heroSideProps(row, this.gods.get(id)) : [];
  }
  /** The attributes that a goddess has herself. */
  getGodAttProp(id: number): PropPair[] {
    const row = config.goddess.get(id);
    return row ? goddessSideProps(row, this.gods.get(id)) : [];
  }
  getFightPropsById(row: GoddessRow, owner: { getProp(id: number): number }): PropDict {
    const record = this.gods.get(row.id);
    return record ? PropUtil.getPropDict(fightProps(row, record, owner.getProp(ATTACK))) : {};
  }
  /** The share of the hero's attack that the goddess gets in fights. */
  getInheritedAttack(row: GoddessRow): number {
    return Math.floor((heroModel.getProp(ATTACK) * row.getCharaterProp) / 100);
  }

  // ---- red dots ----

  checkGodCanActive(id: number): boolean {
    return !this.gods.has(id) && (config.goddess.get(id)?.cost ?? []).some(held);
  }
  checkOneGodCanActiveOrUp(id: number): boolean {
    const record = this.gods.get(id);
    if (!record) return this.checkGodCanActive(id);
    if (record.level >= goddessStarModel.getMaxLevel(id, record.star)) return false;
    const cost = config.goddessLevel.get(record.level + 1)?.cost;
    return !!cost && ComUtil.checkItemIsEnough(cost, false);
  }
  checkOneGodRed(id: number): boolean {
    if (!this.canBeRed(id)) return false;
    return this.checkOneGodDevelop(id) || goddessAsks.storyRed(id) || goddessAsks.attireRed(id);
  }
  checkOneGodDevelop(id: number): boolean {
    if (!this.canBeRed(id)) return false;
    if (this.checkGodCanActive(id) || goddessStarModel.checkOneGodCanStarUp(id) || goddessAsks.bondRed(id))
      return true;
    // Outside the team there is always something to raise: red dots for that would never go out.
    if (!this.gods.get(id)?.isPlayer) return false;
    return (
      this.checkOneGodCanActiveOrUp(id) ||
      goddessAsks.jewelryRed(id) ||
      goddessAsks.tarotRed(id) ||
      goddessStarModel.checkAllGodCanStarUp(id)
    );
  }
  private canBeRed(id: number): boolean {
    const row = config.goddess?.get(id);
    return !!row && !this.checkGodIsShield(row) && this.checkGodIsOpen(row);
  }
  private checkGodRed(id?: number): boolean {
    return id ? this.checkOneGodRed(id) : this.getCfgList().some((row) => this.checkOneGodRed(row.id));
  }
  private checkGodFightPosRed(place: number): boolean {
    const isFree = this.team.isOpen(place) && !this.team.slots[place]?.godId;
    return isFree && this.getAllGoddess().some(({ isPlayer }) => !isPlayer);
  }
}

const recordOf = (info: GoddessInfo): GoddessRecord => ({
  ...info,
  wearTarots: goddessAsks.tarotItems(info.wearTarots ?? []),
});
const held = (cost: Pair): boolean => ComUtil.checkItemIsEnough(cost, false);

export const goddessModel = new GoddessModel();
