import type { SkinData } from '#engine';

/** Half a screen, whose lower edge meets the other half. */
const half = { is: 'image', src: 'scene_bg1_png', x: 320, y: 640, ax: 320, ay: 640 } as const;
const arrow = { is: 'image', src: 'scene_arrow_png', y: 640, ay: 53, grid: [14, 13, 33, 80] } as const;

/** A curtain that closes over the screen and opens on another play. It stands closed here. */
export const SceneEnterEffectSkin = {
  w: 640,
  h: 1280,
  kids: [
    { ...half, id: 'topImg' },
    { ...half, id: 'bottomImg', scaleY: -1 },
    { ...arrow, id: 'arrowLeft', x: 254, scaleX: -1 },
    { ...arrow, id: 'arrowRight', x: 385 },
    {
      is: 'group',
      id: 'touGrp',
      x: 320,
      y: 640,
      w: 303,
      h: 303,
      ax: 151.5,
      ay: 151.5,
      kids: [
        { is: 'image', src: 'scene_circle_png', x: 0, y: 0 },
        {
          is: 'group',
          id: 'shiziGrp',
          x: 0,
          y: 0,
          w: 303,
          h: 303,
          kids: [
            { is: 'image', id: 'imgTou', src: 'scene_shizi_png', x: 51, y: 51 },
            { is: 'image', id: 'imgEye', src: 'scene_eye_png', x: 51, y: 51 },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;
