import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';

/** Shows received rewards in passing: the player has nothing to close. */
export const RewardTipsSkin = {
  w: 640,
  kids: [
    { is: 'image', src: 'pmd_bg_ts_png', left: 0, right: 0, top: 0, bottom: 0, grid: [54, 22, 324, 37] },
    {
      is: 'group',
      cx: 0,
      y: 0,
      layout: 'column',
      align: 'center',
      gap: 8,
      padding: [14, 0, 14, 0],
      kids: [
        {
          is: 'group',
          layout: 'row',
          gap: 10,
          valign: 'middle',
          kids: [
            { is: 'image', src: 'jhcg_icn_hw_png' },
            { is: 'image', src: 'jhcg_txt_hdjl_png' },
            { is: 'image', src: 'jhcg_icn_hw_png', scaleX: -1 },
          ],
        },
        { is: 'list', id: 'lstRwd', rowClass: 'GridItemView', layout: 'tile', columns: 5, gap: [24, 8], align: 'center' },
      ],
    },
  ],
} as const satisfies SkinData;

/** How much an attribute has risen. */
export const PropTipSkin = {
  w: 230,
  h: 32,
  kids: [
    // Keeps the text readable over a list.
    { is: 'image', src: 'sx_bg_ts_png', w: 230, h: 30, cx: 0, cy: 0, alpha: 0.6 },
    {
      is: 'group',
      cx: 0,
      cy: 0,
      layout: 'row',
      gap: 10,
      valign: 'middle',
      kids: [
        { is: 'label', id: 'lblName', size: 22, bold: true, color: COLOR.caption, stroke: 2 },
        { is: 'label', id: 'lblValue', size: 22, bold: true, color: COLOR.time, stroke: 2 },
      ],
    },
  ],
} as const satisfies SkinData;
