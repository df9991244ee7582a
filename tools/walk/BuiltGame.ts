import { rm } from 'node:fs/promises';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { rolldown } from 'rolldown';
import '#test/navigator';
import type { WalkOrder, Walked } from '#test/walk/client';
import type { SceneOfView } from '#test/walk/Walk';
import { hashText, random } from '#art/kit/random';
import { packTables } from '../build/content.ts';
import type { Site } from '../build/index.ts';
import { root } from '../gen/files.ts';
import type { Screens } from '../screens.ts';
import type { Network } from './network.ts';
import type { State } from './states.ts';
import { type HeldTime, holdTime, START } from './time.ts';

const ACCOUNT = 'walker';
const PACKED_TABLES = /\.zzp$/;

type Client = typeof import('#test/walk/client');

interface Way extends Pick<WalkOrder, 'named' | 'phone' | 'trace' | 'isBrief' | 'hasTables'> {
  state: State;
}

/** The built game and its host. The walks of this process run on it one after the other, each with a new world. */
export class BuiltGame {
  private readonly require = createRequire(import.meta.url);
  private readonly seed = hashText(process.env['SEED'] ?? '');
  private time!: HeldTime;
  private site!: Site;
  private network!: Network;
  private screens!: Screens;
  private folder!: string;

  private constructor(private readonly isBad: boolean) {}

  /** Replaces the clock, the random numbers and the network of this process, and builds the game. */
  static async prepare(isBad: boolean): Promise<BuiltGame> {
    const game = new BuiltGame(isBad);
    // This has to come before the host and its content are loaded, because they read the time and random numbers.
    game.time = holdTime();
    Math.random = random(game.seed);
    const { build } = await import('../build/index.ts');
    const { findScreens } = await import('../screens.ts');
    const { standInForNetwork } = await import('./network.ts');
    game.screens = await findScreens();
    game.site = await build({ withScripts: false });
    game.network = await standInForNetwork(game.site);
    game.folder = await game.bundleClient();
    return game;
  }

  get features(): string[] {
    return [...new Set(this.screens.classes.map(({ feature }) => feature))].sort();
  }
  /** The names that are neither features nor views. */
  unknownAmong(names: readonly string[]): string[] {
    return names.filter(
      (arg) => !this.screens.classes.some(({ name, feature }) => arg === name || arg === feature),
    );
  }

  async walk({ state, ...way }: Way): Promise<Walked> {
    const { network, site, time } = this;
    const { ROOT } = await import('./network.ts');
    const { sceneSettings } = await import('#host/page/settings');
    const { clock } = await import('#host/world/clock');
    const { resetWorlds } = await import('#host/world/World');
    const before = new Set(Object.keys(globalThis));
    const { error, log, info, warn, debug } = console;
    time.begin();
    resetWorlds(START);
    Math.random = random(this.seed);
    const places: Record<string, string> = { root: ROOT, host: 'localhost', port: '80' };
    const vars = JSON.stringify({ ...sceneSettings, ...site.vars }).replace(
      /\{(root|host|port)\}/g,
      (_, place: string) => places[place]!,
    );
    globalThis.js_gameVars = JSON.parse(vars) as typeof js_gameVars;
    Object.assign(js_gameVars, { account: ACCOUNT, ...state.settings });
    const player = network.addPlayer(
      `${ACCOUNT}.${js_gameVars.platform}.${js_gameVars.zoneid}`,
      state.profile,
    );
    const { FaultyHost } = await import('./FaultyHost.ts');
    const [path, tables] = [...site.files].find(([file]) => PACKED_TABLES.test(file))!;
    if (!way.hasTables) site.files.set(path, packTables({}));
    const walked = await this.freshClient().walk({
      ...way,
      classes: this.screens.classes,
      scenes: state.followsScenes ? this.scenes : [],
      channel: state.channel,
      player,
      account: ACCOUNT,
      play: state.play,
      seconds: state.seconds,
      asks: state.asks ?? [],
      print: log,
      sizeOf: network.sizeOf,
      faultyHost: this.isBad ? new FaultyHost(player, network) : undefined,
      hostFrame(ms) {
        time.pass(ms);
        clock.step(ms);
        network.deliver();
      },
    });
    site.files.set(path, tables);
    network.hangUp();
    Object.assign(console, { error, log, info, warn, debug });
    process.removeAllListeners('unhandledRejection');
    for (const name of Object.keys(globalThis))
      if (!before.has(name)) Reflect.deleteProperty(globalThis, name);
    return walked;
  }

  private get scenes(): SceneOfView[] {
    const { classes, scenes } = this.screens;
    return scenes.map(({ name, view, scene }) => ({
      name,
      view: classes.find((plan) => plan.name === view)!,
      scene,
    }));
  }

  async close(): Promise<void> {
    await this.network.close();
    await rm(this.folder, { recursive: true });
  }

  /** Bundles the client and the walk, which loads many times faster than the single files. */
  private async bundleClient(): Promise<string> {
    // Several walks may run at once, so each process has a folder of its own.
    const dir = join(root, 'dist/walk', String(process.pid));
    // The drawing library has a native part, which can't be bundled.
    const bundle = await rolldown({
      input: { client: './test/walk/client.ts' },
      external: ['@napi-rs/canvas'],
      logLevel: 'warn',
    });
    const names = { entryFileNames: '[name].cjs', chunkFileNames: '[name].cjs' };
    await bundle.write({ dir, format: 'cjs', ...names, sourcemap: true, sourcemapExcludeSources: true });
    await bundle.close();
    process.setSourceMapsEnabled(true);
    return dir;
  }
  /** Loads the client anew, so that nothing is left of the last one. */
  private freshClient(): Client {
    const { cache } = this.require;
    for (const file of Object.keys(cache)) if (file.startsWith(this.folder)) delete cache[file];
    return this.require(join(this.folder, 'client.cjs')) as Client;
  }
}
