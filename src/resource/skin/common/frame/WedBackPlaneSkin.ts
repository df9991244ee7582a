import type { SkinData } from '#engine';
import { pictureOnly, whole } from '../pieces.ts';
import { goldTitle } from './popups.ts';

const cross = pictureOnly('rz_btn_close_png');

/** The frame of the popups of married life and of the couple's house; the layout around it gives the width. */
export const WedBackPlaneSkin = {
  h: 385,
  kids: [
    { is: 'image', id: 'imgBg', src: '2ji_bg01_png', ...whole, grid: [92, 80, 370, 350] },
    { ...goldTitle({ id: 'lblTitle', text: '提示' }), id: 'grpTitle', y: 20 },
    { is: 'image', id: 'imgTitle', cx: 0, y: 21, visible: false },
    { is: 'ScaleButton', id: 'btnClose', skin: cross, w: 44, h: 44, right: 31, top: 10 },
  ],
} as const satisfies SkinData;
