import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';

/** A ring that closes while the hero gathers something. */
export const GatherSkin = {
  w: 640,
  h: 1062,
  kids: [
    {
      is: 'group',
      id: 'grpjinhua',
      x: 194,
      y: 598,
      w: 256,
      h: 256,
      kids: [
        { is: 'image', src: 'xsyd_zl_bar_02_png', cx: 0, cy: 0 },
        { is: 'image', id: 'img_line', src: 'xsyd_zl_bar_01_png', x: 70, y: 69, w: 116, h: 117 },
        { is: 'label', id: 'lblcj', text: '采集中', cx: 0, cy: 2.5, size: 22, color: COLOR.highlight, stroke: 1.6 },
        { is: 'image', id: 'imgcj', src: 'hxmz_txt_bxkqz_png', cx: 0, cy: 0, visible: false },
      ],
    },
  ],
} as const satisfies SkinData;
