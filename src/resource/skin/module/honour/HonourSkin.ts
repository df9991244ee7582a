/*
 * Builds the level pages and the task pages of four activities, along with their rows, cells and
 * purchase popup. `levels` and `tasks` are called once per page while the module loads and return
 * plain data; a page passes its pictures, its extra parts and the height to keep free at the
 * bottom. The pages of one kind thus share their ids and geometry. `COLUMN` ties the heads in
 * `levels` to the rows of `ActivityBusinessRenderSkin`, so both must keep the width of 618.
 */
import type { SkinData } from '#engine';
import { fullGround } from '#skin/activity/panels';
import { pictureFace } from '#skin/activity/draws';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, unlitDot, value, well, whole } from '#skin/common/pieces';
import { cells, inLine } from '#skin/common/costs/parts';

/**
 * A default for short texts on the pictures; `lblProgress` and `lblDay` lower the size after the
 * spread.
 */
const line = { ...onPicture, size: 18 } as const;
/**
 * Has no `src`. The icons in `purse` don't add one either, so they have no picture until one is
 * set.
 */
const still = { is: 'image', touch: false } as const;
/**
 * This and `plus` are passed as `skin` where other buttons give a skin's name. Their buttons have
 * an empty label, since the picture carries the meaning.
 */
const help = pictureFace('gh_ghhd_btn_bz_png');
const plus = pictureFace('btn_+_png');

// ---- levels ----

/** The columns stand beside the badges of the levels. */
const COLUMN = { x: 102, w: 170 } as const;
/**
 * Gives 102, 272 and 442 for columns 0, 1 and 2. The last one ends at 442 + 166 = 608, within the
 * row of 618. The index isn't checked, and a fourth column would start at 612.
 */
const columnAt = (i: number): number => COLUMN.x + i * COLUMN.w;

/**
 * The marks come after the item so that they are drawn over it. `imgHas` and `imgLock` start
 * hidden, so a cell without further settings shows just its reward.
 */
export const BusinessGridRenderSkin = {
  w: 80,
  h: 88,
  kids: [
    { is: 'GridTipsItemView', id: 'itemView', skin: 'GridItemSkin', scale: 0.86, cx: 0, y: 6 },
    { ...still, id: 'imgHas', src: 'bq_ylq_01_png', cx: 0, cy: 0, visible: false },
    { ...still, id: 'imgLock', src: 'wjzt_icn_suo_png', right: 4, y: 6, w: 22, h: 26, visible: false },
    { ...unlitDot, id: 'imgRed', right: 0, y: 2 },
  ],
} as const satisfies SkinData;

/**
 * Two cells fill a column: 80 + 2 + 80 = 162, from 105 to 267 in the first, whose ground runs from
 * 102 to 268. A third would run into the next column. The type parameter keeps the id exact, so
 * `column(1)` has the id type `list1` and not just a string.
 */
const column = <const I extends 0 | 1 | 2>(i: I) =>
  ({ is: 'list', id: `list${i}`, x: columnAt(i) + 3, y: 18, layout: 'row', gap: 2, rowClass: 'BusinessGridRender' }) as const;
/**
 * Four less than the column's width, which leaves a gap between neighbours: the first ends at 268
 * and the second starts at 272.
 */
const columnGround = (i: number) => ({ ...well, x: columnAt(i), y: 4, w: COLUMN.w - 4, h: 118 }) as const;

/**
 * The active badge has the same box as the plain one and comes after it, so showing it covers the
 * plain one without hiding that first. The level's text follows both and stays readable in either
 * state. The grounds precede the lists for the same reason.
 */
export const ActivityBusinessRenderSkin = {
  w: 618,
  h: 126,
  kids: [
    { ...rowGround, id: 'imgBg' },
    columnGround(0),
    columnGround(1),
    columnGround(2),
    { ...still, src: 'rysb_icn_dj_png', x: 10, y: 22, w: 82, h: 82 },
    { ...still, id: 'imgActive', src: 'rysb_icn_djl_png', x: 10, y: 22, w: 82, h: 82, visible: false },
    { ...onPicture, id: 'lblLvl', text: '1级', x: 10, y: 52, w: 82, align: 'center', bold: true },
    column(0),
    column(1),
    column(2),
  ],
} as const satisfies SkinData;

/** The head of a bought column: 0 the middle one, 1 the high one. */
const box = <const I extends 0 | 1, const G extends string>(i: I, group: G, title: string) =>
  ({
    is: 'group',
    id: group,
    x: columnAt(i + 1),
    y: 0,
    w: COLUMN.w - 4,
    h: 96,
    through: true,
    kids: [
      { ...well, ...whole },
      { is: 'image', id: `box${i}`, src: `rysb_icn_bx${i}_png`, x: 6, y: 6, w: 52, h: 52, touch: true },
      { ...caption, text: title, size: 18, x: 62, y: 8 },
      { ...value, id: `lblGet${i}`, size: 17, x: 62, y: 32 },
      {
        is: 'group',
        id: `grpSuo${i}`,
        x: 4,
        y: 60,
        w: COLUMN.w - 12,
        h: 32,
        through: true,
        kids: [
          { is: 'ScaleButton', id: `btnSuo${i}`, skin: 'Button3Skin', label: '', w: COLUMN.w - 12, h: 32 },
          {
            ...inLine,
            cx: 0,
            cy: 0,
            kids: [
              { is: 'image', id: `imgCost${i}`, w: 24, h: 24 },
              { ...line, id: `lblcost${i}`, text: '0' },
            ],
          },
        ],
      },
    ],
  }) as const;

/**
 * Returns two separate parts, not a group. `purses` spreads them, so its row has four children and
 * the gap of 8 also lies between an icon and its own number.
 */
const purse = <const I extends string, const L extends string>(icon: I, label: L) =>
  [
    { ...still, id: icon, w: 28, h: 28 },
    { ...line, id: label, text: '0' },
  ] as const;

/** The items that the player can spend here. */
const purses = { ...inLine, x: 14, y: 106, gap: 8, kids: [...purse('imgIcon', 'lblCount'), ...purse('imgIcon0', 'lblCount0')] } as const;

/** Everything except the ground. `foot` is the height that the tabs cover. */
const levels = <const M extends readonly object[], const P extends object>(foot: number, more: M, money: P) =>
  ({
    w: 640,
    h: 1104,
    kids: [
      ...more,
      {
        is: 'group',
        cx: 0,
        y: 96,
        w: 624,
        h: 138,
        through: true,
        kids: [
          { ...well, ...whole },
          { ...caption, id: 'lblLevel', text: '荣耀等级', x: 14, y: 12 },
          {
            is: 'group',
            id: 'grpAdd',
            x: 104,
            y: 6,
            w: 130,
            h: 36,
            through: true,
            kids: [
              { is: 'bitmapLabel', id: 'fntCombat', font: 'js_numb_fnt', letterSpacing: -4, text: '0', x: 0, cy: 0 },
              { is: 'ScaleButton', id: 'btnAdd', skin: plus, label: '', right: 26, cy: 0, w: 34, h: 34 },
            ],
          },
          { ...still, src: 'zs_bar_01_png', x: 14, y: 52, w: 310, h: 22 },
          { ...still, id: 'imgBar', src: 'zs_bar_01_1_png', x: 16, y: 54, w: 306, h: 18 },
          { ...line, id: 'lblProgress', text: '0/0', size: 16, x: 14, y: 54, w: 310, align: 'center' },
          { ...line, id: 'lblTime', x: 14, y: 84 },
          money,
          { is: 'GridTipsItemView', id: 'showReward', skin: 'GridItemSkin', x: 352, y: 12 },
          { ...still, id: 'imgGet', src: 'bq_ylq_01_png', x: 356, y: 34, visible: false },
          { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '领取', fontSize: 18, x: 350, y: 98, w: 94, h: 36, visible: false },
          { is: 'ScaleButton', id: 'btnBuy', skin: 'Button1Skin', label: '解锁奖励', fontSize: 22, right: 14, y: 68, w: 140, h: 54 },
          { is: 'ScaleButton', id: 'btnExplain', skin: help, label: '', right: 14, y: 10, w: 44, h: 45 },
        ],
      },
      {
        is: 'group',
        cx: 0,
        y: 238,
        w: 618,
        h: 96,
        through: true,
        kids: [
          { ...well, x: COLUMN.x, y: 0, w: COLUMN.w - 4, h: 96 },
          { ...caption, text: '基础奖励', x: COLUMN.x, y: 24, w: COLUMN.w - 4, align: 'center' },
          { ...value, text: '免费领取', size: 17, x: COLUMN.x, y: 52, w: COLUMN.w - 4, align: 'center', color: COLOR.good },
          box(1, 'grpHigh', '至尊'),
          box(0, 'grpLow', '进阶'),
        ],
      },
      {
        is: 'scroller',
        id: 'scroller',
        cx: 0,
        w: 618,
        top: 338,
        bottom: foot,
        horizontal: 'off',
        kids: [{ is: 'list', id: 'list', layout: 'column', gap: 4, virtual: true, rowClass: 'ActivityBusinessRender' }],
      },
    ],
  }) as const;

/**
 * An empty holder for an effect. The pages pass it after their ground in `more`, which `levels`
 * puts first, so its content appears over the ground and below the other parts.
 */
const effect = { is: 'group', id: 'boxMc', x: 130, y: 120, touch: false, touchKids: false } as const;
/** The height that the tabs cover in the month's hall. */
const TABS = 128;

/**
 * With the foot of 128 the scroller runs from 338 to 976. The purses get an id here, which the
 * other pages leave out, so this page can address the group as a whole. The second picture covers
 * the top 340, just past the scroller's upper edge.
 */
export const ActivityBusinessWarOrderSkin = levels(
  TABS,
  [
    { ...fullGround('rysb_bg_1_jpg'), id: 'imgBg' },
    { ...still, id: 'imgBg1', src: 'rysb_bg_dj_jpg', w: 640, h: 340, cx: 0, y: 0 },
  ],
  { ...purses, id: 'grpSub' },
) satisfies SkinData;
/**
 * This page and the two below have no tabs to clear: a foot of 6 lets the scroller reach 1098.
 * They differ in the ground alone.
 */
export const ActivityFirstSnowLvlSkin = levels(6, [fullGround('cx_dj_bg_jpg'), effect], purses) satisfies SkinData;
export const ActivityFirstSpringSunLvlSkin = levels(6, [fullGround('crrr_dj_bg_jpg'), effect], purses) satisfies SkinData;
export const ActivityXRLvlSkin = levels(6, [fullGround('xrrw_dj_bg_jpg'), effect], purses) satisfies SkinData;

/**
 * The button has no label until one is set. The tips have a fixed width so that longer text stays
 * centred; they have 50 of height, from 418 to the button's top at 468.
 */
export const ActivityBusinessBuySkin = {
  w: 544,
  h: 560,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '解锁奖励', w: 544, h: 560 },
    { ...well, x: 22, y: 84, w: 500, h: 320 },
    {
      is: 'scroller',
      cx: 0,
      y: 92,
      w: 484,
      h: 304,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstItem', layout: 'tile', columns: 4, gap: [28, 10], padding: [8, 0, 0, 18], rowClass: 'GridTipsItemView' }],
    },
    { ...value, id: 'txtTips', size: 18, cx: 0, y: 418, w: 490, align: 'center' },
    { is: 'ScaleButton', id: 'btnBuy', skin: 'Button1Skin', label: '', cx: 0, bottom: 32, w: 260, h: 60 },
  ],
} as const satisfies SkinData;

// ---- tasks ----

export const BussinessDayBtnRenderSkin = {
  w: 150,
  h: 46,
  kids: [
    { is: 'TabBtn', id: 'btn', skin: 'TabBtn30Skin', label: '主线', w: 150, h: 46, touch: false },
    { ...unlitDot, id: 'imgRed', right: 2, y: 0 },
  ],
} as const satisfies SkinData;

/**
 * `imgGet` stands outside `grpBtn`, over the same area. The number, button and dot can therefore
 * be hidden together while the mark takes their place. The mark starts hidden, the group doesn't.
 */
export const BusinessDayRenderSkin = {
  w: 618,
  h: 156,
  kids: [
    rowGround,
    { ...caption, id: 'lblTitle', text: '', x: 20, y: 12 },
    { ...cells, id: 'list', x: 20, y: 42, gap: 10 },
    {
      is: 'group',
      id: 'grpBtn',
      right: 16,
      y: 0,
      w: 150,
      h: 156,
      through: true,
      kids: [
        { ...value, id: 'lblNum', cx: 0, y: 34, w: 150, align: 'center' },
        { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '领取', cx: 0, y: 66, w: 128, h: 50 },
        { ...unlitDot, id: 'imgRed', right: 8, y: 62 },
      ],
    },
    { ...still, id: 'imgGet', src: 'bq_ylq_02_png', right: 36, cy: 0, visible: false },
  ],
} as const satisfies SkinData;

/**
 * The height of the picture, from which the tabs and the scroller are placed: tabs from 200 to
 * 246, tasks from 254. The time, the help button and the parts in `more` have fixed positions and
 * don't follow a change of it.
 */
const HEAD = 250;
/** Tabs and tasks below a picture. `more` are parts on the picture. */
const tasks = <const M extends readonly object[]>(head: string, below: string, foot: number, more: M) =>
  ({
    w: 640,
    h: 1104,
    kids: [
      fullGround(below),
      { ...still, src: head, w: 640, h: HEAD, cx: 0, y: 0 },
      { ...line, id: 'lblTime', text: '活动时间', x: 16, y: 98 },
      { is: 'ScaleButton', id: 'btnExplain', skin: help, label: '', right: 14, y: 94, w: 44, h: 45 },
      ...more,
      { is: 'list', id: 'listBtn', x: 12, y: HEAD - 50, layout: 'row', gap: 6, rowClass: 'BussinessDayBtnRender' },
      {
        is: 'scroller',
        cx: 0,
        w: 618,
        top: HEAD + 4,
        bottom: foot,
        horizontal: 'off',
        kids: [{ is: 'list', id: 'listContent', layout: 'column', gap: 6, rowClass: 'BusinessDayRender' }],
      },
    ],
  }) as const;

/**
 * `topDay` ends at 190, ten above the tabs. The tabs of the hall take 128, so the tasks scroll
 * between 254 and 976.
 */
export const ActivityBusinessDaySkin = tasks('rysb_bg_rw_jpg', 'rysb_bg_1_jpg', TABS, [
  {
    is: 'group',
    id: 'topDay',
    right: 14,
    y: 150,
    w: 290,
    h: 40,
    kids: [
      { ...well, ...whole },
      { ...line, id: 'lblDay', cx: 0, cy: 0, size: 17 },
    ],
  },
]) satisfies SkinData;
/**
 * The head picture comes first and the ground second. Both are strings, so the compiler doesn't
 * notice if they are swapped. The empty array means that nothing is added on the picture.
 */
export const ActivityFirstSnowTaskSkin = tasks('cx_hyt_bg_1_1_jpg', 'cx_hyt_bg_1_jpg', 6, []) satisfies SkinData;
export const ActivityFirstSpringSunTaskSkin = tasks('crrr_crdh_bg_jpg', 'crrr_crdh_bg_1_jpg', 6, []) satisfies SkinData;
export const ActivityXRTaskSkin = tasks('xrrw_bg_1_1_jpg', 'xrrw_bg_1_jpg', 6, []) satisfies SkinData;
