/*
 * Checks marriage from the server's records to the texts on the screen, with client and host
 * running in one process. A test drives them by taps, by client messages through `netSender`, by
 * host handlers in `answers` for other players, or by server messages that `game.player.send`
 * pushes to the client. A pushed message changes only what the client knows, so tests about the
 * host's rules set its roles or use guests instead. Client messages named in `withhold` can still
 * be counted with `fieldsOf`.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { type DisplayObject, Ev } from '#engine';
import { app, AppConfig, lanTxt, netSender, observer } from '#pub';
import type { WedWallEntry } from '#protocol/marriage';
import type { Msg } from '#protocol/wire';
import { MarriageNotice } from '#host/content/marriage';
import type { Player } from '#host/Player';
import { roleOf } from '#host/server/login';
import { answers, marriageOf } from '#host/server/marriage/marriage';
import { couplesOf } from '#host/server/marriage/singles';
import { enterPlay, testSetters } from '#host/server/player';
import { clock, DAY } from '#host/world/clock';
import { personOf } from '#host/world/people';
import { useGame } from '#test/game';
import { guest } from '#test/guest';
import { withTable } from '#test/tables';
import { tipFacts } from '#common/tips/tipFacts';
import { PLAY_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { mainAsks } from '#core/mainScreen/asks';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import type { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { chatAsks } from '#module/chat/chatAsks';
import { friendAsks } from '#module/friend/friendAsks';
import { lcenterBtnModel } from '#module/main/LittleCenterBtnModel';
import { MainCenterLittleView } from '#module/main/MainCenterLittleView';
import { MARRIAGE_CHANGED } from './events.ts';
import { MakeMargeTipsView, MakeMargeView } from './MakeMargeView.ts';
import { marriageActiveModel } from './MarriageActiveModel.ts';
import { type MarriageActiveRender, MarriageActiveView } from './MarriageActiveView.ts';
import { MarriageGiftView } from './MarriageGiftView.ts';
import { type MarriageLverInfoRender, MarriageLoveInfoView } from './MarriageLoveInfoView.ts';
import { marriageRechargeModel } from './MarriageRechargeModel.ts';
import { marriageWallModel } from './MarriageWallModel.ts';
import { WedBreakView } from './WedBreakView.ts';
import { type WeddingGiftRender, WeddingGiftView } from './WeddingGiftView.ts';
import type { WeddingView } from './WeddingView.ts';
import type { WedLoveView } from './WedLoveView.ts';
import { WedMainView } from './WedMainView.ts';
import { wedModel, WedRed } from './WedModel.ts';
import { WedNoticeAlertView } from './WedNoticeAlertView.ts';
import { type WedShowZfRender, WedShowZfView } from './WedShowZfView.ts';
import { WedSuccessView } from './WedSuccessView.ts';
import type { WedNoticeRender, WedWallView } from './WedWallView.ts';
import { WedZhuFuView } from './WedZhuFuView.ts';

const game = useGame(import.meta.dirname);

/**
 * Tags of the hub's tabs, which are compared with `selectIndex` as well. They aren't consecutive:
 * 3 is not among them.
 */
const [WEDDING, LIFE, RING, WALL] = [0, 1, 2, 4];
const hub = (): WedMainView => ui.getViewByName(WedMainView)!;
/**
 * Unlocks the features, follows the link and lets the game run until the hub shows the page. The
 * type parameter is an unchecked cast, so the caller has to name the view that belongs to the
 * module.
 */
function open<Page>(moduleId: number = Module.marriage): Page {
  game.unlock();
  linkModel.doLinkTo(moduleId);
  game.frames(200);
  return hub().stackView.children[0] as Page;
}
/**
 * Hidden tabs remain in `items`, so only the visible ones are collected.
 */
const tabs = (): number[] => hub().tabBtn.items.flatMap(({ visible, tag }) => (visible ? [tag] : []));
const [FIRST, SECOND, THIRD] = [0, 1, 2];
/**
 * `indexOf` compares by identity: the entry must be the very object in the list's current data,
 * not an equal copy. Scrolling comes first, so that the row is in view when `rowAt` asks for it.
 */
function rowOf({ list }: WedWallView, entry: WedWallEntry): WedNoticeRender {
  const index = list.dataProvider!.source.indexOf(entry);
  list.scrollToIndex(index);
  return list.rowAt(index) as WedNoticeRender;
}

/**
 * The tag in the name reveals any text that would treat a player's name as markup. The level is in
 * the form the server sends: 3050 reaches the chat as 50.
 */
const partner = {
  playerId: 7,
  name: '<b>Bo',
  level: 3050,
  sex: 1,
  head: 1,
  headFrame: 0,
  chatFrame: 0,
  vipLv: 0,
  vipCard: 0,
  familyOrder: 0,
  channelId: '',
  blueDiamondInfo: null,
  showStand: null,
  wingId: 0,
};
/**
 * Gives the client a partner of whom the host knows nothing: 0 means engaged, 1 married. Only a
 * married couple has a ring, and both partners get the same one. A test that then needs the host
 * to act on the marriage must set it up there too.
 */
function join(holdWedding: number, ringLevel = 0): void {
  const ring = holdWedding ? { ringId: 1001, ringLevel, ringStage: 0 } : null;
  const marryTime = clock.now;
  game.player.send(8502, {
    target: partner,
    holdWedding,
    marryTime,
    ring,
    targetRing: ring,
    sendRingIds: [],
  });
}

test('of three players on the wall one accepts a proposal, one refuses it and one never answers', () => {
  const page = open<WedWallView>(Module.marriageWall);
  // The answer of a robot depends on its index in the world modulo 3: remainder 0 refuses, 1
  // accepts and 2 stays silent.
  const byManner = (manner: number): WedWallEntry =>
    wedModel.infos!.find(({ id }) => game.player.world.robots.findIndex((p) => p.id === id) % 3 === manner)!;
  const [refuses, accepts, silent] = [FIRST, SECOND, THIRD].map(byManner) as [
    WedWallEntry,
    WedWallEntry,
    WedWallEntry,
  ];
  // The one who accepts comes last, because the engagement leads the hub away from the wall.
  for (const entry of [silent, refuses]) game.tap(rowOf(page, entry).btn);
  game.frames(5000);
  expect([silent, refuses].map((entry) => rowOf(page, entry).btn.label)).toEqual(['已申请', '已被拒']);
  // Neither of these taps may send anything; each only adds its own message to the toasts.
  for (const entry of [silent, refuses]) game.tap(rowOf(page, entry).btn);
  // The refusal arrives while the frames run, so its toast comes before those of the two repeated
  // taps.
  expect(game.toasts).toEqual([`${refuses.name}婉拒了你的求婚`, lanTxt.k_1276, lanTxt.k_1332]);
  game.tap(rowOf(page, accepts).btn);
  game.frames(5000);
  expect(wedModel.target?.playerId).toBe(accepts.id);
  expect([hub().tabBtn.selectIndex, redMgr.getKeyState(WedRed.wedding)]).toEqual([WEDDING, true]);
  // One for each of the three players, so the repeated taps have sent none.
  expect(game.fieldsOf('c_8506')).toHaveLength(3);
});

// Silence blocks a new proposal for 5 × 60,000 = 300,000 ms, a refusal for a whole day.
test.each([
  ['without an answer', THIRD, '已申请', 5 * 60_000],
  ['after a refusal', FIRST, '已被拒', DAY],
])(
  'a proposal from outside the wall is confirmed; %s it can be made again after a while',
  (_name, manner, words, wait) => {
    const asked = open<WedWallView>(Module.marriageWall).list.dataProvider!.source.find(
      ({ id }: WedWallEntry) => game.player.world.robots.findIndex((p) => p.id === id) % 3 === manner,
    ) as WedWallEntry;
    // With the wall closed, no row is there to take note of the proposal, so the state has to come
    // from the host when the wall opens again.
    ui.closeAllModule();
    netSender.c_8506(asked.id);
    expect(game.toasts).toEqual([lanTxt.k_1276]);
    game.frames(5000);
    // Opens the wall anew each time and finds the entry by its id, because the object from the
    // first opening may have been replaced.
    const label = (): string => {
      const page = open<WedWallView>(Module.marriageWall);
      return rowOf(
        page,
        wedModel.infos!.find(({ id }) => id === asked.id)!,
      ).btn.label;
    };
    expect(label()).toBe(words);
    ui.closeAllModule();
    game.skip(wait);
    expect(label()).toBe(lanTxt.k_985);
  },
);

// The refusal uses up one proposal of this suitor, and the second answer must still find another.
// If refusing removed all that he has made, the target would stay unset.
test('somebody who proposes twice can be refused first and accepted then', () => {
  game.unlock();
  for (const words of ['一起冒险吧', '一起看星星吧']) netSender.c_8517(1, words);
  game.frames(5500);
  const { id } = marriageOf(game.player).suitors[0]!;
  netSender.c_8509(id, 0);
  netSender.c_8509(id, 1);
  expect(wedModel.target?.playerId).toBe(id);
});

test('a refused proposal names its reason: the same sex, or that the player has a partner himself', () => {
  const { sex } = personOf(game.player);
  const { robots } = game.player.world;
  const send = vi.spyOn(game.player, 'send');
  // This search starts at the front and the later one at the end, so the second proposal goes to
  // somebody other than the partner.
  const other = robots.find((person) => person.sex !== sex)!;
  netSender.c_8506(robots.find((person) => person.sex === sex)!.id);
  // Written straight into the host's role, without a message to the client. The second refusal
  // therefore has to come from the host's own check.
  roleOf(game.player).partner = other;
  netSender.c_8506(robots.findLast((person) => person.sex !== sex)!.id);
  const refusal = (noticeId: number) => [1024, { msg: { notice: { noticeId } } }];
  expect(send.mock.calls).toMatchObject([
    refusal(MarriageNotice.sameSex),
    refusal(MarriageNotice.hasPartner),
  ]);
});

test('of two players who propose to a third one, each gets an answer, and the news have one engagement', () => {
  const { id } = roleOf(game.player);
  const suitors = ['Bea', 'Cora', 'Dora'].map((name) => guest(name, 100));
  // All three get sex 1, because a proposal to somebody of the same sex is refused and would never
  // reach the player.
  const [bea, cora, dora] = suitors.map(({ player }) => Object.assign(roleOf(player), { sex: 1 }).id);
  answers!.c_8517!(suitors[0]!.player, 1, '<b>hi');
  expect(open<WedWallView>(Module.marriageWall).list.dataProvider!.source).toContainEqual(
    expect.objectContaining({ id: bea, msg: '<b>hi' }),
  );
  // After this message Dora's proposal is not listed among the suitors, and she gets no answer to
  // it.
  netSender.c_7111(dora!, 'Dora', 1, 0, 0, 0, 100);
  for (const { player } of suitors) answers!.c_8506!(player, id);
  // Cora asks a second time. She is told that she has asked already, and the suitors below still
  // hold her only once.
  answers!.c_8506!(suitors[1]!.player, id);
  expect(suitors[1]!.got(1024).at(-1)!.msg!.notice!.noticeId).toBe(MarriageNotice.asked);
  expect(marriageOf(game.player).suitors.map((suitor) => suitor.id)).toEqual([bea, cora]);
  netSender.c_8509(bea!, 1);
  expect(wedModel.target?.playerId).toBe(bea);
  // Accepting Bea answers Cora as well, with a 0. Dora's empty list shows that the answers go only
  // to listed suitors.
  expect(suitors.map(({ got }) => got(8511).map(({ select }) => select))).toEqual([[1], [0], []]);
  netSender.c_8579();
  expect(marriageWallModel.records.filter(({ womenName }) => womenName === 'Bea')).toHaveLength(1);
});

test('a proposal that a lost connection took off the screen is shown again, one that is still there only once', () => {
  const bea = guest('Bea', 100).player;
  roleOf(bea).sex = 1;
  answers!.c_8506!(bea, roleOf(game.player).id);
  // Closing the queue itself answers nothing, so the proposal stays open at the host. The button
  // of the banner, tapped further below, does send a refusal.
  ui.getViewByName(MakeMargeView)!.close();
  game.reconnect();
  // The banner is back on the screen by now, so this second return must not add the same proposal
  // again.
  game.reconnect();
  const queue = ui.getViewByName(MakeMargeView)!;
  const { btnClose } = queue.children[0] as MakeMargeTipsView;
  game.tap(btnClose);
  // Longer than a banner stays. A second copy would appear in this time, and its refusal would
  // show up as another `c_8509`.
  game.frames(11_500);
  expect(queue.stage).toBeNull();
  expect(game.fieldsOf('c_8509')).toEqual([[roleOf(bea).id, 0]]);
});

test('a marriage that ended while the connection was lost leaves no dot for unread blessings', () => {
  game.login('late');
  // Pushed to the client alone, which now has a dot for unread blessings that the host doesn't
  // know of.
  game.player.send(8525, { blessings: null, isNew: 1 });
  expect(redMgr.getKeyState(WedRed.blessings)).toBe(true);
  // The callback ends the marriage at the host during the interruption, so the client gets no
  // message about the end itself. The state sent on its return has to clear the dot.
  game.reconnect(() => (roleOf(game.player).partner = undefined));
  expect(redMgr.getKeyState(WedRed.blessings)).toBe(false);
});

test('a proposal is void when the suitor has found another partner', () => {
  const [bea, max] = ['Bea', 'Max'].map((name) => guest(name, 100).player) as [Player, Player];
  roleOf(bea).sex = 1;
  answers!.c_8506!(bea, roleOf(game.player).id);
  // Leaves Bea's proposal unanswered, so it would come back on the next connection if her
  // engagement to Max didn't make it void.
  ui.getViewByName(MakeMargeView)!.close();
  answers!.c_8506!(max, roleOf(bea).id);
  answers!.c_8509!(bea, roleOf(max).id, 1);
  game.reconnect();
  expect(ui.getViewByName(MakeMargeView)?.stage).toBeFalsy();
  // Nor does it engage her again when she is single once more.
  answers!.c_8512!(bea);
  // An answer to the old proposal, sent although no banner offers it. It must engage neither side.
  netSender.c_8509(roleOf(bea).id, 1);
  expect([wedModel.target, roleOf(bea).partner]).toEqual([null, undefined]);
});

test('a wedding costs its ring, shows the life together, and ends with a divorce', () => {
  const page = open<WeddingView>();
  expect([page.btnOk.label, page.grpOtherInfo.visible, page.btnCause.visible]).toEqual([
    '寻找伴侣',
    false,
    false,
  ]);
  game.player.tell('partnerChanged');
  join(0);
  // The dearest ring is selected from the start; it has quality 5.
  expect([page.btnOk.label, page.otherName.text, page.listRing.selectedItem?.quality]).toEqual([
    '举行婚礼',
    '<b>Bo',
    5,
  ]);
  // Only the client knows of this partner. Remove him, because proposals are only shown to singles.
  game.player.send(8513, {});
  // Proposals come in after a declaration, so the test writes one and waits for the first banner.
  ui.popup(WedNoticeAlertView).input.text = '在吗';
  game.tap(ui.getViewByName(WedNoticeAlertView)!.btnGo);
  game.frames(6000);
  const banner = ui.getViewByName(MakeMargeView)!.children[0] as MakeMargeTipsView;
  game.tap(banner.btnAgree);
  const before = itemModel.getCountById(1);
  // The second ring costs 520 of item 1, which is exactly what the balance has to lose below.
  page.listRing.selectedIndex = 1;
  game.tap(page.btnOk);
  expect([wedModel.holdWedding, before - itemModel.getCountById(1)]).toEqual([1, 520]);
  // The wedding takes both the wedding tab and the wall away and moves the hub to the life
  // together.
  expect([ui.getViewByName(WedSuccessView)!.stage !== null, tabs(), hub().tabBtn.selectIndex]).toEqual([
    true,
    [LIFE, RING],
    LIFE,
  ]);
  // Time for the blessings to come in; four have arrived at the end of it, and they are still
  // unread.
  game.frames(10_000);
  expect([wedModel.congratulations.length, redMgr.getKeyState(WedRed.blessings)]).toEqual([4, true]);
  ui.closeAllPopup();
  game.tap(ui.popup(WedBreakView).btnGo);
  // The divorce brings back the wedding tab and the wall. The ring keeps its tab in both states.
  expect([wedModel.target, wedModel.holdWedding, tabs(), hub().tabBtn.selectIndex]).toEqual([
    null,
    0,
    [WEDDING, RING, WALL],
    WEDDING,
  ]);
});

// The page of the wedding ring belongs to another feature, so another view stands in for it.
linkModel.register(Module.weddingRing, { openView: WedBreakView });

// The number is the state that `join` sets, 0 for engaged and 1 for married. With `null` the
// player stays single and only the event is posted, which must not move him from his tab.
test.each([
  ['a single player stays at the wall', Module.marriageWall, null, WALL],
  ['an engagement leads to the wedding', Module.marriageWall, 0, WEDDING],
  ['the wedding gives way to the life together', Module.marriage, 1, LIFE],
  ['so does the wall', Module.marriageWall, 1, LIFE],
  ['a married player stays with his ring', Module.weddingRing, 1, RING],
])('the hub when the marriage changes: %s', (_case, moduleId, holdWedding, expected) => {
  open(moduleId);
  if (holdWedding === null) observer.post(MARRIAGE_CHANGED);
  else join(holdWedding);
  expect(hub().tabBtn.selectIndex).toBe(expected);
});

// A player who is there gets a notice (1024). For one who is away, a mail (1905) waits until he
// returns.
test.each([
  ['while the player is there', true, 1024],
  ['while his connection is lost', false, 1905],
])('a partner who leaves %s is gone, and he is told', (_when, isThere, message) => {
  const bo = guest('Bo', 100).player;
  const { connection } = game.player;
  roleOf(bo).partner = personOf(game.player);
  roleOf(game.player).partner = personOf(bo);
  // Brings the client in line with the roles set above; the spy comes later, so this message isn't
  // counted.
  game.player.sendState();
  expect(wedModel.target?.name).toBe('Bo');
  const view = ui.popup(WedBreakView);
  // Without a connection the host keeps the player but can't reach the client. Restoring the same
  // connection and sending the state plays the return.
  if (!isThere) game.player.connection = null;
  const sent = vi.spyOn(game.player, 'send');
  answers!.c_8512!(bo);
  if (!isThere) {
    game.player.connection = connection;
    game.player.sendState();
  }
  expect([wedModel.target, view.stage, roleOf(game.player).partner]).toEqual([null, null, undefined]);
  const told = sent.mock.calls.filter(([id]) => id === message);
  expect(JSON.stringify(told)).toContain('Bo');
});

// Each case pushes its message during a fight and names the view that has to hold back. Back on
// the stage the view must appear without a second message.
test.each([
  ['a proposal', MakeMargeView, () => game.player.send(8508, { target: 7, targetName: 'Bo' })],
  ['its answer', WedMainView, () => game.player.send(8511, { target: 7, targetName: 'Bo', select: 1 })],
  ['a wedding', WedSuccessView, () => game.player.send(8520, {})],
])('%s waits until the player is out of his fight', (_what, view, arrive) => {
  game.unlock();
  enterPlay(game.player, Play.godMaze);
  arrive();
  // The view may not exist yet or may exist off the stage, and both count as not shown.
  expect(ui.getViewByName<Component>(view)?.stage).toBeFalsy();
  enterPlay(game.player, Play.stage);
  expect(ui.getViewByName<Component>(view)?.stage).toBeTruthy();
});

test('a button that appears under the finger by itself neither engages nor pays', () => {
  // Taps at the middle of the part at once, without the waiting that `game.tap` allows for. The
  // same buttons do react to `game.tap` below, so it is the moment that makes the difference and
  // not the position.
  const tapNow = (part: DisplayObject): void => {
    const { x, y } = part.localToGlobal(part.width / 2, part.height / 2);
    app.stage.touch.tap(x, y);
  };
  game.withhold('c_8509', 'c_8519');
  const page = open<WeddingView>();
  // The engagement turns the button that led to the wall into one that pays for a ring, in the
  // same place.
  join(0);
  expect(page.btnOk.label).toBe('举行婚礼');
  tapNow(page.btnOk);
  expect(game.fieldsOf('c_8519')).toEqual([]);
  game.tap(page.btnOk);
  expect(game.fieldsOf('c_8519')).toHaveLength(1);

  game.player.send(8513, {});
  game.player.send(8508, { target: 7, targetName: 'Bo' });
  // Enough for the banner to come in, but still within the time in which its buttons ignore taps.
  game.frames(250);
  const { btnAgree } = ui.getViewByName(MakeMargeView)!.children[0] as MakeMargeTipsView;
  tapNow(btnAgree);
  expect(game.fieldsOf('c_8509')).toEqual([]);
  game.tap(btnAgree);
  expect(game.fieldsOf('c_8509')).toEqual([[7, 1]]);
});

test('after a divorce the hub reopens on its first tab', () => {
  join(1);
  open(Module.weddingRing);
  game.player.send(8513, {});
  // Another view covers the hub, and closing it brings the hub back. It was left on the tab of the
  // ring and must not return to it.
  ui.show(WedShowZfView, { isReCall: true }).close();
  expect([hub().stage !== null, hub().tabBtn.selectIndex]).toEqual([true, WEDDING]);
});

// The first proposal gets no tap and is refused after its time: it is still unanswered at 9,500
// and answered at 11,500. By then the second one is on the screen and is accepted, and the third
// follows later.
test('proposals are shown one after the other; an unanswered one is refused, and none is answered twice', () => {
  game.withhold('c_8509');
  for (const target of [1, 2, 3]) game.player.send(8508, { target, targetName: `<b>${target}` });
  const queue = ui.getViewByName(MakeMargeView)!;
  const banner = () => queue.children[0] as MakeMargeTipsView;
  game.frames(9500);
  expect([queue.numChildren, banner().lblDes.text.startsWith('<b>1'), game.fieldsOf('c_8509')]).toEqual([
    1,
    true,
    [],
  ]);
  game.frames(2000);
  game.tap(banner().btnAgree);
  // The tap has emptied the queue for the moment; the third banner needs some more time to come.
  expect([queue.numChildren, game.fieldsOf('c_8509')]).toEqual([
    0,
    [
      [1, 0],
      [2, 1],
    ],
  ]);
  game.frames(10_500);
  expect(banner().lblDes.text.startsWith('<b>3')).toBe(true);
  // The player is engaged while the third proposal is on the screen, and a fourth one arrives
  // after that.
  join(0);
  game.player.send(8508, { target: 4, targetName: 'late' });
  game.frames(11_500);
  // Two proposals were open, but only one more answer has gone out: the late one is neither shown
  // nor answered.
  expect([queue.stage, game.fieldsOf('c_8509').length]).toEqual([null, 3]);
});

test('the wall lists the recommended player first, then those online, the weakest first', () => {
  const page = open<WedWallView>(Module.marriageWall);
  const [model] = wedModel.infos!;
  // Copies a real entry so that the fields that don't matter here stay valid. A negative `ends`
  // puts the end of the time on the wall into the past.
  const entry = (id: number, online: number, powerNum: number, ends = 1000): WedWallEntry => ({
    ...model!,
    id,
    online,
    powerNum,
    wallEndTime: clock.now + ends,
    msg: id === 5 ? '<b>hi' : '',
  });
  // Player 4 is online and the weakest, but his time is over. Player 5 is over as well and
  // offline, yet he is the recommended one.
  const infos = [
    entry(1, 1, 900),
    entry(2, 0, 100),
    entry(3, 1, 500),
    entry(4, 1, 1, -1),
    entry(5, 0, 9, -1),
  ];
  game.player.send(8516, { infos, recommended: 5 });
  const rows = page.list.dataProvider!.source as WedWallEntry[];
  // First 5 as recommended, then those online by power, 3 with 500 before 1 with 900, and at last
  // 2, who is offline although weaker than both.
  expect(rows.map(({ id }) => id)).toEqual([5, 3, 1, 2]);
  const texts = [0, 1].map((i) => (page.list.rowAt(i) as WedNoticeRender).lblDes.text);
  expect(texts).toEqual(['爱情宣言：<b>hi', '爱情宣言：愿得一人心，白首不相离']);
  // The player's own declaration is listed too, but without a button, for nobody can propose to
  // himself.
  game.player.send(8516, { infos: [{ ...entry(1, 1, 1), id: userModel.playerid }], recommended: 0 });
  expect([(page.list.rowAt(0) as WedNoticeRender).btn.visible, page.lblNo.visible]).toEqual([false, false]);
});

test('each day the wall has a red dot until the player has looked at it, also after a divorce', () => {
  // Opening the wall clears the dot of this day. Skipping a day must bring it back without any
  // visit.
  open(Module.marriageWall);
  const hasDot = () => redMgr.getKeyState(WedRed.wall);
  const today = hasDot();
  game.skip(DAY);
  expect({ today, tomorrow: hasDot() }).toEqual({ today: false, tomorrow: true });

  wedModel.clearWallRed();
  game.login('late');
  netSender.c_8512();
  expect(hasDot()).toBe(true);
});

test('those whose wedding is in the news are not on the wall, nor partners of a player', () => {
  open(Module.marriageWall);
  game.skip(2 * 60_000);
  netSender.c_8579();
  // Records of type 2 are weddings. The check for six names, from three couples, keeps the next
  // one from passing on an empty list.
  const married = marriageWallModel.records.filter(({ type }) => type === 2);
  const news = married.flatMap(({ manName, womenName }) => [manName, womenName]);
  expect(news).toHaveLength(6);
  expect(wedModel.infos!.filter(({ name }) => news.includes(name))).toEqual([]);
  const { world } = game.player;
  const [partner, husband] = couplesOf(world)[0]!;
  const send = vi.spyOn(game.player, 'send');
  // Chooses the half of the couple whose sex differs from the player's. Otherwise the refusal
  // would be about the same sex and not about being taken.
  netSender.c_8506((roleOf(game.player).sex ? husband : partner).id);
  expect(send.mock.calls).toMatchObject([[1024, { msg: { notice: { noticeId: MarriageNotice.taken } } }]]);
  // A person who becomes the player's partner must leave the couples of the news, or she would be
  // married twice.
  roleOf(game.player).partner = partner;
  expect(couplesOf(world).flat()).not.toContain(partner);
});

test('the wedding page promises a free ring only if there is one', () => {
  const promises = () => open<WeddingView>().lblFree.visible;
  const withFree = promises();
  // The label is set when the page opens and not when it is redrawn, so the page has to close
  // before the other table takes effect.
  ui.closeAllModule();
  withTable(
    'marriageRing',
    config.marriageRing.list.filter(({ cost }) => cost[0]!.value),
  );
  expect({ withFree, without: promises() }).toEqual({ withFree: true, without: false });
});

test('a declaration is a ticked one or typed, never both', () => {
  game.withhold('c_8517');
  const view = ui.popup(WedNoticeAlertView);
  // Nothing is ticked or typed yet, so this tap only brings a message.
  game.tap(view.btnGo);
  expect(game.toasts).toEqual([lanTxt.k_2386]);
  game.tap(view.input);
  view.input.type('typed');
  // The first of these taps only ends the typing.
  for (const words of [view.lblDes1, view.lblDes1, view.lblDes2]) game.tap(words);
  // The second tap ticked the first declaration and cleared the typed text, and the third moved
  // the tick to the second one.
  expect([view.input.text, view.box1.selected, view.box2.selected]).toEqual(['', false, true]);
  game.tap(view.btnGo);
  // The result isn't needed: the popup comes back as the same object, so `view` stays usable for
  // the second declaration.
  ui.popup(WedNoticeAlertView);
  game.tap(view.lblDes3);
  game.tap(view.input);
  // A tap into the input takes the tick away before a letter is typed.
  expect(view.box3.selected).toBe(false);
  view.input.type('own');
  // This tap only ends the typing.
  game.tap(view.lblDes3);
  game.tap(view.btnGo);
  expect(game.fieldsOf('c_8517')).toEqual([
    [1, '世界那么大，我只想和你一起冒险'],
    [1, 'own'],
  ]);
});

/**
 * The man stands first, so a view that shows the woman first has to sort them. His name has a tag
 * in it, as a test of names as typed.
 */
const news = (marriageId: number) => ({
  marriageId,
  marryInfo: [
    { name: '<i>M', sex: 0, head: 1, headFrame: 0 },
    { name: 'W', sex: 1, head: 2, headFrame: 0 },
  ],
});

test('up to three tips about weddings are shown; a closed tip frees its place', () => {
  for (const id of [1, 2, 3, 4]) game.player.send(8526, { info: news(id) });
  // The fourth wedding finds no free place and gets no tip. The set shows that the three places
  // differ.
  expect([[...wedModel.wedViewTips.keys()], new Set(wedModel.hasPoint).size]).toEqual([[1, 2, 3], 3]);
  const tip = wedModel.wedViewTips.get(2)!;
  // The tip hides during a fight in the arena and returns on the stage, without giving up its
  // place.
  const seen = [Play.arena, Play.stage].map((play) => {
    userModel.playsType = play;
    observer.post(PLAY_CHANGED);
    return tip.visible;
  });
  expect(seen).toEqual([false, true]);
  // A tap on a tip that has only just appeared must not open the popup; the same tap works two
  // seconds later.
  tip.grp.post(Ev.TAP);
  expect(ui.getViewByName(WedZhuFuView)?.stage).toBeFalsy();
  // Takes away the tip of wedding 1. The tap on the tip of wedding 2 then closes that one, which
  // leaves one tip and one taken place out of three.
  wedModel.updateRedPacketTip(false, { info: news(1) });
  game.frames(2000);
  game.tap(tip.grp);
  game.frames(300);
  expect([wedModel.wedViewTips.size, wedModel.hasPoint.length]).toEqual([1, 1]);
  // The woman is shown on the left, although the news name her second.
  expect(ui.getViewByName(WedZhuFuView)!.lblMyName.text).toBe('W');
});

test('a tip about a wedding gives way to the row of small tips, also if that appears later', () => {
  const overTheRow = 4;
  // Makes the random choice fall on place 4. With six places, for instance, 4.5 / 6 = 0.75, and
  // 0.75 × 6 = 4.5 rounds down to 4; the half keeps rounding errors from ending at 3.
  vi.spyOn(Math, 'random').mockReturnValue((overTheRow + 0.5) / wedModel.sixPoint.length);
  game.player.send(8526, { info: news(5) });
  vi.restoreAllMocks();
  game.frames(2000);
  for (const kind of [0, 1]) lcenterBtnModel.checkBtns(kind);
  game.frames(1000);
  const row = ui.getViewByName(MainCenterLittleView)!;
  const tip = wedModel.wedViewTips.get(5)!;
  // The row came after the tip, so the tip had to move until its lower edge meets the top of the
  // row.
  expect(tip.y + tip.height).toBe(row.y);
  tip.close();
});

test('a blessing leads on to one gift for the couple', () => {
  // Lets weddings happen in the world, so that the host sends a tip and knows the couple that is
  // blessed below.
  game.skip(91_000);
  const [id, tip] = [...wedModel.wedViewTips][0]!;
  const view = ui.popup(WedZhuFuView, { params: [tip.data] });
  // One character over the limit of 30. The popup sends nothing and puts the usual blessing back
  // into the input.
  view.input.text = '祝'.repeat(31);
  game.tap(view.btnSend);
  expect([game.toasts, game.fieldsOf('c_8551'), view.input.text]).toEqual([
    ['祝福语最多30个字'],
    [],
    '祝新婚快乐，百年好合！',
  ]);
  game.tap(view.btnSend);
  const gifts = ui.getViewByName(WeddingGiftView)!;
  // The text is the usual one, so it goes out with the flag 1. The answer of the host closes the
  // popup and opens the gifts.
  expect([game.fieldsOf('c_8551'), view.stage, gifts.lblOtherName.text]).toEqual([
    [[id, 1, '祝新婚快乐，百年好合！']],
    null,
    tip.data.info.marryInfo!.find(({ sex }) => sex === 1)!.name,
  ]);
  const give = (): void => game.tap((gifts.list.rowAt(1) as WeddingGiftRender).btnSend);
  const before = itemModel.getCountById(1);
  give();
  give();
  // The second row sends gift 2 for 520. The second tap costs nothing and only tells that the
  // couple has its gift.
  expect([before - itemModel.getCountById(1), game.fieldsOf('c_8527'), game.toasts.at(-1)]).toEqual([
    520,
    [[id, 2]],
    lanTxt.k_1337,
  ]);
});

test('blessings of the system read their words from the tables', () => {
  const of = (id: number) => ({ id, name: '<b>N', msg: 'M', head: 1, headFrame: 0, vipLv: 0, time: 0 });
  const { list } = ui.popup(WedShowZfView);
  // Id 0 belongs to the system, so its own name and message are ignored in favour of the tables.
  // Id 101 is the first value above the limit of 100 and shows what it was sent with.
  game.player.send(8525, { blessings: [of(0), of(101)], isNew: 0 });
  const texts = [0, 1].map((i) => {
    const { lblName, lblMsg, grpHead } = list.rowAt(i) as WedShowZfRender;
    return [lblName.text, lblMsg.text, grpHead.visible];
  });
  expect(texts).toEqual([
    ['月老', '千里姻缘一线牵，祝你们恩爱到白头', true],
    ['<b>N', 'M', false],
  ]);
});

test('both recharge for the gifts of a couple; the gift of an item opens on its own tab', async () => {
  game.unlock();
  join(1);
  game.player.send(8568, { recharge: 30, recList: [] });
  // The parameter names an item, and the view opens on the tab whose gift contains it, here the
  // last of the five.
  const view = ui.popup(MarriageGiftView, { params: [1103] });
  const state = () => [view.tabBtn.selectIndex, view.btnTxt.text];
  expect(state()).toEqual([4, '前往充值']);
  game.withhold('c_8567');
  view.tabBtn.selectIndex = 1;
  expect(state()).toEqual([1, '可领取']);
  expect(redMgr.getKeyState(365)).toBe(true);
  game.tap(view.btn);
  // The tab with index 1 holds gift 2. Once the server reports it as claimed, the next tap sends
  // nothing, so a single `c_8567` remains.
  game.player.send(8568, { recharge: 30, recList: [2] });
  game.tap(view.btn);
  expect([state(), game.fieldsOf('c_8567')]).toEqual([[1, '已领取'], [[2]]]);
  // With all five gifts claimed, links to the feature are closed.
  game.player.send(8568, { recharge: 30, recList: [1, 2, 3, 4, 5] });
  expect(linkModel.checkCanLinkByModuleId(Module.coupleGifts)).toBe(false);
  game.player.send(8513, {});
  expect(marriageRechargeModel.totalMarriageRechargeRed()).toBe(false);
});

// Here the marriage is set at the host, unlike with `join`, because the host has to keep the
// claims. Setting 0 ends it, and the second 2 starts another one.
test('gifts and achievements that were claimed with one partner stay claimed with the next', () => {
  const claimed = () => ({ gifts: marriageRechargeModel.recList, achievements: marriageActiveModel.recList });
  const { marriage } = testSetters;
  marriage!(game.player, 2);
  netSender.c_8567(1);
  netSender.c_8562(101);
  expect(claimed()).toEqual({ gifts: [1], achievements: [101] });
  marriage!(game.player, 0);
  marriage!(game.player, 2);
  expect(claimed()).toEqual({ gifts: [1], achievements: [101] });
});

test('a gift that nobody has claimed comes by mail when the couple parts', () => {
  testSetters['marriage']!(game.player, 1);
  const sent = vi.spyOn(game.player, 'send');
  netSender.c_8512();
  const mails = sent.mock.calls.filter(([id]) => id === 1905);
  expect(mails).toMatchObject([[1905, { mails: [{ title: '恋爱礼盒', fj: [{}, {}, {}] }] }]]);
  // The mailed gift is recorded as claimed, so it can't be claimed once more with the next
  // partner.
  expect(marriageRechargeModel.recList).toEqual([1]);
});

test('what a couple has achieved is rewarded by mail, once', () => {
  const { marriage } = testSetters;
  const sent = vi.spyOn(game.player, 'send');
  // Reads the spy anew at each call, so every count covers all mails since the beginning and not
  // just the latest ones.
  const achieved = () =>
    sent.mock.calls
      .filter(([id]) => id === 1905)
      .flatMap(([, mail]) => (mail as Msg<1905>).mails!)
      .filter(({ title }) => title === '恋爱成就')
      .map(({ message }) => message);
  marriage!(game.player, 2);
  expect(achieved()).toEqual(['你和伴侣达成了“相伴一”，这是你的奖励。']);
  game.skip(6 * DAY);
  // Six days add two further achievements to the first. Marrying again repeats none of them, so
  // the number stays at 3.
  expect(achieved()).toHaveLength(3);
  marriage!(game.player, 2);
  expect(achieved()).toHaveLength(3);
});

test('in store review there are no couple gifts', () => {
  vi.spyOn(AppConfig, 'iosHide', 'get').mockReturnValue(true);
  expect(marriageRechargeModel.checkIsShow()).toBe(false);
});

test('achievements of a type follow each other and end with the last one claimed', () => {
  game.withhold('c_8562');
  withTable(
    'marriageActive',
    [1, 5].map((need, i) => ({
      id: i + 1,
      type: 1,
      need,
      name: `N${need}`,
      desc: '',
      reward: [{ key: 1, value: 1 }],
    })),
  );
  game.player.send(8560, { rates: [{ key: 1, value: 0 }], recList: [] });
  const { list } = ui.popup(MarriageActiveView);
  const row = (): MarriageActiveRender => list.rowAt(0) as MarriageActiveRender;
  const seen = () => [row().lblTitle.text, row().lblNum.text, row().btnGet.visible && row().btnGet.label];
  // At 0 of 1 the button claims nothing, which the single `c_8562` further below confirms.
  game.tap(row().btnGet);
  game.player.send(8561, { rate: { key: 1, value: 3 } });
  // No achievement has type 9, so this rate must leave the row as it is.
  game.player.send(8561, { rate: { key: 9, value: 3 } });
  expect([seen(), redMgr.getKeyState(364)]).toEqual([['N1', '3/1', '领取'], true]);
  game.tap(row().btnGet);
  expect(game.fieldsOf('c_8562')).toEqual([[1]]);
  game.player.send(8563, { recList: [1] });
  // Claiming the first one brings up the second of the same type with the progress kept: 3 is
  // enough for a need of 1 but not for 5, so the dot goes out.
  expect([seen(), marriageActiveModel.totalMarriageActiveTaskRed()]).toEqual([['N5', '3/5', '前往'], false]);
  game.player.send(8563, { recList: [1, 2] });
  // With both claimed, the row stays on the last one without a button and shows 5/5, although the
  // rate is still 3.
  expect(seen()).toEqual(['N5', '5/5', false]);
});

test('the love information shows what was typed as typed, the newest first', () => {
  game.withhold('c_8579');
  const { list, lblNo } = ui.popup(MarriageLoveInfoView);
  // Unlike the wall, this list counts as empty before the records have arrived.
  expect(lblNo.visible).toBe(true);
  const of = (type: number, time: number) => ({
    type,
    time,
    manName: '<b>M',
    womenName: 'W',
    msg: '<i>x',
    vipLv: 0,
    vipCard: 0,
  });
  // Sent with the older record first, so the list has to sort them. Type 3 is a declaration and
  // type 2 a wedding, and each fills labels of its own in the row.
  game.player.send(8580, { records: [of(3, 1), of(2, 5)] });
  const [first, second] = [0, 1].map((i) => list.rowAt(i) as MarriageLverInfoRender);
  expect([first!.lblTitle1.text, second!.lblTitle.text, second!.lblName.text, first!.grp.visible]).toEqual([
    '<b>M与W举行了婚礼，愿他们百年好合',
    '爱情宣言：<i>x',
    '<b>M',
    false,
  ]);
});

test('the days together go on at midnight, also on the open page', () => {
  game.withhold('c_8501');
  join(1);
  const { lblDays } = open<WedLoveView>(Module.marriedLife);
  const before = Number.parseInt(lblDays.text);
  // Skips to one second past the next midnight, whatever the time of day is now. The page stays
  // open meanwhile and has to count the new day by itself.
  game.skip(clock.midnight(1) + 1000 - clock.now);
  expect(Number.parseInt(lblDays.text)).toBe(before + 1);
});

test('for other features an engaged player has a partner, but is married only after the wedding', () => {
  const seen = () => [
    !!chatAsks.partner(),
    tipFacts.isMarried(),
    friendAsks.holdWedding(),
    !!mainAsks.wedBuff(),
  ];
  expect(seen()).toEqual([false, false, false, false]);
  join(0);
  // The buff of the wedding is compared for the single player only, so the slice leaves it out
  // from here on.
  expect(seen().slice(0, 3)).toEqual([true, true, false]);
  join(1);
  expect(seen().slice(0, 3)).toEqual([true, true, true]);
  expect(chatAsks.partner()).toMatchObject({ name: '<b>Bo', level: 50 });
});

// The second case meets all conditions for the dot. Each of the others differs from it in one
// value, so a failure points to the condition concerned.
test.each([
  ['engaged', 0, 0, 1, false],
  ['married with a ring item', 1, 0, 1, true],
  ['without the item', 1, 0, 0, false],
  ['at the highest level', 1, 30, 1, false],
])('the dot of the ring: %s', (_case, holdWedding, level, held, expected) => {
  game.unlock();
  // Every item now has this count, whichever id is asked for.
  vi.spyOn(itemModel, 'getCountById').mockReturnValue(held);
  join(holdWedding, level);
  expect(wedModel.getRingRed()).toBe(expected);
});
