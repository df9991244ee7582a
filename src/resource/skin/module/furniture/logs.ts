/*
 * Layouts for the popups about a shared room: furniture requests with their cells, a log with
 * three tabs, and the notice of a gift. Buttons, framed pictures and prices come from the
 * neighbouring parts module, and simple log rows from `timeText`. Lists have an empty notice
 * placed over their area, to be shown only when there is nothing to list.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value } from '#skin/common/pieces';
import { timeText } from '#skin/common/controls/timeText';
import { button, framed, inRow, price } from './parts.ts';

/**
 * Two cells of 258 and a gap of 8 fill the 524 wide scroller exactly, so neither can grow alone.
 * The two buttons for all requests start hidden.
 */
export const WedRoomAskForSkin = {
  w: 568,
  h: 760,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 568, h: 760 },
    { ...value, id: 'lblTitle', text: '誓约对象向善解人意的您索要了以下家具:', x: 30, y: 88 },
    {
      is: 'scroller',
      x: 22,
      y: 124,
      w: 524,
      h: 570,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'tile', columns: 2, gap: [8, 8], rowClass: 'WRoomAskForRender' }],
    },
    { ...value, id: 'lblNone', text: '暂无索要请求', cx: 0, y: 380, size: 22, color: COLOR.quiet },
    { ...caption, text: '注：赠送家具将获得等价赠送返利', cx: 0, y: 706, size: 18 },
    { ...button, id: 'btnSendAll', label: '一键赠送', x: 94, y: 640, visible: false },
    { ...button, id: 'btnRefuseAll', label: '全部拒绝', x: 320, y: 640, visible: false },
  ],
} as const satisfies SkinData;

/**
 * Two of these fit side by side: one spans 12 to 124, the other, held by `right: 12`, spans 134 to
 * 246 of the 258.
 */
const answer = { ...button, skin: 'Button4Skin', y: 190, w: 112, h: 50 } as const;
/**
 * The ids passed to `price` name the cost picture and label; the group around them is centred, so
 * the pair stays in the middle for any amount.
 */
export const WRoomAskForRenderSkin = {
  w: 258,
  h: 256,
  kids: [
    rowGround,
    framed({ cx: 0, y: 46 }),
    { ...caption, id: 'lblName', cx: 0, y: 14, size: 22, bold: true },
    { is: 'group', cx: 0, y: 152, ...inRow, kids: price('imgCost', 'lblCost') },
    { ...answer, id: 'btnRefuse', label: '拒绝', x: 12 },
    { ...answer, id: 'btnSend', skin: 'Button3Skin', label: '赠送', right: 12 },
  ],
} as const satisfies SkinData;

/**
 * At 160 wide and 170 apart, three tabs fill the 500 wide bar.
 */
const tab = { is: 'TabBtn', skin: 'TabBtn1Skin', w: 160, h: 56 } as const;
/**
 * One id names both parts: `listVisit` gives the list `listVisit` and the scroller
 * `scroll_listVisit`. `rows` is spread after `layout` and `gap` and may replace them, but
 * `virtual` follows it and stays true.
 */
const page = <const I extends string, const R extends object>(id: I, rows: R) =>
  ({
    is: 'scroller',
    id: `scroll_${id}`,
    x: 22,
    y: 150,
    w: 524,
    h: 610,
    horizontal: 'off',
    kids: [{ is: 'list', id, layout: 'column', gap: 4, ...rows, virtual: true }],
  }) as const;

/**
 * The three pages lie on the same rectangle, so one scroller should be visible at a time. The tags
 * 0, 1 and 2 run in the same order as the pages.
 */
export const WedRoomLogSkin = {
  w: 568,
  h: 800,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 568, h: 800 },
    {
      is: 'TabBar',
      id: 'tabBtn',
      x: 34,
      y: 84,
      w: 500,
      h: 56,
      kids: [
        { ...tab, tag: 0, label: '拜访', x: 0 },
        { ...tab, tag: 1, label: '花园', x: 170 },
        { ...tab, tag: 2, label: '赠送', x: 340 },
      ],
    },
    page('listVisit', { rowClass: 'WRoomLogRender' }),
    page('listGarden', { rowClass: 'WedFowerLogRender', row: 'WedFowerLogRenderSkin' }),
    page('listGift', { rowClass: 'WRoomLogGiftRender', row: 'WRoomLogGiftRenderSkin' }),
    { is: 'group', id: 'grpNo', cx: 0, y: 420, touch: false, kids: [{ ...value, text: '暂无记录', size: 22, color: COLOR.quiet }] },
  ],
} as const satisfies SkinData;

/**
 * Kept in a constant because the next layout takes its children apart by index.
 */
const visit = timeText(524, 84);
/**
 * Depends on the order in which `timeText` returns its children. The second is narrowed to 370 to
 * make room for the button, which spans 402 to 514 of the 524; a further child would not be
 * carried over.
 */
export const WRoomLogRenderSkin = {
  ...visit,
  kids: [
    visit.kids[0],
    { ...visit.kids[1], w: 370 },
    visit.kids[2],
    { ...button, id: 'btnVisit', skin: 'Button4Skin', label: '回访', right: 10, cy: 0, w: 112, h: 50 },
  ],
} as const satisfies SkinData;

/**
 * Uses the `timeText` result unchanged, since this row has no button to make room for.
 */
export const WRoomLogGiftRenderSkin = timeText(524, 84);

/** The popup for a gift or a request of the partner. */
export const WedGiftMainSkin = {
  w: 539,
  h: 342,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', w: 539, h: 342 },
    { is: 'image', id: 'imgTitle', cx: 0, y: 13 },
    { ...value, id: 'lblDesc', cx: 0, y: 76, w: 316, size: 18, align: 'center', wrap: true },
    { is: 'image', id: 'imgGift', src: 'xwhy_icn_smlw_png', cx: 0, y: 104, w: 92, h: 92 },
    { ...onPicture, text: '神秘礼物', cx: 0, y: 192, size: 20, color: COLOR.caption },
    { ...button, id: 'btnGo', label: '前往查看', cx: 0, y: 224 },
    { ...value, id: 'lblFocus', cx: 0, y: 292, size: 18, color: COLOR.highlight },
  ],
} as const satisfies SkinData;
