import type { Point } from '#engine';

type Spot = Readonly<Point>;

/** The layout of the map, which is the same for every house. */
export const housePlan = {
  mapId: 4006,
  /** The hero's first place. */
  myRolePoint: { x: 1607, y: 1367 } as Spot,
  /** The housekeeper's first place. */
  keeperPoint: { x: 1472, y: 1138 } as Spot,
  /** The type of furniture that each slot takes. */
  typeIds: [1, 2, 3, 4, 5, 6, 6, 7, 8, 9, 10, 11, 12, 13, 13, 14, 15, 15, 15, 15, 15, 15, 15, 16, 17, 18, 19],
  /** For types with several slots: the index of the first one. */
  typesNums: { 6: 5, 13: 13, 15: 16 } as Readonly<Record<number, number>>,
  /** Types that are drawn above the others. */
  topIds: [3, 12, 9, 11],
  /** The point that the camera shows while a piece of the type is previewed. */
  walkCenter: {
    1: { x: 1052, y: 672 },
    2: { x: 1380, y: 601 },
    3: { x: 1538, y: 685 },
    4: { x: 1747, y: 1049 },
    5: { x: 1353, y: 1521 },
    6: { x: 976, y: 818 },
    7: { x: 1107, y: 1311 },
    8: { x: 1558, y: 1108 },
    9: { x: 2084, y: 1309 },
    10: { x: 1815, y: 1193 },
    11: { x: 864, y: 739 },
    12: { x: 1178, y: 737 },
    13: { x: 1747, y: 1049 },
    14: { x: 1052, y: 672 },
    15: { x: 1052, y: 672 },
    16: { x: 1380, y: 601 },
    17: { x: 1251, y: 1069 },
    18: { x: 1753, y: 1368 },
    19: { x: 1747, y: 1049 },
  } as Readonly<Record<number, Spot>>,
  /** Width (`w`) and height (`y`) of the ceremony's pieces: the camera looks at their middle. */
  initPoint: [
    { w: 446, y: 320 },
    { w: 348, y: 269 },
    { w: 418, y: 249 },
  ],
} as const;
