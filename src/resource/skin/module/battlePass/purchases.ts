/*
 * Lays out the popups that sell the battle pass and its levels, and the one that shows the rewards
 * of the whole season. Parts that occur twice come from functions taking 0 or 1, which put that
 * number into the ids, so code can reach both copies by index. Buttons, prices and lists have ids
 * to be filled or listened to, while titles and fixed captions are written here. The popups made
 * with openFrame repeat their width and height in its arguments, and the two must agree.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { openFrame } from '#skin/common/frame/popups';
import { caption, onPicture, pictureOnly, value, well, whole } from '#skin/common/pieces';
import { amount, coin, inLine } from '#skin/common/costs/parts';

/**
 * For longer text that may hold line breaks of its own and also wraps at the width given by the
 * caller. Without a w, wrap has no fixed edge here to work with.
 */
const text = { ...value, size: 18, lineSpacing: 8, wrap: true, multiline: true } as const;

/**
 * n picks the column as well as the ids. Card 0 starts at 16 and ends at 314, card 1 starts at 16
 * + 310 = 326 and ends at 624, which leaves 12 between them and 16 at either edge of the 640. N
 * stays a literal type, so the ids are typed as lblRwd0 or lblRwd1 rather than as any string. For
 * the button, 0 counts as false and gives Button2Skin, and 1 gives Button1Skin.
 */
const card = <const N extends 0 | 1>(n: N, title: string, src: string) =>
  ({
    is: 'group',
    x: 16 + n * 310,
    y: 120,
    w: 298,
    h: 560,
    kids: [
      { is: 'image', src: 'common_bg_row_png', grid: [20, 20, 80, 60], ...whole },
      { is: 'image', src, cx: 0, y: 16, w: 200, h: 180 },
      { ...onPicture, text: title, cx: 0, y: 204, size: 28, bold: true, color: COLOR.caption },
      { ...well, x: 12, y: 246, w: 274, h: 190 },
      { ...text, id: `lblRwd${n}`, x: 26, y: 262, w: 248 },
      { ...amount, id: `lblValue${n}`, cx: 0, y: 448, size: 28, color: COLOR.highlight },
      { is: 'ScaleButton', id: `btnBuy${n}`, skin: n ? 'Button1Skin' : 'Button2Skin', label: '购买', cx: 0, bottom: 14, w: 190, h: 60 },
    ],
  }) as const;

/** Covers the page with the levels. */
export const TokenBuyCardSkin = {
  w: 640,
  h: 851,
  kids: [
    { is: 'image', src: 'nssy_bg_gm_jpg', ...whole },
    { ...onPicture, id: 'lblInfo', x: 24, y: 24, w: 592, lineSpacing: 8, wrap: true, multiline: true, align: 'center' },
    card(0, '皇家战令', 'nssy_icn_hjzl_png'),
    card(1, '至尊战令', 'nssy_icn_zzzl_png'),
    { is: 'ScaleButton', id: 'btnBack', skin: 'Button2Skin', label: '返回', cx: 0, bottom: 30, w: 190, h: 60 },
  ],
} as const satisfies SkinData;

/**
 * openFrame returns several items, hence the spread, and they must come first to lie behind the
 * rest. The text sits 20 inside its panel on the left and right: the panel runs from 22 to 538,
 * the text from 42 to 518. The text has no height of its own, so a long one can leave the panel,
 * which ends at 510.
 */
export const TokenNewBuyCardSkin = {
  w: 560,
  h: 640,
  kids: [
    ...openFrame('皇家战令', 560, 640),
    { is: 'image', src: 'nssy_icn_zzzl_png', cx: 0, y: 90, w: 240, h: 216 },
    { ...onPicture, text: '直升8级', cx: 0, y: 318, size: 36, bold: true, color: COLOR.highlight, stroke: 3 },
    { ...well, x: 22, y: 380, w: 516, h: 130 },
    { ...text, id: 'lblTips', x: 42, y: 400, w: 476, align: 'center' },
    { is: 'ScaleButton', id: 'btnBuy', skin: 'Button1Skin', label: '购买', cx: 0, bottom: 32, w: 220, h: 60 },
  ],
} as const satisfies SkinData;

// ---- levels ----

const step = { is: 'ScaleButton', w: 48, h: 48, y: 0 } as const;

/**
 * A titled panel with one sideways row of rewards. n gives grpRwd0, lblReward0, scroller0 and
 * list0, or the same with 1, and the title is left to code because no text is set. It has no x or
 * y, since the column layout of grpContent places it.
 */
const gains = <const N extends 0 | 1>(n: N) =>
  ({
    is: 'group',
    id: `grpRwd${n}`,
    w: 516,
    h: 154,
    kids: [
      { ...well, ...whole },
      { ...caption, id: `lblReward${n}`, x: 14, y: 8, size: 18 },
      {
        is: 'scroller',
        id: `scroller${n}`,
        x: 12,
        y: 36,
        w: 492,
        h: 112,
        vertical: 'off',
        kids: [{ is: 'list', id: `list${n}`, layout: 'row', gap: 10, rowClass: 'GridTipsItemView' }],
      },
    ],
  }) as const;

/**
 * Used for both the present and the target level, so that they look alike. The size and colour
 * must follow the spread to replace those of amount.
 */
const level = { ...amount, size: 24, color: COLOR.highlight } as const;

/**
 * The content is a column: two panels of 154, the info group of 160 and two gaps of 10 make 488,
 * so it runs from 84 to 572 and clears the button, which starts at 608. In the counter, the minus
 * button ends at 48, the field spans 62 to 238 and the plus button starts at 252, so both gaps are
 * 14. The input takes digits only and at most three, so nobody can type more than 999. Its inline
 * skin must keep a label with the id textDisplay. The level row and the cost row use inLine, so
 * they stay centred when the numbers get longer.
 */
export const TokenBuyLevelSkin = {
  w: 560,
  h: 700,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '提升等级', ...whole },
    {
      is: 'group',
      id: 'grpContent',
      x: 22,
      y: 84,
      w: 516,
      layout: 'column',
      gap: 10,
      kids: [
        gains(0),
        gains(1),
        {
          is: 'group',
          id: 'grpInfo',
          w: 516,
          h: 160,
          kids: [
            {
              ...inLine,
              cx: 0,
              y: 0,
              gap: 10,
              kids: [
                { ...value, text: '当前等级' },
                { ...level, id: 'lblCurr' },
                { ...value, text: '→　提升至' },
                { ...level, id: 'lblTarget' },
              ],
            },
            {
              is: 'group',
              cx: 0,
              y: 50,
              w: 300,
              h: 48,
              kids: [
                { ...step, id: 'btnSub', skin: pictureOnly('btn_-_png'), x: 0 },
                { is: 'image', src: '3ji_bg_9g_01_png', x: 62, y: 2, w: 176, h: 44, grid: [26, 20, 52, 45] },
                {
                  is: 'input',
                  id: 'lblCount',
                  digits: true,
                  maxChars: 3,
                  x: 66,
                  y: 2,
                  w: 168,
                  h: 44,
                  skin: { kids: [{ is: 'label', id: 'textDisplay', ...whole, size: 24, align: 'center', valign: 'middle' }] },
                },
                { ...step, id: 'btnAdd', skin: pictureOnly('btn_+_png'), x: 252 },
              ],
            },
            { ...inLine, cx: 0, y: 116, h: 32, kids: [{ ...value, text: '花费' }, coin, { ...amount, id: 'lblCost' }] },
          ],
        },
      ],
    },
    { is: 'ScaleButton', id: 'btnBuy', skin: 'Button1Skin', label: '购买', cx: 0, bottom: 32, w: 190, h: 60 },
  ],
} as const satisfies SkinData;

// ---- the whole season ----

export const TokenRewardShowSkin = {
  w: 620,
  h: 880,
  kids: [
    ...openFrame('赛季奖励', 620, 880),
    { is: 'image', src: 'nssy_bg_zs_jpg', x: 22, y: 84, w: 340, h: 470 },
    // The origins of these groups are the origins of the figures in them.
    { is: 'group', id: 'grpGod', x: 192, y: 307, scale: 0.42, touch: false, touchKids: false },
    { is: 'group', id: 'grpPlayer', x: 192, y: 140, touch: false, touchKids: false },
    { ...well, x: 368, y: 84, w: 230, h: 470 },
    { ...caption, text: '皇家战令奖励', x: 368, w: 230, y: 94, align: 'center' },
    {
      is: 'scroller',
      x: 380,
      y: 124,
      w: 206,
      h: 420,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list1', layout: 'tile', columns: 2, gap: [18, 10], rowClass: 'GridTipsItemView' }],
    },
    { ...well, x: 22, y: 562, w: 576, h: 156 },
    { ...caption, text: '免费奖励', x: 38, y: 570 },
    {
      is: 'scroller',
      x: 34,
      y: 600,
      w: 552,
      h: 112,
      vertical: 'off',
      kids: [{ is: 'list', id: 'list0', layout: 'row', gap: 12, rowClass: 'GridTipsItemView' }],
    },
    { ...value, text: '抢购皇家战令，提升战令等级，极品奖励拿不停', size: 18, cx: 0, y: 734 },
    { is: 'ScaleButton', id: 'btnBuy', skin: 'Button1Skin', label: '前往购买', cx: 0, bottom: 32, w: 190, h: 60 },
    { is: 'image', id: 'imgHas', src: 'nssy_txt_yjh_png', cx: 0, bottom: 40, touch: false },
  ],
} as const satisfies SkinData;
