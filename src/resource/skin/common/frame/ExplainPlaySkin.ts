import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';

/** An invisible scroll bar, which only takes the finger. */
const quietBar = { w: 30, kids: [{ is: 'image', id: 'thumb', w: 30, h: 30, grid: [1, 1, 4, 4] }] } as const satisfies SkinData;

/** Rules of a feature. The box grows with the text; a long one scrolls. */
export const ExplainPlaySkin = {
  w: 500,
  kids: [
    {
      is: 'group',
      w: 500,
      top: 0,
      bottom: 0,
      maxH: 600,
      kids: [
        { is: 'image', id: 'img_di', src: 'tips_bg_01_png', w: 500, top: 0, bottom: 0, grid: [50, 30, 275, 248] },
        {
          is: 'scroller',
          id: 'desc_scr',
          x: 17,
          w: 465,
          top: 56,
          bottom: 30,
          horizontal: 'off',
          verticalBar: quietBar,
          kids: [
            { is: 'group', id: 'desc_grp', x: 2, kids: [{ is: 'label', id: 'lbl_desc', x: 2, y: 3, w: 461, size: 20, color: COLOR.text, lineSpacing: 8 }] },
          ],
        },
      ],
    },
    {
      is: 'group',
      id: 'imgGroup',
      x: 88,
      y: 11,
      w: 325,
      touch: false,
      kids: [
        { is: 'image', src: '2ji_bg02_db_png', x: -70, y: -3, w: 465 },
        { is: 'image', id: 'img_bg', src: 'wfsm_title_wfsm_png', cx: 0, y: 4 },
        { is: 'image', src: 'bb_rl_zs_png', x: 75, y: 6, w: 20, h: 20 },
        { is: 'image', src: 'bb_rl_zs_png', x: 230, y: 6, w: 20, h: 20 },
      ],
    },
  ],
} as const satisfies SkinData;
