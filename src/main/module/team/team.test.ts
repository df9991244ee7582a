/*
 * Checks the team dungeon from the room through invitations and fights to the result and its
 * rewards. Messages are pushed to the client with `game.player.send`, the client's own requests go
 * through `netSender` or taps, and `answers` runs the server's handlers directly, often on behalf
 * of a guest. `game.sent` records the requests, and the tests compare it with the views,
 * `teamFbModel` and `teamRun`. Time moves on only as far as a test advances it, so the numbers of
 * frames are chosen to fall before or after a countdown.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { netSender, observer } from '#pub';
import type { TeamMember } from '#protocol/team';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { pressBack } from '#core/views/backKey';
import { ui } from '#core/views/UIMgr';
import { gfModel } from '#module/friend/GoodFriendModel';
import { combatantOf } from '#host/scene/combatants';
import { monsterOf } from '#host/scene/opponents';
import { reportsOf } from '#host/scene/reports';
import { countOf } from '#host/server/bag';
import { roleOf } from '#host/server/login';
import { enterPlay, playOf } from '#host/server/player';
import { answers } from '#host/server/team/team';
import { personOf } from '#host/world/people';
import { familyModel } from '#module/guild/FamilyModel';
import { BattleWinView } from '#battle/result/BattleWinView';
import { map } from '#scene/world';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { guest } from '#test/guest';
import { TEAM_FIGHT } from './events.ts';
import { Timing } from './RoomPanel.ts';
import { TeamFbFightView } from './TeamFbFightView.ts';
import { teamFbModel } from './TeamFbModel.ts';
import { TeamInviteView, type TeamMyFriendRender } from './TeamInviteView.ts';
import { type TeamPlayerRender, TeamPlayersView } from './TeamPlayersView.ts';
import { teamRun } from './teamRun.ts';
import type { WinTeamView } from './teamResults.ts';

const game = useGame(import.meta.dirname, {
  profile: 'late',
  also: ['chat', 'guild', 'friend', 'marriage'],
});
useField();
beforeEach(() => {
  game.unlock();
  map.units.createLeader();
});

const sentNames = (): unknown[] => game.sent.map(([name]) => name);
/**
 * The name holds a tag on purpose: a label that took it for markup would not show 'S7<b>12', as
 * the first test expects. Fields in `more` replace the defaults.
 */
const member = (id: number, more: Partial<TeamMember> = {}): TeamMember => ({
  id,
  name: `<b>${id}`,
  head: 1,
  headFrame: 0,
  power: 1000,
  robot: 0,
  serverId: 1,
  ...more,
});
const others = [member(11), member(12, { robot: 1, serverId: 7 }), member(13)];
/**
 * A function, because the player's id has to be read while a test runs and not when the module is
 * loaded.
 */
const own = (): TeamMember => member(userModel.playerid);

/** A room with these members, as the server tells of it. */
function room(members: readonly TeamMember[]): TeamPlayersView {
  // A later call changes the room in a view that is already open, so tests go on using the `view`
  // they got first.
  game.player.send(11201, { roomId: 5, members: [...members] });
  game.frames(50);
  return ui.getViewByName(TeamPlayersView)!;
}

test('a room shows four places, and what can be done with each', () => {
  const view = room([own(), others[1]!]);
  const rows = [0, 1, 2, 3].map((i) => view.lst.rowAt(i) as TeamPlayerRender);
  // The columns are expel, chat, empty place and leader. The captain's own place can't be
  // expelled, the other member can, and of the two empty places just the last offers the chat.
  expect(
    rows.map(({ btnGun, btnChat, headNo, imgLeader }) =>
      [btnGun, btnChat, headNo, imgLeader].map((one) => one.visible),
    ),
  ).toEqual([
    [false, false, false, true],
    [true, false, false, false],
    [false, false, true, false],
    [false, true, true, false],
  ]);
  expect(rows[1]!.lbl_name.text).toBe('S7<b>12');
  game.tap(rows[1]!.btnGun);
  expect(game.sent.at(-1)).toEqual(['c_11204', 12]);
});

test('a full room counts down for everybody, but only its captain starts', () => {
  const full = (captain: boolean): unknown[] => {
    // The names of the requests are compared as a whole list, so those from earlier steps have to
    // go.
    game.sent.length = 0;
    const view = room(captain ? [own(), ...others] : [...others, own()]);
    expect(view.timing).toBe(Timing.countdown);
    game.withhold('c_11205');
    // Outlasts the countdown. As a member the player has sent nothing and the view stays; as
    // captain he has sent one start and the view is gone.
    game.frames(5200);
    return [sentNames(), !!view.stage];
  };
  expect(full(false)).toEqual([[], true]);
  // Room 0 means no room. It closes the first view, so that the captain's case begins with a new
  // one.
  game.player.send(11201, { roomId: 0, members: null });
  expect(full(true)).toEqual([['c_11205'], false]);
});

test('a member who leaves stops the countdown, but not the match of a captain', () => {
  const view = room([own(), others[0]!]);
  game.tap(view.btnFight);
  // The countdown goes on: a tap on the match button doesn't turn it into a match.
  game.tap(view.btnMatch);
  expect(view.timing).toBe(Timing.countdown);
  room([own()]);
  expect(view.timing).toBe(Timing.idle);
  game.tap(view.btnMatch);
  game.withhold('c_11213');
  // Long enough for the text to reach 3S. The member who joins next must neither stop the match
  // nor set its seconds back.
  game.frames(3100);
  room([own(), others[0]!]);
  expect([view.timing, view.btnMatch.label, view.lbl_match.text]).toEqual([
    Timing.matching,
    '取消匹配',
    '正在匹配 3S',
  ]);
  // The other member now comes first and is captain, so the player's match ends and its button is
  // hidden.
  room([others[0]!, own()]);
  expect([view.timing, view.btnMatch.visible]).toEqual([Timing.idle, false]);
});

test('cross and back key leave the room', () => {
  game.tap(room([own()]).bgView.btnClose);
  expect(game.sent).toContainEqual(['c_11203', 5]);
  room([own()]);
  // Without this the request from the cross would satisfy the check for the back key too.
  game.sent.length = 0;
  pressBack(ui);
  expect(game.sent).toContainEqual(['c_11203', 5]);
});

test('a player whose connection was broken comes back to no room', () => {
  netSender.c_11200();
  const view = ui.getViewByName(TeamPlayersView)!;
  game.reconnect();
  expect([view.stage, teamFbModel.roomId]).toEqual([null, undefined]);
});

test("a member who is expelled while he invites others can't go on inviting", () => {
  const view = room([others[0]!, own()]);
  expect(view.lblWaits.visible).toBe(true);
  const invites = ui.popup(TeamInviteView);
  // Being expelled arrives as room 0, and both the room and the popup above it have to close.
  game.player.send(11201, { roomId: 0, members: null });
  expect([view.stage, invites.stage]).toEqual([null, null]);
});

test('those online can be invited, each once in a while', () => {
  room([own()]);
  const view = ui.popup(TeamInviteView);
  game.frames(100);
  // Builds the expected list from the guild's data: members with no logout time, without the
  // player himself.
  const online = familyModel.famMemberInfo.filter((one) => !one.logouttime && one.id !== userModel.playerid);
  expect(view.lst.itemCount).toBe(online.length);
  const row = view.lst.rowAt(0) as TeamMyFriendRender;
  game.withhold('c_11209');
  game.tap(row.btnInvite);
  // The second tap falls into the waiting time, so it sends nothing and brings up a message
  // instead.
  game.tap(row.btnInvite);
  // The first argument tells where the invited player was found: 2 for the guild here, 1 for the
  // friends below.
  expect(game.sent.filter(([name]) => name === 'c_11209')).toEqual([['c_11209', 2, online[0]!.id]]);
  expect([row.btnInvite.label, game.toasts.length]).toEqual(['29秒', 1]);

  game.tap(view.tabBtn.getTabBtn(1)!);
  game.frames(100);
  const friends = gfModel.friendList.filter(({ offlineTime }) => !offlineTime);
  // Skips the guild member invited above if he is a friend as well, since his waiting time is
  // still running. The index found in the data is used for the row, so the list must keep the
  // order of `friendList`.
  const friend = view.lst.rowAt(friends.findIndex(({ id }) => id !== online[0]!.id)) as TeamMyFriendRender;
  game.tap(friend.btnInvite);
  expect(game.sent.at(-1)).toEqual(['c_11209', 1, friend.data.id]);
});

test('a team fights layer after layer, to a result with who has done the most', async () => {
  const begun = vi.fn();
  observer.on(TEAM_FIGHT, begun, game);
  netSender.c_11200();
  // Three matches fill the three free places, which is why four players have an entry in
  // `damages`.
  for (let i = 0; i < 3; i++) netSender.c_11213();
  game.frames(5600);
  expect([userModel.playsType, begun.mock.calls.length, teamRun.damages.size]).toEqual([
    Play.teamDungeon,
    1,
    4,
  ]);
  const view = ui.getViewByName(TeamFbFightView)!;
  expect([view.txtLayer.text, view.imgBoss.visible]).toEqual(['第1层', false]);
  // Runs until a popup appears, and gives up after 200 rounds so that a fight that never ends
  // can't hang the test. `settle` lets pending asynchronous work finish between the steps.
  for (let i = 0; i < 200 && !ui.popups.length; i++) {
    game.frames(1000);
    await game.settle();
  }
  expect(begun.mock.calls.length).toBeGreaterThan(3);
  const screen = ui.popups[0] as BattleWinView;
  expect(screen).toBeInstanceOf(BattleWinView);
  const page = screen.grpContent.getChildAt(0) as WinTeamView;
  const { layer, best } = teamFbModel;
  // The record may rise but not fall. The check takes 6 as the record before the run: ending on
  // layer 4 leaves 6, ending on layer 9 makes it 9.
  expect([page.lbl_Tport.text, best]).toEqual([String(layer), Math.max(6, layer)]);
  expect(page.lbl_TeamName.text).toContain(teamFbModel.getMvpInfo()!.name);
  screen.close();
  game.frames(1000);
  expect(userModel.playsType).not.toBe(Play.teamDungeon);
  // Closing the result has to clear the run, or the next one would begin with old values.
  expect([teamRun.reportIndex, teamRun.endTime]).toEqual([0, 0]);
});

test.each([
  ['leaves the run', () => netSender.c_11210()],
  ['loses the connection', () => game.reconnect()],
])('a player who %s is paid for the layers so far, three times a day', (_name, leave) => {
  const gold = 2;
  // Goes through four whole runs and notes what each one adds. The first three pay the same and
  // the fourth pays nothing.
  const gains = Array.from({ length: 4 }, () => {
    const before = countOf(game.player, gold);
    netSender.c_11200();
    netSender.c_11205();
    // Calls the server's handler directly, so two layers are passed without playing their fights.
    for (let layer = 0; layer < 2; layer++) answers!.c_11214!(game.player);
    leave();
    return countOf(game.player, gold) - before;
  });
  expect(gains).toEqual([9800, 9800, 9800, 0]);
  expect(teamFbModel.left).toBe(0);
});

test('a run that gives nothing more today promises nothing', () => {
  // Shows the same result twice, differing only in `paid`: with 1 the page lists four extra
  // rewards, with 0 none.
  const extras = (paid: number): number => {
    game.player.send(11215, { win: 1, layer: 5, paid, hurts: null, rewards: null });
    const screen = ui.popup(BattleWinView, { params: [undefined, [], Play.teamDungeon, undefined, true] });
    const { itemCount } = (screen.grpContent.getChildAt(0) as WinTeamView).rwdTeamList;
    screen.close();
    return itemCount;
  };
  expect([extras(1), extras(0)]).toEqual([4, 0]);
});

test('the hero leads the reports of its screen, whoever the captain is', () => {
  const { world } = game.player;
  // The player is put last on purpose, to show that his place in the team doesn't decide his place
  // on the screen.
  const attackers = [world.robots[3]!, world.robots[4]!, personOf(game.player)].map(combatantOf);
  const report = reportsOf({ playType: Play.teamDungeon, attackers, waves: [[monsterOf(4201, 1)]] }, 1);
  game.player.send(1052, { portId: 0, battleType: Play.teamDungeon });
  game.player.send(11218, { report: null, layer: 0, nowLayer: 1, reward: null });
  // A layer that comes without a report leaves the index at 0.
  expect(teamRun.reportIndex).toBe(0);
  game.player.send(11218, { report, layer: 0, nowLayer: 1, reward: null });
  // The hero changes places with the first attacker and doesn't push the others back: robot 3,
  // robot 4, player becomes player, robot 4, robot 3.
  expect([...teamRun.damages.keys()]).toEqual([userModel.playerid, world.robots[4]!.id, world.robots[3]!.id]);
});

test('a player who enters another play waits in no room, and is called into none', () => {
  netSender.c_11200();
  const { player } = game;
  // Kept in a variable because the model forgets the id as soon as the player enters the arena,
  // and the attempt to join below needs it.
  const { roomId = 0 } = teamFbModel;
  const friend = guest('Bob', 100);
  friend.player.hasEntered = true;
  answers!.c_11207!(friend.player, roomId, 1);
  expect(teamFbModel.members).toHaveLength(2);
  enterPlay(player, Play.arena);
  expect(teamFbModel.roomId).toBeUndefined();
  answers!.c_11209!(friend.player, 1, userModel.playerid);
  netSender.c_11207(roomId, 1);
  // `?? null` treats a view that was never opened like one that has been closed.
  expect([ui.getViewByName('TeamFbReceiveView')?.stage ?? null, teamFbModel.roomId]).toEqual([
    null,
    undefined,
  ]);
});

test('somebody whom the player has blocked cannot invite him', () => {
  const bob = guest('Bob', 100).player;
  const { id } = roleOf(bob);
  answers!.c_11200!(bob);
  // Invites anew on each call. The blocked case has to come first, since an invitation once shown
  // stays open and would count as a second one.
  const isInvited = () => {
    answers!.c_11209!(bob, 1, userModel.playerid);
    return !!ui.getViewByName('TeamFbReceiveView')?.stage;
  };
  netSender.c_7111(id, 'Bob', 1, 0, 0, 0, 100);
  expect(isInvited()).toBe(false);
  netSender.c_7101([id]);
  expect(isInvited()).toBe(true);
});

test('a full room starts without its captain if he has fallen asleep', () => {
  const captain = guest('Bob', 100);
  answers!.c_11200!(captain.player);
  netSender.c_11207(captain.got(11201).at(-1)!.roomId, 1);
  // Two matches on top of the captain and the player make four. The captain is a guest whose
  // client never asks for the start.
  for (let i = 0; i < 2; i++) answers!.c_11213!(captain.player);
  expect(teamFbModel.members).toHaveLength(4);
  // The room must still wait after 8000 and have started by 12000, which leaves a captain who is
  // awake time to start it himself.
  game.skip(8000);
  expect(playOf(game.player)).toBe(Play.stage);
  game.skip(4000);
  expect(playOf(game.player)).toBe(Play.teamDungeon);
});

test('a leave that arrives late leaves no other room', () => {
  netSender.c_11200();
  const friend = guest('Bob', 100);
  friend.player.hasEntered = true;
  answers!.c_11200!(friend.player);
  const { roomId } = friend.got(11201).at(-1)!;
  // The id of the player's first room; it hides the helper of the same name.
  const own = teamFbModel.roomId!;
  netSender.c_11207(roomId, 1);
  // Names the first room although the player is already in the second. The server has to compare
  // the id, or he would drop out of his friend's room.
  netSender.c_11203(own);
  expect([teamFbModel.roomId, teamFbModel.members.length]).toEqual([roomId, 2]);
});

test('a captain throws nobody out who has left for a room of his own', () => {
  netSender.c_11200();
  const friend = guest('Bob', 100);
  friend.player.hasEntered = true;
  const { id } = roleOf(friend.player);
  const roomsOfFriend = (): number[] => friend.got(11201).map(({ roomId }) => roomId);
  answers!.c_11207!(friend.player, teamFbModel.roomId!, 1);
  answers!.c_11203!(friend.player, teamFbModel.roomId!);
  answers!.c_11200!(friend.player);
  netSender.c_11204(id);
  // An expelled player would have been told of room 0, so a last id above 0 shows that the friend
  // kept his own room.
  expect(roomsOfFriend().at(-1)).toBeGreaterThan(0);
});
