import { Module } from '#core/jumps/modules';
import { ClientLog, lanTxt, netSender, observer } from '#pub';
import type { LandInfo, LandShop } from '#protocol/holyLand';
import type { Msg } from '#protocol/wire';
import { REPORT_ENDED } from '#battle/events';
import { fightModel } from '#battle/FightModel';
import { runningPlay } from '#battle/play/runningPlay';
import { SKIP_REPORT } from '#battle/report/ReportBattle';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, MAP_READY } from '#core/events';
import { costs } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { isArpg } from '#core/play/currentPlay';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { common, commonNum, config, CONFIG_READY } from '#core/tables/config';
import type { UseItemRow } from '#core/tables/rows';
import { openNamed } from '#core/views/openNamed';
import { LAYER, ui } from '#core/views/UIMgr';
import { FIGHT_TIMED, HOLY_LAND_CHANGED, STAR_BOX_CLAIMED } from './events.ts';
import { HolyCommon, HolyItem, HolyRed, Operate } from './tables.ts';
import { TypeChapter } from './TypeChapter.ts';
import type { TypeSection } from './TypeSection.ts';

export { HolyRed } from './tables.ts';

/** Chapters that a new player can see. */
const FIRST_CHAPTERS = 3;

const givesPoints = ({ key }: { readonly key: number }): boolean => Number(key) === HolyItem.points;

/** The holy land. The player wins its lands in timed fights, which cost challenge points. */
export class HolyLandModel extends BaseModel {
  readonly MAX_Star = 3;
  challengePoint = 0;
  /** Server time at which the last point has recovered; 0 while nothing is left to recover. */
  lastRecoverTime = 0;
  /** How often the player has bought challenge points today. */
  buyPointTimes = 0;

  /** The land for which the player is fighting; 0 outside a fight. */
  currentLandId = 0;
  startTime = 0;
  StarTimeRange: readonly [three: number, two: number] = [20, 40];
  MaxFieldTime = 60;

  /** The goddess and the jewelry slot from which the player has come; 0 for none. */
  fromGoddessId = 0;
  equipPos = 0;
  /** The route at which the page opens next; -1 for the one with the next land to win. */
  selectChaptIdx = -1;
  /** True until the player opens the page for the first time after the login. */
  initRed = true;

  private chapters: readonly TypeChapter[] = [];
  private sections: ReadonlyMap<number, TypeSection> = new Map();
  private chaptersShown = FIRST_CHAPTERS;
  private boxes: readonly number[] = [];
  private shops: readonly LandShop[] = [];
  private hasWon = false;
  /** The number of jumps when the last result came. */
  private jumpsBefore = 0;
  private isEnded = false;

  constructor() {
    super();
    observer.on(CONFIG_READY, this.readLands, this);
    userModel.onCurrency(HolyItem.points, (count) => {
      this.challengePoint = count;
      observer.post(HOLY_LAND_CHANGED);
    });
  }

  private readLands(): void {
    const ids = [...new Set((config.zodiac?.list ?? []).map(({ chapter }) => chapter))];
    this.chapters = ids.map(
      (id) => new TypeChapter(this, id, config.zodiac.getCfgListByProp('chapter', id) ?? []),
    );
    const sections = this.chapters.flatMap(({ children }) => children);
    this.sections = new Map(sections.map((section) => [section.landId, section]));
  }

  // ---- the constants ----

  get NeedPoint(): number {
    return commonNum(HolyCommon.needPoint);
  }
  get PointRecoverTime(): number {
    return commonNum(HolyCommon.recoverSeconds);
  }
  get PointNaturalRecoverMax(): number {
    return commonNum(HolyCommon.naturalMax);
  }
  get PointBuyRecoverMax(): number {
    return commonNum(HolyCommon.buyMax);
  }
  get BuyPointMinCount(): number {
    return commonNum(HolyCommon.buyStep);
  }
  get BuyPointBaseCost(): number {
    return commonNum(HolyCommon.pointPrice);
  }
  get BuyPointStepCosts(): number[] {
    return common(HolyCommon.surcharges).split(',').map(Number);
  }

  // ---- lands and chapters ----

  /** The chapters that the player can see. */
  get chapterGroups(): readonly TypeChapter[] {
    return this.chapters.slice(0, this.chaptersShown);
  }
  getChapter(id: number): TypeChapter | undefined {
    return this.chapters.find(({ chapterId }) => chapterId === id);
  }
  getHolyLandInfo(landId: number): TypeSection | undefined {
    return this.sections.get(landId);
  }
  hasClaimed(boxId: number): boolean {
    return this.boxes.includes(boxId);
  }
  /** Today's exchanges in a chapter's shop. */
  getBuyCount(id: number): number {
    return this.shops.find(({ chapterId }) => chapterId === id)?.count ?? 0;
  }

  setHolyLandInfo(lands: readonly LandInfo[] | null): void {
    if (!lands?.length) return;
    for (const land of lands) {
      const section = this.sections.get(land.landId);
      if (section) section.setLandInfo(land);
      else ClientLog.sendError(`十二圣恩找不到landId>>>>${land.landId}`);
    }
    const highest = Math.max(1, ...lands.map(({ landId }) => landId));
    const row = config.zodiac.get(highest + 1) ?? config.zodiac.get(highest);
    const wanted = Math.max((row?.chapter ?? 0) + 1, FIRST_CHAPTERS, this.chaptersShown);
    this.chaptersShown = Math.min(wanted, this.chapters.length);
  }

  // ---- points ----

  /** Whether using the item gives challenge points. */
  checkIfChallengePoint(use: UseItemRow | undefined): boolean {
    return costs(use?.getParam).some(givesPoints);
  }
  private pointsOf(itemId: number): number {
    const use = config.useItem.get(config.item.get(itemId)?.useType);
    return costs(use?.getParam)
      .filter(givesPoints)
      .reduce((sum, { value }) => sum + value, 0);
  }
  /** How many of the item can be used before the points are over their limit. */
  usesToLimit(itemId: number): number {
    const points = this.pointsOf(itemId);
    return points ? Math.floor((this.PointBuyRecoverMax - this.challengePoint) / points) : Infinity;
  }
  /** Offers the item in the bag that gives the most points; false without one. */
  checkBagIfHasItem(): boolean {
    const [best] = itemModel
      .getItems()
      .flatMap(({ itemId, count }) => gridModel.getGridVo({ key: itemId, value: count }) ?? [])
      .map((cell) => ({ cell, points: this.pointsOf(cell.id) }))
      .filter(({ points }) => points > 0)
      .sort((a, b) => b.points - a.points);
    if (best) openNamed('ItemUseTips1View', { params: [best.cell] }, LAYER.popup);
    return !!best;
  }
  /** Helps a player who is short of points: with an item from his bag, or a purchase. */
  buyPoint(): void {
    if (!this.checkBagIfHasItem()) openNamed('HolyLandBuyPointView');
  }
  /** Refuses an item that would take the points over their limit, and tells why. */
  refusesPoints(count: number, use: UseItemRow | undefined): boolean {
    if (!this.checkIfChallengePoint(use)) return false;
    const gain = costs(use!.getParam).reduce((sum, { value }) => sum + value, 0) * count;
    if (this.challengePoint + gain <= this.PointBuyRecoverMax) return false;
    ui.showMsg(lanTxt.k_472, [this.challengePoint]);
    return true;
  }

  // ---- the fight ----

  enterPlay(): void {
    this.hasWon = false;
    observer.once(REPORT_ENDED, () => this.battleEnd(), runningPlay);
  }
  /** Ends the fight, once, when its replay is over or its time is up. */
  battleEnd(): void {
    if (!this.currentLandId || this.isEnded) return;
    this.isEnded = true;
    netSender.c_5010();
    // Stops the rest of the replay.
    observer.post(SKIP_REPORT);
  }
  private clearFight(): void {
    this.currentLandId = this.startTime = 0;
    this.isEnded = false;
  }
  /** Leads a winner back to the slot from which he has come, unless a link in the result has led him elsewhere. */
  leavePlay(): void {
    this.clearFight();
    // The player may have gone on to the next land.
    if (userModel.playsType === Play.holyLand) return;
    if (this.hasWon && linkModel.jumpCount === this.jumpsBefore) {
      const { fromGoddessId, equipPos } = this;
      const goBack = (): void => this.openMainView(fromGoddessId, equipPos);
      // The map of a shared scene comes later, and closes all modules.
      if (isArpg()) observer.once(MAP_READY, goBack, null);
      else goBack();
    }
    this.hasWon = false;
    this.leavesFromSlot(0, 0);
  }

  /** Notes the slot from which the player leaves for a land, to lead him back to it afterwards. */
  leavesFromSlot(goddessId: number, pos: number): void {
    Object.assign(this, { fromGoddessId: goddessId, equipPos: pos });
  }
  /** Opens the slot of the goddess from which the player has come; without one, the holy land. */
  openMainView(goddessId = this.fromGoddessId, pos = this.equipPos): void {
    if (goddessId <= 0) return void linkModel.doLinkTo(Module.holyLand);
    if (!config.goddess.get(goddessId)) return;
    const isOpen = (id: number): boolean => ModuleOpenUtil.checkModuleOpenById(id);
    if (isOpen(Module.goddesses)) linkModel.doLinkTo(Module.goddess, true, [goddessId]);
    if (isOpen(Module.jewelry) && itemModel.hasGoddess(goddessId))
      openNamed('GodEquipLinkView', { params: [goddessId, pos] });
  }

  /** Begins the fight for the land after `landId`. False if that isn't possible, and the player is told why. */
  challengeNext(landId: number): boolean {
    const next = this.getHolyLandInfo(landId + 1);
    return !!next?.checkCanFight(true) && next.challenge(false);
  }
  excuteSweep(landId: number): void {
    this.getHolyLandInfo(landId)?.challenge(true);
  }

  n_5007(result: Msg<5007>): void {
    const { isWin, operate, isOver, winStar, landId, rewardShow } = result;
    const win = isWin === 1;
    const rewards = rewardShow ?? [];
    const shown = { rewards, playsType: Play.holyLand, data: result };
    this.hasWon = win;
    this.jumpsBefore = linkModel.jumpCount;
    ui.closeByName('HolyLandFieldView');
    this.clearFight();
    if (isOver === 1) void this.showOver(result);
    else if (operate === Operate.fight) {
      const clickFun = win && winStar >= this.MAX_Star ? () => void this.challengeNext(landId) : null;
      const show = async (): Promise<void> => {
        // The last star of a chapter wins a goddess. The result would cover the popup that presents her.
        const welcome = ui.getViewByName('HolyLandGoddessInfoView');
        if (welcome?.stage) await welcome.waitClose();
        await fightModel.showResult(win, win ? { ...shown, clickFun } : shown);
      };
      void fightModel.setDropResult(rewards, win, () => void show(), Play.holyLand);
    } else {
      const clickFun = win ? () => this.excuteSweep(landId) : null;
      void fightModel.showResult(win, { ...shown, clickFun, isSkip: true });
    }
  }
  private async showOver(result: Msg<5007>): Promise<void> {
    await openNamed('HolyLandRandomResultView', { params: [result] })?.waitClose();
    if (userModel.playsType === Play.holyLand) netSender.c_1053();
  }

  // ---- messages ----

  n_5013({ lands }: Msg<5013>): void {
    this.setHolyLandInfo(lands);
    observer.post(HOLY_LAND_CHANGED);
  }
  n_5014({ lastRecoverTime, buyPointTimes, boxes, shops }: Msg<5014>): void {
    Object.assign(this, { lastRecoverTime, buyPointTimes, boxes, shops: shops ?? [] });
    observer.post(HOLY_LAND_CHANGED);
  }
  n_5015({ landId, startTime, starTimes, maxTime }: Msg<5015>): void {
    Object.assign(this, { startTime, StarTimeRange: starTimes, MaxFieldTime: maxTime });
    this.currentLandId = landId;
    this.isEnded = false;
    this.post(FIGHT_TIMED);
  }
  n_5016({ boxId }: Msg<5016>): void {
    this.post(STAR_BOX_CLAIMED, boxId);
  }

  override bindRedCheck(): void {
    const hasWork = (): boolean =>
      (this.initRed && this.challengePoint >= this.NeedPoint) ||
      this.chapterGroups.some(({ hasReadyBox }) => hasReadyBox);
    redMgr.bindCheck(
      HolyRed.holyLand,
      [HOLY_LAND_CHANGED, CONDITIONS_CHANGED],
      () => ModuleOpenUtil.checkModuleOpenById(Module.holyLand) && hasWork(),
    );
  }
}

export const holyLandModel = new HolyLandModel();
