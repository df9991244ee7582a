/*
 * Describes three layouts as constant data: a gift row 620 wide, a page that stacks two
 * RequiteGiftItem children, and a hint panel above its own dark mask. The row's size in ITEM feeds
 * both its inner widths and the page's spacing, so a change of height moves the second row and its
 * goal line together. The goal lines belong to the page, not to the row, and follow the rows in
 * kids. Writing `as const satisfies SkinData` checks the shape while ids and picture names keep
 * their literal types.
 */
import type { SkinData } from '#engine';
import { priceLine } from '#skin/activity/goods';
import { fixedArea } from '#skin/activity/panels';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { inLine } from '#skin/common/costs/parts';

/**
 * Uses spread this first and then give their own size, such as 18 for the time and the rebate. A
 * size written before the spread would lose to the 20 here.
 */
const line = { ...onPicture, size: 20 } as const;
const number = { is: 'bitmapLabel', font: 'js_numb_fnt', letterSpacing: -4, text: '0' } as const;
const ITEM = { w: 620, h: 340 } as const;
/**
 * Both backgrounds spread this, so they cover the same rectangle: 620 - 12 = 608 wide, 6 from each
 * side, ending at y 124, just above the reward group at 128.
 */
const ground = { is: 'image', x: 6, y: 6, w: ITEM.w - 12, h: 118, touch: false } as const;
/**
 * Sizes the price button, the group around it and btnGet. That group and btnGet also share x 406
 * and y 252, so they fill the same spot and end at 596, 24 short of the row's edge. Their middle,
 * 252 + 30 = 282, is also the middle of grpBtnR, 257 + 25.
 */
const buy = { w: 190, h: 60 } as const;

/**
 * Positions count from the row's own top left corner. btnBuy0 has an empty label because the group
 * grpPrice, centred over it, carries the price. grpCd hangs on the right edge of grpTime, so a
 * longer time grows to the left and still ends at x 404 + 196 = 600.
 */
export const RequiteGiftItemSkin = {
  ...ITEM,
  kids: [
    rowGround,
    { ...ground, id: 'imgBg0', src: 'hklb_bg_01_jpg' },
    { ...ground, id: 'imgBg1', src: 'hklb_bg_02_jpg' },
    { ...onPicture, id: 'lblName', x: 24, y: 18, size: 26, bold: true, color: COLOR.caption },
    {
      is: 'group',
      id: 'grpRwd',
      x: 14,
      y: 128,
      w: ITEM.w - 28,
      h: 120,
      kids: [
        { ...well, ...whole },
        { is: 'list', id: 'listRwd', cx: 0, y: 8, layout: 'row', gap: 20, rowClass: 'GridTipsItemView' },
      ],
    },
    {
      is: 'group',
      id: 'grpBtnL',
      x: 406,
      y: 252,
      ...buy,
      through: true,
      kids: [
        { is: 'ScaleButton', id: 'btnBuy0', skin: 'Button1Skin', label: '', ...buy },
        { ...inLine, id: 'grpPrice', cx: 0, cy: -2, kids: priceLine('imgCost', 'lblPrice') },
      ],
    },
    {
      is: 'group',
      id: 'grpBtnR',
      x: 246,
      y: 257,
      w: 140,
      h: 50,
      through: true,
      kids: [{ is: 'ScaleButton', id: 'btnBuy1', skin: 'Button3Skin', label: '前往提升', w: 140, h: 50 }],
    },
    { ...caption, id: 'lblType', x: 24, y: 252 },
    { ...value, id: 'lblValue', x: 24, y: 280, size: 22 },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button1Skin', label: '领取', x: 406, y: 252, ...buy },
    { ...value, id: 'lblInfo', x: 24, y: 310, size: 17 },
    {
      is: 'group',
      id: 'grpTime',
      x: 404,
      y: 20,
      w: 196,
      h: 26,
      kids: [
        {
          is: 'group',
          id: 'grpCd',
          right: 0,
          h: 26,
          layout: 'row',
          gap: 6,
          valign: 'middle',
          kids: [
            { is: 'image', src: 'hklb_icn_time_png', w: 24, h: 24 },
            { ...line, id: 'lblTime', size: 18, color: COLOR.time },
          ],
        },
      ],
    },
    { is: 'image', id: 'imgHas', src: 'bq_ylq_02_png', x: 440, y: 256, touch: false, visible: false },
    {
      is: 'group',
      id: 'grpRebate',
      x: 490,
      y: 84,
      w: 112,
      h: 32,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', src: 'sd_bg_zk01_png', ...whole },
        { ...line, id: 'lblRebate', size: 18, bold: true, cx: 0, cy: 0 },
      ],
    },
    { is: 'ActivityConsumeTipView', x: 382, y: 314, w: 242, h: 24, scale: 0.9 },
  ],
} as const satisfies SkinData;

/** The goal and the original price, over the picture of the gift. */
const goal = <const G extends string, const V extends string, const P extends string>(y: number, words: string, group: G, goalId: V, price: P) =>
  ({
    is: 'group',
    id: group,
    x: 34,
    y,
    w: 440,
    h: 50,
    touch: false,
    touchKids: false,
    kids: [
      {
        is: 'group',
        h: 50,
        layout: 'row',
        gap: 6,
        valign: 'middle',
        kids: [
          { ...line, text: words },
          { ...number, id: goalId },
          { ...line, text: '  原价' },
          { is: 'image', src: 'itemIcon_1_png', w: 28, h: 28 },
          { ...number, id: price },
        ],
      },
    ],
  }) as const;

const TOP = 190;
/**
 * A row's height plus a gap of 8, so 348. The second row starts at 190 + 348 = 538 and ends at
 * 878, inside the page's 902.
 */
const PITCH = ITEM.h + 8;
/**
 * The digit in the ids ties a goal line to its row: grp0 lies over item0 and grp1 over item1.
 * Nothing else links them, so a row and its goal line must be moved together.
 */
export const ActivityRequiteGiftSkin = {
  w: 640,
  h: 902,
  kids: [
    fixedArea([{ is: 'image', src: 'hklb_bg_banner_jpg', w: 640, h: 1280 }]),
    { is: 'image', src: 'hklb_txt_hklb_png', cx: 0, y: 112, touch: false },
    { is: 'RequiteGiftItem', id: 'item0', cx: 0, y: TOP },
    { is: 'RequiteGiftItem', id: 'item1', cx: 0, y: TOP + PITCH },
    goal(TOP + 62, '战力达到', 'grp0', 'fntValue0', 'fntPrice0'),
    goal(TOP + PITCH + 62, '女神数量', 'grp1', 'fntValue1', 'fntPrice1'),
  ],
} as const satisfies SkinData;

/**
 * Both counters use this with the same y 300, so they share one place. Centring with cx keeps a
 * number in the middle however many digits it has.
 */
const count = { is: 'CombatNum', font: 'js_numb_fnt', letterSpacing: -4, cx: 0, touch: false } as const;

/**
 * The mask comes first in kids and takes touches, so a tap beside the 600 by 620 panel lands on
 * grpMask. btnGo has no label: its words are a picture on top with touch off, which leaves the tap
 * to the button. btn_close is a plain image and therefore asks for touches itself.
 */
export const ActivityRequiteGiftHintSkin = {
  w: 640,
  h: 1143,
  kids: [
    { is: 'group', id: 'grpMask', ...whole, touch: true, kids: [{ is: 'rect', ...whole, color: 0x000000, alpha: 0.7 }] },
    {
      is: 'group',
      cx: 0,
      cy: 0,
      w: 600,
      h: 620,
      kids: [
        { is: 'image', id: 'imgBg', src: 'hklb_bg_03_1_png', w: 600, h: 620 },
        { ...onPicture, id: 'lblTitle', cx: 0, y: 48, size: 36, bold: true, stroke: 3, color: COLOR.caption },
        { ...count, id: 'txtCountOne', y: 300 },
        { ...count, id: 'txtCountTwo', y: 300 },
        { ...well, x: 40, y: 366, w: 520, h: 128 },
        { is: 'list', id: 'listRwd', cx: 0, y: 380, layout: 'row', gap: 16, rowClass: 'GridTipsItemView' },
        {
          is: 'group',
          cx: 0,
          y: 510,
          w: 220,
          h: 76,
          through: true,
          kids: [
            { is: 'ScaleButton', id: 'btnGo', skin: 'Button71Skin', label: '', ...whole },
            { is: 'image', src: 'hklb_btn_txt_png', cx: 0, cy: -2, touch: false },
          ],
        },
        { is: 'image', id: 'btn_close', src: 'nsqy_btn_close_new_png', right: 8, y: 8, w: 62, h: 62, touch: true },
      ],
    },
  ],
} as const satisfies SkinData;
