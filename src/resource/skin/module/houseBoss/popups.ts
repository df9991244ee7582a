/*
 * Layouts for the popups around the boss fight: buying strikes, inviting friends, helping friends,
 * previewing rewards and a message asking for help. The two friend popups are built alike: a
 * scroller with a list, and a hidden grpNo in the same area that code shows when the list has
 * nothing to offer. Fragments for buttons, reward lists and empty notices are spread in first, and
 * each popup then adds its ids, texts and places.
 */
import type { SkinData } from '#engine';
import { friendRow } from '#skin/common/players/friendRow';
import { COLOR } from '#skin/common/colors';
import { caption, value, well, whole } from '#skin/common/pieces';

/**
 * Spread it before other keys: btnGo relies on that to replace the size with 140 by 54.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', w: 154, h: 60 } as const;
/**
 * It has no id, since each user gives its own: lstRwd1 for the last strike, lstRwd in the ranking
 * rows.
 */
const rewards = { is: 'list', layout: 'row', gap: 8, rowClass: 'GridTipsItemView' } as const;

/** The purchase of strikes. */
export const WedBossQuickSkin = {
  w: 482,
  h: 470,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '快捷购买', ...whole },
    { ...well, x: 20, y: 62, w: 442, h: 130 },
    { is: 'GridItemView', id: 'itemView', x: 36, y: 78 },
    { ...value, id: 'lblName', x: 142, y: 78, size: 22, bold: true },
    { ...value, id: 'lblDes', x: 142, y: 110, w: 300, size: 18, wrap: true, lineSpacing: 4 },
    { ...caption, text: '拥有', x: 142, y: 160, size: 18 },
    { ...value, id: 'lblHave', x: 184, y: 160, size: 18 },
    { is: 'NumChooseView', id: 'numChoose', cx: 0, y: 216 },
    {
      is: 'group',
      cx: 0,
      y: 284,
      h: 32,
      layout: 'row',
      gap: 6,
      valign: 'middle',
      kids: [
        { ...caption, text: '花费' },
        { is: 'image', id: 'imgCost', w: 30, h: 30 },
        { ...value, id: 'lblCost', size: 22 },
      ],
    },
    { ...value, id: 'lblTimes', cx: 0, y: 330, size: 18 },
    { ...button, id: 'btnSure', label: '购买', cx: 0, bottom: 32 },
  ],
} as const satisfies SkinData;

/**
 * Both friend rows come from the same builder and differ in the word passed to it, so a change to
 * friendRow reaches both popups.
 */
export const WedYqRenderSkin = friendRow('邀请') satisfies SkinData;
export const WedXieZhuRenderSkin = friendRow('协助') satisfies SkinData;

/**
 * rowClass is left out on purpose of the spread: each popup adds its own, and without one the list
 * would not name a class for its rows.
 */
const friends = { is: 'list', id: 'list', layout: 'column', gap: 4, virtual: true } as const;
/**
 * Used as it is, without a spread, in both grpNo groups, so a change here moves the picture in
 * both popups.
 */
const nobody = { is: 'image', src: 'phb_panel_rw01_png', cx: 0, y: 0, scale: 0.7 } as const;
/**
 * At y 168 the line stays above btnAdd, which begins at 210 in the invitation popup.
 */
const note = { ...value, cx: 0, y: 168, color: COLOR.caption } as const;

/**
 * The scroller ends at 130 + 548 = 678. btnShare takes 60 above a margin of 28, so it starts at
 * 692 and leaves 14 between them. grpNo lies over the scroller and starts hidden. lblNo and
 * lblTips have no text here and need it from code.
 */
export const WedYaoQingSkin = {
  w: 555,
  h: 780,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'xwbs_title_yq_png', w: 555, h: 780 },
    { ...value, id: 'lblTips', x: 22, y: 84, w: 511, size: 18, align: 'center', wrap: true, lineSpacing: 4 },
    { is: 'scroller', id: 'scrol', x: 22, y: 130, w: 511, h: 548, horizontal: 'off', kids: [{ ...friends, rowClass: 'WedYqRender' }] },
    {
      is: 'group',
      id: 'grpNo',
      cx: 0,
      y: 240,
      w: 400,
      h: 280,
      visible: false,
      kids: [nobody, { ...note, id: 'lblNo' }, { ...button, id: 'btnAdd', label: '添加好友', cx: 0, y: 210 }],
    },
    { ...button, id: 'btnShare', label: '分享', cx: 0, bottom: 28 },
  ],
} as const satisfies SkinData;

/** The friends whose bosses are alive. */
export const WedXieZhuSkin = {
  w: 543,
  h: 720,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 543, h: 720 },
    { ...value, text: '快来帮助好友一起击杀boss吧！', cx: 0, y: 84 },
    { is: 'scroller', id: 'scrol', x: 16, y: 122, w: 511, h: 570, horizontal: 'off', kids: [{ ...friends, rowClass: 'WedXieZhuRender' }] },
    {
      is: 'group',
      id: 'grpNo',
      cx: 0,
      y: 250,
      w: 400,
      h: 200,
      visible: false,
      touch: false,
      kids: [nobody, { ...note, id: 'lblNo', text: '当前没有好友需要帮助哦' }],
    },
  ],
} as const satisfies SkinData;

/**
 * Returns a heading, a fixed caption and the remaining count on one line; the caller must spread
 * the tuple. From 360 to 440 there are 80 for the four characters of the caption, which take about
 * 72 at size 18.
 */
const counted = <const L extends string>(text: string, label: L, y: number) =>
  [
    { ...caption, text, x: 28, y, size: 22, bold: true },
    { ...caption, text: '剩余次数', x: 360, y, size: 18 },
    { ...value, id: label, x: 440, y, size: 18, color: COLOR.good },
  ] as const;

/**
 * The first reward block is a single fixed list, the second one scrolls. Its rows of 126 with a
 * gap of 4 take 386 for three, and four need 516, more than the 462 in view.
 */
export const WedBossRwdSkin = {
  w: 544,
  h: 780,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '奖励预览', w: 544, h: 780 },
    ...counted('最后一击奖励', 'lblFinalNum', 88),
    { ...well, x: 22, y: 118, w: 500, h: 128 },
    { ...rewards, id: 'lstRwd1', cx: 0, y: 126 },
    ...counted('伤害排行奖励', 'lblrankNum', 258),
    {
      is: 'scroller',
      x: 22,
      y: 290,
      w: 500,
      h: 462,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstRwd', layout: 'column', gap: 4, rowClass: 'WedBossRwdRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * The 500 width matches the scroller in the reward preview. The reward list starts at 120, which
 * leaves 380 for the items, and they stay in one line.
 */
export const WedBossRwdRenderSkin = {
  w: 500,
  h: 126,
  kids: [
    { is: 'image', id: 'imgBg', src: 'sx_jl_bg04_jpg', ...whole },
    { is: 'RankItemView', id: 'rankItem', x: 22, cy: 0 },
    { ...rewards, id: 'lstRwd', x: 120, y: 8 },
  ],
} as const satisfies SkinData;

/** A friend asks for help. */
export const WedBossMsgSkin = {
  w: 500,
  h: 190,
  kids: [
    { is: 'image', src: 'npcdh_bg_01_png', ...whole, grid: [41, 36, 3, 6] },
    { is: 'image', src: 'xwbs_panel_xyr_png', x: 14, bottom: 12, w: 110, h: 150, touch: false },
    { ...value, id: 'txtInfo', x: 136, y: 24, w: 340, h: 78, align: 'center', valign: 'middle', lineSpacing: 8, wrap: true },
    { ...button, id: 'btnGo', label: '前  往', x: 236, y: 116, w: 140, h: 54 },
  ],
} as const satisfies SkinData;
