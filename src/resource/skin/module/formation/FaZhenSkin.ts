/*
 * Layouts as plain data for the formation screen: an outer frame with a tab list, the page with
 * its three stacked parts, the task page and one task row. Nothing here runs; the `id` values are
 * the handles for the parts that change, so renaming one means renaming it wherever it is looked
 * up. `as const` keeps those ids as literal types, while `satisfies SkinData` checks the shape
 * without widening them. Parts that belong to different states are often laid on the same spot, so
 * their visibility has to be switched together.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * The space for pages is what the fixed parts leave: at 947 high, 90 above and 100 below give
 * `stackView` 757. Its `bottom: 100` must stay equal to the height of `group_bottom`, or pages
 * slide under the tabs or leave a gap. Tab cells are 84 by 94, so with a gap of 20 they start 104
 * apart, and from y 2 they end at 96 inside the 100 high bar.
 */
export const FaZhenMainSkin = {
  w: 640,
  h: 947,
  kids: [
    { is: 'image', src: 'fz_bg_jpg', ...whole, touch: false },
    { is: 'group', id: 'stackView', left: 0, right: 0, top: 90, bottom: 100, through: true },
    {
      is: 'group',
      id: 'group_bottom',
      left: 0,
      right: 0,
      bottom: 0,
      h: 100,
      kids: [
        { is: 'image', src: 'common_100_png', ...whole, touch: false },
        { is: 'list', id: 'list', x: 24, y: 2, layout: 'row', gap: 20, rowClass: 'FaZhenBtnRender' },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Base for the icon buttons; it has no place or size of its own, so a user spreads it first and
 * then adds id, icon and position.
 */
const link = { is: 'ScaleButton', skin: 'CaptionButtonSkin' } as const;
/** A small arrow with room for a finger around it. */
const arrow = { is: 'group', w: 64, h: 72 } as const;
/**
 * The picture is 40 high at y 16, which centres it in the 72 high touch area. Each user supplies
 * x, because the mirrored arrow needs a different one.
 */
const arrowPicture = { is: 'image', src: 'fz_btn_jt_png', y: 16, w: 23, h: 40 } as const;

/**
 * The stage number is held by its right edge so that it grows to the left: `right: 532` in a width
 * of 640 ends it at 108, just before the `img_stage` picture at 110. Switching to a left position
 * would let a longer number run into that picture.
 */
const top = {
  is: 'group',
  id: 'group_top',
  y: 134,
  w: 640,
  h: 140,
  through: true,
  kids: [
    { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 0 },
    {
      is: 'group',
      id: 'group_name',
      x: 12,
      y: 48,
      w: 190,
      h: 48,
      kids: [
        { is: 'image', id: 'img_nameBg', w: 190, h: 48 },
        { is: 'image', id: 'img_name', cx: 0, cy: 0 },
      ],
    },
    { ...onPicture, id: 'imglbl_stage', size: 26, bold: true, color: COLOR.highlight, right: 532, y: 102 },
    { is: 'image', id: 'img_stage', src: 'fz_txt_jie_png', x: 110, y: 100, w: 30, h: 30 },
    { ...link, id: 'img_fight', icon: 'fz_btn_sz_png', x: 540, y: 16 },
    { is: 'image', id: 'fighState', src: 'fz_txt_ysz_png', right: 16, y: 52 },
  ],
} as const;

/**
 * Stretches between the other parts instead of having a height: in a page 847 high it runs from
 * 180 to 501, and `bottom` starts at 505. The right arrow is the left one flipped by `scaleX: -1`
 * about its own x, so it covers 21 to 44 of its button. On the page the pictures then span 56 to
 * 79 and 561 to 584, both 56 from the edge. Cells of 141 with gaps of 6 leave a fifth one partly
 * visible, which hints at scrolling.
 */
const centre = {
  is: 'group',
  id: 'group_center',
  w: 640,
  top: 180,
  bottom: 346,
  through: true,
  kids: [
    { is: 'FaZhenZhenXingItem', id: 'faZhenZhenXing', cx: 0, cy: -48 },
    {
      is: 'group',
      id: 'group_arrow',
      w: 640,
      h: 100,
      cy: 0,
      through: true,
      kids: [
        { is: 'group', id: 'group_left', x: 36, kids: [{ ...arrow, id: 'btn_left', kids: [{ ...arrowPicture, x: 20 }] }] },
        { is: 'group', id: 'group_right', x: 540, kids: [{ ...arrow, id: 'btn_right', kids: [{ ...arrowPicture, x: 44, scaleX: -1 }] }] },
        { is: 'group', id: 'group_rightDes', x: 512, y: 72, w: 120, kids: [{ ...onPicture, id: 'lbl_rightDes', size: 18, cx: 0 }] },
      ],
    },
    {
      is: 'scroller',
      id: 'scroll_faZhen',
      x: 12,
      bottom: 0,
      w: 616,
      h: 92,
      vertical: 'off',
      kids: [{ is: 'list', id: 'list_faZhen', layout: 'row', gap: 6, rowClass: 'FaZhenItemRender' }],
    },
    { is: 'image', id: 'img_faZhenArrow', src: 'jhcg_icn_jt_png', x: 570, bottom: 28, w: 36, h: 36, touch: false, visible: false },
  ],
} as const;

/**
 * `group_skill` and `group_chain` fill the same box at y 12 and are meant as alternatives; showing
 * both would overlap them. The same goes for `btn_oper` and `img_fullStage` near the lower edge.
 * Four skill cells of 104 take 416 of the 420 in `scroll_skill`, so scrolling starts with the
 * fifth.
 */
const bottom = {
  is: 'group',
  id: 'group_bottom',
  x: 12,
  bottom: 4,
  w: 616,
  h: 338,
  kids: [
    { ...rowGround, id: 'img_bg1' },
    {
      is: 'group',
      id: 'group_skill',
      y: 12,
      w: 616,
      h: 108,
      kids: [
        { ...onPicture, text: '阵\n眼', color: COLOR.highlight, bold: true, lineSpacing: 6, x: 18, y: 18 },
        { is: 'FaZhenSkillRender', id: 'zhenYanSkill', x: 38 },
        { ...onPicture, text: '阵\n位', color: COLOR.highlight, bold: true, lineSpacing: 6, x: 162, y: 18 },
        {
          is: 'scroller',
          id: 'scroll_skill',
          x: 184,
          w: 420,
          h: 108,
          vertical: 'off',
          kids: [{ is: 'list', id: 'list_skill', layout: 'row', gap: 0, rowClass: 'FaZhenSkillRender' }],
        },
      ],
    },
    {
      is: 'group',
      id: 'group_chain',
      y: 12,
      w: 616,
      h: 108,
      kids: [
        { ...onPicture, id: 'lbl_chain', size: 24, bold: true, color: COLOR.caption, x: 28, y: 18 },
        { ...value, text: '法阵的总阶数越高，连锁等级的上限越高', size: 18, x: 28, y: 62 },
        { ...link, id: 'btn_limit', icon: 'getway_ls_png', label: '等级上限', x: 506, y: 6 },
      ],
    },
    { ...well, x: 14, y: 118, w: 588, h: 140 },
    { is: 'image', id: 'img_propTitle', cx: 0, y: 122 },
    { is: 'list', id: 'list_props', x: 70, y: 160, layout: 'column', gap: 0, rowClass: 'Prop2Render', touch: false },
    { is: 'CostItemView', id: 'cost', x: 150, y: 230 },
    { is: 'ScaleButton', id: 'btn_oper', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, x: 270, y: 262 },
    { is: 'image', id: 'img_fullStage', src: 'fz_txt_ymj_png', cx: 0, y: 274 },
  ],
} as const;

/**
 * The order of `kids` is the drawing order. `centre` and `top` overlap between y 180 and 274, so
 * `top` comes later to stay in front, and `group_preTask` is last because it covers the whole
 * page.
 */
export const FaZhenSkin = {
  w: 640,
  h: 847,
  kids: [
    { is: 'image', id: 'img_bg0', src: 'jhcg_bg02_png', cx: 0, cy: -110, w: 420, h: 260, alpha: 0.35, touch: false },
    centre,
    top,
    bottom,
    { is: 'group', id: 'group_preTask', ...whole },
  ],
} as const satisfies SkinData;

/**
 * The upper group stretches and the lower one is fixed: at 847 high they span 140 to 437 and 447
 * to 843. Task rows are 92 high with a gap of 8, so two rows take 192 of the 200 and the third
 * begins exactly at the lower edge, out of sight until scrolled.
 */
export const FaZhenPreTaskSkin = {
  w: 640,
  h: 847,
  kids: [
    {
      is: 'group',
      w: 640,
      top: 140,
      bottom: 410,
      kids: [
        { is: 'image', src: 'panel_fz01_png', cx: 0, cy: 0, w: 280, h: 280, alpha: 0.7 },
        { is: 'image', id: 'img_playSkill', src: 'fz_btn_play_png', cx: 0, cy: -10, w: 92, h: 92 },
        { is: 'image', src: 'fz_txt_jnyl_png', cx: 0, cy: 60, touch: false },
      ],
    },
    {
      is: 'group',
      id: 'group_bottom',
      x: 12,
      bottom: 4,
      w: 616,
      h: 396,
      kids: [
        { ...well, ...whole },
        { is: 'image', src: 'fz_txt_hxrw_png', cx: 0, y: 16 },
        {
          is: 'scroller',
          id: 'scroll_task',
          x: 18,
          y: 62,
          w: 580,
          h: 200,
          kids: [{ is: 'list', id: 'list_task', layout: 'column', gap: 8, rowClass: 'FaZhenPreTaskRender' }],
        },
        { is: 'image', src: 'fz_txt_hxjl_png', x: 28, y: 306 },
        { is: 'GridTipsItemView', id: 'item_reward', x: 164, y: 286, scale: 0.8 },
        { is: 'ScaleButton', id: 'btn_awake', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, label: '唤醒法阵', x: 400, y: 294 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The button and the completed mark share the right side, so a row should show one of them. The
 * description wraps at 400, ending at 424, which keeps it 16 clear of the button at 440. The width
 * matches the task scroller's 580.
 */
export const FaZhenPreTaskRenderSkin = {
  w: 580,
  h: 92,
  kids: [
    rowGround,
    { ...value, id: 'lbl_des', x: 24, cy: 0, w: 400, wrap: true },
    { is: 'ScaleButton', id: 'btn_sure', skin: 'Button4Skin', label: '前往', x: 440, y: 22, w: 118, h: 48 },
    { is: 'image', id: 'img_complete', src: 'unlock_bq_ywc_png', x: 456, cy: 0, scale: 0.8 },
  ],
} as const satisfies SkinData;
