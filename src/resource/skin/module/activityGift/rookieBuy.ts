/*
 * Describes a page with a narrow list of days beside a wide list of gifts, and the row for the
 * gifts, as constant data. The two lists sit in scrollers of their own and move independently, but
 * take their vertical bounds from one shared piece.
 */
import type { SkinData } from '#engine';
import { fixedArea } from '#skin/activity/panels';
import { claimButton, claimedStamp, rewardCells } from '#skin/activity/rows';
import { COLOR } from '#skin/common/colors';
import { onPicture, rowGround, value, whole } from '#skin/common/pieces';
import { priceFont } from '#skin/common/costs/parts';

const line = { ...onPicture, size: 18 } as const;
/**
 * Must stay below the header: `lblInfo` starts at 220 with size 18 and so reaches about 238.
 */
const TOP = 256;
/**
 * Keeps both lists level at top and bottom; each adds its own `id`, `x` and width.
 */
const rows = { is: 'scroller', top: TOP, bottom: 7, horizontal: 'off' } as const;

/**
 * The day list spans 12 to 52 and the gift list 60 to 630. The gap of -3 lets gift rows overlap
 * slightly: at 170 high they start at 0, 167 and 334. `img_ylq` lies over `btnDay` with touch off,
 * so the button still gets the tap.
 */
export const ActivityRechargeGiftSkin = {
  w: 640,
  h: 902,
  kids: [
    fixedArea([{ is: 'image', id: 'imgBg', src: 'czxg_bg_jpg', w: 640, h: 1280 }]),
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
    { ...line, id: 'lblInfo', x: 16, y: 220 },
    { is: 'ScaleButton', id: 'btnDay', skin: 'Button86Skin', label: '', right: 30, y: 136, w: 76, h: 76 },
    { ...line, text: '每日礼包', right: 32, y: 212, touch: false },
    { is: 'image', id: 'img_ylq', src: 'bq_ylq_png', right: 26, y: 154, touch: false, visible: false },
    { ...line, id: 'lbl_qq', text: '适度游戏，理性消费', x: 16, y: 148, visible: false },
    { ...rows, id: 'scroller', x: 60, w: 570, kids: [{ is: 'list', id: 'list', layout: 'column', gap: -3, rowClass: 'ActivityRookieBuyRender' }] },
    { ...rows, id: 'scroller0', x: 12, w: 40, kids: [{ is: 'list', id: 'listDay', layout: 'column', gap: 0, rowClass: 'ActivityDayRender' }] },
  ],
} as const satisfies SkinData;

/**
 * Given to the group and to the button inside it, so that prices centred in the group are centred
 * on the button as well.
 */
const BUY = { w: 160, h: 60 } as const;
/**
 * The stamp is aimed at the button: its centre is 285 + 190 = 475 by 85 + 16 = 101, the button's
 * 476 by 102. `imgShow` and `imgTitle` have no `src` and stay blank until code sets one.
 */
export const ActivityRookieBuyRenderSkin = {
  w: 570,
  h: 170,
  kids: [
    { ...rowGround, id: 'imgBg', src: 'czxg_panel_02_png' },
    { is: 'image', id: 'imgShow', x: 8, cy: 0, w: 110, h: 130, touch: false },
    { is: 'image', id: 'imgTitle', x: 128, y: 14, touch: false },
    { ...rewardCells, x: 128, y: 58, scale: 0.9, gap: 4 },
    {
      is: 'group',
      right: 24,
      y: 16,
      h: 30,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      touch: false,
      touchKids: false,
      kids: [
        { ...value, text: '超值返利', size: 18 },
        { ...onPicture, id: 'lblRebate', text: '500%', size: 24, bold: true, color: COLOR.highlight },
      ],
    },
    {
      is: 'group',
      id: 'grpBtn',
      right: 14,
      y: 72,
      ...BUY,
      through: true,
      kids: [
        { ...claimButton, ...BUY, id: 'btnBuy', label: '', right: 0 },
        { is: 'group', id: 'grpPrice', ...whole, touch: false, touchKids: false, kids: [{ ...priceFont, id: 'fntPrice', cx: 0, cy: -1 }] },
        { ...onPicture, id: 'fntPricehw', cx: 0, cy: -1, size: 24, bold: true, touch: false },
      ],
    },
    { ...claimedStamp, cx: 190, cy: 16 },
  ],
} as const satisfies SkinData;
