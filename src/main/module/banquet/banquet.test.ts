/*
 * Plays banquets through the real windows against the game's own server side, and checks the
 * requests sent, the messages shown and the state of the model. Most tests tap a button, let game
 * time pass with frames, and then read the result. Others send a server message by hand or replace
 * a table, so that a case has known numbers. Steps within a test build on each other, so their
 * order matters.
 */
import { expect, test, vi } from 'vitest';
import type { FriendInfo } from '#protocol/friend';
import { lanTxt, observer } from '#pub';
import { roleOf } from '#host/server/login';
import { testSetters } from '#host/server/player';
import { DAY } from '#host/world/clock';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import type { VipDianView } from '#common/controls/lists/VipDianView';
import { msgModel } from '#common/notices/MsgModel';
import { itemModel } from '#core/items/ItemModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { gfModel } from '#module/friend/GoodFriendModel';
import { HouseRed, wedRoom } from '#module/house/WedRoomModel';
import { LITTLE_TIP_ADD, LITTLE_TIP_REMOVE } from '#module/main/events';
import { WedRoomMainView } from '#module/house/WedRoomMainView';
import { redMgr } from '#core/red/RedMgr';
import { Bonus } from './tables.ts';
import type { WedDinnerBtnView } from './WedDinnerBtnView.ts';
import { WedDinnerLookingView } from './WedDinnerLookingView.ts';
import { WedDinnerOpenView } from './WedDinnerOpenView.ts';
import { INVITATION_TIP, wedDinnerModel, Who } from './WedDinnerModel.ts';
import { WedDinnerYaoQingView } from './WedDinnerYaoQingView.ts';
import { WedExplainView } from './WedExplainView.ts';
import { type WedNewFoodRender, WedNewDinnerOpenView } from './WedNewDinnerOpenView.ts';
import { type WedFoodChangeRender, WedNewFoodInfoView } from './WedNewFoodInfoView.ts';
import { type WedVisitorRender, WedVisitorView } from './WedVisitorView.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['marriage', 'house'] });
useField();

const MONEY = 1209;
/** An item that dishes give, but not the banquet itself. */
const STONE = 1003;
/** The blessing's question, which may be silenced. */
const BLESSING_QUESTION = 15;
/**
 * The messages sent so far with one of these names, in the order of sending; the first entry of
 * each is the name.
 */
const requests = (...names: string[]): unknown[][] => game.sent.filter(([id]) => names.includes(String(id)));
const level = (id: number) => config.banquetLevel.get(id)!;

/**
 * Asks for the house data and gives the answer 1500 ms to arrive and open the house, then takes
 * the banquet button from it.
 */
function enter(): WedDinnerBtnView {
  wedRoom.toSvrGetWedInfo();
  game.frames(1500);
  return ui.getViewByName(WedRoomMainView)!.grpDinner.children[0] as WedDinnerBtnView;
}
/**
 * Copies of one real friend with ids from 1 on. Power falls from 100 by one each, so friend 1 is
 * the strongest.
 */
const friends = (count: number): FriendInfo[] =>
  Array.from({ length: count }, (_, i) => ({
    ...gfModel.friendList[0]!,
    id: i + 1,
    mate: 0,
    power: 100 - i,
  }));

test('a banquet is prepared, asked for, held and over', async () => {
  const button = enter();
  game.tap(button.btnOpen);
  const list = ui.getViewByName(WedNewDinnerOpenView)!;
  game.tap((list.list.rowAt(0) as WedNewFoodRender).btnOpen);
  const info = ui.getViewByName(WedNewFoodInfoView)!;
  // A player who has switched off another question is still asked before he spends dishes.
  ui.msgBoxLimit[BLESSING_QUESTION] = true;
  game.tap(info.btnOneKey);
  // The tap has only brought up the question; nothing may be sent before the answer.
  expect(requests('c_9157')).toEqual([]);
  const shown = vi.spyOn(msgModel, 'showModuleRwdTipsView');
  await game.answer(true);
  const promised = wedDinnerModel.getVisitorRwds(level(1), Who.host);
  // The rewards shown at the start must equal those that the model promises to a host.
  expect(shown.mock.lastCall?.[0]).toMatchObject(
    promised.map((cell) => ({ id: cell!.id, count: cell!.count })),
  );
  // Skips the message's name and its level. The default turns a missing request into undefined
  // dishes, so the expectation below fails with a clear difference.
  const [[, , dishes, guests] = []] = requests('c_9157') as [string, number, number[], number[]][];
  expect(dishes).toEqual([9503, 9504]);
  expect(guests!.length).toBe(wedDinnerModel.seats);
  // Success closes both windows, and closing the inner one empties the choice.
  expect([info.stage, list.stage, wedDinnerModel.selectDish]).toEqual([null, null, []]);
  expect([button.grpIng.visible, button.btnOpen.visible]).toEqual([true, false]);

  const money = itemModel.getCountById(MONEY);
  game.frames(10_000);
  // Within ten seconds the player has got the fixed 20 and the banquet's own share of money.
  expect(itemModel.getCountById(MONEY)).toBe(money + 20 + wedDinnerModel.getTotalExp1(Bonus.money));
  game.tap(button.grpIng);
  const looking = ui.getViewByName(WedDinnerLookingView)!;
  game.tap(looking.btnCall);
  game.tap(looking.btnCall);
  // The second tap follows at once and must not call the guests again.
  expect(requests('c_9158').length).toBe(1);
  expect(wedRoom.visitInfo!.housePlayers.some(({ id }) => guests!.includes(id))).toBe(true);

  // Another minute takes the banquet past its end: its window closes by itself and the button
  // offers a new one.
  game.frames(60_000);
  expect([looking.stage, button.btnOpen.visible, wedDinnerModel.isInBanquet]).toEqual([null, true, 0]);
  expect(wedDinnerModel.todayHoldTimes).toBe(1);
});

test('the best dishes go first; too few or too many are refused', () => {
  enter();
  // Two dishes tie at 5, which also checks that equal ones keep their order.
  const qualities = { 9501: 5, 9502: 3, 9503: 5, 9504: 4 };
  withTable(
    'dish',
    Object.entries(qualities).map(([id, quality]) => ({ ...config.dish.list[0]!, id: Number(id), quality })),
  );
  const dish = Object.keys(qualities).map((id) => ({ id: Number(id), count: 1 }));
  game.player.send(9151, { dish });
  // A copy of the level that asks for three dishes, while the player owns four.
  const row = { ...level(1), condition: 3 };
  const view = ui.popup(WedNewFoodInfoView, { params: [row] });
  const tick = (at: number): void => game.tap((view.list.rowAt(at) as WedFoodChangeRender).checkBox);
  game.tap(view.btnOpen);
  // No dish is ticked yet, so opening is refused.
  expect(game.toasts.at(-1)).toBe(lanTxt.k_2860);
  // The list reads 9501, 9503, 9504, 9502 by quality. The first three ticks fill the limit, and
  // the fourth, on 9502, is refused.
  for (const at of [0, 1, 2, 3]) tick(at);
  expect([game.toasts.at(-1), wedDinnerModel.selectDish.map(({ id }) => id)]).toEqual([
    lanTxt.k_2019,
    [9501, 9503, 9504],
  ]);

  game.player.send(9151, {
    dish: [
      { id: 9501, count: 0 },
      { id: 9502, count: 0 },
    ],
  });
  // The message names just two dishes, and 9503 keeps its piece: dishes that aren't mentioned stay
  // as they are.
  expect([itemModel.getCountById(9501), itemModel.getCountById(9503)]).toEqual([0, 1]);
  game.tap(view.btnOneKey);
  // Two dishes are left for a banquet of three, so the glow goes out and the button for the best
  // dishes sends nothing.
  expect([view.btnOpen.showEffect, game.toasts.at(-1), requests('c_9157')]).toEqual([
    false,
    lanTxt.k_2860,
    [],
  ]);
});

test('the list of banquets shows how many are left today, also after midnight', () => {
  const { lblCount } = ui.popup(WedNewDinnerOpenView);
  // One banquet has been held today, so the text shows one fewer left.
  game.player.send(9152, { todayHoldTimes: 1, todayRewardTimes: 0 });
  const afterOne = lblCount.text;
  // A day passes with the window open, and the text must change without opening it again.
  game.skip(DAY);
  expect(lblCount.text).not.toBe(afterOne);
});

test('the chosen dishes decide on the level of the banquet', async () => {
  enter();
  const view = ui.popup(WedDinnerOpenView);
  // No dish is ticked by hand; the window has its own choice ready when it opens.
  game.tap(view.btnOpen);
  await game.answer(true);
  const [sent] = requests('c_9157');
  // The player has none of the two best dishes.
  expect(sent!.slice(1, 3)).toEqual([3, [9505, 9506, 9504]]);
  expect([view.stage, wedDinnerModel.isInBanquet]).toEqual([null, 1]);
});

test('a host gets the reward of the first dish as often as there are dishes', () => {
  const [first] = config.dish.list;
  const host = wedDinnerModel.getVisitorRwds(level(2), Who.host);
  // Each reward is multiplied by the number of dishes that the level asks for: a value of 120 with
  // three dishes would give 360.
  expect(host.map((vo) => vo?.count)).toEqual(
    config.dish.get(9502)!.hostReward.map(({ value }) => value * level(2).condition),
  );
  // Pins a number of the table itself, since the expectation above is calculated from that same
  // table.
  expect(first!.hostReward[0]!.value).toBe(120);
});

test('the first friends get the seats; a freed seat stays empty until another guest is chosen', () => {
  // A single house level with three places for guests, so the expected seats don't depend on the
  // real table.
  withTable('marriageHomeLevel', [{ ...config.marriageHomeLevel.get(1)!, id: wedRoom.level, guestNum: 3 }]);
  gfModel.friendList = friends(5);
  wedDinnerModel.getVisitorVo();
  expect(wedDinnerModel.selectVisitor).toEqual([1, 2, 3]);
  wedDinnerModel.setSelectVisitor(2, false, 1);
  // Friend 2 sat on the second seat. It now holds -1, the mark for an empty seat, and the others
  // don't move up.
  expect([wedDinnerModel.selectVisitor, wedDinnerModel.getPutVisitorInfo(-1)]).toEqual([[1, -1, 3], null]);
  wedDinnerModel.setSelectVisitor(5, true, 0);
  // Seat 0 was asked for, but friend 1 sits there, so friend 5 gets the free second seat.
  expect(wedDinnerModel.selectVisitor).toEqual([1, 5, 3]);
  // A friend far down the list changes his mind: he comes back to a seat that there is.
  const [, , , , last] = wedDinnerModel.getVisitorVo();
  wedDinnerModel.setSelectVisitor(5, false, last!.visitorIdx);
  wedDinnerModel.setSelectVisitor(5, true, last!.visitorIdx);
  // Friend 5 ends on the last of the three seats and friend 3 on the second.
  expect(wedDinnerModel.selectVisitor).toEqual([1, 3, 5]);

  // Stands in for the preparing window, which sets this when it opens; it is cleared at the end so
  // that later tests don't see it.
  wedDinnerModel.openCfg = level(1);
  const view = ui.popup(WedVisitorView, { params: [0] });
  const row = view.list.rowAt(3) as WedVisitorRender;
  game.tap(row.checkBox);
  // All three seats are taken, so the tap brings the message and the box loses its tick again.
  expect([game.toasts.at(-1), row.checkBox.selected]).toEqual([lanTxt.k_2040, false]);
  expect(view.lblHint.visible).toBe(false);
  wedDinnerModel.openCfg = null;
});

test('the first missing condition for a banquet is shown, but only when the player taps', () => {
  enter();
  const { actFurniture, wearFurnitIds } = wedRoom;
  const table = (id: number): boolean => config.marriageHome.get(id)?.type === 5 && id < 1000;
  // Clears windows and messages first, so each answer shows just what this one check has caused:
  // whether a banquet can be held, whether the explanation is open, and the last message.
  const ask = (hints = true): unknown[] => {
    ui.closeAllPopup();
    game.toasts.length = 0;
    const can = wedDinnerModel.checkDinnerOpen(hints);
    return [can, !!ui.getViewByName(WedExplainView)?.stage, game.toasts.at(-1)];
  };
  expect(ask()).toEqual([true, false, undefined]);
  wedDinnerModel.todayHoldTimes = 3;
  // With three banquets held today the answer is no either way, but without hints the player gets
  // no message.
  expect([ask(), ask(false)]).toEqual([
    [false, false, lanTxt.k_2146],
    [false, false, undefined],
  ]);
  wedDinnerModel.serverDish = [{ id: 9501, count: 0 }];
  // The count of banquets is still 3 here, yet the message is the one about dishes: that condition
  // is checked first.
  expect(ask()).toEqual([false, false, lanTxt.k_2031]);
  wedDinnerModel.serverDish = [{ id: 9501, count: 1 }];
  wedDinnerModel.todayHoldTimes = 0;
  wedRoom.wearFurnitIds = wearFurnitIds.filter((id) => !table(id));
  // The player owns a table but hasn't placed it: the red dot shows, and the button opens the explanation.
  expect([ask(), ask(false)]).toEqual([
    [false, true, undefined],
    [true, false, undefined],
  ]);
  redMgr.resetRed(HouseRed.banquet);
  expect(redMgr.getKeyState(HouseRed.banquet)).toBe(true);
  wedRoom.actFurniture = actFurniture.filter((id) => !table(id));
  // Now no table is owned at all, so the check without hints says no as well.
  expect([ask(), ask(false)]).toEqual([
    [false, true, undefined],
    [false, false, undefined],
  ]);
});

test('an invitation shows until it is withdrawn or the banquet is over', () => {
  const shown: string[] = [];
  // Notes the tips of invitations and passes over other kinds. A plus means shown, a minus
  // withdrawn.
  const note = (sign: string) => (kind: number, record: { holderId: number }) =>
    void (kind === INVITATION_TIP && shown.push(sign + record.holderId));
  const [add, remove] = [note('+'), note('-')];
  observer.on(LITTLE_TIP_ADD, add);
  observer.on(LITTLE_TIP_REMOVE, remove);
  const invitation = (holderId: number, seconds: number) => ({
    holderId,
    holderName: 'Ben',
    banquetLv: 1,
    endTime: svrTmModel.serverTime + seconds * 1000,
  });
  game.player.send(9153, { invitations: [invitation(7, 5)] });
  game.player.send(9153, { invitations: [invitation(8, 5)] });
  // The second message doesn't hold invitation 7 any more, which withdraws it before 8 is shown.
  expect(shown).toEqual(['+7', '-7', '+8']);
  game.frames(7000);
  // Both invitations end after 5 seconds and 7 have passed, but 7 was withdrawn before, so just
  // one more removal follows.
  expect(shown.slice(3)).toEqual(['-8']);
  // The listeners come off again, or they would go on noting tips during later tests.
  observer.off(LITTLE_TIP_ADD, add);
  observer.off(LITTLE_TIP_REMOVE, remove);
});

test('an invitation leads to the host from wherever the player is', () => {
  const [host, other] = gfModel.friendList.filter(({ isOpenHouse, isCross }) => isOpenHouse && !isCross);
  const me = roleOf(game.player).id;
  // Taps the button of a fresh invitation and returns the travel requests that this tap alone has
  // caused, as the record of sent messages is emptied first.
  const go = (holderId: number, lasts = 60_000): unknown[][] => {
    game.sent.length = 0;
    const endTime = svrTmModel.serverTime + lasts;
    const invitation = { holderId, holderName: '<b>Ben', banquetLv: 1, endTime };
    const view = ui.popup(WedDinnerYaoQingView, { params: [invitation] });
    // The name contains markup, which must appear as plain characters and not be taken for
    // formatting.
    expect(view.lblDes.text).toContain('<b>Ben');
    game.tap(view.btnGo);
    expect(view.stage).toBeNull();
    return requests('c_9101', 'c_9108', 'c_9154');
  };
  // The invitation ended a millisecond ago: a message, but no journey.
  expect([go(host!.id, -1), game.toasts.at(-1)]).toEqual([[], lanTxt.k_2051]);
  // The player is the host himself and at home, so there is nothing to send.
  expect(go(me)).toEqual([]);
  expect(go(host!.id)).toEqual([
    ['c_9101', host!.id],
    ['c_9108', host!.id],
  ]);
  game.frames(1500);
  // The visit has arrived after 1500 ms, so a second invitation to the same house just brings a
  // message.
  expect([go(host!.id), game.toasts.at(-1)]).toEqual([[], `你已经在${host!.name}的小屋中了`]);
  // From one friend's house to another: the visit to the new host is requested, and the last
  // request still carries the id of the old one.
  expect(go(other!.id)).toEqual([
    ['c_9108', other!.id],
    ['c_9154', host!.id],
  ]);
});

test('a special guest gets his reward once, when he comes', () => {
  let hostId = 0;
  // The host's id isn't known beforehand; it is read from the invitation that the next step brings
  // about.
  const invited = (_kind: number, { holderId }: { holderId: number }) => void (hostId = holderId);
  observer.once(LITTLE_TIP_ADD, invited);
  testSetters['banquet']!(game.player, 1);
  const stones = (): number => itemModel.getCountById(STONE);
  const before = stones();
  for (let visit = 0; visit < 2; visit++) {
    wedRoom.travel.visit(hostId, 'invitedFromAfar');
    game.frames(1500);
    const promised = wedDinnerModel.getVisitorRwds(wedDinnerModel.levelCfg!, Who.guest);
    // Compared with the count before both visits, so a second reward would make the second round
    // fail.
    expect(stones() - before).toBe(promised.find((cell) => cell?.id === STONE)?.count);
    wedRoom.travel.leave();
    game.frames(1500);
  }
});

test('a swipe turns one page of the rules, and a dot leads to its page', () => {
  const { list, scroller, grpDots, stage } = ui.popup(WedExplainView);
  game.frames(100);
  /** Slides a finger so far in this time, and lifts it. */
  const swipe = (by: number, ms: number): number => {
    const { x, y } = scroller.localToGlobal(400, 200);
    stage!.touch.begin(x, y);
    // Moves the finger in steps of 20 ms: 120 to the left in 100 ms becomes five moves of 24,
    // which gives the swipe a speed.
    for (let at = 20; at <= ms; at += 20) {
      game.frames(20);
      stage!.touch.move(x + (by * at) / ms, y);
    }
    stage!.touch.end(x + by, y);
    // Leaves ample time for the list to come to rest before its position is read.
    game.frames(4000);
    return list.scrollH;
  };
  const lit = (): number =>
    grpDots.children.findIndex((dot) => (dot as VipDianView).currentState === 'light');
  // Page 1 rests at 502 + 3.5 = 505.5.
  expect([swipe(-120, 100), lit()]).toEqual([505.5, 1]);
  // A slow move of 60 is too little to turn the page, so the list goes back to where it was.
  expect([swipe(-60, 1000), lit()]).toEqual([505.5, 1]);
  expect([swipe(390, 60), lit()]).toEqual([0, 0]);
  game.tap(grpDots.children[2]!);
  game.frames(100);
  // The last page has its own smaller gap: 2 * 502 + 2 = 1006.
  expect([list.scrollH, lit()]).toEqual([1006, 2]);
  game.tap(grpDots.children[0]!);
  game.frames(100);
  expect([list.scrollH, lit()]).toEqual([0, 0]);
});

test('the tasks of the house bring each dish, as the best banquet needs four certain ones', () => {
  const given = config.marriageHomeTask.list.flatMap(({ reward }) => reward.map(({ key }) => key));
  // Order and further rewards don't matter; the test fails as soon as one dish of the table is
  // given by no task.
  expect(given).toEqual(expect.arrayContaining(config.dish.list.map(({ id }) => id)));
});
