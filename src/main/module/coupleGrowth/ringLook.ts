import { config } from '#core/tables/config';

/** Rings up to this quality have no pictures of their own: picture 1 is for quality 3. */
const PLAIN = 2;

export const qualityOf = (ring: { readonly ringId: number } | null | undefined): number | undefined =>
  config.marriageRing.get(ring?.ringId)?.quality;
export const ringName = (quality: number): string => `sjjz_icon_${quality - PLAIN}_png`;
export const ringTitle = (quality: number): string => `sjjz_txt_${quality - PLAIN}_png`;
