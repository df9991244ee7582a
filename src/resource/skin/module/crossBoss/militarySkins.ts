/*
 * Describes the popups of the military grade, the season ranking and the damage ranking, together
 * with the rows of their lists. The grade popup is a frame with tabs and a group of the size PAGE,
 * and three page skins spread the same PAGE so that they fill that group exactly. Small builders
 * make the repeated parts: a grade column, a column heading and a popup with a table. Column
 * positions are written separately in headings and in rows, so the two have to be changed
 * together.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, rowGround, value, well, whole } from '#skin/common/pieces';
import { segments } from '#skin/common/controls/tabs/segments';

// The military grade, and the rankings of the battlefield.

const PAGE = { w: 520, h: 682 } as const;

/**
 * The group for the pages is centred by its numbers: 15 + 520 + 15 = 550. It ends at 140 + 682 =
 * 822, which leaves 28 of the frame below it. A change to PAGE moves these margins as well as the
 * pages.
 */
export const CrossBossMilitaryMainSkin = {
  w: 550,
  h: 850,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'kfboss_title_jj_png', ...whole },
    { is: 'TabBar', id: 'tabBtn', cx: 0, y: 78, kids: segments('我的军阶', '军阶奖励', '季赛排行') },
    { is: 'group', id: 'stackView', x: 15, y: 140, ...PAGE, through: true },
  ],
} as const satisfies SkinData;

/** A grade with its badge and what it gives. */
const grade = <const Icon extends string, const Name extends string, const Effect extends string>(
  head: string,
  icon: Icon,
  name: Name,
  effect: Effect,
  x: number,
) =>
  ({
    is: 'group',
    x,
    y: 232,
    w: 252,
    h: 440,
    kids: [
      { ...well, ...whole },
      { ...caption, text: head, cx: 0, y: 10 },
      { is: 'image', id: icon, cx: 0, y: 42, w: 84, h: 84 },
      { ...value, id: name, cx: 0, y: 130, size: 22 },
      {
        is: 'scroller',
        x: 12,
        y: 168,
        w: 228,
        h: 260,
        horizontal: 'off',
        kids: [{ is: 'group', kids: [{ ...value, id: effect, w: 228, size: 18, lineSpacing: 8 }] }],
      },
    ],
  }) as const;

/**
 * Three bands lie 8 apart: 0 to 132, 140 to 224, and the two grades from 232 to 672. The grades
 * fill the width, as 252 + 16 + 252 = 520, which is where the 268 comes from. They come from one
 * builder but need different ids, because both live in this one skin. imgBar lies 4 inside its
 * frame on each side, so its full length is 482 and not 490.
 */
export const CrossBossMilitarySkin = {
  ...PAGE,
  kids: [
    { ...well, x: 0, y: 0, w: 520, h: 132 },
    { is: 'DressfaceView', id: 'grpHead', x: 14, y: 16, touch: false, touchKids: false },
    { ...caption, id: 'txtName', size: 24, x: 134, y: 30 },
    { ...value, id: 'txtQufu', x: 134, y: 72, w: 260 },
    { is: 'image', id: 'imgMy', x: 424, y: 14, w: 72, h: 72 },
    { ...value, id: 'txtMy', x: 400, y: 94, w: 120, align: 'center' },
    { ...well, x: 0, y: 140, w: 520, h: 84 },
    { ...caption, text: '军阶点', x: 19, y: 152 },
    { ...value, id: 'txtProgress', right: 19, y: 152 },
    { is: 'image', src: 'exit_bar_01_png', x: 15, y: 186, w: 490, h: 20 },
    { is: 'image', id: 'imgBar', src: 'exit_bar_02_png', x: 19, y: 190, w: 482, h: 12 },
    grade('当前军阶', 'imgCur', 'txtCur', 'txtCurEft', 0),
    grade('下一军阶', 'imgNext', 'txtNext', 'txtNextEft', 268),
  ],
} as const satisfies SkinData;

/**
 * The list ends at 506 and the player's own box starts at 514. Rows are 82 high with a gap of 4,
 * so five are seen whole and a sixth shows 76 of its 82, which hints that the list goes on. The
 * rewards in the box scroll sideways while the list above scrolls up and down.
 */
export const CrossBossMilitaryRwdSkin = {
  ...PAGE,
  kids: [
    {
      is: 'scroller',
      x: 7,
      y: 0,
      w: 506,
      h: 506,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 4, rowClass: 'CrossBossMilitaryRwdRender' }],
    },
    { ...well, x: 0, y: 514, w: 520, h: 168 },
    { is: 'image', id: 'imgMyJunjie', x: 18, y: 528, w: 84, h: 84 },
    { ...caption, id: 'txtMyInfo', x: 112, y: 540, w: 175, size: 18, lineSpacing: 10 },
    {
      is: 'scroller',
      x: 290,
      y: 524,
      w: 222,
      h: 110,
      vertical: 'off',
      kids: [{ is: 'group', kids: [{ is: 'list', id: 'rwdLst', layout: 'row', gap: 10, padding: [14, 6, 0, 6], scale: 0.74, rowClass: 'GridTipsItemView' }] }],
    },
    { ...value, text: '赛季结束后军阶奖励通过邮件发放奖励 ', size: 18, cx: 0, y: 648 },
  ],
} as const satisfies SkinData;

/**
 * The width of 505 fits the 506 of the list's scroller. Name and score start at 84 and have no
 * width, so beyond 206 - 84 = 122 they run under the reward strip. The strip has vertical
 * scrolling off and its outer list has horizontal off, so the two directions do not compete.
 */
export const CrossBossMilitaryRwdRenderSkin = {
  w: 505,
  h: 82,
  kids: [
    { ...rowGround, id: 'renderBg' },
    { is: 'image', id: 'imgJunjie', x: 10, y: 9, w: 64, h: 64 },
    { ...caption, id: 'txtIName', x: 84, y: 16 },
    { ...value, id: 'lblScore', x: 84, y: 44, size: 18 },
    {
      is: 'scroller',
      x: 206,
      y: 4,
      w: 292,
      h: 76,
      vertical: 'off',
      kids: [{ is: 'group', kids: [{ is: 'list', id: 'lstItem', layout: 'row', gap: 8, scale: 0.72, padding: [4, 8, 0, 8], rowClass: 'GridTipsItemView' }] }],
    },
  ],
} as const satisfies SkinData;

/**
 * A column heading, centred in the width given. x counts from the parent: the page itself in
 * CrossBossRankSkin, but the inner group at x 23 in a table popup, where it equals the x inside a
 * row. The grade builder has a parameter of the same name, which hides this function there.
 */
const head = (text: string, x: number, w: number) => ({ ...caption, text, x, y: 8, w, align: 'center' }) as const;

/**
 * Headings sit 5 further right than the row's columns because the scroller starts at x 5: the name
 * column is 85 to 255 here and 80 to 250 in the row. The height of 503 holds exactly eleven rows,
 * 10 * 46 + 43. txtEmpty comes after the scroller and is not hidden here, so it lies over the rows
 * until it is switched off.
 */
export const CrossBossRankSkin = {
  ...PAGE,
  kids: [
    { ...well, x: 0, y: 0, w: 520, h: 36 },
    head('排名', 5, 80),
    head('名称', 85, 170),
    head('季赛军阶点', 255, 130),
    head('排名奖励', 385, 130),
    {
      is: 'scroller',
      x: 5,
      y: 42,
      w: 510,
      h: 503,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list_rank', layout: 'column', gap: 3, rowClass: 'CrossBossGradeRender', virtual: true }],
    },
    { ...value, id: 'txtEmpty', text: '暂无排行', color: COLOR.quiet, size: 22, cx: 0, y: 280 },
    { ...well, x: 0, y: 552, w: 520, h: 130 },
    { ...caption, id: 'lbl_mylLvl', text: '当前季赛 获得军阶点：10000点', x: 20, y: 568 },
    { ...value, id: 'lbl_myRank', text: '未上榜', right: 20, y: 568 },
    { ...value, text: '季赛结束后排名奖励通过邮件发送，并重置季赛获得军阶点', size: 18, x: 20, y: 606, w: 480, lineSpacing: 6 },
  ],
} as const satisfies SkinData;

/**
 * The columns follow the headings of CrossBossRankSkin less 5, and the reward picture and its
 * amount share the last one, from 380 to 510. A name is kept to one line, since a second would not
 * fit a height of 43.
 */
export const CrossBossGradeRenderSkin = {
  w: 510,
  h: 43,
  kids: [
    { ...rowGround, id: 'rendBg' },
    { is: 'RankItemView', id: 'randItem', x: 18, y: -1, scale: 0.7 },
    { ...value, id: 'txtName', text: '名字七个字', x: 80, w: 170, cy: 0, align: 'center', multiline: false },
    { ...value, id: 'txtScore', text: '4000万', x: 250, w: 130, cy: 0, align: 'center' },
    { is: 'image', id: 'imgRwd', x: 400, cy: 0, w: 36, h: 36 },
    { ...value, id: 'txtReward', x: 440, cy: 0 },
  ],
} as const satisfies SkinData;

// ---- the damage on a boss ----

/** A popup with a table as wide as its rows. */
const table = <const Heads extends readonly object[], const Rows extends object>(title: string, h: number, heads: Heads, y: number, rows: Rows) =>
  [
    { is: 'PopupBackPlaneView', id: 'bgView', title, w: 550, h },
    { ...well, x: 23, y: 84, w: 504, h: 36 },
    { is: 'group', x: 23, y: 84, kids: heads },
    { is: 'scroller', x: 23, y, w: 504, horizontal: 'off', ...rows },
  ] as const;

/**
 * Columns meet at 124 and 324 and end at 504, the width of the table's scroller, so the numbers
 * can be compared directly with the headings in CrossBossHurtRankSkin.
 */
export const CrossBossHurtRankRenderSkin = {
  w: 504,
  h: 43,
  kids: [
    { ...rowGround, id: 'imgBg' },
    { is: 'RankItemView', id: 'rankItem', x: 40, y: -1, scale: 0.7 },
    { ...value, id: 'lblName', x: 124, w: 200, cy: 0, align: 'center', multiline: false },
    { ...value, id: 'lblHurt', x: 324, w: 180, cy: 0, align: 'center', multiline: false },
  ],
} as const satisfies SkinData;

/**
 * The height 623 stands twice: as the skin's own and as the argument from which the table builder
 * draws its popup plane. Both must be changed together. The rows end at 126 + 395 = 521, and the
 * reward button starts at 623 - 84 = 539. The last argument is spread last in the scroller, so a
 * key given there would override the builder's own.
 */
export const CrossBossHurtRankSkin = {
  w: 550,
  h: 623,
  kids: [
    ...table('szgd_phbtxt_phb_png', 623, [head('排名', 0, 124), head('名称', 124, 200), head('伤害总量', 324, 180)], 126, {
      h: 395,
      kids: [{ is: 'list', id: 'lstRank', layout: 'column', gap: 3, rowClass: 'CrossBossHurtRankRender', virtual: true }],
    }),
    { ...value, id: 'txtEmpty', text: '暂无排行', color: COLOR.quiet, size: 22, cx: 0, cy: 10 },
    { ...caption, text: '我的排名：', x: 34, bottom: 62 },
    { ...value, id: 'lblRank', text: '未上榜', x: 134, bottom: 62 },
    { ...caption, text: '总伤害：', x: 34, bottom: 34 },
    { ...value, id: 'lblHurt', text: '0', x: 114, bottom: 34 },
    { is: 'ScaleButton', id: 'btnRwd', skin: 'Button4Skin', label: '奖励', right: 30, bottom: 34, w: 110, h: 50, fontSize: 20 },
  ],
} as const satisfies SkinData;

/**
 * Here too the height, 715, is given twice. The place column keeps the 124 of the damage ranking,
 * and the reward column takes the other 380 of the 504.
 */
export const CrossBossHurRwdSkin = {
  w: 550,
  h: 715,
  kids: [
    ...table('hllx_title_phjl_png', 715, [head('名次', 0, 124), head('奖励', 124, 380)], 124, {
      h: 523,
      kids: [{ is: 'list', id: 'lstRwd', layout: 'column', gap: 4, row: 'DragonRwdRenderSkin', rowClass: 'RankRewardRender' }],
    }),
    { ...caption, text: '首领被击杀时按伤害排名发放', cx: 0, bottom: 36 },
  ],
} as const satisfies SkinData;

/**
 * The scroller lies 4 inside the box at the sides and 11 to 12 above and below, so that goods cut
 * off by scrolling stay within its border.
 */
export const CrossBossRwdSkin = {
  w: 481,
  h: 378,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'sjboss_title_jl_png', ...whole },
    { ...caption, text: '概率获得', cx: 0, y: 70 },
    { ...well, x: 22, y: 98, w: 437, h: 250 },
    {
      is: 'scroller',
      x: 26,
      y: 110,
      w: 429,
      h: 227,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'gsList', layout: 'tile', columns: 4, gap: [18, 6], padding: [4, 12, 0, 14], rowClass: 'GridTipsItemView' }],
    },
  ],
} as const satisfies SkinData;

/**
 * The stamp and the red dot start hidden and ignore touches. The stamp at 84 lies over the grid,
 * which starts at 68, so without touch off it would catch taps meant for the grid.
 */
export const CrossBossTaskRenderSkin = {
  w: 130,
  h: 158,
  kids: [
    { ...rowGround },
    { ...caption, id: 'txtTitle', text: '击杀怪物', size: 18, cx: 0, y: 8 },
    { ...value, id: 'txtNum', text: '99/99', size: 16, cx: 0, y: 30 },
    { ...value, text: '*奖励*', size: 14, cx: 0, y: 50 },
    { is: 'GridTipsItemView', id: 'grid', cx: 0, y: 68, scale: 0.76 },
    { is: 'image', id: 'imgHasGet', src: 'icn_ylq02_png', cx: 0, y: 84, visible: false, touch: false },
    { is: 'image', id: 'redImg', src: 'icn_yd_png', right: 2, top: 2, visible: false, touch: false },
  ],
} as const satisfies SkinData;
