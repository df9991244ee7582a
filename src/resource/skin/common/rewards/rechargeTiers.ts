import { caption } from '../pieces.ts';
import { coin, inLine } from '../costs/parts.ts';

export const digits = { is: 'bitmapLabel', font: 'zssd_numb_fnt', letterSpacing: -2, touch: false } as const;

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
export const goal = <const Id extends string>(id: Id, before = '累计充值', after = '可领取') =>
  ({ ...inLine, x: 18, y: 8, h: 36, kids: [{ ...caption, text: before }, money(id), { ...caption, text: after }] }) as const;
