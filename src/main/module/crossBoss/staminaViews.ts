import { getTimer } from '#engine';
import { CDUtil, fill, lanTxt, netSender, observer, purchase } from '#pub';
import { StepPurchase } from '#common/costs/StepPurchase';
import { PLAY_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { crossBossModel } from './CrossBossModel.ts';
import { CROSS_COUNTS_CHANGED } from './events.ts';
import { CrossCommon, CrossItem, idsOf } from './ids.ts';
import { crossNum, crossText } from './tables.ts';

const staminaOf = (): number => itemModel.getCountById(CrossItem.stamina);

/** Sells stamina for the battlefield. All purchases of a batch cost as much as its last one. */
export class CrossBossBuyTiliView extends View('CrossBossBuyTiliSkin', StepPurchase) {
  private get most(): number {
    return crossNum(CrossCommon.staminaMost);
  }
  protected override get step(): number {
    return crossNum(CrossCommon.staminaStep);
  }

  override onOpen(): void {
    this.lblHint.textFlow = fill(lanTxt.k_533, this.step);
    this.lblMax.textFlow = fill(lanTxt.k_1873, this.most);
    // Each purchase raises the price of the next one.
    observer.on(CROSS_COUNTS_CHANGED, () => this.choose(), this);
    super.onOpen();
  }

  private fits(steps: number): boolean {
    return staminaOf() + steps * this.step <= this.most;
  }
  /** At least one, and more only while the stamina still fits below its limit. */
  protected override allowed(steps: number): number {
    return Math.max(1, steps > this.steps && !this.fits(steps) ? this.steps : steps);
  }
  protected override priceOf(steps: number): number {
    const prices = idsOf(crossText(CrossCommon.staminaPrices));
    const price = prices[crossBossModel.crossPk.buyPhysical + steps - 1] ?? prices.at(-1) ?? 0;
    return price * steps;
  }
  protected override mayBuy(steps: number): boolean {
    const fits = this.fits(steps);
    if (!fits) ui.showMsg(lanTxt.k_1874, [staminaOf(), this.most]);
    return fits;
  }
  protected override buy(steps: number): boolean {
    return purchase(8854).c_8855(steps);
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
