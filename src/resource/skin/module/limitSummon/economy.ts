/*
 * Lays out the event's shop, drop and gift pages, their rows, and some popups. The pages share one
 * scheme: ground, banner, time strip, then a well, with heights counted from HEAD so that the
 * frame's head covers nothing. Wells and scrollers tied to top and bottom take up the extra height
 * of a tall page.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { openFrame } from '#skin/common/frame/popups';
import { banner, caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { amount, cells } from '#skin/common/costs/parts';
import { HEAD, pageSize, timePlate } from './pieces.ts';

/**
 * Must stay the first kid of a page, or it covers what comes before it.
 */
const ground = { is: 'image', src: 'xxszh_bg_sd_jpg', ...whole } as const;
/**
 * Spread after the banner so that this position wins. It comes to y 96, 4 px below the head.
 */
const head = { x: 12, y: HEAD + 4 } as const;

/**
 * The scroller lies 8 px inside the well at top and bottom, so both must move together. Two
 * columns with a gap of 6 in 616 px leave 305 px for a cell.
 */
export const LimitShopSkin = {
  ...pageSize,
  kids: [
    ground,
    { ...banner('xszh_banner_sd_png', '限时商店', '用召唤积分兑换珍宝'), ...head },
    {
      is: 'group',
      x: 36,
      y: HEAD + 124,
      layout: 'row',
      gap: 6,
      valign: 'middle',
      kids: [
        { is: 'image', id: 'imgPoints', w: 44, h: 44 },
        { ...amount, id: 'lblPoints' },
      ],
    },
    { ...timePlate, y: HEAD + 184 },
    { ...well, x: 8, top: HEAD + 222, w: 624, bottom: 8 },
    {
      is: 'scroller',
      x: 12,
      top: HEAD + 230,
      w: 616,
      bottom: 16,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'listShop', layout: 'tile', columns: 2, gap: [6, 6], rowClass: 'ShopRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * Three drop cells of 200 px and two gaps of 8 fill the scroller's 616 px exactly, so a wider cell
 * needs a new layout. The description has 60 px before lblItems begins.
 */
export const LimitCallDropSkin = {
  ...pageSize,
  kids: [
    ground,
    { ...banner('xszh_banner_dl_png', '限时掉落', '完成玩法，收集积分'), ...head },
    { ...timePlate, y: HEAD + 184 },
    { ...well, x: 12, y: HEAD + 222, w: 616, h: 190 },
    { ...value, id: 'lblDes', x: 32, y: HEAD + 236, w: 576, lineSpacing: 6, wrap: true, multiline: true },
    { ...value, id: 'lblItems', cx: 0, y: HEAD + 296, bold: true },
    { is: 'list', id: 'listRwd', cx: 0, y: HEAD + 322, layout: 'row', gap: 20, rowClass: 'LimitCallRwdDropRender' },
    {
      is: 'scroller',
      cx: 0,
      maxW: 616,
      top: HEAD + 424,
      bottom: 12,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'listDrop', layout: 'tile', columns: 3, gap: [8, 8], rowClass: 'LimitCallDropRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * The button covers y 118 to 166, which leaves the description 34 px from y 84.
 */
export const LimitCallDropRenderSkin = {
  w: 200,
  h: 176,
  kids: [
    rowGround,
    { is: 'image', id: 'imgIcon', x: 10, y: 10, w: 64, h: 64 },
    { ...caption, id: 'lblName', x: 82, y: 30, bold: true },
    { ...value, id: 'lblDes', cx: 0, y: 84, size: 16 },
    { is: 'ScaleButton', id: 'btnGo', skin: 'Button4Skin', label: '前往', cx: 0, bottom: 10, w: 130, h: 48, fontSize: 22 },
  ],
} as const satisfies SkinData;

/**
 * With touchKids off, a tap goes to the row and not to its icon. Its height of 84 ends the list at
 * y 498, inside the well that ends at 504.
 */
export const LimitCallRwdDropRenderSkin = {
  w: 130,
  h: 84,
  touchKids: false,
  kids: [
    { is: 'image', id: 'imgIcon', cx: 0, y: 0, w: 56, h: 56 },
    { ...onPicture, id: 'lblName', cx: 0, y: 58, size: 18 },
  ],
} as const satisfies SkinData;

/**
 * The item picture comes after the banner to lie over it, and takes no touch. The well stops 44 px
 * above the bottom to leave room for the closing note.
 */
export const NewLimitZhuLiSkin = {
  ...pageSize,
  kids: [
    ground,
    { ...banner('xszh_banner_zl_png', '助力礼包', '为召唤备好助力'), ...head },
    { is: 'image', src: 'item_1038_png', right: 34, y: HEAD + 40, w: 100, h: 100, touch: false },
    { ...timePlate, y: HEAD + 184 },
    { ...well, x: 8, top: HEAD + 222, w: 624, bottom: 44 },
    {
      is: 'scroller',
      x: 16,
      top: HEAD + 230,
      w: 608,
      bottom: 52,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'listPack', layout: 'column', gap: 6, rowClass: 'NewZhuLiRender' }],
    },
    { ...value, text: '召唤道具永不过期，每期活动均可使用', cx: 0, bottom: 12 },
  ],
} as const satisfies SkinData;

/**
 * Has no y, so each row sets its own. Being tied to the right, it fits rows of 608 and of 516 px
 * alike.
 */
const action = { is: 'ScaleButton', right: 18, w: 150, h: 56, fontSize: 22 } as const;

/**
 * The limit has the button's right edge and width, so its text is centred above the button. The
 * mark imgHas lies over the same place.
 */
export const NewZhuLiRenderSkin = {
  w: 608,
  h: 128,
  kids: [
    rowGround,
    { ...cells, id: 'listRwd', x: 18, y: 10 },
    { is: 'group', id: 'grpLimit', right: 18, y: 18, w: 150, h: 24, kids: [{ ...value, id: 'lblLimit', size: 18, cx: 0 }] },
    { ...action, id: 'btnBuy', skin: 'Button3Skin', label: '免费领取', y: 48 },
    { is: 'image', id: 'imgHas', src: 'bq_ylq_png', right: 30, y: 42, touch: false },
  ],
} as const satisfies SkinData;

// ---- popups of the event that no page opens ----

export const LimitExtraGiftSkin = {
  w: 560,
  h: 680,
  kids: [
    ...openFrame('', 560, 680),
    { is: 'image', src: 'xszh_txt_czlb_png', cx: 0, y: 16 },
    { is: 'image', src: 'xszh_txt_czyl_png', cx: 0, y: 84 },
    { ...value, id: 'lblTime', text: '活动剩余时间', cx: 0, y: 124, color: COLOR.time },
    { ...value, text: '购入计入', x: 30, y: 124, size: 18 },
    { ...value, id: 'lblTips', text: '限购次数每日0点重置', cx: 0, bottom: 34, size: 18, visible: false },
    { is: 'scroller', x: 22, y: 156, w: 516, h: 460, horizontal: 'off', kids: [{ is: 'list', id: 'list', layout: 'column', gap: 6 }] },
  ],
} as const satisfies SkinData;

/**
 * As wide as the scroller in the gift popup above. The limit text is only a starting value.
 */
export const LimitExtraRenderSkin = {
  w: 516,
  h: 128,
  kids: [
    { is: 'image', id: 'imgBg', src: 'common_bg_row_png', grid: [20, 20, 80, 60], ...whole },
    { ...cells, id: 'listRwd', x: 16, y: 18 },
    { ...value, id: 'lblLimit', text: '限购:5', right: 60, y: 20, size: 18 },
    { ...action, id: 'btn', skin: 'Button3Skin', label: '前往充值', y: 48 },
  ],
} as const satisfies SkinData;

/**
 * The size is repeated for the back plane, so change both. Button and mark share the bottom
 * centre, where the mark is drawn on top.
 */
export const LimitShowGiftSkin = {
  w: 440,
  h: 300,
  kids: [
    { is: 'PopupTipsBackPlaneView', title: '快捷购买', w: 440, h: 300 },
    { ...cells, id: 'listRwd', cx: 0, y: 84 },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '未达标', cx: 0, bottom: 26, w: 160, h: 60 },
    { is: 'image', id: 'imgHas', src: 'bq_ylq_png', cx: 0, bottom: 34, touch: false },
  ],
} as const satisfies SkinData;
