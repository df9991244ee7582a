/*
 * Tests the tapping and holding of a counting row with a minimal subclass that has two areas,
 * adding at x 0 to 40 and removing at 50 to 90. The steps are collected on the parent, so they
 * must bubble, and time advances by 10 ms a frame.
 */
import { Group, Img, Stage, stepFrame } from '#engine';
import { expect, test } from 'vitest';
import { BaseTouchAddRemoveItem, STEP_WANTED } from './BaseTouchAddRemoveItem.ts';

class Counter extends BaseTouchAddRemoveItem<{ id: number } | undefined> {
  readonly plus = this.area(0);
  readonly minus = this.area(50);
  private area(x: number): Img {
    const area = this.addChild(new Img());
    Object.assign(area, { x, width: 40, height: 40 });
    return area;
  }
  protected getTouchAddObj() {
    return this.plus;
  }
  protected getTouchRemoveObj() {
    return this.minus;
  }
}

function counter(data?: { id: number }) {
  const list = new Stage().addChild(new Group());
  const steps: number[] = [];
  list.on(STEP_WANTED, (event) => steps.push(event.data));
  const row = list.addChild(new Counter());
  row.data = data;
  return { steps, row, touch: row.stage!.touch };
}
const run = (ms: number): void => {
  for (let i = 0; i < ms; i += 10) stepFrame(10);
};

test('a held area steps from 300 ms on, and once more for the tap that ends it', () => {
  const { steps, touch, row } = counter({ id: 1 });
  touch.tap(60, 10);
  touch.begin(10, 10);
  run(290);
  expect(steps).toEqual([-1]);
  // Ticks come every 150 ms and the first only waits, so 1000 ms of holding give steps at 300,
  // 450, 600, 750 and 900. The release adds the sixth as a tap.
  run(710);
  touch.end(10, 10);
  run(500);
  expect(steps).toEqual([-1, 1, 1, 1, 1, 1, 1]);
  touch.begin(10, 10);
  // A row that leaves the stage while held must stop its repeat itself, because no release follows
  // here.
  row.removeSelf();
  run(500);
  expect(steps).toHaveLength(7);
});

test('a finger that slides away holds no longer; a row without data only takes taps', () => {
  const { steps, touch } = counter({ id: 1 });
  touch.begin(10, 10);
  // A slide of exactly 10 still holds; the later move to 21 makes it 11 and ends the hold.
  touch.move(20, 10);
  run(460);
  expect(steps).toEqual([1, 1]);
  touch.move(21, 10);
  run(500);
  expect(steps).toEqual([1, 1]);
  const empty = counter();
  empty.touch.begin(10, 10);
  run(1000);
  empty.touch.end(10, 10);
  expect(empty.steps).toEqual([1]);
});
