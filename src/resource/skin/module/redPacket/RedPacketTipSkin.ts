/*
 * A small tip whose `x`, `y` equal its anchor `ax`, `ay`, so it scales about that point without
 * being shifted.
 */
import type { SkinData } from '#engine';

export const RedPacketTipSkin = {
  w: 120,
  h: 124,
  kids: [
    {
      is: 'group',
      id: 'grp',
      x: 60,
      y: 80,
      ax: 60,
      ay: 80,
      w: 120,
      h: 124,
      kids: [{ is: 'group', id: 'grpEff', y: -26, w: 120, h: 124, touch: false, touchKids: false }],
    },
  ],
} as const satisfies SkinData;
