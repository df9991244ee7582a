import { fightTweens, findClass, resources, setReporter, Stage, stepFrame, ticker, uiTweens } from '#engine';
import { fightLoopMgr, loopMgr, NetRsp, objPool, observer } from '#pub';
import { afterAll, beforeAll, expect, inject, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import type { Content } from '../../host/Content.ts';
import { startGame } from '../../host/stand/game.ts';
import { gather } from '../../tools/build/content.ts';
import { watchLeaks } from '../leaks.ts';

/*
 * The whole game without a browser: it logs in to the local host like a player, with no pixels and time that runs as
 * fast as it can. Every view of the main package is opened there; who adds one is covered at once.
 */

interface MainPackage {
  ui: { popup(name: string, showOpt: object): { close(): void } };
  Component: new () => object;
}

/** A picture that is there without being loaded, large enough for all pieces of a skeleton. */
class Picture {
  width = 4096;
  height = 4096;
  onload = (): void => {};
  set src(_: string) {
    queueMicrotask(() => this.onload());
  }
}

const stage = new Stage();
let frames: ReturnType<typeof setInterval>;

const PATIENCE = 150;
/** Lets what a view asks for arrive. */
const settle = (): Promise<void> => new Promise((done) => setTimeout(done, 8));

beforeAll(async () => {
  const root = inject('host');
  const { hostname, port } = new URL(root);
  const page = await (await fetch(root)).text();
  const data = /var pageData = (.*);/.exec(page)![1]!;
  const places: Record<string, string> = { root, host: hostname, port };
  const filled = data.replace(/\{(root|host|port)\}/g, (_, place: string) => places[place]!);
  const download = globalThis.fetch;
  vi.stubGlobal('fetch', (url: string, how?: RequestInit) => download(new URL(url, root), how));
  vi.stubGlobal('Image', Picture);
  vi.stubGlobal('WebSocket', WebSocket);
  vi.stubGlobal('js_gameVars', (JSON.parse(filled) as { settings: object }).settings);
  frames = setInterval(() => stepFrame(), 4);
  await startGame(stage, () => import('../../.gen/main.ts'));
  // The field stands still: what walks there comes and goes with no view.
  fightTweens.scale = fightLoopMgr.scale = 0;
});

afterAll(() => {
  clearInterval(frames);
  fightTweens.scale = fightLoopMgr.scale = 1;
  vi.unstubAllGlobals();
});

test('every view opens with the sample content, and leaves nothing behind', async () => {
  const { generate } = await import('../../tools/gen/index.ts');
  const { content } = (await import('../../.gen/content.ts')) as { content: Record<string, Content> };
  const openings = gather(content, 'openings');
  const { ui, Component } = (globalThis as unknown as { zev: MainPackage }).zev;
  const faults: string[] = [];
  let view = '';
  let opened = 0;
  const reporter = setReporter((error) => faults.push(`${view}: ${String(error)}`));
  for (view of generate().classes.keys()) {
    const cls = findClass(view);
    if (typeof cls !== 'function' || !(cls.prototype instanceof Component)) continue;
    const open = async (): Promise<void> => {
      const shown = ui.popup(view, { params: openings[view] ?? [] });
      await settle();
      shown.close();
      await settle();
    };
    opened++;
    // What a view makes only once, such as a cache, isn't left behind.
    await open();
    const left = watchLeaks(stage, {
      timers: () => loopMgr.count,
      'bus listeners': () => observer.listenerCount,
    });
    await open();
    // What ends by itself, such as a toast or a check that waits for more to come, has its time.
    for (let i = 0; i < PATIENCE && Object.keys(left()).length; i++) await settle();
    for (const [kind, count] of Object.entries(left())) faults.push(`${view}: ${count} more ${kind}`);
  }
  setReporter(reporter);
  expect(opened).toBeGreaterThan(0);
  expect(faults).toEqual([]);
});

/** What a client that wears out has more and more of. */
const held = (): Record<string, number> => ({
  'bus listeners': observer.listenerCount,
  'message handlers': NetRsp.ins.count,
  timers: loopMgr.count + fightLoopMgr.count,
  'frame handlers': ticker.count,
  tweens: uiTweens.count + fightTweens.count,
  'pooled objects': objPool.count,
  resources: resources.count,
});

/** The most or the least of each over some minutes: fights come and go, so single moments differ. */
const bound = (samples: Record<string, number>[], pick: (...n: number[]) => number): Record<string, number> =>
  Object.fromEntries(Object.keys(samples[0]!).map((key) => [key, pick(...samples.map((one) => one[key]!))]));

test('an hour of play leaves the client as it was', async () => {
  const views = ['MailView', 'AchieveTaskView', 'ItemRoadTipsView', 'MsgBoxView', 'AlertRwdGetView'];
  const { content } = (await import('../../.gen/content.ts')) as { content: Record<string, Content> };
  const openings = gather(content, 'openings');
  const { ui } = (globalThis as unknown as { zev: MainPackage }).zev;
  clearInterval(frames);
  fightTweens.scale = fightLoopMgr.scale = 1;
  const minutes: Record<string, number>[] = [];
  for (let minute = 0; minute < 60; minute++) {
    const name = views[minute % views.length]!;
    const view = ui.popup(name, { params: openings[name] ?? [] });
    for (let frame = 0; frame < 600; frame++) {
      if (frame === 100) view.close();
      stepFrame(100);
      if (frame % 60 === 0) await new Promise((done) => setImmediate(done));
    }
    minutes.push(held());
  }
  const early = bound(minutes.slice(10, 25), Math.max);
  const late = bound(minutes.slice(-15), Math.min);
  const grown = Object.keys(late).filter((key) => late[key]! > early[key]!);
  expect(
    grown.map((key) => `${key}: ${early[key]} at most at first, ${late[key]} at least at the end`),
  ).toEqual([]);
});
