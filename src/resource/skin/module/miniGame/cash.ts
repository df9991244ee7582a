/*
 * Describes the popup for cash rewards on login days and the cell it shows for a day. The popup
 * places seven cells through `day`, and both it and the cell skin take the cell size from CELL.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, well, whole } from '#skin/common/pieces';

/**
 * Used for the skin and its background alike, so that the frame always fills the popup.
 */
const [W, H] = [600, 860];
const CELL = { w: 126, h: 178 } as const;

/**
 * The ids run from c1 to c7. Cells stand 126 + 12 = 138 apart, so four of them reach from 30 to
 * 570; the second row starts half a step further in, at 30 + 69 = 99, which centres its three. The
 * rows are 178 + 12 = 190 apart. With another CELL size, these positions have to be worked out
 * again.
 */
const day = <const N extends number>(n: N, x: number, y: number) => ({ is: 'QQLoginItemView', id: `c${n}` as const, x, y, ...CELL }) as const;

/** The popup with the cash rewards of seven login days: four days in the first row, three in the second. */
export const QQLoginCashSkin = {
  w: W,
  h: H,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '现金红包', w: W, h: H },
    { is: 'image', src: 'dlhb_banner_png', x: 24, y: 84, w: 552, h: 150, touch: false },
    { ...onPicture, text: '登录七天，天天领红包', x: 50, y: 116, size: 30, bold: true, color: COLOR.caption, stroke: 3 },
    { ...onPicture, id: 'txtRemainDay', x: 52, y: 172, color: COLOR.time },
    { is: 'textLink', id: 'txtRule', right: 36, y: 252, size: 20, color: COLOR.good, underline: true },
    { ...caption, id: 'txtTotalDay', x: 36, y: 250, size: 22 },
    day(1, 30, 290),
    day(2, 168, 290),
    day(3, 306, 290),
    day(4, 444, 290),
    day(5, 99, 480),
    day(6, 237, 480),
    day(7, 375, 480),
    { ...well, x: 24, y: 682, w: 552, h: 134 },
    { ...caption, text: '可提现余额', x: 52, y: 708 },
    { ...onPicture, id: 'txtRmb', x: 52, y: 746, size: 36, bold: true, color: COLOR.highlight },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '提现', right: 56, y: 718, w: 154, h: 60, fontSize: 24 },
  ],
} as const satisfies SkinData;

/** The place of a frame that is a little larger than the cell around which it lies. */
const around = { left: -7, right: -7, top: -8, bottom: -8 } as const;

/**
 * The root takes the touches, and the decoration above the ground turns them off, so a tap counts
 * for the cell. The last four kids are states that start hidden. The mask comes before the other
 * three, so they stay bright when the cell is dimmed. The selection frame reaches 7 beyond the
 * sides, within the gap of 12 to the next cell.
 */
export const QQLoginItemSkin = {
  ...CELL,
  touch: true,
  kids: [
    { is: 'image', src: 'dlhb_bg_hb_png', ...whole },
    { is: 'image', src: 'hb_icn_hb_png', cx: 0, y: 42, w: 78, h: 78, touch: false },
    { is: 'image', src: 'dlhb_bg_ts_png', cx: 0, y: 8, w: 106, h: 30, touch: false },
    { is: 'image', id: 'imgDay', src: 'dlhb_txt_ld1t_png', cx: 0, y: 10, touch: false },
    { ...onPicture, id: 'txtMax', cx: 0, y: 120, size: 18, touch: false },
    { is: 'rect', id: 'imgMask', color: 0x080416, alpha: 0.55, ...whole, touch: false, visible: false },
    { is: 'image', id: 'imgSelected', src: 'dlhb_k_xz_png', ...around, touch: false, visible: false },
    { is: 'image', id: 'imgYgf', src: 'bq_ylq_png', cx: 0, cy: -6, touch: false, visible: false },
    { is: 'image', id: 'imgKtx', src: 'dlhb_txt_ktx_png', cx: 0, y: 145, scale: 0.75, touch: false, visible: false },
  ],
} as const satisfies SkinData;
