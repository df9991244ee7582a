/*
 * Shows the supreme card's privileges, rewards and price, and leads on to the popup of missed
 * rewards and to the month card. Those texts are filled once in onOpen; what depends on owning a
 * card is redone by showCards at CARDS_CHANGED. Importing the module also registers the page, so
 * that linkModel can open it for Module.supremeCard.
 */
import { Module } from '#core/jumps/modules';
import { fill, lanTxt, observer } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { buyLabel, privilegeLines } from './cardTexts.ts';
import { CARDS_CHANGED } from './events.ts';
import { Card, monthCardModel } from './MonthCardModel.ts';
import { ZunAlertView } from './ZunAlertView.ts';

/** Sells the supreme card. It also opens the month card, which has no button on the main screen once it is bought. */
export class ZunMonCardView extends View('ZunMonCardSkin') {
  override adapt = 4;

  override onOpen(): void {
    // A card without a described privilege gives an empty list here, so the page still opens and
    // sells it.
    this.listPrivilege.setDataArr(privilegeLines(Card.supreme));
    this.listReward.setDataArr(monthCardModel.privilegeOf(Card.supreme)?.reward);
    this.btnBuy.label = buyLabel(Card.supreme);
    this.btnBuy.clk(() => monthCardModel.buy(Card.supreme), this);
    this.btnLose.clk(() => ui.popup(ZunAlertView), this);
    this.btnMonth.clk(() => linkModel.doLinkTo(Module.monthCard), this);
    observer.on(CARDS_CHANGED, this.showCards, this, true);
  }

  private showCards(): void {
    const { isSuperCard, isMonthCard } = monthCardModel;
    this.btnBuy.visible = this.btnBuy.showEffect = !isSuperCard;
    this.imgHas.visible = isSuperCard;
    this.lblLose.textFlow = isSuperCard
      ? lanTxt.vipNothingMissed
      : fill(lanTxt.vipMissed, monthCardModel.getLoseTotal());
    this.lblMonth.textFlow = isMonthCard ? lanTxt.vipCardOwned : lanTxt.vipCardMissing;
  }
}

linkModel.register(Module.supremeCard, { openView: ZunMonCardView });
