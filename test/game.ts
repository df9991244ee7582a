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
  qufuLanTxt,
  readServerPacket,
  writeServerPacket,
} from '#pub';
import { relative } from 'node:path';
import { afterEach, beforeAll, beforeEach } from 'vitest';
import type { Content } from '#host/Content';
import { settings } from '#host/page/settings';
import { Player, type Profile } from '#host/Player';
import { Registry } from '#host/Registry';
import { roleOf } from '#host/server/login';
import { clock } from '#host/world/clock';
import { passTime, resetWorlds } from '#host/world/World';
import { bindAllRedChecks } from '#core/BaseModel';
import { setConfig } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { layoutFile } from '#protocol/layoutFile';
// The field exists in every game; it shows itself where a test wants it.
import '#scene/map/MapModule';
import { gather, tablesOf } from '../tools/build/content.ts';
import { sources } from '../tools/gen/files.ts';

const LEVEL = 100;

const stage = new Stage();
let registry: Registry;

/** Starts the client: common controls, sample texts and tables, the local server. */
async function start(): Promise<void> {
  globalThis.js_gameVars = { ...settings };
  await load('src/main/common');
  const { content } = (await import('../.gen/content.ts')) as { content: Record<string, Content> };
  fillTexts(lanTxt, gather(content, 'texts'));
  fillTexts(qufuLanTxt, gather(content, 'loginTexts'));
  NetWorkSystem.ins.initCmd(layoutFile());
  app.start(stage);
  ui.start(stage);
  setConfig({ tables: tablesOf(content) });
  userModel.clientIsReady = true;
  registry = await Registry.load();
}
/** Layouts find classes by their names, so all of them have to be there. */
async function load(folder: string): Promise<void> {
  for (const file of sources(folder)) await import(/* @vite-ignore */ `../${file}`);
}

/** The game as a test of one feature has it. */
export class TestGame {
  /** The account on the local server, new for each test. */
  player!: Player;
  /** What the client has sent since the test began: `['c_1906', 3]`. */
  readonly sent: unknown[][] = [];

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
    this.frames(1000);
    const { x, y } = display.localToGlobal(display.width / 2, display.height / 2);
    stage.touch.tap(x, y);
  }

  /** A player logs in on a new server, at noon of a Wednesday, its twelfth day. */
  login(profile: Profile = 'stocked'): void {
    this.sent.length = 0;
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
        registry.answers.get(command)?.(this.player, ...values);
      },
    };
    userModel.level = role.level;
    this.player.sendState();
  }
}

/**
 * Lets the tests of a feature play with the sample content and the local server's answers, without a browser or
 * waiting. Each test has a player of its own: a stocked one at level 100, unless `profile` names another.
 *
 *     const game = useGame(import.meta.dirname);
 */
export function useGame(folder: string, { profile }: { profile?: Profile } = {}): TestGame {
  const game = new TestGame();
  beforeAll(async () => {
    await start();
    await load(relative(process.cwd(), folder));
    bindAllRedChecks();
  });
  beforeEach(() => game.login(profile));
  afterEach(() => {
    ui.closeAllPopup();
    ui.closeAllModule();
  });
  return game;
}
