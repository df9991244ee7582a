/*
 * Lays out the screens of the two summoning pools. The function pool builds what they share from a
 * title picture and two lines of text, and each skin spreads the result and adds its own parts. A
 * change to an id or a height in pool therefore reaches both screens. The foot is 222 high, and
 * what the skins add is placed against the bottom edge to suit it.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, whole } from '#skin/common/pieces';
import { round, side } from '#skin/module/goddess/parts';

/**
 * Each call group holds two of these, for money and for an item, in the same place. They overlap
 * unless one of them is hidden.
 */
const cost = { is: 'CostItem2View', cx: 0, y: 0 } as const;
/**
 * The button leaves 34 above it for the cost and ends at 93 of the group's 94.
 */
const button = { is: 'ScaleButton', w: 180, h: 59, cx: 0, y: 34 } as const;
/**
 * Has the place and size of the button and comes after it, so an effect lies over it. Presses
 * still reach the button, because the group takes no touches. Move or resize the two together.
 */
const shine = { is: 'group', w: 180, h: 59, cx: 0, y: 34, touch: false, touchKids: false } as const;
/**
 * The groups stand at -140 and 140, so they span 80 to 280 and 360 to 560. They start at 78, below
 * the progress, which ends at 72.
 */
const call = { is: 'group', w: 200, h: 94, y: 78 } as const;

/** The progress towards the next reward. */
const progress = {
  is: 'group',
  id: 'group_process',
  cx: 0,
  y: 4,
  w: 450,
  h: 68,
  touchKids: false,
  kids: [
    { ...caption, id: 'lbl_addLotteryCount', size: 18, x: 4, y: 6 },
    { is: 'image', src: 'tl_bar_01_png', grid: [14, 0, 20, 26], x: 0, y: 34, w: 368, h: 26 },
    { is: 'image', id: 'img_progress', src: 'tl_bar_02_png', grid: [10, 0, 20, 18], x: 4, y: 38, w: 360, h: 18 },
    { ...onPicture, id: 'lbl_progress', size: 18, x: 0, y: 38, w: 368, align: 'center' },
    { is: 'GridItemView', id: 'rewardView', x: 382, y: 0, scale: 0.75 },
    { is: 'group', id: 'group_processEff', x: 382, y: 0, w: 68, h: 68 },
  ],
} as const;

/** The parts that both pools have: a goddess, a head with two lines of text, and the buttons at the foot. */
const pool = (title: string, words: string, promise: string) =>
  [
    { is: 'group', id: 'group_god', cx: 0, cy: 90, scale: 0.8, touchKids: false },
    {
      is: 'group',
      x: 16,
      y: 140,
      w: 300,
      h: 190,
      through: true,
      kids: [
        { is: 'image', id: 'img_top', src: title, x: 0, y: 0, touch: false },
        { ...onPicture, text: words, size: 18, color: COLOR.caption, x: 4, y: 46 },
        { ...onPicture, text: promise, size: 18, color: COLOR.caption, x: 4, y: 70 },
        { is: 'image', id: 'img_itemIcon', x: 0, y: 98, w: 40, h: 40 },
        { ...onPicture, id: 'lbl_hasNum', x: 46, y: 108 },
        { ...onPicture, id: 'lbl_rate', text: '查看概率', size: 18, color: COLOR.time, x: 4, y: 140, h: 44, valign: 'middle' },
      ],
    },
    { ...side, id: 'img_preViewReward', skin: round('js_btn_yl_png'), label: '预览', y: 140 },
    { ...side, id: 'img_recode', skin: round('wjzt_btn_jsjl_png'), label: '记录', y: 234 },
    {
      is: 'group',
      left: 0,
      right: 0,
      bottom: 0,
      h: 222,
      kids: [
        { is: 'rect', color: 0x0f0a24, ...whole, alpha: 0.8, touch: false },
        progress,
        {
          ...call,
          id: 'group_one',
          cx: -140,
          kids: [
            { ...cost, id: 'costOneMoney' },
            { ...cost, id: 'costOneItem' },
            { ...button, id: 'img_one', skin: 'Button2Skin', label: '召唤1次' },
            { ...shine, id: 'group_oneEff' },
          ],
        },
        {
          ...call,
          id: 'group_ten',
          cx: 140,
          kids: [
            { ...cost, id: 'costTenMoney' },
            { ...cost, id: 'costTenItem' },
            { ...button, id: 'img_ten', skin: 'Button1Skin', label: '召唤10次' },
            { ...shine, id: 'group_tenEff' },
          ],
        },
        { ...value, id: 'todayView', size: 18, cx: 140, y: 194 },
      ],
    },
  ] as const;

/**
 * The note about free calls is centred under the button for one summons, which has the same offset
 * of -140.
 */
export const GodCommonCallSkin = {
  w: 640,
  h: 952,
  kids: [
    ...pool('zh_txt_pool_1_png', '每隔一段时间可免费召唤', '十次召唤必得女神'),
    { ...value, id: 'lbl_free', size: 18, color: COLOR.time, cx: -140, bottom: 10 },
  ],
} as const satisfies SkinData;

/**
 * The side button for wishes continues the column of pool, whose buttons stand at 140 and 234,
 * with the same step of 94. The board ends 228 above the bottom, 6 clear of the foot. The check
 * box takes the spot under the single summons where the common pool has its free note, so the two
 * can't both be moved into pool.
 */
export const GodHeightCallSkin = {
  w: 640,
  h: 952,
  kids: [
    ...pool('zh_txt_pool_2_png', '有机会召唤神话女神', '十次召唤必得史诗以上女神'),
    { ...side, id: 'btn_wish', skin: round('ns_btn_xyd_png'), label: '心愿', y: 328 },
    {
      is: 'group',
      id: 'group_board',
      x: 0,
      w: 640,
      bottom: 228,
      h: 220,
      through: true,
      kids: [
        { is: 'image', src: 'jq_ns_nsbg_namedb_png', w: 380, h: 34, cx: 0, y: 14, touch: false },
        { ...onPicture, id: 'lblCurMax', size: 18, cx: 0, y: 22 },
        { is: 'ScaleButton', id: 'btn_board', skin: 'Button3Skin', label: '更换心愿', w: 140, h: 50, cx: 0, y: 56 },
      ],
    },
    { is: 'checkBox', id: 'select_skipAnimation', skin: 'CheckBoxSkin', label: '跳过动画', cx: -140, bottom: 2, scale: 0.8 },
  ],
} as const satisfies SkinData;

/**
 * The background fills the whole item, and the icon of 84 leaves about 9 of it free on each side.
 * The quality picture hangs 2 below the edge. The kids take no touches, so a tap belongs to the
 * item itself.
 */
export const GodLotteryCallItemSkin = {
  w: 101,
  h: 102,
  touchKids: false,
  kids: [
    { is: 'image', id: 'img_bg', src: 'ns_icn_4_png', w: 101, h: 102 },
    { is: 'image', id: 'img_icon', w: 84, h: 84, cx: 0, cy: 0 },
    { is: 'image', id: 'img_quality', cx: 0, bottom: -2 },
  ],
} as const satisfies SkinData;
