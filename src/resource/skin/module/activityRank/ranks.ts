/*
 * Lays out the ranking screens: single rows, the extra-reward popup, three full panels and the
 * ranking between servers. The three full panels all come from `panel`, which stacks a background,
 * the first-place box from `first`, a scrolled list and the player's own standing. What differs
 * between them goes in as two arrays, one for the first-place box and one for the own standing.
 * The rows get their common frame from `bandRow` or `crossBand`, and lists refer to their row
 * classes by name.
 */
import type { SkinData } from '#engine';
import { bandRow, crossBand, crossExtra, crossOwn, ownStanding } from '#skin/activity/ranks';
import { claimedStamp } from '#skin/activity/rows';
import { COLOR } from '#skin/common/colors';
import { onPicture, unlitDot, value, well, whole } from '#skin/common/pieces';

/**
 * The size follows the spread, so 18 wins over a size set in `onPicture`; a node that spreads this
 * can override it again, as `lblZS` does with 16.
 */
const line = { ...onPicture, size: 18 } as const;

// ---- rows ----

export const ActivityCostRankRenderSkin = bandRow([
  { ...value, id: 'lblLimit', size: 17, x: 190, y: 14, w: 220, color: COLOR.highlight, touch: false },
]) satisfies SkinData;

/**
 * `txtMsg`, `txtEMsg` and `grpLv` share one strip of the row: they start at x 190, 150 and 190 and
 * between y 6 and 16. Showing more than one of them with content makes them overlap, so whoever
 * fills a row has to choose. The ids mix two spellings, such as `img_pm` and `imgRed`, and must be
 * kept letter for letter for code that looks them up.
 */
export const ActivityRankRenderSkin = bandRow([
  { is: 'image', id: 'img_pm', src: 'wfjj_icn_pmjl_png', right: 4, top: 4, scale: 0.6, touch: false },
  { is: 'image', id: 'img_dc', x: 18, y: 6, touch: false },
  { ...value, id: 'txtMsg', size: 16, x: 190, y: 16, w: 220, color: COLOR.highlight, touch: false },
  { ...value, id: 'txtEMsg', size: 17, x: 150, y: 6, w: 330, lineSpacing: 2, touch: false },
  {
    is: 'group',
    id: 'grpLv',
    x: 190,
    y: 10,
    w: 100,
    h: 28,
    touch: false,
    touchKids: false,
    kids: [
      { ...well, ...whole },
      { ...value, text: '前十强者', size: 16, cx: 0, cy: 0, color: COLOR.highlight },
    ],
  },
  { is: 'textLink', id: 'lblClaim', text: '领取', right: 60, cy: 10 },
  { ...unlitDot, id: 'imgRed', right: 44, y: 50 },
]) satisfies SkinData;

/**
 * Button and stamp share one centre: 608 - 10 - 60 = 538 for `btnGet` and 304 + 234 = 538 for the
 * stamp. Only one of them should show at a time. The thin picture along the bottom edge separates
 * the rows, since the list that holds them uses a gap of 0.
 */
export const ActivityRankExtraRenderSkin = {
  w: 608,
  h: 100,
  kids: [
    {
      is: 'group',
      x: 4,
      cy: 0,
      w: 170,
      h: 78,
      kids: [
        { is: 'image', src: 'wfjj_bg_hw01_png', ...whole },
        { is: 'image', id: 'imgExtra', src: 'openRank_txt_1_png', cx: 0, y: 8 },
        { ...value, id: 'lblCondition', text: '1', cx: 0, y: 46, color: COLOR.highlight },
      ],
    },
    { is: 'group', id: 'grpRwd', x: 184, cy: 0, scale: 0.8, kids: [{ is: 'list', id: 'listExtra', layout: 'row', gap: 20, rowClass: 'GridTipsItemView' }] },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '领取', right: 10, cy: 0, w: 120, h: 50 },
    { ...claimedStamp, cx: 234, cy: 0 },
    { is: 'image', src: 'mj_3_png', left: 0, right: 0, bottom: 0, h: 2, touch: false },
  ],
} as const satisfies SkinData;

/**
 * The scroller is as wide as a row, 608. Its height of 418 shows four rows of 100 and a strip of
 * the fifth, which hints that the list goes on. The two ornaments beside the title are one
 * picture, mirrored with `scaleX: -1`.
 */
export const ActivityRankExtraSkin = {
  w: 618,
  h: 560,
  kids: [
    { is: 'image', src: 'wfjj_bg_ewjl_png', ...whole, grid: [40, 40, 120, 120] },
    {
      is: 'group',
      cx: 0,
      y: 18,
      h: 36,
      layout: 'row',
      gap: 10,
      valign: 'middle',
      kids: [
        { is: 'image', src: 'jhcg_icn_hw_png' },
        { is: 'image', src: 'wfjj_title_dcjl_png' },
        { is: 'image', src: 'jhcg_icn_hw_png', scaleX: -1 },
      ],
    },
    { is: 'image', src: 'mj_3_png', cx: 0, y: 64, w: 580, h: 2 },
    { is: 'image', id: 'imgExtraTitle', src: 'openRank_extraTxt_1_png', cx: 0, y: 74 },
    {
      is: 'scroller',
      cx: 0,
      y: 116,
      w: 608,
      h: 418,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 0, rowClass: 'ActivityRankExtraRender' }],
    },
  ],
} as const satisfies SkinData;

// ---- panels ----

/** The first place with its player and rewards. */
const first = <const M extends readonly object[]>(more: M) =>
  ({
    is: 'group',
    id: 'gFirst',
    cx: 0,
    y: 96,
    w: 620,
    h: 262,
    through: true,
    kids: [
      { is: 'RewardFigure', id: 'grpShowRes', x: 12, y: 20, w: 220, h: 236 },
      {
        is: 'group',
        id: 'grpNo',
        x: 52,
        y: 100,
        w: 140,
        h: 60,
        touch: false,
        touchKids: false,
        kids: [{ is: 'image', src: 'jjbz_txt_xwyd_png', cx: 0, cy: 0 }],
      },
      { ...well, x: 240, y: 40, w: 372, h: 214 },
      { is: 'DressfaceView', id: 'grpHead', x: 252, y: 48, w: 90, h: 90, scale: 0.7 },
      { ...onPicture, id: 'lblName', x: 330, y: 56, size: 22, color: COLOR.caption },
      {
        is: 'group',
        id: 'grpValue',
        x: 330,
        y: 88,
        layout: 'row',
        gap: 4,
        kids: [
          { ...line, id: 'lblType' },
          { ...line, id: 'lblValue', color: COLOR.highlight },
        ],
      },
      { ...line, id: 'lblLimit', x: 256, y: 124, color: COLOR.highlight },
      { is: 'list', id: 'listRwd', x: 256, y: 152, scale: 0.76, layout: 'row', gap: 12, rowClass: 'GridTipsItemView' },
      {
        is: 'group',
        id: 'grpTime',
        x: 240,
        y: 8,
        w: 372,
        h: 28,
        kids: [
          { ...well, ...whole },
          { ...line, id: 'lblTime', right: 8, cy: 0 },
        ],
      },
      ...more,
    ],
  }) as const;

/**
 * This skin is passed to the button as an object instead of by name. The up, down and disabled
 * states are declared but empty, so the skin itself changes nothing between them. The label hangs
 * 4 below the lower edge of the button, so leave room under it.
 */
const extraButton = {
  kids: [
    { is: 'image', src: 'wfjj_btn_dbjl_png', pw: 100, ph: 100 },
    { ...onPicture, id: 'labelDisplay', size: 18, cx: 0, bottom: -4, touch: false },
  ],
  states: { up: {}, down: {}, disabled: {} },
} as const satisfies SkinData;

/**
 * The `const` type parameters keep the ids and the row class as literal types even when a caller
 * writes the arrays inline. The first-place box ends at 96 + 262 = 358 and the list starts at 366.
 * The list is tied to top and bottom, so it takes up the height of the skin: 902 - 366 - 86 = 450
 * in a skin 902 high. Making the first-place box taller means raising `top` as well. `through` is
 * set after the spread so that it holds whatever `ownStanding` returns.
 */
const panel = <const F extends readonly object[], const O extends readonly object[], const R extends string>(
  src: string,
  rowClass: R,
  firstMore: F,
  ownMore: O,
) =>
  [
    { is: 'image', id: 'imgBg', src, ...whole },
    first(firstMore),
    {
      is: 'scroller',
      cx: 0,
      w: 618,
      top: 366,
      bottom: 86,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'listRank', layout: 'column', gap: 6, virtual: true, rowClass }],
    },
    { ...ownStanding(ownMore), through: true },
  ] as const;

/**
 * These nodes go into the own-standing box, so their positions count from that box and not from
 * the screen. The button keeps 26 from the right and the dot 14, which puts the dot over the
 * button's right corner. Both consumption rankings use this array, so a change shows in the two of
 * them.
 */
const spendingLinks = [
  { is: 'textLink', id: 'lblLink', text: '前往消费', size: 18, x: 300, y: 42 },
  { is: 'ScaleButton', id: 'btnLinkExtra', skin: extraButton, label: '达标奖励', right: 26, cy: -2, w: 64, h: 64 },
  { ...unlitDot, id: 'imgRed', right: 14, y: 8 },
] as const;

/**
 * Passes nothing extra for the first place and leaves 450 for the list.
 */
export const ActivityCostRankSkin = { w: 640, h: 902, kids: panel('xfph_bg_01_jpg', 'ActivityCostRankRender', [], spendingLinks) } as const satisfies SkinData;
/**
 * Uses the same links and adds a note at y 12, above the link at y 42. With a height of 1252 the
 * list grows to 1252 - 366 - 86 = 800.
 */
export const MergeConsumeRankSkin = {
  w: 640,
  h: 1252,
  kids: panel(
    'hfxf_bg_01_jpg',
    'MergeCostRankRender',
    [],
    [...spendingLinks, { ...line, id: 'lblZS', text: '仅统计钻石消费', size: 16, color: COLOR.quiet, x: 300, y: 12 }],
  ),
} as const satisfies SkinData;
/**
 * The added caption lies on the foot of the reward figure: the figure covers x 12 to 232 and ends
 * at y 256, and the caption has the same x and width and runs from 228 to 256. It follows the
 * figure in the box because `first` puts the extra nodes last. There are no links in the own
 * standing here, so that array is empty.
 */
export const ActivityRankSkin = {
  w: 640,
  h: 980,
  kids: panel(
    'kfcb_bg_01_jpg',
    'ActivityRankRender',
    [
      {
        is: 'group',
        id: 'grp_swzl',
        x: 12,
        y: 228,
        w: 220,
        h: 28,
        touch: false,
        touchKids: false,
        kids: [{ ...line, text: '榜首风采', cx: 0, cy: 0, color: COLOR.caption }],
      },
    ],
    [],
  ),
} as const satisfies SkinData;

// ---- between servers ----

export const CrossActCostRankSkin = {
  w: 620,
  h: 902,
  kids: [
    { is: 'image', src: 'kfxhph_bg_01_jpg', w: 640, cx: 0, top: 229, bottom: 0 },
    { is: 'ActivityDes1View', id: 'desView', banner: 'kfxhph_banner_jpg' },
    {
      is: 'scroller',
      cx: 0,
      w: 618,
      top: 236,
      bottom: 70,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'listRank', layout: 'column', gap: 6, rowClass: 'CrossActCostRankRender' }],
    },
    { ...crossOwn, bottom: 6 },
  ],
} as const satisfies SkinData;

/**
 * The extra row's class and skin go in as strings. Renaming the skin exported below does not
 * change the name given here, so update the two together.
 */
export const CrossActCostRankRenderSkin = crossBand('kfxhph_bg_03_png', 'CrossActCostRankExRender', 'CrossActCostRankExRenderSkin') satisfies SkinData;
/**
 * Reached by the name passed to `crossBand` above and not by a reference in this module, so it can
 * look unused.
 */
export const CrossActCostRankExRenderSkin = crossExtra('kfxhph_bg_djk_jpg') satisfies SkinData;
