/*
 * Describes the windows of two paid cards: the month card popup, the page of the supreme card, and
 * the popup that lists what was missed without it, along with the rows of the lists in the two
 * popups. Fixed texts stand in the data, while labels and pictures without a text or src are
 * filled by code through their ids. The buy button and the owned stamp of the supreme card lie on
 * the same spot, so the code has to choose between them.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { banner, caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { amount, cells } from '#skin/common/costs/parts';

/**
 * The two links sit beside btnBuy: 760 plus half of 44 puts their middle at 782, and the button's
 * middle is 752 + 31 = 783. The button covers 190 to 390 of the 580, so lblLink1 at x 44 has 146
 * before it runs into the button.
 */
const link = { ...value, color: COLOR.good, y: 760, h: 44, valign: 'middle' } as const;

/** The benefits of the month card. */
export const MonCardSkin = {
  w: 580,
  h: 848,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '特权月卡', w: 580, h: 848 },
    { ...well, x: 22, y: 84, w: 536, h: 108 },
    { ...caption, text: '30天特权\n专属称号', x: 52, y: 104, w: 160, size: 26, bold: true, lineSpacing: 10, wrap: true },
    { is: 'group', id: 'grpEff', x: 250, y: 90, w: 260, h: 96 },
    { is: 'list', id: 'list', x: 22, y: 202, layout: 'column', gap: 8, rowClass: 'MonCardRender' },
    { ...value, id: 'txtTime', cx: 0, y: 714 },
    { is: 'ScaleButton', id: 'btnBuy', skin: 'Button1Skin', cx: 0, y: 752, w: 200, h: 62 },
    { ...link, id: 'lblLink1', x: 44 },
    { ...link, id: 'lblLink2', right: 40 },
  ],
} as const satisfies SkinData;

/**
 * Three rows with gaps of 8 take 496, from 202 to 698 in the popup, and end just above txtTime at
 * 714. A fourth would reach 866, beyond the popup's 848, and there is no scroller to catch it.
 * imgIcon fills the row and has to stay first, under the texts.
 */
export const MonCardRenderSkin = {
  w: 536,
  h: 160,
  kids: [
    { is: 'image', id: 'imgIcon', w: 536, h: 160 },
    { ...onPicture, id: 'lblWords', x: 24, y: 30, w: 250, size: 28, bold: true, lineSpacing: 10, stroke: 3, wrap: true },
    { ...onPicture, id: 'lblDes', text: '注:奖励通过邮件发放', x: 24, y: 124, size: 18 },
    { is: 'image', id: 'imgTitle', x: 156, y: 26, w: 108, h: 108 },
  ],
} as const satisfies SkinData;

/**
 * The button at the right end of a line. Its 48 are centred in the line's 72, leaving 12 above and
 * below.
 */
const action = { is: 'ScaleButton', right: 16, cy: 0, w: 132, h: 48 } as const;
/**
 * A full-width strip: 12 + 616 + 12 = 640. The two strips stand at 204 and 124 from the bottom, 80
 * apart, so 8 remain between them. The upper one ends at 276, which is 10 short of the well at
 * 286.
 */
const line = { is: 'group', x: 12, w: 616, h: 72 } as const;

/** The supreme card, a page of the hub that ends behind its tabs. */
export const ZunMonCardSkin = {
  w: 640,
  h: 1025,
  through: true,
  kids: [
    { ...banner('zztq_banner_png', '至尊卡', '一次开通\n永久享受全部特权'), x: 12, y: 97 },
    { ...well, x: 12, w: 616, top: 281, bottom: 286 },
    { is: 'list', id: 'listPrivilege', x: 80, y: 297, layout: 'column', gap: 6, rowClass: 'VipInfoRender' },
    { ...cells, id: 'listReward', cx: 0, bottom: 392, gap: 28 },
    { is: 'ScaleButton', id: 'btnBuy', skin: 'Button1Skin', cx: 0, bottom: 308, w: 220, h: 62 },
    { is: 'image', id: 'imgHas', src: 'xslb_bq_ygm_png', cx: 0, bottom: 296 },
    {
      ...line,
      bottom: 204,
      kids: [rowGround, { ...value, id: 'lblLose', x: 20, cy: 0, size: 22 }, { ...action, id: 'btnLose', skin: 'Button4Skin', label: '尊卡收益' }],
    },
    {
      ...line,
      bottom: 124,
      kids: [rowGround, { ...value, id: 'lblMonth', x: 20, cy: 0, size: 22 }, { ...action, id: 'btnMonth', skin: 'Button4Skin', label: '查看月卡' }],
    },
  ],
} as const satisfies SkinData;

/** The rewards that were missed without the supreme card. */
export const ZunAlertSkin = {
  w: 560,
  h: 440,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'zksy_tile_zksy_png', w: 560, h: 440 },
    { ...well, x: 22, y: 84, w: 516, h: 180 },
    { is: 'scroller', id: 'scroller', cx: 0, y: 100, maxW: 492, h: 150, kids: [{ is: 'list', id: 'list', layout: 'row', gap: 8, rowClass: 'ZunAlertRender' }] },
    {
      is: 'group',
      id: 'grpEmpty',
      x: 22,
      y: 84,
      w: 516,
      h: 180,
      kids: [{ ...value, text: '当前还未挑战过每日试炼的副本', cx: 0, cy: 0, size: 22, color: COLOR.quiet }],
    },
    { ...caption, text: '开通至尊卡后，通过邮件发送全部损失的材料副本奖励', cx: 0, y: 278 },
    { ...value, id: 'lblPrice', cx: 0, y: 312, size: 24, bold: true },
    { is: 'ScaleButton', id: 'btn', skin: 'Button1Skin', label: '立即购买', cx: 0, y: 348, w: 190, h: 60 },
    { is: 'image', id: 'imgHas', src: 'xslb_bq_ygm_png', cx: 0, y: 330 },
  ],
} as const satisfies SkinData;

/**
 * Four rows take 4 × 108 + 3 × 8 = 456 and fit the scroller's 492, so they stay centred; five need
 * 572 and scroll. The count lies in a group over the whole row with touch off, so that group takes
 * no taps over the item under it.
 */
export const ZunAlertRenderSkin = {
  w: 108,
  h: 148,
  kids: [
    { is: 'GridTipsItemView', id: 'item', x: 9, y: 4 },
    { is: 'group', ...whole, touch: false, kids: [{ ...amount, id: 'lblNums', cx: 0, y: 120, color: COLOR.good }] },
  ],
} as const satisfies SkinData;
