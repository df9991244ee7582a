/*
 * Draws a picture button with its caption across the foot of the picture, and below it a strip
 * with a number on a well.
 */
import type { SkinData } from '#engine';
import { buttonStates } from '../controls/buttons/parts.ts';
import { onPicture, well, whole } from '../pieces.ts';

const picture = {
  kids: [
    { is: 'image', src: 'zz_btn_zz_png', cx: 0, y: 0, w: 72, h: 72 },
    { ...onPicture, text: '助战', cx: 0, y: 60, size: 18, bold: true },
  ],
  states: buttonStates,
} as const satisfies SkinData;

/**
 * The strip starts at 86, just under the button's 84, and ends at 86 + 28 = 114, the height of the
 * whole.
 */
export const AssistBtnSkin = {
  w: 140,
  h: 114,
  through: true,
  kids: [
    { is: 'ScaleButton', id: 'btnAssist', skin: picture, cx: 0, y: 0, w: 84, h: 84 },
    {
      is: 'group',
      id: 'grp_Num',
      y: 86,
      w: 140,
      h: 28,
      kids: [
        { ...well, id: 'imghg', ...whole },
        { ...onPicture, id: 'curNum', cx: 0, cy: 0, size: 16 },
      ],
    },
  ],
} as const satisfies SkinData;
