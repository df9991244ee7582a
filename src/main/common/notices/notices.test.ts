/*
 * Plays the notice views on a stage whose clock is moved by hand, and checks what the player would
 * see at chosen moments. Server messages, model calls and taps go in, and labels, positions and
 * posted events are read back. Stage, tables and models are shared by the tests, so state that one
 * of them sets can reach the next. After each test the clock runs on until the notices have gone,
 * and timers or listeners left behind then make it fail.
 */
import { Ev, Group, Stage, stepFrame, ticker } from '#engine';
import { app, fillTexts, isWaiting, lanTxt, loopMgr, netSender, observer, purchase } from '#pub';
import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { texts } from '#host/content/texts/main';
import { watchLeaks } from '#test/leaks';
import { setConfig } from '#core/tables/config';
import { QUICK_POPUP_GONE, STATE_AGAIN } from '#core/events';
import { equipModel } from '#core/items/EquipModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { PropUtil } from '#core/player/PropUtil';
import { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import '../cells/GridTipsItemView.ts';
import '../controls/ScaleButton.ts';
import '../controls/bars/CombatNum.ts';
import { GetItemTipView } from './GetItemTipView.ts';
import { msgModel } from './MsgModel.ts';
import type { PropTip, PropsTipsView } from './PropsTipsView.ts';
import { NoticeTipMsg, type NoticeTipMsgItem } from './NoticeTipMsg.ts';
import { QuickItemView } from './QuickItemView.ts';
import { RecommendEquipView } from './RecommendEquipView.ts';
import { type RobNotice, RevengeTipsView } from './RevengeTipsView.ts';
import type { SystemMarqueeTips, SystemMarqueeTipsView } from './SystemMarqueeTipsView.ts';
import type { SystemTips, SystemTipsView } from './SystemTipsView.ts';

/**
 * A copy, not a reference: `lanTxt` itself is filled below, and `afterAll` needs the former texts
 * to put them back.
 */
const before = { ...lanTxt };
const stage = new Stage();
let left: () => Record<string, number>;

beforeAll(() => {
  fillTexts(lanTxt, texts);
  // The types decide the way a row is shown: 2 runs through the strip, 9 does so only in the play
  // named by `sence`, 6 stands in the middle. Row 61001 is the text that `RevengeTipsView` takes
  // for a robbery of type 2.
  const notices = [
    { id: 1, type: 2, des: '恭喜{0}' },
    { id: 2, type: 9, des: '首领残血', sence: 6 },
    { id: 3, type: 6, des: '首领降临' },
    { id: 4, type: 1, des: '即将开始' },
    { id: 61001, type: 1, des: '{0}抢走了你的货物' },
  ];
  const propertytype = [1, 2, 3].map((id) => ({ id, key: `P${id}`, name: `属性${id}`, type: 0 }));
  // Item 9 leads through its `useType` to row 1 of `useItem`. Without that row, `QuickItemView`
  // would close on a tap without using anything.
  const item = [
    { id: 7, name: '灵石', quality: 2, itemType: 2, icon: '' },
    { id: 9, name: '礼包', useType: 1 },
  ];
  const useItem = [{ id: 1, useType: 0 }];
  // Two pieces that differ in their part: 301 has `pos` 1 and 302 has `pos` 2. The test of stacked
  // offers depends on this.
  const equip = [301, 302].map((id, i) => ({ id, name: '长剑', quality: 1, pos: i + 1, icon: '', prop: '' }));
  setConfig({ tables: { sysMSG: notices, propertytype, item, useItem, equip } as never });
  app.start(stage);
  ui.start(stage);
});
beforeEach(() => {
  left = watchLeaks(stage, { timers: () => loopMgr.count, bus: () => observer.listenerCount });
});
// The 20 seconds outlast the 5 seconds that an offer stays as well as a short queue, so what is
// still there afterwards is a leak and not a notice in progress.
afterEach(() => {
  ui.closeAllPopup();
  vi.restoreAllMocks();
  run(20_000);
  expect(ui.tipLayer.numChildren).toBe(0);
  expect(left()).toEqual({});
});
afterAll(() => {
  fillTexts(lanTxt, before);
  userModel.playsType = 0;
});

/**
 * Moves in steps of at most 50 ms, so that chained tweens and timers take their turns as in play.
 * The last step is the remainder: 9430 ms makes 188 full steps and one of 30.
 */
function run(ms: number): void {
  for (; ms > 0; ms -= 50) stepFrame(Math.min(ms, 50));
}
const tell = (noticeId: number, ...replaces: string[]): void =>
  msgModel.showSystemTips({ chatId: 0, channel: 11, notice: { noticeId, replaces } });

// ---- the strip at the top ----

const passing = (): string | undefined => {
  // The strip adds its background first and the masked box second, hence the skipped child. A view
  // that is off the stage counts as showing nothing.
  const view = ui.getViewByName('SystemMarqueeTipsView') as SystemMarqueeTipsView | undefined;
  const [, box] = view?.stage ? (view.children as [unknown, Group]) : [];
  return (box?.children[0] as SystemMarqueeTips | undefined)?.lblMsg.text;
};

test('notices run through the strip one after the other; a longer text takes longer', () => {
  // The text has 13 letters of 22 pixels and a margin of 22.
  tell(1, '一二三四五六七八九十一');
  tell(1, '风铃');
  // The text is 308 pixels wide and goes from x = 640 to -308. At 0.1 pixels in a millisecond,
  // these 948 pixels take 9480 ms, so it is still there 50 ms earlier.
  run((640 + 22 + 13 * 22) / 0.1 - 50);
  expect(passing()).toBe('恭喜一二三四五六七八九十一');
  run(50);
  expect(passing()).toBe('恭喜风铃');
});

test('who comes back to the game is not shown the notices that have passed meanwhile', () => {
  // While the first notice arrives, the ticker reports a long stall. Had that notice been let in,
  // it would occupy the strip, and the second would have to wait behind it.
  const stalled = vi.spyOn(ticker, 'stalled', 'get').mockReturnValue(3_600_000);
  tell(1, '甲');
  stalled.mockRestore();
  tell(1, '乙');
  expect(passing()).toBe('恭喜乙');
});

test('the strip lies above a popup whose title it would cover, until the popup closes', () => {
  class HighPopup extends Component {
    override onCreate(): void {
      this.width = 600;
      // Centred, the popup has 70 pixels above it. The strip would normally reach down to 94 + 35
      // = 129 or further, but at its high place it ends at 8 + 35 = 43.
      this.height = ui.popLayer.height - 140;
    }
  }
  tell(1, '风铃');
  const strip = ui.getViewByName('SystemMarqueeTipsView')!;
  const usual = strip.y;
  const popup = ui.popup(HighPopup);
  expect(strip.y + strip.height).toBeLessThan(popup.localToGlobal(0, 0).y);
  popup.close();
  expect(strip.y).toBe(usual);
});

test('notices of a play wait until the player is there, and are shown first there', () => {
  userModel.playsType = 3;
  tell(2);
  expect(passing()).toBeUndefined();
  tell(1, '甲');
  tell(1, '乙');
  userModel.playsType = 6;
  expect(passing()).toBe('恭喜甲');
  // Three letters and the margin are 88 pixels wide, which makes 7280 ms for the way. So 8000 ms
  // bring the next notice, and that of the play overtakes the one that has waited in the queue.
  run(8000);
  expect(passing()).toBe('首领残血');
  tell(2);
  userModel.playsType = 3;
  run(8000);
  expect(passing()).toBe('恭喜乙');
  run(8000);
  // The second notice for the other play is gone with that play.
  userModel.playsType = 6;
  expect(passing()).toBeUndefined();
});

// ---- in the middle ----

test('notices pop up in turn, all in the look of the last one', () => {
  const shown = (): [string, number] | undefined => {
    const view = ui.getViewByName('SystemTipsView') as SystemTipsView;
    const label = (view.children[0] as SystemTips | undefined)?.lblMsg;
    return label && [label.text, label.textColor];
  };
  // The look is one field that each opening overwrites, while a text is coloured when its turn
  // comes. So the second notice gets the look that the third has brought.
  for (const id of [4, 3, 4]) tell(id);
  expect(shown()).toEqual(['即将开始', 0xffb739]);
  // A notice stays for 3000 ms and fades for 1000. At 3950 ms the first is still fading, and at
  // 4050 ms the second has replaced it.
  run(3950);
  expect(shown()![0]).toBe('即将开始');
  run(100);
  expect(shown()).toEqual(['首领降临', 0xffb739]);
  run(8000);
  expect(shown()).toBeUndefined();
});

test.each([
  ['on the field', Play.stage, Play.stage, false],
  ['in a play that goes on', Play.tower, Play.tower, false],
  ['in a play that the server has ended', Play.tower, Play.stage, true],
])('who was %s when the connection was lost is told why he is elsewhere', (_, before, after, isTold) => {
  // The play must be remembered from the first loss. If the second one overwrote it, the last case
  // would compare the field with the field, and the player would be told nothing.
  userModel.playsType = before;
  msgModel.n_1004();
  userModel.playsType = after;
  // The connection was lost once more before the whole state had come.
  msgModel.n_1004();
  observer.post(STATE_AGAIN);
  expect(!!ui.getViewByName('SystemTipsView')?.stage).toBe(isTold);
});

test('after a reconnection nothing waits for an answer of the lost connection any more', () => {
  purchase(1905).c_1906(1);
  observer.post(STATE_AGAIN);
  expect(isWaiting('c_1906')).toBe(false);
});

test('an attribute that rises again shows its new value in the row that is still there', () => {
  const rows = () => (ui.getViewByName('PropsTipsView') as PropsTipsView).children as PropTip[];
  const rise = (...gains: [id: number, value: number][]) =>
    msgModel.showPropsTipsView(gains.map(([id, value]) => PropUtil.getPropInfoVo(id, value)));
  rise([1, 10], [2, 20]);
  run(1000);
  // Puts off the leaving, which was due at 1600 ms, to 1000 + 1500 + 50 = 2550 ms. Otherwise the
  // list would already be closed at the check after 2000 ms.
  rise([2, 30], [3, 40]);
  run(1000);
  expect(rows().map(({ lblValue }) => lblValue.text)).toEqual(['+10', '+30', '+40']);
  // At 2700 ms the rows are on their way out, and the view would close at 2550 + 75 + 260 = 2885
  // ms. An opening in between clears them, so the old values don't come back.
  run(700);
  rise([3, 50]);
  expect(rows().map(({ lblValue }) => lblValue.text)).toEqual(['+50']);
});

test('a line about a gained item disappears after a while, and its container with the last line', () => {
  const box = stage.addChild(new Group());
  const [one, two] = [7, '7:12'].map((key) => GetItemTipView.createItemTips(key)) as [
    GetItemTipView,
    GetItemTipView,
  ];
  expect([one.text, two.text]).toEqual(['获得[灵石] +1', '获得[灵石] +12']);
  box.addChild(one);
  run(100);
  box.addChild(two);
  // Started by hand, the newer line goes before the older one, which shows that the container
  // waits for the last line and not for the newest.
  two.startAlphaTween();
  run(2050);
  expect([one.parent, two.parent, box.stage]).toEqual([box, null, stage]);
  run(100);
  expect(box.stage).toBeNull();
});

test('newer notices push the older ones up; the stack ends with the last', () => {
  const open = (text: string) => ui.popup(NoticeTipMsg, { params: [text] }, 8);
  const stack = open('一');
  run(100);
  open('很长'.repeat(40));
  run(100);
  open('三');
  // The last push began at 200 ms and takes 300, so at 550 ms the positions are final.
  run(350);
  const items = stack.children as NoticeTipMsgItem[];
  const [one, long, three] = items as [NoticeTipMsgItem, NoticeTipMsgItem, NoticeTipMsgItem];
  expect(items.map((item) => item['label'].textAlign)).toEqual(['center', 'left', 'center']);
  expect([three.y, long.y, one.y]).toEqual([0, -three.height - 5, -three.height - long.height - 10]);
  // Each notice lives for 500 + 2000 + 500 = 3000 ms from its own opening. The first ends now, and
  // the third, opened at 200 ms, ends with the next run.
  run(2450);
  expect(stack.numChildren).toBe(2);
  run(200);
  expect(stack.stage).toBeNull();
});

// ---- what the player may act on ----

test('an offer to use an item closes by itself or when accepted, and posts an event each time', () => {
  const gone = vi.fn<() => void>();
  // The mock is also the listener's target, so that `rmvByTar` can remove it at the end. Left
  // registered, it would fail the leak check.
  observer.on(QUICK_POPUP_GONE, gone, gone);
  const use = vi.spyOn(itemModel, 'checkUserCommonItem').mockReturnValue();
  const open = (itemId: number) => ui.addTo(QuickItemView, { params: [{ itemId, lastUseTime: 0 }, 2] }, 8);
  const [first, second] = [open(9), open(9)];
  first.btnSure.post(Ev.TAP);
  expect(use).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ id: 9 }), 2);
  expect([first.stage, gone.mock.calls.length]).toEqual([null, 1]);
  run(5200);
  expect([second.stage, gone.mock.calls.length]).toEqual([null, 2]);
  observer.rmvByTar(gone);
});

test('an offer to use items counts those that are left, and closes with the last one', () => {
  const use = vi.spyOn(itemModel, 'checkUserCommonItem').mockReturnValue();
  const have = (count: number) =>
    itemModel.itemChangeEvt({ itemDataInfo: [{ itemId: 9, count, lastUseTime: 0 }] });
  have(5);
  const [first, second] = [5, 5].map((count) =>
    ui.addTo(QuickItemView, { params: [{ itemId: 9, lastUseTime: 0 }, count] }, 8),
  );
  have(3);
  first!.btnSure.post(Ev.TAP);
  expect(use).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ id: 9 }), 3);
  have(0);
  expect(second!.stage).toBeNull();
});

test('an offered piece of equipment is withdrawn when something better is worn or its place is taken', () => {
  const piece = (index: number, score: number) => ({ index, equipId: 301, plus: 0, score });
  const gain = (...equips: ReturnType<typeof piece>[]) => equipModel.n_1102({ equips } as never);
  const wear = (score: number) =>
    equipModel.n_1103({ type: 0, equips: [{ pos: 1, equipId: 301, score }], power: 5 } as never);
  const offer = (index: number, score: number) =>
    ui.addTo(RecommendEquipView, { params: [piece(index, score)] }, 4);
  gain(piece(1, 200), piece(2, 300), piece(3, 400));
  const offers = [offer(1, 200), offer(2, 300), offer(3, 400)];
  const isOpen = () => offers.map((view) => !!view.stage);
  wear(250);
  expect(isOpen()).toEqual([false, true, true]);
  // Slot 2 now holds a piece with a score of 100, so the offer made for 300 no longer matches what
  // is there, although 300 would still beat the worn 250.
  gain(piece(2, 100));
  expect(isOpen()).toEqual([false, false, true]);
  // The model outlives the test, so the worn score of 250 is taken back.
  wear(0);
});

test('a second tap on stacked offers never puts on the worse piece', () => {
  const send = vi.spyOn(netSender, 'c_1130').mockReturnValue();
  const offers = [
    { index: 1, equipId: 301, plus: 0, score: 200 },
    { index: 2, equipId: 302, plus: 0, score: 90 },
    { index: 3, equipId: 301, plus: 0, score: 300 },
  ].map((piece) => ui.addTo(RecommendEquipView, { params: [piece] }, 4));
  // Accepting the 300 closes the offer of 200 for the same part. The piece with a score of 90 is
  // weaker too, but belongs to another part.
  offers[2]!.btnSure.post(Ev.TAP);
  // The server hasn't answered yet. The offer for another part stays.
  expect(offers.map((view) => !!view.stage)).toEqual([false, true, false]);
  expect(send.mock.calls).toEqual([[3]]);
  offers[1]!.close();
});

test('the notice of a robbery names the robber and the stolen items, and its button leads to the revenge', () => {
  const link = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  // The tag in the name must appear as plain text and not be read as markup.
  const notice: RobNotice = { type: 2, name: '<u>行者', robEquip: '7:1,7:2' };
  const view = ui.popup(RevengeTipsView, { params: [notice] });
  expect([view.height, view.grp.visible, view.lstItem.itemCount]).toEqual([255, true, 2]);
  expect(view.lblDesc.text).toBe('<u>行者抢走了你的货物');
  view.btnRevenge.post('touchTap');
  expect(link).toHaveBeenCalledWith(51, false, [109]);
  // Opened again without loot. The checks read the first `view`, so they also show that the panel
  // is reused and that nothing of the earlier robbery remains.
  ui.popup(RevengeTipsView, { params: [{ type: 2, name: '暗夜行者' }] });
  expect([view.height, view.grp.visible]).toEqual([173, false]);
});
