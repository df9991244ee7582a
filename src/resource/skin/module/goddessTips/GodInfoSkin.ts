/*
 * Lays out three popups about goddesses: her details, the exchange of one item into another, and a
 * page of explanation with arrows for turning. Repeated parts are kept as small constants without
 * their final place, and each use adds the `x` or id that tells the copies apart. The popups share
 * no state, only these constants and the common pieces.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, value, well } from '#skin/common/pieces';

const arrow = { is: 'ScaleButton', w: 51, h: 40, y: 336 } as const;

/**
 * The panel is 544 wide in a 600-wide skin, so that the side arrows can stand over its edges, both
 * 8 from the border: 541 + 51 = 592. `grp` has the same box as the lower well, and its kids count
 * from that corner. `img_act` lies over the same area, so showing one means hiding the other.
 */
export const GodInfoSkin = {
  w: 600,
  h: 660,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'ns_title_nszl_png', x: 28, w: 544, h: 660 },
    { ...well, x: 50, y: 84, w: 500, h: 170 },
    { is: 'image', src: 'color_4_png', x: 64, y: 98, w: 104, h: 104 },
    { is: 'image', id: 'img_head', x: 69, y: 103, w: 94, h: 94 },
    {
      is: 'group',
      id: 'group_name',
      x: 184,
      y: 98,
      layout: 'row',
      gap: 10,
      valign: 'middle',
      kids: [
        { is: 'image', id: 'img_name' },
        { is: 'image', id: 'img_quality' },
      ],
    },
    { is: 'image', id: 'img_type', x: 184, y: 136, w: 30, h: 30 },
    { ...value, id: 'lbl_godType', x: 220, y: 141 },
    { ...caption, text: '战力', x: 186, y: 178 },
    { is: 'CombatNum', id: 'fntCombat', font: 'js_numb_fnt', letterSpacing: -4, x: 236, y: 172 },
    { ...caption, id: 'lbl_percent', x: 66, y: 218 },
    { ...well, x: 50, y: 264, w: 500, h: 364 },
    { is: 'image', id: 'img_act', src: 'ns_txt_wjh_png', cx: 0, y: 420 },
    {
      is: 'group',
      id: 'grp',
      x: 50,
      y: 264,
      w: 500,
      h: 364,
      kids: [
        { ...caption, text: '等级', x: 40, y: 18 },
        { ...value, id: 'lbl_lvl', x: 140, y: 18 },
        { ...caption, text: '星级', x: 280, y: 18 },
        { is: 'image', src: 'zb_icn_star_01_png', x: 336, y: 15, w: 26, h: 26 },
        { ...value, id: 'lbl_star', x: 366, y: 18 },
        { ...caption, text: '女神攻击', x: 40, y: 54 },
        {
          is: 'group',
          x: 140,
          y: 54,
          layout: 'row',
          gap: 6,
          kids: [
            { ...value, id: 'lblprop' },
            { ...value, id: 'lblAddProp', color: COLOR.good },
          ],
        },
        { is: 'image', src: 'tips_bg_04_png', cx: 0, y: 92 },
        { ...caption, text: '角色属性加成', cx: 0, y: 112 },
        { is: 'scroller', x: 40, y: 150, w: 420, h: 200, kids: [{ is: 'list', id: 'lstProps', layout: 'column', gap: 10, rowClass: 'PropRender' }] },
      ],
    },
    { ...arrow, id: 'btnLeft', skin: 'ButtonLeft4Skin', x: 8 },
    { ...arrow, id: 'btnRight', skin: 'ButtonRight4Skin', x: 541 },
  ],
} as const satisfies SkinData;

const pedestal = { is: 'image', src: 'ns_nsfj_dp_png', y: 206, w: 150, h: 46, touch: false } as const;

/**
 * Each side is a stack built from one `x`: pedestal and label at 76 or 318, both 150 wide, and the
 * item 30 further in. Move all three together. The margins match, as 318 + 150 leaves 76 of 544.
 */
export const GodItemResolveSkin = {
  w: 544,
  h: 450,
  kids: [
    { is: 'PopupBackPlaneView', id: 'panelBg', title: 'ns_title_nsfj_png', w: 544, h: 450 },
    { is: 'image', src: 'ns_nsfj_bg_jpg', x: 22, y: 84, w: 500, h: 220 },
    { ...pedestal, x: 76 },
    { ...pedestal, x: 318 },
    { is: 'GridItemView', id: 'item_material', x: 106, y: 126 },
    { is: 'image', src: 'zb_icn_jt01_png', cx: 0, y: 150 },
    { is: 'GridItemView', id: 'item_target', x: 348, y: 126 },
    { ...value, id: 'lbl_material', x: 76, y: 258, w: 150, align: 'center' },
    { ...value, id: 'lbl_target', x: 318, y: 258, w: 150, align: 'center' },
    { ...caption, text: '女神碎片可以用于升星养成', cx: 0, y: 320 },
    { is: 'NumChooseView', id: 'numChoose', cx: 0, y: 306, visible: false },
    { is: 'ScaleButton', id: 'btn_resolve', skin: 'Button3Skin', label: '分解', w: 154, h: 60, cx: 0, y: 358 },
  ],
} as const satisfies SkinData;

const up = { is: 'image', src: 'js_icn_jt_png', w: 24, h: 24 } as const;
/**
 * Three arrows in a row take 3 x 24 + 2 x 2 = 76. The two groups made from this stand on the same
 * spot but have their own ids, so they can be moved or faded separately.
 */
const arrows = { is: 'group', x: 230, y: 12, layout: 'row', gap: 2, kids: [up, up, up] } as const;
const turn = { is: 'image', src: 'fz_btn_jt_png', y: 366, w: 34, h: 60 } as const;

/**
 * `img_right` is mirrored by `scaleX: -1` and so reaches left from 522 to 488, which leaves the
 * same margin of 38 as on the left. The words run from 84 to 476 and keep 12 from either arrow;
 * widening them would put text under the arrows.
 */
export const GodDesSkin = {
  w: 560,
  h: 680,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'panel_bg', title: 'ns_title_nssm_png', w: 560, h: 680 },
    { is: 'image', id: 'img_bg', src: 'ns_bg_nssm01_jpg', x: 22, y: 74, w: 516, h: 520 },
    {
      is: 'group',
      id: 'group_fight',
      cx: 0,
      y: 510,
      w: 375,
      h: 70,
      kids: [
        { is: 'image', src: 'ns_bg_zl_png', w: 375, h: 70 },
        { ...caption, text: '战力提升', size: 28, bold: true, x: 100, cy: 0 },
        { ...arrows, id: 'group_fightUp' },
        { ...arrows, id: 'group_fightUp1' },
      ],
    },
    { ...value, id: 'lbl_words', x: 84, y: 326, w: 392, size: 22, lineSpacing: 16, wrap: true, multiline: true },
    { ...turn, id: 'img_left', x: 38 },
    { ...turn, id: 'img_right', x: 522, scaleX: -1 },
    { is: 'image', id: 'img_des', src: 'ns_txt_syns_png', cx: 0, y: 612 },
  ],
} as const satisfies SkinData;
