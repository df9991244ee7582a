// Starts the client for the walk, as the page would.
import '../setup.ts';
import * as engine from '#engine';
import * as pub from '#pub';
import type { Player } from '#host/Player';
import { startGame } from '#host/stand/game';
import { inOrderOfOpening, type ViewPlan } from '#host/stand/views';
import type { Play } from '#core/play/playTypes';
import { takeOrders } from '../takeOrders.ts';
import { type AwkwardHost, BadDays } from './BadDays.ts';
import { enterChannel } from './enterChannel.ts';
import { Findings } from './Findings.ts';
import { type Trail, Walk } from './Walk.ts';

export interface WalkOrder {
  classes: ViewPlan[];
  /** The features and views to walk; all if there are none. */
  named: string[];
  /** Prints every step. */
  trace: boolean;
  phone: keyof typeof PHONES;
  /** Plays on another channel than the local one. */
  channel: number | undefined;
  /** The account on the host, and what `test/player` calls it. */
  player: Player;
  account: string;
  /** Addresses of the host that bring the player's state about. */
  asks: readonly string[];
  /** Followed at the end of the walk. */
  trails: readonly Trail[];
  /** The walk begins in this play, whose time is up after so many seconds; without names it is all. */
  play: keyof typeof Play | undefined;
  seconds: number | undefined;
  print(text: string): void;
  /** Pictures have their true size, by which layouts place things, and no pixels. */
  sizeOf(url: string): engine.PictureData;
  /** Lets the host's time pass, and the packets arrive. */
  hostFrame(ms: number): void;
  /** Bad days in place of a walk: what makes them bad. */
  whims: AwkwardHost | undefined;
  /** Then it only looks at each screen. */
  isBrief: boolean;
}

export interface Walked {
  /** Nothing was found. */
  isClean: boolean;
  /** All views of the game that it has not seen. */
  unseen: readonly string[];
  /** What it has done and found. */
  report: readonly string[];
}

/** Lets so many milliseconds pass, for the game and its host. */
type Pass = (ms: number) => Promise<void>;

const FRAME = 100;
const LONGEST_START = 30_000;
/**
 * These requests may well share a frame, as frames are longer than on a phone: two monsters of a task fall, the
 * abyss's map asks for what it shows while the list asks for what it lacks, or a friend is invited just when the shared
 * invitation, seconds after its tap, counts as sent.
 */
const SHARE_A_FRAME = [1306, 8004, 9170].map((id) => `同一帧发送相同消息：${id}`);
const PHONES = { short: [360, 640], tall: [360, 780] } as const;

/**
 * Whatever is thrown or logged as an error, in the client or the host, is a finding. On bad days the client may well
 * log that something is missing.
 */
function noteErrors(findings: Findings, mayLog: boolean): void {
  const note = (...parts: unknown[]): void => {
    if (SHARE_A_FRAME.includes(String(parts[0]))) return;
    if (mayLog && !parts.some((part) => part instanceof Error)) return;
    const unanswered = /^Nobody answers message (\d+)/.exec(String(parts[0]));
    findings.noteError(unanswered ? [`c_${unanswered[1]} has no answer`] : parts);
  };
  const silent = (): void => {};
  Object.assign(console, { error: note, log: silent, info: silent, warn: silent, debug: silent });
  pub.ClientLog.sendError = (text) => note(text);
  process.on('unhandledRejection', (error) => note(error));
}

/** Opens the game on its own stage, as the page does. False when it doesn't start. */
async function openGame({ phone, channel, player, sizeOf }: WalkOrder, pass: Pass): Promise<boolean> {
  const { resources } = engine;
  // One file after the other and none while time passes: nothing may depend on the machine's speed.
  resources.queue.maxLoads = 1;
  engine.webNet.picture = async (url) => sizeOf(url);
  if (channel) await enterChannel(channel);
  else
    takeOrders(
      () => player,
      () => {},
    );
  const zev = Object.assign({}, engine, pub);
  Object.assign(globalThis, { zev });
  const stage = new engine.Stage();
  stage.screenAdapter = new pub.UDSceneAdapter();
  const [width, height] = PHONES[phone];
  stage.setScreen(width, height);
  engine.setAssetSource(new engine.Pictures(resources));
  engine.registerSkins(await import('../../.gen/mainSkins.ts'));
  Object.assign(zev, await import('../../.gen/main.ts'));
  let started = false;
  void startGame(stage, async () => {}).then(() => (started = true));
  for (let waited = 0; !started && waited < LONGEST_START; waited += FRAME) await pass(FRAME);
  return started;
}

export async function walk(order: WalkOrder): Promise<Walked> {
  const { classes, named, asks, play, whims } = order;
  const findings = new Findings(order.trace ? order.print : undefined);
  noteErrors(findings, !!whims);
  const pass: Pass = async (ms) => {
    for (let at = 0; at < ms; at += FRAME) {
      engine.guard(order.hostFrame, undefined, [FRAME], 'the host');
      engine.stepFrame(FRAME);
      do await new Promise((done) => setImmediate(done));
      while (engine.resources.queue.isBusy);
    }
  };
  const ask = async (addresses: readonly string[]): Promise<void> => {
    for (const address of addresses) {
      const { status } = await fetch(address);
      if (status !== 200) findings.noteError([`The host answers ${address} with ${status}`]);
    }
  };
  const end = (unseen: readonly string[], summary: readonly string[] = []): Walked => {
    const { texts } = findings;
    return { isClean: !texts.length, unseen, report: [...summary, ...texts] };
  };

  const nothingSeen = classes.map(({ name }) => name);
  if (!(await openGame(order, pass))) {
    findings.noteError(["The game doesn't start"]);
    return end(nothingSeen);
  }
  await ask(asks);
  const wanted = ({ name, feature }: ViewPlan) =>
    (!named.length && !play) || named.includes(name) || named.includes(feature);
  const all = inOrderOfOpening(classes);
  const views = all.filter(wanted);
  if (whims) {
    const days = new BadDays(findings, pass, whims, views, order.isBrief);
    return end(nothingSeen, [await days.run()]);
  }
  const route = new Walk(findings, pass, classes, wanted, order.seconds && order.seconds * 1000);
  const ofPlayer = asks.filter((address) => address.startsWith('test/player'));
  route.renew = () => ask(ofPlayer);
  if (play) await route.play(play, order.player, order.account);
  const summary = await route.run(views, !named.length, order.trails);
  return end(route.unseenAmong(all), [summary]);
}
