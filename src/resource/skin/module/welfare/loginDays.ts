/*
 * Describes the login rewards: a page for seven days, its day cell, the preview of tomorrow's
 * gift, a weekly page with its day cell, and the list of online gifts. The cell size and gap are
 * constants from which the seven-day page computes both its grid and the picture above it, so the
 * two stay aligned. The day cell is built to work at two heights, because the seventh day is a
 * tall cell beside two lines of three. Claim buttons, stamps and effect groups have ids and are
 * switched by code.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, pictureOnly, value, well, whole } from '#skin/common/pieces';
import { amount, cells } from '#skin/common/costs/parts';

/**
 * Width, height and gap of a day cell. Four columns need 4 × 153 + 3 × 5 = 627 and so just fit the
 * page's 640; a wider cell or gap soon breaks that.
 */
const [W, H, GAP] = [153, 195, 5];
/**
 * Places day i in a grid of three columns. For i = 4 the column is 1 and the line is 1, which
 * gives x 158 and y 200. It is meant for 0 to 5: 6 would open a third line at y 400, below the
 * group, so day6 is written out by hand. The type parameter keeps the id a literal such as day4
 * and not a plain string.
 */
const day = <N extends number>(i: N) =>
  ({ is: 'DayServerRender', id: `day${i}`, x: (i % 3) * (W + GAP), y: Math.floor(i / 3) * (H + GAP), w: W, h: H }) as const;
/**
 * The look of the big lines on these pages. Size and position come from the place of use, and a
 * colour given after the spread replaces this one.
 */
const slogan = { ...onPicture, bold: true, stroke: 3, color: COLOR.caption } as const;

/**
 * The scroller is used as a window onto a picture: both directions and touch are off, so it merely
 * crops the 760 high image. Its bottom is 134 + 390 + 5 - 14 = 515, while the grid's upper edge is
 * at 134 + 395 = 529, so the picture runs 14 behind the cells and leaves no seam. The window is
 * 980 - 90 - 515 = 375 high. day6 starts at x 474 and ends at 627, the group's full width, and its
 * 395 equal two lines and the gap.
 */
export const FourteenLoginSkin = {
  w: 640,
  h: 980,
  kids: [
    { is: 'image', src: 'dlhl_bg_01_1_jpg', ...whole },
    {
      is: 'scroller',
      left: 0,
      right: 0,
      top: 90,
      bottom: 134 + 2 * H + GAP - 14,
      horizontal: 'off',
      vertical: 'off',
      touch: false,
      kids: [{ is: 'group', kids: [{ is: 'image', src: 'dlhl_bg_01_jpg', w: 640, h: 760 }] }],
    },
    { ...slogan, text: '登录豪礼', x: 36, y: 150, size: 56 },
    { ...slogan, text: '累计登录七天，好礼天天送', x: 40, y: 232, size: 24 },
    { ...slogan, text: '第七天赠送稀有时装与武器', x: 40, y: 270, size: 24, color: COLOR.highlight },
    {
      is: 'group',
      cx: 0,
      bottom: 134,
      w: 4 * W + 3 * GAP,
      h: 2 * H + GAP,
      kids: [day(0), day(1), day(2), day(3), day(4), day(5), { is: 'DayServerRender', id: 'day6', x: 3 * (W + GAP), y: 0, w: W, h: 2 * H + GAP }],
    },
  ],
} as const satisfies SkinData;

/** A figure that can be tapped. Its room is wider than the box, because it has space for wings. */
const figure = <const G extends string, const F extends string>(group: G, id: F, top: number, h: number, room: number, cx = 0) =>
  ({ is: 'group', id: group, left: 4, right: 4, top, h, kids: [{ is: 'RewardFigure', id, cx, cy: 0, w: room, h: room }] }) as const;
/** A weapon is drawn in the right hand of a figure that isn't shown; this brings it into the middle. */
const WEAPON_SHIFT = 88;

/**
 * Also used for day6, which is 395 high and not 195. Parts that follow the cell, such as the
 * full-size images and txtName at the bottom, adapt by themselves. The figures are meant for the
 * tall cell: grpRole runs from 44 to 254 and grpWeapon from 254 to 354, so in a normal cell they
 * would hang out below. imgIcon and Eff share one square, the effect on top. The mask and the
 * stamp come last to cover the reward.
 */
export const DayServerRenderSkin = {
  w: W,
  h: H,
  kids: [
    { is: 'image', id: 'imgBg', src: 'dlhl_btn_icondk01_png', ...whole },
    { is: 'image', id: 'imgLight', src: 'dlhl_btn_icondk02_png', ...whole, touch: false },
    { is: 'image', id: 'imgIcon', cx: 0, y: 50, w: 96, h: 96, touch: false },
    { is: 'group', id: 'Eff', cx: 0, y: 50, w: 96, h: 96, touch: false, touchKids: false },
    figure('grpRole', 'figRole', 44, 210, 250),
    figure('grpWeapon', 'figWeapon', 254, 100, 270, WEAPON_SHIFT),
    { is: 'image', id: 'imgDay', src: 'dlhl_txt_d1_png', cx: 0, y: 10, w: 110, h: 34, touch: false },
    { ...onPicture, id: 'txtName', cx: 0, bottom: 14, w: 146, size: 17, align: 'center', touch: false },
    { is: 'image', id: 'imgMask', src: 'dlhl_bg_ylq_png', ...whole, touch: false },
    { is: 'image', id: 'imgYlq', src: 'bq_ylq_png', cx: 0, cy: 0, touch: false },
  ],
} as const satisfies SkinData;

/**
 * An empty holder for an effect. Touch is off for it and its kids, so an effect takes no taps from
 * what lies below it.
 */
const glow = { is: 'group', touch: false, touchKids: false } as const;
/**
 * The closing button of the gift preview. In the 800 high window it covers 706 to 766 and stays
 * clear of grp, which ends at 556 + 132 = 688. grp and grp_yl overlap from 560 on, so they are
 * alternatives for the space above it.
 */
const button = { is: 'ScaleButton', bottom: 34, w: 172, h: 60, fontSize: 24 } as const;

/** The rewards of tomorrow's login. */
export const TomorrowGiftSkin = {
  w: 560,
  h: 800,
  kids: [
    { is: 'image', src: 'dlhl_bg_mr_jpg', ...whole },
    { ...glow, id: 'grpEff_center', cx: 0, y: 360, w: 200, h: 60 },
    { is: 'RewardFigure', id: 'grpRole', cx: 0, y: 130, w: 460, h: 400 },
    { ...glow, id: 'grpEff_top', cx: 0, y: 40, w: 300, h: 60 },
    { ...slogan, text: '明日登录即可领取', cx: 0, y: 34, size: 38 },
    { is: 'image', id: 'img_des', src: 'dlhl_gg_01_png', cx: 0, y: 88, w: 360, h: 44, touch: false },
    { ...glow, id: 'grpEff_left', x: 24, y: 180, w: 150, h: 44 },
    {
      is: 'group',
      id: 'grp_name',
      x: 24,
      y: 170,
      w: 150,
      h: 140,
      touch: false,
      kids: [
        { is: 'image', id: 'img_name', x: 0, y: 0, w: 150, h: 44 },
        { is: 'image', id: 'img_type', cx: 0, y: 58, w: 72, h: 72 },
      ],
    },
    {
      is: 'group',
      id: 'grp',
      cx: 0,
      y: 556,
      w: 380,
      h: 132,
      touch: false,
      kids: [
        { ...well, ...whole },
        {
          is: 'group',
          x: 70,
          y: 14,
          layout: 'column',
          gap: 5,
          kids: [
            { is: 'list', id: 'listProp', layout: 'column', gap: 5, rowClass: 'Prop9Render' },
            { ...amount, id: 'txtPower', color: COLOR.highlight },
          ],
        },
      ],
    },
    {
      is: 'group',
      id: 'grp_yl',
      cx: 0,
      y: 560,
      w: 240,
      h: 90,
      kids: [
        { is: 'ScaleButton', id: 'btnAoe', skin: 'Button1Skin', label: '技能预览', cx: 0, y: 0, w: 172, h: 56, fontSize: 22 },
        { ...onPicture, text: '点击观看她的必杀技', cx: 0, y: 62, size: 18 },
      ],
    },
    { ...button, id: 'btnKnow', skin: 'Button3Skin', label: '我知道了', cx: 0 },
    { is: 'ScaleButton', id: 'btnClose', skin: pictureOnly('2ji_btn_close_png'), right: 10, y: 10, w: 48, h: 48 },
  ],
} as const satisfies SkinData;

/**
 * The day list comes first in the bottom group, and its cells of 136 end before the well starts at
 * 150. The well shows the rewards of one day, named by lblDay. btnGet and imgHas overlap there, so
 * the code has to show one of them.
 */
export const AWeekLoginSkin = {
  w: 640,
  h: 902,
  kids: [
    { is: 'image', src: 'xsdl_bg_01_jpg', ...whole },
    { ...slogan, text: '每周登录礼', x: 36, y: 150, size: 52 },
    { ...slogan, text: '每天登录都有宝箱，每周一重新开始', x: 40, y: 226, size: 22 },
    {
      is: 'group',
      left: 0,
      right: 0,
      bottom: 20,
      h: 460,
      kids: [
        { is: 'list', id: 'list', layout: 'row', gap: 0, cx: 0, y: 0, rowClass: 'ActivityLimitLoginDayRender' },
        { ...well, x: 12, y: 150, w: 616, h: 300 },
        { ...caption, id: 'lblDay', cx: 0, y: 172, size: 24 },
        { ...cells, id: 'listRwd', cx: 0, y: 220 },
        { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '领取', cx: 0, y: 366, w: 172, h: 60, fontSize: 24 },
        { is: 'image', id: 'imgHas', src: 'bq_ylq_png', cx: 0, y: 354, touch: false },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Seven cells of 88 without a gap make 616, the width of the well under them, so the week lines up
 * with it. imgSelect is hidden at first and reaches 2 above the cell. imgRed starts with alpha 0
 * and not with visible: false, so raising its alpha is what makes it appear.
 */
export const ActivityLimitLoginDayRenderSkin = {
  w: 88,
  h: 136,
  kids: [
    { is: 'image', src: 'xyc_icn_lhdb_png', x: 2, y: 0, w: 84, h: 100 },
    { is: 'image', src: 'ldj_bg_td_png', x: 2, y: 104, w: 84, h: 30 },
    { is: 'image', id: 'imgIcon', src: 'xsdl_icn_bx_png', x: 8, y: 14, w: 72, h: 72 },
    { is: 'image', id: 'imgSelect', src: 'xsdl_bg_ybd02_png', x: 0, y: -2, w: 88, h: 104, visible: false },
    { is: 'image', id: 'imgRed', src: 'xsdl_icn_fgx_png', x: 2, y: 0, w: 84, h: 100, alpha: 0, touch: false },
    { is: 'image', id: 'imgWeek', src: 'xsdl_txt_xq1_png', cx: 0, y: 106, h: 26 },
    { is: 'image', id: 'imgHas', src: 'icn_ylq02_png', cx: 0, y: 30, w: 84, touch: false },
  ],
} as const satisfies SkinData;

/**
 * The scroller's 500 match the width of OnlineGiftRenderSkin, with 22 left on both sides of the
 * 544. Three rows take 3 × 158 + 2 × 6 = 486 of the 602; a fourth brings it to 650, and the list
 * scrolls.
 */
export const OnlineGiftSkin = {
  w: 544,
  h: 760,
  kids: [
    { is: 'PopupBackPlaneView', title: '在线奖励', w: 544, h: 760 },
    { ...value, text: '每天在线达到时间即可领取，次日重新计时', cx: 0, y: 92, size: 18, color: COLOR.caption },
    {
      is: 'scroller',
      x: 22,
      y: 124,
      w: 500,
      h: 602,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 6, rowClass: 'OnlineGiftRender' }],
    },
  ],
} as const satisfies SkinData;
