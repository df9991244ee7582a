/*
 * Drives UI components through the engine's public index: each test puts a layout on a component,
 * triggers a touch, a state or another layout, and compares what can be read back from the parts.
 * Layout errors are collected in one shared list instead of being thrown, so a test can check both
 * the message and that the rest still worked. The two layouts at the top are shared between tests,
 * which is safe only while no test changes them.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import {
  Button,
  CheckBox,
  Ev,
  type Img,
  type Label,
  registerSkins,
  setReporter,
  type SkinData,
  Stage,
  stepFrame,
  type Parts,
  UIComponent,
} from '../index.ts';

/**
 * `as const` keeps the ids as literal types, from which `Parts` derives the members. `down`
 * changes two parts and the view's own height, while `disabled` adds a part, so leaving them
 * covers both ways of undoing a state.
 */
const ButtonSkin = {
  w: 128,
  h: 50,
  states: {
    up: {},
    down: { imgBg: { src: 'pressed' }, labelDisplay: { color: 0xff0000, x: 4 }, root: { h: 60 } },
    disabled: { add: [{ is: 'image', id: 'lock', w: 5 }] },
  },
  kids: [
    { is: 'image', id: 'imgBg', src: 'idle', pw: 100, ph: 100 },
    { is: 'image', id: 'iconDisplay', cx: 0, cy: 0 },
    { is: 'label', id: 'labelDisplay', text: 'Button', size: 22, color: 0xffffff, x: 1 },
  ],
} as const satisfies SkinData;

const PanelSkin = {
  w: 400,
  kids: [
    {
      is: 'group',
      id: 'box',
      layout: 'row',
      gap: 5,
      padding: [1, 2, 3, 4],
      kids: [
        { is: 'label', id: 'cost0', text: 'a', w: 20 },
        { is: 'label', id: 'cost1', text: 'b', w: 20 },
      ],
    },
    { is: 'button', id: 'btn', skin: ButtonSkin, label: 'Go', right: 10, top: 5 },
  ],
} as const satisfies SkinData;

/**
 * Merges with the class below, so the layout's parts are typed members without being declared as
 * fields.
 */
interface Panel extends Parts<typeof PanelSkin> {}
class Panel extends UIComponent {
  log: string[] = [];
  constructor() {
    super();
    // The parts exist as soon as this setter returns, so the constructor may read `cost0` on the
    // next line. `childrenCreated` waits until the panel is added to the stage.
    this.skinName = PanelSkin;
    this.log.push(`constructed with ${this.cost0.text}`);
  }
  protected override childrenCreated(): void {
    this.log.push('created');
  }
}

const errors: string[] = [];
/**
 * The reporter that was active before the test. It is put back afterwards, so that collecting
 * errors doesn't outlast the test.
 */
let restore: ReturnType<typeof setReporter>;
beforeEach(() => {
  errors.length = 0;
  restore = setReporter((error) => errors.push((error as Error).message));
});
afterEach(() => void setReporter(restore));

test('a layout gives its view size, placed children and typed members, and childrenCreated runs once', () => {
  const stage = new Stage();
  const panel = new Panel();
  // The height is the button's top 5 plus its 50. The button's x is 400 - 10 - 128 = 262, and
  // `cost1` follows the left padding 4, the first label's 20 and the gap 5, which makes 29.
  expect([panel.width, panel.height, panel.btn.x, panel.cost1.x]).toEqual([400, 55, 262, 29]);
  expect(panel.part<Label>('cost', 1)).toBe(panel.cost1);
  stage.addChild(panel);
  // Adding the panel a second time must not run `childrenCreated` again, so the log keeps two
  // entries.
  panel.removeSelf();
  stage.addChild(panel);
  expect(panel.log).toEqual(['constructed with a', 'created']);
});

test('a state changes parts, size and children, and leaving it undoes all but what the code changed', () => {
  const stage = new Stage();
  const button = stage.addChild(new Button(ButtonSkin)) as Button & Parts<typeof ButtonSkin>;
  // `lock` can be read before the button is ever disabled, because parts of states are built with
  // the layout and merely have no parent yet.
  const { imgBg, labelDisplay, lock } = button;
  const look = () => [
    imgBg.source,
    labelDisplay.textColor,
    labelDisplay.x,
    button.height,
    lock.parent === button,
  ];
  const idle = ['idle', 0xffffff, 1, 50, false];
  expect(look()).toEqual(idle);
  stage.touch.begin(20, 20);
  expect(look()).toEqual(['pressed', 0xff0000, 4, 60, false]);
  // The state had set x to 4. As the value is now 9, leaving the state sees that code has changed
  // it and doesn't go back to 1.
  labelDisplay.x = 9;
  stage.touch.end(200, 200);
  expect(look()).toEqual(['idle', 0xffffff, 9, 50, false]);
  // Set back by hand, so that the last comparison with `idle` can hold.
  labelDisplay.x = 1;
  button.enabled = false;
  expect([look()[4], stage.hit(20, 20)]).toEqual([true, stage]);
  button.enabled = true;
  expect([look(), stage.hit(20, 20)]).toEqual([idle, button]);
});

test('a live control takes its label and icon into another layout, and loses the parts of the old one', () => {
  const button = new Button(ButtonSkin) as Button & { imgBg?: Img; other?: Img };
  expect(button.label).toBe('Button');
  button.label = 'Buy';
  button.icon = 'coin';
  const badge = button.addChild(new UIComponent());
  button.skinName = {
    kids: [
      { is: 'image', id: 'iconDisplay', w: 20 },
      { is: 'label', id: 'labelDisplay' },
      { is: 'rect', id: 'other' },
    ],
  };
  expect([button.labelDisplay!.text, button.iconDisplay!.source]).toEqual(['Buy', 'coin']);
  // The old part's member is deleted, not just its child removed. The badge was added by code, so
  // it survives, behind the three new parts at index 3.
  expect([button.imgBg, button.other!.parent, button.children[3]]).toEqual([undefined, button, badge]);
  expect([button.numChildren, button.width]).toEqual([4, 30]);
});

test('a pressed button is drawn smaller about its middle, but keeps its position and size', () => {
  const stage = new Stage();
  const button = stage.addChild(new Button(ButtonSkin));
  button.x = 100;
  stage.touch.begin(120, 20);
  stepFrame(100);
  const { node } = button;
  // Where a point of the button lands in its parent: the middle is 100 + 64 = 164 at any scale,
  // while a left edge beyond 102 needs a scale below 62 / 64.
  const drawn = (x: number) => node.x + (x - node.pivot.x) * node.scale.x;
  expect([drawn(64), drawn(0) > 102, button.x, button.scale, button.width]).toEqual([164, true, 100, 1, 128]);
  stage.touch.end(120, 20);
  stepFrame(200);
  expect(drawn(0)).toBe(100);
});

test('a check box changes before other listeners of its tap run, and posts nothing when the code sets it', () => {
  const stage = new Stage();
  const box = stage.addChild(
    new CheckBox({
      states: { up: { tick: { visible: false } }, upAndSelected: {}, down: {}, downAndSelected: {} },
      kids: [
        { is: 'rect', w: 30, h: 30 },
        { is: 'image', id: 'tick' },
      ],
    }),
  ) as CheckBox & { tick: Img };
  const heard: unknown[] = [];
  box.clk(() => heard.push(box.selected));
  box.on(Ev.CHANGE, () => heard.push('change'));
  stage.touch.tap(10, 10);
  // `change` comes before the tap listener, which already reads the new value. `upAndSelected` has
  // no changes of its own, so the tick returns to its visible base value.
  expect([heard, box.currentState, box.tick.visible]).toEqual([['change', true], 'upAndSelected', true]);
  box.selected = false;
  expect([heard.length, box.tick.visible]).toEqual([2, false]);
});

test.each<[string, () => unknown, string]>([
  ['layout', () => (new UIComponent().skinName = 'NoSuchSkin'), 'There is no layout "NoSuchSkin"'],
  [
    'class',
    () => {
      registerSkins({ BadKindSkin: { kids: [{ is: 'Nobody', id: 'who' }] } });
      new UIComponent().skinName = 'BadKindSkin';
    },
    'Layout BadKindSkin, part who: there is no class "Nobody"',
  ],
  [
    'state',
    () => (Object.assign(new UIComponent(), { skinName: ButtonSkin }).currentState = 'odd'),
    'Layout written in place has no state "odd"',
  ],
])('an unknown %s is one clear error, and the rest is shown', (_what, act, message) => {
  act();
  expect(errors).toEqual([message]);
});

test('a class that comes with a later package is found by then', () => {
  const skin = { kids: [{ is: 'ComesLater', id: 'who' }] } as unknown as SkinData;
  // This first try fails and reports the one error expected below. The second view uses the same
  // layout object, so a failed lookup must not be remembered.
  new UIComponent().skinName = skin;
  class ComesLater extends UIComponent {}
  const { zev } = globalThis as unknown as { zev: Record<string, unknown> };
  zev['ComesLater'] = ComesLater;
  const view = Object.assign(new UIComponent(), { skinName: skin });
  // The global outlives the test, so the class is taken out again.
  delete zev['ComesLater'];
  expect([view.part('who') instanceof ComesLater, errors.length]).toEqual([true, 1]);
});

test('children without a place stand clear of each other and of those that have one', () => {
  const view = new UIComponent();
  view.skinName = {
    w: 200,
    h: 130,
    auto: true,
    kids: [
      { is: 'image', w: 200, h: 130, x: 0, y: 0 },
      { is: 'rect', h: 40, w: 50 },
      { is: 'label', text: 'ab', h: 20, w: 50, top: 30 },
      { is: 'label', h: 40, w: 50 },
      { is: 'label', h: 40, w: 50 },
    ],
  };
  // Skips the background, which covers the whole view and would overlap every other child.
  const [, ...front] = view.children;
  // Two boxes are apart if one ends before the other begins on either axis; touching edges count
  // as apart.
  const apart = (a: Img, b: Img) =>
    a.x + a.width <= b.x || b.x + b.width <= a.x || a.y + a.height <= b.y || b.y + b.height <= a.y;
  for (const a of front as Img[]) {
    expect([a.x >= 0, a.x + a.width <= 200, a.y + a.height <= 130]).toEqual([true, true, true]);
    for (const b of front as Img[]) expect(a === b || apart(a, b)).toBe(true);
  }
});
