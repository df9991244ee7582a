import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';

const text = { is: 'label', size: 24, color: COLOR.text } as const;
const middle = { cx: 0, cy: 0 } as const;

/** A place in a ranking: a medal for the first ones, a number or a range for the others. */
export const RankItemSkin = {
  w: 64,
  h: 59,
  kids: [
    { is: 'image', id: 'imgRankBg', src: 'jw_icn_png', x: 5, y: 6 },
    { is: 'image', id: 'imgRank', src: 'jw_icn_mc1_png', ...middle, w: 54, h: 59 },
    { ...text, id: 'lblRank', text: '6-10', cx: 0, y: 17, h: 32, align: 'center', valign: 'middle', stroke: 2 },
  ],
} as const satisfies SkinData;

/** A place in a ranking in words: either the single place or the range is visible. */
export const RankItem1Skin = {
  w: 115,
  h: 43,
  kids: [
    {
      is: 'group',
      id: 'boxRank',
      w: 115,
      h: 43,
      kids: [
        { ...text, text: '第', x: 0, cy: 0 },
        {
          is: 'group',
          w: 60,
          h: 43,
          cx: 0,
          kids: [
            { is: 'image', src: 'jw_icn_png', ...middle, scale: 0.8 },
            { is: 'CombatNum', id: 'fntRank', font: 'main_numb_1_fnt', letterSpacing: 0, text: '1', ...middle },
          ],
        },
        { ...text, text: '名', right: 0, cy: 0 },
      ],
    },
    { ...text, id: 'lblRank', text: '6-10', ...middle, align: 'center' },
  ],
} as const satisfies SkinData;

/** A player of a ranking in person. */
export const AvatarSkin = {
  w: 250,
  h: 430,
  kids: [
    // Where the figure stands.
    { is: 'group', id: 'boxAvatar', x: 118, y: 245 },
    {
      is: 'group',
      id: 'group',
      x: 0,
      y: 348,
      w: 250,
      h: 70,
      kids: [
        { is: 'image', id: 'imgBg', src: 'jw_bg_mcd01_png', x: 35, cy: 0 },
        { is: 'label', id: 'lblName', text: 'name', x: 72, cy: 0, w: 140, align: 'center', size: 18, color: COLOR.text, multiline: false },
        { is: 'image', id: 'imgRank', src: 'jw_icn_mc1_png', x: 6, y: 0, w: 64, h: 70 },
      ],
    },
    {
      is: 'group',
      id: 'noRank',
      cx: 0,
      y: 120,
      kids: [
        { is: 'image', src: 'phb_panel_rw01_png', cx: 0, y: 0, scale: 0.8, touch: false },
        { is: 'image', src: 'phb_txt_xwyd02_png', cx: 0, y: 196 },
      ],
    },
    { is: 'image', id: 'imgJueWei', src: 'jw_icn_jwname00_png', cx: -7, y: 65 },
  ],
} as const satisfies SkinData;
