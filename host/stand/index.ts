// Runs in the page in place of the login and shows any screen by its name, for pictures of all of them.
import {
  type Container,
  type DisplayObject,
  fightTweens,
  findClass,
  Group,
  List,
  registerSkins,
  resources,
  type Stage,
  startEngine,
  stepFrame,
  UIComponent,
} from '#engine';
import { fightLoopMgr, Reconnection, UDSceneAdapter } from '#pub';
import type { StartUp } from '../../src/gameapi/StartUp.ts';
import { startGame } from './game.ts';
import { act } from './pages/act.ts';
import * as pages from './pages/index.ts';

const SAMPLE_ROWS = 8;
/** Has what the commonest rows show: attributes, servers, and who struck the hero. */
const SAMPLE = {
  key: 'HP',
  name: '生命',
  value: 120,
  valueStr: '120',
  serverId: 12,
  killName: '暗夜行者',
  per: 12,
};

let stage: Stage;

/** Sizes the stage as the game does. */
class Ground extends Group {
  static readonly screenAdapter = new UDSceneAdapter();
}

interface Size {
  width: number;
  height: number;
}

/** The main package, as far as it is needed here. */
interface Views {
  ui: {
    popup(name: string, showOpt: object): DisplayObject;
    show(name: string, showOpt: object): DisplayObject;
    closeByName(name: string): void;
    closeAllPopup(): void;
    moduleIdOf(cls: unknown, showOpt: object): number;
  };
  linkModel: {
    doLinkTo(moduleId: number): boolean;
    getEntry(moduleId: number): { openType?: number } | undefined;
  };
  ModuleOpenUtil: { lockOf(moduleId: number): null };
  Component: new () => DisplayObject;
}
const zev = (): Views => (globalThis as unknown as { zev: Views }).zev;

async function loadLayouts(url: string): Promise<void> {
  registerSkins(await resources.load(url, { type: 'json' }));
}

/** Loads the layouts of both packages and brings a new player into the game. */
export async function start(): Promise<void> {
  const { version = '', versions = {}, qufuThemeVerJs } = js_gameVars;
  await loadLayouts(`vers/${version}/qufu/${qufuThemeVerJs}`);
  await loadLayouts(`vers/${version}/main/${versions[version]?.themeVersJs}`);
  registerSkins(pages);
  stage = await startEngine({ renderMode: 'webgl', document: Ground, letterTime: Infinity });
  const { ud_sdk } = window as unknown as { ud_sdk: StartUp };
  const scripts = [`vers/${version}/main/${versions[version]?.main_ver}`];
  await startGame(stage, () => new Promise<void>((done) => ud_sdk.loadScripts(scripts, done)));
  // Whatever the new player would have to reach first.
  zev().ModuleOpenUtil.lockOf = () => null;
}

/** `?open=33` opens a module by its id, `?open=MailView` a view by its name. */
export function open(what: string): void {
  if (Number(what)) zev().linkModel.doLinkTo(Number(what));
  else openView(what, []);
}

/** In the module frame, where the module table has it so. */
function openView(name: string, params: unknown[]): void {
  const { ui, linkModel } = zev();
  const moduleId = ui.moduleIdOf(findClass(name), {});
  if (moduleId && linkModel.getEntry(moduleId)?.openType !== 1) ui.show(name, { params });
  else ui.popup(name, { params });
}

/** Lists get rows, as a screen without any would hide half of what it is. */
function fillLists(display: DisplayObject): void {
  if (display instanceof List && display.itemRendererSkinName && !display.itemCount) {
    display.setDataArr(Array.from({ length: SAMPLE_ROWS }, (_, index) => ({ ...SAMPLE, index })));
  }
  const { children } = display as Partial<Container>;
  for (const child of children ?? []) fillLists(child);
}

const frame = (): Promise<number> => new Promise(requestAnimationFrame);

/** Everything has arrived, and a few frames later the last characters are drawn, too. */
export async function settled(): Promise<void> {
  for (let quiet = 0; quiet < 5; quiet++) {
    await frame();
    if (resources.queue.count) quiet = -1;
  }
}

/** Layouts stand alone on the stage, views in the game. */
function clear(showGame: boolean): Group {
  const [game, ground] = stage.children as [Container, Group];
  game.visible = showGame;
  ground.removeChildren();
  return ground;
}

/** Shows one layout and tells its size in the page's pixels. */
export async function showLayout(name: string): Promise<Size> {
  const ground = clear(false);
  const screen = new UIComponent();
  screen.skinName = name;
  ground.addChild(screen);
  fillLists(screen);
  if (name in pages) act(screen);
  await settled();
  // A row that can't read the sample says so in a dialog, which would cover this picture and all after it.
  Reconnection.ins.hideAlert();
  const scale = stage.size.displayWidth / stage.stageWidth;
  // A layout that its view fills has no size yet.
  const width = screen.width || 88;
  const height = screen.height || 44;
  const shrink = Math.min(1, stage.stageWidth / width, stage.stageHeight / height);
  screen.scale = shrink;
  await frame();
  await frame();
  return { width: width * shrink * scale, height: height * shrink * scale };
}

/** The views among these classes. */
export const viewsOf = (classes: string[]): string[] =>
  classes.filter((name) => {
    const cls = findClass(name);
    return typeof cls === 'function' && cls.prototype instanceof zev().Component;
  });

/** Opens a view of the main package and leaves it open until it is closed. */
export async function showView(name: string, params: unknown[]): Promise<Size> {
  clear(true);
  // Who walks about behind a view would make every picture another one.
  fightTweens.scale = fightLoopMgr.scale = 0;
  openView(name, params);
  await settled();
  return { width: stage.size.displayWidth, height: stage.size.displayHeight };
}

export function closeView(name: string): void {
  const { ui } = zev();
  ui.closeByName(name);
  // Some are made anew for each opening, and not found by their names.
  ui.closeAllPopup();
}

/** Opens and closes a layout at once, to see what stays behind. */
export function openAndClose(name: string): void {
  const screen = new UIComponent();
  screen.skinName = name;
  clear(false).addChild(screen);
  fillLists(screen);
  stepFrame();
  screen.removeSelf();
}
