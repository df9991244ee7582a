/*
 * Lays out the popup by two anchors. The item, its name and the count chooser keep a fixed y from
 * the top, while the price row, the buy button and the list of ways are placed by `bottom`. The
 * two backgrounds are pinned at both ends and stretch with the height. Measured from the lower
 * edge, the ways reach up to 166, the button stands from 179 to 239 and the price row begins at
 * 252, so a change to one height means moving those above it.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';

/**
 * Spread first into the two labels of the price row, so that `lblCount` can replace the colour
 * with its own.
 */
const text = { is: 'label', size: 20, color: COLOR.caption } as const;

/**
 * Buys an item at its price. Without the choice of a count, or without other ways to the item, the popup is shorter:
 * what lies below the item therefore stands on the lower edge.
 */
export const QuickBuyTipsSkin = {
  w: 481,
  h: 581,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', w: 481, top: 0, bottom: 0, title: 'kjgm_title_kjgm_png' },
    { is: 'image', src: '3ji_bg_9g_02_png', left: 14, right: 14, top: 60, bottom: 16, grid: [24, 7, 26, 46] },
    { is: 'GridItemView', id: 'itemView', cx: 0, y: 74 },
    { is: 'label', id: 'lblName', cx: 0, y: 170, size: 22, bold: true, stroke: 1.2, strokeColor: 0x0d0824 },
    { is: 'group', id: 'grpChoose', cx: 0, y: 212, kids: [{ is: 'NumChooseView', id: 'numChoose' }] },
    {
      is: 'group',
      id: 'grpCost',
      cx: 0,
      bottom: 252,
      layout: 'row',
      gap: 6,
      valign: 'middle',
      kids: [
        { ...text, id: 'lblCost' },
        { is: 'image', id: 'imgIcon', w: 30, h: 30 },
        { ...text, id: 'lblCount', color: COLOR.text },
      ],
    },
    { is: 'ScaleButton', id: 'btnBuy', skin: 'Button3Skin', label: '购买', fontSize: 24, w: 154, h: 60, cx: 0, bottom: 179 },
    {
      is: 'group',
      id: 'getGrp',
      left: 20,
      right: 20,
      bottom: 24,
      h: 142,
      kids: [
        {
          is: 'group',
          cx: 0,
          y: 0,
          layout: 'row',
          gap: 8,
          valign: 'middle',
          kids: [
            { is: 'image', src: 'jw_icn_hw_png', scaleX: -1 },
            { is: 'image', src: 'zb_txt_hqtj_png' },
            { is: 'image', src: 'jw_icn_hw_png' },
          ],
        },
        { is: 'scroller', cx: 0, y: 38, maxW: 430, h: 100, kids: [{ is: 'list', id: 'lstWays', layout: 'row', gap: 0, rowClass: 'RoadRender' }] },
      ],
    },
  ],
} as const satisfies SkinData;
