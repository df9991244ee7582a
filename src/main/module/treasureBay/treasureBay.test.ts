/*
 * Plays the treasure bay from both ends: taps and requests go through the client's views and
 * model, while the host's server in the same process answers them and can be inspected or changed
 * directly. Helpers push single messages to the client to set up a state, and `game.skip` and
 * `game.frames` move the time on. Tests start from the same late-game player in a guild at noon,
 * so times such as "three hours later" count from there. Expectations compare what the client
 * shows or has sent with what the server holds.
 */
import type { BayEvent, BayInfo, BayPersonal, BayShip, BoatTask } from '#protocol/treasureBay';
import type { Msg } from '#protocol/wire';
import { lanTxt, netSender, observer, QuFuUtil } from '#pub';
import { beforeEach, expect, test, vi } from 'vitest';
import { msgModel } from '#common/notices/MsgModel';
import type { GridVo } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { countOf, give } from '#host/server/bag';
import { roleOf } from '#host/server/login';
import { enterPlay, testSetters } from '#host/server/player';
import { shipsOf, standing } from '#host/server/treasureBay/ships';
import { answers, hears } from '#host/server/treasureBay/treasureBay';
import { DAY, HOUR } from '#host/world/clock';
import type { BattleFailView } from '#battle/result/BattleFailView';
import type { BattleWinView } from '#battle/result/BattleWinView';
import { GODDESS_ADDED } from '#module/goddess/events';
import { fightResult, useField } from '#test/field';
import { useGame } from '#test/game';
import { guest } from '#test/guest';
import { withTable } from '#test/tables';
import { TreasureBayTaskFinshView, TreasureBayTaskView } from './BoatTaskView.ts';
import { BAY_SHIP_AIMED } from './events.ts';
import { eventText } from './eventTexts.ts';
import { hireGuard } from './hireGuard.ts';
import { nextRefresh } from './refreshShips.ts';
import { BayItem } from './tables.ts';
import { TreasureBayEndView } from './TreasureBayEndView.ts';
import { treasureBayModel } from './TreasureBayModel.ts';
import { TreasureBayQuickView } from './TreasureBayQuickView.ts';
import { TreasureBayRankView, TreasureGuildListView } from './TreasureBayRankView.ts';
import { TreasureBayView } from './TreasureBayView.ts';
import { TreasureReservationView } from './TreasureReservationView.ts';
import { TreasureShipInfoView } from './TreasureShipInfoView.ts';
import type { TreasureShipItemView } from './TreasureShipItemView.ts';
import { TreasureShipListView } from './TreasureShipListView.ts';

// The late-game player comes at noon: the morning's ships are at sea, and he escorts his guild's.
const game = useGame(import.meta.dirname, {
  profile: 'late',
  also: ['pvp', 'comment', 'guild', 'goddess'],
});
useField();
// `void` matters here: Vitest would take a function that is returned from `beforeEach` as a
// cleanup, and a spy is a function. The fixed name keeps texts with a server name independent of a
// lookup.
beforeEach(() => void vi.spyOn(QuFuUtil, 'getQufuName').mockResolvedValue('晨曦1服'));

const itemsOf = ({ boxShips }: TreasureBayView) => boxShips.children as TreasureShipItemView[];
/**
 * The first ship at sea that isn't of the player's guild. The tests rely on there being at least
 * one.
 */
const preyOf = (view: TreasureBayView) =>
  itemsOf(view).find(({ familyId }) => familyId !== roleOf(game.player).guild!.id)!;
/**
 * These helpers lay a few changed fields over what the model holds at the time of the call, and
 * send the whole as if the server had done so. The server's own state stays as it was, so a later
 * answer from it can overwrite the change.
 */
const info = (more: Partial<BayInfo>) =>
  game.player.send(8809, { info: { ...treasureBayModel.viewInfo!, ...more }, isOpen: 1 });
const personal = (more: Partial<BayPersonal>) =>
  game.player.send(8815, { info: { ...treasureBayModel.personalInfo!, ...more } });
const task = (more: Partial<BoatTask>) =>
  game.player.send(8844, { task: { ...treasureBayModel.treasureTaskInfo!, ...more } });
/**
 * Sets the count of a currency in the client alone; the server's bag isn't touched.
 */
const currency = (id: number, num: number) =>
  game.player.send(1026, { infos: [{ id, num, changeNum: 0, operate: 0 }], notify: 1 });

// One step is 95 wide. 550 points give 142, one step and half of the next, rounded down; 4000
// points give 475, which is five steps. Beyond that the bar grows by another 25 at 4500 points and
// by 50 at 9000.
test('points fill a step of the bar for each chest, and one beyond the last; a chest pays once', () => {
  const view = ui.show(TreasureBayView);
  const widths = [0, 300, 550, 4000, 4500, 9000].map((points) => {
    currency(44, points);
    return view.img_bar.width;
  });
  expect(widths).toEqual([0, 95, 142, 475, 500, 525]);

  // The client gets the server's real count back, so that both agree again before the chest is
  // claimed.
  currency(44, countOf(game.player, 44));
  game.tap(view.rwd1);
  const chest = ui.getViewByName('DailyTaskBoxTipView') as InstanceType<ZevClasses['DailyTaskBoxTipView']>;
  game.tap(chest.btnGet);
  expect(game.sentOf('c_8812')).toEqual([['c_8812', 2]]);
  expect([treasureBayModel.hasClaimed(2), treasureBayModel.isCanGetRwd()]).toEqual([true, true]);
  // Without any info on a closed bay there is nothing to claim, whatever points the player still
  // has.
  game.player.send(8809, { info: null, isOpen: 0 });
  expect(treasureBayModel.isCanGetRwd()).toBe(false);
});

// Three refreshes a day are free. After 2 one is left, so there is no price. After 3 none is left,
// and index 0 of the list costs 10. After 30 the index is 27, beyond the list, so the last price
// of 30 applies.
test.each([
  ['free', { refreshcarcount: 2 }, 0, undefined],
  ['the first one that is paid', { refreshcarcount: 3 }, 10, { key: 1, value: 10 }],
  ['beyond the list of prices', { refreshcarcount: 30 }, 30, { key: 1, value: 30 }],
])('a refresh of the ships: %s', (_name, more, shown, price) => {
  // The end of the wait lies in the past, since a running wait would be priced before any refresh
  // is.
  personal({ refreshCdTime: 0, ...more });
  expect(nextRefresh()).toMatchObject({ left: 0, shown });
  expect(nextRefresh().price).toEqual(price);
});
// Ten seconds cost 2 diamonds. 10,000 ms are exactly one such part and cost 2; one millisecond
// more begins a second part and costs 4.
test('the wait for a refresh costs by each ten seconds that have begun', async () => {
  for (const [left, cost] of [
    [10_000, 2],
    [10_001, 4],
  ]) {
    personal({ refreshCdTime: svrTmModel.serverTime + left! });
    expect(nextRefresh().shown).toBe(cost);
  }
  const view = ui.show(TreasureBayView);
  game.tap(view.btnRefresh);
  expect(await game.answer(false)).toContain('结束冷却');
  // The wait from the loop is still running, so the tap asks about ending it. After a refusal
  // neither the request that ends the wait nor the one for other ships may go out.
  expect([...game.sentOf('c_8829'), ...game.sentOf('c_8813')]).toEqual([]);
});
test.each([
  ['at sea', () => ui.show(TreasureBayView)],
  ['in the list', () => ui.popup(TreasureShipListView)],
])("a double tap on a free refresh %s doesn't ask for diamonds to end the next wait", (_name, open) => {
  const ask = vi.spyOn(ui, 'ask');
  // The answer to the first tap starts the next wait. If the second tap were handled as a new one,
  // it would find that wait and ask for diamonds.
  game.doubleTap(open().btnRefresh);
  expect([game.sentOf('c_8813').length, ask.mock.calls.length]).toEqual([1, 0]);
});
test('a refresh right after the wait is followed by the next wait', () => {
  const view = ui.show(TreasureBayView);
  personal({ refreshCdTime: svrTmModel.serverTime + 2000 });
  // The view has to live through the end of the wait, 300 ms past its two seconds, before the tap.
  // The countdown that stops there must start again with the new wait.
  game.frames(2300);
  game.tap(view.btnRefresh);
  game.frames(3000);
  expect([view.boxRefreshTm.visible, view.lblRefreshTm.text]).toEqual([true, '冷却时间：2分58秒']);
});

test('ships keep their places while they are listed', () => {
  const view = ui.show(TreasureBayView);
  // Copies of a real ship with ids of their own, so that the other fields hold what the view
  // needs.
  const ships = [1, 2, 3].map((familyId): BayShip => ({ ...treasureBayModel.preyShips[0]!, familyId }));
  game.player.send(8814, { ships });
  const before = itemsOf(view).map(({ familyId, x, y }) => [familyId, x, y]);
  // The second list changes the order, drops ship 2, and adds ship 9. Ships 3 and 1 must stay
  // where they were although they are now listed the other way round.
  game.player.send(8814, {
    ships: [{ ...ships[2]!, hitCount: 3 }, ships[0]!, { ...ships[0]!, familyId: 9 }],
  });
  const after = itemsOf(view).map(({ familyId, x, y }) => [familyId, x, y]);
  expect(after.slice(0, 2)).toEqual(before.filter(([id]) => id !== 2));
  // Three different places for three ships: the new one must not land on top of one that has
  // stayed.
  expect(new Set(after.map(([, x, y]) => `${x},${y}`)).size).toBe(3);
  // A list that is missing from the message counts as empty and clears the sea.
  game.player.send(8814, { ships: null });
  expect(itemsOf(view)).toEqual([]);
});

test('a tap aims at a ship before it tells of it, and at once the next time; the own one only shows how it does', () => {
  const view = ui.show(TreasureBayView);
  const target = preyOf(view);
  for (const wait of [true, false]) {
    observer.post(
      BAY_SHIP_AIMED,
      treasureBayModel.preyShips.find(({ familyId }) => familyId === target.familyId)!,
    );
    // In the first round the view may not exist yet, hence the optional access; it opens within
    // 800 ms. In the second round it is on stage as soon as the event has been posted.
    expect(!!ui.getViewByName(TreasureShipInfoView)?.stage).toBe(!wait);
    game.frames(800);
    expect(ui.getViewByName(TreasureShipInfoView)!.stage).toBeTruthy();
    ui.closeAllPopup();
  }
  const own = itemsOf(view).find(
    (item) => item !== target && item.familyId === roleOf(game.player).guild!.id,
  )!;
  // The player's own ship leads to the view of its voyage instead of the one for prey.
  game.tap(own.boxInfo);
  const voyage = ui.getViewByName(TreasureBayEndView)!;
  expect([voyage.stage === null, voyage.lblGuard.text]).toEqual([false, '5/5']);
});

test('a shell is asked for, paid once, flies to its ship, and its result leads back to the bay', async () => {
  // With a fixed random number, whatever chance decides comes out the same in each run.
  vi.spyOn(Math, 'random').mockReturnValue(0.1);
  const view = ui.show(TreasureBayView);
  const target = preyOf(view);
  const boom = vi.spyOn(target, 'playBoomMc');
  const diamonds = countOf(game.player, 1);
  game.tap(view.btnJoin);
  game.tap(target.boxInfo);
  game.frames(800);
  expect(await game.answer(true)).toContain('20钻石');
  // A second tap while the first shot is under way. It must neither send another request nor cost
  // another 20 diamonds.
  game.tap(target.boxInfo);
  expect([game.sentOf('c_8838').length, diamonds - countOf(game.player, 1)]).toEqual([1, 20]);
  const screen = await fightResult<BattleWinView>(game);
  expect(boom).toHaveBeenCalledOnce();
  screen.close();
  game.frames(500);
  expect(view.stage).not.toBeNull();
});

test('the result of a shot leads nobody back who has left the bay', async () => {
  vi.spyOn(Math, 'random').mockReturnValue(0.1);
  const view = ui.show(TreasureBayView);
  const tips = vi.spyOn(msgModel, 'showModuleRwdTipsView');
  // The shot is requested directly and the bay closed before its result arrives. The reward is
  // still told once, but no page may open over wherever the player has gone.
  netSender.c_8838(preyOf(view).familyId);
  view.close();
  game.frames(2000);
  await game.settle();
  expect([ui.popups, tips.mock.calls.length]).toEqual([[], 1]);
});

test('a ship that can take no more attacks is neither aimed at nor listed as prey', () => {
  const view = ui.show(TreasureBayView);
  const { familyId } = preyOf(view);
  // Five hits use up all the attacks a ship can take, so `attacksLeft` is 0 for it.
  const ships = treasureBayModel.preyShips.map((ship) =>
    ship.familyId === familyId ? { ...ship, hitCount: 5 } : ship,
  );
  game.player.send(8814, { ships });
  game.tap(preyOf(view).boxInfo);
  game.tap(view.btnList);
  const { lstShip } = ui.getViewByName(TreasureShipListView)!;
  // The list keeps the order of the message, so the index among the sent ships is also the row.
  // One refusal comes from the tap at sea and one from the list.
  game.tap(lstShip.rowAt(ships.findIndex((ship) => ship.familyId === familyId))!.btnLink);
  expect(game.toasts).toEqual(['这艘商船已无法再被攻击', '这艘商船已无法再被攻击']);
});

/** Plunders the first ship of another guild. Its defenders have a power of `strength` millions. */
async function plunder(strength: number) {
  // A replay needs a hero.
  enterPlay(game.player, Play.city);
  const view = ui.show(TreasureBayView);
  const { familyId } = preyOf(view);
  const ship = shipsOf(game.player.world).find(({ guild, slot }) => guild.id === familyId && !slot)!;
  // The defenders are changed in the server's world, which settles the fight. Places without a
  // person keep only their `hp`, and the name holds markup to show whether it is displayed as
  // typed. A strength of 0.001 gives a power of 1000, one of 1000 gives a billion.
  ship.crew = ship.crew.map(({ person, hp }) => ({
    hp,
    ...(person && { person: { ...person, name: '<i>夜航', power: Math.round(1_000_000 * strength) } }),
  }));
  // The popup takes the client's record of the ship, not the server's object, which has another
  // shape.
  const record = treasureBayModel.preyShips.find((one) => one.familyId === familyId)!;
  const popup = ui.popup(TreasureShipInfoView, { params: [record] });
  game.tap(popup.btnPlunder);
  // The play has begun by the time the tap returns, so callers can go straight on to wait for its
  // result.
  expect(userModel.playsType).toBe(Play.treasureBay);
  return ship;
}
test('a plunder is replayed, pays for each defender, and its result leads back to the bay', async () => {
  const points = countOf(game.player, 44);
  const plunders = countOf(game.player, 43);
  // Defenders this weak all lose, so the points are those for the whole crew, while the raid uses
  // up a single plunder.
  await plunder(0.001);
  const screen = await fightResult<BattleWinView>(game);
  expect([countOf(game.player, 44) - points, plunders - countOf(game.player, 43)]).toEqual([280, 1]);
  screen.close();
  game.frames(3000);
  expect([userModel.playsType, ui.getViewByName(TreasureBayView)!.stage === null]).toEqual([
    Play.stage,
    false,
  ]);
});
test("after a defeat by the first defender, the player reads that defender's name as it was typed", async () => {
  const ship = await plunder(1000);
  const screen = await fightResult<BattleFailView>(game);
  // The `<i>` must be readable as text. If the name were parsed as markup, it would vanish from
  // the sentence.
  expect(screen.subView.txtStr.text).toContain('的<i>夜航，掠夺失败');
  expect(ship.crew.every(({ hp }) => hp > 0)).toBe(true);
});

test('in the harbour a ship is joined and guarded; when it is back, its voyage is told and paid', async () => {
  game.skip(3 * HOUR);
  const view = ui.show(TreasureBayView);
  // The player has escorted the morning's ship, so the result of its voyage opens.
  expect(ui.getViewByName(TreasureBayEndView)!.stage).not.toBeNull();
  ui.closeAllPopup();
  const points = countOf(game.player, 44);
  expect([view.boxLock.visible, view.boxMc.visible, view.shipView0.btnEscort.enabled]).toEqual([
    true,
    false,
    false,
  ]);
  // It is three in the afternoon: the morning's ship is back, and the second one lies in the
  // harbour until six.
  game.tap(view.shipView1.btnEscort);
  game.tap(view.btnAdd);
  expect(await game.answer(true)).toContain('守卫契约x1');
  // Both requests are about ship 2, but their arguments differ in order. `c_8808` takes the action
  // first, 1 for boarding; `c_8810` takes the ship first and then the payment, 1 for a contract.
  expect([game.sentOf('c_8808'), game.sentOf('c_8810')]).toEqual([[['c_8808', 1, 2]], [['c_8810', 2, 1]]]);
  expect(treasureBayModel.ownShips[1]).toMatchObject({ status: 1, myGuardCount: 1 });
  // Five hired guards reach the limit, so the next tap ends in a message before anything is asked
  // or paid.
  info({ hireCount: 5 });
  game.tap(view.btnAdd);
  expect(game.toasts.at(-1)).toBe('守卫雇佣次数已满（10点和18点商船共享次数）');
  game.skip(3 * HOUR);
  expect([view.boxLock.visible, view.boxMc.visible]).toEqual([false, true]);
  // Ten in the evening: the voyage is over, its result opens by itself, and the points gained
  // match what that result states.
  game.skip(4 * HOUR);
  const { endInfo } = treasureBayModel;
  expect(ui.getViewByName(TreasureBayEndView)!.lblGuard.text).toMatch(/^\d\/5$/);
  expect(countOf(game.player, 44) - points).toBe(endInfo!.perPoint);
  expect(view.lblReservation.visible).toBe(true);
});

test('a player who has switched off the question about contracts is still asked before a guard costs diamonds', async () => {
  // Key 23 belongs to the question about contracts. The one about diamonds has key 301 and isn't
  // switched off by this.
  ui.msgBoxLimit[23] = true;
  const hire = vi.fn();
  await hireGuard(0, hire);
  give(game.player, 2362, -countOf(game.player, 2362));
  // Not awaited, because the call can't finish before its question is answered two lines further
  // down. The contracts are gone by now, so it has to fall back on payment 2.
  void hireGuard(1, hire);
  expect(await game.answer(true)).toContain('钻石x50');
  expect(hire.mock.calls).toEqual([[1], [2]]);
});

test('a voyage that ends while the player is away is told when he is back', () => {
  game.reconnect(() => game.skip(3 * HOUR));
  ui.show(TreasureBayView);
  expect(ui.getViewByName(TreasureBayEndView)!.lblGuard.text).toMatch(/^\d\/5$/);
});

test('a player who gets off a ship by mistake finds his guards there again', () => {
  game.skip(3 * HOUR);
  netSender.c_8808(1, 2);
  netSender.c_8810(2, 1);
  // Action 2 leaves the ship and 1 boards it again. The guard hired in between must survive both.
  for (const op of [2, 1]) netSender.c_8808(op, 2);
  expect(treasureBayModel.ownShips[1]).toMatchObject({ status: 1, myGuardCount: 1 });
  // The player can't hire a guard for a ship that is back.
  const contracts = countOf(game.player, 2362);
  netSender.c_8810(1, 1);
  expect(countOf(game.player, 2362)).toBe(contracts);
});

test('members of a guild see each other on board, and raiders meet them', () => {
  game.skip(3 * HOUR);
  const bob = guest('Bob', 100);
  const { guild } = roleOf(game.player);
  Object.assign(roleOf(bob.player), { guild });
  bob.player.hasEntered = true;
  const crewOf = (ships: readonly BayShip[]) => ships[1]!.players!.map(({ playerName }) => playerName);
  // Bob acts by calling the server's handlers with his player, whereas the player's own requests
  // go through the client.
  answers!.c_8808!(bob.player, 1, 2);
  netSender.c_8808(1, 2);
  const both = [userModel.name, 'Bob'];
  expect(crewOf(treasureBayModel.ownShips)).toEqual(expect.arrayContaining(both));
  expect(crewOf(bob.got(8811).at(-1)!.ships!)).toEqual(crewOf(treasureBayModel.ownShips));
  const ship = shipsOf(game.player.world).find((one) => one.guild === guild && one.slot === 1)!;
  expect(standing(ship).map(({ person }) => person?.name)).toEqual(expect.arrayContaining(both));
  Object.assign(roleOf(bob.player), { guild: undefined });
  // The guild was set directly on the role, which tells nobody. The server has to be told by hand
  // before it takes Bob off the ship and sends out the new crew.
  hears!.guildChanged!(bob.player);
  expect(crewOf(treasureBayModel.ownShips)).not.toContain('Bob');
});

test('whoever leaves his guild loses his points, as he was told, but not the chests that they have opened', () => {
  const bob = guest('Bob', 100);
  const { guild } = roleOf(game.player);
  Object.assign(roleOf(bob.player), { guild });
  hears!.guildChanged!(bob.player);
  // The points are given once he has joined. Leaving then takes them all, but the three rewards in
  // the single mail make up for the chests he had reached and not opened.
  give(bob.player, BayItem.ownPoints, 900);
  Object.assign(roleOf(bob.player), { guild: undefined });
  hears!.guildChanged!(bob.player);
  expect(countOf(bob.player, BayItem.ownPoints)).toBe(0);
  const mails = bob.got(1905).flatMap(({ mails }) => mails ?? []);
  expect(mails.map(({ title, fj }) => [title, fj?.length])).toEqual([['藏宝湾积分奖励', 3]]);
});

test('whoever leaves his guild gets back the guards whose ship is still in the harbour', () => {
  const contracts = countOf(game.player, 2362);
  netSender.c_8808(1, 2);
  // One guard for each ship. At noon ship 1 is already at sea, so its guard is lost with the
  // guild, while the one for ship 2 comes back as a contract.
  for (const slot of [1, 2]) netSender.c_8810(slot, 1);
  expect(countOf(game.player, 2362)).toBe(contracts - 2);
  testSetters['guild']!(game.player, 0);
  expect(countOf(game.player, 2362)).toBe(contracts - 1);
  // He can hire another one in his next guild.
  expect(treasureBayModel.viewInfo?.hireCount).toBe(1);
});

test("a ship in the player's list shows at once what another raider has done to it", () => {
  const bob = guest('Bob', 100);
  testSetters['might']!(bob.player, 50);
  const own = roleOf(game.player).guild!.id;
  const { familyId, hitCount } = treasureBayModel.preyShips.find((ship) => ship.familyId !== own)!;
  // Bob gets ships of his own to raid first, then plunders one that the player has listed too. The
  // player asks for nothing in between, so the higher `hitCount` must reach him unasked.
  answers!.c_8813!(bob.player);
  answers!.c_8839!(bob.player, familyId);
  expect(treasureBayModel.preyShips).toContainEqual(
    expect.objectContaining({ familyId, hitCount: hitCount + 1 }),
  );
});

test('hired guards beat off the plunder of their ship, and the player reads whom', () => {
  game.skip(3 * HOUR);
  netSender.c_8808(1, 2);
  // The first three guards are paid with contracts, the last two with diamonds: `i > 2` turns
  // payment 1 into 2.
  for (let i = 0; i < 5; i++) netSender.c_8810(2, 1 + Number(i > 2));
  game.skip(10 * HOUR);
  // Ten hours on, the voyage is over. The ship was raided once and nothing was taken.
  expect(treasureBayModel.endInfo).toMatchObject({ snatchCount: 0, hitCount: 1 });
  const send = vi.spyOn(game.player, 'send');
  netSender.c_8843();
  const { personal } = send.mock.calls.find(([id]) => id === 8846)![1] as Msg<8846>;
  // Type 6 in the player's own log is the entry that names just another player, row 60,619 in
  // `eventText`.
  expect(personal!.map(({ type }) => type)).toContain(6);
});

test('a player without a guild still reads when the next ships leave', () => {
  game.skip(3 * HOUR);
  const view = ui.show(TreasureBayView);
  // No ships of his own is what a player without a guild has. The departure at six has to come
  // from elsewhere than that list, and at three it is just under three hours away.
  game.player.send(8811, { ships: null });
  expect([view.lblNextTm.text, view.lblLeftTm.text]).toEqual(['18:00:00', '2小时59分']);
});

test('a guild that a player has founded has ships, too, and a place in the ranking', () => {
  // Another profile is needed, since a guild is to be founded here and the late-game player has
  // one already.
  game.login('stocked');
  give(game.player, 1, 10_000);
  netSender.c_3200('望海', 1);
  const { guild } = roleOf(game.player);
  expect(treasureBayModel.ownShips.map(({ familyName }) => familyName)).toEqual(['望海', '望海']);
  const send = vi.spyOn(game.player, 'send');
  netSender.c_8845();
  const { guilds } = send.mock.calls.find(([id]) => id === 8847)![1] as Msg<8847>;
  expect(guilds!.some(({ familyId }) => familyId === guild!.id)).toBe(true);
});

test('while ships are at sea, one of tomorrow’s can be reserved, and is escorted when its day comes', async () => {
  game.tap(ui.show(TreasureBayView).btnReservation0);
  const view = ui.getViewByName(TreasureReservationView)!;
  game.tap(view.shipInfo1.btnEscort);
  game.tap(view.shipInfo0.btnEscort);
  // The day allows one reservation: the second tap sends nothing and ends in a message. In
  // `c_8836` the first argument is the action: 1 reserves, 2 gives back, 3 hires a guard.
  expect([game.sentOf('c_8836'), game.toasts]).toEqual([[['c_8836', 1, 2]], ['预约次数不足']]);
  game.tap(view.btnAdd);
  await game.answer(true);
  expect(game.sentOf('c_8836').at(-1)).toEqual(['c_8836', 3, 2]);
  // Giving the ship back pays for the guard; he can be hired again.
  const contracts = countOf(game.player, 2362);
  netSender.c_8836(2, 2);
  expect(countOf(game.player, 2362)).toBe(contracts + 1);
  expect(treasureBayModel.viewInfo).toMatchObject({ reHireCount: 0 });
  for (const op of [1, 3]) netSender.c_8836(op, 2);
  game.skip(DAY);
  // Only the ship that was reserved has the player on board, with his guard. The reservation
  // itself is available again for the day after.
  expect(treasureBayModel.ownShips.map(({ status, myGuardCount }) => [status, myGuardCount])).toEqual([
    [0, 0],
    [1, 1],
  ]);
  // On the new day, the player has no points yet.
  expect([countOf(game.player, 44), treasureBayModel.hasClaimed(1)]).toEqual([0, false]);
  expect(treasureBayModel.reservationCount).toBe(1);
});

test('at midnight unopened chests come by mail, and plunders that were bought stay', () => {
  const send = vi.spyOn(game.player, 'send');
  netSender.c_8816(2);
  // Chest 2 is opened before midnight, so the mail must hold the rewards of the others and not
  // this one's.
  netSender.c_8812(2);
  game.skip(DAY);
  const mails = send.mock.calls.flatMap(([id, message]) => (id === 1905 ? (message as Msg<1905>).mails : []));
  const chests = mails.filter((mail) => mail?.title === '藏宝湾积分奖励');
  expect(chests.map((mail) => mail?.fj?.map(({ id, count }) => `${id}:${count}`))).toEqual([
    ['1007:5', '1:30'],
  ]);
  expect(countOf(game.player, BayItem.plunder)).toBe(5);
});

test('the best guild of the day gets the title that the ranking shows', () => {
  const send = vi.spyOn(game.player, 'send');
  netSender.c_8845();
  const { guilds } = send.mock.calls.find(([id]) => id === 8847)![1] as Msg<8847>;
  // The player is moved into the guild that leads at the moment, so that he is a member when the
  // day is settled.
  roleOf(game.player).guild = game.player.world.guilds.find(({ id }) => id === guilds![0]!.familyId)!;
  game.skip(DAY);
  // Titles may have been sent before, so the last such message counts.
  const { titles } = send.mock.calls.findLast(([id]) => id === 1648)![1] as Msg<1648>;
  expect(titles!.map(({ id }) => id)).toContain(30_131);
});

// Two prices and a limit of three: a choice of 9 is cut to 3, and the cost is 10 + 20 + 20 = 50,
// with the last price repeated. Once three have been bought, none are left to choose, and
// confirming closes the view with a message instead of a request.
test('each plunder that is bought costs more, up to the last price and the limit', () => {
  withTable('common', [
    { id: 5005, value: '1:10,1:20' },
    { id: 5006, value: '3' },
    { id: 5036, value: '2361' },
  ]);
  const view = ui.popup(TreasureBayQuickView);
  view.numChoose.curVal = 9;
  expect([view.numChoose.curVal, view.lblCost.text]).toEqual([3, '50']);
  personal({ arrestBuyCount: 3 });
  expect([view.numChoose.curVal, view.lblCost.text]).toEqual([0, '0']);
  game.tap(view.btnSure);
  expect([game.sentOf('c_8816'), game.toasts, view.stage]).toEqual([[], ['今日购买次数已用完'], null]);
});

test('the repair: what counts is asked for again, its end once, and what it gives is earned with its stage', () => {
  // With the server's answers held back, the state of the repair changes through the messages of
  // this test alone, and each request can be counted.
  game.withhold('c_8841');
  const asked = () => game.sentOf('c_8841').length;
  const now = svrTmModel.serverTime;
  // A stage of the repair that counts new goddesses.
  task({ curTarget: 3, curStage: 1, taskProgress: 2 });
  observer.post(GODDESS_ADDED, 12);
  observer.post(GODDESS_ADDED, 13);
  expect(asked()).toBe(1);
  // The stage has what it needs now, so a further goddess is no reason to ask again, and the red
  // dot calls the player instead.
  task({ taskProgress: 10 });
  observer.post(GODDESS_ADDED, 12);
  expect([asked(), treasureBayModel.checkTreasureBayTaskRed()]).toEqual([1, true]);

  // In stage 3 the first two buffs are active. The third has to wait until the repair, which ends
  // in five seconds, is over.
  task({ curStage: 3, repairStart: 1, recordTime: now + 5000 });
  const buffs = () => Object.values(treasureBayModel.getTaskBuffs()).map(({ act }) => act);
  expect([buffs(), treasureBayModel.checkTreasureBayTaskRed()]).toEqual([[true, true, false], false]);
  game.frames(6000);
  expect(asked()).toBe(1);
  game.frames(1000);
  game.frames(9000);
  // The end of the repair leads to one more request, even though nobody answers it and many frames
  // pass. The buff is active from the time alone, without a message.
  expect([asked(), buffs(), treasureBayModel.checkTreasureBayTaskRed()]).toEqual([
    2,
    [true, true, true],
    true,
  ]);
  task({ allFinish: 1 });
  expect(treasureBayModel.checkTreasureBayTaskRed()).toBe(false);
  task({ curTarget: 0, curStage: 0, taskProgress: 0, allFinish: 0, repairStart: 0, recordTime: 0 });
  expect([buffs(), treasureBayModel.taskRow?.id]).toEqual([[false, false, false], 11]);
});

test('the ship is repaired stage by stage, and at last leads to the bay', () => {
  // An empty change sends the present state once more.
  task({});
  let view = ui.popup(TreasureBayTaskView);
  game.tap(view.btnDo);
  expect([treasureBayModel.treasureTaskInfo!.repairStart, view.btnDo.enabled]).toEqual([1, false]);
  const boxes = itemModel.getCountById(2361);
  // The repair has run out after these two minutes, so the same button now collects the reward and
  // moves on to stage 2.
  game.frames(122_000);
  game.tap(view.btnDo);
  expect([treasureBayModel.taskRow!.stage, itemModel.getCountById(2361) - boxes]).toEqual([2, 1]);
  view = ui.getViewByName(TreasureBayTaskView)!;
  task({ allFinish: 1 });
  const end = ui.getViewByName(TreasureBayTaskFinshView)!;
  expect([view.stage, end.btnOpen.visible]).toEqual([null, true]);
  game.tap(end.btnOpen);
  expect(ui.getViewByName(TreasureBayView)!.stage).not.toBeNull();
});

test('rankings have all their places, the first guild’s title among the rewards', async () => {
  const view = ui.popup(TreasureBayRankView);
  const guild = { familyId: 1, familyName: '<i>夜航', familyPoint: 900 };
  // One guild is all the server sends. The remaining places must still be listed, as vacant with
  // no points, and a missing list of players gives nine empty places.
  game.player.send(8847, { guilds: [guild], players: null, members: null });
  game.frames(100);
  await game.settle();
  const [first, second] = [0, 1].map((i) => view.lstGuild.rowAt(i)!);
  expect(first!.lblServer.text).toContain('<i>夜航');
  const cells = first!.lstRwd.dataProvider!.source as readonly GridVo[];
  expect(cells.map(({ id }) => id)).toEqual([30_131, 17, 1003]);
  expect([second!.lblServer.text, second!.lblIntegral.text, view.lstPersonal.dataProvider!.length]).toEqual([
    '虚位以待',
    '公会积分：0',
    9,
  ]);
});

test("a ranking that is open at midnight no longer counts yesterday's points", () => {
  const view = ui.popup(TreasureBayRankView);
  // Opens the list of members anew each time, because it is the one that shows the player's rank.
  // The label can still be read after closing.
  const isRanked = (): boolean => {
    game.tap(view.btnMembers);
    const members = ui.getViewByName(TreasureGuildListView)!;
    members.close();
    return members.lblMyRank.text !== lanTxt.bayNoRank;
  };
  expect(isRanked()).toBe(true);
  game.skip(DAY);
  expect(isRanked()).toBe(false);
});

test('names in the logs show as they were typed', async () => {
  // The fields that type 4 uses are enough here, hence the cast. An `areaId` of 0 makes
  // `eventText` take the player's own id for the server name.
  const event = { type: 4, areaId: 0, snatchFamily: '<b>山海', snatchName: '{0}', value: 1 } as BayEvent;
  const { markup } = await eventText(event, true);
  expect(markup).toContain('&lt;b&gt;山海');
});
