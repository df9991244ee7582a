import type { SkinData } from '#engine';

/** An empty stage. The goddess stands at the origin of `grpStage`. */
export const YinLongAoeSkin = {
  w: 640,
  h: 640,
  kids: [
    { is: 'image', src: 'jhcg_bg_03_png', cx: 0, y: 346, touch: false },
    { is: 'group', id: 'grpStage', x: 320, y: 400, touch: false, touchKids: false },
  ],
} as const satisfies SkinData;
