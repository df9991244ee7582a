/*
 * Lays out a row that is symmetrical about 190. The bounds and the steps of ten share their
 * places, and none of them starts hidden, so the view has to hide one pair.
 */
import type { SkinData } from '#engine';

/**
 * Keeps 8 free towards the outer button: that one ends at 64, this starts at 72.
 */
const step = { is: 'ScaleButton', w: 44, h: 44, y: 0 } as const;
/**
 * Height 40 at `y` 2 has its middle at 22, like `step`.
 */
const side = { is: 'ScaleButton', skin: 'Button4Skin', w: 64, h: 40, y: 2, fontSize: 18 } as const;

/** A number between "less" and "more". On both sides lie steps of ten or the bounds, never both. */
export const NumChooseSkin = {
  w: 380,
  h: 44,
  kids: [
    { ...side, id: 'btnMin', label: '最小', x: 0 },
    { ...side, id: 'btnSub10', label: '-10', x: 0 },
    { ...step, id: 'btnSub', skin: 'ButtonJianSkin', x: 72 },
    { is: 'image', src: '3ji_bg_9g_01_png', x: 122, y: 2, w: 136, h: 40, grid: [26, 20, 52, 45] },
    {
      is: 'input',
      id: 'lblNum',
      digits: true,
      x: 126,
      y: 2,
      w: 128,
      h: 40,
      skin: { kids: [{ is: 'label', id: 'textDisplay', left: 0, right: 0, top: 0, bottom: 0, size: 24, align: 'center', valign: 'middle' }] },
    },
    { ...step, id: 'btnAdd', skin: 'ButtonJiaSkin', x: 264 },
    { ...side, id: 'btnMax', label: '最大', x: 316 },
    { ...side, id: 'btnAdd10', label: '+10', x: 316 },
  ],
} as const satisfies SkinData;
