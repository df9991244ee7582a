/*
 * Puts a question about a purchase to the player, with the number of purchases that his VIP level
 * still leaves him. The caller hands over a `FunctionVO`, which this view owns from then on: a yes
 * executes it, and `destroy` recycles it however the view is closed.
 */
import { Module } from '#core/jumps/modules';
import { fill, type FunctionVO, lanTxt, Markup, markup } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { vipModel } from '#module/vip/VipModel';
import { escortModel } from './EscortModel.ts';

/** Asks before a purchase. `buy` is called for a yes; its first parameter is the text of the question. */
export class EscortCostTipView extends View('EscortCostTipSkin') {
  private buy: FunctionVO | null = null;

  override onOpen(buy: FunctionVO | null = null): void {
    const question = buy?.param[0];
    const { vip, buyTimes } = vipModel.addDragonNum();
    this.buy = buy;
    this.LblMsg.textFlow = question instanceof Markup ? question : markup(question as string);
    this.qwts.textFlow = markup(lanTxt.k_916);
    // With 5 purchases allowed and 3 made, 2 are left. The floor of 0 keeps a negative number off
    // the screen.
    this.txtMsg.textFlow = fill(lanTxt.k_917, vip, Math.max(0, buyTimes - escortModel.buyTimes));
    this.btnCancel.clk(() => this.close(), this);
    this.btnSure.clk(this.agree, this);
    this.qwts.clk(this.toVip, this);
  }
  override destroy(): void {
    this.buy?.recycle();
    this.buy = null;
  }

  private agree(): void {
    // Must run before `close`, since `destroy` recycles the callback and drops it.
    this.buy?.exec();
    this.close();
  }
  /**
   * Leaves for the VIP screen without buying; if that module is still locked, the question stays
   * open.
   */
  private toVip(): void {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.vip, true)) return;
    ui.closeAllPopup();
    linkModel.linkToVip();
  }
}
