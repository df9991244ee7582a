import type { SkinData } from '#engine';
import { COLOR } from '../../colors.ts';

/** A button without a picture: only its text is seen. */
const textOnly = {
  kids: [
    { is: 'image', pw: 100, ph: 100 },
    { is: 'label', id: 'lblLink', size: 22, color: 0x6eb849, text: '点击前往' },
  ],
  states: { up: {}, down: {}, disabled: {} },
} as const satisfies SkinData;

/** A feature: its picture and, below, its name. */
export const BtnGetWaySkin = {
  w: 84,
  h: 84,
  kids: [
    { is: 'image', id: 'iconDisplay', cx: 0, cy: 0 },
    { is: 'label', id: 'labelDisplay', w: 122, cx: 0, y: 63, size: 18, color: 0xffedcd, stroke: 1.6, strokeColor: COLOR.ink, align: 'center' },
  ],
} as const satisfies SkinData;

/** A feature's button as a part of rows and screens, which its view fills. */
export const BtnGetWayRenderSkin = {
  w: 84,
  h: 84,
  kids: [
    {
      is: 'ScaleButton',
      id: 'btn',
      w: 84,
      h: 84,
      skin: {
        kids: [
          { is: 'image', id: 'iconDisplay', cx: 0, cy: -4 },
          { is: 'label', id: 'labelDisplay', cx: 0, y: 60, size: 20, bold: true, align: 'center' },
        ],
      },
    },
  ],
} as const satisfies SkinData;

/** One way to an item, with the words for it. */
export const GetWayRenderSkin = {
  w: 431,
  h: 94,
  kids: [
    { is: 'image', src: 'hqtj_bg_01_jpg', w: 431, grid: [58, 11, 355, 72] },
    { is: 'BtnGetWayRender', id: 'imgIcon', x: 16, y: 10, scale: 0.9, touchKids: false },
    { is: 'image', id: 'img_tuiJian', src: 'tuijian_png', x: 63, y: 9 },
    { is: 'label', id: 'lblTips', x: 113, cy: 0, size: 22 },
    { is: 'ScaleButton', id: 'btnLink', skin: textOnly, label: '', x: 329, y: 36 },
  ],
} as const satisfies SkinData;

/** One way to an item, as its picture alone. */
export const RoadRenderSkin = {
  w: 105,
  h: 96,
  kids: [
    { is: 'BtnGetWayRender', id: 'btnRoad', cx: 0, cy: 0 },
    { is: 'image', id: 'imgTJ', src: 'tuijian_png', x: 67, y: 0, w: 37, h: 28 },
  ],
} as const satisfies SkinData;
