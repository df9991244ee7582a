/*
 * Lays out a daily recharge dialog, a hub with three tabs, the pages sized for that hub, the rows
 * of their lists and a popup that previews prizes. The hub keeps an empty group, `stackView`, of
 * the same 591 by 800 as `pageSize`, so a page fills it without scaling. Each page puts a banner
 * on top and a list from 254 down; `rows` makes that list, and its `rowClass` names the class of
 * the rows. `tierPage` builds the two pages that differ just in picture, words and row class.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, redDot, value, well } from '#skin/common/pieces';
import { cells, inLine } from '#skin/common/costs/parts';
import { goal } from '#skin/common/rewards/rechargeTiers';
import { claimButton, closeButton, rewards, stamp, tierRow, timeLeft, total } from './parts.ts';

/**
 * A step of 236 with a width of 230 leaves 6 between tabs. The second one ends at 236 + 230 = 466,
 * which in a bar at x 39 leaves 39 on the right of the 544 wide dialog too.
 */
const tierTab = (tag: number, label: string) => ({ is: 'TabBtn', skin: 'TabBtn7Skin', tag, label, x: tag * 236, w: 230, h: 46 }) as const;

/**
 * The red dots are not inside the tab bar, so they don't follow it. Each starts 17 left of its
 * tab's right edge: 39 + 230 - 17 = 252 and 39 + 466 - 17 = 488. Change them along with `tierTab`
 * or the bar's x.
 */
export const DayRechargeSkin = {
  w: 544,
  h: 690,
  kids: [
    { is: 'image', src: '2ji_bg01_png', w: 544, h: 690, grid: [92, 80, 370, 350] },
    { is: 'image', src: 'jrhl_title_jrlc_png', cx: 0, y: 21 },
    { ...closeButton, right: 24 },
    { is: 'image', id: 'img_tile', src: 'jrhl_xc_01_jpg', x: 22, y: 84, w: 500, h: 240 },
    { ...onPicture, text: '每日充值\n天天有礼', x: 44, y: 130, size: 38, bold: true, color: COLOR.caption, stroke: 3, lineSpacing: 10 },
    { ...timeLeft, x: 44, y: 284 },
    { is: 'TabBar', id: 'tabBtn', x: 39, y: 340, h: 46, kids: [tierTab(0, '任意充值'), tierTab(1, '')] },
    { ...redDot, id: 'img_red0', x: 252, y: 334 },
    { ...redDot, id: 'img_red1', x: 488, y: 334 },
    { ...well, x: 22, y: 394, w: 500, h: 140 },
    { ...cells, id: 'rewardList', cx: 0, y: 412, h: 90 },
    { ...value, id: 'txtRecharge', cx: 0, y: 554 },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button1Skin', cx: 0, bottom: 32, w: 200, h: 60 },
  ],
} as const satisfies SkinData;

// ---- the hub and its pages ----

const hubTab = (tag: number, iconDown: string, iconUp: string) =>
  ({ is: 'TabBtn', skin: 'TabBtn35Skin', tag, iconDown, iconUp, x: tag * 192, w: 198, h: 49 }) as const;

/**
 * Tabs are 198 wide at a step of 192, so neighbours overlap by 6 and the third ends at 2 * 192 +
 * 198 = 582. The bar ends at 80 + 49 = 129, one above `stackView`. `lblNone` starts hidden and
 * lies in the middle of the page area.
 */
export const DayRechargeMainSkin = {
  w: 595,
  h: 960,
  kids: [
    { is: 'image', src: 'flhl_bg01_png', x: -18, w: 631, h: 960 },
    { is: 'image', src: 'flhl_title_flhl01_png', cx: 0, y: 21 },
    closeButton,
    { is: 'group', id: 'stackView', x: 2, y: 130, w: 591, h: 800 },
    { ...value, color: COLOR.quiet, id: 'lblNone', text: '暂时没有进行中的充值活动', cx: 0, y: 480, visible: false },
    {
      is: 'TabBar',
      id: 'tabBtn',
      x: 6,
      y: 80,
      h: 49,
      kids: [
        hubTab(0, 'flhl_txt_xflc01_png', 'flhl_txt_xflc_png'),
        hubTab(1, 'flhl_txt_jrhl01_png', 'flhl_txt_jrhl02_png'),
        hubTab(2, 'flhl_txt_ttfl01_png', 'flhl_txt_tthl02_png'),
      ],
    },
  ],
} as const satisfies SkinData;

const pageSize = { w: 591, h: 800 } as const;
/**
 * Has no `src`, so each page must add its own. With a height of 200 it leaves 54 above the list
 * for the strip or the description.
 */
const head = { is: 'image', w: 591, h: 200, touch: false } as const;
const slogan = { ...onPicture, x: 28, y: 44, size: 36, bold: true, color: COLOR.caption, stroke: 3, lineSpacing: 10 } as const;
/**
 * The list area ends at 254 + 542 = 796, just inside the 800 of the page. Rows have to be 586 wide
 * to fill it. With rows of 144 and a gap of 2, about three and a half are in view.
 */
const rows = <const R extends string>(rowClass: R) =>
  ({ is: 'scroller', x: 2, y: 254, w: 586, h: 542, kids: [{ is: 'list', id: 'list', layout: 'column', gap: 2, rowClass }] }) as const;

/**
 * The strip under the banner runs from 202 to 250 and carries the total on the left and the time
 * on the right, so both must come after it. `rowClass` keeps its literal type through the `const`
 * parameter.
 */
const tierPage = <const R extends string>(src: string, words: string, totalText: string, rowClass: R) =>
  ({
    ...pageSize,
    kids: [
      { ...head, src },
      { ...slogan, text: words },
      { is: 'image', src: 'flhl_bg_lc_png', y: 202, w: 591, h: 48, grid: [20, 10, 80, 20] },
      { ...total(totalText), x: 18, y: 206 },
      { ...timeLeft, right: 18, y: 216 },
      rows(rowClass),
    ],
  }) as const;

export const LimitHaoLiSkin = tierPage('flhl_bg04_png', '限时累充\n豪礼相送', '已累充金额:', 'LimitHaoLiRender') satisfies SkinData;
export const LimitHaoLiRenderSkin = tierRow('phb_bg_gxph_png', 586, 144) satisfies SkinData;

export const DayHaoLiSkin = tierPage('flhl_bg05_png', '今日充值\n今日有礼', '今日已充值', 'DayHaoLiRender') satisfies SkinData;
/**
 * Has the size and ground of the `LimitHaoLiRenderSkin` row but is written out, because its ids
 * differ from those in `tierRow`: `rewardList` and `btnGet` instead of `list` and `btn`. The label
 * after the spread replaces the default one of `claimButton`. `lbl_nz` starts hidden.
 */
export const DayHaoLiRenderSkin = {
  w: 586,
  h: 144,
  kids: [
    { is: 'image', src: 'phb_bg_gxph_png', w: 586, h: 144 },
    { ...caption, id: 'lbl_nz', text: '任意充值可领取', x: 18, y: 16, visible: false },
    { ...goal('txtRmb'), id: 'grp_nz' },
    { ...rewards, id: 'rewardList', x: 18, y: 46 },
    { ...claimButton, id: 'btnGet', label: '前往充值', y: 58 },
    { ...stamp, cy: 12 },
  ],
} as const satisfies SkinData;

export const VeryDayFanliSkin = {
  ...pageSize,
  kids: [
    { ...head, id: 'imgBg', src: 'flhl_bg03_jpg' },
    { ...slogan, text: '天天充值\n天天返利' },
    { is: 'ScaleButton', id: 'btn_Reward', skin: 'Button72Skin', label: '', right: 16, y: 84 },
    { ...onPicture, text: '奖品预览', right: 16, y: 168, w: 80, align: 'center', size: 18, touch: false },
    { is: 'ActivityDes12View', id: 'desView', y: 204, w: 591 },
    rows('VeryDayFanliRender'),
  ],
} as const satisfies SkinData;

/**
 * `cx` counts from the row's middle, so -220 puts the picture and the day count around 586 / 2 -
 * 220 = 73, left of the rewards that start at 150. Button and stamp share the right side at the
 * same height; the stamp starts hidden.
 */
export const VeryDayFanliRenderSkin = {
  w: 586,
  h: 122,
  kids: [
    { is: 'image', src: 'flhl_ttfl_bg_xxdk_png', w: 586, h: 122 },
    { is: 'image', src: 'flhl_icn_ljcz_png', cx: -220, y: 18 },
    {
      ...inLine,
      cx: -220,
      y: 56,
      h: 44,
      kids: [
        { is: 'bitmapLabel', id: 'fntDay', font: 'js_numb_fnt', letterSpacing: -6 },
        { is: 'image', src: 'flhl_txt_tian_png' },
      ],
    },
    { ...rewards, id: 'list', x: 150, y: 24 },
    { ...claimButton, id: 'btn', cy: 0 },
    { ...stamp, cy: 0 },
  ],
} as const satisfies SkinData;

export const VeryDayShowRwdSkin = {
  w: 420,
  h: 516,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '奖品预览', w: 420, h: 516 },
    { ...well, x: 16, y: 70, w: 388, h: 422 },
    { ...cells, id: 'listRwd', layout: 'tile', columns: 3, gap: 20, cx: 0, y: 86 },
  ],
} as const satisfies SkinData;
