import { Module } from '#core/jumps/modules';
import { lanTxt, observer } from '#pub';
import type { AbyssEquipInfo, AbyssInscription, AbyssInscriptionBox, AbyssWearInfo } from '#protocol/abyss';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { meets } from '#core/conditions/meets';
import { moduleTaskModel, type TaskFunctionRow } from '#core/conditions/ModuleTaskModel';
import { ITEMS_CHANGED } from '#core/events';
import { costs } from '#core/items/costs';
import { EquipPosList } from '#core/items/EquipModel';
import { itemModel } from '#core/items/ItemModel';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import { common, commonNum, config, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { AbyssChecks } from './AbyssChecks.ts';
import { combatOf, detailOf, entriesIn, isHigher, type Props, propsOf } from './entries.ts';
import * as events from './events.ts';
import { InscriptionStore } from './InscriptionStore.ts';
import type {
  AbyssEntry,
  AbyssHoleRow,
  AbyssPiece,
  BagPiece,
  MingWenDetail,
  PagePart,
  Socketed,
  StarCandidate,
  WornPiece,
} from './records.ts';
import { AbyssConstant, starRow } from './tables.ts';

export type { AbyssEntry, AbyssPiece, BagPiece, MingWenDetail } from './records.ts';

export const PropKind = { base: 1, abyss: 2 } as const;
/** Lets `getEquipPos` look for a part whose inscriptions can be improved. */
export const FOR_INSCRIPTIONS = 1;
const Operate = { wear: 1, feed: 2 } as const;

const numbersOf = (id: number): number[] => common(id).split(',').filter(Boolean).map(Number);

/** The second set of eight parts: what is worn, what lies in the bag, and what all of it is worth. */
export class AbyssEquipModel extends BaseModel {
  readonly inscriptions = new InscriptionStore();
  /** The worn pieces, by part. */
  wearEquips: Record<number, WornPiece> = {};
  bagEquips: BagPiece[] = [];
  starEquips: StarCandidate[] = [];
  /** The worn-set page was seen in this login. */
  firstShowRed = false;
  /** The page that fuses inscriptions was seen. */
  composeRed = false;
  private readonly checks = new AbyssChecks(this);
  /** For each id and each reason code, the last piece that came, the latest first. */
  private received: { code: number; piece: BagPiece }[] = [];

  constructor() {
    super();
    observer.on(ITEMS_CHANGED, this.itemsChanged, this);
  }

  override bindRedCheck(): void {
    this.checks.bind();
  }

  // ---- messages ----

  n_11565(state: Msg<11565>): void {
    this.wearEquips = {};
    this.bagEquips = [];
    for (const info of state.wears ?? []) this.wear(info);
    for (const holes of state.holes ?? []) this.setHoles(holes);
    for (const info of state.equips ?? []) this.store(info);
    this.inscriptions.load(state);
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

  /** Takes over a worn piece. True when the part's star has risen. */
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
  /** Whether the task that unlocks the module was claimed, or there is none. */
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

  // ---- inscriptions ----

  get allMingwens(): readonly AbyssInscriptionBox[] {
    return this.inscriptions.allMingwens;
  }
  get bagMingwens(): readonly MingWenDetail[] {
    return this.inscriptions.bagMingwens;
  }
  updateMingWens(list: readonly AbyssInscriptionBox[] | null | undefined, mode: number): void {
    this.inscriptions.updateMingWens(list, mode);
  }
  getMingWenDetailInfo(index: number): MingWenDetail | undefined {
    return this.inscriptions.getMingWenDetailInfo(index);
  }
  getMingWenCzInfo(inscription: AbyssInscription, index: number): MingWenDetail {
    return detailOf(inscription, index);
  }
  isCzProHigher(candidate: readonly AbyssEntry[], current: readonly AbyssEntry[]): boolean {
    return isHigher(candidate, current);
  }
  getMwFight(detail: MingWenDetail | undefined): number {
    return combatOf(detail?.enchants ?? []);
  }
  getCzFightNum(entry: AbyssEntry): number {
    return combatOf([entry]);
  }
  /** What one wash takes. */
  getXLCost(quality: number): Pair | undefined {
    return costs(common(AbyssConstant.washCosts))[quality - 1];
  }
  /** Fusions of this quality that have failed since the last success. */
  getFailCount(quality: number): number {
    return this.inscriptions.getFailCount(quality);
  }
  /** With `prompt` a full bag offers to resolve some. */
  isBagFull(extra = 0, prompt = false): boolean {
    return this.inscriptions.isBagFull(extra, prompt);
  }

  // ---- pages; holes count from 0 ----

  getUsePageIndex(): number {
    return this.inscriptions.usePage;
  }
  /** With `show` the player is told what is missing. */
  checkPage2Open(show = true): boolean {
    return meets('LEVEL', commonNum(AbyssConstant.secondPageLevel), show);
  }
  getMingWensByPage(page: number): PagePart[] {
    return this.inscriptions.getMingWensByPage(page);
  }
  /** What sits in the holes of a part; without a page, on the page in use. */
  getPosMwInfos(pos: number, page?: number): Socketed {
    return this.inscriptions.getPosMwInfos(pos, page);
  }
  /** The part that holds the inscription on the page in use, or -1. */
  getPosByBagIndex(index: number): number {
    return this.inscriptions.getPosByBagIndex(index);
  }
  /** The inscriptions that may go into a hole. */
  getMingWensByNoPage(page: number, type: number, pos: number, hole: number): MingWenDetail[] {
    return this.inscriptions.getMingWensByNoPage(page, type, pos, hole);
  }
  getHoleType(hole: number): number {
    return config.equipHuntingHole.get(hole + 1)?.type ?? 1;
  }
  getOpenHoleCost(hole: number): Pair | undefined {
    return config.equipHuntingHole.get(hole + 1)?.cost[0];
  }
  checkOpenHoleRed(hole: number): boolean {
    return ComUtil.checkItemIsEnough(this.getOpenHoleCost(hole), false);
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
    return this.checks.checkEquipsRed();
  }
  checkDressPos(pos: number): boolean {
    return this.checks.checkDressPos(pos);
  }
  isUpgrade(id: number): boolean {
    return this.checks.isUpgrade(id);
  }
  checkEquipsStarRed(): boolean {
    return this.checks.checkEquipsStarRed();
  }
  checkLvlStarPos(pos: number): boolean {
    return this.checks.checkLvlStarPos(pos);
  }
  checkMwRed(): boolean {
    return this.checks.checkMwRed();
  }
  checkPosMwRed(pos: number): boolean {
    return this.checks.checkPosMwRed(pos);
  }
  /** Here holes count from 1. */
  checkMwPosIndexRed(page: number, pos: number, hole: number): boolean {
    return this.checks.checkMwPosIndexRed(page, pos, hole);
  }
  checkComposeRed(): boolean {
    return this.checks.checkComposeRed();
  }
}

export const abyssEquip = new AbyssEquipModel();
