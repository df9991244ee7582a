/*
 * Lays out the recharge feedback pages, a hub with two tabs, and the tiers and shop that exist in
 * two versions each. Each version puts its pictures in a `fixedArea` and its texts above a list
 * made by `rows`. The two tier panels share the list `tiers`, the two shops share `goods`, so a
 * change to either list shows in both versions. Neither list names a row class; the layouts of
 * tier row and shop card stand at the end.
 */
import type { SkinData } from '#engine';
import { fixedArea } from '#skin/activity/panels';
import { COLOR } from '#skin/common/colors';
import { hubGround, hubPages, hubSize } from '#skin/common/hub';
import { caption, onPicture, rowGround, unlitDot, value, whole } from '#skin/common/pieces';

/**
 * For the short notes on the banner, which differ in place and id.
 */
const line = { ...onPicture, size: 18 } as const;
/**
 * Names no `skin`, because the two tabs have different ones. The width of 121 is also the second
 * tab's `x`.
 */
const tab = { is: 'TabBtn', w: 121, h: 52, y: 0 } as const;
/**
 * Two tabs of 121 side by side, without a gap.
 */
const BAR = 242;

/** The tiers and the shop, on the two sides of a switch. */
export const ActivityFeedbackSkin = {
  ...hubSize,
  kids: [
    hubPages,
    hubGround,
    { is: 'image', src: 'ghbosszs_btw_d_png', cx: 0, bottom: 28, touch: false },
    {
      is: 'TabBar',
      id: 'tabBtn',
      cx: 0,
      bottom: 30,
      w: BAR,
      h: 52,
      kids: [
        { ...tab, skin: 'TabBtn33Skin', tag: 0, label: '充值回馈' },
        { ...tab, skin: 'TabBtn34Skin', tag: 1, x: 121, label: '回馈商店' },
      ],
    },
    { ...unlitDot, id: 'imgRed', cx: -12, bottom: 68 },
  ],
} as const satisfies SkinData;

/**
 * Used mirrored: with `scaleX: -1` the picture runs to the left of its `x`, so x 480 with a width
 * of 480 covers 0 to 480.
 */
const strip = { is: 'image', src: 'hddt_bg_mswz_png', h: 32, touch: false } as const;
/**
 * Held by `top` and `bottom`, the scroller takes whatever height the panel leaves. The `const`
 * type parameter keeps the literal types of the list that is passed in, such as its `layout`,
 * which `SkinData` checks.
 */
const rows = <const L extends object>(top: number, bottom: number, list: L) =>
  ({ is: 'scroller', cx: 0, w: 618, top, bottom, horizontal: 'off', kids: [{ is: 'list', ...list }] }) as const;
/**
 * One tier per line, as a tier row is 618 wide like the scroller.
 */
const tiers = { id: 'lstItem', layout: 'column', gap: 8 } as const;
/**
 * Three cards take 3 * 193 + 2 * 14 = 607 of the 618.
 */
const goods = { id: 'lstShop', layout: 'tile', columns: 3, gap: [14, 8] } as const;

/**
 * The two pictures meet at y 212 and together reach 212 + 1068 = 1280, beyond the panel's own
 * height. The list starts at that same seam, so it has to move if the pictures are cut
 * differently.
 */
export const ActivityRechargeFeedbackSkin = {
  w: 640,
  h: 918,
  kids: [
    fixedArea([
      { is: 'image', src: 'czhk_bg_01_1_jpg', w: 640, h: 212 },
      { is: 'image', src: 'czhk_bg_01_jpg', y: 212, w: 640, h: 1068 },
    ]),
    { ...strip, x: 480, y: 170, w: 480, scaleX: -1 },
    { ...line, id: 'lblTips', text: '所有', x: 16, y: 176 },
    rows(212, 0, tiers),
  ],
} as const satisfies SkinData;

/**
 * Has a second strip for the time. The strips are 32 high and 34 apart, and each text lies 6 below
 * the top of its strip: 140 and 146, 174 and 180.
 */
export const ActivityNewFeedbackSkin = {
  w: 640,
  h: 902,
  kids: [
    fixedArea([
      { is: 'image', src: 'czhk_bg_02_1_jpg', w: 640, h: 212 },
      { is: 'image', src: 'czhk_bg_02_jpg', y: 212, w: 640, h: 1068 },
    ]),
    { ...strip, x: 480, y: 140, w: 480, scaleX: -1 },
    { ...strip, x: 480, y: 174, w: 480, scaleX: -1 },
    { ...line, id: 'lblTips', x: 16, y: 146 },
    { ...line, id: 'lblTime', x: 16, y: 180 },
    rows(212, 7, tiers),
  ],
} as const satisfies SkinData;

/** The coins that the player has. */
const purse = (y: number) =>
  ({
    is: 'group',
    x: 16,
    y,
    h: 36,
    layout: 'row',
    gap: 6,
    valign: 'middle',
    kids: [
      { ...onPicture, id: 'img_fb', text: '拥有回馈币：' },
      { is: 'image', src: 'itemIcon_58_png', w: 34, h: 34 },
      { ...onPicture, id: 'lblFeedback', text: '拥有', color: COLOR.highlight },
    ],
  }) as const;

/**
 * The purse ends at 150 + 36 = 186 and the list starts 10 below it.
 */
export const ActivityFeedbackShopSkin = {
  w: 640,
  h: 918,
  kids: [fixedArea([{ is: 'image', src: 'hksd_bg_01_jpg', w: 640, h: 1280 }]), purse(150), { ...line, id: 'lblTips', right: 16, y: 158 }, rows(196, 0, goods)],
} as const satisfies SkinData;

/**
 * Everything above the goods stands 40 higher than in `ActivityFeedbackShopSkin`: the purse at
 * 110, the note at 118, the list at 156. Move the three together.
 */
export const ActivityNewFeedbackShopSkin = {
  w: 640,
  h: 960,
  kids: [fixedArea([{ is: 'image', src: 'hksd_bg_02_jpg', w: 640, h: 1280 }]), purse(110), { ...line, id: 'lblTm', right: 16, y: 118 }, rows(156, 7, goods)],
} as const satisfies SkinData;

/**
 * Used by tier rows and shop cards. In a tier row `btnRwd` and `boxLink` share one centre, 111
 * from the right (47 + 64 and 16 + 95), and overlap in height, so they are meant to take turns
 * there.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', w: 128, h: 50 } as const;

/** A sum to recharge. */
export const ActivityReFeedbackRenderSkin = {
  w: 618,
  h: 162,
  kids: [
    rowGround,
    { ...caption, id: 'lblTitle', text: '每日', x: 20, y: 12 },
    { ...value, id: 'lblTime', text: '剩余', right: 20, y: 14, size: 18 },
    { is: 'list', id: 'lstItem', x: 20, y: 48, layout: 'row', gap: 8, rowClass: 'GridTipsItemView' },
    {
      is: 'group',
      id: 'boxLink',
      right: 16,
      y: 52,
      w: 190,
      h: 90,
      through: true,
      kids: [
        { ...value, id: 'lblValue', text: '进度：77600/192800', cx: 0, y: 0, size: 18 },
        { ...button, id: 'btnLink', label: '前往', cx: 0, y: 32 },
      ],
    },
    { ...button, id: 'btnRwd', label: '领取', right: 47, y: 74 },
    { is: 'image', id: 'imgGeted', src: 'bq_ylq_02_png', right: 40, y: 70, touch: false, visible: false },
  ],
} as const satisfies SkinData;

/**
 * The width counts in the sum for three columns in `goods`.
 */
const CARD = { w: 193, h: 258 } as const;
/**
 * `boxLimit` comes last and spans the card, so once shown it dims everything below it. It starts
 * hidden, as does `imgLongLimit`, which shares its corner at 4, 62 with `boxDiscount` and would
 * overlap it if both were shown. The `src` after `...rowGround` replaces the usual ground.
 */
export const ActivityFeedbackShopRenderSkin = {
  ...CARD,
  kids: [
    { ...rowGround, src: 'sd_bg_db_png' },
    { ...caption, id: 'lblName', text: '道具名称', size: 18, cx: 0, y: 12 },
    { ...value, id: 'lblLimit', size: 17, cx: 0, y: 40 },
    { is: 'GridTipsItemView', id: 'itemView', skin: 'GridItemSkin', scale: 0.8, cx: 0, y: 68 },
    { is: 'TwoCostView', id: 'twoCost', x: 22, y: 158 },
    { is: 'image', id: 'imgLongLimit', src: 'hksd_icn_yjxg_png', x: 4, y: 62, w: 40, h: 72, touch: false, visible: false },
    { ...button, id: 'btnBuy', label: '购买', cx: 0, y: 196 },
    {
      is: 'group',
      id: 'boxDiscount',
      x: 4,
      y: 62,
      w: 64,
      h: 32,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', id: 'img_br', src: 'sd_bg_zk01_png', w: 64, h: 32 },
        { is: 'image', id: 'imgTenths', src: 'hksd_txt_zhe_png', x: 36, y: 5, w: 22, h: 22 },
        { is: 'bitmapLabel', id: 'fntDiscount', font: 'js_numb_fnt', letterSpacing: -4, text: '8', scale: 0.6, x: 12, y: 6 },
      ],
    },
    {
      is: 'group',
      id: 'boxLimit',
      ...whole,
      touch: false,
      touchKids: false,
      visible: false,
      kids: [
        { is: 'rect', ...whole, color: 0x080416, alpha: 0.55 },
        { is: 'image', src: 'bq_ysk_01_png', cx: 0, cy: 20 },
      ],
    },
  ],
} as const satisfies SkinData;
