/*
 * Describes the goddess's prayer window, the progress strip at its top, a single reward on that
 * strip, and the display of a prayer's gain. The window nests the strip as
 * GoddessPrayProgressView, and the strip leaves grpItem empty as the place for its rewards.
 * Effects get groups of their own that take no touches, so animations can be added and removed
 * without disturbing the buttons below. Amounts and counts are separate labels beside fixed
 * captions, and the row layout moves the neighbours when a number gets longer.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, pictureOnly, redDot, well, whole } from '#skin/common/pieces';
import { amount, coin, inLine } from '#skin/common/costs/parts';

/**
 * An animation lying over a button must not catch its clicks, so both the group and its kids
 * ignore touches. Uses with a size of 2 by 2 are practically just a point to centre an effect on.
 */
const effects = { is: 'group', touch: false, touchKids: false } as const;
/**
 * Replaces only the picture of the shared coin; the price in grpCost uses coin unchanged.
 */
const gold = { ...coin, src: 'itemIcon_2_png' } as const;

/**
 * The picture is sized in percent, so it fills whatever box the button is given, here 220 by 70.
 * Both states are empty, so pressing brings no other picture.
 */
const prayButton = { kids: [{ is: 'image', src: 'nsqf_btn_qf_png', pw: 100, ph: 100 }], states: { up: {}, down: {} } } as const satisfies SkinData;
const rules = pictureOnly('gh_ghhd_btn_bz_png');

/**
 * The caption picture and the effect group lie over btnPray and ignore touches, or they would take
 * its clicks. grpInfo starts 162 above the foot, 8 clear of grpBtn, which ends at 50 + 104 = 154.
 * In turn grpBtn stays 4 above the dark strip of 46. lblCount and lblNum get their values by id;
 * lblCost starts with 20. btnExplain at y 182 is below the strip, which ends at 26 + 143 = 169.
 */
export const GoddessPraySkin = {
  w: 640,
  h: 838,
  kids: [
    {
      is: 'group',
      id: 'grpBg',
      ...whole,
      through: true,
      kids: [
        { is: 'image', src: 'nsqf_bg_jpg', ...whole },
        { ...effects, id: 'grpGod', cx: 0, bottom: 150, w: 2, h: 2 },
      ],
    },
    { is: 'rect', id: 'spMask', ...whole, touch: false },
    // Starts below the currencies in the window's frame.
    { is: 'GoddessPrayProgressView', id: 'progressView', x: 0, y: 26 },
    { is: 'ScaleButton', id: 'btnExplain', skin: rules, right: 16, y: 182, w: 46, h: 47 },
    {
      is: 'group',
      id: 'grpInfo',
      cx: 0,
      bottom: 162,
      w: 440,
      h: 84,
      touch: false,
      touchKids: false,
      kids: [
        { ...well, ...whole },
        { ...inLine, cx: 0, y: 10, h: 30, gap: 8, kids: [{ ...caption, text: '本次祈福可得' }, gold, { ...amount, id: 'lblNum', color: COLOR.highlight }] },
        {
          ...inLine,
          cx: 0,
          y: 46,
          h: 28,
          gap: 8,
          kids: [
            { ...caption, text: '今日祈福次数' },
            { ...amount, id: 'lblCount' },
          ],
        },
      ],
    },
    // Keeps the texts at the bottom readable on the goddess's dress.
    { is: 'rect', color: 0x0f0a24, alpha: 0.55, left: 0, right: 0, bottom: 0, h: 46, touch: false },
    {
      is: 'group',
      id: 'grpBtn',
      cx: 0,
      bottom: 50,
      w: 300,
      h: 104,
      through: true,
      kids: [
        { is: 'ScaleButton', id: 'btnPray', skin: prayButton, cx: 0, bottom: 0, w: 220, h: 70 },
        { is: 'image', id: 'imgBtnName', src: 'nsqf_btn_01mfqf_png', cx: 0, bottom: 2, w: 212, h: 66, touch: false },
        { ...effects, id: 'grpBtnEff', cx: 0, bottom: 0, w: 220, h: 70 },
        { ...inLine, id: 'grpCost', cx: 0, y: 0, h: 32, kids: [coin, { ...amount, id: 'lblCost', text: '20' }] },
      ],
    },
    { ...onPicture, id: 'lblTime', left: 24, bottom: 14, size: 18, color: COLOR.time, touch: false },
    { ...onPicture, id: 'lblGo', text: '提升VIP增加祈福次数', right: 24, bottom: 14, size: 18, color: COLOR.time },
  ],
} as const satisfies SkinData;

/**
 * Shared by the ground and the filling so that they cover each other exactly.
 */
const bar = { x: 0, y: 4, w: 538, h: 16 } as const;

/**
 * grpBar and grpItem both start at x 88, so a distance along the bar is also a position for a
 * reward. spMask has the y and height of the bars but is 460 wide, like grpItem, not 538. A reward
 * of width 80 placed at the far end, 460, reaches 88 + 460 + 80 = 628 and still fits the well,
 * which ends at 634.
 */
export const GoddessPrayProgressSkin = {
  w: 640,
  h: 143,
  kids: [
    { ...well, x: 6, y: 0, w: 628, h: 143 },
    {
      is: 'group',
      id: 'grpBar',
      x: 88,
      y: 90,
      w: 544,
      h: 24,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', id: 'img_di', src: 'ghrw_bar_ac_png', ...bar, grid: [3, 2, 25, 20] },
        { is: 'image', id: 'imgBar', src: 'ghrw_bar_z_png', ...bar, grid: [5, 6, 17, 5] },
        { is: 'rect', id: 'spMask', x: 0, y: 4, w: 460, h: 16 },
      ],
    },
    { is: 'group', id: 'grpItem', x: 88, y: 3, w: 460, h: 138, through: true },
    { is: 'image', src: 'nsqf_icn_lj_png', x: 14, y: 18, w: 72, h: 72, touch: false },
    { is: 'bitmapLabel', id: 'lblNum', font: 'js_numb_fnt', letterSpacing: -4, x: 10, y: 38, w: 80, align: 'center', touch: false },
    { is: 'image', src: 'nsqf_txt_ljqf_png', x: 8, y: 96, w: 84, h: 28, touch: false },
  ],
} as const satisfies SkinData;

/**
 * As high as grpItem, 138, so it goes in at y 0. Its round picture is then centred at 3 + 86 + 13
 * = 102 in the strip, the middle of the bar at 90 + 4 + 8. With touchKids off, a press on the
 * item, stamp or effect counts for grpBox as a whole. imgHas starts hidden and is shown for a
 * reward already taken.
 */
export const GoddessPrayProgressRenderSkin = {
  w: 80,
  h: 138,
  kids: [
    { is: 'image', src: 'nsqf_icn_g_png', cx: 0, y: 86, w: 26, h: 26, touch: false },
    {
      is: 'group',
      id: 'grpBox',
      x: 0,
      y: 0,
      w: 80,
      h: 99,
      touchKids: false,
      kids: [
        { is: 'GridItemView', id: 'itemView', x: 2, y: 4, scale: 0.85 },
        { is: 'image', id: 'imgHas', src: 'bq_ylq_png', x: 0, y: 22, w: 80, visible: false },
        { ...effects, id: 'grpEff', x: -5, y: -3, w: 90, h: 90 },
        { ...redDot, id: 'imgTip', right: 0, y: 0 },
      ],
    },
    { ...onPicture, id: 'lblNum', text: '祈福10次', cx: 0, y: 114, size: 16, touch: false },
  ],
} as const satisfies SkinData;

/** The gold of a prayer, and above it the factor if the prayer was a critical one. */
export const GoddessPrayCritSkin = {
  w: 640,
  h: 1062,
  kids: [
    { ...effects, id: 'grpEff', cx: 0, cy: 0, w: 2, h: 2 },
    {
      ...inLine,
      id: 'grpCrit',
      cx: 0,
      cy: -70,
      h: 72,
      kids: [
        { is: 'image', src: 'nsqf_txt_bj_png', w: 120, h: 60 },
        { is: 'bitmapLabel', id: 'lblCrit', font: 'main_bjsh_fnt' },
      ],
    },
    {
      ...inLine,
      cx: 0,
      cy: 20,
      h: 44,
      gap: 8,
      kids: [
        { ...amount, id: 'lblGet', text: '获得', size: 30, color: COLOR.caption },
        { ...gold, w: 44, h: 44 },
        { ...amount, id: 'lblNum', size: 30, color: COLOR.highlight },
      ],
    },
  ],
} as const satisfies SkinData;
