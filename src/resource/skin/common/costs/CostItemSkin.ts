import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';

/** A material: what the player has of it, and what it takes. */
export const CostItemSkin = {
  w: 85,
  h: 98,
  touchKids: false,
  kids: [
    {
      is: 'group',
      x: 18,
      y: 30,
      w: 62,
      h: 62,
      scale: 0.8,
      kids: [
        { is: 'image', id: 'imgBg', src: 'icn_djk_xhcl_kong_png', grid: [11, 10, 30, 31] },
        { is: 'image', id: 'imgIcon', x: 4, y: 3, w: 54, h: 54 },
        { is: 'group', id: 'boxIcon', cx: 0, cy: 0, scale: 0.8 },
        { is: 'image', id: 'imgChip', x: 0, y: -2, scale: 0.7 },
        { is: 'image', id: 'imgrightChip', right: 0, top: -2, scale: 0.7 },
        {
          is: 'group',
          id: 'boxCost',
          x: 4,
          y: 39,
          w: 54,
          h: 20,
          kids: [
            { is: 'image', src: 'icn_djk_sld_png', w: 54, h: 18, grid: [31, 6, 11, 7] },
            { is: 'label', id: 'lblCost', cx: 0, cy: 0, size: 20, bold: true, stroke: 1.6, color: 0xff0c0c },
          ],
        },
      ],
    },
    { is: 'image', id: 'imgCost', src: 'zb_txt_xh_png', scale: 0.8, cx: 0.5, y: 81 },
    {
      is: 'group',
      id: 'grpHint',
      x: 9,
      y: 5,
      scale: 0.8,
      kids: [
        { is: 'image', src: 'icn_djk_xhcl_wzd_png' },
        { is: 'label', text: '获取材料', size: 18, color: COLOR.caption, cx: 0, cy: -1 },
      ],
    },
  ],
} as const satisfies SkinData;
