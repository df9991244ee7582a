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

const AGAIN = 10_000;
/** Below that there is nothing to collect. */
const LEAST = 60;

interface Line {
  readonly row: ManorBuildRow;
  readonly seconds: number;
}

/** What the manor has yielded since the last harvest. From the main screen's tip it also leads to the manor. */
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
    loopMgr.loop(this.draw, this, AGAIN, true);
  }

  private draw(): void {
    const [seconds, most] = manorModel.getAccumulated();
    const income = manorModel.getPeerageYield(seconds).filter(({ value }) => value > 0);
    const buildings = config.manorbuild?.list.filter(({ id }) => id !== HALL) ?? [];
    const times = [seconds, most].map((time) => DateUtil.getTimeStrHMS(time));
    this.lblTime.textFlow = fill(lanTxt.manorAccumulated, times);
    this.barTime.setValue(seconds, most, false, false);
    this.list.setDataArr(buildings.map((row): Line => ({ row, seconds })));
    this.listJW.setDataArr(gridModel.getKnownGridVos(income));
    this.lblNoJW.visible = !income.length;
    this.btnGet.showEffect = seconds >= most;
  }

  private harvest(): void {
    if (manorModel.getAccumulated()[0] < LEAST) return ui.showMsg(lanTxt.manorNothing);
    if (request(11_650).c_11656()) this.close();
  }
}

/** A building, and what it has yielded. */
export class ManorHarvestRender extends Row('ManorHarvestRenderSkin')<Line> {
  protected override dataChanged(): void {
    const { row, seconds } = this.data;
    const [first] = row.reward;
    const isBuilt = manorModel.checkBuildOpen(row.id);
    this.imgJz.source = `btn_fun_409_${row.id}_png`;
    this.imgIcon.source = first ? ResNameUtil.getItemIconById(first.key) : null;
    this.lblRwd.visible = isBuilt;
    this.lblNotOpen.visible = !isBuilt;
    this.lblRwd.text = StringUtil.getDigitString(manorModel.getYield(seconds, row.id)[0]?.value ?? 0);
  }
}
