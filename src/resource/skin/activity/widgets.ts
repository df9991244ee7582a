/*
 * Three small layouts for activity screens: an amount with its currency, a picture with a word on
 * it, and a one-line notice.
 */
import type { SkinData } from '#engine';
import { onPicture, value } from '#skin/common/pieces';

/**
 * Both pictures share one 22 by 22 box and neither starts hidden, so they overlap until one is
 * turned off.
 */
export const ActivityCurrencyTypeSkin = {
  layout: 'row',
  gap: 2,
  valign: 'middle',
  kids: [
    { ...value, id: 'lblValue', text: '000', size: 22, color: 0xffd266 },
    {
      is: 'group',
      id: 'grpImg',
      w: 22,
      h: 22,
      kids: [
        { is: 'image', id: 'imgDiamond', src: 'item_1_png', w: 22, h: 22 },
        { is: 'image', id: 'imgYuan', src: 'lcfl_txt_yuan_png', cx: 0, cy: 0, scale: 0.85 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The label comes after the picture so that it is drawn over it.
 */
export const ActivityFunctionLabelSkin = {
  w: 70,
  h: 37,
  kids: [
    { is: 'image', id: 'imgBg', src: 'sd_icn_hdbq_png', w: 70, h: 37 },
    { ...onPicture, id: 'lblInfo', text: '活动', size: 15, cx: 0, cy: 0 },
  ],
} as const satisfies SkinData;

/**
 * The root sets no size; the strip is centred by `cx` and `cy`.
 */
export const ActivityConsumeTipSkin = {
  kids: [
    {
      is: 'group',
      cx: 0,
      cy: 0,
      w: 242,
      h: 24,
      kids: [
        { is: 'image', src: 'bb_rl_bg01_png', w: 242, h: 24, grid: [14, 3, 84, 17] },
        { ...value, id: 'lblTip', text: '钻石花费不计入消费类活动', size: 18, cx: 0, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;
