import { Module } from '#core/jumps/modules';
import { lanTxt, observer } from '#pub';
import type { AbyssEquipInfo, AbyssWearInfo } from '#protocol/abyss';
import type { Msg } from '#protocol/wire';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { moduleTaskModel, type TaskFunctionRow } from '#core/conditions/ModuleTaskModel';
import {
  CONDITIONS_CHANGED,
  ITEMS_CHANGED,
  LEVEL_CHANGED,
  MODULE_CLAIMED,
  UNLOCK_TASK_PROGRESS,
} from '#core/events';
import { EquipPosList } from '#core/items/EquipModel';
import { itemModel } from '#core/items/ItemModel';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { common, config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { combatOf, entriesIn, filled, isHigher, type Props, propsOf } from './entries.ts';
import * as events from './events.ts';
import { InscriptionStore } from './InscriptionStore.ts';
import type { AbyssHoleRow, AbyssPiece, BagPiece, StarCandidate, WornPiece } from './records.ts';
import { AbyssConstant, type EquipHuntingRow, qualityOf, starRow } from './tables.ts';

export type { AbyssEntry, AbyssPiece, BagPiece, MingWenDetail } from './records.ts';

export const ABYSS_RED = {
  hub: 199,
  equips: 200,
  dress: 201,
  stars: 202,
  star: 203,
  inscriptions: 204,
  part: 205,
  hole: 206,
  compose: 207,
} as const;
export const PropKind = { base: 1, abyss: 2 } as const;
/** Lets `getEquipPos` look for a part whose inscriptions can be improved. */
export const FOR_INSCRIPTIONS = 1;
const Operate = { wear: 1, feed: 2 } as const;
/** So many spare inscriptions of one quality are worth a hint to fuse them. */
const COMPOSE_HINT = 80;

const isOpen = (moduleId: number): boolean => ModuleOpenUtil.checkModuleOpenById(moduleId);
const numbersOf = (id: number): number[] => common(id).split(',').filter(Boolean).map(Number);
/** One-key wear goes by stage, then by quality. */
const rankOf = (row?: EquipHuntingRow): number => (row ? row.stage * 10 + row.quality : 0);

/** The second set of eight parts: what is worn, what lies in the bag, and what all of it is worth. */
export class AbyssEquipModel extends InscriptionStore {
  /** The worn pieces, by part. */
  wearEquips: Record<number, WornPiece> = {};
  bagEquips: BagPiece[] = [];
  starEquips: StarCandidate[] = [];
  /** The worn-set page was seen in this login. */
  firstShowRed = false;
  /** The page that fuses inscriptions was seen. */
  composeRed = false;
  /** The last piece of each id that came for a reason, the latest first. */
  private received: { code: number; piece: BagPiece }[] = [];

  constructor() {
    super();
    observer.on(ITEMS_CHANGED, this.itemsChanged, this);
  }

  override bindRedCheck(): void {
    const { hub, equips, dress, stars, star, inscriptions, part, hole, compose } = ABYSS_RED;
    const worn = [events.ABYSS_LOADED, events.ABYSS_WORN_CHANGED, CONDITIONS_CHANGED] as const;
    const dressing = [...worn, events.ABYSS_BAG_CHANGED, LEVEL_CHANGED, MODULE_CLAIMED];
    const feeding = [...worn, events.ABYSS_BAG_CHANGED, events.ABYSS_STAR_FED, events.STAR_ITEMS_CHANGED];
    const spare = [events.INSCRIPTIONS_CHANGED, events.INSCRIPTION_SOCKETED] as const;
    const drills = [ITEMS_CHANGED, 'equipHuntingHole.cost'] as const;
    const socketing = [...worn, ...spare, events.INSCRIPTION_PAGE_CHANGED, events.ABYSS_HOLE_OPENED, drills];
    redMgr.bindCheck(hub, [equips, stars, inscriptions]);
    redMgr.bindCheck(
      equips,
      [...dressing, UNLOCK_TASK_PROGRESS, events.ABYSS_FIRST_SHOWN],
      this.checkEquipsRed,
      this,
    );
    redMgr.bindCheck(dress, dressing, this.checkDressPos, this);
    redMgr.bindCheck(stars, feeding, this.checkEquipsStarRed, this);
    redMgr.bindCheck(star, feeding, this.checkLvlStarPos, this);
    redMgr.bindCheck(inscriptions, socketing, this.checkMwRed, this);
    redMgr.bindCheck(part, socketing, this.checkPosMwRed, this);
    redMgr.bindCheck(hole, socketing, this.checkMwPosIndexRed, this);
    redMgr.bindCheck(
      compose,
      [...worn, ...spare, events.INSCRIPTION_COMPOSE_SEEN],
      this.checkComposeRed,
      this,
    );
  }

  // ---- messages ----

  n_11565(state: Msg<11565>): void {
    this.wearEquips = {};
    this.bagEquips = [];
    for (const info of state.wears ?? []) this.wear(info);
    for (const holes of state.holes ?? []) this.setHoles(holes);
    for (const info of state.equips ?? []) this.store(info);
    this.loadInscriptions(state);
    this.updateCanStarEquips();
    observer.post(events.ABYSS_LOADED);
    observer.post(events.ABYSS_BAG_CHANGED);
    observer.post(events.INSCRIPTIONS_CHANGED);
  }
  n_11552({ operate, wearChange }: Msg<11552>): void {
    let rose = false;
    for (const info of wearChange ?? []) rose = this.wear(info) && operate === Operate.feed;
    this.updateCanStarEquips();
    if (operate === Operate.wear) observer.post(events.ABYSS_WORN_CHANGED, this.wearEquips);
    else observer.post(events.ABYSS_STAR_FED, rose);
  }
  n_11555(holes: Msg<11555>): void {
    this.setHoles(holes);
    observer.post(events.ABYSS_HOLE_OPENED);
  }
  n_11566({ code, equips }: Msg<11566>): void {
    for (const info of equips ?? []) {
      const piece = this.store(info);
      if (!piece) continue;
      const others = this.received.filter((old) => old.code !== code || old.piece.id !== piece.id);
      this.received = [{ code, piece }, ...others];
    }
    this.updateCanStarEquips();
    itemModel.tellChanged((equips ?? []).map(({ id }) => id));
    observer.post(events.ABYSS_BAG_CHANGED);
  }

  /** True when the part had a lower star before. */
  private wear({ equipId: id, star, starExp: exp }: AbyssWearInfo): boolean {
    const row = config.equipHunting.get(id);
    if (!row) return false;
    const { pos, stage: jie } = row;
    const fresh = { id, jie, star, exp, pos, isWear: true, openHole: this.getDftHole(pos), mwInfo: [] };
    const worn = (this.wearEquips[pos] ??= fresh);
    const rose = star > worn.star;
    Object.assign(worn, { id, jie, star, exp });
    return rose;
  }
  private setHoles({ pos, openHole }: { pos: number; openHole: number }): void {
    const worn = this.wearEquips[pos];
    if (worn) worn.openHole = openHole;
  }
  private store({ id, star, num }: AbyssEquipInfo): BagPiece | undefined {
    const row = config.equipHunting.get(id);
    if (!row) return undefined;
    const piece: BagPiece = { command: 'AbyssEquipInfo', id, star, num, pos: row.pos, jie: row.stage };
    const at = this.bagEquips.findIndex((old) => old.id === id && old.star === star);
    const pieces = at < 0 ? [...this.bagEquips, piece] : this.bagEquips.with(at, piece);
    this.bagEquips = pieces.filter((one) => one.num > 0);
    return piece;
  }
  private itemsChanged(ids: readonly number[] | undefined): void {
    if (ids && !this.getStarItemIds().some((id) => ids.includes(id))) return;
    this.updateCanStarEquips();
    observer.post(events.STAR_ITEMS_CHANGED);
  }

  // ---- the module ----

  get unlockTask(): TaskFunctionRow | undefined {
    return moduleTaskModel.tasksOf(Module.abyssEquipment)[0];
  }
  /** Its task was claimed, if there is one. */
  get isUnlocked(): boolean {
    return !this.unlockTask || moduleTaskModel.moduleIsInOpenList(Module.abyssEquipment);
  }
  /** With `show` the player is told what is missing. */
  checkAbyssEquipOpen(show = true): boolean {
    if (!this.isUnlocked && show) ui.showMsg(lanTxt.abyssLocked);
    return this.isUnlocked;
  }
  loginPreTaskRed(): boolean {
    return !this.firstShowRed && !this.isUnlocked;
  }

  // ---- the worn set and the bag ----

  get worn(): WornPiece[] {
    return Object.values(this.wearEquips);
  }
  getWearEquipByPos(pos: number): WornPiece | undefined {
    return this.wearEquips[pos];
  }
  getAbyssEquipCount(id: number): number {
    return this.bagEquips.reduce((sum, piece) => sum + (piece.id === id ? piece.num : 0), 0);
  }
  getLastInfo(id: number, codes: readonly number[]): BagPiece | undefined {
    return this.received.find(({ code, piece }) => piece.id === id && codes.includes(code))?.piece;
  }
  /** The part that a page selects first: one where something can be done, else any worn one, else 0. */
  getEquipPos(kind?: number): number {
    const isRed = (pos: number) =>
      kind === FOR_INSCRIPTIONS ? this.checkPosMwRed(pos) : this.checkLvlStarPos(pos);
    const parts = this.worn.map(({ pos }) => pos);
    return parts.find(isRed) ?? parts[0] ?? 0;
  }
  checkOnekeyState(): boolean {
    return EquipPosList.some((pos) => this.checkDressPos(pos));
  }

  // ---- stars ----

  getJieMaxStar(jie: number): number {
    return config.equipHuntingStage.get(jie)?.maxStar ?? 0;
  }
  starIsMax(pos: number): boolean {
    const worn = this.wearEquips[pos];
    return !!worn && worn.star >= this.getJieMaxStar(worn.jie);
  }
  getStarItemIds(): number[] {
    return numbersOf(AbyssConstant.starItems);
  }
  /** The experience of one piece. */
  getStarExp({ id, isStarItem }: StarCandidate): number {
    if (!isStarItem) return config.equipHunting.get(id)?.expHunting ?? 0;
    return Number(config.useItem.get(config.item.get(id)?.useType || id)?.getParam2 ?? 0);
  }
  /** Star items, then the pieces that are of no higher stage than the one worn on their part. */
  updateCanStarEquips(): void {
    const items = this.getStarItemIds().map((id): StarCandidate => {
      const num = itemModel.getCountById(id);
      return { id, num, count: num, jie: 0, isStarItem: true };
    });
    const spare = this.bagEquips.filter(({ pos, jie }) => jie <= (this.wearEquips[pos]?.jie ?? -1));
    this.starEquips = [...items.filter(({ num }) => num > 0), ...spare];
  }

  // ---- holes ----

  getJieMaxHole(jie: number): number {
    return config.equipHuntingStage.get(jie)?.maxHole ?? 0;
  }
  getDftHole(pos: number): number {
    return numbersOf(AbyssConstant.firstHoles)[pos - 1] ?? 0;
  }
  /** All that the piece's stage allows, with what sits in them. */
  getHoleRows(piece: AbyssPiece | undefined, page = this.getUsePageIndex()): AbyssHoleRow[] {
    if (!piece) return [];
    const { pos, jie, openHole = 0, isOther, mwInfo = [] } = piece;
    const socketed = isOther ? mwInfo : this.getPosMwInfos(pos, page);
    const maxHole = this.getJieMaxHole(jie);
    const shared = { pos, jie, openHole, maxHole };
    return Array.from({ length: maxHole }, (_, at) => ({ ...shared, holeIndex: at + 1, info: socketed[at] }));
  }

  // ---- sums ----

  private ownProps({ id, pos, star = 0 }: AbyssPiece): Props {
    const sources = [config.equipHunting.get(id)?.prop, starRow(pos, star)?.prop];
    return sources.flatMap((source) => PropUtil.getPropKvDatas(source));
  }
  private get socketedProps(): Props {
    return propsOf(this.worn.flatMap(({ pos }) => entriesIn(this.getPosMwInfos(pos))));
  }
  getTypePros(kind: number): PropVo[] {
    const rows = PropUtil.getPropVos([
      ...this.worn.flatMap((piece) => this.ownProps(piece)),
      ...this.socketedProps,
    ]);
    return rows.filter(({ id }) => Math.min(config.propertytype.get(id)!.protype, PropKind.abyss) === kind);
  }
  getAllWearMwPros(): PropVo[] {
    return PropUtil.getPropVos(this.socketedProps);
  }
  /** Inscriptions belong to the worn piece of a part, not to those in the bag. */
  getEquipFight(piece: AbyssPiece | undefined): number {
    if (!piece) return 0;
    const socketed = piece.isOther ? piece.mwInfo : piece.isWear ? this.getPosMwInfos(piece.pos) : [];
    return combatOf(entriesIn(socketed ?? []), this.ownProps(piece));
  }
  getFightTotal(): number {
    return this.worn.reduce((sum, piece) => sum + this.getEquipFight(piece), 0);
  }

  // ---- red dots ----

  checkEquipsRed(): boolean {
    if (!isOpen(Module.abyssEquipment)) return false;
    if (this.loginPreTaskRed()) return true;
    return this.isUnlocked ? this.checkOnekeyState() : moduleTaskModel.taskIsComplete(this.unlockTask!.id);
  }
  checkDressPos(pos: number): boolean {
    const wornRank = rankOf(config.equipHunting.get(this.wearEquips[pos]?.id));
    return this.bagEquips.some((piece) => {
      const row = config.equipHunting.get(piece.id)!;
      return piece.pos === pos && row.limit <= userModel.totalLvl && rankOf(row) > wornRank;
    });
  }
  checkEquipsStarRed(): boolean {
    return this.worn.some(({ pos }) => this.checkLvlStarPos(pos));
  }
  /** Whether all that can be fed would reach the next star. */
  checkLvlStarPos(pos: number): boolean {
    const worn = this.wearEquips[pos];
    if (!worn || !isOpen(Module.abyssStars) || this.starIsMax(pos) || !this.starEquips.length) return false;
    const cost = starRow(pos, worn.star + 1)?.cost;
    return (
      !!cost && this.starEquips.reduce((sum, one) => sum + this.getStarExp(one) * one.num, worn.exp) >= cost
    );
  }
  checkMwRed(): boolean {
    return this.worn.some(({ pos }) => this.checkPosMwRed(pos));
  }
  checkPosMwRed(pos: number): boolean {
    const page = this.getUsePageIndex();
    const holes = this.getHoleRows(this.wearEquips[pos]);
    return holes.some(({ holeIndex }) => this.checkMwPosIndexRed(page, pos, holeIndex));
  }
  /** Here holes count from 1. */
  checkMwPosIndexRed(page: number, pos: number, hole: number): boolean {
    const row = this.getHoleRows(this.wearEquips[pos], page)[hole - 1];
    if (!row || !isOpen(Module.inscriptions)) return false;
    if (hole > row.openHole) return hole === row.openHole + 1 && this.checkOpenHoleRed(hole - 1);
    const current = filled(row.info?.enchants);
    const candidates = this.getMingWensByNoPage(page, this.getHoleType(hole - 1), pos, hole - 1);
    return candidates.some(({ enchants }) => !current.length || isHigher(enchants, current));
  }
  checkComposeRed(): boolean {
    if (this.composeRed || !isOpen(Module.inscriptionCompose)) return false;
    const qualities = this.bagMingwens.map(qualityOf);
    const countOf = (quality: number) => qualities.filter((other) => other === quality).length;
    return [...new Set(qualities)].some((quality) => countOf(quality) >= COMPOSE_HINT);
  }
}

export const abyssEquip = new AbyssEquipModel();
