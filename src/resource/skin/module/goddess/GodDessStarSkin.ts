/*
 * Lays out the star tab, the choice of materials for a star, and the star chart. A slot is drawn
 * by two skins, a small one in the tab's cost box and a large one at the top of the selection
 * popup, and both build on slotFrame, slotIcon and slotCount so that they look alike. Below the
 * large slots a four-column list offers the items to put in. Lists name their row class by string,
 * and pictures without a src stay empty until code sets them.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { pickCell } from '#skin/common/cells/pickCell';
import { caption, onPicture, redDot, value, well } from '#skin/common/pieces';
import { gain } from './parts.ts';

/** The star tab of the goddess panel. */
export const GodDessStarSkin = {
  w: 640,
  h: 278,
  kids: [
    { ...well, x: 12, y: 0, w: 372, h: 192 },
    { ...well, x: 392, y: 0, w: 236, h: 192 },
    { is: 'StarListView', id: 'starList', x: 28, y: 12, scale: 0.8, gap: 4 },
    { is: 'scroller', x: 28, y: 60, w: 340, h: 94, kids: [{ is: 'list', id: 'list_props', layout: 'column', gap: 6, rowClass: 'GodPropRender' }] },
    { ...gain, id: 'lbl_limit', size: 18, x: 28, y: 160 },
    {
      is: 'group',
      id: 'group_cost',
      x: 392,
      w: 236,
      h: 192,
      kids: [
        { ...caption, text: '消  耗', cx: 0, y: 12 },
        { is: 'list', id: 'list_slots', cx: 0, y: 48, layout: 'row', gap: 16, rowClass: 'GodDessStarUpMaterial2Render' },
        { ...value, text: '点击选择升星材料', size: 18, color: COLOR.quiet, cx: 0, y: 160 },
      ],
    },
    { is: 'image', id: 'img_max', src: 'ns_txt_ymj_png', x: 440, y: 62 },
    { is: 'list', id: 'list_ability', x: 16, y: 198, layout: 'row', rowClass: 'GodAbilitySkillRender' },
    { is: 'ScaleButton', id: 'btn_starUp', skin: 'Button3Skin', fontSize: 24, label: '升星', w: 159, h: 59, cx: 0, y: 204 },
  ],
} as const satisfies SkinData;

/**
 * Texts lbl_lvl and lblStates occupy the same spot, x 78 and y 44, but lblStates lies outside
 * boxSkill, so hiding the box leaves it in view. The frame comes after the icon and is 3 wider on
 * each side (68 against 62), so its border covers the icon's edge. The dark rect of grpStatus
 * matches the icon exactly, and its picture sits in the middle: 13 + 36 + 13 = 62.
 */
export const GodAbilitySkillRenderSkin = {
  w: 200,
  h: 72,
  touchKids: false,
  kids: [
    {
      is: 'group',
      id: 'boxSkill',
      w: 200,
      h: 72,
      kids: [
        { is: 'image', id: 'img_icon', x: 7, y: 5, w: 62, h: 62 },
        { is: 'image', id: 'img_bg', src: 'nv_jnicon_jnbk2_png', x: 4, y: 2, w: 68, h: 68 },
        {
          is: 'group',
          id: 'grpStatus',
          x: 7,
          y: 5,
          kids: [
            { is: 'rect', color: 0x0f0a24, alpha: 0.6, w: 62, h: 62 },
            { is: 'image', src: 'nv_jnicon_dkzh_png', x: 13, y: 13, w: 36, h: 36 },
          ],
        },
        { is: 'image', id: 'img_lvlTip', src: 'nv_jnicon_wzdb_png', x: 78, y: 40, w: 88, h: 26 },
        { ...caption, id: 'lbl_name', x: 82, y: 10 },
        { ...onPicture, id: 'lbl_lvl', x: 78, y: 44, w: 88, size: 16, align: 'center' },
      ],
    },
    { ...onPicture, id: 'lblStates', x: 78, y: 44, w: 88, size: 16, align: 'center', color: COLOR.highlight },
  ],
} as const satisfies SkinData;

/**
 * Has no y, because the skins place it differently: 0 in the small slot, 14 in the large one. The
 * horizontal centring works for both widths, 88 and 140.
 */
const slotFrame = { is: 'image', id: 'imgBg', src: 'color_4_png', w: 88, h: 88, cx: 0 } as const;
/**
 * Must sit 8 below the frame's y, as (88 - 72) / 2 = 8 centres it: 8 in the small slot, 22 in the
 * large one.
 */
const slotIcon = { is: 'image', id: 'imgIcon', w: 72, h: 72, cx: 0 } as const;
/**
 * Belongs 62 below the frame's y, so it ends at 84 and leaves the frame's lower 4 units free, as
 * its width of 80 does at the sides. In the large slot that gives 14 + 62 = 76.
 */
const slotCount = {
  is: 'group',
  id: 'boxCount',
  w: 80,
  h: 22,
  cx: 0,
  kids: [
    { is: 'rect', color: 0x0f0a24, alpha: 0.85, w: 80, h: 22 },
    { ...value, id: 'lblCount', size: 18, bold: true, cx: 0, cy: 0 },
  ],
} as const;

/**
 * The order of the kids matters: the mask dims frame and icon, while count, plus sign and red dot
 * come after it and keep their full brightness. Two such slots with the list's gap of 16 take 192
 * of the cost box's 236.
 */
export const GodDessStarUpMaterial2RenderSkin = {
  w: 88,
  h: 88,
  kids: [
    { ...slotFrame, y: 0 },
    { ...slotIcon, y: 8 },
    { is: 'rect', id: 'img_mask', color: 0x0f0a24, alpha: 0.5, x: 4, y: 4, w: 80, h: 80 },
    { ...slotCount, y: 62 },
    { is: 'image', id: 'img_add', src: 'tl_btn_+_png', w: 36, h: 36, cx: 0, y: 18 },
    { ...redDot, id: 'img_red', x: 74, y: -6 },
  ],
} as const satisfies SkinData;

/**
 * The well ends at 144, and the arrow hangs over its lower edge to point at the items below. Its
 * anchor of 12, 12 is the middle of the 24 by 24 picture, so turning it by 180 degrees does not
 * move it; at y 148 it covers 136 to 160. The list stands at y 90 in the popup, so the tip ends at
 * 250, where the well with the items begins. The selection ring reaches 8 beyond the frame on each
 * side.
 */
export const GodDessStarUpMaterialRenderSkin = {
  w: 140,
  h: 156,
  kids: [
    { ...well, w: 140, h: 144 },
    { ...slotFrame, y: 14 },
    { ...slotIcon, y: 22 },
    { ...slotCount, y: 76 },
    { ...onPicture, id: 'lbl_name', cx: 0, y: 112 },
    {
      is: 'group',
      id: 'img_select',
      w: 140,
      h: 160,
      touch: false,
      touchKids: false,
      visible: false,
      kids: [
        { is: 'image', src: 'ns_panel_xz_png', x: 18, y: 6, w: 104, h: 104 },
        { is: 'image', src: 'js_icn_jt_png', cx: 0, y: 148, w: 24, h: 24, ax: 12, ay: 12, rotation: 180 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The width is bound to the popup: four columns of 120 fill the scroller's 480 with no gap between
 * them. The extra picture comes after the shared cell's kids, so it is drawn over them.
 */
export const GodDessStarUpRenderSkin = {
  w: 120,
  h: 132,
  kids: [...pickCell, { is: 'image', id: 'img_fenJie', src: 'bq_fenjie_png', x: 12, y: 10, touch: false }],
} as const satisfies SkinData;

/** The selection of materials for a star: the slots, and below them the items in the bag for the selected slot. */
export const GodDessStarUpSkin = {
  w: 544,
  h: 660,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'ns_title_sxcl_png', w: 544, h: 660 },
    { is: 'list', id: 'list_topItems', cx: 0, y: 90, layout: 'row', gap: 24, rowClass: 'GodDessStarUpMaterialRender' },
    { ...well, x: 22, y: 250, w: 500, h: 304 },
    {
      is: 'scroller',
      id: 'scroll_material',
      x: 32,
      y: 258,
      w: 480,
      h: 288,
      kids: [{ is: 'list', id: 'list_material', layout: 'tile', columns: 4, gap: [0, 4], rowClass: 'GodDessStarUpRender' }],
    },
    { is: 'group', id: 'group_none', x: 22, y: 250, w: 500, h: 304, kids: [{ ...value, text: '背包中没有可用的材料', color: COLOR.quiet, cx: 0, cy: 0 }] },
    { is: 'ScaleButton', id: 'btn_oneKeyAdd', skin: 'Button4Skin', fontSize: 24, label: '一键添加', x: 86, y: 568, w: 154, h: 60 },
    { is: 'ScaleButton', id: 'btn_levelUp', skin: 'Button3Skin', label: '确定', x: 304, y: 568, w: 154, h: 60 },
  ],
} as const satisfies SkinData;

// ---- the star chart ----

export const GodDessStarLightItemSkin = {
  w: 84,
  h: 84,
  touchKids: false,
  kids: [
    {
      is: 'group',
      id: 'group_star',
      w: 84,
      h: 84,
      kids: [
        { is: 'image', id: 'img_di', src: 'ns_nsxl_dian02_png', w: 40, h: 40, cx: 0, cy: 0 },
        { is: 'image', id: 'img_light', src: 'ns_nsxl_dian01_png', w: 76, h: 76, cx: 0, cy: 0 },
      ],
    },
    { is: 'image', id: 'img_select', src: 'ns_dian_xz_png', w: 84, h: 84, visible: false },
  ],
} as const satisfies SkinData;

/**
 * The chart stretches between top and bottom, so extra height goes to the scroller, which stays 12
 * inside its well. Sideways scrolling is off and group_points starts empty, so points put into it
 * have to fit a width of 616.
 */
export const GodDessStarLightSkin = {
  w: 640,
  h: 947,
  kids: [
    { ...onPicture, id: 'lbl_stars', size: 24, bold: true, color: COLOR.caption, cx: 0, y: 146 },
    { ...well, x: 12, w: 616, top: 188, bottom: 236 },
    { is: 'scroller', x: 12, w: 616, top: 200, bottom: 248, horizontal: 'off', kids: [{ is: 'group', id: 'group_points' }] },
    { ...onPicture, id: 'lbl_next', color: COLOR.highlight, cx: 0, bottom: 200 },
    {
      is: 'group',
      x: 12,
      w: 616,
      bottom: 16,
      h: 172,
      kids: [
        { ...well, w: 616, h: 172 },
        { ...caption, text: '星灵属性', cx: 0, y: 14 },
        { is: 'list', id: 'list_props', x: 170, y: 52, layout: 'column', gap: 10, rowClass: 'Prop3Render' },
      ],
    },
  ],
} as const satisfies SkinData;
