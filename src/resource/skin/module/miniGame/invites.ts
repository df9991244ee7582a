/*
 * Describes an invitation popup, the row of its friend list and a popup that offers two ways to
 * pay, all as constant data without logic. The friend list names its row skin by the string
 * 'WxInviteRenderSkin', so renaming that export means changing the string as well. With "as const
 * satisfies SkinData" the shape is checked while ids and sizes keep their literal types.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { openFrame } from '#skin/common/frame/popups';
import { caption, rowGround, value } from '#skin/common/pieces';
import { cells } from '#skin/common/costs/parts';

const [W, H] = [600, 860];

/**
 * The scroller ends at 222 + 510 = 732, ten above the button. Three rows take 3 × 158 + 2 × 2 =
 * 478 and fit in it; a fourth has to be scrolled to.
 */
export const WxminiInviteFirendSkin = {
  w: W,
  h: H,
  kids: [
    ...openFrame('邀请好友', W, H),
    { is: 'image', src: 'wxyq_banner_png', x: 24, y: 84, w: 552, h: 130, touch: false },
    { is: 'image', src: 'wxyq_txt_yqhy_png', x: 50, y: 124, touch: false },
    {
      is: 'scroller',
      x: 24,
      y: 222,
      w: 552,
      h: 510,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstFriends', layout: 'column', gap: 2, row: 'WxInviteRenderSkin', rowClass: 'MiniInviteRender' }],
    },
    { is: 'ScaleButton', id: 'btnInvite', skin: 'Button3Skin', label: '邀请好友', cx: 0, y: 742, w: 172, h: 60, fontSize: 24 },
    { ...value, text: '（邀请好友必须是首次体验游戏）', cx: 0, y: 810, size: 18, color: COLOR.quiet },
  ],
} as const satisfies SkinData;

/**
 * Its width equals that of the list's scroller. The badge imgHasRwd starts hidden because it
 * covers the same spot as btnGet; show one and hide the other.
 */
export const WxInviteRenderSkin = {
  w: 552,
  h: 158,
  kids: [
    rowGround,
    { ...caption, id: 'txtNum', text: '成功邀请1个好友(1/1)', x: 20, y: 16, size: 22 },
    { ...cells, id: 'lstRwd', x: 20, y: 50, gap: 20 },
    { is: 'image', id: 'imgHasRwd', src: 'bq_ylq_02_png', right: 28, cy: 8, touch: false, visible: false },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '领取', right: 18, y: 54, w: 128, h: 50 },
    { ...value, id: 'txtRemain', right: 18, w: 150, y: 114, size: 18, align: 'right' },
  ],
} as const satisfies SkinData;

// ---- paying oneself, or asking a friend to pay ----

const row = <const I extends string>(id: I, y: number) => ({ is: 'rect', id, color: 0xeceaf2, x: 0, y, w: 520, h: 96, touch: true }) as const;
/**
 * Touch is off so that a tap on the words reaches the rect of the row beneath. The second row
 * repeats the first 102 lower: rect 160 and 262, icon 180 and 282, words 194 and 296.
 */
const words = { is: 'label', size: 26, color: 0x2c2640, touch: false } as const;

/** Asks whether the player or a friend pays. The popup looks like the channel's own windows. */
export const FriendPaySkin = {
  w: 520,
  h: 380,
  kids: [
    { ...words, text: '选择支付方式', cx: 0, y: 30, size: 28, bold: true },
    { ...words, id: 'txtPrice', cx: 0, y: 84, size: 38, bold: true },
    { is: 'image', id: 'btnClose', src: 'wxzf_btn_gb_png', right: 22, y: 22, w: 44, h: 44 },
    { is: 'rect', color: 0xdcd8e6, x: 24, y: 154, w: 472, h: 1, touch: false },
    row('imgs1', 160),
    { is: 'image', id: 'pltIcon', src: 'wxzf_icn_hy_png', x: 40, y: 180, w: 56, h: 56, touch: false },
    { ...words, text: '好友代付', x: 120, y: 194 },
    { is: 'rect', color: 0xdcd8e6, x: 120, y: 258, w: 376, h: 1, touch: false },
    row('imgs2', 262),
    { is: 'image', src: 'wxzf_icn_zj_png', x: 40, y: 282, w: 56, h: 56, touch: false },
    { ...words, text: '自己支付', x: 120, y: 296 },
  ],
} as const satisfies SkinData;
