/*
 * Tests the comment views and their model together, from taps on the controls to the requests that
 * leave and the texts that appear. Most view tests open the guild war wall through a helper, act
 * on it, and wait for the answers before they look at the result. The later tests call the model
 * directly to check signing, the relay address, error messages and the wording of ages. Spies on
 * fetch and on the model show what was sent.
 */
import { Module } from '#core/jumps/modules';
import { createHash } from 'node:crypto';
import { expect, test, vi } from 'vitest';
import { Ev } from '#engine';
import { lanTxt } from '#pub';
import { useGame } from '#test/game';
import { DAY, HOUR } from '#host/world/clock';
import { config } from '#core/tables/config';
import { userModel } from '#core/player/UserModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { LAYER, ui } from '#core/views/UIMgr';
import { CommentaryView } from './CommentaryView.ts';
import { CommentBtnView } from './CommentBtnView.ts';
import { CommentInputView } from './CommentInputView.ts';
import { commentModel } from './CommentModel.ts';
import type { CommentRender } from './CommentRender.ts';
import { CommentReportView } from './CommentReportView.ts';

const game = useGame(import.meta.dirname);
/**
 * Holds characters that have a meaning in addresses or markup, so a missing or doubled encoding
 * would change the text.
 */
const TYPED = '100% <b>a</b>&code=107#1#';

/**
 * Settling lets the answers arrive; the frames afterwards let animations such as the folding
 * header reach their end.
 */
async function answered(): Promise<void> {
  await game.settle();
  game.frames(500);
}
/**
 * The first row is looked up at each call, because the list gets new data after every answer.
 */
async function openWall(): Promise<{ wall: CommentaryView; first: () => CommentRender }> {
  const wall = ui.popup(CommentaryView, { params: [Module.guildWar] });
  await answered();
  return { wall, first: () => wall.list.rowAt(0) as CommentRender };
}
async function write(text: string): Promise<void> {
  const { input, btnPublish } = ui.getViewByName(CommentInputView)!;
  input.text = text;
  game.tap(btnPublish);
  await answered();
}

test('a comment and a reply show as typed, a like counts once, and the button follows the count', async () => {
  const button = ui.addTo(CommentBtnView, null, LAYER.main);
  button.linkId = { menuId: Module.role };
  expect(button.visible).toBe(false);
  button.linkId = { menuId: Module.guildWar };
  await answered();
  const before = Number(button.txtCount.text);
  const { wall, first } = await openWall();
  game.tap(wall.btnComment);
  await write(TYPED);
  game.tap(first().btnReply);
  await write('<i>b');
  // Both taps come before any answer, and the comment must still end with one like.
  for (let i = 0; i < 2; i++) game.tap(first().btnLike);
  await answered();
  expect(first().lbl_content.text).toBe(TYPED);
  expect(first().data).toMatchObject({ likes: 1, replies: [{ name: 'Ann', content: '<i>b' }] });
  expect([before > 0, button.txtCount.text]).toEqual([true, String(before + 1)]);
  expect(game.toasts).toEqual([lanTxt.commentPublished, lanTxt.commentPublished]);
});

test("a comment stays in the form when the service can't be reached", async () => {
  const { wall } = await openWall();
  game.tap(wall.btnComment);
  const form = ui.getViewByName(CommentInputView)!;
  // Only the next request fails, so the second tap on the publish button below gets through with
  // the same text.
  vi.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new Error('offline'));
  await write('a long text');
  expect([game.toasts, form.input.text]).toEqual([[lanTxt.commentOffline], 'a long text']);
  game.tap(form.btnPublish);
  await answered();
  expect(form.stage).toBeFalsy();
});

test('scrolling folds the header and brings each further page once', async () => {
  const { wall } = await openWall();
  const { list, scroller, grpContent } = wall;
  const scrollTo = async (place: number) => {
    list.scrollV = place;
    // The pair of events is posted twice without waiting, so the view may ask twice for one page;
    // the row count below would exceed the wall's count if the rows were added twice.
    for (const event of [Ev.CHANGE, Ev.CHANGE_END, Ev.CHANGE, Ev.CHANGE_END]) scroller.post(event);
    await answered();
  };
  await scrollTo(10);
  expect([grpContent.height, list.itemCount]).toEqual([746, 10]);
  // Each round goes to the end of the list as it has grown by then. Afterwards the current page is
  // -1, which marks that no page is left.
  for (let page = 0; page < 3; page++) await scrollTo(list.contentHeight);
  expect([commentModel.curPage, list.itemCount]).toEqual([-1, commentModel.getComCount(commentModel.confId)]);
  await scrollTo(-10);
  expect(grpContent.height).toBe(544);
});

test("a report of a reply has its comment's id and the selected reason", async () => {
  const send = vi.spyOn(commentModel, 'send_106');
  const { first } = await openWall();
  const { id, replies } = first().data;
  for (const control of [first().btnReport, first().lstReply.rowAt(0)!]) {
    game.tap(control);
    const form = ui.getViewByName(CommentReportView)!;
    // The repeated tap on the same box must not clear the reason.
    for (const tapped of [form.select2, form.select2, form.btnCommit]) game.tap(tapped);
    await answered();
    expect([form.select0.selected, form.select2.selected, !!form.stage]).toEqual([false, true, false]);
  }
  // The slice drops the wall's id and keeps the reported id, the comment's id and the reason. A
  // comment has 0 in the middle, a reply the id of its comment.
  expect(send.mock.calls.map((call) => call.slice(1, 4))).toEqual([
    [id, 0, 2],
    [replies[0]!.id, id, 2],
  ]);
});

test('a request is signed if the page has the key of the service', async () => {
  const asked = vi.spyOn(globalThis, 'fetch');
  const addressWith = async (signKeys?: Record<string, string>): Promise<URL> => {
    vi.stubGlobal('js_gameVars', { ...js_gameVars, signKeys });
    commentModel.send_107(1);
    await answered();
    // The base lets a relative address be parsed too; it doesn't replace the host of a full one.
    return new URL(String(asked.mock.lastCall![0]), 'http://s');
  };
  const plain = await addressWith();
  const signed = await addressWith({ comment: 'key' });
  expect(plain.searchParams.has('sign')).toBe(false);
  // The hash covers the code 107, the player's id, the theme 1 and the key, joined without
  // separators.
  expect(signed.searchParams.get('sign')).toBe(
    createHash('md5').update(`107${userModel.playerid}1key`).digest('hex'),
  );
});

test('the relay gets the typed text whole', () => {
  const relayed = new URL(
    commentModel._encodeURIStr('http://c/api', { code: 102, content: TYPED }),
    'http://s',
  ).searchParams;
  // The typed text contains an ampersand and a code of its own. If the inner address weren't
  // encoded as one value, these would show up here as further keys.
  expect([...relayed.keys()]).toEqual(['url', 'cont', 'keyTp']);
  expect(Object.fromEntries(new URL(relayed.get('url')!).searchParams)).toEqual({
    code: '102',
    content: TYPED,
  });
});

test('errors show the text of the table or of the service; an invalid answer shows nothing', () => {
  // The last of these is valid JSON but not an object, so parsing alone doesn't rule it out.
  for (const text of ['', '<html>', 'null']) commentModel.onGet(text);
  for (const errorCode of [151, 152, 999])
    commentModel.onGet(JSON.stringify({ errorCode, errorMsg: '<b>own' }));
  expect(game.toasts).toEqual([config.sysMSG.get(151)!.des, '<b>own', '<b>own']);
});

// The edges of the wording: 59 seconds already read as a minute, 36 hours are 1.5 days and read as
// 2, and 400 days are held at 30.
test.each([
  [59_000, '1分钟前'],
  [HOUR, '1小时前'],
  [36 * HOUR, '2天前'],
  [400 * DAY, '30天前'],
])('an age of %i ms reads %s', (age, text) => {
  expect(commentModel.getdayStr(svrTmModel.serverTime - age)).toBe(text);
});
