/*
 * Describes the maze's shop, talent, ranking and recharge pages as plain data trees, each with a
 * row or card layout beside it. A page names the class of its rows in `rowClass`, and the ids mark
 * the nodes that differ from one state or entry to the next. Shared pieces are spread first and a
 * node's own keys follow, so the later key wins when both set the same one. Widths of tiled lists
 * are exact sums: four talent cards of 236 with three gaps of 6 make 962, which the scale of 0.64
 * brings to about 616 on a page of 640.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, unlitDot, value, well, whole } from '#skin/common/pieces';
import { nothing } from './parts.ts';

// ---- the shop ----

export const GodMazeShopSkin = {
  w: 640,
  h: 1028,
  kids: [
    { is: 'image', src: 'nsmg_bg_sd_jpg', ...whole },
    { ...well, x: 10, top: 244, w: 620, bottom: 4 },
    {
      is: 'group',
      x: 24,
      y: 196,
      w: 592,
      h: 44,
      kids: [
        { is: 'rect', color: 0x0f0a24, alpha: 0.6, ...whole },
        { is: 'image', id: 'imgCost', src: 'itemIcon_88_png', x: 12, cy: 0, w: 35, h: 35 },
        { ...value, id: 'lblCount', size: 22, x: 56, cy: 0 },
        { ...value, id: 'lblTm', right: 14, cy: 0 },
      ],
    },
    {
      is: 'scroller',
      x: 10,
      top: 253,
      w: 620,
      bottom: 10,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstShop', layout: 'tile', columns: 2, gap: [10, 6], padding: [0, 3, 0, 3], rowClass: 'GodMazeShopRender', virtual: true }],
    },
  ],
} as const satisfies SkinData;

/**
 * Two of these rows fill the shop's list exactly: 2 × 302 plus the gap of 10 plus 3 of padding on
 * either side is 620, the width of the scroller, so a wider row needs a new gap or padding.
 * `boxLimit` starts hidden and covers y 38 to 148, which is the item, the value and the button,
 * but leaves the name and the reminder checkbox clear. `imgRed` comes after it in the list and so
 * stays on top of the shade, at the button's upper right.
 */
export const GodMazeShopRenderSkin = {
  w: 302,
  h: 148,
  kids: [
    rowGround,
    { ...caption, id: 'lblName', x: 14, y: 10 },
    { is: 'GridTipsItemView', id: 'itemView', x: 12, y: 42 },
    { ...value, id: 'lblValue', size: 16, x: 116, y: 46 },
    { is: 'ScaleButton', id: 'btnBuy', skin: 'Button7Skin', x: 150, y: 84, w: 140, h: 50 },
    {
      is: 'group',
      id: 'boxLimit',
      y: 38,
      w: 302,
      h: 110,
      visible: false,
      kids: [
        { is: 'rect', color: 0x000000, alpha: 0.5, ...whole },
        { is: 'image', src: 'bq_ysq_png', cx: 0, cy: 0 },
      ],
    },
    { is: 'checkBox', id: 'checkTips', skin: 'CheckBoxSkin', label: '兑换提醒', x: 186, y: 4, scale: 0.7 },
    { ...unlitDot, id: 'imgRed', x: 246, y: 76 },
  ],
} as const satisfies SkinData;

// ---- the talents ----

export const GodMazeTalentListSkin = {
  w: 640,
  h: 1028,
  kids: [
    { is: 'image', src: 'nsmg_bg_tf_jpg', ...whole },
    { ...well, x: 10, top: 138, w: 620, bottom: 54 },
    {
      is: 'scroller',
      x: 12,
      top: 150,
      bottom: 64,
      w: 962,
      scale: 0.64,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstTalent', layout: 'tile', columns: 4, gap: [6, 85], rowClass: 'GodMazeTalentListRender', virtual: true }],
    },
    { ...nothing('尚未获得天赋，在迷宫中战斗即可选择天赋'), y: 480 },
    { ...onPicture, text: '天赋的作用只对本次冒险内的战斗有效，且本次冒险结束后，获得的天赋将会消失。', size: 16, cx: 0, bottom: 20 },
  ],
} as const satisfies SkinData;

/** A talent as a card. The list shows it at 64 % of this size. */
export const GodMazeTalentListRenderSkin = {
  w: 236,
  h: 458,
  kids: [
    { is: 'image', src: 'nsmg_panel_ka_png', w: 236, h: 458 },
    { is: 'image', id: 'imgquality', x: 12, y: 14, w: 62, h: 40 },
    {
      is: 'group',
      id: 'boxSkill',
      x: 72,
      y: 84,
      scale: 0.8,
      kids: [
        { is: 'image', src: 'nv_jnicon_jnbk_png', w: 116, h: 116 },
        { is: 'image', id: 'imgIcon', x: 20, y: 20, w: 76, h: 76 },
        { is: 'image', id: 'imgChip', x: 84, y: -6, w: 34, h: 34, scale: 1.2 },
        { is: 'image', src: 'icn_djk_sld_png', grid: [31, 6, 11, 7], x: 40, y: 92, w: 76, h: 28 },
        { ...onPicture, id: 'lblLvl', size: 22, x: 40, y: 95, w: 70, align: 'right' },
      ],
    },
    { ...caption, id: 'lblName', size: 24, x: 43, y: 208, w: 150, align: 'center' },
    {
      is: 'scroller',
      x: 23,
      y: 250,
      w: 190,
      h: 172,
      horizontal: 'off',
      kids: [{ is: 'group', w: 190, kids: [{ ...value, id: 'lblDesc', size: 24, w: 190, lineSpacing: 8, wrap: true, multiline: true }] }],
    },
    { ...value, id: 'lblTips', text: '所有女神生效，可升级', size: 18, cx: 0, y: 426, visible: false },
  ],
} as const satisfies SkinData;

// ---- the ranking ----

export const GodMazeRankSkin = {
  w: 640,
  h: 1028,
  kids: [
    { is: 'image', src: 'nsmg_bg_ph_jpg', ...whole },
    {
      is: 'group',
      x: 10,
      y: 138,
      w: 620,
      h: 264,
      kids: [
        { is: 'rect', color: 0x0f0a24, alpha: 0.45, ...whole },
        { is: 'image', src: 'jw_icn_mc1_png', x: 12, y: 10, w: 60, h: 66 },
        { ...value, id: 'lblTm', size: 18, right: 14, y: 12 },
        {
          is: 'group',
          id: 'boxInfo',
          w: 620,
          h: 200,
          kids: [
            { is: 'group', id: 'boxAvatar', x: 150, y: 232, scale: 0.8, touch: false, touchKids: false },
            { ...onPicture, id: 'lblFristName', size: 22, bold: true, color: COLOR.caption, x: 290, y: 50 },
            { ...caption, text: '累计星徽币', x: 290, y: 84 },
            { is: 'bitmapLabel', id: 'fntValue', font: 'js_numb_fnt', x: 400, y: 80, scale: 0.8 },
          ],
        },
        { is: 'group', id: 'boxEmpty', x: 90, y: 50, w: 130, h: 180, kids: [{ is: 'image', src: 'jjbz_txt_xwyd_png', cx: 0, cy: 0 }] },
        { ...value, id: 'lblLimit', size: 18, x: 290, y: 122 },
        { is: 'list', id: 'lstItem', x: 290, y: 150, layout: 'row', gap: 8, rowClass: 'GridTipsItemView' },
      ],
    },
    {
      is: 'scroller',
      x: 10,
      top: 410,
      w: 620,
      bottom: 60,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstRank', layout: 'column', gap: 4, rowClass: 'GodMazeRankRender', virtual: true }],
    },
    {
      is: 'group',
      left: 0,
      right: 0,
      bottom: 6,
      h: 46,
      kids: [
        { is: 'rect', color: 0x0f0a24, alpha: 0.7, ...whole },
        { ...value, id: 'lblMyRank', x: 40, cy: 0 },
        { ...value, id: 'lblMyValue', right: 40, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The row starts in its empty state, with `imgEmpty` showing and `boxInfo` hidden. Both lie over
 * the same area, so whoever fills the row has to switch both together. `lblLimit` at y 76 shares
 * its strip with the guild line, which begins at x 74 + 96 = 170 and y 78, so text in both at once
 * would overlap. The reward picture ends at 358 + 46 = 404, and the reward list starts right after
 * it at 406, leaving 214 for its items.
 */
export const GodMazeRankRenderSkin = {
  w: 620,
  h: 120,
  kids: [
    rowGround,
    { is: 'RankItemView', id: 'rankView', x: 12, cy: 0, scale: 0.8 },
    { is: 'image', id: 'imgEmpty', src: 'jjbz_txt_xwyd_png', x: 156, y: 22 },
    { ...value, id: 'lblLimit', size: 18, x: 66, y: 76, w: 300, align: 'center' },
    {
      is: 'group',
      id: 'boxInfo',
      x: 74,
      w: 300,
      h: 120,
      visible: false,
      kids: [
        { is: 'DressfaceView', id: 'faceView', x: 6, cy: 0, scale: 0.8, touch: false, touchKids: false },
        { ...caption, id: 'lblName', x: 96, y: 20 },
        { ...value, text: '累计星徽币：', size: 16, x: 96, y: 52 },
        { ...value, id: 'lblValue', size: 16, color: COLOR.good, x: 192, y: 52 },
        { ...value, text: '公会：', size: 16, x: 96, y: 78 },
        { ...value, id: 'lblGuild', size: 16, x: 144, y: 78 },
      ],
    },
    { is: 'image', src: 'nsmg_txt_jl_png', x: 358, cy: 0, w: 46, h: 28 },
    { is: 'list', id: 'lstItem', x: 406, cy: 0, layout: 'row', gap: 6, rowClass: 'GridTipsItemView' },
  ],
} as const satisfies SkinData;

// ---- the rewards for recharges ----

const sum = { is: 'group', right: 30, y: 196, h: 40, layout: 'row', gap: 6, valign: 'middle' } as const;
/**
 * One object serves as the first child of both totals, `boxFnt` with the large digits and `boxLbl`
 * with the plain label. `as const` protects it only at compile time, so changing it at run time
 * would change both totals. The two boxes take their place from `sum`, hence they lie on top of
 * each other and just one should be visible at a time. Being tied to the right edge, 30 from the
 * border, a longer amount pushes the caption to the left.
 */
const sumCaption = { is: 'image', src: 'nsmg_txt_ljcz_png', w: 110, h: 30 } as const;

/**
 * This page is 1143 high where the others here are 1028. The scroller begins at 252, below the
 * total that ends at 196 + 40 = 236, and runs to the bottom edge, so 891 remain for rows. With 234
 * for a row and 8 between rows that shows three full rows and part of a fourth. Its width of 618
 * is two rows of 302 and the gap of 14. The description breaks its line at the `\n` in the text,
 * for which `multiline` is set.
 */
export const GodMazeRechargeSkin = {
  w: 640,
  h: 1143,
  kids: [
    { is: 'image', src: 'nsmg_bg_cz_jpg', ...whole },
    { ...onPicture, id: 'lblDesc', text: '活动期间，\n累计充值达到指定金额即可领取奖励', x: 24, y: 146, w: 380, lineSpacing: 4, multiline: true },
    { ...value, id: 'lblTm', x: 24, y: 212 },
    {
      ...sum,
      id: 'boxFnt',
      kids: [sumCaption, { is: 'CombatNum', id: 'fntPrice', font: 'mrlb_numb_fnt', scale: 0.9 }, { is: 'image', src: 'nsmg_txt_yuan_png', w: 30, h: 30 }],
    },
    { ...sum, id: 'boxLbl', kids: [sumCaption, { ...onPicture, id: 'lblPrice', size: 26 }] },
    {
      is: 'scroller',
      x: 11,
      top: 252,
      w: 618,
      bottom: 0,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstItem', layout: 'tile', columns: 2, gap: [14, 8], rowClass: 'GodMazeRechargeRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * Several nodes here are alternatives in the same place, and none starts hidden, so the row's
 * state has to decide which ones show. `boxTitle` builds the heading from caption, digits and
 * unit, while `lblTitle` is one plain text in the same corner. `btnLink` and `btnRwd` have the
 * same size and no position of their own, so they coincide inside `boxLink`, and `imgGeted` lies
 * over that spot too. The rewards scroll sideways only, which keeps the row at its height however
 * many there are.
 */
export const GodMazeRechargeRenderSkin = {
  w: 302,
  h: 234,
  kids: [
    rowGround,
    {
      is: 'group',
      id: 'boxTitle',
      x: 14,
      y: 10,
      h: 34,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      kids: [
        { ...caption, text: '累计充值' },
        { is: 'bitmapLabel', id: 'fntPrice', font: 'mrlb_numb_fnt', scale: 0.8 },
        { ...caption, text: '元' },
      ],
    },
    { ...caption, id: 'lblTitle', x: 14, y: 16 },
    {
      is: 'scroller',
      x: 10,
      y: 50,
      w: 282,
      h: 116,
      vertical: 'off',
      kids: [{ is: 'list', id: 'lstItem', layout: 'row', gap: 8, rowClass: 'GridTipsItemView' }],
    },
    { ...value, id: 'lblValue', size: 18, x: 16, y: 190 },
    {
      is: 'group',
      id: 'boxLink',
      x: 152,
      y: 170,
      kids: [
        { is: 'ScaleButton', id: 'btnLink', skin: 'Button4Skin', label: '前往充值', w: 138, h: 54 },
        { is: 'ScaleButton', id: 'btnRwd', skin: 'Button3Skin', label: '领取', w: 138, h: 54 },
      ],
    },
    { is: 'image', id: 'imgGeted', src: 'bq_ylq_02_png', x: 176, y: 168 },
  ],
} as const satisfies SkinData;
