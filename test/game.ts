import { type DisplayObject, Stage, stepFrame } from '#engine';
import {
  app,
  fillTexts,
  lanTxt,
  type NetVO,
  netSender,
  NetRsp,
  NetWorkSystem,
  readServerPacket,
  writeServerPacket,
} from '#pub';
import { join } from 'node:path';
import { afterAll, afterEach, beforeAll, beforeEach } from 'vitest';
import type { Content } from '../host/Content.ts';
import { settings } from '../host/page/settings.ts';
import { Player } from '../host/Player.ts';
import { Registry } from '../host/Registry.ts';
import { roleOf } from '../host/server/login.ts';
import { bindAllRedChecks } from '../src/main/core/BaseModel.ts';
import { config, setConfig } from '../src/main/core/config.ts';
import { ui } from '../src/main/core/UIMgr.ts';
import { userModel } from '../src/main/core/UserModel.ts';
import { layoutFile } from '../src/protocol/layoutFile.ts';
import { gather, tablesOf } from '../tools/build/content.ts';
import { sources } from '../tools/gen/files.ts';

const LEVEL = 100;

/** The game as a test of one feature has it. */
export class TestGame {
  stage = new Stage();
  /** The account on the local server, new for each test. */
  player!: Player;
  /** What the client has sent since the test began: `['c_1906', 3]`. */
  readonly sent: unknown[][] = [];

  /** Lets the time pass that models and effects wait for. */
  frames(ms: number): void {
    for (let at = 0; at < ms; at += 50) stepFrame(50);
  }

  /** Touches the middle of what the player sees there, once all that moves has come to rest. */
  tap(display: DisplayObject): void {
    this.frames(1000);
    const { x, y } = display.localToGlobal(display.width / 2, display.height / 2);
    this.stage.touch.tap(x, y);
  }

  /** A new player logs in. */
  login(registry: Registry): void {
    this.sent.length = 0;
    this.player = new Player('test.1.1', '', registry.entered);
    Object.assign(roleOf(this.player), { name: 'Ann', level: LEVEL });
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
        registry.answers.get(command)?.(this.player, ...values);
      },
    };
    userModel.level = LEVEL;
    this.player.sendState();
  }
}

/**
 * Lets the tests of a file play with the local server's sample content and answers, without a browser or waiting.
 * `folder` is the feature's: all its classes are loaded, as layouts find some by name.
 *
 *     const game = useGame(import.meta.dirname);
 */
export function useGame(folder: string): TestGame {
  const game = new TestGame();
  const before = {
    texts: { ...lanTxt },
    tables: { ...config },
    vars: js_gameVars,
    net: { ...NetWorkSystem.ins },
  };
  let registry: Registry;

  beforeAll(async () => {
    const own = sources('src/main/module').filter((file) => join(process.cwd(), file).startsWith(folder));
    for (const file of [...sources('src/main/common'), ...own]) await import(/* @vite-ignore */ `../${file}`);
    const { content } = (await import('../.gen/content.ts')) as { content: Record<string, Content> };
    registry = await Registry.load();
    globalThis.js_gameVars = { ...settings };
    fillTexts(lanTxt, gather(content, 'texts'));
    NetWorkSystem.ins.initCmd(layoutFile());
    app.start(game.stage);
    ui.start(game.stage);
    bindAllRedChecks();
    setConfig({ tables: tablesOf(content) });
    userModel.clientIsReady = true;
  });
  beforeEach(() => game.login(registry));
  afterEach(() => {
    ui.closeAllPopup();
    ui.closeAllModule();
  });
  afterAll(() => {
    // Pictures and closed views are let go by their caches.
    game.stage.removeChildren();
    for (let minute = 0; minute < 6; minute++) stepFrame(60_000);
    netSender.socket = undefined;
    userModel.clientIsReady = false;
    globalThis.js_gameVars = before.vars;
    Object.assign(NetWorkSystem.ins, before.net);
    fillTexts(lanTxt, before.texts);
    fillTexts(config, before.tables);
  });
  return game;
}
