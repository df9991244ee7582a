/*
 * Describes the VIP page with its benefit list and reward strip, the daily gift popup and the
 * window that advertises a VIP level. The page shows one level at a time: btnPre and btnNext flank
 * the list, and the title, list and rewards have ids through which code fills them. Red dots and
 * effect groups are siblings of the buttons they decorate, not their kids, so moving a button
 * means moving its decoration too. For example, imgGiftRed at 598, 220 sits on the upper right
 * corner of btnVipGift, which ends at x 612 and starts at y 226.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, redDot, value, well, whole } from '#skin/common/pieces';
import { cells, inLine, vipHead } from '#skin/common/costs/parts';

/**
 * The arrows stand in the margins of the well, which covers 72 to 544 of the panel's 616. The left
 * one ends at 6 + 60 = 66 and the right one starts at 550, so both keep 6 from the well. A wider
 * well would slide under them.
 */
const arrow = { is: 'ScaleButton', cy: 20, w: 60, h: 54 } as const;
/**
 * Buttons at the right edge; y is left to the place of use. In the reward strip this decides where
 * grpeff2 goes: the button's middle is 616 - 16 - 66 = 534 across and 36 + 25 = 61 down, exactly
 * the group's position. Changing right, w or h here, or the y of btnGet, takes the effect off its
 * button.
 */
const action = { is: 'ScaleButton', right: 16, w: 132, h: 50 } as const;

/** The VIP levels with their benefits and rewards, a page of the hub that ends behind its tabs. */
export const VipRechargeSkin = {
  w: 640,
  h: 1100,
  through: true,
  kids: [
    { is: 'group', x: 12, y: 97, w: 616, h: 120, kids: [...vipHead, { ...action, id: 'btnRecharge', skin: 'Button1Skin', label: '充值', y: 14 }] },
    { is: 'checkBox', id: 'checkHide', skin: 'CheckBox1Skin', label: '对其他玩家隐藏VIP等级', x: 24, y: 234 },
    { is: 'ScaleButton', id: 'btnVipGift', skin: 'Button2Skin', label: '每日礼包', x: 480, y: 226, w: 132, h: 50 },
    { ...redDot, id: 'imgGiftRed', x: 598, y: 220 },
    {
      is: 'group',
      x: 12,
      w: 616,
      top: 284,
      bottom: 312,
      kids: [
        { is: 'image', src: 'vip_bg_tq_jpg', ...whole, touch: false },
        { ...onPicture, id: 'txtVip', cx: 0, y: 16, size: 32, bold: true, color: COLOR.caption, stroke: 3 },
        {
          ...inLine,
          cx: 0,
          y: 62,
          gap: 12,
          kids: [
            { ...onPicture, id: 'txtInfo1' },
            { ...onPicture, id: 'txtInfo2' },
          ],
        },
        { ...well, x: 72, w: 472, top: 98, bottom: 16 },
        {
          is: 'scroller',
          cx: 0,
          w: 450,
          top: 112,
          bottom: 28,
          kids: [{ is: 'list', id: 'vipInfoList', layout: 'column', gap: 11, rowClass: 'VipInfoRender' }],
        },
        { ...arrow, id: 'btnPre', skin: 'ButtonLeft9Skin', x: 6 },
        { ...arrow, id: 'btnNext', skin: 'ButtonRight9Skin', x: 550 },
      ],
    },
    {
      is: 'group',
      x: 12,
      w: 616,
      h: 180,
      bottom: 126,
      kids: [
        { ...well, id: 'rewardBg', ...whole },
        { ...caption, id: 'lblReward', x: 20, y: 14, size: 22, bold: true },
        { is: 'group', id: 'grpeff1', x: 65, y: 98, touch: false },
        { ...cells, id: 'rewardList', x: 20, y: 54 },
        { ...action, id: 'btnGet', skin: 'Button3Skin', y: 36 },
        { is: 'group', id: 'grpeff2', x: 534, y: 61, touch: false },
        { is: 'image', id: 'imgHasGet', src: 'bq_ylq04_png', right: 28, y: 14, touch: false },
        { ...action, id: 'btnGift', skin: 'Button4Skin', label: '特权礼包', y: 110 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * A line of a benefit list, used by vipInfoList and also by listPrivilege of ZunMonCardSkin, so a
 * new size affects both. On the VIP page the panel is 1100 - 284 - 312 = 504 high and its scroller
 * 504 - 112 - 28 = 364. Nine lines with gaps of 11 need 349 and fit; a tenth makes the list
 * scroll.
 */
export const VipInfoRenderSkin = {
  w: 450,
  h: 29,
  kids: [
    { is: 'image', src: 'bb_rl_zs_png', x: 12, cy: 0 },
    { ...value, id: 'txtInfo', x: 42, cy: 0, size: 22 },
  ],
} as const satisfies SkinData;

/**
 * The scroller grows with its cells up to 370 and stays centred, then scrolls. btnGet and imgGet
 * overlap in the middle, so the code shows the button before the claim and the stamp after it.
 */
export const VipDayGiftSkin = {
  w: 481,
  h: 348,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'vip_txt_lb_png', w: 481, h: 348 },
    { ...well, x: 22, y: 70, w: 437, h: 138 },
    { is: 'scroller', cx: 0, y: 84, maxW: 370, h: 116, kids: [{ ...cells, id: 'lstRwd', gap: 40, padding: [2, 8, 0, 8] }] },
    { ...caption, text: 'VIP等级越高，VIP每日礼包奖励越丰厚', cx: 0, y: 220 },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '领取', cx: 0, y: 258, w: 160, h: 58 },
    { is: 'image', id: 'imgGet', src: 'bq_ylq04_png', cx: 0, y: 246 },
  ],
} as const satisfies SkinData;

/** Advertises the reward of the third VIP level. */
export const V3GiftSkin = {
  w: 580,
  h: 760,
  kids: [
    { is: 'image', src: '2ji_bg01_png', w: 580, h: 760, grid: [92, 80, 370, 350] },
    { is: 'image', src: 'v3th_title_png', cx: 0, y: 21 },
    { is: 'ScaleButton', id: 'btnClose', skin: 'ButtonPopCloseSkin', right: 22, y: 2, w: 62, h: 62 },
    { is: 'image', src: 'v3th_bg_jpg', x: 22, y: 84, w: 536, h: 410, touch: false },
    { is: 'RewardFigure', id: 'figure', x: 220, y: 90, w: 330, h: 400 },
    { ...onPicture, text: '成为VIP3', x: 44, y: 120, size: 38, bold: true, color: COLOR.caption, stroke: 3 },
    { ...onPicture, text: '即可领取专属豪礼\n开启第3个出战位', x: 46, y: 180, w: 200, size: 22, lineSpacing: 10, wrap: true },
    { ...well, x: 22, y: 504, w: 536, h: 144 },
    { ...cells, id: 'rewardList', cx: 0, y: 522, gap: 28 },
    { is: 'ScaleButton', id: 'btnFirst', skin: 'Button1Skin', label: '前往充值', cx: 0, y: 668, w: 200, h: 60 },
  ],
} as const satisfies SkinData;
