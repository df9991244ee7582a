/*
 * Builds the festival sale panels and the cards for the packs they sell. salePanel turns a pair of
 * pictures, a row class and some optional pieces into a panel, and saleCard does the same for a
 * card. A panel knows its card only through the rowClass string, and here that string with 'Skin'
 * added is the name of an exported card, so the two names have to stay in step. Both halves also
 * share PACKS, which is the height of the scroller and of the card inside it.
 */
import type { SkinData } from '#engine';
import { caption, rowGround } from '#skin/common/pieces';
import { grounds, type Grounds, strip, stripTime, stripWords, UNDER_TABS } from './pieces.ts';

// ---- panels: the player's figure wears the goods, with the packs below ----

const PACKS = 216;

/**
 * Everything between the figure and the list is measured up from the list's top edge, UNDER_TABS +
 * PACKS. The caption's ground starts 8 above that edge and is 36 high, so it ends at 44, clear of
 * the figure's group at 50. The list is 618 wide, exactly three cards of 200 with two gaps of 9,
 * and a fourth is reached by scrolling sideways. The cast on `words` is needed because a caller
 * may choose a D that 'lblDes' does not fit.
 */
const salePanel = <const R extends string, const K extends readonly object[], const S extends readonly object[], const D extends string = 'lblDes'>(
  pictures: Grounds,
  rowClass: R,
  more: K,
  behind: S,
  words = 'lblDes' as D,
) =>
  ({
    w: 640,
    h: 1022,
    kids: [
      ...grounds(...pictures),
      ...more,
      strip,
      { ...stripWords, id: words },
      stripTime,
      {
        is: 'group',
        left: 0,
        right: 0,
        top: 262,
        bottom: UNDER_TABS + PACKS + 50,
        touch: false,
        kids: [...behind, { is: 'RewardFigure', id: 'boxMc', cx: 0, cy: 0, w: 380, h: 360 }],
      },
      { is: 'image', src: 'ldj_bg_txt_png', grid: [40, 4, 84, 35], cx: 0, bottom: UNDER_TABS + PACKS + 8, w: 420, h: 36, touch: false },
      { ...caption, text: '整体穿戴效果展示', cx: 0, bottom: UNDER_TABS + PACKS + 16 },
      { is: 'scroller', cx: 0, bottom: UNDER_TABS, w: 618, h: PACKS, vertical: 'off', kids: [{ is: 'list', id: 'lstShop', layout: 'row', gap: 9, rowClass }] },
    ],
  }) as const;

const title = (src: string) => ({ is: 'image', src, x: 14, y: 160, w: 224, h: 42, touch: false }) as const;
/**
 * Shares its centre with the figure and is 520 wide against 380, so it reaches 70 further on each
 * side. It is passed as `behind`, which comes ahead of the figure in kids so that it lies beneath.
 */
const stand = { is: 'image', src: 'dlhl_bg_dp_png', cx: 0, cy: 0, w: 520, h: 360, touch: false } as const;

/**
 * The words beside the time get the id lbl_des here and in the Spring Festival panel, in place of
 * the default lblDes.
 */
export const ActivityChristmasSaleSkin = salePanel(
  ['sdj_jrtm_bg_1_1_jpg', 'sdj_jrtm_bg_1_jpg'],
  'ActivityChristmasSaleRender',
  [title('hddt_txt_jrdzsz_png')],
  [],
  'lbl_des',
) satisfies SkinData;
export const ActivityCFChargeSkin = salePanel(['xrqd_xrsz_bg_1_1_jpg', 'xrqd_xrsz_bg_1_jpg'], 'ActivityCFSaleRender', [], []) satisfies SkinData;
export const ValentineFestivalGoldOrChargeGiftSkin = salePanel(['yx_tm_bg_1_jpg', 'yx_tm_bg_jpg'], 'LanternFestivalSaleRender', [], [stand]) satisfies SkinData;
export const ActivityLDChargeSkin = salePanel(['wyhd_sztm_bg_1_jpg', 'wyhd_sztm_bg_1_1_jpg'], 'ActivityLDSaleRender', [], [stand]) satisfies SkinData;
export const ActivityQMChargeSkin = salePanel(['tqj_bg_zspf_1_jpg', 'tqj_bg_zspf_1_1_jpg'], 'ActivityQMSaleRender', [], []) satisfies SkinData;
export const ActivitySpringFestivalSaleSkin = salePanel(
  ['xyxc_zssz_bg_1_1_jpg', 'xyxc_zssz_bg_1_jpg'],
  'ActivitySpringFestivalSaleRender',
  [title('xyxc_zssz_txt_sz_png')],
  [stand],
  'lbl_des',
) satisfies SkinData;
export const ActivityWhiteLoveChargeSkin = salePanel(
  ['bsqrj_zssz_bg_jpg', 'bsqrj_zssz_bg_1_jpg'],
  'ActivityWhiteLoveSaleRender',
  [],
  [stand],
) satisfies SkinData;
export const ActivityYHChargeSkin = salePanel(['yhj_zssz_bg_1_1_jpg', 'yhj_zssz_bg_1_jpg'], 'ActivityYHSaleRender', [], []) satisfies SkinData;

// ---- rows ----

const saleCard = (ground: string, under?: string) =>
  ({
    w: 200,
    h: PACKS,
    kids: [
      { ...rowGround, src: ground },
      ...(under ? [{ is: 'image', src: under, cx: 0, y: 44, w: 120, h: 100, touch: false } as const] : []),
      { ...caption, id: 'lblName', text: '', cx: 0, y: 12, w: 180, align: 'center' },
      { is: 'GridTipsItemView', id: 'itemView', skin: 'GridItemSkin', cx: 0, y: 46 },
      { is: 'ScaleButton', id: 'btnBuy', skin: 'Button3Skin', label: '1', cx: 0, bottom: 10, w: 176, h: 52 },
      { is: 'image', id: 'imgHad', src: 'bq_yhd_png', cx: 0, bottom: 12, touch: false, visible: false },
    ],
  }) as const;

/**
 * The one card that passes `under`, a picture at y 44 beneath the item at y 46. Without it the
 * spread adds an empty array, so no kid is left without a source.
 */
export const ActivityChristmasSaleRenderSkin = saleCard('mw_bg_xlhc_png', 'sdj_bg_x_png') satisfies SkinData;
export const ActivityCFSaleRenderSkin = saleCard('xrqd_xrsz_bg_dj_png') satisfies SkinData;
export const LanternFestivalSaleRenderSkin = saleCard('mw_bg_xlhc_png') satisfies SkinData;
export const ActivityLDSaleRenderSkin = saleCard('ldj_bg_dblc01_jpg') satisfies SkinData;
export const ActivityQMSaleRenderSkin = saleCard('bsqrj_tmjl_bg_lp_png') satisfies SkinData;
export const ActivitySpringFestivalSaleRenderSkin = saleCard('mw_bg_xlhc_png') satisfies SkinData;
export const ActivityWhiteLoveSaleRenderSkin = saleCard('mw_bg_xlhc_png') satisfies SkinData;
export const ActivityYHSaleRenderSkin = saleCard('mw_bg_xlhc_png') satisfies SkinData;
