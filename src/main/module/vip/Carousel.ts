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
/** What a card's way bends to, between the centre and the left, and between the centre and the right. */
const [A, B] = [
  { x: 170, y: 266 },
  { x: 398, y: 266 },
];
const ANCHOR = { x: 191, y: 265 };
const MOVE_MS = 300;

/** Three cards that change places in a ring. */
export class Carousel<Card extends CarouselCard> {
  isMoving = false;
  private ways: object[] = [];

  /** `cards` stay in the order of their slots. */
  constructor(
    private readonly box: Container,
    readonly cards: Card[],
  ) {
    for (const card of cards) box.addChild(card).setAnchor(ANCHOR.x, ANCHOR.y);
    this.settle();
  }

  /** Ends a move, and puts each card into its slot. */
  settle(): void {
    for (const way of this.ways.splice(0)) Tween.removeTweens(way);
    this.isMoving = false;
    this.cards.forEach((card, slot) => {
      Tween.removeTweens(card);
      Object.assign(card, SLOTS[slot]);
      card.dimmed = slot !== CENTRE;
      this.box.setChildIndex(card, slot === CENTRE ? this.box.numChildren - 1 : 0);
    });
  }

  /** Each card moves one slot to the left (-1) or to the right (1); the one at that end goes round. */
  move(direction: -1 | 1): void {
    const { cards } = this;
    this.isMoving = true;
    cards.forEach((card, from) => this.send(card, from, (from + direction + SLOTS.length) % SLOTS.length));
    if (direction < 0) cards.push(cards.shift()!);
    else cards.unshift(cards.pop()!);
  }

  private send(card: Card, from: number, to: number): void {
    const [start, target] = [{ x: card.x, y: card.y }, SLOTS[to]!];
    const goesRound = from !== CENTRE && to !== CENTRE;
    const bend = goesRound ? target : from + to < 2 ? A : B;
    card.dimmed = to !== CENTRE;
    if (to === CENTRE) this.box.setChildIndex(card, this.box.numChildren - 1);
    const way = { t: 0 };
    const onChange = () => Object.assign(card, Bezier.quadratic(way.t, start, bend, target));
    this.ways.push(way);
    Tween.get<CarouselCard>(card).to({ scale: target.scale }, MOVE_MS);
    const tween = Tween.get(way, { onChange }).to({ t: 1 }, MOVE_MS, 'sineInOut');
    if (from === SLOTS.length - 1) tween.call(this.settle, this);
  }
}
