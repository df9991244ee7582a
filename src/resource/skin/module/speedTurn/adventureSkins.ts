/*
 * Describes the window of the adventure events, the rows for its answers, a message strip and some
 * smaller popups and list rows. The window stacks a group for currency, power, answers and gifts
 * over the same area, and the first two hold a further pair of groups, one for the offer and one
 * for the result. None of these groups starts hidden, so the view has to leave just one of them
 * visible, and within currency or power just one of the pair.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

/**
 * Also sets the width of the descriptions, which keeps their margins equal when the window
 * changes.
 */
const WIDTH = 600;
/**
 * The buttons hang from the bottom while the rest is placed from the top, so a smaller height
 * pushes them into the content. At 430 their top is 430 - 24 - 60 = 346, and the price row ends at
 * 292 + 32 = 324.
 */
const HEIGHT = 430;
/**
 * Two of these at cx -110 and 110 have centres 220 apart, which leaves 220 - 154 = 66 between
 * them. A single one uses cx 0.
 */
const button = { is: 'ScaleButton', bottom: 24, w: 154, h: 60 } as const;
const item = { is: 'GridTipsItemView', skin: 'GridItemSkin' } as const;
/**
 * The width of 600 - 80 = 520 with x 40 leaves 40 on both sides. It has to be fixed so that
 * shorter lines are centred within it.
 */
const des = { ...value, x: 40, y: 92, w: WIDTH - 80, lineSpacing: 6, align: 'center' } as const;
/**
 * Fills its parent, so a box inside a box keeps the coordinates of the window, and the positions
 * in the offer and result groups can be compared directly.
 */
const box = { is: 'group', ...whole, through: true } as const;
/**
 * Stands between the item to give at cx -120 and the item to get at cx 120.
 */
const arrow = { is: 'image', src: 'cl_icn_jt_png', cx: 0, y: 214, w: 44, h: 40, touch: false } as const;
/**
 * Centred in a box of 90, it leaves 15 on each side. That box has the same place as
 * itemCurrencyGet, so it stands in for the item and the two shouldn't show together.
 */
const unknown = { is: 'image', src: 'icn_kpx_png', cx: 0, cy: 0, w: 60, h: 60 } as const;

export const ActivityAdventureSkin = {
  w: WIDTH,
  h: HEIGHT,
  kids: [
    { is: 'image', src: 'qysj_bg_01_png', grid: [60, 60, 120, 120], ...whole },
    {
      ...box,
      id: 'grpCurrency',
      kids: [
        { is: 'image', id: 'imgCurrencyTitle', cx: 0, y: 24 },
        { ...onPicture, id: 'txtCurrencyTime', cx: 0, y: 64, size: 18, color: COLOR.time },
        { ...des, id: 'txtCurrencyDes' },
        {
          ...box,
          id: 'grpCurrencyType',
          kids: [
            { ...item, id: 'itemCurrency', cx: -120, y: 178 },
            {
              is: 'group',
              cx: -120,
              y: 292,
              h: 32,
              layout: 'row',
              gap: 4,
              valign: 'middle',
              kids: [
                { is: 'image', id: 'imgDiamond', w: 30, h: 30 },
                { ...value, id: 'lblCurrencyNeed' },
              ],
            },
            arrow,
            { ...item, id: 'itemCurrencyGet', cx: 120, y: 178 },
            { is: 'group', id: 'grp_unknown', cx: 120, y: 178, w: 90, h: 90, kids: [{ ...well, ...whole }, unknown] },
            { ...button, id: 'btnCurrencySure', skin: 'Button3Skin', label: '', cx: 110 },
            { ...button, id: 'btnCurrencyCancel', skin: 'Button4Skin', label: '', cx: -110 },
          ],
        },
        {
          ...box,
          id: 'grpCurrencyResultType',
          kids: [
            { ...item, id: 'itemCurrencyResult', cx: 0, y: 190 },
            { ...button, id: 'btnCurrencyResultSure', skin: 'Button3Skin', label: '', cx: 0 },
          ],
        },
      ],
    },
    {
      ...box,
      id: 'grpPower',
      kids: [
        { is: 'image', id: 'imgPowerTitle', cx: 0, y: 24 },
        { ...onPicture, id: 'txtPowerTime', cx: 0, y: 64, size: 18, color: COLOR.time },
        { ...des, id: 'txtPowerDes' },
        {
          ...box,
          id: 'grpPowerType',
          kids: [
            { ...item, id: 'itemPowerGet', cx: 0, y: 168 },
            { ...value, id: 'txtPowerCondition', cx: 0, y: 296 },
            { ...button, id: 'btnPowerSure', skin: 'Button3Skin', label: '', cx: 110 },
            { ...button, id: 'btnPowerCancel', skin: 'Button4Skin', label: '', cx: -110 },
          ],
        },
        {
          ...box,
          id: 'grpPowerResultType',
          kids: [
            { ...item, id: 'itemPowerResult', cx: 0, y: 190 },
            { ...button, id: 'btnPowerResultSure', skin: 'Button3Skin', label: '', cx: 0 },
          ],
        },
      ],
    },
    {
      ...box,
      id: 'grpAnswer',
      kids: [
        { is: 'image', id: 'imgAnswerTitle', cx: 0, y: 24 },
        { ...onPicture, id: 'txtAnswerTime', cx: 0, y: 64, size: 18, color: COLOR.time },
        { ...value, id: 'txtAnswerOneDes', x: 70, y: 90, size: 22 },
        { is: 'image', id: 'img_AnswerFgx', src: 'mj_3_png', cx: 0, y: 159, w: 460, h: 4 },
        { ...value, id: 'txtAnswerTwoDes', x: 70, y: 126, size: 22, w: 470 },
        { is: 'list', id: 'listOption', cx: 0, y: 170, layout: 'column', gap: 8, rowClass: 'ActivityOptionRender' },
      ],
    },
    {
      ...box,
      id: 'grpSharpGifts',
      kids: [
        { is: 'image', id: 'imgSharpTitle', cx: 0, y: 24 },
        { ...des, id: 'txtSharpDes' },
        { is: 'list', id: 'listSharp', cx: 0, y: 186, layout: 'row', gap: 14, rowClass: 'GridTipsItemView' },
        { ...button, id: 'btnSharpGiftsSure', skin: 'Button3Skin', label: '', cx: 0 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Starts at 470 - 18 - 34 = 418, and the answer text ends at 24 + 370 = 394, so a long answer
 * stays clear of it.
 */
const mark = { is: 'image', right: 18, cy: 0, w: 34, h: 34 } as const;
/**
 * grpRight and grpWrong both cover the row and neither starts hidden, so a row without a result
 * needs both switched off. The text comes last to stay readable over either ground. Rows of 52
 * with a gap of 8 from y 170 let four answers end at 402 within the window of 430; a fifth would
 * end at 462.
 */
export const ActivityOptionRenderSkin = {
  w: 470,
  h: 52,
  kids: [
    { ...well, src: 'qysj_bg_xz03_png', ...whole },
    { is: 'image', id: 'imgChoose', src: 'zhdt_panel_21_png', grid: [20, 10, 60, 14], left: 4, right: 4, cy: 0, h: 34, visible: false, touch: false },
    {
      is: 'group',
      id: 'grpRight',
      ...whole,
      touch: false,
      touchKids: false,
      kids: [
        { ...well, src: 'qysj_bg_xz01_png', ...whole },
        { ...mark, src: 'zhdt_bq_dui2_png' },
      ],
    },
    {
      is: 'group',
      id: 'grpWrong',
      ...whole,
      touch: false,
      touchKids: false,
      kids: [
        { ...well, src: 'qysj_bg_xz02_png', ...whole },
        { ...mark, src: 'zhdt_bq_cuo2_png' },
      ],
    },
    { ...value, id: 'lblDes', x: 24, cy: 0, w: 370, touch: false },
  ],
} as const satisfies SkinData;

/** A short message over all other views. The layout is as large as its text. */
export const ActivityCenterMsgTipSkin = {
  kids: [
    { is: 'image', id: 'imgBg', src: 'bg_zmd_png', grid: [40, 8, 120, 12], ...whole },
    { is: 'group', left: 7, right: 7, top: 7, bottom: 7, kids: [{ ...onPicture, id: 'lblMsg', align: 'center', maxW: 520, lineSpacing: 6 }] },
  ],
} as const satisfies SkinData;

/**
 * The rewards scroll between 101 and 352, and the button starts at 439 - 26 - 60 = 353, so the
 * scroller can't grow without a taller popup.
 */
export const ActivityExploreRwdSkin = {
  w: 580,
  h: 439,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'pdlmh_title_tsjl_png', w: 580, h: 439 },
    { is: 'image', id: 'img_di', src: 'ldj_bg_txt_png', grid: [40, 4, 84, 35], cx: 0, y: 60, w: 520, h: 40 },
    { ...value, id: 'txtTm', cx: 0, y: 69 },
    {
      is: 'scroller',
      id: 'vScroller',
      cx: 0,
      y: 101,
      w: 520,
      h: 251,
      horizontal: 'off',
      kids: [
        { is: 'group', kids: [{ is: 'list', id: 'rwdList', cx: 0, layout: 'tile', gap: [22, 30], padding: [6, 0, 30, 0], rowClass: 'GridTipsItemView' }] },
      ],
    },
    { is: 'ScaleButton', id: 'btnCommon', skin: 'Button3Skin', label: '确定', cx: 0, bottom: 26, w: 154, h: 60 },
  ],
} as const satisfies SkinData;

/**
 * The panel leaves 40 on each side, and the close hint at 654 lies just below its end at 650.
 * grpEff has no size: what is put into it is placed around the point 320, 300.
 */
export const ActivitySpeedTmSkin = {
  w: 640,
  h: 690,
  kids: [
    { is: 'image', id: 'img_dt', src: 'mj_panel_mzd_png', cx: 0, y: 40, w: 560, h: 610 },
    { ...caption, id: 'txtTitle', text: '时光加速器', size: 30, bold: true, cx: 0, y: 78, touch: false },
    { is: 'group', id: 'grpEff', x: 320, y: 300, touch: false, touchKids: false },
    { ...well, id: 'img_dt2', cx: 0, y: 490, w: 432, h: 123 },
    { ...value, id: 'lblTm', cx: 0, y: 514, color: COLOR.bad, touch: false },
    { ...value, id: 'txtCount', cx: 0, y: 562, touch: false },
    { is: 'image', id: 'imgClose', src: 'click_area_close01_png', cx: 0, y: 654 },
  ],
} as const satisfies SkinData;

/**
 * The button starts at 552 - 10 - 116 = 426, so the number chooser has 298 from x 128. At scale
 * 0.76 that fits a chooser up to about 392 wide, which is why it is scaled down.
 */
export const ActivitySpeedTmRenderSkin = {
  w: 552,
  h: 130,
  kids: [
    { is: 'image', src: 'common_bg_row_png', grid: [20, 20, 80, 60], ...whole },
    { is: 'GridTipsItemView', id: 'item', skin: 'GridItemSkin', x: 14, y: 10 },
    { is: 'NumChooseView', id: 'numChoose', skin: 'NumChooseSkin', x: 128, cy: 0, scale: 0.76 },
    { is: 'ScaleButton', id: 'btnUse', skin: 'Button3Skin', label: '使用', right: 10, cy: 0, w: 116, h: 54 },
  ],
} as const satisfies SkinData;

/**
 * The order of the kids matters for touches: touchArea lies over the item, and img_remove comes
 * after it. With touchArea last, it would cover the part of the remove button that reaches into
 * it.
 */
export const ActivitySpeedExchangeTmRenderSkin = {
  w: 115,
  h: 114,
  kids: [
    { is: 'GridItemView', id: 'gridItem', skin: 'GridItemSkin', x: 10, y: 12 },
    { is: 'group', id: 'touchArea', x: 10, y: 6, w: 90, h: 107 },
    { is: 'image', id: 'img_remove', src: 'tl_btn_-_png', right: 0, top: 0, scale: 1.2 },
  ],
} as const satisfies SkinData;

/**
 * The ground and the scroller are tied to the top and the bottom, so both follow when the height
 * changes: 200 leaves 200 - 100 - 18 = 82 for the list, and 300 would leave 182. The title is
 * plain text here, while ActivityExploreRwdSkin gives the same kind of frame the name of a
 * picture.
 */
export const ActivityRoadTipsSkin = {
  w: 481,
  h: 200,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '补充能量', w: 481, top: 0, bottom: 0 },
    { ...value, text: '可以通过以下途径获得更多能量补充', size: 18, cx: 0, y: 70 },
    {
      is: 'scroller',
      id: 'scroller',
      cx: 0,
      w: 431,
      top: 100,
      bottom: 18,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstWay', layout: 'column', gap: 4, rowClass: 'GetWayRender' }],
    },
  ],
} as const satisfies SkinData;
