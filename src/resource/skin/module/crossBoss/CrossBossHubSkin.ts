/*
 * Describes the way into the battlefield and its two boss modes: a menu built by hub, a page for
 * each mode, and the popups for rewards, notices and the introduction. Two menu entries carry a
 * module id, which makes Module a real import here, unlike the type import beside it. The pages
 * place their action buttons from the bottom edge, so these follow the page height. The reward
 * scrollers are centred and limited by maxW. On the single boss page txtOpen lies within the area
 * of btnChallenge, so one has to be hidden when the other shows.
 */
import { Module } from '#core/jumps/modules';
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { besideGoddess, hub } from '#skin/common/hub';
import { banner, caption, onPicture, pictureOnly, value, well, whole } from '#skin/common/pieces';

// The entry pages of the battlefield, of the pre-boss and of the single boss.

export const CrossBossMainSkin = hub(
  [
    { label: '战  场', icon: 'btn_fun_304_png' },
    { label: '前置Boss', moduleId: Module.preBoss },
    { label: '单人Boss', moduleId: Module.crossSingleBoss },
  ],
  besideGoddess,
);

/**
 * The rules are the one part that stretches: their backing runs from top 686 to bottom 142, which
 * is 74 px at a height of 902, and the scroller inside is 6 px smaller above and below. The blocks
 * over it keep a fixed y, so a shorter page squeezes the rules first. btnMilitary is placed from
 * the right edge and its caption from the left; they line up because 640 less 40 and 84 gives 516,
 * so a change of page width would part them. The note at bottom 106 clears the enter button, which
 * reaches up to 94.
 */
export const CrossBattlefieldSkin = {
  w: 640,
  h: 902,
  kids: [
    { ...banner('kfboss_banner_jpg', '神域战场', '与盟友共同争夺首领'), x: 12, y: 136 },
    { is: 'ScaleButton', id: 'btnInfo', skin: 'Button4Skin', label: '玩法介绍', right: 28, y: 248, w: 130, h: 50, fontSize: 20 },
    { ...well, x: 12, y: 318, w: 616, h: 148 },
    { ...caption, id: 'txtSeason', x: 30, y: 334 },
    { ...value, id: 'txtGrade', x: 30, y: 368 },
    { ...value, id: 'txtScore', x: 30, y: 400 },
    { ...value, id: 'txtTili', x: 30, y: 432 },
    { is: 'ScaleButton', id: 'btnJia', skin: 'ButtonJiaSkin', x: 250, y: 424, w: 36, h: 36 },
    { is: 'ScaleButton', id: 'btnMilitary', skin: 'Button59Skin', label: '', right: 40, y: 336, w: 84, h: 92 },
    { ...caption, text: '军阶', x: 516, y: 428, w: 84, align: 'center' },
    { ...caption, text: '战场任务', cx: 0, y: 482 },
    {
      is: 'scroller',
      x: 12,
      y: 510,
      w: 616,
      h: 166,
      vertical: 'off',
      kids: [{ is: 'list', id: 'taskList', layout: 'row', gap: 8, padding: 4, rowClass: 'CrossBossTaskRender' }],
    },
    { ...well, x: 12, w: 616, top: 686, bottom: 142 },
    {
      is: 'scroller',
      x: 28,
      w: 584,
      top: 692,
      bottom: 148,
      horizontal: 'off',
      kids: [{ is: 'group', kids: [{ is: 'RichTextField', id: 'txtRules', size: 17, w: 580, wrap: true, lineSpacing: 4 }] }],
    },
    { ...value, id: 'txtNote', size: 18, cx: 0, bottom: 106, align: 'center', w: 600, lineSpacing: 4 },
    { is: 'ScaleButton', id: 'btnEnter', skin: 'Button1Skin', label: '进入战场', cx: 0, bottom: 24, w: 190, h: 70 },
  ],
} as const satisfies SkinData;

// ---- the pre-boss, whom a server calls ----

export const CrossPreBossSkin = {
  w: 640,
  h: 902,
  kids: [
    { ...banner('kfboss_pre_banner_jpg', '前置Boss', '全服合力召唤'), x: 12, y: 136 },
    { is: 'ScaleButton', id: 'btnExplain', skin: 'Button18Skin', label: '', right: 24, y: 148 },
    { ...well, x: 12, y: 318, w: 616, h: 216 },
    { ...caption, id: 'txtMonsName', size: 26, cx: 0, y: 330 },
    { ...value, id: 'txtWarnTip', cx: 0, y: 370 },
    { ...value, id: 'txtKillNum', cx: 0, y: 402 },
    { ...value, id: 'txtInfo', cx: 0, y: 434, w: 590, align: 'center' },
    { ...value, id: 'txtInfo1', cx: 0, y: 466, w: 590, align: 'center', size: 18, color: COLOR.caption },
    { ...value, id: 'txtTime', cx: 0, y: 498, size: 18 },
    { ...well, x: 12, y: 542, w: 616, h: 150 },
    { ...caption, text: '概率获得', cx: 0, y: 550 },
    {
      is: 'scroller',
      cx: 0,
      y: 576,
      maxW: 600,
      h: 114,
      vertical: 'off',
      kids: [{ is: 'list', id: 'listRwd', layout: 'row', gap: 18, padding: [2, 10, 0, 10], rowClass: 'GridTipsItemView' }],
    },
    { ...caption, id: 'txtOpen', cx: 0, bottom: 104, color: COLOR.time },
    { is: 'ScaleButton', id: 'btnGive', skin: 'Button4Skin', label: '提交与奖励', cx: -120, bottom: 24, w: 190, h: 70 },
    { is: 'ScaleButton', id: 'btnFight', skin: 'Button1Skin', label: '挑 战', cx: 120, bottom: 24, w: 190, h: 70 },
  ],
} as const satisfies SkinData;

/**
 * A skin built once from a single picture when the module loads. It is handed to the button as an
 * object, where the other buttons here name their skin by string.
 */
const cross = pictureOnly('qrhd_btn_close_png');

/**
 * The parts have fixed positions from the top and the claim button is placed from the bottom, so a
 * change of height alters just the space between them: at 431 the backing ends at 320 and the
 * button starts at 341. txtTitle has 60 px before the line at 130, so a longer title would run
 * across it. The reward row may grow to 570 px, which leaves 10 on either side of its 590 px
 * backing. btnClose comes last so that it stays in front of the frame and the title.
 */
export const CrossPreBossKillRwdSkin = {
  w: 634,
  h: 431,
  kids: [
    { is: 'image', src: '3ji_bg_01_png', grid: [80, 80, 330, 160], ...whole },
    { is: 'image', id: 'imgRwdTitle', src: 'kfzc_txt_tjwp_png', cx: 0, y: 13 },
    { ...value, id: 'txtTitle', cx: 0, y: 70, w: 319, align: 'center', lineSpacing: 4 },
    { is: 'image', id: 'txt_line', src: 'll_line_png', cx: 0, y: 130, w: 560, h: 10 },
    { ...caption, id: 'txtCondition', cx: 0, y: 146, w: 590, align: 'center' },
    { ...well, x: 22, y: 182, w: 590, h: 138 },
    {
      is: 'scroller',
      cx: 0,
      y: 194,
      maxW: 570,
      h: 118,
      vertical: 'off',
      kids: [{ is: 'list', id: 'lstRwd', layout: 'row', gap: 12, padding: [2, 10, 0, 10], rowClass: 'CrossNpcRwdRender' }],
    },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', fontSize: 24, label: '领取', cx: 0, bottom: 30, w: 170, h: 60 },
    { is: 'ScaleButton', id: 'btnClose', skin: cross, right: 6, top: 6, w: 44, h: 44 },
  ],
} as const satisfies SkinData;

/**
 * The text begins at 92 and its backing ends at 176, so 84 px are available before it runs out of
 * the box. Another 16 px separate the box from the button, which is placed from the bottom.
 */
export const CrossPreBossNoticeSkin = {
  w: 480,
  h: 280,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '前置Boss', ...whole },
    { ...well, x: 22, y: 66, w: 436, h: 110 },
    { ...value, id: 'txtInfo', cx: 0, y: 92, w: 300, align: 'center', lineSpacing: 6 },
    { is: 'ScaleButton', id: 'btn_goto', skin: 'Button3Skin', label: '点击前往', cx: 0, bottom: 28, w: 154, h: 60 },
  ],
} as const satisfies SkinData;

/**
 * The 3 is part of the button's label, so changing the number means setting the whole label again,
 * brackets included. The text has 96 px, from 116 to the top of the button at 212.
 */
export const CrossPreFinishSkin = {
  w: 480,
  h: 300,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'qfrw_txt_wcqfrw_png', ...whole },
    { ...value, id: 'txtInfo', cx: 0, y: 116, w: 420, align: 'center', lineSpacing: 6 },
    { is: 'ScaleButton', id: 'btnSure', skin: 'Button3Skin', label: '确定（3）', cx: 0, bottom: 28, w: 154, h: 60 },
  ],
} as const satisfies SkinData;

// ---- the single boss, whom everybody fights alone ----

export const CrossSingleBossSkin = {
  w: 640,
  h: 902,
  kids: [
    {
      is: 'group',
      x: 12,
      w: 616,
      top: 136,
      bottom: 290,
      kids: [
        { is: 'image', src: 'kfboss_lair_jpg', ...whole },
        { is: 'image', src: 'sjboss_panel_bsmc_png', cx: 0, y: 8 },
        { ...onPicture, id: 'txtMonsterName', cx: 0, y: 18, size: 24, bold: true, color: COLOR.caption },
        { is: 'group', id: 'bossGroup', cx: 0, bottom: 60, w: 2, h: 2 },
      ],
    },
    { ...well, x: 12, w: 616, bottom: 136, h: 146 },
    { ...caption, text: '概率获得', cx: 0, bottom: 252 },
    {
      is: 'scroller',
      cx: 0,
      bottom: 140,
      maxW: 600,
      h: 114,
      vertical: 'off',
      kids: [{ is: 'list', id: 'rewardList', layout: 'row', gap: 18, padding: [2, 10, 0, 10], rowClass: 'GridTipsItemView' }],
    },
    { ...caption, text: '消耗体力：', x: 30, bottom: 105 },
    { ...value, id: 'txtTili', x: 134, bottom: 105 },
    { is: 'ScaleButton', id: 'btnJia', skin: 'ButtonJiaSkin', x: 230, bottom: 97, w: 36, h: 36 },
    { ...onPicture, id: 'txtOpen', size: 24, cx: 0, bottom: 44, color: COLOR.time },
    { is: 'ScaleButton', id: 'btnChallenge', skin: 'Button1Skin', label: '挑 战', cx: 0, bottom: 12, w: 190, h: 70 },
  ],
} as const satisfies SkinData;

// ---- the introduction ----

const dot = { is: 'image', src: 'main_icn_fy02_png', y: 272, w: 20, h: 20 } as const;

/**
 * The scroller shows exactly one page of CrossBossPreRenderSkin, 280 by 200. With the gap of 5 a
 * page starts every 285 px, so the third begins at 570; turning pages by the visible width alone
 * would drift by 5 px each time. The dots tab1 to tab3 are fixed nodes, so a fourth page needs a
 * fourth dot and new offsets to keep the row centred. All dots begin with the same picture, so
 * marking the current page is left to code.
 */
export const CrossBossPreSkin = {
  w: 480,
  h: 430,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'zcgnyh_title_zcmb_png', ...whole },
    {
      is: 'scroller',
      id: 'scroll',
      cx: 0,
      y: 66,
      w: 280,
      h: 200,
      vertical: 'off',
      kids: [{ is: 'list', id: 'lst', layout: 'row', gap: 5, rowClass: 'CrossBossPreRender' }],
    },
    { ...dot, id: 'tab1', cx: -32 },
    { ...dot, id: 'tab2', cx: 0 },
    { ...dot, id: 'tab3', cx: 32 },
    { ...well, x: 22, y: 300, w: 436, h: 104 },
    { ...value, id: 'txtInfo', cx: 0, y: 312, w: 416, size: 18, lineSpacing: 6, align: 'center' },
  ],
} as const satisfies SkinData;

/**
 * Must keep the size of the scroller in CrossBossPreSkin, or a page no longer fills the view and
 * its neighbour shows. The picture given is that of the first page; rows for other pages need
 * their own set through imgBg.
 */
export const CrossBossPreRenderSkin = { w: 280, h: 200, kids: [{ is: 'image', id: 'imgBg', src: 'kfboss_intro_1_jpg', ...whole }] } as const satisfies SkinData;
