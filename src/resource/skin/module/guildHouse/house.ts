/*
 * Describes the guild's storehouse: a popup with tabs, whose pages show gifts with a time limit,
 * boxes to hand out, red packets and a log. The pages share a size, a scroller, a list of rows and
 * a notice for an empty list, each completed by the page that spreads it. Both the notices and the
 * lists are present from the start, so code has to hide the notice when there are rows.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { pagedPopup } from '#skin/common/frame/pagedPopup';
import { caption, onPicture, redDot, rowGround, value, well } from '#skin/common/pieces';
import { timeText } from '#skin/common/controls/timeText';
import { action, column, field, smallAction } from '../guild/pieces.ts';

/**
 * pagedPopup returns several elements, spread in after the frame. Its 528 equals the width of the
 * pages below.
 */
export const FamilyHouseSkin = {
  w: 549,
  h: 845,
  kids: [{ is: 'PopupBackPlaneView', id: 'bgView', title: '公会仓库', w: 548, h: 845 }, ...pagedPopup(528, 'FamilyBtnRender', 16)],
} as const satisfies SkinData;

/**
 * Smaller than the page of 640 by 909 in the guild's pieces, which has the same name and is not
 * imported here.
 */
const page = { w: 528, h: 656 } as const;
/**
 * Each use adds y, size and kids.
 */
const scroller = { is: 'scroller', cx: 0, horizontal: 'off' } as const;
/**
 * Each use adds id and rowClass; the member list also sets a gap.
 */
const rows = { is: 'list', layout: 'column', virtual: true } as const;

/**
 * Has no id, so each page adds one after the spread for code to show or hide it by. The red packet
 * page also replaces cy, to move the notice down to its lower half.
 */
const nothing = (text: string) =>
  ({
    is: 'group',
    cx: 0,
    cy: 0,
    w: 160,
    h: 160,
    kids: [
      { is: 'image', src: 'gh_ghboss_panel_wjl_png', cx: 0, w: 120, h: 120 },
      { ...value, text, cx: 0, y: 130, size: 21 },
    ],
  }) as const;

/**
 * The scroller runs from 16 to 635, inside the ground that runs from 10 to 642.
 */
export const FamilyHuZhuSkin = {
  ...page,
  kids: [
    { ...well, cx: 0, y: 10, w: 516, h: 632 },
    { ...scroller, y: 16, w: 514, h: 619, kids: [{ ...rows, id: 'list', rowClass: 'FamilyHuZhuRender' }] },
    { ...nothing('暂无数据'), id: 'lbl_noThing' },
  ],
} as const satisfies SkinData;

/**
 * The row is 3 wider than its scroller of 514, and the ground's right of 3 makes up for it. The
 * time is not a field because it needs onPicture and a colour of its own, so its x of 328 is set
 * by hand and must follow any change to the caption.
 */
export const FamilyHuZhuRenderSkin = {
  w: 517,
  h: 93,
  kids: [
    { ...rowGround, right: 3 },
    { is: 'DressfaceView', id: 'faceView', x: 10, y: 11, scale: 0.7 },
    { ...value, id: 'lblOrderName', x: 92, y: 12, size: 18 },
    ...field('礼包：', 'lblGiftName', 92, 40, 16),
    ...field('礼包数量：', 'lblGiftNum', 92, 64, 16),
    { ...caption, text: '剩余时间：', x: 240, y: 62, size: 18 },
    { ...onPicture, id: 'lblEndTime', x: 328, y: 62, size: 18, color: COLOR.bad },
    { is: 'image', id: 'img_box', x: 426, y: 12, w: 68, h: 68 },
    { is: 'image', id: 'imgStatus', cx: 202, cy: 0, scale: 0.7 },
    { ...redDot, id: 'imgRed', x: 482, y: 8 },
  ],
} as const satisfies SkinData;

/** The house's boxes, and the members who can be given one. */
export const FamilyHouseBoxSkin = {
  ...page,
  kids: [
    { ...well, cx: 0, y: 10, w: 516, h: 140 },
    {
      is: 'scroller',
      x: 16,
      y: 16,
      w: 496,
      h: 130,
      vertical: 'off',
      kids: [{ is: 'list', id: 'listBoxes', layout: 'row', gap: 10, rowClass: 'FamilyHouseItemRender' }],
    },
    { ...value, id: 'lblNoBox', text: '仓库中暂无宝箱', cx: 0, y: 68, color: COLOR.quiet },
    { ...scroller, y: 158, w: 508, h: 484, kids: [{ ...rows, id: 'list', gap: 2, rowClass: 'FamilyHouseBoxRender' }] },
  ],
} as const satisfies SkinData;

/**
 * The frame leaves 4 on both sides, 4 + 104 + 4 = 112, and lets taps through to the item.
 */
export const FamilyHouseItemRenderSkin = {
  w: 112,
  h: 128,
  kids: [
    { is: 'GridItemView', id: 'itemView', x: 11, y: 8 },
    { is: 'image', id: 'img_select', src: 'btn_xz_png', x: 4, y: 1, w: 104, h: 104, touch: false },
  ],
} as const satisfies SkinData;

/**
 * Uses the ids of the member row for name, value, strength and time. The time is centred at 384 +
 * 60 = 444, the same as the button at 394 + 50.
 */
export const FamilyHouseBoxRenderSkin = {
  w: 508,
  h: 110,
  kids: [
    rowGround,
    { is: 'image', id: 'img_head', src: 'main_tx_1_png', x: 17, y: 20, w: 71, h: 71, alpha: 0 },
    { is: 'DressfaceView', id: 'faceView', x: 12, y: 15, scale: 0.8 },
    { ...value, id: 'lbl_fam_name', x: 106, y: 14, size: 22 },
    ...field('公会建设值：', 'lbl_contribute', 106, 48, 18),
    ...field('战斗力：', 'lbl_fight', 106, 76, 18),
    { ...onPicture, id: 'leavetime', ...column(384, 120), y: 16, bold: true },
    { ...smallAction, id: 'btn_assign', label: '分配', x: 394, y: 50 },
  ],
} as const satisfies SkinData;

/** Today's red packets. */
export const FamilyHousePacketSkin = {
  ...page,
  kids: [
    { ...well, cx: 0, y: 10, w: 516, h: 280 },
    { is: 'image', src: 'gh_icn_hb_png', x: 34, y: 30, w: 140, h: 140 },
    { ...caption, id: 'lblState', x: 196, y: 52, size: 22 },
    { ...value, id: 'lblRule', x: 196, y: 94, w: 306, size: 18, lineSpacing: 8, wrap: true },
    { ...action, id: 'btnSend', skin: 'Button4Skin', label: '发红包', x: 80, y: 204 },
    { ...action, id: 'btnGrab', label: '抢红包', x: 294, y: 204 },
    { ...well, cx: 0, y: 300, w: 516, h: 342 },
    { ...scroller, y: 308, w: 499, h: 326, kids: [{ ...rows, id: 'list', rowClass: 'FamilyHousePacketRender' }] },
    { ...nothing('暂无信息'), id: 'lblNo', cy: 140 },
  ],
} as const satisfies SkinData;

/**
 * One line without wrapping, so a text has to fit the width. Nine rows take 324 of the 326 high
 * scroller.
 */
export const FamilyHousePacketRenderSkin = { w: 499, h: 36, kids: [{ ...value, id: 'lbl_des', x: 4, cy: 0 }] } as const satisfies SkinData;

/**
 * The list names its row's skin as well as its class. The name is a string, so it has to change
 * along with the constant below.
 */
export const FamilyHouseLogSkin = {
  ...page,
  kids: [
    { ...well, cx: 0, y: 10, w: 515, h: 629 },
    { ...scroller, y: 14, w: 509, h: 620, kids: [{ ...rows, id: 'listLog', row: 'FamilyHouseLogRenderSkin', rowClass: 'FamilyHouseLogRender' }] },
    { ...nothing('暂无信息'), id: 'lblNo' },
  ],
} as const satisfies SkinData;

/**
 * The whole layout, ids included, comes from the shared timeText, so a change there reaches this
 * row too.
 */
export const FamilyHouseLogRenderSkin = timeText(499, 95);
