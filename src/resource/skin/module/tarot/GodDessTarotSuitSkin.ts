/*
 * Shows the card sets: a popup with a sideways strip of types above a list of set effects, and a
 * notice for a set that has become active. Strip and list are sized so that a whole number of
 * entries fills them, which ties the entry sizes further down to the scroller sizes in the popup.
 * The notice reuses the four-card spread and takes no touches at all.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';
import { rowGrid, spread } from './parts.ts';

/**
 * The arrows flank the strip, which at its full 405 runs from 77.5 to 482.5. The left arrow ends
 * at 22 + 51 = 73 and the right one starts at 487, so 4.5 stays free on both sides.
 */
const arrow = { is: 'ScaleButton', w: 51, h: 40, y: 108 } as const;

/**
 * Five types fill the strip exactly: 5 * 73 + 4 * 10 = 405. Five effects fill the list in the same
 * way: 5 * 104 + 4 * 6 = 544. A change to an entry's size or a gap leaves a cut entry at the edge
 * unless the scroller follows.
 */
export const GodDessTarotSuitSkin = {
  w: 560,
  h: 850,
  kids: [
    { is: 'PopupBackPlaneView', id: 'panelBg', title: 'tl_title_tltz_png', w: 560, h: 850 },
    {
      is: 'scroller',
      id: 'scroll',
      cx: 0,
      y: 88,
      maxW: 405,
      h: 100,
      vertical: 'off',
      kids: [{ is: 'list', id: 'list_type', layout: 'row', gap: 10, rowClass: 'GodDessTarotDessTypeRender' }],
    },
    { ...arrow, id: 'img_left', skin: 'ButtonLeft4Skin', x: 22 },
    { ...arrow, id: 'img_right', skin: 'ButtonRight4Skin', x: 487 },
    { ...well, x: 22, y: 194, w: 516, h: 560 },
    {
      is: 'scroller',
      id: 'scroller',
      x: 30,
      y: 202,
      w: 500,
      h: 544,
      kids: [{ is: 'list', id: 'list_item', layout: 'column', gap: 6, rowClass: 'GodDessTarotSuitRender' }],
    },
    {
      ...caption,
      id: 'lbl_des',
      text: '装备同类型四个部位塔罗，根据塔罗最低品质激活对应套装效果',
      size: 18,
      x: 90,
      y: 768,
      w: 380,
      align: 'center',
      lineSpacing: 6,
      wrap: true,
    },
  ],
} as const satisfies SkinData;

/**
 * The set's picture lies 6 inside its frame on each side: 76 within 88. The description wraps at
 * 372, which ends at 484 and leaves 16 to the row's edge.
 */
export const GodDessTarotSuitRenderSkin = {
  w: 500,
  h: 104,
  kids: [
    { is: 'image', id: 'img_bg', src: 'tl_zb_bg_png', grid: rowGrid, ...whole },
    { is: 'image', src: 'tl_bg_kpdk_png', x: 10, y: 8, w: 88, h: 88 },
    { is: 'image', id: 'img_card', src: 'tl_icn_tlbm_png', x: 16, y: 14, w: 76, h: 76 },
    { ...caption, id: 'lbl_name', bold: true, x: 112, y: 16 },
    { ...value, id: 'lbl_des', size: 18, x: 112, y: 48, w: 372, lineSpacing: 4, wrap: true },
  ],
} as const satisfies SkinData;

/**
 * The selection frame is 73 wide around a picture of 65 placed at 4, 4, so it shows 4 on each
 * side. It starts hidden and lets taps through to what lies below.
 */
export const GodDessTarotDessTypeRenderSkin = {
  w: 73,
  h: 100,
  kids: [
    { is: 'image', id: 'img_type', src: 'tl_thtl_01_png', x: 4, y: 4, w: 65, h: 65 },
    { is: 'image', id: 'img_select', src: 'tl_thtl_xz_png', w: 73, h: 73, touch: false, visible: false },
    { ...caption, id: 'lbl_name', size: 18, cx: 0, y: 78 },
  ],
} as const satisfies SkinData;

/**
 * The spread's cards do not switch touches off themselves, so touchKids is added here. The cards
 * end at 162 + 320 = 482, above the text box at 520, and the effect group from 140 to 500 reaches
 * past them at both ends.
 */
export const GodDessTarotSuitSuccessSkin = {
  w: 640,
  h: 680,
  touch: false,
  touchKids: false,
  kids: [
    { is: 'group', id: 'grpEff', x: 0, y: 140, w: 640, h: 360 },
    { is: 'image', id: 'img_bgs', src: 'jhcg_bg02_png', cx: 0, y: 0 },
    { is: 'image', id: 'img_title', src: 'tl_title_tzjh_png', cx: 0, y: 20 },
    { ...spread, cx: 0, y: 162, touchKids: false },
    {
      is: 'group',
      id: 'group_bottom',
      cx: 0,
      y: 520,
      w: 520,
      h: 124,
      kids: [
        { ...well, ...whole },
        { is: 'image', id: 'img_tarotSet', x: 22, y: 24, w: 76, h: 76 },
        { ...onPicture, id: 'lbl_tarotName', size: 24, bold: true, color: COLOR.caption, x: 116, y: 20 },
        { ...onPicture, id: 'lbl_tarotActive', x: 116, y: 58, w: 384, lineSpacing: 4, wrap: true },
      ],
    },
  ],
} as const satisfies SkinData;
