// Runs in the page in place of the game and shows any layout by its name, for pictures of all of them.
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

const SAMPLE_ROWS = 8;

let stage: Stage;

async function loadLayouts(url: string): Promise<void> {
  registerSkins(await resources.load(url, { type: 'json' }));
}

/** Loads the resource maps and layouts of both packages and starts an empty stage. */
export async function start(): Promise<void> {
  const { version = '', versions = {}, resQufuVerName, qufuThemeVerJs } = js_gameVars;
  const { resVerName, themeVersJs } = versions[version] ?? {};
  await resources.loadMap(`res/mainResource/${resVerName}`, 'res/mainResource');
  await resources.loadMap(`res/qufuResource/${resQufuVerName}`, 'res/qufuResource');
  await loadLayouts(`vers/${version}/qufu/${qufuThemeVerJs}`);
  await loadLayouts(`vers/${version}/main/${themeVersJs}`);
  stage = await startEngine({ renderMode: 'webgl', document: Group });
}

/** Lists get rows, as a screen without any would hide half of what it is. */
function fillLists(display: DisplayObject): void {
  if (display instanceof List && display.itemRendererSkinName && !display.itemCount) {
    display.setDataArr(Array.from({ length: SAMPLE_ROWS }, (_, index) => ({ index })));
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

/** Shows one layout and tells its size in the page's pixels. */
export async function show(name: string): Promise<{ width: number; height: number }> {
  const ground = stage.getChildAt(0) as Group;
  ground.removeChildren();
  const screen = new UIComponent();
  screen.skinName = name;
  ground.addChild(screen);
  fillLists(screen);
  await settled();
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

/** Opens and closes a layout at once, to see what stays behind. */
export function openAndClose(name: string): void {
  const ground = stage.getChildAt(0) as Group;
  const screen = new UIComponent();
  screen.skinName = name;
  ground.addChild(screen);
  fillLists(screen);
  stepFrame();
  screen.removeSelf();
}
