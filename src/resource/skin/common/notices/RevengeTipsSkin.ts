/*
 * Lays out a message from a speaking figure, with the lost items in a row and a button to strike
 * back. The panel and the lower button hang on the edges of the layout, so both follow when its
 * height changes. The row of items is drawn at 0.8: its 488 take about 390 on the screen and end
 * near 14 + 130 + 390 = 534, inside the 550.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';

/**
 * The picture takes 100 percent of the button, so the size comes from whoever uses the layout. The
 * states are empty: the cross looks the same in each.
 */
const close = {
  kids: [
    { is: 'image', src: '2ji_btn_close_png', pw: 100, ph: 100 },
    { is: 'label', id: 'labelDisplay', cx: 0, cy: 0 },
  ],
  states: { up: {}, down: {}, disabled: {} },
} as const satisfies SkinData;

/** Tells the player that he was robbed. The panel is lower if nothing was lost. */
export const RevengeTipsSkin = {
  w: 550,
  h: 255,
  kids: [
    // The figure that speaks, above the panel.
    { is: 'image', id: 'imgBg', x: -46, y: -289, touch: false },
    { is: 'image', src: 'npcdh_bg_01_png', w: 550, top: 0, bottom: 0, grid: [41, 36, 3, 6] },
    { is: 'image', src: 'npcdh_bg_02_png', x: 235, y: 2, scale: -1, touch: false },
    { is: 'image', src: 'npcdh_panel_01_png', x: 14, y: 55, w: 500, grid: [63, 5, 16, 14] },
    { is: 'label', id: 'lblDesc', x: 39, y: 19, w: 455, size: 18, color: COLOR.text, lineSpacing: 4 },
    {
      is: 'group',
      id: 'grp',
      x: 14,
      y: 90,
      kids: [
        { is: 'image', src: 'tips_bg_03_png', x: 0, y: 25, w: 150 },
        { is: 'image', src: 'yjts_txt_nssl_png', x: 25, y: 24 },
        {
          is: 'scroller',
          x: 130,
          y: 0,
          w: 488,
          scale: 0.8,
          vertical: 'off',
          kids: [{ is: 'list', id: 'lstItem', w: 486.25, row: 'GridItemSkin', rowClass: 'GridTipsItemView', layout: 'row', gap: 9 }],
        },
      ],
    },
    { is: 'ScaleButton', id: 'btnRevenge', skin: 'Button3Skin', label: '我要反击', fontSize: 24, w: 154, h: 60, cx: 0, bottom: 19 },
    { is: 'ScaleButton', id: 'btnClose', skin: close, w: 44, h: 44, right: 0, top: 1 },
  ],
} as const satisfies SkinData;
