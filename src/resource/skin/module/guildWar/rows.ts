/*
 * Describes three kinds of list rows, for the best guilds, the reward box and the owned flags.
 * Their widths fit the lists that name them: 492 and 509 equal their scrollers, and three rows of
 * 28 from y 6 end at 90, above the ranking link at 98. In the box row btnGet and imgHas overlap,
 * so only one of them suits a given state.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value } from '#skin/common/pieces';

/**
 * Shared by name and score, which start from opposite edges. Neither has a width, so a long name
 * can run towards the score.
 */
const score = { ...onPicture, size: 15, cy: 0, multiline: false } as const;

/** One of the best three guilds of the running war. */
export const SgzdTopThreeRenderSkin = {
  w: 186,
  h: 28,
  kids: [
    { is: 'RankItemView', id: 'rankItem', skin: 'RankItemSkin', x: 0, y: 1, scale: 0.45 },
    { ...score, id: 'txtName', x: 34 },
    { ...score, id: 'txtScore', right: 4, color: COLOR.highlight },
  ],
} as const satisfies SkinData;

/** The reward for a personal score. */
export const SgzdBoxRenderSkin = {
  w: 492,
  h: 145,
  kids: [
    rowGround,
    { ...value, id: 'txtTitle', x: 16, y: 7 },
    { is: 'list', id: 'rwdLst', x: 16, y: 32, layout: 'row', gap: 16, rowClass: 'GridTipsItemView' },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '可领取', x: 350, y: 64 },
    { is: 'image', id: 'imgHas', src: 'bq_ylq04_png', x: 360, y: 52, touch: false },
  ],
} as const satisfies SkinData;

/**
 * The icons end at 206 + 36 = 242, which leaves a gap of 10 before the text. Each text stands 8
 * below the top of its icon.
 */
const gain = { ...value, x: 252 } as const;

/** A flag that the player's guild owns. */
export const SgzdFlagRenderSkin = {
  w: 509,
  h: 216,
  kids: [
    { is: 'image', src: 'zlxq_bg_zl_png', w: 509, h: 216, touch: false },
    { is: 'image', id: 'imgType', x: 40, y: 26, w: 120, h: 120, touch: false },
    { ...caption, id: 'txtName', x: 20, y: 164, w: 160, align: 'center' },
    { is: 'image', src: 'zlxq_icn_ryz_png', x: 206, y: 34, w: 36, h: 36, touch: false },
    { ...gain, id: 'txtFamily', y: 42 },
    { is: 'image', src: 'zlxq_icn_jf_png', x: 206, y: 82, w: 36, h: 36, touch: false },
    { ...gain, id: 'txtCancel', y: 90 },
    { is: 'ScaleButton', id: 'btncancel', skin: 'Button1Skin', label: '取消归属', x: 276, y: 136 },
  ],
} as const satisfies SkinData;
