import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, value, well } from '#skin/common/pieces';
import { gain, material } from './parts.ts';

/** The level tab of the goddess panel, where the player wins a goddess and raises her. */
export const GodDessUpSkin = {
  w: 640,
  h: 278,
  kids: [
    { ...well, x: 12, y: 0, w: 372, h: 192 },
    { ...well, x: 392, y: 0, w: 236, h: 192 },
    {
      is: 'group',
      id: 'group_active',
      x: 12,
      y: 0,
      w: 372,
      h: 192,
      kids: [
        { ...caption, id: 'lbl_activeDes', x: 16, y: 12 },
        { is: 'CombatNum', id: 'fntCombat', font: 'js_numb_fnt', letterSpacing: -4, right: 18, y: 8 },
        {
          is: 'scroller',
          id: 'scroll_active',
          x: 16,
          y: 46,
          w: 340,
          h: 138,
          kids: [{ is: 'list', id: 'list_active', layout: 'column', gap: 6, rowClass: 'Prop3Render' }],
        },
      ],
    },
    {
      is: 'scroller',
      id: 'scroll_levelUp',
      x: 28,
      y: 16,
      w: 340,
      h: 164,
      kids: [{ is: 'list', id: 'list_levelUp', layout: 'column', gap: 12, rowClass: 'GodPropRender' }],
    },
    { is: 'image', id: 'img_addProps', src: 'gh_ghhd_btn_bz_png', x: 344, y: 8, w: 34, h: 35 },
    {
      is: 'group',
      id: 'group_itemAll',
      x: 392,
      y: 0,
      w: 236,
      h: 150,
      kids: [
        { ...caption, text: '消  耗', cx: 0, y: 12 },
        {
          is: 'group',
          id: 'group_needItems',
          cx: 0,
          y: 44,
          layout: 'row',
          gap: 0,
          valign: 'middle',
          kids: [
            material('group_item1', 'img_icon', 'img_chip', 'lbl_itemNums'),
            { ...value, id: 'lbl_materialRelation', size: 18 },
            material('group_item2', 'img_icon1', 'img_chip1', 'lbl_itemNums1'),
          ],
        },
      ],
    },
    { is: 'image', id: 'img_max', src: 'ns_txt_ymj_png', x: 440, y: 62 },
    { is: 'group', id: 'group_upLink', x: 392, y: 156, w: 236, h: 28, kids: [{ ...gain, id: 'lbl_upStarDes', size: 18, underline: true, cx: 0, cy: 0 }] },
    { is: 'ScaleButton', id: 'btn_levelUp', skin: 'Button3Skin', fontSize: 24, label: '升级', w: 159, h: 59, cx: 0, y: 204 },
    { is: 'ScaleButton', id: 'btn_oneKeyLvUp', skin: 'Button4Skin', fontSize: 24, label: '一键升级', w: 159, h: 59, x: 440, y: 204, visible: false },
    { is: 'CombatNum', id: 'fnt_levelChange', font: 'zd_numb1_fnt', letterSpacing: -6, cx: 130, y: 210, visible: false },
  ],
} as const satisfies SkinData;

/** By how much jewelry raises the attributes of the goddess's level. */
export const GodLevelDesSkin = {
  w: 460,
  h: 360,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'ns_title_sjjc_png', w: 460, h: 360 },
    { ...value, id: 'lbl_des', text: '装备高品质首饰提高女神升级属性百分比', size: 18, w: 416, x: 22, y: 78, align: 'center' },
    { is: 'image', src: 'ns_txt_dqns_png', cx: 0, y: 112 },
    { is: 'list', id: 'list_props', cx: 0, y: 160, layout: 'column', gap: 10, row: 'PropRender3Skin', rowClass: 'Prop3Render' },
    {
      is: 'group',
      id: 'group_none',
      x: 22,
      y: 160,
      w: 416,
      h: 120,
      kids: [
        { is: 'image', src: 'ns_txt_dqsxjc_png', cx: 0, y: 8 },
        { ...value, text: '尚未佩戴高品质首饰', color: COLOR.quiet, cx: 0, y: 60 },
      ],
    },
  ],
} as const satisfies SkinData;
