/*
 * Holds the layouts around the island event outside the battle: the main page, its entry, the
 * reward popup with the damage ranking, and the shop. The pages take their size from hubSize and
 * pin their lower parts to the bottom edge, while the popup and the renders have fixed sizes. The
 * ranking and the shop are each split into a window and a render, whose columns and widths have to
 * agree. Empty lists and sold-out goods are covered by parts laid over the normal content.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { playEntry } from '#skin/common/frame/playEntry';
import { hubSize } from '#skin/common/hub';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * The gap of 8 applies to each row here; only place and height are added at the use.
 */
const inLine = { is: 'group', layout: 'row', valign: 'middle', gap: 8 } as const;
const cells = { is: 'list', layout: 'row', gap: 24, rowClass: 'GridTipsItemView' } as const;

/**
 * The panel at the foot is 330 high and 30 above the edge, so the boss picture is moved 110 up
 * from the middle to make room. btnJia gets its skin inline: a single picture with three empty
 * states, so it looks the same when up, down or disabled. Its box of 44 matches the height of the
 * row and gives a small sign a larger area to press.
 */
export const PetislandMainSkin = {
  ...hubSize,
  kids: [
    { is: 'image', src: 'cwjhd_bg_zc_jpg', ...whole, touch: false },
    { is: 'ScaleButton', id: 'btnExplain', skin: 'Button18Skin', label: '', x: 24, y: 140 },
    { is: 'group', cx: 0, y: 140, w: 340, h: 44, kids: [rowGround, { ...onPicture, id: 'txtTime', size: 22, cx: 0, cy: 0 }] },
    { is: 'image', src: 'cwjhd_icn_boss_png', cx: 0, cy: -110, w: 340, h: 340, touch: false },
    {
      is: 'group',
      x: 12,
      w: 616,
      h: 330,
      bottom: 30,
      kids: [
        rowGround,
        { is: 'PropTitleView', title: '奖励预览', w: 616, y: 14 },
        { ...well, x: 14, y: 48, w: 588, h: 138 },
        { ...cells, id: 'listRwd', cx: 0, y: 60 },
        {
          ...inLine,
          cx: 0,
          y: 196,
          h: 44,
          kids: [
            { ...caption, text: '剩余体力：' },
            { is: 'image', src: 'cwjhd_icn_tl_png', w: 30, h: 30 },
            { ...value, id: 'txtTili', size: 22, bold: true },
            {
              is: 'ScaleButton',
              id: 'btnJia',
              skin: { kids: [{ is: 'image', src: 'btn_+_png', cx: 0, cy: 0 }], states: { up: {}, down: {}, disabled: {} } },
              w: 44,
              h: 44,
            },
          ],
        },
        { is: 'ScaleButton', id: 'btnFight', skin: 'Button1Skin', label: '登岛', cx: 0, y: 250, w: 159, h: 59 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Built wholly from three picture names; a change to the arrangement belongs in playEntry, where
 * it affects other users as well.
 */
export const PetIslandEnterSkin = playEntry('cwjhd_bg_png', 'cwjhd_title_cw_png', 'cwjhd_title_huqcmsc_png');

/**
 * Takes the column's left edge and width in the popup's coordinates. y 266 puts the text 8 below
 * the top of the header's well at 258.
 */
const head = (text: string, x: number, w: number) => ({ ...caption, text, x, w, y: 266, align: 'center' }) as const;
/**
 * Leaves y to each use, since the two texts stand over different areas.
 */
const empty = { ...value, color: COLOR.quiet, cx: 0 } as const;
/**
 * The four columns join without gaps: 22 + 90 = 112, then 292, 422 and finally 530, the right edge
 * of the well. lblNoCall lies over the caller's name and rewards, and lblNoRank over the ranking,
 * so each may show only when the content beneath it is absent. The list is virtual, so a render
 * can be reused for another place and must set all its fields each time.
 */
export const PetIslandRwdSkin = {
  w: 552,
  h: 800,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'sjboss_title_jl_png', ...whole },
    { ...well, x: 22, y: 84, w: 508, h: 164 },
    { ...caption, text: '召唤者奖励', cx: 0, y: 94 },
    { ...value, id: 'txtCallname', x: 30, y: 146, w: 170, align: 'center', lineSpacing: 6 },
    { ...cells, id: 'lstCallRwd', x: 220, y: 124 },
    { ...empty, id: 'lblNoCall', text: '这只首领不是召唤而来的', y: 166 },
    { ...well, x: 22, y: 258, w: 508, h: 36 },
    head('排名', 22, 90),
    head('玩家', 112, 180),
    head('伤害', 292, 130),
    head('奖励', 422, 108),
    {
      is: 'scroller',
      x: 22,
      y: 300,
      w: 508,
      h: 424,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstRank', layout: 'column', gap: 6, rowClass: 'PetislandHurtRankRender', virtual: true }],
    },
    { ...empty, id: 'lblNoRank', text: '还没有人造成伤害', y: 490 },
    { ...caption, text: '我的排名：', x: 50, y: 742 },
    { ...value, id: 'lblRank', x: 150, y: 742 },
    { ...caption, text: '我的伤害：', x: 300, y: 742 },
    { ...value, id: 'lblHurt', x: 400, y: 742 },
  ],
} as const satisfies SkinData;

/**
 * The columns follow the popup's headings minus the scroller's x of 22: the name starts at 112 -
 * 22 = 90 and the damage at 292 - 22 = 270. The rank is centred at 254 - 209 = 45, the middle of a
 * 90 wide column. Change a heading and its column here together.
 */
export const PetislandHurtRankRenderSkin = {
  w: 508,
  h: 84,
  kids: [
    rowGround,
    { is: 'RankItemView', id: 'rankItem', cx: -209, cy: 0 },
    { ...value, id: 'lblName', x: 90, w: 180, cy: 0, align: 'center', lineSpacing: 6 },
    { ...value, id: 'lblHurt', x: 270, w: 130, cy: 0, align: 'center', color: COLOR.highlight },
    { is: 'GridTipsItemView', id: 'itemView', x: 419, y: 7, scale: 0.8 },
  ],
} as const satisfies SkinData;

/**
 * Three renders of 200 and two gaps of 3 give the scroller's 606, and x 17 leaves the same 17 on
 * the right. The scroller ends 30 above the foot, which keeps the goods clear of the 24 high
 * strip. The currency row copies the y and height of its well so that icon and number are centred
 * on it.
 */
export const PetislandShopSkin = {
  ...hubSize,
  kids: [
    { is: 'image', src: 'cwjhd_bg_sd_jpg', ...whole, touch: false },
    { ...well, x: 12, y: 136, w: 616, h: 48 },
    { ...value, id: 'txtTime', x: 28, y: 150 },
    {
      ...inLine,
      right: 28,
      y: 136,
      h: 48,
      kids: [
        { is: 'image', id: 'imgIcon', w: 34, h: 34 },
        { ...value, id: 'lblCost', size: 22 },
      ],
    },
    {
      is: 'scroller',
      x: 17,
      w: 606,
      top: 194,
      bottom: 30,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstShop', layout: 'tile', columns: 3, gap: 3, rowClass: 'PetislandShopRender' }],
    },
    { is: 'image', id: 'bottomBg', src: 'common_101_png', left: 0, right: 0, h: 24, bottom: 0, touch: false },
  ],
} as const satisfies SkinData;

/**
 * boxLimit comes last and fills the whole cell, so its half-transparent rectangle and stamp dim
 * everything before it; it starts hidden. boxDiscount has no such start and has to be hidden for
 * goods without a discount. It ends at 4 + 50 = 54, just short of the item at 56. Neither box
 * takes touches.
 */
export const PetislandShopRenderSkin = {
  w: 200,
  h: 244,
  kids: [
    { ...rowGround, id: 'imgBg' },
    { ...onPicture, id: 'lblName', bold: true, cx: 0, y: 18 },
    { is: 'GridTipsItemView', id: 'itemView', x: 56, y: 52 },
    { ...value, id: 'lblLimit', size: 18, cx: 0, y: 154 },
    { ...well, x: 24, y: 186, w: 152, h: 40 },
    {
      ...inLine,
      cx: 0,
      y: 186,
      h: 40,
      kids: [
        { is: 'image', id: 'imgIcon', w: 30, h: 30 },
        { ...value, id: 'lblCost', size: 22 },
      ],
    },
    {
      is: 'group',
      id: 'boxDiscount',
      x: 4,
      y: 52,
      w: 50,
      h: 32,
      touch: false,
      touchKids: false,
      kids: [
        { ...well, id: 'img_br', ...whole },
        { is: 'bitmapLabel', id: 'fntDiscount', font: 'mrlb_numb_fnt', x: 6, cy: 0, scale: 0.7 },
        { ...onPicture, text: '折', size: 18, color: COLOR.highlight, right: 6, cy: 0 },
      ],
    },
    {
      is: 'group',
      id: 'boxLimit',
      ...whole,
      visible: false,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'rect', ...whole, color: COLOR.ink, alpha: 0.5 },
        { is: 'image', src: 'bq_ysk_01_png', cx: 0, cy: -20 },
      ],
    },
  ],
} as const satisfies SkinData;
