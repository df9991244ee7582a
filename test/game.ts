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
import { settings } from '#host/page/settings';
import { Player, type Profile } from '#host/Player';
import { Registry } from '#host/Registry';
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
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { layoutFile } from '#protocol/layoutFile';
import type { Requests } from '#protocol/wire';
// The field exists in every game; it shows itself where a test wants it.
import '#scene/map/MapModule';
import { gather, tablesOf } from '../tools/build/content.ts';
import { sources } from '../tools/gen/files.ts';
import { payOrder } from './channel.ts';
import { type Order, takeOrders } from './takeOrders.ts';
import { blankFigures } from './figures.ts';
import { noteModels } from './freshModels.ts';
import { serveInPlace } from './services.ts';

const LEVEL = 100;
/** Milliseconds for loading a whole client for the first time, on a machine that is busy with other tests. */
const LOADING = 240_000;

// Both as they are before a test puts something in their place.
const nextTurn = setImmediate;
const lockOf = ModuleOpenUtil.lockOf.bind(ModuleOpenUtil);

const stage = new Stage();
let registry: Registry;

/** Starts the client: common controls, activities, sample texts and tables, the local server. */
async function start(): Promise<void> {
  globalThis.js_gameVars = { ...settings };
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
/** Layouts find classes by their names, so all of them have to be there. */
async function load(folder: string): Promise<void> {
  for (const file of sources(folder)) await import(/* @vite-ignore */ `../${file}`);
}

interface GameOptions {
  readonly profile?: Profile;
  /** Other features that are loaded whole, such as "main" for a test that taps the main screen. */
  readonly also?: readonly string[];
  /** The player closes the list of what he has got before he taps on. */
  readonly closesRewards?: boolean;
}

/** The game as a test of one feature has it. */
export class TestGame {
  /** The account on the local server, new for each test. */
  player!: Player;
  /** What the client has sent since the test began: `['c_1906', 3]`. */
  readonly sent: unknown[][] = [];
  /** The toasts since the test began, as the player has read them. */
  readonly toasts: string[] = [];
  /** Purchases that wait for `pay`. */
  readonly orders: Order[] = [];
  /** Logged errors and requests without an answer. They fail the test, unless it takes them out: `faults.splice(0)`. */
  readonly faults: string[] = [];
  private readonly withheld = new Set<string>();

  constructor(private readonly closesRewards = false) {}

  /** Lets the time pass that models and effects wait for. */
  frames(ms: number): void {
    for (let at = 0; at < ms; at += 50) {
      clock.step(50);
      stepFrame(50);
    }
  }

  /** Lets hours or days pass at once on the server, and the client notice it. */
  skip(ms: number): void {
    passTime(ms);
    this.frames(1000);
  }

  /** Touches the middle of what the player sees there, once all that moves has come to rest. */
  tap(display: DisplayObject): void {
    this.comeToRest();
    const { x, y } = display.localToGlobal(display.width / 2, display.height / 2);
    stage.touch.tap(x, y);
  }
  private comeToRest(): void {
    if (this.closesRewards) ui.closeByName('AlertRwdGetView');
    this.frames(1000);
  }
  /** The second tap comes before the player can have seen what the first one has done. */
  doubleTap(display: DisplayObject): void {
    this.comeToRest();
    const { x, y } = display.localToGlobal(display.width / 2, display.height / 2);
    stage.touch.tap(x, y);
    this.frames(150);
    stage.touch.tap(x, y);
  }

  /** Lets all go on that waits for a promise: the code behind a question, a figure that loads. */
  async settle(): Promise<void> {
    await new Promise((resolve) => nextTurn(resolve));
  }

  /** Taps yes or no in the open question, or its only button, and gives its text. */
  async answer(yes: boolean): Promise<string> {
    await this.settle();
    const box = ui.getViewByName('MsgBoxView') as InstanceType<ZevClasses['MsgBoxView']> | undefined;
    if (!box?.stage) throw new Error('No question is open');
    const { text } = box.LblMsg;
    this.tap(box.btnCommon.visible ? box.btnCommon : yes ? box.btnSure : box.btncal);
    await this.settle();
    return text;
  }

  /** Pays for the oldest purchase that waits, and gives it. */
  async pay(): Promise<Order> {
    await this.settle();
    const order = this.orders.shift();
    if (!order) throw new Error('Nothing has been ordered');
    await payOrder(registry, this.player, order);
    return order;
  }

  /** Opens these modules whatever their conditions say; without an id, all. */
  unlock(...ids: number[]): void {
    const spy = vi.spyOn(ModuleOpenUtil, 'lockOf');
    const before = spy.getMockImplementation() ?? lockOf;
    spy.mockImplementation((id, preview) => (!ids.length || ids.includes(id) ? null : before(id, preview)));
  }

  /** The server leaves these requests unanswered: the test answers itself, later or never. */
  withhold(...requests: (keyof Requests)[]): void {
    for (const request of requests) this.withheld.add(request);
  }

  /** The connection breaks, and the player is back a moment later. */
  reconnect(): void {
    const { player } = this;
    const { connection } = player;
    player.connection = null;
    player.tell('left');
    player.connection = connection;
    player.sendState();
  }

  /** A player logs in on a new server, at noon of a Wednesday, its twelfth day. */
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
      // Through the codec, which gives records their type names.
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

/** Lets the game note what the client tells the player, the channel and the console. Gives the way to end it. */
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
 * Lets the tests of a feature play with the sample content and the local server's answers, without a browser or
 * waiting. Each test has a player of its own: a stocked one at level 100, unless `profile` names another.
 * It finds the models as they were at the start, and no spies of an earlier test. It fails when the client logs an
 * error, which a listener that throws does, or sends a request that nobody answers.
 *
 *     const game = useGame(import.meta.dirname);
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
    // What waited for a view to close goes on in this test, not in the next.
    await game.settle();
    closeViews();
    observer.rmvByTar(game);
    vi.restoreAllMocks();
    failOnFaults(game);
  });
  afterAll(() => endWatch());
  return game;
}
