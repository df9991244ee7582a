/*
 * Describes the tip of a skill, the block of costs for raising it, one row of those costs, and a
 * short tip for buffs. The skill tip stacks its sections in a column, so a longer description
 * pushes the later sections down, and the cost block comes last. Its two icon groups, one for each
 * frame shape, lie on the same spot under different ids, and the view has to choose between them.
 * In each, an icon of 88 and a frame of 100 are centred in 104, so the frame reaches 6 past the
 * icon on each side.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';
import { band, BELOW, bodyText, column, heading, holder, inner, line, strip, tipWidth, useButton } from './parts.ts';

/**
 * Base for the small texts. A colour or size has to come after the spread to take effect: txtLvl
 * turns to the caption colour that way, while txtlvl in the cost block keeps this one.
 */
const cream = { is: 'label', size: 20, color: COLOR.text } as const;

/** Round or square, the frame lies around the icon. */
const icon = <G extends string, I extends string>(group: G, id: I, src: string) =>
  ({
    is: 'group',
    id: group,
    x: 32,
    y: 80,
    w: 104,
    h: 104,
    kids: [
      { is: 'image', id, cx: 0, cy: 0, w: 88, h: 88 },
      { is: 'image', src, cx: 0, cy: 0, w: 100, h: 100 },
    ],
  }) as const;

/** Describes a skill of any kind, and raises it. */
export const RoleSkillTipsSkin = {
  w: tipWidth,
  minH: 346,
  kids: [
    { is: 'image', src: 'tips_bg_pz_4_png', w: tipWidth, top: 0, bottom: 0, grid: [58, 283, 351, 24] },
    { is: 'image', id: 'imgbg1', visible: false },
    band('技能'),
    icon('grpIcon', 'icon', 'nv_jnicon_jnbk_png'),
    icon('grpIcon0', 'iconRound', 'main_icn_tx_png'),
    { is: 'label', id: 'txtName', x: 150, y: 84, size: 22, bold: true, color: 0xfeb739 },
    { ...cream, id: 'txtLvl', x: 150, y: 120, color: COLOR.caption },
    { ...cream, id: 'txtCd', x: 150, y: 152, color: COLOR.caption },
    {
      ...column,
      kids: [
        { is: 'group', w: inner.w, kids: [heading('技能效果'), { ...bodyText, id: 'lblDesc', y: BELOW }] },
        { is: 'group', id: 'nextGrp', w: inner.w, kids: [heading('下级效果'), { ...bodyText, id: 'lblDescNext', y: BELOW }] },
        { is: 'group', id: 'grpBottom', w: inner.w, kids: [line, { ...cream, id: 'txtInfo', cx: 0, y: 14, color: COLOR.good }] },
        { is: 'SkillCostView', id: 'costView', w: inner.w },
      ],
    },
    holder,
  ],
} as const satisfies SkinData;

/** The costs and conditions of a skill's next level. The view puts the visible rows below one another. */
export const SkillCostSkin = {
  w: 420,
  h: 205,
  kids: [
    { ...line, x: 0 },
    { is: 'group', id: 'preGrp', y: 25, kids: [{ ...cream, id: 'txtSkill', x: 8, y: -5, color: COLOR.caption, lineSpacing: 7 }] },
    {
      is: 'group',
      id: 'lvlGrp',
      y: 65,
      kids: [
        { is: 'image', src: 'jn_txt_jsdj_png', x: 4, y: -6 },
        { ...cream, id: 'txtlvl', x: 128 },
      ],
    },
    {
      is: 'group',
      id: 'itemGrp',
      y: 105,
      kids: [
        { is: 'image', src: 'jn_txt_xh_png', x: 26, y: -5 },
        { is: 'list', id: 'costList', x: 128, w: 270, gap: 2, rowClass: 'ItemCostRender' },
      ],
    },
    { ...line, id: 'imgline', x: 0, y: 140 },
    { ...useButton, id: 'btnLvl', label: '确认', cx: 0, bottom: 0 },
  ],
} as const satisfies SkinData;

/**
 * As wide as costList, 270, so change both together. The text starts at 32, which is the icon's 26
 * and a space of 6. One row in itemGrp ends at 105 + 26 = 131, above the line at 140. Two rows,
 * one below the other with the gap of 2, take 54 and would end at 159, so the line's y of 140
 * holds for a single cost and the view has to move it for more.
 */
export const ItemCostRenderSkin = {
  w: 270,
  h: 26,
  kids: [
    { is: 'image', id: 'imgCost', w: 26, h: 26 },
    { ...cream, id: 'txtCost', x: 32, cy: 0, size: 18 },
  ],
} as const satisfies SkinData;

/** A buff or a skill in short. */
export const BuffTipsSkin = {
  kids: [
    {
      is: 'group',
      top: 0,
      bottom: 0,
      kids: [
        { is: 'image', id: 'imgMask', src: 'lt_icn_zz_png', x: 27, y: 33, w: 66, h: 66, visible: false },
        // Wider than its content on all sides.
        { is: 'image', src: 'tips_bg_pz_0_png', x: -9, w: 444, top: -10, bottom: -14, grid: [50, 60, 275, 60] },
        { is: 'image', src: 'ns_bg_bqdb_png', y: 5, scale: 0.9 },
        { is: 'image', id: 'imgIcon', x: 27, y: 31, w: 66, h: 66 },
        { is: 'image', src: 'nv_jnicon_jnbk_png', x: 21, y: 25 },
        { is: 'label', id: 'lblName', font: 'SimHei', x: 130, y: 20, size: 22, color: 0xfeb739 },
        { ...cream, id: 'lblType', x: 130, y: 50, color: COLOR.caption, valign: 'middle' },
        { ...cream, id: 'lblLvl', x: 130, y: 80, valign: 'middle' },
        { ...cream, id: 'lblCd', x: 255, y: 80, valign: 'middle' },
        { is: 'image', src: 'tips_bg_02_png', x: 3, y: 114 },
        { ...strip, x: 10, y: 125 },
        { is: 'label', id: 'lblCurName', text: '技能效果', x: 34, y: 130, size: 20, color: 0xfce5bb },
        { is: 'label', id: 'lblDesc', x: 13, w: 400, top: 165, bottom: 15, size: 18, color: 0xfef2d3, lineSpacing: 10 },
      ],
    },
  ],
} as const satisfies SkinData;
