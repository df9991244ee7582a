// Starts the client for a walk, in place of the page.
import '../setup.ts';
import * as engine from '#engine';
import * as pub from '#pub';
import type { Player } from '#host/Player';
import { startGame } from '#host/stand/game';
import { inOrderOfOpening, type ViewPlan } from '#host/stand/views';
import type { Play } from '#core/play/playTypes';
import { takeOrders } from '../takeOrders.ts';
import { BadConditions, type FaultyHostControls } from './BadConditions.ts';
import { enterChannel } from './enterChannel.ts';
import { Findings } from './Findings.ts';
import { type SceneOfView, Walk } from './Walk.ts';

export interface WalkOrder {
  classes: ViewPlan[];
  /** The features and views to walk through. An empty list means all. */
  named: string[];
  /** Prints every step. */
  trace: boolean;
  phone: keyof typeof PHONES;
  /** The id of another channel to play on. */
  channel: number | undefined;
  /** The account on the host, and its name for `test/player`. */
  player: Player;
  account: string;
  /** Addresses to request from the host first, which set the player's state. */
  asks: readonly string[];
  /** Scenes of the gallery. At its end, the walk plays those of its features. */
  scenes: readonly SceneOfView[];
  /** The walk begins in this play, whose time runs out after `seconds`. If `named` is empty, the walk ends with it. */
  play: keyof typeof Play | undefined;
  seconds: number | undefined;
  print(text: string): void;
  /** The true size of a picture, because layouts depend on it. No pixels are loaded. */
  sizeOf(url: string): engine.PictureData;
  /** Lets the host's time pass, and delivers the packets. */
  hostFrame(ms: number): void;
  /** If defined, the screens are tested under bad conditions instead of a walk, and this makes the host misbehave. */
  faultyHost: FaultyHostControls | undefined;
  /** Under bad conditions, only looks at each screen. */
  isBrief: boolean;
  /** If false, all tables are empty, which is one of the bad conditions. */
  hasTables: boolean;
}

export interface Walked {
  /** Nothing was found. */
  isClean: boolean;
  /** All views of the game that this walk hasn't seen. */
  unseen: readonly string[];
  /** A summary, and the findings. */
  report: readonly string[];
}

/** Lets time pass in the game and on the host. */
type Pass = (ms: number) => Promise<void>;

const FRAME = 100;
const LONGEST_START = 30_000;
/**
 * The client logs an error if it sends the same request twice in one frame. A frame of the walk is longer than one on a
 * phone, so it can happen with these requests: two monsters of a task fall, the abyss's map and its list ask for the
 * same thing, a friend is invited just when the shared invitation counts as sent, or the list of world bosses opens
 * just when the fight with one is left.
 */
const SHARE_A_FRAME = [1306, 2401, 8004, 9170].map((id) => `同一帧发送相同消息：${id}`);
const PHONES = { short: [360, 640], tall: [360, 780] } as const;

/**
 * Everything that the client or the host throws or logs as an error is a finding. With `mayLog`, only errors that were
 * thrown count, because under bad conditions the client may well log that something is missing.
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

/** Opens the game on a stage of its own, in place of the page. Returns false if it doesn't start. */
async function openGame(
  { phone, channel, player, sizeOf }: WalkOrder,
  pass: Pass,
  ordered: (goodsId: number) => void,
): Promise<boolean> {
  const { resources } = engine;
  // Loads one file at a time, and no time passes meanwhile, so that nothing depends on the machine's speed.
  resources.queue.maxLoads = 1;
  engine.webNet.picture = async (url) => sizeOf(url);
  if (channel) await enterChannel(channel);
  else
    takeOrders(
      () => player,
      ({ productId }) => ordered(productId),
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
  const { classes, named, asks, play, faultyHost } = order;
  const findings = new Findings(order.trace ? order.print : undefined);
  noteErrors(findings, !!faultyHost);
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
  let route: Walk | undefined;
  if (!(await openGame(order, pass, (goodsId) => route?.noteOrder(goodsId)))) {
    findings.noteError(["The game doesn't start"]);
    return end(nothingSeen);
  }
  await ask(asks);
  const wanted = ({ name, feature }: ViewPlan) =>
    (!named.length && !play) || named.includes(name) || named.includes(feature);
  const all = inOrderOfOpening(classes);
  const views = all.filter(wanted);
  if (faultyHost) {
    const conditions = new BadConditions(findings, pass, faultyHost, views, order);
    return end(nothingSeen, [await conditions.run()]);
  }
  route = new Walk(findings, pass, classes, wanted, order.seconds && order.seconds * 1000);
  const ofPlayer = asks.filter((address) => address.startsWith('test/player'));
  route.renew = () => ask(ofPlayer);
  if (play) await route.play(play, order.player, order.account);
  // Often the scene of one view is the only one that shows another view of its feature.
  const features = new Set(views.map(({ feature }) => feature));
  const scenes = order.scenes.filter(({ view }) => features.has(view.feature));
  const summary = await route.run(views, !named.length, scenes);
  return end(route.unseenAmong(all), [summary]);
}
