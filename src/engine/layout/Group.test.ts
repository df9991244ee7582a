/*
 * Checks the layouts through real groups and children: which place and size a child ends up with,
 * when a change takes effect, and when a resize is told. Most tests never draw a frame, since
 * reading a place or size is enough to make a stale group lay itself out. The last two put their
 * groups on a stage and step frames by hand, because only there does it matter what a frame does
 * by itself.
 */
import { expect, test } from 'vitest';
import { DisplayObject } from '../display/DisplayObject.ts';
import { Ev } from '../display/types.ts';
import { Stage } from '../display/Stage.ts';
import { stepFrame } from '../start.ts';
import { Container as Node } from 'pixi.js';
import { Group } from './Group.ts';
import { HorizontalLayout, VerticalLayout } from './rows.ts';
import { TileLayout } from './TileLayout.ts';

/**
 * Without arguments both sizes are NaN, which counts as not set and leaves them to the layout.
 */
class Box extends DisplayObject {
  constructor(w = NaN, h = NaN) {
    super(new Node());
    this.width = w;
    this.height = h;
  }
}

/** Like a text: 100 square units that wrap at the width it gets. */
class Wrapping extends DisplayObject {
  constructor() {
    super(new Node());
  }
  override get measuredWidth(): number {
    return 100;
  }
  override get measuredHeight(): number {
    // A fixed width of NaN or 0 falls back to 100, so nothing is divided by zero. At width 25 the
    // height is 4, at 50 it is 2.
    return Math.ceil(100 / Math.min(100, this.fixedWidth || 100));
  }
}

const group = (w = NaN, h = NaN) => Object.assign(new Group(), { width: w, height: h });

test('a row closes up when a child leaves its layout, and makes room when it comes back', () => {
  const row = Object.assign(group(), { layout: Object.assign(new HorizontalLayout(), { gap: 0 }) });
  const [first, second] = [row.addChild(new Box(20, 10)), row.addChild(new Box(30, 10))];
  const places = [true, false, true].map((counts) => {
    // The flag changes only `group.flow`; the child stays in `children`. The reads in the next
    // line lay the row out again, so each of the three rounds sees its own result.
    first.inLayout = counts;
    return [second.x, row.width];
  });
  expect(places.join(' ')).toBe('20,50 0,30 20,50');
});

test.each([
  [{ left: 10, top: 5 }, [10, 5, 20, 10]],
  [{ right: 10, bottom: 5 }, [70, 85, 20, 10]],
  [{ left: 10, right: 10, top: 0, bottom: 20 }, [10, 0, 80, 80]],
  [{ horizontalCenter: 4, verticalCenter: -3 }, [44, 42, 20, 10]],
  [{ percentWidth: 50, percentHeight: 100 }, [0, 0, 50, 100]],
])('edges %j place the child', (place, [x, y, w, h]) => {
  const g = group(100, 100);
  // Children that get their size from edges or percentages start without one, so the expected
  // numbers can come only from the layout.
  const stretches = 'percentWidth' in place || ('left' in place && 'right' in place);
  const child = g.addChild(stretches ? new Box() : new Box(20, 10));
  Object.assign(child, place);
  expect([child.x, child.y, child.width, child.height]).toEqual([x, y, w, h]);
});

test('a child stretched through two groups has its final width before any frame', () => {
  const outer = group(200, 100);
  const inner = outer.addChild(group());
  const child = inner.addChild(new Box());
  child.left = child.right = 10;
  inner.left = inner.right = 20;
  // 200 less 20 at both sides gives the inner group 160, and 10 at both sides of that leaves 140.
  expect(child.width).toBe(140);
  outer.width = 300;
  expect(child.width).toBe(240);
});

test('a text that wraps in a column makes the column and its parent higher at once', () => {
  const outer = group();
  const column = outer.addChild(group(25));
  column.layout = new VerticalLayout();
  const text = column.addChild(new Wrapping());
  text.percentWidth = 100;
  column.addChild(new Box(10, 10));
  // The text gets all 25 of the column and is 4 high; the default gap of 6 and the box of 10
  // follow.
  expect(column.height).toBe(4 + 6 + 10);
  column.width = 50;
  expect(outer.height).toBe(2 + 6 + 10);
});

test('rows, columns and tiles count scaled children and respect gap and alignment', () => {
  const row = group(100, 40);
  row.layout = Object.assign(new HorizontalLayout(), {
    gap: -5,
    horizontalAlign: 'center',
    verticalAlign: 'middle',
  });
  const a = row.addChild(new Box(20, 20));
  const b = row.addChild(new Box(40, 20));
  b.scale = 0.5;
  // Both boxes cover 20 across and overlap by 5, so 35 of 100 is used. Half of the free 65 rounds
  // to 33, and the second box starts at 33 + 20 - 5. Its scaled height of 10 leaves 15 above it.
  expect([a.x, a.y, b.x, b.y]).toEqual([33, 10, 48, 15]);

  const tiles = group(100);
  tiles.layout = Object.assign(new TileLayout(), { gap: 10 });
  for (let i = 0; i < 5; i++) tiles.addChild(new Box(25, 20));
  // Three cells of 25 with gaps of 10 fit into 100, so the fourth child opens the second row.
  expect([tiles.children[3]!.x, tiles.children[3]!.y, tiles.height]).toEqual([0, 30, 50]);
});

test('a mirrored child covers the box that it was given', () => {
  const g = group(100, 100);
  const child = g.addChild(new Box(20, 10));
  child.scaleX = -1;
  child.left = 10;
  // With a scale of -1 the box extends to the left of the origin. To cover 10 to 30 the origin
  // must be at 30.
  expect(child.x).toBe(30);
});

test('the layout leaves a tweened row alone until something about it changes', () => {
  const stage = new Stage();
  const list = stage.addChild(group(100, 100));
  list.layout = new VerticalLayout();
  const row = list.addChild(new Box(10, 10));
  stepFrame();
  // With a layout set, `Group.childChanged` ignores a change of position alone, so the group
  // doesn't become stale.
  row.x = 50;
  stepFrame();
  expect(row.x).toBe(50);
  list.addChild(new Box(10, 10));
  expect(row.x).toBe(0);
});

test('a group tells its new size once, also one that its parent gave', () => {
  const stage = new Stage();
  const outer = stage.addChild(group(100, 100));
  const inner = outer.addChild(group());
  inner.left = inner.right = 0;
  const sizes: number[] = [];
  inner.on(Ev.RESIZE, () => sizes.push(inner.width));
  stepFrame();
  stepFrame();
  outer.width = 50;
  // The last size that was told starts as NaN, so the first layout posts 100. The second frame
  // finds nothing stale and posts nothing.
  stepFrame();
  expect(sizes).toEqual([100, 50]);
});
