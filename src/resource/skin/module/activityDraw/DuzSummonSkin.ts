/*
 * Lays out a summoning page, its bar of count rewards, the result of a draw, and a shop of packs.
 * The page holds the progress view, which in turn has an empty group for reward items above its
 * bar, while the lists name their rows by class. The heights on the page and in the shop are
 * counted from HEAD, so both move together when the frame's head changes.
 */
import type { SkinData } from '#engine';
import { drawResult, pictureFace } from '#skin/activity/draws';
import { panelRows } from '#skin/activity/panels';
import { COLOR } from '#skin/common/colors';
import { onPicture, unlitDot, value, well, whole } from '#skin/common/pieces';

const line = { ...onPicture, size: 18 } as const;
/**
 * For pictures that only show something: they take no touches. Most uses give no src, so these
 * stay empty until a picture is set through the id.
 */
const still = { is: 'image', touch: false } as const;
/**
 * One face serves both arrow buttons; btnLeft mirrors it with scaleX -1, so a new picture must
 * point to the right.
 */
const arrow = pictureFace('aybs_jt_png');
const one = pictureFace('zh_btn_zh1c_png');
const ten = pictureFace('zh_btn_zh10c_png');

/** The height of the frame's head, which covers the top of the panel. */
const HEAD = 92;

/**
 * The kids are stacked, and later ones cover earlier ones. The goddess's group ends at 92 + 322 =
 * 414, while the strip starts at 408 and so hides her lower edge. The reward list is held by top
 * and bottom and takes up the spare height; the draw buttons reach 34 + 66 = 100 from the bottom,
 * just below its ground at 102. Six columns of 90 with five gaps of 12 need 600, which fits the
 * 604 wide scroller.
 */
export const DuzLimitCallSkin = {
  w: 640,
  h: 1100,
  kids: [
    { is: 'image', src: 'duz_bg_jpg', w: 640, cx: 0, top: 0, bottom: 0 },
    {
      is: 'group',
      id: 'group_mask',
      x: 0,
      y: HEAD,
      w: 640,
      h: 322,
      touch: false,
      touchKids: false,
      kids: [{ is: 'group', id: 'group_god', x: 320, y: 210, scale: 0.55, touch: false, touchKids: false }],
    },
    // The goddess stands behind this strip.
    { ...well, x: 8, y: HEAD + 316, w: 624, h: 134 },
    { ...well, id: 'imgRwdBg', cx: 0, w: 624, top: HEAD + 454, bottom: 102 },
    {
      is: 'scroller',
      id: 'scrol',
      cx: 0,
      w: 604,
      top: HEAD + 460,
      bottom: 104,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'listRwd', layout: 'tile', columns: 6, gap: [12, 6], rowClass: 'DuzLimitCallRwdRender' }],
    },
    { ...line, id: 'lblLimitTime', x: 16, y: HEAD + 6 },
    { ...still, id: 'img_quality', x: 16, y: HEAD + 34 },
    { ...still, id: 'img_name', x: 16, y: HEAD + 78, w: 200, h: 44 },
    { ...still, id: 'img_type', x: 20, y: HEAD + 128, w: 36, h: 36 },
    { ...still, id: 'imgBg', src: 'bb_bg_01_png', x: 58, y: HEAD + 131, w: 190, h: 30, grid: [93, 13, 89, 12] },
    { ...line, id: 'lblTitle', text: '今日召唤次数', x: 70, y: HEAD + 136 },
    { ...line, id: 'lblCount', text: '0', x: 188, y: HEAD + 136 },
    { is: 'checkBox', id: 'select_skipAnimation', skin: 'CheckBox1Skin', label: '跳过动画', right: 10, y: HEAD + 284, w: 130, h: 34 },
    { is: 'ScaleButton', id: 'btnLeft', skin: arrow, scaleX: -1, x: 58, y: HEAD + 190, w: 44, h: 60 },
    { is: 'ScaleButton', id: 'btnRight', skin: arrow, right: 14, y: HEAD + 190, w: 44, h: 60 },
    { is: 'ScaleButton', id: 'btn_preViewSkill', skin: 'Button3Skin', label: '技能预览', fontSize: 18, w: 110, h: 42, x: 16, y: HEAD + 280 },
    { is: 'DuzRwdProgressView', id: 'progressView', cx: 0, y: HEAD + 322 },
    { is: 'ScaleButton', id: 'btnOne', skin: one, label: '', cx: -150, bottom: 34, w: 200, h: 66 },
    { is: 'CostItem2View', id: 'costOne', cx: -150, bottom: 4 },
    { is: 'ScaleButton', id: 'btnTen', skin: ten, label: '', cx: 150, bottom: 34, w: 200, h: 66 },
    { is: 'CostItem2View', id: 'costTen', cx: 150, bottom: 4 },
  ],
} as const satisfies SkinData;

/**
 * Top of the bar inside the 130 high strip. The bar spans 90 to 112, and each reward item has its
 * knot at 86 to 114, so the knots sit on the bar. Move this and the knot's y in
 * DuzLimitRwdRenderSkin together.
 */
const BAR = 90;
export const DuzRwdProgressSkin = {
  w: 640,
  h: 130,
  kids: [
    {
      is: 'group',
      x: 8,
      cy: 6,
      w: 92,
      h: 92,
      kids: [
        { is: 'image', src: 'xszh_bg_zhlj_png', ...whole },
        { ...value, text: '召唤累计', size: 16, cx: 0, y: 16 },
        { is: 'CombatNum', id: 'fntTotal', font: 'js_numb_fnt', letterSpacing: -4, text: '0', cx: 0, cy: 12 },
      ],
    },
    {
      is: 'scroller',
      id: 'scroller',
      x: 108,
      maxW: 516,
      h: 130,
      horizontal: 'off',
      vertical: 'off',
      kids: [
        {
          is: 'group',
          id: 'grpProgress',
          h: 130,
          kids: [
            {
              is: 'group',
              id: 'grpBar',
              y: BAR,
              w: 516,
              h: 22,
              touch: false,
              touchKids: false,
              kids: [
                { is: 'image', id: 'img_di', src: 'qrhd_bar_01_png', h: 22, w: 516 },
                { is: 'image', id: 'imgBar', src: 'qrhd_bar_03_png', h: 22, w: 516 },
                { is: 'rect', id: 'spMask', h: 22, w: 0 },
              ],
            },
            { is: 'group', id: 'grpItem', h: 130, through: true },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * One reward on the progress bar. Its height of 130 equals that of grpItem, so y values here can
 * be compared directly with the bar's. The red dot and the status picture are over the item and
 * let touches through to it.
 */
export const DuzLimitRwdRenderSkin = {
  w: 99,
  h: 130,
  kids: [
    { is: 'GridItemView', id: 'itemView', skin: 'GridItemSkin', scale: 0.8, cx: 0, y: 10 },
    { ...unlitDot, id: 'imgRed', right: 8, y: 4 },
    { is: 'image', id: 'imgStatus', src: 'bq_ylq_01_png', cx: 0, y: 30, touch: false, visible: false },
    { is: 'image', src: 'qrhd_bar_02_png', cx: 0, y: 86, w: 26, h: 28, touch: false },
    { is: 'image', src: 'qrhd_bg_jdsld_png', cx: 0, bottom: 0, w: 62, h: 20, touch: false },
    { ...value, id: 'lblCount', text: '1500次', size: 16, cx: 0, bottom: 1 },
  ],
} as const satisfies SkinData;

/**
 * A cell of the page's reward list: a 90 square with the name below it, from y 89. The name field
 * is 140 wide and centred, so it reaches 25 past each side of the cell. The count box lies inside
 * the square, from x 26 to 86, and imgType comes last so that nothing covers it.
 */
export const DuzLimitCallRwdRenderSkin = {
  w: 90,
  h: 108,
  kids: [
    { is: 'image', id: 'imgBg', src: 'color_1_png', w: 90, h: 90 },
    { is: 'image', id: 'imgIcon', cx: 0, y: 8, w: 74, h: 74 },
    { ...onPicture, id: 'lblName', size: 17, cx: 0, y: 89, w: 140, align: 'center' },
    {
      is: 'group',
      id: 'boxCount',
      right: 4,
      y: 64,
      w: 60,
      h: 22,
      kids: [
        { is: 'image', src: 'icn_djk_sld_png', alpha: 0.8, ...whole },
        { ...value, id: 'lblCount', size: 16, right: 4, cy: 0, align: 'right' },
      ],
    },
    { is: 'image', id: 'imgType', x: 0, y: 0, touch: false },
  ],
} as const satisfies SkinData;

/**
 * The shared drawResult builds the result window; what this window adds is the cost view in the
 * list.
 */
export const DuzLimitCallSureSkin = drawResult(608, 'zhhd_title_zhhd_png', [
  { is: 'ReplaceCostView', id: 'costCnt', skin: 'ReplaceCostSkin', cx: 110, y: 12 },
]) satisfies SkinData;

// ---- packs ----

export const DuzGiftShopSkin = {
  w: 640,
  h: 1100,
  kids: [
    { is: 'image', src: 'duz_bg_sd_jpg', w: 640, cx: 0, top: 0, bottom: 0 },
    {
      is: 'group',
      cx: 0,
      y: HEAD + 4,
      w: 628,
      h: 40,
      kids: [
        { is: 'image', src: 'ns_bg_hd_png', ...whole },
        { ...line, id: 'lblLimitTime', text: '活动剩余时间', x: 14, cy: 0 },
        { ...line, id: 'lbl_des', text: '心愿道具每期召唤均可使用', right: 14, cy: 0, align: 'right', color: COLOR.caption },
      ],
    },
    panelRows(HEAD + 52, { rowClass: 'DuzGiftShopRender' }),
  ],
} as const satisfies SkinData;

/**
 * The rewards scroll sideways only, between x 16 and 436. The button starts at 618 - 14 - 159 =
 * 445, so a longer reward list never runs under it. The imgGet picture lies over the button's
 * place and starts hidden; show one or the other.
 */
export const DuzGiftShopRenderSkin = {
  w: 618,
  h: 132,
  kids: [
    { is: 'image', id: 'img_bg', src: 'zcxb_bg_xb_png', grid: [20, 20, 80, 60], ...whole },
    {
      is: 'scroller',
      x: 16,
      cy: 0,
      w: 420,
      h: 108,
      vertical: 'off',
      kids: [{ is: 'list', id: 'rewardList', layout: 'row', gap: 6, rowClass: 'GridTipsItemView' }],
    },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button1Skin', label: '前往充值', right: 14, cy: 0, w: 159, h: 59 },
    { is: 'image', id: 'imgGet', src: 'bq_ylq_02_png', right: 34, cy: 0, touch: false, visible: false },
  ],
} as const satisfies SkinData;
