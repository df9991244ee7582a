import type { DisplayObject, Img, Label } from '#engine';
import { type CostSource, firstCost } from '#core/items/costs';
import { Surprise } from '#core/util/Surprise';
import type { Component } from '#core/views/Component';
import type { ScaleButton } from '#common/controls/ScaleButton';
import { ActivityStateType } from '../ActivityType.ts';
import { showPrice } from './goods.ts';

interface Offer {
  readonly state: number;
  readonly cfg: { readonly cost?: CostSource };
  canBuy(): boolean;
  take(): void;
}
interface OfferParts {
  /** Contains the button with the price. */
  readonly grpBtnL: DisplayObject;
  readonly btnBuy0: ScaleButton;
  readonly imgCost: Img;
  readonly lblPrice: Label;
  /** Shown for an offer without a price. */
  readonly btnGet: ScaleButton;
  readonly imgHas: DisplayObject;
}

/**
 * The buttons of an offer that the next offer replaces once it is bought. A tap right after that does nothing: the
 * player doesn't mean to buy the next offer, too.
 */
export class OfferButtons {
  private offer: Offer | undefined;
  private readonly surprise = new Surprise();

  constructor(private readonly parts: OfferParts) {}

  /** For the `onOpen` of the view with the buttons. */
  listen(owner: Component): void {
    for (const button of [this.parts.btnBuy0, this.parts.btnGet])
      button.clk(() => void (this.surprise.isFresh || this.offer?.take()), owner);
  }

  show(offer: Offer | undefined): void {
    this.surprise.shows(offer);
    this.offer = offer;
    if (!offer) return;
    showPrice(this.parts.imgCost, this.parts.lblPrice, offer.cfg.cost);
    this.update();
  }
  /** Call this when the player may have reached the goal. */
  update(): void {
    const { offer } = this;
    if (!offer) return;
    const { grpBtnL, btnBuy0, btnGet, imgHas } = this.parts;
    const isTaken = offer.state === ActivityStateType.Complete;
    const hasPrice = !!firstCost(offer.cfg.cost);
    grpBtnL.visible = !isTaken && hasPrice;
    btnGet.visible = !isTaken && !hasPrice;
    imgHas.visible = isTaken;
    btnBuy0.showEffect = btnGet.showEffect = offer.canBuy();
  }
}
