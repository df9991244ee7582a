/*
 * Describes gift pages and their tiles or rows as constant data, and gives two skins a second
 * name. Two of the pages are put together from the same local parts (`ground`, `picture`, `reset`,
 * `tiles`), whose positions derive from `TOP`. The tile stacks several forms of the price on one
 * spot, and the code that fills it chooses by `id` which to show. The third page has rows that
 * keep the price, the button and the stamp at their right end.
 */
import type { SkinData } from '#engine';
import { fixedArea, panelRows } from '#skin/activity/panels';
import { claimButton, rewardCells } from '#skin/activity/rows';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, redDot, rowGround, value, well, whole } from '#skin/common/pieces';
import { amount, cells, coin, face, inLine, priceFont, priceLabel, strike } from '#skin/common/costs/parts';
import { DayWeekBuySkin } from '#skin/common/costs/DayWeekBuySkin';

const line = { ...onPicture, size: 18 } as const;
const grab = { is: 'image', src: 'mrlb_txt_qg_png', touch: false } as const;

// ---- a grid of packs ----

const TILE = { w: 206, h: 300 } as const;
/**
 * Used twice in the tile: for the drawn button face, which has touch switched off, and for the
 * empty group `imgBuy` laid over it. The two must keep the same rectangle, or the area that
 * answers a tap drifts away from the face.
 */
const price = { cx: 0, bottom: 14, w: 174, h: 46 } as const;
/**
 * A layer that starts hidden and takes no taps. Its bounds come from `whole` and so follow the
 * parent: inside the price group it spans the button, and as `group_notTimes` it spans the entire
 * tile.
 */
const own = { is: 'group', ...whole, touch: false, touchKids: false, visible: false } as const;

/**
 * `grp_gn`, `grp_hw`, `costItem_gn` and `costItem_hw` are all centred on the button, so showing
 * two at once prints one over the other. Within `grp_gn`, `group_moneyBuy` is hidden as well, so
 * revealing the layer alone brings up `img_freeBuy`; a price needs both switched. `imgBg` stops at
 * 146, above the reward cells at 148, and so leaves them uncovered. `group_notTimes` has to stay
 * last to cover the rest of the tile.
 */
export const ActivityGoldOrChargeGiftRenderSkin = {
  ...TILE,
  kids: [
    { ...rowGround, src: 'mrlb_bg_xzdb_png', left: 3, right: 3, top: 3, bottom: 3 },
    { ...caption, id: 'lbl_limitBuy', text: '限购', cx: 0, y: 14, size: 18 },
    { is: 'image', id: 'img_icon', src: 'activity_lb_1_png', cx: 0, y: 40, w: 104, h: 100, touch: false },
    { is: 'group', id: 'imgBg', left: 0, right: 0, top: 0, h: 146 },
    { ...cells, id: 'list_reward', cx: 0, y: 148, gap: 0 },
    {
      is: 'group',
      ...price,
      touch: false,
      touchKids: false,
      kids: [
        { ...face, ...whole },
        {
          ...own,
          id: 'grp_gn',
          kids: [
            { is: 'image', id: 'img_freeBuy', src: 'mrlb_txt_mflq_png', cx: 0, cy: -1 },
            {
              ...inLine,
              id: 'group_moneyBuy',
              cx: 0,
              cy: -1,
              visible: false,
              kids: [{ ...priceFont, id: 'bmp_money', text: '6' }, { is: 'image', id: 'img_yuan', src: 'mrlb_txt_y_png' }, grab],
            },
          ],
        },
        {
          ...own,
          id: 'grp_hw',
          kids: [
            { ...amount, id: 'txt_freeBuy', text: '免费领取', cx: 0, cy: -1 },
            { ...priceLabel, id: 'bmp_moneyhw', text: '0.99美元', size: 22, cx: 0, cy: -1 },
          ],
        },
        { ...inLine, id: 'costItem_gn', cx: 0, cy: -1, kids: [{ ...coin, id: 'imgIcon' }, { ...amount, id: 'lblCount' }, grab] },
        {
          ...inLine,
          id: 'costItem_hw',
          cx: 0,
          cy: -1,
          kids: [
            { ...coin, id: 'imgIcon_hw' },
            { ...amount, id: 'lblCount_hw' },
            { ...amount, text: '抢购' },
          ],
        },
      ],
    },
    { is: 'group', id: 'imgBuy', ...price },
    { ...redDot, id: 'img_red', right: 12, bottom: 46 },
    {
      is: 'group',
      id: 'group_rate',
      x: 8,
      y: 36,
      w: 76,
      h: 46,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', src: 'mrlb_icn_bq_png', ...whole },
        { ...amount, id: 'bmp_rate', text: '100%', cx: 0, y: 3, size: 18 },
        { is: 'image', src: 'rmlb_txt_jl_png', cx: 0, y: 24, scale: 0.8 },
      ],
    },
    {
      ...own,
      id: 'group_notTimes',
      kids: [
        { ...rowGround, src: 'mrlb_bg_xzdb_1_png', left: 3, right: 3, top: 3, bottom: 3 },
        { is: 'image', src: 'mrlb_bg_ylqdk_png', cx: 0, cy: 0 },
        { is: 'image', src: 'bq_ysk_01_png', cx: 0, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;
/**
 * The same object under a second name, not a copy: a change to the tile above shows in both kinds
 * of row.
 */
export const KaiFuSuperValueGiftRenderSkin = ActivityGoldOrChargeGiftRenderSkin;

/**
 * Also a plain alias, so an edit to `DayWeekBuySkin` reaches this name too.
 */
export const ActivityGoldOrChargBuySkin = DayWeekBuySkin;

/**
 * Has no `y`, since the two pages place it differently: at 220, over the foot of the banner, or at
 * 260, directly below it. In the second case it ends at 292, before the tiles at 300. Both pages
 * thereby get the ids `boxTop`, `lbl_tmdes` and `lblTm`.
 */
const reset = {
  is: 'group',
  id: 'boxTop',
  right: 0,
  w: 260,
  h: 32,
  kids: [
    { is: 'image', src: 'xslb_bg_sjdk_png', ...whole },
    {
      ...inLine,
      cx: 0,
      cy: 0,
      kids: [
        { ...line, id: 'lbl_tmdes', text: '重置倒计时：' },
        { ...line, id: 'lblTm', text: '00:00', color: COLOR.time },
      ],
    },
  ],
} as const;
/**
 * Height of the banner and the base for what lies around it. With 260 the description strip runs
 * from 264 to 296 and the tiles start at 300, so changing this one number moves them together.
 */
const TOP = 260;
/**
 * The width of 618 is three tiles of 206 without gaps, so it must follow the tile's width. The
 * type parameter keeps the row class as a literal type in the page's own type instead of widening
 * it to `string`.
 */
const tiles = <const R extends string>(rowClass: R) =>
  ({
    is: 'scroller',
    cx: 0,
    w: 618,
    top: TOP + 40,
    bottom: 7,
    horizontal: 'off',
    kids: [{ is: 'list', id: 'lstItem', layout: 'tile', columns: 3, gap: 0, rowClass }],
  }) as const;
/**
 * Carries no `src`: one page adds its own, the other leaves the picture to the code that holds
 * `img_bg`. Anchoring to top and bottom stretches it with the page.
 */
const ground = { is: 'image', id: 'img_bg', w: 640, top: 0, bottom: 0 } as const;
const picture = { is: 'image', id: 'img_banner', src: 'czli_banner_jpg', w: 640, h: TOP } as const;

/**
 * `reset` follows `picture` in the list because it overlaps the banner's last 40 pixels and would
 * otherwise be hidden behind it.
 */
export const ActivityGoldOrChargeGiftSkin = {
  w: 640,
  h: 902,
  kids: [
    ground,
    picture,
    { ...reset, y: TOP - 40 },
    {
      is: 'group',
      x: 11,
      y: TOP + 4,
      w: 618,
      h: 32,
      kids: [
        { ...well, ...whole },
        { ...line, id: 'lbl_des', cx: 0, cy: 0 },
      ],
    },
    tiles('ActivityGoldOrChargeGiftRender'),
  ],
} as const satisfies SkinData;

/**
 * There is no description strip here, which frees the space under the banner for `reset`.
 */
export const KaiFuSuperValueGiftSkin = {
  w: 640,
  h: 902,
  kids: [{ ...ground, src: 'czli_bg_jpg' }, picture, { ...reset, y: TOP }, tiles('KaiFuSuperValueGiftRender')],
} as const satisfies SkinData;

// ---- gifts that are claimed after the payment ----

export const ActivitylimitGiftSkin = {
  w: 640,
  h: 902,
  kids: [
    fixedArea([{ is: 'image', id: 'imgBg', src: 'xslb_bg_png', w: 640, h: 1280 }]),
    {
      is: 'group',
      x: 0,
      y: 176,
      w: 330,
      h: 32,
      kids: [
        { is: 'image', src: 'hddt_bg_mswz_png', ...whole },
        { ...line, id: 'lblTime', x: 16, cy: 0 },
      ],
    },
    {
      is: 'group',
      right: 0,
      y: 216,
      w: 330,
      h: 32,
      kids: [
        { is: 'image', src: 'xslb_bg_sjdk_png', ...whole },
        { ...line, id: 'lbl_des', right: 16, cy: 0 },
      ],
    },
    panelRows(256, { gap: 6, rowClass: 'ActivitylimitGiftRender' }),
  ],
} as const satisfies SkinData;

/**
 * The old price sits in a group with `strike` alone, so the line is placed against the number and
 * not against the caption beside it. The label of `btnBuy` is emptied because `bmp_moneyhw` is
 * drawn over the button as its text.
 */
export const ActivitylimitGiftRenderSkin = {
  w: 618,
  h: 162,
  kids: [
    rowGround,
    { ...caption, id: 'lblName', x: 20, y: 12, size: 22 },
    { ...rewardCells, id: 'lstItem', y: 46 },
    {
      ...inLine,
      id: 'grphg',
      right: 20,
      y: 12,
      kids: [
        { ...value, text: '原价', size: 17, color: COLOR.quiet },
        { is: 'group', kids: [{ ...value, id: 'lblOriginal', size: 17 }, strike] },
      ],
    },
    {
      is: 'group',
      id: 'grpbtn',
      right: 16,
      y: 44,
      w: 150,
      h: 100,
      through: true,
      kids: [
        { ...value, id: 'lblLimit', cx: 0, y: 0, size: 17 },
        { ...claimButton, id: 'btnBuy', label: '', right: 0, y: 34, w: 150, h: 58 },
        { ...priceLabel, id: 'bmp_moneyhw', cx: 0, y: 47, size: 24 },
      ],
    },
    { is: 'image', id: 'imgGet', src: 'bq_ylq_02_png', right: 36, cy: 16, touch: false, visible: false },
  ],
} as const satisfies SkinData;
