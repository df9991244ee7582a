/*
 * Lays out the guild boss treasure: a popup with two tabs, the two pages they switch between, and
 * a separate damage ranking. The popup holds an empty box and each page is drawn to the size of
 * that box, so the sizes have to agree. One page shows what the treasure may give and opens it;
 * the other lists damage goals with their rewards. Progress, amounts and button states arrive
 * through the ids.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, rowGround, value, well } from '#skin/common/pieces';
import { segments } from '#skin/common/controls/tabs/segments';
import { rankPopup } from '#skin/common/players/rankPopup';
import { rewards } from './pieces.ts';

/**
 * The tabs end at 80 + 48 = 128, just where `boxView` begins. The box has no kids of its own; a
 * page is put into it from outside.
 */
export const GuildBossRwdSkin = {
  w: 547,
  h: 764,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 547, h: 764 },
    { is: 'group', id: 'boxView', x: 3, y: 128, w: 540, h: 625 },
    { is: 'TabBar', id: 'tabBtn', x: 24, y: 80, h: 48, kids: segments('BOSS宝库', '个人达标') },
  ],
} as const satisfies SkinData;

/**
 * Repeats the size of `boxView` above, so change the two together.
 */
const page = { w: 540, h: 625 } as const;

/**
 * The reward scroller has `maxW` rather than a fixed width: a short row can stay centred, and one
 * wider than 408 scrolls sideways.
 */
export const GuildBossTreasureSkin = {
  ...page,
  kids: [
    { ...well, x: 16, y: 6, w: 508, h: 600 },
    { is: 'image', src: 'gh_bg_bbk_png', x: 22, y: 12, w: 496, h: 280, touch: false },
    { is: 'textLink', id: 'lblProbability', text: '概率公示', size: 22, right: 34, y: 24, color: 0x9cf05a, stroke: 2, strokeColor: COLOR.ink },
    { ...value, text: '公会所有勇者每击败1层难度\nBOSS可开启一次宝库奖励', size: 22, cx: 0, y: 302, w: 520, align: 'center', lineSpacing: 10 },
    { ...caption, text: '可能获得', cx: 0, y: 370 },
    {
      is: 'scroller',
      cx: 0,
      y: 398,
      maxW: 408,
      h: 108,
      vertical: 'off',
      kids: [{ is: 'list', id: 'lstRwd', layout: 'row', gap: 16, padding: [2, 0, 0, 0], rowClass: 'GridTipsItemView' }],
    },
    { ...value, id: 'lblCount', cx: 0, y: 518, w: 500, align: 'center' },
    { is: 'ScaleButton', id: 'btnOpen', skin: 'Button1Skin', label: '开启宝库', cx: 0, y: 548, w: 159, h: 50, fontSize: 24 },
  ],
} as const satisfies SkinData;

/**
 * Rows of 99 with a gap of 3 fit five times into the height of 560 (507), with part of a sixth
 * below as a sign that the list goes on.
 */
export const GuildBossStandardSkin = {
  ...page,
  kids: [
    {
      is: 'scroller',
      cx: 0,
      y: 6,
      w: 508,
      h: 560,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstRank', layout: 'column', gap: 3, rowClass: 'GuildBossStandardRender' }],
    },
    { ...value, id: 'lblTips', text: '活动结束时重置，尚未领取发送至邮箱', cx: 0, y: 580 },
  ],
} as const satisfies SkinData;

/**
 * The fill lies 3 inside its bar on each side: 160 − 6 = 154 wide and 20 − 6 = 14 high. It is
 * drawn here at full width, so progress has to be applied through `imgValue`. `imgGeted` covers
 * the place of `btnGet` and neither starts hidden, so the row's code has to choose which one
 * shows.
 */
export const GuildBossStandardRenderSkin = {
  w: 508,
  h: 99,
  kids: [
    rowGround,
    { ...caption, text: '累计伤害', x: 54, y: 12 },
    { ...value, id: 'lblValue', size: 18, x: 19, y: 40, w: 150, align: 'center' },
    { is: 'image', src: 'zs_bar_01_png', x: 14, y: 66, w: 160, h: 20 },
    { is: 'image', id: 'imgValue', src: 'zs_bar_01_1_png', x: 17, y: 69, w: 154, h: 14 },
    { ...rewards('lstRwd'), x: 188, y: 4, w: 186, h: 91 },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '未达标', x: 384, cy: 0, w: 112, h: 46, fontSize: 20 },
    { is: 'image', id: 'imgGeted', src: 'bq_ylq04_png', x: 390, cy: 0, touch: false },
  ],
} as const satisfies SkinData;

/**
 * The sum is 513, the width of the row skin below. Its cells are placed by hand inside these
 * columns: the name column runs from 120 to 330 and the name from 125 to 325.
 */
const columns = [
  ['排行', 120],
  ['玩家名字', 210],
  ['造成伤害', 183],
] as const;

export const GuildBossHurtRankRenderSkin = {
  w: 513,
  h: 44,
  kids: [
    { ...rowGround, id: 'imgBg' },
    { is: 'RankItemView', id: 'rankItem', x: 36, cy: 0, scale: 0.7 },
    { ...value, id: 'lblName', size: 20, x: 125, w: 200, cy: 0, align: 'center', multiline: false },
    { ...value, id: 'lblValue', size: 20, x: 336, w: 170, cy: 0, align: 'center', multiline: false },
  ],
} as const satisfies SkinData;

/**
 * `row` must match the name of the row skin exported above.
 */
const ranks = rankPopup({
  id: 'lstRank',
  title: 'gh_ghhd_title_shph_png',
  columns,
  row: 'GuildBossHurtRankRenderSkin',
  rowClass: 'GuildBossHurtRankRender',
  h: 672,
  own: true,
});
/**
 * Base for two label and value pairs on one line. The damage value has the room from 160 to 350,
 * where the next label starts.
 */
const own = { ...caption, bottom: 38, size: 24 } as const;
export const GuildBossHurtRankSkin = {
  ...ranks,
  kids: [
    ...ranks.kids,
    { ...own, text: '我的伤害：', x: 40 },
    { ...own, id: 'lblMyHurt', x: 160 },
    { ...own, text: '排名', x: 350 },
    { ...own, id: 'lblMyRank', x: 410 },
  ],
} as const satisfies SkinData;
