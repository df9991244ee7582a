/*
 * Plays the gift bags and the gifts for power and goddesses through one shared `game`: tests open
 * modules, tap, pay and let frames pass, then compare what was sent, toasted or opened. Small
 * helpers prepare the ground by sending bags with chosen end times, delivering a payment directly,
 * recording button events or replacing the activity's rows. Bags 301 to 306 come from the game's
 * own table, while the tests with ids 8 and 9 put in a table of their own.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { countOf, stock } from '#host/server/bag';
import { deliver } from '#host/server/recharge/recharge';
import { MINUTE } from '#host/world/clock';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { app, AppConfig, observer } from '#pub';
import { activityModel } from '#activity/ActivityModel';
import type { Hall } from '#activity/hall/Hall';
import { BackplaneView } from '#common/frame/BackplaneView';
import { MAIN_VIEW_READY } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { SUPER_GIFT_KEY } from '#core/jumps/moduleLinks';
import { BUTTON_ADD, BUTTON_REMOVE, BUTTON_TIME, buttonTraits } from '#core/mainScreen/buttons';
import { rechargeModel } from '#core/pay/RechargeModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { ActivityRequiteGiftHintView, RequiteGiftUIType } from './ActivityRequiteGiftHintView.ts';
import type { ActivityRequiteGiftView } from './ActivityRequiteGiftView.ts';
import { RequiteGiftCtrl } from './RequiteGiftCtrl.ts';
import { type DataRequiteGift, type RequiteGiftNode, RequiteGiftType } from './RequiteGiftModel.ts';
import { type SuperGiftEntry, superGiftModel } from './SuperGiftModel.ts';
import {
  ActivityRuneSuperGiftView,
  ActivitySuperGiftTipView,
  ActivitySuperGiftView,
  ActivitySuperRechargeGiftView,
  ActivityXbSuperGiftView,
} from './superGiftViews.ts';

const game = useGame(import.meta.dirname, { also: ['goddessTips'] });

const moduleOf = (id: number): number => superGiftModel.MinID + id;
/** Sets in how many seconds each gift bag ends, by bag id. */
function endAfter(seconds: Readonly<Record<number, number>>, state = 0): void {
  // Object keys are strings, hence `Number`. Times are in milliseconds, so `{ 303: 5 }` ends bag
  // 303 at the server time plus 5000. All bags of one call share `state`, so a test that needs two
  // states calls twice.
  const gifts = Object.entries(seconds).map(([id, left]) => ({
    id: Number(id),
    time: svrTmModel.serverTime + left * 1000,
    state,
  }));
  game.player.send(6901, { gifts, announce: 0 });
}
function pay(id: number): void {
  // Delivers the goods on the host without popup or order, with the bag's id as `param`. The bag
  // must have a `rechargeId` that the recharge table knows.
  const { id: goodsId } = rechargeModel.getRechargeCfgByOrderId(config.specialGiftBag.get(id)!.rechargeId!)!;
  deliver(game.player, { goodsId, type: 2, param: id });
}
/** What was posted for the buttons of bags: [event, bag]. */
function buttonEvents(): [number, number][] {
  // The list is returned empty and fills as events arrive, so call this before the action under
  // test. Module 20301 is recorded as 301; buttons of other modules have lower numbers and come
  // out negative.
  const seen: [number, number][] = [];
  for (const event of [BUTTON_ADD, BUTTON_TIME, BUTTON_REMOVE])
    observer.on(event, (id: number) => void seen.push([event, id - superGiftModel.MinID]), game);
  return seen;
}

test('an endless bag is bought, claimed and stamped; then its button goes', async () => {
  const seen = buttonEvents();
  linkModel.doLinkTo(moduleOf(301));
  const popup = game.opened(ActivitySuperGiftView)!;
  expect([popup.btnBuy.label, popup.imgHas.visible]).toEqual(['3元抢购', false]);
  expect(popup.lblDes.text).toContain(config.item.get(3104)!.name);
  game.tap(popup.btnBuy);
  // Starting the payment closes the popup, so its stage is null although the order went through.
  expect([await game.pay(), popup.stage]).toMatchObject([{ type: 2, param: 301 }, null]);
  expect(redMgr.getKeyState(SUPER_GIFT_KEY, moduleOf(301))).toBe(true);

  // The same popup instance opens again, which is why `popup` can still be read below.
  linkModel.doLinkTo(moduleOf(301));
  expect(popup.btnBuy.label).toBe('领取');
  game.tap(popup.btnBuy);
  // The model drops a claimed bag at once. The stamp still shows because the popup keeps its own
  // entry.
  expect([game.sent.at(-1), popup.btnBuy.visible, popup.imgHas.visible, countOf(game.player, 3104)]).toEqual([
    ['c_6902', 301, 0],
    false,
    true,
    1,
  ]);
  // The button was there before the recording began, and an endless bag posts no countdown, so the
  // removal is the only event.
  expect(seen.filter(([, id]) => id === 301)).toEqual([[BUTTON_REMOVE, 301]]);
  expect(linkModel.doLinkTo(moduleOf(301))).toBe(false);
});

test('at its end a bought bag is claimed and an unbought one lapses, each at its own time', () => {
  const seen = buttonEvents();
  pay(304);
  endAfter({ 303: 5 });
  // This list leaves out bag 303, which stays all the same: a list adds to the known bags and
  // updates them, but doesn't replace them. State 1 is a bought bag.
  endAfter({ 304: 10 }, 1);
  const before = countOf(game.player, 1231);
  linkModel.doLinkTo(moduleOf(304));
  const { btnBuy, imgHas } = game.opened(ActivityRuneSuperGiftView)!;
  // After 6 seconds only bag 303, due at 5, has ended. The next 5 seconds make 11 and pass the end
  // of bag 304 at 10.
  game.frames(6000);
  expect(game.sent).toEqual([['c_6904', 303]]);
  game.frames(5000);
  // The 1 stands in the claim that the model sends by itself at the end of a bought bag; a tap on
  // the button sends 0.
  expect([game.sent.at(-1), countOf(game.player, 1231) - before]).toEqual([['c_6902', 304, 1], 30]);
  expect([btnBuy.visible, imgHas.visible]).toEqual([false, true]);
  expect(seen.filter(([event]) => event === BUTTON_REMOVE).map(([, id]) => id)).toEqual([303, 304]);
});

test('a bag goes when its claim was answered while the connection was lost', () => {
  // Paid beforehand, so that the tap below claims the bag and doesn't start a payment.
  pay(301);
  game.reconnect(() => {
    linkModel.doLinkTo(moduleOf(301));
    game.tap(game.opened(ActivitySuperGiftView)!.btnBuy);
  });
  expect([game.opened(ActivitySuperGiftView)!.imgHas.visible, superGiftModel.getDataById(301)]).toEqual([
    true,
    undefined,
  ]);
});

test('an endless bag that is given an end has one', () => {
  // The bag came with the time -1. The new list must also clear its `isTime` flag, or it would
  // never be counted as over.
  endAfter({ 301: 5 });
  game.frames(6000);
  expect([game.sent, superGiftModel.getDataById(301)]).toEqual([[['c_6904', 301]], undefined]);
});

test('a bag that has ended under an open popup is not paid for', async () => {
  linkModel.doLinkTo(moduleOf(303));
  const popup = game.opened(ActivityXbSuperGiftView)!;
  // The end arrives while the popup is open. The kept entry is still on sale, so the button can be
  // tapped, and only the new look-up in `buy` notices that the bag is gone.
  endAfter({ 303: 5 });
  game.frames(6000);
  game.tap(popup.btnBuy);
  await game.settle();
  expect([game.toasts, game.orders, game.opened(ActivityXbSuperGiftView)]).toEqual([
    ['活动未开启'],
    [],
    undefined,
  ]);
});

test.each([
  ['a known bag', {}, true],
  ['one that is switched off', { switch: 0 }, false],
  ['one for another platform', { operatorId: 7 }, false],
])('%s: %j', (_, more, comes) => {
  // The rows differ from the first case in one field only. Without `operatorId` or `rechargeId` a
  // bag that is switched on suits any platform.
  withTable('specialGiftBag', [{ id: 9, name: '', switch: 1, msg: '', reward: '2:1', ...more }]);
  superGiftModel.updateInfoList([{ id: 9, time: -1, state: 0 }]);
  expect(!!superGiftModel.getDataById(9)).toBe(comes);
});

test('without recharges only free bags come', () => {
  withTable(
    'specialGiftBag',
    [1031, 0].map((rechargeId, i) => ({
      id: i + 8,
      name: '',
      switch: 1,
      msg: '',
      reward: '2:1',
      rechargeId,
    })),
  );
  vi.spyOn(AppConfig, 'hideWxIosRmb', 'get').mockReturnValue(true);
  superGiftModel.updateInfoList([8, 9].map((id) => ({ id, time: -1, state: 0 })));
  expect([8, 9].map((id) => !!superGiftModel.getDataById(id))).toEqual([false, true]);
});

test('a later list posts no second button, and an endless bag has no countdown', () => {
  const seen = buttonEvents();
  const { serverTime } = svrTmModel;
  // Both bags came with the login and have their buttons already, so these lists may only update
  // them.
  superGiftModel.updateInfoList([{ id: 301, time: -1, state: 0 }]);
  superGiftModel.updateInfoList([{ id: 302, time: serverTime + MINUTE, state: 0 }]);
  expect(seen.some(([event]) => event === BUTTON_ADD)).toBe(false);
  expect(seen.some(([event, id]) => event === BUTTON_TIME && id === 301)).toBe(false);
  expect(superGiftModel.getDataById(302)!.info.time).toBe(serverTime + MINUTE);
});

test('a new bag has a bubble for a while, and a tap on it opens the popup; after a login no bag has one', () => {
  // Asks the button's traits anew at each call, because the answer changes with the model's
  // `hasTipMap`.
  const tip = () => buttonTraits.get(moduleOf(301))!.tip!() as ActivitySuperGiftTipView | null;
  expect(tip()).toBe(null);
  // The flag forces a bubble for a bag that is already known. Bag 302 isn't in this list and gets
  // none.
  superGiftModel.updateInfoList([{ id: 301, time: -1, state: 0 }], true);
  expect(buttonTraits.get(moduleOf(302))!.tip!()).toBe(null);
  const bubble = ui.mainLayer.addChild(tip()!);
  bubble.x = 100;
  bubble.y = 300;
  // The tap opens the popup, which hides the tips of its whole group, so `tip()` is null again.
  game.tap(bubble.grpHotspot);
  expect([!!game.opened(ActivitySuperGiftView), tip()]).toEqual([true, null]);
  ui.closeAllPopup();
  superGiftModel.updateInfoList([{ id: 301, time: -1, state: 0 }], true);
  expect(tip()).toBe(bubble);
  // The bubble is put on the layer afresh before the wait, and must be gone after a little more
  // than ten seconds.
  bubble.removeSelf();
  ui.mainLayer.addChild(bubble);
  game.frames(10_100);
  expect(tip()).toBe(null);
});

test('bags of one kind share a popup with a tab for each', async () => {
  linkModel.doLinkTo(moduleOf(305));
  const popup = game.opened(ActivitySuperRechargeGiftView)!;
  expect([popup.listType.itemCount, popup.btnBuy.label]).toEqual([2, '12元抢购']);
  // The first tab is bag 305, and the order must carry the id of the selected tab.
  game.tap(popup.listType.rowAt(0)!);
  game.tap(popup.btnBuy);
  expect(await game.pay()).toMatchObject({ param: 305 });
});

test('a bag that ends takes its tab with it, and the last one closes the popup', () => {
  endAfter({ 305: 60, 306: 5 });
  linkModel.doLinkTo(moduleOf(306));
  const popup = game.opened(ActivitySuperRechargeGiftView)!;
  // Selects the bag that ends first. After 6 seconds its tab is gone and the selection must have
  // moved to 305; after 66 seconds that bag, due at 60, has ended too.
  game.tap(popup.listType.rowAt(1)!);
  game.frames(6000);
  const { cfg } = popup.listType.selectedItem as SuperGiftEntry;
  expect({ tabs: popup.listType.itemCount, shown: cfg.id, isOpen: !!popup.stage }).toEqual({
    tabs: 1,
    shown: 305,
    isOpen: true,
  });
  game.frames(60_000);
  expect(popup.stage).toBeFalsy();
});

test('the rune bag tells of the highest skills of the core', () => {
  linkModel.doLinkTo(moduleOf(304));
  const popup = game.opened(ActivityRuneSuperGiftView)!;
  // Checks only that the texts aren't empty, not what they say.
  expect([popup.lblName0.text, popup.lbl0.text, popup.lblName.text].every(Boolean)).toBe(true);
  game.tap(popup.grp);
  expect(ui.getViewByName('GodDessSkillTipView')?.stage).toBeTruthy();
});

// ---- gifts for growing stronger ----

const requite = () => activityModel.findVisibleDataByType<DataRequiteGift>('requiteGift')!;
const { Power, GoddessNum } = RequiteGiftType;

test('gifts of both lines are taken one after the other, and one for diamonds after a question', async () => {
  stock(game.player, '1:1000');
  linkModel.doLinkTo(Module.requiteGift);
  const panel = (BackplaneView.ins().moduelView as Hall).panel as ActivityRequiteGiftView;
  const first = requite().getCurrentNode(Power)!;
  expect([panel.fntValue0.text, panel.fntPrice0.text]).toEqual(['1000', '1000']);
  game.tap(panel.item0.btnBuy0);
  // The player says no first, and nothing may be sent. Only the second tap, answered with yes,
  // buys.
  expect(await game.answer(false)).toBe('是否花费98钻石购买战力回馈礼包');
  expect(game.sent).toEqual([]);
  game.tap(panel.item0.btnBuy0);
  await game.answer(true);
  expect([game.sent.at(-1), panel.fntPrice0.text]).toEqual([['c_5805', 2106, first.subId, 0, 0], '2000']);
  const goal = requite().getCurrentNode(GoddessNum)!;
  expect([panel.item1.btnGet.visible, panel.item1.btnBuy1.stage !== null]).toEqual([!goal.cfg.cost, true]);
  // The panel says that these diamonds don't count in activities for spending.
  expect(activityModel.getDataByType('ConsumeRank')!.myRankValue).toBe(0);
});

test('a player who goes on tapping after a purchase is not offered the next gift', async () => {
  stock(game.player, '1:1000');
  linkModel.doLinkTo(Module.requiteGift);
  const { btnBuy0 } = ((BackplaneView.ins().moduelView as Hall).panel as ActivityRequiteGiftView).item0;
  // Measured before the purchase. The later tap goes to this point of the stage, as a finger
  // would, and hits whatever lies there by then.
  const { x, y } = btnBuy0.localToGlobal(btnBuy0.width / 2, btnBuy0.height / 2);
  game.tap(btnBuy0);
  await game.answer(true);
  ui.closeAllPopup();
  game.frames(400);
  app.stage.touch.tap(x, y);
  await game.settle();
  expect(ui.popups).toEqual([]);
});

/** Puts rows in these states: [power, goddesses]. */
function withRows(power: object, goddesses: object): [RequiteGiftNode, RequiteGiftNode] {
  const activity = requite();
  // The defaults make row 1 a power gift and row 2 a goddess gift, both with a goal and a hint.
  // Fields passed by the test come last and win.
  const rows = [power, goddesses].map((cfg, i) => ({ id: i + 1, type: i + 1, param: 1, tips: 1, ...cfg }));
  activity.createNodeList(rows as never);
  const [first, second] = activity.children;
  // Set by hand to 1, the state in which a gift can be bought, so the player's real power doesn't
  // matter. A later run of the checker would overwrite it.
  first!.state = second!.state = 1;
  return [first!, second!];
}

test('the line of power is announced first, each row once, and only in the city or on the field', () => {
  const { ins } = RequiteGiftCtrl;
  const [power, goddesses] = withRows({}, {});
  const check = () => {
    ins.checkShowGift(requite());
    // Just longer than the controller's delay of 5000 ms. The hint is then closed, since an open
    // view would hold back the next one.
    game.frames(5100);
    const hint = game.opened(ActivityRequiteGiftHintView);
    hint?.close();
    return hint ? ins.type : 0;
  };
  userModel.playsType = Play.tower;
  // A refused place doesn't mark the row as announced, so the check in the city still brings the
  // hint.
  expect(check()).toBe(0);
  userModel.playsType = Play.city;
  expect([check(), check()]).toEqual([RequiteGiftUIType.Power, 0]);
  // State 2 is a claimed gift, so the power line has nothing on offer and the goddesses get their
  // turn.
  power.state = 2;
  expect([check(), check()]).toEqual([RequiteGiftUIType.GoddessNum, 0]);
  // The second check was silent because the row had been announced, not because the gift was gone.
  expect(goddesses.canBuy()).toBe(true);
});

test('the hint covers nothing that the player has open, and comes when he has closed it', () => {
  game.unlock();
  userModel.playsType = Play.city;
  withRows({ id: 21 }, { id: 22 });
  const isShown = () => !!game.opened(ActivityRequiteGiftHintView);
  RequiteGiftCtrl.ins.checkShowGift(requite());
  // The hint is due at 5 seconds. The module opens at 3, so the delayed call finds a view in the
  // way and forgets the row, which lets the check after closing announce it again.
  game.frames(3000);
  linkModel.doLinkTo(Module.requiteGift);
  game.frames(7000);
  expect(isShown()).toBe(false);
  ui.closeAllModule();
  RequiteGiftCtrl.ins.checkShowGift(requite());
  game.frames(5100);
  expect(isShown()).toBe(true);
});

test('a row without a hint keeps the other line silent; one without a goal does not', () => {
  const { ins } = RequiteGiftCtrl;
  userModel.playsType = Play.city;
  // Power is on offer but has `tips` 0: the kind is set, no hint is shown, and the goddess row
  // isn't looked at.
  withRows({ id: 11, tips: 0 }, { id: 12 });
  ins.checkShowGift(requite());
  expect(ins.type).toBe(RequiteGiftUIType.Power);
  // A `param` of 0 means no goal, so the power row is passed over and the goddess row decides.
  withRows({ id: 13, param: 0 }, { id: 14 });
  ins.checkShowGift(requite());
  expect(ins.type).toBe(RequiteGiftUIType.GoddessNum);
});

test('the main view brings the hint, which leads to the gift', () => {
  game.unlock();
  userModel.playsType = Play.city;
  withRows({ id: 31 }, { id: 32 });
  observer.post(MAIN_VIEW_READY);
  game.frames(7000);
  const hint = game.opened(ActivityRequiteGiftHintView)!;
  // Replaced so that the jump is recorded without opening a module. The hint is one for power, so
  // the number must be that of `Module.huntPower`.
  const jump = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  game.tap(hint.btnGo);
  expect([jump.mock.calls, hint.stage]).toEqual([[[226]], null]);
});

test('only a gift that is near counts what is missing', () => {
  const [row] = withRows({}, {});
  // Raises the goal so that something is left to count. Only the `prePower` hint may show it, and
  // the second counter belongs to goddesses.
  row.targetValue = 30;
  const counts = [RequiteGiftUIType.prePower, RequiteGiftUIType.Power].map((kind) => {
    const { txtCountOne, txtCountTwo } = ui.popup(ActivityRequiteGiftHintView, { params: [row, kind] });
    return [String(txtCountOne.text), String(txtCountTwo.text)];
  });
  expect(counts).toEqual([
    [String(row.leftCount()), ''],
    ['', ''],
  ]);
});
