import { Currency } from '#core/items/currencies';
import { Module } from '#core/jumps/modules';
import { DateUtil, fill, lanTxt, loopMgr, observer, purchase, request } from '#pub';
import type { ManorBuilding, ManorPost } from '#protocol/manor';
import type { Msg } from '#protocol/wire';
import { msgModel } from '#common/notices/MsgModel';
import { BaseModel } from '#core/BaseModel';
import { conditionModel } from '#core/conditions/ConditionModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED } from '#core/events';
import { costs } from '#core/items/costs';
import { redMgr } from '#core/red/RedMgr';
import { common, commonNum, config, type Pair } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { GODDESS_ADDED, GODDESS_LEVEL, GODDESSES_RECEIVED } from '#module/goddess/events';
import { goddessAsks } from '#module/goddess/goddessAsks';
import { goddessModel, type GoddessRow } from '#module/goddess/GoddessModel';
import { TRAVELS_CHANGED } from '#module/goddessTravel/events';
import { lcenterBtnModel } from '#module/main/LittleCenterBtnModel';
import { PEERAGE_CHANGED } from '#module/nobility/events';
import { nobilityModel } from '#module/nobility/NobilityModel';
import { MANOR_CHANGED } from './events.ts';
import { HALL, MANOR_RED, ManorConstant, type ManorPeerageRow, type ManorPostRow } from './tables.ts';
import { bonusOf, priceOf, type Yield, yieldOf } from './yields.ts';

export * from './tables.ts';

/** The kind of the button in the middle of the main screen that announces a full yield. */
const HARVEST_TIP = 1;
/** The client checks a little after the yield is full, in case its clock is ahead. */
const CHECK_DELAY_MS = 3000;

interface Building {
  readonly id: number;
  readonly posMap: ReadonlyMap<number, ManorPost>;
}
/** A goddess who may be sent to a building. */
export interface Candidate {
  /** Whether she has a red dot: she is free, and among the best for the open posts. */
  readonly red: boolean;
  readonly jzid: number;
  readonly goddessCfg: GoddessRow;
}

const levelOf = (goddessId: number): number => goddessModel.getGoddessByID(goddessId)?.level ?? 0;

/** The player's estate: its buildings yield items by the hour, and goddesses who work there raise the yield. */
export class ManorModel extends BaseModel {
  /** The buildings that are built. */
  constructMap = new Map<number, Building>();
  /** The building and the post of each goddess who works in the manor. */
  goddessPosMap = new Map<number, { readonly jzid: number; readonly posId: number }>();
  goddessOns: number[] = [];
  /** The goddess with the lowest level in each building. */
  weakestOnGodMap = new Map<
    number,
    { readonly godId: number; readonly godLvl: number; readonly kwid: number }
  >();
  /** When the present yield began to accumulate; 0 before the manor opens. */
  startTime = 0;
  /** How many instant collections are free today. */
  freeCount = 0;
  /** How many instant collections the player has paid today. */
  buyCount = 0;
  /** How many instant collections the player has ever made. */
  allCount = 0;
  private curIdx = -1;

  constructor() {
    super();
    observer.on(GODDESS_LEVEL, this.checkShowMainTipBtn, this);
  }

  override bindRedCheck(): void {
    const roster = [GODDESS_ADDED, GODDESS_LEVEL, GODDESSES_RECEIVED, TRAVELS_CHANGED];
    const triggers = [MANOR_CHANGED, ...roster, CONDITIONS_CHANGED];
    redMgr.bindCheck(MANOR_RED, triggers, (id?: number) => {
      const buildings = id ? [id] : [...this.constructMap.keys()];
      return (
        ModuleOpenUtil.checkModuleOpenById(Module.manor) && buildings.some((one) => this.checkonePosRed(one))
      );
    });
  }

  // ---- buildings and posts ----

  setConstructMap(buildings: readonly ManorBuilding[]): void {
    this.constructMap = new Map();
    this.goddessPosMap = new Map();
    this.goddessOns = [];
    for (const { id: jzid, dispatchPositionVos } of buildings) {
      const posts = dispatchPositionVos ?? [];
      this.constructMap.set(jzid, { id: jzid, posMap: new Map(posts.map((post) => [post.id, post])) });
      for (const { id: posId, goddessConfigId } of posts) {
        if (!goddessConfigId) continue;
        this.goddessPosMap.set(goddessConfigId, { jzid, posId });
        this.goddessOns.push(goddessConfigId);
      }
    }
  }

  /** Whether the building is built. With `showMsg`, a toast says what it still needs. */
  checkBuildOpen(id: number, showMsg = false): boolean {
    if (this.constructMap.has(id)) return true;
    if (showMsg) ui.showMsg(this.openText(id));
    return false;
  }
  openText(id: number): string {
    return conditionModel.getAndConditionShowMsg(config.manorbuild.get(id)?.open ?? []) + lanTxt.k_709;
  }

  postsOf(jzid: number): ManorPostRow[] {
    const rows = config.manorpost?.getCfgListByProp('jzid', jzid) ?? [];
    return rows.toSorted((a, b) => a.kwid - b.kwid);
  }
  getPosInfo(jzid: number, kwid: number): ManorPost | undefined {
    return this.constructMap.get(jzid)?.posMap.get(kwid);
  }
  isPosOpen({ jzid, kwid }: ManorPostRow): boolean {
    return !!this.getPosInfo(jzid, kwid);
  }
  getOpenCnt(jzid: number): number {
    return this.postsOf(jzid).filter((row) => this.isPosOpen(row)).length;
  }
  getPosGodessId(jzid: number, kwid: number): number {
    return this.getPosInfo(jzid, kwid)?.goddessConfigId ?? 0;
  }
  /** The first open post without a goddess; 0 if all open posts are taken, -1 if none is open. */
  getFirstPosId(jzid: number): number {
    const open = this.postsOf(jzid).filter((row) => this.isPosOpen(row));
    return open.length ? (open.find(({ kwid }) => !this.getPosGodessId(jzid, kwid))?.kwid ?? 0) : -1;
  }
  /** The first locked post; 0 if there is none. */
  getFirstDKQId(jzid: number): number {
    return this.postsOf(jzid).find((row) => !this.isPosOpen(row))?.kwid ?? 0;
  }
  peerageText({ need }: ManorPostRow): string {
    return (nobilityModel.rowOf(need)?.name ?? '') + lanTxt.k_709;
  }

  async buyPos(jzid: number, kwid: number): Promise<void> {
    const row = this.postsOf(jzid).find((post) => post.kwid === kwid);
    if (!row) return;
    const price = row.cost[0]?.value;
    if (!price) return ui.showMsg(fill(lanTxt.k_2577, nobilityModel.rowOf(row.need)?.name ?? ''));
    if (!(await ui.ask(fill(lanTxt.k_2542, price, kwid)))) return;
    if (ComUtil.checkItemIsEnough([{ key: Currency.diamond, value: price }]))
      purchase(11_650).c_11655(jzid, kwid);
  }

  // ---- goddesses ----

  getGoddessOn(id: number): number {
    return this.goddessPosMap.has(id) ? 1 : 0;
  }
  /** Sends a goddess to a post. A `goddessId` of 0 calls back the goddess who works there. */
  pqgod(goddessId: number, jzid: number, posId: number): void {
    request(11_650).c_11653(goddessId, jzid, posId);
  }

  /**
   * The goddesses who may be sent to a building, by level. Of equals, those who already work in the manor come first.
   */
  private *eligible(jzid: number): Generator<Candidate> {
    const [post] = this.postsOf(jzid);
    const types = post?.godType.split(',').map(Number) ?? [];
    const open = this.getOpenCnt(jzid);
    const goddesses = goddessModel.actGodDess.toSorted(
      (a, b) => levelOf(b.id) - levelOf(a.id) || this.getGoddessOn(b.id) - this.getGoddessOn(a.id),
    );
    let kept = 0;
    for (const goddessCfg of goddesses) {
      const { id, godType, quality } = goddessCfg;
      const place = this.goddessPosMap.get(id);
      const isElsewhere = place ? place.jzid !== jzid : goddessAsks.journeyEnd(id) > 0;
      if (!post || !types.includes(godType) || quality < post.quality || isElsewhere) continue;
      yield { red: !place && kept < open, jzid, goddessCfg };
      kept++;
    }
  }
  getCanGoddess(jzid: number): Candidate[] {
    const all = [...this.eligible(jzid)];
    this.weakestOnGodMap.delete(jzid);
    for (const { id: godId } of all.map(({ goddessCfg }) => goddessCfg)) {
      const place = this.goddessPosMap.get(godId);
      // They are sorted by level, so the last entry that is set is the weakest.
      if (place) this.weakestOnGodMap.set(jzid, { godId, godLvl: levelOf(godId), kwid: place.posId });
    }
    return all.sort(
      ({ goddessCfg: a }, { goddessCfg: b }) =>
        this.getGoddessOn(b.id) - this.getGoddessOn(a.id) ||
        levelOf(b.id) - levelOf(a.id) ||
        b.quality - a.quality,
    );
  }
  checkonePosRed(jzid: number): boolean {
    if (!this.checkBuildOpen(jzid)) return false;
    for (const { red } of this.eligible(jzid)) if (red) return true;
    return false;
  }

  // ---- the goddesses' bonus ----

  private bonusRow(jzid: number, goddessId: number) {
    return bonusOf(config.manorbonus?.list ?? [], jzid, levelOf(goddessId));
  }
  private onPosts(jzid: number): number[] {
    return this.goddessOns.filter((id) => this.goddessPosMap.get(id)?.jzid === jzid);
  }
  /** One goddess's bonus for the yield, in hundredths of a percent. */
  getoneGoddessAdd(jzid: number, goddessId: number): number {
    return this.bonusRow(jzid, goddessId)?.add ?? 0;
  }
  /** The bonus of all goddesses in a building, in hundredths of a percent. */
  getGoddessAdd(jzid: number): number {
    return this.onPosts(jzid).reduce((sum, id) => sum + this.getoneGoddessAdd(jzid, id), 0);
  }
  /** How many seconds longer the yield accumulates because of the goddesses in a building. */
  getGoddessTmAdd(jzid: number): number {
    return this.onPosts(jzid).reduce((sum, id) => sum + (this.bonusRow(jzid, id)?.time ?? 0), 0);
  }
  /** How many diamonds the goddesses add to the price of an instant collection. */
  getGoddessAddeCost(): number {
    return this.goddessOns.length * commonNum(ManorConstant.perGoddess);
  }
  /** The text with the time in which the yield becomes full. */
  showTm(jzid: number): string {
    const seconds = this.fullTime(jzid);
    return fill(lanTxt.manorTime, DateUtil.getTimeStrHMS(seconds)).markup;
  }
  private fullTime(jzid: number = HALL): number {
    return commonNum(ManorConstant.full) + this.getGoddessTmAdd(jzid);
  }

  // ---- the yield ----

  private yieldIn(id: number): Yield {
    const own = id === HALL ? 0 : this.getGoddessAdd(id);
    return { reward: config.manorbuild.get(id)?.reward ?? [], bonus: this.getGoddessAdd(HALL) + own };
  }
  /** The yield of a building in this time, or of all buildings. */
  getYield(seconds: number, buildingId?: number): Pair[] {
    const ids = buildingId ? [buildingId] : [...this.constructMap.keys()].sort((a, b) => a - b);
    return yieldOf(
      ids.filter((id) => this.constructMap.has(id)).map((id) => this.yieldIn(id)),
      seconds,
    );
  }
  /** How many seconds of yield have accumulated, and how many can. */
  getAccumulated(): readonly [seconds: number, limit: number] {
    const limit = this.fullTime();
    const elapsed = this.startTime ? Math.floor((svrTmModel.serverTime - this.startTime) / 1000) : 0;
    return [Math.min(limit, Math.max(0, elapsed)), limit];
  }
  /** How many seconds of yield the next instant collection gives. */
  getHarvestTime(): number {
    return commonNum(this.allCount ? ManorConstant.atOnce : ManorConstant.firstAtOnce);
  }
  getHarvestPrice(): Pair | undefined {
    return priceOf(costs(common(ManorConstant.prices)), this.buyCount, this.getGoddessAddeCost());
  }

  /** Shows the button in the middle of the main screen once the yield is full. */
  checkShowMainTipBtn(): void {
    loopMgr.clear(this.checkShowMainTipBtn, this);
    if (!this.startTime) return;
    const [elapsed, needed] = this.getAccumulated();
    if (elapsed >= needed) return lcenterBtnModel.checkBtns(HARVEST_TIP);
    lcenterBtnModel.deleteBtn(HARVEST_TIP);
    loopMgr.once(this.checkShowMainTipBtn, this, (needed - elapsed) * 1000 + CHECK_DELAY_MS);
  }

  // ---- the peerage's income ----

  /** Finds the player's peerage among those with an income. */
  refrushCurIdx(): void {
    const { peerage } = nobilityModel;
    this.curIdx = config.manorpeerage?.list.findIndex(({ level }) => level === peerage) ?? -1;
  }
  get curJWRwd(): boolean {
    this.refrushCurIdx();
    return this.curIdx >= 0;
  }
  /** The player's own peerage comes first, then the higher ones, then the lower ones. */
  getShowRwds(): ManorPeerageRow[] {
    const rows = config.manorpeerage?.list ?? [];
    const at = Math.max(0, this.curIdx);
    return [...rows.slice(at), ...rows.slice(0, at)];
  }
  /** The income of the player's peerage in this time. */
  getPeerageYield(seconds: number): Pair[] {
    const [current] = this.curJWRwd ? this.getShowRwds() : [];
    return current ? yieldOf([{ reward: current.showreward, bonus: 0 }], seconds) : [];
  }

  // ---- messages ----

  n_11650({ buildings, startTime, freeCount, buyCount, allCount }: Msg<11650>): void {
    this.setConstructMap(buildings ?? []);
    this.startTime = startTime;
    this.freeCount = freeCount;
    this.buyCount = buyCount;
    this.allCount = allCount;
    this.checkShowMainTipBtn();
    observer.post(MANOR_CHANGED);
  }
  n_11651({ rewards }: Msg<11651>): void {
    msgModel.showModuleRwdTipsView(rewards);
  }
}

export const manorModel = new ManorModel();
observer.on(PEERAGE_CHANGED, () => observer.post(MANOR_CHANGED), manorModel);
