import type { SkinData } from '#engine';
import { onPicture } from '../../pieces.ts';

/** A round button that leads somewhere: its `icon`, and its `label` below. */
export const CaptionButtonSkin = {
  w: 88,
  h: 92,
  kids: [
    { is: 'image', id: 'iconDisplay', w: 72, h: 74, cx: 0, y: 0 },
    { ...onPicture, id: 'labelDisplay', size: 18, cx: 0, y: 70 },
  ],
  states: { up: {}, down: {}, disabled: {} },
} as const satisfies SkinData;
