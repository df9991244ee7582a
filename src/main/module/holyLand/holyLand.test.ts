/*
 * Plays the holy land through its views against a host that runs in the test. The tests tap
 * buttons, let frames or the world's clock pass, and then compare the messages sent, the toasts
 * and the state of the models. beforeEach gives each test an unlocked player in the city with
 * empty records. Some tests let the host answer by itself; others push a server message with
 * game.player.send to put the client into a chosen state.
 */
import { Module } from '#core/jumps/modules';
import { ClientLog, netSender, observer } from '#pub';
import { beforeEach, expect, test, vi } from 'vitest';
import { REPORT_ENDED } from '#battle/events';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { endReport } from '#host/scene/reportPlays';
import { countOf, give } from '#host/server/bag';
import { addGoddess } from '#host/server/goddess';
import { enterPlay } from '#host/server/player';
import { DAY } from '#host/world/clock';
import { passTime } from '#host/world/World';
import type { BattleWinView } from '#battle/result/BattleWinView';
import type { LandInfo } from '#protocol/holyLand';
import type { Answers } from '#protocol/wire';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { HolyLandBuyPointView } from './HolyLandBuyPointView.ts';
import { HolyLandFieldView } from './HolyLandFieldView.ts';
import { HolyLandGiftBuyView } from './HolyLandGiftBuyView.ts';
import { holyLandGiftModel } from './HolyLandGiftModel.ts';
import { HolyLandGiftView } from './HolyLandGiftView.ts';
import { HolyLandMainView } from './HolyLandMainView.ts';
import { holyLandModel } from './HolyLandModel.ts';
import { HolyLandRewardShowView } from './HolyLandRewardShowView.ts';
import { HolyLandSectionView } from './HolyLandSectionView.ts';
import { HolyLandStarRewardView } from './HolyLandStarRewardView.ts';
import type { WinHolyLandView } from './WinHolyLandView.ts';

const game = useGame(import.meta.dirname, { also: ['goddessTips', 'trial'] });
useField();
beforeEach(() => {
  game.unlock();
  // A sweep asks for a VIP level of 2 and three stars, so at level 5 the stars alone decide.
  userModel.vipLv = 5;
  enterPlay(game.player, Play.city);
  // Emptied in place and last, so that messages and toasts from the setup don't count in a test.
  game.sent.length = game.toasts.length = 0;
});

/**
 * The key of the item whose count in the bag is the player's challenge points.
 */
const POINTS = 20;
/**
 * The result page is recognised by its grpContent, whatever its class; undefined while none is
 * open.
 */
const page = () => ui.popups.find((view) => 'grpContent' in view) as BattleWinView | undefined;
/**
 * The land's own page, with its buttons, is the first child inside the shared result page.
 */
const buttonsOf = ({ grpContent }: BattleWinView) => grpContent.children[0] as WinHolyLandView;
const setPoints = (count: number): void => void game.hold(POINTS, count);
const land = (landId: number, star: number, more: Partial<LandInfo> = {}): LandInfo => ({
  landId,
  star,
  challengeTimes: 0,
  totalChallengeNum: 2,
  ...more,
});
/** Lets the player have won this many lands, with all stars. */
const win = (count: number): void =>
  game.player.send(5013, { lands: Array.from({ length: count }, (_, i) => land(i + 1, 3)) });
const open = (landId: number) => ui.popup(HolyLandSectionView, { params: [landId] });

/** Lets the fight go on until its result shows. */
async function result(): Promise<BattleWinView> {
  // Looks before it advances, so a page that is already open costs no time. Each round runs one
  // second of frames and then lets pending promises finish; after 100 rounds the test fails
  // instead of hanging.
  for (let second = 0; second < 100; second++) {
    const screen = page();
    if (screen) return screen;
    game.frames(1000);
    await game.settle();
  }
  throw new Error('The fight has no end');
}

test('a land is fought against the clock, and three stars lead on to the next one', async () => {
  game.player.send(5013, { lands: [land(1, 0)] });
  const section = open(1);
  game.tap(section.btnChallenge);
  const field = ui.getViewByName(HolyLandFieldView)!;
  // The null stage shows that the section's popup has closed behind the fight.
  expect([section.stage, userModel.playsType, field.lblName.text, field.star.data]).toEqual([
    null,
    Play.holyLand,
    '白羊宫·第1关',
    3,
  ]);
  const first = await result();
  expect([holyLandModel.getHolyLandInfo(1)!.star, field.stage, game.sentOf('c_5010').length]).toEqual([
    3,
    null,
    1,
  ]);
  game.tap(buttonsOf(first).btnLast);
  expect(holyLandModel.currentLandId).toBe(2);
  const second = await result();
  // Replaces the jump with a spy, so leaving is recorded without opening another page.
  linkModel.doLinkTo = vi.fn(() => true);
  game.tap(buttonsOf(second).btnExit);
  game.frames(3000);
  await game.settle();
  // Two fights ended but only one leave was sent: going on to the next land doesn't leave the play
  // in between.
  expect([
    game.sentOf('c_5010').length,
    game.sentOf('c_1053').length,
    vi.mocked(linkModel.doLinkTo).mock.calls,
  ]).toEqual([2, 1, [[123]]]);
  // The spy is an own property of the shared object; deleting it uncovers the inherited method
  // again for the tests that follow.
  Reflect.deleteProperty(linkModel, 'doLinkTo');
});

/** Shows a fight that began this many seconds ago. */
function fightSince(seconds: number): HolyLandFieldView {
  // Keeps the host from answering the end of the fight, so that a test can push the result it
  // wants. The message still counts in sentOf.
  game.withhold('c_5010');
  enterPlay(game.player, Play.holyLand);
  // Negative seconds put the start ahead of the server's time, as in the first row of the table
  // below.
  const startTime = svrTmModel.serverTime - seconds * 1000;
  game.player.send(5015, { landId: 9, startTime, starTimes: [20, 40], maxTime: 60 });
  return ui.getViewByName(HolyLandFieldView)!;
}
test.each([
  [-5, 3, '0s', 1],
  [0, 3, '0s', 1],
  [20, 3, '20s', 2 / 3],
  [21, 2, '21s', 0.65],
  [40, 2, '40s', 1 / 3],
  [45, 1, '45s', 0.25],
])('after %i seconds a fight is worth %i stars', (seconds, stars, time, share) => {
  const { star, lblTime, imgBar } = fightSince(seconds);
  expect([star.data, lblTime.text]).toEqual([stars, time]);
  // The full bar is 273 wide. Two digits allow a difference below 0.005, which absorbs rounding of
  // the width.
  expect(imgBar.width / 273).toBeCloseTo(share, 2);
});

test('a fight gives the stars that the player saw at its end, although his clock is behind or his phone has slept', () => {
  const send = vi.spyOn(game.player, 'send');
  const starsAfter = (ms: number): number => {
    // Each round pays for a fight, so the points are filled up again first.
    setPoints(60);
    netSender.c_5008(1, 1);
    passTime(ms);
    endReport(game.player, Play.holyLand);
    enterPlay(game.player, Play.city);
    // The spy collects the answers of all rounds; the last 5007 belongs to this one.
    const [, result] = send.mock.calls.findLast(([id]) => id === 5007)!;
    return (result as unknown as Answers['n_5007']).winStar;
  };
  // The host rates by its own clock: 19.6 seconds still give three stars, 20.1 give two, and even
  // ten minutes leave one.
  expect([18_900, 19_600, 20_100, 600_000].map(starsAfter)).toEqual([3, 3, 2, 1]);
});

test('the clock ends a fight once; who sees that it is over is led out', async () => {
  // Two of the 60 seconds are left, so the five seconds of frames pass the limit. The report's end
  // comes after that and must not send a second c_5010.
  fightSince(58);
  game.frames(5000);
  observer.post(REPORT_ENDED, 0);
  expect(game.sentOf('c_5010').length).toBe(1);
  const over = { isWin: 0, operate: 1, isOver: 1, winStar: 0, landId: 9, rewardShow: null };
  game.player.send(5007, over);
  // Closing the result of a fight that is over is what sends the leave, and the player lands in
  // the stage.
  ui.getViewByName('HolyLandRandomResultView')!.close();
  await game.settle();
  expect([game.sentOf('c_1053').length, userModel.playsType]).toEqual([1, Play.stage]);
});

test('the result of a fight that wins a goddess waits until the popup that presents her is closed', async () => {
  fightSince(3);
  // The goddess has to arrive before the result, so that her popup is already due when the result
  // comes.
  addGoddess(game.player, 9);
  const won = { isWin: 1, operate: 1, isOver: 0, winStar: 3, landId: 9, rewardShow: null };
  game.player.send(5007, won);
  // Long enough for a page that didn't wait to show up.
  game.frames(5000);
  await game.settle();
  const welcome = ui.getViewByName('HolyLandGoddessInfoView')!;
  expect({ isWelcomed: !!welcome.stage, hasResult: !!page() }).toEqual({
    isWelcomed: true,
    hasResult: false,
  });
  welcome.close();
  await game.settle();
  expect(page()).toBeDefined();
});

test('a player without points for the next land is told so, and leaves', async () => {
  game.player.send(5013, { lands: [land(1, 0)] });
  game.tap(open(1).btnChallenge);
  const screen = await result();
  // Lowered only now: the first fight needed its points, and the next land must find too few.
  setPoints(4);
  game.tap(buttonsOf(screen).btnLast);
  expect({ toast: game.toasts.at(-1), leaves: game.sentOf('c_1053').length }).toEqual({
    toast: '挑战点数不足',
    leaves: 1,
  });
});

test('a player who leaves a fight early has nothing to end later', () => {
  fightSince(3);
  enterPlay(game.player, Play.stage);
  // Brings both things that could end a fight, the report's end and a minute of clock, after the
  // player has gone.
  observer.post(REPORT_ENDED, 0);
  game.frames(60_000);
  expect([game.sentOf('c_5010'), holyLandModel.currentLandId]).toEqual([[], 0]);
});

test('after a sweep the page only closes, or sweeps once more', async () => {
  const { btnSweep, maxView } = open(3);
  expect(maxView.visible).toBe(false);
  game.tap(btnSweep);
  // After a sweep the exit button is the one that sweeps again, hence two equal messages; btnLast
  // further down just closes.
  game.tap(buttonsOf(await result()).btnExit);
  expect(game.sentOf('c_5008')).toEqual([
    ['c_5008', 3, 2],
    ['c_5008', 3, 2],
  ]);
  game.tap(buttonsOf(await result()).btnLast);
  // Outlasts the page's countdown of ten seconds, to show that nothing is swept after closing.
  game.frames(11_000);
  expect([page(), game.sentOf('c_5008').length, game.sentOf('c_1053').length]).toEqual([undefined, 2, 0]);
});

test.each([
  ['the connection has cut off', () => game.reconnect()],
  ['the player has left', () => netSender.c_1053()],
])('a fight that %s costs no points', (_, end) => {
  // Counted before the challenge, because the price is taken at its start and given back if the
  // fight is cut short.
  const points = countOf(game.player, POINTS);
  win(1);
  game.tap(open(2).btnChallenge);
  expect(countOf(game.player, POINTS)).toBeLessThan(points);
  end();
  // The host's bag and the client's model must agree on the refund.
  expect([countOf(game.player, POINTS), holyLandModel.challengePoint]).toEqual([points, points]);
});

test('a sweep waits for three stars, a land for the one before it, and everything for points', () => {
  // The three refusals follow the order of checks in TypeSection.challenge. Land 3 has two stars,
  // too few to sweep it but enough to open land 4; land 15 still waits for 1-14.
  game.player.send(5013, { lands: [land(3, 2)] });
  game.tap(open(3).btnSweep);
  expect(game.toasts.at(-1)).toBe('VIP2级并三星通关可开启扫荡');
  game.tap(open(15).btnChallenge);
  expect(game.toasts.at(-1)).toBe('通关1-14后开启');
  setPoints(4);
  // With an item in the bag that gives points, the lack of points leads to an offer to use it.
  give(game.player, 1031, 1);
  game.tap(open(4).btnChallenge);
  expect(ui.getViewByName('ItemUseTips1View')!.stage).toBeTruthy();
  expect(game.sentOf('c_5008')).toEqual([]);
});

test('a boss has few challenges a day, and more can be bought', async () => {
  win(6);
  // Overrides the record from win: both of the boss's two challenges are used, so triesLeft is 0
  // and a tap offers to buy one.
  game.player.send(5013, { lands: [land(6, 3, { challengeTimes: 2 })] });
  const { lblCount, btnChallenge } = open(6);
  expect(lblCount.text).toBe('今日挑战次数：0/2');
  game.tap(btnChallenge);
  // Saying yes buys a challenge but starts no fight. The label then reads 3/3, not 1/3, because
  // the used challenges were only pushed to the client and the host's answer replaces them.
  expect(await game.answer(true)).toContain('钻石');
  expect([game.sentOf('c_5011'), game.sentOf('c_5008'), lblCount.text]).toEqual([
    [['c_5011', 6]],
    [],
    '今日挑战次数：3/3',
  ]);
});

test('the defenders of later lands are stronger, also where their level passes a thousand', () => {
  // The host's own record of stars. It is written directly, because the host checks the land
  // before the one asked for.
  const { stars } = game.player.part('holyLand', () => ({ stars: new Map<number, number>() }));
  const send = vi.spyOn(game.player, 'send');
  const lifeAt = (landId: number): number => {
    stars.set(landId - 1, 3);
    setPoints(60);
    // Without this, find would return the defender of an earlier land.
    send.mockClear();
    netSender.c_5008(landId, 1);
    const [, fight] = send.mock.calls.find(([id]) => id === 1206)!;
    enterPlay(game.player, Play.city);
    return (fight as unknown as Answers['n_1206']).reports![0]!.defender!.unitInfos![0]!.maxHp;
  };
  const lives = [68, 74, 75, 80, 151, 152].map(lifeAt);
  // Compares with a sorted copy, so equal lives pass and a drop fails. The comparator is needed
  // because sort would otherwise order numbers as text.
  expect(lives).toEqual([...lives].sort((a, b) => a - b));
});

test('challenges bought for a boss that was never beaten end with the day', () => {
  // The section is updated in place by setLandInfo, so this reference also sees the purchase and
  // the reset below.
  const boss = holyLandModel.getHolyLandInfo(12)!;
  netSender.c_5011(12);
  expect(boss.totalChallengeNum).toBe(3);
  game.skip(DAY);
  expect(boss.totalChallengeNum).toBe(2);
});

// ---- the chapters' page ----

test.each<[string, number, unknown[], number]>([
  ['at the next land', 7, [], 1],
  ['in the next chapter', 18, [], 3],
  ['where the player was looking', 7, [4], 4],
])('the page opens %s', (_, won, [selected = -1], index) => {
  win(won);
  // Makes land 8 a known land without stars. The expected indexes fit routes of six lands: floor(7
  // / 6) = 1 and 18 / 6 = 3.
  if (won === 7) game.player.send(5013, { lands: [land(8, 0)] });
  // -1 means that nothing was selected; the 4 of the last row wins over the next land.
  holyLandModel.selectChaptIdx = selected as number;
  const view = ui.popup(HolyLandMainView);
  expect(Reflect.get(view, 'currentIndex')).toBe(index);
});

test('among the trials the page has its own title', () => {
  const titles: unknown[] = [];
  // Game is the listener's target here, which is what rmvByTar uses to remove it at the end.
  observer.on(MODULE_TITLE, (title: string) => titles.push(title), game);
  linkModel.doLinkTo(Module.trial);
  game.tap((ui.getViewByName('ShiLianView') as InstanceType<ZevClasses['ShiLianView']>).tabBtn.getTabBtn(1)!);
  observer.rmvByTar(game);
  expect(titles).toEqual(['module_title_60_png', 'module_title_123_png']);
});

test('a jump for crystals opens the last boss who gives them, or the beginning', () => {
  ui.popup(HolyLandMainView, { params: [true] });
  expect(ui.getViewByName(HolyLandSectionView)!.fntNum.text).toBe('1-6');
  ui.closeAllPopup();
  // With land 6 unwon there is no beaten boss, so the page opens at its beginning and the section
  // from before stays closed.
  game.player.send(5013, { lands: [land(6, 0)] });
  const view = ui.popup(HolyLandMainView, { params: [true] });
  expect([ui.getViewByName(HolyLandSectionView)!.stage, Reflect.get(view, 'currentIndex')]).toEqual([
    null,
    0,
  ]);
});

test('the way into a chapter that is still locked says what opens it', () => {
  // Below the 36 that the chapter asks for.
  userModel.level = 33;
  holyLandModel.selectChaptIdx = 1;
  const view = ui.popup(HolyLandMainView);
  // The button stays enabled until it is tapped; the tap shows the condition and disables it.
  expect([view.btnRight.enabled, view.lblCondition.visible]).toEqual([true, false]);
  game.tap(view.btnRight);
  expect([view.btnRight.enabled, view.lblCondition.text]).toEqual([false, '等级达到36级']);
});

test('points are exchanged so often a day, and whoever has too few is offered more', () => {
  const { btnSure, lblLimit } = ui.popup(HolyLandMainView);
  game.tap(btnSure);
  // Too few for an exchange, so the tap opens the offer and sends nothing: the count stays at one.
  setPoints(19);
  give(game.player, 1031, 1);
  game.tap(btnSure);
  const offer = ui.getViewByName('ItemUseTips1View')!;
  expect([game.sentOf('c_5012').length, !!offer.stage, lblLimit.text]).toEqual([1, true, '今日剩余兑换：2']);
  offer.close();
  setPoints(60);
  // One exchange is used and two are left, so the third tap only brings the toast.
  for (let i = 0; i < 3; i++) game.tap(btnSure);
  expect([game.sentOf('c_5012').length, game.toasts.at(-1)]).toEqual([3, '兑换次数已达上限']);
});

test('a box opens once its stars are there', () => {
  const view = ui.popup(HolyLandRewardShowView, { params: [11] });
  expect(view.btnGet.label).toBe('领取');
  game.tap(view.btnGet);
  expect([game.sentOf('c_5009'), view.imgHas.visible, view.btnGet.visible]).toEqual([
    [['c_5009', 11]],
    true,
    false,
  ]);
  const next = ui.popup(HolyLandRewardShowView, { params: [12] });
  // The stars for box 12 are missing: the tap is refused on the client and no second c_5009 goes
  // out.
  game.tap(next.btnGet);
  expect([game.sentOf('c_5009').length, game.toasts.at(-1)]).toEqual([1, '未达标']);
});

test('the list of a chapter gives its boxes in place', () => {
  const { list } = ui.popup(HolyLandStarRewardView, { params: [1] });
  // The first row's box is ready, the second one's is not.
  for (const i of [0, 1]) game.tap(list.rowAt(i)!.btnGet);
  expect([game.sentOf('c_5009'), game.toasts, list.rowAt(0)!.imgHas.visible]).toEqual([
    [['c_5009', 11]],
    ['未达标'],
    true,
  ]);
});

test('land records bring further chapters into sight; one without a row is logged', () => {
  // Records the call and keeps the expected error from being sent.
  const logged = vi.spyOn(ClientLog, 'sendError').mockReturnValue(undefined);
  const chapters = (landId: number): number => {
    holyLandModel.setHolyLandInfo([land(landId, 3)]);
    return holyLandModel.chapterGroups.length;
  };
  // The calls build on each other: the unknown land 9999 leaves the count at 3 and is the only one
  // logged.
  expect([chapters(5), chapters(9999), chapters(36), chapters(210)]).toEqual([3, 3, 4, 12]);
  expect(logged.mock.calls).toEqual([['十二圣恩找不到landId>>>>9999']]);
});

// ---- points ----

test.each([
  [50, 0, 3, '30', '90'],
  [50, 1, 3, '30', '120'],
  [50, 9, 2, '20', '120'],
  [83, 0, 3, '10', '20'],
  [97, 0, 1, '0', '0'],
])('with %i points and %i purchases, %i taps', (points, buyPointTimes, taps, count, price) => {
  setPoints(points);
  game.player.send(5014, { lastRecoverTime: 0, buyPointTimes, boxes: [], shops: null });
  const view = ui.popup(HolyLandBuyPointView);
  // Starts at 1 because the page opens with one step of ten chosen, so three in the table means
  // two taps. Steps stop where the points would pass 100: 83 allows one step, 97 none. Prices rise
  // with each purchase, which fits 20 + 30 + 40 = 90, and 30 + 40 + 50 = 120 after one.
  for (let i = 1; i < taps; i++) game.tap(view.btnAdd);
  expect([view.lblCount.text, view.lblCost.text]).toEqual([count, price]);
  // No answer comes, so the page must close on sending. With a count of 0 it sends nothing and
  // stays open.
  game.withhold('c_5004');
  game.tap(view.btnSure);
  expect([game.sentOf('c_5004').length, !!view.stage]).toEqual(count === '0' ? [0, true] : [1, false]);
});

test('the price of points follows a purchase that arrives late', () => {
  setPoints(50);
  const state = { lastRecoverTime: 0, boxes: [], shops: null };
  game.player.send(5014, { ...state, buyPointTimes: 0 });
  const view = ui.popup(HolyLandBuyPointView);
  // The open page has to follow: one step now costs 60, the price after nine purchases.
  game.player.send(5014, { ...state, buyPointTimes: 9 });
  expect(view.lblCost.text).toBe('60');
});

test('an item that gives points is refused over the limit; the largest one is offered, as many as fit', () => {
  for (const id of [1031, 1032]) give(game.player, id, 5);
  // The larger item gives 30 points, so two fit, 19 + 60 = 79, while a third would make 109. For
  // the same reason 71 is refused below and 70 reaches exactly 100.
  setPoints(19);
  holyLandModel.checkBagIfHasItem();
  const tip = ui.getViewByName('ItemUseTips1View') as InstanceType<ZevClasses['ItemUseTips1View']>;
  expect([tip.bgView.title, tip.numChoose.curVal]).toEqual(['圣境圣印', 2]);
  const item = gridModel.getGridVo({ key: 1032, value: 1 })!;
  setPoints(71);
  itemModel.userItem(item, 1);
  expect([game.sentOf('c_1111'), game.toasts]).toEqual([
    [],
    ['您已有挑战点数71,女神圣境挑战点数不能超过100点!'],
  ]);
  setPoints(70);
  itemModel.userItem(item, 1);
  expect(holyLandModel.challengePoint).toBe(100);
});

test('points come back by themselves, up to their limit', () => {
  setPoints(58);
  // One point comes every six minutes: none after five, one after the sixth. The hour that follows
  // would bring ten, but recovery stops at 60 and its time is set to 0.
  game.skip(5 * 60_000);
  expect(holyLandModel.challengePoint).toBe(58);
  game.skip(60_000);
  expect(holyLandModel.challengePoint).toBe(59);
  game.skip(3_600_000);
  expect([holyLandModel.challengePoint, holyLandModel.lastRecoverTime]).toEqual([60, 0]);
});

// ---- the zodiac pass ----

const pass = (more: object = {}) => ({
  endTime: svrTmModel.serverTime + 60_000,
  isHigh: 1,
  baseRewardIds: [],
  highRewardIds: [],
  count: 7,
  configType: 1,
  ...more,
});
test.each([
  ['a reward waits', {}, true],
  ['without the high tier', { isHigh: 0 }, false],
  ['it is over', { endTime: 5 }, false],
  ['the high reward waits', { baseRewardIds: [101] }, true],
  ['all is claimed', { baseRewardIds: [101], highRewardIds: [101] }, false],
])('the dot of the pass: %s', (_, more, red) => {
  game.player.send(8650, pass(more));
  // Gives the red dot time to be worked out again after the message.
  game.frames(300);
  expect([redMgr.getKeyState(328), holyLandGiftModel.checkHolyLandGiftRed(102)]).toEqual([red, false]);
});

test('a row gives its base reward, then leads to the high tier, which is bought once', async () => {
  const { list } = ui.popup(HolyLandGiftView);
  const row = list.rowAt(0)!;
  game.tap(row.btn);
  expect([game.sentOf('c_8652'), row.btn.label]).toEqual([[['c_8652', 101]], '继续领取']);
  // The popup with the claimed reward is closed before the row is tapped again.
  ui.closeByName('AlertRwdGetView');
  game.tap(row.btn);
  const buy = ui.getViewByName(HolyLandGiftBuyView)!;
  expect([buy.grpPrice.visible, buy.fntPrice.text]).toEqual([true, '30元']);
  game.tap(buy.btnBuy);
  await game.pay();
  expect([buy.btnBuy.label, buy.grpPrice.visible, holyLandGiftModel.hasBuyHighLingPai]).toEqual([
    '已购买',
    false,
    true,
  ]);
  // Once the tier is bought, a further tap must not create an order.
  game.tap(buy.btnBuy);
  await game.settle();
  expect(game.orders).toEqual([]);
  buy.close();
  game.tap(row.btn);
  expect(row.imgGetAll.visible).toBe(true);
});

test('the high tier shows each item once, with all that the pass gives of it', () => {
  withTable('tokenZodiac', [
    { id: 1, type: 1, number: 1, reward: [], reward1: [{ key: 1008, value: 2 }] },
    {
      id: 2,
      type: 1,
      number: 2,
      reward: [],
      reward1: [
        { key: 2, value: 5 },
        { key: 1008, value: 3 },
      ],
    },
  ]);
  game.player.send(8650, pass());
  // Item 1008 occurs in both rows and is summed, 2 + 3 = 5. The order is that of first appearance,
  // so it stays ahead of item 2.
  expect(ui.popup(HolyLandGiftBuyView).lstItem.dataProvider!.source).toEqual([
    { key: 1008, value: 5 },
    { key: 2, value: 5 },
  ]);
});
