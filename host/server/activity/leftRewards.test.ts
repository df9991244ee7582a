/*
 * Plays activities, lets their time run out and checks that the rewards nobody has claimed come by
 * mail. Each test gets its world and player from `enter`, acts through message handlers or
 * straight on the player's state, then moves the clock with `passTime`. The mails are read from a
 * spy on `player.send`, which begins after the first state was sent. `mails` empties that spy, so
 * a call returns just what came since the one before, and its place among the steps matters.
 */
import { Module } from '#core/jumps/modules';
import type { MailInfo } from '#protocol/mail';
import { WheelOp } from '#module/activityWheel/wheelIds';
import { Card } from '#module/vip/MonthCardModel';
import { MazeStatus } from '#module/godMaze/tables';
import { JigsawOp } from '#module/jigsaw/tables';
import { BoardOp } from '#module/speedTurn/tables';
import { LuckyStarOperate, WISH_DRAW, type WishPoolCfg } from '#module/wish/tables';
import { expect, test, vi } from 'vitest';
import { Player } from '../../Player.ts';
import { Registry } from '../../Registry.ts';
import { DrawItem } from '../../content/activityDraw.ts';
import { festivalToken } from '../../content/festival.ts';
import { cellId, FLOORS } from '../../content/godMaze.ts';
import { JIGSAW, JigsawItem } from '../../content/jigsaw.ts';
import { CARDS } from '../../content/speedTurn.ts';
import { WishActivity, WishItem } from '../../content/wish.ts';
import { passTime, resetWorlds } from '../../world/World.ts';
import { DAY } from '../../world/clock.ts';
import { rowsOf } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import { countOf, grant, spend } from '../bag.ts';
import { stateOf } from '../godMaze/way.ts';
import { countForPass } from '../holyLand/pass.ts';
import { postMail } from '../mail.ts';
import { deliver } from '../recharge/recharge.ts';
import { PUZZLE_DEEDS } from '../activityShop.ts';
import { answers as sevenDay } from '../sevenDay.ts';
import { answers as wish } from '../wish.ts';
import { answers } from './activity.ts';
import { allPlans } from './plans.ts';
import { beginHall } from './Run.ts';
import { PlanId } from './speedTurn.ts';

const { features } = await Registry.load();
/** Goods for 998 yuan. */
const GOODS = 8;

/** Begins the hall, if it is one that waits for its day. */
function enter(hall = 0) {
  // Every player here has the same name, `ann.1.1`, so the worlds are reset first; otherwise the
  // state of one test could reach the next.
  resetWorlds();
  const player = new Player('ann.1.1', { features });
  beginHall(player.world, hall);
  player.sendState();
  const sent = vi.spyOn(player, 'send');
  /** The mails since the last call: their titles, each with its rewards. */
  const mails = (): string[] => {
    const letters = sent.mock.calls.flatMap(([id, message]) =>
      id === 1905 ? ((message as { mails: MailInfo[] }).mails ?? []) : [],
    );
    sent.mockClear();
    // One text for each letter, with the rewards in the mail's own order: the title 天降红包 with 88
    // of item 1 gives '天降红包 1:88'. The comparisons below therefore depend on the order of the
    // rewards, too.
    return letters.map(({ title, fj }) =>
      [title, ...(fj ?? []).map(({ id, count }) => `${id}:${count}`)].join(' '),
    );
  };
  return { player, mails };
}

test("what a recharge has earned and nobody has claimed comes by mail, today's rewards at midnight", () => {
  const { player, mails } = enter(Module.festival);
  deliver(player, { goodsId: GOODS, type: 0, param: 0 });
  passTime(DAY);
  // Other mails may come as well, and in another order, but the texts given here must match in
  // full.
  expect(mails()).toEqual(
    expect.arrayContaining([
      '天降红包 1:88',
      '充值习技 1006:10 1007:5 2:100000',
      '充值回馈 58:40 1003:20 1006:10',
    ]),
  );
  passTime(20 * DAY);
  expect(mails()).toEqual(
    expect.arrayContaining([
      '充值回馈 58:460 1008:20 1102:1 1038:2 1103:2',
      '中秋心愿 1003:20 1006:10 1007:10 1008:10 1009:10 1010:10 1038:5',
      '节日愿望 1003:20 1009:5 1102:10 1103:8 1004:20 1005:3',
      // Three rounds of its tiers, and the spins of two wheels.
      '循环累充 1008:24 1006:60 2:840000 1009:36 1110:6 1004:18 1013:6 1102:9 1005:9 1028:9 1103:6',
      expect.stringMatching(/^充值转盘 .* 1106:3$/),
      expect.stringMatching(/^幸运转盘 .* 3101:1$/),
      expect.stringMatching(/^充值返钻 1:\d+$/),
    ]),
  );
});

test('so does what spent diamonds and paid draws have earned', () => {
  const { player, mails } = enter(Module.mergedServers);
  grant(player, `1:20000,${DrawItem.stone}:100`);
  // Item 1 is diamonds. These 5000 alone reach the first three goals of 消费达人: 500, 2000 and 5000.
  spend(player, '1:5000');
  // The handler gets the player, the activity's id and three values whose meaning depends on the
  // activity.
  const operate = answers!.c_5805!;
  // Ten draws each: a summon, a wheel and a treasure.
  operate(player, 2806, 10, 0, 0);
  operate(player, 2306, 230_601, WheelOp.draw, 10);
  operate(player, 2801, 0, 10, 0);
  grant(player, `${WishItem.ticket}:3`);
  const pool = allPlans().find(({ id }) => id === WishActivity.box)!.rows as readonly WishPoolCfg[];
  // Takes the first four rows of type 1, three of type 2 and two of type 3, since `i` runs from 0:
  // up to nine wishes in all.
  const chosen = [4, 3, 2].flatMap((count, i) => pool.filter(({ type }) => type === i + 1).slice(0, count));
  wish!.c_5872!(
    player,
    WishActivity.box,
    chosen.map(({ id }) => id),
  );
  for (let draws = 0; draws < 3; draws++) operate(player, WishActivity.box, 0, WISH_DRAW, 0);
  passTime(DAY);
  // The whole list is compared here, so any further mail at this midnight, or another order, fails
  // the test.
  expect(mails()).toEqual(['荣耀任务 1102:1', '限定召唤 1007:10', '全服转盘 1006:5 14211:2']);
  passTime(20 * DAY);
  expect(mails()).toEqual(
    expect.arrayContaining([
      '消费达人 2:150000 1003:20 1006:10 1007:5 1008:20 1009:5 1102:2',
      '聚宝盆 2:200000 1003:20 1006:10 1007:5 1008:20 1009:5 1102:2 1038:2 1010:10 1103:2',
      // Diamonds in place of the keys, since the board that they open is over.
      '寻宝目标 1:240 1003:60 1006:15',
      '许愿池 1102:1',
    ]),
  );
});

test('so does what plays have left: a picture, stars, a board, a boss, a maze and tasks', () => {
  const { player, mails } = enter(Module.festivalBoss);
  const operate = answers!.c_5805!;
  grant(player, `${JigsawItem.wild}:9`);
  for (let piece = 1; piece <= 9; piece++) operate(player, JIGSAW, JigsawOp.item, JIGSAW * 100 + piece, 0);
  grant(player, `1101:1,${WishItem.star}:6`);
  operate(player, WishActivity.star, 4, LuckyStarOperate.fill, 1101);
  for (let step = 0; step < 2; step++) operate(player, WishActivity.star, 4, LuckyStarOperate.upgrade, 0);
  operate(player, PlanId.board, BoardOp.ten, 10, 0);
  countTask(player, Module.goddess, 10);
  for (let fights = 0; fights < 5; fights++) countForPass(player);
  // The last enemy is beaten, but the player hasn't chosen a talent yet.
  stateOf(player).now = { eventId: cellId(FLOORS.length, 0), status: MazeStatus.talent, talents: [1] };
  passTime(30 * DAY);
  expect(mails()).toEqual(
    expect.arrayContaining([
      '限时拼图 1:500 1005:2 1103:5 1102:10 1011:20',
      '幸运星 1103:1 1003:20 1006:5',
      expect.stringMatching(/^极速转盘 1003:/),
      '创世任务 1003:10 2:20000',
      // All players together have reached even the last target.
      '节日首领 1:600 2:50000 1007:10 1008:10 1010:10',
      expect.stringMatching(/^女神迷宫 /),
      // The free rewards, since the player hasn't bought the others.
      expect.stringMatching(/^圣境令牌 /),
    ]),
  );
});

test('rolls that are left on the turntable are made at its end, also those of the time accelerator', () => {
  const { mails } = enter();
  // With 0 from `Math.random` the rolls can be foretold. They are made while time passes, so the
  // mock has to cover `passTime`; it is restored right after, so that later tests get real chance
  // again.
  vi.spyOn(Math, 'random').mockReturnValue(0);
  // Of 30 rolls, 25 win once and 5 win three times: 25 + 15 = 40 wins, so 400 of item 1003 make
  // ten a win.
  passTime(20 * DAY);
  vi.mocked(Math.random).mockRestore();
  // The player began with 20 rolls, and the accelerator has given 10. Each has won the first cell, and every sixth has
  // won it three times. For the points of all rolls the mall pays.
  expect(mails()).toEqual(expect.arrayContaining(['极速转盘 1003:400', '积分商城 1:30']));
});

test("the turntable's end brings a gift that nobody has taken, and the reward for rolls that were made then", () => {
  const { player, mails } = enter();
  // Three events with the ids 2, 5 and 6 that have no end of their own, so that the turntable's
  // end is what settles them.
  const [forTenRolls, gift, question] = [2, 5, 6].map((id) => ({ id, endTime: Infinity, since: 0 }));
  const board = player.part('speedTurn', () => ({ events: [] as object[] }));
  board.events = [forTenRolls!, gift!, question!];
  vi.spyOn(Math, 'random').mockReturnValue(0);
  passTime(20 * DAY);
  vi.mocked(Math.random).mockRestore();
  // The core is worth 100 diamonds, and the gift's two gears are worth 40.
  expect(mails()).toContainEqual('极速转盘 1003:400 1:140 1008:5');
  // The reward for ten rolls and the gift are settled and gone from the list, while the question
  // stays as it was.
  expect(board.events).toEqual([question]);
});

test("the turntable's cards and points are exchanged for diamonds, too", () => {
  const { player, mails } = enter();
  vi.spyOn(Math, 'random').mockReturnValue(0);
  answers!.c_5805!(player, PlanId.board, BoardOp.ten, 10, 0);
  vi.mocked(Math.random).mockRestore();
  grant(player, `${CARDS[1]}:3`);
  passTime(20 * DAY);
  expect(mails()).toEqual(expect.arrayContaining(['卡片商店 1:60', '积分商城 1:35']));
});

test('so does what purchases have earned', () => {
  const { player, mails } = enter();
  grant(player, `1:20000,${DrawItem.coin}:2000`);
  const operate = answers!.c_5805!;
  // All goods of a shop's first group, and all of another shop's first level.
  for (let i = 0; i < 3; i++) operate(player, 2504, 250_410 + i, 0, 0);
  for (let i = 0; i < 8; i++) for (let n = 0; n < 3; n++) operate(player, 2804, 280_410 + i, 0, 2);
  // Packs that bring 300 points.
  for (let n = 0; n < 2; n++) operate(player, 3307, 330_703, 0, 0);
  const monthCard = rowsOf('recharge').find(({ type }) => type === Card.month)!;
  deliver(player, { goodsId: monthCard.id, type: 0, param: 1 });
  passTime(20 * DAY);
  expect(mails()).toEqual(
    expect.arrayContaining([
      '特惠商店 2:200000 1003:50',
      '秘宝商店 1103:1 1:100',
      '积分返利 1006:20 1102:3',
      expect.stringMatching(/^月卡好礼 \d+:1$/),
    ]),
  );
});

test('the reward for finishing a puzzle early comes by mail when its time is over', () => {
  const { player, mails } = enter();
  deliver(player, { goodsId: GOODS, type: 0, param: 0 });
  for (const deed of Object.values(PUZZLE_DEEDS)) countTask(player, deed, 200);
  for (let task = 250_901; task <= 250_911; task++) answers!.c_5805!(player, 2509, task, 0, 0);
  passTime(3 * DAY);
  expect(mails()).toContain('女神拼图 1:500');
  passTime(20 * DAY);
  expect(mails()).toContain('女神拼图 3310:1');
});

test('the rewards that a new role has left after its seven days come by mail, those that it has claimed do not', () => {
  // Plays the seven days from a new start, claims the given goals on the last of them and returns
  // the mail for the rest, or undefined if none came.
  const mailOf = (claimed: readonly number[]) => {
    const { player, mails } = enter();
    passTime(6 * DAY);
    for (const id of claimed) sevenDay!.c_5102!(player, id);
    // The result is dropped on purpose: the call clears the spy, so that only the last midnight's
    // mails are searched.
    mails();
    passTime(DAY);
    return mails().find((mail) => mail.startsWith('七日目标'));
  };
  const all = mailOf([]);
  expect(all).toBeDefined();
  // With claims sent for all goals the mail may be missing or hold less; both differ from `all`,
  // which is known to exist by now.
  expect(mailOf(rowsOf('sevenGoals').map(({ id }) => id))).not.toBe(all);
});

test('days away from the game are no time in it: they finish no goal of the seven days', () => {
  const { player } = enter();
  passTime(2 * DAY);
  const events = vi.mocked(player.send).mock.calls.filter(([id]) => id === 5101);
  // The last message counts: after two midnights it is day 3, and the minutes online are still 0.
  expect(events.at(-1)?.[1]).toMatchObject({ day: 3, totalOnlineMinutes: 0 });
});

test("a ticket that comes at the end of its wheel's last day is paid in diamonds", () => {
  const { player, mails } = enter(Module.mergedServers);
  passTime(5 * DAY);
  grant(player, '1:1000');
  answers!.c_5805!(player, 2306, 230_601, WheelOp.draw, 10);
  passTime(DAY);
  // In the test of spent diamonds the same ten draws bring two of item 14211. Here they are made
  // on the last day, so the two come as 100 diamonds, 50 each.
  expect(mails()).toContain('全服转盘 1006:5 1:100');
});

test('items that only an ended activity has taken are exchanged for diamonds', () => {
  const { player, mails } = enter(Module.festival);
  // Tokens have their own rates: a badge gives 1 diamond, item 24 gives 45 / 9 = 5 and item 41
  // gives 1. Item 1003 is no token and is left alone.
  const [badge, stone] = [festivalToken(Module.festival), 1003];
  // Too few points for a spin of the lucky wheel, and points of the exchange shop.
  grant(player, `${badge}:777,${stone}:5,24:9,41:30`);
  // The letter itself stays, but the 60 badges in it become 60 diamonds. The stone beside them
  // must not change.
  postMail(player, { title: 'Unclaimed', rewards: `${badge}:60,${stone}:1` });
  mails();
  // Counted after the mail was posted: its stone isn't in the bag while the mail is unclaimed, so
  // the number has to be the same at the end.
  const stones = countOf(player, stone);
  passTime(20 * DAY);
  expect(mails()).toEqual(
    expect.arrayContaining([
      expect.stringMatching(/ 1:777$/),
      '幸运转盘 1:45',
      '兑换商店 1:30',
      `Unclaimed 1:60 ${stone}:1`,
    ]),
  );
  expect([countOf(player, badge), countOf(player, stone)]).toEqual([0, stones]);
});
