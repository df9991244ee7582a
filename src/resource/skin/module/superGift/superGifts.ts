/*
 * Builds four sale popups from one function and adds three small layouts: a type tab, a two-state
 * dot and a tip bubble. The function bag places its middle parts relative to one number, words,
 * the top of the text box, while the buy button hangs from the bottom edge. What a single popup
 * needs beyond that goes in as a list and is appended last, so it lies over the shared parts. The
 * list is typed loosely as objects, so the real shape check is the `satisfies SkinData` at each
 * call.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { closeButton } from '#skin/common/frame/popups';
import { caption, onPicture, unlitDot, value, well, whole } from '#skin/common/pieces';

/**
 * Fixes the width of the popups made by bag. The text box takes W - 40 = 443 and the description W
 * - 80 = 403, so a new width carries both along, but not the fixed x values in the extra parts.
 */
const W = 483;
const line = { ...onPicture, size: 20, lineSpacing: 8 } as const;
/**
 * Used for two groups at the same position, one before the figure in kids and one after it, so
 * effects can lie behind and in front of it. With touches off for the group and its children,
 * neither blocks a tap.
 */
const effect = { is: 'group', cx: 0, w: 300, h: 300, layout: 'row', touch: false, touchKids: false } as const;

/** The parts of a popup that sells a bag. */
const bag = <const G extends string, const M extends readonly object[]>(h: number, ground: G, words: number, more: M) =>
  ({
    w: W,
    h,
    kids: [
      { is: 'image', id: 'imgBg', src: ground, ...whole },
      { ...effect, id: 'grp_dt', y: words - 330 },
      { is: 'RewardFigure', id: 'figure', cx: 0, y: words - 350, w: 340, h: 330 },
      { ...effect, id: 'grp_sw', y: words - 330 },
      { is: 'image', src: 'cjlb_txt_cjlb_png', cx: 0, y: 16, touch: false },
      { ...well, x: 20, y: words, w: W - 40, h: 206 },
      { ...line, id: 'lblDes', cx: 0, y: words + 12, w: W - 80, align: 'center', wrap: true },
      { is: 'list', id: 'listRwd', cx: 0, y: words + 86, layout: 'row', gap: 20, rowClass: 'GridTipsItemView' },
      { is: 'ScaleButton', id: 'btnBuy', skin: 'Button21Skin', label: '', cx: 0, bottom: 18, w: 248, h: 78 },
      { is: 'image', id: 'imgHas', src: 'bq_ylq_02_png', cx: 0, bottom: 34, touch: false, visible: false },
      ...more,
    ],
  }) as const;

/**
 * With words at 384 the figure spans 34 to 364, the text box 384 to 590 and the reward list starts
 * at 470. The button, 78 high and 18 from the bottom, starts at 700 - 96 = 604, which leaves 14
 * below the box. A smaller h without a smaller words would close that gap.
 */
export const ActivitySuperGiftSkin = bag(700, 'cjlb_bg_01_jpg', 384, []) satisfies SkinData;

/**
 * Height and words both grow by 30 over the plain popup, so the gap above the button stays 14. The
 * two extra pictures are centred on the same x: 366 + 50 and 376 + 40 both give 416.
 */
export const ActivityXbSuperGiftSkin = bag(730, 'cjlb_bg_02_jpg', 414, [
  { is: 'image', src: 'cjlb_txt_jnzs_png', x: 366, y: 92, w: 100, h: 30, touch: false },
  { is: 'image', id: 'imgAoe', src: 'cjlb_btn_jnyl_png', x: 376, y: 124, w: 80, h: 80, touch: true },
]) satisfies SkinData;

/**
 * The y is fixed and not derived from words: a box ends at 388 + 84 = 472, 12 above the text box
 * of the popup that uses it, which starts at 484. The ids are passed whole because the second
 * box's ids carry no digit and could not be built from an index.
 */
const skill = <const G extends string, const I extends string, const N extends string, const L extends string>(
  x: number,
  parts: { group: G; icon: I; name: N; level: L },
) =>
  ({
    is: 'group',
    id: parts.group,
    x,
    y: 388,
    w: 210,
    h: 84,
    kids: [
      { ...well, ...whole },
      { is: 'image', src: 'nv_jnicon_dk_png', x: 6, y: 6, w: 72, h: 72 },
      { is: 'image', id: parts.icon, x: 11, y: 11, w: 62, h: 62 },
      { ...caption, id: parts.name, x: 88, y: 14, size: 18 },
      { ...value, id: parts.level, x: 88, y: 46, size: 18 },
    ],
  }) as const;

/**
 * The two boxes sit evenly in the width of 483: 24 to 234, a gap of 15, then 249 to 459, which
 * leaves 24 on the right as well.
 */
export const ActivityRuneSuperGiftSkin = bag(810, 'cjlb_bg_03_jpg', 484, [
  skill(24, { group: 'grp0', icon: 'imgIcon0', name: 'lblName0', level: 'lbl0' }),
  skill(249, { group: 'grp', icon: 'imgIcon', name: 'lblName', level: 'lbl' }),
]) satisfies SkinData;

/**
 * The time label stands 28 above the text box, 444 - 416. Its y is a plain number, so it has to be
 * changed by hand along with words.
 */
export const ActivitySuperRechargeGiftSkin = bag(760, 'cjlb_bg_04_jpg', 444, [
  { is: 'ScaleButton', id: 'btnClose', skin: closeButton, w: 44, h: 44, right: 8, y: 8 },
  { is: 'list', id: 'listType', cx: 0, y: 70, layout: 'row', gap: 8, rowClass: 'SuperGiftTypeRender' },
  { ...line, id: 'lblTime', cx: 0, y: 416, size: 18 },
]) satisfies SkinData;

/**
 * The tab button does not take touches, so a tap is left to the row around it.
 */
export const SuperGiftTypeRenderSkin = {
  w: 120,
  h: 44,
  kids: [
    { is: 'TabBtn', id: 'btn', skin: 'TabBtn9Skin', label: '主线', w: 120, touch: false },
    { ...unlitDot, id: 'imgRed', right: 0, top: 0 },
  ],
} as const satisfies SkinData;

/**
 * The dark state is empty because the picture set in kids already is the dark one; light replaces
 * just that src. The key imgDot must match the image's id, or the change would have no target.
 */
export const ActivitySurperDianSkin = {
  w: 20,
  h: 20,
  kids: [{ is: 'image', id: 'imgDot', src: 'jxlb_icn_01_png', cx: 0, cy: 0 }],
  states: { dark: {}, light: { imgDot: { src: 'jxlb_icn_02_png' } } },
} as const satisfies SkinData;

/** The bubble beside a button of the main screen. Its origin is the tip of the bubble. */
export const ActivitySuperGiftTipSkin = {
  h: 24,
  through: true,
  kids: [
    {
      is: 'group',
      y: -77,
      w: 274,
      h: 100,
      through: true,
      kids: [
        { is: 'image', id: 'imgBg', src: 'cjlb_bg_tips_png', x: 35, y: 13, w: 204, h: 74, visible: false, touch: false },
        { is: 'group', id: 'grpEff', x: 14, y: 5, w: 246, h: 90, touch: false, touchKids: false },
        { ...line, id: 'lblInfo', text: 'info', x: 14, y: 5, w: 246, h: 90, align: 'center', valign: 'middle', color: COLOR.highlight, touch: false },
        { is: 'group', id: 'grpHotspot', w: 274, h: 100 },
      ],
    },
  ],
} as const satisfies SkinData;
