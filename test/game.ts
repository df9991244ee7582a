import { type DisplayObject, Stage, stepFrame } from '#engine';
import {
  app,
  endWaits,
  fillTexts,
  lanTxt,
  type NetVO,
  netSender,
  NetRsp,
  NetWorkSystem,
  observer,
  qufuLanTxt,
  readServerPacket,
  writeServerPacket,
} from '#pub';
import { relative } from 'node:path';
import { format } from 'node:util';
import { afterAll, afterEach, beforeAll, beforeEach, vi } from 'vitest';
import type { Content } from '#host/Content';
import { sceneSettings } from '#host/page/settings';
import { Player, type Profile } from '#host/Player';
import { Registry } from '#host/Registry';
import { countOf, give } from '#host/server/bag';
import { roleOf } from '#host/server/login';
import { clock } from '#host/world/clock';
import { passTime, resetWorlds } from '#host/world/World';
import { bindAllRedChecks } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { redMgr } from '#core/red/RedMgr';
import { CenterMsgTips } from '#core/toast/CenterMsgTips';
import '#core/toast/toasts';
import { Component } from '#core/views/Component';
import { setConfig } from '#core/tables/config';
import type { ViewClass } from '#core/views/ShowOpt';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { layoutFile } from '#protocol/layoutFile';
import type { Requests } from '#protocol/wire';
// Every game has a field. It only appears in tests that call `useField`.
import '#scene/map/MapModule';
import { gather, tablesOf } from '../tools/build/content.ts';
import { sources } from '../tools/gen/files.ts';
import { payOrder } from './channel.ts';
import { type Order, takeOrders } from './takeOrders.ts';
import { blankFigures } from './figures.ts';
import { noteModels } from './freshModels.ts';
import { serveInPlace } from './services.ts';

const LEVEL = 100;
/** Milliseconds for loading the whole client for the first time, on a machine that is busy with other tests. */
const LOADING = 240_000;

// The original functions, before a test replaces them.
const nextTurn = setImmediate;
const lockOf = ModuleOpenUtil.lockOf.bind(ModuleOpenUtil);

const stage = new Stage();
let registry: Registry;

/** Starts the client with common controls, activities, sample texts and tables, and the local server. */
async function start(): Promise<void> {
  globalThis.js_gameVars = { ...sceneSettings };
  await load('src/main/common');
  await load('src/main/activity');
  const { content } = (await import('../.gen/content.ts')) as { content: Record<string, Content> };
  fillTexts(lanTxt, gather(content, 'texts'));
  fillTexts(qufuLanTxt, gather(content, 'loginTexts'));
  NetWorkSystem.ins.initCmd(layoutFile());
  app.start(stage);
  ui.start(stage);
  setConfig({ tables: tablesOf(content) });
  userModel.clientIsReady = true;
  registry = await Registry.load();
  serveInPlace(registry);
}
/** Loads all files of a folder, because layouts find classes by their names. */
async function load(folder: string): Promise<void> {
  for (const file of sources(folder)) await import(/* @vite-ignore */ `../${file}`);
}

interface GameOptions {
  readonly profile?: Profile;
  /** Other features of which all files are loaded, such as "main" for a test that uses the main screen. */
  readonly also?: readonly string[];
  /** Closes the list of rewards before each tap. */
  readonly closesRewards?: boolean;
}

/** The game in the tests of one feature. */
export class TestGame {
  /** The account on the local server, new for each test. */
  player!: Player;
  /** The requests that the client has sent since the test began: `['c_1906', 3]`. */
  readonly sent: unknown[][] = [];
  /** The toasts since the test began. */
  readonly toasts: string[] = [];
  /** Purchases that haven't been paid yet; see `pay`. */
  readonly orders: Order[] = [];
  /** Logged errors and requests without an answer. The test fails unless it removes them: `faults.splice(0)`. */
  readonly faults: string[] = [];
  private readonly withheld = new Set<string>();

  constructor(private readonly closesRewards = false) {}

  /** The requests with this name, such as `['c_1906', 3]`. */
  sentOf(request: keyof Requests): unknown[][] {
    return this.sent.filter(([name]) => name === request);
  }
  /** The fields of the requests with this name, such as `[3]`. */
  fieldsOf(request: keyof Requests): unknown[][] {
    return this.sentOf(request).map(([, ...fields]) => fields);
  }

  /** The view of this class, if it is open. */
  opened<V extends Component>(cls: ViewClass<V>): V | undefined {
    const view = ui.getViewByName(cls);
    return view?.stage ? view : undefined;
  }

  /** Gives or takes items, so that the player has this many. */
  hold(id: number, count: number): void {
    give(this.player, id, count - countOf(this.player, id));
  }

  /** Lets time pass frame by frame, for models and effects. */
  frames(ms: number): void {
    for (let at = 0; at < ms; at += 50) {
      clock.step(50);
      stepFrame(50);
    }
  }

  /** Moves the server's clock forward by hours or days, and lets the client notice it. */
  skip(ms: number): void {
    passTime(ms);
    this.frames(1000);
  }

  /** Taps the middle of a display, after all movement has ended. */
  tap(display: DisplayObject): void {
    this.comeToRest();
    const { x, y } = display.localToGlobal(display.width / 2, display.height / 2);
    stage.touch.tap(x, y);
  }
  private comeToRest(): void {
    if (this.closesRewards) ui.closeByName('AlertRwdGetView');
    this.frames(1000);
  }
  /** Taps twice, before the player can have seen the effect of the first tap. */
  doubleTap(display: DisplayObject): void {
    this.comeToRest();
    const { x, y } = display.localToGlobal(display.width / 2, display.height / 2);
    stage.touch.tap(x, y);
    this.frames(150);
    stage.touch.tap(x, y);
  }

  /** Lets code continue that waits for a promise, such as after a question or a loaded figure. */
  async settle(): Promise<void> {
    await new Promise((resolve) => nextTurn(resolve));
  }

  /** Answers the open question and returns its text. A box with a single button can only be answered with yes. */
  async answer(yes: boolean): Promise<string> {
    await this.settle();
    const box = ui.getViewByName('MsgBoxView') as InstanceType<ZevClasses['MsgBoxView']> | undefined;
    if (!box?.stage) throw new Error('No question is open');
    const { text } = box.LblMsg;
    if (box.btnCommon.visible && !yes) throw new Error(`The player can't say no: ${text}`);
    this.tap(box.btnCommon.visible ? box.btnCommon : yes ? box.btnSure : box.btncal);
    await this.settle();
    return text;
  }

  /** Pays for the oldest unpaid purchase, and returns it. */
  async pay(): Promise<Order> {
    await this.settle();
    const order = this.orders.shift();
    if (!order) throw new Error('Nothing has been ordered');
    await payOrder(registry, this.player, order);
    return order;
  }

  /** Unlocks these modules whatever their conditions say; without an id, all modules. */
  unlock(...ids: number[]): void {
    const spy = vi.spyOn(ModuleOpenUtil, 'lockOf');
    const before = spy.getMockImplementation() ?? lockOf;
    spy.mockImplementation((id, preview) => (!ids.length || ids.includes(id) ? null : before(id, preview)));
  }

  /** The server doesn't answer these requests, so that the test can answer later or never. */
  withhold(...requests: (keyof Requests)[]): void {
    for (const request of requests) this.withheld.add(request);
  }

  /** Interrupts the connection. The client doesn't hear of what the host does `meanwhile`. */
  reconnect(meanwhile?: () => void): void {
    const { player } = this;
    const { connection } = player;
    player.connection = null;
    player.tell('left');
    meanwhile?.();
    player.connection = connection;
    player.sendState();
  }

  /** Logs a player in on a new server, at noon of a Wednesday, on the server's twelfth day. */
  login(profile: Profile = 'stocked'): void {
    for (const list of [this.sent, this.toasts, this.orders]) list.length = 0;
    this.withheld.clear();
    endWaits();
    resetWorlds();
    this.player = new Player('test.1.1', { profile, features: registry.features });
    const role = Object.assign(
      roleOf(this.player),
      { name: 'Ann' },
      profile === 'stocked' && { level: LEVEL },
    );
    this.player.connection = {
      // Messages are encoded and decoded, because that gives records their type names.
      send: (messages) =>
        readServerPacket(writeServerPacket(messages), {
          message: (message) => NetRsp.ins.post(message),
          broken: (id, reason) => {
            throw new Error(`message ${id}: ${reason}`);
          },
        }),
      close: () => {},
    };
    netSender.socket = {
      send: (message: NetVO) => {
        const { command, ...fields } = message;
        const values = Object.values(fields);
        this.sent.push([`c_${command}`, ...values]);
        if (this.withheld.has(`c_${command}`)) return;
        const answer = registry.answers.get(command);
        if (answer) answer(this.player, ...values);
        else this.faults.push(`No file of host/server answers c_${command}`);
      },
    };
    Object.assign(userModel, { playerid: role.id, name: role.name, level: role.level });
    this.player.sendState();
  }
}

/** Notes toasts, orders and logged errors in the game. Returns a function that ends this. */
function watch(game: TestGame): () => void {
  const { toasts, orders, faults } = game;
  const { error } = console;
  console.error = (...parts: unknown[]) => void faults.push(format(...parts));
  const getTips = CenterMsgTips.getTips.bind(CenterMsgTips);
  CenterMsgTips.getTips = (...text) => {
    const tips = getTips(...text);
    toasts.push(tips.text);
    return tips;
  };
  takeOrders(
    () => game.player,
    (order) => void orders.push(order),
  );
  return () => (console.error = error);
}

function failOnFaults({ faults }: TestGame): void {
  if (faults.length) throw new Error([...new Set(faults.splice(0))].join('\n'));
}

function closeViews(): void {
  ui.closeAllPopup();
  ui.closeAllModule();
  for (const layer of [ui.mainLayer, ui.mainTipLayer, ui.bottomLayer, ui.tipLayer]) {
    for (const view of layer.children.slice()) if (view instanceof Component && view.stage) view.close();
  }
}

/**
 * Lets the tests of a feature use the client with the sample content and the local server, without a browser or real
 * waiting. Each test has a new player, at level 100 with things to spend, unless `profile` names another. Models are
 * reset and spies removed before each test. A test fails if the client logs an error, as it does when a listener
 * throws, or sends a request that nothing answers.
 *
 * const game = useGame(import.meta.dirname);
 */
export function useGame(folder: string, { profile, also = [], closesRewards }: GameOptions = {}): TestGame {
  const game = new TestGame(closesRewards);
  let restoreModels: (() => void) | undefined;
  let endWatch: () => void;
  beforeAll(async () => {
    endWatch = watch(game);
    blankFigures();
    await start();
    await load(relative(process.cwd(), folder));
    for (const feature of also) await load(`src/main/module/${feature}`);
    bindAllRedChecks();
    failOnFaults(game);
  }, LOADING);
  beforeEach(() => {
    restoreModels?.();
    restoreModels ??= noteModels();
    redMgr.checkAll();
    game.login(profile);
  });
  afterEach(async () => {
    closeViews();
    // Code that waits for a view to close has to run in this test, not in the next.
    await game.settle();
    closeViews();
    observer.rmvByTar(game);
    vi.restoreAllMocks();
    failOnFaults(game);
  });
  afterAll(() => endWatch());
  return game;
}
