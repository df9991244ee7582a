/*
 * Runs `BackplaneView` on a real stage with small modules and checks what the player would see.
 * `ui.show` puts a module into the one frame, which closes the module before it, keeps it for
 * later if the new one asks for recall, and then sets pictures, buttons and masks. `opened` logs
 * what each opening was given. Stage, frame and log are shared by the tests, so each test has to
 * start from a frame without modules on a stage 640 wide.
 */
import { Ev, resources, Stage } from '#engine';
import { app, observer } from '#pub';
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { Component } from '#core/views/Component';
import { SCENE_COVERED } from '#core/events';
import type { ShowOpt } from '#core/views/ShowOpt';
import { LAYER, ui } from '#core/views/UIMgr';
import { BackplaneView } from './BackplaneView.ts';
import { PopupBackPlaneView } from './PopupBackPlaneView.ts';
import '../controls/ScaleButton.ts';

/**
 * Sets no `adapt`, so the frame shows its full dress around it.
 */
class FirstView extends Component {
  override onOpen(name?: string): void {
    opened.push(['first', name]);
  }
}
class SecondView extends Component {
  override onOpen(name?: string): void {
    opened.push(['second', name]);
  }
}
class BareView extends Component {
  override adapt = 1;
}
class BandView extends Component {
  override adapt = 4;
}
/** Named like a hub that has a place of its own. */
class ShopView extends Component {}
const opened: unknown[][] = [];
let stage: Stage;
/**
 * Display and stage get the same size. The adapter has to be in place before `updateScreenSize`
 * asks it.
 */
const resize = (width: number): void => {
  const height = 1136;
  stage.screenAdapter = {
    calculateStageSize: () => ({
      stageWidth: width,
      stageHeight: height,
      displayWidth: width,
      displayHeight: height,
    }),
  };
  stage.updateScreenSize();
};

beforeAll(() => {
  stage = new Stage();
  app.start(stage);
  ui.start(stage);
});
afterEach(() => {
  ui.closeAllModule();
  resize(640);
  opened.length = 0;
});
/**
 * A function, because `ui` is started in `beforeAll`, after this line has run.
 */
const frame = () => BackplaneView.ins();

test('a recalled module comes back as it was opened, below it the one before; a plain opening forgets them', () => {
  ui.show(FirstView, { params: ['a'] });
  ui.show(SecondView, { params: ['b'], isReCall: true });
  ui.show(FirstView, { params: ['c'], isReCall: true });
  // Closing the first module pops the second with 'b'. The first with 'a' is still on the stack,
  // so closing once more brings that back.
  frame().checkClose();
  expect(frame().moduelView).toBeInstanceOf(SecondView);
  frame().moduelView!.close();
  expect(opened.slice(-2)).toEqual([
    ['second', 'b'],
    ['first', 'a'],
  ]);
  ui.show(SecondView);
  frame().checkClose();
  expect([frame().moduelView, ui.isAllPnlClose()]).toEqual([null, true]);
});

// The frame reads `showOpt` of the old module at the moment it is replaced, so the latest
// parameters count.
test('a module that was opened anew while it was shown comes back as it was last', () => {
  ui.show(FirstView, { params: ['a'] });
  ui.show(FirstView, { params: ['b'] });
  ui.show(SecondView, { isReCall: true });
  frame().checkClose();
  expect(opened.at(-1)).toEqual(['first', 'b']);
});

test('the frame dresses for the module, and the scene is covered unless the module is bare', () => {
  const covered = vi.fn();
  observer.on(SCENE_COVERED, covered);
  const look = () => [
    frame().imgBg.visible,
    frame().btnBack.visible,
    frame().topGroup.visible,
    frame().topBgGroup.visible,
  ];
  ui.show(BareView);
  // No post at all: a bare module reports to the scene only if the module before it had hidden it.
  expect([look(), covered.mock.calls]).toEqual([[false, false, false, false], []]);
  ui.show(BandView);
  expect([look(), frame().imgBg1.source]).toEqual([[true, true, false, true], 'fldt_bg_diku_png']);
  ui.show(FirstView);
  expect(look()).toEqual([true, true, true, false]);
  ui.show(BareView);
  ui.closeAllModule();
  // The band and the plain module cover the scene, the bare one uncovers it, and leaving the frame
  // posts false once more.
  expect(covered.mock.calls).toEqual([[true], [true], [false], [false]]);
  observer.off(SCENE_COVERED, covered);
});

test('the place behind a hub shows when it is loaded, if the hub is still open, and goes with it', async () => {
  const loads: (() => void)[] = [];
  const load = vi
    .spyOn(resources, 'load')
    .mockImplementation(() => new Promise((done) => loads.push(done as () => void)));
  // Taking the callbacks out of `loads` settles each load once. The await lets the frame's `then`
  // handlers run before the test looks.
  const arrive = async () => {
    for (const done of loads.splice(0)) done();
    await Promise.resolve();
  };
  const plain = frame().imgBg.source;
  ui.show(ShopView);
  ui.show(FirstView);
  // The hub's picture arrives too, but by now another module is shown, so the handler drops it.
  await arrive();
  expect(frame().imgBg.source).toBe(plain);
  ui.show(ShopView);
  expect(frame().imgBg.source).toBe(plain);
  await arrive();
  expect(frame().imgBg.source).toBe('ground_market_jpg');
  ui.closeAllModule();
  expect(frame().imgBg.source).toBe(plain);
  load.mockRestore();
});

// The order of the rows matters, since a module without a title leaves the last picture standing.
// Module 87 comes after 35 has changed the picture, so its title must be set anew.
test('titles follow the module: its own, that of its hub, or what stands there', () => {
  for (const [id, title] of [
    [20, 'module_title_20_png'],
    [9, 'module_title_20_png'],
    [35, 'module_title_35_1_png'],
    [87, 'module_title_20_png'],
  ] as const) {
    frame().updateTitle(id);
    expect([id, frame().imgTitle.source]).toEqual([id, title]);
  }
});

// An odd width gives the spare pixel to the right mask: for 1001 the half is 500, so left is 500 -
// 320 = 180 and right is 1001 - 500 - 320 = 181.
test.each([
  [640, []],
  [1000, [180, 180]],
  [1001, [180, 181]],
])('on a stage %i wide the masks cover what lies beside the column', (width, expected) => {
  resize(width);
  ui.show(FirstView);
  frame().showOpt = { addPopMask: true } as ShowOpt;
  frame().checkPopMask();
  // Masks are added behind the frame's own children in the list, so they start at index 2.
  const masks = frame().children.slice(2);
  expect(masks.map((mask) => mask.width)).toEqual(expected);
  if (masks.length) expect(masks[1]!.x + masks[1]!.width).toBe(width);
});

test('the chat in the frame ends with its module or before it, and counts as shown only until it closes', () => {
  class ChatView extends Component {}
  class MainCityMaskView extends Component {}
  // `showChatView` finds both views by their class names, so they must be registered before it is
  // called.
  Object.assign((globalThis as unknown as { zev: object }).zev, { ChatView, MainCityMaskView });
  ui.show(FirstView);
  frame().showChatView();
  expect(frame().hasShowChat()).toBe(true);
  // The frame hears the chat close and closes the mask view with it, which empties `boxBottom`.
  ui.closeByName(ChatView);
  expect(frame().hasShowChat()).toBe(false);
  frame().showChatView();
  frame().checkClose();
  expect([frame().hasShowChat(), !!ui.getViewByName(FirstView)?.stage]).toEqual([false, true]);
  frame().showChatView();
  // Replacing the module also goes through `dropView`, which closes the chat first.
  ui.show(SecondView);
  expect(ui.getViewByName(ChatView)!.stage).toBeNull();
});

test('the cross of a panel that lies in a module closes the panel, not the module', () => {
  class PanelView extends Component {
    readonly bgView = this.addChild(new PopupBackPlaneView());
  }
  const module = ui.show(FirstView);
  const panel = ui.addTo(PanelView, { container: module }, LAYER.module);
  panel.bgView.btnClose.post(Ev.TAP);
  expect([!!panel.stage, !!module.stage]).toEqual([false, true]);
});
