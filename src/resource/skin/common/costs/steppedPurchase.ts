/*
 * Builds a popup with a count between two step buttons, its cost, a note and two answers. The step
 * buttons stand 96 to either side of the centre and the answers 100, so both pairs stay symmetric
 * if the width changes. The answers hang on the lower edge and begin at 330 - 28 - 60 = 242, below
 * the well, which ends at 226.
 */
import type { SkinData } from '#engine';
import { caption, value, well, whole } from '../pieces.ts';

/** The popup of a `SteppedPurchaseView`. */
export const steppedPurchase = (title: string) =>
  ({
    w: 480,
    h: 330,
    kids: [
      { is: 'PopupTipsBackPlaneView', id: 'bgView', title, ...whole },
      { ...well, x: 22, y: 66, w: 436, h: 160 },
      { ...value, id: 'lblHint', cx: 0, y: 78 },
      { is: 'ScaleButton', id: 'btnSub', skin: 'ButtonJianSkin', cx: -96, y: 108, w: 44, h: 44 },
      { ...caption, id: 'lblCount', size: 26, cx: 0, y: 116 },
      { is: 'ScaleButton', id: 'btnAdd', skin: 'ButtonJiaSkin', cx: 96, y: 108, w: 44, h: 44 },
      {
        is: 'group',
        cx: 0,
        y: 156,
        h: 34,
        layout: 'row',
        gap: 6,
        valign: 'middle',
        kids: [
          { is: 'image', src: 'item_1_png', w: 32, h: 32 },
          { ...value, id: 'lblCost', size: 22 },
        ],
      },
      { ...value, id: 'lblMax', cx: 0, y: 196, size: 18 },
      { is: 'ScaleButton', id: 'btnCal', skin: 'Button4Skin', label: '取 消', cx: -100, bottom: 28, w: 154, h: 60 },
      { is: 'ScaleButton', id: 'btnSure', skin: 'Button3Skin', label: '确 定', cx: 100, bottom: 28, w: 154, h: 60 },
    ],
  }) as const;

/**
 * The function ends in a bare `as const`, so its shape is checked against `SkinData` here.
 */
export const SteppedPurchaseSkin = steppedPurchase('') satisfies SkinData;
