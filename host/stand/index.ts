// Runs in the page instead of the login, and shows any screen by its name. The gallery, tests and measurements use it.
import {
  type Container,
  type DisplayObject,
  Group,
  List,
  registerSkins,
  resources,
  type Stage,
  startEngine,
  stepFrame,
  UIComponent,
} from '#engine';
import { UDSceneAdapter } from '#pub';
import type { StartUp } from '../../src/gameapi/StartUp.ts';
import { startGame } from './game.ts';
import { act } from './pages/act.ts';
import * as pages from './pages/index.ts';
import { zev } from './parts.ts';
import { type Photo, photoOfLayout, takeFrames } from './photos.ts';
import { openView } from './views.ts';

export { photoOfMain, photoOfScene, photosOfView } from './photos.ts';
export { inOrderOfOpening } from './views.ts';

const SAMPLE_ROWS = 8;
/** Data for rows of any list: it has the fields of an attribute, a server and an attacker. */
const SAMPLE_ROW = {
  key: 'HP',
  name: '生命',
  value: 120,
  valueStr: '120',
  serverId: 12,
  killName: '暗夜行者',
  per: 12,
};

let stage: Stage;

/** Gives the stage the same size as the game does. */
class Ground extends Group {
  static readonly screenAdapter = new UDSceneAdapter();
}

async function loadLayouts(url: string): Promise<void> {
  registerSkins(await resources.load(url, { type: 'json' }));
}

/** Loads the layouts of both packages and logs a new player in. */
export async function start(): Promise<void> {
  const { version = '', versions = {}, qufuThemeVerJs } = js_gameVars;
  await loadLayouts(`vers/${version}/qufu/${qufuThemeVerJs}`);
  await loadLayouts(`vers/${version}/main/${versions[version]?.themeVersJs}`);
  registerSkins(pages);
  const byHand = (js_gameVars as { byHand?: unknown }).byHand ? { takeFrames } : {};
  stage = await startEngine({ renderMode: 'webgl', document: Ground, letterTime: Infinity, ...byHand });
  const page = window as unknown as { ud_sdk: StartUp; zev: { packageRun: Promise<void> } };
  const scripts = [`vers/${version}/main/${versions[version]?.main_ver}`];
  const loaded = () => new Promise<void>((done) => page.ud_sdk.loadScripts(scripts, done));
  await enter(stage, () => loaded().then(() => page.zev.packageRun));
}

/** Logs a new player in and shows the game on this stage. */
export async function enter(ground: Stage, loadMain: () => Promise<unknown>): Promise<void> {
  stage = ground;
  await startGame(stage, loadMain);
  // Everything is unlocked for him.
  zev().ModuleOpenUtil.lockOf = () => null;
}

/** `?open=33` opens a module by its id, `?open=MailView` a view by its name. */
export function open(what: string): void {
  if (Number(what)) zev().linkModel.doLinkTo(Number(what));
  else openView({ name: what });
}

/** Adds rows to empty lists, which would otherwise hide half of a screen. */
function fillLists(display: DisplayObject): void {
  if (display instanceof List && display.itemRendererSkinName && !display.itemCount) {
    display.setDataArr(Array.from({ length: SAMPLE_ROWS }, (_, index) => ({ ...SAMPLE_ROW, index })));
  }
  const { children } = display as Partial<Container>;
  for (const child of children ?? []) fillLists(child);
}

const frame = (): Promise<number> => new Promise(requestAnimationFrame);

/** Waits until all files have arrived, and a few frames more for the last letters. */
export async function settled(): Promise<void> {
  for (let quiet = 0; quiet < 5; quiet++) {
    await frame();
    if (resources.queue.isBusy) quiet = -1;
  }
}

/** Shows a layout on the stage in place of the game. */
function showAlone(name: string): UIComponent {
  const [game, ground] = stage.children as [Container, Group];
  game.visible = false;
  const screen = new UIComponent();
  screen.skinName = name;
  ground.addChild(screen);
  fillLists(screen);
  return screen;
}

export function photoOfLayoutNamed(name: string): Promise<Photo> {
  const screen = showAlone(name);
  if (name in pages) act(screen);
  return photoOfLayout(screen);
}

/** Opens and closes a layout at once, to find out what it leaves behind. */
export function openAndClose(name: string): void {
  const screen = showAlone(name);
  stepFrame();
  screen.removeSelf();
}
