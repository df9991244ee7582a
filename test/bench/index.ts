// What `npm run bench` measures in the page. A row is one line of its table.
import { changedItem } from './changedItem.ts';
import { longList } from './list.ts';
import { moduleList } from './moduleList.ts';
import { openScreen } from './openScreen.ts';
import { sceneFrames } from './scene.ts';
import { walkingUnits } from './units.ts';

export interface Row {
  title: string;
  ratio: number;
  /** The ratio must not be higher than this. */
  most: number;
  /** Set if the value is an amount instead of a ratio. */
  unit?: 's' | 'MB' | 'kB' | 'requests' | 'calls';
  /** The milliseconds from which the ratio was computed. */
  ours?: number;
  other?: number;
}

/** Only JavaScript is measured. Filling pixels in software would delay the next frame. */
function fillNothing(): void {
  for (const { prototype } of [WebGLRenderingContext, WebGL2RenderingContext]) {
    prototype.drawElements = () => {};
    prototype.drawArrays = () => {};
  }
}

/**
 * Explains why this ratio can't be much lower: names are drawn letter by letter, which saves a picture for each, and a
 * unit also finds its way, turns and is sorted among the others.
 */
const walking = (share: number, withLetters: number): string =>
  `50 walking units with bars and names, against bare sprites (${withLetters.toFixed(1)} against as many sprites as the ` +
  `names have letters and outlines; ways, turns and the order of depth take ${Math.round(100 * share)}% of it)`;

export async function run(): Promise<Row[]> {
  fillNothing();
  const { moving, still } = await sceneFrames();
  const opening = await openScreen();
  const list = await longList();
  const item = await changedItem();
  const module = await moduleList();
  const { moving: share, withLetters, ...units } = await walkingUnits();
  return [
    { title: "a frame of the game's scene, against bare pixi.js", most: 1.3, ...moving },
    { title: 'the same, with nothing changing', most: 1.1, ...still },
    { title: walking(share, withLetters), most: 4, ...units },
    { title: 'opening a screen, against bare pixi.js', most: 0.25, ratio: opening.ratio },
    { title: 'scrolling 1,000 rows, against 20', most: 1.5, ...list },
    { title: 'a changed item among 2,000 and 500 red keys, against 20 and 5', most: 1.5, ...item },
    { title: 'a module with 200 item cells opens and scrolls, against one with 20', most: 1.5, ...module },
  ];
}
