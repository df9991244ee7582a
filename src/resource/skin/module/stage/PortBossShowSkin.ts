import type { SkinData } from '#engine';

const band = { is: 'image', src: 'bg_bosslx02_png' } as const;

/** Two bands close in from above and below before the boss of a stage is fought. */
export const PortBossShowSkin = {
  w: 640,
  h: 1280,
  kids: [
    { ...band, id: 'imgUp', scaleX: -1.1, scaleY: -1.1, top: -20, left: -20, right: -75 },
    { ...band, id: 'imgDown', scale: 1.1, bottom: -20, left: -75, right: -20 },
    { is: 'group', id: 'boxMc', w: 709, h: 113, cx: 0.5, y: 308, kids: [{ is: 'image', src: 'gk_txt_sllx_png', cx: 0, cy: -40, w: 360, h: 90 }] },
  ],
} as const satisfies SkinData;
