import { resources } from '#engine';
import {
  AppConfig,
  ClientLog,
  fillTexts,
  FunctionVO,
  NetWorkSystem,
  qufuLanTxt,
  Reconnection,
  ThemeAdapter,
} from '#pub';
import { loadFirstPicture } from '../login/KeyArt.ts';
import { RandomNames } from './RandomNames.ts';
import { setNames } from './names.ts';

const FOLDER = 'qufuResource';

/** A release loads its files from the content server, other pages from their own folder. */
const isReleased = (): boolean => !!js_gameVars.isFlag || !!js_gameVars.isTest;

function themeFile(): string {
  const { cdnUrl = '', verName } = js_gameVars;
  const { qufuThemeVerJs } = AppConfig;
  if (qufuThemeVerJs && isReleased())
    return `${cdnUrl}vers/${verName ? `${verName}/` : ''}qufu/${qufuThemeVerJs}`;
  return `${FOLDER}/${'zevLayouts' in globalThis ? 'default.thm.json' : 'gameUi.json'}`;
}

/** Both promises resolve, also after a failure: with the error, or with `undefined` when everything is loaded. */
interface Downloads {
  map: Promise<unknown>;
  group: Promise<unknown>;
}

function download(): Downloads {
  const name = AppConfig.resQufuVerName;
  const { cdnUrl = '' } = js_gameVars;
  const root = name && isReleased() ? `${cdnUrl}res/${FOLDER}/` : `${FOLDER}/`;
  const there = (): undefined => undefined;
  const failed = (error: unknown): unknown => error ?? new Error('unknown');
  const map = resources.loadMap(root + name, root).then(there, failed);
  const group = map.then(() => resources.loadGroup('preload', 0)).then(there, failed);
  void map.then((error) => error ?? loadFirstPicture());
  // The theme adapter asks for the layouts when there is a stage, and finds them.
  resources.load(themeFile(), { type: 'json', priority: 0 }).catch(() => {});
  return { map, group };
}

/** The download begins as soon as this script runs, while the engine is still starting. */
let early = AppConfig.resQufuVerName ? download() : undefined;

/**
 * Loads the login package's files and texts, then its layouts. Returns false if the game can't start; the player then
 * has a dialog that reloads the page.
 */
export async function loadLoginFiles(): Promise<boolean> {
  ClientLog.sendStep(4);
  const { map, group } = early ?? download();
  early = undefined;
  const layouts = loadTheme();
  if (await hasLoaded(map, '加载qufuRes 失败')) ClientLog.sendStep(5);
  await hasLoaded(group, '加载qufuPre 失败');
  const texts = resources.getRes<object>('lanJson_json');
  if (!texts) {
    Reconnection.ins.showAlert('加载失败，请检查网络后重试');
    return false;
  }
  fillTexts(qufuLanTxt, texts);
  NetWorkSystem.ins.initCmd();
  if (!(await layouts)) return false;
  ClientLog.sendStep(6);
  const randName = resources.getRes<Record<string, string>>('randName_json');
  if (randName) setNames({ randNameCfg: new RandomNames(randName) });
  return true;
}

/**
 * Reports a failure, also to the player, who may go on without what is missing. Without the texts he can't: the start
 * ends with a dialog of its own then.
 */
async function hasLoaded(part: Promise<unknown>, failure: string): Promise<boolean> {
  const error = await part;
  if (!error) return true;
  console.error(failure, error);
  const goOn = new FunctionVO(() => Reconnection.ins.hideAlert());
  ClientLog.sendError(failure, !!resources.getRes('lanJson_json'), goOn);
  return false;
}

function loadTheme(): Promise<boolean> {
  return new Promise((resolve) => {
    new ThemeAdapter().getTheme(
      themeFile(),
      () => resolve(true),
      () => {
        ClientLog.sendError('加载qufu theme 失败');
        resolve(false);
      },
    );
  });
}
