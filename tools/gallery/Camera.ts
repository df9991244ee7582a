import { rmSync } from 'node:fs';
import { createRequire } from 'node:module';
import { join } from 'node:path';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { rolldown } from 'rolldown';
import '#test/navigator';
import { sceneSettings } from '#host/page/settings';
import type { Player } from '#host/Player';
import { roleOf } from '#host/server/login';
import { atPresent } from '#host/stand/atPresent';
import { clock, DAY } from '#host/world/clock';
import { passTime } from '#host/world/World';
import type { Site } from '../build/index.ts';
import { root } from '../gen/files.ts';
import type { Stand } from '../stand.ts';
import { type Network, ROOT, standInForNetwork } from '../walk/network.ts';

const PHONES = { short: { width: 360, height: 640 }, tall: { width: 360, height: 800 } };
export type Phone = keyof typeof PHONES;
export const phoneNames = Object.keys(PHONES) as Phone[];

/** Scales the phone's 360 pixels to the 640 of the layouts. */
const PIXEL_RATIO = 640 / 360;

/** The bundled client. Several processes may take pictures at the same time. */
const folder = join(root, 'dist/photographed', String(process.pid));
// Node.js doesn't count the memory of pictures and would collect them far too late, so the gallery runs the garbage
// collector itself when the process takes more than this many bytes.
setFlagsFromString('--expose-gc');
const collectGarbage = runInNewContext('gc') as () => void;
const MUCH_MEMORY = 1_200_000_000;

const THURSDAY = 4;

type Client = Stand & typeof import('./client.ts');

/** When this process has loaded the scenes. */
const loadedAt = clock.now;

/** Bundles the client into a few files, which load much faster than its sources. */
async function bundleClient(): Promise<void> {
  const bundle = await rolldown({
    input: { client: './tools/gallery/client.ts' },
    external: ['@napi-rs/canvas'],
    logLevel: 'warn',
  });
  const names = { entryFileNames: '[name].cjs', chunkFileNames: '[name].cjs' };
  await bundle.write({ dir: folder, format: 'cjs', ...names });
  await bundle.close();
}

/** Runs the late-game player's client in this process. Notes each error with the screen that was shown then. */
export class Camera {
  readonly errors = new Set<string>();
  private client: Client | undefined;
  private leave = (): void => {};
  private player: Player | undefined;
  private players = 0;
  private subject = 'the start';

  private phone: Phone = 'short';

  private constructor(
    private readonly network: Network,
    private readonly vars: string,
    private readonly channel: number,
  ) {
    console.error = (...parts: unknown[]) => this.note(parts.map(textOf).join(' '));
    console.log = console.info = console.warn = () => {};
    process.on('unhandledRejection', (error) => this.note(textOf(error)));
  }

  static async open(site: Site, channel: number): Promise<Camera> {
    const [network] = await Promise.all([standInForNetwork(site, { isSeen: true }), bundleClient()]);
    // In the middle of the week all weekly plays have something to show.
    const { day } = clock;
    passTime(((THURSDAY + 7 - clock.weekday) % 7) * DAY);
    clock.day = day;
    const places: Record<string, string> = { root: ROOT, host: 'localhost', port: '80' };
    const vars = JSON.stringify({ ...sceneSettings, ...site.vars }).replace(
      /\{(root|host|port)\}/g,
      (_, place: string) => places[place]!,
    );
    return new Camera(network, vars, channel);
  }

  /** Takes the next pictures on this phone. */
  usePhone(phone: Phone): void {
    this.dropPlayer();
    this.phone = phone;
  }

  /** Uses a new player for the next picture. */
  dropPlayer(): void {
    this.leave();
    // Messages that arrive later would reach the next client before its classes are loaded.
    this.network.hangUp();
    this.client = undefined;
    // Rankings and lists would show all earlier players, and each login takes longer the more there are.
    this.player?.world.players.delete(this.player.account);
    if (process.memoryUsage.rss() > MUCH_MEMORY) collectGarbage();
  }

  private async newPlayer(): Promise<Client> {
    this.subject = 'the start';
    const account = `visitor${++this.players}`;
    globalThis.js_gameVars = { ...(JSON.parse(this.vars) as typeof js_gameVars), account } as never;
    const { platform, zoneid } = js_gameVars;
    this.player = this.network.addPlayer(`${account}.${platform}.${zoneid}`);
    roleOf(this.player).name = '星野旅人';
    // The client keeps its state in its modules, so each client has to load them anew.
    const load = createRequire(import.meta.url);
    for (const file of Object.keys(load.cache)) if (file.startsWith(folder)) delete load.cache[file];
    const client = (this.client = load(join(folder, 'client.cjs')) as Client);
    const deliver = (): void => this.network.deliver();
    this.leave = await client.start(PHONES[this.phone], PIXEL_RATIO, deliver, this.channel);
    return client;
  }

  /** Calls a function of host/stand. Returns undefined if it throws. */
  async call<K extends keyof Stand>(
    subject: string,
    name: K,
    ...args: Parameters<Stand[K]>
  ): Promise<Awaited<ReturnType<Stand[K]>> | undefined> {
    const client = this.client ?? (await this.newPlayer());
    this.subject = subject;
    try {
      return (await Reflect.apply(client[name], undefined, atPresent(args, loadedAt, clock.now))) as never;
    } catch (error) {
      this.note(textOf(error));
      return undefined;
    }
  }

  close(): Promise<void> {
    this.dropPlayer();
    rmSync(folder, { recursive: true, force: true });
    return this.network.close();
  }

  private note(text: string): void {
    this.errors.add(`${this.subject}: ${text.split('\n', 3).join('\n')}`);
  }
}

const textOf = (value: unknown): string =>
  value instanceof Error ? (value.stack ?? value.message) : String(value);
