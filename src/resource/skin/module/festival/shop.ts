/*
 * Lays out the festival panels that sell packs directly, and the rows they list. Each panel calls
 * listPanel with its pictures, the pieces of its head and a list description from packs, which
 * carries the row class. The panels differ mainly in the head: the common strip, that strip with a
 * fashion preview, or the time alone. packRow draws the pack rows for all three kinds, so a change
 * to it shows in each of them. The fashion card at the end is drawn at 220 by 320 and scaled by
 * 0.75 to fill its 165 by 240, so both sizes must change together.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture, rowGround, value, whole } from '#skin/common/pieces';
import { FREE, type Grounds, listPanel, shopStrip, shopTime, shopWords } from './pieces.ts';

// ---- panels ----

const packs = <const R extends string>(rowClass: R, gap = 6) => ({ layout: 'column', gap, rowClass }) as const;

/**
 * The panels made here share one row class, and so one row skin; only their pictures differ. A
 * panel that needs another row or list id has to call listPanel itself, as the ones further down
 * do.
 */
const shop = (...pictures: Grounds) => listPanel(pictures, shopStrip, packs('ActivitySpeedTurnDirectPurchaseRender'));
export const ActivityCFShopSkin = shop('xrqd_dhsc_bg_1_1_jpg', 'xrqd_dhsc_bg_1_jpg') satisfies SkinData;
export const ActivityDWShopSkin = shop('zqdw_bg_zglb_jpg', 'zqdw_bg_zglb_1_jpg') satisfies SkinData;
export const ActivityJSShopSkin = shop('jsj_zglb_bg_jpg', 'jsj_zglb_bg01_jpg') satisfies SkinData;
export const ActivityLDShopSkin = shop('wyhd_zglb_bg_1_jpg', 'wyhd_zglb_bg_1_1_jpg') satisfies SkinData;
export const ActivityQMShopSkin = shop('tqj_bg_zglb_1_jpg', 'tqj_bg_zglb_1_1_jpg') satisfies SkinData;
export const ActivitySDShopSkin = shop('wmcr_bg_zglb_jpg', 'wmcr_bg_zglb_1_jpg') satisfies SkinData;
export const ActivityWhiteLoveShopSkin = shop('bsqrj_lwdh_bg_jpg', 'bsqrj_lwdh_bg_1_jpg') satisfies SkinData;
export const ActivityYHShopSkin = shop('zglb_bg_1_jpg', 'zglb_bg_1_1_jpg') satisfies SkinData;
export const LanternFestivalDirectBuyGiftSkin = shop('yx_zg_bg_1_jpg', 'yx_zg_bg_jpg') satisfies SkinData;

/** Opens a preview of the fashions and wings. */
const preview = {
  is: 'group',
  id: 'grpFashion',
  right: 12,
  y: 166,
  w: 132,
  h: 40,
  visible: false,
  kids: [
    { is: 'image', src: 'sd_panel_02_png', ...whole },
    { ...onPicture, id: 'lblShowFashion', text: '装扮预览', cx: 0, cy: 0, color: COLOR.good },
  ],
} as const;
/**
 * packs sets no id, so lstItem is added beside its fields. The gap of 2 replaces the default 6,
 * which the Spring Festival panel below keeps. The preview button is part of the head but starts
 * hidden, so something has to show it when there is a fashion to look at.
 */
export const ActivityChristmasStraightBuySkin = listPanel(['sdj_sdzg_bg_1_1_jpg', 'sdj_sdzg_bg_1_jpg'], [preview, ...shopStrip], {
  ...packs('ActivityChristmasStraightBuyRender', 2),
  id: 'lstItem',
}) satisfies SkinData;
export const ActivitySpringFestivalStraightBuySkin = listPanel(['xyxc_zg_bg_1_1_jpg', 'xyxc_zg_bg_1_jpg'], [preview, ...shopStrip], {
  ...packs('ActivitySpringFestivalStraightBuyRender'),
  id: 'lstItem',
}) satisfies SkinData;

/** The time alone in the head. */
const plain = [{ is: 'image', src: 'ns_bg_hd_png', y: 211, w: 640, h: 44, touch: false }, shopTime] as const;
/**
 * One list description for the four panels below, so changing its row class or gap changes them
 * all.
 */
const plainPacks = packs('BusinessGiftShopRender');
/**
 * Spreads `plain` into a new array before adding the small picture, which keeps that picture out
 * of the other panels using `plain`. At y 221 and 28 high it ends at 249, inside the bar that runs
 * from 211 to 255.
 */
export const ActivityFirstSnowShopSkin = listPanel(
  ['cx_cz_bg_1_1_jpg', 'cx_cz_bg_1_jpg'],
  [...plain, { is: 'image', src: 'cx_cz_sx_png', x: 360, y: 221, w: 28, h: 28, touch: false }],
  plainPacks,
  FREE,
) satisfies SkinData;
export const ActivityFirstSpringSunShopSkin = listPanel(['crrr_crdl_bg_jpg', 'crrr_crdl_bg_1_jpg'], plain, plainPacks, FREE) satisfies SkinData;
export const ActivityXRShopSkin = listPanel(['xrzg_bg_1_jpg', 'xrzg_bg_1_1_jpg'], plain, plainPacks, FREE) satisfies SkinData;
/**
 * The height must come after the spread, or the one from listPanel would win. shopWords is kept in
 * the tree but hidden, so the element exists even though the head shows only the time. Unlike the
 * three panels above, this one does not pass FREE.
 */
export const ActivityBusinessGiftShopSkin = {
  ...listPanel(['rysb_bg_sblb1_jpg', 'rysb_bg_sblb1_1_jpg'], [...plain, { ...shopWords, visible: false }], plainPacks),
  h: 1100,
} satisfies SkinData;

// ---- rows ----

/** A pack with its limit above the button. */
const packRow = <const S extends string, const R extends string>(skin: S, label: string, rewards: R) =>
  ({
    w: 618,
    h: 132,
    kids: [
      { ...rowGround, id: 'img_bg', src: 'zcxb_bg_xb_png' },
      {
        is: 'scroller',
        x: 16,
        cy: 0,
        w: 420,
        h: 108,
        vertical: 'off',
        kids: [{ is: 'list', id: rewards, layout: 'row', gap: 6, rowClass: 'GridTipsItemView' }],
      },
      { ...value, id: 'lblLimit', text: '限购0/1次', size: 18, right: 14, y: 16, w: 150, align: 'center' },
      { is: 'ScaleButton', id: 'btnGet', skin, label, right: 14, y: 50, w: 150, h: 58 },
      { is: 'image', id: 'imgGet', src: 'bq_ysk_01_png', right: 34, y: 54, touch: false, visible: false },
    ],
  }) as const;

/**
 * The rewards scroll sideways between x 16 and 436, and the button column is 150 wide with 14 to
 * its right, so it starts at 454 and the two never overlap. imgGet lies over the button's place
 * and starts hidden.
 */
export const ActivitySpeedTurnDirectPurchaseRenderSkin = packRow('Button3Skin', '', 'rewardList') satisfies SkinData;
export const BusinessGiftShopRenderSkin = packRow('Button1Skin', '前往充值', 'rewardList') satisfies SkinData;
export const ActivityNationalDayShopRenderSkin = packRow('Button1Skin', '前往充值', 'rewardList') satisfies SkinData;
/**
 * The reward list is called lstRwd in the two straight-buy rows and rewardList in the others, so a
 * row class written for one kind will not find the list of the other.
 */
export const ActivityChristmasStraightBuyRenderSkin = packRow('Button3Skin', '前往充值', 'lstRwd') satisfies SkinData;
export const ActivitySpringFestivalStraightBuyRenderSkin = packRow('Button3Skin', '前往充值', 'lstRwd') satisfies SkinData;

/** A card with a fashion or wing at three quarters of its size. */
export const ActivityNYGiftRenderSkin = {
  w: 165,
  h: 240,
  kids: [
    {
      is: 'group',
      w: 220,
      h: 320,
      scale: 0.75,
      kids: [
        { is: 'image', src: 'nszb_panel_nspf_png', ...whole },
        { is: 'image', id: 'img_dress', cx: 0, y: 16, w: 188, h: 236, touch: false },
        { is: 'image', src: 'nszb_panel_wzd_png', cx: 0, bottom: 14, w: 188, h: 40, touch: false },
        { ...onPicture, id: 'lbl_name', text: '', cx: 0, bottom: 22 },
        { is: 'image', id: 'img_select', ...whole, src: 'hfhd_xz_png', touch: false, visible: false },
      ],
    },
  ],
} as const satisfies SkinData;
