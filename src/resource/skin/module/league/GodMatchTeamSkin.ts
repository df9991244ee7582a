/*
 * Lays out, as plain data, a page for arranging three teams of goddesses, the slots and cells on
 * it, and a popup with another player's three teams. Nothing runs here beyond object spreads at
 * load. The rowClass strings tie lists to their row classes by name, so a renamed class has to be
 * renamed here too. Both goddess cells share one scaled base, so a change to it reaches the tile
 * list and the popup rows alike. The page's middle panel stretches between top 502 and bottom 88,
 * which leaves 6 above the bar below it, since that ends at 8 + 74 = 82.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { godGridCell, godPowerBadge } from '#skin/common/goddess/godPlaces';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { segments } from '#skin/common/controls/tabs/segments';

/**
 * Each use adds its own id and x. At the 162 width of GodMatchGodInfoItemSkin, x values of 58, 239
 * and 420 leave 58 free on both sides of the 640 page and 19 between slots.
 */
const slot = { is: 'GodMatchGodInfoItemView', y: 200 } as const;

/** The player's teams, above the goddesses who can join them. */
export const GodMatchTeamSkin = {
  w: 640,
  h: 1028,
  kids: [
    { is: 'image', src: 'nsls_bg_zr_jpg', ...whole },
    { is: 'TabBar', id: 'tabTeam', cx: 0, y: 138, kids: segments('队伍1', '队伍2', '队伍3') },
    { ...slot, id: 'slot1', x: 58 },
    { ...slot, id: 'slot2', x: 239 },
    { ...slot, id: 'slot3', x: 420 },
    {
      is: 'group',
      cx: 0,
      y: 466,
      h: 30,
      layout: 'row',
      gap: 8,
      valign: 'middle',
      kids: [
        { ...onPicture, text: '队伍战力', color: COLOR.caption },
        { ...onPicture, id: 'txtPower', size: 24, bold: true, color: COLOR.highlight },
      ],
    },
    {
      is: 'group',
      cx: 0,
      top: 502,
      bottom: 88,
      w: 616,
      kids: [
        { ...well, ...whole },
        {
          is: 'scroller',
          x: 20,
          top: 10,
          bottom: 10,
          w: 580,
          horizontal: 'off',
          kids: [{ is: 'list', id: 'lstGods', layout: 'tile', columns: 4, gap: [12, 8], rowClass: 'GodMatchGodRender', virtual: true }],
        },
        { ...value, id: 'txtEmpty', text: '还没有可以上阵的女神', color: COLOR.quiet, cx: 0, cy: 0 },
      ],
    },
    {
      is: 'group',
      left: 12,
      right: 12,
      bottom: 8,
      h: 74,
      kids: [
        { ...well, ...whole },
        { ...value, id: 'txtCount', size: 18, x: 20, cy: 0 },
        { is: 'ScaleButton', id: 'btnAuto', skin: 'Button4Skin', label: '一键布阵', right: 184, cy: 0, w: 154, h: 56 },
        { is: 'ScaleButton', id: 'btnSave', skin: 'Button3Skin', label: '保存阵容', right: 16, cy: 0, w: 154, h: 56 },
      ],
    },
  ],
} as const satisfies SkinData;

/** A place in a team. */
export const GodMatchGodInfoItemSkin = {
  w: 162,
  h: 261,
  kids: [
    rowGround,
    { is: 'image', id: 'imgNoGod', src: 'nscz_bg_nsk_png', cx: 0, cy: 0, w: 120, h: 140, touch: false },
    { is: 'group', id: 'boxGod', x: 81, y: 226, scale: 0.68, touch: false, touchKids: false },
    { is: 'group', id: 'grpClk', ...whole },
  ],
} as const satisfies SkinData;

const cell = { is: 'group', scale: 1.1875, w: 112, h: 132, touch: false, touchKids: false } as const;
/**
 * The size of the cell after scaling, to be changed together with the scale: 112 × 1.1875 = 133,
 * and 132 × 1.1875 = 156.75, rounded up to 157. Four columns with gaps of 12 take 568 of the
 * scroller's 580.
 */
const cellSize = { w: 133, h: 157 } as const;

export const GodMatchGodRenderSkin = {
  ...cellSize,
  kids: [
    { ...cell, kids: [...godGridCell, godPowerBadge] },
    { is: 'image', id: 'imgInfo', src: 'btn_xx_png', right: 4, y: 4, w: 34, h: 34, touch: false },
    {
      is: 'group',
      id: 'teamGrp',
      right: 5,
      y: 68,
      w: 70,
      h: 26,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', id: 'teamDi', src: 'nsls_icn_bqh_png', ...whole },
        { ...onPicture, id: 'lblDW', text: '队伍1', size: 16, cx: 0, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Picked by position, so reordering godGridCell would silently put other parts into the brief
 * cell. Whatever follows the third entry is left out there.
 */
const [imgBg, boxGray, imgType] = godGridCell;
export const GodMatchBriefGodRenderSkin = { ...cellSize, kids: [{ ...cell, kids: [imgBg, boxGray, imgType, godPowerBadge] }] } as const satisfies SkinData;

/**
 * Each use adds id and y. The rows start 172 apart, which leaves 15 between cells of 157. The last
 * one ends at 552 + 157 = 709, inside the well that ends at 718.
 */
const row = { is: 'list', x: 122, layout: 'row', gap: 6, rowClass: 'GodMatchBriefGodRender' } as const;
const team = { ...caption, size: 22, x: 40 } as const;

/** The teams of another player. */
export const GodMatchTeamBriefSkin = {
  w: 570,
  h: 750,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '阵容信息', ...whole },
    { ...well, x: 22, y: 84, w: 526, h: 106 },
    { is: 'DressfaceView', id: 'face', x: 40, y: 94, scale: 0.86 },
    { ...value, id: 'txtName', size: 24, x: 146, y: 104 },
    { ...value, id: 'txtSer', size: 18, color: COLOR.caption, x: 146, y: 146 },
    { ...well, x: 22, y: 200, w: 526, h: 518 },
    { ...team, text: '队伍1', y: 270 },
    { ...row, id: 'teamLst1', y: 208 },
    { ...team, text: '队伍2', y: 442 },
    { ...row, id: 'teamLst2', y: 380 },
    { ...team, text: '队伍3', y: 614 },
    { ...row, id: 'teamLst3', y: 552 },
  ],
} as const satisfies SkinData;
