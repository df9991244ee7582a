/*
 * Shows what the manor has yielded so far and lets the player collect it. Each draw reads the
 * accumulated time once and hands the same seconds to every building row, so all amounts belong to
 * one moment. The view redraws on MANOR_CHANGED and on a timer, since no event marks the passing
 * of time.
 */
import { Module } from '#core/jumps/modules';
import { DateUtil, fill, lanTxt, loopMgr, observer, request, StringUtil } from '#pub';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { MANOR_CHANGED } from './events.ts';
import { HALL, type ManorBuildRow, manorModel } from './ManorModel.ts';
import { ManorRwdView } from './ManorRwdView.ts';
import { ManorTaxView } from './ManorTaxView.ts';

const REDRAW_MS = 10_000;
/** How long the yield must accumulate before it can be collected. */
const MIN_SECONDS = 60;

/**
 * Pairs a building with the time to reckon its yield by, so that a row needn't read the clock.
 */
interface Line {
  readonly row: ManorBuildRow;
  readonly seconds: number;
}

/**
 * The manor's yield since the last harvest. When the main screen's tip opens it, it has a button that leads to the
 * manor.
 */
export class ManorHarvestView extends View('ManorHarvestSkin') {
  override onOpen(_kind = 2, isFromTip = false): void {
    this.btnGo.visible = this.btnGo.inLayout = isFromTip;
    this.btnGo.clk(() => {
      this.close();
      linkModel.doLinkTo(Module.manor);
    }, this);
    this.btnGet.clk(this.harvest, this);
    this.btnSpeed.clk(() => ui.popup(ManorTaxView), this);
    this.lblPeerage.clk(() => ui.popup(ManorRwdView), this);
    observer.on(MANOR_CHANGED, this.draw, this);
    loopMgr.loop(this.draw, this, REDRAW_MS, true);
  }

  private draw(): void {
    // The seconds stay between 0 and the limit, so the bar can't overrun.
    const [seconds, limit] = manorModel.getAccumulated();
    const income = manorModel.getPeerageYield(seconds).filter(({ value }) => value > 0);
    // The hall gets no row; the bonus of its goddesses is already part of the other buildings'
    // yields. Buildings that aren't built stay in the list and are marked as such.
    const buildings = config.manorbuild?.list.filter(({ id }) => id !== HALL) ?? [];
    const times = [seconds, limit].map((time) => DateUtil.getTimeStrHMS(time));
    this.lblTime.textFlow = fill(lanTxt.manorAccumulated, times);
    this.barTime.setValue(seconds, limit, false, false);
    this.list.setDataArr(buildings.map((row): Line => ({ row, seconds })));
    this.listJW.setDataArr(gridModel.getKnownGridVos(income));
    this.lblNoJW.visible = !income.length;
    // The seconds are capped at the limit, so this holds exactly when the yield is full.
    this.btnGet.showEffect = seconds >= limit;
  }

  /**
   * Reads the time afresh, because the one on display may be some seconds old. At 59 seconds the
   * player gets a message, at 60 the request goes out. The view stays open if the request call
   * reports no success.
   */
  private harvest(): void {
    if (manorModel.getAccumulated()[0] < MIN_SECONDS) return ui.showMsg(lanTxt.manorNothing);
    if (request(11_650).c_11656()) this.close();
  }
}

/** A building, with its yield. */
export class ManorHarvestRender extends Row('ManorHarvestRenderSkin')<Line> {
  protected override dataChanged(): void {
    const { row, seconds } = this.data;
    const [first] = row.reward;
    const isBuilt = manorModel.checkBuildOpen(row.id);
    this.imgJz.source = `btn_fun_409_${row.id}_png`;
    this.imgIcon.source = first ? ResNameUtil.getItemIconById(first.key) : null;
    this.lblRwd.visible = isBuilt;
    this.lblNotOpen.visible = !isBuilt;
    // A building that isn't built has an empty yield, which becomes 0 here. Only the first item's
    // amount is shown, to match the icon.
    this.lblRwd.text = StringUtil.getDigitString(manorModel.getYield(seconds, row.id)[0]?.value ?? 0);
  }
}
