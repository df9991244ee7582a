/*
 * Lets the player pick one of seven days, then a tab of that day, and lists the goals or goods
 * behind it. Control runs downwards: choose sets the chosen day and fills the tabs, openTab fills
 * the content, and the group and tab getters derive the rest from chosen and the tab list's
 * selectedIndex. The data stays in sevenDayModel, whose events make the window redraw in place.
 * The window writes back one thing, the mark that today's goods have been seen.
 */
import { Module } from '#core/jumps/modules';
import { Ev, type List } from '#engine';
import { DateUtil, fill, lanTxt, type Markup, netSender, observer, SoundMgr } from '#pub';
import { keepText } from '#common/controls/texts/keepText';
import { openNamed } from '#core/views/openNamed';
import { linkModel } from '#core/jumps/LinkModel';
import { BUTTON_REMOVE } from '#core/mainScreen/buttons';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { SEVEN_GOALS_CHANGED, SEVEN_SHOP_CHANGED, SEVEN_SHOP_SEEN } from './events.ts';
import type { GroupSevenDayGoal, SevenDayTab } from './records.ts';
import { type SevenDayRender, SevenDayShopRender, SevenDayTaskRender } from './rows.ts';
import { sevenDayModel } from './SevenDayModel.ts';
import { HOSTESS, SevenDayOpenAlertView } from './SevenDayOpenAlertView.ts';

const VOICE = 'vo_jiguanghd1';
const TIME_COLOUR = '#71e03b';

interface Ranked {
  readonly rankIndex: number;
  readonly id: number;
}
/**
 * Sorts a copy, because the list of goods is cached in its day group and must keep its own order.
 * Equal ranks fall back to the id: rank 0 with id 7 comes before rank 1 with id 3, and rank 1 with
 * id 3 before rank 1 with id 5.
 */
const ranked = <T extends Ranked>(rows: readonly T[]): T[] =>
  [...rows].sort((a, b) => a.rankIndex - b.rankIndex || a.id - b.id);

function timeLeft(): Markup | string {
  const left = sevenDayModel.endTime - svrTmModel.serverTime;
  return left > 0 ? fill(lanTxt.k_206, TIME_COLOUR, DateUtil.getTmStr(left / 1000)) : lanTxt.k_233;
}

/** Seven days with their goals and goods. */
export class SevenDayGoalMainView extends View('SevenDayGoalMainSkin') {
  override anima = 2;
  private cells: readonly SevenDayRender[] = [];
  /**
   * Index into taskGroup, one less than the day's number. While it is -1 no group is found, and
   * the first opening goes through choose.
   */
  private chosen = -1;

  override onCreate(): void {
    const { day0, day1, day2, day3, day4, day5, day6 } = this;
    this.cells = [day0, day1, day2, day3, day4, day5, day6];
  }

  override onOpen(): void {
    const isFirst = !sevenDayModel.isOpened;
    netSender.c_5110();
    this.btnClose.clk(() => this.close(), this);
    // Without a running event the window closes before it listens to anything or picks a day,
    // since day 0 would give the index -1.
    if (sevenDayModel.day <= 0) {
      this.close();
      observer.post(BUTTON_REMOVE, Module.sevenDay);
      return;
    }
    for (const [i, cell] of this.cells.entries()) cell.clk(() => this.choose(i), this);
    this.listBtn.on(Ev.CHANGE, this.openTab, this);
    observer.on(SEVEN_GOALS_CHANGED, this.goalsChanged, this);
    observer.on(SEVEN_SHOP_CHANGED, this.shopChanged, this);
    this.grpGoddess.clk(() => openNamed('HolyLandGoddessInfoView', { params: [HOSTESS] }), this);
    this.showHostess();
    keepText(this.lblTime, timeLeft);
    this.openToday();
    sevenDayModel.requestSvrInfo();
    // The opening animation plays a voice itself.
    if (isFirst) ui.popup(SevenDayOpenAlertView, { bgAlpha: 0, hideCloseImg: true, closeOnClick: false });
    else if (!SoundMgr.ins.has(VOICE)) SoundMgr.ins.playOnce(VOICE, 1);
  }
  override onClose(): void {
    SoundMgr.ins.stop(VOICE);
  }

  private showHostess(): void {
    const skeleton = config.goddess?.get(HOSTESS)?.skeletonRes;
    if (skeleton) this.figure.showGoddess(skeleton);
  }

  // ---- days ----

  private get group(): GroupSevenDayGoal | undefined {
    return sevenDayModel.taskGroup[this.chosen];
  }
  private drawDays(): void {
    for (const [i, cell] of this.cells.entries()) {
      cell.data = sevenDayModel.taskGroup[i]!;
      cell.selected = i === this.chosen;
    }
  }

  /** Keeps the selected tab when the window opens again on the same day. */
  private openToday(): void {
    const today = sevenDayModel.day - 1;
    // choose returns at once for the day that is already chosen, so opening again on that day has
    // to redraw each part here.
    if (this.chosen !== today) return this.choose(today);
    this.drawDays();
    this.refreshTabs();
    this.drawContent();
    this.noteShopSeen();
  }
  private choose(index: number): void {
    const group = sevenDayModel.taskGroup[index];
    if (!group || index === this.chosen) return;
    if (!group.activeShow) {
      // Only the first locked day gets a message. On day 3 the player can open days 1 to 4, a tap
      // on day 5 shows the text, and taps on days 6 and 7 do nothing.
      if (group.day === sevenDayModel.day + 2) ui.showMsg(lanTxt.k_529);
      return;
    }
    // Has to come before the drawing below, because the selected cell, the group and the tab are
    // all derived from it.
    this.chosen = index;
    this.drawDays();
    this.listBtn.setDataArr(group.showTabs);
    this.listBtn.scrollH = 0;
    this.listBtn.selectedIndex = 0;
    this.openTab();
  }

  // ---- tabs ----

  private get tab(): SevenDayTab | undefined {
    return this.group?.showTabs[this.listBtn.selectedIndex];
  }
  private refreshTabs(): void {
    // Both values are read before the list gets its data and put back afterwards, so a redraw
    // leaves the player's tab and scroll position alone. The list gets a new array, as showTabs
    // returns the same cached one each time.
    const { selectedIndex, scrollH } = this.listBtn;
    this.listBtn.setDataArr([...(this.group?.showTabs ?? [])]);
    this.listBtn.selectedIndex = selectedIndex;
    this.listBtn.scrollH = scrollH;
  }

  private openTab(): void {
    this.drawContent();
    this.listContent.scrollV = 0;
    this.noteShopSeen();
  }
  private noteShopSeen(): void {
    const { tab, group } = this;
    // Only today's goods count as seen; looking at tomorrow's shop leaves its mark alone. Once the
    // mark is set this returns early, until a message with a new day clears it.
    if (!tab?.isShop || !group || group.day !== sevenDayModel.day || group.loginHandle) return;
    // Set before the event is posted, because the model's red dot check runs on that event and
    // reads this mark.
    group.loginHandle = true;
    observer.post(SEVEN_SHOP_SEEN);
    this.refreshTabs();
    this.drawDays();
  }
  private drawContent(): void {
    const { tab, group, listContent } = this;
    if (!tab || !group) return;
    const rowClass = tab.isShop ? SevenDayShopRender : SevenDayTaskRender;
    // Empty the list first: rows of the new class can't show the old items.
    if (listContent.itemRenderer !== rowClass) listContent.setDataArr([]);
    listContent.itemRenderer = rowClass;
    const rows = tab.isShop ? group.getShopList() : group.getTaskList(tab.typeId);
    (listContent as List<Ranked>).setDataArr(ranked<Ranked>(rows));
  }

  // ---- changes ----

  private goalsChanged(): void {
    // The event is over.
    if (sevenDayModel.day <= 0) return this.close();
    this.drawDays();
    this.progressView.draw();
    this.refreshTabs();
    // An open shop tab keeps its rows here; shopChanged is the one that redraws them.
    if (!this.tab?.isShop) this.drawContent();
  }
  private shopChanged(): void {
    this.drawDays();
    this.refreshTabs();
    if (this.tab?.isShop) this.drawContent();
  }
}

linkModel.register(Module.sevenDay, { openView: SevenDayGoalMainView, openType: 1 });
