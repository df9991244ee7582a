/*
 * Drives real touches through a stage, a scroller and three pages, then reads where the list came
 * to rest. Pages are 100 wide with a gap of 5, so they rest at 0, 105 and 210. Every test builds
 * its own set with `pages()`.
 */
import { Group, HorizontalLayout, Img, ItemRenderer, List, Scroller, Stage, stepFrame } from '#engine';
import { expect, test } from 'vitest';
import { SwipedPages } from './SwipedPages.ts';

class Page extends ItemRenderer<number> {
  constructor() {
    super();
    this.width = this.height = 100;
  }
}

function pages() {
  const stage = new Stage();
  const scroller = Object.assign(stage.addChild(new Scroller()), { width: 100, height: 100 });
  const list = new List<number>();
  list.itemRenderer = Page;
  list.layout = Object.assign(new HorizontalLayout(), { gap: 5 });
  scroller.viewport = list as unknown as Group;
  list.setDataArr([1, 2, 3]);
  const dots = [1, 2, 3].map(() => new Img());
  const [left, right] = [new Group(), new Group()];
  const seen: number[] = [];
  const control = new SwipedPages({}, { scroller, list, dots, left, right }, (page) => seen.push(page));
  stepFrame();
  // A positive `by` slides the finger left, towards later pages. `frames` sets the speed: 40
  // pixels are 0.4 a frame over 100 frames, but 8 over 5.
  const drag = (by: number, frames = 10) => {
    stage.touch.begin(50, 50);
    for (let i = 1; i <= frames; i++) {
      stepFrame();
      stage.touch.move(50 - (by * i) / frames, 50);
    }
    stage.touch.end(50 - by, 50);
    for (let i = 0; i < 60; i++) stepFrame();
  };
  return { control, list, dots, left, right, seen, drag };
}

test('a finger turns one page however far it goes; a short way turns one only if it is quick', () => {
  const { list, dots, left, right, drag, seen } = pages();
  expect([left.visible, right.visible]).toEqual([false, true]);
  drag(230);
  expect([list.scrollH, seen.at(-1), dots[1]!.source]).toEqual([105, 1, 'main_icn_fy01_png']);
  // 40 of 105 pixels is less than half a page, so without a long glide the nearest page is still
  // the old one.
  drag(40, 100);
  expect([list.scrollH, seen.at(-1)]).toEqual([105, 1]);
  drag(40, 5);
  expect([list.scrollH, right.visible]).toEqual([210, false]);
  drag(-90, 3);
  expect(list.scrollH).toBe(105);
});

test('a jump stops a page that is still turning', () => {
  const { control, list, drag } = pages();
  drag(70);
  control.jump(0);
  // The last page is 2, so this call is ignored and page 0 stays.
  control.jump(3);
  for (let i = 0; i < 30; i++) stepFrame();
  expect(list.scrollH).toBe(0);
});
