/*
 * Lists the titles by page and lets the player activate, wear or take off the selected one. A
 * change of tab refills the list, and the selection decides the details, the button and the time
 * left. The button only sends a request; the view is redrawn when the model's events report the
 * result. Each redraw asks `titleModel` again, so the list's selection is what has to survive a
 * refill.
 */
import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { ColorUtil, lanTxt, markup, netSender, observer, purchase } from '#pub';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { showTimeLeft, stopTimeLeft } from '#common/appearance/timeLeft';
import { ITEMS_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { dressAsks } from '#module/dress/dressAsks';
import { CROSS_WAR_STATE_ARRIVED } from '#module/guildWar/events';
import { TITLES_CHANGED, WORN_TITLE_CHANGED } from './events.ts';
import { showTitle, showWearer } from './showTitle.ts';
import { CROSS_WAR_TITLES, TitleOp, TitleRed, type TitleRow } from './tables.ts';
import { titleModel } from './TitleModel.ts';
import { TitlePropView } from './TitlePropView.ts';

/** The keys of the button's texts, by `TitleOp`. */
const LABELS = ['k_167', 'k_167', 'k_266', 'k_1141'] as const;

/** The titles in pages; the selected one shows over the hero's head. */
export class TitleView extends View('TitleSkin') {
  override moduleId = Module.title;

  private get selected(): TitleRow | undefined {
    return this.list.selectedItem as TitleRow | undefined;
  }

  override onOpen(): void {
    const { tabBtn } = this;
    TitleRed.pages.forEach((key, tab) =>
      this.bindRedCtrl(key, tabBtn.getTabBtn(tab)!, titleModel.getPageByIdx(tab)),
    );
    tabBtn.init(null, null, this.showOpt.tab);
    tabBtn.on(TAB_CHANGED, this.showPage, this);
    this.list.on(Ev.CHANGE, this.showDetails, this);
    for (const event of [TITLES_CHANGED, WORN_TITLE_CHANGED, ITEMS_CHANGED])
      observer.on(event, this.refresh, this);
    observer.on(CROSS_WAR_STATE_ARRIVED, this.showTime, this);
    this.btnProp.label = lanTxt.k_1140;
    this.btnProp.clk(this.showTotal, this);
    this.btnUp.clk(this.act, this);
    showWearer(this.grpRole);
    // The first page is drawn by this call and doesn't depend on an event from the tabs.
    this.showPage();
  }

  private showPage(): void {
    const { list } = this;
    const rows = titleModel.getTitleArrById(this.tabBtn.selectIndex);
    const index = this.showOpt.childTab ?? 0;
    list.setDataArr(rows);
    // An index past the end goes to the first row: index 5 on a page of three rows becomes 0.
    list.scrollToIndex(index < rows.length ? index : 0, -1, true);
    this.showDetails();
  }

  /** Draws the list anew, where titles may have changed places. The same title stays selected. */
  private refresh(): void {
    const { list, selected } = this;
    const { scrollV } = list;
    const rows = titleModel.getTitleArrById(this.tabBtn.selectIndex);
    list.setDataArr(rows);
    // The model filters and sorts the table's own row objects, so identity finds the title at its
    // new place. A title that is no longer listed gives -1, which becomes the first row.
    list.selectedIndex = Math.max(0, rows.indexOf(selected!));
    list.scrollV = scrollV;
    this.showDetails();
  }

  private showDetails(): void {
    const { selected: row, btnUp } = this;
    // Without a selection the id is 0. No title has it, so the operation is `none` and both button
    // and cost are hidden.
    const id = row?.id ?? 0;
    const op = titleModel.opType(id);
    this.combatView.setCombat(PropUtil.getCombat(titleModel.getTitleBreckProp(id)));
    showTitle(row, this.imgTitle, this.grpEff);
    this.listProp.setDataArr(PropUtil.getPropVos(row?.prop));
    btnUp.visible = op !== TitleOp.none;
    btnUp.label = lanTxt[LABELS[op]!];
    // Bound again for each selection, because the check depends on the id; given one, it doesn't
    // look at the page.
    this.bindRedCtrl(TitleRed.one, { ctrl: btnUp, eff: true }, this.tabBtn.selectIndex, id);
    this.cost.visible = op === TitleOp.activate;
    this.cost.setData(row?.cost);
    this.lblAlart.textFlow = markup(row?.desc);
    this.noTitle.visible = op === TitleOp.none;
    this.showTime();
  }

  private showTime(): void {
    const { id = 0, duration = 0 } = this.selected ?? {};
    const info = titleModel.getTitleInfo(id);
    const isOfWar = CROSS_WAR_TITLES.includes(id);
    // The countdown of the title shown before has to end first, as some paths below start no new
    // one.
    stopTimeLeft(this.leftTm);
    this.leftTm.text = '';
    this.grpTm.visible = !!info && (isOfWar || duration > 0);
    if (!info || !this.grpTm.visible) return;
    // `getTime` is in milliseconds and `duration` in seconds: five days are 432,000 seconds, so
    // 432,000,000 is added.
    const end = isOfWar ? dressAsks.crossWarRewardEnd() : info.getTime + duration * 1000;
    // Undefined means that the end isn't known yet. It is asked for, and CROSS_WAR_STATE_ARRIVED
    // runs this method again.
    if (end === undefined) dressAsks.askCrossWar();
    else if (end) showTimeLeft(this.leftTm, end - svrTmModel.serverTime);
  }

  private act(): void {
    const { id, cost } = this.selected ?? {};
    if (!id) return;
    const op = titleModel.opType(id);
    // The last branch is for activation alone, since `showDetails` hides the button when nothing
    // can be done.
    if (op === TitleOp.wear) netSender.c_1604(id);
    else if (op === TitleOp.takeOff) netSender.c_1606();
    else if (ComUtil.checkItemIsEnough(cost?.[0])) purchase(1650).c_1602(id);
  }

  private showTotal(): void {
    ui.popup(TitlePropView, {
      params: [
        Module.title,
        lanTxt.k_1142,
        lanTxt.k_1143,
        titleModel.getActiviNum(),
        titleModel.getTotalProp(),
      ],
    });
  }
}

export class TitleRender extends Row('TitleRenderSkin')<TitleRow> {
  override onToStage(): void {
    // A row that leaves the stage loses its animation.
    if (this.data) this.dataChanged();
  }
  protected override dataChanged(): void {
    const { id, cost, tag } = this.data;
    const op = titleModel.opType(id);
    // The list has pictures of its own: title 3401 uses "title_3401_png" instead of `showRes`,
    // unless its row has an animation.
    showTitle(this.data, this.icon, this.grpEff, `title_${id}`);
    // Titles that the player lacks are grey: `none` is 0 and `activate` 1, while `wear` and
    // `takeOff` are higher.
    this.grpFilter.filters = op <= TitleOp.activate ? ColorUtil.FILTER_GRAY : null;
    this.red.visible = op === TitleOp.activate && ComUtil.checkItemIsEnough(cost?.[0], false);
    this.state.visible = op === TitleOp.takeOff;
    this.imgTag.visible = tag === 1;
  }
}

linkModel.register(Module.title, { openView: TitleView });
