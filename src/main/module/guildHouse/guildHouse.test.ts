/*
 * Plays through the guild screens as a user would: tests open a page, tap its buttons and read its
 * labels, while a game server within the same process answers. Because client and server share the
 * process, a test can also change the server's records, send a message as the server, hold an
 * answer back or move the clock. The helpers below open pages and measure changes in item counts,
 * so most expectations are differences and don't depend on what the profile owns.
 */
import { Module } from '#core/jumps/modules';
import type { List } from '#engine';
import { expect, test } from 'vitest';
import { guildRecordOf, lastSeen } from '#host/server/guild/records';
import { storeBoxes } from '#host/server/guildHouse/guildHouse';
import { roleOf } from '#host/server/login';
import { setLevel, testSetters } from '#host/server/player';
import { clock, DAY, MINUTE } from '#host/world/clock';
import type { MailInfo } from '#protocol/mail';
import type { SharedGift } from '#protocol/sharedGift';
import { useGame } from '#test/game';
import { guest } from '#test/guest';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import type { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { familyModel, GuildRed, HousePage, Post } from '#module/guild/FamilyModel';
import type { FamilyActRender } from './FamilyActRender.ts';
import type { FamilyActView } from './FamilyActView.ts';
import { FamilyBoxRwdView } from './FamilyBoxRwdView.ts';
import { type FamilyDonateRender, FamilyDonateView } from './FamilyDonateView.ts';
import type { FamilyGuideSkillView } from './FamilyGuideSkillView.ts';
import type { FamilyHouseBoxRender, FamilyHouseBoxView } from './FamilyHouseBoxView.ts';
import type { FamilyHouseLogRender, FamilyHouseLogView } from './FamilyHouseLogView.ts';
import type { FamilyHousePacketView } from './FamilyHousePacketView.ts';
import { FamilyHouseView } from './FamilyHouseView.ts';
import type { FamilyHuZhuRender, FamilyHuZhuView } from './FamilyHuZhuView.ts';
import { FamilyLastHornorView } from './FamilyLastHornorView.ts';
import type { FamilyPersonSkillView } from './FamilyPersonSkillView.ts';
import type { FamilyTaskRender } from './FamilyTaskRender.ts';
import type { FamilyTaskView } from './FamilyTaskView.ts';
import { FamilyActivityView, FamilySkillView } from './hubs.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['guild'] });

const rowOf = <R>(list: List, index: number): R => list.rowAt(index) as R;
/**
 * Pages of the guild's house live inside one popup, which takes the page's number and exposes the
 * page it made.
 */
const house = <P extends Component>(page: number): P =>
  ui.popup(FamilyHouseView, { params: [page] }).page as P;

function open<P extends Component>(moduleId: number): P {
  linkModel.doLinkTo(moduleId);
  // Two module ids belong to the hub of skills and any other is looked up in the hub of
  // activities, so this helper works only for pages of these two hubs.
  const hub = [134, 136].includes(moduleId)
    ? ui.getViewByName(FamilySkillView)
    : ui.getViewByName(FamilyActivityView);
  return hub!.stackView.children[0] as P;
}
/** Returns a function that tells by how much the count of an item has changed since this call. */
function watch(id: number): () => number {
  // The count is taken now, so call this before the action to be measured.
  const before = itemModel.getCountById(id);
  return () => itemModel.getCountById(id) - before;
}

// The test expects null for the hub's stage, not undefined: the hub was created and has left the
// stage again.
test('a player without a guild is led to the list of guilds', () => {
  game.login('stocked');
  linkModel.doLinkTo(Module.guildActivities);
  game.frames(100);
  expect([
    ui.getViewByName(FamilyActivityView)?.stage,
    !!ui.getViewByName('FamilyMyApplyView')?.stage,
  ]).toEqual([null, true]);
});

// Item 17 is the contribution. The label promises 180 and the same amount must arrive, so text and
// payment are checked against each other.
test('the daily contribution, with what the skills add, is claimed once a day', () => {
  const row = rowOf<FamilyActRender>(open<FamilyActView>(Module.guildActivities).list, 2);
  const gained = watch(17);
  expect([row.lblreward.text, row.btnFight.showEffect]).toEqual(['每日贡献+180', true]);
  game.tap(row.btnFight);
  expect([gained(), row.btnFight.visible, row.limit.visible, row.img_get.visible]).toEqual([
    180,
    false,
    false,
    true,
  ]);
  // The row isn't fetched again: the open page must bring the button back by itself when the day
  // changes.
  game.skip(DAY);
  expect(row.btnFight.visible).toBe(true);
});

test('activities show the entries left, never below zero; for the trial the server sends those, for others the used ones', () => {
  const { list } = open<FamilyActView>(Module.guildActivities);
  game.player.send(3245, {
    counts: [
      { id: 1, count: 5 },
      { id: 3, count: 2 },
    ],
    status: 0,
  });
  // Five used entries out of two would leave -3, which is shown as 0. The trial's count of 2 is
  // already what is left and is shown unchanged.
  const [invasion, trial] = [0, 1].map((i) => rowOf<FamilyActRender>(list, i));
  expect([invasion!.limit.text, trial!.limit.text, invasion!.lblDesc.text]).toEqual([
    '0/2',
    '2/2',
    '每日时间  00:00-23:59',
  ]);
});

test('an activity says from which level on it can be played', () => {
  // One level below the 32 that the activity needs.
  setLevel(game.player, 31);
  const row = rowOf<FamilyActRender>(open<FamilyActView>(Module.guildActivities).list, 0);
  expect(row.limit.text).toBe('32级开启');
  game.tap(row.btnFight);
  // The refusal must come from the client: the toast names the level and the request never goes
  // out.
  expect([game.toasts, game.sent.some(([name]) => name === 'c_5604')]).toEqual([
    [expect.stringContaining('32')],
    false,
  ]);
});

test('no donations are left until the server has sent them', () => {
  // Clearing the map and holding back the answer keeps the view in the state before the first
  // reply, where it must not offer donations it doesn't know of.
  familyModel.donate.familyDonateMap = null;
  game.withhold('c_5701');
  const waiting = ui.popup(FamilyDonateView);
  expect(rowOf<FamilyDonateRender>(waiting.list, 0).lbl_nuns.text).toBe('0/3');
});

test('donations fill the fund up to the daily limit, and ask before they take diamonds', async () => {
  const view = ui.popup(FamilyDonateView);
  const [gold, diamonds] = [0, 1].map((i) => rowOf<FamilyDonateRender>(view.list, i));
  const [fund, paid] = [watch(23), watch(1)];
  // The fourth tap exceeds the limit of three. Three donations of 50 make the 150 expected below.
  for (let i = 0; i < 4; i++) game.tap(gold!.btn_goto);
  expect([fund(), gold!.lbl_nuns.text, gold!.btn_goto.showEffect]).toEqual([150, '0/3', false]);
  game.tap(diamonds!.btn_goto);
  expect(await game.answer(true)).toBe('捐献需要扣除钻石x50，确定继续吗?');
  // The diamond donation adds 200 to the 150 and costs 50 diamonds, and the label must agree with
  // the model's total.
  expect([fund(), paid(), view.lblZJ.text]).toEqual([350, -50, String(familyModel.familyInfo!.fund)]);
});

test('nobody is asked for diamonds for a donation that is used up', () => {
  const diamonds = rowOf<FamilyDonateRender>(ui.popup(FamilyDonateView).list, 1);
  // The second donation has id 2. Its progress is set well past the limit, so the tap must end in
  // the toast before any question is asked.
  game.player.send(5702, { familyTasks: [{ taskId: 2, progress: 5 }] });
  game.tap(diamonds.btn_goto);
  expect(game.toasts).toEqual(['今日次数已用完']);
});

test('the donation that fills the bar raises the guild', () => {
  // Leaves the fund 50 short of the bar's end, just what one gold donation adds.
  guildRecordOf(game.player)!.fund = familyModel.getFundProgress()[1] - 50;
  const { list, lblLvl } = ui.popup(FamilyDonateView);
  game.tap(rowOf<FamilyDonateRender>(list, 0).btn_goto);
  expect(lblLvl.text).toBe('9级');
});

test('a finished task gives points, which open the next box', () => {
  const { list, listNodes, lblPoints } = open<FamilyTaskView>(Module.guildTasks);
  game.tap(listNodes.rowAt(1)!);
  const box = ui.getViewByName(FamilyBoxRwdView)!;
  // With no points yet, the second box can be looked at but not claimed.
  expect([box.imgNo.visible, box.btnGet.visible]).toEqual([true, false]);
  box.close();
  game.tap(rowOf<FamilyTaskRender>(list, 0).btnGo);
  // Claiming gives the 50 points and moves the task behind the unclaimed ones, which is why it is
  // now looked for at index 5 instead of 0.
  expect([lblPoints.text, rowOf<FamilyTaskRender>(list, 5).imgYwc.visible]).toEqual(['50', true]);
  const books = watch(1029);
  game.tap(listNodes.rowAt(1)!);
  // The closed popup is opened again as the same object, so the box found earlier can still be
  // tapped.
  game.tap(box.btnGet);
  expect([books(), box.stage]).toEqual([2, null]);
  // Points belong to the day and start from 0 after it.
  game.skip(DAY);
  expect(lblPoints.text).toBe('0');
});

test('an officer gives the selected box to a member, and the log shows it', () => {
  const page = house<FamilyHouseBoxView>(HousePage.boxes);
  const row = rowOf<FamilyHouseBoxRender>(page.list, 0);
  // No box is selected yet, so the tap only brings the toast.
  game.tap(row.btn_assign);
  expect(game.toasts).toEqual(['请先选择道具']);
  game.tap(page.listBoxes.rowAt(2)!);
  // Three quick taps may hand out one box only. The first uses up the selection, so two boxes
  // remain and boxInfo is null.
  for (let i = 0; i < 3; i++) game.tap(row.btn_assign);
  expect([page.listBoxes.itemCount, familyModel.boxInfo]).toEqual([2, null]);
  // As a plain member, the player loses the button for assigning; the page is read again after the
  // change.
  testSetters['post']!(game.player, Post.member);
  expect(rowOf<FamilyHouseBoxRender>(page.list, 0).btn_assign.visible).toBe(false);
  const { listLog } = house<FamilyHouseLogView>(HousePage.log);
  const lines = [0, 4].map((i) => rowOf<FamilyHouseLogRender>(listLog, i).lbl_des.text);
  expect(lines[0]).toContain(`[副会长]${userModel.name}分配了[会长]樱花落尽`);
  expect(lines[1]).toContain('<b>南瓜');
});

/** Another player in the guild. `store` puts boxes into its house, and returns how many each of both has got so far. */
function withMate(post: number) {
  const { player: mate } = guest('Bob', 100);
  // Writes straight into the server's role, so the mate joins without applying.
  Object.assign(roleOf(mate), { guild: roleOf(game.player).guild, post });
  // Boxes reach a member as mail. Picks out the mails with the title for guild boxes and gives the
  // item id of the first attachment of each, the player's list first and the mate's second.
  const received = (): number[][] =>
    [game.player, mate].map((player) =>
      player
        .part('mail', () => ({ mails: [] as MailInfo[] }))
        .mails.filter(({ title }) => title === '公会宝箱')
        .map(({ fj }) => fj![0]!.id),
    );
  const store = (boxes: string): number[] => {
    // Takes boxes as id and count, such as 1102:1,1104:1, and puts them into the guild's record on
    // the server without any boss being fought.
    storeBoxes(guildRecordOf(game.player)!, boxes);
    return received().map(({ length }) => length);
  };
  return { mate, received, store };
}

test('where robots lead a guild, players get its boxes before them, in turn, and each gets all kinds', () => {
  const { received, store } = withMate(Post.member);
  // The player is still an officer here, so the box stays in the house for him to assign.
  expect(store('1103:1')).toEqual([0, 0]);
  testSetters['post']!(game.player, Post.member);
  // With no player left as officer, the waiting box and the new one are both handed out, one to
  // each player.
  expect(store('1103:1')).toEqual([1, 1]);
  const { boxes, boxLogs } = familyModel.house;
  expect(boxes).toEqual([]);
  expect(boxLogs.map(({ receiver }) => receiver)).toEqual(expect.arrayContaining(['Bob', userModel.name]));
  // Two more boxes, stored one at a time, must again end up evenly spread.
  store('1103:1');
  expect(store('1103:1')).toEqual([2, 2]);
  // Fifteen rounds with one box of both kinds. If the turns went strictly by position, one player
  // could get the same kind each time; both must end up with both kinds.
  for (let i = 0; i < 15; i++) store('1102:1,1104:1');
  for (const ids of received()) expect(ids).toEqual(expect.arrayContaining([1102, 1104]));
});

test('the boxes of a guild wait for an officer who is offline, but not for one who has been away for a week', () => {
  // The mate is now the only player who is an officer, since the game's own player becomes a plain
  // member.
  const { mate, store } = withMate(Post.vice);
  testSetters['post']!(game.player, Post.member);
  expect(store('1103:1')).toEqual([0, 0]);
  // Cuts the connection and notes the present time as last seen, from which the week is counted.
  mate.connection = null;
  lastSeen(mate).time = clock.now;
  // After six days the boxes still wait; the further day below completes the seven, and they are
  // handed out.
  game.skip(6 * DAY);
  expect(store('1103:1')).toEqual([0, 0]);
  game.skip(DAY);
  expect(store('1103:1')).toEqual([1, 1]);
});

test('the list of receivers keeps its order while members come and go online', () => {
  const { list } = house<FamilyHouseBoxView>(HousePage.boxes);
  const order = (): number[] => [0, 1, 2].map((i) => rowOf<FamilyHouseBoxRender>(list, i).data.id);
  const before = order();
  const first = rowOf<FamilyHouseBoxRender>(list, 0).data;
  // The server reports the first member as logged out. The model's sorting must change, which
  // proves the event arrived, but the open list must not, or a tap could hit another member.
  game.player.send(3214, { info: { ...first, logouttime: 1 } });
  expect(familyModel.getSortedMembers()[0]!.id).not.toBe(first.id);
  expect(order()).toEqual(before);
});

test('each red packet gives the player one share, including his own packet', async () => {
  const { btnGrab, btnSend } = house<FamilyHousePacketView>(HousePage.packets);
  const diamonds = watch(1);
  // Sending a packet costs 100 diamonds, once the question is answered.
  game.tap(btnSend);
  await game.answer(true);
  // One tap more than there are packets to take from: three give a share and the fourth brings the
  // toast.
  for (let i = 0; i < 4; i++) game.tap(btnGrab);
  const shares = familyModel.house.packets.map(({ taken }) => taken);
  expect(shares.filter((share) => share > 0)).toHaveLength(3);
  // The sum starts at -100 for the packet sent, so the shares shown must equal the diamonds really
  // received.
  expect([diamonds(), game.toasts.at(-1)]).toEqual([
    shares.reduce((a, b) => a + b, -100),
    '暂时没有可以抢的红包',
  ]);
});

test('gifts that can be bought come first, and disappear when their time is over', () => {
  // Made 29 minutes ago, so each gift has one minute left. Each entry in claimers uses up one
  // share.
  const gift = (id: number, claimers: number[], familyId = familyModel.familyId): SharedGift => ({
    id,
    time: clock.now - 29 * MINUTE,
    name: '',
    head: 1,
    headFrame: 0,
    familyId,
    familyOrder: 1,
    level: 1,
    vipLv: 0,
    sex: 0,
    vipCard: 0,
    chatFrame: 0,
    param1: 0,
    param2: 0,
    rewardInfo: claimers.map((claimer) => ({ id: claimer, name: '', rewards: null })),
  });
  const { list } = house<FamilyHuZhuView>(HousePage.help);
  // Two shares each: the first gift is used up by others, the second was taken by the player, the
  // third is untouched and the fourth belongs to another guild.
  const giftVo = [gift(1, [8, 9]), gift(2, [userModel.playerid]), gift(3, []), gift(4, [], 7)];
  game.player.send(11_600, { rewardTimes: null, giftInfo: [{ type: 4, giftVo }] });
  const rows = [0, 1, 2].map((i) => rowOf<FamilyHuZhuRender>(list, i));
  // The claimable gift 3 comes first; 1 and 2 keep their order behind it. Gift 4 is left out, so
  // the list has three rows.
  expect(rows.map((row) => [row.data.info.id, row.lblGiftNum.text, row.imgRed.visible])).toEqual([
    [3, '2', true],
    [1, '0', false],
    [2, '1', false],
  ]);
  expect([list.itemCount, redMgr.getKeyState(GuildRed.helpGifts)]).toEqual([3, true]);
  game.skip(MINUTE);
  // Lets the rows' one-second loop run after the clock has moved, since no event announces the end
  // of a gift.
  game.frames(1100);
  const { lblEndTime, imgStatus, imgRed } = rows[0]!;
  expect([lblEndTime.text, imgStatus.source, imgRed.visible]).toEqual(['0', 'xsrw_bq_ygq_png', false]);
});

test('donations raise a guild skill, and the donor is listed', () => {
  const page = open<FamilyGuideSkillView>(Module.guildSkills);
  const power = userModel.combat;
  const [books, votes] = [watch(1029), watch(17)];
  game.tap(page.btnGx);
  expect(page.lbl_barNum.text).toBe('520/600');
  game.tap(page.btnJc);
  game.tap(page.btnJc);
  // Two donations of 50 take the bar from 520 to 620. The 600 needed are used for level 6 and the
  // 20 left over count towards the next 700.
  expect([books(), votes(), page.skillView.lblLvl.text, page.lbl_barNum.text]).toEqual([
    -2,
    -100,
    '6级',
    '20/700',
  ]);
  // The former level is kept as 5, and the new one must also raise the player's combat power.
  expect([familyModel.lastSkillLvl, userModel.combat > power]).toEqual([5, true]);
  game.tap(page.lbl_histroy);
  // The three taps appear as one donor with a count of 3, not as three entries.
  const donors = ui.getViewByName(FamilyLastHornorView)!.list.dataProvider!.source;
  expect(donors.at(-1)).toMatchObject({ name: userModel.name, count: 3, value: 100 });
});

// Covers both forms of the card at its edges: level 0, where the present effect is zero but the
// next is real, a level in between, and level 10, where no next one exists.
test.each([
  [2, 0, '公会贡献：0', '公会贡献：20'],
  [4, 2, '女神继承百分比：3%', '女神继承百分比：4.5%'],
  [4, 10, '女神继承百分比：15%', '已满级'],
  [1, 0, '0,0', '120,1500'],
  [1, 10, '1200,15000', '已满级'],
])('the card of skill %i at level %i', (skillid, level, now, next) => {
  const page = open<FamilyGuideSkillView>(Module.guildSkills);
  // At level 0 the server sends null instead of an empty list, so this case also checks that the
  // model copes with null.
  game.player.send(3253, { guildSkills: level ? [{ skillid, level }] : null, personSkills: null });
  game.tap(page.list.rowAt(skillid - 1)!);
  const { lbl_cur, lbl_nxt, listCur, listNxt } = page.skillView;
  // Reads the attribute values from the list's data, joined by commas, so that they can be
  // compared as text.
  const values = (list: List) =>
    list.dataProvider!.source.map((prop) => (prop as { value: number }).value).join();
  expect(lbl_cur.visible ? lbl_cur.text : values(listCur)).toBe(now);
  expect(lbl_nxt.visible ? lbl_nxt.text : values(listNxt)).toBe(next);
});

test('a personal skill is paid once for two quick taps', () => {
  const page = open<FamilyPersonSkillView>(Module.personalGuildSkills);
  const votes = watch(17);
  game.tap(page.list.rowAt(5)!);
  game.tap(page.btnUp);
  expect([votes(), page.lblName.text]).toEqual([-100, '会心修行 (1级)']);
  // Holding back the answer keeps the first request open while the second tap comes, so only one
  // request may go out.
  game.withhold('c_3259');
  game.sent.length = 0;
  game.tap(page.btnUp);
  game.tap(page.btnUp);
  expect(game.sent).toEqual([['c_3259', 8406]]);
});
