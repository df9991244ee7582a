/*
 * Describes the reward popups, the pages within them and the rows of their lists. Small functions
 * build what repeats: rewardPages makes a popup with tabs, listPage a page with one list, and
 * heading the band above it. A page names its row by a rowClass string, and the row's skin bears
 * that string with Skin added, so renaming one means renaming the other. Rows are 120 high and
 * share the same background, reward cells and score text, placed once as constants.
 */
import type { SkinData } from '#engine';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';
import { segments } from '#skin/common/controls/tabs/segments';

/**
 * Has no position, since it stands at the left, right or middle depending on the row. The id
 * rewardList stays the same wherever it is spread, so code can fill these rows alike.
 */
const cells = { is: 'list', id: 'rewardList', layout: 'row', gap: 20, rowClass: 'GridTipsItemView' } as const;

/**
 * The caller's bar is spread last and brings y and the segments, so it could also replace cx. With
 * three tabs the bar keeps its full size; the fourth tab of the cross-server popup comes with
 * scale: 0.8 to stay within the 620 width. The const parameter keeps the segments' literal types.
 */
const rewardPages = <const B extends object>(bar: B) =>
  ({
    w: 620,
    h: 745,
    kids: [
      { is: 'PopupBackPlaneView', id: 'bgView', w: 620, h: 747 },
      { is: 'group', id: 'stackView', cx: 0, y: 82, w: 590, h: 575 },
      { is: 'TabBar', id: 'tabBtn', cx: 0, ...bar },
    ],
  }) as const;

/** All rewards of the war. */
export const SgzdRwdInfoSkin = rewardPages({ y: 672, kids: segments('公会奖励', '积分排名', '积分达标') }) satisfies SkinData;
/** All rewards of the cross-server war, with those for stakes. */
export const CrossSgzdRwdInfoSkin = rewardPages({ y: 676, scale: 0.8, kids: segments('公会奖励', '积分排名', '积分达标', '竞猜奖励') }) satisfies SkinData;

/**
 * The band's picture goes first so that the given kids lie on it. No y is set: SgzdFamilyRwdSkin,
 * which has two headings, spreads the result and adds 0 and 166, while listPage takes it as it is,
 * above a scroller that begins at 39, just below the 36 high band.
 */
const heading = <const K extends readonly object[]>(...kids: K) =>
  ({ is: 'group', cx: 0, w: 585, h: 36, touch: false, kids: [{ is: 'image', src: 'szgd_jlbg_db_png', ...whole }, ...kids] }) as const;
/**
 * For headings whose words are part of a picture; the type parameter keeps src a literal.
 */
const picture = <const S extends string>(src: S) => heading({ is: 'image', src, cx: 0, cy: 0 });
/**
 * Used twice with opposite cx, -66 and 66, so the caption between them stays in the middle.
 */
const ornament = { is: 'image', src: 'bb_rl_zs_png', cy: 0, w: 20, h: 20 } as const;

/** A page with a list of rewards under a heading. */
const listPage = <const Row extends 'SgzdSingRwdRender' | 'SgzdDabiaoRwdRender' | 'CrossSgzdStakeRwdRender', const H extends object>(rowClass: Row, head: H) =>
  ({
    w: 590,
    h: 585,
    kids: [
      { ...well, ...whole },
      head,
      { is: 'scroller', cx: 0, y: 39, w: 577, h: 543, horizontal: 'off', kids: [{ is: 'list', id: 'list_rankRwd', layout: 'column', gap: 5, rowClass }] },
    ],
  }) as const;

/** Rewards for the domain's owner, and for the guilds' places. */
export const SgzdFamilyRwdSkin = {
  w: 590,
  h: 585,
  kids: [
    { ...well, ...whole },
    { ...picture('szgd_jltxt_sggsgh_png'), y: 0 },
    { is: 'image', src: 'szgd_jlicn_sgjz_png', x: 16, y: 48, w: 96, h: 96, touch: false },
    {
      is: 'scroller',
      x: 10,
      y: 40,
      w: 570,
      h: 120,
      horizontal: 'off',
      vertical: 'off',
      kids: [{ is: 'list', id: 'list_gsjl', layout: 'column', gap: 5, rowClass: 'SgzdFamilyRwdRender' }],
    },
    { ...picture('szgd_jltxt_ghjfpm_png'), y: 166 },
    {
      is: 'scroller',
      cx: 0,
      y: 208,
      w: 577,
      h: 370,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list_pmjl', layout: 'column', gap: 3, rowClass: 'SgzdSingRwdRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * Ranks players by place, and shares its row class with the guild list in SgzdFamilyRwdSkin, so a
 * change to that row shows on both pages.
 */
export const SgzdSingRwdSkin = listPage('SgzdSingRwdRender', picture('szgd_jltxt_grjfpm_png')) satisfies SkinData;
/**
 * Its list keeps the id list_rankRwd like the other pages from listPage; the row class and the
 * heading make the difference.
 */
export const SgzdDabiaoRwdSkin = listPage('SgzdDabiaoRwdRender', picture('szgd_jltxt_grjfdb_png')) satisfies SkinData;
/**
 * Has a heading of text between two ornaments instead of a picture with the words in it.
 */
export const CrossSgzdStakeRwdSkin = listPage(
  'CrossSgzdStakeRwdRender',
  heading({ ...ornament, cx: -66 }, { ...caption, text: '竞猜奖励', cx: 0, cy: 0 }, { ...ornament, cx: 66 }),
) satisfies SkinData;

/** The reward of the domain's owner. */
export const SgzdFamilyRwdRenderSkin = { w: 585, h: 120, kids: [{ ...cells, x: 140, y: 8 }] } as const satisfies SkinData;

/**
 * Must be the first kid of a row, or it would cover the rewards and the score.
 */
const ground = { is: 'image', id: 'imgBg', src: 'ph_pm_04_jpg', ...whole } as const;
/**
 * Tied to the right edge and given no width, so further cells take room towards the rank or score
 * at the left.
 */
const rewards = { ...cells, right: 25, y: 2 } as const;
/**
 * Begins at the left, opposite the rewards, and is centred on the row's height.
 */
const score = { ...value, id: 'txtScore', x: 24, cy: 0 } as const;

/**
 * Shows a place through a SgzdRankNumView where the two rows below show a score.
 */
export const SgzdSingRwdRenderSkin = {
  w: 577,
  h: 120,
  kids: [ground, rewards, { is: 'SgzdRankNumView', id: 'txtRank', skin: 'SgzdRankNumSkin', x: 10, cy: 0 }],
} as const satisfies SkinData;
/**
 * As wide as the scroller of listPage, 577, so no part is cut off at the sides.
 */
export const SgzdDabiaoRwdRenderSkin = { w: 577, h: 120, kids: [ground, rewards, score] } as const satisfies SkinData;
/**
 * Has the same contents as the row above but needs its own name, because the stakes page asks for
 * another row class.
 */
export const CrossSgzdStakeRwdRenderSkin = { w: 577, h: 120, kids: [ground, rewards, score] } as const satisfies SkinData;

/** A score, with the first item of its reward. */
export const SgzdSingScoreRenderSkin = {
  w: 170,
  h: 130,
  kids: [
    { ...onPicture, id: 'lblTitle', x: 0, y: 34, w: 66, align: 'center' },
    { ...value, text: '积分', x: 0, y: 62, w: 66, align: 'center' },
    { is: 'GridTipsItemView', id: 'itemBase', skin: 'GridItemSkin', x: 68, y: 12 },
    { is: 'image', src: 'zd_bg_fgx01_png', x: 168, y: 10, w: 2, h: 110, touch: false },
  ],
} as const satisfies SkinData;

/** The daily reward for worship, for members of the domain's owner. */
export const SgzdRwdDaySkin = {
  w: 500,
  h: 360,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', w: 500, h: 360 },
    { ...value, id: 'lblRwd', text: '神域归属公会成员每日膜拜可获得：', cx: 0, y: 84, w: 490, size: 22, align: 'center' },
    { ...cells, gap: 10, cx: 0, y: 132 },
    { is: 'ScaleButton', id: 'btnCheer', skin: 'Button3Skin', label: '领取', cx: 0, y: 268, w: 154, h: 60, fontSize: 24 },
  ],
} as const satisfies SkinData;

/** The rewards for the player's own score. */
export const SgzdPersonBoxSkin = {
  w: 540,
  h: 658,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'yzbx_txt_yzbx_png', w: 540, h: 658 },
    {
      is: 'scroller',
      x: 24,
      y: 84,
      w: 492,
      h: 550,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'boxLst', layout: 'column', gap: 4, rowClass: 'SgzdBoxRender' }],
    },
  ],
} as const satisfies SkinData;
