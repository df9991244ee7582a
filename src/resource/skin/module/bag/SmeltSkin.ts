/*
 * Lays out three popups around smelting: the chosen equipment, the list to choose from, and the
 * helper with a check box per colour. The first two show tiled lists built from `tiles`, each with
 * its own cell skin.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, value, well } from '#skin/common/pieces';

/**
 * Both lists have the id `lstEquip` and cells of 90 by 110, the size that `SmeltRenderSkin` and
 * `EquipRenderSkin` must keep.
 */
const tiles = { is: 'list', id: 'lstEquip', layout: 'tile', cellW: 90, cellH: 110 } as const;

/**
 * The plus sign lies below the item, which covers it once the cell is filled. The offset of -12
 * puts its middle at 55 - 12 = 43, near the middle of the picture rather than of the taller cell.
 */
export const SmeltRenderSkin = {
  w: 90,
  h: 110,
  kids: [
    { is: 'image', src: 'color_0_png', w: 90, h: 90 },
    { ...caption, text: '+', size: 48, bold: true, cx: 0, cy: -12 },
    { is: 'GridItemView', id: 'baseItem' },
  ],
} as const satisfies SkinData;

/**
 * Four columns take 4 * 90 + 3 * 28 = 444, so `x: 50` centres them in 544. Three rows end at 148 +
 * 3 * 110 + 2 * 18 = 514, inside the ground that ends at 534.
 */
export const SmeltSkin = {
  w: 544,
  h: 704,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'bb_rl_title_rlzb_png', w: 544, h: 704 },
    { ...caption, text: '熔炼功能只回收无用装备', cx: 0, y: 88 },
    { ...well, x: 22, y: 124, w: 500, h: 410 },
    { ...tiles, rowClass: 'SmeltRender', columns: 4, gap: [28, 18], x: 50, y: 148 },
    { is: 'MaxLimitView', id: 'maxView', cx: 0, y: 552, textSize: 20, textColor: 0xc8d2de },
    {
      is: 'group',
      id: 'boxKey',
      x: 22,
      y: 604,
      w: 500,
      h: 68,
      kids: [
        { is: 'ScaleButton', id: 'btnKey', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, label: '一键熔炼', cx: 0, cy: 0 },
        { ...value, id: 'lblOpen', text: '开启中...', size: 18, color: COLOR.highlight, x: 388, y: -4 },
        { ...value, id: 'lblInfo', text: '熔炼助手', size: 22, color: COLOR.good, x: 364, y: 20, w: 120, h: 44, align: 'center', touch: true },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The check box only shows the choice; with touch off, a tap on it counts for the cell. Scaled, it
 * ends near x 58 + 47 * 0.8 = 95.6, within the gap of 12 to the next cell.
 */
export const EquipRenderSkin = {
  w: 90,
  h: 110,
  kids: [
    { is: 'GridItemView', id: 'baseItem' },
    { is: 'checkBox', id: 'checkBox', skin: 'CheckBoxSkin', label: '', x: 58, y: -4, w: 47, h: 46, scale: 0.8, touch: false, touchKids: false },
  ],
} as const satisfies SkinData;

/**
 * `lblNone` lies over the list and is not hidden here, so it must be switched off when there are
 * items.
 */
export const SmeltEquipsSkin = {
  w: 568,
  h: 740,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'bb_rl_title_xzzb_png', w: 568, h: 740 },
    { ...caption, id: 'lblTips', text: '点击选取需要熔炼的装备', cx: 0, y: 88 },
    { ...well, x: 22, y: 124, w: 524, h: 506 },
    {
      is: 'scroller',
      x: 26,
      y: 128,
      w: 516,
      h: 498,
      horizontal: 'off',
      kids: [{ ...tiles, rowClass: 'EquipRender', columns: 5, gap: [12, 14], padding: [8, 0, 0, 8], virtual: true }],
    },
    { ...value, id: 'lblNone', text: '没有可熔炼的装备', size: 22, color: COLOR.quiet, cx: 0, y: 360 },
    { is: 'ScaleButton', id: 'btnSure', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, label: '确认', cx: 0, y: 648 },
  ],
} as const satisfies SkinData;

/**
 * Wider than its mark so that the colour's name can be tapped too: the first box spans 52 to 148,
 * and its name starts at 104. The `z` values lift the boxes above the names, which come later in
 * the list.
 */
const box = { is: 'checkBox', skin: 'CheckBoxSkin', label: '', y: 144, w: 96, h: 46 } as const;
/**
 * Each name starts 52 to the right of its box, as in 196 and 248. Keep that distance when moving a
 * pair.
 */
const colour = { ...value, size: 22, y: 154 } as const;

/**
 * The pairs repeat every 144, and the ids count from 0 in the order green, blue, purple.
 */
export const SmeltHelperSkin = {
  w: 490,
  h: 310,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '熔炼助手', w: 490, h: 310 },
    { ...caption, id: 'lblTm', size: 22, cx: 0, y: 80 },
    { ...well, x: 24, y: 124, w: 442, h: 86 },
    { ...box, id: 'select0', x: 52, z: 2 },
    { ...colour, text: '绿装', color: 0x6eb84a, x: 104 },
    { ...box, id: 'select1', x: 196, z: 3 },
    { ...colour, text: '蓝装', color: 0x43a4f6, x: 248 },
    { ...box, id: 'select2', x: 340, z: 4 },
    { ...colour, text: '紫装', color: 0xaf86e8, x: 392 },
    { is: 'MaxLimitView', id: 'maxView', cx: 0, y: 234, textSize: 20, textColor: 0xfde09e },
  ],
} as const satisfies SkinData;
