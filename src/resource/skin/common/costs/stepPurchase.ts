/*
 * Builds a popup to choose a count between a minus and a plus button, with the cost and a note on
 * the limit below. Only the title varies between calls.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';
import { caption, value, well, whole } from '../pieces.ts';

/**
 * At x 66 and 266 the pair ends at 416, which leaves 66 on both sides of 482. `btnCal` names its
 * skin after the spread to replace this one.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', w: 150, h: 60, y: 296 } as const;
/**
 * The buttons end at 138 and begin at 344, each 16 from the count's well.
 */
const round = { is: 'ScaleButton', w: 46, h: 46, y: 137 } as const;

/** The popup of a `StepPurchase`. */
export const stepPurchase = (title: string) =>
  ({
    w: 482,
    h: 388,
    kids: [
      { is: 'PopupTipsBackPlaneView', id: 'bgView', title, ...whole },
      { ...well, x: 22, y: 66, w: 438, h: 214 },
      { ...value, id: 'lblHint', cx: 0, y: 86, size: 22 },
      { ...round, id: 'btnSub', skin: 'ButtonJianSkin', x: 92 },
      { ...well, x: 154, y: 136, w: 174, h: 48 },
      { ...value, id: 'lblCount', cx: 0, y: 148, size: 24 },
      { ...round, id: 'btnAdd', skin: 'ButtonJiaSkin', x: 344 },
      {
        is: 'group',
        cx: 0,
        y: 200,
        h: 32,
        layout: 'row',
        gap: 6,
        valign: 'middle',
        kids: [
          { ...caption, text: '花费' },
          { is: 'image', src: 'itemIcon_1_png', w: 30, h: 30 },
          { ...value, id: 'lblCost', size: 22 },
        ],
      },
      { ...value, id: 'lblMax', cx: 0, y: 246, size: 18, color: COLOR.highlight },
      { ...button, id: 'btnCal', skin: 'Button4Skin', label: '取消', x: 66 },
      { ...button, id: 'btnSure', label: '购买', x: 266 },
    ],
  }) as const satisfies SkinData;

/**
 * Built once on load; other calls make a new object.
 */
export const StepPurchaseSkin = stepPurchase('');
