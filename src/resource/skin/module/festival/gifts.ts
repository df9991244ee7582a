/*
 * Describes the panels that offer packs or goals of a festival, and the rows in their lists. The
 * panels share the `described` header and keep the default measures of `listPanel`, so a list is
 * 618 wide and ends 126 pixels above the panel's foot. Packs stand in three columns and get their
 * rows from `giftCard`; goals stand in one column of full width. As with the other halls, a row
 * class is a string that matches the name of a skin below without its `Skin`.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, whole } from '#skin/common/pieces';
import { described, listPanel } from './pieces.ts';

// ---- panels: a strip with description and time, and a list above the tabs ----

const goods = { layout: 'tile', columns: 3, gap: [12, 10], padding: [2, 0, 6, 8] } as const;

/**
 * Three cards of 193 and two gaps of at most 12 take 603 of the 618 pixels, which leaves 15 for
 * the padding. A wider card in `giftCard` would need smaller gaps here.
 */
export const ActivityFestivalGiftSkin = listPanel(['hdsj_jrlb_bg_1_1_jpg', 'hdsj_jrlb_bg_1_jpg'], described, {
  ...goods,
  rowClass: 'ActivityFestivalGiftRender',
}) satisfies SkinData;
export const ActivityHalloweenGiftSkin = listPanel(['wsj_lb_bg_1_1_jpg', 'wsj_lb_bg_1_jpg'], described, {
  ...goods,
  rowClass: 'ActivityHalloweenGiftRender',
}) satisfies SkinData;
export const ActivityLimitReachSkin = listPanel(['hdsj_xsdb_bg_1_1_jpg', 'hdsj_xsdb_bg_1_jpg'], described, {
  layout: 'column',
  gap: 8,
  rowClass: 'ActivityLimitReachRender',
}) satisfies SkinData;

// ---- rows ----

/** A pack above its button, with the price on it. */
const giftCard = <const F extends object, const K extends readonly object[]>(h: number, figure: F, more: K) =>
  ({
    w: 193,
    h,
    kids: [
      { ...rowGround, src: 'common_bg_row_png' },
      { is: 'list', id: 'rewardList', cx: 0, y: h - 158, scale: 0.8, layout: 'row', gap: 8, rowClass: 'GridTipsItemView', row: 'GridItemSkin' },
      { is: 'ScaleButton', id: 'btn', skin: 'Button3Skin', label: '', cx: 0, bottom: 10, w: 128, h: 50 },
      {
        is: 'group',
        id: 'grp_has',
        cx: 0,
        bottom: 10,
        h: 50,
        layout: 'row',
        gap: 4,
        valign: 'middle',
        touch: false,
        touchKids: false,
        kids: [{ is: 'image', id: 'imgCost', src: 'itemIcon_1_png', w: 32, h: 32 }, figure],
      },
      { is: 'image', id: 'imgHas', src: 'bq_ysk_01_png', cx: 0, bottom: 10, touch: false, visible: false },
      ...more,
    ],
  }) as const;

/**
 * At a height of 211, `giftCard` puts the rewards at 211 - 158 = 53 and the button from 151 to
 * 201. The price has the same place as the button, whose own label is left empty, and takes no
 * touches, so that it does not keep a tap from the button. The rebate is passed as an extra kid,
 * which comes last and lies over the card's corner.
 */
export const ActivityFestivalGiftRenderSkin = giftCard(211, { ...onPicture, id: 'lblCost', text: '0', size: 22 }, [
  {
    is: 'group',
    id: 'grpRebate',
    x: 0,
    y: 0,
    w: 66,
    h: 56,
    touch: false,
    kids: [
      { is: 'image', src: 'mrlb_icn_bq_png', ...whole },
      { ...onPicture, id: 'lblRebate', text: '100%', size: 17, cx: 0, y: 6 },
      { ...onPicture, text: '奖励', size: 16, cx: 0, y: 26 },
    ],
  },
]) satisfies SkinData;

/**
 * Style of both numbers on the card below. Inside `giftCard` the name `figure` means the
 * parameter, not this constant.
 */
const figure = { is: 'bitmapLabel', font: 'js_numb_fnt', letterSpacing: -4 } as const;
/**
 * The price is a bitmap label here but keeps the id `lblCost`. The 9 extra pixels of height go
 * above the rewards, which begin at 220 - 158 = 62, while button and price hang on the foot.
 */
export const ActivityHalloweenGiftRenderSkin = giftCard(220, { ...figure, id: 'lblCost', text: '500', scale: 0.6 }, [
  { ...figure, id: 'txtTab', text: '1', x: 10, y: 6, scale: 0.7, touch: false },
]) satisfies SkinData;

/**
 * As wide as the list's 618 pixels. The stamp `imgHas` lies where the progress bar is and starts
 * hidden. `thumb` has the full size of its group, so the skin by itself shows a full bar under the
 * sample text.
 */
export const ActivityLimitReachRenderSkin = {
  w: 618,
  h: 135,
  kids: [
    { ...rowGround, id: 'imgBg' },
    { is: 'image', id: 'imgTipBg', src: 'jyds_bg_01_png', grid: [60, 4, 160, 32], x: 8, y: 6, w: 380, h: 32 },
    { ...caption, id: 'lblTitle', text: '[女神高级召唤]', x: 20, y: 12 },
    { is: 'list', id: 'listRwd', x: 20, y: 44, scale: 0.78, layout: 'row', gap: 12, rowClass: 'GridTipsItemView' },
    { is: 'image', id: 'imgHas', src: 'xsdb_icn_yyjfs_png', right: 46, cy: 0, touch: false, visible: false },
    {
      is: 'group',
      id: 'grpProg',
      right: 20,
      cy: 0,
      w: 180,
      h: 20,
      kids: [
        { is: 'image', src: 'ghrw_bar_ac01_png', grid: [3, 2, 147, 9], ...whole },
        { is: 'image', id: 'thumb', src: 'ghrw_bar_z02_png', grid: [4, 4, 144, 5], x: 0, y: 0, w: 180, h: 20 },
        { ...value, id: 'lblProg', text: '13/100', size: 18, cx: 0, cy: 0, stroke: 2, strokeColor: COLOR.ink },
      ],
    },
  ],
} as const satisfies SkinData;
/**
 * The two labels fill the row without a gap: 106 + 100 = 206.
 */
export const ActivityFestivalThreeRenderSkin = {
  w: 206,
  h: 16,
  kids: [
    { ...value, id: 'txtIndex', x: 0, cy: 0, w: 106, size: 16, align: 'center', multiline: false },
    { ...value, id: 'txtValue', right: 0, cy: 0, w: 100, size: 16, align: 'right' },
  ],
} as const satisfies SkinData;
