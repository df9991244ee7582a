import { CDUtil, lanTxt } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { svrTmModel } from '#core/time/SvrTmModel';
import { BRIEF, Surprise } from '#core/util/Surprise';
import type { ViewClass } from '#core/views/ShowOpt';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { getBuffCfgs } from '../skill/rows.ts';
import type { BuffShop } from './BuffShop.ts';
import { CrossBuyBuffView } from './CrossBuyBuffView.ts';

/**
 * A buff that the player buys with a tap, even while it is still active. The display that has the cell sets its `shop`.
 */
export class CrossBuffGridView extends View('CrossBuffGridSkin') {
  shop: BuffShop | null = null;
  protected _buffId = 0;
  /** Asks before it buys. */
  protected readonly question: ViewClass<CrossBuyBuffView> = CrossBuyBuffView;
  /** A double tap would pay twice for the same time. */
  private readonly purchase = new Surprise(BRIEF);

  override onOpen(): void {
    this.clk(this.onTap, this);
  }
  override destroy(): void {
    this._buffId = 0;
    CDUtil.ins.remove(this.txtTime);
  }

  /** `endTime` is the server's. */
  setData(buffId: number, endTime = 0): void {
    const { imgIcon, imgMask, imgZs, txtTime } = this;
    const [buff] = getBuffCfgs(buffId);
    this.purchase.shows(endTime);
    const remaining = (endTime - svrTmModel.serverTime) / 1000;
    this._buffId = buffId;
    imgIcon.source = buff ? ResNameUtil.getSkilIcon(buff.icon ?? buffId) : null;
    CDUtil.ins.remove(txtTime);
    imgMask.visible = remaining > 0;
    const price = imgMask.visible ? 0 : (this.shop?.getBuffCost(buffId) ?? 0);
    imgZs.source = price ? ResNameUtil.getItemIconById(1) : null;
    imgZs.visible = imgZs.inLayout = price > 0;
    if (imgMask.visible) CDUtil.ins.addTxt(txtTime, remaining, this.onTimeEnd, this, lanTxt.k_1851);
    else txtTime.text = price || lanTxt.k_1852;
  }
  protected onTimeEnd(): void {
    this.setData(this._buffId);
  }

  protected onTap(): void {
    const { _buffId: id, shop } = this;
    if (!id || !shop) return;
    if (!shop.buffLogin) {
      ui.popup(this.question, { params: [id, shop] });
    } else if (!this.purchase.isFresh) {
      this.purchase.happens();
      shop.buyBuff(id);
    }
  }
}
