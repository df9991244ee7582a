import type { SkinData } from '#engine';

const dot = (side: number) =>
  ({
    w: side,
    h: side,
    kids: [{ is: 'image', id: 'imgDot', src: 'main_icn_fy02_png', cx: 0, cy: 0, w: 20, h: 20 }],
    states: { dark: {}, light: { imgDot: { src: 'jdsc_icn_hdzi_png' } } },
  }) as const satisfies SkinData;

/** The dot of a page, with room around it for a finger. */
export const VipDianSkin = dot(44);
export const RechargeDianSkin = dot(20);
