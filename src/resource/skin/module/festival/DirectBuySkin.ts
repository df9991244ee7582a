import type { SkinData } from '#engine';
import { value, whole } from '../../common/pieces.ts';

/** A pack that is sold for money, in the shops of all festivals. */
export const ActivitySpeedTurnDirectPurchaseRenderSkin = {
  w: 618,
  h: 132,
  kids: [
    { is: 'image', id: 'img_bg', src: 'zcxb_bg_xb_png', grid: [20, 20, 80, 60], ...whole },
    {
      is: 'scroller',
      x: 16,
      cy: 0,
      w: 420,
      h: 108,
      vertical: 'off',
      kids: [{ is: 'list', id: 'rewardList', layout: 'row', gap: 6, rowClass: 'GridTipsItemView' }],
    },
    { ...value, id: 'lblLimit', text: '限购0/1次', size: 18, right: 14, y: 16, w: 150, align: 'center' },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '', right: 14, y: 50, w: 150, h: 58 },
    { is: 'image', id: 'imgGet', src: 'bq_ysk_01_png', right: 34, cy: 0, touch: false, visible: false },
  ],
} as const satisfies SkinData;
