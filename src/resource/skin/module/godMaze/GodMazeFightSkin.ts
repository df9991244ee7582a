/*
 * Lays out the maze fight from start to end: the window before it, the display during it, the list
 * of active talents, and the panels for victory, defeat and the reward for a boss. The goddess
 * lists refer to 'GodMazeOutRender', so they look alike before and after the fight. Health bars
 * and damage numbers have starting values here, such as '100%' and '0', and code has to replace
 * them. Sizes in the panels are worked out against those rows, so a change to a row's height
 * affects several skins.
 */
import type { SkinData } from '#engine';
import { displaySize, fieldButton } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';
import { cover, nothing } from './parts.ts';

// ---- before the fight ----

export const GodMazeFightReadySkin = {
  w: 594,
  h: 640,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '迷宫挑战', ...whole },
    { ...well, x: 22, y: 84, w: 550, h: 128 },
    { is: 'MonsterFaceView', id: 'faceView', x: 44, y: 96, scale: 0.9 },
    { ...caption, id: 'lblName', size: 24, bold: true, x: 170, y: 112 },
    { ...value, id: 'lblCombat', size: 22, x: 170, y: 154 },
    { is: 'ScaleButton', id: 'btnBuff', skin: 'Button4Skin', label: '天赋状态', x: 400, y: 118, w: 150, h: 60 },
    { is: 'list', id: 'lstTeam', x: 22, y: 220, w: 550, layout: 'column', gap: 8, rowClass: 'GodMazeFightReadyRender' },
    { ...nothing('尚未保存上阵阵容'), y: 336, touch: false },
    { is: 'SkipBoxView', id: 'checkSkip', x: 40, y: 490 },
    { is: 'ScaleButton', id: 'btnTeam', skin: 'Button4Skin', label: '调整阵容', x: 110, y: 548, w: 154, h: 60 },
    { is: 'ScaleButton', id: 'btnFight', skin: 'Button1Skin', label: '开始挑战', x: 330, y: 548, w: 154, h: 60 },
  ],
} as const satisfies SkinData;

/**
 * Two rows fit the window before the fight: from y 220 they end at 345 and 478, above the skip box
 * at 490. The scroller grows with its content up to 456 and then scrolls. Four goddesses need 4 *
 * 88 + 3 * 23 = 421 and fit, while five need 532 and scroll. Its height of 122 is that of a
 * goddess row.
 */
export const GodMazeFightReadyRenderSkin = {
  w: 550,
  h: 125,
  kids: [
    { ...well, ...whole },
    { is: 'image', id: 'imgTeam', x: 10, cy: 0, w: 72, h: 40 },
    {
      is: 'scroller',
      x: 90,
      y: 2,
      maxW: 456,
      h: 122,
      vertical: 'off',
      kids: [{ is: 'list', id: 'lstGod', layout: 'row', gap: 23, rowClass: 'GodMazeOutRender' }],
    },
  ],
} as const satisfies SkinData;

/** A goddess of the other side. */
export const GodMazeEnemyOutRenderSkin = {
  w: 106,
  h: 150,
  kids: [
    { is: 'image', src: 'color_5_png', x: 1, y: 0, w: 104, h: 104 },
    { is: 'image', id: 'imgGod', x: 8, y: 6, scale: 0.6, touch: false },
    { is: 'image', id: 'imgType', x: 0, y: 0, w: 30, h: 30 },
    { is: 'image', id: 'imgPos', x: 70, y: 70, w: 32, h: 32 },
    {
      is: 'group',
      id: 'boxHp',
      x: 17,
      y: 112,
      w: 72,
      h: 18,
      kids: [
        { is: 'image', src: 'ghrw_bar_ac_png', grid: [3, 2, 25, 20], ...whole },
        { is: 'image', id: 'imgHp', src: 'ghrw_bar_z_png', grid: [5, 6, 17, 5], y: 1, w: 72, h: 16 },
        { ...onPicture, id: 'lblHp', text: '100%', size: 14, cx: 0, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;

// ---- during the fight ----

export const GodMazeFightSkin = {
  ...displaySize,
  kids: [
    { is: 'GodMazeHurtRender', id: 'hurtView', cx: 0, y: 150 },
    { is: 'list', id: 'lstHead', cx: 0, y: 194, layout: 'row', gap: 5, rowClass: 'GodMazeTeamHeadRender', touch: false },
    { ...fieldButton('btnBuff', 'nsmg_btn_tf_png', '状态'), x: 16, y: 440 },
  ],
} as const satisfies SkinData;

/**
 * The portrait is laid out at 142 and scaled by 0.6 to about 85, which fits the width of 86 and
 * ends just above the damage strip at y 88. 'boxDied' is the last kid of the scaled group, so its
 * cover lies over the portrait. It starts hidden and leaves the damage readable, because the strip
 * is outside that group.
 */
export const GodMazeTeamHeadRenderSkin = {
  w: 86,
  h: 112,
  kids: [
    {
      is: 'group',
      x: 0,
      y: 0,
      scale: 0.6,
      kids: [
        { is: 'image', id: 'imgBg', src: 'color_4_png', w: 142, h: 142 },
        { is: 'image', id: 'imgIcon', x: 7, y: 7, w: 128, h: 128 },
        { is: 'group', id: 'boxDied', w: 142, h: 142, visible: false, kids: [cover, { is: 'image', src: 'nsmg_txt_zw_png', cx: 0, cy: 0, w: 120, h: 50 }] },
      ],
    },
    {
      is: 'group',
      id: 'grpHurt',
      y: 88,
      w: 86,
      h: 24,
      kids: [
        { is: 'rect', color: 0x0f0a24, alpha: 0.7, ...whole },
        { is: 'image', id: 'imgAtk', src: 'nsmg_icn_gj_png', x: 2, y: 2, w: 24, h: 24, scale: 0.8 },
        { ...value, id: 'lblHurt', size: 16, x: 22, cy: 0, w: 62, align: 'center' },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The number stands at a fixed x of 158 and doesn't follow the label, so 'lblName' has 158 - 56 =
 * 102 for its text. A longer caption would run into the number. At y 150 in the fight display this
 * bar ends at 186, 8 above the row of portraits.
 */
export const GodMazeHurtRenderSkin = {
  w: 300,
  h: 36,
  kids: [
    { is: 'rect', color: 0x0f0a24, alpha: 0.6, ...whole },
    { is: 'image', src: 'nsmg_icn_gj_png', x: 20, cy: 0, w: 26, h: 26 },
    { ...caption, id: 'lblName', text: '我的伤害：', x: 56, cy: 0 },
    { ...value, id: 'lblHurt', text: '0', x: 158, cy: 0 },
  ],
} as const satisfies SkinData;

/**
 * The note from nothing() stands at y 340, inside the area of the list (y 108 to 640). It suits an
 * empty list, and showing it together with rows would put text on text.
 */
export const GodMazeFightBuffSkin = {
  w: 550,
  h: 669,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '状态列表', w: 550, h: 669 },
    { is: 'image', src: 'nsmg_txt_tfzt_png', cx: 0, y: 78, w: 160, h: 26 },
    {
      is: 'scroller',
      cx: 0,
      y: 108,
      w: 504,
      h: 532,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstBuff', layout: 'column', gap: 3, rowClass: 'FamilySLBuffRender' }],
    },
    { ...nothing('尚未获得迷宫天赋'), y: 340 },
  ],
} as const satisfies SkinData;

// ---- after the fight ----

const goddesses = { is: 'list', id: 'godMazeList', cx: 0, layout: 'row', gap: 4, rowClass: 'GodMazeOutRender' } as const;

/**
 * The row of goddesses is 122 high, so y 14 leaves 14 above and below it in the strip of 150. The
 * defeat panel keeps the same distance, with the strip at y 36 and the goddesses at y 50. Both use
 * the id 'godMazeList', so the same code can fill either.
 */
export const WinGodMazeSkin = {
  w: 580,
  h: 150,
  kids: [
    { is: 'image', src: 'js_bg_txdb_png', grid: [47, 10, 210, 61], ...whole },
    { ...goddesses, y: 14 },
  ],
} as const satisfies SkinData;

/**
 * The column is exactly full with both parts: 200 + 26 + 252 = 478. When 'grpMon' is taken out of
 * the layout, the lower part moves to (478 - 252) / 2 = 113 from the top. Keep the sum in step
 * when either part changes its height. The bar 'imgHp' starts full: its 314 is the 318 of the
 * ground less 2 at either end, and the label over both has the ground's width so that its text
 * stays centred on the whole bar.
 */
export const FailGodMazeSkin = {
  w: 572,
  h: 860,
  through: true,
  kids: [
    // Without the enemy, the goddesses stand in the middle.
    {
      is: 'group',
      cx: 0,
      y: 226,
      w: 572,
      h: 478,
      layout: 'column',
      gap: 26,
      align: 'center',
      valign: 'middle',
      through: true,
      kids: [
        {
          is: 'group',
          id: 'grpMon',
          w: 520,
          h: 200,
          kids: [
            { ...onPicture, text: '对手剩余生命', size: 20, color: COLOR.caption, cx: 0, y: 0 },
            { is: 'image', src: 'sjboss_bstx_png', x: 10, y: 46, w: 128, h: 128 },
            { is: 'image', id: 'imgBoss', x: 22, y: 58, w: 104, h: 104 },
            { ...onPicture, id: 'lblName', size: 24, color: COLOR.caption, x: 160, y: 52 },
            { is: 'image', src: '0yg_icn_zld_png', x: 150, y: 88, w: 330, h: 42 },
            {
              is: 'group',
              x: 160,
              y: 88,
              h: 40,
              layout: 'row',
              gap: 6,
              valign: 'middle',
              kids: [
                { is: 'image', src: 'ty_title_zl_png', w: 60, h: 30 },
                { is: 'bitmapLabel', id: 'fntCombat', font: '0yg_numb_fnt' },
              ],
            },
            { is: 'image', src: 'sjboss_bar_xt01_png', x: 160, y: 138, w: 318, h: 26 },
            { is: 'image', id: 'imgHp', src: 'sjboss_bar_xt02_png', x: 162, y: 140, w: 314, h: 22 },
            { ...onPicture, id: 'lblHp', size: 18, x: 160, y: 140, w: 318, align: 'center' },
          ],
        },
        {
          is: 'group',
          w: 572,
          h: 252,
          through: true,
          kids: [
            { ...onPicture, text: '女神剩余生命', size: 20, color: COLOR.caption, cx: 0, y: 0 },
            { is: 'image', src: 'js_bg_txdb_png', grid: [47, 10, 210, 61], x: 0, y: 36, w: 572, h: 150 },
            { ...goddesses, y: 50 },
            { ...onPicture, text: '泉水可以恢复生命，祭坛可以复活阵亡的女神', size: 20, cx: 0, y: 228 },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * 'group_eff' comes first, so an effect added to it stays behind the panel, and it takes no touch,
 * so it can't block the button. The title (y 10 to 74) and the button (y 310 to 370) both overlap
 * an edge of the panel, which runs from y 40 to 340. Move them along if the panel moves.
 */
export const GodMazeBossRwdSkin = {
  w: 640,
  h: 400,
  kids: [
    { is: 'group', id: 'group_eff', cx: 0, cy: 0, touch: false, touchKids: false },
    { is: 'image', src: 'nsmg_panel_jl_png', y: 40, w: 640, h: 300 },
    { is: 'image', src: 'nsmg_title_tp_png', cx: 0, y: 10, w: 300, h: 64 },
    { ...onPicture, text: '领取奖励，突破当前迷宫', size: 22, color: COLOR.caption, cx: 0, y: 92 },
    { is: 'list', id: 'list_reward', cx: 0, y: 140, layout: 'row', gap: 24, rowClass: 'GridTipsItemView' },
    { is: 'ScaleButton', id: 'btn_getReward', skin: 'Button1Skin', label: '领取奖励', cx: 0, y: 310, w: 160, h: 60 },
  ],
} as const satisfies SkinData;
