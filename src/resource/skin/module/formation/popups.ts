/*
 * Layouts for the formation popups and overlays: the success notice, the name banner, the choice
 * of a formation, the level limits, the property summary, the skill tips and a full-screen stage.
 * They reuse cells by class name and take their frames and text styles from the common pieces.
 * Several place an empty-state notice over the area of the normal content, so the two have to be
 * shown in turn. Groups without a size serve as anchor points, and what is put into them is
 * positioned from their origin.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, rowGround, value, well, whole } from '#skin/common/pieces';
import { band, BELOW, bodyText, column, frame, heading, holder, inner, tipWidth } from '#skin/common/tips/parts';

/**
 * An anchor for effects and figures that must not catch touches. It has no size, so its x and y
 * are the point itself.
 */
const spot = { is: 'group', touch: false, touchKids: false } as const;
/**
 * The spread puts `lineSpacing` and `wrap` after `value`, so they win over anything set there;
 * wrapping takes effect through the width that each user adds.
 */
const text = { ...value, lineSpacing: 6, wrap: true } as const;

/**
 * `grpLeft` and `grpRight` both start at x 320, the middle of 640, and the second is flipped, so
 * the same effect in both forms a symmetric whole. `group_faZhenEff` at 320, 305 is the centre of
 * the 340 by 170 picture that begins at 150, 220; move them together.
 */
export const FaZhenActiveSuccessSkin = {
  w: 640,
  h: 640,
  kids: [
    { ...well, id: 'img_bgs', x: 40, y: 50, w: 560, h: 580, touch: true },
    {
      ...spot,
      id: 'grpEff',
      y: 50,
      kids: [
        { ...spot, id: 'grpLeft', x: 320 },
        { ...spot, id: 'grpRight', x: 320, scaleX: -1 },
      ],
    },
    { is: 'image', id: 'img_title', src: 'jhcg_title_jhcg_png', cx: 0, cy: -270 },
    { is: 'image', src: 'panel_fz01_png', x: 150, y: 220, w: 340, h: 170, alpha: 0.7 },
    { ...spot, id: 'group_faZhenEff', x: 320, y: 305 },
    { is: 'group', id: 'group_name', w: 640, y: 406, kids: [{ is: 'image', id: 'img_name', cx: 0 }] },
    {
      is: 'group',
      id: 'group_bottom',
      x: 60,
      y: 470,
      w: 520,
      h: 140,
      kids: [
        rowGround,
        { is: 'FaZhenSkillRender', id: 'zhenYanSkill', x: 14, y: 18 },
        { ...text, id: 'lbl_faZhenSkillDes', text: '描述', x: 132, cy: 0, w: 368 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Covers the full 640 by 947 but has touch off for itself and its children, so the banner does not
 * block what lies beneath it.
 */
export const FaZhenNameShowSkin = {
  w: 640,
  h: 947,
  touch: false,
  touchKids: false,
  kids: [
    {
      is: 'group',
      id: 'group_name',
      cx: 0,
      y: 280,
      w: 280,
      h: 60,
      kids: [
        { is: 'image', id: 'img_bg', w: 280, h: 60 },
        { is: 'image', id: 'img_name', cx: 0, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * `group_info` and `lbl_none` are the chosen and the empty state of the same panel; the notice at
 * y 410 falls within the skill row, which begins at 84 + 296 = 380. Three cells of 141 with two
 * gaps of 16 take 455 of the 456 available, so a wider cell or gap breaks the three columns.
 */
export const FaZhenFightOutSkin = {
  w: 544,
  h: 760,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'fz_title_fzsz_png', w: 544, h: 760 },
    { ...well, x: 22, y: 84, w: 500, h: 416 },
    { is: 'FaZhenZhenXingItem', id: 'faZhenZhenXing', x: 72, y: 126 },
    {
      is: 'group',
      id: 'group_info',
      x: 22,
      y: 84,
      w: 500,
      h: 416,
      kids: [
        { ...caption, id: 'lbl_name', size: 24, bold: true, x: 20, y: 18 },
        { is: 'ScaleButton', id: 'btn_out', skin: 'CaptionButtonSkin', icon: 'fz_btn_xz_png', x: 402, y: 10 },
        { is: 'FaZhenSkillRender', id: 'zhenYanSkill', x: 12, y: 296 },
        { ...text, id: 'lbl_des', x: 128, y: 304, w: 356 },
      ],
    },
    { ...caption, id: 'lbl_none', text: '暂无上阵的法阵，请在下方选择', size: 22, cx: 0, y: 410 },
    {
      is: 'scroller',
      x: 44,
      y: 520,
      w: 456,
      h: 204,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list_faZhenFight', layout: 'tile', columns: 3, gap: [16, 14], rowClass: 'FaZhenFightOutRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * Rows are as wide as the scroller, 500. At 100 high with gaps of 6, five rows end at 524 and the
 * sixth starts at 530, so part of it shows in the 566 high view.
 */
export const FaZhenLevelLockSkin = {
  w: 544,
  h: 680,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'fz_title_lssx_png', w: 544, h: 680 },
    {
      is: 'scroller',
      x: 22,
      y: 84,
      w: 500,
      h: 566,
      kids: [{ is: 'list', id: 'list_faZhenLock', layout: 'column', gap: 6, rowClass: 'FaZhenLevelLockRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * The progress and the reached mark are both centred 190 to the right of the middle, at x 440, one
 * under the other. The offset keeps a progress text of varying length centred under the mark.
 */
export const FaZhenLevelLockRenderSkin = {
  w: 500,
  h: 100,
  kids: [
    rowGround,
    { is: 'image', id: 'img_icon', src: 'getway_ls_png', x: 14, y: 16, w: 68, h: 68 },
    { ...caption, id: 'lbl_needLv', text: '连锁等级上限提升到', x: 94, y: 22, bold: true },
    { ...value, id: 'lbl_des', text: '条件：所有法阵总阶数达到 1阶', size: 18, x: 94, y: 58 },
    { ...value, id: 'lbl_progress', text: '1/1', size: 18, cx: 190, y: 62 },
    { is: 'image', id: 'img_active', src: 'fz_txt_ydc_png', cx: 190, y: 20 },
  ],
} as const satisfies SkinData;

/**
 * The caption picture and the number use the same `cy`, which puts both on the line at 200 - 104 =
 * 96. Two cells of 250 without a gap take 500 of the 510 in the scroller. `grpNo` lies inside the
 * scroller's area, so it belongs to the empty list only.
 */
export const FaZhenPropSkin = {
  w: 620,
  h: 400,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '属性总览', w: 620, h: 400 },
    { is: 'image', id: 'imgHas', src: 'fz_txt_yjhfz_png', cx: -20, cy: -104 },
    { ...value, id: 'lblNum', text: '0', size: 26, bold: true, color: COLOR.good, x: 384, cy: -104 },
    { ...well, x: 16, y: 126, w: 588, h: 250 },
    { is: 'image', id: 'imgProp', src: 'fz_txt_fzsx_png', cx: 0, y: 140 },
    {
      is: 'scroller',
      x: 90,
      y: 196,
      w: 510,
      h: 168,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'listProp', layout: 'tile', columns: 2, cellW: 250, gap: [0, 20], rowClass: 'PropRender' }],
    },
    { is: 'group', id: 'grpNo', cx: 0, y: 256, kids: [{ ...value, id: 'lblNo', text: '暂未激活任何法阵', size: 22, color: COLOR.quiet }] },
  ],
} as const satisfies SkinData;

/**
 * The fixed head ends with the icon at 166, and the column with texts of varying length starts at
 * 186. `boxNext` joins heading and text under one id so that both can be hidden together. In
 * `boxScene` the effect and the figure share one anchor, with the figure drawn in front. The
 * background uses `whole` so that it follows the size of the tip.
 */
export const FaZhenSkillTipsSkin = {
  w: tipWidth,
  h: 600,
  kids: [
    { is: 'image', src: 'tips_bg_pz_5_png', ...whole, grid: frame.grid },
    {
      is: 'group',
      w: tipWidth,
      cx: 0,
      kids: [
        band('技能详情'),
        { is: 'image', id: 'imgIcon', x: 36, y: 82, w: 84, h: 84 },
        { ...caption, id: 'lblName', x: 136, y: 80, size: 24, bold: true, color: COLOR.highlight },
        { ...caption, id: 'lblLvl', x: 136, y: 114 },
        { ...caption, id: 'lblType', x: 136, y: 144 },
        {
          ...column,
          y: 186,
          kids: [
            { is: 'group', w: inner.w, kids: [heading('技能效果'), { ...bodyText, id: 'lblDesc', y: BELOW }] },
            { ...bodyText, id: 'lblCondition', w: inner.w, align: 'center' },
            { is: 'group', id: 'boxNext', w: inner.w, kids: [heading('下级效果'), { ...bodyText, id: 'lblNext', y: BELOW }] },
            {
              ...spot,
              id: 'boxScene',
              w: inner.w,
              h: 240,
              kids: [
                { ...spot, id: 'grpEff', x: inner.w / 2, y: 160 },
                { ...spot, id: 'grpRole', x: inner.w / 2, y: 160 },
              ],
            },
          ],
        },
      ],
    },
    holder,
  ],
} as const satisfies SkinData;

/**
 * Just an anchor on the middle line, x 320 of 640, with touch turned off on the root and on the
 * group.
 */
export const PreSkillFullScreenSkin = { w: 640, h: 947, touch: false, kids: [{ ...spot, id: 'group_role', x: 320, y: 540 }] } as const satisfies SkinData;
