/*
 * Lays out two wing popups, one for consuming an item to gain properties and one that explains a
 * skill. The first has a fixed size and fixed positions, with scrolling for its long text. The
 * second has a minimum height and stacks its lower sections in a column, so longer descriptions
 * push down what follows instead of running into it.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, value, well } from '#skin/common/pieces';
import { band, BELOW, bodyText, column, frame, heading, inner, line, tipWidth, useButton } from '#skin/common/tips/parts';

/**
 * The scroller keeps 14 above and below it inside the second well (356 to 586), so a long
 * lbl_state scrolls without touching the edge. The button ends 32 above the foot and begins at
 * 598, 12 below that well.
 */
export const WingTunShiSkin = {
  w: 520,
  h: 690,
  kids: [
    { is: 'PopupBackPlaneView', id: 'panel_bg', title: 'hy_title_ljts_png', w: 520, h: 690 },
    { is: 'GridTipsItemView', id: 'itemView', x: 44, y: 92 },
    { ...caption, id: 'lbl_name', x: 156, y: 92, size: 22, bold: true },
    { ...caption, text: '拥有数量：', x: 156, y: 126 },
    { ...value, id: 'lbl_hasNum', x: 260, y: 126 },
    { ...caption, text: '已吞噬：', x: 156, y: 156 },
    { ...value, id: 'lbl_tunShiNum', x: 260, y: 156 },
    { ...well, x: 22, y: 196, w: 476, h: 150 },
    { is: 'PropTitleView', cx: 0, y: 208, w: 476, title: '吞噬属性' },
    { is: 'list', id: 'listProp', x: 190, y: 246, layout: 'column', gap: 12, rowClass: 'PropRender' },
    { ...well, x: 22, y: 356, w: 476, h: 230 },
    {
      is: 'scroller',
      x: 22,
      y: 370,
      w: 476,
      h: 202,
      horizontal: 'off',
      kids: [{ is: 'group', kids: [{ ...value, id: 'lbl_state', x: 84, lineSpacing: 12 }] }],
    },
    { is: 'ScaleButton', id: 'btn_oper', skin: 'Button3Skin', fontSize: 24, label: '吞噬', cx: 0, bottom: 32, w: 159, h: 60 },
  ],
} as const satisfies SkinData;

/**
 * It has a width but no height, so a section is as high as its kids unless a user adds h.
 */
const section = { is: 'group', w: inner.w } as const;
/**
 * A section that stacks its own kids, for the group that holds the line, the required skills and
 * the cost.
 */
const stacked = { ...section, layout: 'column', gap: 12 } as const;

/**
 * Three similar ids mean different sections: nextGrp has the effect of the next level, grpNxt a
 * line with lbl_nxtStar, and groNext the requirements. itemGrp needs its h of 30 because its texts
 * are centred with cy, while skillGrp has none since its list of skills can take several lines.
 * The icon of 88 sits 6 inside its frame of 100.
 */
export const WingSkillTipSkin = {
  w: tipWidth,
  minH: 346,
  kids: [
    { ...frame, id: 'img_bg', src: 'tips_bg_pz_4_png' },
    band('技能'),
    { is: 'image', id: 'imgIcon', x: 40, y: 88, w: 88, h: 88 },
    { is: 'image', src: 'nv_jnicon_jnbk_png', x: 34, y: 82, w: 100, h: 100 },
    { ...caption, id: 'lblName', x: 150, y: 84, size: 22, bold: true, color: COLOR.highlight },
    { ...caption, id: 'lblType', x: 150, y: 120 },
    { ...caption, id: 'lblLvl', x: 150, y: 152 },
    { is: 'group', id: 'grpStatus', x: 340, y: 78, w: 104, h: 50, kids: [{ is: 'image', src: 'ns_txt_wjh_png', cx: 0, cy: 0 }] },
    {
      ...column,
      kids: [
        { ...section, kids: [heading('技能效果'), { ...bodyText, id: 'lblCurDesc', y: BELOW }] },
        { ...section, id: 'nextGrp', kids: [heading('下级效果'), { ...bodyText, id: 'lblNextDesc', y: BELOW }] },
        { ...section, id: 'grpNxt', kids: [line, { ...value, id: 'lbl_nxtStar', cx: 0, y: 16 }] },
        {
          ...stacked,
          id: 'groNext',
          kids: [
            { ...line, id: 'imgLine' },
            {
              ...section,
              id: 'skillGrp',
              kids: [
                { ...caption, text: '前置技能：', x: 8 },
                { ...value, id: 'txtNeedSkill', x: 116, lineSpacing: 8 },
              ],
            },
            {
              ...section,
              id: 'itemGrp',
              h: 30,
              kids: [
                { ...caption, text: '升级消耗：', x: 8, cy: 0 },
                { is: 'image', id: 'imgCost', x: 116, w: 30, h: 30 },
                { ...value, id: 'txtCost', x: 152, cy: 0 },
              ],
            },
          ],
        },
        { ...section, id: 'grp_btn', h: 60, kids: [{ ...useButton, id: 'btnLvl', label: '升级', cx: 0 }] },
      ],
    },
  ],
} as const satisfies SkinData;
