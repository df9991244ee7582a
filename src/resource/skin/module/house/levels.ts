/*
 * Layouts for the house level popups, written as plain objects that the engine's SkinData type
 * checks. One popup compares levels row by row, one shows the current level with its progress bar,
 * and one sets the current level beside the next. Shared fragments are spread first and then given
 * a place, so a key written after the spread wins over the fragment's own. The ids are the handles
 * for code that fills in levels, counts and lists; the fixed headings stand here as text.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

/**
 * The as const keeps 'column' a literal type instead of a wide string, also after the spread into
 * the lists below.
 */
const column = { layout: 'column', gap: 6 } as const;
/**
 * The id is part of the fragment, so a skin can spread it just once without having two parts
 * called listProp.
 */
const props = { is: 'list', id: 'listProp', ...column, row: 'PropRender3Skin', rowClass: 'Prop3Render' } as const;
/**
 * These headings stay outside the scroller, so they remain in place while the rows move.
 */
const head = { ...caption, y: 84, size: 18, align: 'center' } as const;

/**
 * The scroller is as wide as a row, 586. Rows are 98 high with a gap of 3, so three take 300 of
 * its 380, while four need 401 and have to scroll.
 */
export const WedTeQuanSkin = {
  w: 626,
  h: 519,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 626, h: 519 },
    { ...head, text: '装饰度等级', x: 24, w: 130 },
    { ...head, text: '等级属性', x: 160, w: 190 },
    { ...head, text: '等级特权', x: 350, w: 250 },
    {
      is: 'scroller',
      id: 'scroll_mail',
      x: 20,
      y: 112,
      w: 586,
      h: 380,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 3, rowClass: 'WedTeQuanRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * The level picture and its text share the centre of their panel: 26 + 92 / 2 and 10 + 124 / 2
 * both give 72. Keep that sum when resizing one of them. The negative gap draws the second list 10
 * closer to the first.
 */
export const WedTeQuanRenderSkin = {
  w: 586,
  h: 98,
  kids: [
    { is: 'image', src: 'xwhy_bg_zkyh_png', ...whole, grid: [20, 20, 60, 50] },
    { is: 'image', src: 'xwzsd_bg022_png', x: 10, y: 10, w: 124, h: 78, grid: [20, 20, 60, 40] },
    { is: 'image', id: 'imgRoomLvl', x: 26, y: 14, w: 92, h: 46 },
    { ...value, id: 'lblRoomLvl', x: 10, y: 62, w: 124, size: 18, align: 'center' },
    {
      is: 'group',
      x: 144,
      cy: 0,
      layout: 'row',
      gap: -10,
      valign: 'middle',
      kids: [
        { ...props, scale: 0.9, w: 220 },
        { is: 'list', id: 'listDes', ...column, rowClass: 'WedPropRender' },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Text and arrow sit in a row layout, so the arrow follows the end of the text whatever its
 * length. Lists in two skins name this row class, so a change of size shows in both.
 */
export const WedPropRenderSkin = {
  w: 305,
  h: 22,
  kids: [
    {
      is: 'group',
      layout: 'row',
      gap: 4,
      valign: 'middle',
      kids: [
        { ...value, id: 'lblDes', size: 18 },
        { is: 'image', id: 'imgJianTou', src: 'jjzsx_icn_jt_png', w: 20, h: 20 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The bar's fill is inset by 4 on each side of its back: x 222 against 218, width 280 against 288.
 * lblCount repeats the fill's x and width to stay centred on it. lblNone starts visible and lies
 * over the area of listDes, whose rows step by 22 + 6 = 28 from y 312, so a fourth row would begin
 * at 396, right on the text.
 */
export const WedRoomShapeSkin = {
  w: 560,
  h: 640,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 560, h: 640 },
    { ...well, x: 22, y: 84, w: 516, h: 160 },
    { is: 'image', id: 'imgLvl', x: 48, y: 104, w: 140, h: 76 },
    { ...caption, id: 'lblLvl', x: 48, y: 196, w: 140, align: 'center', size: 22 },
    { ...caption, text: '小屋装饰度', x: 222, y: 108 },
    { is: 'image', src: 'jw_bar_01_png', x: 218, y: 142, w: 288, h: 22, grid: [59, 16, 263, 2] },
    { is: 'image', id: 'imgBar', src: 'jw_bar_02_png', x: 222, y: 146, w: 280, h: 14, grid: [7, 5, 302, 3] },
    { ...onPicture, id: 'lblCount', x: 222, y: 143, w: 280, size: 17, align: 'center' },
    { ...value, id: 'lblPower', x: 222, y: 196 },
    { ...caption, text: '等级属性', x: 40, y: 260 },
    { ...value, id: 'lblTeQuan', right: 40, y: 260, color: COLOR.good },
    { ...well, x: 22, y: 292, w: 250, h: 236 },
    { ...well, x: 284, y: 292, w: 254, h: 236 },
    { ...props, x: 38, y: 312 },
    { is: 'list', id: 'listDes', ...column, x: 298, y: 312, rowClass: 'WedPropRender' },
    { ...value, id: 'lblNone', text: '提升等级可获得特权', x: 284, y: 396, w: 254, size: 18, align: 'center', color: COLOR.quiet },
    { is: 'ScaleButton', id: 'btnUp', skin: 'Button3Skin', label: '升级', cx: 0, y: 548, w: 154, h: 60 },
  ],
} as const satisfies SkinData;

/**
 * 110 + 340 / 2 is 280, the middle of the 560 wide popup, so centred text needs no cx here.
 */
const line = { ...value, x: 110, w: 340, align: 'center' } as const;
/**
 * Current and next level mirror each other around the middle at 280: the left picture ends at 220
 * and the right one begins at 340, which leaves 60 on each side for the arrow between them.
 */
export const WedDessUpSkin = {
  w: 560,
  h: 470,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '等级提升', w: 560, h: 470 },
    { is: 'image', id: 'imgCurLvl', x: 80, y: 84, w: 140, h: 76 },
    { ...caption, id: 'lblCurLvl', x: 80, y: 168, w: 140, align: 'center' },
    { is: 'image', src: 'hp_icn_jt_png', cx: 0, y: 108, w: 48, h: 36 },
    { is: 'image', id: 'imgNextLvl', x: 340, y: 84, w: 140, h: 76 },
    { ...caption, id: 'lblNextLvl', x: 340, y: 168, w: 140, align: 'center' },
    { ...well, x: 30, y: 204, w: 500, h: 116 },
    { ...props, cx: 20, y: 218 },
    { ...well, x: 30, y: 328, w: 500, h: 108 },
    { ...line, id: 'lblPick', y: 340 },
    { ...line, id: 'lblItem', y: 371 },
    { ...line, id: 'lblTime', y: 402 },
  ],
} as const satisfies SkinData;
