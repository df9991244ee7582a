/*
 * Lays out two tips: a single card, and a bag with its contents. Neither sets its own height. The
 * card's ground is fixed at 484, while the bag's frame and scrollers are tied to top and bottom
 * and stretch with the height the bag is given. On the card, `grpYyy` and `grpNum` take nearly the
 * same spot at the lower right and both start visible, so showing one means hiding the other.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';

/** A card of the turntable. */
export const ItemCardTipSkin = {
  w: 309,
  kids: [
    { is: 'image', id: 'imgBg', src: 'card_1_png', cx: 0, top: 0, w: 309, h: 484, grid: [58, 247, 351, 42] },
    { is: 'label', id: 'lblTheme', font: 'SimHei', cx: 0, y: 34, size: 38, color: 0xc7d1de, lineSpacing: 9, align: 'center' },
    { is: 'image', id: 'imgIcon', cx: 0.5, cy: -30 },
    { is: 'label', id: 'lblDesc', x: 20, y: 329, w: 269, size: 20, color: COLOR.text, lineSpacing: 9 },
    {
      is: 'group',
      id: 'grpYyy',
      right: 24,
      y: 410,
      layout: 'row',
      gap: 6,
      valign: 'middle',
      kids: [
        { is: 'image', src: 'sgmh_txt_yyy_png' },
        { is: 'bitmapLabel', id: 'txtCount', font: 'font_vip_fnt', letterSpacing: -6 },
      ],
    },
    {
      is: 'group',
      id: 'grpNum',
      x: 189,
      y: 415,
      kids: [
        { is: 'label', text: '数量：', size: 20, color: COLOR.caption },
        { is: 'label', id: 'lblCount', x: 56, size: 20, color: COLOR.text },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Both scrollers of the bag lie in this one place, and both start hidden and deaf to touch, so the
 * one in use needs `visible` and `touch` switched on. Their height is that of the bag less 220: a
 * bag of 500 leaves 280. The text above starts at 103 and has 87 before it meets them.
 */
const scroller = { is: 'scroller', x: 26, w: 430, top: 190, bottom: 30, touch: false, visible: false } as const;

/** A bag of cards: what it says, and its contents in one line or in several. */
export const ItemCardBagTipSkin = {
  w: 481,
  kids: [
    {
      is: 'group',
      id: 'grpHight',
      w: 481,
      top: 0,
      bottom: 0,
      touch: false,
      kids: [
        { is: 'image', src: 'swkb_icn_swkb_png', x: 10, y: 0 },
        { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'module_title_124_png', w: 481, top: 30, bottom: 0 },
        { is: 'image', src: '3ji_bg_9g_02_png', x: 16, w: 450, top: 87, bottom: 20, grid: [10, 10, 60, 60] },
        { is: 'image', src: 'swkb_bg_swkb_png', x: 15, y: 87 },
        {
          ...scroller,
          id: 'hScroller',
          vertical: 'off',
          kids: [{ is: 'group', kids: [{ is: 'list', id: 'rwdAloneList', cx: 0, layout: 'row', gap: 15, rowClass: 'GridTipsItemView' }] }],
        },
        {
          ...scroller,
          id: 'vScroller',
          horizontal: 'off',
          kids: [{ is: 'list', id: 'rwdList', layout: 'tile', columns: 4, gap: [20, 10], padding: [0, 0, 0, 5], rowClass: 'GridTipsItemView' }],
        },
        { is: 'label', id: 'txtDes', font: 'SimHei', x: 36, y: 103, w: 410, size: 20, color: COLOR.text, lineSpacing: 9 },
      ],
    },
  ],
} as const satisfies SkinData;
