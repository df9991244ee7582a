/*
 * Keeps a square and a round frame in the same place; the square one shows at first and the round
 * one is hidden, so a switch has to change both.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';
import { onPicture } from '../pieces.ts';

/**
 * The empty `grp` spreads this too, so its content lines up with the frames.
 */
const box = { is: 'group', cx: 0, y: 0, w: 86, h: 86 } as const;
/**
 * Centres in the direct parent. `imgSelected` lies in the skin itself, so `cy` -14 lifts it from
 * 57 to 43, the middle of a box.
 */
const middle = { is: 'image', cx: 0, cy: 0 } as const;

/** A skill or buff in a square or round frame, with its level and name. */
export const SkillGridSkin = {
  w: 98,
  h: 114,
  kids: [
    {
      ...box,
      id: 'grpRec',
      kids: [
        { ...middle, id: 'bg', src: 'jw_icn_jndk_png', w: 84, h: 84 },
        { ...middle, id: 'icon', w: 76, h: 76 },
      ],
    },
    {
      ...box,
      id: 'grpCir',
      visible: false,
      kids: [
        { ...middle, id: 'imgCir', w: 64, h: 64 },
        { ...middle, src: 'main_icn_tx_png', w: 92, h: 92 },
      ],
    },
    { is: 'group', id: 'lvlGrp', right: 14, y: 58, visible: false, kids: [{ ...onPicture, id: 'txtLvl', size: 18, bold: true }] },
    { ...middle, id: 'imgSelected', src: 'btn_xz_png', cy: -14, w: 96, h: 96, visible: false },
    { ...onPicture, id: 'txtSkillName', size: 18, cx: 0, y: 90, color: COLOR.highlight },
    { ...box, id: 'grp', touch: false },
  ],
} as const satisfies SkinData;
