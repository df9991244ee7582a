/*
 * Computes the world map on loading: 28 places, the dots between them and the clouds over them.
 * All three come from placeOf, so a change there moves them together. The map page then stacks
 * ground, clouds and flags in that order inside a scroller, with its buttons outside so that they
 * stay put.
 */
import type { SkinData } from '#engine';
import { onPicture } from '#skin/common/pieces';
import { medallion } from './parts.ts';

/** The way through the world winds upwards, four chapters to a row, and none stands quite in line. */
function placeOf(chapter: number): { x: number; y: number } {
  // Chapters count from 1, hence the minus 1: chapter 4 gives row 0, step 3, and chapter 5 gives
  // row 1, step 0.
  const [row, step] = [Math.floor((chapter - 1) / 4), (chapter - 1) % 4];
  // Odd rows run from right to left, so chapter 5 stands above chapter 4, both in column 3.
  const column = row % 2 ? 3 - step : step;
  return { x: 84 + column * 152 + (((chapter * 7) % 5) - 2) * 6, y: 1212 - row * 138 - step * 3 };
}
const numbers = (count: number): number[] => Array.from({ length: count }, (_, i) => i + 1);

const anchors = numbers(28).map((n) => ({ is: 'group', name: `g${n}`, through: true, ...placeOf(n) }) as const);

/** Dots lead from each flag to the next. */
const trail = numbers(27).flatMap((n) => {
  const [from, to] = [placeOf(n), placeOf(n + 1)];
  // Where n divides by 4 the way climbs to the next row. From chapter 4 at y 1203 to 5 at 1074
  // there is room for one dot, between the lower flag and the upper name.
  const shares = n % 4 ? [0.25, 0.4, 0.55, 0.7, 0.85] : [0.7];
  return shares.map(
    (share) =>
      ({ is: 'image', src: 'main_icn_fy01_png', x: from.x + (to.x - from.x) * share - 5, y: from.y + (to.y - from.y) * share - 12, w: 10, h: 10 }) as const,
  );
});

/** Two clouds over each row but the first, and one over the horizon. */
const clouds = numbers(13).map((n) => {
  // For n = 13 this asks for chapter 30, beyond the last one, which gives the row above the map's
  // top row.
  const { y } = placeOf(Math.ceil(n / 2) * 4 + 2);
  const x = n === 13 ? 320 : n % 2 ? 160 : 480;
  return { is: 'image', name: `imgMk${n}`, src: 'cloud_sjdt_png', x, y: y - 36, w: 380, h: 170, ax: 190, ay: 85, alpha: 0.55 } as const;
});

const layer = { is: 'group', w: 640, h: 1280 } as const;
const drawn = { ...layer, touch: false, touchKids: false } as const;

export const WorldMapSkin = {
  w: 640,
  h: 947,
  kids: [
    {
      is: 'scroller',
      id: 'scroller',
      left: 0,
      right: 0,
      top: 232,
      bottom: 0,
      horizontal: 'off',
      bounce: false,
      kids: [
        {
          is: 'group',
          id: 'contentGrp',
          kids: [
            {
              ...layer,
              id: 'mapGrp',
              kids: [
                { ...drawn, id: 'bgGrp', kids: [{ is: 'image', src: 'sjdt_bg_world_jpg', w: 640, h: 1280 }, ...trail] },
                { ...drawn, id: 'mkGrp', kids: clouds },
                { ...layer, id: 'flagGrp', through: true, kids: anchors },
              ],
            },
          ],
        },
      ],
    },
    { ...medallion('sjdt_btn_zc_png', '主城'), id: 'btnCity', cx: -130, y: 136 },
    { ...medallion('sjdt_btn_zjjl_png', '章节奖励'), id: 'btnRwd', cx: 0, y: 136 },
    { ...medallion('gk_btn_ph_png', '排行'), id: 'btnRank', cx: 130, y: 136 },
  ],
} as const satisfies SkinData;

/** A chapter's flag. The foot of its pole is the origin. */
export const WorldMapFlagItemSkin = {
  through: true,
  kids: [
    { is: 'image', id: 'imgFlag', src: 'sjdt_icn_1_png', x: 0, y: 0, ax: 24, ay: 76 },
    { ...onPicture, id: 'txtName', x: -62, y: 12, w: 140, align: 'center', size: 18, bold: true, touch: false },
  ],
} as const satisfies SkinData;

export const MapPreviewSkin = {
  w: 580,
  h: 720,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '地图', w: 580, h: 720 },
    { is: 'group', id: 'boxMap', x: 22, y: 84, w: 536, h: 604 },
  ],
} as const satisfies SkinData;
