/*
 * Shows the places as a row of three cards in a popup, where a button on the card takes the place;
 * 3 × 158 + 2 × 12 = 498 fits the width of 544.
 */
import type { SkinData } from '#engine';
import { name, well } from './parts.ts';

/** The three places beside the hero. */
export const GodPlacesSkin = {
  w: 544,
  h: 390,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '出战位置', w: 544, h: 390 },
    { is: 'list', id: 'list_places', cx: 0, y: 96, layout: 'row', gap: 12, rowClass: 'GodTeamPlaceRender' },
  ],
} as const satisfies SkinData;

/**
 * The head is inset by 5 in its frame, (104 - 94) / 2, hence y 49 against 44.
 */
export const GodTeamPlaceRenderSkin = {
  w: 158,
  h: 262,
  kids: [
    { ...well, w: 158, h: 262 },
    { is: 'image', id: 'img_cell', src: 'color_0_png', w: 104, h: 104, cx: 0, y: 44 },
    { is: 'image', id: 'img_head', w: 94, h: 94, cx: 0, y: 49 },
    { is: 'image', id: 'img_place', cx: 0, y: 4 },
    { ...name, id: 'lbl_name', cx: 0, y: 160 },
    { is: 'ScaleButton', id: 'btn_take', skin: 'Button3Skin', label: '出战', w: 128, h: 50, cx: 0, y: 196 },
  ],
} as const satisfies SkinData;
