import type { SkinData } from '#engine';
import { upArrow } from './parts.ts';

/** The star stands beside the title, its blade points away from it. */
const left = { is: 'image', src: 'jw_icn_hw_png', scaleX: -1 } as const;
const right = { is: 'image', src: 'jw_icn_hw_png' } as const;
const titleRow = { cx: 0, cy: 0, layout: 'row', gap: 10, align: 'center', valign: 'middle' } as const;

/** Above a list of attributes: a picture with the title, or a text. */
export const PropTitleSkin = {
  w: 600,
  h: 24,
  kids: [
    { is: 'group', id: 'grpImg', ...titleRow, kids: [left, { is: 'image', id: 'imgTitle', src: 'jw_txt_jnts_png' }, right] },
    {
      is: 'group',
      id: 'grpTxt',
      ...titleRow,
      visible: false,
      kids: [left, { is: 'label', id: 'lblTitle', text: '属性提升', size: 20, color: 0xbc9e7d }, right],
    },
  ],
} as const satisfies SkinData;

/** One attribute's gain, floating over a screen. */
export const PropChangeTipsSkin = {
  w: 216,
  h: 36,
  kids: [
    {
      is: 'group',
      id: 'boxView',
      kids: [
        { is: 'image', src: '2ji_bg02_db_png', x: -54, w: 300, h: 39, scale: 0.9, grid: [191, 4, 114, 31] },
        { ...upArrow, x: 5, y: 6 },
        {
          is: 'group',
          x: 24,
          y: 2,
          layout: 'row',
          gap: 0,
          valign: 'middle',
          kids: [
            { is: 'image', id: 'imgProp' },
            { is: 'CombatNum', id: 'fntProp', font: 'zd_numb_fnt', letterSpacing: -10, scale: 0.8, text: '+12345' },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;
