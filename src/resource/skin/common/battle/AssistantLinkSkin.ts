/*
 * A touch link made of an icon and underlined words beside it; `touchKids` is off, so neither part
 * takes touches itself.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';
import { onPicture } from '../pieces.ts';

export const AssistantLinkSkin = {
  w: 130,
  h: 44,
  touchKids: false,
  kids: [
    { is: 'image', src: 'gjzs_icn_01_png', y: 2, w: 40, h: 40 },
    { ...onPicture, id: 'btnLink', text: '挂机助手', x: 44, cy: 0, color: COLOR.good, underline: true },
  ],
} as const satisfies SkinData;
