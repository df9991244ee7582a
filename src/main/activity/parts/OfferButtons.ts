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
  /** Holds the button with the price. */
  readonly grpBtnL: DisplayObject;
  readonly btnBuy0: ScaleButton;
  readonly imgCost: Img;
  readonly lblPrice: Label;
  /** For an offer without a price. */
  readonly btnGet: ScaleButton;
  readonly imgHas: DisplayObject;
}

/**
 * The buttons of an offer that gives way to the next one when it is bought. A tap right after that does nothing: the player
 * doesn't mean to buy the next one, too.
 */
export class OfferButtons {
  private offer: Offer | undefined;
  private readonly next = new Surprise();

  constructor(private readonly parts: OfferParts) {}

  /** For the `onOpen` of the view that has the buttons. */
  listen(owner: Component): void {
    for (const button of [this.parts.btnBuy0, this.parts.btnGet])
      button.clk(() => void (this.next.isFresh || this.offer?.take()), owner);
  }

  show(offer: Offer | undefined): void {
    this.next.shows(offer);
    this.offer = offer;
    if (!offer) return;
    showPrice(this.parts.imgCost, this.parts.lblPrice, offer.cfg.cost);
    this.update();
  }
  /** The player may have reached the goal meanwhile. */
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
