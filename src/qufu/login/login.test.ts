/*
 * Tests of the login screen and its popups on a real stage, with the channel, the network and the
 * browser's storage replaced by fakes. Each test gets a new stage, server manager and host
 * settings; taps go through the stage and time passes through stepped frames. The reconnection
 * dialog and the view manager are shared singletons that the setup doesn't renew, so a test that
 * leaves a dialog open has to hide it itself.
 */
import { setReporter, Stage, stepFrame, type DisplayObject } from '#engine';
import { app, fillTexts, LanSwitch, observer, qufuLanTxt, Reconnection, resMgr, SkeletonItem } from '#pub';
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { loginTexts } from '#host/content/texts/login';
import { loginTexts as moreTexts } from '#host/content/texts/loginStory';
import { QufuComponent } from '../frame/QufuComponent.ts';
import { QufuUIMgr } from '../frame/QufuUIMgr.ts';
import { dialogLayer, fitLayers } from '../frame/layers.ts';
import { ViewMgr } from '../frame/ViewMgr.ts';
import { LoginMgr } from '../net/LoginMgr.ts';
import { ServerMgr } from '../net/ServerMgr.ts';
import type { ServerVo } from '../net/ServerVo.ts';
import { setNames } from '../start/names.ts';
import { QufuMgr } from '../start/QufuMgr.ts';
import { JqMgr } from '../story/JqMgr.ts';
import { LoginView } from './LoginView.ts';
import { RepairView } from './RepairView.ts';
import { UserServiceView } from './UserServiceView.ts';
import { ACCOUNT_KNOWN } from './account.ts';

/**
 * The texts, the stage and the server manager as they were before the tests; afterEach puts them
 * back. The texts are copied because fillTexts writes into the shared object.
 */
const texts = { ...qufuLanTxt };
const { stage: before } = app;
const kept = ServerMgr.ins;
/**
 * Only the fields that the tests need; the cast hides that the rest is absent. Status 1 makes the
 * server open, and a larger loginTime means that it was played later.
 */
const server = (serverId: number, loginTime = 0): ServerVo =>
  ({ serverId, loginTime, status: 1, version: '' }) as ServerVo;
let store: Record<string, string>;

beforeEach(() => {
  vi.spyOn(console, 'log').mockReturnValue();
  store = {};
  // A missing key gives null, as in a browser, so "nothing stored" can be told from a stored '0'.
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => store[key] ?? null,
    setItem: (key: string, value: string) => (store[key] = value),
  });
  // An account is known from the start. Tests about waiting for one clear uname before they show
  // the login screen.
  vi.stubGlobal('js_gameVars', { isFlag: 1, userPrivacy: 1, uname: 'a', platform: 1 });
  // The list of played servers and the last reply live in the manager, so a shared one would carry
  // them from test to test.
  Reflect.set(ServerMgr, '_ins', new ServerMgr());
  fillTexts(qufuLanTxt, { ...loginTexts, ...moreTexts });
  app.stage = new Stage();
  app.stage.addChild(dialogLayer);
  fitLayers();
});
afterEach(() => {
  dialogLayer.removeChildren();
  dialogLayer.removeSelf();
  app.stage = before;
  Reflect.set(ServerMgr, '_ins', kept);
  fillTexts(qufuLanTxt, texts);
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

/** The channel by its number. */
const channel = (pid: number): unknown =>
  vi.stubGlobal('plt', {
    platform: { call: (name: string) => (name === 'pid' ? pid : undefined), getProp: () => undefined },
  });

// Each row holds the player, the channel's number, extra host settings, the stored choice and
// whether the box starts ticked. Channel 1 starts clear for a new player but ticked for a
// returning one, and a stored '0' keeps the box clear even for a returning player.
test.each([
  ['new', 29, {}, undefined, true],
  ['new on channel 1', 1, {}, undefined, false],
  ['new on a sub-channel that wants it clear', 29, { platform: 7, channel: '2103' }, undefined, false],
  ['returning', 1, {}, undefined, true],
  ['returning with a box left clear', 29, {}, '0', false],
])('the consent of a player who is %s', (who, pid, vars, stored, ticked) => {
  channel(pid);
  Object.assign(js_gameVars, vars);
  if (stored) store[`hasSelect${pid}`] = stored;
  // One server in the list of played ones is what makes a player a returning one. The row's name
  // decides this, so its first word matters.
  if (who.startsWith('returning')) ServerMgr.ins.oldServerList[3] = server(3, 9);
  const login = new LoginView();
  login.show();
  expect(login.ckBox.selected).toBe(ticked);

  // Without the consent nothing starts. The player's decision stays when the server list comes again.
  const started = (login.onStart = vi.fn());
  login.updateServer(server(3));
  // Brings every row to a clear box, so that the first tap on the start button must be refused and
  // show the hint.
  if (login.ckBox.selected) tap(login.ckBox);
  tap(login.btnEnter);
  expect([started.mock.calls.length, login.alertGrp.visible]).toEqual([0, true]);
  tap(login.ckBox);
  login.setCkState();
  tap(login.btnEnter);
  expect(started).toHaveBeenCalledOnce();
  // It also stays for the next start.
  expect(store[`hasSelect${pid}`]).toBe('1');
  tap(login.ckBox);
  expect(store[`hasSelect${pid}`]).toBe('0');
});

/**
 * Taps the middle of a part in stage coordinates instead of calling its handler. What lies in
 * front can therefore take the tap, which the test of the repair question relies on.
 */
function tap(part: DisplayObject): void {
  const { x, y } = part.localToGlobal(part.width / 2, part.height / 2);
  app.stage.touch.tap(x, y);
}

test("the page's loading screen goes also when the login screen leaves before its picture is there", async () => {
  // The picture's callback is never called, so only leaving can settle the promises. One is asked
  // for before the login screen is shown and one after; hiding the screen has to settle both.
  vi.spyOn(resMgr, 'getResArr').mockReturnValue();
  const login = new LoginView();
  const neverShown = login.painted();
  login.show();
  const leftAtOnce = login.painted();
  login.hide();
  await expect(Promise.all([neverShown, leftAtOnce])).resolves.toHaveLength(2);
});

test('the server follows the list until the player has chosen one, and again for another account', () => {
  const login = new LoginView();
  login.show();
  const { ins } = ServerMgr;
  // Without played servers the first of the list is taken, 12. Then servers 3 and 5 are added with
  // login times 70 and 90, and the later one, 5, wins.
  ins.serverMessge = { opendSize: 2, size: 2, systemTime: 1, serverDicVos: [server(12), server(11)] };
  login.setDefaultServer();
  expect(login.selectVo?.serverId).toBe(12);
  Object.assign(ins.oldServerList, { 3: server(3, 70), 5: server(5, 90) });
  login.setDefaultServer();
  expect([login.selectVo?.serverId, js_gameVars.zoneid]).toEqual([5, '5']);
  const list = vi.spyOn(QufuUIMgr.ins, 'show').mockReturnValue(undefined as never);
  tap(login.txtSerIndex);
  // The list popup is not really opened; its callback is taken from the parameters of the call,
  // and calling it stands for the player's choice. Server 3 then stays although 5 was played
  // later, until the account changes to 'b'.
  const [choose] = list.mock.lastCall![1]!.params as [(server: ServerVo) => void];
  choose(server(3));
  login.setDefaultServer();
  expect(login.selectVo?.serverId).toBe(3);
  js_gameVars.uname = 'b';
  login.setDefaultServer();
  expect(login.selectVo?.serverId).toBe(5);
});

// Each row holds the servers listed during the maintenance and the one entered afterwards. In the
// first the player has chosen 3 and keeps it; in the second the list was empty, so he gets the
// first server of the new list, 5.
test.each([
  ['the chosen one', [server(5), server(3)], 3],
  ['the one that stood for all while all were closed', [], 5],
])(
  'a player who waits for the end of the maintenance can enter when it is over: %s',
  async (_, before, enters) => {
    const closed = (one: ServerVo): ServerVo => ({ ...one, status: 2 });
    const answer = (serverVos: ServerVo[]): void => {
      const list = { opendSize: serverVos.length, size: 2, systemTime: 1, serverVos };
      // Only the request for the server list gets the list; other requests get an empty object. A
      // later call replaces the fake, so the next request already sees the servers open.
      vi.stubGlobal('fetch', (url: string) =>
        Promise.resolve(Response.json(url.includes('serverList') ? list : {})),
      );
    };
    const login = new LoginView();
    login.screens = { notice: { show: vi.fn() } } as never;
    login.show();
    login.ckBox.selected = true;
    const started = (login.onStart = vi.fn());
    answer(before.map(closed));
    await ServerMgr.ins.requsetPageServers();
    login.setDefaultServer();
    if (before.length) login.updateServer(closed(server(3)));
    answer([server(5), server(3)]);
    // This tap must not start the game, since the server is still closed as far as the screen
    // knows. Once the selected server has status 1, the second tap starts it, so exactly one id is
    // expected.
    tap(login.btnEnter);
    await vi.waitFor(() => expect(login.selectVo?.status).toBe(1));
    tap(login.btnEnter);
    expect(started.mock.calls.map(([{ serverId }]) => serverId)).toEqual([enters]);
  },
);

test('nobody waits for the account without a way on, and one that the page gets by itself is enough', () => {
  js_gameVars.uname = '';
  const asked = vi.fn();
  vi.stubGlobal('plt', {
    platform: { call: (name: string) => name === 'toLogin' && asked(), getProp: () => undefined },
  });
  const known = vi.fn();
  observer.once(ACCOUNT_KNOWN, known);
  const dialogs = Reconnection.ins;
  new LoginView().show();
  // 2000 ms passes the spinner's 1500, and with 18,500 more the total of 20,500 passes the 20,000
  // after which the login is offered again. Type 1 is the open dialog, 0 none.
  for (const time of [2000, 18_500]) stepFrame(time);
  expect([dialogs.type, asked.mock.calls.length]).toEqual([1, 1]);
  // Hits the dialog's button, 45 below the middle of the stage. It closes the dialog and asks the
  // channel a second time, which also starts the timers anew.
  app.stage.touch.tap(app.stage.stageWidth / 2, app.stage.stageHeight / 2 + 45);
  expect([dialogs.type, asked.mock.calls.length]).toEqual([0, 2]);
  for (const time of [2000, 18_500]) stepFrame(time);
  js_gameVars.uname = 'a';
  // 600 ms covers one check of the account, made every 500. The check closes the dialog and ends
  // the timers, so the 30 seconds after it bring no new one.
  stepFrame(600);
  stepFrame(30_000);
  expect([dialogs.type, known.mock.calls.length]).toEqual([0, 1]);
});

test('a token that comes during the login leaves its dialog alone', async () => {
  // The answer names the same account as the settings, 'a'. Another name would be dropped during a
  // login, and the new signature would never arrive.
  vi.stubGlobal('fetch', () =>
    Promise.resolve(Response.json({ code: 0, data: { uname: 'a', sign: 'new' } })),
  );
  const login = new LoginView();
  login.show();
  login.entering = () => true;
  const dialogs = Reconnection.ins;
  dialogs.showAlert('refused');
  // The dialog belongs to a shared object, so it is hidden even if an expectation fails.
  onTestFinished(() => dialogs.hideAlert());
  login.initToken('t');
  await vi.waitFor(() => expect(js_gameVars.sign).toBe('new'));
  expect(dialogs.type).toBe(1);
});

test('a late answer about an earlier token does not bring its account back', async () => {
  const answers: Record<string, () => void> = {};
  vi.stubGlobal('fetch', (url: string) => {
    // The address ends with the token, so its last character serves as the account's name and as
    // the key for answering that request by hand.
    const uname = url.at(-1)!;
    return new Promise((resolve) => {
      answers[uname] = () => resolve(Response.json({ code: 0, data: { uname } }));
    });
  });
  const login = new LoginView();
  for (const token of ['b', 'c']) login.initToken(token);
  answers.c!();
  await vi.waitFor(() => expect(js_gameVars.uname).toBe('c'));
  answers.b!();
  // That nothing changes can't be waited for, so the late answer gets 20 ms in which it could do
  // harm.
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(js_gameVars.uname).toBe('c');
});

test('nobody starts with the earlier account while another one is looked up', async () => {
  let answer = (_reply: Response): void => {};
  // Holds the resolver of the latest request only, so each answer has to come before another
  // request is made.
  vi.stubGlobal('fetch', () => new Promise<Response>((resolve) => (answer = resolve)));
  Object.assign(js_gameVars, { uname: 'a', sign: 'of a' });
  const login = new LoginView();
  login.show();
  login.updateServer(server(3));
  login.ckBox.selected = true;
  const started = (login.onStart = vi.fn());
  // Clears uname at once, as no login is under way. That is why the tap below starts nothing
  // although a server is selected and the box is ticked.
  login.initToken('b');
  tap(login.btnEnter);
  expect(started).not.toHaveBeenCalled();
  answer(Response.json({ code: 0, data: { uname: 'b', sign: 'of b' } }));
  await vi.waitFor(() => expect(js_gameVars.uname).toBe('b'));
  tap(login.btnEnter);
  expect(started).toHaveBeenCalledOnce();

  // Once he is entering, his account stays as it is.
  login.entering = () => true;
  login.initToken('c');
  answer(Response.json({ code: 0, data: { uname: 'c', sign: 'of c' } }));
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(js_gameVars).toMatchObject({ uname: 'b', sign: 'of b' });
});

// The timers are set before the channel is called, so the error thrown there can't stop them: the
// fault is reported, and after 20,000 ms the dialog still offers another try.
test('a channel that fails at the login still leaves a way on', () => {
  js_gameVars.uname = '';
  const login = new LoginView();
  const call = (name: string): void => {
    if (name === 'toLogin') throw new Error('no storage');
  };
  vi.stubGlobal('plt', { platform: { call, getProp: () => undefined } });
  const faults: string[] = [];
  // setReporter returns the reporter it replaces. The test's own one is in place only while the
  // screen is shown.
  const reporter = setReporter((_error, where) => void faults.push(where));
  login.show();
  setReporter(reporter);
  stepFrame(20_500);
  expect({ faults, dialog: Reconnection.ins.type }).toEqual({ faults: ['channel toLogin'], dialog: 1 });
  Reconnection.ins.hideAlert();
});

test("a channel without a consent text, and with members that can't be read, lets its players start", () => {
  const platform = {
    // The reply has a code but no text, so the link must open the game's own agreement view.
    call: (name: string) => (name === 'getUserPreTxt' ? { code: 0 } : undefined),
    getProp: () => {
      throw new Error('no such member');
    },
  };
  vi.stubGlobal('plt', { platform });
  const reporter = setReporter(() => {});
  onTestFinished(() => void setReporter(reporter));
  const login = new LoginView();
  const agreement = vi.fn();
  login.screens = { userService: { show: agreement } } as never;
  login.show();
  login.onLink('UserService');
  expect(agreement).toHaveBeenCalledOnce();
  const started = (login.onStart = vi.fn());
  login.updateServer(server(3));
  tap(login.btnEnter);
  expect(started).toHaveBeenCalledOnce();
});

test('no server list is asked for without an account', () => {
  js_gameVars.uname = '';
  // Requests never finish here. Others are allowed; only one with 'serverList' in its address
  // would fail the test.
  const get = vi.fn(() => new Promise(() => {}));
  vi.stubGlobal('fetch', get);
  const login = new LoginView();
  login.show();
  tap(login.btnSerLink);
  expect(get.mock.calls.join()).not.toContain('serverList');
});

test('the question about the repair keeps taps from the start button', () => {
  const login = new LoginView();
  login.show();
  const started = (login.onStart = vi.fn());
  login.updateServer(server(3));
  tap(login.btnFix);
  // The login screen and the question are the two children. The tap at the start button's place
  // closes the question and goes no further, which leaves one child and no start.
  expect(dialogLayer.numChildren).toBe(2);
  tap(login.btnEnter);
  expect([started.mock.calls.length, dialogLayer.numChildren]).toEqual([0, 1]);
});

test.each([
  ['the repair', () => tap(QufuUIMgr.ins.show(RepairView).btnOk)],
  ['another language', () => LanSwitch.change(2)],
])(
  'without internet, the page stays when the player chooses %s, and reloads at his next try',
  async (_what, choose) => {
    const reload = vi.fn();
    // The first request fails and the later ones succeed, so the total of reloads is 0 after the
    // first choice and 1 after the second.
    const get = vi.fn().mockRejectedValueOnce(new Error('offline')).mockResolvedValue(new Response());
    vi.stubGlobal('location', { href: 'http://x/', reload });
    vi.stubGlobal('fetch', get);
    for (const reloads of [0, 1]) {
      choose();
      // Lets the chain of promises finish before the reloads are counted.
      await new Promise((done) => setTimeout(done));
      expect(reload).toHaveBeenCalledTimes(reloads);
    }
  },
);

test.each([
  ['whose story is unfinished', false, [50]],
  ['who has seen all', true, [50, 60, 80]],
])('a returning player %s: the login screen stays for good: %s', (_who, stays, finishId) => {
  vi.spyOn(SkeletonItem, 'isSupport', 'get').mockReturnValue(false);
  const waiting: (() => void)[] = [];
  // Collects the callbacks instead of calling them, so that the test can look at the screen before
  // the story's pictures are there and again afterwards.
  vi.spyOn(resMgr, 'getResArr').mockImplementation((_names, there) => void waiting.push(() => there?.()));
  vi.stubGlobal('loginData', { name: '安', finishId });
  // The login to the game server succeeds at once, so the flow reaches the story without a
  // connection.
  vi.spyOn(LoginMgr, 'ins', 'get').mockReturnValue({ loginGame: (done) => done!.exec() } as LoginMgr);
  const flow = new QufuMgr();
  flow.loadVersionMain = () => {};
  const story = new JqMgr();
  setNames({ jqMgr: story });
  const { login, notice } = new ViewMgr();
  vi.spyOn(ViewMgr.ins, 'login', 'get').mockReturnValue(login);
  login.show();
  // The player's old server is closed, and he is taken to the newest one.
  notice.show();
  flow.enter(server(3));
  // The first scene of the story takes its place once it is there.
  expect({ login: !!login.stage, notice: !!notice.stage }).toEqual({ login: true, notice: false });
  waiting.forEach((there) => there());
  // Read before the story is taken down and its name cleared, because that could change the
  // screen; the expectation comes last so that a failure skips no cleanup.
  const isLoginShown = !!login.stage;
  story.destory();
  setNames({ jqMgr: undefined });
  expect(isLoginShown).toBe(stays);
});

test('an agreement is fetched once, and again after a failure', async () => {
  js_gameVars.privacyUrl = 'http://x/privacy';
  const get = vi.fn();
  vi.stubGlobal('fetch', get);
  const view = new UserServiceView();
  const read = async (): Promise<string[]> => {
    view.show(1);
    // The first line is k_302 while the text is loading. Anything else is the result, whether
    // paragraphs or the failure text.
    await vi.waitFor(() => expect(lines()[0]).not.toBe(qufuLanTxt.k_302));
    const shown = lines();
    view.hide();
    return shown;
  };
  const lines = (): string[] => view.txtGrp.children.map((line) => (line as { text?: string }).text ?? '');
  get.mockRejectedValue(new Error('no network'));
  expect(await read()).toEqual([qufuLanTxt.k_303]);
  get.mockImplementation(() => Promise.resolve(Response.json(['一、甲', '乙，丙'])));
  expect(await read()).toEqual(['一、甲', '乙，丙']);
  expect(await read()).toEqual(['一、甲', '乙，丙']);
  // Three openings make two requests: the failed one and the successful one. The third opening
  // uses the remembered text. Filtering by address leaves out requests made by others.
  expect(get.mock.calls.filter(([url]) => url === js_gameVars.privacyUrl)).toHaveLength(2);
});

test('an agreement closes with a tap on the words below it, which say so', () => {
  const view = new UserServiceView();
  view.show();
  tap(view.txtGrp);
  expect(view.stage).toBeTruthy();
  // Pictures aren't loaded in this test, and one without a size takes no taps.
  Object.assign(view.imgClose, { width: 200, height: 30 });
  tap(view.imgClose);
  expect(view.stage).toBeNull();
});

test('a view closes on a tap outside, but not on the one that opened it', () => {
  class Box extends QufuComponent {}
  const { ins } = QufuUIMgr;
  const open = (): QufuComponent => ins.addTo(Box, { closeOnClick: true, layoutOffset: { x: 100, y: 100 } });
  const box = open();
  // With its corner at 100, 100 the box reaches to 300, so 150, 150 is inside and 10, 10 outside.
  box.width = box.height = 200;
  // Opening the same class again returns the view that is already open.
  expect(open()).toBe(box);
  const { touch } = app.stage;
  stepFrame(300);
  // Stands for the tap that opened the box: it is outside, yet the box must stay. The same tap
  // after the next frame closes it, and the manager forgets the view.
  touch.tap(10, 10);
  stepFrame(300);
  touch.tap(150, 150);
  expect(box.stage).toBeTruthy();
  touch.tap(10, 10);
  expect([box.stage, ins.getViewByName(Box)]).toEqual([null, undefined]);
});
