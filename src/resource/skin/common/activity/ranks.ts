/*
 * Describes ranking rows and the popups that list every place. The row pieces are shared:
 * `bandRow` puts the number and the holder of a place on one ground and appends what the caller
 * passes, so those additions are drawn on top. Three popups come from `placeList` and differ only
 * in their row class, while the one between servers is written out because it is wider and its
 * last column has a heading with an id. Headings and rows are laid out separately, so their
 * columns agree only as long as the numbers are changed together.
 */
import type { ClassName, SkinData } from '#engine';
import { caption, onPicture, rowGround, value, well, whole } from '../pieces.ts';

// ---- rows ----

/** The number between the words of a place. */
export const placeNumber = {
  is: 'group',
  layout: 'row',
  gap: 4,
  valign: 'middle',
  touch: false,
  touchKids: false,
  kids: [
    { is: 'image', src: 'wfjj_txt_di_png' },
    {
      is: 'group',
      id: 'grpNum',
      layout: 'row',
      valign: 'middle',
      kids: [
        { is: 'CombatNum', id: 'fntRank0', font: 'main_numb_1_fnt', scale: 0.8, text: '' },
        { is: 'CombatNum', id: 'fntRank1', font: 'jj_num_fnt', text: '' },
      ],
    },
    { is: 'image', src: 'wfjj_txt_min_png' },
  ],
} as const;

/** The holder of a place, or that there is none, or the way to the list of a range. */
export const placeHolder = [
  { is: 'DressfaceView', id: 'grpHead', right: 150, cy: 0, w: 90, h: 90, scale: 0.75 },
  {
    is: 'group',
    id: 'grpInfo',
    right: 8,
    cy: 0,
    w: 138,
    h: 84,
    touch: false,
    touchKids: false,
    kids: [
      { ...value, id: 'lblName', size: 18, x: 0, y: 4 },
      { ...caption, id: 'lblType', size: 16, x: 0, y: 34 },
      { ...value, id: 'lblValue', size: 16, x: 0, y: 58 },
    ],
  },
  { is: 'image', id: 'lblNo', src: 'jjbz_txt_xwyd_png', right: 60, cy: 0, touch: false },
  { is: 'textLink', id: 'lblLook', text: '查看排行', size: 20, right: 64, cy: 0 },
] as const;

/** A row of places; `more` is what the kind of ranking adds. */
export const bandRow = <const M extends readonly object[]>(more: M) =>
  ({
    w: 618,
    h: 136,
    kids: [
      { ...rowGround, id: 'imgBg', src: 'hddt_bg_lbdk01_png' },
      { ...placeNumber, id: 'grp_rank', x: 18, y: 8, h: 34 },
      { is: 'list', id: 'listItem', x: 18, y: 46, scale: 0.72, layout: 'row', gap: 12, rowClass: 'GridTipsItemView' },
      ...placeHolder,
      ...more,
    ],
  }) as const;

/**
 * The columns 110, 165 and 175 fill the width of 450 and repeat the heading widths in `placeList`.
 * `imgRank` starts hidden at the same centre as `imgIcon` and `lblRank`, so showing it while those
 * stay visible stacks all three. `multiline: false` keeps a long name on one line, since the row
 * is only 44 high.
 */
export const ActivityRankItemRenderSkin = {
  w: 450,
  h: 44,
  kids: [
    { is: 'image', id: 'imgBg', src: 'ph_pm_01_jpg', ...whole },
    {
      is: 'group',
      id: 'grpRank',
      w: 110,
      h: 44,
      kids: [
        { is: 'image', id: 'imgIcon', src: 'jw_icn_png', scale: 0.7, cx: 0, cy: 0 },
        { ...value, id: 'lblRank', cx: 0, cy: 0 },
        { is: 'image', id: 'imgRank', src: 'ph_icn_01_png', scale: 0.65, cx: 0, cy: 0, visible: false },
      ],
    },
    { ...value, id: 'lblName', x: 110, w: 165, size: 18, cy: 0, align: 'center', multiline: false },
    { ...value, id: 'lblValue', x: 275, w: 175, size: 18, cy: 0, align: 'center', multiline: false },
  ],
} as const satisfies SkinData;

// ---- every place ----

const TOP = 84;
/**
 * Headings are placed in the popup and row columns inside the scroller, which begins at x 22: a
 * name at 110 in `ActivityRankItemRenderSkin` lands at 132, a value at 275 lands at 297. The list
 * starts 42 below `TOP`, at 126, which leaves 6 under the heading strip. Ten rows of 44 with gaps
 * of 3 take 467 of the 470 visible.
 */
const placeList = <const R extends ClassName>(rowClass: R) =>
  ({
    w: 494,
    h: 680,
    kids: [
      { is: 'PopupBackPlaneView', id: 'bgView', title: '排行榜', w: 494, h: 680 },
      { ...well, x: 22, y: TOP, w: 450, h: 36 },
      { ...caption, text: '排行', x: 22, y: TOP + 7, w: 110, align: 'center' },
      { ...caption, text: '勇者名字', x: 132, y: TOP + 7, w: 165, align: 'center' },
      { ...caption, text: '数值', x: 297, y: TOP + 7, w: 175, align: 'center' },
      {
        is: 'scroller',
        x: 22,
        y: TOP + 42,
        w: 450,
        h: 470,
        horizontal: 'off',
        kids: [{ is: 'list', id: 'listRank', layout: 'column', gap: 3, virtual: true, rowClass }],
      },
      {
        is: 'group',
        cx: 0,
        bottom: 34,
        layout: 'row',
        gap: 8,
        valign: 'middle',
        kids: [
          { is: 'image', src: 'ph_txt_wdpm_png' },
          { ...onPicture, id: 'lblMyRank', text: '未入榜' },
        ],
      },
    ],
  }) as const;
/**
 * `satisfies` checks the finished layout here and still keeps the literal type that `placeList`
 * returns. The ids `listRank` and `lblMyRank` are the same in all three popups.
 */
export const ActivityCostRankListSkin = placeList('ActivityCostRankItemRender') satisfies SkinData;
export const MergeCostRankListSkin = placeList('MergeCostRankItemRender') satisfies SkinData;
export const ActivityRankListSkin = placeList('ActivityRankItemRender') satisfies SkinData;

// ---- between servers ----

export const CrossActCostRankListSkin = {
  w: 550,
  h: 680,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '排行榜', w: 550, h: 680 },
    { ...well, x: 18, y: TOP, w: 514, h: 36 },
    { ...caption, text: '排行', x: 18, y: TOP + 7, w: 106, align: 'center' },
    { ...caption, text: '勇者名字', x: 124, y: TOP + 7, w: 220, align: 'center' },
    { ...caption, id: 'lblValueName', text: '积分转盘次数', x: 346, y: TOP + 7, w: 180, align: 'center' },
    {
      is: 'scroller',
      x: 18,
      y: TOP + 42,
      w: 514,
      h: 475,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'listRank', layout: 'column', gap: 3, virtual: true, rowClass: 'CrossActCostRankListRender' }],
    },
    {
      is: 'group',
      cx: 0,
      bottom: 34,
      layout: 'row',
      gap: 8,
      valign: 'middle',
      kids: [
        { is: 'image', src: 'ph_txt_wdpm_png' },
        { ...onPicture, id: 'lblMyRank', text: '未入榜' },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * These columns must match the headings of `CrossActCostRankListSkin`, whose scroller begins at x
 * 18: the name at 106 lands at 124, the value at 328 lands at 346, with widths of 220 and 180 in
 * both places.
 */
export const CrossActCostRankListRenderSkin = {
  w: 514,
  h: 43,
  kids: [
    { is: 'image', id: 'imgBg', src: 'ph_pm_01_jpg', ...whole },
    { is: 'RankItemView', id: 'rankView', skin: 'RankItemSkin', scale: 0.8, x: 28, cy: 0 },
    { ...value, id: 'lblName', text: '勇者名称几个字', size: 18, x: 106, w: 220, cy: 0, align: 'center', multiline: false },
    { ...value, id: 'lblValue', text: '上榜条件：80', size: 18, x: 328, w: 180, cy: 0, align: 'center', multiline: false },
  ],
} as const satisfies SkinData;
