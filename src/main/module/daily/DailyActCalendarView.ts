/*
 * Draws a week of plays as seven columns, one for each day from today on. The view hands each
 * column nothing but its distance from today; the column works out its date and weekday from the
 * server time and asks calendarModel for that weekday's plays. Three fixed slots stand at the top
 * of a column and a list of further plays below them. A tap on a play goes through visit(), which
 * asks the model for the module to open.
 */
import { Ev } from '#engine';
import { app, fill, lanTxt, observer, ZoneDate } from '#pub';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { NEXT_DAY } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { calendarModel, WEEK } from './DailyCalendarModel.ts';
import { weekdayName, weekdayOf } from './openingTimes.ts';
import { type CalendarRow, calendarType } from './tables.ts';

const COLUMN = 180;
/** The heights of the frame's head and of the tabs. */
const AROUND = 82 + 90;
const SLOTS = [0, 1, 2] as const;

/** Closes the calendar's window after a jump to a play. */
function closePal(): void {
  // The window may be missing or exist without being on the stage; in both cases there is nothing
  // to close.
  const hub = ui.getViewByName('DailyTaskView');
  if (hub?.stage) hub.close();
}

/**
 * True only if there is a row and doLinkTo reports success, so a caller can chain a further step
 * that must not follow a failed jump.
 */
function visit(row: CalendarRow | null | undefined): boolean {
  return !!row && linkModel.doLinkTo(calendarModel.moduleOf(row));
}

export class DailyLeftTimeRender extends Row('DailyLeftTimeRenderSkin')<string> {
  protected override dataChanged(): void {
    this.lblDes.text = this.data;
  }
}

/** One of a day's further plays. Without a row it is an empty place: that play rests on this day. */
export class DailyCalendarRderRender extends Row('DailyCalendarRderRenderSkin')<{
  readonly row?: CalendarRow;
}> {
  override onToStage(): void {
    this.grp.clk(() => visit(this.data.row) && closePal(), this);
  }
  protected override dataChanged(): void {
    const { row } = this.data;
    this.grp.visible = !!row;
    this.img_kufu.visible = !!row?.cross;
    this.lblDes.text = row?.name ?? '';
    this.lblTime.text = row?.hours ?? '';
  }
}

/** The column of the day that lies `ahead` days after today. */
export class DailyActCalendarRender extends Row('DailyActCalendarRenderSkin')<{ readonly ahead: number }> {
  /** The play that each slot shows. */
  private shown: (CalendarRow | undefined)[] = [];

  override onToStage(): void {
    for (const slot of SLOTS) this[`grp${slot}`].clk(() => visit(this.shown[slot]), this);
  }

  protected override dataChanged(): void {
    const { ahead } = this.data;
    const time = svrTmModel.serverTime + ahead * calendarModel.dayTimes;
    const date = new ZoneDate(time);
    const plays = calendarModel.getCalendarNewInfo(weekdayOf(time));
    this.height = app.stageHeight - AROUND;
    this.imgSelect.visible = this.imgLightBg.visible = !ahead;
    this.lblDay.text = `(${ahead ? `${date.getMonth() + 1}/${date.getDate()}` : lanTxt.k_2761})`;
    this.lblWeek.text = weekdayName(weekdayOf(time));

    // Plays are keyed by type and the slots count from 0, so slot 0 takes type 1 and slot 2 takes
    // type 3. Where several rows of a type fall on the same day, the last in table order wins.
    this.shown = SLOTS.map((slot) => plays[slot + 1]?.at(-1));
    for (const slot of SLOTS) {
      const row = this.shown[slot];
      this[`grp${slot}`].visible = !!row;
      this[`lblDes${slot}`].textFlow = row ? fill(lanTxt.k_2337, row.name) : '';
    }

    // Each column lists the same further plays in the same order, so a play keeps its height
    // across the week and a gap shows the day it rests. That is why a resting play becomes an
    // empty object instead of being left out. The sort works on the new array from filter and
    // leaves the table's own order alone.
    const further = (config.calendar.getCfgListByProp('type', calendarType.MoreTime) ?? [])
      .filter(({ param }) => ModuleOpenUtil.checkModuleCfgOpenById(Number(param)))
      .sort((a, b) => a.sort - b.sort);
    this.list.setDataArr(further.map((row) => (plays[calendarType.MoreTime]?.includes(row) ? { row } : {})));
  }
}

/** The plays of the coming seven days. */
export class DailyActCalendarView extends View('DailyActCalendarSkin') {
  override onOpen(): void {
    const { lstItem } = this;
    observer.post(MODULE_TITLE, 'module_title_32_3_png');
    this.btnLeft.clk(() => this.scrollTo(lstItem.scrollH - COLUMN), this);
    this.btnRight.clk(() => this.scrollTo(lstItem.scrollH + COLUMN), this);
    this.scroller.on(Ev.CHANGE_END, () => this.scrollTo(lstItem.scrollH), this);
    this.listTime.setDataArr(['12:00', '19:00', '19:30', lanTxt.k_2750]);
    observer.on(NEXT_DAY, this.showDays, this, true);
    this.scrollTo(0);
  }

  private showDays(): void {
    this.lstItem.setDataArr(Array.from({ length: WEEK }, (_, ahead) => ({ ahead })));
    this.lblNone.visible = !config.calendar.list.some((row) =>
      ModuleOpenUtil.checkModuleCfgOpenById(calendarModel.moduleOf(row)),
    );
  }

  /**
   * Keeps the position between 0 and the last full view, then sets the arrows to match. With a
   * scroller 600 wide, most is 7 * 180 - 600 = 660: a request for 700 ends at 660 and hides the
   * right arrow. If all columns fit, most is 0 or less and both arrows vanish. After a drag it is
   * called with the list's own position, just to bring the arrows up to date.
   */
  private scrollTo(position: number): void {
    const most = WEEK * COLUMN - this.scroller.width;
    const at = Math.max(0, Math.min(position, most));
    this.lstItem.scrollH = at;
    this.btnLeft.visible = at > 0;
    this.btnRight.visible = at < most;
  }
}
