/*
 * Plays the way from the login into the game in a browser, and what can go wrong on it: refusals,
 * spoilt scripts and lost connections. `happen` sets a state for an account on the test's host,
 * `PlayerPage` taps and waits in the client, and routes of the page make requests fail. Each test
 * uses an account of its own, so that states and heroes don't mix. A state has to be set before
 * the tap or reload that is to meet it, and set back to `open` before the player can get in again.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { IN_WORLD, PlayerPage, SERVER_CHOSEN } from './PlayerPage.ts';
import { happen, openGame } from './page.ts';

// Most of these tests draw without WebGL. That is faster here, and shows that the game also starts on such devices.

/** Long enough for machines that are busy with other things. */
const PATIENCE = 300_000;

/** Taps something that reloads the page while its address fails, though the browser counts as online. */
async function tapInVain(page: Page, tap: () => Promise<void>): Promise<void> {
  const address = page.url();
  // Only the next request for exactly this address fails. A second tap on the same thing therefore
  // gets through.
  await page.route(
    ({ href }) => href === address,
    (route) => route.abort(),
    { times: 1 },
  );
  // Begins to listen before the tap, since the request may fail before `tap` has returned.
  const failure = page.waitForEvent('requestfailed', {
    predicate: (request) => request.url() === address,
    timeout: PATIENCE,
  });
  await tap();
  await failure;
}

let accounts = 0;
/**
 * The counter keeps names apart that are made within the same millisecond.
 */
const newAccount = (): string => `b${Date.now().toString(36)}${++accounts}`;

test(
  'a new player taps all the way into the game, and finds it again',
  async () => {
    const { page } = await openGame(`?account=${newAccount()}&openFcmSys=1&minor=1`, 'webgl', 0.5);
    const player = new PlayerPage(page);
    /** The reports that the channel has received. */
    const reports: string[] = [];
    page.on('request', (request) => {
      // The listener belongs to the page object and outlives the reload below, so `reports` covers
      // both visits. Reports of `levelUp` are left out of the comparison at the end.
      if (!request.url().endsWith('sdk/report')) return;
      const { scene_Id, zoneName } = request.postDataJSON() as Record<string, string>;
      if (scene_Id !== 'levelUp') reports.push(`${scene_Id} ${zoneName}`);
    });

    await player.until(SERVER_CHOSEN);
    await player.tap('LoginView.btnSerLink');
    await player.tap('ServerListView.servers.children.1');
    expect(await player.read('zev.ViewMgr.ins.login.selectVo.serverId')).toBe(11);

    // This tap clears the box, so the button brings up `alertGrp` instead of entering. The box is
    // tapped again below, before the second attempt.
    await player.tap('LoginView.ckBox');
    await player.tap('LoginView.btnEnter');
    await player.until('zev.ViewMgr.ins.login.alertGrp.visible');
    // The first link comes after seven characters.
    await player.tap('LoginView.lblCk', 150, 10);
    await player.until('zev.ViewMgr.ins.userService.txtGrp.numChildren > 5');
    await player.tap('UserServiceView.btnClose');
    await player.tap('LoginView.ckBox');
    await player.tap('LoginView.btnEnter');

    await player.tap('JQStoryView.group_clickNext');
    await player.playOpening('btnWoman');
    // Kept for the comparison after the reload, which shows that the same hero is found again.
    const name = await player.read<string>('loginData.name');
    expect(name).not.toBe('');
    expect(await player.read('[js_gameVars.fcmState, zev.AppConfig.isFcm]')).toEqual([1, true]);

    await page.reload();
    // The condition `SERVER_CHOSEN` yields the selected server itself, so its number can be read
    // from the result. Server 11, chosen by hand before, has to be selected again.
    await player.until(`(${SERVER_CHOSEN})?.serverId === 11`);
    await player.tap('LoginView.btnEnter');
    await player.until(IN_WORLD);
    expect(await player.read('loginData')).toMatchObject({ name, sex: 1, finishId: [50, 60, 80] });
    // The first visit reports the creation and the entry, the second only an entry.
    expect(reports).toEqual(
      ['createRole', 'enterServer', 'enterServer'].map((what) => `${what} 银河天阶 11服`),
    );
  },
  PATIENCE,
);

test(
  'a page that is no release leads into the game, on the one server that it names',
  async () => {
    const { page } = await openGame(`?isFlag=0&account=${newAccount()}`, 'canvas', 0.5);
    const player = new PlayerPage(page);
    await player.until(SERVER_CHOSEN);
    expect(await player.read('zev.ServerMgr.ins.serverMessge.serverDicVos.length')).toBe(1);
    await player.tap('LoginView.btnEnter');
    await player.tap('JQStoryView.group_clickNext');
  },
  PATIENCE,
);

test(
  'whatever keeps the player out says so, and lets him try again',
  async () => {
    const account = newAccount();
    const contentServer = '**/res/**';
    const startUp = '**/gameapi/**';
    const { page, problems } = await openGame(`?account=${account}`, 'canvas', 0.5, startUp);
    const player = new PlayerPage(page);
    const text = (): Promise<string> => player.read('zev.Reconnection.ins.alert.txtMsg.text');
    /** Taps the dialog's button, which reloads the page, and waits until that has begun. */
    const reload = async (): Promise<void> => {
      // The mark vanishes with the old document. Without it, the next condition could already be
      // met by the page that is about to go.
      await player.read('window.before = true');
      await player.tap('dialog.btnConnect');
      await player.until('!window.before');
    };

    const tapHint = (): Promise<void> => page.getByText('点击屏幕重试').tap({ timeout: PATIENCE });
    // The first tap fails because the page's own address does, and the hint has to remain for the
    // second one. Before that, the start-up requests are let through and the content server is
    // blocked, so that the next obstacle appears.
    await tapInVain(page, tapHint);
    await page.unroute(startUp);
    await page.route(contentServer, (route) => route.abort());
    await tapHint();

    await player.until('window.zev?.Reconnection?.ins.type');
    expect(await text()).toContain('加载失败');
    await page.unroute(contentServer);
    await happen(account, 'nolist');
    await reload();

    await player.until('window.zev?.Reconnection?.ins.type');
    expect(await text()).toContain('区服列表获取失败');
    await happen(account, 'open');
    // Tapped without the mark of `reload`, so the test doesn't demand a new page here, just that a
    // server gets selected.
    await player.tap('dialog.btnConnect');
    await player.until(SERVER_CHOSEN);

    for (const [what, says] of [
      ['token', '1201'],
      ['closed', '维护'],
      ['blocked', '封停'],
      ['elsewhere', '其他设备'],
    ] as const) {
      // The client already shows the login screen, so the refusal meets it only when it tries to
      // enter.
      await happen(account, what);
      await player.tap('LoginView.btnEnter');
      await player.until('zev.Reconnection.ins.type');
      expect(await text()).toContain(says);
      // Has to come before the reload, so that the next round starts from a usable login screen.
      await happen(account, 'open');
      // The server closes the connection after a refusal, sometimes a moment later. Only then does the button reload
      // the page.
      await player.until('zev.netSender.socket.state !== zev.SocketState.open');
      await reload();
      await player.until(SERVER_CHOSEN);
    }
    // The host's refusals are expected.
    problems.length = 0;
  },
  PATIENCE,
);

test(
  'scripts that arrive empty or as a page of the network are asked for again, under another address',
  async () => {
    const { page, problems } = await openGame(`?account=${newAccount()}`, 'canvas', 0.5);
    const player = new PlayerPage(page);
    const again: string[] = [];
    await page.route(/\.js\?v=/, async (route) => {
      const url = route.request().url();
      const contentType = 'text/javascript';
      const spoilt = /(ud_sdk|plt|zev|main)_/.test(url) ? '' : '<!doctype html>';
      // The first request for each script has `?v=0` and gets the spoilt answer, which is empty
      // for some scripts and HTML for the others. A request with any other value counts as the
      // second attempt.
      if (url.endsWith('?v=0')) return route.fulfill({ contentType, body: spoilt });
      // The first group is greedy and ends at the last underscore: `ud_sdk_1a2b.js` gives
      // `ud_sdk`.
      again.push(/(\w+)_\w+\.js/.exec(url)![1]!);
      // Whatever a script throws while it runs, the game goes on with it.
      const body = `${await (await route.fetch()).text()}\nnew RegExp('(');`;
      // The added expression is valid syntax and throws only when it is reached, after the
      // script's own code has run.
      return route.fulfill({ contentType, body });
    });
    // The page was opened before the route existed. Only the reload sends its scripts through it.
    await page.reload();
    await player.until(SERVER_CHOSEN);
    await player.tap('LoginView.btnEnter');
    await player.until('window.zev.Main');
    // The exact list also shows that no script was requested a third time.
    expect(again).toEqual(['ud_sdk', 'plt', 'base', 'zev', 'qufu', 'canvas', 'main']);
    problems.length = 0;
  },
  PATIENCE,
);

test(
  'a lost connection comes back, or ends with a way on',
  async () => {
    const account = newAccount();
    const { page, problems } = await openGame(`?account=${account}`, 'canvas', 0.5);
    const player = new PlayerPage(page);
    const phase = (name: string): Promise<void> =>
      player.until(`zev.LoginMgr.ins.connection.phase === '${name}'`);
    // With this clock the test can skip half a minute of waiting.
    await page.clock.install();
    await page.reload();
    await player.until(SERVER_CHOSEN);
    await player.tap('LoginView.btnEnter');
    await phase('online');

    const spinner = '!!zev.Reconnection.ins.spinner?.stage';
    // With a duration the connection returns without another call of `happen`. Without one, as
    // below, it stays lost until `open`.
    await happen(account, 'lost', '2000');
    await player.until(spinner);
    await phase('online');
    await happen(account, 'lost');
    await player.until(spinner);
    await page.clock.fastForward(10_000);
    // Ten seconds after the loss there is still just the spinner. The dialog is expected after the
    // longer jumps of 25 seconds below.
    expect(await player.read(`${spinner} && !zev.Reconnection.ins.type`)).toBe(true);
    await happen(account, 'open');
    await phase('online');
    expect(await player.read(spinner)).toBe(false);

    // In the background the dialog is useless. On the return the connection is restored without one.
    const show = (state: string): Promise<void> =>
      player.read(`Object.defineProperty(document, 'visibilityState', { configurable: true, value: '${state}' });
      document.dispatchEvent(new Event('visibilitychange'))`);
    await show('hidden');
    await happen(account, 'lost', '500');
    await phase('asleep');
    await show('visible');
    await phase('online');
    expect(await player.read(spinner)).toBe(false);

    await page.clock.fastForward(5000);
    await happen(account, 'lost');
    // The button of the first dialog starts another attempt, so the spinner returns and the second
    // round begins. The second dialog offers a reload instead.
    for (const says of ['重新连接', '无法连接']) {
      await player.until(spinner);
      await page.clock.fastForward(25_000);
      await player.until('zev.Reconnection.ins.type');
      expect(await player.read('zev.Reconnection.ins.alert.txtMsg.text')).toContain(says);
      if (says === '无法连接') {
        // Lets the connection succeed again after the reload. The reload itself first fails once,
        // and the dialog has to survive that so that the last tap can repeat it.
        await happen(account, 'open');
        await tapInVain(page, () => player.tap('dialog.btnConnect'));
        expect(await player.has('dialog.btnConnect')).toBe(true);
      }
      await player.tap('dialog.btnConnect');
    }
    await player.until(SERVER_CHOSEN);
    problems.length = 0;
  },
  PATIENCE,
);
