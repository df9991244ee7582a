/*
 * Shows a popup with one tab for each offer that can be bought or still pays back, and below it
 * the reward, price and returns of the selected one. draw refreshes the tabs when the activities
 * change and goes on to drawOffer, which also runs alone when the player picks another tab. For a
 * bought offer drawReturns adds the time left and the next return. The offers come from
 * BuyGiftReturnCtrl, which also receives the purchase.
 */
import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { DateUtil, fill, lanTxt, observer, StringUtil } from '#pub';
import { leftTimeStr } from '#activity/timeLabel';
import { ACTIVITY_CHANGED } from '#activity/events';
import { keepText } from '#common/controls/texts/keepText';
import { costs } from '#core/items/costs';
import { priceText } from '#core/pay/offers';
import { linkModel } from '#core/jumps/LinkModel';
import type { Pair } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { BuyGiftReturnCtrl } from './BuyGiftReturnCtrl.ts';
import type { ReturnDiamondsNode } from './ReturnDiamonds.ts';

/** One day's return: the days after the purchase, and the diamonds. */
export class ReturnDiamondsInfoRender extends Row('ReturnDiamondsInfoRenderSkin')<Pair> {
  protected override dataChanged(): void {
    this.lblInfo.textFlow = fill(lanTxt.activityRechargeReturn, this.data.key);
    this.lblNum.text = String(this.data.value);
  }
}

export class ActivityRechargeBtnRender extends Row('ActivityRechargeBtnRenderSkin')<ReturnDiamondsNode> {
  protected override updateSelected(): void {
    this.imgSelect.visible = this.selected;
  }
  protected override dataChanged(): void {
    this.imgIcon.source = `${this.data.cfg.icon}_png`;
    this.imgRed.visible = false;
  }
}

/** Offers that return diamonds for some days after the purchase. */
export class ActivityReturnDiamondsView extends View('ActivityReturnDiamondsSkin') {
  override onOpen(): void {
    this.btnClose.clk(() => this.close(), this);
    this.btnBuy.clk(this.buy, this);
    this.listBtn.on(Ev.CHANGE, this.drawOffer, this);
    observer.on(ACTIVITY_CHANGED, this.draw, this);
    this.listBtn.selectedIndex = 0;
    this.draw();
  }

  private get offer(): ReturnDiamondsNode | undefined {
    return this.listBtn.selectedItem as ReturnDiamondsNode | undefined;
  }
  private draw(): void {
    const { offers } = BuyGiftReturnCtrl.ins;
    // The index is looked up in the new offers before they replace the old ones, so the selected
    // offer keeps its selection when its place changes. If A leaves A, B, C while B is selected,
    // the index goes from 1 to 0. An offer that is gone gives -1, which becomes the first tab.
    const index = Math.max(0, this.offer ? offers.indexOf(this.offer) : 0);
    this.listBtn.setDataArr(offers);
    this.listBtn.selectedIndex = index;
    for (const part of [this.grpTop, this.grpContent, this.grpCombat]) part.visible = !!offers.length;
    this.lblNone.visible = !offers.length;
    // Called directly, so the page is also redrawn when the selected index stays the same but the
    // offer's state has changed.
    this.drawOffer();
  }

  private drawOffer(): void {
    const { offer } = this;
    this.grpBtn.visible = this.grpBuyTime.visible = !!offer && !offer.isBought;
    this.grpHas.visible = !!offer?.isBought;
    if (!offer) return;
    const { reward, returns, giftRecharge, power } = offer.cfg;
    // Each step pairs a day with its diamonds: "1:500,2:500" shows 2 days and a total of 1000. The
    // day count is the last step's key, so the steps have to be listed in rising order of days.
    const steps = costs<Pair>(returns);
    this.fntDay.text = String(steps.at(-1)?.key ?? 0);
    this.fntCost.text = String(steps.reduce((sum, { value }) => sum + value, 0));
    this.listRwd.setDataArr(costs(reward));
    this.listDiamonds.setDataArr(steps);
    this.fntPower.text = String(power);
    this.fntPrice.text = priceText(giftRecharge);
    // The text is passed as a function, so each call works out the remaining time anew.
    keepText(this.lblBuyTime, () => fill(lanTxt.activityRechargeOfferEnds, offer.getLeastTimeStr()));
    if (offer.isBought) this.drawReturns(offer, steps);
  }
  private drawReturns({ buyTime, returnEndTime }: ReturnDiamondsNode, steps: readonly Pair[]): void {
    keepText(this.lblTime, () =>
      fill(lanTxt.activityRechargeReturnEnds, leftTimeStr(returnEndTime - svrTmModel.serverTime)),
    );
    const passed = DateUtil.passDay(buyTime, svrTmModel.serverTime);
    // The first step after the days already passed is the next return. With steps on days 1, 2 and
    // 3 and one day passed, this is day 2, shown as 1 day away. After the last step the label is
    // emptied.
    const next = steps.find(({ key }) => key > passed);
    this.lblNext.text = next
      ? StringUtil.substitute(lanTxt.activityRechargeNext, next.key - passed, next.value)
      : '';
  }

  private buy(): void {
    if (this.offer) BuyGiftReturnCtrl.ins.buy(this.offer);
  }
}

linkModel.register(Module.diamondReturn, { openView: ActivityReturnDiamondsView, openType: 1 });
