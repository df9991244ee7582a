/*
 * Builds the screen of a book together with the layouts of the parts it repeats: skill icons,
 * small items, costs and attribute lines. The constants at the top hold what repeated nodes share,
 * and each use adds its id and position. The four small items stand symmetrically around the
 * middle of `grpIcon`, at x 56 and 424 of 480 and at y 70 and 210 of 280. Space between top and
 * foot goes to the middle group, which is fixed by its distances of 250 and 406, so the book stays
 * centred when the height changes.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture, redDot, value, well, whole } from '#skin/common/pieces';

/** The anchor is the middle, so that a small item grows in place. */
const small = { is: 'GodBookSmallItemView', ax: 46, ay: 54 } as const;
/**
 * Only y is shared. The four uses step by 130, and the last ends at 390 + 82 = 472, exactly the
 * width of `grpSkill`.
 */
const big = { is: 'GodBookBigItemView', y: 0 } as const;
/**
 * Both arrows use the same icon; the right one is mirrored with `scaleX: -1`, so no second picture
 * is needed.
 */
const arrow = { is: 'ScaleButton', w: 60, h: 54, cy: 0, skin: 'Button64Skin' } as const;
/**
 * The pair at -120 and 120 leaves 81 free between two buttons of 159. `btnUp` at 0 needs more than
 * that and would cover part of both, so it and the pair exclude each other, as does `maxView` in
 * the same strip. The costs use the same offsets and end at 154 + 30 = 184, just above the
 * buttons.
 */
const button = { is: 'ScaleButton', y: 190, w: 159, h: 59, fontSize: 24 } as const;

/** The book between its small items, below it its skills, and at the foot attributes and upgrades. */
export const GodBookSkin = {
  w: 640,
  h: 947,
  kids: [
    { is: 'image', src: 'mj_bg_mjdt_jpg', left: 0, right: 0, h: 1280, bottom: -115, touch: false },
    { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 140, isShowDatail: false },
    {
      is: 'group',
      cx: 0,
      y: 196,
      h: 48,
      layout: 'row',
      gap: 6,
      valign: 'middle',
      kids: [
        { is: 'image', id: 'imgName' },
        { is: 'bitmapLabel', id: 'fntJie', font: 'js_numb_fnt' },
        { is: 'image', src: 'mj_txt_jie_png' },
      ],
    },
    {
      is: 'group',
      left: 0,
      right: 0,
      top: 250,
      bottom: 406,
      through: true,
      kids: [
        {
          is: 'group',
          id: 'grpIcon',
          cx: 0,
          cy: 0,
          w: 480,
          h: 280,
          touch: false,
          touchKids: false,
          kids: [
            { is: 'image', id: 'imgIcon', cx: 0, y: 30, w: 220, h: 220 },
            { is: 'image', id: 'imgIconTo', cx: 0, cy: 0, w: 64, h: 64, visible: false },
            { ...small, id: 'smallView0', x: 56, y: 70 },
            { ...small, id: 'smallView1', x: 424, y: 70 },
            { ...small, id: 'smallView2', x: 56, y: 210 },
            { ...small, id: 'smallView3', x: 424, y: 210 },
          ],
        },
        { ...arrow, id: 'btnLeft', icon: 'mj_11_png', x: 12 },
        { ...arrow, id: 'btnRight', icon: 'mj_11_png', right: 12, scaleX: -1 },
      ],
    },
    { is: 'ScaleButton', id: 'btnReach', skin: 'CaptionButtonSkin', icon: 'ns_btn_dblb_png', label: '达标礼', x: 8, y: 180 },
    { is: 'ScaleButton', id: 'btnExplain', skin: 'Button18Skin', right: 20, y: 196 },
    {
      is: 'group',
      id: 'grpSkill',
      cx: 0,
      bottom: 296,
      w: 472,
      h: 104,
      kids: [
        { ...big, id: 'bigView1', x: 0 },
        { ...big, id: 'bigView2', x: 130 },
        { ...big, id: 'bigView3', x: 260 },
        { ...big, id: 'bigView4', x: 390 },
      ],
    },
    {
      is: 'group',
      x: 12,
      w: 616,
      h: 272,
      bottom: 14,
      kids: [
        { ...well, ...whole },
        { is: 'group', id: 'grp_sxts', cx: 0, y: 14, kids: [{ is: 'PropTitleView', title: '属性提升' }] },
        { is: 'list', id: 'lstProps', x: 170, y: 50, layout: 'column', gap: 6, rowClass: 'GodBookPowerRender' },
        { is: 'GodBookCostView', id: 'costOne', cx: -120, y: 154 },
        { is: 'GodBookCostView', id: 'costTen', cx: 120, y: 154 },
        { ...button, id: 'btnOne', skin: 'Button4Skin', label: '提升一次', cx: -120 },
        { ...button, id: 'btnTen', skin: 'Button3Skin', label: '提升十次', cx: 120 },
        { ...button, id: 'btnUp', skin: 'Button3Skin', label: '进阶', cx: 0 },
        { is: 'MaxLimitView', id: 'maxView', cx: 0, y: 196, maxDesc: '已达最高阶' },
        { is: 'checkBox', id: 'hideRed', skin: 'CheckBox1Skin', label: '屏蔽红点', x: 490, y: 12 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The frame comes after the icon and overlaps its edge by 4 on every side. The strip with the
 * unlock text is 96 wide in an item of 82, so it extends 7 beyond each side; with 48 between
 * items, 34 remain between two strips.
 */
export const GodBookBigItemSkin = {
  w: 82,
  h: 104,
  kids: [
    { is: 'image', id: 'imgIcon', x: 5, y: 3, w: 72, h: 72 },
    { is: 'image', src: 'nv_jnicon_jnbk_png', x: 1, y: -1, w: 80, h: 80 },
    {
      is: 'group',
      id: 'boxLock',
      cx: 0,
      y: 80,
      w: 96,
      h: 24,
      kids: [
        { is: 'image', src: 'icn_djk_sld_png', w: 96, h: 24, grid: [31, 6, 11, 7] },
        { ...onPicture, id: 'lblLock', text: '20阶激活', cx: 0, cy: 0, size: 18 },
      ],
    },
    { ...redDot, id: 'imgRed', right: -4, y: -6 },
  ],
} as const satisfies SkinData;

/**
 * The size is tied to the anchor in `small`: 46 and 54 are half of 92 and 108. A change here
 * without one there would make the item grow off centre. The icon shares its centre, y 42, with
 * the background.
 */
export const GodBookSmallItemSkin = {
  w: 92,
  h: 108,
  kids: [
    { is: 'image', id: 'imgBg', src: 'color_4_png', cx: 0, y: 0, w: 84, h: 84 },
    { is: 'image', id: 'imgIcon', cx: 0, y: 10, w: 64, h: 64 },
    { ...onPicture, id: 'lblCounnt', text: '10/20', cx: 0, y: 86, bold: true },
  ],
} as const satisfies SkinData;

/**
 * `boxCost` has no width of its own, so icon and amount stay centred together as the number gets
 * longer. Two of these stand 240 apart, which leaves 40 between them.
 */
export const GodBookCostSkin = {
  w: 200,
  h: 30,
  kids: [
    {
      is: 'group',
      id: 'boxCost',
      cx: 0,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      kids: [
        { is: 'image', id: 'imgReplace', w: 30, h: 30 },
        { ...value, id: 'lblReplace', text: '111/101' },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Rows of 25 with gaps of 6 start at y 50 above the costs at 154. Three rows take 87 and fit; a
 * fourth would reach 168 and run into the costs.
 */
export const GodBookPowerSkin = { w: 400, h: 25, kids: [{ ...value, id: 'txtPro', color: COLOR.text }] } as const satisfies SkinData;
