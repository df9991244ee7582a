/*
 * Shows the tiers, the total and the countdown of the new limited offer, all read from
 * `accRechargeModel`. Opening the view requests the totals, and each arrival either draws the page
 * or empties it, depending on whether the offer runs. The model closes the view by the name
 * 'LcHaoliNewView' when the offer has ended, so a new name must be changed there too.
 */
import { Module } from '#core/jumps/modules';
import { CDUtil, lanTxt, MovieClip, netSender, observer, StringUtil } from '#pub';
import { convertRecharge } from '#activity/amounts';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { showSign } from '#common/rewards/rechargeTiers';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { accRechargeModel } from './AccRechargeModel.ts';
import { RECHARGE_TOTALS_ARRIVED } from './events.ts';
import { Kind } from './tables.ts';

const FACING_DOWN = 4;

/** The tiers of the new limited offer, under the figure of its best reward. */
export class LcHaoliNewView extends View('LcHaoliNewSkin') {
  /**
   * The path of the figure, built once from the first tier and kept for later draws; empty until
   * its body is found in the table.
   */
  private figure = '';

  override onOpen(): void {
    this.btnClose.clk(() => this.close(), this);
    observer.on(RECHARGE_TOTALS_ARRIVED, this.update, this, true);
    netSender.c_10500(Kind.newLimited);
  }

  private update(): void {
    showSign(this);
    // Also false before the totals have arrived, as the end time then counts as 0.
    if (accRechargeModel.isRunning(Kind.newLimited)) this.draw();
    else this.clear();
  }

  private draw(): void {
    const rows = accRechargeModel.lchaoliNewCfgList;
    countDownTo(this.txtTime, accRechargeModel.getEndTime(Kind.newLimited), lanTxt.k_1928, () =>
      this.close(),
    );
    this.txtRecharge.text = String(convertRecharge(accRechargeModel.getRechargeRmb(Kind.newLimited)));
    this.list.setDataArr(rows);
    const body = rows[0]?.showRes;
    if (!this.figure && body && config.resBody?.get(body))
      this.figure = StringUtil.substitute(ResNameUtil.getResPath(body, userModel.sex), 'stand', FACING_DOWN);
    MovieClip.addDisplayMc(this.grpEff, { url: this.figure, pos: { x: 0, y: 100 } }, true);
  }

  private clear(): void {
    // The countdown goes first, or it could write into the text that is emptied next.
    CDUtil.ins.remove(this.txtTime);
    this.txtTime.text = this.txtRecharge.text = this.figure = '';
    MovieClip.addDisplayMc(this.grpEff, null, false);
    this.list.setDataArr([]);
  }
  override destroy(): void {
    this.clear();
  }
}

linkModel.register(Module.newLimitedRecharge, { openView: LcHaoliNewView, openType: 1 });
