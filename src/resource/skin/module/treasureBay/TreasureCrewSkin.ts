/*
 * Lays out the popups and rows for reserving a guild ship and looking at those who guard it, as
 * plain data with no logic. Each skin gives a size and a tree of `kids`; the parts with an `id`
 * are those that code outside can fill, switch or listen to, so renaming one breaks its user
 * without any change here. `as const` keeps ids and numbers as literal types, while `satisfies
 * SkinData` checks the shape without widening them. Spread pieces come first in an object, since a
 * key written later replaces the same key from the spread.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';
import { cellText, column, redDot } from './parts.ts';

/** A ship of the player's guild: the one of today, or one that can be reserved. */
export const TreasureEscortInfoSkin = {
  w: 258,
  h: 392,
  kids: [
    { is: 'image', src: 'common_bg_row_png', grid: [20, 20, 80, 60], ...whole },
    { is: 'image', id: 'imgIcon', src: 'boat1_png', cx: 0, y: 70, w: 216, h: 184 },
    { is: 'image', id: 'imgLvl', src: 'cbw_icn_1ji_png', x: 12, y: 12, w: 60, h: 32 },
    { is: 'image', id: 'imgState', src: 'cbw_bq_wcy_png', right: 10, y: 50 },
    {
      is: 'group',
      cx: 0,
      y: 268,
      w: 234,
      h: 34,
      touch: false,
      kids: [
        { ...well, ...whole },
        { is: 'RichTextField', id: 'lblTm', size: 18, cx: 0, cy: 0 },
      ],
    },
    { is: 'image', id: 'imgSelect', src: 'cbw_xz_png', grid: [20, 20, 80, 60], ...whole, touch: false },
    { is: 'ScaleButton', id: 'btnEscort', skin: 'Button2Skin', x: 50, y: 318, w: 159, h: 59 },
    { ...redDot, id: 'imgRed', x: 192, y: 312 },
  ],
} as const satisfies SkinData;

/**
 * Text style shared by the two count labels. Each adds its own `x` and a width of 258, the width
 * of a ship card, so that the centred text stands under the middle of its card.
 */
const count = { is: 'RichTextField', size: 20, align: 'center', y: 498 } as const;

/**
 * Two ship cards of 258 stand side by side: the first covers x 26 to 284, the second 296 to 554,
 * which leaves 26 free at both edges of the 580. `lblTips` at y 600 lies inside the band of
 * `boxInfo`, 572 to 648, and `lblNoShips` lies across the cards, so these texts and the parts they
 * cover need to be shown in turn and not together.
 */
export const TreasureReservationSkin = {
  w: 580,
  h: 680,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '预约商船', ...whole },
    { is: 'TreasureEscortInfoView', id: 'shipInfo0', x: 26, y: 88 },
    { is: 'TreasureEscortInfoView', id: 'shipInfo1', x: 296, y: 88 },
    { ...count, id: 'lblCount0', x: 26, w: 258, y: 538 },
    { ...count, id: 'lblCount1', x: 296, w: 258, y: 538 },
    {
      is: 'group',
      id: 'boxInfo',
      x: 26,
      y: 572,
      w: 528,
      h: 76,
      kids: [
        { ...well, ...whole },
        { ...value, id: 'lblPlayer', size: 18, x: 16, y: 12 },
        { is: 'RichTextField', id: 'lblNpc', size: 18, x: 16, y: 42 },
        { is: 'textLink', id: 'lblLink', text: '查看护送详情', size: 18, color: COLOR.good, x: 220, y: 12 },
        { ...caption, text: '雇佣守卫', size: 18, x: 374, y: 28 },
        { is: 'ScaleButton', id: 'btnAdd', skin: 'ButtonJiaSkin', x: 464, y: 16, w: 44, h: 44 },
      ],
    },
    { ...value, id: 'lblTips', text: '预约后将自动护送明日的商船，并可提前雇佣守卫', size: 18, color: COLOR.caption, cx: 0, y: 600 },
    { ...value, id: 'lblNoShips', text: '加入公会后才能预约商船', color: COLOR.quiet, cx: 0, cy: 20 },
  ],
} as const satisfies SkinData;

/** A defender of a ship. */
export const TreasureGuardsRenderSkin = {
  w: 102,
  h: 180,
  kids: [
    { is: 'DressfaceView', id: 'boxFace', cx: 0, y: 0, scale: 0.85 },
    {
      is: 'group',
      id: 'boxMonster',
      cx: 0,
      y: 0,
      w: 108,
      h: 108,
      scale: 0.85,
      kids: [
        { is: 'rect', id: 'imgMask', cx: 0, y: 10, w: 90, h: 84 },
        { is: 'image', src: 'main_icn_tx02_png', ...whole },
        { is: 'image', id: 'imgMonster', cx: 0, y: 8, w: 92, h: 88 },
      ],
    },
    { is: 'image', id: 'imgDead', src: 'gwgc_bq_yjs_png', cx: 0, y: 32, visible: false },
    { is: 'group', id: 'boxFight', x: 76, y: 12, touch: false, touchKids: false },
    { is: 'image', src: 'jdt_bg_01_png', cx: 0, y: 94, w: 101, h: 18 },
    { is: 'image', id: 'imgBar', src: 'bar_green_png', x: 2, y: 96, w: 97, h: 14 },
    { ...onPicture, id: 'lblValue', size: 14, cx: 0, y: 95 },
    { ...caption, id: 'lblName', size: 16, x: 0, y: 118, w: 102, align: 'center', multiline: false },
    { ...value, id: 'lblCombat', size: 15, x: -8, y: 142, w: 118, align: 'center', multiline: false },
  ],
} as const satisfies SkinData;

/**
 * Pairs of x and width, spread into `column` for the titles and into `cellText` for the rows, so
 * both stay aligned from one place. Each column begins where the last one ends: 12 + 220 = 232,
 * 232 + 120 = 352, and the last ends at 492 within a row of 504. Widening one means moving those
 * after it.
 */
const columns = { name: [12, 220], level: [232, 120], power: [352, 140] } as const;
/**
 * The y of 140 sets the titles inside the strip drawn from y 128 to 172.
 */
const head = { ...caption, y: 140 } as const;

/**
 * The title group and the scroller both begin at x 23, which is what lets the shared columns line
 * up; shift one and the other must follow. A row of 43 and a gap of 4 take 47, so the height of
 * 490 shows ten full rows and part of the next.
 */
export const TreasureEscortListSkin = {
  w: 550,
  h: 700,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'yysc_txt_yyscxq_png', ...whole },
    { ...value, id: 'lblPlayer', text: '公会人数：', x: 40, y: 92 },
    { is: 'RichTextField', id: 'lblNpc', text: '商船', x: 300, y: 92 },
    { ...well, x: 22, y: 128, w: 506, h: 44 },
    {
      is: 'group',
      x: 23,
      touch: false,
      kids: [
        { ...head, text: '名称', ...column(...columns.name) },
        { ...head, text: '等级', ...column(...columns.level) },
        { ...head, text: '战力', ...column(...columns.power) },
      ],
    },
    {
      is: 'scroller',
      x: 23,
      y: 178,
      w: 504,
      h: 490,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstPlayer', layout: 'column', gap: 4, rowClass: 'TreasureEscortRender', virtual: true }],
    },
    { ...value, id: 'lblEmpty', text: '还没有人护送这艘商船', color: COLOR.quiet, cx: 0, cy: 40 },
  ],
} as const satisfies SkinData;

/**
 * The width of 504 equals that of the scroller holding the rows. The text under the 战力 title has
 * the id `lblEscort`, so look for that id when filling the power column.
 */
export const TreasureEscortRenderSkin = {
  w: 504,
  h: 43,
  kids: [
    { is: 'image', id: 'imgBg', src: 'ph_pm_04_jpg', ...whole },
    { ...cellText(...columns.name), id: 'lblName' },
    { ...cellText(...columns.level), id: 'lblLevel' },
    { ...cellText(...columns.power), id: 'lblEscort' },
  ],
} as const satisfies SkinData;
