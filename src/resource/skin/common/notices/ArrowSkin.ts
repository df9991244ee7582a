import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';

/** Points at a control and says what it is for. The origin is the point aimed at. */
export const ArrowSkin = {
  w: 506,
  h: 308,
  kids: [
    {
      is: 'group',
      id: 'grp_arrow',
      x: 0,
      y: 155,
      w: 238,
      h: 70,
      ax: 119,
      ay: 35,
      kids: [
        { is: 'group', id: 'arrow', x: 119, y: 0, w: 36, h: 33, ax: 18, ay: 33, kids: [{ is: 'image', src: 'xsyd_ydjt_png', y: 33, scaleY: -1 }] },
        {
          is: 'group',
          id: 'grp_des',
          w: 238,
          h: 70,
          kids: [
            { is: 'image', id: 'img_bg', src: 'xsyd_yddk_png', w: 238, h: 69, grid: [30, 24, 12, 25] },
            {
              is: 'label',
              id: 'lbl_txt',
              text: '点击主界面任务提示框',
              w: 216,
              cx: 0,
              cy: -1,
              size: 20,
              color: COLOR.highlight,
              align: 'center',
              valign: 'middle',
              lineSpacing: 4,
            },
          ],
        },
        {
          is: 'group',
          id: 'group_time',
          x: 151,
          y: 86,
          ax: 18,
          ay: 16,
          kids: [
            { is: 'image', src: 'ns_icn_dct_png', x: 0, y: 0, w: 34, h: 30.8 },
            { is: 'label', id: 'lbl_time', text: '10', x: 36, w: 29.07, cy: 0, size: 20, color: COLOR.text, align: 'center', stroke: 1.6 },
          ],
        },
      ],
    },
    { is: 'image', id: 'img_circle', src: 'xsyd_gq_png', x: 0, y: 0, w: 67, h: 67, ax: 33, ay: 34 },
  ],
} as const satisfies SkinData;
