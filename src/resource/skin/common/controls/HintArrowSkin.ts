import type { SkinData } from '#engine';

/** Points down; its view turns it about its middle. Taps reach the list below it. */
export const HintArrowSkin = {
  w: 36,
  h: 36,
  touch: false,
  touchKids: false,
  kids: [
    {
      is: 'group',
      id: 'grpArrow',
      x: 18,
      y: 18,
      ax: 18,
      ay: 16.5,
      visible: false,
      kids: [{ is: 'image', id: 'imgArrow', src: 'xsyd_ydjt_png', w: 36, h: 33 }],
    },
  ],
} as const satisfies SkinData;
