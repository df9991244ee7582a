/*
 * Lays out the wish popup, with the slots in a row at the top and the goddesses to choose from in
 * a grid below. Three slots of 151 with gaps of 4 take 461 of the 560, and a fourth would not fit.
 * In the grid, three cells of 160 with gaps of 6 fill the scroller's 492 exactly, so a wider cell
 * needs a wider scroller.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well } from '#skin/common/pieces';

/** The player's wishes: one goddess for each quality. */
export const GodCommonWishSkin = {
  w: 560,
  h: 780,
  kids: [
    { is: 'PopupBackPlaneView', id: 'panelBg', title: 'xyd_title_xyd_png', w: 560, h: 780 },
    { is: 'list', id: 'list_top', cx: 0, y: 86, layout: 'row', gap: 4, rowClass: 'GodCommonWishSelectRender' },
    { ...well, x: 18, y: 280, w: 524, h: 430 },
    { is: 'image', src: 'xyd_txt_dxxf_png', cx: 0, y: 290 },
    {
      is: 'scroller',
      id: 'scroll_god',
      x: 34,
      y: 334,
      w: 492,
      h: 366,
      kids: [{ is: 'list', id: 'list_god', layout: 'tile', columns: 3, gap: [6, 8], rowClass: 'GodCommonWishRender' }],
    },
    { ...value, id: 'lbl_tips', text: '选中后再次点击取消选择', size: 18, color: COLOR.quiet, cx: 0, y: 722 },
  ],
} as const satisfies SkinData;

/**
 * One slot holds the layers of several states: a plus when empty, a dark cover with a lock and its
 * condition, and a marker for the selected slot. The skin hides none of them, so code has to set
 * each one. The marker img_select is a group that takes no touches, so the slot below can still be
 * tapped.
 */
export const GodCommonWishSelectRenderSkin = {
  w: 151,
  h: 185,
  kids: [
    { is: 'image', id: 'img_bg', src: 'color_4_png', w: 130, h: 130, cx: 0, y: 10 },
    { is: 'image', id: 'img_icon', w: 112, h: 112, cx: 0, y: 19 },
    { is: 'image', id: 'img_add', src: '0yg_icn_+_png', cx: 0, y: 57 },
    {
      is: 'group',
      id: 'group_condition',
      w: 151,
      h: 185,
      touchKids: false,
      kids: [
        { is: 'rect', color: 0x0f0a24, alpha: 0.6, x: 14, y: 14, w: 123, h: 122 },
        { is: 'image', id: 'img_lock', src: 'js_icn_suo_png', cx: 0, y: 56 },
        { ...onPicture, id: 'lbl_condition', size: 18, cx: 0, y: 106 },
      ],
    },
    {
      is: 'group',
      id: 'img_select',
      w: 151,
      h: 185,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', src: 'icn_djk_ns_xz_png', w: 142, h: 142, cx: 0, y: 4 },
        { is: 'image', src: 'ns_icn_jt1_png', w: 20, h: 20, x: 86, y: 170, rotation: 90 },
      ],
    },
    { ...caption, id: 'lbl_name', size: 18, cx: 0, y: 148 },
  ],
} as const satisfies SkinData;

/**
 * The icon keeps a border of 8 inside its frame. The tick starts hidden and takes no touches, so
 * it doesn't get in the way of a second tap.
 */
export const GodCommonWishRenderSkin = {
  w: 160,
  h: 164,
  kids: [
    { is: 'image', id: 'img_bg', src: 'color_4_png', w: 120, h: 120, cx: 0, y: 4 },
    { is: 'image', id: 'img_icon', w: 104, h: 104, cx: 0, y: 12 },
    { is: 'image', id: 'img_chosen', src: 'nscz_btn_gou_png', x: 104, y: 88, touch: false, visible: false },
    { ...caption, id: 'lbl_name', size: 18, cx: 0, y: 132 },
  ],
} as const satisfies SkinData;
