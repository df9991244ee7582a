/*
 * Tests lists of rows through taps, scrolls, new items and single frames, both with every row kept
 * and with rows recycled. Most tests get a filled list on a stage from `listOf`, act on it, and
 * compare the rows in view, as `names` reads them, with what the sizes predict. `Row` counts its
 * constructions and notes each fill in static fields that all tests share, so `listOf` resets
 * them. Expected numbers rest on rows 40 high without a gap in a view of 200, unless a test sets
 * other sizes.
 */
import * as fc from 'fast-check';
import { expect, test } from 'vitest';
import {
  Ev,
  HorizontalLayout,
  ItemRenderer,
  type ItemTap,
  Label,
  List,
  ListCollection,
  SpareRows,
  Stage,
  stepFrame,
  TileLayout,
} from '../index.ts';

interface Item {
  name: string;
  high?: number;
}

class Row extends ItemRenderer<Item> {
  static made = 0;
  static drawn: string[] = [];
  readonly text = this.addChild(new Label());
  constructor() {
    super();
    Row.made++;
    this.width = 100;
    this.height = 40;
  }
  /**
   * Noting the name on each fill lets a test tell a row that was filled again from one that was
   * merely moved.
   */
  protected override dataChanged(): void {
    Row.drawn.push(this.data.name);
    this.text.text = this.data.name;
    this.height = this.data.high ?? 40;
  }
  /**
   * Needed beside the setter: a subclass that overrides only one half of an accessor pair hides
   * the inherited other half, and `selected` would read as undefined.
   */
  override get selected(): boolean {
    return super.selected;
  }
  override set selected(v: boolean) {
    // Read before the assignment, because afterwards the old state is gone. So event 47 comes only
    // on the step from unselected to selected, not when true is set again.
    const told = v && !super.selected;
    super.selected = v;
    if (told) this.post(47, this.data.name, true);
  }
}

const items = (n: number): Item[] => Array.from({ length: n }, (_, i) => ({ name: `n${i}` }));

/** A list with room for 200 pixels of rows, as a scroller holds it. */
function listOf(n: number, virtual = false): List<Item> {
  const list = new Stage().addChild(new List<Item>());
  Row.made = 0;
  // Without a gap, row i starts at i * 40, which the expected scroll places count on.
  Object.assign(list.layout!, { gap: 0 });
  list.itemRenderer = Row;
  list.useVirtualLayout = virtual;
  list.width = 100;
  list.height = 200;
  list.scrollEnabled = true;
  list.setDataArr(items(n));
  stepFrame();
  // Emptied after the first frame, so that it holds only the fills that a test itself causes.
  Row.drawn = [];
  return list;
}
/**
 * Sorted by place, since the order of children in a recycling list needn't match it. A row that
 * only touches an edge of the view is left out, and the label is read rather than the data, to
 * show what was really filled in.
 */
const names = (list: List<Item>) =>
  list.children
    .filter((c) => c.y + c.height > list.scrollV && c.y < list.scrollV + 200)
    .sort((a, b) => a.y - b.y)
    .map((c) => (c as Row).text.text);

test("a tap selects the row, whose own event comes with its item, and then comes the list's event", () => {
  const list = listOf(3);
  const heard: unknown[] = [];
  list.on(47, (e) => heard.push([e.data, list.selectedItem!.name]));
  list.on(Ev.ITEM_TAP, ({ data }: { data: ItemTap<Item> }) =>
    heard.push([data.item.name, data.itemIndex, data.itemRenderer === list.rowAt(1)]),
  );
  list.stage!.touch.tap(10, 50);
  // Both taps at 50 hit row 1, which spans 40 to 80. The second finds it selected already, so
  // event 47 stays away while the tap is still told.
  list.stage!.touch.tap(10, 50);
  expect(heard).toEqual([
    ['n1', 'n1'],
    ['n1', 1, true],
    ['n1', 1, true],
  ]);
});

test('refreshed rows keep the selection, other items end it', () => {
  const list = listOf(3);
  const data = list.dataProvider!;
  list.selectedIndex = 1;
  data.source[2]!.name = 'other';
  data.refresh();
  expect(names(list)).toEqual(['n0', 'n1', 'other']);
  expect((list.children as Row[]).map(({ selected }) => selected)).toEqual([false, true, false]);
  data.source = items(2);
  // Still three rows made: the two items reuse the first rows, and the third row is set aside.
  expect([names(list), list.selectedIndex, Row.made]).toEqual([['n0', 'n1'], -1, 3]);
});

test('class and layout of the rows can change at any time', () => {
  const list = new List<Item>();
  list.dataProvider = new ListCollection(items(2));
  list.itemRendererSkinName = { w: 10, h: 10, kids: [] };
  // Two rows of 10 and a space of 6 between them, as this list keeps the layout's own gap.
  expect([list.height, list.rowAt(0)!.width]).toEqual([26, 10]);
  list.itemRenderer = Row;
  expect([list.rowAt(1) instanceof Row, list.numChildren]).toEqual([true, 2]);
});

test.each<[string, boolean | number, string[], number]>([
  ['nothing asked for', false, ['n9', 'n5', 'n1'], -1],
  ['the old item is there', true, ['n9', 'n5', 'n1'], 2],
  ['the old item is gone', true, ['n9', 'n8', 'n7'], 1],
  ['it is gone and its place too', true, ['n9'], -1],
  ['a number', 0, ['n9', 'n5'], 0],
])('setDataArr when %s', (_when, reset, next, selected) => {
  const list = listOf(3);
  list.selectedIndex = 1;
  const one = list.selectedItem!;
  list.setDataArr(
    next.map((name) => (name === 'n1' ? one : { name })),
    reset,
  );
  expect(list.selectedIndex).toBe(selected);
});

test.each([false, true])('scrollToIndex brings a row into view and no further (recycled: %s)', (virtual) => {
  const list = listOf(20, virtual);
  const taps: number[] = [];
  list.on(Ev.ITEM_TAP, (e) => taps.push(e.data.itemIndex));
  list.scrollToIndex(3);
  expect(list.scrollV).toBe(0);
  list.scrollToIndex(3, -1, true);
  expect(list.scrollV).toBe(120);
  list.scrollToIndex(19);
  // Row 19 ends at 800, so its bottom meets that of the view at 800 - 200 = 600.
  expect([list.scrollV, names(list)[4]]).toEqual([600, 'n19']);
  list.scrollToIndex(0, 100);
  stepFrame(50);
  expect(list.scrollV).toBeGreaterThan(0);
  stepFrame(100);
  expect(list.scrollV).toBe(0);
  list.scrollToIndex(20);
  // Each valid call tells a tap, even the first, which doesn't scroll. Index 20 is past the end
  // and does nothing.
  expect(taps).toEqual([3, 3, 19, 0]);
});

test('a recycling list makes rows for what is seen and draws only what is new in a scroll step', () => {
  const list = listOf(1000, true);
  expect([Row.made, list.contentHeight]).toEqual([6, 40_000]);
  expect(names(list)).toEqual(['n0', 'n1', 'n2', 'n3', 'n4']);
  list.scrollV = 20_050;
  Row.drawn = [];
  list.scrollV = 20_090;
  stepFrame();
  // At 20050 rows 501 to 506 are in view, at 20090 rows 502 to 507. The row of 501 can thus serve
  // for 507, the only one filled.
  expect([names(list), Row.drawn, Row.made]).toEqual([
    ['n502', 'n503', 'n504', 'n505', 'n506', 'n507'],
    ['n507'],
    6,
  ]);
});

test('a recycled row reacts once to its selection, and rowAt also gives rows that are out of view', () => {
  const list = listOf(1000, true);
  const heard: string[] = [];
  list.on(47, (e) => heard.push(e.data));
  list.selectedIndex = 2;
  list.scrollV = 8000;
  list.scrollV = 0;
  expect([heard, (list.rowAt(2) as Row).selected, list.rowAt(900)!.y]).toEqual([['n2'], true, 36_000]);
});

test('rows of different heights do not move what the player looks at', () => {
  const list = listOf(0, true);
  list.setDataArr(items(100).map((item, i) => ({ ...item, high: i % 2 ? 60 : 40 })));
  list.scrollV = 2000;
  stepFrame();
  const row = list.children.find((c) => c.y > list.scrollV)!;
  const { name } = (row as Row).data;
  const before = row.y - list.scrollV;
  list.scrollV -= 30;
  stepFrame();
  const same = list.children.find((c) => (c as Row).data.name === name)!;
  // Places may shift when a row above turns out larger or smaller than assumed, so the distance to
  // the top of the view is compared: scrolling up by 30 must add exactly 30.
  expect(same.y - list.scrollV).toBe(before + 30);
  for (const row of list.children as Row[]) {
    const next = (list.children as Row[]).find((r) => r.itemIndex === row.itemIndex + 1);
    if (next) expect(next.y).toBe(row.y + row.height);
  }
});

test.each([
  [new HorizontalLayout(), 'scrollH', 6],
  [Object.assign(new TileLayout(), { requestedColumnCount: 3 }), 'scrollV', 18],
] as const)('recycling works in rows and tiles too', (layout, axis, most) => {
  const list = listOf(0, true);
  list.layout = Object.assign(layout, { gap: 0 });
  list.width = 500;
  list.setDataArr(items(300));
  stepFrame();
  list[axis] = 1000;
  stepFrame();
  // Columns are 100 wide, so 1000 / 100 = 10. With tiles, 1000 / 40 = 25 lines of three lie above,
  // and 25 * 3 = 75.
  const index = axis === 'scrollH' ? 10 : 75;
  expect(list.numChildren).toBeLessThanOrEqual(most);
  const row = list.rowAt(index)!;
  expect([row.x - list.scrollH, row.y - list.scrollV]).toEqual([0, 0]);
});

test('an empty list of tiles takes no room, whatever its gap', () => {
  const list = listOf(0, true);
  list.layout = Object.assign(new TileLayout(), { horizontalGap: 4 });
  // Taking off a last gap where there are no columns would give -4.
  expect(list.measuredWidth).toBe(0);
});

test('rows of a long list out of view are not drawn, unless a tween brings them in', () => {
  const list = listOf(50);
  const seen = () => list.children.filter((c) => c.node.renderable).length;
  expect(seen()).toBeLessThan(10);
  // No frame is run after this: the change of place alone must make the row drawn.
  list.children[40]!.y = 10;
  expect(list.children[40]!.node.renderable).toBe(true);
  list.scrollEnabled = false;
  expect(seen()).toBe(50);
});

test('whatever happens to it, a recycling list shows the same rows as one that keeps them all', () => {
  const rename = ({ dataProvider: data }: List<Item>, at: number): void => {
    if (data?.source[at]) data.source[at].name = 'renamed';
    data?.refresh();
  };
  const step = fc.oneof(
    fc.record({ do: fc.constant('scroll'), at: fc.nat(1500) }),
    fc.record({ do: fc.constantFrom('fill', 'select', 'rename'), at: fc.nat(40) }),
  );
  // Rows out of view are left out, since the two kinds of list keep different ones there.
  const shown = (list: List<Item>) =>
    (list.children as Row[])
      .filter((r) => r.itemIndex >= 0 && r.y + 40 > list.scrollV && r.y < list.scrollV + 200)
      .sort((a, b) => a.y - b.y)
      .map((r) => [r.data.name, r.text.text, r.y, r.itemIndex, r.selected]);
  fc.assert(
    fc.property(fc.array(step, { maxLength: 15 }), (steps) => {
      const lists = [listOf(10), listOf(10, true)];
      for (const { do: what, at } of steps) {
        for (const list of lists) {
          // Held within the content, as a step may ask for up to 1500 while ten rows allow only
          // 400 - 200 = 200.
          if (what === 'scroll') list.scrollV = Math.min(at, Math.max(0, list.contentHeight - 200));
          else if (what === 'fill') list.setDataArr(items(at));
          else if (what === 'select') list.selectedIndex = at;
          else rename(list, at);
        }
        stepFrame();
      }
      expect(shown(lists[1]!)).toEqual(shown(lists[0]!));
    }),
    { numRuns: 100 },
  );
});

test('rows that were out of view in a long list are drawn when it has become a short one', () => {
  const list = listOf(60);
  list.scrollV = 2000;
  expect(list.rowAt(0)!.node.renderable).toBe(false);
  list.setDataArr(items(4));
  list.scrollV = 0;
  stepFrame();
  expect(list.children.map(({ node }) => node.renderable)).toEqual([true, true, true, true]);
});

test.each([false, true])('a recycled row may ask for sizes while it is first filled (tiles: %s)', (tiles) => {
  class AskingRow extends Row {
    protected override dataChanged(): void {
      super.dataChanged();
      // Reading the content height lays out the list in the middle of a fill. The new row must be
      // known under its index by then, or another could be made for the same item; the count at
      // the end would show that.
      void [this.width, (this.parent as List).contentHeight];
    }
  }
  const list = listOf(0, true);
  if (tiles) list.layout = new TileLayout();
  list.itemRenderer = AskingRow;
  list.setDataArr(items(100));
  void list.rowAt(0);
  stepFrame();
  expect(names(list).slice(0, 4)).toEqual(['n0', 'n1', 'n2', 'n3']);
  expect(Row.made).toBeLessThan(8);
});

test('a new list reuses the rows of a list of its kind that was thrown away', () => {
  const spare = new SpareRows();
  const old = listOf(1000, true);
  old.selectedIndex = 3;
  old.scrollV = 20_000;
  stepFrame();
  const { stage } = old;
  old.removeSelf();
  spare.takeFrom(old);
  expect(old.numChildren).toBe(0);

  const made = (cls: typeof Row): [string[], boolean, number] => {
    Row.made = 0;
    const list = new List<Item>();
    Object.assign(list, {
      itemRenderer: cls,
      useVirtualLayout: true,
      width: 100,
      height: 200,
      scrollEnabled: true,
    });
    Object.assign(list.layout!, { gap: 0 });
    // Comes before the items are set, because rows are made from then on and spare ones would be
    // too late.
    spare.giveTo(list);
    list.setDataArr(items(50));
    stage!.addChild(list);
    stepFrame();
    return [names(list), list.children.some((row) => (row as Row).selected), Row.made];
  };
  const first = ['n0', 'n1', 'n2', 'n3', 'n4'];
  // Rows of another class don't fit, so six are made, and the spare ones remain for the next call.
  // `Row.made` counts them too, as the subclass runs the constructor of `Row`.
  expect(made(class OtherRow extends Row {})).toEqual([first, false, 6]);
  expect(made(Row)).toEqual([first, false, 0]);
  // The first call has taken the spare rows, so this one makes new ones.
  expect(made(Row)).toEqual([first, false, 6]);
});
