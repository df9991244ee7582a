/*
 * Offers the cards of a pass, in one view for classic seasons and another for honour seasons. Both
 * take the price from the model's order ids, redraw it when a season arrives, and leave the
 * purchase to `buyCard`, whose result decides whether a view closes. The list of advantages is
 * worked out from the player's present level, so it can change while the offer is open.
 */
import { Ev } from '#engine';
import { fill, lanTxt, type Markup, markup, observer } from '#pub';
import { ActivityUtils } from '#activity/ActivityUtils';
import { gridModel } from '#core/items/GridModel';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { PASS_CHANGED } from './events.ts';
import { type CardKind, PASS_EXP, TokenType } from './tables.ts';
import { tokenTaskModel } from './TokenTaskModel.ts';

/** The advantages of a card, one on each line. */
function advantagesOf(kind: CardKind): Markup {
  // Only the first extra reward is looked at; the line appears if that is experience.
  const [extra] = tokenTaskModel.getTokenExtraReward(kind) ?? [];
  const lines = [markup(lanTxt.k_1843)];
  if (extra?.key === PASS_EXP) {
    const levels = tokenTaskModel.getLevelsByExp(extra.value);
    const name = gridModel.getIdCfg(extra.key)?.name ?? '';
    // Near the last level fewer levels are promised, such as five at level 45 of 50. If the points
    // complete none, their amount is shown instead.
    lines.push(levels > 0 ? fill(lanTxt.k_1844, levels) : fill(lanTxt.k_1846, name, extra.value));
  }
  lines.push(markup(lanTxt.k_1965));
  return markup(lines.map((line) => line.markup).join('\n'));
}

/** Offers the two cards of a classic season. Lies over the page with the levels. */
export class TokenBuyCardView extends View('TokenBuyCardSkin') {
  override onOpen(): void {
    this.lblInfo.textFlow = markup(lanTxt.k_1699);
    this.lblInfo.on(Ev.LINK, this.follow, this);
    this.btnBuy0.clk(() => this.buy(TokenType.Middle), this);
    this.btnBuy1.clk(() => this.buy(TokenType.Senior), this);
    this.btnBack.clk(this.back, this);
    observer.on(PASS_CHANGED, this.draw, this);
    this.draw();
  }

  private draw(): void {
    const cards = [
      [TokenType.Middle, this.lblValue0, this.lblRwd0],
      [TokenType.Senior, this.lblValue1, this.lblRwd1],
    ] as const;
    for (const [kind, price, gains] of cards) {
      const rechargeId = tokenTaskModel.rechargeIdOf(kind);
      // Without an order id the label keeps the text it has.
      if (rechargeId > 0) price.text = ActivityUtils.getRealCashExtByRechargeId(rechargeId);
      gains.textFlow = advantagesOf(kind);
    }
  }
  private buy(kind: CardKind): void {
    // A refused purchase leaves the hub open.
    if (tokenTaskModel.buyCard(kind)) ui.closeByName('TokenTaskMainView');
  }

  private follow({ data }: { readonly data?: unknown }): void {
    if (data === 'recharge') ActivityUtils.linkToRechargeActivity();
    else if (data === 'vip') linkModel.linkToVip();
  }
  private back(): void {
    // The parent has to be hidden first, because the view loses it when it removes itself.
    if (this.parent) this.parent.visible = false;
    this.removeSelf();
  }
}

/** Offers the only card of an honour season. */
export class TokenNewBuyCardView extends View('TokenNewBuyCardSkin') {
  override onOpen(): void {
    this.lblTips.textFlow = markup(lanTxt.k_1699);
    this.btnBuy.showEffect = true;
    // Closes only after a successful order. If the season has run out, the popup stays.
    this.btnBuy.clk(() => tokenTaskModel.buyCard(TokenType.Senior) && this.close(), this);
    this.btnClose.clk(() => this.close(), this);
    observer.on(PASS_CHANGED, this.showPrice, this);
    this.showPrice();
  }
  private showPrice(): void {
    const { RechargeId1 } = tokenTaskModel;
    if (RechargeId1 > 0)
      this.btnBuy.label = `${fill(lanTxt.k_126, ActivityUtils.getRealCashExtByRechargeId(RechargeId1))}`;
  }
  override destroy(): void {
    this.btnBuy.showEffect = false;
  }
}
