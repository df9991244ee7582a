/*
 * Describes the month card's hub and its two pages, the goddess offer and the shop, with the
 * shop's row. The hub supplies the bar and an area called gContent, and the pages are separate
 * skins with one common size and one common close button. Styles for titles and portraits are
 * constants, so that the layouts mostly state positions.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { besideGoddess, hubBar, hubGround, hubPages, hubSize } from '#skin/common/hub';
import { caption, onPicture, rowGround, value, well } from '#skin/common/pieces';
import { amount, cells, coin, inLine } from '#skin/common/costs/parts';

/**
 * The order of kids is the order of drawing: pages first, then the ground, then the bar, so that a
 * page which reaches down ends behind the bar. The bar's entries carry no moduleId.
 */
export const MonthCardGiftMainSkin = {
  ...hubSize,
  kids: [
    { ...hubPages, id: 'gContent' },
    hubGround,
    hubBar(
      [
        { label: '送女神', icon: 'ykth_icn_slns_png' },
        { label: '特惠商店', icon: 'ykth_icn_thsd_png' },
      ],
      besideGoddess,
    ),
  ],
} as const satisfies SkinData;

/**
 * The size of both pages. In the shop it leaves the scroller 980 - 240 - 8 = 732, so five rows of
 * 134 with gaps of 6 use 700 and the sixth shows by 32.
 */
const page = { w: 640, h: 980 } as const;
/**
 * Shared as a whole, id included, so btnClose means the same in both pages. It stands last in
 * their kids, because an earlier place would put it under the banner or the background.
 */
const close = { is: 'ScaleButton', id: 'btnClose', skin: 'ButtonPopCloseSkin', right: 6, y: 6, w: 62, h: 62 } as const;
/**
 * The look of a page heading. Position is left out, so a user of it has to add x or cx and y.
 */
const title = { ...onPicture, size: 42, bold: true, color: COLOR.caption, stroke: 3 } as const;
/**
 * Portraits differ by x alone: 36, 162 and 288 are 126 apart, which is 96 plus a gap of 30. The
 * last ends at 384, leaving the same 36 at the right of the 420 box as at the left.
 */
const head = { is: 'image', y: 44, w: 96, h: 96 } as const;

/** The goddess that a new role gets with the month card. */
export const MonthCardLimitSkin = {
  ...page,
  kids: [
    { is: 'image', src: 'ykth_bg_slns_jpg', x: 0, y: 0, touch: false },
    { is: 'group', id: 'grpGod', x: 330, y: 400, scale: 0.7, touch: false, touchKids: false },
    { is: 'group', id: 'grpGodC', x: 200, y: 200, w: 300, h: 440 },
    { ...title, text: '开通月卡  即送女神', cx: 0, y: 18 },
    { ...onPicture, id: 'lblTime', cx: 0, y: 78 },
    { ...onPicture, id: 'lblName', x: 40, y: 170, w: 40, size: 34, bold: true, color: COLOR.highlight, stroke: 3, wrap: true },
    { is: 'ScaleButton', id: 'btnGod', skin: 'Button64Skin', icon: 'ykth_btn_jnyl_png', x: 534, bottom: 300, w: 76, h: 76 },
    { ...onPicture, text: '技能预览', x: 532, bottom: 276 },
    {
      is: 'group',
      cx: 0,
      bottom: 96,
      w: 420,
      h: 156,
      kids: [
        { ...well, w: 420, h: 156 },
        { ...caption, text: '推荐搭配', cx: 0, y: 12, size: 22, bold: true },
        { ...head, id: 'imgGod0', x: 36 },
        { ...head, id: 'imgGod1', x: 162 },
        { ...head, id: 'imgGod2', x: 288 },
      ],
    },
    { is: 'ScaleButton', id: 'btnBuy', skin: 'Button1Skin', cx: 0, bottom: 20, w: 230, h: 62 },
    { is: 'image', id: 'imgHas', src: 'bq_ylq04_png', cx: 0, bottom: 6 },
    close,
  ],
} as const satisfies SkinData;

/** The shop for owners of the month card. */
export const MonthCardGiftShopSkin = {
  ...page,
  kids: [
    { is: 'image', id: 'imgBg', src: 'ykth_banner_png', x: 0, y: 0, w: 640, h: 230, touch: false },
    { ...title, text: '激情惠享', x: 32, y: 84 },
    { ...onPicture, id: 'lblTime', text: '活动剩余时间：6天23时59分', x: 32, y: 146 },
    { ...onPicture, id: 'lblCard', text: '开通月卡', x: 32, y: 176, h: 44, valign: 'middle', size: 22, underline: true, color: COLOR.time },
    {
      is: 'scroller',
      id: 'scroller',
      x: 12,
      w: 616,
      top: 240,
      bottom: 8,
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 6, rowClass: 'MonthCardGiftShopRender' }],
    },
    close,
  ],
} as const satisfies SkinData;

/**
 * The price group and btnBuy share x 460 and width 136, so the price stands centred over the
 * button whatever its number of digits: boxCost is centred in the group and not placed by x. The
 * group ends at 52 and the button starts at 62. imgGet lies on the button's side of the row and
 * replaces it once shown, and nothing here hides either of them.
 */
export const MonthCardGiftShopRenderSkin = {
  w: 616,
  h: 134,
  kids: [
    rowGround,
    { ...cells, id: 'listItem', x: 22, y: 14 },
    { ...caption, id: 'lblName', x: 150, y: 32, size: 24, bold: true },
    { ...value, id: 'lblLimit', text: '每日限购：5', x: 150, y: 76 },
    {
      is: 'group',
      x: 460,
      y: 20,
      w: 136,
      h: 32,
      kids: [
        {
          ...inLine,
          id: 'boxCost',
          cx: 0,
          kids: [
            { ...coin, id: 'imgCost' },
            { ...amount, id: 'lblCost' },
          ],
        },
      ],
    },
    { is: 'ScaleButton', id: 'btnBuy', skin: 'Button3Skin', label: '购买', x: 460, y: 62, w: 136, h: 50 },
    { is: 'image', id: 'imgGet', src: 'bq_ysk_01_png', right: 32, cy: 0 },
  ],
} as const satisfies SkinData;
