/*
 * Lays out a combo box and one row of its list. The field on top shows the current choice, and
 * `group_list` holds the rows in a scroller below it. No states are given, so opening, closing and
 * marking a row are left to the code that finds the parts by id.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';

/**
 * Shared by the field and the ground of the list; each adds its own id and size after the spread.
 */
const box = { is: 'image', src: 'zd_bg_9g_png', grid: [6, 6, 43, 43] } as const;

/** The present choice in a box, and the others below it while it is open. */
export const ComboBox1Skin = {
  kids: [
    { ...box, id: 'img_txtBg', h: 36, left: 0, right: 33, top: 0 },
    { is: 'image', id: 'btn_openList', src: 'zd_icn_xl_png', right: 0, top: 2 },
    {
      is: 'label',
      id: 'lbl_name',
      h: 32,
      left: 1,
      right: 38,
      top: 1,
      size: 18,
      color: 0xfde09e,
      align: 'center',
      valign: 'middle',
      text: 'label',
      touch: false,
    },
    {
      is: 'group',
      id: 'group_list',
      left: 0,
      right: 30,
      top: 39,
      kids: [
        // The box itself is translucent, so this hides what lies below the list.
        { is: 'rect', color: COLOR.ink, left: 1, right: 1, top: 1, bottom: 1 },
        { ...box, id: 'img_listBg', pw: 100, h: 15 },
        {
          is: 'scroller',
          id: 'scroll',
          left: 1,
          right: 1,
          top: 2,
          horizontal: 'off',
          kids: [{ is: 'list', id: 'list', row: 'ComboxBox1RenderSkin', layout: 'column', gap: 0, align: 'justify' }],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * `ComboBox1Skin` names this skin as a string in `row`, so a rename must change both. The text
 * takes 47 of the height and the dividing line the last 2, together 49.
 */
export const ComboxBox1RenderSkin = {
  w: 140,
  h: 49,
  kids: [
    { is: 'image', id: 'img_select', src: 'tl_zb_xzk_png', left: 0, right: 0, h: 47, visible: false },
    { is: 'image', src: 'tl_zb_xzkfgx_png', left: 4, right: 4, y: 47, h: 2 },
    { is: 'label', id: 'lbl_name', left: 0, right: 0, h: 47, size: 18, color: COLOR.text, align: 'center', valign: 'middle', text: 'label' },
  ],
} as const satisfies SkinData;
