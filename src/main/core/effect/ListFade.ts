import {
  type DisplayObject,
  Ev,
  type List,
  Scroller,
  type ScrollPolicy,
  Tween,
  VerticalLayout,
} from '#engine';

const RISE = 300;
const STEP = 90;
const running = new WeakMap<List, ListFade>();

/** Lets a list's rows rise into their places. Until they are there, the list neither scrolls nor takes touches. */
export class ListFade {
  private readonly scroller: Scroller | null;
  private readonly policies: readonly [ScrollPolicy, ScrollPolicy] | null;
  private readonly touchable: boolean;
  private readonly rows: readonly DisplayObject[];

  private constructor(private readonly list: List) {
    this.rows = seenRows(list);
    const { parent } = list;
    this.scroller = parent instanceof Scroller ? parent : null;
    this.policies = this.scroller && [this.scroller.horizontal, this.scroller.vertical];
    this.touchable = list.touchChildren;
  }

  static play(list: List): void {
    // An entrance that is still running must first restore scrolling and touches.
    running.get(list)?.end();
    list.settle();
    const fade = new ListFade(list);
    if (fade.rows.length && list.stage) fade.begin();
  }

  private begin(): void {
    const { list, rows } = this;
    running.set(list, this);
    list.once(Ev.REMOVED, this.end, this);
    this.block();
    const start = list.height + list.scrollV;
    for (const [i, row] of rows.entries()) {
      const { y } = row;
      row.y = start;
      const rise = Tween.get(row)
        .wait(i * STEP)
        .to({ y }, RISE, 'quadOut');
      if (i === rows.length - 1) rise.call(this.end, this);
    }
  }

  private block(): void {
    this.list.touchChildren = false;
    if (this.scroller) this.scroller.horizontal = this.scroller.vertical = 'off';
  }

  private end(): void {
    const { list, scroller, policies } = this;
    running.delete(list);
    list.off(Ev.REMOVED, this.end, this);
    for (const row of this.rows) Tween.removeTweens(row);
    // The rows may have stopped on their way: the layout puts them into their places.
    list.layoutChanged();
    list.touchChildren = this.touchable;
    if (scroller && policies) [scroller.horizontal, scroller.vertical] = policies;
  }
}

function seenRows(list: List): DisplayObject[] {
  const gap = list.layout instanceof VerticalLayout ? list.layout.gap : 0;
  const top = list.scrollV + gap;
  const bottom = list.scrollV + list.height;
  return list.children.filter((row) => row.y + row.height > top && row.y < bottom).sort((a, b) => a.y - b.y);
}
