/*
 * Plays the maze from both ends: real views and models on the client, and a simulated server that
 * answers their requests. Helpers move the player on the map or send a server message by hand, and
 * the tests then tap buttons and compare the requests, the shown parts and the model. Much depends
 * on the starting profile, so expected ids and numbers belong to its maze. A helper that informs
 * the client alone leaves the server's state untouched, which some tests use on purpose.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { TALENT_FIRST } from '#host/content/godMaze';
import { grant } from '#host/server/bag';
import { enterPlay, testSetters } from '#host/server/player';
import { DAY } from '#host/world/clock';
import { fightResult, useField } from '#test/field';
import { useGame } from '#test/game';
import type { GodMazeEvent, GodMazeInfo, GodMazeRank } from '#protocol/godMaze';
import { Ev } from '#engine';
import { netSender, observer, RechargeType } from '#pub';
import { activityModel } from '#activity/ActivityModel';
import { msgModel } from '#common/notices/MsgModel';
import { RewardTipsView } from '#common/notices/RewardTipsView';
import { AlertRwdGetView } from '#common/rewards/AlertRwdGetView';
import { FlyEffect } from '#core/effect/FlyEffect';
import { Play } from '#core/play/playTypes';
import { MAIN_VIEW_READY } from '#core/events';
import { costs } from '#core/items/costs';
import { Currency } from '#core/items/currencies';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { WHOLE } from '#core/tables/rates';
import { ui } from '#core/views/UIMgr';
import type { BattleFailView } from '#battle/result/BattleFailView';
import type { BattleWinView } from '#battle/result/BattleWinView';
import { goddessModel } from '#module/goddess/GoddessModel';
import { mailModel } from '#module/mail/MailModel';
import { settingModel } from '#module/setting/SettingModel';
import { GOD_MAZE_HEALED } from './events.ts';
import { GodMazeBossRwdView } from './GodMazeBossRwdView.ts';
import { GodMazeBuyShopView } from './GodMazeBuyShopView.ts';
import { GodMazeEventItemView } from './GodMazeEventItemView.ts';
import { GodMazeExploreView } from './GodMazeExploreView.ts';
import { GodMazeFaZhenView } from './GodMazeFaZhenView.ts';
import { GodMazeFightReadyView } from './GodMazeFightReadyView.ts';
import { GodMazeFightView, type GodMazeTeamHeadRender } from './GodMazeFightView.ts';
import { GodMazeNewGetGodView } from './GodMazeGetGodView.ts';
import { GodMazeMainView } from './GodMazeMainView.ts';
import { godMazeModel } from './GodMazeModel.ts';
import { GodMazeOutFightView } from './GodMazeOutFightView.ts';
import { GodMazePrivilegeView } from './GodMazePrivilegeView.ts';
import { GodMazeRankView } from './GodMazeRankView.ts';
import { type GodMazeRechargeRender, GodMazeRechargeView } from './GodMazeRechargeView.ts';
import { GodMazeReviveView } from './GodMazeReviveView.ts';
import { type GodMazeShopRender, GodMazeShopView } from './GodMazeShopView.ts';
import { GodMazeSpringWaterView } from './GodMazeSpringWaterView.ts';
import { GodMazeTalentView } from './GodMazeTalentView.ts';
import { MazeCoin, MazeStatus, MazeType } from './tables.ts';
import type { FailGodMazeView, WinGodMazeView } from './mazePages.ts';

// The late-game player stands on the third floor, where a talent waits for him.
const game = useGame(import.meta.dirname, {
  profile: 'late',
  also: ['goddess', 'goddessTips', 'dress', 'rank', 'shop', 'mail'],
});
useField();
// A fight changes the current play, so each test begins in the city.
beforeEach(() => enterPlay(game.player, Play.city));

/**
 * Sends the maze info again with some fields replaced. The others are copied from the model, which
 * must have the info already; `info({})` therefore brings news without any change.
 */
const info = (more: Partial<GodMazeInfo>) =>
  game.player.send(11000, { info: { ...godMazeModel.mazeInfo!, ...more } });
/**
 * Moves the player in the client's eyes alone. The default status leaves no talent to choose, so
 * the way onward is open.
 */
const goTo = (eventId: number, status: number = MazeStatus.done) =>
  game.player.send(11023, { nowEvent: { eventId, status, talents: [] } });
/**
 * Takes the first event of that type on the map. The type must occur there, because the `!` checks
 * nothing at run time.
 */
const eventOf = (type: number): GodMazeEvent =>
  godMazeModel.mazeInfo!.eventInfo!.find((event) => event.type === type)!;
/** Lets the server and the client see the player just before an event. */
function standBefore(type: number): GodMazeEvent {
  const event = eventOf(type);
  // Looks for a place whose `follow` leads to the event. The list is split at its commas, since a
  // plain text search would also find 5 inside 51.
  const before = config.godnessMazeMap2.list.find(({ follow }) =>
    follow.split(',').includes(`${event.eventId}`),
  )!;
  const state = game.player.part<{ now: object }>('godMaze', () => ({ now: {} }));
  // The server's own record of the position is replaced too; `goTo` below informs the client.
  state.now = { eventId: before.id, status: MazeStatus.done, talents: [] };
  goTo(before.id);
  return event;
}
/**
 * Shows the hall, whose first page is the map. `cell` searches the map anew at each call, so it
 * can be used again after the player has moved.
 */
const open = () => {
  const hall = ui.show(GodMazeMainView);
  const map = hall.stackView.children[0] as GodMazeExploreView;
  const cell = (id: number) =>
    map.boxMap.children.find(
      (one) => one instanceof GodMazeEventItemView && one.eventId === id,
    ) as GodMazeEventItemView;
  return { hall, map, cell };
};

test("each treasury of a maze has the weapon of another one of the player's goddesses", () => {
  // Collects the owners of the weapons in all treasuries. Rewards that are not weapons have no row
  // in the table and drop out through the empty array.
  const owners = godMazeModel
    .mazeInfo!.eventInfo!.filter(({ type }) => type === MazeType.treasure)
    .flatMap(({ rewards }) => rewards!.flatMap(({ id }) => config.godnessMazeArms.get(id)?.godnessId ?? []));
  // With fewer than two owners the comparison below could not find a duplicate.
  expect(owners.length).toBeGreaterThan(1);
  expect(new Set(owners).size).toBe(owners.length);
  // Lists the owners whom the player does not have, so a failure names their ids.
  expect(owners.filter((id) => !goddessModel.getGoddessByID(id))).toEqual([]);
});

test('a fight on the map is seen, won, leads back, and leaves a talent to choose', async () => {
  // Tapping the place opens the preparation, and its button starts the fight.
  const event = standBefore(MazeType.pack);
  game.tap(open().cell(event.eventId));
  game.tap(ui.getViewByName(GodMazeFightReadyView)!.btnFight);
  game.frames(1500);
  expect(userModel.playsType).toBe(Play.godMaze);
  const display = ui.getViewByName(GodMazeFightView)!;
  // The sixth one has fallen and stays behind.
  expect(display.lstHead.itemCount).toBe(5);
  // The fighter has to lead back to the same table row by his own id, and to stand in the first
  // team, which has the number 0.
  const [first] = godMazeModel.fighters;
  expect([first!.cfgId, godMazeModel.getFightTeamIdByOnlyId(first!.onlyid)]).toEqual([
    godMazeModel.getGodCfgByOnlyId(first!.onlyid)!.id,
    0,
  ]);
  // Lets enough of the fight pass for the first goddess to have done some damage.
  game.frames(4000);
  expect((display.lstHead.rowAt(0) as GodMazeTeamHeadRender).lblHurt.text).not.toBe('0');
  const screen = await fightResult<BattleWinView>(game);
  expect((screen.grpContent.children[0] as WinGodMazeView).godMazeList.itemCount).toBe(5);
  screen.close();
  game.frames(2000);
  // After the result the play is no longer the maze, and the event's status 1 means that a talent
  // waits.
  expect([userModel.playsType === Play.godMaze, godMazeModel.mazeInfo!.nowEvent!.status]).toEqual([false, 1]);

  // The maze is opened again, and tapping the finished place leads to the choice instead of
  // another fight.
  const { cell } = open();
  game.tap(cell(event.eventId));
  game.tap(ui.getViewByName(GodMazeTalentView)!.btnSure);
  // The middle card is selected from the start and choices count from 1, so the request carries 2.
  expect(game.sentOf('c_11012')).toEqual([['c_11012', 2]]);
  expect([godMazeModel.mazeInfo!.nowEvent!.status, !!ui.getViewByName(AlertRwdGetView)?.stage]).toEqual([
    2,
    true,
  ]);
});

// A lost fight opens one result page and a won one opens none, though neither was watched.
test.each([
  ['lost', 0, 1],
  ['won', 1, 0],
])('a skipped fight that is %s', (_name, win, pages) => {
  const { id } = godMazeModel.mazeInfo!.godall![0]!;
  const event = eventOf(MazeType.ambush);
  const message = {
    eventId: event.eventId,
    rewards: null,
    jumpOver: 1,
    monsterId: event.monster,
    scale: 2573,
  };
  // The message names one goddess of the maze, who has fallen, and one with the id 1, whom the
  // maze does not know.
  game.player.send(11011, {
    godInfo: [
      { id, scale: 0 },
      { id: 1, scale: 5 },
    ],
    win,
    ...message,
  });
  // The result screen is recognised by its `grpContent`, as a won fight leaves no such popup.
  const screen = ui.popups.find((view) => 'grpContent' in view) as BattleFailView | undefined;
  // The fall is recorded in both cases, whether or not a page is shown.
  expect([screen ? 1 : 0, godMazeModel.isFallen(id)]).toEqual([pages, true]);
  if (!screen) return;
  const page = screen.grpContent.children[0] as FailGodMazeView;
  // A goddess that the maze doesn't know has no row, and an ambush doesn't show the enemy.
  expect([page.godMazeList.itemCount, page.grpMon.visible, page.imgHp.width, page.lblHp.text]).toEqual([
    1,
    false,
    80,
    '25.7%',
  ]);
  screen.close();
  // Nothing was entered for a skipped fight, so closing the page must not send c_1053.
  expect(game.sentOf('c_1053')).toEqual([]);
});

test('how much a place shows depends on its distance, and places that can be entered have an arrow', () => {
  goTo(31);
  const { cell } = open();
  // Gives null for a hidden place, or else the names of its visible parts in the order of `parts`.
  const look = (id: number) => {
    const { imgLock, imgFlag, imgBox, imgReady, fntCombat, imgBoss, imgShop, visible } = cell(id);
    const parts = { imgLock, imgFlag, imgBox, imgReady, fntCombat, imgBoss, imgShop };
    return visible ? Object.entries(parts).flatMap(([name, part]) => (part.visible ? name : [])) : null;
  };
  // From 31 the neighbours 32 and 21 are hidden, and 22 is seen without any of the parts. Place 42
  // can be entered and has the arrow, while 43 and those further on are locked but already show
  // their kind.
  expect([31, 32, 21, 22, 42, 43, 51, 53, 61].map((id) => [id, look(id)])).toEqual([
    [31, ['imgFlag']],
    [32, null],
    [21, null],
    [22, []],
    [42, ['imgFlag', 'imgReady']],
    [43, ['imgLock', 'imgFlag']],
    [51, ['imgLock', 'imgBox']],
    [53, ['imgLock', 'imgShop']],
    [61, ['imgLock', 'imgBoss']],
  ]);
  // The map follows the move without being opened again. From 32 the place 43 loses its lock, gets
  // the arrow and also shows its combat value.
  goTo(32);
  expect(look(43)).toEqual(['imgFlag', 'imgReady', 'fntCombat']);
  // Place 51 lies beyond the next step, so the tap ends in a toast.
  game.tap(cell(51));
  expect(game.toasts.at(-1)).toBe('无法到达该位置');
});

test('of three cards the middle one is selected first; a tap selects another; what is bought is shown', () => {
  const event = standBefore(MazeType.shop);
  const view = ui.popup(GodMazeBuyShopView, { params: [event] });
  // The selected card has its full size and the others have 0.8 of it.
  expect([view.shop0.scale, view.shop1.scale, view.shop1.img_select.visible]).toEqual([0.8, 1, true]);
  // The third card is sent as 3. The popup closes, and the player now stands at the shop's event.
  game.tap(view.shop2);
  game.tap(view.btnBuy);
  expect([game.sentOf('c_11033'), !!view.stage, godMazeModel.mazeInfo!.nowEvent!.eventId]).toEqual([
    [['c_11033', event.eventId, 3]],
    false,
    event.eventId,
  ]);
  // The same card has index 2 in `configId`, because the array counts from 0 and the request from
  // 1.
  const [bought] = costs(config.godnessMazeGoods.get(event.configId[2])!.item);
  const [shown] = ui.getViewByName(RewardTipsView)!.lstRwd.dataProvider!.source;
  expect(shown).toMatchObject({ id: bought!.key, count: bought!.value });
});

test('an arm from a chest arrives before the popup closes; anything else closes it at once', () => {
  const event = standBefore(MazeType.treasure);
  // The three offers are a talent, a weapon and an item, which covers each kind of card once.
  const view = ui.popup(GodMazeTalentView, { params: [event] });
  expect(
    [view.shop0, view.shop1, view.shop2].map((card) =>
      [card.boxSkill, card.boxArm, card.itemView].map((part) => part.visible),
    ),
  ).toEqual([
    [true, false, false],
    [false, true, false],
    [false, false, true],
  ]);
  // The middle card holds the weapon. Its request has gone out, yet the popup must still be open,
  // as the picture is flying.
  game.tap(view.btnSure);
  expect([game.sentOf('c_11007'), !!view.stage]).toEqual([[['c_11007', event.eventId, 2]], true]);
  // Goes past the 800 ms of the flight, after which the popup closes.
  game.frames(900);
  expect([!!view.stage, godMazeModel.mazeInfo!.equips.length]).toEqual([false, 2]);
});

test('going on without choosing a talent is refused with a toast', () => {
  // The server's own sending is observed here, because the refusal comes from there and not from
  // the client.
  const send = vi.spyOn(game.player, 'send');
  const { nextEventIds, mazeInfo } = godMazeModel;
  // The starting state is the condition of this test. `standBefore` is not used, since it would
  // mark the current event as done and take the pending talent away.
  expect(mazeInfo!.nowEvent!.status).toBe(MazeStatus.talent);
  game.tap(
    open().cell(nextEventIds.find((id) => godMazeModel.getEventInfoById(id)!.type === MazeType.ambush)!),
  );
  game.tap(ui.getViewByName(GodMazeFightReadyView)!.btnFight);
  // The last message has to be the notice that asks for the talent, and not the start of a fight.
  expect(send.mock.lastCall).toMatchObject([1024, { msg: { notice: { noticeId: TALENT_FIRST } } }]);
});

test('a popup that was opened again before a late answer closes with it', () => {
  const event = standBefore(MazeType.invitation);
  const view = ui.popup(GodMazeNewGetGodView, { params: [event] });
  // The answer is held back, so the popup is still open when it is opened a second time.
  game.withhold('c_11032');
  game.tap(view.btnSure);
  ui.popup(GodMazeNewGetGodView, { params: [event] });
  // Tells the client that the event is done, as the late answer would, and the popup has to close
  // by that.
  goTo(event.eventId);
  expect(view.stage).toBeNull();
});

test('an arm that does not come leaves the choice open', () => {
  // The player was not moved to the treasury, so the server does not grant the weapon.
  const view = ui.popup(GodMazeTalentView, { params: [eventOf(MazeType.treasure)] });
  game.tap(view.btnSure);
  // After this wait the second tap is sent as a new request, which shows that the unanswered one
  // no longer blocks the button.
  game.frames(3100);
  game.tap(view.btnSure);
  expect(game.sentOf('c_11007').length).toBe(2);
});

test('an invited goddess joins, and a spring heals all goddesses who have not fallen', () => {
  const guests = standBefore(MazeType.invitation);
  const view = ui.popup(GodMazeNewGetGodView, { params: [guests] });
  // The middle guest is the one selected from the start.
  const [, middle] = guests.configId;
  game.tap(view.btnSure);
  // The newcomer is the last in the list, and her type 1 marks her as a guest.
  const joined = godMazeModel.mazeInfo!.godall!.at(-1)!;
  expect([joined.configId, joined.type]).toEqual([middle, 1]);
  const spring = standBefore(MazeType.spring);
  // A function, because the count has to be taken from the info that is current after the healing.
  const fallen = () => godMazeModel.mazeInfo!.godInfo!.filter(({ scale }) => !scale).length;
  game.tap(open().cell(spring.eventId));
  // The spy must be in place before the tap that sets off the drops.
  const drops = vi.spyOn(FlyEffect, 'play');
  const popup = ui.getViewByName(GodMazeSpringWaterView)!;
  game.tap(popup.btnSure);
  expect(drops.mock.lastCall?.[3]).toBe(30);
  // One goddess is still fallen: the spring heals but does not revive. The percentage is drawn by
  // chance, so any value from 30 to 59 fits.
  expect([!!popup.stage, fallen(), game.toasts.at(-1)]).toEqual([
    false,
    1,
    expect.stringMatching(/^女神恢复了[345]\d%的生命$/),
  ]);
  let percent = 0;
  observer.on(GOD_MAZE_HEALED, (value: number) => (percent = value), {});
  // A healing without goddesses and with a scale of 0 is still reported, here with 40 percent.
  game.player.send(11036, { godInfo: null, scale: 0 });
  expect(percent).toBe(40);
});

test('revivals cost more each time, up to their number or without end', () => {
  standBefore(MazeType.revival);
  const view = ui.popup(GodMazeReviveView);
  expect([view.lstGod.itemCount, view.lblCount.text, view.costItem.count]).toEqual([
    1,
    '剩余复活次数：5/5',
    20,
  ]);
  // Read before the tap, because the list is empty once she has been revived.
  const { onlyId } = view.lstGod.selectedItem as { onlyId: number };
  game.tap(view.btnRevive);
  expect([game.sentOf('c_11019'), view.boxEmpty.visible, view.btnRevive.visible]).toEqual([
    [['c_11019', 2, onlyId]],
    true,
    false,
  ]);
  // 8 revivals of 5 are more than the limit: the number shown stops at 0, and the price is the
  // last one in the list.
  info({ revivalCount: 8, godInfo: [{ id: onlyId, scale: 0 }] });
  expect([view.lblCount.text, view.costItem.count]).toEqual(['剩余复活次数：0/5', 120]);
  // The tap is refused with a toast, so the count of requests stays at 1.
  game.tap(view.btnRevive);
  expect([game.sentOf('c_11019').length, game.toasts.at(-1)]).toEqual([1, '本次迷宫的复活次数已用完']);
  // With the privilege the same tap goes through, although no revivals are left.
  info({ privilege: [1] });
  expect(view.lblCount.text).toBe('剩余复活次数：无限制');
  game.tap(view.btnRevive);
  expect(game.sentOf('c_11019').length).toBe(2);
});

test('only the chosen goddess is revived, also after other news and by two quick taps', () => {
  const state = game.player.part<{ hp: Map<number, number> }>('godMaze', () => ({ hp: new Map() }));
  standBefore(MazeType.revival);
  const fallen = godMazeModel.mazeInfo!.godall!.slice(0, 3).map(({ id }) => ({ id, scale: 0 }));
  // The server has to know of the fallen goddesses too, or it would not accept a revival. The
  // message below tells the client.
  for (const { id } of fallen) state.hp.set(id, 0);
  info({ godInfo: fallen });
  const { lstGod, btnRevive } = ui.popup(GodMazeReviveView);
  lstGod.selectedIndex = 1;
  // Brings the same info once more, which redraws the list. The second goddess has to stay
  // selected.
  info({});
  game.tap(btnRevive);
  // Posted directly after the first tap, so it falls into the short time in which `selectionMoved`
  // ignores taps.
  btnRevive.post(Ev.TAP);
  // One request, for the second goddess, and the other two still in the list.
  expect([game.sentOf('c_11019'), lstGod.itemCount]).toEqual([[['c_11019', 2, fallen[1]!.id]], 2]);
});

test('the altar can be opened again until the player goes on', () => {
  const { eventId } = standBefore(MazeType.revival);
  // The same view object is checked at the end, so opening the altar from the map has to bring it
  // back to the stage.
  const view = ui.popup(GodMazeReviveView);
  game.tap(view.btnRevive);
  view.close();
  game.tap(open().cell(eventId));
  expect(view.stage).toBeTruthy();
});

test('the first line-up of an activity asks for confirmation once; unsaved changes are dropped', async () => {
  const { hall } = open();
  // The second tab holds the line-up, and it takes the place of the map in `stackView`.
  hall.tabBtn.selectIndex = 1;
  const page = hall.stackView.children[0] as GodMazeOutFightView;
  const [first] = godMazeModel.tempGods;
  // A tap on a taken place removes the goddess and leaves 0 there.
  game.tap(page.place0.grpClk);
  expect([godMazeModel.tempGods[0], page.place0.group_none.visible]).toEqual([0, true]);
  game.tap(page.btnSave);
  // The player declines, so nothing may be sent.
  expect(await game.answer(false)).toContain('新的迷宫已开启');
  expect(game.sentOf('c_11051')).toEqual([]);
  // No question this time, as it counts as asked even when it was declined. `save` is
  // asynchronous, so the request is looked for after `settle`.
  game.tap(page.btnSave);
  await game.settle();
  expect([
    game.sentOf('c_11051').length,
    godMazeModel.mazeInfo!.team[0],
    settingModel.getMazeTm() > 0,
  ]).toEqual([1, 0, true]);
  // Takes out another goddess without saving. Leaving the tab drops this change, and the one
  // removed by the save stays out.
  game.tap(page.place1.grpClk);
  hall.tabBtn.selectIndex = 0;
  expect([godMazeModel.lineUp.isChanged, godMazeModel.tempGods.includes(first!)]).toEqual([false, false]);
});

test('changes in the line-up stay through a late response and a reconnection', async () => {
  // A time later than any start of the activity, so that `save` sends without a question.
  settingModel.keepMazeTm(Infinity);
  const { hall } = open();
  hall.tabBtn.selectIndex = 1;
  const page = hall.stackView.children[0] as GodMazeOutFightView;
  // Tells for the first three places whether they are free.
  const out = () => godMazeModel.tempGods.slice(0, 3).map((id) => !id);
  game.withhold('c_11051');
  game.tap(page.place0.grpClk);
  game.tap(page.btnSave);
  await game.settle();
  // A copy of what was sent, taken before the next change, to serve as the server's answer.
  const team = [...godMazeModel.tempGods];
  // This change is made after sending, and so is not part of the awaited answer.
  game.tap(page.place1.grpClk);
  // The answer confirms the first change. The second place must stay free, as the player has
  // edited since.
  game.player.send(11038, { team });
  expect(out()).toEqual([true, true, false]);
  // Fresh maze info, as after a reconnection, must not reset the edited line-up either.
  info({});
  expect([out(), godMazeModel.lineUp.isChanged]).toEqual([[true, true, false], true]);
  // Leaving the page drops the unsaved change alone: the first place stays free because the server
  // has saved it.
  hall.tabBtn.selectIndex = 0;
  expect(out()).toEqual([true, false, false]);
});

test.each([
  [59, 1, true],
  [59, 199, true],
  [88, 200, false],
  [59, -5, false],
  [64, 20, false],
  [70, 5, false],
])('currency %i that changes by %i: told %s', (id, gain, told) => {
  const before = godMazeModel.getExploreValue(id);
  // Adds up the toasts, popups and tips, so a gain may be told in any of these ways.
  const shown = () => game.toasts.length + ui.popups.length + ui.tipLayer.children.length;
  const quiet = shown();
  // Hides the helper of the same name within this test.
  const info = { id, num: before + gain, changeNum: gain, operate: 0 };
  game.player.send(1026, { infos: [info], notify: 0 });
  game.frames(50);
  // The new balance reaches both models in each case, whether or not the player is told.
  expect([godMazeModel.getExploreValue(id) - before, itemModel.getCountById(id), shown() > quiet]).toEqual([
    gain,
    before + gain,
    told,
  ]);
});

// The factor multiplies each number: 1.5 and 2 become 4.5 and 6 with 3. A missing ratio reads 0,
// and one with five values writes nothing.
test.each([
  ['{0} {1}', '1.5,2', 3, '4.5 6'],
  ['{0}', undefined, 2, '0'],
  ['{0}', '1,2,3,4,5', 1, ''],
])('a talent writes its numbers: %s of %s', (des, ratio, factor, text) => {
  const row = { id: 1, des, ratio: ratio!, icon: '', bossTalent: 1 };
  // The template turns the formatted text into a plain string for the comparison.
  expect(`${godMazeModel.getTalentMsg(row, factor)}`).toBe(text);
});

test('when the activity ends, the maze closes, and the ranking is paid by mail', () => {
  observer.post(MAIN_VIEW_READY);
  const { hall } = open();
  // Enough exploration for the first place, which the mail below names.
  grant(game.player, '59:100000');
  const mails = () => mailModel.getMailArr()!.filter(({ title }) => title === '女神迷宫排行奖励');
  game.skip(11 * DAY);
  // The maze still runs after eleven days, so no mail may have come. One more day ends it.
  expect(mails()).toEqual([]);
  game.skip(DAY);
  expect(mails().map(({ message, fj }) => [message, fj?.[0]?.count])).toEqual([
    ['活动已结束，你在女神迷宫中获得了第1名。', 500],
  ]);
  // The hall was left open and has to close by itself.
  expect(hall.stage).toBeNull();
});

test('a player gets the best free place whose limit he reaches; the first place may stay empty', () => {
  const view = ui.popup(GodMazeRankView);
  expect(view.boxInfo.visible).toBe(true);
  // Forgets the requests made by opening, so that the check at the end sees just those that follow
  // the new ranking.
  game.sent.length = 0;
  const rank = (id: number, rankValue: number): GodMazeRank => ({
    rankInfo: { id, name: `p${id}`, head: 1, headFrame: 0, guild: '', rankValue },
  });
  // 950 is too little for the first place, so the best player gets the second and the next one the
  // third. With 260 the limits of the places up to the sixth are out of reach, which leaves the
  // seventh.
  game.player.send(11025, { ranks: [rank(5, 950), rank(6, 940), rank(7, 260)] });
  expect(godMazeModel.ranks.map(({ holder }) => holder?.id)).toEqual([
    undefined,
    5,
    6,
    undefined,
    undefined,
    undefined,
    7,
    undefined,
    undefined,
    undefined,
  ]);
  // Without a holder of the first place there is no figure to show, and no c_6601 goes out.
  expect([view.boxEmpty.visible, game.sentOf('c_6601')]).toEqual([true, []]);
});

test('the shop has a red dot for marked goods that the player can afford', () => {
  const view = ui.popup(GodMazeShopView);
  const row = (i: number) => view.lstShop.rowAt(i) as GodMazeShopRender;
  // The first goods are marked from the start and have a dot. The second are not marked and have
  // none.
  expect([0, 1].map((i) => [row(i).checkTips.selected, row(i).imgRed.visible])).toEqual([
    [true, true],
    [false, false],
  ]);
  // The mark is sent as 1, and the dot appears because the player can afford the goods.
  game.tap(row(1).checkTips);
  expect([game.sentOf('c_11026'), row(1).imgRed.visible]).toEqual([[['c_11026', 13_002, 1]], true]);
  const { id } = row(1).data.shopCifg;
  const bought = { id, index: 0, buyCount: 3, famiyBuyCount: 0, serverBuyCount: 0, discount: 0 };
  // 3 bought of 3 leaves none: the row shows the sold-out box and loses its dot, although the mark
  // is still set. The fifth goods have no limit and therefore no text.
  game.player.send(3503, { type: 13, info: bought });
  expect([
    row(1).lblValue.text,
    row(1).boxLimit.visible,
    row(1).imgRed.visible,
    row(4).lblValue.text,
  ]).toEqual(['[限购0/3次]', true, false, '']);
});

test('the card is bought once, and a circle rises for its cost', async () => {
  const card = ui.popup(GodMazePrivilegeView);
  game.tap(card.btnResove);
  await game.pay();
  // The toast may be one of several, so it is looked for among them.
  expect([card.imgBuyed.visible, card.btnResove.visible, game.toasts]).toEqual([
    true,
    false,
    expect.arrayContaining(['购买迷宫守护卡成功']),
  ]);
  const circles = ui.popup(GodMazeFaZhenView);
  game.tap(circles.btnRevive);
  const levels = godMazeModel.mazeInfo!.circles!.map(({ id, level }) => [id, level]);
  // One request for circle 1, which then stands at level 3.
  expect([game.sentOf('c_11020'), levels]).toEqual([[['c_11020', 1]], [[1, 3]]]);
});

test("the guardian on the card fights beside its owner's goddesses, and is never hurt for long", async () => {
  game.tap(ui.popup(GodMazePrivilegeView).btnResove);
  await game.pay();
  // Starts the fight by its request, without the map and the preparation.
  netSender.c_11015(standBefore(MazeType.boss).eventId);
  // The guardian stands behind the player's own goddesses, at the end of the list.
  const guardian = godMazeModel.fighters.at(-1)!;
  const { monsterId } = config.godnessMazeCard.get(1)!;
  // She appears under a goddess's id whose `mirrorId` is the monster named on the card.
  expect(config.goddess.get(guardian.cfgId)!.mirrorId).toBe(monsterId);
  await fightResult(game);
  // The maze keeps no health for her, so damage from this fight does not last.
  expect(godMazeModel.getGodHpInfoById(guardian.onlyid)).toBeUndefined();
});

test('midnight also heals the goddesses who are losing a fight at that time', async () => {
  // Makes the player so weak that he loses to the boss.
  testSetters['might']!(game.player, 0.001);
  netSender.c_11015(standBefore(MazeType.boss).eventId);
  // Midnight passes between the start of the fight and its result, which is the order to be
  // tested.
  game.skip(DAY);
  await fightResult(game);
  const { godInfo } = godMazeModel.mazeInfo!;
  // An empty list would satisfy the next check without showing anything.
  expect(godInfo!.length).toBeGreaterThan(0);
  expect(godInfo!.filter(({ scale }) => scale < WHOLE)).toEqual([]);
});

test('recharge rewards are claimed, or refused before their goal', () => {
  // Replaces the getter, so amounts are shown a hundredfold: the 9800 in the texts are 98 in the
  // data.
  vi.spyOn(RechargeType, 'isDollar', 'get').mockReturnValue(true);
  const view = ui.popup(GodMazeRechargeView);
  const row = view.lstItem.rowAt(0) as GodMazeRechargeRender;
  expect([row.lblTitle.text, row.lblValue.text]).toEqual(['累计充值9800钻石', '(9800/9800)']);
  // The row's goal is reached, so the tap claims its reward.
  game.tap(row.btnRwd);
  const states = () => activityModel.getDataByType('GoddessMaze')!.children.map(({ state }) => state);
  expect(states()).toEqual([2, 2, 0, 0, 0]);
});

test('after the last enemy the next maze begins, without the talents of this one, and shows each reward once', () => {
  // The first boss found plus 60 gives the id of the last enemy.
  const last = eventOf(MazeType.boss).eventId + 60;
  const state = game.player.part<{ now: object }>('godMaze', () => ({ now: {} }));
  // Server and client are both set behind that enemy, so the way to the next maze is open.
  state.now = { eventId: last, status: MazeStatus.done, talents: [] };
  goTo(last);
  const floor = godMazeModel.curFloor;
  const { map } = open();
  game.tap(map.btnPass);
  const show = vi.spyOn(msgModel, 'showModuleRwdTipsView');
  game.tap(ui.getViewByName(GodMazeBossRwdView)!.btn_getReward);
  // Gathers the items from all calls, so a reward shown by two messages would appear twice in the
  // list.
  const shown = show.mock.calls.flatMap(([rewards]) =>
    gridModel.getKnownGridVos(rewards)!.map(({ id }) => id),
  );
  // Sorted as numbers, because the order of the messages does not matter here.
  expect(shown.sort((a, b) => a - b)).toEqual([Currency.diamond, MazeCoin.points, 1014]);
  // The number of the floor is unchanged, the talents are gone, and the button to pass is hidden
  // until the new maze is finished.
  expect([godMazeModel.curFloor, godMazeModel.talentList, map.btnPass.visible]).toEqual([floor, [], false]);
  expect(ui.getViewByName(GodMazeBossRwdView)?.stage).toBeFalsy();
});
