/*
 * Plays through the house on screen: entering, visiting friends, the first ceremony, leaving, and
 * applying levels. Time moves only through `game.frames`, so each test decides how far an
 * animation or a delay has come before it looks. Tests observe three things: the parts visible on
 * the main view, the open popups, and the requests in `game.sent`. Features outside the house,
 * such as dialogs, flower beds and furniture, are replaced by spies where a test depends on them.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { Group } from '#engine';
import { lanTxt, observer } from '#pub';
import { closeModule, openModule } from '#host/server/unlock';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { HOUSE_EXIT_WANTED } from '#core/events';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { asks } from '#scene/asks';
import type { Role } from '#scene/unit/Role';
import { map } from '#scene/world';
import { gfModel } from '#module/friend/GoodFriendModel';
import { GARDEN_CHANGED } from '#module/garden/events';
import { wedFlowerModel } from '#module/garden/WedFlowerModel';
import { wedBossModel } from '#module/houseBoss/WedBossModel';
import { housePlan } from './housePlan.ts';
import { houseAsks } from './houseAsks.ts';
import { marriageTeQuanModel } from './MarriageTeQuanModel.ts';
import { WedDessUpView } from './WedDessUpView.ts';
import { WedRoomMainView } from './WedRoomMainView.ts';
import { wedRoom } from './WedRoomModel.ts';
import { WedRoomShapeView } from './WedRoomShapeView.ts';
import { WedRoomView } from './WedRoomView.ts';
import { WedShowEffView } from '../banquet/WedShowEffView.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['marriage'] });
useField();

/** Longer than the zoom of the entry. */
const ENTRY = 1500;
/**
 * Valid only while the main view is open, hence after `enter` or another way into the house.
 */
const house = (): WedRoomMainView => ui.getViewByName(WedRoomMainView)!;
function enter(): WedRoomMainView {
  // Asks for the own house and waits until the zoom has ended, so that tests start from a settled
  // screen.
  wedRoom.toSvrGetWedInfo();
  game.frames(ENTRY);
  return house();
}
const none = (): void => {};
/**
 * Puts an empty group with idle methods in place of a flower bed. Tests call it before they enter,
 * so that the bed is there when the house asks for one. Each request gets the same object.
 */
function plantBeds(): void {
  const bed = Object.assign(new Group(), { setDataInfo: none, showNpcEff: none, destroy: none });
  vi.spyOn(houseAsks, 'flowerBed').mockReturnValue(bed);
}
/**
 * `splice` empties the list as it reads it, so each call gives only the requests since the last
 * one. A bare `ids()` just discards them.
 */
const ids = (): unknown[] => game.sent.splice(0).map(([id]) => id);

test("during a visit the owner's card replaces the buttons; the exit leads home first, then out", () => {
  const screen = enter();
  expect([screen.grpBtoom.visible, screen.grpVisitInfo.visible, map.data.mapId]).toEqual([
    true,
    false,
    housePlan.mapId,
  ]);
  const friend = gfModel.friendList.find(({ isOpenHouse, isCross }) => isOpenHouse && !isCross)!;
  wedRoom.travel.visit(friend.id, 'friends');
  game.frames(100);
  expect([screen.grpBtoom.visible, screen.grpVisitInfo.visible, screen.grpBoxHead.visible]).toEqual([
    false,
    true,
    true,
  ]);
  expect(screen.lblName.text).toBe(friend.name);
  // Someone other than the player, so that his figure on the map proves that the guests of the
  // house are drawn.
  const guest = wedRoom.visitInfo!.housePlayers.find(({ id }) => id !== userModel.playerid)!;
  expect(map.units.getRole(guest.id)).toBeDefined();

  ids();
  observer.post(HOUSE_EXIT_WANTED);
  game.frames(100);
  expect([ids(), screen.grpBtoom.visible]).toEqual([['c_9154', 'c_9108', 'c_9166'], true]);
  expect(screen.grpVisitInfo.visible).toBe(false);
  // Keeps back the answer to the exit request, so the player is still in the house at the second
  // wish to leave. Leaving must nevertheless be requested only once.
  game.withhold('c_1053');
  observer.post(HOUSE_EXIT_WANTED);
  observer.post(HOUSE_EXIT_WANTED);
  expect(ids()).toEqual(['c_9154', 'c_1053']);
});

test('a guest who has no house of his own leaves a banquet for the main screen', () => {
  const owner = gfModel.friendList.find(({ isOpenHouse, isCross }) => isOpenHouse && !isCross)!.id;
  // Takes away the player's own house, so there is no home that the exit could lead to first.
  closeModule(game.player, Module.house);
  wedRoom.travel.visit(owner, 'invitedFromAfar');
  game.frames(ENTRY);
  expect(house().lblName.isShown).toBe(true);

  game.sent.length = 0;
  observer.post(HOUSE_EXIT_WANTED);
  game.frames(ENTRY);
  // Only the first two requests matter here, because the return to the main screen may send more.
  expect(game.sent.slice(0, 2)).toEqual([['c_9154', owner], ['c_1053']]);
  expect(userModel.playsType).not.toBe(Play.house);
});

test('a guest sees the new housekeeper when the owner changes him', () => {
  enter();
  wedRoom.travel.visit(gfModel.friendList.find(({ isOpenHouse, isCross }) => isOpenHouse && !isCross)!.id);
  game.frames(100);
  const names = (): unknown[] => map.units.getAllMapObject().map((unit) => (unit as Role).roleInfo?.name);
  const { playerId, wears } = wedRoom.visitInfo!;
  // Two housekeepers; the loop sends one after the other, and after it only the second may be on
  // the map.
  const [old, other] = [1001, 1011].map((id) => config.marriageHome.get(id)!);
  for (const { id, name } of [old!, other!]) {
    // Ids from 1000 are dropped as housekeepers and the furniture below 1000 is kept, so the
    // message changes nothing but the housekeeper.
    game.player.send(9111, { playerId, wears: [...wears.filter((one) => one < 1000), id] });
    expect(names()).toContain(name);
  }
  expect(names()).not.toContain(old!.name);
});

test('after returning home by a notice the player has his own buttons again', () => {
  const screen = enter();
  const friend = gfModel.friendList.find(({ isOpenHouse, isCross }) => isOpenHouse && !isCross)!;
  wedRoom.travel.visit(friend.id, 'friends');
  // Goes home directly from the friend's house, without the exit, so the visit has to be ended by
  // this way in as well.
  wedRoom.toSvrGetWedInfo();
  game.frames(100);
  expect([screen.grpBtoom.visible, screen.grpVisitInfo.visible, wedRoom.isVisitFriend]).toEqual([
    true,
    false,
    false,
  ]);
});

test('the guide does not speak after the player has left the house', () => {
  game.unlock(91, 188);
  plantBeds();
  enter();
  const dialog = vi.spyOn(asks, 'npcDialog').mockImplementation(() => {});
  wedFlowerModel.isFlowerOpen = false;
  // Starts the guide, whose speech comes only after a delay.
  observer.post(GARDEN_CHANGED);
  game.frames(1000);
  // Leaves before the guide has spoken. The 3000 that follow give a forgotten timer the time to
  // fire.
  wedRoom.travel.visit(gfModel.friendList.find(({ isOpenHouse, isCross }) => isOpenHouse && !isCross)!.id);
  game.frames(3000);
  expect(dialog).not.toHaveBeenCalled();
});

test.each(['loses his connection', 'goes to a friend'])(
  'a player who %s takes nothing along that lay over his house, nor a show that he could not close',
  (how) => {
    const friend = gfModel.friendList.find(({ isOpenHouse, isCross }) => isOpenHouse && !isCross)!;
    // A lost connection is played by sending the player's state again.
    const go = (): void =>
      how === 'goes to a friend' ? wedRoom.travel.visit(friend.id) : game.player.sendState();
    // Ends every dialog at once, so that nothing waits for a tap.
    vi.spyOn(asks, 'npcDialog').mockImplementation((_id, end) => end());
    enter();
    ui.popup(WedRoomShapeView);
    go();
    expect(ui.popups).toEqual([]);

    wedRoom.toSvrGetWedInfo();
    // Marks the entry as the first, so that reopening the view starts the show, which the player
    // can't close himself.
    wedRoom.isFirstOpenRoom = true;
    house().open();
    game.frames(ENTRY + 1500);
    expect(ui.popups).toEqual([ui.getViewByName(WedShowEffView)]);
    go();
    // Waits longer than before, so that a later step of the show would be noticed if it opened a
    // popup after the player had gone.
    game.frames(5000);
    expect(ui.popups).toEqual([]);
  },
);

test('two quick steps along the friends leave each house once', () => {
  const screen = enter();
  // At least three friends with open houses are needed: one to stand in and two to step to.
  const [first, second, third] = gfModel.friendList.filter(({ isOpenHouse }) => isOpenHouse);
  wedRoom.travel.visit(first!.id, 'friends');
  game.frames(100);
  // The answers are on their way.
  vi.spyOn(wedRoom, 'n_9109').mockImplementation(() => {});
  game.sent.length = 0;
  // No answer has arrived between the taps, so the second step must start from the house already
  // asked for. Otherwise the first house would be left twice and the trip would end at the second.
  game.tap(screen.grpBoxHead.grpRight);
  game.tap(screen.grpBoxHead.grpRight);
  expect(game.sent.filter(([id]) => id === 'c_9154')).toEqual([
    ['c_9154', first!.id],
    ['c_9154', second!.id],
  ]);
  expect(wedRoom.travel.visitPlayerId).toBe(third!.id);
});

test('the first visit has a greeting, then the ceremony with three pieces, then the garden', () => {
  game.login('stocked');
  game.unlock(91, 188);
  const heard: number[] = [];
  // Notes who speaks and ends the dialog immediately, so the sequence runs on by itself.
  vi.spyOn(asks, 'npcDialog').mockImplementation((id, end) => (heard.push(id), end()));
  const landed: number[] = [];
  const furniture = { lay: none, preview: none, refresh: none, clear: none };
  // Records the pieces in the order in which they land; the other methods do nothing.
  vi.spyOn(houseAsks, 'furniture').mockReturnValue({ ...furniture, land: (id) => landed.push(id) });
  plantBeds();

  const gate = ui.show(WedRoomView);
  // The tasks aren't done yet, so this tap only brings the message and sends no claim.
  game.tap(gate.btnOpen);
  expect(game.toasts.splice(0)).toEqual([lanTxt.k_1560]);
  // The refused tap returned before it could set this flag, so the test sets it by hand.
  wedRoom.isFirstOpenRoom = true;
  // The gate is still on the screen and enters the house when the module opens, so no call to
  // `enter` is needed.
  openModule(game.player, Module.house);
  game.frames(ENTRY);
  // The garden's data come while the housekeeper is about to speak.
  observer.post(GARDEN_CHANGED);
  game.frames(1000);
  // Only the greeting has been heard so far, and the buttons stay hidden until the ceremony is
  // over.
  expect([heard, house().grpBtoom.visible]).toEqual([[9110], false]);
  // The player closes the greeting while it fades.
  const greeting = ui.getViewByName(WedShowEffView)!;
  game.frames(1800);
  // Makes sure that the fade has really begun, as closing before it would test another case.
  expect(greeting.alpha).toBeLessThan(1);
  observer.post('plt_17');
  game.frames(15_000);
  expect(landed).toEqual([101, 102, 107]);
  expect([wedRoom.isFirstOpenRoom, house().grpBtoom.visible, map.scene.touchEnabled]).toEqual([
    false,
    true,
    true,
  ]);
  // Each dialog is heard once, although the garden's data came early and the greeting was closed
  // during its fade.
  expect(heard).toEqual([9110, 9120]);
});

test('an overdue boss is requested from time to time, not after every response', () => {
  enter();
  // A boss without health whose time is long past, which is what makes the house ask for news.
  const due = { isBossOpen: 1, bossHp: 0, bossAliveTime: 1 };
  let asked = 0;
  // Drops the requests of the entry, so that they aren't counted as questions about the boss.
  ids();
  wedBossModel.show(userModel.playerid, due);
  for (let seconds = 0; seconds < 12; seconds++) {
    game.frames(1000);
    if (!ids().includes('c_9166')) continue;
    asked++;
    // Answers with the same overdue state, so the reason to ask remains. Asking after every
    // response would give far more than two requests in twelve seconds.
    wedBossModel.show(userModel.playerid, due);
  }
  expect(asked).toBe(2);
});

test('each tap applies one of the reached levels, and the popup compares it with the level before', () => {
  const view = ui.popup(WedRoomShapeView);
  // Both are read before the first tap, since each tap raises the applied level.
  const [applied, reached] = [marriageTeQuanModel.wrapLevel, wedRoom.level];
  for (let level = applied + 1; level <= reached; level++) {
    game.tap(view.btnUp);
    const { imgCurLvl, imgNextLvl, lblCurLvl, lblNextLvl } = ui.getViewByName(WedDessUpView)!;
    // With `level` at 3 the popup must show the pictures of 2 and 3, not those of the applied and
    // the highest level.
    expect([imgCurLvl.source, imgNextLvl.source]).toEqual([
      `xwzsd_txt_0${level - 1}_png`,
      `xwzsd_txt_0${level}_png`,
    ]);
    expect([lblCurLvl.text, lblNextLvl.text]).toEqual([`${level - 1}级`, `${level}级`]);
    ui.closeByName(WedDessUpView);
  }
  // One tap more than there are levels: it sends nothing and brings only the message.
  game.tap(view.btnUp);
  // If no level were waiting, the loop would never run and its checks would prove nothing.
  expect(reached).toBeGreaterThan(applied);
  expect([ids().length, game.toasts]).toEqual([reached - applied, [lanTxt.k_263]]);
});
