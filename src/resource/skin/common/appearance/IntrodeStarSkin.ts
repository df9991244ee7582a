import type { SkinData } from '#engine';

/** The stars of a card, made by their view. */
export const IntrodeStarSkin = {
  w: 400,
  h: 46,
  kids: [{ is: 'group', id: 'grp', cx: 0, cy: 0, layout: 'row', gap: -15, valign: 'middle' }],
} as const satisfies SkinData;
