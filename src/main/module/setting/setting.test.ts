/*
 * Tests the settings window and the popups for names, reports, notices and agreements by opening
 * real views and tapping them. The results are read from the views, from settingModel and from
 * what the game collected in game.sent and game.toasts. Three helpers set the surroundings: page
 * changes the page's settings, onChannel the channel's adapter, and web the answers to requests.
 * They have to be called before the step that reads these values.
 */
import { lanTxt, netSender, soundMgr, type GameVars } from '#pub';
import { afterEach, expect, test, vi } from 'vitest';
import { admit, makeLeader } from '#host/server/guild/joining';
import { guildRecordsOf } from '#host/server/guild/records';
import { roleOf } from '#host/server/login';
import { testSetters } from '#host/server/player';
import { answers as teacherAnswers } from '#host/server/teacher';
import { personOf } from '#host/world/people';
import { useGame } from '#test/game';
import { guest } from '#test/guest';
import { msgModel } from '#common/notices/MsgModel';
import { NoticeType } from '#common/notices/noticeRecords';
import { itemModel } from '#core/items/ItemModel';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { chatAsks } from '#module/chat/chatAsks';
import { ContactGmView } from './ContactGmView.ts';
import { GameNoticeView } from './GameNoticeView.ts';
import { GamePrivacyView } from './GamePrivacyView.ts';
import { ReviseNameView } from './ReviseNameView.ts';
import { RewardReportView } from './RewardReportView.ts';
import { shownButtons } from './settingButtons.ts';
import { Switch } from '#core/player/switches';
import { settingModel, Volume } from './SettingModel.ts';
import { SettingView } from './SettingView.ts';

const game = useGame(import.meta.dirname, { also: ['chat'] });

// The helpers below replace globals. Without this step a channel or a web answer from one test
// would still apply in the next.
afterEach(() => vi.unstubAllGlobals());
/**
 * Lays the settings over the current ones, so calls within one test add up. A key given as
 * undefined hides the former value, which is how a test takes an address away.
 */
const page = (settings: GameVars): void => void vi.stubGlobal('js_gameVars', { ...js_gameVars, ...settings });

/** Replaces the channel's adapter by one with these members. */
function onChannel(members: Record<string, unknown>): void {
  // Returns the member's value as it stands, whatever arguments the caller adds. A name that is
  // not listed gives undefined, so onChannel({}) is a channel that answers nothing.
  const call = (name: string) => members[name];
  vi.stubGlobal('plt', { platform: { call, getProp: call } });
}
/**
 * Answers web requests with the function's text, or with a failure if there is none. Returns the requested addresses.
 */
function web(answer: (url: string) => string | undefined): string[] {
  // This array is returned before the requests are made and grows with them, so a test can read it
  // at its end.
  const asked: string[] = [];
  vi.stubGlobal('fetch', (url: string) => {
    asked.push(url);
    const text = answer(url);
    return text === undefined ? Promise.reject(new Error('lost')) : Promise.resolve(new Response(text));
  });
  return asked;
}

// A row holds the adapter's members, the page's hasOpenFunBtn and the expected icons in their
// order. The first and the last row share pid 29, so their lists differ through getHasLoginOut and
// the page settings alone.
test.each([
  [{ pid: 29, getHasLoginOut: true }, {}, ['yxgg', 'ys', 'zhuxiao', 'gjzs']],
  [{ pid: 11 }, {}, ['yxgg', 'gjzs', 'fcm']],
  [{ pid: 15, getHasAccountManager: true }, {}, ['yxgg', 'ys', 'gjzs', 'zhgl']],
  [{ pid: 29 }, { 0: false, 9: true, 11: true }, ['ys', 'gjzs', 'bq', 'zhgl', 'fcm']],
])('on channel %j with the page settings %j, the buttons are %j', (members, hasOpenFunBtn, icons) => {
  onChannel(members);
  page({ hasOpenFunBtn });
  expect(shownButtons().map(({ icon }) => /sz_btn_(\w+)_png/.exec(icon)![1])).toEqual(icons);
});

test('where the privacy policy is a web page, its button needs the address', () => {
  onChannel({ pid: 5 });
  // A function, because the list has to be built anew after the page setting has changed.
  const hasButton = () => shownButtons().some(({ icon }) => icon === 'sz_btn_ys_png');
  expect(hasButton()).toBe(true);
  page({ privacyHost: undefined });
  expect(hasButton()).toBe(false);
});

test('the box for all switches changes every other one except the sound', () => {
  const view = ui.popup(SettingView);
  // The tap goes to the text, not to the box: SettingView widens the touch area of its boxes to
  // take in the text beside them.
  game.tap(view.txt4);
  expect(settingModel.getSetting(Switch.players)).toBe(true);
  game.tap(view.select1);
  // Box 4 is ticked already, so handleSelectChange skips it, and it has to stay on instead of
  // being flipped. The filter keeps the ids that are still off, so a failure names them.
  expect([2, 3, 4, 5, 6, 7, 8, 10].filter((id) => !settingModel.getSetting(id))).toEqual([]);
  expect([settingModel.getSetting(Switch.mute), view.select0.selected]).toEqual([false, true]);
});

test("the strip with everybody's notices goes at once when the player switches it off", () => {
  const { id: noticeId } = config.sysMSG.list.find(({ type }) => type === NoticeType.marquee)!;
  for (const chatId of [1, 2])
    msgModel.showSystemTips({ chatId, channel: 11, notice: { noticeId, replaces: [] } });
  const isRunning = (): boolean => !!ui.getViewByName('SystemMarqueeTipsView')?.stage;
  // Has to be read before the tap, since ticking box 7 makes setSetting call endMarquee at once.
  const before = isRunning();
  game.tap(ui.popup(SettingView).select7);
  expect({ before, after: isRunning() }).toEqual({ before: true, after: false });
});

test('with sound off the volumes are kept; turning the music up switches sound on without the effects', () => {
  settingModel.setNumSet(Volume.effects, 40);
  const view = ui.popup(SettingView);
  const shown = () => [view.yinYue.val, view.yinXiao.val];
  game.tap(view.select0);
  // The sliders show 0, but 40 stays stored. applySound still passes it to soundMgr and silences
  // the sound through shield.
  expect([shown(), soundMgr.effectVolume]).toEqual([[0, 0], 40]);
  game.tap(view.select0);
  // No volume for the music was stored, so getNumSet falls back to 100.
  expect(shown()).toEqual([100, 40]);
  game.tap(view.select0);
  // The tap puts the slider at 50 while box 0 is unticked. So changeVolume stores 0 for the
  // effects and 50 for the music, ticks the box and then turns the mute switch off.
  game.tap(view.yinYue);
  expect([view.select0.selected, shown(), soundMgr.musicVolume]).toEqual([true, [50, 0], 50]);
  expect(settingModel.getNumSet(Volume.effects)).toBe(0);
});

test('the thumb slides to a touch on the track, and follows a dragging finger without delay', () => {
  const { yinYue } = ui.popup(SettingView);
  game.frames(1000);
  yinYue.val = 10;
  const { touch } = yinYue.stage!;
  // Turns a place on the slider into one on the stage, which is what the touch needs.
  const at = (x: number) => {
    const place = yinYue.localToGlobal(x, 20);
    return [place.x, place.y] as const;
  };
  const { thumb } = yinYue;
  touch.begin(...at(30));
  touch.move(...at(200));
  // A precision of -1 allows a difference of less than 5. No frames are run after the move, so a
  // thumb that slid there slowly would fail.
  expect(thumb!.x).toBeCloseTo(200, -1);
  touch.end(...at(200));
  touch.begin(...at(20));
  touch.end(...at(20));
  // After a touch on the track the thumb travels from about 200 to 20. It must still be right of
  // 100 at this point, and arrive after the further frames.
  game.frames(50);
  expect(thumb!.x).toBeGreaterThan(100);
  game.frames(200);
  expect(thumb!.x).toBeCloseTo(20, -1);
});

test('the id is copied by the page, and a message is shown only if that worked', () => {
  const copied = () => game.tap(ui.popup(SettingView).lblCopy);
  copied();
  expect(game.toasts).toEqual([]);
  // Has the methods that copyText calls on its field. One that is absent would throw, and select
  // and setSelectionRange are called outside its try block.
  const field = { style: {}, select: vi.fn(), setSelectionRange: vi.fn(), remove: vi.fn() };
  const body = { appendChild: vi.fn() };
  vi.stubGlobal('document', { createElement: () => field, body, execCommand: () => true });
  copied();
  expect(game.toasts).toEqual([lanTxt.k_1161]);
});

// ---- names, and messages to the support ----

async function rename(name: string): Promise<string | undefined> {
  const view = ui.popup(ReviseNameView);
  view.lblName.text = name;
  game.tap(view.btnSure);
  // ReviseNameView waits for msgCheck before it sends, so without this pause game.sent would be
  // read too early. The toast returned next is the latest of the test and may stem from an earlier
  // attempt.
  await game.settle();
  return game.toasts.at(-1);
}

test.each([
  ['', '请输入名字'],
  ['a b', '名字中包含敏感字符！'],
  ['花🍀', '名字中包含敏感字符！'],
  ['@rmb@', '名字中包含敏感字符！'],
  ['晨星晨星晨星晨', '名字最长6个字'],
  ['abcdefghijklm', '名字最长6个字'],
])('the name "%s" is refused', async (name, reason) => {
  page({ openGm: 0 });
  expect(await rename(name)).toBe(reason);
  expect(game.sent).toEqual([]);
});

test('a new name costs a card and is shown at once; a name that is taken costs nothing', async () => {
  const cards = itemModel.getCountById(1039);
  const settings = ui.popup(SettingView);
  // A name shorter than 7 characters fits both limits, so the popup sends it and the refusal comes
  // from the server.
  await rename(game.player.world.locals.find(({ name }) => name.length < 7)!.name);
  expect(game.sent).toHaveLength(1);
  expect([userModel.name, itemModel.getCountById(1039)]).toEqual(['Ann', cards]);
  await rename('Twelve_chars');
  expect([settings.lbl_name.text, itemModel.getCountById(1039)]).toEqual(['Twelve_chars', cards - 1]);
  // Emptied so that the last check sees the third attempt alone. "Another" is short enough, and it
  // is held back because the card for it has been spent.
  game.sent.length = 0;
  await rename('Another');
  expect(game.sent).toEqual([]);
});

test('those who have a bond with the player read his new name at once', () => {
  const { player, got } = guest('Bea', 100);
  const record = guildRecordsOf(player.world)[0]!;
  // From here to the partners, the guest gets his bonds with the game's player: a guild led by
  // that player, a master and a partner. The partner is set on both roles, as each has its own
  // field.
  for (const one of [player, game.player]) admit(record, roleOf(one).id);
  makeLeader(record, roleOf(game.player).id);
  testSetters['teacherSide']!(game.player, 2);
  teacherAnswers!.c_10901!(player, roleOf(game.player).id, 1);
  netSender.c_10907(roleOf(player).id, 1);
  roleOf(player).partner = personOf(game.player);
  roleOf(game.player).partner = personOf(player);
  // Sent directly, without the popup and its checks.
  netSender.c_1028('Twelve_chars', 1);
  const names = [
    got(3201).at(-1)!.family!.leaderName,
    got(3214).at(-1)!.info!.name,
    got(10900).at(-1)!.master!.headInfo!.name,
    got(8502).at(-1)!.target!.name,
  ];
  // A set drops duplicates, so it equals this one just when all four messages carry the new name.
  expect(new Set(names)).toEqual(new Set(['Twelve_chars']));
});

test('a name that the channel refuses is not sent; one that it can not check is sent', async () => {
  page({ msgCheck: 1 });
  // A verdict other than 1 means refusal, so 2 leads to the message and nothing is sent.
  onChannel({ msgCheck: 2 });
  expect(await rename('rude')).toBe(lanTxt.k_2036);
  expect(game.sent).toEqual([]);
  onChannel({});
  await rename('fine');
  expect(game.sent).toEqual([['c_1028', 'fine', 1]]);
});

test('only testers can make a test payment', async () => {
  // The command looks up testPay on chatAsks when it runs, so the spy takes the call and no
  // payment is started.
  const pay = vi.spyOn(chatAsks, 'testPay').mockReturnValue();
  page({ openGm: 0 });
  await rename('@rmb@');
  expect(pay).not.toHaveBeenCalled();
  page({ openGm: 1 });
  await rename('@rmb@');
  expect(pay).toHaveBeenCalledOnce();
});

test('a message to the support needs a reason, and is sent with the ticked ones', () => {
  const letter = ui.popup(ContactGmView);
  game.tap(letter.btnCommit);
  expect(game.toasts).toEqual([lanTxt.k_1427]);
  // Ticked as 3 and then 1, yet sent as "1,3": the order of the boxes counts, not that of the
  // taps.
  game.tap(letter.select3);
  game.tap(letter.select1);
  letter.input.type('<b>');
  expect(letter.txtLimit.text).toBe('(3/100)');
  game.tap(letter.btnCommit);
  expect([game.sent, letter.stage]).toEqual([[['c_9201', 1, '1,3', '<b>', '']], null]);
});

test.each([
  ['', '请填写玩家名字，并至少选择一个举报原因'],
  ['a b', '名字中包含敏感字符！'],
  ['晨星晨星晨星晨', '名字最长6个字'],
  ['Twelve_chars', undefined],
])('a report of "%s" is answered with %s', (name, reason) => {
  const report = ui.popup(RewardReportView, { params: [name] });
  // With a reason ticked, the row with the empty name is refused for the name alone.
  game.tap(report.select4);
  game.tap(report.btnCommit);
  if (reason) expect([game.toasts, game.sent]).toEqual([[reason], []]);
  else expect(game.sent).toEqual([['c_9201', 2, '4', '', name]]);
});

// ---- notices and agreements ----

test('each kind of notice has a tab, which is removed if there is no such notice', async () => {
  page({ svrTp: 3, preMerge: 1, channel: 'a&b', noticeUrl: 'http://n/' });
  const asked = web((url) => {
    const type = Number(/type=([-\d]+)/.exec(url)![1]);
    // Type 103 has no notice, so its tab goes and those with status 0 and 2 are left.
    return type === 103 ? '{"data":null}' : JSON.stringify({ data: { context: `notice <b>${type}</b>` } });
  });
  const view = ui.popup(GameNoticeView);
  await game.settle();
  await game.settle();
  const tabs = () => view.list.dataProvider!.source.map(({ status }) => status);
  expect([tabs(), view.txtContent.text]).toEqual([[0, 2], 'notice 3']);
  game.tap(view.list.rowAt(1)!);
  await game.settle();
  expect(view.txtContent.text).toBe('notice -3');
  // The "&" in the channel's name has to arrive as %26, or it would end the parameter.
  expect(asked.map((url) => /type=([-\d]+)&channelId=(.*)&/.exec(url)!.slice(1))).toEqual([
    ['103', 'a%26b'],
    ['3', 'a%26b'],
    ['-3', 'a%26b'],
  ]);
});

test('a centred headline stands in the middle of the notice board', async () => {
  page({});
  web(() => JSON.stringify({ data: { context: '<p style="text-align:center">晨星</p>' } }));
  const { txtContent } = ui.popup(GameNoticeView);
  await game.settle();
  await game.settle();
  // The spaces before it reach to half of the free room, give or take half a space.
  const end = (txtContent.width + 2 * txtContent.size) / 2;
  // The spaces take half of the free room and the two characters follow. With a width of 400 and a
  // size of 20, that is 180 + 40 = 220, and a text ending between 215 and 225 passes.
  expect(Math.abs(txtContent.textWidth - end)).toBeLessThanOrEqual(txtContent.size / 4);
});

test('on a server without a type both tabs show the same notice; a reply that is not a text counts as none', async () => {
  page({ svrTp: undefined, preMerge: 1 });
  // Addresses with type=0 get a text, others the number 5, which must not be shown as a notice.
  web((url) => JSON.stringify({ data: { context: url.includes('type=0') ? 'welcome' : 5 } }));
  const view = ui.popup(GameNoticeView);
  await game.settle();
  await game.settle();
  expect(view.list.itemCount).toBe(2);
  game.tap(view.list.rowAt(1)!);
  expect(view.txtContent.text).toBe('welcome');
});

test('a notice that fails to load is requested five times', async () => {
  // Both kinds draw on this count: 8 failures are 4 for each, and the fifth request of each
  // succeeds, which makes 10.
  let failures = 8;
  const asked = web(() => (failures-- > 0 ? undefined : '{"data":{"context":"here"}}'));
  const view = ui.popup(GameNoticeView);
  for (let i = 0; i < 12; i++) await game.settle();
  // The requests for both kinds alternate, and each fails four times.
  expect([asked.length, view.list.itemCount, view.txtContent.text]).toEqual([10, 2, 'here']);
});

test('an agreement is a list or a text with commas; after a failure it is loaded when its tab is next chosen', async () => {
  page({ serviceUrl: 'http://a/service', privacyUrl: 'http://a/privacy', privacyUrl1: '' });
  // Undefined makes the first request fail. The function given to web reads the variable at each
  // request, so the value set later answers the second one.
  let service: string | undefined;
  web((url) => (url.endsWith('service') ? service : 'one,,<b>three'));
  const view = ui.popup(GamePrivacyView);
  const paragraphs = async () => {
    await game.settle();
    game.frames(1000);
    return view.txtGrp.children.map((label) => (label as typeof view.panel_bg.lblTitle).text);
  };
  expect(await paragraphs()).toEqual(['加载失败，请稍后再试']);
  game.tap(view.list.rowAt(1)!);
  // This reply is no JSON, so it is split at its commas. The empty paragraph is kept, and the tag
  // appears as plain text.
  expect(await paragraphs()).toEqual(['one', '', '<b>three']);
  service = '["1, 2","3"]';
  game.tap(view.list.rowAt(0)!);
  // In a JSON list a comma within a paragraph does not split it, so "1, 2" stays whole.
  expect(await paragraphs()).toEqual(['1, 2', '3']);
});
