import type { SkinData } from '#engine';

/** The cross that takes a goddess out of her place. */
export const closeLook = {
  kids: [{ is: 'image', src: 'nscz_btn_close_png', w: 44, h: 44 }],
  states: { up: {}, down: {}, disabled: {} },
} as const satisfies SkinData;
