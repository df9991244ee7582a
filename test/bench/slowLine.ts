import type { Browser, CDPSession } from 'playwright-core';
import { phone } from '../../tools/browser.ts';
import { IN_WORLD, PlayerPage, SERVER_CHOSEN } from '../browser/PlayerPage.ts';
import type { Row } from './index.ts';

/** A mobile line far from its mast: milliseconds, and bytes a second. */
const LINE = { latency: 150, downloadThroughput: 200_000, uploadThroughput: 94_000 };
/** What a browser loads at once from one server. */
const CONNECTIONS = 6;
/** How long a player looks at the login screen, and how long he takes for the story. */
const LOGIN_MS = 5000;
const STORY_MS = 60_000;
/** How long a player looks at one thing in the story before he taps, and one who only wants to get on. */
const PACE = { reader: 2500, hasty: 250 } as const;

const LOGIN = `(${SERVER_CHOSEN}) && !document.querySelector('#loading:not(.done)')`;
const WORLD = `${IN_WORLD} && zev.map.scene.bgScene.isThere && zev.myPlayer.avatar.bodyPart?.maxFrame > 0`;

/** Notes each scene of the story that is seen without one of its pictures or animations, and when the first is whole. */
const watchScenes = `(() => {
  const { bottomLayer, DbCreateItem, dialogLayer, Img } = zev;
  const names = new Map(Object.entries(zev).filter(([name]) => /^JQ.*View$/.test(name)).map(([name, made]) => [made, name]));
  const isScene = (view) => names.has(view.constructor);
  const missing = (part) => {
    if (!part.visible || !part.alpha || !part.node.renderable) return;
    if (part instanceof Img) return part.source && !part.texture ? String(part.source) : undefined;
    // Its own still picture is the first child, and its animation the second.
    if (part instanceof DbCreateItem) return part.numChildren < 2 && !part.children[0].texture ? part.key : undefined;
    for (const child of part.children ?? []) {
      const name = missing(child);
      if (name) return name;
    }
  };
  window.gaps = {};
  (function look() {
    const scenes = dialogLayer.children.filter(isScene);
    const ground = bottomLayer.children.filter(isScene);
    let whole = scenes.length > 0;
    for (const scene of scenes) {
      const name = missing(scene) ?? ground.map(missing).find(Boolean);
      if (!name) continue;
      whole = false;
      (gaps[names.get(scene.constructor)] ??= new Set()).add(name);
    }
    if (whole) window.wholeAt ??= performance.now();
    if (dialogLayer.stage) requestAnimationFrame(look);
  })();
})()`;

interface Load {
  url: string;
  bytes: number;
}

/** A phone with an empty cache. */
class Phone {
  /** What has come so far. */
  readonly loads: Load[] = [];
  private constructor(
    readonly player: PlayerPage,
    private readonly session: CDPSession,
  ) {
    const urls = new Map<string, string>();
    session.on('Network.requestWillBeSent', ({ requestId, request }) => urls.set(requestId, request.url));
    session.on('Network.loadingFinished', ({ requestId, encodedDataLength: bytes }) => {
      const url = urls.get(requestId) ?? '';
      if (url.startsWith('http') && bytes) this.loads.push({ url, bytes });
    });
  }

  static async take(browser: Browser, line?: typeof LINE): Promise<Phone> {
    const context = await browser.newContext({
      viewport: phone,
      deviceScaleFactor: 0.5,
      hasTouch: true,
      isMobile: true,
    });
    const page = await context.newPage();
    const session = await context.newCDPSession(page);
    await session.send('Network.enable');
    if (line) await session.send('Network.emulateNetworkConditions', { offline: false, ...line });
    return new Phone(new PlayerPage(page), session);
  }

  async slowDown(rate: number): Promise<void> {
    await this.session.send('Emulation.setCPUThrottlingRate', { rate });
  }

  close(): Promise<void> {
    return this.player.page.context().close();
  }
}

/** Seconds that something takes. */
async function seconds(run: () => Promise<unknown>): Promise<number> {
  const start = performance.now();
  await run();
  return (performance.now() - start) / 1000;
}

/**
 * By how many seconds this machine is slower than the line: a bare page loads the same files, and nothing happens with
 * them.
 */
async function machineDelay(browser: Browser, root: string, loads: readonly Load[]): Promise<number> {
  const phone = await Phone.take(browser, LINE);
  const { page } = phone.player;
  await page.route('**/bare', (route) => route.fulfill({ contentType: 'text/html', body: '' }));
  await page.goto(`${root}bare`);
  const took = await seconds(() =>
    page.evaluate(
      (urls) =>
        Promise.all(urls.map(async (url) => (await fetch(url, { cache: 'no-store' })).arrayBuffer())).then(
          () => {},
        ),
      loads.map(({ url }) => url),
    ),
  );
  await phone.close();
  const bytes = loads.reduce((sum, load) => sum + load.bytes, 0);
  const rounds = 1 + Math.ceil(loads.length / CONNECTIONS);
  return Math.max(0, took - bytes / LINE.downloadThroughput - (rounds * LINE.latency) / 1000);
}

async function start({ player }: Phone): Promise<void> {
  if (!(await player.read('zev.ViewMgr.ins.login.ckBox.selected'))) await player.tap('LoginView.ckBox');
  await player.tap('LoginView.btnEnter');
}

/** What leads on in the story, where several things are open the first one. */
const WAY_ON = [
  'JQWorldMapView.grpClk',
  'JQGodActView.lbl_time',
  'JQCreateGodView.group_iceQiYue',
  'JQCreateRoleView.btnOk',
  'JQSayView.lbl_content',
  'JQStoryView.group_clickNext',
];

/** Plays the story up to its last tap, and gives the scenes that were seen without a part of theirs. */
async function playStory({ player }: Phone, pace: number, ms: number): Promise<string[]> {
  const end = Date.now() + ms;
  while (!(await player.has('JQWorldMapView.grpClk'))) {
    await player.page.waitForTimeout(pace);
    for (const path of WAY_ON.slice(1)) if (await player.touch(path)) break;
  }
  await player.page.waitForTimeout(Math.max(0, end - Date.now()));
  const gaps = await player.read<[string, string[]][]>(
    'Object.entries(gaps).map(([scene, names]) => [scene, [...names]])',
  );
  return gaps.map(([scene, names]) => `${scene} without ${names.join(' and ')}`);
}

/** A new player: to the login screen, through the story, into the world. */
async function newcomer(browser: Browser, root: string): Promise<Row[]> {
  const phone = await Phone.take(browser, LINE);
  const { player } = phone;
  const login = await seconds(async () => {
    await player.page.goto(`${root}?account=n${Date.now().toString(36)}`, { waitUntil: 'commit' });
    await player.until(LOGIN);
  });
  const delay = await machineDelay(browser, root, phone.loads.slice());
  await player.page.waitForTimeout(LOGIN_MS);
  await player.read(watchScenes);
  await start(phone);
  const tapped = await player.read<number>('performance.now()');
  await player.until('window.wholeAt');
  const scene = ((await player.read<number>('wholeAt')) - tapped) / 1000;
  const gaps = await playStory(phone, PACE.reader, STORY_MS);
  const world = await seconds(async () => {
    await player.tap('JQWorldMapView.grpClk');
    await player.until(WORLD);
  });
  await phone.close();

  const hasty = await Phone.take(browser, LINE);
  await hasty.player.page.goto(`${root}?account=h${Date.now().toString(36)}`, { waitUntil: 'commit' });
  await hasty.player.until(LOGIN);
  await hasty.player.read(watchScenes);
  await start(hasty);
  gaps.push(...(await playStory(hasty, PACE.hasty, 0)));
  await hasty.close();
  return [
    { title: 'on a slow line the login screen can be tapped', unit: 's', ratio: login - delay, most: 6.5 },
    {
      title: `scenes of the story seen before all of it is there${gaps.map((gap) => `\n    ${gap}`).join('')}`,
      ratio: gaps.length,
      most: 0,
    },
    { title: "from the start button to the story's first complete scene", unit: 's', ratio: scene, most: 3 },
    {
      title: 'from the last tap of the story to the novice map, after a minute of story',
      unit: 's',
      ratio: world,
      most: 3,
    },
  ];
}

/** A late player comes back with a new phone. */
async function returning(browser: Browser, root: string): Promise<Row> {
  const phone = await Phone.take(browser, LINE);
  const { player } = phone;
  await player.page.goto(`${root}?profile=late&account=r${Date.now().toString(36)}`, { waitUntil: 'commit' });
  await player.until(LOGIN);
  await player.page.waitForTimeout(LOGIN_MS);
  const before = phone.loads.length;
  await start(phone);
  const world = await seconds(() => player.until(WORLD));
  const delay = await machineDelay(browser, root, phone.loads.slice(before));
  await phone.close();
  return {
    title: 'a returning player, from the tap to the hero in his world',
    unit: 's',
    ratio: world - delay,
    most: 10,
  };
}

/** The first minutes on a slow line, with nothing in the caches. */
export async function slowLine(browser: Browser, root: string): Promise<Row[]> {
  return [...(await newcomer(browser, root)), await returning(browser, root)];
}
