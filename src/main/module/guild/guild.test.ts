/*
 * Drives the guild's screens through a running game: it taps buttons, lets time pass, and then
 * reads labels, toasts, sent requests and the state of the models. Tests that log in as 'stocked'
 * start without a guild and go through the join screen, while those about members and applicants
 * use the guild of the 'late' profile. Server state is reached by three ways: messages pushed with
 * `game.player.send`, the server's handlers in `answers`, and `testSetters`. Where a test must
 * prove that nothing was sent, it empties `game.sent` just before the tap.
 */
import { Module } from '#core/jumps/modules';
import type { Label, List } from '#engine';
import { netSender } from '#pub';
import { expect, test } from 'vitest';
import { answers } from '#host/server/guild/guild';
import { admit } from '#host/server/guild/joining';
import { guildRecordOf } from '#host/server/guild/records';
import { answers as treasureAnswers } from '#host/server/guildPlays/treasure';
import { roleOf } from '#host/server/login';
import { testSetters } from '#host/server/player';
import { clock, DAY, HOUR, MINUTE } from '#host/world/clock';
import { rowsById } from '#host/world/tables';
import { useGame } from '#test/game';
import { guest } from '#test/guest';
import { withTable } from '#test/tables';
import { conditionValue } from '#core/conditions/conditionValues';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { chatAsks } from '#module/chat/chatAsks';
import { FamilyAlertView } from './FamilyAlertView.ts';
import { FamilyAppointView } from './FamilyAppointView.ts';
import { FamilyCreateView } from './FamilyCreateView.ts';
import type { FamilyMemberRender } from './FamilyMemberRender.ts';
import { FamilyMemberView } from './FamilyMemberView.ts';
import { familyModel, GuildRed, Post } from './FamilyModel.ts';
import { type FamilyMyApplyRender, FamilyMyApplyView } from './FamilyMyApplyView.ts';
import { FamilyNoticeView } from './FamilyNoticeView.ts';
import { type FamilyOtherApplyRender, FamilyOtherApplyView } from './FamilyOtherApplyView.ts';
import { FamilyPassView } from './FamilyPassView.ts';
import { familySLModel } from './FamilySLModel.ts';
import { FamilyView } from './FamilyView.ts';

const game = useGame(import.meta.dirname, { profile: 'late' });

const shown = (label: Label): string => label.text;
/**
 * The cast is unchecked: the caller has to name the renderer that the list really uses, and an
 * index that has a row.
 */
const rowOf = <R>(list: List, index: number): R => list.rowAt(index) as R;

/**
 * Goes through the same link as the game's menus, so it needs a player without a guild. With one,
 * the link shows FamilyView instead and the `!` would hide a missing view.
 */
function openJoinScreen(): FamilyMyApplyView {
  linkModel.doLinkTo(Module.guild);
  return ui.getViewByName(FamilyMyApplyView)!;
}
/**
 * The index is a place in the ranked list, the highest and richest guild first, not a guild's id.
 * The join screen is opened anew on each call.
 */
const applyTo = (index: number): void =>
  game.tap(rowOf<FamilyMyApplyRender>(openJoinScreen().list_fam, index).btn_apply);

/**
 * Takes the index from the model's sorted members, which fits the view as long as both use the
 * same order. It scrolls there before it asks for the row, since a list may have no renderer for a
 * row out of sight. A test that matches nobody gives index -1.
 */
function memberRow(has: (offer: number, id: number) => boolean): FamilyMemberRender {
  const { list } = ui.show(FamilyMemberView);
  const index = familyModel.getSortedMembers().findIndex(({ offer, id }) => has(offer, id));
  list.scrollToIndex(index, 0);
  return rowOf(list, index);
}
const leaderRow = (): FamilyMemberRender => memberRow((offer) => offer === Post.leader);

test("an accepted application replaces the list of guilds by the guild's hall", () => {
  game.login('stocked');
  const view = openJoinScreen();
  const row = rowOf<FamilyMyApplyRender>(view.list_fam, 0);
  expect(shown(rowOf<FamilyMyApplyRender>(view.list_fam, 2).lbl_famName)).toBe('<i>夜航 (3级)');
  game.tap(row.btn_apply);
  // The first guild examines its applicants, so right after the tap the application is merely
  // pending. The hall appears after the frames below, when the server has accepted.
  expect([row.btn_apply.label, familyModel.familyInfo]).toEqual(['已申请', null]);
  game.frames(6000);
  expect([view.stage, !!ui.getViewByName(FamilyView)?.stage]).toEqual([null, true]);
  expect([chatAsks.inGuild(), conditionValue('FLEVEL'), conditionValue('FDAY')]).toEqual([true, 8, 1]);
  // Item 23 is no stored item: its count is read from the guild's record, and so has to equal the
  // fund.
  expect(itemModel.getCountById(23)).toBe(familyModel.familyInfo!.fund);
});

test('a building has a red dot only while it has something to do', () => {
  const { btn3, btn4 } = ui.show(FamilyView);
  expect([btn3, btn4].map((building) => redMgr.isBound(building))).toEqual([true, false]);
});

test('a full guild has no button to apply; one that asks for more power tells the player', () => {
  game.login('stocked');
  const { list_fam } = openJoinScreen();
  // Both guilds share level 1, so that the fund alone decides their order, and a limit of 1e9 that
  // is beyond the player's power. They differ in size: 3 members leave room, 20 fill a guild of
  // this level.
  const guild = { fname: 'a', level: 1, leaderName: '', memberSize: 3, limit: 1e9, needCheck: 1 };
  game.player.send(3212, {
    familys: [
      { ...guild, id: 1, familyFund: 1 },
      { ...guild, id: 2, familyFund: 2, memberSize: 20 },
    ],
  });
  game.sent.length = 0;
  // The rows are in ranked order, not in the order sent: fund 2 comes before fund 1, so row 0 is
  // the full guild and row 1 the one that asks for too much power.
  const [full, strong] = [0, 1].map((i) => rowOf<FamilyMyApplyRender>(list_fam, i).btn_apply);
  game.tap(strong!);
  expect([full!.label, full!.enabled, game.toasts, game.sent]).toEqual(['满员', false, ['战斗力不足'], []]);
});

test('a founder pays once, leads his guild, gets applicants, and in the first week a gift', async () => {
  game.login('stocked');
  clock.day = 7;
  // Counted before the founding, so that the difference below is the whole price. A second payment
  // would make it 1600 instead of 800.
  const diamonds = itemModel.getCountById(1);
  game.tap(openJoinScreen().btn_create);
  const view = ui.getViewByName(FamilyCreateView)!;
  game.tap(view.btnCreate);
  expect(game.toasts).toEqual(['请先选择创建公会等级']);
  game.tap(view.grp2);
  view.input.text = '<b>新月';
  game.tap(view.btnCreate);
  await game.settle();
  // The tap on the button just asks; the guild is founded once the question is answered. The
  // question has to show the name with its `<b>` as typed, not as markup.
  expect(await game.answer(true)).toContain('[<b>新月]');
  expect(familyModel.familyInfo).toMatchObject({ name: '<b>新月', level: 2, offer: Post.leader });
  expect([diamonds - itemModel.getCountById(1), ui.popups]).toEqual([800, []]);
  game.frames(6000);
  expect(redMgr.getKeyState(GuildRed.applications)).toBe(true);
  game.skip(DAY);
  const { mails } = game.player.part('mail', () => ({ mails: [] as { title: string }[] }));
  // Filtered by title, as other mails may arrive on the same day. The length of 1 also rules out a
  // gift that is sent twice.
  expect(mails.filter(({ title }) => title === '会长礼包')).toHaveLength(1);
});

test('a player who leaves his guild keeps only its skills, and has to wait before he joins another', () => {
  // Kept from before he leaves, because the skills belong to the player: leaving clears the guild,
  // its members and its applicants, but must not touch these.
  const skills = familyModel.personSkills;
  game.tap(ui.show(FamilyMemberView).btn_fam_ext);
  game.tap(ui.getViewByName(FamilyAlertView)!.btnSure);
  expect(familyModel).toMatchObject({
    familyInfo: null,
    familyId: 0,
    famMemberInfo: [],
    otherMemberInfo: [],
  });
  expect([familyModel.personSkills, ui.isAllPnlClose()]).toEqual([skills, true]);
  const { grp, lblTime, btn_create } = openJoinScreen();
  expect([grp.visible, lblTime.text]).toEqual([true, '0:05:00']);
  game.tap(btn_create);
  const opensForm = !!ui.getViewByName(FamilyCreateView)?.stage;
  expect({ toasts: game.toasts, opensForm }).toEqual({
    toasts: ['冷却时间结束后才能创建公会'],
    opensForm: false,
  });
  // The second guild admits at once, as the end of this test shows. The null below therefore means
  // that the waiting time blocked him, not that an answer is still due.
  applyTo(1);
  expect(familyModel.familyInfo).toBeNull();
  game.skip(5 * MINUTE);
  // Skipping the time ends the wait, but the open screen needs some frames to notice it and hide
  // the countdown.
  game.frames(1100);
  expect(grp.visible).toBe(false);
  applyTo(1);
  expect(familyModel.familyInfo?.name).toBe('山海');
});

test('what a player has earned in a guild and not claimed comes by mail, also if he is no longer a member', () => {
  // With the goals claimed, only the treasures are left of the guild's boss.
  for (const id of rowsById('guildBossGoal').keys()) treasureAnswers!.c_11903!(game.player, 1, id);
  // Takes him out of the guild before the day ends, so that the rewards fall due when he is no
  // longer a member.
  testSetters['guild']!(game.player, 0);
  game.skip(DAY);
  const { mails } = game.player.part('mail', () => ({ mails: [] as { title: string }[] }));
  expect(mails.map(({ title }) => title)).toEqual(expect.arrayContaining(['公会任务奖励', '公会宝库奖励']));
});

test('a player reads what the officers decide about him, and nobody waits for the answer of a guild that has ended', () => {
  const [bob, cat] = [guest('Bob', 100), guest('Cat', 100)];
  const bobId = roleOf(bob.player).id;
  // A function, because each step below brings a new mail and the newest one has to be read again.
  const lastMail = () => bob.got(1905).at(-1)!.mails![0]!.message;
  answers!.c_3202!(bob.player, familyModel.familyId);
  netSender.c_3204(bobId, 0);
  expect(lastMail()).toBe('公会“云上之庭”没有通过你的申请。');
  // Puts Bob into the guild without an application, since the one he made was refused above.
  admit(guildRecordOf(game.player)!, bobId);
  netSender.c_3216(bobId, 4);
  expect(lastMail()).toBe(`${userModel.name}任命你为精英。`);
  netSender.c_3218(bobId);
  expect(lastMail()).toBe('你已被请离公会“云上之庭”。');
  answers!.c_3200!(bob.player, '新月', 1);
  answers!.c_3202!(cat.player, guildRecordOf(bob.player)!.guild.id);
  expect(cat.got(3203).at(-1)!.familyIds).toHaveLength(1);
  // Bob is the sole member of his guild, for Cat has merely applied. When he leaves, the guild
  // ends and her open application has to vanish from her list.
  answers!.c_3208!(bob.player);
  expect(cat.got(3203).at(-1)!.familyIds).toEqual([]);
});

test('members are sorted by presence, post and donations; officers can only expel lower ranks', async () => {
  // Turns each member into [online, post, fund], where a larger number belongs further up.
  // Comparing these keys with their own sorted copy leaves members with equal keys free to stand
  // in either order.
  const keys = familyModel.getSortedMembers().map((one) => [one.logouttime ? 0 : 1, one.offer, one.fund]);
  expect(keys).toEqual([...keys].sort((a, b) => b[0]! - a[0]! || b[1]! - a[1]! || b[2]! - a[2]!));
  const peer = memberRow((offer, id) => offer === Post.vice && id !== userModel.playerid);
  expect([peer.btn_kick.visible, peer.btn_appoint.visible]).toEqual([false, false]);
  const { id } = familyModel.famMemberInfo.find(({ name }) => name === '<b>南瓜')!;
  game.tap(memberRow((_, other) => other === id).btn_kick);
  expect(await game.answer(true)).toBe('确认将[<b>南瓜]请离公会吗？');
  expect(familyModel.famMemberInfo.some((one) => one.id === id)).toBe(false);
});

test('an officer can give posts below his own, unless they are full', () => {
  testSetters['post']!(game.player, Post.leader);
  // Both are picked before anything changes, since the first one drops out of this list once he is
  // appointed.
  const [first, second] = familyModel.getOfferMembers(Post.member);
  const view = ui.popup(FamilyAppointView, { params: [first!] });
  // A hidden box gives false instead of its label, so one comparison covers both what is offered
  // and what is not.
  const labels = [view.select1, view.select2, view.select3, view.select4].map(
    (box) => box.visible && box.label,
  );
  expect(labels).toEqual(['副会长(1/2)', '长老(0/4)', '精英(0/8)', false]);
  // Two taps in a row: the later choice replaces the earlier one, so he becomes vice leader and
  // not elder.
  game.tap(view.select2);
  game.tap(view.select1);
  game.tap(view.btnSure);
  expect(familyModel.getOfferMembers(Post.vice).map(({ id }) => id)).toContain(first!.id);

  // The first appointment raised the vice leaders from 1 to 2 of 2. The second member therefore
  // meets a full post, and the view must refuse without sending a request.
  ui.popup(FamilyAppointView, { params: [second!] });
  game.sent.length = 0;
  game.tap(view.select1);
  game.tap(view.btnSure);
  expect([game.toasts, game.sent]).toEqual([['该职位人数已满'], []]);
});

test('the leader passes his post on to a vice leader', () => {
  testSetters['post']!(game.player, Post.leader);
  game.tap(leaderRow().btn_leader);
  const view = ui.getViewByName(FamilyPassView)!;
  game.tap(view.btn_ok);
  expect([view.checkbox2.visible, game.toasts]).toEqual([false, ['请选择要传位的副会长']]);
  game.tap(view.lbl_name1);
  game.tap(view.btn_ok);
  // The old leader drops to an ordinary member; he does not trade places with the vice leader.
  expect(familyModel.familyInfo).toMatchObject({ offer: Post.member, leaderName: view.lbl_name1.text });
});

test.each([
  ['online', undefined, false],
  ['away for less than a week', 7 * DAY - MINUTE, false],
  ['away for a week', 7 * DAY, true],
])('a leader who is %s', (_, away, canBeImpeached) => {
  const row = leaderRow();
  // A `logouttime` of 0 means online, which the undefined case turns into. The other two stand on
  // both sides of the limit: one minute short of seven days, and seven days exactly.
  game.player.send(3214, { info: { ...row.data, logouttime: away ? clock.now - away : 0 } });
  const { list } = ui.getViewByName(FamilyMemberView)!;
  // The index is looked up again because the message may have moved him: a leader who is away
  // sorts behind everybody online, and the old row may now show someone else.
  const index = familyModel.getSortedMembers().findIndex(({ offer }) => offer === Post.leader);
  expect(rowOf<FamilyMemberRender>(list, index).btn_leader.visible).toBe(canBeImpeached);
});

test('a member who impeaches an absent leader takes his place', async () => {
  game.login('stocked');
  applyTo(2);
  game.tap(leaderRow().btn_leader);
  expect(await game.answer(true)).toBe('是否消耗200钻石弹劾会长？');
  expect(familyModel.familyInfo?.offer).toBe(Post.leader);
});

// A text that is no number counts as 0.
test.each([
  ['12000', 12_000],
  ['many', 0],
])('the join settings survive arriving applications and are sent on closing: %s', (typed, limit) => {
  const view = ui.popup(FamilyOtherApplyView);
  const members = familyModel.famMemberInfo.length;
  view.powerInput.text = typed;
  game.tap(view.fam_checkBox);
  // Sends the same applicants once more, which redraws the view. The typed power and the tapped
  // box must outlast that.
  game.player.send(3205, { applies: familyModel.otherMemberInfo });
  game.tap(rowOf<FamilyOtherApplyRender>(view.list_other, 0).btnAgree);
  // Row 0 again, but another applicant: the one accepted above has left the list and the next has
  // moved up. Of three applicants, one is left.
  game.tap(rowOf<FamilyOtherApplyRender>(view.list_other, 0).btnRefuse);
  expect([view.list_other.itemCount, familyModel.famMemberInfo.length]).toEqual([1, members + 1]);
  view.close();
  expect(game.sent.at(-1)).toEqual(['c_3230', limit, 1]);
});

test("an applicant's level names his job stage, as all lists of players do", () => {
  const { list_other } = ui.popup(FamilyOtherApplyView);
  expect(rowOf<FamilyOtherApplyRender>(list_other, 0).lblLevel.text).toBe('4阶98级');
});

test('a double tap accepts one applicant, and not the next one who moves up', () => {
  const { list_other } = ui.popup(FamilyOtherApplyView);
  const [first, ...others] = familyModel.otherMemberInfo;
  // The second tap lands where the next applicant now stands. The list must equal `others`
  // exactly, so that a second acceptance would show.
  game.doubleTap(rowOf<FamilyOtherApplyRender>(list_other, 0).btnAgree);
  expect(familyModel.otherMemberInfo).toEqual(others);
  expect(familyModel.famMemberInfo).toContainEqual(expect.objectContaining({ id: first!.id }));
});

test('saving the join settings keeps what another officer has changed meanwhile', () => {
  const view = ui.popup(FamilyOtherApplyView);
  const guild = familyModel.familyInfo!;
  // Keeps the guild's id, as another id would count as a change of guild and close the popup. The
  // tap then turns autoJoin from 1 to 0.
  game.player.send(3201, { family: { ...guild, info: null, joinLimitPower: 700, autoJoin: 1 } });
  game.tap(view.fam_checkBox);
  game.player.send(3201, { family: { ...guild, info: null, joinLimitPower: 800, autoJoin: 1 } });
  view.close();
  // The power was not edited here, so the later 800 is sent and not the 700 that the view had
  // first. The box was tapped, so its 0 wins over the 1 that arrived.
  expect(game.sent.at(-1)).toEqual(['c_3230', 800, 0]);
});

test('a player who changes his guild during a lost connection sees nothing of the old one', () => {
  ui.popup(FamilyOtherApplyView);
  const guild = familyModel.familyInfo!;
  // Another id makes the model leave the old guild first, which empties both lists and closes the
  // popups, before it takes the new record.
  game.player.send(3201, { family: { ...guild, id: 7, name: '新', info: null } });
  expect(familyModel).toMatchObject({ familyId: 7, famMemberInfo: [], otherMemberInfo: [] });
  expect(ui.popups).toEqual([]);
});

test('the notice is saved as it was typed, with its lines', async () => {
  const view = ui.popup(FamilyNoticeView);
  view.txtinput.text = ' <u>八点</u>集合\n第二行 ';
  game.tap(view.btn_ok);
  await game.settle();
  // Blanks at both ends are cut off, while the tags and the line break inside stay.
  expect(familyModel.familyInfo?.notice).toBe('<u>八点</u>集合\n第二行');
});

test.each([
  [0, false],
  [11, true],
  [13, true],
  [14, false],
])('a trial from 22:00 to 02:00, %i hours after noon', (hours, isOpen) => {
  // The times are minutes of the day: 1320 is 22:00 and 120 is 02:00. Hour 11 is 23:00, with 2 +
  // 24 - 23 = 3 hours left; hour 13 is 01:00, with one left; hour 14 is 02:00 sharp, when it is
  // closed already.
  withTable('guildActivity', [{ ...config.guildActivity.get(3)!, openTime: 1320, endTime: 120 }]);
  game.skip(hours * HOUR);
  expect(familySLModel.checkIsOpen()).toBe(isOpen);
});

test("a buff's new count is added to its first one, not to the last one", () => {
  familySLModel._fightInfo.familyInitBuffs = [{ buffId: 1, count: 2, initCount: 2 }];
  const own = { myBuffs: null, points: 0 };
  game.player.send(5913, { ...own, familyBuffs: [{ buffId: 1, count: 1 }] });
  game.player.send(5913, {
    ...own,
    familyBuffs: [
      { buffId: 2, count: 4 },
      { buffId: 1, count: 3 },
    ],
  });
  // Buff 1 began with 2, and the last message says 3, so it has 2 + 3 = 5. Adding to the 3 that
  // the first message had made would give 6. Buff 2 had no first count and keeps its 4.
  const counts = [
    { buffId: 1, count: 5 },
    { buffId: 2, count: 4 },
  ];
  expect(familySLModel.familyBuffs()).toEqual(counts);
  expect(familySLModel._fightInfo.familyInitBuffs).toMatchObject(counts);
});

test('the guild boss has a red dot while one is called or can be called', () => {
  const { boss } = familyModel;
  withTable('guildBoss', [{ id: 1, cost: '1029:9999', portGroupId: 0 }]);
  boss.callBoss = null;
  expect(boss.getFamilybossRed()).toBe(true);
  game.player.send(3245, { counts: [{ id: 6, count: 3 }], status: 0 });
  expect(boss.getFamilybossRed()).toBe(false);
  // The counts from the message above still forbid a call, so this dot can come from the called
  // boss alone.
  boss.callBoss = { bossId: 1, endTime: 0, rate: 100 };
  expect(boss.getFamilybossRed()).toBe(true);
});
