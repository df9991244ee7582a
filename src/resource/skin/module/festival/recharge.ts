/*
 * Builds the panels that show how much has been recharged during a festival, with the tiers of
 * rewards below. A panel combines two pictures, one of two headers and a row class; `tierPanel`
 * and `ownPanel` differ in the id of the list. The rows come in two kinds: `tierRow` has a real
 * button and a stamp, while the others stack one picture per state. Ids of lists and rows belong
 * together with the class that uses them, so take both from the same festival when adding a new
 * one.
 */
import type { SkinData } from '#engine';
import { caption, onPicture, rowGround, whole } from '#skin/common/pieces';
import { cells, coin, inLine } from '#skin/common/costs/parts';
import { digits, goal, money } from '#skin/common/rewards/rechargeTiers';
import { type Grounds, listPanel, strip } from './pieces.ts';

// ---- panels: the total and the time on a strip, above the tiers ----

/** The total with both currency signs. The panel shows the one of this version. */
const total = {
  ...inLine,
  id: 'grp',
  y: 217,
  h: 36,
  gap: 2,
  kids: [
    { ...onPicture, id: 'currencyView', text: '5000', size: 18 },
    { ...digits, id: 'txt_y', text: 'y', scale: 0.7 },
    { ...coin, id: 'img_zs', w: 26, h: 26 },
  ],
} as const;
/**
 * Has no side yet, because the headers below put the time on opposite ends.
 */
const time = { ...onPicture, id: 'lblTime', text: '', y: 224, size: 18 } as const;
/**
 * Total and time hang on opposite edges, 16 pixels in, so both can change their length. The
 * total's middle, 217 + 18 = 235, is that of the strip, 215 + 20.
 */
const totalLeft = [strip, { ...total, left: 16 }, { ...time, right: 16 }] as const;
/**
 * The same header mirrored, on a strip with another picture but the same measures.
 */
const totalRight = [
  { is: 'image', src: 'ydlc_bg01_png', grid: [40, 4, 84, 35], y: 215, w: 640, h: 40, touch: false },
  { ...total, right: 16 },
  { ...time, left: 16 },
] as const;

/**
 * The list keeps the id `list` that `rowsBelow` gives it. `gap` may be negative, which makes rows
 * overlap.
 */
const tierPanel = <const H extends readonly object[], const R extends string>(pictures: Grounds, header: H, rowClass: R, gap = 6) =>
  listPanel(pictures, header, { layout: 'column', gap, rowClass });
/**
 * The id given here replaces `list`, since `rowsBelow` spreads the list's own entries after its
 * default.
 */
const ownPanel = <const H extends readonly object[], const R extends string>(pictures: Grounds, header: H, rowClass: R) =>
  listPanel(pictures, header, { id: 'lstItem', layout: 'column', gap: 6, rowClass });

const usual = 'ActivityNYManyChargeRender';
export const ActivityCFManyChargeSkin = tierPanel(['xrqd_dblc_bg_1_1_jpg', 'xrqd_dblc_bg_1_jpg'], totalLeft, usual) satisfies SkinData;
export const ActivityDWManyChargeSkin = tierPanel(['zqdw_bg_lcdb_jpg', 'zqdw_bg_lcdb_1_jpg'], totalLeft, usual) satisfies SkinData;
export const ActivityJSManyChargeSkin = tierPanel(['jsj_ljdb_bg01_jpg', 'jsj_ljdb_bg_jpg'], totalLeft, usual) satisfies SkinData;
export const ActivityLDManyChargeSkin = tierPanel(['wyhd_dblc_bg_1_jpg', 'wyhd_dblc_bg_1_1_jpg'], totalLeft, usual) satisfies SkinData;
export const ActivityQMManyChargeSkin = tierPanel(['tqj_bg_dalc_1_jpg', 'tqj_bg_dalc_1_1_jpg'], totalLeft, usual) satisfies SkinData;
export const ActivitySDManyChargeSkin = tierPanel(['wmcr_bg_lcdb_jpg', 'wmcr_bg_lcdb_1_jpg'], totalLeft, usual) satisfies SkinData;
export const ActivityYHManyChargeSkin = tierPanel(['dblc_bg_1_jpg', 'dblc_bg_1_1_jpg'], totalLeft, usual) satisfies SkinData;
export const ActivityWhiteLoveManyChargeSkin = tierPanel(['bsqrj_tmjl_bg_jpg', 'bsqrj_tmjl_bg_1_jpg'], totalRight, usual) satisfies SkinData;
export const ActivityNyManyChargeSkin = tierPanel(['ydlc_bg_png', 'mrsl_bg_1_jpg'], totalRight, usual) satisfies SkinData;
/**
 * Rows of 200 with a gap of -60 follow each other every 140 pixels. The cords in
 * `LanternFestivalManyRenderSkin` are placed for exactly this step.
 */
export const LanternFestivalManyChargeSkin = tierPanel(['yx_lc_bg_1_jpg', 'yx_lc_bg_jpg'], totalRight, 'LanternFestivalManyRender', -60) satisfies SkinData;
export const ActivityNationManyCharegeSkin = tierPanel(['wsj_lc_bg_1_jpg', 'wsj_lc_bg_jpg'], totalLeft, 'ActivityNationManyRender') satisfies SkinData;
export const ActivityChristmasRechargeSkin = ownPanel(
  ['sdj_sdlc_bg_1_1_jpg', 'sdj_sdlc_bg_1_jpg'],
  totalLeft,
  'ActivityChristmasRechargeRender',
) satisfies SkinData;
export const ActivitySpringFestivalRechargeSkin = ownPanel(
  ['xyxc_lc_bg_1_1_jpg', 'xyxc_lc_bg_1_jpg'],
  totalLeft,
  'ActivitySpringFestivalRechargeRender',
) satisfies SkinData;

// ---- rows ----

const rewards = { ...cells, id: 'rewardList', x: 18, gap: 12, scale: 0.8, row: 'GridItemSkin' } as const;

/** The place of the "claimed" stamp: its centre, around which it is tilted, lies on that of the button. */
const stamp = { x: 527, y: 88, ax: 48, ay: 25 } as const;

/**
 * The button spans 452 to 602 across and 60 to 116 down, so its centre is 527, 88, the numbers in
 * `stamp`. If the button moves, `stamp` has to move with it. `list` replaces the id `rewardList`
 * that comes with `rewards`, and `tilt` is in degrees.
 */
const tierRow = <const S extends string, const R extends string>(skin: S, words: string, tilt: number, list: R) =>
  ({
    w: 618,
    h: 140,
    kids: [
      { ...rowGround, src: 'zcxb_bg_xb_png' },
      { ...goal('txtRecharge', words), id: 'grpMoney' },
      { ...rewards, id: list, y: 44 },
      { is: 'ScaleButton', id: 'btnGet', skin, label: '前往充值', right: 16, y: 60, w: 150, h: 56 },
      { is: 'image', id: 'imgGet', src: 'bq_ylq_02_png', ...stamp, rotation: tilt, touch: false, visible: false },
    ],
  }) as const;
export const ActivityNYManyChargeRenderSkin = tierRow('Button1Skin', '累计充值', 0, 'rewardList') satisfies SkinData;
/**
 * 320 degrees is the same as a turn of 40 to the left. The rewards are called `lstRwd` here, and
 * the panels of these two festivals call their list `lstItem`.
 */
export const ActivityChristmasRechargeRenderSkin = tierRow('Button3Skin', '累充充值', 320, 'lstRwd') satisfies SkinData;
export const ActivitySpringFestivalRechargeRenderSkin = tierRow('Button3Skin', '累充充值', 320, 'lstRwd') satisfies SkinData;

/** One picture for each state, in the same place. */
const states = (y: number) =>
  [
    { is: 'image', id: 'btnGet', src: 'wsj_lc_btn_lq_png', right: 20, y, w: 140, h: 56, pixelHit: true },
    { is: 'image', id: 'imgGet', src: 'wsj_lc_btn_ylq_png', right: 20, y, w: 140, h: 56, touch: false },
    { is: 'image', id: 'imgLock', src: 'wsj_lc_btn_wdb_png', right: 20, y, w: 140, h: 56 },
  ] as const;
/**
 * Used by the two rows below, which add id and height. In `tierRow` the name `words` means the
 * parameter instead.
 */
const words = { ...inLine, x: 18, h: 36, kids: [{ ...caption, text: '累充' }, money('txtRecharge')] } as const;

/**
 * `states` puts three pictures at the same spot, here from 60 to 116. None of them starts hidden,
 * so until one is chosen the last, `imgLock`, covers the others. `btnGet` is a picture here, not a
 * button as in `tierRow`.
 */
export const ActivityNationManyRenderSkin = {
  w: 618,
  h: 140,
  kids: [{ is: 'image', src: 'czxg_panel_002_png', ...whole }, { ...words, id: 'grpMoney', y: 8 }, { ...rewards, y: 44 }, ...states(60)],
} as const satisfies SkinData;

/** Cards that are joined by cords. The rows overlap by 60 pixels, so that a cord reaches the next card. */
const cord = { is: 'image', src: 'yx_lc_xian_png', w: 480, h: 24, cx: 0, touch: false } as const;
/**
 * The next row starts at 200 - 60 = 140, so its upper cord, at 140 + 10 = 150, falls exactly on
 * this row's lower one. Together they bridge the space between this card's foot at 158 and the
 * next card's top at 140 + 28 = 168. The state pictures end at 82 + 56 = 138, just before the next
 * row begins. Whoever changes the height, the gap or a cord has to work out all of these again.
 */
export const LanternFestivalManyRenderSkin = {
  w: 618,
  h: 200,
  // The row's empty upper edge lies on the lowest words of the card above.
  through: true,
  kids: [
    { ...cord, id: 'imgTopLine', y: 10 },
    { ...cord, id: 'imgBottomLine', y: 150 },
    { is: 'image', src: 'czxg_panel_002_png', left: 0, right: 0, y: 28, h: 130 },
    { ...words, id: 'grpMoney', y: 34 },
    { ...rewards, y: 68 },
    ...states(82),
  ],
} as const satisfies SkinData;
