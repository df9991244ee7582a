/*
 * Runs the garden's popups and models against a simulated game and its host server. Most checks
 * first take the player into a house, then either push a made-up garden state to the client or
 * send real requests and let the host's flowers grow, wither and be robbed as time is skipped.
 * They compare what the screen shows, which toasts and tips appear and which requests leave the
 * client. The helper that pushes a state reads the visited house, so a house must have been
 * entered before it is used.
 */
import { expect, test, vi } from 'vitest';
import { lanTxt, netSender, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { answers } from '#host/server/garden';
import { goddessesOf, teamOf } from '#host/server/goddess';
import { answers as houseAnswers, houseOf } from '#host/server/house';
import { enterPlay, testSetters } from '#host/server/player';
import { clock, MINUTE } from '#host/world/clock';
import { MARKUP_NAME } from '#host/world/robots';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { guest } from '#test/guest';
import { withTable } from '#test/tables';
import { HOUSE_EXIT_WANTED } from '#core/events';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { asks } from '#scene/asks';
import { gfModel } from '#module/friend/GoodFriendModel';
import { marriageTeQuanModel } from '#module/house/MarriageTeQuanModel';
import { HouseRed, wedRoom } from '#module/house/WedRoomModel';
import { LITTLE_TIP_ADD, LITTLE_TIP_REMOVE } from '#module/main/events';
import { BattleFailView } from '#battle/result/BattleFailView';
import { PickWay } from './tables.ts';
import { WedCanPickView } from './WedCanPickView.ts';
import { WedCaoGrpView } from './WedCaoGrpView.ts';
import { WedFlowerGodOutView } from './WedFlowerGodOutView.ts';
import { wedFlowerInfoModel } from './WedFlowerInfoModel.ts';
import { WedFlowerInfoView } from './WedFlowerInfoView.ts';
import { RIPE_TIP, wedFlowerModel } from './WedFlowerModel.ts';
import { WedFlowerMsgView } from './WedFlowerMsgView.ts';
import { WedGardenFightView } from './WedGardenFightView.ts';
import { WedPickRoleView } from './WedPickRoleView.ts';
import { WedPickSuccessView } from './WedPickSuccessView.ts';

const game = useGame(import.meta.dirname, {
  profile: 'late',
  also: ['goddessTravel', 'house', 'main', 'marriage'],
});
useField();

/**
 * Time given to the game after a visit starts, so that the house is there before a test goes on.
 */
const ENTRY = 1500;
const holder = { playerId: 7, name: MARKUP_NAME, level: 5100, power: 9, head: 1, headFrame: 0, gods: [1, 5] };
const own = (): number => userModel.playerid;
function enter(ownerId = own()): void {
  wedRoom.travel.visit(ownerId);
  game.frames(ENTRY);
}
/** What the server says of the shown garden. */
const garden = (state: number, holderInfo: typeof holder | null = null, ms = 60_000): void =>
  game.player.send(11100, {
    ownerId: wedRoom.visitInfo!.playerId,
    flowerInfo: { openFlower: 1, state, recordTime: svrTmModel.serverTime + ms, holderInfo },
  });
/**
 * The profile must hold a friend with an open house who is not `isCross`; without one this is
 * undefined and the tests that read its id fail.
 */
const friend = () => gfModel.friendList.find(({ isOpenHouse, isCross }) => isOpenHouse && !isCross)!;

test('a tap on a bed opens the popup for the state of its flower', () => {
  enter();
  const bed = ui.mapLayer.addChild(new WedCaoGrpView());
  const tapped = (): void => void bed.grpTouch.post('touchTap');
  garden(0);
  bed.setDataInfo(0);
  tapped();
  // Taking the toasts out with `splice` leaves the list empty, so a later check can't meet this
  // one again.
  expect([game.toasts.splice(0).at(-1), bed.grpTime.visible, bed.imgIcon.source]).toEqual([
    lanTxt.k_2338,
    false,
    'home_flower0_png',
  ]);
  // State 2 without a holder is a free flower, so the tap must open the popup for picking. With a
  // holder, the same state must open the one about the player who has it.
  garden(2, null, 3000);
  bed.setDataInfo(1);
  tapped();
  expect([!!ui.getViewByName(WedCanPickView)?.stage, bed.grpTime.visible]).toEqual([true, true]);
  // Clears the popup of the free flower away before the bed is tapped for the taken one.
  ui.closeAllPopup();
  garden(2, holder, 3000);
  bed.setDataInfo(1);
  tapped();
  expect([!!ui.getViewByName(WedPickRoleView)?.stage, bed.godList.itemCount]).toEqual([true, 2]);
  // The server's answer is still on its way.
  game.withhold('c_9166');
  // The same state, end and holder are written back into the model after 1000 ms, without a
  // message. Together with the next 2500 ms that makes 3500, past the 3000 ms of the flower. The
  // bed must therefore turn empty by its own clock, although the model still names a flower and a
  // holder.
  const { state, recordTime } = wedFlowerModel;
  game.frames(1000);
  Object.assign(wedFlowerModel, { state, recordTime, holderInfo: holder });
  game.frames(2500);
  expect([bed.imgIcon.source, bed.godList.itemCount]).toEqual(['home_flower0_png', 0]);
  bed.destroy();
  expect(bed.stage).toBeNull();
});

test('goddesses are chosen, refused with a reason, and sent for a free flower', () => {
  enter();
  garden(1);
  const flower = ui.popup(WedCanPickView);
  game.tap(flower.btn);
  const view = ui.getViewByName(WedFlowerGodOutView)!;
  // Opened from a free flower, the popup has already chosen three goddesses. The steps below rely
  // on `first` being one of them.
  const preset = wedFlowerModel.fightGodInfo.map(({ id }) => id);
  expect(preset).toHaveLength(3);
  // Finds a row by the goddess's id, since her place in the list isn't fixed. The list may have no
  // row for an index, hence the optional access.
  const rowOf = (id: number) =>
    [...Array(view.lstGod.itemCount).keys()]
      .map((i) => view.lstGod.rowAt(i))
      .find((row) => row?.data.id === id)!;
  const [first = 0] = preset;
  // Two refusals with different toasts: a goddess from `getGodOutIds` gives k_2289, and one whom
  // message 11104 reports as picking gives k_2419.
  game.tap(rowOf(wedFlowerModel.getGodOutIds()[0]!));
  game.player.send(11104, { gods: [first] });
  game.tap(rowOf(first));
  expect(game.toasts.splice(0)).toEqual([lanTxt.k_2289, lanTxt.k_2419]);
  // With the list of picking goddesses empty again, the tap on `first` is accepted. She was chosen
  // beforehand, so it takes her out and two of the three remain.
  game.player.send(11104, { gods: [] });
  game.tap(rowOf(first));
  expect([wedFlowerModel.fightGodInfo.map(({ id }) => id), rowOf(first).boxFight.visible]).toEqual([
    preset.slice(1),
    false,
  ]);
  // The 0 in the request is `PickWay.free`. Sending empties the choice and closes both popups,
  // while the model keeps the two goddesses as `gods` for the flower now being picked.
  game.tap(view.btnFight);
  expect(game.sentOf('c_11101')).toEqual([['c_11101', 0, own(), preset.slice(1)]]);
  expect([wedFlowerModel.fightGodInfo, flower.stage, view.stage]).toEqual([[], null, null]);
  expect([wedFlowerModel.gods, !!ui.getViewByName(WedPickSuccessView)?.stage]).toEqual([
    preset.slice(1),
    true,
  ]);
  // The host has answered the request, so the holder comes from the server's message and not from
  // the tap.
  expect(wedFlowerModel.holderInfo?.playerId).toBe(own());
});

test('after a visit to a closed garden the tour through the own one does not start again', () => {
  // The tour would speak through `npcDialog`, so a call of this spy would mean that it has started
  // again.
  const told = vi.spyOn(asks, 'npcDialog');
  enter();
  const { id: ownerId } = friend();
  wedRoom.travel.visit(ownerId, 'fromHome');
  // With `openFlower` 0 the friend's garden counts as closed. That must not stick to the player:
  // once he is back home, his own garden has to count as open.
  const flowerInfo = { openFlower: 0, state: 0, recordTime: 0, holderInfo: null };
  game.player.send(11100, { ownerId, flowerInfo });
  expect(wedFlowerModel.isFlowerOpen).toBe(false);
  observer.post(HOUSE_EXIT_WANTED);
  game.frames(3000);
  expect([wedRoom.isVisitOther, wedFlowerModel.isFlowerOpen]).toEqual([false, true]);
  expect(told).not.toHaveBeenCalled();
});

test('at the daily limit, or without a chosen goddess, nothing is sent', () => {
  enter();
  garden(1);
  const flower = ui.popup(WedCanPickView);
  // The house has reached a higher level with more harvests, but the player hasn't applied it yet.
  wedRoom.level = marriageTeQuanModel.wrapLevel + 4;
  // The limit is read from the row of the applied level, `wrapLevel`. Raising only `wedRoom.level`
  // by 4 must not allow another harvest, so the tap ends in a toast and the next popup stays shut.
  wedFlowerInfoModel.reapTimes = config.marriageHomeLevel.get(marriageTeQuanModel.wrapLevel)!.rewardNumber;
  game.tap(flower.btn);
  expect([game.toasts.splice(0), ui.getViewByName(WedFlowerGodOutView)?.stage ?? null]).toEqual([
    [lanTxt.k_2469],
    null,
  ]);
  // Opened with 1, the way for a raid, the popup starts without chosen goddesses. The button then
  // has nothing to send and answers with k_2294.
  const view = ui.popup(WedFlowerGodOutView, { params: [1] });
  game.tap(view.btnFight);
  expect([game.toasts, game.sentOf('c_11101'), wedFlowerModel.fightGodInfo]).toEqual([
    [lanTxt.k_2294],
    [],
    [],
  ]);
});

test('a flower counts for the daily limit as soon as it is picked, but not if it is lost', () => {
  // Set on the host before the player enters, since the level decides how many harvests a day
  // allows.
  houseOf(game.player).wrapLevel = 0;
  enter();
  const [god] = wedFlowerModel.getMyFightGodInfo();
  // Sends the request directly, without the popups and their own check of the limit, so the count
  // shows what the host makes of it.
  const pick = (): void => netSender.c_11101(PickWay.free, own(), [god!.id]);
  const picked = (): number => wedFlowerInfoModel.reapTimes;
  pick();
  expect(picked()).toBe(1);
  // A robot takes the flower.
  game.skip(25_000);
  expect(picked()).toBe(0);
  // The robbed flower has given its harvest back, so counting starts from 0 again: the two rounds
  // must bring it to 1 and then 2.
  for (const count of [1, 2]) {
    // The flower's time ends, and then a new one grows.
    game.skip(80_000);
    pick();
    expect(picked()).toBe(count);
  }
  // One more pick leaves the count at 2, since the day's harvests at this level are used up.
  game.skip(80_000);
  pick();
  expect(picked()).toBe(2);
});

test('the owner gets his share of a flower that somebody else has picked', () => {
  enter();
  netSender.c_11101(PickWay.free, own(), [wedFlowerModel.getMyFightGodInfo()[0]!.id]);
  // The spy still passes messages on. It starts after the pick, so the mails found below belong to
  // what the robber does.
  const send = vi.spyOn(game.player, 'send');
  // A robot takes the flower and picks it.
  game.skip(80_000);
  // Mails arrive in message 1905, which can hold several. Flattening their titles into one list
  // lets the check demand exactly one mail: a second share would fail it, too.
  const titles = send.mock.calls.flatMap(([id, fields]) =>
    id === 1905 ? (fields as Msg<1905>).mails!.map(({ title }) => title) : [],
  );
  expect(titles).toEqual(['花园主人奖励']);
});

test('two players fight for a flower, and each later change of the garden is told once', () => {
  enter();
  // Bob has no client of his own. His requests are calls of the host's answers with his player as
  // the first argument, and `got` returns the messages that he was sent.
  const bob = guest('Bob', 100);
  // Bob has to be in the house first; then he is told that the player has taken the flower.
  houseAnswers!.c_9108!(bob.player, own());
  netSender.c_11101(PickWay.free, own(), [wedFlowerModel.getMyFightGodInfo()[0]!.id]);
  expect(bob.got(11100).at(-1)!.flowerInfo!.holderInfo!.name).toBe(userModel.name);

  // This might is enough for Bob to win the raid, as the new holder below shows.
  testSetters['might']!(bob.player, 1000);
  // Takes a goddess outside Bob's team, as the request for a raid needs one who is free.
  const free = [...goddessesOf(bob.player).keys()].find((id) => !teamOf(bob.player).includes(id))!;
  answers!.c_11101!(bob.player, PickWay.raid, own(), [free]);
  expect(wedFlowerModel.holderInfo!.name).toBe('Bob');
  expect(wedFlowerInfoModel.mainTip.at(-1)).toMatchObject({ ownerId: own(), attackName: 'Bob' });

  // Spying from here on leaves out the messages about the pick and the raid.
  const send = vi.spyOn(game.player, 'send');
  clock.step(10 * MINUTE);
  const times = send.mock.calls.flatMap(([id, fields]) =>
    id === 11100 ? (fields as Msg<11100>).flowerInfo!.recordTime : [],
  );
  // Without several messages the comparison below would prove nothing, as a list of one time has
  // no duplicates.
  expect(times.length).toBeGreaterThan(2);
  // A new state of the garden brings a new `recordTime`, so a time that occurs twice means that
  // the same change was sent twice.
  expect(times).toEqual([...new Set(times)]);
});

test('the tip of a free flower goes when a visitor picks it', () => {
  const tips: boolean[] = [];
  // Both listeners have the array itself as their target, so `rmvByTar(tips)` removes them
  // together. Tips of other kinds are skipped.
  observer.on(LITTLE_TIP_ADD, (kind: number) => kind === RIPE_TIP && tips.push(true), tips);
  observer.on(LITTLE_TIP_REMOVE, (kind: number) => kind === RIPE_TIP && tips.push(false), tips);
  // The player asks about his garden without entering the house. The tip must appear, and later
  // go, while he is elsewhere.
  netSender.c_11123(own());
  const bob = guest('Bob', 100).player;
  houseAnswers!.c_9108!(bob, own());
  const free = [...goddessesOf(bob).keys()].find((id) => !teamOf(bob).includes(id))!;
  answers!.c_11101!(bob, PickWay.free, own(), [free]);
  observer.rmvByTar(tips);
  expect(tips).toEqual([true, false]);
});

test("the popup of a taken flower shows its owner's name as typed, and closes when the flower is gone", () => {
  enter();
  garden(3, holder);
  const view = ui.popup(WedPickRoleView);
  expect([view.lblPlayerName.text, view.btn.visible]).toEqual([MARKUP_NAME, true]);
  // The popup stays open and follows the message: when the holder becomes the player himself, the
  // button goes and the remaining time appears.
  garden(3, { ...holder, playerId: own() });
  expect([view.btn.visible, view.grpBottomTime.visible]).toEqual([false, true]);
  garden(3);
  expect(view.stage).toBeNull();
});

test('the popup of a free flower closes when another player takes the flower', () => {
  enter(friend().id);
  garden(1);
  const view = ui.popup(WedCanPickView);
  // The flower changes but is still free, so the popup must stay and show row 2 of the table: the
  // state is also the row's id. It closes when a holder is named.
  garden(2);
  expect(view.lblName.text).toBe(config.marriageFlower.get(2)!.name);
  garden(2, holder);
  expect(view.stage).toBeNull();
});

test('rewards stand side by side, or alone in the middle', () => {
  enter();
  // Row 1 loses its `reward2`, so the owner's group is hidden and the other one moves to 150. Row
  // 2 keeps both rewards, and the groups stand at 33 and 265.
  withTable('marriageFlower', [
    { ...config.marriageFlower.get(1)!, reward2: [] },
    config.marriageFlower.get(2)!,
  ]);
  garden(1);
  const view = ui.popup(WedCanPickView);
  expect([view.grpZhuRen.visible, view.grpOther.x]).toEqual([false, 150]);
  view.close();
  garden(2);
  ui.popup(WedCanPickView);
  expect([view.grpZhuRen.x, view.grpOther.x]).toEqual([33, 265]);
});

/** The server lets the player watch the fight for a friend's flower. */
function watchFight(ownerId: number, win: number): void {
  // Builds one side of a report with a single goddess. The unit refers to her by `mirrorId` from
  // the table, not by her id.
  const unit = (unitId: number, godId: number) => {
    const { mirrorId } = config.goddess.get(godId)!;
    const unitInfos = [{ id: unitId, hp: 10, maxHp: 10, hostId: 0, ownerId: mirrorId!, type: 0 }];
    return { type: 0, player: null, otherPlayers: null, unitInfos };
  };
  enterPlay(game.player, Play.garden);
  const names = { attackName: 'Ann', defendName: MARKUP_NAME, attackId: own(), defendId: 7 };
  // Names, heads and the outcome travel in 11103, the units in the report of 1206. The first goes
  // ahead, so the names are known when the field opens.
  game.player.send(11103, { ownerId, win, isCross: 0, ...names, heads: [1, 2], headFrames: [0, 0] });
  const sides = { attacker: unit(501, 1), defender: unit(502, 5) };
  // The two messages count the outcome in opposite ways: `win` 1 becomes `battleResult` 0, and
  // `win` 0 becomes 1.
  game.player.send(1206, {
    reports: [{ id: 1, type: Play.garden, battleResult: 1 - win, ...sides, rounds: [] }],
  });
  game.frames(100);
}

test.each([1, 0])('a fight for a flower shows both sides; its end (%i) leads back into the house', (win) => {
  const { id } = friend();
  enter(id);
  garden(2, holder);
  // Keeps the host from answering the raid, because `watchFight` sends a fight with a chosen
  // outcome instead.
  game.withhold('c_11101');
  const view = ui.popup(WedFlowerGodOutView, { params: [1] });
  const row = wedFlowerModel.getMyFightGodInfo()[0]!;
  // Nobody is chosen beforehand for a raid, so the one goddess put in here is the whole list in
  // the request.
  wedFlowerModel.changeGodFightState(row, 1);
  game.tap(view.btnFight);
  expect(game.sentOf('c_11101')).toEqual([['c_11101', 1, id, [row.id]]]);

  watchFight(id, win);
  const display = ui.getViewByName(WedGardenFightView)!;
  // The defender stands on the right. He has one unit, goddess 5, so the first place shows her
  // head and the second stays hidden.
  expect([display.lblNameRight.text, display.godRight0.imgGod.source, display.godRight1.visible]).toEqual([
    MARKUP_NAME,
    'godHead_5_png',
    false,
  ]);
  game.frames(8000);
  // Either popup must lead back to the friend's house when it is closed: the success one through
  // its own `close`, the failure one through the `afterLoss` hook.
  const result = ui.popups.find((view) => view instanceof (win ? WedPickSuccessView : BattleFailView))!;
  result.close();
  game.frames(500);
  expect([userModel.playsType, wedRoom.visitInfo?.playerId]).toEqual([Play.house, id]);
});

test('the result of a fight for a flower is shown after a lost connection, too', () => {
  // Here the player was never in the house, and the connection breaks before the fight is over.
  // The result must still appear, although he is back at the stage.
  watchFight(friend().id, 1);
  game.reconnect();
  expect([userModel.playsType, !!ui.getViewByName(WedPickSuccessView)?.stage]).toEqual([Play.stage, true]);
});

test('after a lost connection, an old fight does not lead the player away after his next flower', () => {
  const names = { attackName: 'Ann', defendName: 'Bo', attackId: own(), defendId: 7 };
  const heads = { heads: [1, 2], headFrames: [0, 0] };
  // No report follows, so this won fight is left unfinished in the model. The pick in 11102 must
  // make it obsolete before the state is sent again.
  game.player.send(11103, { ownerId: friend().id, win: 1, isCross: 0, ...names, ...heads });
  enter();
  game.player.send(11102, { ownerId: own() });
  // Forgets the requests from entering the house, which include a `c_9101` of their own.
  game.sent.length = 0;
  game.player.sendState();
  game.frames(500);
  expect([game.sentOf('c_9101'), userModel.playsType]).toEqual([[], Play.stage]);
});

/**
 * A record without its `type`, which the tests add together with the fields that matter to them.
 */
const picking = {
  time: 1,
  ownerId: 5,
  ownerName: 'Eve',
  attackId: 9,
  attackName: MARKUP_NAME,
  flowerType: 1,
  recordTime: 0,
  gods: [1],
};

test("each lost flower has one tip on the main screen, the latest first; the player's own robberies have none", () => {
  const told: number[] = [];
  observer.on(
    LITTLE_TIP_ADD,
    (kind: number, { time }: { time: number }) => kind === 24 && told.push(time),
    told,
  );
  // The given fields are spread last, so a record can replace the default type 2, a robbery, as
  // well as its time.
  const send = (...records: object[]): void =>
    game.player.send(11107, { logs: records.map((one) => ({ ...picking, type: 2, ...one })) });
  // Of the four, time 9 is the player's own robbery and time 8 is a finished picking. That leaves
  // 5 and 3, told in this order.
  send({ time: 3 }, { time: 5 }, { time: 9, attackId: own() }, { time: 8, type: 3 });
  // Sending the same robberies twice more must not tell them again, and a message whose `logs` is
  // null must do no harm.
  send({ time: 3 }, { time: 5 });
  send({ time: 3 }, { time: 5 });
  game.player.send(11107, { logs: null });
  observer.rmvByTar(told);
  expect(told).toEqual([5, 3]);
});

test('a flower that was lost long ago has no tip at the next login', () => {
  const robberies = () => wedFlowerInfoModel.statsLogs.filter(({ type }) => type === 2);
  expect(robberies()).toHaveLength(1);
  // A robbery stays in the list for half an hour, so after this time the login must not bring it
  // back.
  game.skip(30 * MINUTE);
  game.reconnect();
  expect(robberies()).toEqual([]);
});

test('the tip of a free flower goes with the flower, and when the player has it; at the daily limit there is none', () => {
  const tips: boolean[] = [];
  observer.on(LITTLE_TIP_ADD, (kind: number) => kind === RIPE_TIP && tips.push(true), tips);
  observer.on(LITTLE_TIP_REMOVE, (kind: number) => kind === RIPE_TIP && tips.push(false), tips);
  // Hides the outer `holder`: this one is the player himself, whose own pick must take the tip
  // away.
  const holder = { playerId: own(), name: 'Ann', level: 1, power: 1, head: 1, headFrame: 0, gods: [] };
  const tell = (state: number, holderInfo: typeof holder | null = null): void =>
    game.player.send(11100, {
      ownerId: own(),
      flowerInfo: { openFlower: 1, state, recordTime: 0, holderInfo },
    });
  // Traced step by step: free shows the tip, empty removes it, free shows it, held by the player
  // removes it, free shows it. From the reached limit on there are only removals, even for a free
  // flower.
  tell(1);
  tell(0);
  tell(1);
  tell(1, holder);
  tell(1);
  game.player.send(11108, { reapTimes: wedFlowerInfoModel.harvestLimit! });
  tell(1);
  observer.rmvByTar(tips);
  expect(tips).toEqual([true, false, true, false, true, false, false]);
});

test('the tip of a flower that nobody picks goes when the flower withers, and comes back with the next one', () => {
  const tips: string[] = [];
  observer.on(LITTLE_TIP_ADD, (kind: number) => kind === RIPE_TIP && tips.push('shown'), tips);
  observer.on(LITTLE_TIP_REMOVE, (kind: number) => kind === RIPE_TIP && tips.push('gone'), tips);
  enter();
  // The first flower withers while the player is there.
  game.skip(4 * MINUTE);
  observer.post(HOUSE_EXIT_WANTED);
  game.frames(ENTRY);
  // Drops what happened up to leaving the house; the list now holds just what is told to a player
  // outside.
  tips.length = 0;
  game.skip(MINUTE);
  expect(tips).toEqual(['shown']);
  game.skip(4 * MINUTE);
  // Within the four minutes the first flower withers and the next one grows, so the tip goes and
  // comes back.
  expect(tips).toEqual(['shown', 'gone', 'shown']);
  // The next one, too, if the player's phone sleeps while the garden changes.
  game.reconnect(() => game.skip(10 * MINUTE));
  // Tips told during the reconnection don't count. A new one must come from the garden's later
  // changes, and how many there are is left open.
  tips.length = 0;
  game.skip(5 * MINUTE);
  observer.rmvByTar(tips);
  expect(tips).toContain('shown');
});

test('claimable pickings come first; pickings that are over disappear', () => {
  const view = ui.popup(WedFlowerInfoView);
  const { serverTime } = svrTmModel;
  const types = (): unknown[] =>
    [...Array(view.list.itemCount).keys()].map((i) => view.list.rowAt(i)!.data.type);
  // Four records for four cases: a picking with 2 s left, a robbery with 1 s left of its 30
  // minutes, a finished picking, and a picking that ended 1 ms ago. The last must not appear.
  const records = [
    { ...picking, type: 1, recordTime: serverTime + 2000 },
    { ...picking, type: 2, time: serverTime - 1_799_000 },
    { ...picking, type: 3, time: 7 },
    { ...picking, type: 1, time: 8, recordTime: serverTime - 1 },
  ];
  game.player.send(11107, { logs: records });
  game.frames(100);
  expect(types()).toEqual([3, 2, 1]);
  expect(view.list.rowAt(1)!.lblRobbed.text).toContain(MARKUP_NAME);
  expect(redMgr.getKeyState(HouseRed.garden)).toBe(true);
  // After 4 s the running picking and the robbery are both over. The finished one has no end and
  // waits to be claimed.
  game.frames(4000);
  expect(types()).toEqual([3]);
  // A new login replaces the made-up records with the host's own, so that claiming gets a real
  // answer.
  game.login('late');
  const again = ui.popup(WedFlowerInfoView);
  game.frames(100);
  game.tap(again.list.rowAt(0)!.btnGet);
  expect([game.sentOf('c_11109').length, wedFlowerInfoModel.statsLogs.length]).toEqual([1, 1]);
  expect(wedFlowerInfoModel.statsLogs.some(({ type }) => type === 3)).toBe(false);
});

test('the tip about a lost flower leads from another house to that garden', () => {
  // Needs two friends with open houses: the player stands in one garden while the tip is about the
  // other.
  const [first, second] = gfModel.friendList.filter(({ isOpenHouse, isCross }) => isOpenHouse && !isCross);
  enter(first!.id);
  const view = ui.popup(WedFlowerMsgView, {
    params: [{ type: 24, info: { ...picking, type: 2, ownerId: second!.id } }],
  });
  game.sent.length = 0;
  game.tap(view.btnGo);
  // The first house has to be left before the second is asked for. Requests after these four are
  // not checked.
  expect(game.sent.slice(0, 4)).toEqual([
    ['c_9154', first!.id],
    ['c_9101', second!.id],
    ['c_9108', second!.id],
    ['c_9166', second!.id],
  ]);
});
