/*
 * Describes the pages, popups and rows of several paid or level-based reward offers as plain data:
 * nested `kids` with positions, sizes, pictures and ids. The builders `purchase`, `time` and
 * `bonus` take a place, some also further kids, and return a group, so pages that share a piece
 * also share its ids, such as `btnBuy` or `fntPrice`. The `const` type parameters and `as const`
 * keep those ids as literal types, while `satisfies SkinData` checks the shape without widening
 * it. Rows are tied to their lists by name: the `rowClass` 'ActivityLevelRender' goes with
 * `ActivityLevelRenderSkin`. The page with two tracks depends on shared sizes, since it overlays
 * two separate scrollers that must line up.
 */
import type { SkinData } from '#engine';
import { fixedArea, panelRows } from '#skin/activity/panels';
import { claimButton, claimedStamp, rewardCells } from '#skin/activity/rows';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { purchasedGoods } from '#skin/common/costs/parts';

/**
 * Base of the small texts on these pages. Spread it first and put `id`, `text` or `color` after
 * it, because later keys win.
 */
const line = { ...onPicture, size: 18 } as const;
/**
 * Bitmap digits for prices and amounts; the font must contain each character that is put into such
 * a label.
 */
const figure = { is: 'bitmapLabel', font: 'mrlb_numb_fnt' } as const;
/**
 * Size of both the purchase group and the button in it. `purchase` spreads it after `place`, so a
 * caller can set the position but not the size.
 */
const BUY = { w: 200, h: 66 } as const;

/** The button that buys, with the price on it. */
const purchase = <const M extends readonly object[]>(place: object, more: M) =>
  ({
    is: 'group',
    ...place,
    ...BUY,
    through: true,
    kids: [
      { is: 'ScaleButton', id: 'btnBuy', skin: 'Button1Skin', label: '', ...BUY },
      { is: 'group', id: 'grpPrice', ...whole, touch: false, touchKids: false, kids: [{ ...figure, id: 'fntPrice', cx: 0, cy: -3 }] },
      ...more,
    ],
  }) as const;
/**
 * Here `place` comes after the size and may override it. At `right: -6` the middle of the 260 wide
 * group lies 130 - 6 = 124 from the page's edge, the same as that of a 200 wide purchase button at
 * `right: 24` (24 + 100), so the time stands centred under the button.
 */
const time = <const P extends object>(place: P) =>
  ({ is: 'group', id: 'grpTime', w: 260, h: 26, ...place, kids: [{ ...line, id: 'lblTime', cx: 0, cy: 0 }] }) as const;

/** The bonus that a mail brings after the purchase. */
const bonus = <const M extends readonly object[]>(place: object, more: M) =>
  ({
    is: 'group',
    ...place,
    w: 340,
    h: 66,
    kids: [
      {
        is: 'group',
        id: 'grpExtra',
        h: 36,
        layout: 'row',
        gap: 6,
        valign: 'middle',
        kids: [
          { ...onPicture, text: '购买立得', size: 24, bold: true, color: COLOR.caption },
          { ...figure, id: 'fntExtra' },
          { is: 'image', src: 'itemIcon_1_png', w: 32, h: 32 },
        ],
      },
      {
        is: 'group',
        id: 'grpMail',
        y: 40,
        h: 24,
        layout: 'row',
        gap: 0,
        kids: [
          { ...line, id: 'lblExtraValue', color: COLOR.highlight },
          { ...line, text: '钻石将通过邮件发放' },
        ],
      },
      ...more,
    ],
  }) as const;

/**
 * `fntExtrahw` and `fntPricehw` are second figures that start hidden. `fntPricehw` has exactly the
 * place of `fntPrice`, so showing both would print one number over the other. The button ends at
 * 168 + 66 = 234, the time runs from 238 to 264, and the rows begin at 270; moving one of them
 * means moving those below it.
 */
export const ActivityInvestGiftSkin = {
  w: 640,
  h: 902,
  kids: [
    fixedArea([{ is: 'image', id: 'imgBg', src: 'czxg_bg1_png', w: 640, h: 1280 }]),
    bonus({ x: 24, y: 176 }, [{ ...figure, id: 'fntExtrahw', x: 108, y: 4, visible: false }]),
    purchase({ right: 24, y: 168 }, [{ ...figure, id: 'fntPricehw', cx: 0, cy: -3, touch: false, visible: false }]),
    time({ right: -6, y: 238 }),
    panelRows(270, {}),
  ],
} as const satisfies SkinData;

/**
 * One ground for both kinds of row below, though they differ in height; `id` and `src` come last
 * so that they override what `rowGround` brings.
 */
const artRow = { ...rowGround, id: 'imgBg', src: 'czxg_panel_01_png' } as const;

/**
 * The left column ends at 14 + 110 = 124, and the reward cells start 10 further right. Button and
 * stamp share `cy: 0`, so the stamp appears at the height where the button was.
 */
export const ActivityLevelInvestRenderSkin = {
  w: 618,
  h: 132,
  kids: [
    artRow,
    {
      is: 'group',
      x: 14,
      cy: 0,
      w: 110,
      layout: 'column',
      align: 'center',
      gap: 6,
      kids: [
        { ...caption, id: 'lblLimit', text: '50', size: 26, bold: true },
        { is: 'image', src: 'czxg_txt_jl_png' },
      ],
    },
    { ...rewardCells, x: 134, y: 16 },
    { ...claimButton, cy: 0 },
    { ...claimedStamp, cy: 0 },
  ],
} as const satisfies SkinData;

/**
 * This row is 28 higher than the 132 of the level row, to make room for the line with the gift's
 * value, which ends at 10 + 32 = 42, just above the cells at 46. Half of the 28 is the `cy: 14` of
 * button and stamp: their middle is at 80 + 14 = 94 and so stays 66 above the bottom edge, as in
 * the lower row.
 */
export const ActivityDayInvestRenderSkin = {
  w: 618,
  h: 160,
  kids: [
    artRow,
    {
      is: 'group',
      x: 20,
      y: 10,
      h: 32,
      layout: 'row',
      gap: 6,
      valign: 'middle',
      kids: [
        { is: 'image', src: 'czxg_txt_jz_png' },
        { ...value, id: 'lblGiftValue', text: '0000', size: 24, bold: true, color: COLOR.highlight },
        { is: 'image', src: 'czxg_txt_zs_png' },
      ],
    },
    { ...rewardCells, y: 46 },
    { ...claimButton, cy: 14 },
    { ...claimedStamp, cy: 14 },
    { ...value, id: 'lblLimit', right: 20, y: 16, size: 18 },
  ],
} as const satisfies SkinData;

// ---- two tracks by level ----

const ROW = { w: 618, h: 116 } as const;
/** Width of the free track. Right of it follow the column of levels, `PASS` wide, and from `PAID` on the paid track. */
const FREE = 132;
/**
 * Also the width of the pieces in the column of levels and of their clip rectangles, so a change
 * here moves the whole paid track.
 */
const PASS = 100;
/**
 * 132 + 100 = 232, which leaves 618 - 232 = 386 of the row for paid rewards and the claim button.
 */
const PAID = FREE + PASS;

/**
 * Headings of the three columns. Their `x` counts from the row's left edge, so they build on
 * `FREE` and `PAID` and follow when a track changes width.
 */
const track = { ...onPicture, size: 22, bold: true, color: COLOR.caption, y: 8 } as const;
/**
 * Shared by the list of rows and the list of levels. The gap is left to each user, because the two
 * need different ones.
 */
const list = { is: 'list', layout: 'column' } as const;
/**
 * Upper edge of both scrollers, 6 below the heading, which ends at 258 + 40 = 298. They must start
 * and end alike, or the levels would slip against the rows.
 */
const TOP = 304;

/**
 * Two scrollers lie over each other here: the rows, and the narrow column of levels in the gap
 * between the tracks. The column's `x` adds 11, the margin of a centred 618 wide row on a 640 wide
 * page. A row takes 116 plus a gap of 3, a level piece takes 119 with no gap, so equal scroll
 * offsets keep both in step. The column ignores touches, which leaves dragging to the rows
 * beneath. Its 28 of padding makes room for the first label, which stands 12 above its piece.
 */
export const ActivityLevelInvestSkin = {
  w: 640,
  h: 902,
  kids: [
    fixedArea([{ is: 'image', id: 'imgBg', src: 'xslb_bg_tzjj_1_jpg', w: 640, h: 1280 }]),
    bonus({ x: 24, y: 160 }, []),
    purchase({ right: 24, y: 152 }, []),
    time({ right: -6, y: 222 }),
    { ...line, id: 'lbl_qq', text: '适度游戏，理性消费', x: 24, y: 232, visible: false },
    {
      is: 'group',
      cx: 0,
      y: 258,
      w: ROW.w,
      h: 40,
      kids: [
        { ...well, ...whole },
        { ...track, text: '免费', x: 42 },
        { ...track, text: '等级', x: FREE + 28 },
        { ...track, text: '投资奖励', x: PAID + 70 },
      ],
    },
    { is: 'scroller', id: 'scroller', cx: 0, w: ROW.w, top: TOP, bottom: 7, horizontal: 'off', kids: [{ ...list, id: 'list', gap: 3 }] },
    {
      is: 'group',
      x: 11 + FREE,
      w: PASS,
      top: TOP,
      bottom: 7,
      touch: false,
      touchKids: false,
      kids: [{ is: 'scroller', id: 'passScroller', ...whole, horizontal: 'off', kids: [{ ...list, id: 'lstPass', gap: 0, padding: [28, 0, 0, 0] }] }],
    },
  ],
} as const satisfies SkinData;

/**
 * Ground of one track, stretched over the row's height. The two uses end at `FREE` and begin at
 * `PAID`, so the 100 between them stays open for the levels.
 */
const half = { is: 'image', src: 'czxg_panel_001_png', grid: [20, 20, 80, 60], top: 0, bottom: 0, touch: false } as const;
/**
 * Mark over rewards already taken, hidden at first. It ignores touches, so the reward cell below
 * can still be tapped.
 */
const taken = { is: 'image', src: 'bq_ylq04_png', cy: 0, w: 80, h: 56, touch: false, visible: false } as const;

/**
 * The free mark spans 26 to 106, centred in the 132 wide track. In the paid track, cells of 84
 * with gaps of 4 at scale 0.9 start at 244; three of them reach 478 and clear the button at 498, a
 * fourth would not. `btn` and `imgHas` differ in width but share the middle at 554, so either can
 * take the other's place.
 */
export const ActivityLevelInvestRender1Skin = {
  ...ROW,
  kids: [
    { ...half, left: 0, w: FREE },
    { ...half, src: 'czxg_panel_002_png', left: PAID, right: 0 },
    { is: 'list', id: 'lstCRwd', x: 26, y: 12, scale: 0.9, layout: 'row', gap: 4, rowClass: 'GridTipsItemView' },
    { is: 'list', id: 'lstSRwd', x: PAID + 12, y: 12, scale: 0.9, layout: 'row', gap: 4, rowClass: 'ActivityLevelInvestItemRender' },
    { is: 'ScaleButton', id: 'btn', skin: 'Button3Skin', label: '领取', right: 8, cy: 0, w: 112, h: 48 },
    { is: 'image', id: 'imgHas', src: 'bq_ylq_02_png', right: 12, cy: 0, w: 104, h: 64, touch: false, visible: false },
    { ...taken, id: 'imgCHas', x: 26 },
    { ...taken, id: 'imgSHas', x: PAID + 60 },
  ],
} as const satisfies SkinData;

/**
 * Its width of 84 decides how many paid rewards fit beside the button. The lock sits in the upper
 * right corner and lets taps through to the item.
 */
export const ActivityLevelInvestItemRenderSkin = {
  w: 84,
  h: 100,
  kids: [
    { is: 'GridTipsItemView', id: 'itemView', skin: 'GridItemSkin' },
    { is: 'image', id: 'imgLock', src: 'main_btn_suo_png', x: 52, y: 2, w: 30, h: 30, touch: false },
  ],
} as const satisfies SkinData;

/** The column's ground, and the part of it that is filled from above. */
const bar = <const I extends string, const R extends string>(h: number, id: I, clip: R) =>
  [
    { is: 'image', src: 'common_bar_v_01_png', cx: 0, w: 14, y: 0, h, grid: [4, 10, 6, 60] },
    { is: 'rect', id, cx: 0, y: 0, w: 6, h, color: COLOR.good },
    { is: 'rect', id: clip, x: 0, y: 0, w: PASS, h },
  ] as const;
/**
 * Labels of the level pieces. At `y: -12` a label straddles the joint with the piece above. The
 * last piece has no successor, so it carries `lblValue0` at 106, about where a next label would
 * fall (119 - 12 = 107), and its box is 140 high to hold it. The three boxes share one skin, which
 * is why `bar` takes separate ids for fill and clip.
 */
const level = { ...onPicture, cx: 0, size: 20, bold: true, color: COLOR.highlight } as const;

/** Each piece leads from one level to the next; the last one names both. */
export const ActivityLevelInvestPassRenderSkin = {
  w: PASS,
  h: 119,
  kids: [
    { is: 'group', id: 'boxStart', w: PASS, h: 30, kids: bar(30, 'boxMask0', 'rectMask0') },
    { is: 'group', id: 'boxPross', w: PASS, h: 119, kids: [...bar(119, 'boxMask1', 'rectMask1'), { ...level, id: 'lblValue1', y: -12 }] },
    {
      is: 'group',
      id: 'boxEnd',
      w: PASS,
      h: 140,
      kids: [...bar(119, 'boxMask2', 'rectMask2'), { ...level, id: 'lblValue2', y: -12 }, { ...level, id: 'lblValue0', y: 106 }],
    },
  ],
} as const satisfies SkinData;

/**
 * Takes the same `purchase` group as the pages, so `btnBuy` and `fntPrice` keep their ids in the
 * popup. The button ends at 452 + 66 = 518, inside the 560 high ground.
 */
export const ActivityLevelInvestBuySkin = {
  w: 546,
  h: 560,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '等级投资', ...whole },
    { ...value, id: 'txtTips', cx: 0, y: 90, size: 20 },
    ...purchasedGoods,
    purchase({ cx: 0, y: 452 }, []),
  ],
} as const satisfies SkinData;

// ---- a reward for each level ----

export const ActivityPlayerLvlSkin = {
  w: 620,
  h: 902,
  kids: [
    { is: 'ActivityDes2View', id: 'desView', skin: 'ActivityDes2Skin', banner: 'activity_banner_djjl_jpg', linkVisible: 'false' },
    panelRows(234, { rowClass: 'ActivityLevelRender' }),
  ],
} as const satisfies SkinData;

/**
 * The icon (14 + 48) and the title plate (8 + 54) share the middle at 62. The icon reaches down to
 * 94 and the plate starts at 84, so the plate must come later in `kids` to lie over the icon's
 * lower edge.
 */
export const ActivityLevelRenderSkin = {
  w: 618,
  h: 132,
  kids: [
    { ...rowGround, id: 'imgBg', src: 'activity_frameBg_0_jpg' },
    { is: 'image', src: 'hddt_icn_qz_png', x: 14, cy: -14, w: 96, h: 84, touch: false },
    { is: 'image', src: 'djjl_txt_lb_png', x: 28, y: 32, touch: false },
    {
      is: 'group',
      x: 8,
      y: 84,
      w: 108,
      h: 34,
      kids: [
        { is: 'image', src: 'activity_bg_qzhd_png', ...whole },
        { ...onPicture, id: 'lblTitle', text: '50级', cx: 0, cy: 0, bold: true },
      ],
    },
    { is: 'list', id: 'listrwd', x: 130, y: 16, layout: 'row', gap: 10, rowClass: 'GridTipsItemView' },
    { ...claimButton, cy: 0 },
    { ...claimedStamp, cy: 0 },
  ],
} as const satisfies SkinData;
