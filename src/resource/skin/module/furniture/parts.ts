import { closeButton } from '#skin/common/frame/popups';
import { caption, value } from '#skin/common/pieces';

export const button = { is: 'ScaleButton', skin: 'Button3Skin', w: 154, h: 60 } as const;
export const close = { is: 'ScaleButton', id: 'btnClose', skin: closeButton, w: 44, h: 44 } as const;
export const inRow = { layout: 'row', gap: 4, valign: 'middle' } as const;

/** A price: the currency's icon and the amount. */
export const price = <const I extends string, const L extends string>(icon: I, label: L) =>
  [
    { is: 'image', id: icon, w: 30, h: 30 },
    { ...value, id: label },
  ] as const;

/** The icon of a piece in the frame of its quality. A tap opens the tip. */
export const framed = <const P extends object>(place: P) =>
  ({
    is: 'group',
    id: 'grpIcon',
    w: 100,
    h: 100,
    ...place,
    kids: [
      { is: 'image', id: 'imgBg', src: 'sy_bg_02_png', w: 100, h: 100, touch: false },
      { is: 'image', id: 'imgIcon', cx: 0, cy: 0, w: 84, h: 84, touch: false },
    ],
  }) as const;

/** The reward for giving a piece. */
export const returned = <const L extends string, const P extends object>(label: L, place: P) =>
  ({
    is: 'group',
    id: 'grpDes',
    ...place,
    ...inRow,
    kids: [
      { ...caption, text: '赠送返还' },
      { is: 'image', src: 'itemIcon_1209_png', w: 30, h: 30 },
      { ...value, id: label },
    ],
  }) as const;
