import { Module } from '#core/jumps/modules';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { DailyActCalendarView } from './DailyActCalendarView.ts';

/** What the player does every day: tasks, retrieval, achievements and the calendar. */
export class DailyTaskView extends View('DailyTaskSkin') {
  override moduleId = Module.daily;

  override onOpen(...params: unknown[]): void {
    const { tab, childTab } = this.showOpt;
    this.tabBtn.init([null, null, null, DailyActCalendarView], this.stackView, tab, params, childTab);
  }
}

linkModel.registerHub(DailyTaskView, 'DailyTaskSkin');
