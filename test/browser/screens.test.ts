import { fightTweens, findClass, setReporter, Stage, stepFrame } from '#engine';
import { fightLoopMgr, loopMgr, observer } from '#pub';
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

/** A picture that is there without being loaded. */
class Picture {
  width = 64;
  height = 64;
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
