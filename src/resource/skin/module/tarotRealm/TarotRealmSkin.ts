/*
 * Describes the main screen of the tarot realm and the rows that fill its lists. The floor list is
 * held by top and bottom distances, while the panel below hangs from the bottom edge, so extra
 * height goes to the list. At 1165 the list is 1165 - 290 - 252 = 623 high. The panel reaches 244
 * + 4 = 248 up, 4 short of the list. Fight button, recommended strength and the maxView box share
 * one strip of that panel.
 */
import type { SkinData } from '#engine';
import { fieldButton } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, unlitDot, value, well, whole } from '#skin/common/pieces';
import { bar, modeTabs } from './parts.ts';

/** A floor's number in large digits. */
const number = { is: 'bitmapLabel', id: 'lblCeng', font: 'tarot_num_big_fnt', text: '1' } as const;
/**
 * Places its children side by side, so texts of changing length push their neighbours along and do
 * not cover them. The gap of 4 holds unless a use sets another after the spread, as the rows do
 * with 2. In boxTips such a line hangs on the right edge, so a longer number grows to the left,
 * towards the button.
 */
const line = { is: 'group', layout: 'row', gap: 4, valign: 'middle' } as const;

/** The floors in the middle, the best players above them, the present floor and its rewards below. */
export const TarotRealmSkin = {
  w: 640,
  h: 1165,
  kids: [
    { is: 'image', id: 'img_layerBg', src: 'tlxj_bg_jpg', ...whole, touch: false },
    { ...modeTabs, x: 14, y: 134 },
    {
      is: 'group',
      id: 'boxRank',
      x: 12,
      y: 194,
      w: 380,
      h: 88,
      kids: [
        { ...well, ...whole },
        { is: 'list', id: 'lstRank', x: 14, y: 12, layout: 'column', gap: 8, rowClass: 'tarotRealmTextRankRender' },
        { ...value, id: 'lblRank', text: '查看排行', size: 18, color: COLOR.time, underline: true, right: 20, cy: 0, touch: true },
      ],
    },
    {
      is: 'group',
      id: 'boxExp',
      right: 12,
      y: 198,
      w: 176,
      h: 80,
      through: true,
      kids: [
        { ...fieldButton('btnRwd', 'tlxj_btn_jl_png', '首通奖励'), x: 8 },
        { ...fieldButton('btnExplain', 'tlxj_btn_gz_png', '规则'), x: 100 },
      ],
    },
    {
      is: 'scroller',
      id: 'scroller',
      left: 0,
      right: 0,
      top: 290,
      bottom: 252,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstCopy', layout: 'column', gap: 6, rowClass: 'tarotRealmRender', virtual: true }],
    },
    {
      is: 'group',
      id: 'boxBottom',
      left: 8,
      right: 8,
      bottom: 4,
      h: 244,
      kids: [
        { is: 'image', src: 'clfb_panel_01_png', grid: [20, 20, 80, 60], ...whole, touch: false },
        {
          ...line,
          id: 'group_layer',
          x: 24,
          y: 6,
          h: 44,
          kids: [
            { ...caption, text: '第', size: 22 },
            { ...number, scale: 0.8 },
            { ...caption, id: 'lbl_rewardType', text: '层波数奖励', size: 22 },
          ],
        },
        { ...onPicture, id: 'lblTm', size: 16, right: 20, y: 20, color: COLOR.time },
        { is: 'group', id: 'grpItem', x: 20, y: 46, w: 580, h: 98, through: true },
        {
          is: 'group',
          id: 'grpBar',
          x: 24,
          y: 148,
          w: 541,
          h: 16,
          touch: false,
          kids: [
            { ...bar.ground, ...whole },
            { ...bar.fill, id: 'imgBar', x: 2, y: 2, w: 537, h: 12 },
          ],
        },
        { is: 'ScaleButton', id: 'btnFight', skin: 'Button1Skin', label: '挑战', cx: 0, y: 174, w: 160, h: 60 },
        {
          is: 'group',
          id: 'boxTips',
          right: 20,
          y: 186,
          w: 190,
          h: 40,
          touch: false,
          kids: [
            {
              ...line,
              right: 0,
              cy: 0,
              kids: [
                { ...caption, text: '推荐战力', size: 18 },
                { ...value, id: 'lblTips', size: 20, color: COLOR.highlight },
              ],
            },
          ],
        },
        {
          is: 'group',
          id: 'maxView',
          cx: 0,
          y: 178,
          w: 420,
          h: 50,
          kids: [
            { ...well, ...whole },
            { ...onPicture, id: 'maxTxt', cx: 0, cy: 0, color: COLOR.time },
          ],
        },
        { is: 'image', id: 'imgPass', src: 'tlxj_bq_qbtg_png', cx: 0, y: 76, scale: 1.6, touch: false },
      ],
    },
  ],
} as const satisfies SkinData;

const title = { is: 'image', y: 14, h: 36 } as const;
/**
 * Used for the changing texts after the fixed words in a floor row. The size comes after the
 * spread so that it wins over the one in value, if there is one, and matches the 18 of the
 * captions beside it.
 */
const words = { ...value, size: 18 } as const;

/**
 * Three lines start at x 156, clear of the picture that ends at 16 + 124 = 140. The floor number
 * brings the id lblCeng with it, so it can stand just once in a layout. Lock, pass mark and type
 * picture share the right side and the same vertical middle. The selection frame puts left and
 * right after whole so that the 8 counts; it then reaches 2 past the row's ground, which is inset
 * by 10. It takes no touches, so the row below still gets them.
 */
export const tarotRealmRenderSkin = {
  w: 640,
  h: 121,
  kids: [
    { ...rowGround, left: 10, right: 10 },
    { is: 'image', src: 'tlxj_db_01_png', x: 16, y: 8, w: 124, h: 104 },
    { is: 'MonsterFaceView', id: 'monsterView', x: 18, y: 2, touch: false, touchKids: false },
    {
      ...line,
      x: 156,
      y: 10,
      h: 44,
      kids: [
        { ...title, src: 'tlxj_txt_di_png' },
        { ...number, scale: 0.8 },
        { ...title, src: 'tlxj_txt_ceng_png' },
      ],
    },
    {
      ...line,
      x: 156,
      y: 62,
      gap: 2,
      kids: [
        { ...caption, id: 'lblWaveTips', text: '波数：', size: 18 },
        { ...words, id: 'lblWave' },
      ],
    },
    {
      ...line,
      x: 156,
      y: 88,
      gap: 2,
      kids: [
        { ...caption, id: 'lblMsg', text: '弱点：', size: 18 },
        { ...words, id: 'lblTips' },
      ],
    },
    { is: 'image', id: 'imgLock', src: 'main_btn_suo_png', right: 50, cy: 0 },
    { is: 'image', id: 'imgPass', src: 'tlxj_bq_tg_png', right: 30, cy: 0 },
    { is: 'image', id: 'imgType', src: 'tlxj_icon_gj_png', right: 40, cy: 0, w: 64, h: 64 },
    { is: 'image', id: 'imgSelect', src: 'tlxj_select_png', grid: [20, 20, 80, 60], ...whole, left: 8, right: 8, touch: false },
    { is: 'group', id: 'boxMc', x: 560, y: 60, touch: false, touchKids: false },
  ],
} as const satisfies SkinData;

/**
 * Three of these fit the ranking box on the main screen: 3 * 16 + 2 * 8 = 64, from y 12 to 76 in a
 * box of 88, with 12 left below. A name has 142 - 24 = 118 before the floor begins, and no width
 * is set to stop a longer one. The id lblRank also stands in the main screen for the link to the
 * ranking; the two belong to separate layouts.
 */
export const tarotRealmTextRankRenderSkin = {
  w: 227,
  h: 16,
  kids: [
    { ...caption, id: 'lblRank', size: 16, x: 0, cy: 0 },
    { ...value, id: 'lblName', size: 16, x: 24, cy: 0 },
    { ...value, id: 'lblFloor', size: 16, x: 142, cy: 0, color: COLOR.time },
  ],
} as const satisfies SkinData;

/**
 * The height of 98 equals that of grpItem on the main screen. The small picture at y 94 is 10 high
 * and so reaches 6 below the cell: with a cell at the top of grpItem, it runs from 46 + 94 = 140
 * to 150 and meets the progress bar, which starts at 148. Changing the height of either group or
 * the bar's y breaks that join. Touches are off for the children, so a tap counts for the whole
 * cell.
 */
export const TarotRealmRwdItemRenderSkin = {
  w: 110,
  h: 98,
  touchKids: false,
  kids: [
    { is: 'GridItemView', id: 'itemView', cx: 0, y: 0, scale: 0.78 },
    { is: 'image', id: 'imgHas', src: 'bq_ylq_01_png', cx: 0, y: 18 },
    { ...unlitDot, id: 'imgTip', x: 80, y: -4 },
    { is: 'image', src: 'tlxj_bar_kd_png', cx: 0, y: 94, w: 6, h: 10 },
    { ...onPicture, id: 'lblNum', text: '6波', size: 16, cx: 0, y: 74 },
  ],
} as const satisfies SkinData;
