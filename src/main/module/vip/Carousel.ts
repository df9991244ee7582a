import { type Container, type DisplayObject, type Point, Tween } from '#engine';
import { Bezier } from '#core/effect/Bezier';

export interface CarouselCard extends DisplayObject {
  dimmed: boolean;
}

interface Slot extends Readonly<Point> {
  readonly scale: number;
}

/** Left, centre, right. The centre is in front, and the only one that isn't dimmed. */
const SLOTS: readonly Slot[] = [
  { x: 163, y: 266, scale: 0.85 },
  { x: 300, y: 266, scale: 1 },
  { x: 437, y: 266, scale: 0.85 },
];
export const CENTRE = 1;
/** Control points of the curves on which cards move between the centre and the left or right slot. */
const LEFT_BEND = { x: 170, y: 266 };
const RIGHT_BEND = { x: 398, y: 266 };
const ANCHOR = { x: 191, y: 265 };
const MOVE_MS = 300;

/** Three cards that move around in a ring. */
export class Carousel<Card extends CarouselCard> {
  isMoving = false;
  /** The targets of the tweens that move the cards along their curves. */
  private paths: object[] = [];

  /** `cards` are always in the order of their slots. */
  constructor(
    private readonly box: Container,
    readonly cards: Card[],
  ) {
    for (const card of cards) box.addChild(card).setAnchor(ANCHOR.x, ANCHOR.y);
    this.settle();
  }

  /** Ends a move, and puts each card into its slot. */
  settle(): void {
    for (const path of this.paths.splice(0)) Tween.removeTweens(path);
    this.isMoving = false;
    this.cards.forEach((card, slot) => {
      Tween.removeTweens(card);
      const { x, y, scale } = SLOTS[slot]!;
      card.x = x;
      card.y = y;
      card.scale = scale;
      card.dimmed = slot !== CENTRE;
      this.box.setChildIndex(card, slot === CENTRE ? this.box.numChildren - 1 : 0);
    });
  }

  /** Moves each card one slot to the left (-1) or to the right (1). The card at that end moves to the other end. */
  move(direction: -1 | 1): void {
    const { cards } = this;
    this.isMoving = true;
    cards.forEach((card, from) => this.send(card, from, (from + direction + SLOTS.length) % SLOTS.length));
    if (direction < 0) cards.push(cards.shift()!);
    else cards.unshift(cards.pop()!);
  }

  private send(card: Card, from: number, to: number): void {
    const [start, target] = [{ x: card.x, y: card.y }, SLOTS[to]!];
    const crossesCentre = from !== CENTRE && to !== CENTRE;
    const usesLeft = Math.min(from, to) < CENTRE;
    const bend = crossesCentre ? target : usesLeft ? LEFT_BEND : RIGHT_BEND;
    card.dimmed = to !== CENTRE;
    if (to === CENTRE) this.box.setChildIndex(card, this.box.numChildren - 1);
    const path = { t: 0 };
    const onChange = () => {
      const { x, y } = Bezier.quadratic(path.t, start, bend, target);
      card.x = x;
      card.y = y;
    };
    this.paths.push(path);
    Tween.get<CarouselCard>(card).to({ scale: target.scale }, MOVE_MS);
    const tween = Tween.get(path, { onChange }).to({ t: 1 }, MOVE_MS, 'sineInOut');
    if (from === SLOTS.length - 1) tween.call(this.settle, this);
  }
}
