/*
 * Checks the sizes, wrapping and links of labels through real groups and stages, without drawing.
 * The expected numbers come from letters 20 pixels high, where a Chinese one is 20 wide and any
 * other 10. Sizes are read straight after a change, so they also show that the label tells its
 * parent in time.
 */
import { expect, test } from 'vitest';
import { Stage } from '../display/Stage.ts';
import { Ev } from '../display/types.ts';
import { Group } from '../layout/Group.ts';
import { HorizontalLayout, VerticalLayout } from '../layout/rows.ts';
import { BitmapLabel } from './BitmapLabel.ts';
import { Label } from './Label.ts';

test("a label's size is right at once after each change, also where a layout wraps the text", () => {
  const column = Object.assign(new Group(), { width: 60 });
  column.layout = Object.assign(new VerticalLayout(), { gap: 0 });
  const label = column.addChild(new Label('女神降临'));
  label.percentWidth = 100;
  const below = column.addChild(new Label('x'));
  // Four letters need 80 pixels but get 60, so three stand on the first line and one on the
  // second.
  expect([label.width, label.height, below.y]).toEqual([60, 40, 40]);
  label.text = '女神';
  expect([label.height, below.y]).toEqual([20, 20]);
  label.size = 40;
  // At size 40 two letters need 80 pixels again, which makes two lines of 40.
  expect([label.height, below.y]).toEqual([80, 80]);
  column.width = 200;
  expect([label.height, below.y]).toEqual([40, 40]);
});

test('a largest width wraps the text and the label is as wide as its lines', () => {
  const label = new Label('abc 女神降临');
  label.maxWidth = 90;
  // "abc 女神" takes 40 + 40 = 80; one more letter would make 100 and pass the limit of 90.
  expect([label.width, label.height, label.numLines]).toEqual([80, 40, 2]);
  label.maxWidth = Infinity;
  expect([label.width, label.height]).toEqual([120, 20]);
});

test('a text of the same size leaves the layout around it alone', () => {
  const stage = new Stage();
  const row = stage.addChild(Object.assign(new Group(), { layout: new HorizontalLayout() }));
  const label = row.addChild(new Label('00:12'));
  const next = row.addChild(new Label('x'));
  // Five characters of 10, and a gap of 6.
  expect(next.x).toBe(56);
  // As a tween does: any new layout would put it back.
  next.x = 99;
  label.text = '00:11';
  expect(next.x).toBe(99);
  label.text = '1:00:00';
  expect(next.x).toBe(76);
});

test('a tap on a link raises its name, wherever alignment and wrapping put it', () => {
  const stage = new Stage();
  const label = stage.addChild(new Label());
  Object.assign(label, {
    x: 100,
    y: 50,
    width: 60,
    height: 100,
    textAlign: 'right',
    verticalAlign: 'bottom',
  });
  label.textFlow = [
    { text: '点击这里' },
    { text: '去', style: { href: 'event:goto' } },
    { text: '网', style: { href: 'http://x' } },
  ];
  const names: unknown[] = [];
  // Only listening for links makes the label take touches.
  expect(label.touchEnabled).toBe(false);
  label.on(Ev.LINK, (event) => names.push(event.data));
  // The second line, "里去网", fills the box's width; its middle letter is the link.
  stage.touch.tap(130, 140);
  stage.touch.tap(110, 140);
  stage.touch.tap(150, 140);
  // The text is 40 high in a box of 100, so its lines begin at 110 and 130 on the stage; this tap
  // meets the first.
  stage.touch.tap(130, 120);
  expect(names).toEqual(['goto']);
});

test('a tap just below a single line opens its link', () => {
  const label = new Stage().addChild(new Label());
  label.textFlow = [{ text: '查看' }, { text: '公会', style: { href: 'event:guild' } }];
  const names: unknown[] = [];
  label.on(Ev.LINK, (event) => names.push(event.data));
  // The touch arrives at y 28, and `tapLink` moves it back to 19, inside the line.
  label.stage!.touch.tap(label.width - 5, label.height + 8);
  expect(names).toEqual(['guild']);
});

test('a number label counts only the letters that its font has', () => {
  const letter = { texture: null!, x: 0, y: 0, advance: 30 };
  const font = {
    lineHeight: 44,
    chars: new Map([
      ['1', letter],
      ['w', letter],
    ]),
    texture: null!,
  };
  const label = new BitmapLabel(font as never, '1?1w');
  label.letterSpacing = -4;
  // The "?" counts for nothing: 3 × 30, less 4 for each of the two gaps.
  expect([label.width, label.height]).toEqual([82, 44]);
  label.width = 182;
  label.textAlign = 'center';
  expect(label.textX).toBe(50);
});
