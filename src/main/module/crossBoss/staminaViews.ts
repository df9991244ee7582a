import { Currency } from '#core/items/currencies';
import { getTimer } from '#engine';
import { CDUtil, fill, lanTxt, netSender, observer, purchase } from '#pub';
import { SteppedPurchaseView } from '#common/costs/SteppedPurchaseView';
import { PLAY_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { crossBossModel } from './CrossBossModel.ts';
import { CROSS_COUNTS_CHANGED } from './events.ts';
import { CrossCommon, CrossItem, idsOf } from './ids.ts';
import { crossNum, crossText } from './tables.ts';

const staminaOf = (): number => itemModel.getCountById(CrossItem.stamina);

/** Stamina for the battlefield. All purchases of a batch cost as much as its last one. */
export class CrossBossBuyTiliView extends View('CrossBossBuyTiliSkin', SteppedPurchaseView) {
  private readonly _max = (): number => crossNum(CrossCommon.staminaMost);

  protected get step(): number {
    return crossNum(CrossCommon.staminaStep);
  }

  override onOpen(): void {
    this.lblHint.textFlow = fill(lanTxt.k_533, this.step);
    this.lblMax.textFlow = fill(lanTxt.k_1873, this._max());
    // Each purchase raises the price of the next one.
    observer.on(CROSS_COUNTS_CHANGED, () => this.choose(this.count), this);
    super.onOpen();
  }

  protected costOf(count: number): number {
    const prices = idsOf(crossText(CrossCommon.staminaPrices));
    const price = prices[crossBossModel.crossPk.buyPhysical + count - 1] ?? prices.at(-1) ?? 0;
    return price * count;
  }
  /** Lets the count grow only while the stamina still fits below its limit. */
  protected limit(count: number): number {
    const fits = staminaOf() + count * this.step <= this._max();
    return Math.max(1, count > this.count && !fits ? this.count : count);
  }
  protected buy(cost: number): void {
    const [stamina, most] = [staminaOf(), this._max()];
    if (stamina + this.count * this.step > most) return ui.showMsg(lanTxt.k_1874, [stamina, most]);
    if (!ComUtil.checkItemIsEnough(Currency.diamond, cost, true)) return;
    if (purchase(8854).c_8855(this.count)) this.close();
  }
}

/** The stamina is used up: the player leaves soon, unless he buys some. */
export class CrossBossLeaveView extends View('CrossBossLeaveSkin') {
  override onOpen(): void {
    const { labelDisplay } = this.btnQuit;
    this.btnQuit.clk(this.quit, this);
    this.btnBuy.clk(() => {
      this.close();
      crossBossModel.crossPk.buyTili();
    }, this);
    observer.on(PLAY_CHANGED, () => this.close(), this);
    const seconds = (crossBossModel.crossPk.leaveTime - getTimer()) / 1000;
    CDUtil.ins.addTxt(labelDisplay, seconds, null, null, lanTxt.crossBossQuit);
  }
  override destroy(): void {
    if (this.btnQuit.labelDisplay) CDUtil.ins.remove(this.btnQuit.labelDisplay);
  }

  private quit(): void {
    this.close();
    netSender.c_1053();
  }
}
