import { COLOR } from '#skin/common/colors';
import { caption, onPicture } from '#skin/common/pieces';
import { cells, coin, inLine } from '#skin/common/shop/parts';

export const digits = { is: 'bitmapLabel', font: 'zssd_numb_fnt', letterSpacing: -2, touch: false } as const;
export const closeButton = { is: 'ScaleButton', id: 'btnClose', skin: 'ButtonPopCloseSkin', right: 10, y: 2, w: 62, h: 62 } as const;
export const timeLeft = { ...onPicture, id: 'txtTime', color: COLOR.time } as const;
export const rewards = { ...cells, gap: 10, scale: 0.8 } as const;
export const claimButton = { is: 'ScaleButton', skin: 'Button3Skin', label: '领取', right: 16, w: 140, h: 56 } as const;
export const stamp = { is: 'image', id: 'imgHas', src: 'bq_ylq_02_png', right: 30, visible: false, touch: false } as const;

/** An amount with both signs; `showSign` keeps the one of the build. */
export const money = <const Id extends string>(id: Id) =>
  ({
    ...inLine,
    id: 'grp',
    gap: 0,
    kids: [
      { ...digits, id },
      { ...digits, id: 'txt_y', text: 'y' },
      { ...coin, id: 'img_zs', src: 'item_1_png' },
    ],
  }) as const;

/** "累计充值 30元 可领取" */
export const goal = <const Id extends string>(id: Id) =>
  ({ ...inLine, x: 18, y: 8, h: 36, kids: [{ ...caption, text: '累计充值' }, money(id), { ...caption, text: '可领取' }] }) as const;

export const total = (text: string) => ({ ...inLine, h: 40, kids: [{ ...onPicture, text, size: 22 }, money('txtRecharge')] }) as const;

export const tierRow = (src: string, w: number, h: number) =>
  ({
    w,
    h,
    kids: [
      { is: 'image', src, w, h },
      goal('txtRecharge'),
      { ...rewards, id: 'list', x: 18, y: 46 },
      { ...claimButton, id: 'btn', y: 58 },
      { ...stamp, cy: 12 },
    ],
  }) as const;
