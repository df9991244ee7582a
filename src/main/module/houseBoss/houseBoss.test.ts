/*
 * Plays the fight against house bosses through its views, with a host that answers the messages.
 * The tests tap or post touch events, let time pass with `game.frames`, and then compare what was
 * sent, which toasts came and what the views show. `fight` is the usual start, and `constants`
 * replaces rows of `common` where a test needs known numbers. Many tests also write straight into
 * `wedBossModel`, the state that the views share.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { type DisplayObject, Ev } from '#engine';
import { lanTxt, netSender, observer, StringUtil } from '#pub';
import { type SystemTips, SystemTipsView } from '#common/notices/SystemTipsView';
import { FREE_STRIKES, STRIKE } from '#host/content/houseBoss';
import { spend } from '#host/server/bag';
import { answers as friendAnswers } from '#host/server/friend';
import { answers } from '#host/server/houseBoss';
import { roleOf } from '#host/server/login';
import { MARKUP_NAME } from '#host/world/robots';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { showHelpNotice } from '#common/notices/FamilyBossMsgView';
import { guest } from '#test/guest';
import { withTable } from '#test/tables';
import { POPUPS_CLOSED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { gfModel } from '#module/friend/GoodFriendModel';
import { HouseRed, wedRoom } from '#module/house/WedRoomModel';
import { powerAt } from './PowerMeter.ts';
import { Invitation } from './tables.ts';
import { wedBossModel } from './WedBossModel.ts';
import { WedBossMsgView } from './WedBossMsgView.ts';
import { mostStrikes, strikesPrice, WedBossQuickView } from './WedBossQuickView.ts';
import { WedBossRwdView } from './WedBossRwdView.ts';
import { WedBossView } from './WedBossView.ts';
import { WedXieZhuView } from './WedXieZhuView.ts';
import { WedYaoQingView } from './WedYaoQingView.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['chat', 'house'] });
useField();

const ENTRY = 1500;
/** Gives constants other values. */
function constants(values: Readonly<Record<number, string>>): void {
  // Rows that aren't named in `values` keep the value they have.
  withTable(
    'common',
    config.common.list.map((row) => ({ ...row, value: values[row.id] ?? row.value })),
  );
}

/** The player stands before the boss of his own house, or of another one. */
function fight(ownerId = userModel.playerid): WedBossView {
  // The visit needs its time before the view is shown, because the view reads `wedRoom.visitInfo`
  // on opening to tell whose house it is.
  wedRoom.travel.visit(ownerId);
  game.frames(ENTRY);
  // Gives the client a living boss, whatever the host has sent. The host's own boss isn't changed
  // by this.
  Object.assign(wedBossModel, { bossHp: 50_000 });
  const view = ui.show(WedBossView);
  // Covers the 500 ms in which the buttons or the gauge slide in.
  game.frames(600);
  return view;
}
/**
 * Friends with `isCross` are left out. The test relies on there being at least one other with an
 * open house.
 */
const friendWithHouse = () => gfModel.friendList.find(({ isOpenHouse, isCross }) => isOpenHouse && !isCross)!;

// The pairs are the zones on the left, on the right and in the middle, in this order. From -90 to
// 34 the power climbs from 10 to 60, so -30 lies at 10 + 50 × 60 / 124, about 34. The middle zone
// reaches 100 at 50, and just beyond it the power drops to 43.
test.each([
  [-90, 10],
  [-30, 34],
  [34, 60],
  [38, 84],
  [50, 100],
  [54, 43],
  [90, 70],
])('the needle at %i° is worth %i', (angle, power) => {
  constants({ 6164: '10:60,40:70,80:100' });
  expect(powerAt(angle)).toBe(power);
});

test('a hold sweeps the needle from the middle, its release strikes, and the next one has to wait', () => {
  const { btnPlay, imgArrow, fntCombat, list_rank } = fight(friendWithHouse().id);
  const owner = wedRoom.visitInfo!.playerId;
  btnPlay.post(Ev.BEGIN);
  const first = imgArrow.rotation;
  game.frames(500);
  expect(imgArrow.rotation).toBeGreaterThan(first);
  // The needle moves in steps of 4 degrees, and this sweep started from 0.
  expect(imgArrow.rotation % 4).toBe(0);
  // The needle is on its way to the next step, which is the one that counts.
  const angle = imgArrow.rotation + 4;
  btnPlay.post(Ev.END);
  expect(game.sentOf('c_9172')).toEqual([['c_9172', owner, powerAt(angle)]]);
  game.frames(100);
  expect(fntCombat.text).toBe(`-${StringUtil.getDigitString(wedBossModel.damage, 2, 4, false, 'w', 'y')}`);
  expect(list_rank.itemCount).toBeGreaterThan(0);

  // Only 100 ms have passed since the strike, so this one is refused with a toast and the number
  // of messages stays at 1.
  btnPlay.post(Ev.BEGIN);
  btnPlay.post(Ev.END);
  expect([game.toasts.at(-1), game.sentOf('c_9172').length]).toEqual([lanTxt.k_2433, 1]);
  game.frames(1200);
  // After the wait the needle is hidden and back at its left end.
  expect([imgArrow.rotation, imgArrow.visible]).toEqual([-90, false]);
  btnPlay.post(Ev.BEGIN);
  btnPlay.post(Ev.END_OUTSIDE);
  // No frame passes between press and release, so the step that counts is the first one, from -90
  // to -86. A release outside the button strikes as well.
  expect(game.sentOf('c_9172').at(-1)).toEqual(['c_9172', owner, powerAt(-86)]);
});

test('there is no strike without the item, at a defeated boss, after holding too long, or for a touch from elsewhere', () => {
  const { btnPlay, imgArrow } = fight(friendWithHouse().id);
  const holdFor = (ms: number): void => {
    btnPlay.post(Ev.BEGIN);
    game.frames(ms);
    btnPlay.post(Ev.END);
    game.frames(600);
  };
  // A release without a press before it. The empty list of messages at the end of the test covers
  // this case too.
  btnPlay.post(Ev.END);
  // One strike now costs 999,999 of item 73, more than the player has.
  constants({ 6144: '73:999999' });
  holdFor(50);
  // `splice(0)` also empties the list, so that the last check can't find this toast again.
  expect(game.toasts.splice(0).at(-1)).toBe(StringUtil.substitute(lanTxt.k_59, config.item.get(73)!.name));
  wedBossModel.attackTimes = 999_999;
  // The limit for holding is in seconds: 0.05 are 50 ms, which the hold of 1000 ms far exceeds.
  constants({ 6144: '73:999999', 6147: '0.05' });
  holdFor(1000);
  expect(imgArrow.visible).toBe(false);
  wedBossModel.bossHp = 0;
  holdFor(50);
  // The toast belongs to the defeated boss; the empty list says that none of the four attempts
  // sent a strike.
  expect([game.toasts.at(-1), game.sentOf('c_9172')]).toEqual([lanTxt.k_2309, []]);
});

test('at home the choice comes first; a defeated boss disappears, and a new one is shown', () => {
  const { btnAtt, btnYQ, grpRank, grpBtns, imgJiSha, btnPlay } = fight();
  // The choice hasn't been made yet, so pressing the gauge must send nothing.
  btnPlay.post(Ev.BEGIN);
  btnPlay.post(Ev.END);
  expect([grpRank.visible, btnYQ.visible, grpBtns.visible, game.sentOf('c_9172')]).toEqual([
    false,
    false,
    true,
    [],
  ]);
  game.tap(btnAtt);
  game.frames(600);
  expect([grpRank.visible, btnYQ.visible, grpBtns.visible]).toEqual([true, true, false]);
  const record = { ownerId: userModel.playerid, hurtInfo: null };
  const fallen = { isBossOpen: 1, bossHp: 0, bossAliveTime: 0 };
  // The same fall is reported twice, but its toast may come just once.
  for (let times = 0; times < 2; times++) game.player.send(9174, { ...record, bossInfo: fallen });
  expect([imgJiSha.visible, game.toasts.filter((text) => text === lanTxt.k_2429).length]).toEqual([true, 1]);
  // Any hit points above 0 count as a new boss while the old one is shown as defeated.
  const bossInfo = { ...fallen, bossHp: 9 };
  game.player.send(9167, { ...record, bossInfo, attackTimes: 0, doubleStartTime: 0, doubleEndTime: 0 });
  expect(imgJiSha.visible).toBe(false);
});

test("each strike costs more, and the choice ends at the daily limit or at the player's money", () => {
  constants({ 6149: '1:10,1:20,1:40', 6158: '5' });
  wedBossModel.buyTimes = 1;
  // One strike has been bought, so the next three are the second to the fourth: 20 + 40 + 40 =
  // 100. The last price holds for all later purchases. Of the 5 allowed, 4 are left.
  expect([strikesPrice(0), strikesPrice(3), mostStrikes()]).toEqual([
    { key: 1, value: 0 },
    { key: 1, value: 100 },
    4,
  ]);
  constants({ 6149: '1:80000', 6158: '5' });
  wedBossModel.buyTimes = 0;
  // Here the money sets the end: it pays for two strikes at 80,000, though the limit would allow
  // 5.
  expect(mostStrikes()).toBe(2);

  const view = ui.popup(WedBossQuickView);
  game.tap(view.btnSure);
  expect([game.sentOf('c_9176'), wedBossModel.buyTimes, view.stage]).toEqual([[['c_9176', 1]], 1, null]);
  // Without an answer the purchase stays open. A further tap, even 4000 ms later, sends no second
  // request, and the view isn't closed.
  game.withhold('c_9176');
  game.tap(ui.popup(WedBossQuickView).btnSure);
  game.frames(4000);
  game.tap(ui.popup(WedBossQuickView).btnSure);
  expect([game.sentOf('c_9176').length, !!view.stage]).toEqual([2, true]);
  // At the daily limit the tap brings a toast, and the count of messages stays at 2.
  wedBossModel.buyTimes = 5;
  game.tap(view.btnSure);
  expect([game.sentOf('c_9176').length, game.toasts.at(-1)]).toEqual([2, lanTxt.k_2373]);
});

test('whoever has used up his strikes gets some for the next day', () => {
  const strikes = (): number => itemModel.getCountById(STRIKE);
  spend(game.player, [{ key: STRIKE, value: strikes() }]);
  // Makes sure that the strikes found after the new day aren't left over from before.
  expect(strikes()).toBe(0);
  game.player.tell('newDay');
  expect(strikes()).toBe(FREE_STRIKES);
});

test('a friend is invited once, and the invitation doubles the damage for a while', () => {
  fight();
  const { list } = ui.popup(WedYaoQingView);
  // Looked up at each use, because the view sets its list again after an invitation.
  const row = () => list.rowAt(0)!;
  game.tap(row().btn);
  expect([row().btn.label, wedBossModel.isDouble]).toEqual([lanTxt.k_2365, true]);
  game.tap(row().btn);
  // The second tap has sent nothing: the row already counts as shared.
  expect(game.sentOf('c_9170')).toEqual([['c_9170', 4, [list.rowAt(0)!.data.id]]]);
});

test('only friends who are not blocked can invite the player', () => {
  const [ownId, send] = [roleOf(game.player).id, vi.spyOn(game.player, 'send')];
  const [bea, cora] = ['Bea', 'Cora'].map((name) => guest(name, 60).player);
  // This is the one step that sets Bea apart from Cora. Both then go through the same two
  // requests, so it alone explains why her invitation is missing.
  netSender.c_7111(roleOf(bea!).id, 'Bea', 1, 0, 0, 0, 60);
  for (const friend of [bea!, cora!]) {
    friendAnswers!.c_8707!(friend, [ownId]);
    answers!.c_9170!(friend, Invitation.friend, [ownId]);
  }
  const invitations = send.mock.calls.filter(([id]) => id === 9186);
  expect(invitations).toMatchObject([[9186, { name: 'Cora' }]]);
});

test('whoever comes to a boss that has just fallen is told so', () => {
  const { id } = friendWithHouse();
  fight(id);
  game.hold(STRIKE, 200);
  // The loop ends with the boss's last hit point. The bound equals the 200 strikes given above, so
  // a boss who outlasts them makes the test fail instead of hang.
  for (let i = 0; i < 200 && wedBossModel.bossHp > 0; i++) netSender.c_9172(id, 100);
  netSender.c_9168(id);
  const [notice] = ui.getViewByName(SystemTipsView)!.children as SystemTips[];
  expect(notice!.lblMsg.text).toBe(lanTxt.k_2309);
});

test('nobody is invited while the boss is away', () => {
  fight();
  wedBossModel.bossHp = 0;
  const { list, btnShare } = ui.popup(WedYaoQingView);
  game.tap(list.rowAt(0)!.btn);
  game.tap(btnShare);
  // A share is sent 2000 ms after the tap. An earlier check would find no message even if one were
  // on its way.
  game.frames(2100);
  // One toast is from the row and one from the share button.
  expect(game.toasts).toEqual([lanTxt.k_2309, lanTxt.k_2309]);
  expect(game.sentOf('c_9170')).toEqual([]);
});

test('a share on the channel brings double damage once a day', () => {
  fight();
  const { btnShare } = ui.popup(WedYaoQingView);
  game.tap(btnShare);
  game.frames(2100);
  const { doubleStartTime, doubleEndTime } = wedBossModel;
  expect(doubleEndTime - doubleStartTime).toBe(30_000);
  game.tap(btnShare);
  game.frames(2100);
  // `share` doesn't look for an earlier share, so it's the unchanged end time that shows that the
  // second one adds nothing.
  expect(wedBossModel.doubleEndTime).toBe(doubleEndTime);
});

test('only friends with a living boss are listed; visiting one leaves the own house', () => {
  fight();
  const [first, second, third] = gfModel.friendList.filter(({ isOpenHouse }) => isOpenHouse);
  // Clears the whole list first, so that the three friends below are the only ones that matter.
  for (const friend of gfModel.friendList) friend.houseBossHp = 0;
  Object.assign(first!, { houseBossHp: 5 });
  // Has hit points but no open boss, which has to be enough to keep this friend off the list.
  Object.assign(second!, { houseBossHp: 5, isOpenHouseBoss: 0 });
  Object.assign(third!, { houseBossHp: 0 });
  const view = ui.popup(WedXieZhuView);
  expect(view.list.itemCount).toBe(1);
  // Drops what was sent on the way here, so that the visit's messages come first.
  game.sent.length = 0;
  game.tap(view.list.rowAt(0)!.btn);
  // The order counts: the message with the player's own id goes out between the two about the
  // friend.
  expect(game.sent.slice(0, 3)).toEqual([
    ['c_9108', first!.id],
    ['c_9154', userModel.playerid],
    ['c_9166', first!.id],
  ]);
  expect([ui.getViewByName(WedBossView)?.stage, view.stage]).toEqual([null, null]);
});

test("an invitation leads to the house and then to its boss, also below a guild's call; the name shows as it was typed", () => {
  const { id } = gfModel.friendList.find(
    ({ isOpenHouse, isCross, houseBossHp }) => isOpenHouse && !isCross && houseBossHp,
  )!;
  game.player.send(9186, { id, name: MARKUP_NAME });
  const notice = ui.getViewByName(WedBossMsgView)!;
  expect(notice.txtInfo.text).toContain(MARKUP_NAME);
  // Puts a guild's call on the screen as well; the button of the invitation has to work all the
  // same.
  showHelpNotice([], 0);
  game.tap(notice.btnGo);
  game.frames(ENTRY + 500);
  expect([wedRoom.visitInfo?.playerId, !!ui.getViewByName(WedBossView)?.stage]).toEqual([id, true]);
});

test("a tap beside a friend's call closes it, and still does what it was meant for", () => {
  const { btnAtt, btnYQ, grpRwd } = fight();
  const allClosed = vi.fn();
  // The mock is its own target too, which lets `rmvByTar` remove it at the end.
  observer.on(POPUPS_CLOSED, allClosed, allClosed);
  const tapBeside = (target: DisplayObject): void => {
    game.player.send(9186, { id: friendWithHouse().id, name: 'A' });
    game.tap(target);
    game.frames(50);
  };
  tapBeside(btnAtt);
  // `btnYQ` appears at home once the player has chosen to attack, so it proves that the tap also
  // reached the button below.
  expect({ popups: ui.popups, attacks: btnYQ.visible }).toEqual({ popups: [], attacks: true });
  expect(allClosed).toHaveBeenCalledOnce();
  tapBeside(grpRwd);
  expect(ui.popups).toEqual([expect.any(WedBossRwdView)]);
  // This tap closes the call but opens the rewards, so a popup is still there and the event isn't
  // posted again.
  expect(allClosed, 'while the tapped popup is open').toHaveBeenCalledOnce();
  observer.rmvByTar(allClosed);
});

test.each(['the field', "a friend's house"])('from %s the boss is found in the own house', (from) => {
  // Coming from the field, the player visits nobody before he uses the link.
  if (from !== 'the field') wedRoom.travel.visit(friendWithHouse().id);
  game.frames(ENTRY);
  linkModel.doLinkTo(Module.houseBoss);
  game.frames(ENTRY + 500);
  const { btnAtt, btnPlay } = ui.getViewByName(WedBossView)!;
  game.tap(btnAtt);
  btnPlay.post(Ev.BEGIN);
  btnPlay.post(Ev.END);
  expect([userModel.playsType, wedRoom.isVisitOther, wedBossModel.damage > 0]).toEqual([
    Play.house,
    false,
    true,
  ]);
});

test('rewards count down, and the dot is for the own boss that can be struck', () => {
  const view = ui.popup(WedBossRwdView);
  game.player.send(9175, { killTimes: 2, rankTimes: 1 });
  // Both limits are 3: two final blows leave 1, and one place in the ranking leaves 2.
  expect([view.lblFinalNum.text, view.lblrankNum.text]).toEqual(['1/3', '2/3']);
  const grounds = [0, 1, 2, 3, 4].map((i) => view.lstRwd.rowAt(i)!.imgBg.source);
  expect(grounds).toEqual([1, 2, 3, 4, 4].map((n) => `sx_jl_bg0${n}_jpg`));

  const alive = { isBossOpen: 1, bossHp: 5, bossAliveTime: 0 };
  const isRed = (ownerId: number, bossHp: number): boolean => {
    wedBossModel.show(ownerId, { ...alive, bossHp });
    // Gives the red dot time to follow the change.
    game.frames(200);
    return redMgr.getKeyState(HouseRed.boss);
  };
  const own = userModel.playerid;
  // The dot needs both the own house and a living boss, so a defeated own boss and a friend's
  // living one leave it off.
  expect([isRed(own, 5), isRed(own, 0), isRed(friendWithHouse().id, 5)]).toEqual([true, false, false]);
});
