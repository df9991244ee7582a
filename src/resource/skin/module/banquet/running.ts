/*
 * Describes the popups of a wedding banquet as static data: watching, being invited, opening and
 * running one, choosing dishes, the help pages and the news of gifts. Each skin lists its items
 * from back to front, so the popup background comes first. Items that code must reach carry an id,
 * while plain captions have their text here and no id. The two skins for opening and running a
 * banquet share the items in table, so a change there moves both. The satisfies clause checks the
 * shape against SkinData and still keeps the literal ids in the type.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { button, column, list, nothing, strip, ticks } from './parts.ts';

/**
 * Has an id but no place, so each skin adds x and y. The id is fixed, so use it once in a skin.
 */
const time = { ...value, id: 'lblTime', color: COLOR.time } as const;
/**
 * Centred across the popup. A skin gives y, and may give a new height after the spread, as
 * WedDinnerOpeningSkin does with 56 in place of 60.
 */
const call = { ...button, id: 'btnCall', label: '召集客人', cx: 0 } as const;

/**
 * The blocks are stacked by hand, so a change in height must be carried down. A strip is 112 high:
 * the first runs from 128 to 240, and the next panel starts at 244 and ends at 326. The two reward
 * rows start at 248, and their icons of 34 with a gap of 8 end at 324, just inside that panel. The
 * seats end at 720 within a panel that ends at 728.
 */
export const WedDinnerLookingSkin = {
  w: 568,
  h: 852,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 568, h: 852 },
    { is: 'image', id: 'imgName', x: 32, y: 82, w: 140, h: 40 },
    { ...caption, text: '剩余时间：', x: 330, y: 92 },
    { ...time, x: 430, y: 92 },
    strip('listFood', '宴会菜肴', 128),
    { ...well, x: 22, y: 244, w: 524, h: 82 },
    { ...caption, id: 'lblTitle1', text: '全员欢聚', x: 36, y: 274, size: 18 },
    ticks({ x: 130, y: 248, layout: 'column' }),
    strip('listHost', '主人奖励', 332),
    strip('listGuest', '客人奖励', 448),
    { ...well, x: 22, y: 564, w: 524, h: 164 },
    { ...caption, id: 'lblTitle2', text: '特邀客人', cx: 0, y: 574, size: 18 },
    { is: 'group', id: 'grpSeats', cx: 0, y: 602, h: 118 },
    { ...call, y: 750 },
  ],
} as const satisfies SkinData;

/**
 * lblDes has a width of 440 and wraps, so it grows downwards from y 96 towards the button at 238.
 * A long message has about 140 of height before it meets the button.
 */
export const WedDinnerYaoQingSkin = {
  w: 539,
  h: 330,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '宴会邀请', w: 539, h: 330 },
    { ...value, id: 'lblDes', cx: 0, y: 96, w: 440, size: 22, align: 'center', lineSpacing: 10, wrap: true },
    { ...button, id: 'btnGo', label: '前往', cx: 0, y: 238 },
  ],
} as const satisfies SkinData;

// ---- where the dishes make the banquet ----

/** The level of the banquet, its rewards, and the seats at both sides of the table. */
const table = [
  { is: 'image', id: 'imgIcon', cx: 0, y: 92, w: 84, h: 84 },
  { is: 'image', id: 'imgName', cx: 0, y: 180, w: 140, h: 40 },
  { is: 'group', id: 'grpLeft', x: 34, y: 92, w: 90 },
  { is: 'group', id: 'grpRight', right: 34, y: 92, w: 90 },
  { ...value, id: 'lblLong', cx: 0, y: 228, size: 18 },
  { is: 'image', id: 'imgFood', src: 'food_3_png', cx: 0, y: 256, w: 150, h: 112 },
  { ...caption, text: '菜肴数量', x: 176, y: 384, size: 18 },
  { ...value, id: 'lblNum', x: 262, y: 384, size: 18 },
  { ...caption, text: '美味评分', x: 304, y: 384, size: 18 },
  { ...value, id: 'lblScore', x: 390, y: 384, size: 18 },
  { ...well, x: 140, y: 416, w: 288, h: 88 },
  ticks({ cx: 0, y: 422, layout: 'column' }),
] as const;

/**
 * table ends with a panel down to 504, so the strips start at 516 and 632 and end at 744, above
 * the buttons at 752. The buttons are 154 wide and leave 86 free at either side: 86 on the left,
 * and 568 - (328 + 154) = 86 on the right.
 */
export const WedDinnerOpenSkin = {
  w: 568,
  h: 840,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 568, h: 840 },
    ...table,
    strip('listHost', '主人奖励', 516),
    strip('listGuest', '客人奖励', 632),
    { ...button, id: 'btnFood', label: '管理菜肴', x: 86, y: 752 },
    { ...button, id: 'btnOpen', label: '召开宴会', x: 328, y: 752 },
  ],
} as const satisfies SkinData;

/**
 * Has the same body as WedDinnerOpenSkin down to 744, then the time left and one button instead of
 * two. The popup is 20 higher, and the button is cut to 56 so that it ends at 832, below the line
 * with the time.
 */
export const WedDinnerOpeningSkin = {
  w: 568,
  h: 860,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 568, h: 860 },
    ...table,
    strip('listHost', '主人奖励', 516),
    strip('listGuest', '客人奖励', 632),
    { ...caption, text: '剩余时间：', x: 186, y: 750, size: 18 },
    { ...time, x: 278, y: 750, size: 18 },
    { ...call, y: 776, h: 56 },
  ],
} as const satisfies SkinData;

/** A guest in a list. */
export const WedDinnerRoleRenderSkin = { w: 90, h: 118, kids: [{ is: 'WedDinnerRoleView', id: 'role' }] } as const satisfies SkinData;

/**
 * The scroller shows four rows almost exactly: 4 * 124 for WedFoodRenderSkin plus 3 gaps of 4 is
 * 508, in a height of 510. The spread list brings the id 'list', so only rowClass is added.
 * lblNone comes after the scroller and lies over its middle, so it must be hidden while there are
 * dishes.
 */
export const WedManageFoodSkin = {
  w: 568,
  h: 800,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 568, h: 800 },
    { ...column, id: 'scroller', x: 22, y: 84, w: 524, h: 510, kids: [{ ...list, rowClass: 'WedFoodRender' }] },
    { ...nothing, id: 'lblNone', text: '暂无可用菜肴', cx: 0, y: 320 },
    { ...caption, text: '宴会等级：', x: 32, y: 608 },
    { is: 'image', id: 'imgName', x: 130, y: 598, w: 140, h: 40 },
    { ...caption, text: '已放入菜肴：', x: 310, y: 608 },
    { ...value, id: 'lblCount', x: 430, y: 608 },
    { ...caption, text: '美味评分：', x: 310, y: 640 },
    { ...value, id: 'lblScore', x: 410, y: 640 },
    { ...value, id: 'lblHint', x: 22, y: 674, w: 524, size: 18, align: 'center', color: COLOR.highlight },
    { ...button, id: 'btnOneKey', label: '一键放入', cx: 0, y: 706 },
  ],
} as const satisfies SkinData;

/**
 * The width of 524 equals that of the scroller in WedManageFoodSkin, so change both together. The
 * check box has an empty label and is anchored to the right edge, where it takes the span from 461
 * to 508.
 */
export const WedFoodRenderSkin = {
  w: 524,
  h: 124,
  kids: [
    rowGround,
    { is: 'GridItemView', id: 'item', x: 16, y: 12 },
    { is: 'image', src: 'hp_icn_jt_png', x: 122, y: 40, w: 44, h: 34 },
    { is: 'GridItemView', id: 'itemReward', x: 182, y: 12 },
    { ...caption, text: '美味评分', x: 300, y: 36, size: 18 },
    { ...value, id: 'lblScore', x: 300, y: 64 },
    { is: 'checkBox', id: 'checkBox', skin: 'CheckBoxSkin', label: '', right: 16, cy: 0, w: 47, h: 46 },
  ],
} as const satisfies SkinData;

// ---- the house's help, its first furniture, and news of gifts ----

export const WedExplainSkin = {
  w: 546,
  h: 620,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 546, h: 620 },
    {
      is: 'scroller',
      id: 'scroller',
      x: 22,
      y: 84,
      w: 502,
      h: 450,
      vertical: 'off',
      bounce: false,
      kids: [{ is: 'list', id: 'list', layout: 'row', gap: 3.5, rowClass: 'wedExplainRender' }],
    },
    { is: 'group', id: 'grpDots', cx: 0, y: 544, layout: 'row', gap: 4 },
  ],
} as const satisfies SkinData;

/**
 * Has no y and no id, since the three lines of a help page differ only in those.
 */
const words = { ...onPicture, x: 24, w: 454, size: 20, align: 'center', wrap: true, lineSpacing: 6 } as const;
/**
 * A page has the size of the scroller in WedExplainSkin, 502 by 450, so one page fills the view
 * and the next starts 505.5 further on. The dark band covers the lowest 130, from y 320, and must
 * stay behind the three lines at 330, 366 and 402 to keep them readable. Lines that wrap would run
 * into each other, as they are only 36 apart.
 */
export const wedExplainRenderSkin = {
  w: 502,
  h: 450,
  touch: false,
  kids: [
    { is: 'image', id: 'imgBg', ...whole },
    { is: 'rect', color: COLOR.ink, alpha: 0.6, left: 0, right: 0, bottom: 0, h: 130 },
    { ...words, id: 'lbl0', y: 330 },
    { ...words, id: 'lbl1', y: 366 },
    { ...words, id: 'lbl2', y: 402 },
  ],
} as const satisfies SkinData;

/**
 * The list has no scroller and is centred, so it grows to both sides. Three items take 3 * 160 + 2
 * * 10 = 500 of the 600, and a fourth would make it 670, wider than the popup.
 */
export const WedShowEffSkin = {
  w: 600,
  h: 330,
  kids: [
    { is: 'image', src: 'tips_bg_01_png', ...whole, grid: [50, 30, 275, 248] },
    { is: 'image', id: 'imgTitle', src: 'xb_title_gxhd_png', cx: 0, y: 24 },
    { is: 'list', id: 'list', cx: 0, y: 86, layout: 'row', gap: 10, rowClass: 'WedShowEffRender' },
    { is: 'image', id: 'imgClose', src: 'common_txt_djgb_png', cx: 0, bottom: 16 },
  ],
} as const satisfies SkinData;

/**
 * Its width and height are relied on by WedShowEffSkin, where the list starts at y 86 and so ends
 * at 272, above the closing text.
 */
export const WedShowEffRenderSkin = {
  w: 160,
  h: 186,
  kids: [
    { ...well, ...whole },
    { is: 'image', id: 'imgIcon', cx: 0, y: 10, w: 134, h: 134 },
    { ...onPicture, id: 'lblName', cx: 0, y: 154, size: 18 },
  ],
} as const satisfies SkinData;
