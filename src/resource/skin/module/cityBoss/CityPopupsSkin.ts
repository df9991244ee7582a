/*
 * Holds the popups around the two city battles: entry, damage rankings, rank rewards, the
 * soldier's links and the drop record, together with the rows that their lists show. The dragon
 * and the city variants share builders and constants where they look alike, so one change often
 * reaches two windows. A list names its row by rowClass, and the sizes of the row skins here are
 * matched to the scrollers around them. Numbers and texts such as 1234 or 勇者 are starting values
 * under an id that code can overwrite.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { playEntry } from '#skin/common/frame/playEntry';
import { caption, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * Just the three pictures are chosen here. The layout itself comes from playEntry, so a change of
 * position belongs there and reaches its other callers as well.
 */
export const DragonEnterSkin = playEntry('hllx_bg_png', 'hllx_title_hllx_png', 'hllx_title_hyjl_png');

// ---- damage ----

const head = { ...caption, y: 93, align: 'center' } as const;
/**
 * With multiline off, a long name stays on one line and cannot push into the row below. The label
 * has no width of its own, so the users add w; without it the centring would have no column to
 * work in.
 */
const names = { is: 'label', size: 20, align: 'center', multiline: false } as const;

/** A damage ranking with the player's own place. */
const damageRank = <const Row extends 'DragonRankRender' | 'AtkCityRankRender', const More extends readonly object[]>(
  rowClass: Row,
  h: number,
  foot: number,
  more: More,
) =>
  ({
    w: 550,
    h,
    kids: [
      { is: 'PopupBackPlaneView', id: 'bgView', title: 'szgd_phbtxt_phb_png', ...whole },
      { ...well, x: 22, y: 84, w: 506, h: 36 },
      { ...head, text: '排名', x: 22, w: 110 },
      { ...head, text: '名称', x: 132, w: 220 },
      { ...head, text: '伤害总量', x: 352, w: 176 },
      {
        is: 'scroller',
        x: 22,
        w: 506,
        top: 127,
        bottom: foot,
        horizontal: 'off',
        kids: [{ is: 'list', id: 'lstRank', layout: 'column', gap: 3, rowClass, virtual: true }],
      },
      { is: 'image', src: 'ph_txt_wdpm_png', x: 40, bottom: 34 },
      { ...value, id: 'lblRank', text: '未上榜', x: 158, bottom: 36 },
      { is: 'image', src: 'ph_txt_wdsh_png', x: 290, bottom: 34 },
      { ...value, id: 'lblHurt', text: '0', x: 410, bottom: 36 },
      { is: 'MaxLimitView', id: 'emptyView', maxDesc: '暂无排行', cx: 0, cy: 0 },
      ...more,
    ],
  }) as const;

/**
 * The columns repeat those of the header in damageRank, less the 22 at which the scroller starts:
 * the name at 110 + 22 = 132 with width 220, the damage at 330 + 22 = 352 with width 176. Move
 * header and row together, or titles and values no longer line up.
 */
const line = {
  w: 506,
  h: 52,
  kids: [
    { ...rowGround, id: 'imgBg' },
    { is: 'RankItemView', id: 'rankItem', x: 33, y: 5, scale: 0.7 },
    { ...names, id: 'lblName', text: '勇者', x: 110, w: 220, cy: 0, color: COLOR.text },
    { ...names, id: 'lblHurt', text: '1234', x: 330, w: 176, cy: 0, color: COLOR.highlight },
  ],
} as const satisfies SkinData;
/**
 * This name and the next one point to one and the same object. To let the two rankings differ,
 * give one of them its own copy instead of editing the shared row.
 */
export const DragonRankRenderSkin = line;
export const AtkCityRankRenderSkin = line;

/**
 * The larger foot of 112 makes room for the buff line at bottom 76, between the list and the
 * player's own place at 36. The window is taller to match: the list keeps 700 - 127 - 112 = 461,
 * nearly the same as the 463 in the city ranking.
 */
export const DragonRankSkin = damageRank('DragonRankRender', 700, 112, [{ ...caption, id: 'lblBuff', cx: 0, bottom: 76, size: 18 }]) satisfies SkinData;

/**
 * No extra parts, so the list can reach down to 80 above the bottom edge. The empty array is still
 * needed, as the builder spreads it into the kids.
 */
export const AtkCityRankSkin = damageRank('AtkCityRankRender', 670, 80, []) satisfies SkinData;

// ---- rewards ----

const cells = { is: 'list', id: 'lstRwd', layout: 'row', gap: 22, scale: 0.8, rowClass: 'GridTipsItemView' } as const;

/**
 * The rewards start at 140 and do not scroll, so a long set would run past the row width of 504.
 */
export const DragonRwdRenderSkin = {
  w: 504,
  h: 100,
  kids: [
    { ...rowGround, id: 'imgBg' },
    { is: 'RankItemView', id: 'rankItem', x: 28, cy: 0 },
    { ...cells, x: 140, y: 8 },
  ],
} as const satisfies SkinData;

/**
 * Here the rewards scroll sideways once they need more than 330, so the strip ends at 460 at the
 * latest and stays inside the row. The rank emblem and the rank text share the area on the left;
 * they would cover each other if both had content.
 */
export const AtkCityRwdRenderSkin = {
  w: 504,
  h: 100,
  kids: [
    { ...rowGround, id: 'imgBg' },
    { is: 'RankItem1View', id: 'rankItem', x: 8, cy: 0 },
    { ...caption, id: 'lblRank', x: 10, w: 110, cy: 0, align: 'center' },
    { is: 'scroller', x: 130, y: 0, maxW: 330, h: 100, vertical: 'off', kids: [{ is: 'group', kids: [{ ...cells, padding: [10, 10, 0, 6] }] }] },
  ],
} as const satisfies SkinData;

/**
 * Spread into the reward lists, so that both windows keep the same gap of 4 between rows.
 */
const rows = { layout: 'column', gap: 4 } as const;
/**
 * The width equals that of the reward rows, and 23 + 504 = 527 leaves 23 on the right in a window
 * of 550. Height is left out on purpose of the user: one window gives top and bottom, the other y
 * and h.
 */
const scrolled = { is: 'scroller', x: 23, w: 504, horizontal: 'off' } as const;

/**
 * One list takes the whole body, 700 - 84 - 30 = 586 high, and scrolls when the rows need more.
 */
export const DragonRwdSkin = {
  w: 550,
  h: 700,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'hllx_title_phjl_png', ...whole },
    { ...scrolled, top: 84, bottom: 30, kids: [{ is: 'list', id: 'lstReward', ...rows, rowClass: 'DragonRwdRender' }] },
  ],
} as const satisfies SkinData;

/**
 * Two lists of the same row share this window. The upper one scrolls within 118 to 484. The lower
 * one has no scroller and starts at 526, which leaves 237: two rows take 100 + 4 + 100 = 204, but
 * a third would run over the edge.
 */
export const AtkCityRwdSkin = {
  w: 550,
  h: 763,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'hllx_title_phjl_png', ...whole },
    { is: 'image', src: 'hllx_txt_shpmjl_png', cx: 0, y: 86 },
    { ...scrolled, y: 118, h: 366, kids: [{ is: 'list', id: 'lstRwd0', ...rows, rowClass: 'AtkCityRwdRender' }] },
    { is: 'image', src: 'hllx_txt_qtjl_png', cx: 0, y: 494 },
    { is: 'list', id: 'lstRwd1', x: 23, y: 526, ...rows, rowClass: 'AtkCityRwdRender' },
  ],
} as const satisfies SkinData;

// ---- the soldier ----

const link = { is: 'textLink', size: 22, color: COLOR.time, underline: true, x: 250 } as const;

/**
 * The three links share one style and stand 58 apart inside the ground, which spans 66 to 262.
 * Tell them apart by their texts, since the ids are bound by code and have to stay.
 */
export const DragonBuyBuffSkin = {
  w: 520,
  h: 290,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '至高城士兵', ...whole },
    { ...well, x: 22, y: 66, w: 476, h: 196 },
    { is: 'image', src: 'hllx_btn_sb_png', x: 60, y: 100, w: 124, h: 128 },
    { ...link, id: 'lblAdd', text: '玩法说明', y: 92 },
    { ...link, id: 'lblGet', text: '奖励预览', y: 150 },
    { ...link, id: 'lblSub', text: '恢复生命值', y: 208 },
  ],
} as const satisfies SkinData;

// ---- the attacks of the day ----

export const AtkCityBossItemSkin = {
  w: 160,
  h: 150,
  kids: [
    { is: 'image', id: 'imgSelect', src: 'gh_ghboss_xz_png', x: 24, y: 0, w: 112, h: 112, touch: false },
    {
      is: 'group',
      id: 'bossInfo',
      w: 160,
      h: 150,
      kids: [
        { is: 'image', src: 'sjboss_bstx02_png', x: 38, y: 14 },
        { is: 'group', id: 'boxMc', x: 80, y: 56, touch: false, touchKids: false },
        { is: 'group', x: 38, y: 14, w: 84, h: 84, kids: [{ is: 'image', id: 'imgBoss', cx: 0, cy: 0, scale: 0.74 }] },
        { ...names, id: 'lblName', text: '怪物名称', y: 114, w: 160, size: 18, color: COLOR.caption },
      ],
    },
    { is: 'image', id: 'imgBlack', src: 'gh_ghboss_boss04_png', x: 38, y: 14, w: 84, h: 84, touch: false },
    { is: 'image', id: 'imgKill', src: 'gwgc_bq_yjs_png', cx: 0, y: 42, touch: false },
  ],
} as const satisfies SkinData;

/**
 * The record can grow long, so the list is virtual and relies on rows of known height. With 143
 * and a gap of 4, the 649 between title and bottom shows a little over four rows. The empty notice
 * lies in the middle of the same area and should be visible just when the list has no rows.
 */
export const AtkCityBossDropSkin = {
  w: 550,
  h: 763,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'gwgc_title_dljl_png', ...whole },
    {
      is: 'scroller',
      x: 23,
      w: 504,
      top: 84,
      bottom: 30,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstRank', layout: 'column', gap: 4, rowClass: 'AtkCityBossDropRender', virtual: true }],
    },
    { is: 'MaxLimitView', id: 'emptyView', maxDesc: '今日暂无人获得BOSS秘宝', cx: 0, cy: 0 },
  ],
} as const satisfies SkinData;

/**
 * The boss name is centred under the head: 2 + 112 / 2 and 16 + 84 / 2 both give 58. Player name
 * and the word 获得 sit in a row layout, so the word moves along with the length of the name. The
 * ground has no id here, unlike in the ranking rows, so code cannot reach it by name.
 */
export const AtkCityBossDropRenderSkin = {
  w: 504,
  h: 143,
  kids: [
    rowGround,
    { is: 'image', src: 'sjboss_bstx02_png', x: 16, y: 14 },
    { is: 'group', x: 16, y: 14, w: 84, h: 84, kids: [{ is: 'image', id: 'imgBoss', cx: 0, cy: 0, scale: 0.74 }] },
    { ...names, id: 'lblBossName', text: '怪物名称', x: 2, y: 106, w: 112, size: 16, color: COLOR.caption },
    { ...value, id: 'lblTm', x: 128, y: 26, size: 18, color: COLOR.quiet },
    {
      is: 'group',
      x: 128,
      y: 66,
      layout: 'row',
      gap: 8,
      kids: [
        { ...caption, id: 'lblName', text: '名称' },
        { ...value, text: '获得' },
      ],
    },
    { is: 'GridTipsItemView', id: 'itemView', x: 390, y: 14 },
  ],
} as const satisfies SkinData;
