/*
 * Lays out the way to a banquet: the button in the house, the banquets to choose from, the choice
 * of dishes and seats, and the invitation of friends. Each popup scrolls a list whose `rowClass`
 * names the row, and the row skins stand near their popup. The house button has two looks in one
 * skin: the card of a running banquet starts hidden, and `btnOpen` overlaps its right part, so the
 * two exclude each other. In the card, the effect's 92 at scale 0.5 gives the 46 of the icon below
 * it, so both must change together.
 */
import type { SkinData } from '#engine';
import { nameLine, vipMark, vipNumber } from '#skin/common/players/marks';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { button, column, list, nothing, strip, ticks } from './parts.ts';

/** The banquet's button on the screen of the house. */
export const WedDinnerBtnSkin = {
  w: 162,
  h: 128,
  through: true,
  kids: [
    {
      is: 'group',
      id: 'grpIng',
      ...whole,
      visible: false,
      kids: [
        { ...well, ...whole },
        { is: 'group', id: 'grpIngEff', x: 8, y: 8, w: 92, h: 92, scale: 0.5, touch: false, touchKids: false },
        { is: 'image', id: 'imgIcon', x: 8, y: 8, w: 46, h: 46, touch: false },
        { ...caption, text: '正在进行：', x: 60, y: 8, size: 16, touch: false },
        { is: 'image', id: 'imgName', x: 58, y: 28, w: 98, h: 30, touch: false },
        { ...caption, text: '开始倒计时:', x: 0, y: 66, w: 162, size: 16, align: 'center', touch: false },
        { ...onPicture, id: 'lblTime', x: 0, y: 92, w: 162, size: 18, align: 'center', color: COLOR.time, touch: false },
      ],
    },
    { is: 'group', id: 'grpEff', right: 0, y: 0, w: 92, h: 92, touch: false, touchKids: false },
    { is: 'ScaleButton', id: 'btnOpen', skin: { kids: [{ is: 'image', src: 'xw_btn_zkyh_png', pw: 100, ph: 100 }] }, right: 0, y: 0, w: 92, h: 92 },
  ],
} as const satisfies SkinData;

// ---- the banquets to choose from ----

export const WedNewDinnerOpenSkin = {
  w: 568,
  h: 780,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 568, h: 780 },
    { is: 'ScaleButton', id: 'btnHelp', skin: 'Button18Skin', label: '', x: 28, y: 78, scale: 0.7 },
    { ...value, id: 'lblCount', right: 34, y: 88 },
    { ...column, id: 'scroller', x: 22, y: 124, w: 524, h: 622, kids: [{ ...list, rowClass: 'WedNewFoodRender' }] },
    { is: 'WedChangeJiRwdView', id: 'rwdView', visible: false },
  ],
} as const satisfies SkinData;

/**
 * The rewards scroll sideways inside a list that scrolls down, so `vertical: 'off'` keeps the two
 * directions apart. Three rewards take 3 * 90 + 2 * 8 = 286 of the 320, so a fourth is cut off at
 * the edge and shows that there is more. `grpLink` is larger than its text to give the finger a
 * wider target.
 */
export const WedNewFoodRenderSkin = {
  w: 524,
  h: 204,
  kids: [
    rowGround,
    { is: 'image', id: 'imgName', x: 16, y: 14, w: 140, h: 40 },
    { ...value, id: 'lblMax', x: 170, y: 24, size: 18 },
    { ...value, id: 'lblTime', right: 18, y: 24, size: 18 },
    {
      is: 'scroller',
      x: 16,
      y: 64,
      w: 320,
      h: 120,
      vertical: 'off',
      kids: [{ is: 'list', id: 'listFood', layout: 'row', gap: 8, rowClass: 'WedOpenRwdRender' }],
    },
    { ...button, id: 'btnOpen', label: '召开宴会', right: 16, y: 76 },
    {
      is: 'group',
      id: 'grpLink',
      right: 40,
      y: 146,
      w: 106,
      h: 34,
      kids: [{ ...value, id: 'lblLink', text: '场景奖励', cx: 0, cy: 0, size: 18, color: COLOR.good, underline: true }],
    },
  ],
} as const satisfies SkinData;

/**
 * The badge stands out by 2 at the top right corner. Its touch is off, so it doesn't keep a tap
 * from the item below.
 */
export const WedOpenRwdRenderSkin = {
  w: 90,
  h: 110,
  kids: [
    { is: 'GridItemView', id: 'item' },
    {
      is: 'group',
      id: 'grpCount',
      right: -2,
      y: -2,
      w: 30,
      h: 30,
      touch: false,
      kids: [
        { is: 'image', src: 'icn_yd_png', ...whole },
        { ...onPicture, id: 'lblCount', cx: 0, cy: 0, size: 16 },
      ],
    },
  ],
} as const satisfies SkinData;

/** The bubble over the list of banquets, with the rewards for everybody in the house. */
export const WedChangeJiRwdSkin = {
  h: 110,
  touch: false,
  touchKids: false,
  kids: [{ is: 'image', id: 'imgBg', src: 'tips_bg_01_png', grid: [50, 30, 275, 248], w: 200, h: 110 }, ticks({ x: 14, y: 14, layout: 'column' })],
} as const satisfies SkinData;

// ---- dishes and guests ----

export const WedNewFoodInfoSkin = {
  w: 568,
  h: 900,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 568, h: 900 },
    strip('listHost', '主人奖励', 82),
    strip('listGuest', '客人奖励', 198),
    {
      is: 'group',
      x: 22,
      y: 314,
      w: 524,
      h: 160,
      kids: [
        { ...well, ...whole },
        { ...caption, text: '特邀客人', cx: 0, y: 8, size: 18 },
        { is: 'group', id: 'grpSeats', cx: 0, y: 36, h: 118 },
      ],
    },
    { ...value, id: 'lblNeed', x: 30, y: 486, size: 18 },
    { ...value, id: 'lblCount', right: 30, y: 486, size: 18 },
    {
      ...column,
      id: 'scroller',
      x: 22,
      y: 514,
      w: 524,
      h: 282,
      kids: [{ is: 'list', id: 'list', layout: 'tile', columns: 2, gap: [4, 4], rowClass: 'WedFoodChangeRender' }],
    },
    { ...nothing, id: 'lblNone', text: '暂无可用菜肴', cx: 0, y: 640 },
    { ...button, id: 'btnOneKey', label: '一键召开', x: 86, y: 808 },
    { ...button, id: 'btnOpen', label: '召开宴会', x: 328, y: 808 },
  ],
} as const satisfies SkinData;

/**
 * Shared by the rows for dishes and for guests. It is centred by `cy`, so it suits their different
 * heights, 116 and 126.
 */
const tick = { is: 'checkBox', id: 'checkBox', skin: 'CheckBoxSkin', label: '', right: 12, cy: 0, w: 47, h: 46 } as const;
/**
 * Two columns with the gap of 4 fill the scroller exactly: 2 * 260 + 4 = 524. The tick moves to
 * `right: 6` because the row is narrow: it then starts at 260 - 6 - 47 = 207, which leaves 11
 * after the name's end at 112 + 84 = 196. Longer names wrap instead of running under it.
 */
export const WedFoodChangeRenderSkin = {
  w: 260,
  h: 116,
  kids: [
    rowGround,
    { is: 'GridItemView', id: 'item', x: 12, y: 14 },
    { ...caption, id: 'lblName', x: 112, cy: 0, w: 84, size: 18, wrap: true },
    { ...tick, right: 6 },
  ],
} as const satisfies SkinData;

/** A seat for a special guest. */
export const WedDinnerRoleSkin = {
  w: 90,
  h: 118,
  kids: [
    { is: 'DressfaceView', id: 'boxFace', cx: 0, y: 2, scale: 0.84, touch: false, touchKids: false },
    { is: 'image', id: 'imgAdd', src: 'zd_icn_jia_png', cx: 0, y: 24, w: 40, h: 40 },
    { is: 'image', id: 'imgNone', src: 'syxw_txt_kw_png', cx: 0, y: 28, w: 60, h: 28, touch: false },
    { is: 'image', id: 'imgChange', src: 'syxw_icn_qh_png', right: 0, y: 0, w: 34, h: 34 },
    { ...onPicture, id: 'lblName', x: 0, y: 92, w: 90, size: 16, align: 'center', touch: false },
  ],
} as const satisfies SkinData;

/**
 * `grpCount` is held at its right edge, so a longer number pushes the caption to the left and not
 * out of the popup. The text for an empty list lies inside the list's area, y 130 to 650, and must
 * not be shown together with rows. `imgName` has no picture until one is set for the banquet.
 */
export const WedVisitorSkin = {
  w: 568,
  h: 780,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 568, h: 780 },
    { is: 'image', id: 'imgName', x: 32, y: 82, w: 140, h: 40 },
    {
      is: 'group',
      id: 'grpCount',
      right: 34,
      y: 92,
      layout: 'row',
      kids: [
        { ...caption, text: '已邀请：' },
        { ...value, id: 'lblCount' },
      ],
    },
    { ...column, id: 'scroller', x: 22, y: 130, w: 524, h: 520, kids: [{ ...list, rowClass: 'WedVisitorRender', virtual: true }] },
    { ...nothing, id: 'lblNone', text: '暂无可邀请的好友', cx: 0, y: 370 },
    { ...value, id: 'lblHint', x: 22, y: 660, w: 524, size: 18, align: 'center', color: COLOR.highlight },
    { ...button, id: 'btnOneKey', label: '一键邀请', cx: 0, y: 690 },
  ],
} as const satisfies SkinData;

/**
 * Values stand 88 after their captions, 124 to 212. Four characters of size 18 take 72, so a
 * longer caption would soon run into its value.
 */
const fact = { ...value, size: 18 } as const;
/**
 * `x`, `y` and `kids` follow the spread of `nameLine` and so win over its own. The tick is used
 * unchanged and starts at 524 - 12 - 47 = 465, which leaves the guild's name 253 from x 212. The
 * label has no width or wrapping here, so a longer name would run under the tick.
 */
export const WedVisitorRenderSkin = {
  w: 524,
  h: 126,
  kids: [
    rowGround,
    { is: 'DressfaceView', id: 'boxFace', x: 14, y: 20 },
    {
      ...nameLine,
      x: 124,
      y: 14,
      kids: [
        { ...caption, id: 'lblName', size: 22 },
        { ...vipMark, id: 'vip_bg' },
        { ...vipNumber, id: 'fntVip' },
        { is: 'image', id: 'imgWed', src: 'gz_icn_jh_png', w: 26, h: 26 },
      ],
    },
    { ...caption, text: '勇者等级:', x: 124, y: 50, size: 18 },
    { ...fact, id: 'lblLvl', x: 212, y: 50 },
    { ...caption, text: '勇者公会:', x: 124, y: 82, size: 18 },
    { ...fact, id: 'lblGuild', x: 212, y: 82 },
    tick,
  ],
} as const satisfies SkinData;
