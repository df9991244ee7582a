// Takes the gallery's pictures. Time passes only when this code lets it, and only the frames for pictures are drawn.
import { fightTweens, resources, stepFrame, UIComponent } from '#engine';
import { app, ClientLog, fightLoopMgr, NetRsp, netSender } from '#pub';
import type { TabBar } from '#common/controls/tabs/TabBar';
import type { Scene } from '../Content.ts';
import { allShown, classOf, idOf, isView, shownIn, zev } from './parts.ts';
import { playScene, TO_REST } from './scenes.ts';
import { beginFestivalOf, closeAll, modulesOf, openView, type ViewPlan } from './views.ts';

export interface Photo {
  name: string;
  /** A data URL. */
  image: string;
  /** The classes and layouts in the picture. */
  shows: string[];
  /** The shares of the screen's width and height that the layout takes, from the upper left corner. */
  share?: [number, number];
}

const FRAME = 100;
/** Milliseconds until toasts are gone and everything has opened that opens by itself after the login. */
const TO_QUIET = 6000;
const MAX_TABS = 6;

let draw: (() => void) | undefined;

/** Called when the engine starts. Frames pass without being drawn until the game is ready. */
export function takeFrames(drawFrame: () => void): void {
  draw = drawFrame;
  ClientLog.sendError = (text) => console.error(text);
  const frames = setInterval(() => stepFrame(), 4);
  holdStill = () => {
    clearInterval(frames);
    // Units that walk behind a view would make every picture different.
    fightTweens.scale = fightLoopMgr.scale = 0;
  };
}
let holdStill = (): void => {};

/** Waits for all answers. The host answers in order, so the answer to a heartbeat comes last. */
const answered = (): Promise<void> =>
  new Promise((done) => {
    const listener = {
      n_1002() {
        NetRsp.ins.off(listener);
        done();
      },
    };
    NetRsp.ins.on(listener);
    stepFrame(1);
    netSender.c_1001();
  });

async function pass(ms: number): Promise<void> {
  for (let at = 0; at < ms; at += FRAME) {
    stepFrame(FRAME);
    if (at % 500 === 0) await answered();
    while (resources.queue.isBusy) await new Promise((done) => setTimeout(done, 5));
  }
}

export async function photo(name: string, displays = allShown()): Promise<Photo> {
  const shows = displays.flatMap((display) =>
    display instanceof UIComponent ? [classOf(display), String(display.skinName)] : [],
  );
  draw!();
  const image = document.querySelector('canvas')!.toDataURL();
  return { name, image, shows: [...new Set(shows)] };
}

async function toMainScreen(): Promise<void> {
  holdStill();
  app.stage.children[0]!.visible = true;
  closeAll();
  for (let at = 0; at < TO_QUIET; at += 500) stepFrame(500);
  await pass(FRAME);
  closeAll();
}

const comeToRest = (): Promise<void> => pass(TO_REST);

export async function photoOfMain(): Promise<Photo> {
  await comeToRest();
  await toMainScreen();
  await comeToRest();
  return photo('main screen');
}

/** Photographs a view once for each of its modules and tabs. */
export async function photosOfView(view: ViewPlan): Promise<Photo[]> {
  const photos: Photo[] = [];
  const modules = modulesOf(view.name);
  await beginFestivalOf(view.name);
  for (const moduleId of modules.length ? modules : [undefined]) {
    await toMainScreen();
    const before = new Set<unknown>(allShown());
    openView(view, moduleId);
    await comeToRest();
    const name = modules.length > 1 ? `${view.name} ${moduleId}` : view.name;
    photos.push(await photo(name), ...(await photosOfTabs(name, before)));
  }
  return photos;
}

const tabsTaken = new Set<string>();

/** Takes the other tabs of new tab bars. Tabs that are modules have pictures of their own. */
async function photosOfTabs(name: string, known: Set<unknown>): Promise<Photo[]> {
  const { TabBar: Bar, linkModel } = zev();
  const bars = allShown().filter(
    (display): display is TabBar => display instanceof Bar && !known.has(display),
  );
  const photos: Photo[] = [];
  for (const bar of bars.reverse()) {
    let owner = bar.parent;
    while (owner && !isView(owner)) owner = owner.parent;
    const key = `${owner && classOf(owner)}.${idOf(bar)}`;
    if (tabsTaken.has(key)) continue;
    tabsTaken.add(key);
    const others = bar.items.filter((tab) => !tab.selected && !linkModel.getPageClass(tab.moduleId));
    for (const tab of others.filter(({ isShown }) => isShown).slice(0, MAX_TABS)) {
      // A tab can lead to another screen, which has pictures of its own.
      if (!bar.stage) break;
      bar.selectIndex = tab.tag;
      if (bar.selectIndex !== tab.tag) continue;
      await comeToRest();
      const tabName = `${name} tab ${tab.tag}`;
      photos.push(await photo(tabName), ...(await photosOfTabs(tabName, new Set([...known, ...bars]))));
    }
  }
  return photos;
}

export async function photoOfScene(name: string, view: ViewPlan, scene: Scene): Promise<Photo> {
  await beginFestivalOf(view.name);
  await toMainScreen();
  for (const ms of playScene(view, scene)) {
    await pass(ms);
    // A tap may begin a fight, so units have to move.
    if (scene.steps) fightTweens.scale = fightLoopMgr.scale = 1;
  }
  return photo(name);
}

/** Photographs a layout that is alone on the stage, and removes it. */
export async function photoOfLayout(screen: UIComponent): Promise<Photo> {
  const { stageWidth, stageHeight } = app;
  await pass(2 * FRAME);
  // A layout whose content comes from its view has no size yet.
  const [width, height] = [screen.width || 88, screen.height || 44];
  const scale = (screen.scale = Math.min(1, stageWidth / width, stageHeight / height));
  stepFrame();
  const taken = await photo(String(screen.skinName), shownIn(screen));
  screen.removeSelf();
  return { ...taken, share: [(width * scale) / stageWidth, (height * scale) / stageHeight] };
}
