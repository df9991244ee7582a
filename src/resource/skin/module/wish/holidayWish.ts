/*
 * Describes the holiday wish event: the main page, two variants of the wish item, and the popups
 * for choosing and buying. The page has just an empty group for the wishes, which code has to fill
 * with items. Both item variants are put together from the same constants, and both popups take
 * the item and its description from one builder that is given a height. Because these constants
 * are shared objects, editing one changes each skin that spreads it.
 */
import type { SkinData } from '#engine';
import { panelGround } from '#skin/activity/panels';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

/**
 * The same plate serves as ground of the panel at the foot and of the small strip under a wish.
 */
const plate = { ...well, src: 'hfhd_bg_wzdb_png' } as const;

/**
 * group_items is 759 high and ends 199 above the foot, so it begins 56 above the skin's own top
 * edge. The panel reaches up to 6 + 176 = 182, which leaves 17 between the two.
 */
export const HolidayWishSkin = {
  w: 640,
  h: 902,
  kids: [
    panelGround('jryw_bg_jpg'),
    { is: 'group', id: 'group_items', cx: 0, bottom: 199, w: 624, h: 759, through: true },
    {
      is: 'group',
      cx: 0,
      bottom: 6,
      w: 561,
      h: 176,
      kids: [
        { ...plate, ...whole },
        { ...onPicture, id: 'lbl_des', x: 38, y: 20, w: 484, lineSpacing: 8 },
        { ...caption, text: '剩余时间：', x: 38, y: 132 },
        { ...value, id: 'lbl_time', text: '00:00:00', x: 134, y: 132, color: COLOR.time },
        { ...caption, text: '充值金额：', x: 330, y: 132 },
        { is: 'ActivityCurrencyTypeView', id: 'currencyView', x: 426, y: 130 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * A row centred on its parent both ways. Its width comes from its kids, so the row stays centred
 * when a number gets longer.
 */
const line = { is: 'group', cx: 0, cy: 0, layout: 'row', gap: 3, valign: 'middle' } as const;

/**
 * The middle of the orb, not of the skin: -2 + 108 / 2 = 52 and 15.33 + 108 / 2 = 69.33. Change it
 * together with orb. img_selected uses these numbers as position and as anchor, so it covers 0 to
 * 104 and 0 to 138.66, and scaling it would keep it centred on the orb.
 */
const middle = { x: 52, y: 69.33 } as const;
const orb = { x: -2, y: 15.33, w: 108, h: 108, touch: false } as const;
/** The item of a wish, with the marks of its stage. */
const wished = [
  { is: 'image', src: 'jryw_icn_di_png', ...orb },
  { is: 'image', id: 'img_itemIcon', cx: 0.5, y: 29, w: 78, h: 78 },
  { is: 'image', id: 'img_hasGetAllMask', src: 'jryw_icn_zz_png', ...orb, visible: false },
  { is: 'image', id: 'img_selected', src: 'sjboss_bstx03_png', ...middle, ax: 52, ay: 69.33, w: 104, h: 138.66, touch: false, visible: false },
  { is: 'image', id: 'img_hasGetaAll', src: 'bq_ylq_02_png', cx: 0, y: 50, scale: 0.75, touch: false, visible: false },
] as const;
/**
 * At 130 it is wider than the item of 103 and stands out by 13.5 on either side, so neighbouring
 * items need that much room. It ends at 136 + 38 = 174, just inside the height.
 */
const underIt = { is: 'group', cx: 0, y: 136, w: 130, h: 38 } as const;
/**
 * Icon and number for the strip. Both item skins use this same object, so their classes find the
 * same ids in it.
 */
const priceOrTaken = {
  ...line,
  id: 'group_goldShow',
  kids: [
    { is: 'image', id: 'img_icon', w: 20, h: 20 },
    { ...value, id: 'lbl_recharge' },
  ],
} as const;
const toRecharge = { is: 'image', src: 'jryw_txt_cz_png' } as const;

/**
 * The hidden picture, the price and the recharge row are centred on one spot of the strip. The two
 * rows don't start invisible, so the class has to choose which one stays.
 */
export const HolidayWishItemSkin = {
  w: 103,
  h: 175.33,
  kids: [
    ...wished,
    {
      ...underIt,
      kids: [
        { ...plate, ...whole },
        { is: 'image', id: 'img_getGift', src: 'jryw_txt_klq_png', cx: 0, cy: 0, visible: false },
        priceOrTaken,
        { ...line, id: 'group_moneyShow', kids: [toRecharge, { is: 'ActivityCurrencyTypeView', id: 'currencyView', scale: 0.9 }] },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The line to the previous wish, from the middle of the item. It is there twice: `imgLine` is invisible and only has
 * the line's length, `imgRealLine` is what the player sees.
 */
const toLast = { is: 'image', src: 'fzxb_line_png', ...middle, ay: 4, w: 20, h: 8, touch: false } as const;
/**
 * The lines stand outside grpChange and before it: they lie beneath the orb, and whatever is done
 * to the group leaves them alone. With ay 4, half of their height of 8, they start at the orb's
 * middle and can be turned around it. Here currencyView is a plain text, whereas in the other item
 * it is an ActivityCurrencyTypeView, so code for one doesn't fit the other.
 */
export const ActivityMidWishItemSkin = {
  w: 103,
  h: 175.33,
  kids: [
    { ...toLast, id: 'imgLine', visible: false },
    { ...toLast, id: 'imgRealLine' },
    {
      is: 'group',
      id: 'grpChange',
      ...whole,
      kids: [
        ...wished,
        { is: 'image', id: 'img_change', src: 'jryw_btn_gh_png', x: 72, y: 14, w: 34, h: 34, touch: false },
        {
          ...underIt,
          kids: [
            { ...plate, ...whole },
            { is: 'image', id: 'img_tip', src: 'jryw_txt_klq_png', cx: 0, cy: 0, visible: false },
            priceOrTaken,
            { ...line, id: 'group_moneyShow', kids: [toRecharge, { ...value, id: 'currencyView', size: 18 }] },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

const name = { ...value, id: 'lblName', size: 24, w: 300, multiline: false } as const;
const cancel = { is: 'ScaleButton', id: 'btnCancel', skin: 'Button2Skin', label: '取消', cx: -110, bottom: 32, w: 154, h: 60 } as const;
/**
 * Has no id or label, unlike cancel, because the two popups confirm different things. With cx 110
 * and -110 and a width of 154, 66 stay free between the buttons.
 */
const agree = { is: 'ScaleButton', skin: 'Button1Skin', cx: 110, bottom: 32, w: 154, h: 60 } as const;

/** The selected item with its description. */
const chosen = (y: number) =>
  [
    { ...well, x: 22, y, w: 500, h: 176 },
    { is: 'GridItemView', id: 'item', x: 44, y: y + 24 },
    { ...name, x: 156, y: y + 20 },
    {
      is: 'scroller',
      x: 156,
      y: y + 58,
      w: 340,
      h: 104,
      horizontal: 'off',
      kids: [{ is: 'group', kids: [{ ...value, id: 'lblDesc', size: 18, w: 340, lineSpacing: 6 }] }],
    },
  ] as const;

/**
 * chosen(258) puts the well at 258 to 434, the item at 282 and the description at 316 to 420.
 * btnDetail ends at 308, so it stays clear of the description. In the list, cells of 90 with a
 * padding of 14 above and below take 118 of the scroller's 124.
 */
export const HolidayWishSelectSkin = {
  w: 544,
  h: 590,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'jryw_title_xzyw_png', ...whole },
    { ...caption, text: '心愿达成后，可免费选择其中一件', size: 18, cx: 0, y: 86 },
    {
      is: 'scroller',
      x: 22,
      y: 120,
      w: 500,
      h: 124,
      vertical: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'row', gap: 22, padding: [14, 20, 14, 20], rowClass: 'HolidayWishSelectRender' }],
    },
    ...chosen(258),
    { is: 'ScaleButton', id: 'btnDetail', skin: 'Button3Skin', label: '详情', x: 410, y: 268, w: 96, h: 40 },
    cancel,
    { ...agree, id: 'btnSure', label: '确定' },
  ],
} as const satisfies SkinData;

/**
 * The selection frame extends 5 beyond the cell on each side, which the list's padding and gap
 * leave room for. It takes no touches, so a tap reaches the item under it.
 */
export const HolidayWishSelectRenderSkin = {
  w: 90,
  h: 90,
  kids: [
    { is: 'GridItemView', id: 'item', skin: 'GridItemSkin' },
    { is: 'image', id: 'img_select', src: 'ns_select_png', x: -5, y: -5, w: 100, h: 100, touch: false, visible: false },
  ],
} as const satisfies SkinData;

/**
 * chosen(96) ends at 272, and the price row follows at 296. That row has no width, so icon and
 * number stay centred together for prices of different length.
 */
export const HolidayWishBuySkin = {
  w: 544,
  h: 460,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'jryw_title_gmyw_png', ...whole },
    ...chosen(96),
    {
      is: 'group',
      cx: 0,
      y: 296,
      h: 36,
      layout: 'row',
      gap: 8,
      valign: 'middle',
      kids: [
        { ...caption, text: '价格：', size: 22 },
        { is: 'image', id: 'imgCost', w: 34, h: 34 },
        { ...value, id: 'lblCost', size: 24 },
      ],
    },
    cancel,
    { ...agree, id: 'btnBuy', label: '购买' },
  ],
} as const satisfies SkinData;
