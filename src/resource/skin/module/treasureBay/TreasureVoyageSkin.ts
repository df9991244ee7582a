/*
 * Lays out the popup about a voyage, with the ship, its rewards, its log and its guards from top
 * to bottom, then the rows of that log and the popup for buying plunders. Positions are mostly
 * fixed numbers, so making one block higher means moving the blocks below it. `lblNoMsg` lies at y
 * 480 inside the log's area of 436 to 552 and must be hidden when there are entries. The log
 * scrolls up and down, the guards sideways. In the buying popup the cost is a centred row without
 * a fixed width, so caption, icon and amount can stay together as the number grows.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, value, well, whole } from '#skin/common/pieces';

/**
 * The lines begin at x 246, just right of the ship picture that ends at 32 + 206 = 238, and end at
 * 516, inside the panel's edge at 528. Their y values go up by 32, from 96 to 192, and `lblTm`
 * continues the step at 224.
 */
const line = { is: 'RichTextField', size: 19, x: 246, w: 270 } as const;
/**
 * Keeps the guild's and the player's reward at the same height and scale; they differ in id and x.
 * The y of 324 puts them between the headings at 296 and 404.
 */
const cell = { is: 'GridTipsItemView', scale: 0.72, y: 324 } as const;

/** How the player's ship does, or how its voyage has ended. */
export const TreasureBayEndSkin = {
  w: 550,
  h: 860,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'cbw_title_scxx_png', ...whole },
    { ...well, x: 22, y: 84, w: 506, h: 206 },
    { is: 'image', id: 'imgIcon', src: 'boat1_png', x: 32, y: 96, w: 206, h: 176 },
    { ...line, id: 'lblName', y: 96 },
    { ...line, id: 'lblCount', y: 128 },
    { ...line, id: 'lblFail', y: 160 },
    { ...line, id: 'lblEscort', y: 192 },
    { ...value, id: 'lblTm', size: 18, x: 246, y: 224, w: 274, color: COLOR.time, lineSpacing: 4 },
    { is: 'PropTitleView', title: '航行奖励', w: 506, x: 22, y: 296 },
    { ...caption, text: '公会奖励', size: 18, x: 60, y: 348 },
    { ...cell, id: 'guildRwd', x: 150 },
    { ...caption, text: '个人奖励', size: 18, x: 300, y: 348 },
    { ...cell, id: 'personalRwd', x: 390 },
    { is: 'PropTitleView', title: '航行记录', w: 506, x: 22, y: 404 },
    {
      is: 'scroller',
      x: 24,
      y: 436,
      w: 502,
      h: 116,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstMsg', layout: 'column', gap: 0, rowClass: 'TreasureEndRender' }],
    },
    { ...value, id: 'lblNoMsg', text: '一路风平浪静', size: 18, color: COLOR.quiet, cx: 0, y: 480 },
    { is: 'PropTitleView', title: '护送队伍', w: 506, x: 22, y: 560 },
    { ...value, id: 'lblGuard', size: 18, right: 40, y: 562 },
    {
      is: 'scroller',
      x: 26,
      y: 592,
      w: 498,
      h: 172,
      vertical: 'off',
      kids: [{ is: 'group', kids: [{ is: 'list', id: 'lstPlayer', layout: 'row', gap: 18, padding: [2, 8, 0, 8], rowClass: 'TreasureGuardsRender' }] }],
    },
    { is: 'ScaleButton', id: 'btnSure', skin: 'Button3Skin', label: '确定', cx: 0, bottom: 28, w: 154, h: 60 },
  ],
} as const satisfies SkinData;

/**
 * Only a least height is set, since `lblDesc` wraps at 396 and a long message makes the row
 * higher.
 */
export const TreasureEndRenderSkin = {
  w: 502,
  minH: 29,
  kids: [
    { ...caption, id: 'lblTm', size: 16, x: 10, y: 5 },
    { is: 'RichTextField', id: 'lblDesc', size: 17, x: 96, y: 4, w: 396, wrap: true, lineSpacing: 8 },
  ],
} as const satisfies SkinData;

/** Buying plunders. */
export const TreasureBayQuickSkin = {
  w: 510,
  h: 480,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '购买掠夺次数', ...whole },
    { ...well, x: 22, y: 72, w: 466, h: 126 },
    { is: 'GridItemView', id: 'itemView', x: 40, y: 84 },
    { is: 'RichTextField', id: 'lblName', size: 22, x: 152, y: 86 },
    { is: 'RichTextField', id: 'lblDesc', size: 18, x: 152, y: 120, w: 320, wrap: true, lineSpacing: 4 },
    { ...caption, text: '拥有掠夺令：', size: 18, x: 152, y: 168 },
    { ...value, id: 'lblCount', size: 18, x: 262, y: 168 },
    { is: 'NumChooseView', id: 'numChoose', cx: 0, y: 222 },
    {
      is: 'group',
      cx: 0,
      y: 284,
      h: 36,
      layout: 'row',
      valign: 'middle',
      gap: 6,
      kids: [
        { ...caption, text: '花费：' },
        { is: 'image', id: 'imgCost', src: 'itemIcon_1_png', w: 34, h: 34 },
        { ...value, id: 'lblCost', size: 22 },
      ],
    },
    { ...value, id: 'lblBuyCount', size: 18, cx: 0, y: 336 },
    { is: 'ScaleButton', id: 'btnSure', skin: 'Button3Skin', label: '购买', cx: 0, bottom: 32, w: 154, h: 60 },
  ],
} as const satisfies SkinData;
