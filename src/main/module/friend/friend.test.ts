/*
 * Tests the friend popup and `gfModel` together, mostly by taps on real views. Messages from the
 * server are either answers of the test game or sent by hand with `game.player.send`. The checks
 * then compare the recorded requests, the toasts, the model and the rows on screen. Several tests
 * change the state between two equal taps, to show that the screen goes by the present state.
 */
import { expect, test, vi } from 'vitest';
import type { Button } from '#engine';
import { lanTxt, observer } from '#pub';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import type { PrivateLine } from '#protocol/friend';
import { Menu } from '#common/controls/Menu';
import { STATE_AGAIN } from '#core/events';
import { moduleTaskModel } from '#core/conditions/ModuleTaskModel';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { asks } from '#scene/asks';
import { chatAsks, type Partner } from '#module/chat/chatAsks';
import { type ShownHouse, wedRoom } from '#module/house/WedRoomModel';
import { friendAsks } from './friendAsks.ts';
import type { GoodAddFriendView, GoodAddRender } from './GoodAddFriendView.ts';
import type { GoodChatHeadRender, GoodChatRender } from './GoodChatRender.ts';
import type { GoodChatView } from './GoodChatView.ts';
import { GoodFriendInfoView } from './GoodFriendInfoView.ts';
import type { GoodFriendListView, GoodFriendRender } from './GoodFriendListView.ts';
import { GoodFriendMainView } from './GoodFriendMainView.ts';
import { FriendPage, gfModel, otherPartyOf } from './GoodFriendModel.ts';

const game = useGame(import.meta.dirname, { also: ['marriage'] });

/**
 * The page's type is only a cast: with unread messages `showPage` opens the chat, whatever key was
 * wanted.
 */
function open<Page>(key: number): { popup: GoodFriendMainView; page: Page } {
  const popup = ui.popup(GoodFriendMainView, { params: [key] });
  game.frames(500);
  return { popup, page: popup.page as Page };
}
const firstRow = (page: GoodFriendListView) => page.listGood.rowAt(0) as GoodFriendRender;
const look = { name: 'Bob', head: 1, headFrame: 0, vip: 0, vipCard: 0 };
/**
 * The player is the receiver, so `otherPartyOf` gives `sendId` for these lines.
 */
const lineFrom = (sendId: number, time = 1): PrivateLine => ({
  ...look,
  sendId,
  receiveId: userModel.playerid,
  msg: 'hi',
  time,
});

async function say(chat: GoodChatView, text: string): Promise<void> {
  chat.input_chat.text = text;
  game.tap(chat.btnSend);
  await game.settle();
}

test('a found player can be added; with a full list only the button that adds all sends a request', () => {
  const { page } = open<GoodAddFriendView>(FriendPage.add);
  const add = () => game.tap((page.addGod.rowAt(0) as GoodAddRender).btnAdd);
  for (const name of ['', '没有此人', '小鹿']) {
    page.input_chat.text = name;
    game.tap(page.btnSearch);
    expect(page.lbl_noThing.visible).toBe(name === '没有此人');
  }
  const [found] = gfModel.searchFriend;
  add();
  expect(asks.isFriend(found!.id)).toBe(true);
  // The limit is set after the first friend was added and equals the present length, so `getIsMax`
  // is true from here on.
  withTable('common', [{ id: 8700, value: String(gfModel.friendList.length) }]);
  // The ids are noted before the tap, because `n_8708` replaces `focusFriend` once players are
  // added.
  const recommended = gfModel.focusFriend.map(({ id }) => id);
  add();
  game.tap(page.btnOneAdd);
  // The second `add` sends nothing because the list is full, so the two requests are the first
  // `add` and the button that adds all.
  expect(game.fieldsOf('c_8707')).toEqual([[[found!.id]], [recommended]]);
  expect(game.toasts.slice(0, 3)).toEqual([lanTxt.k_1343, lanTxt.friendAdded, lanTxt.k_1342]);
});

test('without a limit in the table the list of friends is never full', () => {
  // With no row for the limit, `getMaxNum` falls back to `Infinity`, which no length reaches.
  withTable('common', []);
  const { page } = open<GoodFriendListView>(FriendPage.friends);
  const { length } = gfModel.friendList;
  expect({ isFull: asks.friendsFull(), count: page.lblCount.text }).toEqual({
    isFull: false,
    count: `当前好友数量:${length}/无限制`,
  });
});

test('of several players who were found one after the other can be added', () => {
  const { page } = open<GoodAddFriendView>(FriendPage.add);
  // The shifted ids keep the found players apart from the recommended ones, so the two lists can't
  // be confused below.
  const strangers = gfModel.focusFriend.map((player) => ({ ...player, id: player.id + 1_000_000 }));
  game.player.send(8710, { players: strangers });
  game.player.send(8708, { friends: [strangers[0]!] });
  expect(page.addGod.dataProvider!.source).toEqual(strangers.slice(1));
  game.player.send(8708, { friends: strangers.slice(1) });
  // Once no found player is left to add, the page goes back to the recommendations.
  expect(page.addGod.dataProvider!.source).toEqual(gfModel.focusFriend);
});

test('when all recommended players have been added, others are recommended', () => {
  const { page } = open<GoodAddFriendView>(FriendPage.add);
  game.tap(page.btnOneAdd);
  expect(page.addGod.itemCount).toBe(5);
  // `n_8708` takes new friends out of `focusFriend`, so five rows without a friend among them must
  // be a new batch.
  expect(gfModel.focusFriend.some(({ id }) => gfModel.checkIsGoodFriend(id))).toBe(false);
});

test('a double tap adds nobody whom the player has not seen yet', () => {
  const { page } = open<GoodAddFriendView>(FriendPage.add);
  const [first, ...others] = gfModel.focusFriend.map(({ id }) => id);
  game.doubleTap((page.addGod.rowAt(0) as GoodAddRender).btnAdd);
  game.doubleTap(page.btnOneAdd);
  // The second tap of each pair must add nothing, even though the list under the finger has
  // changed by then.
  expect(game.fieldsOf('c_8707')).toEqual([[[first]], [others]]);
});

test('recommendations are renewed by hand with a pause, and by themselves after two minutes', () => {
  const { popup, page } = open<GoodAddFriendView>(FriendPage.add);
  const before = gfModel.focusFriend;
  game.tap(page.btnChange);
  game.tap(page.btnChange);
  // The pause is 10 seconds from the arrival of the new players. `resushCd` rounds up, so 9 means
  // that between 8 and 9 seconds are left at the second tap.
  expect([game.fieldsOf('c_8702').length, game.toasts]).toEqual([1, ['刷新过于频繁，请9秒后再试']]);
  expect(gfModel.focusFriend).not.toEqual(before);
  // `refreshIfOld` needs an age above 120,000 ms; the time that has passed since the page opened
  // takes it over the limit.
  game.skip(120_000);
  // An unread message would make `showPage` open the chat instead of the recommendations.
  gfModel.isRed = false;
  popup.showPage(FriendPage.add);
  // One request came by hand and one from age. The first look sends none, as `refreshIfOld` then
  // only notes the time.
  expect(game.fieldsOf('c_8702')).toHaveLength(2);
});

test("a friend is deleted after a question, and can't be proposed to if he has a partner", async () => {
  const row = firstRow(open<GoodFriendListView>(FriendPage.friends).page);
  const { id } = row.data;
  // Each call taps the button anew, and the touch rebuilds the menu from the present state.
  const choices = () => (game.tap(row.btn), [...Menu.view.children] as Button[]);
  expect(choices().map(({ label }) => label)).toEqual(['查看', '删除', '屏蔽', '求婚']);
  Menu.close();
  vi.spyOn(chatAsks, 'partner').mockReturnValue({} as Partner);
  const [, remove, ...rest] = choices();
  // Only the block choice remains after the first two; the proposal is gone because there is a
  // partner now.
  expect(rest).toHaveLength(1);
  game.tap(remove!);
  await game.answer(true);
  expect(gfModel.checkIsGoodFriend(id)).toBe(false);
});

test('a blocked friend can be unblocked where he was blocked', () => {
  const row = firstRow(open<GoodFriendListView>(FriendPage.friends).page);
  const toggle = () => {
    game.tap(row.btn);
    const choice = Menu.view.children[2] as Button;
    game.tap(choice);
    return choice.label;
  };
  // The array is evaluated from left to right, so `checkIsPb` sees the state after the tap.
  expect([toggle(), gfModel.checkIsPb(row.data.id)]).toEqual(['屏蔽', true]);
  expect([toggle(), gfModel.checkIsPb(row.data.id)]).toEqual(['取消屏蔽', false]);
});

test.each([
  [false, ['c_9101', 'c_9166', 'c_9108', 'c_9154']],
  [true, ['c_9101', 'c_11120', 'c_9154']],
])('a visit to the house of a friend (of another server: %s)', (isCross, requests) => {
  game.withhold('c_9101', 'c_9166', 'c_9108', 'c_9154', 'c_11120');
  const friend = { ...gfModel.friendList[0]!, isOpenHouse: 1 };
  const { btnVisit, btnDel } = ui.popup(GoodFriendInfoView, { params: [friend, isCross] });
  // The house module is still locked, so this tap only gives the toast `k_2479`; the tap after the
  // set-up gets through.
  game.tap(btnVisit);
  game.unlock(91);
  vi.spyOn(moduleTaskModel, 'moduleIsInOpenList').mockReturnValue(true);
  vi.spyOn(friendAsks, 'visitedOwner').mockReturnValue(friend.id);
  wedRoom.visitInfo = { playerId: 7 } as ShownHouse;
  game.tap(btnVisit);
  game.tap(btnDel);
  expect(game.sent.map(([id]) => id)).toEqual(requests);
  expect(game.toasts).toEqual([lanTxt.k_2479, ...(isCross ? [lanTxt.k_2478] : [])]);
});

test('a message goes to the selected friend even if others write meanwhile, and is shown as typed', async () => {
  const { popup, page } = open<GoodFriendListView>(FriendPage.friends);
  const { id } = firstRow(page).data;
  game.tap(firstRow(page).btnChat);
  const chat = popup.page as GoodChatView;
  // The new conversation goes to the front and moves the selected friend from index 0 to 1, so a
  // selection kept by index would send to 77.
  game.player.send(8705, { line: lineFrom(77) });
  await say(chat, '<b>hi</b>#1##2##3##4#');
  await say(chat, 'again');
  // This lets the pause between messages run out, so that the later one to 77 is accepted.
  game.frames(3000);
  // Of four `#` codes only three are sent, and 'again' is missing because it came too soon.
  expect(game.fieldsOf('c_8704')).toEqual([[id, '<b>hi</b>#1##2##3#']]);
  expect(game.toasts).toEqual(['请不要频繁发送消息(2s)']);
  expect(gfModel.chatList.map(otherPartyOf)).toEqual([77, id]);
  // `n_8705` sets `isRed`, but with the chat open `markRead` clears it as soon as the lines are
  // posted.
  expect([chat.list_chat.itemCount, gfModel.isRed]).toEqual([2, false]);
  expect((chat.list_chat.rowAt(0) as GoodChatRender).lbl_content.text).toContain('<b>hi</b>');

  game.tap(chat.listHead.rowAt(0)!);
  game.player.send(8705, { line: lineFrom(78) });
  await say(chat, 'you');
  expect(game.fieldsOf('c_8704')[1]).toEqual([77, 'you']);
});

test('only the message that was lost with the connection is sent again', async () => {
  const { id } = gfModel.friendList[0]!;
  const say = (text: string): void => {
    // The gap must exceed `CLOCK_ERROR_MS`, 2000: `keep` takes an own line as proof of arrival if
    // it is newer than `sentAt` less 2000, so a closer 'arrived' would also confirm 'lost'.
    game.frames(3000);
    gfModel.say(id, text);
    // This replays the conversation through `keep`, which confirms the last message only if its
    // line has come back.
    game.player.send(8706, { lines: [...gfModel.linesWith(id)], unread: 0 });
    observer.post(STATE_AGAIN, 0);
  };
  say('arrived');
  game.withhold('c_8704');
  say('lost');
  // 'lost' appears twice because it was never confirmed, so `STATE_AGAIN` sent it again.
  expect(game.fieldsOf('c_8704').map(([, text]) => text)).toEqual(['arrived', 'lost', 'lost']);
});

test('unread messages open the chat first: friends by time, then strangers, and nobody who is blocked', () => {
  const [one, two] = gfModel.friendList.map(({ id }) => id);
  const lines = [lineFrom(two!, 9), lineFrom(77), lineFrom(one!, 5), lineFrom(78), lineFrom(79)];
  game.player.send(8706, { lines, unread: 1 });
  // `n_8706` has kept the line from 79, so it is `updatedConversations` that must leave him out.
  game.player.send(7110, { players: [{ ...look, playerId: 79, vipLv: 0, level: 1 }] });
  const { popup } = open(FriendPage.friends);
  expect([popup.pageKey, gfModel.isRed]).toEqual([FriendPage.chat, false]);
  // New heads are put in front one by one, which gives 79, 78, one, 77, two. Friends then move
  // ahead by time, 9 before 5, and 79 is filtered out as blocked.
  expect(gfModel.chatList.map(otherPartyOf)).toEqual([two, one, 78, 77]);
  // A friend has the name that he has now, not that of the day on which he wrote.
  const heads = (popup.page as GoodChatView).listHead;
  const names = [0, 2].map((i) => (heads.rowAt(i) as GoodChatHeadRender).lblName.text);
  expect(names).toEqual([gfModel.getFriend(two!)!.name, 'Bob']);
  // The messages count as read now, so the button leads to its own page again.
  game.tap(popup.list.rowAt(0)!);
  expect(popup.pageKey).toBe(FriendPage.friends);
});

test('after a player has left the list, the text typed for him is sent to nobody else', async () => {
  const [first, second] = gfModel.friendList.map(({ id }) => id);
  // Two conversations are needed, so that another one can be selected when the first disappears.
  for (const id of [first!, second!]) game.player.send(8705, { line: lineFrom(id) });
  const chat = open<GoodChatView>(FriendPage.chat).page;
  const partner = otherPartyOf(gfModel.chatList[chat.listHead.selectedIndex]!);
  chat.input_chat.text = 'secret';
  game.player.send(7110, { players: [{ ...look, playerId: partner, level: 1, power: 0 } as never] });
  game.frames(100);
  // The selection has moved to the other friend, so a tap on the send button could now reach the
  // wrong person.
  expect(otherPartyOf(gfModel.chatList[chat.listHead.selectedIndex]!)).not.toBe(partner);
  game.tap(chat.btnSend);
  await game.settle();
  expect(game.fieldsOf('c_8704')).toEqual([]);
});
