/*
 * Describes a trial that is climbed level by level: the page with four level cells, the cell
 * itself, the daily reward popup, the reward panel after a boss, a check box and a ranking row.
 * The page embeds the cell, the check box and the panel by class name and repeats none of their
 * contents, so the sizes given there have to agree with the skins further down. Parts that share a
 * place, such as a button and the text that replaces it, are told apart by id and switched by
 * code.
 */
import type { SkinData } from '#engine';
import { fieldButton } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

/**
 * The default button of the page, the daily popup and the boss reward. btnFight overrides the skin
 * after the spread and keeps the size.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', w: 160, h: 60 } as const;
/**
 * The size of a level cell before scaling, equal to that of GodShiLianItemSkin. A scale of 0.72
 * shows it at about 187 by 197, and 0.82 at about 213 by 225.
 */
const cell = { is: 'GodShiLianItemView', w: 260, h: 274 } as const;

/**
 * The cells are listed from level3 to level0, so the nearer ones are drawn over the farther ones,
 * and the y values grow from 0 to 368 in the same order. btnFight covers 26 to 86 from the bottom
 * and lblTop starts at 40, so one stands in for the other. Three ranking rows of 35 take 105,
 * which with the 8 above them fit into the 118 of grpRank; a fourth would run out of it. breakView
 * comes last and hidden, so that it lies over everything else once it is shown.
 */
export const GodShiLianSkin = {
  w: 640,
  h: 847,
  kids: [
    { is: 'image', src: 'yzsl_bg_jpg', ...whole, touch: false },
    {
      is: 'group',
      cy: 14,
      w: 640,
      h: 600,
      through: true,
      kids: [
        { ...cell, id: 'level3', x: 70, y: 0, scale: 0.72 },
        { ...cell, id: 'level2', x: 360, y: 122, scale: 0.82 },
        { ...cell, id: 'level1', x: 36, y: 214 },
        { ...cell, id: 'level0', x: 366, y: 368, scale: 0.82 },
      ],
    },
    {
      is: 'group',
      id: 'grpRank',
      right: 8,
      y: 140,
      w: 272,
      h: 118,
      kids: [
        { ...well, ...whole },
        { is: 'list', id: 'list_rank', x: 8, y: 8, layout: 'column', gap: 0, rowClass: 'GodShiLianRankRender2' },
      ],
    },
    { ...fieldButton('btnDay', 'gxnhd_btn_mrjl_png', '每日奖励'), x: 24, bottom: 22 },
    { ...button, id: 'btnFight', skin: 'Button1Skin', label: '挑战', cx: 0, bottom: 26 },
    { ...onPicture, id: 'lblTop', text: '已通过全部关卡', size: 26, color: COLOR.caption, cx: 0, bottom: 40 },
    { is: 'GodShiLianCheckView', id: 'fastView', right: 6, bottom: 26 },
    { is: 'GodShiLianBreakView', id: 'breakView', cx: 0, cy: 40, visible: false },
  ],
} as const satisfies SkinData;

/** The figure's position is that of its feet. */
const figure = { is: 'RewardFigure', w: 230, h: 215, ax: 115, ay: 203 } as const;

/** A level with its defenders. */
export const GodShiLianItemSkin = {
  w: 260,
  h: 274,
  touch: false,
  touchKids: false,
  kids: [
    { is: 'image', id: 'img_di', src: 'yzsl_panel_bossdz_png', x: 5, y: 132, w: 250, h: 250, scaleY: 0.44 },
    { is: 'image', id: 'img_txtBg', src: 'yzsl_g_png', cx: 0, y: 214, w: 240, h: 46 },
    { is: 'group', id: 'comp_eff', x: 130, y: 190 },
    { ...figure, id: 'comp_boss1', x: 62, y: 176 },
    { ...figure, id: 'comp_boss2', x: 198, y: 176 },
    { ...figure, id: 'comp_boss0', x: 130, y: 206 },
    { is: 'image', src: 'yzsl_panel_mzbg_png', cx: 0, y: 218, w: 150, h: 36 },
    { ...onPicture, id: 'lbl_name', text: '100关', cx: 0, y: 225, size: 22, bold: true, color: COLOR.caption },
    { is: 'image', id: 'img_fail', src: 'yzsl_icn_yjb_png', cx: 0, y: 110, w: 110, h: 60 },
    { is: 'image', id: 'img_boss', src: 'yzsl_icn_sxjl_png', x: 6, y: 40, w: 70, h: 40 },
    {
      is: 'group',
      id: 'group_recomendFight',
      cx: 0,
      y: 4,
      w: 230,
      h: 38,
      kids: [
        { is: 'image', src: 'xs_bg_zl_png', ...whole },
        { is: 'image', src: 'yzsl_txt_tjzl_png', x: 14, cy: 0, w: 96, h: 26 },
        { ...onPicture, id: 'lblCombat', x: 118, cy: 0, size: 22, bold: true },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * group_hasGet and btnGet have the same y, 342, and the same height, so the button and the text
 * are two states of one place. The scroller, 80 to 312, stays inside the well, 66 to 322, and
 * scrolls up and down when four columns need more room.
 */
export const GodShiLianDaySkin = {
  w: 545,
  h: 439,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'gxnhd_title_gxnhd_png', ...whole },
    { ...well, x: 22, y: 66, w: 501, h: 256 },
    {
      is: 'scroller',
      x: 50,
      y: 80,
      w: 445,
      h: 232,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'tile', columns: 4, gap: [25, 13], padding: [4, 2, 20, 2], rowClass: 'GridTipsItemView' }],
    },
    {
      is: 'group',
      id: 'group_hasGet',
      cx: 0,
      y: 342,
      w: 300,
      h: 60,
      kids: [{ ...value, id: 'lblGet', text: '可领取', size: 24, cx: 0, cy: 0, color: COLOR.highlight }],
    },
    { ...button, id: 'btnGet', label: '领取', cx: 0, y: 342 },
  ],
} as const satisfies SkinData;

/** The reward for a boss, before the trial goes on. */
export const GodShiLianBreakSkin = {
  w: 640,
  h: 399,
  kids: [
    { is: 'image', src: 'sb_bg_sb2_png', x: 40, y: 0, w: 560, h: 399, grid: [60, 60, 291, 170] },
    { is: 'group', id: 'group_eff', x: 320, y: 60, touch: false, touchKids: false },
    { is: 'image', src: 'yzsl_txt_tpjl_png', cx: 0, y: 34, w: 220, h: 48 },
    { ...value, text: '突破后可继续挑战更高关卡', cx: 0, y: 100, size: 22 },
    { is: 'list', id: 'list_reward', layout: 'row', gap: 12, cx: 0, y: 148, rowClass: 'GridTipsItemView' },
    { ...button, id: 'btn_getReward', label: '领取奖励', cx: 0, y: 300 },
  ],
} as const satisfies SkinData;

/**
 * The page puts this 6 from its right edge, from x 434 to 634, which keeps it clear of the centred
 * fight button that ends at 400. A wider box would have to respect that gap.
 */
export const GodShiLianCheckSkin = {
  w: 200,
  h: 60,
  kids: [
    { is: 'checkBox', id: 'btnCheck', skin: 'CheckBox1Skin', label: '开启快速挑战', x: 0, y: 0 },
    { ...onPicture, text: '(挑战成功不再弹窗)', size: 16, x: 4, y: 38 },
  ],
} as const satisfies SkinData;

/**
 * The name is placed from the left and the level from the right, so a longer number grows towards
 * the name and not out of the row. The 256 leaves 8 on both sides in grpRank.
 */
export const GodShiLianRankRender2Skin = {
  w: 256,
  h: 35,
  kids: [
    { is: 'RankItemView', id: 'rankItem', x: 0, y: 1, scale: 0.55 },
    { ...value, id: 'lbl_name', text: '勇者名字六字', x: 44, cy: 0, size: 18 },
    { ...caption, id: 'lbl_level', text: '0000关', right: 4, cy: 0, size: 18 },
  ],
} as const satisfies SkinData;
