/*
 * Lists the material dungeons and offers one button that sweeps them all. The sweep has a
 * condition of its own, read from `onetouch`; the label spells it out until it is met. Whether
 * anything can be swept is decided by `dayShiLianModel`, not by the rows.
 */
import { lanTxt, observer, request } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED } from '#core/events';
import { costs } from '#core/items/costs';
import { config } from '#core/tables/config';
import { conditionLines } from '#core/conditions/conditionTexts';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { dayShiLianModel } from './DayShiLianModel.ts';

/** The row of `onetouch` that says from when all dungeons are swept at once. */
const SWEEP_ALL = 6;

/** The material dungeons. */
export class DayShiLianView extends View('DayShiLianSkin') {
  private get sweepNeeds() {
    return config.onetouch.get(SWEEP_ALL)?.openParam;
  }

  override onOpen(): void {
    this.list_fuben.setDataArr(config.portDungeonType.list);
    this.btnFight.clk(this.sweepAll, this);
    observer.on(CONDITIONS_CHANGED, this.showNeeds, this, true);
  }

  private showNeeds(): void {
    const needs = conditionLines(costs(this.sweepNeeds), lanTxt.trialNeeds).join(' ');
    // The text is set even when the label is about to be hidden, because `sweepAll` shows the same
    // text as its message.
    this.lbl_saoDangDes.text = `${needs} ${lanTxt.trialSweepAll}`;
    this.lbl_saoDangDes.visible = !ModuleOpenUtil.checkOpenByCondition(this.sweepNeeds);
  }

  private sweepAll(): void {
    // The condition is tested before the entries, so a locked player learns what he lacks and not
    // that there is nothing to sweep.
    if (!ModuleOpenUtil.checkOpenByCondition(this.sweepNeeds)) ui.showMsg(this.lbl_saoDangDes.text);
    else if (dayShiLianModel.canSweep) request(2205).c_2213();
    else ui.showMsg(lanTxt.trialNothingToSweep);
  }
}
