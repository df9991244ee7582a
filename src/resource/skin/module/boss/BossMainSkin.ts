/*
 * Lays out the boss pages: the hub with its tabs, the world boss page with its list and details,
 * the notice of a boss, and the log of drops. On the world boss page the list stands on the left,
 * the selected boss with its rewards on the right, and the costs and links along the bottom. The
 * pages have the same size and start their content 140 from the top. Many places hold items for
 * different states, which share one spot and are switched by code through their ids.
 */
import { Module } from '#core/jumps/modules';
import type { SkinData } from '#engine';
import { fieldButton } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { besideGoddess, hub } from '#skin/common/hub';
import { caption, onPicture, pictureOnly, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * Each tab carries the id of its module besides the label, so the text can change without changing
 * where the tab belongs. The entries give no icons, unlike those of the battle pass hub.
 */
export const BossMainSkin = hub(
  [
    { label: '世界Boss', moduleId: Module.worldBoss },
    { label: '暗域Boss', moduleId: Module.abyssBoss },
    { label: '赏金Boss', moduleId: Module.bounty },
    { label: '极品掉落', moduleId: Module.rareDrops },
  ],
  besideGoddess,
);

/**
 * The colour marks text that can be tapped. btnPersonal also replaces the kind with textLink after
 * the spread, while btnGo and btnWarn keep the kind that value gives.
 */
const link = { ...value, color: COLOR.time } as const;

/** The selected boss in its lair. */
const lair = {
  is: 'group',
  left: 0,
  right: 0,
  top: 0,
  bottom: 228,
  kids: [
    { is: 'image', src: 'sjboss_lair_jpg', ...whole },
    { is: 'RewardFigure', id: 'bossGrp', cx: 0, bottom: 74, w: 340, h: 318 },
    { is: 'image', src: 'sjboss_panel_bsmc_png', cx: 0, y: 8 },
    { ...onPicture, id: 'txtBossName', cx: 0, y: 18, size: 24, bold: true, color: COLOR.caption },
    { ...fieldButton('btnRecord', 'sjboss_btn_jsjl_png', '击杀记录'), right: 6, y: 58 },
    { is: 'ScaleButton', id: 'btnRevenge', skin: pictureOnly('sjboss_btn_qdrz_png'), right: 11, y: 146, w: 62, h: 64 },
    { ...onPicture, id: 'btnRever', right: 10, y: 210, size: 16, bold: true },
    { ...onPicture, id: 'txtPerson', cx: 0, bottom: 44, color: COLOR.time },
    {
      is: 'group',
      id: 'hpBar',
      cx: 0,
      bottom: 12,
      w: 322,
      h: 24,
      kids: [
        { is: 'image', src: 'sjboss_bar_xt01_png', w: 322, h: 24 },
        { is: 'image', id: 'progressBar', src: 'sjboss_bar_xt02_png', x: 4, y: 4, w: 314, h: 16 },
        { ...onPicture, id: 'txtPercent', size: 18, cx: 0, cy: 0 },
      ],
    },
  ],
} as const;

/**
 * Placed in the page and not in detailGrp, so its numbers count from the page's corner. As
 * detailGrp starts at 274, 140, the panel lies 6 and 58 inside it, level with btnRecord on the
 * other side. It must follow detailGrp in the kids to appear over the lair, and it stays hidden
 * until code shows it.
 */
const teamCorner = {
  is: 'group',
  id: 'teamGrp',
  x: 280,
  y: 198,
  w: 108,
  h: 276,
  visible: false,
  kids: [
    { ...well, ...whole },
    { ...caption, id: 'txtTeamTitle', size: 18, cx: 0, y: 8 },
    { is: 'TeamBossView', id: 'teamBoss', cx: 0, y: 32 },
    { ...value, id: 'txtCount', size: 16, cx: 0, bottom: 8 },
  ],
} as const;

/**
 * The list spans 8 to 268 and the details 274 to 632. Both stop 118 above the bottom, which leaves
 * 6 over the strip that is 98 high and 14 from the edge. The details are 644 high: the lair leaves
 * 228 free, the rewards panel reaches up to 74 + 148 = 222, and reliveGrp takes the last 68. The
 * reward scroller is scaled by 0.8, so its width of 438 appears as about 350 and fits the 358.
 * txtReliveTime and btnGan are both centred in reliveGrp, so show one at a time. txtNone starts
 * hidden.
 */
export const WorldBossSkin = {
  w: 640,
  h: 902,
  kids: [
    {
      is: 'scroller',
      id: 'bossScroll',
      x: 8,
      w: 260,
      top: 140,
      bottom: 118,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'bossList', layout: 'column', gap: 4, rowClass: 'WorldBossRender1' }],
    },
    {
      is: 'group',
      id: 'detailGrp',
      x: 274,
      w: 358,
      top: 140,
      bottom: 118,
      kids: [
        lair,
        { ...well, left: 0, right: 0, bottom: 74, h: 148 },
        { is: 'image', id: 'img_jlyl', src: 'sjboss_txt_jlyl_png', cx: 0, bottom: 186, h: 30, w: 120 },
        {
          is: 'scroller',
          x: 4,
          bottom: 80,
          w: 438,
          h: 124,
          scale: 0.8,
          vertical: 'off',
          kids: [{ is: 'list', id: 'rewardList', layout: 'row', gap: 20, padding: [4, 12, 0, 12], rowClass: 'GridTipsItemView' }],
        },
        {
          is: 'group',
          id: 'reliveGrp',
          left: 0,
          right: 0,
          bottom: 0,
          h: 68,
          kids: [
            { ...onPicture, id: 'txtReliveTime', size: 24, cx: 0, cy: 0 },
            { is: 'ScaleButton', id: 'btnGan', skin: pictureOnly('sjboss_btn_tz_png'), cx: 0, cy: 0, w: 190, h: 64 },
          ],
        },
      ],
    },
    teamCorner,
    { ...value, id: 'txtNone', text: '暂无BOSS', color: COLOR.quiet, size: 24, cx: 0, cy: 0, visible: false },
    {
      is: 'group',
      x: 8,
      w: 624,
      bottom: 14,
      h: 98,
      kids: [
        { ...well, ...whole },
        { ...caption, id: 'txtCost', x: 16, y: 16 },
        { ...caption, id: 'txtTime', x: 196, y: 16 },
        { is: 'checkBox', id: 'checkDouble', skin: 'CheckBox1Skin', label: '双倍消耗与奖励', right: 16, y: 10 },
        {
          is: 'group',
          id: 'zzGrp',
          x: 12,
          y: 48,
          h: 44,
          layout: 'row',
          gap: 8,
          valign: 'middle',
          kids: [
            { is: 'ScaleButton', id: 'btnZzk', skin: pictureOnly('btn_fun_71_png'), w: 42, h: 44 },
            { ...value, id: 'txtZzk', size: 18 },
            { ...link, id: 'btnGo', size: 18 },
          ],
        },
        { ...link, is: 'textLink', id: 'btnPersonal', text: '个人Boss', right: 130, y: 60 },
        { is: 'image', id: 'imgPersonalRed', src: 'icn_yd_png', right: 114, y: 48, w: 18, h: 18, touch: false },
        { ...link, id: 'btnWarn', right: 16, y: 60 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * img_select comes right after the ground, so the selection lies under the portrait and the texts,
 * and with touch off it takes no taps. The portrait's group ends at 115, and the team badge runs
 * from 94 to 122, so it covers the foot of the portrait and hangs a little below. bossIcon has no
 * size set, so it is centred and scaled by 0.9 instead. The width matches the scroller in
 * WorldBossSkin.
 */
export const WorldBossRenderSkin = {
  w: 260,
  h: 129,
  kids: [
    rowGround,
    { is: 'image', id: 'img_select', src: 'sjboss_bg_lbdk02_png', grid: [30, 30, 40, 40], ...whole, touch: false },
    { is: 'image', src: 'sjboss_bstx_png', x: 8, y: 12, scale: 0.92 },
    { is: 'group', x: 8, y: 12, w: 103, h: 103, kids: [{ is: 'image', id: 'bossIcon', cx: 0, cy: 0, scale: 0.9 }] },
    { ...caption, id: 'txtName', x: 116, y: 20, bold: true },
    { ...value, id: 'txtLvl', x: 116, y: 53, size: 18 },
    { ...onPicture, id: 'txtState', x: 116, y: 85, size: 17 },
    { is: 'image', id: 'imgKf', src: 'kuanfu_png', x: 2, y: 2 },
    {
      is: 'group',
      id: 'teamGrp',
      x: 8,
      y: 94,
      w: 103,
      h: 28,
      kids: [
        { is: 'image', src: 'bq_smsd1_png', ...whole },
        { ...onPicture, text: '组队BOSS', size: 16, cx: 0, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Touch is off for the notice and its kids, so it does not take taps while it is shown. The text
 * is centred on one line without wrapping, so a long name can run past the width of 170.
 */
export const BossPromtSkin = {
  w: 170,
  h: 38,
  touch: false,
  touchKids: false,
  kids: [
    { is: 'image', id: 'imgBg', src: 'sjboss_panel_02_png', grid: [20, 12, 130, 14], ...whole },
    { ...value, id: 'txtName', text: '牛魔得大帝已复活', size: 18, cx: 0, cy: 0 },
  ],
} as const satisfies SkinData;

/**
 * The scroller takes the 752 between its anchors, and its width of 620 matches the rows. txtNo is
 * not hidden here, unlike txtNone in WorldBossSkin, so code must hide it once there are entries.
 */
export const BossDropsSkin = {
  w: 640,
  h: 902,
  kids: [
    {
      is: 'scroller',
      x: 10,
      w: 620,
      top: 140,
      bottom: 10,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'logList', layout: 'column', gap: 4, rowClass: 'BossDropRender', virtual: true }],
    },
    { ...onPicture, id: 'txtNo', text: '空空如也~~', size: 24, cx: 0, cy: 0 },
  ],
} as const satisfies SkinData;

/**
 * The log wraps at 590, which leaves 15 free at either side. It starts at y 54 in a row of fixed
 * height, so 70 is left for its lines and the spacing of 10 between them. touch: true lets the
 * text itself take taps.
 */
export const BossDropRenderSkin = {
  w: 620,
  h: 124,
  kids: [
    rowGround,
    { is: 'image', id: 'imgType', src: 'jpdl_icn_grboss_png', x: 14, y: 12, w: 60, h: 28 },
    { ...caption, id: 'txtType', x: 80, y: 16, bold: true },
    { ...value, id: 'txtTime', cx: 0, y: 17, size: 18, color: 0xb9b4d8 },
    { ...value, id: 'txtLog', x: 15, y: 54, w: 590, lineSpacing: 10, touch: true },
  ],
} as const satisfies SkinData;
