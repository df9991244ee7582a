/*
 * Drives the controls with taps, typed text, values and frame steps, then compares what they show,
 * hold and announce. Skins are written in place as data, and setting `skinName` gives a control
 * its parts as members, such as `textDisplay` or `thumb`. Tests that need touches or focus make a
 * stage of their own, while the bars work without one. The last two tests ask `stage.hit` which
 * control gets a point, so the order in which parts are added counts there: later ones lie on top.
 */
import { expect, test } from 'vitest';
import {
  Button,
  ColorRect,
  createShape,
  type DisplayObject,
  Ev,
  Group,
  HSlider,
  type Img,
  Label,
  ProgressBar,
  type SkinData,
  Stage,
  stepFrame,
  TextInput,
  Tween,
  ViewStack,
} from '../index.ts';
import { watchLeaks } from '#test/leaks';

/**
 * The prompt is 10 in one state and 12 in the other, so its size tells which state's `add` was
 * applied.
 */
const InputSkin = {
  w: 100,
  h: 30,
  states: {
    normal: {},
    disabled: { textDisplay: { color: 0xff0000 } },
    normalWithPrompt: { add: [{ is: 'label', id: 'promptDisplay', size: 10 }] },
    disabledWithPrompt: { add: [{ is: 'label', id: 'promptDisplay', size: 12 }] },
  },
  kids: [{ is: 'label', id: 'textDisplay', w: 100, h: 30, color: 0xffffff }],
} as const satisfies SkinData;

function inputOf(): TextInput & { textDisplay: Label; promptDisplay: Label } {
  const input = new Stage().addChild(new TextInput());
  input.skinName = InputSkin;
  input.prompt = 'name';
  return input as TextInput & { textDisplay: Label; promptDisplay: Label };
}

test('an input shows its prompt while it is empty and has no focus, in each of its states', () => {
  const input = inputOf();
  // `prompt` is read once, yet it is expected to stay in the input with size 12 after the change
  // of state: both states use one label for the shared id.
  const { stage, promptDisplay: prompt } = input;
  const look = () => [input.currentState, prompt.parent === input, prompt.size];
  expect([look(), prompt.text]).toEqual([['normalWithPrompt', true, 10], 'name']);
  input.enabled = false;
  expect(look()).toEqual(['disabledWithPrompt', true, 12]);
  input.text = 'Ann';
  expect([input.currentState, input.textDisplay.textColor]).toEqual(['disabled', 0xff0000]);
  input.enabled = true;
  input.text = '';
  stage!.touch.tap(10, 10);
  expect([input.focused, look()[0]]).toEqual([true, 'normal']);
  stage!.touch.tap(300, 300);
  expect([input.focused, look()[0]]).toEqual([false, 'normalWithPrompt']);
  input.setFocus();
  input.enabled = false;
  expect(input.focused).toBe(false);
});

// The size is set while the prompt is showing. Typing takes the prompt away, and emptying the
// field brings it back with 24, not with the 10 of the skin.
test('the letters of a prompt keep the size that the screen gave them when the field is emptied again', () => {
  const input = inputOf();
  input.size = 24;
  input.text = 'Ann';
  input.text = '';
  expect([input.promptDisplay.parent === input, input.promptDisplay.size]).toEqual([true, 24]);
});

// The emoji takes two UTF-16 units, so after "ab" it would make 4 of 3 and is left out whole
// instead of being cut in half. A line break needs `lineBreaks`; `multiline` alone still drops it.
test.each([
  [{ digits: true }, 'a1b2', '12'],
  [{ maxChars: 3 }, 'abcd', 'abc'],
  [{ maxChars: 3 }, 'ab\u{1f600}', 'ab'],
  [{}, 'a\nb', 'ab'],
  [{ multiline: true }, 'a\nb', 'ab'],
  [{ multiline: true, lineBreaks: true }, 'a\nb', 'a\nb'],
])('an input with %j takes "%s" as "%s"', (settings, keys, text) => {
  const input = Object.assign(inputOf(), settings);
  let changes = 0;
  input.on(Ev.CHANGE, () => changes++);
  input.type(keys);
  // Typing replaces the whole text: "12" after "12" stays "12". As nothing differs, the count of
  // changes stays at 1.
  input.type(text);
  expect([input.text, input.textDisplay.text, changes]).toEqual([text, text, 1]);
});

test('the end of a text that is too long stays in view, and an input that leaves the stage loses the focus', () => {
  const input = inputOf();
  const { stage } = input;
  const left = watchLeaks(stage!);
  input.setFocus();
  input.type('0123456789abcdef');
  // The label is 100 wide, so a shift of 62 shows the text from 62 to 162.
  expect(input.textDisplay.scrollRect!.x).toBe(62);
  input.removeSelf();
  expect([input.focused, left()]).toEqual([false, {}]);
});

const BarSkin = {
  kids: [
    { is: 'rect', id: 'thumb', x: 5, w: 200, h: 10 },
    { is: 'label', id: 'labelDisplay' },
  ],
} as const satisfies SkinData;

// A quarter of the 200 wide thumb is 50; filling to the left, it starts at 200 - 50 = 150.
// Upwards, a quarter of 10 is 2.5, shown as 3 from y 7. A value of 300 fills no more than the
// whole thumb, though the label still says 300/200, and a maximum of 0 gives an empty bar. The
// mask starts at 0 although the thumb lies at x 5.
test.each([
  ['right', 50, 200, [0, 0, 50, 10]],
  ['left', 50, 200, [150, 0, 50, 10]],
  ['up', 50, 200, [0, 7, 200, 3]],
  ['right', 300, 200, [0, 0, 200, 10]],
  ['right', 5, 0, [0, 0, 0, 10]],
] as const)('a bar that fills %s shows %s of %s', (direction, value, maximum, shown) => {
  const bar = new ProgressBar();
  Object.assign(bar, { skinName: BarSkin, direction, maximum, value });
  const { x, y, width, height } = bar.thumb!.mask as Img;
  expect([[x, y, width, height], bar.labelDisplay!.text]).toEqual([shown, `${value}/${maximum}`]);
});

// Both 111 and 113 snap to 50, so the second touch announces nothing, even with the finger far
// below the slider. 999 is held to 100, with the thumb at 220 - 20 = 200. The move after the end
// changes nothing.
test('a slider follows the finger in steps, also beyond its ends', () => {
  const stage = new Stage();
  const slider = stage.addChild(new HSlider());
  slider.skinName = { w: 220, h: 20, kids: [{ is: 'rect', id: 'thumb', w: 20, h: 20 }] };
  slider.snap = 5;
  const heard: (string | number)[] = [];
  slider.on(Ev.CHANGE, () => heard.push(slider.value));
  slider.on(Ev.CHANGE_END, () => heard.push('end'));
  stage.touch.begin(111, 10);
  stage.touch.move(113, 200);
  stage.touch.move(999, 10);
  stage.touch.end(999, 10);
  stage.touch.move(0, 10);
  expect([heard, slider.thumb!.x]).toEqual([[50, 100, 'end'], 200]);
});

test('a stack holds the page that is shown and no other', () => {
  const stack = new Stage().addChild(new ViewStack());
  const [one, two] = [new Group(), new ColorRect()];
  stack.page = one;
  stack.page = two;
  expect([stack.children, one.stage, two.stage]).toEqual([[two], null, stack.stage]);
});

test('a value can be tweened', () => {
  const bar = new ProgressBar();
  bar.skinName = BarSkin;
  Tween.get(bar).to({ value: 100 }, 100);
  stepFrame(50);
  expect(bar.labelDisplay!.text).toBe('50/100');
  // Completes the 100 of the tween, so that it doesn't run on into later tests.
  stepFrame(50);
});

// The link ends at y 125 and still takes a touch at 136, but not at 138. The button, 36 wide on
// the stage, takes one 3 beside its corner but not 5: the smaller the control, the further it
// reaches.
test('a small text or button takes touches beside it, but none that end on its neighbour or on something above it', () => {
  const stage = new Stage();
  const place = <T extends DisplayObject>(part: T, x: number, y: number, width: number, height: number): T =>
    Object.assign(stage.addChild(part), { x, y, width, height, touchEnabled: true });
  const row = place(new Group(), 0, 0, 600, 300);
  const neighbour = place(new Button(), 100, 50, 100, 50);
  const link = place(new Label('前往'), 100, 105, 60, 20);
  const plus = place(new Button(), 300, 100, 72, 72);
  plus.scale = 0.5;
  // A button without a listener takes no touches around it.
  place(new Button(), 400, 100, 36, 36);
  // Has no listener, but was added after the link and so keeps the touch at (110, 136) from it.
  const cover = place(new Group(), 100, 130, 20, 20);
  for (const control of [row, neighbour, link, plus]) control.clk(() => {});
  const touched = (x: number, y: number) => stage.hit(x, y);
  expect(touched(150, 136)).toBe(link);
  expect(touched(150, 102)).toBe(link);
  expect(touched(150, 98)).toBe(neighbour);
  expect(touched(110, 136)).toBe(cover);
  expect(touched(150, 138)).toBe(row);
  expect(touched(297, 97)).toBe(plus);
  expect(touched(295, 97)).toBe(row);
  expect(touched(397, 97)).toBe(row);
  // A hit area of its own replaces the wider reach, so the point that just hit the button now goes
  // to the row.
  plus.hitArea = { x: 0, y: 0, width: 72, height: 72 };
  expect(touched(297, 97)).toBe(row);
});

// The gap between the texts runs from y 120 to 130: 123 is 3 from the upper and 7 from the lower,
// 127 the reverse. At x 132 the lower text wins over the background, but from 133 on the neighbour
// is hit directly and keeps the touch.
test('a touch between two small texts counts for the closer one, and one beside a popup for the text at its edge', () => {
  const stage = new Stage();
  const place = <T extends DisplayObject>(part: T, name: string, look: Partial<DisplayObject>): void =>
    Object.assign(stage.addChild(part), { name }, look).clk(() => {});
  place(createShape(1, 1), 'dimmed background', { scale: 1000 });
  place(new Group(), 'neighbour', { x: 133, width: 200, height: 400 });
  place(new Group(), 'icon', { x: 95, y: 75, width: 30, height: 30 });
  place(new Label('前往'), 'upper', { x: 100, y: 100, width: 30, height: 20 });
  place(new Label('前往'), 'lower', { x: 100, y: 130, width: 30, height: 20 });
  const touched = (x: number, y: number) => stage.hit(x, y)?.name;
  expect(touched(115, 97)).toBe('icon');
  expect(touched(115, 123)).toBe('upper');
  expect(touched(115, 127)).toBe('lower');
  expect(touched(115, 155)).toBe('lower');
  expect(touched(115, 170)).toBe('dimmed background');
  expect(touched(132, 140)).toBe('lower');
  expect(touched(134, 140)).toBe('neighbour');
});
