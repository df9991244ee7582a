/*
 * Lays out the city as a background with seven buildings of one kind, which differ by id and
 * place. The signs' names, the pictures and the locks are filled in by the view of each building.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture } from '#skin/common/pieces';

/** A building with its sign. */
export const CityBuildingSkin = {
  w: 190,
  h: 200,
  touchKids: false,
  kids: [
    { is: 'image', id: 'imgBuilding', cx: 0, y: 0, w: 190, h: 190 },
    { is: 'image', src: 'zc_bg_mp_png', cx: 0, y: 166, w: 150, h: 34 },
    { ...onPicture, id: 'lblName', cx: 0, y: 172, bold: true, color: COLOR.caption },
    { is: 'image', id: 'imgLock', src: 'js_icn_suo_png', x: 14, y: 166, w: 32, h: 32, visible: false },
  ],
} as const satisfies SkinData;

/**
 * The const type parameter keeps the id as a literal type instead of string. cx is an offset from
 * the middle of the group, not a left edge.
 */
const plot = <const I extends string>(id: I, cx: number, y: number) => ({ is: 'CityBuildingView', id, cx, y }) as const;

/**
 * Buildings 190 wide at -212, 0 and 212 leave 22 between them. The lowest ends at 462 + 200 = 662,
 * inside the 680.
 */
export const MainCitySkin = {
  w: 640,
  h: 1062,
  kids: [
    { is: 'image', src: 'zc_bg_jpg', x: 0, top: 74, bottom: 0, w: 640 },
    {
      is: 'group',
      w: 640,
      h: 680,
      cx: 0,
      cy: 80,
      through: true,
      kids: [
        plot('plotTop', 0, 0),
        plot('plotUpperLeft', -212, 70),
        plot('plotUpperRight', 212, 70),
        plot('plotMiddle', 0, 225),
        plot('plotLeft', -212, 320),
        plot('plotRight', 212, 320),
        plot('btnEnter', 0, 462),
      ],
    },
  ],
} as const satisfies SkinData;

/** Darkens the city under the chat. */
export const MainCityMaskSkin = { w: 640, h: 800, kids: [{ is: 'rect', color: 0x080416, pw: 100, ph: 100, alpha: 0.6 }] } as const satisfies SkinData;
