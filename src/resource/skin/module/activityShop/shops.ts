/*
 * Describes the shop and exchange pages of activities, with the cells and small pop-ups that
 * belong to them. Pages stack a ground, a heading and usually a scrolling list, and the list
 * refers to its row class by name. Prices, discount tags and panel rows come from shared helpers;
 * the price helpers take the ids under which the view will look up their parts. Sizes of cells,
 * gaps and scrollers depend on one another, so a change to a cell's width has to be checked
 * against the page that lists it. Parts that start hidden, or have no picture, wait for the view
 * to set them.
 */
import type { SkinData } from '#engine';
import { discountTag, formerPrice, priceButton, priceLine } from '#skin/activity/goods';
import { fixedArea, panelRows, wideArea } from '#skin/activity/panels';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, unlitDot, value, well, whole } from '#skin/common/pieces';
import { amount, coin, inLine } from '#skin/common/costs/parts';

/**
 * Shared by the description and time texts that lie over pictures; position and id are added where
 * it is spread.
 */
const line = { ...onPicture, size: 18 } as const;
/**
 * Leaves out the id and the place, which the goods cells add for themselves.
 */
const cell = { is: 'GridTipsItemView', skin: 'GridItemSkin' } as const;
/** Goods in two columns. */
const pairs = { layout: 'tile', columns: 2, gap: [4, 4], padding: [0, 0, 0, 0] } as const;

// ---- a shop with tabs for its days ----

export const ActivityShopSkin = {
  w: 640,
  h: 902,
  kids: [
    { is: 'image', id: 'imgBg', src: 'hfdg_bg_01_jpg', ...whole },
    {
      is: 'group',
      id: 'grpDes',
      x: 12,
      y: 100,
      w: 616,
      h: 62,
      kids: [
        { ...well, ...whole },
        { ...line, id: 'lblDes', x: 14, y: 8, w: 588, lineSpacing: 4 },
      ],
    },
    {
      is: 'group',
      id: 'grpTime',
      right: 12,
      y: 166,
      w: 290,
      h: 30,
      kids: [
        { ...well, ...whole },
        { ...line, id: 'lblTime', right: 12, cy: 0 },
      ],
    },
    {
      is: 'scroller',
      id: 'scroller',
      x: 60,
      top: 200,
      bottom: 8,
      w: 570,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'tile', columns: 3, gap: [6, 6], rowClass: 'ActivityShopRender' }],
    },
    {
      is: 'scroller',
      id: 'scroller0',
      x: 12,
      top: 200,
      bottom: 8,
      w: 40,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'listDay', layout: 'column', gap: 4, rowClass: 'ActivityShopDayRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * Three of these cells with gaps of 6 take 3 * 184 + 12 = 564, which fits the 570-wide scroller of
 * the shop page. Mind the numbering of the ids: grpBuy1 is the upper line with the former price
 * and holds img0, while grpBuy0 is the price button below it and holds img1. The discount tag
 * comes after the item so that it is drawn over the item's corner, and it ignores touches so that
 * it does not block a tap there.
 */
export const ActivityShopRenderSkin = {
  w: 184,
  h: 252,
  kids: [
    rowGround,
    { ...caption, id: 'lblName', cx: 0, y: 8, w: 168, align: 'center' },
    { ...cell, id: 'item', cx: 0, y: 38 },
    { is: 'group', x: 116, y: 34, w: 64, h: 28, touch: false, touchKids: false, kids: discountTag },
    { ...value, id: 'lblLimit', size: 17, cx: 0, y: 134 },
    { is: 'group', id: 'grpBuy1', cx: 0, y: 160, w: 140, h: 28, kids: [{ ...inLine, cx: 0, cy: 0, kids: formerPrice('img0', 'lblOriginal') }] },
    { is: 'group', id: 'grpBuy0', cx: 0, y: 192, w: 140, h: 48, kids: priceButton('img1', 'lblPrice') },
  ],
} as const satisfies SkinData;

// ---- discounts, and the mystery shop ----

export const ActivityShopDiscountSkin = {
  w: 620,
  h: 700,
  kids: [
    wideArea([{ is: 'image', src: 'activity_banner_8_jpg', y: 229, w: 640, h: 960 }]),
    { is: 'ActivityDes2View', id: 'desView', banner: 'activity_banner_8_1_jpg' },
    panelRows(236, { rowClass: 'ActivityDiscountRender' }),
  ],
} as const satisfies SkinData;

/**
 * The large ground begins at y 229, exactly where the 229-high banner ends, and desView follows
 * the banner so that it is drawn on top of it. The counter and the button are measured from the
 * bottom edge: the button reaches up to 40 + 59 = 99, leaving 31 below the counter box at 130. The
 * caption and the number share a centred row, so a longer number shifts both and the pair stays in
 * the middle.
 */
export const ActivityMysteryShopSkin = {
  w: 620,
  h: 902,
  kids: [
    wideArea([{ is: 'image', id: 'imgPanel', src: 'smsd_bg_banner02_jpg', y: 229, w: 640, h: 960 }]),
    { is: 'image', src: 'activity_banner_13_jpg', w: 620, h: 229 },
    { is: 'ActivityDes9View', id: 'desView', x: 232, y: 128 },
    {
      is: 'group',
      cx: 0,
      bottom: 130,
      w: 420,
      h: 84,
      kids: [
        { ...well, ...whole },
        {
          ...inLine,
          cx: 0,
          cy: 0,
          gap: 12,
          kids: [
            { ...onPicture, text: '免费刷新次数', size: 26 },
            { is: 'CombatNum', id: 'fntValue', font: '0yg_numb_fnt', text: '+0' },
          ],
        },
      ],
    },
    { is: 'ScaleButton', id: 'btnLink', skin: 'Button1Skin', label: '前往商店', cx: 0, bottom: 40, w: 159, h: 59 },
  ],
} as const satisfies SkinData;

// ---- the limited shop ----

export const ActivityLimitShopSkin = {
  w: 620,
  h: 902,
  kids: [
    { is: 'image', src: 'jrth_bg_02_jpg', w: 640, cx: 0, top: 229, bottom: 0 },
    { is: 'ActivityDes1View', id: 'desView', banner: 'jrth_banner_jpg' },
    {
      is: 'scroller',
      cx: 0,
      y: 236,
      w: 608,
      h: 122,
      vertical: 'off',
      kids: [{ is: 'list', id: 'listGroup', layout: 'row', gap: 8, rowClass: 'ActivityLimitShopRender' }],
    },
    { ...panelRows(364, { rowClass: 'ActivityDiscountRender' }), bottom: 78 },
    { is: 'ScaleButton', id: 'btnRwd', skin: 'Button1Skin', label: '集齐奖励', cx: 0, bottom: 10, w: 159, h: 59 },
  ],
} as const satisfies SkinData;

/**
 * Four of these cells with gaps of 8 take 4 * 145 + 24 = 604, just inside the limited shop's
 * 608-wide strip; a fifth makes it scroll sideways. The selection frame and the grpHas cover both
 * start hidden and ignore touches, so imgBtn beneath still receives the tap. The dot is last so
 * that neither of them covers it.
 */
export const ActivityLimitShopRenderSkin = {
  w: 145,
  h: 120,
  kids: [
    { is: 'image', id: 'imgBtn', src: 'activityShop_1_png', x: 2, y: 2, w: 141, h: 112 },
    { is: 'image', id: 'imgSelect', src: 'thlb_bg_lbxzk_png', ...whole, touch: false, visible: false },
    {
      is: 'group',
      id: 'grpHas',
      x: 8,
      y: 8,
      w: 129,
      h: 100,
      visible: false,
      touch: false,
      touchKids: false,
      kids: [
        { ...well, ...whole },
        { is: 'image', src: 'bq_ysk_01_png', cx: 0, cy: 0, scale: 0.8 },
      ],
    },
    { ...unlitDot, id: 'imgRed', right: 2, top: 2 },
  ],
} as const satisfies SkinData;

/**
 * btnGet and imgGet stand for two states of the same spot: the button is visible at first and the
 * picture is hidden, so the view must switch both together. The reward list is centred and has no
 * width of its own here, which keeps it in the middle for different numbers of rewards. The title
 * passed to the back plane is a picture name, whereas other pop-ups pass plain words.
 */
export const ActivityLimitGroupRwdSkin = {
  w: 482,
  h: 354,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'qcfl_title_qcfl_png', w: 482, h: 354 },
    { ...value, id: 'lbl_des', text: '购买全部特惠礼包，即可领取以下奖励', cx: 0, y: 76 },
    { is: 'list', id: 'listRwd', cx: 0, y: 112, scale: 0.8, layout: 'row', gap: 20, rowClass: 'GridTipsItemView' },
    {
      is: 'group',
      cx: 0,
      y: 218,
      w: 420,
      h: 32,
      kids: [
        { ...well, ...whole },
        { ...value, text: '领取奖励可刷新开启更高级别特惠', size: 18, cx: 0, cy: 0, color: COLOR.highlight },
      ],
    },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '领取', cx: 0, y: 264, w: 154, h: 58 },
    { is: 'image', id: 'imgGet', src: 'bq_ylq1_png', cx: 0, y: 260, touch: false, visible: false },
  ],
} as const satisfies SkinData;

/**
 * imgBtn has no picture until the view gives it one. The text starts at y 64 and overlaps the
 * lower part of the 76-high picture, so its touches are off to let a tap there reach imgBtn.
 */
export const ActivityLimitShopLinkSkin = {
  w: 90,
  h: 90,
  kids: [
    { is: 'image', id: 'imgBtn', cx: 0, w: 76, h: 76, touch: true },
    { ...line, text: '特惠礼包', bold: true, cx: 0, y: 64, touch: false },
  ],
} as const satisfies SkinData;

// ---- exchanges ----

export const ActivityExchangeShopSkin = {
  w: 640,
  h: 902,
  kids: [
    fixedArea([
      { is: 'image', src: 'jfzp_bg_01_jpg', w: 640, h: 1280 },
      { is: 'image', src: 'jfzp_bg_01_1_jpg', w: 640, h: 255 },
    ]),
    {
      is: 'group',
      cx: 0,
      y: 186,
      w: 616,
      h: 62,
      kids: [
        { ...well, ...whole },
        { ...line, id: 'lblDes', x: 14, y: 8 },
        { ...line, id: 'lblTime', x: 14, y: 34 },
        { ...line, id: 'lblInfo', text: '转盘', right: 14, y: 34, visible: false },
      ],
    },
    {
      is: 'group',
      right: 12,
      y: 144,
      w: 180,
      h: 36,
      kids: [
        { ...well, ...whole },
        {
          ...inLine,
          cx: 0,
          cy: 0,
          kids: [
            { ...coin, id: 'imgCurrency', src: 'itemIcon_41_png' },
            { ...amount, id: 'lblMyValue', text: '0' },
          ],
        },
      ],
    },
    { ...panelRows(258, { ...pairs, rowClass: 'ActivityExchangeShopRender' }), w: 622 },
  ],
} as const satisfies SkinData;

/**
 * Two cells and the gap of 4 make 309 * 2 + 4 = 622, which is why the exchange page widens its
 * rows to 622. The button's own label is empty because the cost line is laid over it, and that
 * line must stay after the button or it would be hidden. The limit text is centred over the
 * button: 126 + 84 and 146 + 64 both give 210.
 */
export const ActivityExchangeShopRenderSkin = {
  w: 309,
  h: 159,
  kids: [
    { ...rowGround, src: 'sd_bg_db_png' },
    { ...caption, id: 'lblName', cx: 0, y: 10, w: 270, align: 'center' },
    { ...cell, id: 'item', x: 24, y: 46 },
    { ...value, id: 'lblLimitNum', text: '0/1', size: 18, x: 126, y: 50, w: 168, align: 'center' },
    {
      is: 'group',
      x: 146,
      y: 86,
      w: 128,
      h: 50,
      through: true,
      kids: [
        { is: 'ScaleButton', id: 'btnBuy', skin: 'Button3Skin', label: '', w: 128, h: 50 },
        { ...inLine, cx: 0, cy: -1, kids: priceLine('imgCost', 'lblCost') },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The ground is 640 wide on a 620-wide page and centred, so it reaches 10 past either side. The
 * balance is held at its right edge, so a longer count grows to the left and does not run off the
 * page. Its icon has no picture here and depends on the view to name the currency.
 */
export const ActivityLimitChangeSkin = {
  w: 620,
  h: 902,
  kids: [
    { is: 'image', src: 'xsdh_bg_jpg', w: 640, cx: 0, top: 229, bottom: 0 },
    { is: 'ActivityDes1View', id: 'desView', banner: 'hdsj_banner_xsdh_jpg' },
    {
      ...inLine,
      id: 'grpBalance',
      right: 22,
      y: 190,
      kids: [
        { ...coin, id: 'imgIcon' },
        { ...amount, id: 'lblCount', text: '0' },
      ],
    },
    panelRows(236, { ...pairs, rowClass: 'ActivityLimitDuiHuanRender' }),
  ],
} as const satisfies SkinData;
