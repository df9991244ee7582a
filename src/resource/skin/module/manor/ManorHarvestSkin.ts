/*
 * Lays out the popups around the manor's yield: the harvest itself, the quickened yield, the
 * rewards that come with a rank, and two tables that explain the bonuses of goddesses. Lists name
 * their row class as a string, and the skins of the rows stand next to the popups they belong to.
 * Pieces from the common and guild modules are spread into the objects, where a later key wins, so
 * the order of keys matters when one is adjusted.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, value, well, whole } from '#skin/common/pieces';
import { action, column } from '../guild/pieces.ts';

/** The collected yield, and buttons that lead to more. */
export const ManorHarvestSkin = {
  w: 590,
  h: 610,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '领地收益', ...whole },
    { ...value, id: 'lblTime', cx: 0, y: 88 },
    { is: 'ProgTweenBar', id: 'barTime', skin: 'ProgressBar5Skin', cx: 0, y: 120, w: 520, h: 16 },
    { is: 'list', id: 'list', x: 25, y: 152, layout: 'tile', columns: 2, gap: [4, 8], rowClass: 'ManorHarvestRender' },
    { ...well, x: 22, y: 312, w: 546, h: 150 },
    { ...caption, text: '爵位收益', x: 38, y: 322 },
    { is: 'textLink', id: 'lblPeerage', text: '查看详情', size: 20, right: 38, y: 322, color: COLOR.good },
    { is: 'list', id: 'listJW', cx: 0, y: 356, layout: 'row', gap: 16, scale: 0.8, rowClass: 'GridTipsItemView' },
    { ...value, id: 'lblNoJW', text: '暂无爵位收益', cx: 0, y: 386, color: COLOR.quiet },
    {
      is: 'group',
      cx: 0,
      bottom: 42,
      h: 60,
      layout: 'row',
      gap: 20,
      kids: [
        { ...action, id: 'btnGo', skin: 'Button4Skin', label: '前往领地' },
        { ...action, id: 'btnSpeed', skin: 'Button4Skin', label: '加速收益' },
        { ...action, id: 'btnGet', label: '领取' },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Two columns of 268 with 4 between them take 540, which leaves 25 on both sides of the popup's
 * 590. Two rows end at 152 + 70 + 8 + 70 = 300, just above the frame at 312, so more than four
 * entries would run into it. `lblRwd` and `lblNotOpen` share one place and would overprint each
 * other if both were shown.
 */
export const ManorHarvestRenderSkin = {
  w: 268,
  h: 70,
  kids: [
    { is: 'image', src: 'sjjs_bg_1_3_png', x: 60, y: 14, w: 204, h: 42 },
    { is: 'image', id: 'imgJz', src: 'btn_fun_409_4_png', x: 0, cy: 0, scale: 0.7 },
    { is: 'image', id: 'imgIcon', src: 'itemIcon_1_png', x: 78, cy: 0, w: 35, h: 35 },
    { ...value, id: 'lblRwd', x: 124, cy: 0 },
    { ...value, id: 'lblNotOpen', text: '未开启', x: 124, cy: 0, color: 0xff0c0c },
  ],
} as const satisfies SkinData;

/** A popup in which a goddess gives the player the yield of some hours. */
export const ManorTaxSkin = {
  w: 640,
  h: 560,
  kids: [
    { is: 'image', id: 'imgGod', src: 'sjjs_bg_1_png', x: 0, y: -230, w: 640, h: 790, touch: false },
    { is: 'image', src: 'goddess_halfBody_7_png', cx: 0, y: -204, w: 450, h: 400, touch: false },
    { ...well, x: 24, y: 196, w: 592, h: 74 },
    { is: 'image', id: 'imgCost', src: 'item_1_png', x: 30, y: 212, scale: 0.8, visible: false },
    { ...value, id: 'lblRwd', cx: 0, y: 208, w: 464, h: 50, lineSpacing: 9, valign: 'middle' },
    {
      is: 'scroller',
      cx: 0,
      y: 296,
      maxW: 600,
      h: 120,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'listRwd', layout: 'tile', columns: 5, gap: [10, 12], padding: [2, 10, 2, 10], scale: 0.8, rowClass: 'GridTipsItemView' }],
    },
    { is: 'ScaleButton', id: 'btnTax', skin: 'Button1Skin', label: '确认加速', cx: 0, y: 438, w: 190, h: 70 },
  ],
} as const satisfies SkinData;

/**
 * `title` takes the name of a picture here, where the harvest popup gives plain text. The scroller
 * is as wide as a row, 506, and ends at 677, so the note at the bottom stays clear of it.
 */
export const ManorRwdSkin = {
  w: 550,
  h: 750,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'nsld_txt_jwsy_png', w: 550, h: 750 },
    { ...caption, text: '当前爵位：', x: 30, y: 90 },
    { ...value, id: 'lblJW', text: '【见习骑士】', x: 128, y: 90 },
    { is: 'textLink', id: 'lblLink', text: '提升爵位', size: 20, right: 34, y: 90, color: COLOR.good },
    {
      is: 'scroller',
      cx: 0,
      y: 122,
      w: 506,
      h: 555,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 3, rowClass: 'ManorRwdRender' }],
    },
    { ...value, id: 'lbl_des', text: '每小时获得1份当前爵位收益，在圣域收益中领取', cx: 0, bottom: 36 },
  ],
} as const satisfies SkinData;

/**
 * The list is scaled by 0.8 and starts at 40, so an item can be up to 130 high before it passes
 * the row's 144.
 */
export const ManorRwdRenderSkin = {
  w: 506,
  h: 144,
  kids: [
    { is: 'image', src: 'hddt_bg_lbdk01_png', grid: [20, 20, 80, 60], ...whole },
    { ...caption, id: 'lblTitle', text: '银角子爵', size: 18, x: 18, y: 10 },
    { is: 'list', id: 'listItem', x: 18, y: 40, layout: 'row', gap: 8, scale: 0.8, rowClass: 'GridTipsItemView' },
    { is: 'image', id: 'img_dq', src: 'nsld_bq_dq_png', right: 0, top: 0 },
  ],
} as const satisfies SkinData;

// ---- the bonuses of goddesses ----

const table = <const Row extends 'ManorPreARender' | 'ManorPreBRender'>(rowClass: Row) =>
  ({ is: 'scroller', cx: 0, y: 98, w: 440, h: 478, horizontal: 'off', kids: [{ is: 'list', id: 'list', layout: 'column', gap: 4, rowClass }] }) as const;
/**
 * Shared by both tables, so that their frames and heading strips are alike. The strip runs from 62
 * to 94 and is 440 wide, as is the scroller that `table` starts at 98.
 */
const ground = [
  { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '收益加成说明', w: 484, h: 600 },
  { is: 'image', src: 'nsld_bg_syjc_png', x: 22, y: 62, w: 440, h: 32 },
] as const;
/**
 * `x` is counted from the popup's middle, not from its left edge: -150 in a width of 484 means 242
 * - 150 = 92.
 */
const head = (src: string, x: number) => ({ is: 'image', src, cx: x, y: 66, scale: 0.75, touch: false }) as const;

/**
 * The headings stand over the columns of the rows. The table starts at 22, and the first column,
 * 140 wide from 0, has its middle at 22 + 70 = 92, the same as the heading at -150. Move a heading
 * and its column together.
 */
export const ManorPreASkin = {
  w: 484,
  h: 600,
  kids: [...ground, head('nsld_txt_dj_png', -150), head('nsld_txt_zjsjsj_png', 0), head('djjc_txt_syjzjc_png', 148), table('ManorPreARender')],
} as const satisfies SkinData;
/**
 * Does without the time column, so two wider columns share the same 440.
 */
export const ManorPreBSkin = {
  w: 484,
  h: 600,
  kids: [...ground, head('nsld_txt_dj_png', -110), head('djjc_txt_jzjc_png', 110), table('ManorPreBRender')],
} as const satisfies SkinData;

/**
 * Closes a row at its lower edge, across the table's 440 rather than the row's own 560.
 */
const line = { is: 'image', src: 'mj_3_png', x: 0, bottom: 0, w: 440, h: 4 } as const;
/**
 * The last column ends at 430. It has to stay within 440, since the scroller is no wider and does
 * not move sideways.
 */
export const ManorPreARenderSkin = {
  w: 560,
  h: 32,
  kids: [
    line,
    { ...value, id: 'lblLvl', text: '10-90', ...column(0, 140), y: 4 },
    { ...value, id: 'lblTm', text: '10:20:30', ...column(140, 160), y: 4 },
    { ...value, id: 'lblPer', text: '50%', ...column(300, 130), y: 4, color: COLOR.good },
  ],
} as const satisfies SkinData;
/**
 * The columns have their middles at 110 and 330; with the table's 22 that gives 132 and 352, just
 * under the headings at -110 and 110.
 */
export const ManorPreBRenderSkin = {
  w: 560,
  h: 32,
  kids: [
    line,
    { ...value, id: 'lblLvl', text: '10-90', ...column(20, 180), y: 4 },
    { ...value, id: 'lblPer', text: '50%', ...column(240, 180), y: 4, color: COLOR.good },
  ],
} as const satisfies SkinData;
