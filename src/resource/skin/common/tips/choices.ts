import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';
import { bodyText, useButton } from './parts.ts';

// Popups in which the player chooses how many to use, or what to get for them.

const WIDTH = 550;
/** Left edge and width of the content, between the sides of the frame. */
const room = { x: 22, w: 506 } as const;
const cream = { is: 'label', size: 20, color: COLOR.text } as const;

const popup = { is: 'PopupBackPlaneView', id: 'bgView', w: WIDTH, top: 0, bottom: 0 } as const;
const column = { is: 'group', id: 'boxDesc', ...room, y: 84, layout: 'column', gap: 12, align: 'center', padding: [0, 0, 40, 0] } as const;
const well = { is: 'image', src: '3ji_bg_9g_02_png', left: 0, right: 0, top: 0, bottom: 0, grid: [24, 7, 26, 46] } as const;

/** The item and what is said about it, side by side. */
const about = {
  is: 'group',
  w: room.w,
  minH: 122,
  kids: [
    well,
    { is: 'GridItemView', id: 'itemView', x: 18, y: 16 },
    // The lower edge of the text is that of the well, with some room.
    { is: 'group', x: 124, y: 14, w: 368, layout: 'column', padding: [0, 0, 14, 0], kids: [{ ...bodyText, id: 'lblDesc', w: 368 }] },
  ],
} as const;

const counter = { ...cream, id: 'lblCount' } as const;

/** How many to use, with what one of them holds. */
export const ItemUseTips1Skin = {
  w: WIDTH,
  kids: [
    popup,
    {
      ...column,
      kids: [
        about,
        {
          is: 'group',
          id: 'boxList',
          w: room.w,
          kids: [
            well,
            { is: 'label', text: '使用可获得', size: 20, color: COLOR.caption, cx: 0, y: 10 },
            {
              is: 'scroller',
              id: 'scroller',
              cx: 0,
              y: 40,
              w: 432,
              h: 126,
              vertical: 'off',
              kids: [{ is: 'list', id: 'lstRwd', layout: 'row', gap: 18, padding: [6, 9, 0, 9], rowClass: 'GridTipsItemView' }],
            },
          ],
        },
        counter,
        { is: 'NumChooseView', id: 'numChoose' },
        useButton,
      ],
    },
    { is: 'group', id: 'boxBg', w: 0, h: 0, visible: false },
  ],
} as const satisfies SkinData;

/** A chest whose rewards the player chooses. */
export const UserItemSelectSkin = {
  w: WIDTH,
  kids: [
    popup,
    {
      ...column,
      kids: [
        about,
        {
          is: 'group',
          w: room.w,
          kids: [
            well,
            {
              is: 'scroller',
              id: 'scroller',
              x: 4,
              top: 8,
              bottom: 8,
              w: 498,
              h: 326,
              horizontal: 'off',
              kids: [
                {
                  is: 'list',
                  id: 'lstRwd',
                  layout: 'tile',
                  columns: 3,
                  gap: [30, 8],
                  padding: [6, 0, 6, 33],
                  row: 'UserItemSelectRenderSkin',
                  rowClass: 'UserItemSelectRender',
                },
              ],
            },
          ],
        },
        counter,
        useButton,
      ],
    },
  ],
} as const satisfies SkinData;

// ---- rows: a thing, and how many of it ----

const round = (src: string) =>
  ({
    kids: [
      { is: 'image', src, pw: 100, ph: 100 },
      { is: 'label', id: 'labelDisplay', cx: 0, cy: 0 },
    ],
    states: { up: {}, down: {}, disabled: {} },
  }) as const satisfies SkinData;

/** The chosen number between a minus and a plus button, 120 wide in all. */
const stepper = (y: number) =>
  [
    { is: 'image', src: '3ji_bg_9g_02_png', w: 150, h: 36, cx: 0, y, scale: 0.8, grid: [36, 7, 58, 15] },
    { is: 'ScaleButton', id: 'btnAdd', skin: round('btn_+_png'), cx: 44, y: y - 6, w: 40, h: 40 },
    { is: 'ScaleButton', id: 'btnSub', skin: round('btn_-_png'), cx: -44, y: y - 6, w: 40, h: 40 },
    { is: 'label', id: 'lblNum', text: '0', cx: 0, y: y + 3, h: 22, size: 22, valign: 'middle', color: COLOR.text },
  ] as const;

export const UserItemSelectRenderSkin = {
  w: 126,
  h: 156,
  kids: [{ is: 'GridTipsItemView', id: 'itemView', x: 18 }, ...stepper(120)],
} as const satisfies SkinData;

/** A piece of furniture, or whatever else the chest holds. */
export const UseFurnitureRenderSkin = {
  w: 162,
  kids: [
    { is: 'image', id: 'imgBg', src: 'syxw_gj_bq_xzk_png', cx: 0, y: 13, w: 150, h: 146 },
    { is: 'image', id: 'imgIcon', cx: 0, y: 18, scale: 0.8 },
    { ...cream, id: 'lblName', cx: 0, y: 166 },
    { is: 'GridTipsItemView', id: 'itemView', cx: 0, y: 40 },
    { is: 'image', id: 'img_select', src: 'syxw_zb_jjxz_xz_png', cx: 0, y: 13, w: 150, h: 146, touch: false },
    ...stepper(200),
  ],
} as const satisfies SkinData;

/** A chest with furniture; every piece can be chosen once. */
export const UseFurnitureSkin = {
  h: 520,
  kids: [
    popup,
    { ...useButton, label: '确定', cx: 0, y: 435 },
    { is: 'image', src: 'qhds_bg_01_jpg', cx: 0, y: 80, w: 510, h: 325, grid: [64, 208, 384, 25] },
    { is: 'image', src: '3ji_bg_9g_01_png', cx: 0, y: 78, w: 514, h: 330, grid: [24, 18, 26, 35] },
    { ...bodyText, id: 'lblDesc', cx: 0, y: 92, w: 485, lineSpacing: 6 },
    {
      is: 'scroller',
      x: 26,
      y: 156,
      w: 498,
      h: 237,
      vertical: 'off',
      kids: [{ is: 'list', id: 'lstItem', layout: 'row', gap: 4, row: 'UseFurnitureRenderSkin', rowClass: 'UseFurnitureRender' }],
    },
    {
      is: 'group',
      cx: 0.5,
      y: 410,
      layout: 'row',
      gap: 6,
      valign: 'middle',
      kids: [
        { is: 'image', src: 'mrsl_icn_bx_png', w: 24, h: 24 },
        { ...cream, id: 'lblCount', size: 18 },
      ],
    },
  ],
} as const satisfies SkinData;
