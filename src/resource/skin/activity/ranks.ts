/*
 * Lays out rankings in two forms: bands that show the rewards for a place or a range of places,
 * and popups that list every place. The builders take what differs between kinds of ranking, such
 * as a row class or extra kids, and return the rest unchanged. In a band the holder's details, the
 * note for an empty place and the link share the same space at the right. None of them starts
 * hidden, so the code behind the row has to choose between them. The popup lists rely on row skins
 * whose columns match the popup's headings.
 */
import type { ClassName, SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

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

/** Who holds the place. An empty place shows a note instead, and a range of places a link to the whole ranking. */
const placeHolder = [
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
 * The columns have to match the headings of `placeList`. They are 110, 165 and 175 wide, 450
 * together, and the list starts at x 22, so they begin at 22, 132 and 297, just where the headings
 * stand. The icon, the number and `imgRank` share the centre of the first column; `imgRank` starts
 * hidden, and showing it without hiding the number would put one on the other. Names and values
 * stay on one line, since the row is only 44 high.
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
 * Builds the popup with all places; only the class of the rows varies. `R` keeps the literal class
 * name in the result's type, where a plain string would lose it. The parts hang on `TOP`: the
 * heading bar is 36 high and the rows start 42 below it, which leaves a gap of 6. They end at 84 +
 * 42 + 470 = 596, above the player's own rank at the bottom. A change to a heading's `x` or `w`
 * needs the same change in `ActivityRankItemRenderSkin`.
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
 * These lists share one layout, so an edit in `placeList` changes them all. The check against
 * `SkinData` stands here because the builder's own result is not checked.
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
 * Made for the list in `CrossActCostRankListSkin`, whose scroller starts at x 18. A name at 106
 * thus stands at 124 in the popup and a value at 328 stands at 346, under their headings, with the
 * same widths of 220 and 180. The rank mark is scaled to 0.8 to fit the height of 43.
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

/** The player's own place, below the ranges. */
export const crossOwn = {
  is: 'group',
  cx: 0,
  w: 616,
  h: 56,
  through: true,
  kids: [
    { ...well, ...whole },
    { is: 'image', src: 'ph_txt_wdpm_png', x: 18, cy: 0 },
    { ...onPicture, id: 'lblMyRank', size: 18, x: 140, cy: 0, color: COLOR.highlight },
    { ...onPicture, id: 'lblMyValue', size: 18, x: 240, cy: 0 },
    { is: 'textLink', id: 'btnAll', text: '查看排行', right: 20, cy: 0 },
  ],
} as const;

/** A range of places; `extra` shows what a value brings there. */
export const crossBand = <const R extends string, const S extends string>(ground: string, extra: R, extraSkin: S) =>
  ({
    w: 617,
    h: 146,
    kids: [
      { ...rowGround, src: ground },
      { is: 'image', src: 'bb_rl_zs_png', x: 4, y: 4, touch: false },
      {
        is: 'group',
        x: 26,
        y: 8,
        h: 34,
        layout: 'row',
        gap: 4,
        valign: 'middle',
        kids: [
          { is: 'image', src: 'wfjj_txt_di_png' },
          {
            is: 'group',
            id: 'grpNum',
            layout: 'row',
            gap: 0,
            valign: 'middle',
            kids: [
              { is: 'CombatNum', id: 'fntRank0', font: 'main_numb_1_fnt', scale: 0.8, text: '' },
              { is: 'CombatNum', id: 'fntRank1', font: 'jj_num_fnt', text: '4-10' },
            ],
          },
          { is: 'image', src: 'wfjj_txt_min_png' },
        ],
      },
      {
        is: 'group',
        x: 216,
        y: 14,
        layout: 'row',
        gap: 0,
        kids: [
          { ...caption, text: '达成条件：', size: 17 },
          { ...value, id: 'lblLimit', text: '消耗', size: 17 },
        ],
      },
      { is: 'list', id: 'lstItem', x: 20, y: 50, scale: 0.8, layout: 'row', gap: 12, rowClass: 'GridTipsItemView' },
      { is: 'list', id: 'lstExItem', x: 310, y: 42, scale: 0.74, layout: 'row', gap: 5, row: extraSkin, rowClass: extra },
      {
        is: 'group',
        id: 'grpInfo',
        right: 6,
        y: 44,
        w: 196,
        h: 70,
        touch: false,
        touchKids: false,
        kids: [
          { is: 'image', id: 'lblNo', src: 'jjbz_txt_xwyd_png', cx: 0, cy: 0 },
          { ...value, id: 'lblName', size: 16, cx: 0, y: 8 },
          { ...value, id: 'lblValue', size: 16, cx: 0, y: 38, color: COLOR.highlight },
        ],
      },
      { is: 'textLink', id: 'lblLook', text: '查看排行', size: 20, right: 50, y: 64, color: COLOR.good },
      { is: 'image', src: 'wfjj_icn_pmjl_png', right: 4, top: 4, scale: 0.6, touch: false },
    ],
  }) as const;

/**
 * One extra reward: its value on top, the item below and a mark across it. At the scale of 0.74
 * that `crossBand` gives `lstExItem`, the height of 133 becomes about 98, so from y 42 it ends
 * near 140, inside the band's 146. The mark does not start hidden, unlike the claimed stamp of
 * other rows, so the row's code has to set it in both cases.
 */
export const crossExtra = (ground: string) =>
  ({
    w: 102,
    h: 133,
    kids: [
      { is: 'image', src: ground, ...whole },
      { is: 'GridTipsItemView', id: 'itemView', skin: 'GridItemSkin', scale: 0.8, cx: 0, y: 40 },
      { ...value, id: 'lblValue', text: 'Label', size: 18, cx: 0, y: 10 },
      { is: 'image', id: 'imgCompelete', src: 'bq_ywc_png', scale: 0.8, cx: 0, cy: 12, touch: false },
    ],
  }) as const;

/**
 * The base of the texts in `ownStanding`. Each line there is a row, so a value follows its caption
 * at once, however long that caption is. The entries of `more` come last and lie outside those
 * rows, so they need positions of their own within the 620 by 76 group.
 */
const line = { ...onPicture, size: 18 } as const;

/** The player's own standing below a ranking: its value and his place, and what else the ranking tells him. */
export const ownStanding = <const M extends readonly object[]>(more: M) =>
  ({
    is: 'group',
    id: 'grpInfo',
    cx: 0,
    bottom: 4,
    w: 620,
    h: 76,
    kids: [
      { ...well, ...whole },
      {
        is: 'group',
        x: 18,
        y: 12,
        layout: 'row',
        gap: 2,
        kids: [
          { ...line, id: 'lblMyType' },
          { ...line, id: 'lblMyValue', color: COLOR.highlight },
        ],
      },
      {
        is: 'group',
        x: 18,
        y: 42,
        layout: 'row',
        gap: 2,
        kids: [
          { ...line, text: '我的排名：' },
          { ...line, id: 'lblMyRank', color: COLOR.highlight },
        ],
      },
      ...more,
    ],
  }) as const;
