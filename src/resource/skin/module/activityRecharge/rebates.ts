/*
 * Lays out the activities that give diamonds back or reset first purchases: a popup selling a
 * daily return, the reset screen and its alert, and a rebate on daily recharges. The popup and the
 * rebate screen each name row classes for their lists, and the matching row skins follow them
 * here. Text, lists and stamps come from the shared parts, which carry no positions, so each use
 * places them. States that exclude each other lie on the same spot, with one of them hidden at
 * first, and the owner has to switch them.
 */
import type { SkinData } from '#engine';
import { fixedArea, wideArea } from '#skin/activity/panels';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, unlitDot, value, well, whole } from '#skin/common/pieces';
import { cells, line, stamp } from './parts.ts';

// ---- diamonds that come back ----

const number = { is: 'bitmapLabel', font: 'js_numb_fnt', letterSpacing: -4, text: '0' } as const;
/**
 * The row is centred as a whole, so its content stays in the middle when a number gets longer.
 * Each use adds the height of the group around it, 50 or 44, which gives `valign` something to
 * centre in.
 */
const row = { is: 'group', cx: 0, layout: 'row', gap: 6, valign: 'middle' } as const;

/**
 * The purchase and the bought state share one area. `grpBtn` and `grpBuyTime` cover y 540 to 640,
 * and `grpHas` covers 546 to 630 and starts hidden, so showing it means hiding the other two.
 * `boxPrice` lies over `btnBuy` with touch off for itself and its children, so that a tap on the
 * price still reaches the button. In `listDiamonds`, two columns of 180 with a gap of 30 take 390
 * of the 400 wide scroller. `lblNone` is in the middle of the popup and needs the content groups
 * hidden when it shows.
 */
export const ActivityReturnDiamondsSkin = {
  w: 600,
  h: 860,
  kids: [
    { is: 'image', src: 'zsfh_bg_01_jpg', x: 10, y: 10, w: 580, h: 840 },
    { is: 'image', src: 'zsfh_txt_01_png', cx: 0, y: 24, touch: false },
    {
      is: 'group',
      id: 'grpTop',
      cx: 0,
      y: 84,
      w: 540,
      h: 50,
      kids: [
        {
          ...row,
          h: 50,
          kids: [
            { ...number, id: 'fntDay' },
            { ...onPicture, text: '天内共返还', size: 24, bold: true },
            { is: 'image', src: 'itemIcon_1_png', w: 40, h: 40 },
            { ...number, id: 'fntCost' },
          ],
        },
      ],
    },
    {
      is: 'group',
      id: 'grpContent',
      cx: 0,
      y: 150,
      w: 540,
      h: 326,
      kids: [
        { ...well, ...whole },
        { ...caption, text: '立即获得', cx: 0, y: 12 },
        { ...cells, id: 'listRwd', cx: 0, y: 42 },
        { ...caption, text: '每日返还', cx: 0, y: 166 },
        {
          is: 'scroller',
          cx: 0,
          y: 198,
          w: 400,
          h: 118,
          horizontal: 'off',
          kids: [{ is: 'list', id: 'listDiamonds', layout: 'tile', columns: 2, gap: [30, 4], rowClass: 'ReturnDiamondsInfoRender' }],
        },
      ],
    },
    {
      is: 'group',
      id: 'grpCombat',
      cx: 0,
      y: 486,
      w: 540,
      h: 44,
      kids: [
        {
          ...row,
          h: 44,
          kids: [
            { ...onPicture, text: '战力提升', size: 24, bold: true, color: COLOR.caption },
            { ...number, id: 'fntPower' },
          ],
        },
      ],
    },
    {
      is: 'group',
      id: 'grpBtn',
      cx: 0,
      y: 540,
      w: 220,
      h: 66,
      through: true,
      kids: [
        { is: 'ScaleButton', id: 'btnBuy', skin: 'Button1Skin', label: '', ...whole },
        {
          is: 'group',
          id: 'boxPrice',
          ...whole,
          touch: false,
          touchKids: false,
          kids: [{ ...onPicture, id: 'fntPrice', text: '6元', size: 26, bold: true, cx: 0, cy: 0 }],
        },
      ],
    },
    { is: 'group', id: 'grpBuyTime', cx: 0, y: 614, w: 540, h: 26, kids: [{ ...line, id: 'lblBuyTime', cx: 0, y: 0 }] },
    {
      is: 'group',
      id: 'grpHas',
      cx: 0,
      y: 546,
      w: 540,
      h: 84,
      visible: false,
      kids: [
        { ...well, ...whole },
        { ...line, id: 'lblTime', cx: 0, y: 14 },
        { ...line, id: 'lblNext', cx: 0, y: 46, color: COLOR.highlight },
      ],
    },
    { ...caption, id: 'lblNone', text: '当前没有可购买的返还礼包', cx: 0, cy: 0, visible: false },
    { is: 'list', id: 'listBtn', cx: 0, y: 670, layout: 'row', gap: 20, rowClass: 'ActivityRechargeBtnRender' },
    { is: 'ScaleButton', id: 'btnClose', skin: 'ButtonCloseRedSkin', right: 0, y: 0 },
  ],
} as const satisfies SkinData;

/**
 * The positions are fixed and not a row layout. The day text has the 84 units from x 22 to the
 * icon at 106, and the amount has 46 from x 134 to the edge. Longer texts run into the icon or out
 * of the cell, so check both with large values.
 */
export const ReturnDiamondsInfoRenderSkin = {
  w: 180,
  h: 34,
  kids: [
    { is: 'image', src: 'jw_icn_jt2_png', x: 0, cy: 0, w: 18, h: 18 },
    { ...value, id: 'lblInfo', text: '1日后返还', size: 18, x: 22, cy: 0 },
    { is: 'image', src: 'item_1_png', scale: 0.9, x: 106, cy: 0 },
    { ...value, id: 'lblNum', text: '0000', size: 18, x: 134, cy: 0, color: COLOR.highlight },
  ],
} as const satisfies SkinData;

/**
 * The selection picture covers the whole cell and the icon is smaller, 100 by 140, which leaves a
 * rim of 5 at the sides and 6 above and below. With the gap of 20 in `listBtn`, four cells take
 * 500 of the popup's 600, and a fifth would need 630.
 */
export const ActivityRechargeBtnRenderSkin = {
  w: 110,
  h: 152,
  kids: [
    { is: 'image', id: 'imgIcon', src: 'czxg_btn_czjj_png', cx: 0, cy: 0, w: 100, h: 140 },
    { is: 'image', id: 'imgSelect', src: 'xslb_btn_xz_png', ...whole, touch: false, visible: false },
    { ...unlitDot, id: 'imgRed', right: 2, top: 2 },
  ],
} as const satisfies SkinData;

// ---- the first purchases once more ----

export const ActivityRechargeResetSkin = {
  w: 620,
  h: 902,
  kids: [
    wideArea([{ is: 'image', id: 'imgBg', src: 'hfczl_bg01_jpg', w: 640, h: 1200 }]),
    { is: 'image', src: 'hfczl_txt_01_png', cx: 0, y: 110, touch: false },
    { ...onPicture, text: '重置后，每档首次充值可再得一次双倍钻石', size: 24, color: COLOR.highlight, cx: 0, bottom: 170 },
    {
      is: 'group',
      cx: 0,
      bottom: 40,
      w: 300,
      h: 110,
      kids: [
        { is: 'image', src: 'hfdl_bg02_png', ...whole },
        { is: 'ScaleButton', id: 'btnCharge', skin: 'Button21Skin', label: '前往充值', cx: 0, cy: 0, w: 248, h: 78 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Places one icon with its text, measured from the text's top: the icon is 10 lower and the text
 * 34 further right. The index only forms the id, `txtGold1` to `txtGold4`, so each call needs a
 * different one. The default text has two lines, which shows the height to allow for.
 */
const gold = <const I extends 1 | 2 | 3 | 4>(i: I, x: number, y: number) =>
  [
    { is: 'image', src: 'itemIcon_1_png', scale: 0.35, x, y: y + 10 },
    { ...onPicture, id: `txtGold${i}`, text: '0000\n0000', size: 17, x: x + 34, y, lineSpacing: 2, color: COLOR.highlight },
  ] as const;

/**
 * The offsets of 123 put headings and buttons over the two pictures. The left picture runs from 30
 * to 270 with its middle at 150, and 273.5 - 123 is 150.5; the right one has its middle at 397,
 * against 396.5. The four gold texts form two columns and two rows, all within the left picture.
 * The label of `btnGo` has two lines, so it sets a font size of 18 to fit the height of 60.
 */
export const ActivityResetFirstAlertSkin = {
  w: 547,
  h: 510,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', skin: 'PopupBackPlaneSkin', title: 'title_czsc_png', w: 547, h: 510 },
    { ...well, x: 22, y: 84, w: 503, h: 310 },
    { is: 'image', src: 'czsc_bg01_jpg', x: 30, y: 92, w: 240, h: 294 },
    { is: 'image', src: 'czsc_bg02_jpg', x: 277, y: 92, w: 240, h: 294 },
    { ...onPicture, text: '首充双倍', size: 22, bold: true, cx: -123, y: 104, color: COLOR.caption },
    { ...onPicture, text: '双倍返利', size: 22, bold: true, cx: 123, y: 104, color: COLOR.caption },
    ...gold(1, 42, 190),
    ...gold(2, 156, 190),
    ...gold(3, 42, 290),
    ...gold(4, 156, 290),
    { is: 'ScaleButton', id: 'btnReset', skin: 'Button3Skin', label: '确认重置', w: 170, h: 60, cx: -123, y: 414 },
    { is: 'ScaleButton', id: 'btnGo', skin: 'Button3Skin', label: '前往查看\n双倍返利', fontSize: 18, w: 170, h: 60, cx: 123, y: 414 },
  ],
} as const satisfies SkinData;

// ---- a daily amount ----

export const ActivityLianChongRebateSkin = {
  w: 620,
  h: 902,
  kids: [
    fixedArea([{ is: 'image', src: 'lxfl_bg_01_jpg', w: 620, h: 240 }]),
    {
      is: 'group',
      cx: 0,
      y: 94,
      w: 604,
      h: 138,
      kids: [
        { ...well, ...whole },
        { ...line, id: 'lblDes', x: 12, y: 10, w: 580, size: 18, lineSpacing: 4 },
        { ...line, id: 'lblTime', x: 12, y: 76, size: 18 },
        {
          is: 'group',
          x: 12,
          y: 102,
          h: 28,
          layout: 'row',
          gap: 4,
          valign: 'middle',
          kids: [
            { ...line, text: '累计充值：', size: 18 },
            { is: 'ActivityCurrencyTypeView', id: 'currencyView' },
          ],
        },
        { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '前往充值', w: 128, h: 50, right: 12, y: 78 },
      ],
    },
    { is: 'list', id: 'listBtn', cx: 0, y: 240, w: 600, h: 44, layout: 'row', gap: 10, rowClass: 'ActivityLcRebateTypeRender' },
    {
      is: 'scroller',
      cx: 0,
      w: 618,
      top: 292,
      bottom: 200,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 6, rowClass: 'ActivityLcRebateRender' }],
    },
    {
      is: 'group',
      cx: 0,
      bottom: 6,
      w: 618,
      h: 186,
      kids: [
        { ...rowGround, src: 'hddt_bg_czfl03_png' },
        { ...caption, id: 'lblTitle', x: 20, y: 14, size: 22 },
        { ...line, id: 'lblDay', x: 20, y: 44, size: 18 },
        { ...cells, id: 'listOne', x: 20, y: 74, scale: 0.9 },
        { is: 'ScaleButton', id: 'btn', skin: 'Button3Skin', label: '领取', right: 20, cy: 20, w: 128, h: 50 },
        { ...stamp, cx: 225, cy: 10 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The button's centre is 618 - 20 - 64 = 534 and the stamp's is 309 + 225 = 534, both with cy 16,
 * so only one should show. `lblMakeUp` starts hidden and sits in the title strip on the right. In
 * the rebate screen the scroller has 902 - 292 - 200 = 410 for these rows, which is two full rows
 * of 150 and part of a third.
 */
export const ActivityLcRebateRenderSkin = {
  w: 618,
  h: 150,
  kids: [
    { ...rowGround, src: 'hddt_bg_czfl01_png' },
    { is: 'image', src: 'hddt_bg_czfl02_png', x: 8, y: 8, w: 602, h: 32, touch: false },
    { ...caption, id: 'lblTitle', x: 20, y: 12 },
    { ...value, id: 'lblMakeUp', text: '再充1000/2000钻石', size: 18, right: 20, y: 13, visible: false },
    { ...cells, id: 'list', x: 20, y: 46, scale: 0.9 },
    { is: 'ScaleButton', id: 'btn', skin: 'Button3Skin', label: '领取', right: 20, cy: 16, w: 128, h: 50 },
    { ...stamp, cx: 225, cy: 16 },
  ],
} as const satisfies SkinData;

/**
 * The tab takes no touch itself, which leaves the tap to the row around it. It stretches between
 * left 0 and right 0, so its width follows the 117 set here. Four tabs with gaps of 10 take 498 of
 * the 600 wide `listBtn`, and five would need 625.
 */
export const ActivityLcRebateTypeRenderSkin = {
  w: 117,
  h: 44,
  kids: [
    { is: 'TabBtn', id: 'btn', skin: 'TabBtn39Skin', label: '主线', left: 0, right: 0, h: 44, touch: false },
    { ...unlitDot, id: 'imgRed', right: 0, top: 0 },
  ],
} as const satisfies SkinData;
