import type { SkinData } from '#engine';

const cloud = <N extends number>(n: N) => ({ is: 'image', id: `img_cloud${n}`, src: 'cloud_png', x: n * 10, y: n * 10 }) as const;

/** Clouds that hide the change from one map to another. They begin in the middle; the view spreads them. */
export const SceneSwitchCloudSkin = {
  w: 640,
  h: 1280,
  kids: [
    {
      is: 'group',
      id: 'group_cloud',
      x: 315,
      y: 635,
      w: 10,
      h: 10,
      kids: [
        cloud(0),
        cloud(1),
        cloud(2),
        cloud(3),
        cloud(4),
        cloud(5),
        cloud(6),
        cloud(7),
        cloud(8),
        cloud(9),
        cloud(10),
        cloud(11),
        cloud(12),
        cloud(13),
        cloud(14),
        cloud(15),
      ],
    },
  ],
} as const satisfies SkinData;

/** A dark screen that opens from its middle; the view sizes its halves. */
export const SceneSwitchDBEffectSkin = {
  w: 640,
  h: 1280,
  kids: [
    { is: 'rect', id: 'rect_bg', w: 20, h: 20 },
    { is: 'group', id: 'group_eff', cx: 0, cy: 0 },
    { is: 'rect', id: 'rect_bg_a', w: 20, h: 20 },
    { is: 'rect', id: 'rect_bg_b', w: 20, h: 20 },
  ],
} as const satisfies SkinData;
