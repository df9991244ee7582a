/*
 * Describes the challenge board: a full-screen page, its opponent row and portrait, the panel that
 * replaces the page once the challenge has ended, the ranking popup with its row, and the score
 * lines of a win. The page stacks full-size layers and anchors its list to top and bottom, so it
 * adapts to the screen height. Several elements share one place, and the view picks which of them
 * shows.
 */
import type { SkinData } from '#engine';
import { fieldButton } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { doubleBox, items } from './parts.ts';

/**
 * Fills its parent, so layers built from it overlap exactly. `id` and `kids` are added after the
 * spread.
 */
const layer = { is: 'group', ...whole, through: true } as const;

/**
 * The left column shares one centre line: the figure is centred at 4 + 140 = 144, the name panel
 * at 24 + 120 = 144, and `cx: -176` gives 320 - 176 = 144. The opponent list has no `h`; at the
 * nominal height it gets 1280 - 142 - 190 = 948. Its `bottom: 190` clears `group_bottom`, whose
 * top edge is 76 + 106 = 182 above the screen's bottom. `closedView` covers everything and starts
 * hidden.
 */
export const XuanShangSkin = {
  w: 640,
  h: 1280,
  kids: [
    { ...layer, id: 'group_top', kids: [{ is: 'image', src: 'xs_bg_field_jpg', ...whole }] },
    {
      ...layer,
      id: 'group_bg',
      kids: [
        { is: 'RewardFigure', id: 'imgRole', x: 4, cy: -50, w: 280, h: 280 },
        { is: 'image', id: 'imgNobility', x: 60, cy: -200, w: 36, h: 36 },
        { ...onPicture, id: 'lblNobility', x: 102, cy: -200 },
        { ...well, id: 'imgName', x: 24, cy: 152, w: 240, h: 108 },
        { ...caption, id: 'lblName', size: 22, cx: -176, cy: 120 },
        { ...caption, id: 'lblCombat', cx: -176, cy: 152 },
        { ...caption, id: 'lblPk', cx: -176, cy: 182 },
        { ...fieldButton('btnExplain', 'pvp_btn_gz_png', '规则'), x: 14, y: 140 },
        {
          is: 'scroller',
          x: 290,
          w: 338,
          top: 142,
          bottom: 190,
          horizontal: 'off',
          kids: [{ is: 'list', id: 'lstEnemy', layout: 'column', gap: 8, rowClass: 'XSRender' }],
        },
        { ...well, x: 5, bottom: 8, w: 630, h: 62 },
        { ...doubleBox, x: 30, bottom: 22 },
        { is: 'SkipBoxView', id: 'checkSkip', x: 246, bottom: 16 },
        { is: 'AssistantLinkView', right: 30, bottom: 16 },
      ],
    },
    {
      is: 'group',
      id: 'group_bottom',
      x: 5,
      bottom: 76,
      w: 630,
      h: 106,
      kids: [
        { ...well, id: 'img_lbg', ...whole },
        { is: 'image', id: 'imgIcon', src: 'btn_fun_106_png', x: 16, cy: 0, w: 72, h: 72 },
        { ...caption, id: 'lblRank', x: 100, y: 14 },
        { ...value, id: 'lblRwd', text: '排名奖励每日5点邮件发送', size: 18, x: 100, y: 44 },
        { ...value, id: 'lblLeftTm', size: 18, x: 100, y: 72, color: COLOR.time },
        { ...fieldButton('btnlist', 'tt_btn_dwjl_png', '排名奖励'), right: 100, cy: 0 },
        { ...fieldButton('btnLink', 'pvp_btn_rz_png', '日志'), right: 16, cy: 0 },
      ],
    },
    {
      ...layer,
      id: 'boxDesc',
      kids: [{ is: 'group', id: 'boxCloseTm', x: 92, y: 160, kids: [{ ...onPicture, id: 'lblCloseTm', size: 18, color: COLOR.time }] }],
    },
    { is: 'XuanShangKuaFuPreView', id: 'closedView', ...whole, visible: false },
  ],
} as const satisfies SkinData;

/**
 * One slot for both row buttons: in the 338 by 136 row it spans 206 to 326 across and 76 to 124
 * down.
 */
const act = { is: 'ScaleButton', fontSize: 20, right: 12, bottom: 12, w: 120, h: 48 } as const;

/**
 * `boxFight` and `boxSearch` are alternatives filling the same row, and neither starts hidden. The
 * view must show one and hide the other, or their labels and buttons overlap.
 */
export const XSRenderSkin = {
  w: 338,
  h: 136,
  kids: [
    { ...rowGround, id: 'img_bg' },
    { is: 'XSfaceView', id: 'faceView', x: 10, cy: 0 },
    {
      ...layer,
      id: 'boxFight',
      kids: [
        { ...caption, id: 'lblName', size: 22, x: 120, y: 14 },
        { ...caption, text: '战力', size: 18, x: 120, y: 46 },
        { ...value, id: 'lblCombat', size: 18, x: 164, y: 46 },
        { ...act, id: 'btnFight', skin: 'Button1Skin', label: '挑战' },
      ],
    },
    {
      ...layer,
      id: 'boxSearch',
      kids: [
        { ...value, id: 'lblTm', x: 120, y: 16, color: COLOR.time },
        { ...value, text: '遇到下一位对手', size: 18, x: 120, y: 46 },
        { ...act, id: 'btnSearch', skin: 'Button4Skin', label: '立即寻找' },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The unknown-face group shows at first and `imgIcon` starts hidden. The frame `img_kuang` comes
 * last so that it lies over whichever is visible.
 */
export const XSfaceSkin = {
  w: 100,
  h: 100,
  kids: [
    {
      is: 'group',
      id: 'boxWtx',
      cx: 0,
      cy: 0,
      kids: [
        { is: 'image', id: 'imgwtx', src: 'xs_btn_wtx_png', w: 86, h: 86 },
        { is: 'rect', id: 'boxMask', w: 86, h: 86 },
      ],
    },
    { is: 'image', id: 'imgIcon', src: 'main_tx_1_png', cx: 0, cy: 1, visible: false },
    { is: 'image', id: 'img_kuang', src: 'main_icn_tx_png', cx: 0, cy: 0 },
  ],
} as const satisfies SkinData;

/**
 * The upper picture keeps its 256 height, while the lower one is pinned to `top: 256` and `bottom:
 * 0` and takes up the remaining height, 844 at nominal size. Changing one 256 without the other
 * opens a gap or an overlap.
 */
export const XuanShangKuaFuPreSkin = {
  w: 640,
  h: 1100,
  kids: [
    { is: 'image', src: 'jjc_bg_1_1_jpg', y: 0, w: 640, h: 256 },
    { is: 'image', src: 'jjc_bg_1_jpg', top: 256, bottom: 0, w: 640 },
    { ...well, cx: 0, cy: 20, w: 520, h: 250 },
    { ...value, text: '挑战已结束，相关奖励已通过邮件发送', size: 24, cx: 0, cy: -56 },
    { ...caption, text: '跨服战场已拉开帷幕', size: 28, cx: 0, cy: -4 },
    { is: 'ScaleButton', id: 'btnLink', skin: 'Button1Skin', label: '立即前往', fontSize: 24, cx: 0, cy: 80, w: 170, h: 60 },
  ],
} as const satisfies SkinData;

/**
 * The row layout places picture and value side by side, so the value moves along with the
 * picture's width. Only `x` differs between the two uses.
 */
const fact = { is: 'group', y: 586, layout: 'row', gap: 10, valign: 'middle' } as const;

export const XSRankSkin = {
  w: 547,
  h: 700,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '排名奖励', w: 550, h: 700 },
    {
      is: 'scroller',
      x: 22,
      y: 84,
      w: 504,
      h: 483,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstRank', layout: 'column', gap: 4, rowClass: 'XSRankRender' }],
    },
    {
      ...fact,
      x: 40,
      kids: [
        { is: 'image', src: 'ph_txt_wdpm_png' },
        { ...value, id: 'lblRank', text: '未上报', size: 24 },
      ],
    },
    {
      ...fact,
      x: 296,
      kids: [
        { is: 'image', src: 'xsph_txt_dqpkz_png' },
        { ...value, id: 'lblValue', text: '100', size: 24 },
      ],
    },
    { ...caption, text: '挑战排名奖励每日5点邮件发送', cx: 0, bottom: 38 },
  ],
} as const satisfies SkinData;

/**
 * `imgBg` fills the row at whatever size the row has, and the reward list is shrunk to 0.7 to fit
 * the 83 height.
 */
export const XSRankRenderSkin = {
  w: 503,
  h: 83,
  kids: [
    { is: 'image', id: 'imgBg', src: 'phb_bg_pw4_png', ...whole },
    { is: 'RankItemView', id: 'rankItem', x: 24, cy: 0 },
    { ...value, id: 'lblRank', text: '挑战', size: 22, x: 116, cy: 0, color: COLOR.time },
    { ...items, id: 'lstItem', x: 240, y: 3, gap: 28, scale: 0.7 },
  ],
} as const satisfies SkinData;

/**
 * The fixed 90 width with centred text keeps numbers of different length in place beside the
 * arrow.
 */
const score = { ...onPicture, size: 24, w: 90, align: 'center' } as const;
/**
 * Sits between the old and new numbers: 200 to 290, arrow 296 to 326, then 332 to 422, with 6 on
 * either side. It has no `id`, so only the second copy, which adds `imgArrow`, can be addressed.
 */
const arrow = { is: 'image', src: 'pvp_icn_jiantou_png', x: 296, w: 30, h: 26 } as const;

export const WinWildSkin = {
  w: 560,
  h: 72,
  kids: [
    { ...caption, text: '积分：', size: 24, x: 126 },
    { ...score, id: 'lblOldPk', x: 200 },
    arrow,
    { ...score, id: 'lblNewPk', x: 332, color: COLOR.time },
    { ...caption, text: '排行：', size: 24, x: 126, y: 42 },
    { ...score, id: 'lblOldRank', x: 200, y: 42 },
    { ...arrow, id: 'imgArrow', y: 42 },
    { ...score, id: 'lblNewRank', x: 332, y: 42, color: COLOR.time },
    { ...onPicture, id: 'txtDouble', text: 'x2', size: 28, color: COLOR.time, x: 456, cy: 0 },
  ],
} as const satisfies SkinData;
