import type { SkinData } from '#engine';
import { value } from '../pieces.ts';

const middle = { cx: 0, cy: 0 } as const;
const word = { ...value, size: 22, cy: 0 } as const;

/** The place of a reward: one of the first three in large, any other place and every range in words. */
export const SgzdRankNumSkin = {
  w: 150,
  h: 50,
  kids: [
    {
      is: 'group',
      id: 'img_rank',
      ...middle,
      w: 140,
      h: 50,
      kids: [
        { ...word, text: '第', x: 8 },
        { is: 'image', id: 'imgRankIndex', src: 'jw_icn_png', ...middle },
        { is: 'CombatNum', id: 'txtCur', font: 'main_numb_1_fnt', letterSpacing: -8, text: '1', ...middle },
        { ...word, text: '名', right: 8 },
      ],
    },
    { ...value, id: 'txtIndex', ...middle, w: 140, align: 'center' },
  ],
} as const satisfies SkinData;
