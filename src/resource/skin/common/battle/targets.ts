/*
 * Lists the units to attack in a narrow scrolling column, each row with face, goddesses, name and
 * hit points. The list makes its rows from `FightPlayerBarSkin`, which in turn uses the two small
 * skins for the life bar and the goddess faces. The scroller is wider than the column and reaches
 * 35 beyond its left edge. The hidden `grpExtend` stands to the left of the column, and its arrow
 * is anchored near the group's middle, so it can turn in place.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';

/** The units that the hero can attack. */
export const SceneTargetsListSkin = {
  w: 104,
  h: 445,
  through: true,
  kids: [
    { is: 'image', id: 'imgBg', src: 'sjboss_panel_kgj01_png', w: 104, top: 0, bottom: 12, grid: [13, 54, 78, 325] },
    {
      is: 'scroller',
      id: 'targetScroll',
      x: -35,
      w: 182,
      top: 25,
      bottom: 8,
      horizontal: 'off',
      kids: [
        { is: 'list', id: 'targetList', w: 104, row: 'FightPlayerBarSkin', rowClass: 'FightPlayerBarView', layout: 'column', gap: -5, padding: [0, 0, 0, 32] },
      ],
    },
    {
      is: 'group',
      id: 'grpExtend',
      x: -74,
      w: 71,
      h: 102,
      cy: 0.5,
      visible: false,
      kids: [
        { is: 'image', id: 'imgGj', src: 'aybs_bg_gjlb_png', x: 0, y: 0 },
        { is: 'image', id: 'imgArr', src: 'aybs_jt_png', x: 35, y: 51, ax: 26, ay: 39 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Gives no height, so its users set 8, that of the ground. The fill lies 1 inside the ground on
 * each side, and both grids leave only the 79 by 2 centre to stretch.
 */
export const PlayerHpBarSkin = {
  w: 87,
  kids: [
    { is: 'image', id: 'imgBg', src: 'sjboss_bar_02_png', w: 87, h: 8, grid: [4, 3, 79, 2] },
    { is: 'image', id: 'thumb', src: 'sjboss_bar_01_png', x: 1, y: 1, w: 85, h: 6, grid: [3, 2, 79, 2] },
    { is: 'label', id: 'labelDisplay', cx: 0, cy: 0, size: 14, stroke: 1.6 },
  ],
} as const satisfies SkinData;

/** A fighter in a list of targets: head, goddesses, name and hit points. */
export const FightPlayerBarSkin = {
  w: 104,
  h: 112,
  kids: [
    { is: 'DressfaceView', id: 'faceView', x: 4, y: 0, scale: 0.68, touch: false, touchKids: false },
    { is: 'image', id: 'img_hatred', src: 'kfzd_icn_th_png', x: 0, y: 0, w: 28, h: 28, visible: false },
    { is: 'image', id: 'img_target', src: 'zd_icn_js_png', x: 44, y: 38, scale: 0.7, visible: false },
    { is: 'image', id: 'img_owner', src: 'sjboss_bq_gs_png', x: 0, y: 0, w: 52, h: 24, visible: false },
    { is: 'list', id: 'list_god', x: 76, y: 0, scale: 0.68, layout: 'column', gap: 2, touch: false, rowClass: 'FightPlayerGodFaceRender' },
    { is: 'label', id: 'lbl_name', x: 0, y: 70, w: 104, align: 'center', size: 16, color: COLOR.text, stroke: 1.6, multiline: false },
    { is: 'ProgBar', id: 'progress_hp', skin: 'PlayerHpBarSkin', x: 8, y: 92, w: 87, h: 8 },
  ],
} as const satisfies SkinData;

/**
 * The icon leaves a rim of 2 of its ground. In a target's row these stand in a column at scale
 * 0.68: three take (3 * 32 + 2 * 2) * 0.68 = 68 and end above the name at 70, but a fourth would
 * cover it.
 */
export const FightPlayerGodFaceRenderSkin = {
  w: 32,
  h: 32,
  kids: [
    { is: 'image', id: 'img_bg', src: 'npcdh_bg_01_png', w: 32, h: 32, grid: [10, 10, 12, 12] },
    { is: 'image', id: 'img_god', src: 'itemIcon_2005_png', x: 2, y: 2, w: 28, h: 28 },
  ],
} as const satisfies SkinData;
