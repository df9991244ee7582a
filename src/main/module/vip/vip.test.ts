/*
 * Plays through the cards, gifts, packs and carousel of the VIP pages in a running game. Server
 * messages, deliveries and payments change the state, taps and swipes work the views, and the
 * tests then compare models, labels and visible parts. Time matters: the carousel needs frames to
 * move, and days are skipped to end a card or renew a gift. Two tests replace linkModel.doLinkTo,
 * to count jumps or to stay on the same view.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { DateUtil, observer } from '#pub';
import { deliver } from '#host/server/recharge/recharge';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { RewardTipsView } from '#common/notices/RewardTipsView';
import { conditionValue } from '#core/conditions/conditionValues';
import { MAIN_VIEW_READY } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { BUTTON_ADD, BUTTON_REMOVE } from '#core/mainScreen/buttons';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { FindUIPathUtil } from '#core/views/FindUIPathUtil';
import { ui } from '#core/views/UIMgr';
import { bossModel } from '#module/boss/BossModel';
import { escortModel } from '#module/escort/EscortModel';
import { ladderModel } from '#module/pvp/LadderModel';
import type { ChongZhiGiftMainView } from '#module/recharge/ChongZhiGiftMainView';
import { MonCardView } from './MonCardView.ts';
import { MonthCardGiftMainView } from './MonthCardGiftMainView.ts';
import { monthCardGiftModel } from './MonthCardGiftModel.ts';
import type { MonthCardGiftShopView } from './MonthCardGiftShopView.ts';
import type { MonthCardLimitView } from './MonthCardLimitView.ts';
import { monthCardModel } from './MonthCardModel.ts';
import { V3GiftView } from './V3GiftView.ts';
import { VipDayGiftView } from './VipDayGiftView.ts';
import type { VipRechargeView } from './VipRechargeView.ts';
import { VipTeGiftView } from './VipTeGiftView.ts';
import { ZunAlertView } from './ZunAlertView.ts';
import { ZunMonCardView } from './ZunMonCardView.ts';

const game = useGame(import.meta.dirname, { also: ['recharge', 'shop'] });

const [SECOND, DAY] = [1000, 86_400_000];
const [MONTH_CARD, SUPREME_CARD] = [21, 22];
const held = (id: number) => itemModel.getCountById(id);
/**
 * monthTime is a moment on the server's clock in milliseconds, so the time left is added to the
 * present. cards(0, 0) ends the month card now and takes the supreme card away.
 */
const cards = (monthLeft: number, supremeTime = 0) =>
  game.player.send(3921, {
    monthTime: Math.floor(svrTmModel.serverTime) + monthLeft,
    supremeTime,
    loseInfo: null,
  });
/** How many rewards are shown to the player. */
const shownRewards = () => ui.getViewByName(RewardTipsView)?.lstRwd.itemCount ?? 0;
/**
 * Runs 300 ms of frames before reading, so that a state that is updated with a delay can settle. A
 * call therefore also moves the game on.
 */
const isRed = (key: number) => {
  game.frames(300);
  return redMgr.getKeyState(key);
};

// The month card counts as held with 501 ms left but not with 499, and the supreme card with a
// flag of 1 but not of 2. Without them both bonuses are 0 and the button is added; with them they
// are 1 and 5000 and it is removed.
test.each([
  [499, 2, [false, false, 0, 0, BUTTON_ADD]],
  [501, 1, [true, true, 1, 5000, BUTTON_REMOVE]],
])('cards with %i ms left and the flag %i', (left, flag, expected) => {
  // The spy has to be in place before the message, which is what leads to the button's event.
  const post = vi.spyOn(observer, 'post');
  cards(left, flag);
  const { isMonthCard, isSuperCard } = monthCardModel;
  const [button] = post.mock.calls.find(([, moduleId]) => moduleId === 70)!;
  const adds = [monthCardModel.getAddCount('DragonMax', 1), monthCardModel.getAddCount('MaterialCopyAdd')];
  expect([isMonthCard, isSuperCard, ...adds, button]).toEqual(expected);
  // With false as the last argument the result doesn't depend on the cards held: both rows of the
  // test expect 2 and 0.
  expect([
    monthCardModel.getAddCount('WorldMax', 2, false),
    monthCardModel.getAddCount('DragonMax', 2, false),
  ]).toEqual([2, 0]);
});

test('the supreme page opens for a card that was just bought, not for one that is there at the login', () => {
  const jump = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  const owned = { monthTime: 0, supremeTime: 1, loseInfo: null };
  monthCardModel.isZunCardFirst = false;
  // The card is reported once before the main view is ready and once after. Neither message may
  // jump, because the player doesn't gain anything between them.
  game.player.send(3921, owned);
  observer.post(MAIN_VIEW_READY);
  game.player.send(3921, owned);
  expect(jump).not.toHaveBeenCalledWith(71);
  // Taking the card away first turns the next message into a change from not owned to owned, which
  // must jump exactly once.
  cards(0, 0);
  cards(0, 1);
  expect(jump.mock.calls.filter(([id]) => id === Module.supremeCard)).toHaveLength(1);
});

test('a card that is bought adds its fights, races and challenges at once', () => {
  const counts = () => ({
    fights: ladderModel.count,
    races: escortModel.raceCount,
    challenges: bossModel.worldBossData!.worldCount,
  });
  const { fights, races, challenges } = counts();
  for (const goodsId of [MONTH_CARD, SUPREME_CARD]) deliver(game.player, { goodsId, type: 0, param: 0 });
  // Both cards together are worth one fight, one race and two challenges. The next test shows that
  // the fight and the race belong to the month card.
  expect(counts()).toEqual({ fights: fights + 1, races: races + 1, challenges: challenges + 2 });
});

test('the fight and the race of the month card go with it, and its button comes back', () => {
  deliver(game.player, { goodsId: MONTH_CARD, type: 0, param: 0 });
  const counts = () => ({ fights: ladderModel.count, races: escortModel.raceCount });
  // Stops two seconds short of the card's thirty days, so the counts read next still include its
  // fight and race.
  game.skip(30 * DAY - 2 * SECOND);
  const { fights, races } = counts();
  const added = vi.fn();
  // Listening starts only now, so that an earlier event for the button can't satisfy the
  // expectation below.
  observer.on(BUTTON_ADD, added, game);
  // After a slow start the client's clock is late.
  svrTmModel.serverTime -= 2 * SECOND;
  game.frames(SECOND);
  expect(counts()).toEqual({ fights: fights - 1, races: races - 1 });
  expect(added).toHaveBeenCalledWith(Module.monthCard);
});

test('the popup of missed rewards sells the supreme card once', async () => {
  const { btn, imgHas, grpEmpty, lblPrice } = ui.popup(ZunAlertView);
  expect([monthCardModel.getLoseTotal(), grpEmpty.visible]).toEqual([45_173, false]);
  expect(lblPrice.text).toBe('98元');
  game.tap(btn);
  // A supreme card that was just bought jumps to its page. The mock holds that back, so the popup
  // can be checked after the payment.
  vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  await game.pay();
  expect([btn.visible, imgHas.visible, grpEmpty.visible, conditionValue('SUPERME')]).toEqual([
    false,
    true,
    true,
    1,
  ]);
});

test("a card is sold even if its table doesn't describe it", async () => {
  // Without a description privilegeLines falls back to an empty list, and the page must still open
  // with a working button.
  withTable(
    'privilege',
    config.privilege.list.map((row) => ({ ...row, desc: undefined })),
  );
  game.tap(ui.show(ZunMonCardView).btnBuy);
  await game.pay();
  expect(monthCardModel.isSuperCard).toBe(true);
});

test("the month card's gift and shop can only be used with the card", async () => {
  game.unlock();
  const { gContent, tabBtn } = ui.show(MonthCardGiftMainView);
  // Each call switches to the second tab first, so the first child of gContent is the shop by the
  // time it is read.
  const shopRow = (at: number) => {
    tabBtn.selectIndex = 1;
    return (gContent.children[0] as MonthCardGiftShopView).list.rowAt(at)!;
  };
  // Has to be taken before the first shopRow call, while the first tab still fills gContent. The
  // same view is used again after the tabs have changed.
  const gift = gContent.children[0] as MonthCardLimitView;
  game.tap(shopRow(0).btnBuy);
  expect([game.toasts, isRed(406)]).toEqual([['开通月卡后才可购买'], false]);
  tabBtn.selectIndex = 0;
  // Without the card this tap leads to the page that sells it; with the card, further down, the
  // same button claims the gift.
  game.tap(gift.btnBuy);
  const card = ui.getViewByName(MonCardView)!;
  expect([card.txtTime.visible, card.btnBuy.label]).toEqual([false, '30元抢购']);
  game.tap(card.btnBuy);
  await game.pay();
  expect([card.txtTime.visible, gift.btnBuy.label, isRed(406)]).toEqual([true, '领取奖励', true]);
  card.close();
  game.tap(gift.btnBuy);
  expect(shownRewards()).toBeGreaterThan(0);
  expect([monthCardGiftModel.isRec, gift.imgHas.visible, isRed(406)]).toEqual([1, true, false]);

  // After a message with a buyCount of 7, row 1 has nothing left for today and loses its button,
  // while row 4 has no limit and keeps it.
  game.player.send(3503, {
    type: 20,
    info: { id: 20_002, index: 0, buyCount: 7, famiyBuyCount: 0, serverBuyCount: 0, discount: 0 },
  });
  expect([1, 4].map((at) => [shopRow(at).lblLimit.text, shopRow(at).btnBuy.visible])).toEqual([
    ['每日限购:0', false],
    ['不限购', true],
  ]);
});

test("the offer ends with the role's fourteenth calendar day", () => {
  const today = DateUtil.getStartTime(svrTmModel.serverTime);
  // One minute before midnight, thirteen calendar days ago: that minute counts as the whole first
  // day, so today is the fourteenth and the offer lasts until midnight. Created one day earlier,
  // today would be the fifteenth and nothing is left.
  svrTmModel.createTime = today - 12 * DAY - 60_000;
  expect(monthCardGiftModel.getLeftTm()).toBe(today + DAY - svrTmModel.serverTime);
  svrTmModel.createTime -= DAY;
  expect(monthCardGiftModel.getLeftTm()).toBe(0);
});

test('the offer of the third level opens its reward; that and the daily gift can be claimed once', () => {
  game.login('late');
  ui.closeAllModule();
  const offer = ui.popup(V3GiftView);
  expect([offer.btnFirst.label, isRed(130)]).toEqual(['前往领取', true]);
  game.tap(offer.btnFirst);
  const page = FindUIPathUtil.getDisplayObjectByPath(
    'zev.ChongZhiGiftMainView:stackView:0',
  ) as VipRechargeView;
  const before = held(1009);
  game.tap(page.btnGet);
  expect([held(1009) - before, page.imgHasGet.visible, isRed(130)]).toEqual([9, true, false]);
  expect(shownRewards()).toBeGreaterThan(0);
  game.tap(page.btnVipGift);
  const { btnGet } = ui.getViewByName(VipDayGiftView)!;
  game.tap(btnGet);
  expect([btnGet.visible, page.imgGiftRed.visible]).toEqual([false, false]);
  // The daily gift comes back with the next day, so its red dot does too.
  game.skip(DAY);
  expect(page.imgGiftRed.visible).toBe(true);
});

test('the carousel wraps at both ends, and takes no tap or swipe while it moves', () => {
  const view = ui.popup(VipTeGiftView, { params: [0] });
  const { cards: slots } = view.carousel;
  const { touch } = view.stage!;
  // Slots 0, 1 and 2 are tapped at x 50, 300 and 550 of the group. The outer points lie well away
  // from the middle card, which overlaps its neighbours.
  const tapCard = (slot: number) => {
    const { x, y } = view.grpCards.localToGlobal(50 + 250 * slot, 100);
    touch.tap(x, y);
  };
  const swipe = (by: number) => {
    const { x, y } = view.grpCards.localToGlobal(300, 60);
    touch.begin(x, y, 1);
    touch.end(x + by, y, 1);
  };
  game.frames(600);
  // A swipe of 99 is too short to move anything. Pack 0 stays in the middle, with the last pack,
  // 12, to its left.
  swipe(99);
  expect(slots.map(({ idx }) => idx)).toEqual([12, 0, 1]);
  // The first swipe of 100 starts the move to pack 12. The second swipe and the tap come while it
  // runs and must be lost, or the middle would not be 12 afterwards.
  swipe(100);
  swipe(100);
  tapCard(0);
  game.frames(400);
  expect(slots.map(({ idx, x, dimmed }) => [idx, x, dimmed])).toEqual([
    [11, 163, true],
    [12, 300, false],
    [0, 437, true],
  ]);
  // Tapping the right card brings it to the middle, from pack 12 round to 0. The middle card must
  // also be the last child, which draws it over the others.
  tapCard(2);
  game.frames(400);
  expect([slots[1]!.idx, view.grpCards.children.at(-1)]).toEqual([0, slots[1]]);
  game.tap(view.grpDots.children[5]!);
  expect(slots[1]!.idx).toBe(5);
});

test('a pack can be bought up to its limit, from its VIP level on', () => {
  game.login('late');
  const { carousel, grpDots } = ui.popup(VipTeGiftView);
  // The middle card object is reused for whichever pack is shown there: first pack 2, then the one
  // chosen by the dot.
  const card = carousel.cards[1]!;
  const before = held(1);
  // Empties the record of sent messages. At the end it holds only the purchase of pack 2, which
  // proves that the refused one was never sent.
  game.sent.length = 0;
  game.tap(card.btnBuy);
  expect([card.idx, before - held(1), card.imgGet.visible, card.btnBuy.visible]).toEqual([
    2,
    488,
    true,
    false,
  ]);
  game.tap(grpDots.children[9]!);
  game.tap(card.btnBuy);
  expect([game.sent, game.toasts.at(-1)]).toEqual([[['c_3606', 2]], 'VIP等级不足']);
});

test('going from the packs to the store closes the packs, which would cover it', () => {
  game.login('late');
  linkModel.linkToVip();
  ui.popup(VipTeGiftView);
  linkModel.linkToRmbView();
  const { tabBtn } = ui.getViewByName('ChongZhiGiftMainView') as ChongZhiGiftMainView;
  expect([ui.popups, tabBtn.selectIndex]).toEqual([[], 2]);
});
