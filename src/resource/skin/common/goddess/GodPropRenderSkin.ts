/*
 * Lays out one row of 340 by 25: name and value on the left, and an arrow with a gain on the
 * right. The right side holds two groups on the same spot, `grpAdd` and `grpNext`. The second
 * starts hidden; a view that shows it has to hide the first, or their arrows and texts lie over
 * each other.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';
import { caption, value } from '../pieces.ts';

const gain = { ...value, color: COLOR.good } as const;
const upArrow = { is: 'image', src: 'js_icn_jt_png', w: 20, h: 20, touch: false } as const;

/** An attribute that counts up, with what the next level adds. */
export const GodPropRenderSkin = {
  w: 340,
  h: 25,
  kids: [
    { is: 'image', id: 'img_icon', w: 24, h: 24, x: 0, y: 0, visible: false },
    {
      is: 'group',
      id: 'grpCur',
      layout: 'row',
      gap: 14,
      y: 2,
      kids: [
        { ...caption, id: 'lblProp' },
        { ...value, id: 'lblValue' },
      ],
    },
    {
      is: 'group',
      id: 'grpAdd',
      x: 226,
      y: 2,
      w: 110,
      h: 24,
      kids: [
        { ...upArrow, y: 1 },
        { ...gain, id: 'lblAdd', x: 24 },
      ],
    },
    {
      is: 'group',
      id: 'grpNext',
      x: 226,
      w: 110,
      h: 24,
      visible: false,
      kids: [
        { ...upArrow, y: 1 },
        { ...gain, id: 'lblNextValue', x: 24, bold: true },
      ],
    },
  ],
} as const satisfies SkinData;
