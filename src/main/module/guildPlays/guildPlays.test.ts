/*
 * Plays the guild's activities through from request to reward: called bosses with the assistant
 * and the calls for help, the invasion, the boss with the treasure, and the trial. A host within
 * the test answers the requests, so a test can tap or send, move time on, and compare the views,
 * the client's models and the host's own state. Messages sent with `game.player.send` change just
 * what the client knows, which sets up rare states without playing up to them. Fights are cut
 * short by felling the monsters directly.
 */
import { Module } from '#core/jumps/modules';
import type { Label } from '#engine';
import { netSender, observer } from '#pub';
import { expect, test } from 'vitest';
import { BOSS_CALLED, TOKEN, TrialBuff } from '#host/content/guildPlays';
import { enterScene, sceneOf } from '#host/scene/livePlays';
import { countOf } from '#host/server/bag';
import { postChat } from '#host/server/chat';
import { answers } from '#host/server/guildPlays/boss';
import { roleOf } from '#host/server/login';
import { enterPlay, setLevel, testSetters } from '#host/server/player';
import { clock, HOUR, MINUTE, SECOND } from '#host/world/clock';
import { doneToday } from '#host/world/tasks';
import type { FamilyTrialBuff } from '#protocol/guild';
import { buffTexts } from '#battle/skill/buffTexts';
import { BOUNTY_HELP_CHANGED } from '#module/bounty/events';
import { FamilyBossMsgView, showHelpNotice } from '#common/notices/FamilyBossMsgView';
import { costs } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { familyModel, GuildActivity, GuildConstant, GuildRed, Post } from '#module/guild/FamilyModel';
import { familySLModel } from '#module/guild/FamilySLModel';
import { mailModel } from '#module/mail/MailModel';
import { fightResult, useField } from '#test/field';
import { useGame } from '#test/game';
import { guest } from '#test/guest';
import { withTable } from '#test/tables';
import { FamilyBoss1View } from './FamilyBoss1View.ts';
import { FamilyBossAssistView } from './FamilyBossAssistView.ts';
import { FamilyBossFight1View, GuildBossFightView } from './FamilyBossFight1View.ts';
import { FamilyBossInvadeFightView } from './FamilyBossInvadeFightView.ts';
import { FamilySLFightView } from './FamilySLFightView.ts';
import { FamilySLView } from './FamilySLView.ts';
import {
  type GuildBossStandardRender,
  type GuildBossStandardView,
  GuildBossRwdView,
  type GuildBossTreasureView,
} from './GuildBossRwdView.ts';
import { type FamilyBossRankRender, FamilyBossHurtRwdView } from './rankViews.ts';
import { FamilySLBuyBuffView, FamilySLCallView } from './trialPopups.ts';

/**
 * The exact figures below, such as waves, prices and openings left, depend on the state that this
 * set-up begins with.
 */
const game = useGame(import.meta.dirname, { profile: 'late', also: ['guild', 'bounty', 'mail', 'vip'] });
useField();

const { activity, boss } = familyModel;

/**
 * A function, as the player moves from scene to scene; a stored scene would soon be the wrong one.
 */
const scene = () => sceneOf(game.player)!;
/** The hero fells whatever stands there; nothing hurts him. */
function slay(): void {
  const { combat, monsters } = scene();
  const hero = scene().fighterOf(game.player)!;
  hero.invincibleUntil = Infinity;
  // The list can still hold monsters that have fallen. The filter also makes a copy, so a kill
  // that changes the list doesn't disturb the loop.
  for (const monster of monsters.filter(({ isDead }) => !isDead)) combat.kill(monster, hero);
}
/**
 * The type isn't checked: the caller has to name the page that belongs to the selected tab.
 */
const pageOf = <P>(view: GuildBossRwdView): P => view.boxView.children[0] as P;

test("the invasion starts near the player's best wave, gets harder, and pays him when he leaves", () => {
  netSender.c_5604();
  const view = ui.getViewByName(FamilyBossInvadeFightView)!;
  // Item 17 is counted before the fight, so the difference at the end covers the whole visit.
  const votes = countOf(game.player, 17);
  game.frames(1000);
  expect([view.txtWave.text, view.txtStart.text, view.bossBar.visible, view.txtRwd3.text]).toEqual([
    '第6波',
    '击败后下次可从第6波开始挑战',
    true,
    '',
  ]);
  slay();
  game.frames(1000);
  expect([view.bossBar.visible, view.lstAddBuff.itemCount]).toEqual([false, 1]);
  // There is a pause between waves: one second after the kill no boss is there, and 2.5 seconds
  // later wave 7 has its own.
  game.frames(2500);
  expect([view.txtWave.text, view.bossBar.visible]).toEqual(['第7波', true]);
  enterPlay(game.player, Play.city);
  expect([countOf(game.player, 17) - votes, view.stage, activity.wave]).toEqual([45, null, 0]);
  // Tasks that ask for donations don't count it.
  expect(familyModel.task.rateMap.has(Module.guildActivities)).toBe(false);
});

// The invasion counts the attempts used and the trial those left. The minus sign turns the first
// around, so that in both cases an attempt lowers the number by one.
test.each([
  ['the invasion', 'c_5604', () => -activity.getLastTime(GuildActivity.invasion)],
  ['the trial', 'c_5900', () => familySLModel.getBaseInfo()!.familyExerciseTimes],
] as const)(
  '%s takes one attempt for two requests, and none when the connection breaks at once',
  (_, enter, left) => {
    const before = left();
    netSender[enter]();
    // The second request finds the player already in the fight and must not cost him another
    // attempt.
    netSender[enter]();
    expect(left()).toBe(before - 1);
    // A break right after the start gives the attempt back, and the player is in the field again.
    game.reconnect();
    expect([left(), userModel.playsType]).toEqual([before, Play.stage]);
  },
);

test.each(['c_5604', 'c_5900'] as const)('members who are online fight beside the player (%s)', (enter) => {
  const names = ['Ann', 'Bob'];
  const [ann, bob] = names.map((name) => guest(name, 100).player);
  // Sharing the guild of the test's player makes the guests his fellow members.
  for (const player of [ann!, bob!]) Object.assign(roleOf(player), { guild: roleOf(game.player).guild });
  // Ann stays a member but is offline from here on.
  ann!.connection = null;
  netSender[enter]();
  // Without the units that have an `entry` or a `player`, the helpers are left: Bob and one more,
  // who must not be Ann.
  const fighters = scene().all.flatMap(({ entry, player, name }) => (entry || player ? [] : name));
  expect(fighters).toEqual(['Bob', expect.not.stringMatching('Ann')]);
});

test("a connection that breaks after midnight gives back none of today's attempts", () => {
  // The trial starts five seconds before midnight, so after ten more seconds the player is in it
  // on the new day.
  game.skip(clock.midnight(1) - 5 * SECOND - clock.now);
  netSender.c_5900();
  game.skip(10 * SECOND);
  expect(userModel.playsType).toBe(Play.guildTrial);
  game.reconnect();
  // The attempt was taken from the day before. The new day has its own two, and the break adds
  // none to them.
  expect(familySLModel.getBaseInfo()!.familyExerciseTimes).toBe(2);
});

test('the rankings of invasion and trial have all members, not only robots', () => {
  const { player } = guest('Bob', 100);
  Object.assign(roleOf(player), { guild: roleOf(game.player).guild });
  // Bob doesn't play here; his results are written straight into the host's records.
  player.part('invasion', () => ({ best: 9 }));
  player.daily('guildTrial', () => ({ score: 300, rewardedBoxes: [] }));
  netSender.c_5606();
  netSender.c_5905();
  // `arrayContaining` allows further names, so robots may fill up the lists.
  for (const ranks of [familyModel.activity.invasionRanks, familySLModel.ranks])
    expect(ranks.map(({ name }) => name)).toEqual(expect.arrayContaining(['Bob', userModel.name]));
});

test('the trial is closed in the early morning', () => {
  game.skip(clock.midnight(1) + 3 * HOUR - clock.now);
  netSender.c_5900();
  // A refused request leaves the player in the field and costs no attempt.
  expect([userModel.playsType, familySLModel.getBaseInfo()!.familyExerciseTimes]).toEqual([Play.stage, 2]);
});

test('a player who is expelled during a guild fight returns to the field', () => {
  netSender.c_6201();
  expect(userModel.playsType).toBe(Play.calledBoss);
  // Guild 0 means no guild.
  testSetters['guild']!(game.player, 0);
  // The boss's id has to be cleared as well, since the fight display looks for its boss by that
  // id.
  expect([familyModel.familyInfo, userModel.playsType, boss.bossOnlyID]).toEqual([null, Play.stage, 0]);
});

test('a wave without a row has no rewards and no boss', () => {
  netSender.c_5604();
  game.frames(1000);
  const view = ui.getViewByName(FamilyBossInvadeFightView)!;
  // No row exists for wave 99. `showWave` calls `checkBoss` itself, so the bar is hidden at once
  // and the test needs no frames in between.
  game.player.send(5605, { wave: 99, endTime: 0, historyMaxWave: 8 });
  expect([view.txtRwd1.text, view.txtRwd2.text, view.imgRwd1.source, view.bossBar.visible]).toEqual([
    '',
    '',
    null,
    false,
  ]);
});

test('members fight a called boss together, and get rewards by rank', async () => {
  const page = ui.show(FamilyBoss1View);
  expect([page.btnCall.label, page.barGrp.visible]).toEqual(['前 往', true]);
  game.tap(page.btnCall);
  const view = ui.getViewByName(FamilyBossFight1View)!;
  // Client and host have to mean the same unit, as `findBoss` looks it up by this id.
  expect(boss.bossOnlyID).toBe(scene().monsters[0]!.id);
  game.frames(4000);
  expect([view.bossBar.visible, view.hurtGroup.visible]).toEqual([true, true]);
  slay();
  const screen = await fightResult(game);
  expect(screen.listView.visible).toBe(true);
  screen.close();
  expect([userModel.playsType, boss.bossOnlyID, game.sentOf('c_6213').length]).toEqual([Play.stage, 0, 1]);
  const { rankList } = ui.popup(FamilyBossHurtRwdView);
  // The first row names a single member, while the fourth stands for places 4 to 10 and shows that
  // range instead of a name.
  const [first, , , band] = [0, 1, 2, 3].map((i) => rankList.rowAt(i) as FamilyBossRankRender);
  expect([
    first!.txtinfo1.text,
    first!.txtinfo2.visible,
    band!.txtinfo2.text,
    band!.txtinfo1.visible,
  ]).toEqual([boss.lastDamages[0]!.name, false, '4-10', false]);

  // A while later somebody calls the next one, and tells the guild.
  game.frames(40 * SECOND);
  // The notice may be found by its name or among the popups, so both places are searched.
  const notice =
    ui.getViewByName(FamilyBossMsgView) ?? ui.popups.find((one) => one instanceof FamilyBossMsgView);
  expect((notice as FamilyBossMsgView).txtInfo.text).toContain('召唤出了');
});

// The first two columns just complete the title. The third makes the player go, and the last is
// the number of reward mails he gets.
test.each([
  ['has lost his connection', 'is paid by mail', () => game.reconnect(), 1],
  ['was expelled', 'is paid by mail', () => testSetters['guild']!(game.player, 0), 1],
  ['has left', 'gets nothing, as the question before has said', () => enterPlay(game.player, Play.city), 0],
])('a member who %s before a called boss falls %s', (_how, _what, leave, mails) => {
  netSender.c_6201();
  game.frames(10 * SECOND);
  // Kept, because `scene()` follows the player, who is elsewhere after `leave()`.
  const fight = scene();
  const mate = guest('Bob', 100).player;
  // Bob joins the same fight, so somebody is there to strike the last blow when the player has
  // gone.
  enterScene(mate, fight);
  leave();
  fight.combat.kill(fight.monsters[0]!, fight.fighterOf(mate));
  game.frames(1000);
  expect(mailModel.getMailArr()?.filter(({ title }) => title === '公会BOSS奖励')).toHaveLength(mails);
});

test('called bosses pay a member five times a day; then they no longer call him', async () => {
  const [from] = game.player.world.locals;
  const paid: boolean[] = [];
  // One fight more than the daily limit of five. The setter provides a boss for each, so the test
  // doesn't wait for other members to call one.
  for (let fights = 0; fights < 6; fights++) {
    testSetters['guildCall']!(game.player, 1);
    netSender.c_6201();
    game.frames(8000);
    const votes = countOf(game.player, 17);
    slay();
    (await fightResult(game)).close();
    paid.push(countOf(game.player, 17) > votes);
  }
  expect(paid).toEqual([true, true, true, true, true, false]);
  ui.closeAllPopup();
  testSetters['guildCall']!(game.player, 1);
  postChat(game.player.world, { from, noticeId: BOSS_CALLED, replaces: ['甲', '', '狂暴熊王'] });
  // No rewards are left, so `holds` refuses the notice although a boss has been called.
  expect({
    isCalled: ui.popups.some((one) => one instanceof FamilyBossMsgView),
    hasDot: boss.getFamilybossRed(),
  }).toEqual({ isCalled: false, hasDot: false });
});

test('without a limit of rewards in the table every called boss has a dot, and only the calls are counted', () => {
  testSetters['guildCall']!(game.player, 1);
  // The page is shown anew for each reading, so that its text follows the table as it is at that
  // moment.
  const count = (): string => ui.show(FamilyBoss1View).txtCount.text;
  expect(count()).toMatch(/^今日可召唤：\d\/\d　可领奖：5\/5$/);
  // Takes the row with the limit out of the table. That has to mean no limit, not a limit of zero.
  withTable(
    'common',
    config.common.list.filter(({ id }) => id !== GuildConstant.bossRewards),
  );
  expect(count()).toMatch(/^今日可召唤：\d\/\d$/);
  expect(boss.getFamilybossRed()).toBe(true);
});

test('a called boss who falls after midnight takes no reward of the new day, as the fight began on the day before', async () => {
  // The fight starts a minute before midnight, and the break of two minutes leads into the new
  // day.
  game.skip(clock.midnight(1) - MINUTE - clock.now);
  testSetters['guildCall']!(game.player, 1);
  netSender.c_6201();
  game.frames(8000);
  // The player comes back to the fight after midnight.
  game.reconnect(() => game.skip(2 * MINUTE));
  netSender.c_6201();
  game.frames(8000);
  slay();
  await fightResult(game);
  netSender.c_6213();
  // The boss fell on the new day, and yet all five of that day's rewards are left.
  expect(boss.rewardsLeft).toBe(5);
});

test('a trial that ends after midnight opens the boxes of the day on which it began', () => {
  game.skip(clock.midnight(1) - MINUTE - clock.now);
  netSender.c_5900();
  game.frames(8000);
  // Eight seconds and twenty waves of one second make 28 seconds, so these waves still belong to
  // the old day.
  for (let wave = 0; wave < 20; wave++) {
    slay();
    game.frames(1000);
  }
  // From 32 seconds before midnight, a minute leads 28 seconds into the new day.
  game.skip(MINUTE);
  enterPlay(game.player, Play.city);
  const boxes = mailModel.getMailArr()?.filter(({ title }) => title === '公会试炼宝箱');
  // The boxes that were open at midnight are in the first mail.
  const { score } = familySLModel.getBaseInfo()!;
  // The new day's score stays at 0: what the trial earned opens boxes of the day before, in a
  // second mail.
  expect({ score, mails: boxes?.length }).toEqual({ score: 0, mails: 2 });
});

test.each(['c_6201', 'c_11900'] as const)(
  'whoever has hurt a boss of the guild (%s) has done the task to challenge one, even if he leaves',
  (enter) => {
    const challenges = (): number => doneToday(game.player, Module.guildBoss);
    // The first round shows that entering alone doesn't count, but damage does. The second shows
    // that another fight on the same day adds nothing.
    for (const before of [0, 1]) {
      netSender[enter]();
      expect(challenges()).toBe(before);
      game.frames(8000);
      enterPlay(game.player, Play.city);
      expect(challenges()).toBe(1);
    }
  },
);

test("the call for help disappears when the boss's time is over", () => {
  showHelpNotice(['甲', '', '狂暴熊王'], 7);
  // The same boss is sent again. This news must not close the notice, as the boss is still there.
  game.player.send(6202, { boss: boss.callBoss, calls: null });
  expect(ui.popups).toHaveLength(1);
  game.skip(31 * MINUTE);
  expect([boss.callBoss, ui.popups]).toEqual([null, []]);
});

test('the open page shows how others wear the called boss down', () => {
  const page = ui.show(FamilyBoss1View);
  const { player: mate } = guest('Bob', 100);
  Object.assign(roleOf(mate), { guild: roleOf(game.player).guild });
  // `netSender` speaks for the test's own player, so Bob's request goes straight to the host's
  // handler.
  answers!.c_6201!(mate);
  const before = page.txtPercent.text;
  game.frames(6100);
  expect(before).toBe('100%');
  // `parseInt` stops at the percent sign.
  expect(Number.parseInt(page.txtPercent.text)).toBeLessThan(100);
});

test('a guild whose players were away for hours still calls its bosses', () => {
  // For three hours the test's player belongs to no guild; then he joins again as a plain member.
  testSetters['guild']!(game.player, 0);
  game.skip(3 * HOUR);
  testSetters['post']!(game.player, Post.member);
  const seen: boolean[] = [];
  // Called bosses leave again, so a single look after an hour could miss them. Six looks ten
  // minutes apart need to find one at least once.
  for (let minutes = 0; minutes < 60; minutes += 10) {
    game.skip(10 * MINUTE);
    seen.push(!!boss.getCalledBoss());
  }
  expect(seen).toContain(true);
});

test('two quick taps call one boss, and the caller gets no call for help', async () => {
  const page = ui.show(FamilyBoss1View);
  game.skip(45 * MINUTE);
  game.tap(page.card2);
  const scrolls = countOf(game.player, 1234);
  game.tap(page.btnCall);
  expect(await game.answer(true)).toContain('深海巨妖');
  // The boss is the one on the second card, and one scroll was spent, not two.
  expect([boss.callBoss?.bossId, scrolls - countOf(game.player, 1234), page.txtPercent.text]).toEqual([
    2,
    1,
    '100%',
  ]);
  expect(ui.popups.some((one) => one instanceof FamilyBossMsgView)).toBe(false);
});

test('calls for help are listed one below the other until they are answered or out of date', () => {
  // The bounty's boss is put into the table here, so its name is known to the test.
  withTable('bountyBoss', [{ id: 1, bossId: 1, monsterId: 6, name: '赤角魔将', quality: 3 }]);
  // The player id 7 and the time 99 return as the last two fields of the bounty notice below,
  // which ties that notice to this entry.
  const helps = [{ playerId: 7, playerName: 'A', createTime: 99, bossId: 1, bossLevel: 1 }];
  game.player.send(7909, { helps });
  showHelpNotice(['<b>甲', '', '狂暴熊王'], 7);
  showHelpNotice(['乙', '赤角魔将', '悬赏', '7', '99'], 11);
  // The notice shown last comes first in the list.
  const [bounty, called] = ui.popups.filter((one) => one instanceof FamilyBossMsgView);
  expect([called!.txtInfo.text, bounty!.txtInfo.text]).toEqual([
    '勇者[<b>甲]召唤出了【狂暴熊王】，击杀有奖励，大家快去帮忙吧',
    '勇者[乙]接取了[悬赏][赤角魔将]的赏金任务，现在正发起邀请，各位大佬可前往协助！',
  ]);
  // News without a change must leave both notices open.
  observer.post(BOUNTY_HELP_CHANGED);
  expect([called!.stage, bounty!.stage].map(Boolean)).toEqual([true, true]);
  // Without helps the bounty notice is out of date, and entering the boss fight answers the other
  // one.
  game.player.send(7909, { helps: null });
  netSender.c_6201();
  expect([called!.stage, bounty!.stage]).toEqual([null, null]);
});

test('a tap beside a call for help closes it, and still does what it was meant for', () => {
  const page = ui.show(FamilyBoss1View);
  showHelpNotice(['甲', '', '狂暴熊王'], 7);
  // A single tap has two effects here: the notice closes, and the card below is selected.
  game.tap(page.card2);
  expect([ui.popups, page.txtSelected2.visible]).toEqual([[], true]);
});

test("a call in the chat shows the caller's name without markup, and not to himself", () => {
  const [from] = game.player.world.locals;
  const call = (name: string): void =>
    postChat(game.player.world, { from, noticeId: BOSS_CALLED, replaces: [name, '', '狂暴熊王'] });
  // A name that looks like markup. The chat line carries it escaped, so the caller is recognised
  // only if the field is unescaped before the comparison.
  userModel.name = '<i>乙';
  for (const name of ['<b>甲', '<i>乙']) call(name);
  const shown = ui.popups.filter((one) => one instanceof FamilyBossMsgView);
  expect(shown.map(({ txtInfo }) => txtInfo.text)).toEqual([expect.stringContaining('勇者[<b>甲]')]);
});

test('a call for help waits until the player has left his fight, which a tap on it would end', () => {
  const [from] = game.player.world.locals;
  const calls = (): string[] =>
    ui.popups.flatMap((one) => (one instanceof FamilyBossMsgView ? one.txtInfo.text : []));
  enterPlay(game.player, Play.guildBoss);
  // The first of these bosses has fallen during the fight.
  for (const boss of ['深海巨妖', '狂暴熊王'])
    postChat(game.player.world, { from, noticeId: BOSS_CALLED, replaces: ['甲', '', boss] });
  // Stored before the player leaves, because the list of popups changes afterwards.
  const duringFight = calls();
  enterPlay(game.player, Play.city);
  // Both calls waited, but `holds` is asked when the fight is over. By then just the second name
  // matches the called boss.
  expect({ duringFight, afterwards: calls() }).toEqual({
    duringFight: [],
    afterwards: [expect.stringContaining('狂暴熊王')],
  });
});

test('a player whose level is too low for the called boss gets neither a red dot nor a call', () => {
  const [from] = game.player.world.locals;
  // One level below the requirement and the requirement itself: at 34 neither sign may appear, at
  // 35 both must.
  for (const level of [34, 35]) {
    setLevel(game.player, level);
    game.frames(500);
    postChat(game.player.world, { from, noticeId: BOSS_CALLED, replaces: ['甲', '', '狂暴熊王'] });
    const called = ui.popups.some((one) => one instanceof FamilyBossMsgView);
    expect([redMgr.getKeyState(GuildRed.boss), called]).toEqual([level === 35, level === 35]);
  }
});

test('the assistant needs VIP and points, and fights while the player is away', () => {
  const view = ui.popup(FamilyBossAssistView);
  const points = boss.assistPoints;
  const state = { times: 0, rewarded: 0, isOpen: 0, itemId: TOKEN, needCount: 1 };
  // Tells the client that no points are left; the host still has its own count.
  game.player.send(6204, { ...state, points: 0 });
  // With no points the switch jumps back to off, and a message gives the reason.
  game.tap(view.checkSelect);
  expect([view.checkSelect.selected, game.toasts]).toEqual([false, ['助战点数不足，无法开启Boss助手']]);
  game.tap(view.btnBuy);
  // The host's answer replaces the 0 by its own count plus the point just bought.
  expect([boss.assistPoints, view.txtPoints.text]).toEqual([points + 1, `剩余点数：${points + 1}`]);
  game.tap(view.checkSelect);
  expect([view.txtInfo.text, game.sentOf('c_6216')]).toEqual(['Boss助手正在开启中.....', [['c_6216', 0]]]);
  const vip = userModel.vipLv;
  // Taken from the client's model to reach the message about VIP, and given back below so that the
  // assistant can work.
  userModel.vipLv = 0;
  view.open();
  game.tap(view.btnBuy);
  expect(game.toasts.at(-1)).toBe('VIP等级不足，不能使用Boss助手');
  userModel.vipLv = vip;

  testSetters['guildCall']!(game.player, 1);
  game.frames(21 * SECOND);
  // The first boss has cost one point, which brings the count back to where it began.
  expect([boss.assistPoints, boss.todayAssistTimes]).toEqual([points, 1]);
  // Nobody fights that boss. It leaves, and later a member calls the next one.
  game.skip(HOUR + 30 * SECOND);
  expect([boss.assistPoints, boss.todayAssistTimes]).toEqual([points - 1, 2]);
});

test('each difficulty gives every member one more treasure, and leaving shows the goals', () => {
  netSender.c_11900();
  // This message names the play that the player is in, so it is no departure, and the popup with
  // the goals must stay closed.
  game.player.send(1052, { portId: 0, battleType: Play.guildBoss });
  expect(ui.popups).toEqual([]);
  const view = ui.getViewByName(GuildBossFightView)!;
  expect(view.txtLevel.text).toBe('当前难度：3层');
  slay();
  game.frames(3000);
  // The next boss is the last in the host's list, and the client has to follow it by its new id.
  expect([view.txtLevel.text, boss.bossOnlyID]).toEqual(['当前难度：4层', scene().monsters.at(-1)!.id]);
  const votes = countOf(game.player, 17);
  enterPlay(game.player, Play.city);
  expect(countOf(game.player, 17) - votes).toBe(50);
  const popup = ui.getViewByName(GuildBossRwdView)!;
  // Leaving opens the popup on page 1, the goals, not on the treasure.
  expect([view.stage, popup.tabBtn.selectIndex]).toEqual([null, 1]);

  game.tap(popup.tabBtn.getTabBtn(0)!);
  const { btnOpen, lblCount } = pageOf<GuildBossTreasureView>(popup);
  expect([btnOpen.label, lblCount.text]).toEqual(['开启宝库(3)', '剩余次数：3']);
  // Four taps for three openings: the last one shows the message and sends nothing.
  for (let i = 0; i < 4; i++) game.tap(btnOpen);
  expect([btnOpen.label, game.toasts.at(-1), game.sentOf('c_11903').length]).toEqual([
    '开启宝库',
    '宝库开启次数不足',
    3,
  ]);
});

test('the reward for a boss that died before midnight is also paid after it', () => {
  game.skip(clock.midnight(1) - MINUTE - clock.now);
  netSender.c_11900();
  slay();
  game.frames(3000);
  game.skip(MINUTE);
  // Counted after midnight, so that the difference holds nothing but what the end of the scene
  // pays.
  const votes = countOf(game.player, 17);
  scene().end();
  expect(countOf(game.player, 17) - votes).toBe(100);
});

test('the treasures that a fighter has not opened come by mail after midnight, with his goals', () => {
  // Two treasures are there, and one gets opened.
  netSender.c_11903(2, 0);
  game.skip(clock.midnight(1) - clock.now);
  const mail = mailModel.getMailArr()!.find(({ title }) => title === '公会宝库奖励')!;
  // What the goals alone would bring, by item id. The filter below therefore leaves just the entry
  // that the treasure has added or raised.
  const ofGoals: Record<number, number> = { 17: 150, 1006: 5 };
  expect(mail.fj!.map(({ id }) => id)).toEqual(expect.arrayContaining([17, 1006]));
  // The treasure adds another item, or more of one.
  expect(mail.fj!.filter(({ id, count }) => count !== ofGoals[id])).toHaveLength(1);
  // The new day has treasures of its own.
  const { btnOpen } = pageOf<GuildBossTreasureView>(ui.popup(GuildBossRwdView));
  expect(btnOpen.label).toBe('开启宝库(2)');
});

test('the guild boss has a red dot until the treasures are opened and the goals claimed', () => {
  // With no called boss, and none of the items that calls cost, the dot can come just from the
  // treasures and the goals.
  game.player.send(6202, { boss: null, calls: [] });
  for (const { cost } of config.guildBoss.list) game.hold(costs(cost)[0]!.key, 0);
  const hasDot = (): boolean => redMgr.getKeyState(GuildRed.boss);
  expect(hasDot()).toBe(true);
  for (const { id } of config.guildBossGoal.list) netSender.c_11903(1, id);
  // The goals are claimed, but unopened treasures keep the dot.
  expect(hasDot()).toBe(true);
  // The loop can end because each answer is in the model before the next check.
  while (boss.hasTreasureCount()) netSender.c_11903(2, 0);
  expect(hasDot()).toBe(false);
});

test('damage goals can be claimed once, and the number of openings left is never below zero', () => {
  const popup = ui.popup(GuildBossRwdView, { tab: 1 });
  const { lstRank } = pageOf<GuildBossStandardView>(popup);
  const [done, , next] = [0, 1, 2].map((i) => lstRank.rowAt(i) as GuildBossStandardRender);
  // The first goal fills the bar. A width of 40 out of 154 stands for about 26 percent of the
  // third goal.
  expect([done!.imgValue.width, next!.imgValue.width, next!.btnGet.label]).toEqual([154, 40, '未达标']);
  game.tap(done!.btnGet);
  game.tap(next!.btnGet);
  // The tap on the unreached goal gives a message, so a single request has gone out.
  expect([done!.imgGeted.visible, game.sentOf('c_11903'), game.toasts]).toEqual([
    true,
    [['c_11903', 1, 1]],
    ['未达标'],
  ]);
  // Four openings used out of one give -3, which the page has to show as 0.
  game.player.send(11_901, { level: 1, hurt: 0, claimedGoals: [], familyLotteryCount: 1, lotteryCount: 4 });
  game.tap(popup.tabBtn.getTabBtn(0)!);
  expect(pageOf<GuildBossTreasureView>(popup).lblCount.text).toBe('剩余次数：0');
});

test('the trial goes on in waves; points buy buffs, which grow dearer, up to their limit', async () => {
  const page = ui.show(FamilySLView);
  const before = familySLModel.getBaseInfo()!;
  game.tap(page.btnFight);
  const view = ui.getViewByName(FamilySLFightView)!;
  game.tap(view.lstBuff.rowAt(2)!);
  const first = ui.getViewByName(FamilySLBuyBuffView)!;
  expect([first.lblCost.text, first.nextBuff.visible]).toEqual(['是否花费20积分提升锋芒毕露等级', false]);
  // The tick switches to quick buying, so the next tap on the row sends its request without a
  // popup.
  game.tap(first.btnCheck);
  game.tap(first.btnBuy);
  expect([first.stage, familySLModel.getMyBuffInfoById(TrialBuff.edge)?.count]).toEqual([null, 1]);
  game.tap(view.lstBuff.rowAt(2)!);
  const own = [{ buffId: TrialBuff.edge, count: 5 }];
  expect(game.sentOf('c_5903')).toHaveLength(2);
  const offer = config.guildChallengeBuff.get(TrialBuff.edge)!;
  // `own.slice(1)` is empty, so the first level is on offer. It costs 20, and 19 points are one
  // too few.
  game.player.send(5913, { familyBuffs: null, myBuffs: own.slice(1), points: 19 });
  expect([familySLModel.buyFamliySLBuff(offer), game.toasts.at(-1)]).toEqual([false, '积分不足']);
  game.player.send(5913, { familyBuffs: null, myBuffs: own, points: 999 });
  const full = ui.popup(FamilySLBuyBuffView, { params: [offer] });
  // The price grows by 10 with each level bought: 20 + 5 * 10 = 70. It is still shown at the
  // limit, where no purchase is left.
  expect([full.lblTimes.text, full.lblCost.text]).toEqual([
    '剩余购买次数：0/5',
    '是否花费70积分提升锋芒毕露等级',
  ]);
  // There are points enough here, so it is the limit that refuses.
  expect([familySLModel.buyFamliySLBuff(offer), game.toasts.at(-1)]).toEqual([false, '购买次数已达上限']);
  full.close();

  slay();
  game.frames(500);
  expect(view.txtWave.text).not.toBe('第1波');
  scene().end();
  // Read before the result is closed, to be compared with what the day's score gains.
  const won = familySLModel.scene!.score;
  (await fightResult(game)).close();
  const { score, familyExerciseTimes } = familySLModel.getBaseInfo()!;
  expect([score - before.score, familyExerciseTimes]).toEqual([won, before.familyExerciseTimes - 1]);
});

test.each([
  ['might', '对怪增伤+5%', 5],
  ['bulwark', '对怪减伤+4%', -4],
  ['edge', '对怪增伤+10%', 10],
] as const)('the trial buff "%s" says %s and changes the damage by %i%%', (buff, text, percent) => {
  netSender.c_5900();
  const { description, monsters } = scene();
  const hero = scene().fighterOf(game.player)!;
  // The sign picks the direction: a positive buff raises the hero's blow against a monster, a
  // negative one weakens the monster's blow against him.
  const [actor, target] = percent > 0 ? [hero, monsters[0]!] : [monsters[0]!, hero];
  // From a base of 100, the difference in damage is the percentage itself.
  const damage = () => description.hurtOf!(actor, target, 100);
  const before = damage();
  netSender.c_5903(TrialBuff[buff]);
  // The text that floats up is the newest child of the main layer.
  const float = ui.mainLayer.children.at(-1) as Label;
  expect([float.text, Math.round(damage() - before)]).toEqual([text, percent]);
});

test('a buff of the invasion changes the damage as it says', () => {
  netSender.c_5604();
  const { description, monsters } = scene();
  const hero = scene().fighterOf(game.player)!;
  const damage = (): number => description.hurtOf!(monsters[0]!, hero, 100);
  expect(damage()).toBe(100);
  slay();
  // The fallen wave has left a buff, which the test reads from the client's model and compares
  // with the host's damage.
  const [{ buffId, count }] = activity.buffList as [FamilyTrialBuff];
  expect([buffTexts(buffId, count).desc, damage()]).toEqual(['受到的伤害降低5%', 95]);
});

test('the price of a shared buff rises when other members buy it', () => {
  netSender.c_5900();
  const offer = config.guildChallengeBuff.get(TrialBuff.might)!;
  const view = ui.popup(FamilySLBuyBuffView, { params: [offer] });
  const price = (): string => /\d+/.exec(view.lblCost.text)![0];
  const before = price();
  // The two levels belong to the guild and the player has bought none himself, yet his price rises
  // by twice the extra cost.
  game.player.send(5913, { familyBuffs: [{ buffId: offer.id, count: 2 }], myBuffs: null, points: 99 });
  expect([before, price()]).toEqual([offer.cost, offer.cost + 2 * offer.extraCost].map(String));
});

test('a goddess comes for diamonds, longer with the right buff, and leaves again', () => {
  netSender.c_5900();
  const view = ui.getViewByName(FamilySLFightView)!;
  const diamonds = countOf(game.player, 1);
  // Bought before the call, because this buff lengthens the goddess's stay; the popup then offers
  // 50 seconds.
  for (let i = 0; i < 2; i++) netSender.c_5903(TrialBuff.grace);
  game.tap(view.lstGod.rowAt(1)!);
  const popup = ui.getViewByName(FamilySLCallView)!;
  expect([popup.lblCost.text, popup.imgGod.source]).toEqual([
    '消耗80钻石召唤冰霜女神，助战50秒',
    'gh_ghsl_nszh_02_jpg',
  ]);
  game.tap(popup.btnCall);
  const names = () => scene().all.map(({ name }) => name);
  expect([diamonds - countOf(game.player, 1), names().includes('冰霜女神'), popup.stage]).toEqual([
    80,
    true,
    null,
  ]);
  // While she is there, another tap shows a message instead of the popup.
  game.tap(view.lstGod.rowAt(1)!);
  expect(game.toasts.at(-1)).toBe('女神正在助战');
  // Two seconds more than her stay.
  game.frames(52 * SECOND);
  expect(names()).not.toContain('冰霜女神');
});

test('the trial sends a player without a guild to the guilds that he can join', () => {
  // The message names the player himself as the member who goes, which leaves him without a guild.
  game.player.send(3209, { memberId: userModel.playerid });
  const view = ui.show(FamilySLView);
  game.frames(500);
  // The trial's page has left the stage, and the view with the guilds stands there instead.
  expect([!!view.stage, !!ui.getViewByName('FamilyMyApplyView')?.stage]).toEqual([false, true]);
});

test('a box of the trial can be claimed once, from its score on', () => {
  const { lstBox } = ui.show(FamilySLView);
  // The first box is tapped twice and the eighth is out of reach of the score, so one request goes
  // out and the other taps just show contents.
  for (const i of [0, 0, 7]) game.tap(lstBox.rowAt(i)!);
  expect([game.sentOf('c_5904'), familySLModel.getBaseInfo()!.rewardedBoxes]).toEqual([[['c_5904', 1]], [1]]);
});
