/*
 * Supplies the shared layout pieces of the banquet popups as plain constant objects, with no
 * behaviour of their own. Callers spread a constant and put their own keys after it, because the
 * later key wins. The functions take ids, places or texts and return a whole group. The const type
 * parameters keep those ids as literal types.
 */
import { COLOR } from '#skin/common/colors';
import { caption, value, well, whole } from '#skin/common/pieces';

export const button = { is: 'ScaleButton', skin: 'Button3Skin', w: 154, h: 60 } as const;
/**
 * The id is already set here, so a skin that needs a second list must override it to keep the ids
 * distinct.
 */
export const list = { is: 'list', id: 'list', layout: 'column', gap: 4 } as const;
export const column = { is: 'scroller', horizontal: 'off' } as const;
export const nothing = { ...value, size: 22, color: COLOR.quiet } as const;

/** A caption and a row of items, which scrolls if there are more than four. */
export const strip = <const L extends string, const T extends string>(id: L, text: T, y: number) =>
  ({
    is: 'group',
    x: 22,
    y,
    w: 524,
    h: 112,
    kids: [
      { ...well, ...whole },
      { ...caption, text, x: 14, cy: 0, w: 80, size: 18, wrap: true, align: 'center' },
      { is: 'scroller', x: 104, y: 6, w: 408, h: 104, vertical: 'off', kids: [{ is: 'list', id, layout: 'row', gap: 16, rowClass: 'GridTipsItemView' }] },
    ],
  }) as const;

/**
 * One line of icon, amount, slash and time. The row layout places the items one after another, so
 * a longer amount pushes the slash and the time to the right.
 */
const gain = <const I extends string, const L extends string, const T extends string>(icon: I, amount: L, time: T) =>
  ({
    is: 'group',
    layout: 'row',
    gap: 6,
    valign: 'middle',
    kids: [
      { is: 'image', id: icon, w: 34, h: 34 },
      { ...value, id: amount, color: COLOR.good },
      { ...value, text: '/', size: 18 },
      { ...value, id: time, size: 18 },
    ],
  }) as const;

/** The repeated rewards for everybody in the house, experience and money. `showTicks` fills them. */
export const ticks = <const P extends object>(place: P) =>
  ({ is: 'group', id: 'grpTicks', ...place, gap: 8, kids: [gain('imgExp', 'lblExp', 'lblExpTime'), gain('imgMoney', 'lblMoney', 'lblMoneyTime')] }) as const;
