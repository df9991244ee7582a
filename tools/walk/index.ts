import { createRequire } from 'node:module';
import { join } from 'node:path';
import { rolldown } from 'rolldown';
import '#test/navigator';
import { hashText, random } from '#host/art/kit/random';
import { root } from '../gen/files.ts';
import { holdTime } from './time.ts';

const ACCOUNT = 'walker';

type Client = typeof import('#test/walk/client');

/** The client and the walk as one package, which loads many times faster than its files one by one. */
async function loadClient(folder: string): Promise<Client> {
  const dir = join(root, 'dist', folder);
  const bundle = await rolldown({ input: { client: './test/walk/client.ts' }, logLevel: 'warn' });
  const names = { entryFileNames: '[name].cjs', chunkFileNames: '[name].cjs' };
  await bundle.write({ dir, format: 'cjs', ...names, sourcemap: true, sourcemapExcludeSources: true });
  await bundle.close();
  process.setSourceMapsEnabled(true);
  return createRequire(import.meta.url)(join(dir, 'client.cjs')) as Client;
}

/**
 * Taps through the game without a browser and prints what it finds; with names only through these features or views,
 * with `--tall` on a tall phone, with `--state=single` as somebody else, and
 * with `--bad` on days when nothing goes as it should. It takes over this process's clock, chance and network. True when
 * nothing was found.
 */
export async function runWalk(args: string[]): Promise<boolean> {
  const trace = args.includes('--trace');
  const isBad = args.includes('--bad');
  const named = args.filter((arg) => !arg.startsWith('--'));
  if (args.includes('--every')) return (await import('./every.ts')).walkEverything();
  const name = args.find((arg) => arg.startsWith('--state='))?.slice('--state='.length) ?? 'late';
  const { states } = await import('./states.ts');
  const state = states[name];
  if (!state) {
    console.log(`not ok  there is no state ${name}, only ${Object.keys(states).join(', ')}`);
    return false;
  }
  // Before the host and its content are loaded, which read both.
  const passTime = holdTime();
  const seed = hashText(process.env['SEED'] ?? '');
  Math.random = random(seed);
  const { build } = await import('../build/index.ts');
  const { findScreens } = await import('../screens.ts');
  const { ROOT, standInForNetwork } = await import('./network.ts');
  const { settings } = await import('#host/page/settings');

  const { classes } = await findScreens();
  const unknown = named.filter(
    (arg) => !classes.some(({ name, feature }) => arg === name || arg === feature),
  );
  if (unknown.length) {
    console.log(`not ok  there is no feature or view ${unknown.join(', ')}`);
    return false;
  }
  const site = await build({ withScripts: false });
  const network = await standInForNetwork(site);
  const places: Record<string, string> = { root: ROOT, host: 'localhost', port: '80' };
  const vars = JSON.stringify({ ...settings, ...site.vars }).replace(
    /\{(root|host|port)\}/g,
    (_, place: string) => places[place]!,
  );
  globalThis.js_gameVars = JSON.parse(vars) as typeof js_gameVars;
  Object.assign(js_gameVars, { account: ACCOUNT });
  const player = network.addPlayer(`${ACCOUNT}.${js_gameVars.platform}.${js_gameVars.zoneid}`, state.profile);
  const { Whims } = await import('./Whims.ts');
  const whims = isBad ? new Whims(player, network) : undefined;
  const client = await loadClient(isBad ? 'badDays' : 'walk');
  Math.random = random(seed);
  const passed = await client.walk({
    classes,
    named,
    trace,
    phone: args.includes('--tall') ? 'tall' : 'short',
    channel: state.channel,
    asks: state.asks ?? [],
    print: console.log,
    whims,
    hostFrame(ms) {
      passTime(ms);
      network.deliver();
    },
  });
  await network.close();
  return passed;
}
