import { chromium, type Browser } from 'playwright-core';
import { rolldown } from 'rolldown';
import { startHost } from '#host/main';
import { clock, HOUR } from '#host/world/clock';
import { firstPictures } from '#test/bench/firstPictures';
import { frames } from '#test/bench/frames';
import type { Row } from '#test/bench/index';
import { loginStart } from '#test/bench/loginStart';
import { mainStart } from '#test/bench/mainStart';
import { slowLine } from '#test/bench/slowLine';
import { loading } from '#test/bench/visit';
import { launchOptions, phone } from './browser.ts';
import { build } from './build/index.ts';
import { generate } from './gen/index.ts';
import { openStand, type Stand } from './stand.ts';

interface Page {
  bench: { run(): Promise<Row[]> };
  stand: Stand;
  zev: typeof import('../.gen/main.ts') & typeof import('../.gen/shared.ts');
}

async function measure(browser: Browser): Promise<Row[]> {
  const cases = await rolldown({ input: 'test/bench/index.ts', platform: 'browser', logLevel: 'warn' });
  const { output } = await cases.generate({
    format: 'iife',
    name: 'bench',
    codeSplitting: false,
    minify: true,
  });
  await cases.close();
  const page = await browser.newPage({ viewport: phone });
  page.on('pageerror', (error) => console.error(error));
  await page.addScriptTag({ content: output[0].code });
  const rows = await page.evaluate(() => (window as unknown as Page).bench.run());
  await page.close();
  return rows;
}

/**
 * Counts, by class, the display objects that are still in memory after each layout was opened and closed ten times. An
 * opening before the count fills the caches.
 */
async function countLeaks(browser: Browser, address: string): Promise<[name: string, count: number][]> {
  const layouts = [...generate().skins.keys()];
  // Noon, because the main screen differs by the time of day. The clock stands still, so that no news arrives.
  clock.hold(clock.midnight() + 12 * HOUR);
  const page = await openStand(browser, address);
  // Stops the fights on the field, whose units come and go at any time, and hides the announcements of coming plays.
  await page.evaluate(() => {
    const { fightLoopMgr, fightTweens, msgModel } = (window as unknown as Page).zev;
    fightLoopMgr.scale = fightTweens.scale = 0;
    msgModel.hides.marquee = () => true;
  });
  const session = await page.context().newCDPSession(page);
  const count = async (): Promise<Record<string, number>> => {
    const { result } = await session.send('Runtime.evaluate', {
      expression: 'zev.DisplayObject.prototype',
    });
    // `queryObjects` collects garbage first, so it only returns objects that are still in use.
    const { objects } = await session.send('Runtime.queryObjects', { prototypeObjectId: result.objectId! });
    const { result: counts } = await session.send('Runtime.callFunctionOn', {
      objectId: objects.objectId!,
      functionDeclaration: `function () {
        const counts = {};
        for (const { constructor } of this) {
          const name = zev.classNameOf(constructor);
          counts[name] = (counts[name] ?? 0) + 1;
        }
        return counts;
      }`,
      returnByValue: true,
    });
    await session.send('Runtime.releaseObject', { objectId: objects.objectId! });
    return counts.value as Record<string, number>;
  };
  const openAll = (times: number): Promise<void> =>
    page.evaluate(
      ([names, rounds]) => {
        const { stand } = window as unknown as Page;
        for (let i = 0; i < rounds; i++) for (const name of names) stand.openAndClose(name);
        // A display object stays in memory until the picture that it waits for has arrived.
        return stand.settled();
      },
      [layouts, times] as const,
    );
  await openAll(1);
  let live = await count();
  const openMore = async (): Promise<[name: string, count: number][]> => {
    const before = live;
    await openAll(10);
    live = await count();
    return Object.entries(live)
      .map(([name, now]): [string, number] => [name, now - (before[name] ?? 0)])
      .filter(([, more]) => more > 0);
  };
  const left = await openMore();
  if (!left.length) return left;
  // A closed screen can by chance still be in memory. Only a leak also grows during the next ten openings.
  const again = new Map(await openMore());
  return left.filter(([name]) => again.has(name));
}

const parts: Record<string, (browser: Browser, address: string) => Promise<Row[]>> = {
  engine: measure,
  login: async (browser, address) => [await loginStart(browser, address)],
  loading,
  line: slowLine,
  frames,
  start: async (browser, address) => [await mainStart(browser, address)],
  // This one comes last, because it stops the host's clock.
  leftovers: async (browser, address) => {
    const left = await countLeaks(browser, address);
    const names = left.map(([name, count]) => `${count} ${name}`).join(', ');
    return [
      {
        title: `live objects left after ten openings of each screen${names && `: ${names}`}`,
        ratio: left.reduce((sum, [, count]) => sum + count, 0),
        most: 0,
      },
    ];
  },
};

function print({ title, ratio, most, unit, ours, other }: Row): void {
  const mark = ratio <= most ? 'ok    ' : 'missed';
  const bar = `(at most ${most}${unit ? ` ${unit}` : ''})`;
  const times = ours && other ? `: ${ours.toFixed(3)} / ${other.toFixed(3)} ms` : '';
  console.log(`${mark}  ${ratio.toFixed(2).padStart(6)}  ${bar}  ${title}${times}`);
}

/**
 * Runs the measurements, or only the named ones, and prints their ratios; absolute times depend on the machine. The
 * name `pictures` measures nothing, but updates the list of pictures that the first screen needs.
 */
export async function runBench(names: string[]): Promise<void> {
  generate();
  const host = await startHost(await build(), 0);
  const browser = await chromium.launch(launchOptions('webgl'));
  try {
    if (names.includes('pictures')) await firstPictures(browser, host.address);
    for (const [name, part] of Object.entries(parts)) {
      if (names.length && !names.includes(name)) continue;
      const rows = await part(browser, host.address);
      rows.forEach(print);
      if (rows.some(({ ratio, most }) => ratio > most)) process.exitCode = 1;
    }
  } finally {
    await browser.close();
    await host.close();
  }
}
