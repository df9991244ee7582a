/*
 * Declares the layouts of the boss popups: a table of reminder settings with its row, and four
 * record tables that differ in title and list id. The reminder table is laid out by hand, so its
 * headings and its row have to be kept aligned by number. The record tables take their columns
 * from one helper and share one row skin.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, rowGround, value, well, whole } from '#skin/common/pieces';
import { rankPopup, rankRow } from '#skin/common/players/rankPopup';

const head = { ...caption, y: 92, align: 'center' } as const;

/**
 * The four headings tile the strip from x 22 to 588 (130 + 80 + 150 + 206 = 566), the same width
 * as the scroller and its rows.
 */
export const BossRemindSkin = {
  w: 610,
  h: 720,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'sjboss_title_tzzs_png', ...whole },
    { ...well, x: 22, y: 84, w: 566, h: 36 },
    { ...head, text: 'BOSS', x: 22, w: 130 },
    { ...head, text: '等级', x: 152, w: 80 },
    { ...head, text: '自动提醒', x: 232, w: 150 },
    { ...head, id: 'lblInfo', text: '自动挑战(VIP6开启)', x: 382, w: 206 },
    {
      is: 'scroller',
      x: 22,
      w: 566,
      top: 128,
      bottom: 30,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'remindList', layout: 'column', gap: 6, rowClass: 'RemindRender', virtual: true }],
    },
  ],
} as const satisfies SkinData;

const box = { is: 'checkBox', skin: 'CheckBox1Skin', cy: 0 } as const;

/**
 * Row x plus 22 gives popup x, so txtInfo2 at 130 falls under the heading at 152. The group txtNo
 * spans 250 to 510, over both check boxes, and nothing here hides either.
 */
export const RemindRenderSkin = {
  w: 566,
  h: 64,
  kids: [
    rowGround,
    { ...caption, id: 'txtInfo1', x: 0, w: 130, cy: 0, align: 'center' },
    { ...value, id: 'txtInfo2', x: 130, w: 80, cy: 0, align: 'center' },
    { ...box, id: 'box1', label: '复活时提醒', x: 220 },
    { ...box, id: 'box2', label: '复活时自动挑战', x: 378 },
    {
      is: 'group',
      id: 'txtNo',
      x: 250,
      cy: 0,
      w: 260,
      h: 40,
      kids: [
        { is: 'image', src: 'sjboss_panel_wmztj_png', ...whole },
        { ...value, text: '未满足条件', color: COLOR.quiet, cx: 0, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;

/** Three columns in the frame of tips, 480 by 355. */
const columns = (first: string, second: string, third: string) =>
  [
    [first, 136],
    [second, 170],
    [third, 130],
  ] as const;
/**
 * The row skin is referred to by its exported name as a string, so a rename has to be made in both
 * places.
 */
const table = { row: 'WorldBossKillRecordRenderSkin', rowClass: 'RankLineRender', h: 355, small: true } as const;

/**
 * Uses the same widths as the headings, 136 + 170 + 130 = 436, which keeps cells below their
 * titles.
 */
export const WorldBossKillRecordRenderSkin = rankRow(columns('', '', ''), 38);

export const WorldBossKillRecordSkin = rankPopup({
  ...table,
  id: 'killList',
  title: 'sjboss_title_jsjl_png',
  columns: columns('时间', '归属勇者', '战力'),
  empty: '暂无击杀记录',
}) satisfies SkinData;

export const WorldBossHurtSkin = rankPopup({
  ...table,
  id: 'hurtList',
  title: 'sjboss_title_zd_png',
  columns: columns('排名', '勇者', '伤害'),
}) satisfies SkinData;

export const BossContestSkin = rankPopup({
  ...table,
  id: 'contestList',
  title: 'sjboss_title_zdz_png',
  columns: columns('排名', '勇者', '伤害'),
  empty: '暂时无人争夺',
}) satisfies SkinData;

export const BossLootSkin = rankPopup({
  ...table,
  id: 'lootList',
  title: 'sjboss_title_qdrz_png',
  columns: columns('时间', '抢夺者', 'BOSS'),
  empty: '还没有人抢走您的归属',
}) satisfies SkinData;
