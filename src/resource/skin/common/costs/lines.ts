import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';

const amount = { is: 'label', size: 20, color: COLOR.text } as const;
const icon = { is: 'image', w: 30, h: 30 } as const;

/** A short count on a bar that begins a little before the layout does. */
export const CostItem1Skin = {
  w: 140,
  h: 39,
  kids: [
    { is: 'image', src: '3ji_bg_9g_03_png', x: -20, w: 180, h: 39, grid: [71, 5, 22, 33] },
    { is: 'image', src: 'sysz_bg_djd_png', x: 11, y: 5 },
    { ...icon, id: 'imgIcon', x: 11, y: 3 },
    { ...amount, id: 'lblCost', size: 18, cx: 5, y: 11 },
  ],
} as const satisfies SkinData;

/** Caption, item and counts in the middle of a bar. */
export const CostItem2Skin = {
  w: 187,
  h: 30,
  kids: [
    { is: 'image', id: 'img_bg', src: 'bb_bg_01_png', left: 0, right: 0, y: 1, h: 28, grid: [93, 13, 89, 12] },
    {
      is: 'group',
      id: 'group_item',
      cx: 0,
      y: 0,
      layout: 'row',
      gap: 0,
      valign: 'middle',
      kids: [
        { ...amount, id: 'lbl_des', size: 18, align: 'right' },
        { ...icon, id: 'img_icon' },
        { ...amount, id: 'lbl_num', size: 18 },
      ],
    },
  ],
} as const satisfies SkinData;

/** One item, or two joined by a plus. */
export const TwoCostSkin = {
  kids: [
    { ...icon, id: 'imgIcon0', y: -2 },
    { ...amount, id: 'lblCost0', x: 30, y: 4, color: 0xffd266 },
    {
      is: 'group',
      id: 'boxCost1',
      x: 85,
      kids: [
        { ...amount, text: '+', x: -15, y: 4 },
        { ...icon, id: 'imgIcon1', y: -2 },
        { ...amount, id: 'lblCost1', x: 30, y: 4, color: 0xffd266 },
      ],
    },
  ],
} as const satisfies SkinData;

/** A cost, and in brackets the item that is taken in its place. */
export const ReplaceCostSkin = {
  kids: [
    { ...icon, id: 'imgIcon', y: -2 },
    { ...amount, id: 'lblCost', x: 38, y: 4 },
    {
      is: 'group',
      id: 'boxCost',
      x: 74,
      kids: [
        { ...amount, id: 'lblTips0', text: '(', y: 4 },
        { ...icon, id: 'imgReplace', x: 9, y: -2 },
        { ...amount, id: 'lblReplace', x: 45, y: 4 },
        { ...amount, id: 'lblTips', text: ')', x: 101, y: 4 },
      ],
    },
  ],
} as const satisfies SkinData;

/** A note in place of a cost or a list, such as "highest level reached" or "no friends yet". */
export const MaxLimitSkin = {
  kids: [
    { is: 'image', id: 'imgPlate', src: 'bb_rl_bg01_png', w: 290, h: 30, cx: 0, y: 0, grid: [14, 3, 84, 17], touch: false },
    { is: 'label', id: 'maxTxt', cx: 0, cy: 0, size: 22, color: COLOR.quiet, text: '已达到最大级别' },
  ],
} as const satisfies SkinData;

/** How often something was done today, and how often it can be. */
export const TodayCountSkin = {
  kids: [
    { is: 'image', id: 'imgBg', src: 'bg_zmd_png', w: 135, h: 55 },
    { ...amount, id: 'lblTitle', size: 18, cx: 0.5, y: 7, text: '今日召唤次数' },
    { ...amount, id: 'lblCount', size: 18, cx: 0.5, y: 30 },
  ],
} as const satisfies SkinData;
