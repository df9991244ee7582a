/*
 * Lays out the display over the goddess guard fight: timers, score, the goddess's health,
 * blessings, the revival notice and the boss's bar. The field skin covers the display and places
 * the smaller views by name, and their skins follow with sizes of their own. Panels that just show
 * something let touches pass, while groups that hold something to tap set through or leave touch
 * on for that part. Popups and row skins for the blessings come next, and the boss's display with
 * its damage list closes the file.
 */
import type { SkinData } from '#engine';
import { displaySize, drawerBehind, option } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, pictureOnly, redDot, value, well, whole } from '#skin/common/pieces';

/**
 * One line that never takes a touch. Uses that need another size or colour set it after the
 * spread.
 */
const small = { ...onPicture, size: 16, touch: false, multiline: false } as const;
/**
 * Serves empty groups with a fixed place and size, into which an effect can be put without
 * catching taps meant for the button or picture beneath.
 */
const effects = { is: 'group', touch: false, touchKids: false } as const;
/**
 * Serves panels that have kids of their own; neither the panel nor its texts take part in touch.
 */
const onlySeen = { is: 'group', touch: false, touchKids: false } as const;

/** The band from 200 to 330 belongs to the boss. The middle stays free for the hero with his title. */
export const GoddessGuardFieldSkin = {
  ...displaySize,
  kids: [
    {
      ...onlySeen,
      id: 'gTop',
      x: 6,
      y: 128,
      w: 262,
      h: 70,
      kids: [
        { ...well, ...whole },
        { ...small, id: 'lblTotalTime', x: 10, y: 10, color: COLOR.time },
        { ...small, id: 'lblInfo', x: 10, y: 40, color: COLOR.caption },
        { ...small, id: 'lblCd', right: 10, y: 40, color: COLOR.time },
      ],
    },
    { is: 'GoddessGuardMonsterInfoView', id: 'monsterInfoView', x: 274, y: 128 },
    { is: 'GoddessGuardTaskView', id: 'taskView', x: 6, y: 336 },
    {
      is: 'group',
      id: 'gScore',
      right: 6,
      cy: 78,
      w: 220,
      h: 162,
      through: true,
      kids: [
        { ...well, ...whole },
        { is: 'list', id: 'listScore', x: 6, y: 6, layout: 'column', gap: 0, touch: false, rowClass: 'GoddessGuardRank1Render' },
        { ...onPicture, id: 'lblLook', x: 60, y: 128, w: 100, h: 32, size: 18, color: COLOR.good, align: 'center', valign: 'middle' },
      ],
    },
    {
      ...onlySeen,
      id: 'boxHurt',
      right: 6,
      cy: 193,
      w: 220,
      h: 56,
      kids: [
        { ...well, ...whole },
        { ...small, id: 'lblMyHurt', x: 10, y: 6 },
        { ...small, id: 'lblGodHurt', x: 10, y: 30, color: COLOR.highlight },
      ],
    },
    { ...small, id: 'txtSkillInfo', cx: 0, y: 446, size: 18, color: COLOR.time },
    {
      ...onlySeen,
      id: 'gTurn',
      cx: 0,
      y: 236,
      w: 460,
      h: 52,
      kids: [
        { ...well, ...whole },
        { ...onPicture, id: 'lblTurn', size: 22, bold: true, color: COLOR.caption, cx: 0, cy: 0 },
      ],
    },
    { is: 'GoddessGuardExtraBonusView', id: 'extraView', cx: 13, cy: 143, visible: false },
    {
      is: 'group',
      id: 'gSetting',
      right: 18,
      bottom: 290,
      through: true,
      kids: [drawerBehind('btnSet', [option('checkHide', '屏蔽他人'), option('checkRelive', '自动复活')], 301)],
    },
    { is: 'GoddessGuardDieView', id: 'dieView', cx: 13, cy: -10, visible: false },
    { is: 'GoddessGuardBuffView', x: 6, bottom: 369 },
  ],
} as const satisfies SkinData;

/**
 * Track, fill and mask take the same rectangle, so that the mask lines up with the fill. It ends
 * at 84 + 180 = 264, and the button begins at 360 - 8 - 82 = 270, so there is little room to widen
 * it.
 */
const bar = { x: 84, y: 32, w: 180, h: 14 } as const;

/** The guarded goddess, and the attackers around her. */
export const GoddessGuardMonsterInfoSkin = {
  w: 360,
  h: 70,
  kids: [
    { ...well, ...whole, touch: false },
    { is: 'image', src: 'sjboss_bstx02_png', x: 2, y: -4, w: 76, h: 76, touch: false },
    { is: 'image', id: 'imgHead', x: 8, y: 2, w: 64, h: 62, touch: false },
    { ...small, id: 'lblName', x: 84, y: 8, color: COLOR.caption },
    { is: 'image', src: 'ghrw_bar_ac_png', ...bar, grid: [3, 2, 25, 20], touch: false },
    { is: 'image', id: 'imgBar', src: 'ghrw_bar_z_png', ...bar, grid: [5, 6, 17, 5], touch: false },
    { is: 'rect', id: 'spMask', ...bar },
    { ...small, text: '剩余怪物', x: 84, y: 49, size: 14 },
    { ...small, id: 'lblMonsterNum', text: '0', x: 150, y: 49, size: 14, color: COLOR.highlight },
    { ...small, id: 'lblAtt', text: '女神受到攻击!', x: 160, y: 8, size: 15, color: 0xff7a6a, visible: false },
    { ...effects, id: 'grpEff', x: 2, y: -4, w: 76, h: 76 },
    { is: 'ScaleButton', id: 'btnFight', skin: 'Button3Skin', label: '参战', right: 8, cy: 0, w: 82, h: 46, fontSize: 20 },
    { ...effects, id: 'grpBtnEff', right: 8, cy: 0, w: 82, h: 46 },
  ],
} as const satisfies SkinData;

/**
 * The countdown text is a first value with the width of a real one; the label has an id so that it
 * can be replaced. The button starts at 165 - 6 - 48 = 111, below the text at 84.
 */
export const GoddessGuardDieSkin = {
  w: 160,
  h: 165,
  kids: [
    { ...well, ...whole },
    { is: 'image', src: 'sjboss_icn_ysw_png', cx: 0, y: 2 },
    { ...onPicture, id: 'lblDieTime', text: '复活倒计时:10秒', size: 18, cx: 0, y: 84, color: COLOR.caption },
    { is: 'ScaleButton', id: 'btnDelCd', skin: 'Button1Skin', label: '立即复活', cx: 0, bottom: 6, w: 130, h: 48, fontSize: 20 },
  ],
} as const satisfies SkinData;

/**
 * The effect comes before the box and shares its middle closely: 0 + 75 against 24 + 50 = 74. The
 * box ends at 124, clear of the ground for the tip, which starts at 185 - 32 = 153.
 */
export const GoddessGuardExtraBonusSkin = {
  w: 200,
  h: 185,
  kids: [
    { ...effects, id: 'grpEff', cx: 0, y: 0, w: 150, h: 150 },
    { is: 'image', id: 'imgBox', src: 'swns_zdbg_icnbx01_png', cx: 0, y: 24, w: 110, h: 100 },
    { ...well, cx: 0, bottom: 0, w: 156, h: 32 },
    { ...onPicture, id: 'lblTip', size: 18, cx: 0, bottom: 6, color: COLOR.caption, touch: false },
  ],
} as const satisfies SkinData;

/**
 * A skin built from a picture, given to the button as an object where other buttons name a skin by
 * string.
 */
const chest = pictureOnly('yzbx_icn_bx_png');

/**
 * The score text repeats the x and width of the small plate behind it (4 and 78), which keeps it
 * centred there when the numbers grow. The red dot sits on the upper right corner of the chest,
 * whose right edge is at 8 + 68 = 76, and starts hidden.
 */
export const GoddessGuardTaskSkin = {
  w: 257,
  h: 92,
  kids: [
    // Narrower than the panel, so that the hero's title stays free.
    { ...well, w: 236, h: 92, touch: false },
    { is: 'ScaleButton', id: 'btnGetReward', skin: chest, x: 8, y: 6, w: 68, h: 60 },
    { ...small, id: 'lblRwd', x: 86, y: 10 },
    { ...small, text: '我的积分：', x: 86, y: 38 },
    { ...small, id: 'lblMyScore', text: '0', x: 166, y: 38 },
    { is: 'image', src: 'icn_djk_sld_png', x: 4, y: 66, w: 78, h: 22, grid: [31, 6, 11, 7], touch: false },
    { ...small, id: 'lblScore', text: '0/0', x: 4, y: 68, w: 78, align: 'center', size: 15 },
    { ...redDot, id: 'imgFlag', x: 62, y: 2, visible: false },
  ],
} as const satisfies SkinData;

/** Blessings that the hero holds. The panel grows with them. */
export const GoddessGuardBuffSkin = {
  w: 246,
  h: 129,
  kids: [
    { ...well, ...whole, touch: false },
    {
      is: 'scroller',
      id: 'scroller',
      x: 14,
      y: 24,
      w: 309,
      h: 115,
      scale: 0.7,
      horizontal: 'off',
      vertical: 'off',
      kids: [{ is: 'list', id: 'lstBuff', layout: 'tile', columns: 3, gap: [6, 0], touch: false, rowClass: 'GoddessGuardSelectRender' }],
    },
    { is: 'image', src: 'swns_txt_nszf_png', cx: 0, y: 2, w: 110, h: 24, touch: false },
    {
      is: 'group',
      id: 'btnSure',
      cx: 0,
      bottom: 0,
      w: 150,
      h: 22,
      touchKids: false,
      kids: [{ is: 'image', id: 'imgArrow', src: 'swns_icn_jt_png', x: 75, y: 11, ax: 14, ay: 8, w: 28, h: 16 }],
    },
  ],
} as const satisfies SkinData;

/**
 * Serves two lists, the panel of held blessings and the popup for choosing one, so its size
 * matters to both. In the panel three cells with gaps of 6 need 3 * 99 + 12 = 309, the scroller's
 * width before its scale of 0.7. Frame, icon and selection share a vertical middle of 43: 2 + 41,
 * 7 + 36 and -2 + 45. The selection starts hidden.
 */
export const GoddessGuardSelectRenderSkin = {
  w: 99,
  h: 115,
  kids: [
    { is: 'image', src: 'jw_icn_jndk_png', cx: 0, y: 2, w: 82, h: 82 },
    { is: 'image', id: 'imgIcon', cx: 0, y: 7, w: 72, h: 72 },
    { is: 'image', id: 'img_select', src: 'ns_panel_xz_png', cx: 0, y: -2, w: 92, h: 90, visible: false },
    { ...onPicture, id: 'lblName', size: 20, cx: 0, y: 88, color: COLOR.caption, multiline: false },
  ],
} as const satisfies SkinData;

/**
 * The scroller has a greatest width instead of a fixed one, so that a short row can stay centred.
 * Three blessings take 3 * 99 + 2 * 20 = 337 and fit in 400; four would take 456 and need
 * scrolling. Its height of 115 equals that of a cell, so a taller cell would be cut off.
 */
export const GoddessGuardSelectSkin = {
  w: 450,
  h: 330,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '女神祝福', w: 450, h: 330 },
    { ...value, text: '你收到了女神的祝福，请选择要获得的奖励', size: 18, cx: 0, y: 72 },
    {
      is: 'scroller',
      cx: 0,
      y: 108,
      maxW: 400,
      h: 115,
      vertical: 'off',
      kids: [{ is: 'list', id: 'lstBuff', layout: 'row', gap: 20, rowClass: 'GoddessGuardSelectRender' }],
    },
    { is: 'ScaleButton', id: 'btnSure', skin: 'Button3Skin', label: '确定', cx: 0, y: 236, w: 102, h: 40, fontSize: 18 },
    { ...value, text: '倒计时结束后随机选择一个', size: 16, color: COLOR.quiet, cx: 0, y: 286 },
  ],
} as const satisfies SkinData;

/**
 * The scroller is as wide as a row, 453, and leaves 14 at each side of the 481. The list sets no
 * gap, since each row draws its own dividing line. The notice for an empty list lies over the same
 * area.
 */
export const GoddessGuardBuffListSkin = {
  w: 481,
  h: 560,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'shns_title_ydztzl_png', w: 481, h: 560 },
    {
      is: 'scroller',
      x: 14,
      y: 62,
      w: 453,
      h: 474,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstBuff', layout: 'column', rowClass: 'GoddessGuardBuffListRender' }],
    },
    { ...value, id: 'lblNone', text: '还没有获得祝福', color: COLOR.quiet, cx: 0, cy: 20 },
  ],
} as const satisfies SkinData;

/**
 * The icon is inset by 5 in its frame: 10 + 5 = 15 and 6 + 5 = 11, with 72 left of 82. The level's
 * text of 1 is a starting value. The line at the bottom keeps 8 from both sides, as 8 + 437 + 8 =
 * 453.
 */
export const GoddessGuardBuffListRenderSkin = {
  w: 453,
  h: 95,
  kids: [
    { is: 'image', src: 'jw_icn_jndk_png', x: 10, y: 6, w: 82, h: 82 },
    { is: 'image', id: 'imgIcon', x: 15, y: 11, w: 72, h: 72 },
    { ...caption, text: '叠加等级：', x: 108, y: 16 },
    { ...value, id: 'lblLvl', text: '1', x: 208, y: 16, color: COLOR.highlight },
    { ...value, id: 'lblProp', x: 108, y: 50, w: 336, size: 18, color: COLOR.good },
    { is: 'rect', x: 8, bottom: 0, w: 437, h: 1, color: COLOR.caption, alpha: 0.25 },
  ],
} as const satisfies SkinData;

// ---- the boss ----

export const GoddessGuardBossSkin = {
  ...displaySize,
  kids: [
    {
      is: 'group',
      id: 'hpGrp',
      left: 0,
      right: 0,
      y: 200,
      h: 280,
      through: true,
      kids: [
        { is: 'BossHpBarView', id: 'bossBar', x: 8, y: 4 },
        { ...small, id: 'txtMyHurt', x: 270, y: 116 },
        { is: 'image', id: 'btnHurt', src: 'swns_btn_shph_png', right: 40, y: 40, w: 64, h: 64 },
        {
          is: 'group',
          id: 'hurtGroup',
          right: 6,
          y: 138,
          w: 208,
          h: 137,
          touch: false,
          touchKids: false,
          visible: false,
          kids: [
            { ...well, ...whole },
            { is: 'list', id: 'hurtList', x: 10, y: 10, w: 188, h: 117, layout: 'column', gap: 0, rowClass: 'GoddessGuardHurtRender' },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * As wide as hurtList, whose height of 117 holds five rows of 22 with 7 to spare. Names are
 * aligned right and end at 120, and values start at 128, so the columns meet at a steady gap of 8
 * whatever the length of a name that fits.
 */
export const GoddessGuardHurtRenderSkin = {
  w: 188,
  h: 22,
  kids: [
    { ...small, id: 'lblName', x: 0, w: 120, align: 'right', cy: 0 },
    { ...small, id: 'lblValue', x: 128, cy: 0, color: COLOR.highlight },
    { is: 'rect', left: 0, right: 0, bottom: 0, h: 1, color: COLOR.caption, alpha: 0.2 },
  ],
} as const satisfies SkinData;
