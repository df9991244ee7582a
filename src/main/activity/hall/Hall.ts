/*
 * Keeps a row of tabs and one visible panel in step with the activities of a module. Opening, a
 * tab change, `showTab` and the loss of the shown activity all lead to `drawPanel`, which takes
 * the activity at the list's selected index and swaps the panel. Updates go through
 * `updateBtnList`, which reads the tabs again and compares them with `shown`. Panels are kept by
 * key until the hall closes or opens again; then their rows go to `spareRows` for the next ones.
 */
import { Module } from '#core/jumps/modules';
import { Ev, SpareRows, Tween } from '#engine';
import { lanTxt, loopMgr, observer } from '#pub';
import { NEXT_DAY } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { BUTTON_REMOVE } from '#core/mainScreen/buttons';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import {
  ACTIVITY_LISTS_CHANGED,
  ACTIVITY_TAB_SEEN,
  CLIENT_TABS_CHANGED,
  HALL_RED_CHANGED,
  HALL_TABS_CHANGED,
} from '../events.ts';
import { BackplaneView } from '#common/frame/BackplaneView';
import { PictureTabs } from '#common/controls/tabs/PictureTabs';
import type { ActivityPanel } from '../ActivityBasePanel.ts';
import { activityModel } from '../ActivityModel.ts';
import { type ActivityKey, ActivityType } from '../ActivityType.ts';
import { ActivityUtils } from '../ActivityUtils.ts';
import { byRankIndex } from '../records/ActivityNode.ts';
import type { DataActivity } from '../records/DataActivity.ts';
import { hallTraits } from './halls.ts';
import { panelOf } from './panelOf.ts';

const TAB_WIDTH = 100;
const SCROLL_TIME = 200;
/** The height of the tabs below the panels. In the first two halls, panels of some types reach under the tabs. */
const TAB_BAND = 120;
/**
 * Halls that aren't listed keep the `bottom` of their skin. In these two, a `PuzzleTask` panel
 * gets 0 and a type outside the list below gets 120.
 */
const WITH_HIGH_PANELS: readonly number[] = [Module.activities, Module.bargains];
const HIGH_TYPES: readonly ActivityKey[] = [
  'fourteenDayLogin',
  'limitPuzzle',
  'PuzzleTask',
  'limitPuzzle1',
  'limitPuzzle2',
  'LuckyBox',
];

/** The tabs of a festival's boss share one id. */
const isSameTab = (a: DataActivity, b?: DataActivity): boolean => a.id === b?.id && a.sortId === b.sortId;

/** Shows the activities of one module: a tab for each, and the panel of the selected one. */
export abstract class Hall extends View('ActivityLobbySkin') {
  override adapt = 4;
  /** The activity of the selected tab, and its panel. */
  shown: DataActivity | undefined;
  /**
   * Can be undefined while `shown` is set, because `panelOf` may find no class for an activity.
   */
  panel: ActivityPanel | undefined;
  private hallId = 0;
  /**
   * In the order of the list's rows, so the list's indexes are also indexes here.
   */
  private tabs: DataActivity[] = [];
  /**
   * By the key from `panelOf`. Activities with the same key share one panel, which gets new data
   * on each switch.
   */
  private readonly panels = new Map<string, ActivityPanel>();
  /** Rows from the panels of the last opening, which the new panels use again. */
  private readonly spareRows = new SpareRows();
  private tabStrip!: PictureTabs<DataActivity>;

  override onCreate(): void {
    const parts = {
      list: this.listBtn,
      scroller: this.scrollerBtns,
      arrows: [this.btnLeft, this.btnRight],
      redDots: [this.imgLeftRed, this.imgRightRed],
    } as const;
    this.tabStrip = new PictureTabs(parts, { width: TAB_WIDTH, gap: 0, redProp: 'isShowRed' });
  }

  /**
   * Selects the first activity of a type, whose panel gets `extra`. A plain link to the module passes no parameters.
   */
  override onOpen(moduleId?: number, type?: ActivityKey | '', extra?: unknown, tab?: number): void {
    // Clears what an earlier opening left, before `hallId` and the tabs change.
    this.dropPanels();
    this.hallId = Number(moduleId) || this.moduleId;
    if (!this.hallId) return console.error('活动大厅没有传入moduleId！');
    // `takeTabs` has already shown the message and closed the hall, so nothing more may be set up.
    if (!this.takeTabs()) return;
    if (this.frame) this.frame.imgBg1.source = ActivityUtils.getPanelBgFrameSource(this.hallId);

    const index = this.firstIndex(type, extra, tab);
    const first = this.tabs[index]!;
    first.kind.hallOpened?.(first, index);
    this.listen();
    this.setListBtnDataArr(this.tabs);
    this.listBtn.scrollToIndex(index, SCROLL_TIME);
    // An empty string or null counts as no extra, while 0 and false are passed on to the panel.
    this.drawPanel(extra === '' || extra === null ? undefined : extra);
    // Must follow `drawPanel`, which creates the panel that grows.
    this.growIn();
  }

  override onClose(): void {
    this.tabStrip.close();
    this.dropPanels();
    this.listBtn.selectedIndex = -1;
    this.listBtn.scrollH = 0;
  }

  private listen(): void {
    activityModel.on(ACTIVITY_LISTS_CHANGED, this.updateView, this);
    observer.on(NEXT_DAY, () => this.close(), this);
    observer.on(BUTTON_REMOVE, this.closeByModuleId, this);
    for (const event of [HALL_TABS_CHANGED, HALL_RED_CHANGED, CLIENT_TABS_CHANGED])
      observer.on(event, this.updateBtnList, this);
    // Wrapped so that the event object doesn't reach `drawPanel` as `extra`.
    this.listBtn.on(Ev.CHANGE, () => this.drawPanel(), this);
    this.gContent.on(Ev.RESIZE, this.fitPanel, this);
    this.tabStrip.open();
  }

  closeByModuleId(moduleId: number): void {
    if (moduleId === this.hallId) this.close();
  }

  private get frame(): BackplaneView | undefined {
    return this.backPlane instanceof BackplaneView ? this.backPlane : undefined;
  }

  // ---- tabs ----

  /** Closes the hall and returns false when the module has no activity to show. */
  private takeTabs(): boolean {
    this.tabs = activityModel.getShowList(this.hallId).sort(byRankIndex);
    if (this.tabs.length) return true;
    ui.showMsg(lanTxt.k_127, ActivityUtils.getActivityModuleName(this.hallId));
    this.close();
    return false;
  }

  /**
   * A festival boss is chosen by its position, since its tabs share an id, and a fake activity by
   * the id in `extra`. If nothing matches, the first tab with a red dot is taken; without one,
   * `findIndex` gives -1 and `Math.max` turns it into 0.
   */
  private firstIndex(type?: ActivityKey | '', extra?: unknown, tab?: number): number {
    const { tabs } = this;
    if (type === ActivityType.FestivalBoss && tab !== undefined && tabs[tab]) return tab;
    const byId = type === ActivityType.FakeActivity;
    const named = tabs.findIndex(({ id, activityType }) =>
      byId ? id === Number(extra) : activityType === type,
    );
    return named >= 0
      ? named
      : Math.max(
          0,
          tabs.findIndex(({ isRed }) => isRed),
        );
  }

  /** Keeps the activity selected when its tab has moved. When the activity has ended, selects the tab in its place. */
  updateBtnList(): void {
    // Read before the list gets its new rows, because it is the fallback position.
    const old = this.listBtn.selectedIndex;
    if (!this.takeTabs()) return;
    const kept = this.tabs.findIndex((tab) => isSameTab(tab, this.shown));
    this.setListBtnDataArr(this.tabs);
    // If the activity at index 1 of three has ended, the one that moved up to index 1 is selected.
    // If it was the last, index 2 is empty and the first tab is taken.
    this.listBtn.selectedIndex = kept >= 0 ? kept : this.tabs[old] ? old : 0;
    // The update may bring a new record for the same tab, so the reference is renewed without
    // drawing the panel again.
    if (kept >= 0) this.shown = this.tabs[kept];
    else this.drawPanel();
  }

  setListBtnDataArr(list: readonly DataActivity[]): void {
    this.tabStrip.show(list);
  }

  // ---- panels ----

  showTab(activityId: number): void {
    const index = this.tabs.findIndex(({ id }) => id === activityId);
    if (index < 0) return;
    this.listBtn.selectedIndex = index;
    this.listBtn.scrollToIndex(index, 0);
    this.drawPanel();
  }

  updateView(changed: boolean): void {
    const before = this.shown;
    this.updateBtnList();
    const { shown } = this;
    // When another tab has taken over, `drawPanel` has already given its panel the data.
    if (!changed || !shown || !isSameTab(shown, before)) return;
    this.panel?.setData(shown);
    if (shown.activityType === ActivityType.FirstChargeReset && (shown as { hasReset?: boolean }).hasReset) {
      ui.closeByName('ActivityResetFirstAlertView');
      ui.showMsg(lanTxt.k_1925);
      loopMgr.once(linkModel.linkToRmbView, linkModel, 50);
    }
  }

  drawPanel(extra?: unknown): void {
    const activity = this.tabs[this.listBtn.selectedIndex];
    if (!activity) return;
    // Comes before `fitPanel`, since it can change the height of `gContent`.
    this.decorate(activity);
    this.markSeen(activity);
    this.dropPanel();
    // Set even if there is no panel class, so that later updates still recognise the selected tab.
    this.shown = activity;
    activityModel.selectId = activity.id;

    const { key, cls } = panelOf(activity);
    if (!cls) return;
    let panel = this.panels.get(key);
    if (!panel) {
      this.panels.set(key, (panel = new cls()));
      // Only a new panel gets spare rows, and it gets them before its first data.
      this.spareRows.giveTo(panel);
    }
    this.panel = panel;
    panel.horizontalCenter = 0;
    this.fitPanel();
    this.gContent.addChild(panel);
    // Without an extra, the panel gets a single argument, just as from `updateView`.
    if (extra === undefined) panel.setData(activity);
    else panel.setData(activity, extra);
  }

  private decorate({ activityType, mainTitle }: DataActivity): void {
    const { hallId, imgLine, frame } = this;
    // Some halls have a layout without `imgLine`.
    if (imgLine)
      imgLine.source =
        hallId === Module.newYear && activityType === 'LoginGift' ? 'yddl_bg_xc06_png' : 'mj_3_png';
    if (WITH_HIGH_PANELS.includes(hallId))
      this.gContent.bottom = HIGH_TYPES.includes(activityType) ? 0 : TAB_BAND;
    if (frame) frame.imgTitle1.source = mainTitle || ActivityUtils.getPanelTitleSource(hallId);
  }

  private markSeen(activity: DataActivity): void {
    if (!activity.careLoginHandle || activity.loginHandle) return;
    // Set before the event is posted, so listeners see the new value and a repeated call returns
    // at once.
    activity.loginHandle = true;
    observer.post(ACTIVITY_TAB_SEEN);
    this.setListBtnDataArr(this.tabs);
  }

  private fitPanel(): void {
    if (this.panel) this.panel.height = this.gContent.height;
  }

  /** In some halls, the first panel grows from the middle of the screen. */
  private growIn(): void {
    const { panel } = this;
    const { openViewTween } = hallTraits(this.hallId);
    if (!panel || !openViewTween) return;
    panel.verticalCenter = 0;
    panel.scaleX = panel.scaleY = openViewTween.scale;
    Tween.get(panel).to({ scaleX: 1, scaleY: 1 }, 300, 'quadOut');
  }

  private dropPanel(): void {
    const { panel } = this;
    // Cleared first, so that code run by `dispose` or `close` no longer finds this panel as the
    // current one.
    this.panel = undefined;
    if (!panel) return;
    if (panel.dispose) panel.dispose();
    else panel.close();
    panel.removeSelf();
    // The panel may be shown again from `panels`, and `growIn` could have left it at a smaller
    // scale.
    panel.scaleX = panel.scaleY = 1;
  }
  /**
   * The visible panel is taken down before rows are collected from all of them. `selectId` is
   * reset only if this hall has shown an activity, so a first opening doesn't clear a value set
   * elsewhere.
   */
  private dropPanels(): void {
    this.dropPanel();
    for (const panel of this.panels.values()) this.spareRows.takeFrom(panel);
    this.panels.clear();
    if (this.shown) activityModel.selectId = 0;
    this.shown = undefined;
  }
}

/** A festival's hall. Its panels reach under the tabs. */
export abstract class FestivalHall extends Hall {
  /**
   * Replaces the skin given to `View`. The new one needs the parts that `Hall` uses without a
   * check, such as `listBtn` and `gContent`; only `imgLine` may be absent.
   */
  constructor() {
    super();
    this.skinName = 'ActivityLobbyFestivalSkin';
  }
}

/** The hall of the first snow, the spring sun and the summer days. */
export abstract class FirstSnowHall extends Hall {
  constructor() {
    super();
    this.skinName = 'ActivityFirstSnowSkin';
  }
}
