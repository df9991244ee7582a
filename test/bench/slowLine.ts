import type { Browser, CDPSession } from 'playwright-core';
import { phone } from '../../tools/browser.ts';
import { IN_WORLD, PlayerPage, SERVER_CHOSEN } from '../browser/PlayerPage.ts';
import type { Row } from './index.ts';

/** A mobile connection with weak reception: the latency in milliseconds, and bytes per second. */
const LINE = { latency: 150, downloadThroughput: 200_000, uploadThroughput: 94_000 };
/** How long a player stays on the login screen, and how long he takes for the story. */
const LOGIN_MS = 5000;
const STORY_MS = 60_000;
/** Milliseconds between taps in the story, for a player who reads it and for one who hurries. */
const PACE = { reader: 2500, hasty: 250 } as const;

const LOGIN = `(${SERVER_CHOSEN}) && !document.querySelector('#loading:not(.done)')`;
const WORLD = `${IN_WORLD} && zev.map.scene.bgScene.isThere && !!zev.myPlayer?.avatar.bodyPart?.texture`;
/** A missing picture only counts if it is missing for longer than this. */
const NOTICEABLE_MS = 200;
/** The processor of a cheap phone is this many times slower than this machine's. */
const SLOW_PHONE = 4;

/**
 * Notes each scene of the story that is shown while a picture or animation is missing, and when the first one is
 * complete.
 */
const watchScenes = `(() => {
  const { bottomLayer, DbCreateItem, dialogLayer, Img } = zev;
  const names = new Map(Object.entries(zev).filter(([name]) => /^JQ.*View$/.test(name)).map(([name, made]) => [made, name]));
  const isScene = (view) => names.has(view.constructor);
  const missing = (part) => {
    if (!part.visible || !part.alpha || !part.node.renderable) return;
    if (part instanceof Img) return part.source && !part.texture ? String(part.source) : undefined;
    // The first child is the animation's still picture, the second one the animation itself.
    if (part instanceof DbCreateItem) return part.numChildren < 2 && !part.children[0].texture ? part.key : undefined;
    for (const child of part.children ?? []) {
      const name = missing(child);
      if (name) return name;
    }
  };
  const since = {};
  window.gaps = {};
  (function look() {
    const scenes = dialogLayer.children.filter(isScene);
    const ground = bottomLayer.children.filter(isScene);
    let whole = scenes.length > 0;
    for (const [scene, name] of names) {
      const shown = scenes.find((view) => view.constructor === scene);
      const gap = shown && (missing(shown) ?? ground.map(missing).find(Boolean));
      if (gap) {
        whole = false;
        since[name] ??= performance.now();
        if (performance.now() - since[name] > ${NOTICEABLE_MS}) gaps[name] = gap;
      } else delete since[name];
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
  /** The files that have arrived so far. */
  readonly loads: Load[] = [];
  private constructor(
    readonly player: PlayerPage,
    session: CDPSession,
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

  close(): Promise<void> {
    return this.player.page.context().close();
  }
}

/** An event in the browser's trace, in microseconds: real time and processor time. */
interface Task {
  name: string;
  pid: number;
  tid: number;
  dur?: number;
  tdur?: number;
  args?: { name?: string };
}

interface Measured {
  /** The real time. */
  seconds: number;
  /** The part of it in which the page had work to do, but other programs used the processor. */
  lost: number;
  /** The files that have arrived in this time. */
  loads: readonly Load[];
  /** The seconds for which the page used the processor. */
  work: number;
  /** The seconds of the page's longest task, during which nothing on the screen moves. */
  longest: number;
}

async function measure(
  browser: Browser,
  { player, loads: all }: Phone,
  run: () => Promise<unknown>,
): Promise<Measured> {
  const before = all.length;
  await browser.startTracing(player.page, { categories: ['toplevel', '__metadata'] });
  const start = performance.now();
  await run();
  const seconds = (performance.now() - start) / 1000;
  const loads = all.slice(before);
  const { traceEvents } = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: Task[] };
  const isMain = ({ name, args }: Task) => name === 'thread_name' && args?.name === 'CrRendererMain';
  const threads = new Set(traceEvents.filter(isMain).map(({ pid, tid }) => `${pid} ${tid}`));
  let [work, lost, longest] = [0, 0, 0];
  for (const { name, pid, tid, dur = 0, tdur = 0 } of traceEvents) {
    if (!name.endsWith('RunTask') || !threads.has(`${pid} ${tid}`)) continue;
    work += tdur / 1e6;
    lost += Math.max(0, dur - tdur) / 1e6;
    longest = Math.max(longest, tdur / 1e6);
  }
  return { seconds, lost, loads, work, longest };
}

/** The seconds in which an empty page loads the same files. */
async function bareSeconds(browser: Browser, root: string, loads: readonly Load[]): Promise<number> {
  const phone = await Phone.take(browser, LINE);
  const { page } = phone.player;
  await page.route('**/bare', (route) => route.fulfill({ contentType: 'text/html', body: '' }));
  await page.goto(`${root}bare`);
  const urls = JSON.stringify(loads.map(({ url }) => url));
  const load = `Promise.all(${urls}.map((url) => fetch(url, { cache: 'no-store' }).then((file) => file.arrayBuffer())))`;
  const start = performance.now();
  await page.evaluate(`${load}.then(() => {})`);
  const took = (performance.now() - start) / 1000;
  await phone.close();
  return took;
}

/**
 * A row of the result. The time lost to other programs is subtracted, but never below the time that the connection
 * needs for the bytes, because the page may have waited for them anyway.
 */
function timed(title: string, { seconds, lost, loads }: Measured, most: number, bare?: number): Row {
  const bytes = loads.reduce((sum, load) => sum + load.bytes, 0);
  const clock = `${seconds.toFixed(1)} s by the clock`;
  return {
    title: `${title} (${bare ? `${clock}, ${bare.toFixed(1)} s for a bare page with the same files` : clock})`,
    unit: 's',
    ratio: Math.max(seconds - lost, Math.min(seconds, bytes / LINE.downloadThroughput)),
    most,
  };
}

async function start({ player }: Phone): Promise<void> {
  if (!(await player.read('zev.ViewMgr.ins.login.ckBox.selected'))) await player.tap('LoginView.ckBox');
  await player.tap('LoginView.btnEnter');
}

/** Parts to tap in the story. If several are open, the first one counts. */
const WAY_ON = [
  'JQWorldMapView.grpClk',
  'JQGodActView.lbl_time',
  'JQCreateGodView.group_iceQiYue',
  'JQCreateRoleView.btnOk',
  'JQSayView.lbl_content',
  'JQStoryView.group_clickNext',
];

/** Plays the story up to its last tap. Returns the scenes that were shown incomplete. */
async function playStory({ player }: Phone, pace: number, ms: number): Promise<string[]> {
  const end = Date.now() + ms;
  while (!(await player.has('JQWorldMapView.grpClk'))) {
    await player.page.waitForTimeout(pace);
    for (const path of WAY_ON.slice(1)) if (await player.touch(path)) break;
  }
  await player.page.waitForTimeout(Math.max(0, end - Date.now()));
  const gaps = await player.read<Record<string, string>>('gaps');
  return Object.entries(gaps).map(([scene, part]) => `${scene} without ${part}`);
}

const account = (): string => `account=s${Date.now().toString(36)}`;

const openLogin = async ({ player }: Phone, address: string): Promise<void> => {
  await player.page.goto(address, { waitUntil: 'commit' });
  await player.until(LOGIN);
};

/** A new player: through the login screen and the story into the world. */
async function newcomer(browser: Browser, root: string): Promise<Row[]> {
  const phone = await Phone.take(browser, LINE);
  const { player } = phone;
  const login = await measure(browser, phone, () => openLogin(phone, `${root}?${account()}`));
  await player.page.waitForTimeout(LOGIN_MS);
  await player.read(watchScenes);
  const scene = await measure(browser, phone, async () => {
    await start(phone);
    await player.until('window.wholeAt');
  });
  const gaps = await playStory(phone, PACE.reader, STORY_MS);
  const world = await measure(browser, phone, async () => {
    await player.tap('JQWorldMapView.grpClk');
    await player.until(WORLD);
  });
  await phone.close();

  const hasty = await Phone.take(browser, LINE);
  await openLogin(hasty, `${root}?${account()}`);
  await hasty.player.read(watchScenes);
  await start(hasty);
  gaps.push(...(await playStory(hasty, PACE.hasty, 0)));
  await hasty.close();
  const bare = await bareSeconds(browser, root, login.loads);
  return [
    timed('on a slow line the login screen can be tapped', login, 6.5, bare),
    {
      title: `scenes of the story seen before all of it is there${gaps.length ? `: ${gaps.join(', ')}` : ''}`,
      ratio: gaps.length,
      most: 0,
    },
    timed("from the start button to the story's first whole scene", scene, 3),
    timed('from the last tap of a story of one minute to the novice map', world, 3),
  ];
}

/** A late-game player who returns on a new phone. */
async function returning(browser: Browser, root: string): Promise<Row> {
  const phone = await Phone.take(browser, LINE);
  await openLogin(phone, `${root}?profile=late&${account()}`);
  await phone.player.page.waitForTimeout(LOGIN_MS);
  const world = await measure(browser, phone, async () => {
    await start(phone);
    await phone.player.until(WORLD);
  });
  await phone.close();
  const bare = await bareSeconds(browser, root, world.loads);
  return timed('a returning player, from the start button to his hero in the world', world, 10, bare);
}

/** A late-game player who returns on a slow phone with a fast connection, so that only the processor takes time. */
async function slowPhone(browser: Browser, root: string): Promise<Row[]> {
  const phone = await Phone.take(browser);
  await openLogin(phone, `${root}?profile=late&${account()}`);
  await phone.player.page.waitForTimeout(LOGIN_MS);
  const { work, longest } = await measure(browser, phone, async () => {
    await start(phone);
    await phone.player.until(WORLD);
  });
  await phone.close();
  return [
    {
      title: 'a slow phone on a good line, from the start button to the world',
      unit: 's',
      ratio: SLOW_PHONE * work,
      most: 4,
    },
    {
      title: 'the longest moment of it in which nothing moves',
      unit: 's',
      ratio: SLOW_PHONE * longest,
      most: 0.3,
    },
  ];
}

/** Measures the first minutes with empty caches, on a slow connection and on a slow phone. */
export async function slowLine(browser: Browser, root: string): Promise<Row[]> {
  return [
    ...(await newcomer(browser, root)),
    await returning(browser, root),
    ...(await slowPhone(browser, root)),
  ];
}
