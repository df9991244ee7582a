import { caption, value } from '#skin/common/pieces';

/** The player's own place below a ranking. */
export const ownPlace = <const Id extends string>(id: Id) =>
  [
    { is: 'image', src: 'ph_txt_wdpm_png', x: 120, bottom: 34, touch: false },
    { ...caption, id, text: '未上榜', x: 290, bottom: 38, size: 24 },
  ] as const;

/** A row of item cells that scrolls sideways where it is too long. */
export const rewards = <const Id extends string>(id: Id, scale = 1) =>
  ({
    is: 'scroller',
    vertical: 'off',
    kids: [{ is: 'group', kids: [{ is: 'list', id, layout: 'row', gap: 2, scale, rowClass: 'GridTipsItemView' }] }],
  }) as const;

export const small = { ...value, size: 18 } as const;
