/*
 * Lets the player leaf through all VIP packs with three reused cards, by tapping a side card,
 * swiping or tapping a dot. `position` is the index of the pack in the centre, and show fills the
 * cards and dots from it. Changes of level, gifts or currency fetch the packs again and keep the
 * position.
 */
import { Ev, type TouchEvent } from '#engine';
import { objPool, observer } from '#pub';
import { VipDianView } from '#common/controls/lists/VipDianView';
import { CURRENCY_CHANGED, VIP_CHANGED } from '#core/events';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import { Carousel, CENTRE } from './Carousel.ts';
import { VIP_GIFTS_CHANGED } from './events.ts';
import { VipGiftPacRderView } from './VipGiftPacRderView.ts';
import { type VipGift, vipModel } from './VipModel.ts';

/** The least distance of a swipe that moves the cards. */
const MIN_SWIPE = 100;

/** The packs of the VIP levels, in a carousel. */
export class VipTeGiftView extends View('VipTeGiftSkin') {
  carousel!: Carousel<VipGiftPacRderView>;
  private gifts: readonly VipGift[] = [];
  private dots: VipDianView[] = [];
  private position = 0;
  /** Where the present touch on the cards began. */
  private touchX: number | null = null;

  override onCreate(): void {
    const cards = Array.from({ length: 3 }, () => new VipGiftPacRderView());
    this.carousel = new Carousel(this.grpCards, cards);
  }

  /**
   * `position` is an index in the pack list. When it is left out, the first pack that can be
   * bought is taken, and refresh lowers an index beyond the end.
   */
  override onOpen(position = -1): void {
    const { cards } = this.carousel;
    const first = position >= 0 ? position : vipModel.getMinGiftPacLvl();
    this.position = first >= 0 ? first : userModel.vipLv;
    for (const event of [VIP_CHANGED, VIP_GIFTS_CHANGED, CURRENCY_CHANGED])
      observer.on(event, this.refresh, this);
    // The slot is looked up at the tap, not on binding. The centre card gives a step of 0, which
    // turn ignores.
    for (const card of cards) card.clk(() => this.turn(cards.indexOf(card) - CENTRE), this);
    this.grpCards.on(Ev.BEGIN, ({ stageX }: TouchEvent) => (this.touchX = stageX), this);
    // Listens on the stage so that a swipe also counts when the finger is lifted outside the
    // cards.
    this.stage?.on(Ev.END, this.touchEnded, this);
    this.refresh();
  }
  override destroy(): void {
    this.touchX = null;
    this.carousel.settle();
    this.dropDots();
  }

  private refresh(): void {
    this.gifts = vipModel.getVipGiftList();
    this.position = Math.min(this.position, this.gifts.length - 1);
    this.dropDots();
    this.dots = this.gifts.map(() => this.grpDots.addChild(objPool.pop(VipDianView)));
    for (const dot of this.dots) dot.clk(this.dotTapped, this);
    this.show();
  }
  private dropDots(): void {
    // Emptying the array while walking through it keeps a dot from going back to the pool twice.
    // The tap handler comes off first, as the pool may hand the dot to another user.
    for (const dot of this.dots.splice(0)) {
      dot.offclk(this.dotTapped, this);
      objPool.push(dot);
    }
  }

  private show(): void {
    const { gifts, position } = this;
    if (!gifts.length) return;
    this.dots.forEach((dot, i) => (dot.currentState = i === position ? 'light' : 'dark'));
    this.carousel.cards.forEach((card, slot) => {
      card.idx = this.wrap(position + slot - CENTRE);
      card.setGiftData(gifts[card.idx]!);
    });
  }
  /**
   * Adding the length handles a step below zero: with 5 packs, -1 becomes 4 and 5 becomes 0.
   * Callers rule out an empty list, for which the remainder would be NaN.
   */
  private wrap(position: number): number {
    return (position + this.gifts.length) % this.gifts.length;
  }

  // ---- moving the cards ----

  /** Shows the next pack (1) or the one before (-1). */
  private turn(step: number): void {
    if (!step || this.carousel.isMoving || !this.gifts.length) return;
    this.position = this.wrap(this.position + step);
    // The cards travel against the step: the next pack comes in as they move the other way.
    this.carousel.move(step > 0 ? -1 : 1);
    this.show();
  }
  private touchEnded({ stageX }: TouchEvent): void {
    // A touch that began off the cards has no start, so its distance is 0. A swipe from 400 to 250
    // gives -150 and turns to the next pack.
    const distance = stageX - (this.touchX ?? stageX);
    this.touchX = null;
    if (Math.abs(distance) >= MIN_SWIPE) this.turn(-Math.sign(distance));
  }
  /**
   * Jumps straight to the pack by refilling the cards in place, without a movement.
   */
  private dotTapped({ currentTarget }: TouchEvent): void {
    if (this.carousel.isMoving) return;
    this.position = this.dots.indexOf(currentTarget as VipDianView);
    this.show();
  }
}
