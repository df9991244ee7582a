/*
 * Holds the pieces the recharge dialogs spread into their layouts, plus the shared row of a tier.
 * Several leave out the id or a coordinate, which the caller has to add after the spread.
 */
import { COLOR } from '#skin/common/colors';
import { onPicture } from '#skin/common/pieces';
import { cells, inLine } from '#skin/common/costs/parts';
import { goal, money } from '#skin/common/rewards/rechargeTiers';

export const closeButton = { is: 'ScaleButton', id: 'btnClose', skin: 'ButtonPopCloseSkin', right: 10, y: 2, w: 62, h: 62 } as const;
export const timeLeft = { ...onPicture, id: 'txtTime', color: COLOR.time } as const;
export const rewards = { ...cells, gap: 10, scale: 0.8 } as const;
export const claimButton = { is: 'ScaleButton', skin: 'Button3Skin', label: '领取', right: 16, w: 140, h: 56 } as const;
export const stamp = { is: 'image', id: 'imgHas', src: 'bq_ylq_02_png', right: 30, visible: false, touch: false } as const;

export const total = (text: string) => ({ ...inLine, h: 40, kids: [{ ...onPicture, text, size: 22 }, money('txtRecharge')] }) as const;

/**
 * The list, button and stamp have fixed offsets, and the button ends at 58 + 56 = 114, so `h` must
 * not be smaller than that.
 */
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
