import { once } from 'node:events';
import {
  fightTweens,
  findClass,
  resources,
  setReporter,
  Stage,
  stepFrame,
  ticker,
  uiTweens,
  webNet,
} from '#engine';
import { fightLoopMgr, loopMgr, NetRsp, objPool, observer } from '#pub';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { DAMAGE_DEALT } from '#battle/events';
import { type Host, startHost } from '#host/main';
import { startGame } from '#host/stand/game';
import { build } from '../../tools/build/index.ts';
import { findScreens } from '../../tools/screens.ts';
import { Web } from '../../tools/walk/network.ts';
import { watchLeaks } from '../leaks.ts';

/**
 * Runs the whole game without a browser. The client logs in to a host of its own like a player, without pixels, and
 * time passes as fast as possible. Every view of the main package is opened, so a new view is tested at once.
 */

interface MainPackage {
  ui: { popup(name: string, showOpt: object): { close(): void } };
  Component: new () => object;
}

const stage = new Stage();
const { classes } = await findScreens();
const paramsOf = (view: string) => classes.find(({ name }) => name === view)?.params ?? [];

/** Seconds until things have ended by themselves, such as a toast, or a skeleton that is kept for half a minute. */
const PATIENCE = 35;

/**
 * Lets the game's time pass, but not faster than files arrive, so that the counts don't depend on the machine's speed.
 */
async function pass(ms: number): Promise<void> {
  for (let at = 0; at < ms; at += 100) stepFrame(100);
  do await new Promise((done) => setImmediate(done));
  while (resources.queue.isBusy);
}

/**
 * All connections, which are closed after the last test. Otherwise messages would arrive when the client's globals are
 * gone.
 */
const sockets: WebSocket[] = [];
class NotedSocket extends WebSocket {
  constructor(url: string) {
    super(url);
    sockets.push(this);
  }
}
/** Waits until the host has answered all requests, so that their effects count for the view that has sent them. */
async function answered(): Promise<void> {
  const socket = sockets.findLast(({ readyState }) => readyState === WebSocket.OPEN)!;
  const pong = once(socket, 'pong');
  socket.ping();
  await pong;
  await pass(100);
}
let host: Host;
let web: Web;
afterAll(async () => {
  for (const socket of sockets) socket.removeAllListeners().terminate();
  await Promise.all([host.close(), web.close()]);
});

beforeAll(async () => {
  const site = await build({ withScripts: false });
  host = await startHost(site, 0);
  const root = host.address;
  const { hostname, port } = new URL(root);
  const page = await (await fetch(root)).text();
  const data = /var pageData = (.*);/.exec(page)![1]!;
  const places: Record<string, string> = { root, host: hostname, port };
  const filled = data.replace(/\{(root|host|port)\}/g, (_, place: string) => places[place]!);
  // This player isn't on the novice map, where nothing happens by itself.
  await fetch(`${root}test/profile?account=views&is=stocked`);
  // Pictures aren't needed. On a new machine the host would draw them for minutes.
  web = new Web(host.registry, site, false, root);
  webNet.picture = async (url) => web.sizeOf(url);
  vi.stubGlobal('fetch', web.fetch);
  vi.stubGlobal('WebSocket', NotedSocket);
  vi.stubGlobal('js_gameVars', {
    ...(JSON.parse(filled) as { settings: object }).settings,
    account: 'views',
  });
  const frames = setInterval(() => stepFrame(), 4);
  await startGame(stage, () => import('../../.gen/main.ts'));
  clearInterval(frames);
  // Stops the fights on the field, whose units come and go at any time.
  fightTweens.scale = fightLoopMgr.scale = 0;
});

test('question boxes and tips belong to no feature, so that the walk of every feature answers them', () => {
  const common = classes.filter(({ isCommon }) => isCommon).map(({ name }) => name);
  expect(common).toEqual(expect.arrayContaining(['MsgBoxView', 'QuickBuyTipsView', 'ItemTipsView']));
  expect(common).not.toContain('MailView');
});

/** Much longer than it takes, however many classes there are. */
const ALL_VIEWS = { timeout: 500 * classes.length };

test('every view opens with the sample content, and leaves nothing behind', ALL_VIEWS, async () => {
  const { ui, Component } = (globalThis as unknown as { zev: MainPackage }).zev;
  const faults: string[] = [];
  let view = '';
  let opened = 0;
  const reporter = setReporter((error) => faults.push(`${view}: ${String(error)}`));
  const all = classes.map(({ name }) => findClass(name) as (new () => { skinName: unknown }) | undefined);
  for (const { name, isAbstract } of classes) {
    // An abstract view is tested by the views that extend it.
    if (isAbstract) continue;
    view = name;
    const cls = findClass(view) as (typeof all)[number];
    if (typeof cls !== 'function' || !(cls.prototype instanceof Component)) continue;
    // A base class without a layout is tested by the views that have one.
    if (all.some((other) => other?.prototype instanceof cls) && !new cls().skinName) continue;
    const open = async (): Promise<void> => {
      const shown = ui.popup(view, { params: paramsOf(view) });
      await pass(100);
      await pass(100);
      shown.close();
      await pass(100);
    };
    opened++;
    // The first opening may create things that are kept, such as caches, so only the second one counts.
    await open();
    await answered();
    const left = watchLeaks(stage, {
      timers: () => loopMgr.count,
      'bus listeners': () => observer.listenerCount,
    });
    await open();
    for (let i = 0; i < PATIENCE * 10 && Object.keys(left()).length; i++) await pass(100);
    for (const [kind, count] of Object.entries(left())) faults.push(`${view}: ${count} more ${kind}`);
  }
  setReporter(reporter);
  expect(opened).toBeGreaterThan(0);
  expect(faults).toEqual([]);
});

/** Counts of things that would grow if the client had a leak. */
const held = (): Record<string, number> => ({
  'bus listeners': observer.listenerCount,
  'message handlers': NetRsp.ins.count,
  timers: loopMgr.count + fightLoopMgr.count,
  'frame handlers': ticker.count,
  tweens: uiTweens.count + fightTweens.count,
  'pooled objects': objPool.count,
  resources: resources.count,
});

/** The largest or smallest values within some minutes. Single values differ, because fights come and go. */
const bound = (samples: Record<string, number>[], pick: (...n: number[]) => number): Record<string, number> =>
  Object.fromEntries(Object.keys(samples[0]!).map((key) => [key, pick(...samples.map((one) => one[key]!))]));

test('an hour of play leaves the client as it was', { timeout: 600_000 }, async () => {
  const views = ['MailView', 'AchieveTaskView', 'ItemRoadTipsView', 'MsgBoxView', 'AlertRwdGetView'];
  const { ui } = (globalThis as unknown as { zev: MainPackage }).zev;
  fightTweens.scale = fightLoopMgr.scale = 1;
  const minutes: Record<string, number>[] = [];
  let blows = 0;
  observer.on(DAMAGE_DEALT, () => blows++, stage);
  for (let minute = 0; minute < 60; minute++) {
    const name = views[minute % views.length]!;
    const view = ui.popup(name, { params: paramsOf(name) });
    for (let second = 0; second < 60; second += 5) {
      if (second === 10) view.close();
      await pass(5000);
    }
    minutes.push(held());
  }
  expect(blows, 'blows in the hour').toBeGreaterThan(1000);
  const early = bound(minutes.slice(10, 25), Math.max);
  const late = bound(minutes.slice(-15), Math.min);
  const grown = Object.keys(late).filter((key) => late[key]! > early[key]!);
  expect(
    grown.map((key) => `${key}: ${early[key]} at most at first, ${late[key]} at least at the end`),
  ).toEqual([]);
});
