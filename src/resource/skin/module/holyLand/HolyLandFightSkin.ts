/*
 * Describes the views around a fight for a land: the choice before it, the clock during it, and
 * the results for time run out and for a win. Before the fight imgMonster and grpBoss share one
 * spot on the plate, so just one of them suits a given land. During it, the bar is 273 wide from x
 * 15, and the two time labels are centred on its thirds: lblTime1 at 82 + 24 = 15 + 91 = 106 and
 * lblTime0 at 173 + 24 = 15 + 182 = 197. Moving or widening the bar means moving both labels.
 */
import type { SkinData } from '#engine';
import { displaySize } from '#skin/common/battle/displays';
import { goOnButtons } from '#skin/common/battle/won';
import { COLOR } from '#skin/common/colors';
import { stepPurchase } from '#skin/common/costs/stepPurchase';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

/**
 * The common size and skin of the buttons; uses replace what differs, such as the skin of btnSweep
 * and btnChallenge or the width of btnGet. Before the fight the pair stands evenly: btnSweep
 * begins at 74, and btnChallenge ends at 312 + 160 = 472, which is 74 short of the view's 546.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', w: 160, h: 60 } as const;
/**
 * Leaves out the id, because several lists can stand in one view: listRwd0 and listRwd1 before the
 * fight, list0 and list1 during it. The gap of 14 suits cells of full size and stays for list and
 * list0; the other lists replace it by 6 or 8 to save room. Keys after the spread win, so a
 * replacement must follow it.
 */
const cells = { is: 'list', layout: 'row', gap: 14, rowClass: 'GridTipsItemView' } as const;

/** A land, before the fight. */
export const HolyLandSectionSkin = {
  w: 546,
  h: 671,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: ' ', ...whole },
    {
      is: 'group',
      cx: 0,
      y: 22,
      h: 40,
      layout: 'row',
      gap: 10,
      valign: 'middle',
      touch: false,
      kids: [
        { is: 'image', id: 'imgChapter', w: 260, h: 42 },
        { is: 'bitmapLabel', id: 'fntNum', font: 'srsj_txt_sz_fnt', text: '1-1' },
      ],
    },
    { ...well, x: 22, y: 84, w: 502, h: 196 },
    { is: 'image', id: 'imgMonster', src: 'srsj_icn_gw_png', x: 52, y: 100, w: 160, h: 160 },
    {
      is: 'group',
      id: 'grpBoss',
      x: 42,
      y: 92,
      w: 180,
      h: 180,
      kids: [
        { is: 'image', src: 'grbs_icn_txk_png', cx: 0, y: 4, w: 140, h: 140 },
        { is: 'image', id: 'imgBoss', cx: 0, y: 14, w: 118, h: 118 },
        { ...onPicture, id: 'lblBossName', cx: 0, y: 150, size: 22, color: COLOR.caption },
      ],
    },
    { is: 'HolyLandStarRender', id: 'star', x: 300, y: 98 },
    { ...caption, text: '推荐战力', x: 256, y: 156 },
    { is: 'bitmapLabel', id: 'showPower', font: 'combat_fnt', letterSpacing: -8, x: 346, y: 146 },
    { ...value, id: 'combat', x: 350, y: 190, size: 18, color: COLOR.quiet },
    { ...caption, text: '消耗点数', x: 256, y: 228 },
    { is: 'image', src: 'itemIcon_20_png', x: 346, y: 222, w: 32, h: 32 },
    { ...value, id: 'lblPoint', x: 384, y: 228, size: 22 },
    { ...well, x: 22, y: 292, w: 502, h: 160 },
    { ...caption, text: '通关奖励', cx: 0, y: 300 },
    {
      is: 'scroller',
      cx: 0,
      y: 330,
      maxW: 486,
      h: 116,
      vertical: 'off',
      kids: [
        {
          is: 'group',
          id: 'grpRwd',
          h: 116,
          layout: 'row',
          gap: 8,
          padding: [6, 6, 0, 6],
          kids: [
            { is: 'group', id: 'grpRwd0', kids: [{ ...cells, id: 'listRwd0', gap: 6, scale: 0.9 }] },
            { is: 'rect', id: 'imgLine', w: 2, h: 88, color: 0xfce09d, alpha: 0.5 },
            {
              is: 'group',
              id: 'grpRwd1',
              kids: [
                { ...cells, id: 'listRwd1', gap: 6, scale: 0.9 },
                { ...onPicture, text: '概率', size: 16, x: 4, y: 4, color: COLOR.time, touch: false },
              ],
            },
          ],
        },
      ],
    },
    {
      is: 'group',
      id: 'grpChallengeNum',
      cx: 0,
      y: 464,
      h: 40,
      layout: 'row',
      gap: 10,
      valign: 'middle',
      kids: [
        { ...value, id: 'lblCount' },
        { is: 'ScaleButton', id: 'btnBuyCount', skin: 'ButtonJiaSkin', w: 36, h: 36 },
      ],
    },
    { is: 'MaxLimitView', id: 'maxView', cx: 0, y: 518, w: 400, h: 32 },
    { ...button, id: 'btnSweep', skin: 'Button4Skin', label: '扫荡', x: 74, y: 579 },
    { ...button, id: 'btnChallenge', skin: 'Button1Skin', label: '挑战', x: 312, y: 579 },
  ],
} as const satisfies SkinData;

/**
 * Gives just the title; the layout comes from stepPurchase, so changes to the form itself belong
 * there and reach its other users too.
 */
export const HolyLandBuyPointSkin = stepPurchase('购买挑战点数');

/** The clock of a fight: the sooner it ends, the more stars. A boss has its bar above. */
export const HolyLandFieldSkin = {
  ...displaySize,
  kids: [
    {
      is: 'group',
      x: 8,
      y: 236,
      w: 304,
      h: 112,
      touch: false,
      touchKids: false,
      kids: [
        { ...well, ...whole },
        { is: 'HolyLandStarRender', id: 'star', x: 14, y: 8 },
        { ...onPicture, id: 'lblTime', right: 18, y: 16, size: 26, color: COLOR.time },
        { is: 'image', src: 'jw_bar_01_png', x: 12, y: 56, w: 280, h: 22, grid: [59, 16, 263, 2] },
        { is: 'image', id: 'imgBar', src: 'jw_bar_02_png', x: 15, y: 60, w: 273, h: 14, grid: [7, 5, 302, 3] },
        { ...onPicture, id: 'lblTime0', size: 16, x: 173, w: 48, y: 84, align: 'center' },
        { ...onPicture, id: 'lblTime1', size: 16, x: 82, w: 48, y: 84, align: 'center' },
      ],
    },
    {
      is: 'group',
      id: 'grpName',
      x: 320,
      y: 236,
      w: 312,
      h: 112,
      through: true,
      kids: [
        { ...well, ...whole },
        { ...caption, id: 'lblName', x: 12, y: 8, size: 18 },
        { ...cells, id: 'list0', x: 12, y: 34, scale: 0.66 },
        {
          is: 'group',
          id: 'grpRandom',
          x: 82,
          y: 34,
          w: 220,
          h: 72,
          kids: [
            { is: 'rect', x: 0, y: 4, w: 2, h: 54, color: 0xfce09d, alpha: 0.5 },
            { ...cells, id: 'list1', x: 10, y: 0, gap: 8, scale: 0.66 },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/** The result of a fight whose time ran out. */
export const HolyLandRandomResultSkin = {
  w: 482,
  h: 410,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '时间到', ...whole },
    { ...value, id: 'lblDesc', x: 30, y: 76, w: 422, align: 'center', lineSpacing: 8, wrap: true },
    { ...well, x: 22, y: 156, w: 438, h: 134 },
    { ...cells, id: 'list', cx: 0, y: 168 },
    { ...value, id: 'lblNone', text: '这次没有收获', cx: 0, y: 212, color: COLOR.quiet },
    { ...button, id: 'btnSure', label: '确定', cx: 0, y: 318 },
  ],
} as const satisfies SkinData;

/**
 * Has no x, so that a star and the dark one below it can be given the same place. Both pictures
 * must keep the same size and y, or the lower one would show at the edges of the upper.
 */
const star = { is: 'image', src: 'zb_icn_star_01_png', y: 0, w: 56, h: 56 } as const;
/**
 * Taken from star so that size and y can't drift apart; the new src stands after the spread to win
 * over the first. These stars get no id, since they stay as they are whatever the result.
 */
const dark = { ...star, src: 'zb_icn_star_02_png' } as const;
/**
 * The three dark stars come first and the ones with ids lie exactly over them, so hiding imgStar2
 * uncovers the dark star at 318 and shows two stars of three. They are 56 wide in steps of 66,
 * which leaves gaps of 10, and the row from 186 to 374 is centred in 560. grpCounts lays out its
 * kids in a row, the points won back or left beside the txtTopCount text. btnGet starts hidden
 * beside the shared goOnButtons and needs code to show it.
 */
export const WinHolyLandSkin = {
  w: 560,
  h: 96,
  kids: [
    { ...dark, x: 186 },
    { ...dark, x: 252 },
    { ...dark, x: 318 },
    { ...star, id: 'imgStar0', x: 186 },
    { ...star, id: 'imgStar1', x: 252 },
    { ...star, id: 'imgStar2', x: 318 },
    {
      is: 'group',
      id: 'grpCounts',
      cx: 0,
      y: 64,
      h: 30,
      layout: 'row',
      gap: 30,
      valign: 'middle',
      kids: [
        {
          is: 'group',
          id: 'grpHolySd',
          h: 30,
          layout: 'row',
          gap: 4,
          valign: 'middle',
          kids: [
            { is: 'image', src: 'itemIcon_20_png', w: 28, h: 28 },
            { ...caption, text: '挑战点数' },
            { ...value, id: 'lblCount' },
          ],
        },
        { is: 'group', id: 'btn_topNum', h: 30, layout: 'row', valign: 'middle', kids: [{ ...value, id: 'txtTopCount' }] },
      ],
    },
    goOnButtons,
    { ...button, id: 'btnGet', label: '领取', cx: 0, w: 154, fontSize: 24, visible: false },
  ],
} as const satisfies SkinData;
