import type { SkinData } from '#engine';
import { arrow, gain, name, upArrow, value } from './parts.ts';

// Rows that begin at the left: the row classes put each label behind the one before it.

/** A name and its value. */
export const PropRenderSkin = {
  w: 300,
  kids: [
    { ...name, id: 'lblProStr', size: 18 },
    { ...value, id: 'lblProValue', size: 18, x: 104 },
  ],
} as const satisfies SkinData;

/** A name and its value in narrow columns, in the usual font. */
export const PropRender5Skin = {
  w: 200,
  h: 24,
  kids: [
    { ...name, id: 'lblProStr', x: 0, y: 2 },
    { ...value, id: 'lblProValue', x: 104, y: 2 },
  ],
} as const satisfies SkinData;

/** A name, its value, and what is added to the value. */
export const PropRender8Skin = {
  w: 300,
  h: 18,
  kids: [
    { ...name, id: 'lblProStr', size: 18 },
    { ...value, id: 'lblProValue', size: 18, x: 104 },
    { ...value, id: 'lblAddValue', size: 18, x: 144 },
  ],
} as const satisfies SkinData;

const middle = { h: 20, valign: 'middle' } as const;

/** A value and what the next upgrade adds to it. */
export const PropRender3Skin = {
  w: 245,
  h: 25,
  kids: [
    {
      is: 'group',
      y: 3,
      layout: 'row',
      gap: 23,
      kids: [
        { ...name, ...middle, id: 'lblOneStr' },
        { ...value, ...middle, id: 'lblOneProp' },
      ],
    },
    {
      is: 'group',
      id: 'grpAdd',
      x: 176,
      kids: [
        { ...upArrow, y: 2, w: 20, h: 20 },
        { ...gain, id: 'lblAdd', x: 22, h: 25, valign: 'middle' },
      ],
    },
  ],
} as const satisfies SkinData;

/** A value and its next gain in fixed columns. */
export const PropRender6Skin = {
  w: 245,
  h: 25,
  kids: [
    { ...name, ...middle, id: 'lblOneStr', y: 3 },
    { ...value, ...middle, id: 'lblOneProp', x: 82, y: 3 },
    {
      is: 'group',
      id: 'grpAdd',
      x: 163,
      h: 25,
      kids: [
        { ...arrow, cy: 0 },
        { ...gain, id: 'lblAdd', x: 31, h: 25, valign: 'middle' },
      ],
    },
  ],
} as const satisfies SkinData;

/** Value and next value, or a single value in the middle. */
export const PropRender7Skin = {
  w: 280,
  h: 25,
  kids: [
    {
      is: 'group',
      id: 'grpprv',
      y: 3,
      layout: 'row',
      gap: 12,
      kids: [
        { ...name, id: 'lblOneStr' },
        { ...value, id: 'lblOneProp' },
      ],
    },
    {
      is: 'group',
      id: 'grpAdd',
      x: 180,
      h: 25,
      kids: [
        { ...arrow, cy: 0 },
        { ...gain, id: 'lblAdd', x: 36, y: 3 },
      ],
    },
    {
      is: 'group',
      id: 'oneBox',
      w: 259,
      h: 22,
      cx: 0,
      cy: 0,
      kids: [
        { ...name, id: 'lblOneStr1', x: 45, cy: 0 },
        { ...value, id: 'lblOneProp1', x: 162, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;

/** A value that counts up, and what the next upgrade would add to it. */
export const ChangePropRenderSkin = {
  w: 240,
  h: 25,
  kids: [
    { ...name, id: 'lblProp', y: 2 },
    { ...value, id: 'lblValue', x: 90, y: 2 },
    {
      is: 'group',
      id: 'grpNext',
      x: 160,
      visible: false,
      kids: [
        { ...upArrow, y: 2, w: 20, h: 20 },
        { ...gain, id: 'lblNextValue', x: 22, y: 2 },
      ],
    },
  ],
} as const satisfies SkinData;
