import type { Browser, Page } from 'playwright-core';
import { phone } from '../../tools/browser.ts';
import { Play } from '#core/play/playTypes';
import { War } from '#host/server/guildWar/War';
import { equalsOf } from '#host/scene/opponents';
import { scenesOfPlays } from '#host/scene/livePlays';
import { LOCAL } from '#host/server/guildWar/guildWar';
import { HOUR } from '#host/world/clock';
import { standReady, type Stand } from '../../tools/stand.ts';
import type { Row } from './index.ts';

/** Milliseconds for which each scene is measured. */
const WATCHED = 15_000;
/** Milliseconds until figures and their pictures have arrived. */
const ARRIVAL = 12_000;
/** Milliseconds in which the players of a war gather. */
const WAR_BEGINS = 30_000;
const PLAYERS = 40;
const LAST_MODULE = 1000;

interface Probed {
  draws: number[];
  stand: Stand;
  zev: typeof import('../../.gen/main.ts') & typeof import('../../.gen/shared.ts');
}

/**
 * Counts the draw calls of each frame. Nothing is drawn or uploaded, which would take all the time without a graphics
 * card.
 */
const probe = `
  window.draws = [];
  let calls = 0;
  for (const { prototype } of [WebGLRenderingContext, WebGL2RenderingContext]) {
    for (const name of ['drawElements', 'drawArrays']) prototype[name] = () => void calls++;
    for (const name of ['texImage2D', 'texSubImage2D']) prototype[name] = () => {};
  }
  const ownFrame = window.requestAnimationFrame.bind(window);
  window.requestAnimationFrame = (callback) =>
    ownFrame((now) => {
      calls = 0;
      callback(now);
      if (calls) draws.push(calls);
    });`;

/** New players are called like their accounts, and names must be short. */
const ACCOUNTS = { late: 'late', stocked: 'fresh' };

async function enter(browser: Browser, root: string, profile: keyof typeof ACCOUNTS): Promise<Page> {
  const context = await browser.newContext({ viewport: phone });
  const page = await context.newPage();
  await page.addInitScript(probe);
  await page.goto(`${root}?stand=1&profile=${profile}&account=${ACCOUNTS[profile]}`);
  await standReady(page);
  return page;
}

/** An event in the browser's trace. `tdur` is the processor's time, which doesn't depend on other load. */
interface TraceEvent {
  name: string;
  tdur?: number;
  args?: { data?: { timerId?: number } };
}

async function trace(browser: Browser): Promise<TraceEvent[]> {
  const record = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: TraceEvent[] };
  return record.traceEvents;
}

/**
 * Returns the draw calls of the median frame, and a function that gives the milliseconds of script for a frame's rank
 * among all.
 */
async function watch(
  browser: Browser,
  page: Page,
): Promise<{ draws: number; script(share: number): number }> {
  await page.evaluate(() => void ((window as unknown as Probed).draws.length = 0));
  await browser.startTracing(page, { categories: ['devtools.timeline'] });
  await page.waitForTimeout(WATCHED);
  const events = await trace(browser);
  const draws = await page.evaluate(() => (window as unknown as Probed).draws);
  const times = sorted(
    events.flatMap(({ name, tdur }) => (name === 'FireAnimationFrame' && tdur ? [tdur / 1000] : [])),
  );
  return {
    draws: sorted(draws)[draws.length >> 1]!,
    script: (share) => times[Math.floor(times.length * share)]!,
  };
}

const sorted = (values: number[]): number[] => values.sort((a, b) => a - b);

/** Opens each module a few times, and returns the time of the fastest opening, when everything was loaded already. */
async function openModules(browser: Browser, page: Page): Promise<{ id: number; time: number }[]> {
  await browser.startTracing(page, { categories: ['devtools.timeline'] });
  const opened = await page.evaluate(async (last) => {
    const { stand, zev } = window as unknown as Probed;
    const { linkModel, stepFrame, ui } = zev;
    const timers: [timer: number, id: number][] = [];
    for (let id = 1; id <= last; id++) {
      const entry = linkModel.getEntry(id);
      if (!entry || !('openView' in entry)) continue;
      for (let round = 0; round < 5; round++) {
        // The trace has the duration of each timer's function.
        const timer = window.setTimeout(() => {
          try {
            linkModel.doLinkTo(id);
          } catch {
            // A few modules need data that only their own button passes.
          }
          stepFrame();
        });
        await new Promise((done) => setTimeout(done));
        if (round) timers.push([timer, id]);
        else await stand.settled();
        ui.closeAllPopup();
        ui.closeAllModule();
        stepFrame();
      }
    }
    return timers;
  }, LAST_MODULE);
  const ids = new Map(opened);
  const times = new Map<number, number>();
  for (const { name, tdur, args } of await trace(browser)) {
    const id = name === 'TimerFire' && ids.get(args!.data!.timerId!);
    if (id && tdur) times.set(id, Math.min(times.get(id) ?? Infinity, tdur / 1000));
  }
  return [...times].map(([id, time]) => ({ id, time }));
}

const megabytes = (page: Page): Promise<number> =>
  page.evaluate(() => (window as unknown as Probed).zev.ImageCache.ins.megabytes);

/** Frees everything that wasn't shown for a while, as would happen in the next minutes. */
const sweep = (page: Page): Promise<void> =>
  page.evaluate(async () => {
    const { stand, zev } = window as unknown as Probed;
    for (let minute = 0; minute < 3; minute++) {
      zev.stepFrame(60_000);
      await stand.settled();
    }
  });

/** Fills the guild war with as many players as its map allows. */
function fillTheWar(): void {
  scenesOfPlays[Play.guildWar] = (player) => {
    const fighters = equalsOf(player, Infinity, true).filter(({ guild }) => guild);
    const nothing = { left() {}, over() {} };
    return new War(LOCAL, player, fighters.slice(0, PLAYERS - 1), HOUR, nothing).scene;
  };
}

/**
 * Measures draw calls and script time of frames on the field and in the busiest fight, how long modules take to open,
 * and the texture memory afterwards.
 */
export async function frames(browser: Browser, root: string): Promise<Row[]> {
  const fresh = await enter(browser, root, 'stocked');
  await fresh.waitForTimeout(ARRIVAL);
  const novice = await watch(browser, fresh);
  await fresh.context().close();

  const late = await enter(browser, root, 'late');
  await late.waitForTimeout(ARRIVAL);
  const field = await watch(browser, late);
  const shown = await megabytes(late);

  fillTheWar();
  await fetch(`${root}test/player?account=late&play=${Play.guildWar}`);
  await late.waitForTimeout(WAR_BEGINS);
  const war = await watch(browser, late);
  await fetch(`${root}test/player?account=late&play=${Play.stage}`);

  const modules = (await openModules(browser, late)).sort((a, b) => a.time - b.time);
  await sweep(late);
  const kept = await megabytes(late);
  await late.context().close();
  const slowest = modules.at(-1)!;
  const middle = modules[modules.length >> 1]!;
  return [
    { title: 'a frame of the field with the main screen', unit: 'calls', ratio: field.draws, most: 25 },
    { title: `a frame of a guild war with ${PLAYERS} players`, unit: 'calls', ratio: war.draws, most: 60 },
    { title: 'textures on the field', unit: 'MB', ratio: shown, most: 100 },
    { title: 'textures after every module was opened', unit: 'MB', ratio: kept, most: 150 },
    {
      title: "the script of a late-game player's frame on the field, against a new one's",
      ...against(field.script(0.5), novice.script(0.5)),
      most: 1.3,
    },
    {
      title: 'the script of a frame in that war, 99th against 50th of 100, without uploads',
      ...against(war.script(0.99), war.script(0.5)),
      most: 5,
    },
    {
      title: `opening module ${slowest.id}, the slowest, against the middle one`,
      ...against(slowest.time, middle.time),
      most: 6,
    },
  ];
}

const against = (ours: number, other: number) => ({ ours, other, ratio: ours / other });
