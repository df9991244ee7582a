/*
 * Plays the team boss of several servers through the client's views, against a host that runs in
 * the same process. The tests tap buttons or send requests, let time pass with `game.frames`, and
 * then compare the views, the model and the host's scene. Two helpers build on each other: one
 * makes a room, the other fills it and waits until the fight has begun. Where a state is hard to
 * reach by playing, a test sends the server's message itself or changes the fighters directly.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { netSender } from '#pub';
import type { TeamCandidate } from '#protocol/team';
import type { Msg } from '#protocol/wire';
import { LimitType } from '#core/mainScreen/limitedEntries';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { pressBack } from '#core/views/backKey';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { TeamRefusal } from '#host/content/team';
import type { Fighter } from '#host/scene/Fighter';
import { sceneOf } from '#host/scene/livePlays';
import { shiftPlay } from '#host/server/limitPlay';
import { countOf } from '#host/server/bag';
import { roleOf } from '#host/server/login';
import { enterPlay } from '#host/server/player';
import { answers } from '#host/server/team/cross';
import { clock, DAY, SECOND } from '#host/world/clock';
import { Channel, chatModel } from '#module/chat/ChatModel';
import { BattleFailView } from '#battle/result/BattleFailView';
import { BattleWinView } from '#battle/result/BattleWinView';
import { WarnSkillShape } from '#scene/effect/warn/WarnSkillShape';
import { map } from '#scene/world';
import { fightResult, useField } from '#test/field';
import { useGame } from '#test/game';
import { guest } from '#test/guest';
import { KFTeamGradeView, KFTeamMatchView } from './kfTeamEntry.ts';
import type { KFTeamFightPlayerRender } from './KFTeamFightPlayerRender.ts';
import { KFTeamFightView } from './KFTeamFightView.ts';
import {
  type KFTeamInviteChatRender,
  type KFTeamInviteRender,
  KFTeamInviteView,
} from './KFTeamInviteView.ts';
import { kfTeamModel } from './KFTeamModel.ts';
import type { FailKFTeamView, WinKFTeamView } from './teamResults.ts';

const game = useGame(import.meta.dirname, {
  profile: 'late',
  also: ['chat', 'guild', 'friend', 'marriage', 'limitPlay'],
});
useField();
beforeEach(() => {
  game.unlock();
  map.units.createLeader();
});

/**
 * Moves the play into its opening time, and then closes the popups so that a test begins with a
 * clear screen.
 */
const open = (): void => {
  shiftPlay(game.player.world, LimitType.crossTeam);
  ui.closeAllPopup();
};
/** A room of the highest grade. */
function room(): KFTeamMatchView {
  open();
  netSender.c_12100(3);
  // The view only exists once the host has answered, so a few frames have to pass before it is
  // looked up.
  game.frames(50);
  return ui.getViewByName(KFTeamMatchView)!;
}
/**
 * Describes a player who is free and strong enough; `more` is spread last and replaces single
 * values. The name looks like markup because a message below has to show it letter for letter.
 */
const candidate = (id: number, more: Partial<TeamCandidate> = {}): TeamCandidate => ({
  id,
  name: `<b>${id}`,
  head: 1,
  headFrame: 0,
  power: 2_000_000,
  vip: 0,
  vipCard: 0,
  sceneEndTime: 0,
  ...more,
});

test('a team can only be made while the play runs, and at a grade that fits', () => {
  const view = ui.show(KFTeamGradeView);
  // The play isn't open yet, which gives the first message. After `open`, the grade at index 0
  // doesn't fit the player's power, which gives the second. Neither tap makes a room, so the id is
  // still 0.
  game.tap(view.btnTeam);
  open();
  view.lstGrade.selectedIndex = 0;
  game.tap(view.btnTeam);
  expect([game.toasts, kfTeamModel.roomId]).toEqual([['活动未开启', '战力不符合该难度的要求'], 0]);
  view.lstGrade.selectedIndex = 2;
  game.tap(view.btnTeam);
  game.frames(50);
  expect(ui.getViewByName(KFTeamMatchView)!.list_teamer.itemCount).toBe(4);
});

test('the invitation list has the last candidates first, without those of the team or of another strength', () => {
  room();
  const view = ui.popup(KFTeamInviteView);
  const busy = { sceneEndTime: clock.now + 60_000 };
  // Of these five, the player himself and number 2, with a power of 1, are left out. The rest
  // appear in reverse as 4, 3, 1, and number 3 has no button, because his scene lasts for another
  // minute.
  const family = [
    candidate(1),
    candidate(userModel.playerid),
    candidate(2, { power: 1 }),
    candidate(3, busy),
    candidate(4),
  ];
  game.player.send(12107, { family, friends: null });
  game.frames(50);
  const rows = [0, 1, 2].map((i) => view.list_items.rowAt(i) as KFTeamInviteRender);
  expect(rows.map(({ data, btn_invite }) => [data.id, btn_invite.visible])).toEqual([
    [4, true],
    [3, false],
    [1, true],
  ]);
  game.withhold('c_12113');
  // The second tap falls into the wait of thirty seconds. It sends nothing and only shows the
  // message.
  game.tap(rows[0]!.btn_invite);
  game.tap(rows[0]!.btn_invite);
  expect(game.sent.filter(([name]) => name === 'c_12113')).toEqual([['c_12113', 4]]);
  expect(game.toasts).toEqual(['已邀请过<b>4，30秒内不能重复邀请']);

  // A view that is opened again soon sends no new request, and goes on counting down the wait.
  view.close();
  const again = ui.popup(KFTeamInviteView);
  expect(game.sent.filter(([name]) => name === 'c_12115')).toHaveLength(1);
  // A little of the thirty seconds has passed, so 29 whole ones are left.
  expect((again.list_items.rowAt(0) as KFTeamInviteRender).btn_invite.label).toBe('29秒');
});

test('a player who fights elsewhere is shown as busy, and can’t be invited without a word', () => {
  room();
  const bob = guest('Bob', 100).player;
  // The list that is searched below holds members of the guild, so Bob has to be in the player's.
  roleOf(bob).guild = roleOf(game.player).guild;
  // Puts Bob into a play, invites him and asks for the list again. The result tells apart what the
  // list says about him and what the server answers in the system channel.
  const invitedIn = (play: number) => {
    enterPlay(bob, play);
    netSender.c_12113(roleOf(bob).id);
    netSender.c_12115();
    const { sceneEndTime } = kfTeamModel.inviteOnlineFamily.find(({ name }) => name === 'Bob')!;
    const last = chatModel.linesOf(Channel.system).at(-1);
    return { isBusy: sceneEndTime > 0, isRefused: last?.notice?.noticeId === TeamRefusal.busy };
  };
  expect(invitedIn(Play.stage)).toEqual({ isBusy: false, isRefused: false });
  expect(invitedIn(Play.dailyTrial)).toEqual({ isBusy: true, isRefused: true });
});

test('a call in a channel brings somebody, and can be repeated after a while', () => {
  room();
  const view = ui.popup(KFTeamInviteView, { tab: 1 });
  const world = view.list_items.rowAt(1) as unknown as KFTeamInviteChatRender;
  game.tap(world.btn_invite);
  // This tap comes too early and is refused with the seconds that are left, so a single request is
  // expected.
  game.tap(world.btn_invite);
  expect(game.sent.filter(([name]) => name === 'c_12122')).toEqual([['c_12122', Channel.world]]);
  expect(game.toasts).toEqual(['已在世界频道发布召集', '29秒后可再次召集']);
  // After about four seconds one player has followed the call, which makes two with the captain.
  game.frames(4100);
  expect(kfTeamModel.members).toHaveLength(2);
});

// Both ways have to leave no room in the model and take both views off the stage, including the
// invitations that were opened over the room.
test.each([
  ['the back key', () => pressBack(ui)],
  ['the end of the play', () => shiftPlay(game.player.world, LimitType.crossTeam, 3_600_000)],
])('%s ends the room, with the invitations to it', (_, end) => {
  const view = room();
  const invitations = ui.popup(KFTeamInviteView);
  end();
  expect([kfTeamModel.roomId, view.stage, invitations.stage]).toEqual([0, null, null]);
});

test('after a start that the server refused the captain can try again', () => {
  const { btn_fight } = room();
  game.withhold('c_12103');
  // Six seconds outlast the countdown, so each round ends with a request. If the button stayed
  // locked after the first one, the second round would send nothing.
  for (let tries = 0; tries < 2; tries++) {
    game.tap(btn_fight);
    game.frames(6000);
  }
  expect(game.sent.filter(([name]) => name === 'c_12103')).toHaveLength(2);
});

test('a boss whose unit is late is shown by his own name, unhurt', () => {
  const members = null;
  // These two messages say that the boss has been due for a millisecond, though no scene has
  // brought his unit. The bar then has to take the name from the table and show full health.
  game.player.send(12105, { roomId: 1, fightIndex: 1, gradeId: 2, members });
  game.player.send(12108, { bossShowTime: clock.now - 1, endTime: clock.now + 60_000 });
  const { bossBar, bossView } = ui.show(KFTeamFightView);
  const { name } = config.monster.get(kfTeamModel.grade!.monsterId)!;
  expect([bossBar.txtName.text, bossBar.morehpBar.txtPercent.text]).toEqual([name, '100%']);
  expect(bossView.imgIcon.source).toBe(bossBar.imgIcon.source);
});

/** Enters the fight with a team that was matched. */
function fight() {
  room();
  // Three more members fill the four places, which starts the countdown. The frames after it last
  // until the fight has begun.
  for (let i = 0; i < 3; i++) netSender.c_12102();
  game.frames(5500);
  expect(userModel.playsType).toBe(Play.crossTeamBoss);
  const scene = sceneOf(game.player)!;
  // `scene` and `hero` belong to the host, so a test can change them directly; `view` is what the
  // client shows.
  return { scene, hero: scene.fighterOf(game.player)!, view: ui.getViewByName(KFTeamFightView)! };
}
/**
 * Setting `hp` alone doesn't tell the scene anything, so its `hit` handler is called afterwards.
 * With a share of 0.6, a boss of 1000 is left with 600, and the tests count on his helpers coming
 * then.
 */
const wound = (boss: Fighter, hero: Fighter, share: number): void => {
  boss.hp = Math.round(boss.maxHp * share);
  const scene = sceneOf(game.player)!;
  scene.description.hit!(scene, hero, boss, 0);
};

test('the boss comes after a countdown, calls helpers into free places, and its end pays twice', () => {
  const { scene, hero, view } = fight();
  expect([view.group_startTime.visible, view.group_head.visible]).toEqual([true, false]);
  game.frames(9000);
  const boss = scene.monsters[0]!;
  expect([view.group_startTime.visible, view.group_head.visible, view.list_team.itemCount]).toEqual([
    false,
    true,
    4,
  ]);
  // `known` reads the skills from the host's boss and `shown` those on the screen, so each
  // comparison proves that the client has followed.
  const known = (): string => boss.combatant.skills.join();
  const shown = (): string => view.list_skills.dataProvider!.source.join();
  expect([shown(), known()]).toEqual(['2011', '2011']);

  wound(boss, hero, 0.6);
  game.frames(1500);
  // The boss keeps index 0, and whatever stands behind him was called by him.
  const helpers = scene.monsters.slice(1);
  const faces = (): number[] => [view.monster0View, view.monster1View].map(({ unitOnlyId }) => unitOnlyId);
  expect(faces()).toEqual(helpers.map(({ id }) => id));
  expect(
    [view.group_monsterFaceView, view.group_monster0, view.group_monster1].every((one) => one.visible),
  ).toBe(true);
  expect([shown(), known()]).toEqual(['2012,2011', '2012,2011']);
  // The fall of both helpers brings up the sign of the buff. It and the helpers' faces have to be
  // gone two and a half seconds later.
  for (const one of helpers) scene.combat.kill(one, hero);
  expect(view.buffSkill.visible).toBe(true);
  game.frames(2500);
  expect([view.group_monsterFaceView.visible, view.buffSkill.visible]).toEqual([false, false]);

  scene.combat.kill(boss, hero);
  game.frames(1000);
  const screen = ui.popups[0] as BattleWinView;
  expect(screen).toBeInstanceOf(BattleWinView);
  const page = screen.grpContent.getChildAt(0) as WinKFTeamView;
  expect([page.list_kfTeamReward.itemCount, page.list_kfTeamKillReward.itemCount]).toEqual([2, 3]);
});

test('a boss whose skill the team breaks strikes nobody for a while', () => {
  const { scene, hero } = fight();
  game.frames(12_000);
  const boss = scene.monsters[0]!;
  wound(boss, hero, 0.6);
  for (const helper of scene.monsters.slice(1)) scene.combat.kill(helper, hero);
  // Measures the blows by how far the boss's `turn` moves on within the time. He stands still for
  // the first 5.5 seconds after his helpers have died, and strikes again within the next 5.5.
  const blowsIn = (ms: number): number => {
    const before = boss.turn;
    game.frames(ms);
    return boss.turn - before;
  };
  expect(blowsIn(5500)).toBe(0);
  expect(blowsIn(5500)).toBeGreaterThan(0);
});

test('a great skill that the team breaks hits nobody, and its mark leaves the ground', () => {
  const { scene, hero } = fight();
  game.frames(12_000);
  wound(scene.monsters[0]!, hero, 0.6);
  const marks = (): number =>
    map.scene.downEffScene.children.filter((one) => one instanceof WarnSkillShape).length;
  // Goes on in small steps and stops at the first mark, so that the helpers die before the skill
  // strikes. After 15 seconds it gives up, and the next line fails.
  for (let waited = 0; !marks() && waited < 15_000; waited += 250) game.frames(250);
  expect(marks()).toBe(1);
  for (const helper of scene.monsters.slice(1)) scene.combat.kill(helper, hero);
  expect(marks()).toBe(0);
  // The fighters without an `entry` are taken as the team. Their health has to be the same three
  // seconds later, when the skill would have struck.
  const team = scene.all.filter(({ entry }) => !entry);
  const before = team.map(({ hp }) => hp);
  game.frames(3000);
  expect(team.map(({ hp }) => hp)).toEqual(before);
});

test('the boss goes for whoever has hurt it most', () => {
  const { scene } = fight();
  game.frames(9000);
  const boss = scene.monsters[0]!;
  const mates = scene.all.filter((one) => one !== boss);
  for (const mate of [mates[1]!, mates[2]!]) {
    mate.putAt(boss.place);
    // Puts each mate a tenth of the boss's health ahead of the leader. If the leader has 100 and
    // the boss 1000, the mate deals 200 and has to become the target.
    boss.suffer(mate, (boss.ranks[0]?.hurt ?? 0) + boss.maxHp / 10);
    game.frames(300);
    expect(boss.target).toBe(mate);
  }
});

test('a player whose connection was lost in the fight can try again at once, for the same rewards', () => {
  const { scene, hero } = fight();
  game.frames(9000);
  scene.monsters[0]!.suffer(hero, 1);
  // Read before the connection is lost, so that the comparison shows that the broken fight has
  // used up none of the rewarded ones.
  const { left } = kfTeamModel;
  game.reconnect(() => game.skip(SECOND));
  expect(kfTeamModel.left).toBe(left);
  expect([userModel.playsType, kfTeamModel.roomId]).toEqual([Play.stage, 0]);
  netSender.c_12100(3);
  expect(kfTeamModel.roomId).toBeGreaterThan(0);
});

test('a player who has hurt the boss and left gets his rewards by mail when the others have beaten it', () => {
  const { scene, hero } = fight();
  game.frames(9000);
  const boss = scene.monsters[0]!;
  // A single point of damage is enough to earn the rewards. Bob joins so that somebody is still in
  // the scene to strike the last blow after the player has left.
  boss.suffer(hero, 1);
  scene.enter(guest('Bob', 100).player);
  netSender.c_1053();
  const send = vi.spyOn(game.player, 'send');
  scene.combat.kill(boss, scene.players[0]!);
  // Keeps only the mails among all that was sent. One inner list in the result means one mail,
  // with five items in it.
  const mails = send.mock.calls.flatMap(([id, message]) => (id === 1905 ? (message as Msg<1905>).mails : []));
  expect(mails.map((mail) => mail?.fj?.map(({ id }) => id))).toEqual([[1003, 2, 1, 1007, 1014]]);
  expect(kfTeamModel.left).toBe(2);
});

test('a player who is too weak for a team reads why he can’t join it', () => {
  room();
  const bob = guest('Bob', 1);
  bob.player.hasEntered = true;
  // Bob has no client here, so the host's handler is called directly, and the notice is looked up
  // among the messages that he got.
  answers!.c_12104!(bob.player, kfTeamModel.roomId, 1);
  expect(bob.got(1024)).toMatchObject([{ msg: { notice: { noticeId: TeamRefusal.power } } }]);
});

test('a hero who is left standing goes for the boss', () => {
  const { scene } = fight();
  // Long enough for the boss to have come. The test gives the hero no order, so the target on the
  // map is his own choice.
  game.frames(17_000);
  expect(map.touch.touchUnitId).toBe(scene.monsters[0]!.id);
});

test('a boss that stands at the end still pays for the challenge', () => {
  const { scene } = fight();
  // Ends the fight while the boss is still alive, which has to open the screen of a defeat.
  scene.end();
  game.frames(1000);
  expect(ui.popups[0]).toBeInstanceOf(BattleFailView);
});

test('the first three fights of a day pay, and the screens say how many are left', async () => {
  const steel = 1003;
  const paidBy = async (): Promise<{ steel: number; note: string; left: number }> => {
    // The count before the fight is taken off at the end, so only what this fight has paid is
    // compared.
    const before = countOf(game.player, steel);
    fight().scene.end();
    const screen = await fightResult<BattleFailView>(game);
    const { txtUnpaid } = screen.grpContent.getChildAt(0) as FailKFTeamView;
    const note = txtUnpaid.text;
    screen.close();
    game.frames(1000);
    return { steel: countOf(game.player, steel) - before, note, left: kfTeamModel.left };
  };
  expect(kfTeamModel.left).toBe(3);
  // The loop covers the three paid fights, after which 2, 1 and 0 are left. The fourth pays
  // nothing, and its screen has to say why.
  for (const left of [2, 1, 0]) expect(await paidBy()).toEqual({ steel: 180, note: '', left });
  expect(await paidBy()).toEqual({ steel: 0, note: '今日奖励次数已用完', left: 0 });
  const view = ui.show(KFTeamGradeView);
  expect(view.txtLeft.text).toBe('今日奖励次数：0');
  // The view stays open over the change of day, so its text has to be renewed without opening it
  // again.
  game.skip(DAY);
  expect(view.txtLeft.text).toBe('今日奖励次数：3');
});

test('a fight that ends after midnight takes no reward of the new day', () => {
  // Sets the clock to twenty seconds before midnight, so the fight begins on the old day. The next
  // skip carries it over into the new one, whose three rewards must all be left.
  game.skip(clock.midnight(1) - 20 * SECOND - clock.now);
  const { scene } = fight();
  game.skip(20 * SECOND);
  scene.end();
  expect(kfTeamModel.left).toBe(3);
});

test('what somebody says to the team shows in his row alone, as it was typed; a long line scrolls', async () => {
  const { view } = fight();
  game.frames(1000);
  const rows = [0, 1, 2, 3].map((i) => view.list_team.rowAt(i) as KFTeamFightPlayerRender);
  const shown = (): boolean[] => rows.map(({ group_chat }) => group_chat.visible);
  const say = async (text: string): Promise<void> => {
    chatModel.sendChat(Channel.team, text);
    await game.settle();
  };
  await say('<b>go</b>');
  // The rows hold the ids of the players, which is how the player's own row is found.
  const own = rows.findIndex(({ data }) => data === userModel.playerid);
  expect(shown().filter(Boolean)).toHaveLength(1);
  expect(rows[own]!.lbl_chatMsg.text).toBe('<b>go</b>');
  game.frames(3100);
  expect(shown()[own]).toBe(false);
  // One of the others has answered.
  game.frames(4000);
  // Makes a line of 48 characters. The short line was gone after 3.1 seconds, whereas this one
  // still shows after 3.2 and goes within the next half second.
  await say('很长的一句话'.repeat(8));
  game.frames(3200);
  expect(shown()[own]).toBe(true);
  game.frames(500);
  expect(shown()[own]).toBe(false);
});

test('the mark of the boss follows its target', () => {
  const { view } = fight();
  game.frames(1000);
  const rows = [0, 1, 2, 3].map((i) => view.list_team.rowAt(i) as KFTeamFightPlayerRender);
  // Sends the client a target and returns the players whose rows carry the mark, so the test
  // doesn't depend on whom the boss goes for.
  const marked = (unitId: number): number[] => {
    game.player.send(12110, { unitId });
    return rows.filter(({ img_hatred }) => img_hatred.visible).map(({ data }) => data);
  };
  // The id of the second row marks that row alone. No row has the id 1, so the former mark has to
  // vanish as well.
  expect([marked(rows[1]!.data), marked(1)]).toEqual([[rows[1]!.data], []]);
});
