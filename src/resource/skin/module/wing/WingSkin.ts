/*
 * Builds the wing screens: the wing with its skills and upgrade panel, the cell of a skill, and
 * the wardrobe of wing looks with its cell and its total of properties. On the main screen the
 * parts are tied to the top or to the foot by top, y and bottom, so the skill row at bottom 292
 * stays 10 above the upgrade panel, which reaches 12 + 270 = 282. The wardrobe screens take their
 * structure from shared builders and add just what is special to wings: a time label and a VIP
 * group, both centred 150 to the right of the middle.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture, well, whole } from '#skin/common/pieces';
import { propTotal, wardrobe, WardrobeCellSkin } from '#skin/common/appearance/wardrobe';

/**
 * One arrow serves both sides. The right one is mirrored with scaleX -1, so a single icon is
 * enough, and the common cy keeps the two level.
 */
const arrow = { is: 'ScaleButton', skin: 'Button64Skin', icon: 'mj_11_png', w: 60, h: 54, cy: 20 } as const;

/** The wing above its skills, and at the foot its next level. */
export const WingSkin = {
  w: 640,
  h: 947,
  kids: [
    { is: 'image', src: 'zb_bg_ycjc_jpg', left: 0, right: 0, h: 1280, bottom: -115, touch: false },
    {
      is: 'group',
      left: 0,
      right: 0,
      top: 200,
      bottom: 420,
      through: true,
      kids: [
        { is: 'RewardFigure', id: 'grpRole', cx: 0, cy: 24, w: 380, h: 340 },
        { ...arrow, id: 'btnLeft', x: 36 },
        { ...arrow, id: 'btnRight', right: 36, scaleX: -1 },
        { is: 'group', id: 'grpShow', cx: 0, bottom: 0, touch: false, kids: [{ ...onPicture, id: 'txtShow' }] },
      ],
    },
    { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 140, isShowDatail: false },
    { ...onPicture, id: 'txtLv', cx: 0, y: 202, size: 26, bold: true, color: COLOR.highlight },
    {
      is: 'group',
      id: 'group_lingJing',
      x: 24,
      y: 200,
      w: 84,
      h: 108,
      kids: [
        { is: 'BtnGetWayRender', data: { name: '吞噬', img: 'hy_btn_ljts_png' } },
        { ...onPicture, id: 'lbl_wingTunShi', cx: 0, y: 86, size: 18 },
      ],
    },
    { is: 'BtnGetWayRender', id: 'btnWear', right: 24, y: 200 },
    { is: 'ActivityLimitShopLinkView', id: 'limitShopView', x: 432, y: 200 },
    { is: 'list', id: 'skillList', cx: 0, bottom: 292, layout: 'row', gap: 28, rowClass: 'WingSkillRender' },
    {
      is: 'group',
      left: 12,
      right: 12,
      h: 270,
      bottom: 12,
      kids: [
        { ...well, ...whole },
        { is: 'PropTitleView', id: 'prpTitle', cx: 0, y: 16, title: 'hy_txt_sjsx_png' },
        { is: 'list', id: 'lstProp', x: 76, y: 56, layout: 'column', gap: 8, rowClass: 'Prop2Render' },
        { is: 'CostItemView', id: 'costItem', x: 130, y: 154 },
        { is: 'ScaleButton', id: 'btnUp', skin: 'Button3Skin', fontSize: 24, label: '升级', cx: 0, y: 186, w: 159, h: 59 },
        { is: 'MaxLimitView', id: 'maxView', cx: 0, y: 196 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The icon is 80 wide inside a frame of 88, which leaves 4 around it. grpStatus comes last and
 * covers the whole cell: its picture with cy -12 is centred at 56 - 12 = 44, the middle of the
 * icon. lblStates stands at the same y as lbl_lvl, so only one of the two texts can be readable at
 * a time, and the class must hide the other.
 */
export const WingSkillRenderSkin = {
  w: 100,
  h: 112,
  kids: [
    { is: 'image', id: 'img_icon', cx: 0, y: 4, w: 80, h: 80 },
    { is: 'image', src: 'nv_jnicon_jnbk_png', cx: 0, y: 0, w: 88, h: 88 },
    { is: 'image', id: 'img_lvlTip', src: 'icn_djk_sld_png', cx: 0, y: 88, w: 80, h: 24, grid: [31, 6, 11, 7] },
    { ...onPicture, id: 'lbl_lvl', cx: 0, y: 90, size: 18 },
    {
      is: 'group',
      id: 'grpStatus',
      ...whole,
      kids: [
        { is: 'rect', cx: 0, y: 6, w: 76, h: 76, color: COLOR.ink, alpha: 0.7 },
        { is: 'image', src: 'ns_txt_wjh_png', cx: 0, cy: -12, scale: 0.7 },
        { ...onPicture, id: 'lblStates', cx: 0, y: 90, size: 18 },
      ],
    },
  ],
} as const satisfies SkinData;

/** The skins. While the gift wing isn't free yet, the time until then stands in the place of its button. */
export const DressWingSkin = {
  w: 640,
  h: 947,
  kids: [
    ...wardrobe('DressWingRender'),
    { ...onPicture, id: 'lbl_time', cx: 150, bottom: 292, color: COLOR.time },
    {
      is: 'group',
      id: 'grpVip',
      cx: 150,
      bottom: 184,
      w: 260,
      h: 96,
      kids: [
        { ...onPicture, text: '充值任意金额可立即激活', cx: 0, y: 0, size: 18 },
        { is: 'ScaleButton', id: 'btnVip', skin: 'Button1Skin', label: '成为VIP', cx: 0, y: 32, w: 159, h: 59 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The shared cell gets its own exported name for the DressWingRender rows above. The spread is
 * shallow, so kids is still the very array of the shared skin; a change for wings alone needs a
 * new array here.
 */
export const DressWingRenderSkin = { ...WardrobeCellSkin } as const satisfies SkinData;

/**
 * The arguments are the title picture, the label before the total and the text for when nothing is
 * activated. No satisfies follows here, so the type is whatever propTotal returns.
 */
export const WingPropSkin = propTotal('hy_title_hyzl_png', '已激活幻翼：', '还没有激活任何幻翼');
