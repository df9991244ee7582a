/*
 * Lays out the popup in which a number of cells is chosen with two step buttons and paid for with
 * diamonds. Count and cost each sit centred in a group of fixed width, so they stay in place as
 * their digits change.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';

/**
 * Base of the captions and the numbers; the captions override the colour.
 */
const line = { is: 'label', size: 22, color: COLOR.text } as const;
/**
 * With `x` 62 and 264 the pair leaves 62 at both edges of the 480.
 */
const button = { is: 'ScaleButton', y: 272, w: 154, h: 60, fontSize: 24 } as const;
/**
 * As high as the number field and on its line, with 8 between them: 176 + 44 = 220 before 228, and
 * 364 before 372.
 */
const step = { is: 'ScaleButton', y: 118, w: 44, h: 44 } as const;

/** Sells further cells of the bag. */
export const BagAddSkin = {
  w: 480,
  h: 360,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '扩充背包', w: 480, h: 360 },
    { is: 'image', src: '3ji_bg_9g_02_png', x: 24, y: 76, w: 432, h: 178, grid: [24, 7, 26, 46] },
    { ...line, text: '增加格数', x: 54, y: 128, color: COLOR.caption },
    { ...step, id: 'btnSub', skin: 'ButtonJianSkin', x: 176 },
    { is: 'image', src: '3ji_bg_9g_01_png', x: 228, y: 118, w: 136, h: 44, grid: [26, 20, 52, 45] },
    { is: 'group', x: 228, y: 118, w: 136, h: 44, kids: [{ ...line, id: 'lblCount', cx: 0, cy: 0 }] },
    { ...step, id: 'btnAdd', skin: 'ButtonJiaSkin', x: 372 },
    { ...line, text: '所需钻石', x: 54, y: 196, color: COLOR.caption },
    {
      is: 'group',
      x: 228,
      y: 190,
      w: 136,
      h: 36,
      kids: [
        {
          is: 'group',
          cx: 0,
          cy: 0,
          layout: 'row',
          gap: 6,
          valign: 'middle',
          kids: [
            { is: 'image', src: 'icn_dia01_png', w: 32, h: 32 },
            { ...line, id: 'lblCost' },
          ],
        },
      ],
    },
    { ...button, id: 'btnCal', skin: 'Button4Skin', label: '取消', x: 62 },
    { ...button, id: 'btnSure', skin: 'Button3Skin', label: '购买', x: 264 },
  ],
} as const satisfies SkinData;
