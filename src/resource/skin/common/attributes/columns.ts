import type { SkinData } from '#engine';
import { arrow, gain, name, upArrow, value } from './parts.ts';

// Rows as wide as a popup: the present value at the left and the next one at the right, or a single one in the middle.

const one = (nameX: number, valueX: number) =>
  ({
    is: 'group',
    id: 'oneBox',
    w: 525,
    h: 25,
    cx: 0,
    cy: 0,
    visible: false,
    kids: [
      { ...name, id: 'lblOneStr', x: nameX, cy: 0 },
      { ...value, id: 'lblOneProp', x: valueX, cy: 0 },
    ],
  }) as const;
const current = (nameX: number, valueX: number) =>
  ({
    is: 'group',
    id: 'curBox',
    w: 230,
    h: 25,
    cy: 0,
    kids: [
      { ...name, id: 'lblCurStr', x: nameX, cy: 0 },
      { ...value, id: 'lblCurProp', x: valueX, cy: 0 },
    ],
  }) as const;
const next = <const K extends SkinData['kids']>(x: number, w: number, ...kids: K) => ({ is: 'group', id: 'nextBox', x, w, h: 25, cy: 0, kids }) as const;

export const PropRender2Skin = {
  w: 525,
  h: 25,
  kids: [current(30, 139), next(230, 295, { ...arrow, x: 28, cy: 0 }, { ...gain, id: 'lblnextProp', x: 95, cy: 0 }), one(171, 288)],
} as const satisfies SkinData;

/** The next value with a name of its own. */
export const PropRender11Skin = {
  w: 525,
  h: 25,
  kids: [
    current(30, 139),
    next(230, 295, { ...arrow, x: 40, cy: 0 }, { ...name, id: 'lblNextStr', x: 120, cy: 0 }, { ...gain, id: 'lblnextProp', x: 125, cy: 0 }),
    one(171, 288),
  ],
} as const satisfies SkinData;

export const PropRender4Skin = {
  w: 525,
  h: 25,
  kids: [current(60, 175), next(278, 250, { ...upArrow, id: 'img_bg', x: 28, cy: 0 }, { ...gain, id: 'lblnextProp', x: 73, y: 3 }), one(140, 257)],
} as const satisfies SkinData;
