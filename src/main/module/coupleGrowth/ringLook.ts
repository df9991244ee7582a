import { config } from '#core/tables/config';

/** Pictures begin with the third quality. */
const PLAIN = 2;

export const qualityOf = (ring: { readonly ringId: number } | null | undefined): number | undefined =>
  config.marriageRing.get(ring?.ringId)?.quality;
export const ringName = (quality: number): string => `sjjz_icon_${quality - PLAIN}_png`;
export const ringTitle = (quality: number): string => `sjjz_txt_${quality - PLAIN}_png`;
