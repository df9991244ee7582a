import type { SkinData } from '#engine';

/** One star of a row; dark until it is reached. */
export const StarItemSkin = {
  w: 42,
  h: 42,
  kids: [{ is: 'image', id: 'imgStar', src: 'zb_icn_star_02_png', w: 42, h: 42 }],
  states: { dark: {}, light: { imgStar: { src: 'zb_icn_star_01_png' } } },
} as const satisfies SkinData;

/** A row of stars, made by its view. */
export const StarListSkin = { w: 337, h: 42, kids: [{ is: 'group', id: 'group_stars', w: 161, h: 45 }] } as const satisfies SkinData;
