/*
 * Lists the rewards that the player has missed and sells the supreme card beside them. Price and
 * tap are set once on opening, while the list and the visible parts are taken from monthCardModel
 * again at CARDS_CHANGED.
 */
import { observer } from '#pub';
import type { LoseInfo } from '#protocol/vip';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { cardPrice } from './cardTexts.ts';
import { CARDS_CHANGED } from './events.ts';
import { Card, monthCardModel } from './MonthCardModel.ts';

/** Rewards of the material dungeons that the player has missed without the supreme card. */
export class ZunAlertView extends View('ZunAlertSkin') {
  override onOpen(): void {
    this.lblPrice.text = cardPrice(Card.supreme);
    this.btn.clk(() => monthCardModel.buy(Card.supreme), this);
    observer.on(CARDS_CHANGED, this.draw, this, true);
  }

  private draw(): void {
    const { loseRwd, isSuperCard } = monthCardModel;
    this.grpEmpty.visible = !loseRwd.length;
    this.scroller.visible = loseRwd.length > 0;
    this.list.setDataArr(loseRwd);
    // Price and button give way to imgHas for an owner, so the card can't be bought from here a
    // second time.
    this.btn.visible = this.lblPrice.visible = !isSuperCard;
    this.imgHas.visible = isSuperCard;
  }
}

export class ZunAlertRender extends Row('ZunAlertRenderSkin')<LoseInfo> {
  protected override dataChanged(): void {
    this.item.setData(Number(this.data.id));
    this.lblNums.text = this.data.count;
  }
}
