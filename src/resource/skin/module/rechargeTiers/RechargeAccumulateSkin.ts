/*
 * Lays out two views of the recharge tiers, the buttons that choose a tier, and a small strip with
 * stars. Both views have one size and are put together from the same slices, spread in drawing
 * order: `frame` first, then the stages over its banner, then `offer` and `claim` below. One view
 * offers a button per tier, the other steps through them. The slices carry their ids with them, so
 * a renamed id changes in both views.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture, value, well } from '#skin/common/pieces';
import { cells, coin, inLine } from '#skin/common/costs/parts';
import { digits } from '#skin/common/rewards/rechargeTiers';
import { closeButton, timeLeft } from './parts.ts';

const size = { w: 577, h: 862 } as const;
/**
 * Has exactly the place of the banner picture in `frame`, so coordinates inside a stage count from
 * the banner's corner. The stages of a view lie on top of one another, and touch is off so that
 * they don't take taps.
 */
const stage = { is: 'group', x: 22, y: 84, w: 533, h: 350, touch: false, touchKids: false } as const;
const words = (text: string) => ({ ...onPicture, text, x: 20, y: 20, size: 30, bold: true, color: COLOR.caption, stroke: 3, lineSpacing: 8 }) as const;

const frame = [
  { is: 'image', src: '2ji_bg01_png', ...size, grid: [92, 80, 370, 350] },
  { is: 'image', src: 'jdsc_bg_lchl_jpg', x: 22, y: 84, w: 533, h: 350, touch: false },
  { is: 'image', src: 'jdsc_title_lchl_png', cx: 0, y: 21 },
  { is: 'group', id: 'dbGrp', x: 340, y: 250, scale: 0.35, touch: false, touchKids: false },
] as const;
const lastStage = {
  ...stage,
  id: 'staGrp3',
  kids: [words('绝世女神\n降临相伴'), { is: 'AccRechargeMcView', id: 'aniView', x: 150, y: 124, visible: false }],
} as const;
/**
 * The first two parts lie on the banner, which ends at 84 + 350 = 434. The well starts at 578,
 * which leaves 434 to 578 free for whatever a view uses to choose the tier.
 */
const offer = [
  { ...inLine, x: 40, y: 392, h: 36, kids: [{ ...onPicture, text: '价值' }, { ...digits, id: 'txtZsPrice' }, coin] },
  { is: 'ScaleButton', id: 'btnAoe', skin: 'Button64Skin', icon: 'ykth_btn_jnyl_png', x: 40, y: 296, w: 76, h: 76 },
  { ...well, x: 22, y: 578, w: 533, h: 130 },
  { ...cells, id: 'rwdList', cx: 0, y: 592, h: 90 },
] as const;
const claim = [
  { ...value, id: 'txtZs', cx: 0, y: 726 },
  { is: 'ScaleButton', id: 'btnGet', skin: 'Button1Skin', cx: 0, bottom: 32, w: 200, h: 60 },
] as const;
/**
 * Buttons 130 wide at a step of 133 leave 3 between them. The last ends at 24 + 3 * 133 + 130 =
 * 553, so 24 remain on the right as on the left. The generic `N` with `as const` gives each id a
 * literal type such as `btn2`.
 */
const tier = <const N extends number>(n: N) => ({ is: 'RAccumulateRender', id: `btn${n}` as const, x: 24 + n * 133, y: 441 }) as const;

/**
 * `img_d` has to come before `claim`: it spans 715 to 758 and is the ground for `txtZs` at 726.
 * The two figures start hidden and come before the stages, so the words are drawn over them.
 */
export const RechargeAccumulateSkin = {
  ...size,
  kids: [
    ...frame,
    { is: 'RewardFigure', id: 'grpRole', x: 190, y: 110, w: 280, h: 300, visible: false },
    { is: 'RewardFigure', id: 'grpWeapon', x: 350, y: 150, w: 200, h: 220, visible: false },
    {
      ...stage,
      id: 'staGrp0',
      kids: [
        { is: 'image', id: 'yuan_qq', src: 'jdsc_txt_6yuan_png', x: 20, y: 20 },
        { is: 'image', id: 'img_qq', src: 'gs_name_s_4_png', x: 20, y: 66 },
      ],
    },
    { ...stage, id: 'staGrp1', kids: [words('绝版装扮\n闪耀全场')] },
    { ...stage, id: 'staGrp2', kids: [words('传说女神\n战力飙升')] },
    lastStage,
    { is: 'image', id: 'img_wjb1', src: 'jhcg_icn_hw_png', right: 50, y: 140, touch: false },
    { is: 'image', id: 'img_wjb2', src: 'sc_txt_wjb_png', right: 40, y: 100, touch: false },
    { ...timeLeft, right: 34, y: 402, size: 18 },
    tier(0),
    tier(1),
    tier(2),
    tier(3),
    ...offer,
    { is: 'image', id: 'img_d', src: '3ji_bg_9g_03_png', cx: 0, y: 715, w: 420, h: 43, grid: [60, 10, 44, 23] },
    ...claim,
    { is: 'image', id: 'img_ylq', src: 'bq_ylq04_png', cx: 0, y: 730, visible: false, touch: false },
    { ...closeButton, right: 24 },
  ],
} as const satisfies SkinData;

/**
 * The well takes the taps for the whole square, and `img_select` covers the same square with touch
 * off so that it doesn't block them. `txtPrice` starts hidden because it lies in the same band as
 * `grp`.
 */
export const RAccumulateRenderSkin = {
  w: 130,
  h: 130,
  kids: [
    { ...well, w: 130, h: 130, touch: true },
    { is: 'image', id: 'imgbg', src: 'sc_icn_jg01_png', cx: 0, y: 8, w: 84, h: 84 },
    {
      ...inLine,
      id: 'grp',
      cx: 0,
      y: 90,
      h: 40,
      gap: 0,
      scale: 0.72,
      kids: [
        { is: 'image', src: 'firstrecharge_json.sc_txt_lc_png' },
        { ...digits, id: 'fntNum' },
        { is: 'image', src: 'sc_txt_y_png' },
      ],
    },
    { ...onPicture, id: 'txtPrice', cx: 0, y: 100, size: 16, visible: false },
    { is: 'image', id: 'img_select', src: 'hfhd_xz_png', w: 130, h: 130, visible: false, touch: false },
  ],
} as const satisfies SkinData;

/**
 * The stars mirror each other, 42 from either side, since 335 - 257 - 36 = 42. Both are centred on
 * the strip at 140. The 116 above the strip stay empty here.
 */
export const AccRechargeMcSkin = {
  w: 335,
  h: 170,
  kids: [
    { is: 'image', src: 'jdsc_icn_ns_png', y: 116, w: 335, h: 48 },
    { is: 'image', id: 'star1', src: 'jdsc_icn_star_png', x: 42, y: 122, w: 36, h: 36 },
    { is: 'image', id: 'star2', src: 'jdsc_icn_star_png', x: 257, y: 122, w: 36, h: 36 },
  ],
} as const satisfies SkinData;

/**
 * Its middle, 478 + 56 / 2 = 506, is also that of `grp_imgs`, 464 + 84 / 2, so pictures and
 * buttons line up.
 */
const turn = { is: 'ScaleButton', skin: 'Button3Skin', y: 478, w: 130, h: 56 } as const;

/** The showcase of a tier, with buttons to the next and previous tier instead of one for each. */
export const AccRechargeGiftSkin = {
  ...size,
  kids: [
    ...frame,
    { ...stage, id: 'staGrp0' },
    { ...stage, id: 'staGrp1' },
    { ...stage, id: 'staGrp2' },
    lastStage,
    { is: 'group', id: 'grp_imgs', cx: 0, y: 464, w: 240, h: 84 },
    { ...turn, id: 'btnPre', label: '上一档', x: 30 },
    { ...turn, id: 'btnNext', label: '下一档', right: 30 },
    ...offer,
    ...claim,
    { is: 'image', id: 'btnClose', src: '2ji_btn_close_png', right: 24, y: 2 },
  ],
} as const satisfies SkinData;
