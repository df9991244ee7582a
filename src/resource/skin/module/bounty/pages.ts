/*
 * Lays out four pages of the bounty module, for helping, shopping, ranking and levels, together
 * with the rows of their lists. The pages share one size and leave the area above TOP free. Each
 * list names its row class as a string, and the row skin has to match the width its list gives it.
 * Scrollers are tied to both top and bottom, so they take up whatever height the fixed parts
 * leave.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, pictureOnly, rowGround, value, well, whole } from '#skin/common/pieces';

/** The page below the module's head. */
const page = { w: 640, h: 785 } as const;
/**
 * First y used for content. Most positions are derived from it: on the help page the strip covers
 * 138 to 182 and the scroller starts at 138 + 56 = 194. The level page also has plain numbers,
 * such as 178 for its two panels and 580 for the lower group, which don't follow a change made
 * here.
 */
const TOP = 138;

// ---- help ----

export const XSTaskHelpSkin = {
  ...page,
  kids: [
    { ...well, x: 20, y: TOP, w: 600, h: 44 },
    { ...value, id: 'lblCount', text: '协助次数：33', cx: 0, y: TOP + 11 },
    {
      is: 'scroller',
      x: 30,
      w: 580,
      top: TOP + 56,
      bottom: 8,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstMsg', layout: 'column', gap: 18, rowClass: 'XSTaskHelpRender', virtual: true }],
    },
    { ...value, id: 'lblNone', text: '暂时没有人需要协助', color: COLOR.quiet, size: 24, cx: 0, cy: 60 },
  ],
} as const satisfies SkinData;

/**
 * The text ends at x 454 and the button starts at 580 - 10 - 100 = 470. Two lines of lblDesc take
 * about 18 + 3 + 18 = 39 and end near y 70 of 85; a third line would run past the bottom.
 */
export const XSTaskHelpRenderSkin = {
  w: 580,
  h: 85,
  kids: [
    rowGround,
    { ...value, id: 'lblTm', x: 14, y: 10, size: 15, color: COLOR.quiet },
    { ...value, id: 'lblDesc', x: 14, y: 31, w: 440, size: 18, lineSpacing: 3, wrap: true },
    { is: 'ScaleButton', id: 'btnHelp', skin: pictureOnly('xsrw_btn_xz_png'), right: 10, cy: 0, w: 100, h: 50 },
  ],
} as const satisfies SkinData;

// ---- shop ----

const line = { is: 'group', layout: 'row', gap: 6, valign: 'middle' } as const;

/**
 * The two amounts sit in row layouts, so their neighbours shift as the numbers grow: btnAdd is
 * pushed to the right by lblGold, while the group tied to right 182 grows to the left, away from
 * btnRefresh. The list fits two columns exactly, 309 + 6 + 309 = 624, so a wider cell or gap needs
 * a wider scroller.
 */
export const XSTaskShopSkin = {
  ...page,
  kids: [
    { ...well, x: 12, y: TOP, w: 616, h: 56 },
    {
      ...line,
      x: 28,
      y: TOP,
      h: 56,
      kids: [
        { ...caption, text: '我的赏金：' },
        { is: 'image', src: 'itemIcon_33_png', w: 34, h: 34 },
        { ...value, id: 'lblGold', size: 22 },
        { is: 'ScaleButton', id: 'btnAdd', skin: pictureOnly('main_btn_jh_png'), w: 36, h: 36 },
      ],
    },
    {
      ...line,
      right: 182,
      y: TOP,
      h: 56,
      kids: [
        { is: 'image', src: 'itemIcon_1_png', w: 30, h: 30 },
        { ...value, id: 'lblMoney' },
      ],
    },
    { is: 'ScaleButton', id: 'btnRefresh', skin: 'Button4Skin', label: '刷新', right: 24, y: TOP + 3, w: 140, h: 50 },
    {
      is: 'scroller',
      x: 8,
      w: 624,
      top: TOP + 66,
      bottom: 8,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstShop', layout: 'tile', columns: 2, gap: 6, rowClass: 'XSTaskShopRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * imgMask and imgNoHas come last so that they cover the whole cell, the button included. Both
 * ignore taps, so they change only the look and btnBuy still receives its taps. Neither starts
 * hidden, so a cell has to set their visibility whenever it is filled.
 */
export const XSTaskShopRenderSkin = {
  w: 309,
  h: 157,
  kids: [
    rowGround,
    { ...caption, id: 'lblName', x: 116, y: 18, size: 22, bold: true, multiline: false },
    { is: 'GridTipsItemView', id: 'itemView', x: 14, y: 30 },
    {
      ...line,
      x: 116,
      y: 54,
      h: 34,
      kids: [
        { is: 'image', id: 'imgIcon', src: 'itemIcon_33_png', w: 32, h: 32 },
        { ...value, id: 'lblCount' },
      ],
    },
    { is: 'ScaleButton', id: 'btnBuy', skin: 'Button3Skin', label: '购买', x: 116, y: 94, w: 160, h: 50 },
    { is: 'rect', id: 'imgMask', color: 0x000000, alpha: 0.5, ...whole, touch: false },
    { is: 'image', id: 'imgNoHas', src: 'bq_ysk_01_png', cx: 0, cy: 0, touch: false },
  ],
} as const satisfies SkinData;

// ---- ranking ----

export const XSTaskRankSkin = {
  ...page,
  kids: [
    {
      is: 'scroller',
      x: 16,
      w: 608,
      top: TOP,
      bottom: 92,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstRank', layout: 'column', gap: 5, rowClass: 'XSTaskRankRender' }],
    },
    { ...well, x: 16, w: 608, h: 82, bottom: 4 },
    { is: 'image', src: 'ph_txt_wdpm_png', x: 40, bottom: 48 },
    { ...value, id: 'lblRank', x: 160, bottom: 50 },
    { is: 'image', src: 'xsrw_txt_wdlssj_png', x: 320, bottom: 48 },
    { ...value, id: 'lblValue', x: 506, bottom: 50 },
    { ...value, text: '每周一5点进行结算并重置排名，奖励通过邮件发放', size: 18, cx: 0, bottom: 16 },
  ],
} as const satisfies SkinData;

/**
 * As wide as the ranking scroller, 608. That scroller is 785 - 138 - 92 = 555 high, and a row with
 * its gap takes 83 + 5 = 88, so about six rows show at once. lblValue starts at 172 because four
 * characters of size 18 from x 92 end near 164.
 */
export const XSTaskRankRenderSkin = {
  w: 608,
  h: 83,
  kids: [
    { is: 'image', id: 'imgBg', src: 'sx_jl_bg04_jpg', ...whole },
    { is: 'RankItemView', id: 'rankView', x: 14, cy: 0 },
    { ...onPicture, id: 'lblName', x: 92, y: 14, multiline: false },
    { ...onPicture, text: '本周赏金', x: 92, y: 46, size: 18, color: COLOR.caption },
    { ...onPicture, id: 'lblValue', x: 172, y: 46, size: 18 },
    { is: 'list', id: 'lstRwd', x: 300, y: 6, layout: 'row', gap: 28, scale: 0.68, rowClass: 'GridTipsItemView' },
  ],
} as const satisfies SkinData;

// ---- level ----

const rank = <const Num extends string, const Icon extends string, const Name extends string, const Desc extends string>(
  num: Num,
  icon: Icon,
  name: Name,
  desc: Desc,
  x: number,
) =>
  ({
    is: 'group',
    x,
    y: 178,
    w: 264,
    h: 380,
    kids: [
      { ...well, ...whole },
      { is: 'image', id: icon, src: 'xsrw_lv_1_png', cx: 0, y: 14, w: 130, h: 130 },
      { is: 'CombatNum', id: num, font: 'main_numb_1_fnt', letterSpacing: 0, text: '1', cx: 0, y: 146 },
      { ...caption, id: name, cx: 0, y: 186, size: 22, bold: true },
      { ...value, id: desc, x: 16, y: 222, w: 236, size: 17, lineSpacing: 5, wrap: true },
    ],
  }) as const;

/**
 * Shows the current level on the left and the next on the right, built by the same helper with
 * different ids. The panels cover x 20 to 284 and 356 to 620, leaving 72 between them for the
 * arrow, which is turned by 90 degrees about its own centre (23 and 21 are half of 46 and 42).
 * btnUp and maxView overlap in boxBtn, so they are alternatives for the view to switch.
 */
export const XSTaskLobbySkin = {
  ...page,
  kids: [
    { ...value, id: 'lblHist', cx: 0, y: TOP + 6 },
    rank('fntCurLv', 'imgCurIcon', 'lblCurName', 'lblCurDesc', 20),
    { is: 'image', src: 'js_icn_jt_png', cx: 0, y: 340, w: 46, h: 42, rotation: 90, ax: 23, ay: 21 },
    rank('fntNextLv', 'imgNextIcon', 'lblNextName', 'lblNextDesc', 356),
    {
      is: 'group',
      id: 'boxBottom',
      left: 0,
      right: 0,
      top: 580,
      bottom: 0,
      kids: [
        { is: 'list', id: 'lstLink', cx: 0, y: 0, layout: 'row', gap: 16, rowClass: 'XSTaskLobbyRender' },
        {
          is: 'group',
          id: 'boxBtn',
          left: 0,
          right: 0,
          top: 127,
          bottom: 0,
          kids: [
            { ...value, id: 'lblPre', cx: 0, y: 12, size: 18 },
            { is: 'ScaleButton', id: 'btnUp', skin: 'Button3Skin', label: '提升', cx: 0, y: 42, w: 170, h: 60 },
            { is: 'MaxLimitView', id: 'maxView', maxDesc: '已达最高悬赏等级', cx: 0, y: 24 },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * imgGet is drawn over btnLink at an angle and ignores taps, so it doesn't disable the button
 * beneath it.
 */
export const XSTaskLobbyRenderSkin = {
  w: 130,
  h: 132,
  kids: [
    { is: 'image', src: 'xsrw_panel_06_png', ...whole },
    { is: 'image', src: 'xsrw_txt_dd_png', cx: 0, y: 7, scale: 0.75 },
    { ...value, id: 'lblName', cx: 0, y: 34, size: 18 },
    { ...value, id: 'lblNeed', cx: 0, y: 58, size: 18 },
    { is: 'ScaleButton', id: 'btnLink', skin: 'Button4Skin', label: '前往', cx: 0, y: 84, w: 104, h: 42, fontSize: 18 },
    { is: 'image', id: 'imgGet', src: 'bq_ywc_png', x: 22, y: 64, rotation: 29, touch: false },
  ],
} as const satisfies SkinData;
