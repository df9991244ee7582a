/*
 * Shows the weekday boxes in a list and the rewards of the selected one below a claim button. All
 * states come from welfareModel: refresh fills the list again when the login days or the date
 * change, and showDay redraws the details for the selection. Claiming only sends a request, so the
 * view changes once the model reports it. At the end the panel is registered as an activity with
 * its own condition and red dot.
 */
import { Ev, Tween } from '#engine';
import { lanTxt, observer, request } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityChecker } from '#activity/ActivityChecker';
import { LOGIN_DAYS_CHANGED } from '#activity/events';
import { NEXT_DAY } from '#core/events';
import { RewardState } from '#core/items/rewardState';
import { TimeUtil } from '#core/time/TimeUtil';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { type WelfareRow, welfType } from './tables.ts';
import { welfareModel } from './WelfareModel.ts';

const PULSE_MS = 800;

/** A box for each weekday, and what the selected one holds. */
export class AWeekLoginView extends View('AWeekLoginSkin', ActivityBasePanel) {
  override onOpen(): void {
    for (const event of [LOGIN_DAYS_CHANGED, NEXT_DAY]) observer.on(event, this.refresh, this);
    this.list.on(Ev.CHANGE, this.showDay, this);
    this.btnGet.clk(this.claim, this);
    // The list needs its rows before a box can be selected, and showDay needs the selection, so
    // these three steps must keep their order.
    this.refresh();
    this.list.selectedIndex = this.firstIndex();
    this.showDay();
  }

  private get rows(): readonly WelfareRow[] {
    return welfareModel.getXmlDataByType(welfType.WeekDay);
  }
  /** The first box that can be claimed, or else today's. */
  private firstIndex(): number {
    // Weekdays count from 1 and indexes from 0: with nothing to claim on day 3, index 2 is
    // selected.
    const ready = this.rows.findIndex((row) => welfareModel.getAweekStatus(row) === RewardState.ready);
    return ready < 0 ? welfareModel.curWeek() - 1 : ready;
  }

  private refresh(): void {
    // Remembered before the rows are replaced and put back afterwards, so that a refresh doesn't
    // move the player to another box.
    const { selectedIndex } = this.list;
    this.list.setDataArr(this.rows);
    this.list.selectedIndex = selectedIndex;
    this.showDay();
  }
  private showDay(): void {
    const row = this.rows[this.list.selectedIndex];
    if (!row) return;
    const state = welfareModel.getAweekStatus(row);
    // Tells two unclaimable boxes apart. On day 5 an unmet box of day 3 is labelled as missed,
    // while that of day 6 gets the label for a day still to come.
    const isPast = row.condition < welfareModel.curWeek();
    this.lblDay.text = TimeUtil.getWeekDayStringByWeek(row.condition);
    this.listRwd.setDataArr(row.reward);
    const isReady = state === RewardState.ready;
    this.imgHas.visible = state === RewardState.claimed;
    this.btnGet.visible = !this.imgHas.visible;
    this.btnGet.enabled = this.btnGet.showEffect = isReady;
    this.btnGet.label = isReady ? lanTxt.k_197 : isPast ? lanTxt.welfareMissed : lanTxt.k_198;
  }
  private claim(): void {
    const row = this.rows[this.list.selectedIndex];
    // Checked again at the tap, because the state may have changed since the button was drawn.
    if (!row || welfareModel.getAweekStatus(row) !== RewardState.ready) return;
    if (ComUtil.hasRoomFor(row.reward)) request(4308).c_4309(row.id);
  }
}

export class ActivityLimitLoginDayRender extends Row('ActivityLimitLoginDayRenderSkin')<WelfareRow> {
  protected override dataChanged(): void {
    const { condition } = this.data;
    const state = welfareModel.getAweekStatus(this.data);
    const today = welfareModel.curWeek();
    this.imgWeek.source = `xsdl_txt_xq${condition}_png`;
    const isReady = state === RewardState.ready;
    this.imgHas.visible = state === RewardState.claimed;
    this.imgIcon.source = condition >= today ? 'xsdl_icn_bx_png' : 'xsdl_icn_bx_1_png';
    this.imgRed.visible = isReady;
    this.pulse(isReady && condition === today);
  }
  protected override updateSelected(): void {
    this.imgSelect.visible = this.selected;
  }

  private pulse(on: boolean): void {
    // dataChanged can run many times for one row, so the old loop is removed before another is
    // started.
    Tween.removeTweens(this.imgRed);
    this.imgRed.alpha = 0;
    if (on) Tween.get(this.imgRed, { loop: true }).to({ alpha: 1 }, PULSE_MS).to({ alpha: 0 }, PULSE_MS);
  }
  override destroy(): void {
    // The loop has no end of its own and would go on working on the picture after the row is gone.
    Tween.removeTweens(this.imgRed);
  }
}

ActivityChecker.addKind('aWeekLogin', {
  panel: AWeekLoginView,
  visible: () => welfareModel.isAWeekLoginOpen(),
  red: { check: () => welfareModel.weeklyLogin.hasGift },
});
