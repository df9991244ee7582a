/*
 * Assembles the display shown during a battlefield fight from blocks declared as constants,
 * followed by the row for one boss, the title over a fallen one and the popup comparing two camps.
 * Shared parts are spread first and then given a position here. The boss block rebuilds the
 * children of damageList by index to swap the row class, so it relies on the list being the second
 * child there. bossGrp starts hidden and overlaps radarGrp and killGrp, which start visible, so
 * showing it calls for hiding those two.
 */
import type { SkinData } from '#engine';
import { damageList, displaySize, fieldButton, option, optionsDrawer, ownDamageText } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

/**
 * Plain readings that take no touch, so they do not block what lies behind; txtCf replaces the
 * colour alone.
 */
const small = { ...onPicture, size: 18, touch: false } as const;
/**
 * Does not switch touch off as small does, because linkBuy has to receive taps.
 */
const link = { ...onPicture, size: 18, color: COLOR.good } as const;

/** The boss that is selected, with its damage ranking. */
const boss = {
  is: 'group',
  id: 'bossGrp',
  w: 640,
  through: true,
  visible: false,
  kids: [
    { is: 'BossHpBarView', id: 'bossBar', x: 8, y: 124 },
    ...ownDamageText(228),
    { ...damageList, x: 6, y: 256, kids: [damageList.kids[0], { ...damageList.kids[1], rowClass: 'CrossBossRealHurtRender' }] },
    { ...fieldButton('btnHurt', 'sjboss_btn_shph_png', '伤害'), x: 494, y: 136 },
    { ...fieldButton('btnReward', 'sjboss_btn_jlyl_png', '奖励'), x: 566, y: 136 },
  ],
} as const;

/**
 * roleLayer has the same rectangle as imgMap, so a point on the map picture has the same
 * coordinates in the layer. Resize both together or the marks drift from the terrain. The block
 * ends at x 237, 6 px before the boss list, which shares its y and height.
 */
const radar = {
  is: 'group',
  id: 'radarGrp',
  x: 8,
  y: 132,
  w: 229,
  h: 198,
  touchKids: false,
  kids: [
    { ...well, ...whole, touch: true },
    { is: 'image', id: 'imgMap', x: 4, y: 4, w: 221, h: 190, alpha: 0.75 },
    { is: 'group', id: 'roleLayer', x: 4, y: 4, w: 221, h: 190 },
  ],
} as const;

/** The list of bosses, with the switch between neutral and enemy ones. */
const bosses = {
  is: 'group',
  id: 'killGrp',
  x: 243,
  y: 132,
  w: 279,
  h: 198,
  kids: [
    { ...well, id: 'lstBg', ...whole },
    { is: 'image', id: 'imgSwitch', src: 'kfboss_txt_zlboss_png', x: 12, y: 8, w: 120, h: 26, touch: false },
    { is: 'ScaleButton', id: 'btbSwitch', skin: 'Button4Skin', label: '切换', right: 6, y: 4, w: 80, h: 34, fontSize: 18 },
    {
      is: 'scroller',
      x: 12,
      y: 42,
      w: 259,
      h: 150,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'bossList', layout: 'column', gap: 4, rowClass: 'CrossBossStateRender' }],
    },
  ],
} as const;

/** The player's score, owned and assisted bosses, and stamina. */
const standing = {
  is: 'group',
  x: 8,
  y: 394,
  w: 229,
  h: 112,
  through: true,
  kids: [
    { ...well, ...whole },
    { ...small, id: 'txtMyScore', x: 10, y: 8 },
    { ...small, id: 'txtTili', x: 10, y: 33 },
    { ...small, id: 'txtCf', x: 10, y: 58, color: COLOR.time },
    { ...small, id: 'txt_gs', x: 10, y: 83 },
    { ...small, id: 'txt_xz', x: 112, y: 83 },
    { is: 'ScaleButton', id: 'btnJia', skin: 'ButtonJiaSkin', x: 140, y: 26, w: 30, h: 30 },
    { ...link, id: 'linkBuy', text: '购买', right: 12, y: 33 },
  ],
} as const;

/**
 * Gives no x, so the three cells start on one spot and have to be spread out by the code that
 * shows them.
 */
const debuff = <const Id extends string>(id: Id) => ({ is: 'SkillGridRender', id, skin: 'SkillGridSkin', y: 0, scale: 0.55, visible: false }) as const;
/**
 * buffGrp is hidden and so are its cells, so a debuff appears after both the group and its own
 * cell are made visible. The block starts at 512, 6 px below the end of the standing block at 506.
 */
const buffs = {
  is: 'group',
  id: 'buffView',
  x: 8,
  y: 512,
  w: 340,
  h: 170,
  through: true,
  kids: [
    { is: 'CrossBuffGridView', id: 'buffGrid1', x: 0, y: 0 },
    { is: 'CrossBuffGridView', id: 'buffGrid2', x: 80, y: 0 },
    { is: 'group', id: 'buffGrp', x: 0, y: 102, w: 174, h: 60, through: true, visible: false, kids: [debuff('deBuff0'), debuff('deBuff1'), debuff('deBuff2')] },
  ],
} as const;

/**
 * The buttons stand 72 px apart, from 82 to 442, on one line measured from the bottom. Inserting
 * one means shifting the x of those after it, as no row layout does that here.
 */
const target = [
  { ...fieldButton('btnZk', 'kfboss_btn_zk_png', '战况'), x: 82, bottom: 368 },
  { ...fieldButton('btnWen', 'kfboss_btn_wen_png', '规则'), x: 154, bottom: 368 },
  { ...fieldButton('btnAssist', 'sy_btn_qygs_png', '求助'), x: 226, bottom: 368 },
  { ...fieldButton('btnTarget', 'kfboss_btn_mb_png', '选目标'), x: 298, bottom: 368 },
  { ...fieldButton('btnCancel', 'kfboss_btn_qx_png', '取消'), x: 370, bottom: 368 },
  { ...fieldButton('btnRank', 'sjboss_btn_shph_png', '排行'), x: 442, bottom: 368 },
] as const;

/**
 * userList is tied to top 310 and bottom 346, so its length follows the screen height, while the
 * blocks at the upper left keep a fixed y. campGrp has neither x nor y and starts hidden; code has
 * to place it before showing it. dieContent is an empty frame to be filled from outside.
 */
export const CrossBossFightSkin = {
  ...displaySize,
  kids: [
    boss,
    radar,
    bosses,
    standing,
    buffs,
    { is: 'SceneTargetsListView', id: 'userList', right: 2, top: 310, bottom: 346 },
    ...target,
    {
      ...optionsDrawer(
        [option('hideOthers', '屏蔽他人'), option('hideCamp', '屏蔽己方'), option('autoCounterattack', '自动反击'), option('hideFamily', '屏蔽公会')],
        540,
      ),
      right: 18,
      bottom: 290,
    },
    { is: 'CrossThunderPosView', id: 'thunderItem', x: 176, y: 512 },
    { is: 'SceneEmojiChatView', id: 'emojiGroup', x: 10, bottom: 284 },
    { is: 'ExitCountdownView', id: 'exitGrp', cx: 0, bottom: 440 },
    { is: 'group', id: 'dieContent', cx: 0, cy: 30, w: 411, h: 290, through: true },
    {
      is: 'group',
      id: 'campGrp',
      w: 560,
      h: 120,
      visible: false,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', src: 'js_bg_ysw_png', cx: 0, cy: 0, w: 560, h: 120 },
        { is: 'image', id: 'imgCamp', src: 'zcgnyh_title_1_png', cx: 0, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Name and state are tied to opposite edges and kept to one line, so the row keeps its height of
 * 26, but a very long name can run into the state. With a gap of 4, five such rows take 146 of the
 * 150 px visible in bossList.
 */
export const CrossBossStateRenderSkin = {
  w: 255,
  h: 26,
  kids: [
    { ...onPicture, id: 'txtBoss', text: 'Boss名称 [80级]', size: 18, x: 0, cy: 0, multiline: false },
    { ...onPicture, id: 'txtState', text: '前往挑战', size: 18, right: 0, cy: 0, multiline: false },
  ],
} as const satisfies SkinData;

/** The title over a fallen boss. */
export const CrossMonDieSkin = {
  w: 228,
  h: 54,
  touch: false,
  touchKids: false,
  kids: [
    { ...onPicture, id: 'txtBossName', text: 'Boss名称 [80级]', size: 18, color: COLOR.caption, cx: 0, y: 2 },
    { ...onPicture, id: 'txtBossState', text: '复活倒计时：1分30秒', size: 18, cx: 0, y: 28 },
  ],
} as const satisfies SkinData;

/** A camp with its score; marks tell who leads, and which one is the player's. */
const camp = <const N extends 1 | 2>(n: N) =>
  ({
    is: 'group',
    x: n === 1 ? 22 : 281,
    y: 84,
    w: 247,
    h: 172,
    kids: [
      { ...well, ...whole },
      { is: 'image', src: `zcgnyh_title_${n}_png`, cx: 0, y: 10, scale: 0.6 },
      { ...caption, id: `txtScore${n}`, size: 26, bold: true, cx: 0, y: 72 },
      { ...value, id: `txtVectory${n}`, text: '暂时领先', color: COLOR.time, cx: 0, y: 112 },
      { is: 'image', id: `imgVectroy${n}`, src: 'kfboss_bq_sl_png', right: 6, top: 6 },
      { is: 'image', id: `imgMine${n}`, src: 'kfboss_bq_wf_png', left: 6, bottom: 6 },
    ],
  }) as const;

/**
 * The cards cover 22 to 269 and 281 to 528, which leaves margins of 22 and a gap of 12. The number
 * passed in picks the side and goes into the title picture and the ids, so camp(2) yields
 * txtScore2. The marks for leading and for the player's own camp start visible on both cards, so
 * the code has to hide those that do not apply.
 */
export const CrossBossGradeSkin = {
  w: 550,
  h: 286,
  kids: [{ is: 'PopupBackPlaneView', id: 'bgView', title: 'kfboss_title_zyzk_png', ...whole }, camp(1), camp(2)],
} as const satisfies SkinData;
