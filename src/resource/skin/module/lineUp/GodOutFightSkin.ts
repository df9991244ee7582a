/*
 * Lays out the popup for sending goddesses out, the cell of its grid, the tip on attack and the
 * windows about lineup effects. The skins are plain data: rowClass names the class that draws a
 * list's rows, and the ids are the handles by which views reach the parts. Shared pieces are
 * spread first, so a key written after them wins. Kids are listed from back to front.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { godGridCell, godGridSize, unseenPlaces } from '#skin/common/goddess/godPlaces';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';
import { closeLook } from './parts.ts';

/**
 * The three buttons are 154 wide at x 50, 235 and 420, so 31 lies between neighbours and 50 at
 * either edge of the 624. A skin given after the spread replaces Button4Skin.
 */
const button = { is: 'ScaleButton', skin: 'Button4Skin', fontSize: 24, w: 154, h: 60, y: 848 } as const;

/**
 * The scroller sits 6 inside the well on every side: 580 by 340 becomes 568 by 328. Five columns
 * with four gaps of 2 leave 112 for a cell, so a change of width has to keep this sum.
 */
export const GodOutFightSkin = {
  w: 624,
  h: 940,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '女神出战', w: 624, h: 940 },
    { is: 'list', id: 'listFightGod', cx: 0, y: 84, layout: 'row', gap: 8, rowClass: 'GodOutFightTopRender' },
    {
      is: 'group',
      id: 'group_attack',
      cx: 0,
      y: 452,
      h: 44,
      layout: 'row',
      gap: 8,
      valign: 'middle',
      touchKids: false,
      kids: [
        { ...caption, text: '女神出战攻击' },
        { ...value, id: 'lbl_attack', bold: true, color: COLOR.highlight },
        { is: 'image', src: 'gh_ghhd_btn_bz_png', w: 34, h: 35 },
      ],
    },
    { ...well, x: 22, y: 498, w: 580, h: 340 },
    {
      is: 'scroller',
      x: 28,
      y: 504,
      w: 568,
      h: 328,
      kids: [{ is: 'list', id: 'lstGod', layout: 'tile', columns: 5, gap: [2, 4], rowClass: 'GodOutRender', virtual: true }],
    },
    { ...button, id: 'img_compose', label: '出战效果', x: 50 },
    { ...button, id: 'btn_recommend', label: '阵容推荐', x: 235 },
    { ...button, id: 'btn_presets', skin: 'Button3Skin', label: '阵容选择', x: 420 },
    unseenPlaces({ is: 'ScaleButton', skin: closeLook }),
  ],
} as const satisfies SkinData;

/**
 * Dark backing for the words on a cell. It comes first in its group so that it lies under them.
 */
const strip = { is: 'rect', color: 0x0f0a24, alpha: 0.75, ...whole } as const;

export const GodOutRenderSkin = {
  ...godGridSize,
  kids: [
    ...godGridCell,
    { is: 'group', id: 'grpFlower', x: 9, y: 48, w: 94, h: 26, kids: [strip, { ...onPicture, text: '花园采摘', size: 18, color: COLOR.time, cx: 0, cy: 0 }] },
    {
      is: 'group',
      id: 'grpPower',
      x: 9,
      y: 82,
      w: 94,
      h: 21,
      kids: [strip, { is: 'CombatNum', id: 'fntCombat', font: 'js_numb_fnt', letterSpacing: -4, scale: 0.65, cx: 0, cy: 0 }],
    },
  ],
} as const satisfies SkinData;

export const GodAttPropTipSkin = {
  w: 440,
  h: 230,
  kids: [
    { is: 'PopupTipsBackPlaneView', title: '出战攻击', w: 440, h: 230 },
    { ...caption, text: '女神出战攻击', size: 22, x: 56, y: 84 },
    { ...value, id: 'txtAllAtt', size: 22, bold: true, color: COLOR.highlight, x: 204, y: 84 },
    { ...caption, id: 'txtDetail', x: 56, y: 128, lineSpacing: 10, multiline: true },
  ],
} as const satisfies SkinData;

/**
 * Rows are 500 wide, which leaves 22 on both sides of the 544. With no scroller, three rows fit:
 * 84 + 3 * 122 + 2 * 8 = 466 of 500.
 */
export const GodOutComposeSkin = {
  w: 544,
  h: 500,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '出战效果', w: 544, h: 500 },
    { is: 'list', id: 'list_compose', x: 22, y: 84, layout: 'tile', columns: 1, gap: [0, 8], rowClass: 'GodOutComposeRender' },
  ],
} as const satisfies SkinData;

/**
 * The text ends at 90 + 310 = 400, which keeps the right end free for lbl_active. As it is centred
 * by cy, added lines grow both up and down.
 */
export const GodOutComposeRenderSkin = {
  w: 500,
  h: 122,
  kids: [
    { is: 'image', id: 'img_bg', src: 'tl_zb_bg_png', grid: [20, 20, 80, 60], ...whole },
    { is: 'image', id: 'img_icon', x: 26, cy: 0, w: 40, h: 40 },
    { ...value, id: 'lbl_des', size: 18, x: 90, w: 310, cy: 0, lineSpacing: 8, wrap: true, multiline: true },
    { ...onPicture, id: 'lbl_active', text: '生效中', color: COLOR.time, right: 22, cy: 0 },
  ],
} as const satisfies SkinData;

/**
 * The ground runs from (440 - 370) / 2 + 35 = 70 to the foot, so the title at 46 juts out over its
 * upper edge. group_eff stands between ground and title, which keeps the effect behind the words,
 * and it takes no touches.
 */
export const GodOutComposeSuccessSkin = {
  w: 640,
  h: 440,
  kids: [
    { ...well, id: 'img_bg', x: 0, w: 640, h: 370, cy: 35 },
    { is: 'group', id: 'group_eff', touch: false, touchKids: false },
    { is: 'image', id: 'img_title', src: 'jhcg_title_jhcg_png', cx: 0, y: 46 },
    { is: 'image', id: 'img_icon', cx: 0, y: 170, w: 96, h: 96 },
    { ...onPicture, id: 'lbl_des', size: 22, x: 60, w: 520, y: 296, align: 'center', lineSpacing: 10, wrap: true, multiline: true },
  ],
} as const satisfies SkinData;
