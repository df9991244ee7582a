/*
 * Draws the days, tabs, goals and goods of the event's window, one item to a row. In dataChanged a
 * row reads everything from its record, so it can be given another item at any time, provided that
 * each part is set for both outcomes. Taps lead back to the record, which sends the request, and
 * the answer reaches the row when the window sets its data again.
 */
import { RewardState } from '#core/items/rewardState';
import { callPlt, coloured, ColorUtil, fill, lanTxt, markup, StringUtil } from '#pub';
import { showTaskButton } from '#common/rewards/taskButton';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { Pid } from '#module/channel/ChannelModel';
import type { GroupSevenDayGoal, SevenDayTab, TypeSevenDayGoal, TypeSevenDayShop } from './records.ts';
import { sevenDayModel } from './SevenDayModel.ts';
import { ShownAs } from './tables.ts';

/** A day of the event. */
export class SevenDayRender extends Row('SevenDayRenderSkin')<GroupSevenDayGoal> {
  protected override dataChanged(): void {
    const { day, showIcon, activeShow, isRed } = this.data;
    this.imgIcon.source = showIcon;
    this.imgLock.visible = !activeShow;
    this.grpFilter.filters = activeShow ? null : ColorUtil.FILTER_GRAY;
    this.imgRed.visible = isRed;
    // Marks tomorrow, which can be looked at but not claimed yet. On day 3, day 4 has this mark
    // and no lock, while day 5 is locked and grey.
    this.imgOpen.visible = day === sevenDayModel.day + 1;
    this.updateSelected();
  }
  protected override updateSelected(): void {
    this.img_select.visible = this.selected;
    // The picture depends on both the day and the selection, so dataChanged calls this too. The
    // test covers a selection that arrives before the data. Day 3 gives qrhd_txt_d3t01_png when
    // selected and qrhd_txt_d3t02_png when not.
    if (this.data) this.imgDay.source = `qrhd_txt_d${this.data.day}t0${this.selected ? 1 : 2}_png`;
  }
}

export class SevenDayTypeRender extends Row('SevenDayTypeRenderSkin')<SevenDayTab> {
  protected override dataChanged(): void {
    const { name, isShop, group, typeId } = this.data;
    this.btn.label = name;
    // A goal tab looks only at goals of its own kind, so a dot leads the player to the right tab.
    this.imgRed.visible = isShop ? group.getShopRed() : group.getTaskRed(typeId);
    this.updateSelected();
  }
  protected override updateSelected(): void {
    this.btn.selected = this.selected;
  }
}

/** The progress of a goal, such as "3/5". The colour shows whether the goal is reached. */
function progressOf({ taskType, finishNum, conditionNeed }: TypeSevenDayGoal): string {
  const isOnce = taskType === ShownAs.once;
  const need = isOnce ? 1 : conditionNeed;
  // A goal shown as once is all or nothing: 30 of 50 reads "0/1", and 50 of 50 reads "1/1". Others
  // are capped at the need, so 7 of 5 reads "5/5".
  const have = isOnce ? Number(finishNum >= conditionNeed) : Math.min(finishNum, need);
  const text = (value: number): string =>
    taskType === ShownAs.large ? StringUtil.getDigitString(value) : String(value);
  const colour = need > 0 && have >= need ? ColorUtil.GREEN_S : ColorUtil.RED_S;
  return coloured(`${text(have)}/${text(need)}`, colour).markup;
}

export class SevenDayTaskRender extends Row('SevenDayTaskRenderSkin')<TypeSevenDayGoal> {
  override onToStage(): void {
    this.btnGet.clk(this.tapped, this);
  }

  protected override dataChanged(): void {
    const { data: goal, btnGet, imgGet, grpBtn } = this;
    const { state, link, enable, desc, reward } = goal;
    this.lblTitle.textFlow = markup(desc);
    this.lblNum.textFlow = markup(progressOf(goal));
    this.list.setDataArr(reward);
    this.imgRed.visible = false;
    showTaskButton(btnGet, imgGet, { state, leads: !!link, label: enable ? undefined : lanTxt.k_288 });
    // Has to follow showTaskButton, which decides whether the button is visible.
    grpBtn.visible = btnGet.visible;
  }

  /**
   * Reads the goal at the time of the tap, as the row may have changed its item since the listener
   * was added. A ready reward goes before the link, so a finished goal is claimed and doesn't lead
   * away.
   */
  private tapped(): void {
    const { data: goal } = this;
    const { enable, state, link } = goal;
    if (!enable) return ui.showMsg(lanTxt.k_495);
    // The record's state is compared with RewardState, so its numbers must agree with those of
    // ActivityStateType.
    if (state === RewardState.ready) return goal.reqGetReward();
    if (!link) return ui.showMsg(lanTxt.k_123);
    if (!ModuleOpenUtil.checkModuleOpenById(link, true)) return;
    // The window closes only when the jump succeeds; otherwise the player stays where he was.
    if (linkModel.doLinkTo(link)) ui.closeByName('SevenDayGoalMainView');
  }
}

export class SevenDayShopRender extends Row('SevenDayShopRenderSkin')<TypeSevenDayShop> {
  private buyLabel = '';

  protected override childrenCreated(): void {
    super.childrenCreated();
    // Keeps the label from the skin, because dataChanged overwrites it for goods of a later day
    // and needs it back for the others.
    this.buyLabel = this.btnBuy.label;
  }
  override onToStage(): void {
    this.btnBuy.clk(() => void this.data.reqBuy(), this);
  }

  protected override dataChanged(): void {
    const { price, cost, discount, buyNum, limit, state, enable, isRed, item } = this.data;
    // Takes the first entry of each list. Any of them can be missing, which leaves its text and
    // picture empty.
    const [[before], [now], [goods]] = [price, cost, item];
    this.lblOriginal.text = before?.value ?? '';
    this.img0.source = before ? ResNameUtil.getItemIconById(before.key) : null;
    this.lblPrice.text = now?.value ?? '';
    this.img1.source = now ? ResNameUtil.getItemIconById(now.key) : null;
    const isKorea = Number(callPlt('pid')) === Pid.korea;
    // A discount of 8 reads "80%" on the Korean channel; elsewhere the 8 itself goes into the
    // text.
    this.lblDiscount.textFlow = isKorea ? `${discount * 10}%` : fill(lanTxt.k_121, discount);
    const colour = limit > 0 && buyNum >= limit ? ColorUtil.RED_S : ColorUtil.GREEN_S;
    this.lblLimit.textFlow = coloured(fill(lanTxt.k_122, `${buyNum}/${limit}`), colour);
    // Sold-out goods lose the whole button group and show imgGet in its place.
    this.grpBtn.visible = state !== RewardState.claimed;
    this.imgGet.visible = !this.grpBtn.visible;
    this.imgRed.visible = isRed;
    this.btnBuy.label = enable ? this.buyLabel : lanTxt.k_288;
    this.item.setData(goods ?? null);
    this.item.lblName.visible = false;
    const look = goods && gridModel.getIdCfg(goods.key);
    this.lblTitle.text = look?.name ?? '';
    // An item without a table row, or with a quality that has no colour, falls back to the first
    // colour.
    this.lblTitle.textColor = ColorUtil.COLOR_NUM[look?.quality ?? 0] ?? ColorUtil.COLOR_NUM[0]!;
  }
}
