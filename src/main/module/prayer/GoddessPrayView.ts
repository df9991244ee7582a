import { Currency } from '#core/items/currencies';
import { Module } from '#core/jumps/modules';
import {
  AppConfig,
  DbCreateItem,
  fill,
  isWaiting,
  lanTxt,
  MovieClip,
  observer,
  purchase,
  StringUtil,
  ColorUtil,
} from '#pub';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { CURRENCY_CHANGED, VIP_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { PRAYER_CHANGED } from './events.ts';
import { prayModel } from './PrayModel.ts';

/** Under this id the player's "don't ask again" is kept. */
const PRICE_QUESTION = 7;

/** Prayers to the moon goddess, which give gold. The first ones of each day are free, further ones cost diamonds. */
export class GoddessPrayView extends View('GoddessPraySkin') {
  private goddess: DbCreateItem | null = null;

  override onCreate(): void {
    this.lblGo.textFlow = fill('<u>{0}</u>', this.lblGo.text);
    this.grpBg.mask = this.spMask;
  }

  override onOpen(): void {
    this.btnExplain.visible = !AppConfig.iosHide;
    this.lblGo.visible = !AppConfig.hideWxIosRmb;
    this.btnPray.clk(() => void this.pray(), this);
    this.lblGo.clk(() => linkModel.doLinkTo(Module.vip), this);
    this.btnExplain.clk(() => ui.popup(ExplainPlayView, { params: [Module.prayer] }), this);
    this.goddess ??= DbCreateItem.get('yueliangnvshen');
    this.grpGod.addChild(this.goddess);
    for (const event of [PRAYER_CHANGED, VIP_CHANGED]) observer.on(event, this.draw, this);
    observer.on(CURRENCY_CHANGED, (id: number) => id === Currency.diamond && this.draw(), this);
    this.draw();
  }
  override destroy(): void {
    this.goddess?.removeSelf();
    this.goddess?.dispose();
    this.goddess = null;
  }

  private draw(): void {
    if (!prayModel.currentCfg) return;
    const { price, isFree, prayNum, maxNum, prayRed } = prayModel;
    const { lblCost, grpCost } = this;
    const [red, green] = [ColorUtil.RED_S, ColorUtil.GREEN_S];
    lblCost.textFlow = fill(
      '<font color="{0}">{1}</font>',
      itemModel.getCountById(Currency.diamond) >= price ? green : red,
      price,
    );
    this.lblCount.textFlow = StringUtil.getLimitNumStr(prayNum, maxNum, true, red, green);
    this.lblNum.text = prayModel.nextReward;
    this.lblTime.text = prayModel.resetTimeStr;
    MovieClip.addDisplayMc(this.grpBtnEff, { url: 'welfare_qfbtn', scale: 1.25 }, prayRed);
    grpCost.visible = grpCost.inLayout = !isFree;
    this.imgBtnName.source = isFree ? 'nsqf_btn_01mfqf_png' : 'nsqf_btn_02zsqf_png';
    this.progressView.draw();
  }

  private async pray(): Promise<void> {
    const { currentCfg, price } = prayModel;
    // The price of the next prayer is known only after the last one has been answered.
    if (!currentCfg || isWaiting('c_4317')) return;
    if (prayModel.isUsedUp) ui.showMsg(lanTxt.k_527);
    else if (prayModel.isFree) this.send();
    else if (await ui.ask(fill(lanTxt.k_452, price), PRICE_QUESTION)) {
      // While the question was open, midnight or a late answer may have changed the price.
      if (prayModel.price !== price || prayModel.isFree) return this.pray();
      if (ComUtil.checkItemIsEnough(currentCfg.cost)) this.send();
    }
  }
  private send(): void {
    // Waits for the message with the gold, as only a prayer causes it. The state is also sent after other changes.
    purchase(4321).c_4317();
  }
}
