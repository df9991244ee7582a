/*
 * Builds the skins of the festivals' exchange halls: a two-part picture, a header with time and
 * amount, and a scrolling list of goods. A panel hands its pictures, a header and a row class to
 * `exchangePanel`, which adds the list's layout and passes all of it to `listPanel` in pieces.ts.
 * Panel and rows are tied by a string alone: each row class named here is the name of a skin at
 * the end of the file without its ending `Skin`, so the two must be renamed together.
 */
import type { SkinData } from '#engine';
import { exchangeCard } from '#skin/activity/goods';
import { onPicture } from '#skin/common/pieces';
import { amount, coin, inLine } from '#skin/common/costs/parts';
import { FREE, type Grounds, listPanel, strip } from './pieces.ts';

// ---- panels: the time and the player's amount of the festival's item, above two columns of goods ----

const time = { ...onPicture, id: 'lblTime', text: '活动时间', x: 16, y: 224, size: 18 } as const;
/**
 * Placed from the right, so a longer amount grows to the left and keeps its distance from the
 * edge. Its middle, 218 + 17 = 235, is also that of the plates, 215 + 20.
 */
const purse = (right: number) =>
  ({
    ...inLine,
    id: 'grpZs',
    right,
    y: 218,
    h: 34,
    kids: [
      { ...coin, id: 'imgIcon' },
      { ...amount, id: 'lblCount', text: '100' },
    ],
  }) as const;
/**
 * Each use adds the width and the side it hangs on. The plate ends at 215 + 40 = 255, where the
 * upper picture ends too; the list starts at 266.
 */
const plate = { is: 'image', src: 'ldj_bg_1_1_png', grid: [20, 10, 60, 20], y: 215, h: 40, touch: false } as const;

/** Time and amount on two plates. The right plate is as wide as its content. */
const onPlates = [{ ...plate, x: 0, w: 330 }, { ...plate, id: 'imgdt', right: 0, w: 160 }, time, purse(30)] as const;
/**
 * The strip spans the panel's 640 pixels and stands first, because later kids lie over earlier
 * ones.
 */
const onStrip = [strip, time, purse(30)] as const;
/** Time and amount on two plates, and a button that leads to the shop for the festival's item. */
const withButton = [
  { ...plate, x: 0, w: 330 },
  { ...plate, id: 'imgdt', right: 46, w: 160 },
  time,
  purse(90),
  { is: 'ScaleButton', id: 'btnAdd', skin: 'Button12Skin', label: '获取', right: 14, y: 192 },
] as const;

/**
 * Without `bottom`, `undefined` travels through `listPanel` to `rowsBelow`, where the default of
 * 126 steps in: the list is 1022 - 266 - 126 = 630 high. With `FREE`, which is 8, it is 748. The
 * width of 628 replaces the default of 618 and leaves 6 pixels on either side.
 */
const exchangePanel = <const H extends readonly object[], const R extends string>(pictures: Grounds, header: H, rowClass: R, bottom?: number) =>
  listPanel(pictures, header, { layout: 'tile', columns: 2, gap: [2, 0], rowClass }, bottom, 628);

const usual = 'LanternFestivalChangeRender';
const month = 'BusinessLimitDuiHuanRender';

/**
 * The first picture is the upper one, the second the ground below it. Go by this order, as the
 * `_1` in the names is found now on the one, now on the other.
 */
export const LanternFestivalActivityLimitChangeSkin = exchangePanel(['yx_dh_bg_1_jpg', 'yx_dh_bg_jpg'], onPlates, usual) satisfies SkinData;
export const ActivityWhiteLoveLimitSkin = exchangePanel(['bsqrj_xf_bg_jpg', 'bsqrj_xf_bg_1_jpg'], onPlates, usual) satisfies SkinData;
export const ActivityYHLimitSkin = exchangePanel(['czdh_bg_1_jpg', 'czdh_bg_1_1_jpg'], onStrip, usual) satisfies SkinData;
export const ActivityLDLimitSkin = exchangePanel(['wyhd_dhsc_bg_1_jpg', 'wyhd_dhsc_bg_1_1_jpg'], onStrip, usual) satisfies SkinData;
export const ActivityDWLimitSkin = exchangePanel(['zqdw_bg_dhsc_jpg', 'zqdw_bg_dhsc_1_jpg'], onStrip, usual) satisfies SkinData;
export const ActivitySDLimitSkin = exchangePanel(['wmcr_bg_dhsc_jpg', 'wmcr_bg_dhsc_1_jpg'], onStrip, usual) satisfies SkinData;
export const ActivityCFLimitSkin = exchangePanel(['xrqd_xrzg_bg_1_1_jpg', 'xrqd_xrzg_bg_1_jpg'], onStrip, usual) satisfies SkinData;
export const ActivityMidLimitDuiHuanSkin = exchangePanel(['wsj_dh_bg_1_jpg', 'wsj_dh_bg_jpg'], onPlates, 'ActivityMidLimitDuiHuanRender') satisfies SkinData;
export const ActivityChristmasExchangeSkin = exchangePanel(
  ['sdj_dhsc_bg_1_1_jpg', 'sdj_dhsc_bg_1_jpg'],
  onPlates,
  'ActivityChristmasExchangeRender',
) satisfies SkinData;
export const ActivitySpringFestivalExchangeSkin = exchangePanel(
  ['xyxc_dhsc_bg_1_1_jpg', 'xyxc_dhsc_bg_1_jpg'],
  onPlates,
  'ActivitySpringFestivalExchangeRender',
) satisfies SkinData;
/**
 * `h` has to follow the spread to replace the 1022 of `listPanel`. The list hangs on both edges
 * and shrinks with the panel, to 980 - 266 - 126 = 588.
 */
export const ActivityBusinessLimitDuiHuanSkin = {
  ...exchangePanel(['rysb_bg_sbdh1_1_jpg', 'rysb_bg_sbdh1_jpg'], withButton, month),
  h: 980,
} satisfies SkinData;
/**
 * The added picture comes last and so lies on the left plate: it reaches from 256 to 284, and the
 * plate to 330.
 */
export const ActivityFirstSnowRechangeSkin = exchangePanel(
  ['cx_jl_bg_1_1_jpg', 'cx_jl_bg_1_jpg'],
  [...withButton, { is: 'image', src: 'cx_jl_sx_png', x: 256, y: 221, w: 28, h: 28, touch: false }],
  month,
  FREE,
) satisfies SkinData;
export const ActivityFirstSpringSunRechangeSkin = exchangePanel(['crrr_crzg_bg_jpg', 'crrr_crzg_bg_1_jpg'], withButton, month, FREE) satisfies SkinData;
export const ActivityXRRechangeSkin = exchangePanel(['xrdh_bg_1_jpg', 'xrdh_bg_1_1_jpg'], onPlates, month, FREE) satisfies SkinData;

// ---- rows ----

export const LanternFestivalChangeRenderSkin = exchangeCard(307) satisfies SkinData;
export const ActivityMidLimitDuiHuanRenderSkin = exchangeCard(307) satisfies SkinData;
export const ActivityChristmasExchangeRenderSkin = exchangeCard(307) satisfies SkinData;
export const ActivitySpringFestivalExchangeRenderSkin = exchangeCard(307) satisfies SkinData;
export const BusinessLimitDuiHuanRenderSkin = exchangeCard(312) satisfies SkinData;
