/*
 * Shows one card in a popup, with its present attributes beside those of the next star, and sends
 * the request to activate or raise it. onOpen keeps the row, and draw reads star, cost and
 * attributes from cardModel afresh on opening and at both change events, so the view stores no
 * star of its own. raise changes no star itself: it checks the cost, sets cardModel.isActUp and
 * sends.
 */
import { lanTxt, MovieClip, observer, purchase } from '#pub';
import { PropUtil } from '#core/player/PropUtil';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { drawCardFace } from './cardFace.ts';
import { CARD_RED, cardItemOf, cardModel } from './CardModel.ts';
import { CARDS_CHANGED, HELD_CARDS_CHANGED } from './events.ts';
import { IntrodeHengChengView } from './IntrodeHengChengView.ts';
import type { CardRow } from './tables.ts';

const Step = { activate: 1, raise: 2 } as const;
/** The groups whose cards can't be made of chips. */
const WITHOUT_CHIPS: readonly number[] = [1, 2];

/** A card with the cost and the gain of its next star. */
export class IntrodeGodInfoView extends View('IntrodeGodInfoSkin') {
  private row!: CardRow;

  override onOpen(row: CardRow): void {
    this.row = row;
    // The flag lives in cardModel and outlasts the popup. If it were still set from an earlier
    // card, the first draw would play the effect.
    cardModel.isActUp = false;
    this.btnHc.visible = !WITHOUT_CHIPS.includes(row.group);
    this.currentState = this.btnHc.visible ? 'withChips' : 'whole';
    this.btnHc.clk(() => ui.popup(IntrodeHengChengView, { params: [row] }), this);
    this.btnUp.clk(this.raise, this);
    for (const event of [CARDS_CHANGED, HELD_CARDS_CHANGED]) observer.on(event, this.draw, this);
    this.draw();
  }

  private draw(): void {
    const { row, btnUp } = this;
    const active = cardModel.getCardStar(row.cardId);
    const star = active?.star ?? 0;
    const cost = cardModel.nextCost(row);
    const props = cardModel.propsAt(row, star);
    // An inactive card has star 0 here, and its gain is all that star 0 gives, for example 0>80.
    // An active card at star 1 shows 120>160. At the top star there is no cost, so no next side is
    // computed.
    const [now, next] = active
      ? [props, cost && cardModel.propsAt(row, star + 1)]
      : [PropUtil.switchPropValueZero(props), props];
    drawCardFace(this, row, star);
    this.listProp.setDataArr(PropUtil.getPropVos(now, next));
    this.costItem.visible = btnUp.visible = !!cost;
    this.grpMax.visible = !cost;
    if (cost) {
      this.costItem.setData(cost);
      this.bindRedCtrl(CARD_RED.synthesis, this.btnHc, cardItemOf(row));
    } else this.rmvRedCtrl(this.btnHc);
    btnUp.label = active ? lanTxt.k_1053 : lanTxt.k_167;
    btnUp.showEffect = cardModel.getSignerRed(row.group, row.cardId);
    if (cardModel.isActUp)
      MovieClip.playViewMc({ contianer: this.grpEff, playTp: 'tujian_jihuo', pos: { x: 0, y: 0 } });
  }

  private raise(): void {
    const { cardId } = this.row;
    const cost = cardModel.nextCost(this.row);
    if (!cost) return ui.showMsg(lanTxt.k_78);
    if (!ComUtil.checkItemIsEnough(cost)) return;
    // Set before sending, so that a draw caused by the answer already finds it. The returns above
    // leave it untouched.
    cardModel.isActUp = true;
    purchase(7200).c_7202(cardModel.getCardStar(cardId) ? Step.raise : Step.activate, cardId);
  }
}
