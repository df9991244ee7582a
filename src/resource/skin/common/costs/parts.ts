import { COLOR } from '../colors.ts';
import { onPicture, value, well, whole } from '../pieces.ts';

export const coin = { is: 'image', src: 'itemIcon_1_png', w: 32, h: 32, touch: false } as const;
/** A group that puts its kids in a line, such as an icon and its amount. */
export const inLine = { is: 'group', layout: 'row', gap: 4, valign: 'middle', touch: false, touchKids: false } as const;
export const amount = { ...onPicture, size: 22, bold: true } as const;
/** Item cells in a line. */
export const cells = { is: 'list', layout: 'row', gap: 16, rowClass: 'GridTipsItemView' } as const;
/** All that a purchase gives, in a popup 546 wide. */
export const purchasedGoods = [
  { ...well, x: 22, y: 124, w: 502, h: 300 },
  {
    is: 'scroller',
    x: 40,
    y: 134,
    w: 466,
    h: 280,
    horizontal: 'off',
    kids: [{ is: 'list', id: 'lstItem', layout: 'tile', columns: 4, gap: [30, 12], padding: [6, 8, 6, 8], rowClass: 'GridTipsItemView' }],
  },
] as const;
/** Lies over a former price. */
export const strike = { is: 'rect', color: 0xff5a4a, left: -2, right: -2, cy: 1, h: 2, touch: false } as const;

/** A price in the money's own font; builds with other currencies write it as a text. */
export const priceFont = { is: 'bitmapLabel', font: 'rmlb_numb_fnt', letterSpacing: -2, touch: false } as const;
export const priceLabel = { ...onPicture, size: 26, bold: true, color: COLOR.caption, touch: false } as const;

/** Looks like a button on a tile that takes the tap as a whole. */
export const face = { is: 'image', src: 'qrhd_bg_an02_new_png', grid: [11, 10, 107, 29], touch: false } as const;

/** The VIP level and the way to the next one, 616 by 120; `showVipProgress` fills it. */
export const vipHead = [
  { ...well, ...whole },
  {
    is: 'group',
    id: 'curGrp',
    x: 8,
    y: 6,
    w: 104,
    h: 108,
    kids: [
      { is: 'image', src: 'vip_icn_hg_png', cx: 0, y: 0, w: 76, h: 76 },
      {
        ...inLine,
        cx: 0,
        y: 72,
        gap: 0,
        kids: [
          { ...amount, text: 'VIP', size: 26, color: COLOR.highlight },
          { ...amount, id: 'txtCur', size: 26, color: COLOR.highlight },
        ],
      },
    ],
  },
  { ...value, id: 'txtNextInfo', x: 124, y: 14, w: 300, lineSpacing: 6, wrap: true },
  { is: 'image', src: 'ghrw_bar_ac_png', x: 124, y: 80, w: 382, h: 24, grid: [3, 2, 25, 20] },
  { is: 'image', id: 'vipBar', src: 'ghrw_bar_z_png', x: 124, y: 80, w: 382, h: 24, grid: [5, 6, 17, 5] },
  { ...amount, id: 'txtProgress', x: 124, y: 82, w: 382, size: 18, align: 'center' },
] as const;
