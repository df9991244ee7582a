/*
 * Runs tab bars on a stage 640 wide and checks which tab ends up selected, which page opens with
 * which parameters, and where the tabs stand. `barOf` puts the tabs at known places, so that taps
 * can be given as stage coordinates. The two page classes write their openings to the shared list
 * `opened`, which is emptied after each test. Later tests cover the bottom bar with its arrows,
 * and a tab without a bar.
 */
import { type DisplayObject, Group, Stage, stepFrame } from '#engine';
import { afterEach, expect, test, vi } from 'vitest';
import { Component } from '#core/views/Component';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { BottomBar } from './BottomBar.ts';
import { TAB_CHANGED, TabBar } from './TabBar.ts';
import { TabBtn } from './TabBtn.ts';

const opened: unknown[][] = [];
class FirstPage extends Component {
  override onOpen(name?: string): void {
    opened.push(['first', name, this.showOpt.tab]);
  }
}
class SecondPage extends Component {
  override onOpen(name?: string): void {
    opened.push(['second', name, this.showOpt.tab]);
  }
}
// The list is emptied in place because the page classes write to this same array. Without the
// restore, the module check faked in one test would still answer in the next.
afterEach(() => {
  opened.length = 0;
  vi.restoreAllMocks();
});

/** The tabs stand in the order of `tags`, with 8 pixels between them. */
function barOf<T extends TabBar>(bar: T, tags: readonly number[], width = 100): T {
  tags.forEach((tag, i) => {
    const tab = bar.addChild(new TabBtn('TabBtn5Skin'));
    tab.tag = tag;
    tab.width = width;
    tab.x = i * (width + 8);
  });
  bar.height = 100;
  const screen = new Stage().addChild(new Group());
  screen.width = 640;
  screen.height = 1062;
  screen.addChild(bar);
  return bar;
}

test("a page is made when its tab is first selected; only the first one gets the opening's parameters", () => {
  const bar = barOf(new TabBar(), [1, 0]);
  const stack = bar.stage!.addChild(new Group());
  const changed = vi.fn();
  bar.on(TAB_CHANGED, () => changed(bar.selectIndex));
  bar.init([FirstPage, SecondPage], stack, 1, ['a'], 3);
  // The second tab starts at 100 + 8 = 108, so x = 120 hits the one with tag 0.
  bar.stage!.touch.tap(120, 20);
  const [first] = stack.children;
  expect(opened).toEqual([
    ['second', 'a', 3],
    ['first', undefined, undefined],
  ]);
  // `init` posts for the tab it selects, too, so the handler sees 1 and then 0. The stack holds
  // one page, since the old one is removed before the next is added.
  expect([changed.mock.calls.flat(), stack.numChildren]).toEqual([[1, 0], 1]);
  expect(bar.items.map(({ tag, selected, name }) => [tag, selected, name])).toEqual([
    [1, false, 'TabItem1'],
    [0, true, 'TabItem2'],
  ]);
  // The view opens anew.
  bar.init([FirstPage, SecondPage], stack, 0, ['b']);
  // `init` deselects first, so even the tab that was already selected opens its page with the new
  // parameters. The page is the instance kept from before.
  expect([opened.at(-1), stack.children[0] === first]).toEqual([['first', 'b', undefined], true]);
  bar.pageParams = () => ['all'];
  bar.selectIndex = 1;
  stack.height = 700;
  expect([opened.at(-1), stack.children[0]!.height]).toEqual([['second', 'all', undefined], 700]);
});

test('a tab that is refused, hidden or locked is not selected, and another one opens in its place', () => {
  const locked = vi
    .spyOn(ModuleOpenUtil, 'checkModuleOpenById')
    .mockImplementation((id: number) => id !== 64);
  const bar = barOf(new TabBar(), [0, 1, 2, 3]);
  bar.getTabBtn(0)!.visible = false;
  bar.getTabBtn(1)!.moduleId = 64;
  bar.setCheckFun(2, () => false);
  // Tag 0 is hidden, so the bar tries the visible tabs by rising tag: 1 is locked, 2 is refused, 3
  // opens.
  bar.init([], null, 0);
  expect([bar.selectIndex, bar.getTabBtn(1)!.locked]).toEqual([3, true]);
  bar.selectIndex = 2;
  bar.stage!.touch.tap(120, 20);
  expect(bar.selectIndex).toBe(3);
  // The tap landed on the locked tab with tag 1; `true` marks a check caused by the player.
  expect(locked).toHaveBeenLastCalledWith(64, true);
  bar.selectIndex = -1;
  expect(bar.items.some((tab) => tab.selected)).toBe(false);
});

test('visible tabs close up where the layout put them, in its order', () => {
  const bar = barOf(new TabBar(), [1, 0, 2]);
  const places = () => bar.items.filter((tab) => tab.visible).map((tab) => tab.x);
  bar.getTabBtn(0)!.visible = false;
  bar.resetPositionByVisible();
  // The tab at 108 is hidden, so the one from 216 moves there and the bar ends at 108 + 100 = 208.
  expect([places(), bar.getTabBarWidth()]).toEqual([[0, 108], 208]);
  bar.getTabBtn(0)!.visible = true;
  bar.resetPositionByVisible();
  expect(places()).toEqual([0, 108, 216]);
  bar.getTabBtn(2)!.visible = false;
  bar.resetPositionByVisible();
  expect(bar.contentWidth).toBe(208);
});

test.each([
  [5, 94, 502, 'off', false],
  [6, 92, 510, 'auto', true],
] as const)('%i tabs in the bottom bar', (count, width, seen, policy, arrow) => {
  const bar = barOf(
    new BottomBar(),
    Array.from({ length: count }, (_, i) => i),
    width,
  );
  bar.right = 5;
  bar.bottom = 6;
  bar.init();
  stepFrame();
  stepFrame();
  const screen = bar.stage!.children[0] as Group;
  const [scroller, left, right] = screen.children as [
    BottomBar['parent'] & { horizontal: string },
    DisplayObject,
    DisplayObject,
  ];
  // Five tabs take 5 * 94 + 4 * 8 = 502 pixels and fit; six take 6 * 92 + 5 * 8 = 592, more than
  // 510, and scroll.
  expect([scroller.width, scroller.horizontal, scroller.x + scroller.width]).toEqual([
    Math.min(510, seen + 1),
    policy,
    635,
  ]);
  expect([left.visible, right.visible]).toEqual([false, arrow]);
  if (arrow) bar.stage!.touch.tap(right.x + 5, right.y + 5);
  for (let i = 0; i < 20; i++) stepFrame(50);
  expect([bar.scrollH > 0, left.visible]).toEqual([arrow, arrow]);
});

test('a long bottom bar takes taps and drags on its tabs, each up to its edge, but none above them', () => {
  const bar = barOf(new BottomBar(), [0, 1, 2, 3, 4, 5, 6], 84);
  const { stage } = bar;
  const upper = new TabBar();
  const tab = upper.addChild(new TabBtn('TabBtn5Skin'));
  Object.assign(tab, { width: 510, height: 100 });
  for (const item of bar.items) item.label = '神秘商店';
  bar.y = 500;
  upper.y = 400;
  bar.parent!.addChildAt(upper, 0);
  const tapped = vi.fn();
  tab.clk(tapped);
  bar.init();
  for (let i = 0; i < 2; i++) stepFrame();
  // The upper bar ends at y = 500 and lies beneath the bottom one, so this tap arrives only if the
  // bottom bar leaves the space above its tabs free.
  stage!.touch.tap(200, 490);
  expect(tapped).toHaveBeenCalledOnce();
  // The end of the second tab's words.
  stage!.touch.tap(172, 585);
  expect(bar.selectIndex).toBe(1);
  stage!.touch.begin(400, 540);
  for (const x of [380, 340, 300]) stage!.touch.move(x, 540);
  expect(bar.scrollH).toBeGreaterThan(0);
});

test('the selected tab shows its own picture; a layout with a fixed one keeps it', () => {
  const tab = new TabBtn('TabBtn5Skin');
  expect([tab.labelDisplay!.text, tab.iconDisplay!.source]).toEqual(['', 'btn_fun_11_png']);
  tab.moduleId = 60;
  expect(tab.iconDisplay!.source).toBe('btn_fun_60_png');
  Object.assign(tab, { iconUp: 'a_png', iconDown: 'b_png' });
  tab.selected = true;
  expect(tab.iconDisplay!.source).toBe('b_png');
  tab.skinName = 'TabBtn31Skin';
  tab.icon = 'c_png';
  expect(tab.iconDisplay!.source).toBe('sjdt_icn_01ptnd_png');
  tab.skinName = 'TabBtn16Skin';
  expect(tab.iconDisplay!.source || null).toBeNull();
});
