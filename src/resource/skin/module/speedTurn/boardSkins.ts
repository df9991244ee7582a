/*
 * Describes the dice board with its moving landscape, roll button, hourglass, events and hints,
 * and the skins of a cell, an event and two small buttons. Much of the content comes at run time:
 * grpItem, grpEvent, grpMapMc, grpTmEff and grpSZ are empty holders that code reaches by id. The
 * order of the kids decides what covers what, so the landscape comes before the buttons on it and
 * the bubbles come last.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture, unlitDot, value, well, whole } from '#skin/common/pieces';

/**
 * Uses that need another size set it after the spread, as the labels of 17 and 15 do; set before
 * it, the 18 would win.
 */
const line = { ...onPicture, size: 18 } as const;

/**
 * Passed to btnAdd as an object, while the other buttons name their skins. The picture fills
 * whatever size the button gets, and the empty states change nothing between up, down and
 * disabled.
 */
const plusButton = {
  kids: [
    { is: 'image', src: 'btn_+_png', pw: 100, ph: 100 },
    { is: 'label', id: 'labelDisplay', cx: 0, cy: 0, touch: false },
  ],
  states: { up: {}, down: {}, disabled: {} },
} as const satisfies SkinData;

/**
 * The type parameters keep both ids exact for the type checker instead of widening them to string.
 * The bubble starts hidden and spans 238 to 278, just above the spirit box at 280. Its two uses
 * share that place, so they would cover each other if shown together.
 */
const bubble = <const I extends string, const L extends string>(id: I, label: L, text: string) =>
  ({
    is: 'group',
    id,
    cx: 0,
    y: 238,
    w: 250,
    h: 40,
    touch: false,
    touchKids: false,
    visible: false,
    kids: [
      { is: 'image', src: 'bg_zmd_png', grid: [40, 8, 120, 12], ...whole },
      { ...line, id: label, text, cx: 0, cy: 0, align: 'center' },
    ],
  }) as const;

/** The middle of the board: the landscape that moves past while the dice roll, and the buttons on it. */
const land = {
  is: 'group',
  id: 'grpMap',
  cx: 0,
  y: 150,
  w: 436,
  h: 246,
  through: true,
  kids: [
    {
      is: 'scroller',
      ...whole,
      touch: false,
      horizontal: 'off',
      vertical: 'off',
      kids: [
        {
          is: 'group',
          kids: [
            {
              is: 'group',
              id: 'grpMapMove',
              w: 1308,
              h: 246,
              kids: [
                { is: 'image', src: 'sgmh_bg_dt_jpg', w: 872, h: 246 },
                { is: 'image', src: 'sgmh_bg_dt_jpg', x: 872, w: 872, h: 246 },
              ],
            },
          ],
        },
      ],
    },
    { is: 'group', id: 'grpMapMc', cx: 0, cy: 0, w: 2, h: 2, touch: false, touchKids: false },
  ],
} as const;

/**
 * The contents hang from the bottom, so a taller view adds space above them; at 902 they start at
 * 902 - 771 = 131. The landscape sits in a scroller that can't scroll and only clips it to 436. It
 * holds the same picture twice, 872 wide each: moved left by 872, the second copy stands where the
 * first began, so the move can restart at 0 without a jump. The part then in view is 872 to 1308,
 * the full width of grpMapMove.
 */
export const ActivitySpeedTurnSkin = {
  w: 640,
  h: 902,
  kids: [
    { is: 'image', src: 'sgmh_bg_01_jpg', ...whole },
    {
      is: 'group',
      cx: 0,
      bottom: 0,
      w: 640,
      h: 771,
      through: true,
      kids: [
        { ...well, x: 4, y: 59, w: 632, h: 662 },
        { ...well, x: 104, y: 146, w: 432, h: 488 },
        { ...well, x: 110, y: 398, w: 420, h: 76 },
        { is: 'image', src: 'ldj_bg_txt_png', grid: [40, 4, 84, 35], cx: 0, y: 477, w: 300, h: 36, touch: false },
        // At full size the ring of cells is a little wider than the screen.
        { is: 'group', id: 'grpItem', x: 11, y: 66, scale: 0.9, through: true },
        land,
        { ...line, id: 'lblTime', x: 14, y: 4 },
        { ...line, id: 'txtleague', x: 14, y: 32 },
        { is: 'ScaleButton', id: 'btnExplain', skin: 'Button79Skin', right: 12, y: -16, w: 60, h: 70 },
        { ...line, text: '玩法\n说明', right: 22, y: 0, size: 17, touch: false },
        { is: 'ScaleButton', id: 'btnPrivilege', skin: 'speedPrivilegeButtonSkin', right: 84, y: -16, w: 60, h: 70 },
        { ...line, text: '转盘\n特权', right: 94, y: 0, size: 17, touch: false },
        { is: 'CommentBtnView', id: 'btnComment', skin: 'CommentBtnSkin', right: 152, y: -22, scale: 0.9 },
        { is: 'group', id: 'grpEvent', x: 112, y: 156, h: 90, layout: 'row', gap: 50, through: true },
        {
          is: 'group',
          id: 'grpHourglass',
          x: 116,
          y: 282,
          w: 96,
          h: 104,
          kids: [
            { is: 'image', src: 'sgmh_icn_sl_png', cx: 0, y: 0, w: 76, h: 76 },
            { is: 'group', id: 'grpTmEff', x: 48, y: 38, touch: false, touchKids: false },
            { ...line, id: 'lblTmCount', cx: 0, y: 78, size: 17, color: COLOR.highlight },
            { ...unlitDot, id: 'imgTmRed', right: 4, top: 0 },
          ],
        },
        { is: 'checkBox', id: 'checkTen', skin: 'CheckBox1Skin', label: '连掷十次', cx: 0, y: 590, w: 130, h: 34 },
        { is: 'image', id: 'imgSpeedRed', src: 'sgmh_icn_js_png', cx: 140, y: 506, w: 76, h: 76, touch: false, visible: false },
        { is: 'image', id: 'imgSlowRed', src: 'sgmh_icn_ms_png', cx: -140, y: 506, w: 76, h: 76, touch: false, visible: false },
        {
          is: 'group',
          ...whole,
          through: true,
          kids: [
            { is: 'image', id: 'boxSpirit', src: 'sgmh_icn_jlbx_png', cx: 0, y: 280, w: 104, h: 104 },
            {
              is: 'group',
              cx: 0,
              y: 478,
              h: 34,
              layout: 'row',
              gap: 6,
              valign: 'middle',
              kids: [
                { is: 'image', id: 'imgItem', w: 34, h: 34 },
                { ...onPicture, id: 'lblCount', size: 20 },
                { is: 'ScaleButton', id: 'btnAdd', skin: plusButton, w: 34, h: 34 },
              ],
            },
            { is: 'ScaleButton', id: 'btnRoll', skin: 'Button1Skin', label: '掷骰子', cx: 0, y: 520, w: 159, h: 59 },
            { ...unlitDot, id: 'imgRollRed', cx: 74, y: 518 },
            { is: 'group', id: 'grpSZ', x: 300, y: 530, w: 2, h: 2, touch: false, touchKids: false },
          ],
        },
        {
          is: 'scroller',
          id: 'vScroller',
          x: 114,
          y: 402,
          w: 412,
          h: 70,
          horizontal: 'off',
          kids: [{ is: 'group', kids: [{ ...value, id: 'txtHistory', size: 17, w: 410, lineSpacing: 5 }] }],
        },
        bubble('grpCqtips', 'txtRwd2', ''),
        bubble('grpBoxtips', 'txtBox', '点击精灵宝盒领取奖励'),
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The board names this skin as a string for btnPrivilege, so a rename has to be made in both
 * places. The text on that button is a separate line of the board, which has to move along with
 * it.
 */
export const speedPrivilegeButtonSkin = {
  kids: [
    { is: 'image', src: 'sgmh_btn_tstq_png', pw: 100, ph: 100 },
    { is: 'label', id: 'labelDisplay', cx: 0, cy: 0, touch: false },
  ],
  states: { up: {}, down: {}, disabled: {} },
} as const satisfies SkinData;

/**
 * The inner group is 2 wider than the cell and centred, so it reaches 1 past each side. The
 * background and the focus frame come after the item and are drawn over it, but with touch off
 * they leave taps to what lies below.
 */
export const ActivitySpeedItemRenderSkin = {
  w: 88,
  h: 90,
  kids: [
    {
      is: 'group',
      id: 'grp',
      cx: 0,
      cy: 0,
      w: 90,
      h: 90,
      kids: [
        { is: 'GridTipsItemView', id: 'item', skin: 'GridItemSkin', visible: false },
        { is: 'image', id: 'img_new', src: 'flds_bq_new_png', right: 0, top: 0, touch: false, visible: false },
        { is: 'image', id: 'imgBg', src: 'color_1_png', w: 90, h: 90, touch: false },
        { is: 'image', id: 'imgFocus', src: 'frame1_png', grid: [30, 30, 30, 30], cx: 0, cy: 0, w: 90, h: 90, touch: false, visible: false },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The time plate is 100 wide under a button of 55, so it reaches 22.5 past each side. The gap of
 * 50 in grpEvent allows for that: events stand 55 + 50 = 105 apart, which leaves 5 between
 * neighbouring plates.
 */
export const ActivityEventSkin = {
  w: 55,
  h: 67,
  kids: [
    { is: 'image', id: 'imgBase', src: 'sgmh_btn_d_png', w: 55, h: 55 },
    { is: 'group', id: 'grpMc', w: 55, h: 55, touch: false, touchKids: false },
    { is: 'image', id: 'imgPos', x: 4, y: 4, w: 47, h: 47 },
    { is: 'image', id: 'imgBg', src: 'bg_zmd_png', grid: [40, 8, 120, 12], cx: 0, y: 58, w: 100, h: 24, touch: false },
    { ...line, id: 'txtTm', cx: 0, y: 61, w: 96, size: 15, align: 'center', color: COLOR.time, touch: false },
  ],
} as const satisfies SkinData;
