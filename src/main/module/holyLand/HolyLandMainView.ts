/*
 * Shows the holy land one route at a time, with its sections, star boxes, challenge points and the
 * goddess's exchange. A single number, currentIndex, says which route of which chapter is on the
 * page; the arrows, a new victory and the opening set it, and updateViewStatue then redraws
 * everything from it. The route displays and section marks are kept and used again from page to
 * page. HOLY_LAND_CHANGED brings fresh chapters, and destroy stores the place in holyLandModel for
 * the next opening.
 */
import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { CDUtil, DbCreateItem, fill, lanTxt, observer, request } from '#pub';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { GODDESS_STILL } from '#common/goddess/portraits';
import { conditionModel } from '#core/conditions/ConditionModel';
import { ZODIAC_PASS_ARRIVED, ZODIAC_PASS_CHANGED } from '#core/events';
import { firstCost } from '#core/items/costs';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { HOLY_LAND_CHANGED } from './events.ts';
import { HolyLandBuyPointView } from './HolyLandBuyPointView.ts';
import { holyLandGiftModel } from './HolyLandGiftModel.ts';
import { openPass } from './HolyLandGiftView.ts';
import { holyLandModel } from './HolyLandModel.ts';
import { HolyLandRoute, ROUTE_SKINS } from './HolyLandRoute.ts';
import { HolyLandSectionBossRender, HolyLandSectionRender } from './HolyLandSectionRender.ts';
import { HolyLandSectionView } from './HolyLandSectionView.ts';
import { HolyLandStarRewardView } from './HolyLandStarRewardView.ts';
import { HolyItem, HolyRed } from './tables.ts';
import { ROUTE, ROUTES, type TypeChapter } from './TypeChapter.ts';
import type { TypeSection } from './TypeSection.ts';

const [SOME, NONE] = ['#6eb84a', '#ff0c0c'];

/**
 * The holy land: a route of a chapter at a time. With `params: [true]` it opens at the last boss who gives crystals.
 */
export class HolyLandMainView extends View('HolyLandMainSkin') {
  private chapters: readonly TypeChapter[] = [];
  /**
   * Counts routes through all chapters, ROUTES to a chapter: if ROUTES were 3, index 7 would be
   * the chapter at index 2 and its route at index 1.
   */
  private currentIndex = 0;
  /**
   * The highest land won when the page was last drawn; updateCurrentIndex compares with it to
   * notice a new victory.
   */
  private maxChallengeId = 0;
  /**
   * One display per route position, shared by the chapters: the same position in another chapter
   * shows the same object with other sections.
   */
  private routes: (HolyLandRoute | undefined)[] = [];
  private route: HolyLandRoute | null = null;
  /**
   * The marks by anchor position. They belong to the page and not to a route, and move to the
   * anchors of the route that is shown.
   */
  private marks: (HolyLandSectionRender | HolyLandSectionBossRender | undefined)[] = [];
  private goddess: DbCreateItem | null = null;

  override onOpen(toCrystals?: unknown): void {
    this.routes = Array.from({ length: ROUTES }, (_, i) => this.initRoute(i));
    // The chapters must be there first: both the highest land and the start index are worked out
    // from them.
    this.chapters = holyLandModel.chapterGroups;
    this.maxChallengeId = this.getMaxChallengeId();
    this.currentIndex = this.startIndex(toCrystals === true);
    this.btnLeft.clk(this.onClkLeft, this);
    this.btnRight.clk(this.onClkRight, this);
    this.btnAdd.clk(this.clkBuyPoint, this);
    this.btnSure.clk(this.clkExchange, this);
    this.btnActivity.clk(this.clkLinkToActivity, this);
    this.goddessItem.clk(this.showGoddessInfo, this);
    this.btnExplain.clk(this.showRuledesc, this);
    this.grpTotal.clk(this.showBoxes, this);
    this.bindRedCtrl(HolyRed.pass, this.btnActivity);
    this.grpContent.on(Ev.RESIZE, this.resizeContent, this);
    observer.on(HOLY_LAND_CHANGED, this.updateCurrentIndex, this);
    for (const event of [ZODIAC_PASS_ARRIVED, ZODIAC_PASS_CHANGED])
      observer.on(event, this.updateLeftTm, this);
    // The flag is cleared before the post, so a listener that reads it finds it false. This view
    // listens already and redraws too, but stays at its start index, as the highest land has not
    // changed.
    if (holyLandModel.initRed) {
      holyLandModel.initRed = false;
      observer.post(HOLY_LAND_CHANGED);
    }
    this.updateLeftTm();
    this.updateViewStatue();
  }
  override destroy(): void {
    // Closed at another route, the page opens there again; otherwise it opens at the next land.
    const isElsewhere = this.currentIndex !== this.progressIndex;
    // With -1, startIndex follows the player's progress at the next opening; an index of 0 or more
    // is opened again.
    holyLandModel.selectChaptIdx = isElsewhere ? this.currentIndex : -1;
    for (const mark of this.marks) mark?.removeSelf();
    this.marks = [];
    this.releaseRoute();
    this.clearGoddess();
    this.maxChallengeId = 0;
  }

  // ---- where the player is ----

  private get chapterIndex(): number {
    return Math.floor(this.currentIndex / ROUTES);
  }
  private get sectionIndex(): number {
    return this.currentIndex % ROUTES;
  }
  private get chapter(): TypeChapter | undefined {
    return this.chapters[this.chapterIndex];
  }
  /**
   * Chapters before the last count as ROUTES routes each: if ROUTES were 3, four chapters with 2
   * groups in the last would give 3 * 3 + 2 - 1 = 10. Without chapters the result is negative, and
   * turnTo then refuses every index.
   */
  private get maxIndex(): number {
    return ROUTES * (this.chapters.length - 1) + (this.chapters.at(-1)?.sectionGroupNum ?? 1) - 1;
  }
  /** The highest land with a star. */
  private getMaxChallengeId(): number {
    // Takes the last section with a star in list order, so it relies on chapters and sections
    // standing in rising order of landId.
    const won = this.chapters.flatMap(({ children }) => children).filter(({ star }) => star);
    return won.at(-1)?.landId ?? 0;
  }
  private get progressIndex(): number {
    // The first chapter with a startPassIndex of 0 or more holds the next land. If there is none,
    // the last route is taken.
    const at = this.chapters.findIndex(({ startPassIndex }) => startPassIndex >= 0);
    return at < 0 ? this.maxIndex : ROUTES * at + this.chapters[at]!.startPassIndex;
  }
  /**
   * A stored index is cut to maxIndex, in case there are fewer routes than when it was stored. The
   * way to the crystals ignores the stored index and also opens the popup of the boss it finds.
   */
  private startIndex(toCrystals: boolean): number {
    const { selectChaptIdx } = holyLandModel;
    if (!toCrystals)
      return selectChaptIdx >= 0 ? Math.min(selectChaptIdx, this.maxIndex) : this.progressIndex;
    const sections = this.chapters.flatMap(({ children }) => children);
    const at = sections.findLastIndex(givesCrystals);
    if (at < 0) return 0;
    ui.popup(HolyLandSectionView, { params: [sections[at]!] });
    // Turns a place in the flat list into a route: if ROUTE were 5, section 12 would be on route
    // 2. This matches currentIndex as long as the chapters before fill all their routes.
    return Math.floor(at / ROUTE);
  }

  // ---- drawing ----

  /** After a new victory the page turns to the next land. */
  private updateCurrentIndex(): void {
    this.chapters = holyLandModel.chapterGroups;
    const highest = this.getMaxChallengeId();
    // Just a higher land turns the page. After other changes, such as a purchase, the player stays
    // on the route being viewed.
    if (highest > this.maxChallengeId) this.currentIndex = this.progressIndex;
    this.maxChallengeId = highest;
    this.updateViewStatue();
  }
  private updateViewStatue(): void {
    this.updateByIndex();
    this.updateInfo();
    this.updateCtrlBtn();
    this.updateGoddess();
  }

  private updateByIndex(): void {
    const { chapter, sectionIndex } = this;
    if (!chapter) return;
    this.showRoute(this.routes[sectionIndex]!);
    this.imgBg.source = chapter.getChapterBgSource();
    this.imgTop.source = chapter.getChapterBgSource(true);
    this.imgChapter.source = `srsj_main_${chapter.chapterId}_png`;
    this.fntNum.text = chapter.chapterId;
    this.goddessItem.setData(chapter.showGoddessId);
    this.goddessItem.hideInfo();
    // Cuts the route's share out of the chapter: if ROUTE were 5, route 1 would take the sections
    // 5 to 9. The last route may get fewer, and showSections hides the anchors left over.
    this.showSections(chapter.children.slice(ROUTE * sectionIndex, ROUTE * (sectionIndex + 1)));
    this.updateRwdBox(chapter);
    this.updatePassInfo(chapter);
  }
  private showRoute(route: HolyLandRoute): void {
    // Turning to the same position of another chapter keeps the route in place; just its sections
    // change.
    if (this.route === route) return;
    this.route?.removeSelf();
    this.route = this.grpContent.addChild(route);
    // resizeContent fits just the route on show, so one that was off the page may still have an
    // old height.
    this.resizeContent();
  }
  private showSections(sections: readonly TypeSection[]): void {
    const { anchors, roads } = this.route!;
    anchors.forEach((anchor, i) => {
      const section = sections[i];
      const old = this.marks[i];
      anchor.visible = roads[i]!.visible = !!section;
      if (!section) return;
      roads[i]!.isLit = section.getActive();
      // The comparison reads as (old instanceof HolyLandSectionBossRender) === section.isBoss: a
      // mark is kept if its kind suits the new section. Otherwise it leaves its anchor and a new
      // one takes its place in marks.
      const isKept = old && old instanceof HolyLandSectionBossRender === section.isBoss;
      if (!isKept) old?.removeSelf();
      const mark = isKept
        ? old
        : section.isBoss
          ? new HolyLandSectionBossRender()
          : new HolyLandSectionRender();
      this.marks[i] = mark;
      mark.data = section;
      mark.x = Math.floor((anchor.width - mark.width) / 2);
      mark.y = Math.floor((anchor.height - mark.height) / 2);
      // A kept mark may still hang on the anchor of the route shown before; adding it here moves
      // it over.
      if (mark.parent !== anchor) anchor.addChild(mark);
    });
  }
  private updateRwdBox(chapter: TypeChapter): void {
    this.starProgress.updateProgress(chapter);
    this.lblStar.textFlow = fill(lanTxt.k_4, chapter.totalStar, chapter.maxStar);
  }
  private updatePassInfo({ children }: TypeChapter): void {
    const won = children.filter(({ star }) => star).length;
    this.lblPass.textFlow = fill(lanTxt.holyLandPassed, won, children.length);
  }

  private updateInfo(): void {
    const { challengePoint, PointNaturalRecoverMax, lastRecoverTime, PointRecoverTime } = holyLandModel;
    const { lblRecover } = this;
    this.lblCount.text = challengePoint;
    // A countdown from an earlier draw would go on writing into the label, even when the points
    // are full, so it is removed before the early return.
    CDUtil.ins.remove(lblRecover);
    lblRecover.text = '';
    if (challengePoint >= PointNaturalRecoverMax || lastRecoverTime <= 0) return;
    // PointRecoverTime is in seconds and the server time in milliseconds: 600 seconds add 600000.
    // If that moment has already passed, the label stays empty.
    const next = lastRecoverTime + PointRecoverTime * 1000;
    if (next > svrTmModel.serverTime)
      countDownTo(lblRecover, next, lanTxt.k_532, () => (lblRecover.text = ''));
  }

  private updateCtrlBtn(): void {
    const { currentIndex, chapterIndex, chapters, btnRight, lblCondition } = this;
    // Set back first, because the method may return early and the route drawn before may have
    // locked the button.
    btnRight.enabled = true;
    lblCondition.visible = false;
    this.grpLeft.visible = currentIndex !== 0;
    this.grpRight.visible = currentIndex < this.maxIndex;
    // The chapter on the page is left out on both sides: the arrows' dots speak of boxes in the
    // chapters before and after it.
    this.imgLeftRed.visible = this.getIsRedByRange(0, chapterIndex);
    this.imgRightRed.visible = this.getIsRedByRange(chapterIndex + 1, chapters.length);
    // The next chapter's condition matters just on the last route, where the right arrow would
    // leave the chapter. The first unmet condition locks the arrow and gives the text beside it.
    if (this.sectionIndex !== ROUTES - 1) return;
    const unmet = chapters[chapterIndex + 1]?.condition?.find(
      (condition) => !ComUtil.checkItemIsEnough(condition, false),
    );
    if (!unmet) return;
    btnRight.enabled = false;
    lblCondition.visible = true;
    lblCondition.textFlow = conditionModel.getConditionMsg(unmet);
  }
  /** Whether any of the chapters from index `from` to before `to` has a box that can be opened. */
  private getIsRedByRange(from: number, to: number): boolean {
    return this.chapters.slice(from, to).some(({ hasReadyBox }) => hasReadyBox);
  }

  // ---- the goddess and what she exchanges ----

  private updateGoddess(): void {
    const { chapter, boxGodBottom } = this;
    if (!chapter) return;
    const resource = config.goddess.get(chapter.showGoddessId)?.skeletonRes;
    // The figure is replaced just when its resource differs, so a redraw or a turn within the
    // chapter keeps it.
    if (resource && this.goddess?.key !== resource) {
      this.clearGoddess();
      this.goddess = this.boxAvatar.addChild(
        DbCreateItem.get(resource, { notSupportUseImg: true, imgPos: GODDESS_STILL }),
      );
    }
    const row = config.godSacShop.get(chapter.chapterId);
    // A chapter without a row in godSacShop has no exchange, and its panel is hidden.
    boxGodBottom.visible = !!row;
    if (!row) return;
    const price = firstCost(row.price)?.value ?? 0;
    const left = row.number - holyLandModel.getBuyCount(chapter.chapterId);
    this.lstRwd.setDataArr(row.reward);
    this.lblCost.text = price;
    this.lblLimit.textFlow = fill(lanTxt.k_298, left ? SOME : NONE, left);
    this.btnSure.showEffect = holyLandModel.challengePoint >= price && left > 0;
  }
  /**
   * Taken off the display before it is disposed. Setting null keeps it from being disposed twice
   * and makes updateGoddess build a figure again.
   */
  private clearGoddess(): void {
    this.goddess?.removeSelf();
    this.goddess?.dispose();
    this.goddess = null;
  }

  private clkExchange(): void {
    const { chapterId = 0 } = this.chapter ?? {};
    const row = config.godSacShop.get(chapterId);
    if (!row) return;
    // The limit is checked before the points, so a player who has exchanged everything is not led
    // to buy points in vain. With too few points the tap goes to buyPoint, and the request is sent
    // when both checks pass.
    if (row.number <= holyLandModel.getBuyCount(chapterId)) ui.showMsg(lanTxt.k_1918);
    else if (holyLandModel.challengePoint < (firstCost(row.price)?.value ?? 0)) holyLandModel.buyPoint();
    else request(5014).c_5012(chapterId, 1);
  }

  // ---- routes ----

  private initRoute(index: number): HolyLandRoute {
    return new HolyLandRoute({ skin: ROUTE_SKINS[index] });
  }
  private releaseRoute(): void {
    this.route?.removeSelf();
    this.route = null;
    this.routes = [];
  }
  private resizeContent(): void {
    this.route?.fit(this.grpContent.height);
  }
  private onClkLeft(): void {
    this.turnTo(this.currentIndex - 1);
  }
  private onClkRight(): void {
    this.turnTo(this.currentIndex + 1);
  }
  private turnTo(index: number): void {
    // Keeps currentIndex between 0 and maxIndex, which the drawing methods rely on to find a
    // chapter and a route.
    if (index < 0 || index > this.maxIndex) return;
    this.currentIndex = index;
    this.updateViewStatue();
  }

  // ---- the other buttons ----

  /** Shows the button and the remaining time of the holy land's pass while a pass is running. */
  private updateLeftTm(): void {
    const { endTime } = holyLandGiftModel;
    const { btnActivity, lblActivity } = this;
    btnActivity.visible = lblActivity.visible = endTime > 0;
    // When the countdown ends the method runs again; endTime is 0 by then, so button and label
    // disappear and no new countdown starts.
    if (endTime) countDownTo(lblActivity, endTime, '', () => this.updateLeftTm());
  }
  private clkLinkToActivity(): void {
    openPass();
  }
  private clkBuyPoint(): void {
    ui.popup(HolyLandBuyPointView);
  }
  private showBoxes(): void {
    if (this.chapter) ui.popup(HolyLandStarRewardView, { params: [this.chapter.chapterId] });
  }
  private showGoddessInfo(): void {
    openNamed('HolyLandGoddessInfoView', { params: [this.goddessItem.goddessId] });
  }
  private showRuledesc(): void {
    ui.popup(ExplainPlayView, { params: [Module.holyLand] });
  }
}

/** A boss who was beaten before and gives crystals. */
const givesCrystals = ({ isBoss, star, showReward }: TypeSection): boolean =>
  isBoss && star > 0 && showReward.some(({ key, value }) => key === HolyItem.crystal && value > 0);

linkModel.register(Module.holyLand, { openView: HolyLandMainView });
