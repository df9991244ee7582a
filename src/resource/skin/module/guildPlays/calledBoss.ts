/*
 * Lays out the screen for calling bosses, its ranking and assistant popups, and two boss fights.
 * Small builder functions run once at load and return constant fragments that are spread into the
 * skins. On the calling screen the parts stack up from the bottom edge: the panel ends at 414, the
 * cards span 420 to 532 and the picture begins at 538, so a higher part means raising those above
 * it. The cards stand 208 apart, at x 12, 220 and 428, the last ending at 628 of 640. Both fights
 * come from one builder and differ in what they pass to it.
 */
import type { SkinData } from '#engine';
import { damageList, displaySize, fieldButton, ownDamageText } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { rankPopup } from '#skin/common/players/rankPopup';
import { action, column } from '../guild/pieces.ts';
import { ownPlace, rewards, small } from './pieces.ts';

/**
 * Names the three states without changing anything in them. `face` spreads this and then replaces
 * `down`, so the spread has to come first there.
 */
const states = { up: {}, down: {}, disabled: {} } as const;
/**
 * Builds a button skin around the picture `src`. The image fills the skin, so its size follows the
 * button, 78 by 78 in both uses. Inside `states` the key `face` is the id of the image, not this
 * function; rename the id and the key has to follow. With `bottom: -2` the label hangs 2 below the
 * lower edge.
 */
const face = (src: string) =>
  ({
    kids: [
      { is: 'image', id: 'face', src, ...whole },
      { ...onPicture, id: 'labelDisplay', size: 16, bold: true, cx: 0, bottom: -2 },
    ],
    states: { ...states, down: { face: { src } } },
  }) as const satisfies SkinData;

/** A boss's card, with the frame that marks the selected one. */
const card = <const N extends 1 | 2 | 3>(n: N) =>
  ({
    is: 'group',
    id: `card${n}`,
    x: 12 + (n - 1) * 208,
    bottom: 420,
    w: 200,
    h: 112,
    kids: [
      rowGround,
      { is: 'image', id: `scard${n}`, src: 'gh_ghboss_xz_png', grid: [20, 20, 80, 60], ...whole, touch: false },
      { is: 'image', id: `imgMons${n}`, cx: 0, y: 4, w: 76, h: 76, touch: false },
      { ...onPicture, id: `txtSelected${n}`, size: 18, cx: 0, bottom: 7 },
    ],
  }) as const;

/** Bosses that can be called, the state of the selected one, and the boss with the treasure. */
export const FamilyBoss1Skin = {
  w: 640,
  h: 900,
  kids: [
    { is: 'group', left: 12, right: 12, top: 134, bottom: 538, kids: [{ is: 'image', src: 'gh_ghboss_bg_jpg', ...whole }] },
    { is: 'group', id: 'boxMonster', cx: 0, bottom: 560, w: 2, h: 2, touch: false, touchKids: false },
    { is: 'ScaleButton', id: 'btnPre', skin: 'ButtonLeft8Skin', x: 24, bottom: 590 },
    { is: 'ScaleButton', id: 'btnNext', skin: 'ButtonRight8Skin', right: 24, bottom: 590 },
    { is: 'ScaleButton', id: 'btnExplin', skin: 'Button18Skin', label: '', right: 24, top: 142 },
    card(1),
    card(2),
    card(3),
    {
      is: 'group',
      x: 12,
      w: 616,
      bottom: 6,
      h: 408,
      through: true,
      kids: [
        { ...well, id: 'bg1', x: 0, y: 0, w: 616, h: 164 },
        { ...well, id: 'bg2', x: 0, y: 170, w: 616, h: 126 },
        { ...caption, id: 'txtInfo1', x: 16, y: 12, size: 22 },
        { ...small, id: 'txtInfo2', x: 16, y: 44 },
        {
          is: 'group',
          id: 'barGrp',
          x: 16,
          y: 76,
          w: 300,
          h: 24,
          kids: [
            { is: 'ProgTweenBar', id: 'progressBar', skin: 'ProgressBar5Skin', x: 0, y: 4, w: 300, h: 16 },
            { ...onPicture, id: 'txtPercent', size: 16, cx: 0, cy: 0 },
          ],
        },
        { is: 'ScaleButton', id: 'btnRwd', skin: face('gh_ghboss_btn_phjl_png'), label: '排行奖励', x: 350, y: 14, w: 78, h: 78 },
        { is: 'ScaleButton', id: 'btnAssist', skin: face('ghbosszs_btn_BOSSzs_png'), label: 'BOSS助手', x: 440, y: 14, w: 78, h: 78 },
        { is: 'CostItemView', id: 'costItem', x: 262, y: 54 },
        { ...small, id: 'txtCount', x: 16, y: 120 },
        { ...action, id: 'btnCall', label: '召 唤', x: 446, y: 100 },
        { ...small, id: 'txtLog', x: 16, y: 180, w: 584, lineSpacing: 8 },
        { is: 'group', id: 'logNoGrp', cx: 0, y: 210, w: 300, h: 40, kids: [{ ...value, text: '暂无召唤记录', cx: 0, cy: 0, color: COLOR.quiet }] },
        { ...rowGround, left: 0, right: 0, top: 302, bottom: 0 },
        { is: 'image', src: 'gh_ghboss_bk_png', x: 14, y: 312, w: 86, h: 86, touch: false },
        { ...caption, text: '公会宝库BOSS', x: 114, y: 322, size: 22 },
        { ...small, id: 'txtTreasure', x: 114, y: 358 },
        { ...action, id: 'btnTreasure', skin: 'Button4Skin', label: '奖 励', x: 298, y: 325 },
        { ...action, id: 'btnTreasureFight', skin: 'Button1Skin', label: '挑 战', x: 456, y: 325 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Heading and width of each column. The row skin below repeats these positions by hand: its name
 * column starts at 84 and its damage column at 84 + 160 = 244. Change a width here and the numbers
 * there have to change as well.
 */
const columns = [
  ['名次', 84],
  ['勇者名', 160],
  ['伤害量', 110],
  ['排名奖励', 151],
] as const;
/**
 * Kept apart from the export so that its `kids` can be extended. `row` names the row skin as a
 * string, so renaming that export without this text would break the link, and the type check on
 * the export would not notice.
 */
const ranks = rankPopup({
  id: 'rankList',
  title: 'hllx_title_phjl_png',
  columns,
  row: 'FamilyBossRankRenderSkin',
  rowClass: 'FamilyBossRankRender',
  h: 676,
  own: true,
});
/**
 * `kids` replaces the array that came in with the spread, which is why `ranks.kids` is spread
 * again; without it the popup would keep just the player's own place. `lblRank` reads 未上榜 until it
 * is given a place.
 */
export const FamilyBossHurtRwdSkin = { ...ranks, kids: [...ranks.kids, ...ownPlace('lblRank')] } as const satisfies SkinData;

/**
 * `txtinfo1` and `txtinfo2` take the same column, so a row should fill or show one of them, not
 * both. `txtinfo2` already holds a sample range, which stays visible until it is replaced or
 * cleared. The rewards are scaled to 0.8 and scroll sideways within their width of 148.
 */
export const FamilyBossRankRenderSkin = {
  w: 504,
  h: 83,
  kids: [
    rowGround,
    { is: 'image', id: 'rankDi', src: 'jw_icn_png', x: 26, cy: 0, scale: 0.7, touch: false },
    { ...onPicture, id: 'txtinfo0', ...column(22, 40), cy: 0 },
    { ...value, id: 'txtinfo1', ...column(84, 160), cy: 0, size: 22, multiline: false },
    { ...value, id: 'txtinfo2', text: '11-30', ...column(84, 160), cy: 0, size: 22 },
    { ...value, id: 'txtinfo3', ...column(244, 110), cy: 0, size: 22 },
    { ...rewards('rwdList', 0.8), x: 353, y: 5, w: 148, h: 74 },
  ],
} as const satisfies SkinData;

/**
 * The upper block explains and switches the assistant, the lower one sells points. `imgCost` has
 * no picture and `txtCost`, `txtPoints`, `txtTimes` and `txtInfo` have no text, so they stay blank
 * until filled by id. The price text starts at 100, 6 past the picture that ends at 54 + 40 = 94.
 */
export const FamilyBossAssistSkin = {
  w: 548,
  h: 470,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'ghbosszs_title_bt_png', ...whole },
    { ...well, x: 22, y: 84, w: 504, h: 236 },
    { ...value, text: '开启后，成员召唤公会BOSS时，\n您的镜像会自动前往助战并带回奖励。', cx: 0, y: 100, align: 'center', lineSpacing: 8 },
    { ...caption, text: 'BOSS助手：', x: 130, y: 176, size: 22 },
    { is: 'CheckSwitchView', id: 'checkSelect', x: 260, y: 170 },
    { ...value, id: 'txtInfo', cx: 0, y: 222 },
    { ...value, id: 'txtTimes', cx: 0, y: 262 },
    { ...value, id: 'txtPoints', x: 54, y: 342 },
    { is: 'image', id: 'imgCost', x: 54, y: 372, w: 40, h: 40, touch: false },
    { ...value, id: 'txtCost', x: 100, y: 382 },
    { ...action, id: 'btnBuy', label: '购买点数', x: 350, y: 350 },
  ],
} as const satisfies SkinData;

/**
 * The parts that both boss fights show: hit points, time, damage, rewards. `more` are those of one fight alone, and
 * `lines` is the number of lines from the time on.
 */
const fight = <const T extends readonly object[]>(lines: number, more: T) =>
  [
    { is: 'BossHpBarView', id: 'bossBar', x: 8, y: 124 },
    ...ownDamageText(232, 1 + lines),
    { ...onPicture, id: 'txtTime', x: 14, y: 259, size: 18, touch: false },
    { ...fieldButton('btnReward', 'sjboss_btn_jlyl_png', '奖励'), x: 566, y: 136 },
    ...more,
    { is: 'NormalDieView', id: 'dieGrp', cx: -20, cy: 30 },
  ] as const;

/**
 * One line, the time at y 259, precedes the damage list at 282. The builder hands 1 + 1 = 2 to
 * `ownDamageText`; the count moves nothing in `more`, so the list's `y` has to be kept in step by
 * hand.
 */
export const FamilyBossFight1Skin = { ...displaySize, kids: fight(1, [{ ...damageList, x: 6, y: 282 }] as const) } as const satisfies SkinData;

/**
 * The level line at y 281 makes two lines from the time on, so the count is 2 and the list starts
 * lower, at 304. `btnHurt` sits 72 to the left of the reward button at x 566, on the same height.
 * These extra parts are placed before `dieGrp`, which therefore stays on top.
 */
export const GuildBossFightSkin = {
  ...displaySize,
  kids: fight(2, [
    { ...onPicture, id: 'txtLevel', x: 14, y: 281, size: 18, color: COLOR.caption, touch: false },
    { ...damageList, x: 6, y: 304 },
    { ...fieldButton('btnHurt', 'sjboss_btn_shph_png', '伤害排行'), x: 494, y: 136 },
  ] as const),
} as const satisfies SkinData;
