/*
 * Opens the daily window on the requested tab and posts the module's title when a tab other than
 * the calendar is selected.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { DailyActCalendarView } from './DailyActCalendarView.ts';

/**
 * Must match the position of DailyActCalendarView in the array given to tabBtn.init, counted from
 * 0.
 */
const CALENDAR = 3;

/** What the player does every day: tasks, retrieval, achievements and the calendar. */
export class DailyTaskView extends View('DailyTaskSkin') {
  override moduleId = Module.daily;

  override onOpen(...params: unknown[]): void {
    const { tab, childTab } = this.showOpt;
    // Attached before init, so that a tab change made during init would reach showTitle too.
    this.tabBtn.on(TAB_CHANGED, this.showTitle, this);
    this.tabBtn.init([null, null, null, DailyActCalendarView], this.stackView, tab, params, childTab);
  }

  /** The calendar brings its own title. */
  private showTitle(): void {
    const title = ResNameUtil.getTitleByModuleId(Module.daily);
    if (this.tabBtn.selectIndex !== CALENDAR) observer.post(MODULE_TITLE, title);
  }
}

linkModel.registerHub(DailyTaskView, 'DailyTaskSkin');
