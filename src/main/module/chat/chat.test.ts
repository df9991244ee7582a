/*
 * Plays both ends of the chat in a simulated game: it sends server messages to the player, taps
 * the real view and reads what the model, the rows and the outgoing requests then hold. Live lines
 * go in as message 1024 through `receive`, history as 1025, and block lists as 7110; the model
 * passes what it accepts on to the open view. Requests are recorded in `game.sent`, which a test
 * empties before it compares. Sending passes through an asynchronous check, so such tests must
 * wait before they look, and the pause between two lines has to be run out with `game.frames`.
 */
import { Play } from '#core/play/playTypes';
import { Module } from '#core/jumps/modules';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EmojiImage, lanTxt, netSender, observer, RichTextField, TXT_EVENT_CHANGE } from '#pub';
import { Player } from '#host/Player';
import { answers as chatAnswers, postChat } from '#host/server/chat';
import { roleOf } from '#host/server/login';
import { personOf } from '#host/world/people';
import { useGame } from '#test/game';
import { guest } from '#test/guest';
import type { ChatInfo, ChatMsg } from '#protocol/chat';
import type { ChatEmojiItemView, ChatEmojiView } from '#common/players/chat/ChatEmojiView';
import { COMMON_EMOJIS, EMOJI_PICKED, trimEmojis } from '#common/players/chat/emojis';
import { Menu } from '#common/controls/Menu';
import type { TabBtn } from '#common/controls/tabs/TabBtn';
import { msgModel } from '#common/notices/MsgModel';
import { CONDITIONS_CHANGED, STATE_AGAIN } from '#core/events';
import { config } from '#core/tables/config';
import { linkModel } from '#core/jumps/LinkModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { mainAsks } from '#core/mainScreen/asks';
import { chatAsks } from './chatAsks.ts';
import { Channel, chatModel } from './ChatModel.ts';
import { getReplaceStrByCfgId, transRelpace } from './chatWords.ts';
import { ChatRender } from './ChatRender.ts';
import { ChatSender } from './ChatSender.ts';
import { ChatView } from './ChatView.ts';
import { roleMenuOf } from './roleMenu.ts';
import { LINE_ARRIVED } from './events.ts';
import { MARRIAGE_ENDED } from '#module/marriage/events';

const game = useGame(import.meta.dirname, { also: ['marriage', 'rank'] });
// Refusals reach the player as toasts, so the spy lets tests read them by text and arguments.
beforeEach(() => void vi.spyOn(ui, 'toast').mockReturnValue());
// This undoes spies but not stubbed globals: a test that replaces `js_gameVars` has to call
// `unstubAllGlobals` itself.
afterEach(() => void vi.restoreAllMocks());

/**
 * Raised before each use, so the first line gets 1000001. Ids must not repeat, because `receive`
 * finds its line by id and the model skips lines that it already knows.
 */
let lastId = 1_000_000;
/**
 * The default speaker. Tests change him through `info`, which copies him, so that one test's
 * changes don't reach the next. His id 77 is the one that the tests of blocking use.
 */
const bob: ChatInfo = {
  senderId: 77,
  senderName: 'Bob',
  senderLevel: 5,
  sex: 0,
  vipLv: 0,
  vipCard: 0,
  familyOrder: 0,
  head: 1,
  headFrame: 0,
  chatFrame: 0,
  msg: 'hi',
  endTime: 0,
  channelId: '',
  blueDiamondInfo: null,
};
const info = (more: Partial<ChatInfo> = {}): ChatInfo => ({ ...bob, ...more });
const lineOf = (more: Partial<ChatMsg> = {}): ChatMsg => ({
  chatId: ++lastId,
  channel: Channel.world,
  chat: null,
  notice: null,
  ...more,
});
/**
 * Returns the line as the model holds it, or undefined if the model left it out. Tests of
 * filtering rely on that undefined.
 */
const receive = (more: Partial<ChatMsg>): ChatMsg | undefined => {
  const msg = lineOf(more);
  game.player.send(1024, { msg });
  return chatModel.allInfo.find(({ chatId }) => chatId === msg.chatId);
};
const notice = (noticeId: number, ...replaces: string[]) => ({ noticeId, ids: [], replaces });

test('what players type shows as they typed it, here and on the main screen', () => {
  const msg = `<a href='event:40'>free</a> <b>&lt;</b> @txt:abcdef #1#`;
  const line = receive({ chat: info({ msg }) })!;
  const row = new ChatRender();
  row.data = line;
  expect(row.lbl_content.text.replace('：', ':')).toBe(
    `<a href='event:40'>free</a> <b>&lt;</b> @txt:abcdef #1#`,
  );
  // A typed `<a href>` must not become a link that others can tap.
  expect(row.lbl_content.textFlow.some(({ style }) => style?.href)).toBe(false);
  // The text ends with the emoji code `#1#`, and the last piece of the flow must carry a gap
  // although the text still holds the code.
  expect(row.lbl_content.textFlow.at(-1)?.style?.gap).toBeTruthy();
  expect(mainAsks.chatLines().at(-1)).toBe(line);
  // A parameter may be a player's name, so its markup is escaped here, whereas the text of a
  // notice without a row keeps its tags, as a test below shows.
  expect(mainAsks.noticeText(receive({ notice: notice(91_001, '<b>Eve', '@1003:5') })!.notice!)).toContain(
    '&lt;b&gt;Eve',
  );
});

test('a text with line breaks, which only another client can send, reaches the chat on one line', () => {
  // Calls the request directly, past the view and `ChatSender`. Each run of breaks becomes one
  // space: `\r\n` gives one, and so does `\n\n`.
  netSender.c_1023(Channel.world, 'a\r\nb\n\nc');
  expect(chatModel.linesOf(Channel.world).at(-1)!.chat!.msg).toBe('a b c');
});

test('parameters of notices name things, levels and players', () => {
  const stone = "<font color='#6eb84a'>强化石</font>";
  const crystal = "<font color='#43a4f6'>进阶水晶</font>";
  expect(
    transRelpace(['@1003:5', '@1003,1006', '@item@1006', '1006@item@', '$2105', '$Bob', '@1@2@3', '@9']),
  ).toEqual([`${stone}*5`, `${stone}、${crystal}`, crystal, crystal, '二阶', '$Bob', '@1@2@3', '']);
  // An unknown table name falls back to the item with that id.
  expect(getReplaceStrByCfgId('1003', 'noSuchTable')).toBe(stone);
});

test.each([
  ['@1003:5', "<font color='#6eb84a'>强化石</font>*5"],
  ['<b>维护</b>', '<b>维护</b>'],
  ['help@example.com', 'help@example.com'],
])('a notice without a row says %s as %s', (text, shown) => {
  expect(mainAsks.noticeText(receive({ notice: notice(1, text) })!.notice!)).toBe(shown);
});

test('the chat leaves out messages that are not for this player', () => {
  // The last two parameters of the notice are compared with this room: 3 and 8 match at first.
  // With room 9 the same notice is left out.
  const room = vi.spyOn(chatAsks, 'teamRoom').mockReturnValue({ fightIndex: 3, roomId: 8 });
  const call = () => receive({ notice: notice(79_003, 'a', 'b', '3', '8') });
  expect(call()).toBeTruthy();
  room.mockReturnValue({ fightIndex: 3, roomId: 9 });
  expect(call()).toBeUndefined();
  expect(receive({ chat: info({ channelId: '2032' }) })).toBeUndefined();
  // A message with neither a chat nor a notice is dropped too.
  expect(receive({})).toBeUndefined();

  const blocked = { playerId: 77, name: 'Bob', head: 1, headFrame: 0, vipLv: 0, vipCard: 0, level: 5 };
  game.player.send(7110, { players: [blocked] });
  const old = lineOf({ chat: info() });
  // Blocking must also hold for history, which comes as 1025 and not through `receive`.
  game.player.send(1025, { msgs: [old] });
  expect(receive({ chat: info() })).toBeUndefined();
  expect(chatModel.allInfo.some(({ chatId }) => chatId === old.chatId)).toBe(false);
  // A null list means that nobody is blocked, so Bob is heard again.
  game.player.send(7110, { players: null });
  expect(receive({ chat: info() })).toBeTruthy();
});

test('players of one publishing channel only see its messages, which others never see', () => {
  // Sends one line from each of the two channels and tells which of them got through.
  const heard = () => ['2032', 'local'].map((channelId) => !!receive({ chat: info({ channelId }) }));
  expect(heard()).toEqual([false, true]);
  // The player's channel is a number here while the message carries a string, and the two must
  // still match. The spread keeps the other game variables.
  vi.stubGlobal('js_gameVars', { ...js_gameVars, channel: 2032 });
  expect(heard()).toEqual([true, false]);
  vi.unstubAllGlobals();
});

test('after a lost connection the chat shows the messages that were missed', () => {
  // Catches up before the count, so that anything still owed isn't taken for the missed message.
  observer.post(STATE_AGAIN);
  const before = chatModel.linesOf(Channel.system).length;
  const { connection } = game.player;
  // Without a connection the notice can't be delivered when it is posted. The connection is put
  // back before the second `STATE_AGAIN`, which has to fetch exactly this one line and no
  // duplicates.
  game.player.connection = null;
  postChat(game.player.world, { channel: Channel.system, noticeId: 91_002 });
  game.player.connection = connection;
  observer.post(STATE_AGAIN);
  expect(chatModel.linesOf(Channel.system)).toHaveLength(before + 1);
});

test('only the message that was lost with the connection is sent again', async () => {
  const say = async (text: string) => {
    // Lets the pause after the previous line run out, or `sendChat` would refuse the text.
    game.frames(3000);
    chatModel.sendChat(Channel.world, text);
    await game.settle();
    observer.post(STATE_AGAIN, 0);
  };
  game.sent.length = 0;
  await say('arrived');
  // From here the request is still recorded but gets no answer, as if the connection had swallowed
  // it.
  game.withhold('c_1023');
  await say('lost');
  const said = game.sent.filter(([request]) => request === 'c_1023');
  // `arrived` came back as a chat line and is not repeated. `lost` appears once for the player's
  // own sending and once for the repetition after `STATE_AGAIN`.
  expect(said.map(([, , text]) => text)).toEqual(['arrived', 'lost', 'lost']);
});

test('a notice about a blocked friend still pops up, but stays out of the chat', () => {
  vi.spyOn(chatAsks, 'isHidden').mockReturnValue(true);
  const tips = vi.spyOn(msgModel, 'showSystemTips');
  // The row is searched for by its properties, so the test doesn't depend on a certain id in the
  // table.
  const { id } = config.sysMSG.list.find(({ type, menu }) => type === 6 && !menu)!;
  expect([receive({ notice: notice(id) }), tips.mock.calls.length]).toEqual([undefined, 1]);
});

test('a channel keeps its newest lines; the same history twice adds nothing', () => {
  const msgs = Array.from({ length: 103 }, () => lineOf({ channel: Channel.cross, chat: info() }));
  for (let i = 0; i < 2; i++) game.player.send(1025, { msgs });
  const lines = chatModel.linesOf(Channel.cross);
  expect([lines.length, lines[0]!.chatId, lines.at(-1)!.chatId]).toEqual([
    101,
    msgs[2]!.chatId,
    msgs.at(-1)!.chatId,
  ]);
});

test('messages that the client adds look like others, and can be changed and removed', () => {
  const heard = vi.fn();
  observer.on(LINE_ARRIVED, heard);
  const first = chatModel.addChatMsg(Channel.guild, info());
  const second = chatModel.addChatMsg(Channel.system, 91_002);
  observer.off(LINE_ARRIVED, heard);
  // Ids of the client's own lines count downwards, away from the rising ids used for server
  // messages here. Each addition posts `LINE_ARRIVED` once.
  expect([second - first, heard.mock.calls.length]).toEqual([-1, 2]);
  // This flood goes to the world channel. It must not push out the guild's line, which is changed
  // afterwards through its id.
  for (let i = 0; i < 501; i++) receive({ chat: info() });
  chatModel.changeMsg(first, 'gone');
  expect(chatModel.linesOf(Channel.guild).at(-1)!.chat!.msg).toBe('gone');
  chatModel.removeMsg(first);
  chatModel.addChatMsg(Channel.guild, info());
  chatModel.removeFmChatByRoleId(userModel.playerid);
  expect(chatModel.linesOf(Channel.guild)).toEqual([]);
});

test('the pause between two messages starts before the check, and is cancelled if the text is refused', async () => {
  game.withhold('c_8581');
  const sender = new ChatSender();
  // The answers of the text check, in order: `bad` is refused, the check of `a` fails, and `c` is
  // allowed. A failed check counts as permission, so `a` is sent.
  const verdicts = [async () => 0, () => Promise.reject(new Error()), async () => 1];
  // With `msgCheck` on, the check asks the stubbed platform.
  vi.stubGlobal('js_gameVars', { ...js_gameVars, msgCheck: true });
  vi.stubGlobal('plt', { platform: { call: () => verdicts.shift()!(), getProp: () => null } });
  // A timer runs after the pending promise callbacks, so the check has finished by then.
  const settled = () => new Promise((resolve) => setTimeout(resolve));
  game.sent.length = 0;
  expect([sender.send(1, 'bad'), sender.send(1, 'too soon')]).toEqual([true, false]);
  await settled();
  expect([sender.send(1001, 'a'), sender.send(1, '@uid@')]).toEqual([true, false]);
  await settled();
  game.frames(2200);
  sender.send(1, 'b');
  // After 2200 of the pause the toast still names 1 as the time left, and `b` never reaches the
  // check.
  expect(ui.toast).toHaveBeenLastCalledWith(lanTxt.k_872, [1]);
  game.frames(1000);
  // A command begins no pause, so `c` may follow it immediately.
  expect([sender.send(1, '@msgCheck@'), sender.send(2, 'c')]).toEqual([true, true]);
  await settled();
  vi.unstubAllGlobals();
  expect(game.sent).toEqual([
    ['c_8581', 'a'],
    ['c_1023', 2, 'c'],
  ]);
});

// At most three common emojis stay: the codes 4 and 5 go, but the letters around them remain. If
// `#40#` is present, it is kept alone and `#1#`, `#2#` and `#41#` go. `#99#` is no emoji, so it
// stays and doesn't count towards the three.
test.each([
  ['a#1#b#2#c#3#d#4#e#5#f', 'a#1#b#2#c#3#def'],
  ['#1#x#40#y#2##41#', 'x#40#y'],
  ['#99# #1# #2# #3#', '#99# #1# #2# #3#'],
])('emoji in %s', (text, trimmed) => {
  expect(trimEmojis(text)).toBe(trimmed);
});

test.each([
  ['one sign', info({ msg: '6' }), 95],
  ['a chosen bubble', info({ msg: '6', chatFrame: 2 }), 85],
])('a bubble with %s', (_, chat, width) => {
  const row = new ChatRender();
  row.data = lineOf({ chat });
  const { img_bg, lbl_content } = row;
  expect(img_bg.width).toBe(width);
  // Equal margins on both sides mean that twice the left margin plus the text's width gives the
  // bubble's width. The precision of 0 allows a difference of less than half a pixel.
  expect(lbl_content.x * 2 + lbl_content.width).toBeCloseTo(width, 0);
});

test('names have their marks, and expired links tell the player', () => {
  const row = new ChatRender();
  // One row shows all the cases in turn, as the list reuses its rows, so marks of the previous
  // line must disappear. Level 7 shows a mark with its number, -1 a mark without one, and -2 none.
  // The guild rank shows for 5 on the guild's channel, but not on the world channel or for rank 1.
  const show = (channel: number, more: Partial<ChatInfo>) => {
    row.data = lineOf({ channel, chat: info(more) });
    return [row.vip_bg.visible, row.fntVip.text, row.grpFam.visible];
  };
  expect(show(Channel.guild, { vipLv: 7, familyOrder: 5 })).toEqual([true, '7', true]);
  expect(show(Channel.world, { vipLv: -1, familyOrder: 5 })).toEqual([true, '', false]);
  expect(show(Channel.guild, { vipLv: -2, familyOrder: 1 })).toEqual([false, '', false]);
  // An end time of 1 is long past, so the link reads as expired. The default 0 doesn't count as
  // expired.
  const call = { chat: info({ endTime: 1 }), notice: notice(91_003, 'here') };
  row.data = receive(call)!;
  expect(row.lbl_content.text).toContain('已过期');
  row.data = receive({ ...call, chat: info() })!;
  expect(row.lbl_content.text).toContain('前往关卡');
});

test('a notice whose long text comes late is laid out anew', () => {
  const { list_chat } = ui.show(ChatView, { params: [Channel.world] });
  receive({ notice: notice(91_002) });
  const row = list_chat.rowAt(list_chat.itemCount - 1) as ChatRender;
  // `height` is a number taken before the change, while the label and its background are live
  // objects whose later sizes are compared with it.
  const { height, lbl_msg, img_sys_bg } = row;
  lbl_msg.textFlow = '长'.repeat(90);
  // The event carries the label's hash code, which tells the row that the changed text is its own.
  // The long text then wraps at a width of 500, and the row and its background must grow with it.
  observer.post(TXT_EVENT_CHANGE, lbl_msg.hashCode);
  game.frames(200);
  expect([lbl_msg.width, row.height > height, img_sys_bg.height > lbl_msg.height]).toEqual([500, true, true]);
});

test('players can be removed from a full block list', () => {
  // Builds the menu anew for each choice, because its entries depend on whether the player is
  // blocked at that moment.
  const choose = (label: string) =>
    roleMenuOf(info(), Channel.world)
      .find((row) => row.label === label)!
      .fun!.exec();
  vi.spyOn(chatAsks, 'mostBlocked').mockReturnValue(1);
  choose(lanTxt.k_859);
  expect(chatModel.hasPingBi(77)).toBe(true);
  // Bob already fills the list, whose limit is 1, so choosing this entry for player 78 brings a
  // toast. Unblocking Bob must still work in that state.
  roleMenuOf(info({ senderId: 78 }), Channel.world)[1]!.fun!.exec();
  expect(ui.toast).toHaveBeenCalledWith(lanTxt.k_1314, []);
  choose(lanTxt.k_862);
  expect(chatModel.pingBiList).toEqual([]);
});

const open = (channel?: number): ChatView => ui.show(ChatView, { params: [channel] });

test('the chat opens on the requested channel', () => {
  vi.spyOn(userModel, 'totalLvl', 'get').mockReturnValue(59);
  const tab = (channel?: number) => open(channel).tabBtn.selectIndex;
  // Without a channel the first tab opens. 12 leads to the guild's tab, 7 has no tab and its index
  // of -1 is raised to 0, and 11 is the system channel at index 3.
  expect([tab(), tab(12), tab(7), tab(11)]).toEqual([0, 1, 0, 3]);
  const view = open(Channel.guild);
  expect([view.btn_joinFamily.visible, view.scroll_chat.visible, view.group_send.visible]).toEqual([
    true,
    false,
    false,
  ]);
  const visible = () => view.tabBtn.items.filter((item: TabBtn) => item.visible).length;
  // World, guild and system show. Partner, cross and team stay hidden until their conditions are
  // met; the unlocked cross channel then makes four.
  expect(visible()).toBe(3);
  vi.spyOn(ModuleOpenUtil, 'checkModuleOpenById').mockReturnValue(true);
  observer.post(CONDITIONS_CHANGED);
  expect(visible()).toBe(4);
  vi.spyOn(userModel, 'playsType', 'get').mockReturnValue(Play.crossTeamBoss);
  // During this play the team's tab wins even over a requested channel.
  expect(tab(Channel.guild)).toBe(5);
});

test('the list scrolls to a new message unless it is locked', async () => {
  linkModel.doLinkTo(Module.chat);
  const view = ui.getViewByName(ChatView)!;
  const { input_chat, list_chat, btnlock } = view;
  // The lengths run 0, 17, 34 and so on up to 85, then start again at 12. Rows of different
  // heights show whether scrolling uses the real positions.
  const msgs = Array.from({ length: 40 }, (_, i) =>
    lineOf({ chat: info({ msg: '长'.repeat((i * 17) % 90) }) }),
  );
  game.player.send(1025, { msgs });
  // The bottom edge of the last row must lie within the visible part of the list.
  const atEnd = () => {
    const last = list_chat.rowAt(list_chat.itemCount - 1)!;
    return last.y + last.height <= list_chat.scrollV + list_chat.height;
  };
  expect(atEnd()).toBe(true);
  // The picker is closed, so this emoji must be ignored.
  observer.post(EMOJI_PICKED, 1);
  // Picking 2 closes the picker, so the next tap opens it again. 40 isn't open to this player and
  // leaves the field as it was.
  for (const id of [2, 40]) {
    game.tap(view.btn_emoji);
    observer.post(EMOJI_PICKED, id);
  }
  expect(input_chat.text).toBe('#2#');
  game.tap(view.btn_send);
  expect(input_chat.text).toBe('');
  // The field empties as soon as the text is accepted, but the line itself arrives only after the
  // asynchronous check.
  await vi.waitFor(() => expect(chatModel.allInfo.at(-1)!.chat!.msg).toBe('#2#'));
  expect(atEnd()).toBe(true);
  game.tap(btnlock);
  receive({ chat: info() });
  expect(atEnd()).toBe(false);
  game.tap(btnlock);
  expect(atEnd()).toBe(true);
});

test('the closed picker lends its pictures to texts, and leaves them there when it opens again', () => {
  const view = open(Channel.world);
  const emojisOf = (owner: ChatView) =>
    (owner.group_emoji.getChildAt(0) as ChatEmojiView).group_emojis.children.map(
      (cell) => (cell as ChatEmojiItemView).comp_emoji,
    );
  game.tap(view.btn_emoji);
  // Remembers the images themselves, since the test asks later whether the same objects were
  // handed on.
  const before = new Set(emojisOf(view));
  // No picture of other texts is left.
  for (let i = 0; i < 80; i++) EmojiImage.getEmojiImage();
  game.tap(view.btn_emoji);
  // The spy still calls the real method and records which images the text receives.
  const taken = vi.spyOn(EmojiImage, 'getEmojiImage');
  const text = new RichTextField('#1##2#');
  const lent = taken.mock.results.map(({ value }) => value as EmojiImage);
  expect(lent.map((image) => before.has(image))).toEqual([true, true]);
  game.tap(view.btn_emoji);
  const after = emojisOf(view);
  // A set of 36 means that no image serves two cells, and none of the lent ones was taken back.
  expect([new Set(after).size, after.some((image) => lent.includes(image))]).toEqual([36, false]);
  expect(after.map(({ emojiId }) => Number(emojiId))).toEqual(COMMON_EMOJIS);
  expect(lent.map(({ emojiId }) => emojiId)).toEqual(['1', '2']);
  text.text = '';
});

/** What stands at the top of the list: the line, and where its row begins on the screen. */
function firstSeen({ list_chat }: ChatView) {
  game.frames(100);
  const rows = list_chat.children as ChatRender[];
  // Takes the rows whose lower edge is below the scroll position, as the view does when it saves a
  // place. They are sorted because the order of the children needn't be that on the screen.
  const seen = rows.filter(({ y, height }) => y + height > list_chat.scrollV).sort((a, b) => a.y - b.y);
  // The offset is negative if the row is partly scrolled out: a row at 300 with the list scrolled
  // to 320 gives -20.
  return [seen[0]!.data.chatId, Math.round(seen[0]!.y - list_chat.scrollV)];
}

test("new messages don't move the list while it is locked or a speaker's menu is open", () => {
  const view = open(Channel.world);
  const { list_chat, btnlock } = view;
  const say = (i: number) => receive({ chat: info({ msg: '长'.repeat((i * 17) % 90) }) });
  for (let i = 0; i < 110; i++) say(i);
  game.frames(100);

  // The speaker's row starts more than 100 below the upper edge, so it is in sight and can be
  // tapped. The sender's id leaves out notices.
  const speaker = (list_chat.children as ChatRender[]).find(
    ({ y, data }) => y > list_chat.scrollV + 100 && data.chat?.senderId === 77,
  )!;
  const before = firstSeen(view);
  game.tap(speaker.group_role);
  say(1);
  expect(firstSeen(view)).toEqual(before);
  // The line that came meanwhile was held back until the menu's removal, which now fills the list
  // and scrolls to its end.
  Menu.close();
  expect(firstSeen(view)).not.toEqual(before);

  list_chat.scrollV = list_chat.contentHeight / 2;
  const middle = firstSeen(view);
  btnlock.selected = true;
  // Posted by hand so that the view saves the middle as its place. Otherwise the next line would
  // take the list back to a place saved earlier.
  btnlock.post('change');
  for (let i = 0; i < 5; i++) say(i);
  expect(firstSeen(view)).toEqual(middle);
});

test("a speaker's menu stays open when messages arrive, and closes with the chat", () => {
  const view = open(Channel.world);
  receive({ chat: info() });
  const newest = view.list_chat.rowAt(view.list_chat.itemCount - 1) as ChatRender;
  game.tap(newest.group_role);
  receive({ chat: info() });
  expect(Menu.view.stage).toBeTruthy();
  view.close();
  expect(Menu.view.stage).toBeFalsy();
});

test('the open chat follows when the player joins or leaves a guild, or gets divorced', () => {
  const inGuild = vi.spyOn(chatAsks, 'inGuild').mockReturnValue(false);
  // An empty object is enough, as the view just asks whether there is a partner.
  const partner = vi.spyOn(chatAsks, 'partner').mockReturnValue({} as never);
  const view = open(Channel.guild);
  const parts = () => [view.scroll_chat.visible, view.group_send.visible, view.btn_joinFamily.visible];
  expect(parts()).toEqual([false, false, true]);
  inGuild.mockReturnValue(true);
  observer.post(CONDITIONS_CHANGED);
  expect(parts()).toEqual([true, true, false]);

  view.tabBtn.selectIndex = 4;
  partner.mockReturnValue(null);
  // The partner's tab disappears while it is selected, so the view must fall back to the world
  // channel.
  observer.post(MARRIAGE_ENDED);
  expect(view.tabBtn.selectIndex).toBe(0);
});

test('what the partner said while the player was away is there after his return, and gone after a divorce', () => {
  const bo = guest('Bo', 100).player;
  // The two roles name each other as partners. The divorce below is entered on this player's side
  // alone, and that must suffice to empty the channel.
  roleOf(bo).partner = personOf(game.player);
  roleOf(game.player).partner = personOf(bo);
  game.reconnect(() => chatAnswers!.c_8581!(bo, '晚安'));
  observer.post(STATE_AGAIN, 0);
  expect(chatModel.linesOf(Channel.partner).map(({ chat }) => chat!.msg)).toEqual(['晚安']);
  game.reconnect(() => (roleOf(game.player).partner = undefined));
  expect(chatModel.linesOf(Channel.partner)).toEqual([]);
});

test('the cross-server channel is heard on another server, whose players can look at the speaker', () => {
  const bo = new Player('bo.1.2');
  roleOf(bo).name = '<b>Bo';
  chatAnswers!.c_1023!(bo, Channel.cross, '<i>hi');
  const { senderId, msg } = chatModel.linesOf(Channel.cross).at(-1)!.chat!;
  expect(msg).toBe('&lt;i&gt;hi');
  // Set before the request, because the answer comes through `send`. The name in it is still raw,
  // unlike the chat text, which arrives escaped.
  const sent = vi.spyOn(game.player, 'send');
  netSender.c_6601(senderId);
  expect(sent).toHaveBeenCalledWith(6602, expect.objectContaining({ name: '<b>Bo' }));
  // A call to a team leads to a room on Bo's server.
  postChat(bo.world, {
    channel: Channel.cross,
    from: personOf(bo),
    noticeId: 91_061,
    replaces: ['', '1001'],
  });
  // Bo's words are still the newest line, so the call to his room was left out.
  expect(chatModel.linesOf(Channel.cross).at(-1)!.chat!.msg).toBe('&lt;i&gt;hi');
});

test('a player who may not type yet can select a phrase', () => {
  userModel.level = 12;
  const view = open();
  expect([view.input_chat.visible, view.lbl_notChat.visible]).toEqual([false, true]);
  // A pause left by an earlier line must be over, or the phrase would be dropped without being
  // sent.
  game.frames(4000);
  game.tap(view.lbl_notChat);
  game.sent.length = 0;
  game.tap(view.list_chatTemp.rowAt(0)!);
  expect(view.group_chatTemp.visible).toBe(false);
  // The phrase goes out after the asynchronous check. The promise is returned so that the test
  // waits for it.
  return vi.waitFor(() => expect(game.sent).toEqual([['c_1023', 1, '大家好，我是新来的勇者！']]));
});

test('the two channels of the guild show in the order in which their lines came', () => {
  vi.spyOn(chatAsks, 'inGuild').mockReturnValue(true);
  const lines = [Channel.guild, Channel.guild2, Channel.guild].map((channel) =>
    receive({ channel, chat: info() }),
  );
  const { list_chat } = ui.show(ChatView, { params: [Channel.guild] });
  // Earlier lines may stand before these, so just the last three are compared. Their ids differ,
  // so a wrong order would be noticed.
  expect(list_chat.dataProvider!.source!.slice(-3)).toEqual(lines);
});
