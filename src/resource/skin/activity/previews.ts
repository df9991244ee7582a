/*
 * Lays out popups and tips that show what an activity offers: a figure, a skill or a list of
 * properties. Figures are empty groups whose position is the point the feet stand on, so it lies
 * near the lower edge of the picture or well behind them. The skill icon is one shared set of
 * kids, which gives the same ids in the row and in the tip.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well } from '#skin/common/pieces';

const ornament = { is: 'image', src: 'jhcg_icn_hw_png' } as const;
/** The place of a figure: its feet stand on the group's position. */
const figure = { is: 'group', touch: false, touchKids: false } as const;

/**
 * The picture spans 84 to 584, so a figure at 530 stands 54 above its lower edge. The two columns
 * take 220 + 16 + 220 = 456 and fit in the 502 wide well.
 */
export const ActivityDressShowSkin = {
  w: 546,
  h: 845,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'scyl_title_scyl_png', w: 546, h: 845 },
    { is: 'image', src: 'scyl_bg_01_jpg', x: 22, y: 84, w: 502, h: 500 },
    { ...figure, id: 'grpRole', x: 273, y: 530, scale: 1.3 },
    { ...onPicture, id: 'lblName', cx: 0, y: 100, size: 26, bold: true },
    {
      is: 'group',
      cx: 0,
      y: 594,
      h: 36,
      layout: 'row',
      gap: 8,
      valign: 'middle',
      kids: [ornament, { is: 'image', src: 'jw_txt_jnts_png' }, { ...ornament, scaleX: -1 }],
    },
    { ...well, x: 22, y: 638, w: 502, h: 172 },
    { is: 'list', id: 'list', x: 48, y: 654, layout: 'tile', columns: 2, cellW: 220, gap: [16, 8], rowClass: 'PropRender' },
  ],
} as const satisfies SkinData;

/**
 * The icon is 62 wide and set in by 5, which leaves an even border in the 72 wide frame. The kids
 * carry no common offset, so they need a parent whose corner is the icon's corner.
 */
const skillIcon = [
  { is: 'image', src: 'nv_jnicon_dk_png', w: 72, h: 72 },
  { is: 'image', id: 'imgIcon', src: 'skilIcon_6008_png', x: 5, y: 5, w: 62, h: 62 },
  { is: 'image', id: 'imgFlag', x: -2, y: -2, touch: false },
] as const;

/**
 * The name at y 76 lies below the skin's own height of 72, so whoever places this row has to leave
 * room under it.
 */
export const ActivityGoddessSkillRenderSkin = {
  w: 72,
  h: 72,
  kids: [...skillIcon, { ...onPicture, id: 'lblName', cx: 0, y: 76, size: 18 }],
} as const satisfies SkinData;

/**
 * `grpEff` comes before `grpRole`, so an effect plays behind the figure. The figure comes last and
 * lies over the skill icon too, but with touch off it doesn't take the taps meant for it.
 */
export const ActivityGoddessSkillShowSkin = {
  w: 640,
  h: 720,
  kids: [
    { is: 'image', id: 'imgBg', src: 'xsyd_xjn_bg_01_png', w: 640, h: 720, touch: true },
    { ...figure, id: 'grpEff', x: 320, y: 430 },
    { ...well, x: 40, y: 560, w: 560, h: 130 },
    { ...caption, text: '点击技能图标查看演示', cx: 0, y: 528, visible: false },
    { ...value, id: 'lblDes', x: 60, y: 576, w: 520, lineSpacing: 6, touch: false },
    { is: 'ActivityGoddessSkillRender', id: 'skillItem', x: 60, y: 450, visible: false },
    { ...figure, id: 'grpRole', x: 320, y: 440 },
  ],
} as const satisfies SkinData;

export const ActivitySimpleTipSkin = {
  w: 370,
  h: 300,
  kids: [
    { is: 'image', src: 'tips_bg_pz_0_png', w: 370, h: 300 },
    { is: 'group', id: 'grpIcon', x: 24, y: 22, w: 72, h: 72, kids: skillIcon },
    { ...caption, id: 'lblName', x: 112, y: 46, size: 24 },
    { ...well, x: 20, y: 110, w: 330, h: 32 },
    { ...caption, id: 'lblTitle', text: '技能效果', cx: 0, y: 116 },
    { ...value, id: 'lblDes', x: 26, y: 154, w: 318, size: 18, lineSpacing: 6 },
  ],
} as const satisfies SkinData;

/**
 * The skin itself is a row, so the value starts right where the name ends, whatever its length.
 */
export const ActivityGoddessPropRenderSkin = {
  w: 192,
  h: 24,
  layout: 'row',
  gap: 0,
  valign: 'middle',
  kids: [
    { ...caption, id: 'lblProStr', text: '生命恢复：', size: 18 },
    { ...value, id: 'lblProValue', text: '99999999', size: 18 },
  ],
} as const satisfies SkinData;

/**
 * The properties stand in two columns: 48 + 192 + 30 + 192 = 462, inside the well that ends at
 * 498.
 */
export const ActivityGoddessTipSkin = {
  w: 520,
  h: 720,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '女神预览', w: 520, h: 720 },
    { ...well, x: 22, y: 84, w: 476, h: 380 },
    { ...figure, id: 'grpGoddess', x: 260, y: 430 },
    { is: 'image', id: 'img_name', cx: 0, y: 96 },
    { is: 'image', id: 'img_quality', x: 36, y: 96 },
    { ...well, x: 22, y: 474, w: 476, h: 212 },
    {
      is: 'group',
      x: 48,
      y: 490,
      layout: 'row',
      gap: 4,
      kids: [
        { ...caption, text: '女神攻击：' },
        { ...value, id: 'lblprop' },
        { ...value, id: 'lblAddProp', color: COLOR.good },
      ],
    },
    { ...value, id: 'lbl_percent', x: 48, y: 524 },
    { ...caption, text: '角色属性加成', x: 48, y: 570 },
    { is: 'list', id: 'lstProps', x: 48, y: 604, layout: 'tile', columns: 2, gap: [30, 8], rowClass: 'ActivityGoddessPropRender' },
  ],
} as const satisfies SkinData;
