import { type Container, Dispatcher, Ev, Group, type ItemRenderer, type TouchEvent, Tween } from '#engine';
import { ROW_SELECTED } from '#core/views/BaseRender';

export interface CardTurnsOptions<T> {
  readonly itemCls: new () => ItemRenderer<T>;
  /** How many cards are seen: the selected one, and as many on its left as on its right. */
  readonly showNum: number;
  readonly itemW: number;
  readonly itemH: number;
  /** The cards stand in its middle. */
  readonly contain: Container;
}

const TURN = 250;
/** The scale of a card beside the middle. Each further step multiplies it again. */
const SHRINK = 0.8;
/** The distance between neighbouring cards, in widths of a card: neighbours just touch the selected one. */
const PITCH = 0.9;
/** How far a finger slides to turn the cards. */
const SWIPE = 40;

/**
 * A row of cards with the selected one large in the middle. A tap on another card or a swipe turns it; it ends at the
 * first and at the last card. Posts `ROW_SELECTED` with the item when another one is selected, and after new `data`.
 */
export class CardTurnsControl<T = unknown> extends Dispatcher {
  private readonly box = new Group();
  private readonly cards: ItemRenderer<T>[] = [];
  private rows: readonly T[] = [];
  private index = -1;
  /** Where the finger came down, as long as it may still swipe. */
  private from: number | null = null;

  constructor(private readonly options: CardTurnsOptions<T>) {
    super();
    const { showNum, itemW, itemH, contain } = options;
    const { box } = this;
    box.width = itemW * showNum;
    box.height = itemH;
    box.horizontalCenter = box.verticalCenter = 0;
    box.on(Ev.BEGIN, ({ stageX }: TouchEvent) => (this.from = stageX));
    box.on(Ev.MOVE, this.moved, this);
    for (const end of [Ev.END, Ev.END_OUTSIDE, Ev.CANCEL]) box.on(end, () => (this.from = null));
    // A turn that was under way has stopped with the screen.
    box.on(Ev.ADDED, () => this.arrange(0));
    contain.addChild(box);
  }

  /** The selected item stays selected where it is among the new ones; else the first one is. */
  get data(): readonly T[] {
    return this.rows;
  }
  set data(v: readonly T[]) {
    const kept = v.indexOf(this.selectItem as T);
    this.rows = [...v];
    for (const card of this.cards.splice(v.length)) card.removeSelf();
    v.forEach((row, i) => ((this.cards[i] ??= this.newCard(i)).data = row));
    this.select(v.length ? Math.max(0, kept) : -1, 0);
  }

  /** From 0; -1 without cards. A place beyond the ends means the card at that end. */
  get selectIndex(): number {
    return this.index;
  }
  set selectIndex(v: number) {
    const index = Math.min(Math.max(v, 0), this.rows.length - 1);
    if (index !== this.index) this.select(index, this.box.stage ? TURN : 0);
  }

  get selectItem(): T | undefined {
    return this.rows[this.index];
  }
  set selectItem(v: T | undefined) {
    const index = this.rows.indexOf(v as T);
    if (index >= 0) this.selectIndex = index;
  }

  private newCard(index: number): ItemRenderer<T> {
    const { itemCls, itemW, itemH } = this.options;
    const card = this.box.addChild(new itemCls());
    card.itemIndex = index;
    card.setAnchor(itemW / 2, itemH / 2);
    card.y = itemH / 2;
    card.clk(() => (this.selectIndex = index), this);
    return card;
  }

  private select(index: number, time: number): void {
    this.index = index;
    this.cards.forEach((card, i) => (card.selected = i === index));
    this.arrange(time);
    if (index >= 0) this.post(ROW_SELECTED, this.selectItem);
  }

  private arrange(time: number): void {
    const { box, cards, index } = this;
    const { showNum, itemW } = this.options;
    const away = (card: ItemRenderer<T>): number => Math.abs(card.itemIndex - index);
    // The nearer to the middle, the further in front.
    [...cards]
      .sort((a, b) => away(b) - away(a))
      .forEach((card, depth) => {
        const seen = away(card) <= Math.floor(showNum / 2);
        const x = box.width / 2 + (card.itemIndex - index) * itemW * PITCH;
        const place = { x, scale: SHRINK ** away(card), alpha: seen ? 1 : 0 };
        box.setChildIndex(card, depth);
        Tween.removeTweens(card);
        if (time) {
          card.visible ||= seen;
          Tween.get<ItemRenderer<T>>(card).to(place, time, 'quadOut').set({ visible: seen });
        } else Object.assign(card, place, { visible: seen });
      });
  }

  private moved({ stageX, touchPointID }: TouchEvent): void {
    const slid = stageX - (this.from ?? stageX);
    if (Math.abs(slid) < SWIPE) return;
    this.from = null;
    // Else it would end as a tap on the card under the finger.
    this.box.stage?.touch.cancel(touchPointID, this);
    this.selectIndex = this.index - Math.sign(slid);
  }
}
