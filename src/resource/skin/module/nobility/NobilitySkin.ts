/*
 * Lays out the peerage screen, the popup shown on promotion, and a table of all ranks with its
 * row. The screen and the promotion popup embed the same pair of badges and the same property
 * list, so their ids are alike in both and a change to a shared constant moves both. The table
 * joins its row through the class name NobilityInfoRender, and both take their column positions
 * from one constant.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well } from '#skin/common/pieces';

/**
 * The plate starts where the 92 high icon ends and fills the group down to 132. The word is
 * centred on the plate: the group's middle is 66, and 66 + 46 = 112, which is also 92 + 40 / 2.
 * The three type parameters keep the ids literal, so that two badges in one skin stay distinct in
 * the types.
 */
const badge = <const I extends string, const P extends string, const W extends string>(cx: number, icon: I, plate: P, word: W) =>
  ({
    is: 'group',
    cx,
    w: 170,
    h: 132,
    kids: [
      { is: 'image', id: icon, cx: 0, y: 0, w: 92, h: 92 },
      { is: 'image', id: plate, src: 'jw_bg_name_1_png', cx: 0, y: 92, w: 170, h: 40 },
      { is: 'image', id: word, cx: 0, cy: 46 },
    ],
  }) as const;
/** The present peerage and the next one. */
const step = {
  is: 'group',
  cx: 0,
  w: 480,
  h: 132,
  kids: [badge(-140, 'imgCur', 'img_lbg', 'imgCword'), { is: 'image', src: 'zb_icn_jt01_png', cx: 0, cy: -10 }, badge(140, 'imgNext', 'img_rbg', 'imgNword')],
} as const;
/**
 * Has no y, since the two skins place it at different heights.
 */
const props = { is: 'list', id: 'lstProps', cx: 0, layout: 'column', gap: 4, rowClass: 'Prop4Render' } as const;

/**
 * The badges take 86 to 218 and the title follows at 232. The quota line at 410 lies inside the
 * well, which ends at 444, so a list growing down from 280 has 130 before it runs into that line.
 */
export const NobilityLevelUpSkin = {
  w: 640,
  h: 460,
  kids: [
    { is: 'image', src: 'xsyd_xjn_bg_01_png', w: 640, h: 460 },
    { is: 'image', src: 'jw_title_jwdjts_png', cx: 0, y: 18 },
    { ...step, y: 86 },
    { is: 'PropTitleView', title: '属性提升', cx: 0, y: 232 },
    { ...well, x: 60, y: 268, w: 520, h: 176 },
    { ...props, y: 280 },
    { ...caption, id: 'txtQuota', text: '当前爵位每日扣除功勋xx点', cx: 0, y: 410 },
  ],
} as const satisfies SkinData;

/**
 * Measured from the bottom, to keep the figures standing on the panel when the screen is taller.
 * The panel's top is at 86 + 480 = 566 from the bottom; a drop of 0 leaves a gap of 24, and a drop
 * of 14 puts the second and third places at 576, a gap of 10. "as const" on the ids gives types
 * like 'avatar2'.
 */
const noble = <const N extends number>(n: N, cx: number, drop: number) =>
  ({
    is: 'group',
    cx,
    bottom: 590 - drop,
    w: 200,
    h: 220,
    kids: [
      { is: 'RewardFigure', id: `avatar${n}` as const, w: 200, h: 190 },
      { ...onPicture, id: `lblNoble${n}` as const, x: 10, y: 194, w: 180, align: 'center' },
    ],
  }) as const;
/**
 * Four of these share the 640 width: with 146 each, the x values 14, 169, 325 and 480 leave gaps
 * of 9 or 10 and a margin of 14 on both sides.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', bottom: 18, w: 146, h: 56 } as const;

/**
 * The background is tied to all four edges, while panel, figures and buttons hang from the bottom.
 * group_eff comes before imgIcon in the same square, so an effect plays behind the icon. imgBar
 * and its track share one rectangle and must be moved together.
 */
export const NobilitySkin = {
  w: 640,
  h: 980,
  kids: [
    { is: 'image', id: 'imgBg', src: 'jw_bg_jpg', left: 0, right: 0, top: 0, bottom: 0, touch: false },
    noble(2, -200, 14),
    noble(3, 200, 14),
    noble(1, 0, 0),
    {
      is: 'group',
      cx: 0,
      bottom: 86,
      w: 616,
      h: 480,
      kids: [
        { ...well, w: 616, h: 480 },
        { is: 'group', id: 'group_eff', x: 18, y: 12, w: 72, h: 72, touch: false },
        { is: 'image', id: 'imgIcon', x: 18, y: 12, w: 72, h: 72 },
        { ...caption, id: 'lblName', x: 104, y: 16, size: 26, bold: true },
        { ...caption, id: 'txtPro', x: 240, y: 22, color: COLOR.highlight },
        { ...value, id: 'lblDesc', x: 104, y: 56, size: 18 },
        { is: 'ScaleButton', id: 'btnInfo', skin: 'Button3Skin', label: '爵位一览', right: 12, y: 16, w: 130, h: 50 },
        { ...step, y: 100 },
        { is: 'image', src: 'ghrw_bar_ac_png', x: 68, y: 252, w: 480, h: 24, grid: [3, 2, 25, 20] },
        { is: 'image', id: 'imgBar', src: 'ghrw_bar_z_png', x: 68, y: 252, w: 480, h: 24, grid: [5, 6, 17, 5] },
        { ...onPicture, id: 'barTxt', cx: 0, y: 255, size: 18 },
        { ...props, y: 300 },
        { is: 'group', id: 'groupTip', cx: 0, y: 438, kids: [{ ...caption, id: 'lblTips' }] },
      ],
    },
    { ...button, id: 'btnFeats', label: '功勋来源', x: 14 },
    { ...button, id: 'btnRank', label: '查看排行', x: 169 },
    { ...button, id: 'btnZzk', label: '至尊卡', x: 325 },
    { ...button, id: 'btnGo', label: '赚取功勋', x: 480 },
  ],
} as const satisfies SkinData;

/**
 * Offsets from the centre, which work for headings and rows alike because both have the same
 * centre: the popup's is 548 / 2 = 274, the scroller's 22 + 504 / 2 = 274. Shifting the scroller
 * sideways would put the cells out of line with their headings.
 */
const COLUMNS = { rank: -212, name: -122, need: -10, sub: 100, combat: 196 } as const;
const cell = { ...value, text: '爵位名称', cy: 0 } as const;
const heading = (text: string, cx: number) => ({ ...caption, text, cx, y: 92, size: 18 }) as const;

export const NobilityInfoSkin = {
  w: 548,
  h: 740,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'jw_title_jwyl_png', w: 548, h: 740 },
    heading('等级', COLUMNS.rank),
    heading('爵位', COLUMNS.name),
    heading('所需功勋', COLUMNS.need),
    heading('每日扣除', COLUMNS.sub),
    heading('战力', COLUMNS.combat),
    { is: 'scroller', x: 22, y: 124, w: 504, h: 584, kids: [{ is: 'list', id: 'list', layout: 'column', gap: 2, rowClass: 'NobilityInfoRender' }] },
  ],
} as const satisfies SkinData;

/**
 * As wide as the scroller that holds it. The rank number comes after the icon at the same centre
 * and so is drawn on top of it.
 */
export const NobilityInfoRenderSkin = {
  w: 504,
  h: 56,
  kids: [
    { is: 'image', src: 'ph_pm_04_jpg', w: 504, h: 56 },
    { is: 'image', src: 'jw_icn_png', cx: COLUMNS.rank, cy: 0, w: 48, h: 48 },
    { ...onPicture, id: 'lblRank', text: '1', cx: COLUMNS.rank, cy: 0 },
    { ...cell, id: 'lblName', cx: COLUMNS.name },
    { ...cell, id: 'lblNeed', cx: COLUMNS.need },
    { ...cell, id: 'lblSub', cx: COLUMNS.sub },
    { ...cell, id: 'lblCombat', cx: COLUMNS.combat },
  ],
} as const satisfies SkinData;
