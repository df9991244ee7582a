import { type DisplayObject, type PartsOf, Tween } from '#engine';
import { TweenUtil } from '#core/effect/TweenUtil';

type Page = PartsOf<'RefineEquipSkin'>;

const DROP = { height: 276, ms: 180 };
const RINGS_MS = 300;
const FADE_MS = 180;
const [LEFT, RIGHT] = [1, 2];
/** The last arguments of `playAct` for the cells that slide in: gap, time, delay and distance. */
const SLIDE = [15, 100, 240, 180] as const;
/** The rings' groups fill the altar, so their places are offsets: these bring each one to the middle. */
const TO_MIDDLE = [
  { x: 0, y: 150 },
  { x: 130, y: -86 },
  { x: -130, y: -86 },
];

const ringsOf = (page: Page) => [page.boxTween2, page.boxTween3, page.boxTween4];
const fadingOf = (page: Page) => [page.boxTween1, page.lblSumProp0, page.lblSumProp1, page.lblSumProp2];
const cellsOf = (page: Page): DisplayObject[][] => [
  [page.equip1, page.equip2, page.equip3, page.equip4],
  [page.equip5, page.equip6, page.equip7, page.equip8],
];

export function stopEntrance(page: Page): void {
  const { boxTween0, imgBg0, imgBg1, imgBg2 } = page;
  for (const part of [boxTween0, imgBg0, imgBg1, imgBg2, ...ringsOf(page), ...fadingOf(page)])
    Tween.removeTweens(part);
}

/** The part comes down onto the altar, the rings spread from it, and the numbers follow. */
export function playEntrance(page: Page): void {
  stopEntrance(page);
  for (const cell of cellsOf(page).flat()) cell.visible = false;
  page.boxTween0.y = -DROP.height;
  Tween.get(page.boxTween0)
    .to({ y: 0 }, DROP.ms)
    .call(() =>
      cellsOf(page).forEach((cells, i) => TweenUtil.ins.playAct(cells, i ? RIGHT : LEFT, ...SLIDE)),
    );

  const then = (part: DisplayObject, from: Partial<DisplayObject>, wait = 0) =>
    Tween.get(Object.assign(part, from) as DisplayObject).wait(DROP.ms + wait);
  ringsOf(page).forEach((ring, i) => {
    then(ring, { ...TO_MIDDLE[i], scale: 0.8, alpha: 0 }).to({ x: 0, y: 0, scale: 1, alpha: 1 }, RINGS_MS);
  });
  then(page.imgBg2, { scaleY: 1 }).to({ scaleY: 1.45 }, 60).to({ scaleY: 1 }, 180);
  then(page.imgBg0, { rotation: -60 }).to({ rotation: 0 }, 120);
  then(page.imgBg1, { rotation: 60 }).to({ rotation: 0 }, 120);
  fadingOf(page).forEach((part, i) =>
    then(part, { alpha: 0 }, RINGS_MS + FADE_MS * i).to({ alpha: 1 }, FADE_MS),
  );
}
