/*
 * Describes the guild's activities: a hub with three tabs, the list of activities, and the daily
 * tasks with their points and reward boxes. The hub is put together from shared parts, and its
 * tabs name the modules they stand for by id. On the task page, the places of the reward nodes and
 * the length of the points bar depend on each other. Several rows hold both a button and a mark
 * for a finished state, and leave the choice between them to code.
 */
import { Module } from '#core/jumps/modules';
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { besideGoddess, hubBar, hubGround, hubPages } from '#skin/common/hub';
import { caption, onPicture, redDot, rowGround, value, well } from '#skin/common/pieces';
import { column, HEAD, page } from '../guild/pieces.ts';

/**
 * Built part by part instead of with hub, with a background picture of its own as the first child.
 * That picture stops 57 above the bottom.
 */
export const FamilyActivitySkin = {
  w: 640,
  h: 911,
  kids: [
    { is: 'image', src: 'js_bg05_jpg', left: 0, right: 0, top: 0, bottom: 57 },
    hubPages,
    hubGround,
    hubBar(
      [
        { label: '公会任务', moduleId: Module.guildTasks },
        { label: '公会活动', moduleId: Module.guildActivities },
        { label: '公会Boss', moduleId: Module.guildBoss },
      ],
      besideGoddess,
    ),
  ],
} as const satisfies SkinData;

/**
 * The list starts at 76 + 62 = 138 and is 875 - 138 - 6 = 731 high. A row takes 148 + 5 = 153, so
 * four fit whole and part of a fifth shows.
 */
export const FamilyActSkin = {
  w: 640,
  h: 875,
  kids: [
    {
      is: 'scroller',
      x: 13,
      w: 614,
      top: HEAD + 62,
      bottom: 6,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 5, rowClass: 'FamilyActRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * The limit, the button and lblHurt all start at 462, and the two texts are centred over a width
 * of 128. lblHurt is 40 high and takes touches, which gives a short text a larger area to tap.
 * img_get lets them through.
 */
export const FamilyActRenderSkin = {
  w: 614,
  h: 148,
  kids: [
    rowGround,
    { is: 'image', id: 'imgIcon', x: 16, y: 20, w: 108, h: 108 },
    { ...caption, id: 'lblName', x: 140, y: 16, size: 24, bold: true },
    { is: 'ScaleButton', id: 'btnExplain', skin: 'Button18Skin', label: '', x: 226, y: 7, scale: 0.7 },
    { ...value, id: 'lblreward', x: 140, y: 52 },
    { ...value, id: 'lblDesc', x: 140, y: 82, size: 18 },
    { ...value, id: 'txtHisCount', x: 140, y: 112, size: 18 },
    { ...onPicture, id: 'limit', ...column(462, 128), y: 14 },
    { is: 'ScaleButton', id: 'btnFight', skin: 'Button3Skin', label: '前往', x: 462, y: 44 },
    { is: 'image', id: 'img_get', src: 'bq_ylq_01_png', cx: 219, y: 26, touch: false },
    { ...value, id: 'lblHurt', ...column(462, 128), y: 100, h: 40, valign: 'middle', color: COLOR.good, touch: true },
  ],
} as const satisfies SkinData;

/** The day's points with their boxes, and the tasks that give points. */
export const FamilyTaskSkin = {
  ...page,
  kids: [
    { ...well, x: 8, y: 134, w: 623, h: 156 },
    { ...caption, text: '今日任务点', ...column(14, 116), y: 176 },
    { ...onPicture, id: 'lblPoints', ...column(14, 116), y: 208, size: 32, bold: true },
    { is: 'ProgWBar', id: 'pointsBar', skin: 'ProgressBar5Skin', x: 130, y: 234, w: 448, h: 16 },
    { is: 'list', id: 'listNodes', layout: 'row', gap: 32, x: 202, y: 148, rowClass: 'FamilyTaskProgressRender' },
    {
      is: 'scroller',
      x: 8,
      w: 623,
      top: 298,
      bottom: 6,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 4, rowClass: 'FamilyTaskRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * One reward of a task, as picture and amount. The first group starts at 130 and ends at 216, the
 * second starts at 130 + 120 = 250. N keeps the number in the type, so ids such as grpRwd0 stay
 * exact.
 */
const reward = <const N extends 0 | 1>(n: N) =>
  ({
    is: 'group',
    id: `grpRwd${n}`,
    x: 130 + n * 120,
    y: 64,
    w: 86,
    h: 36,
    kids: [
      { is: 'image', id: `imgRwd${n}`, cy: 0, scale: 0.6 },
      { ...value, id: `lblRwd${n}`, x: 46, cy: 0 },
    ],
  }) as const;

/**
 * The icon is a BtnGetWayRender, but both touch flags are off, so here it is for show. Neither
 * btnGo nor imgYwc starts hidden, so the row's code has to pick by the task's state; img_kufu does
 * start hidden.
 */
export const FamilyTaskRenderSkin = {
  w: 623,
  h: 120,
  kids: [
    rowGround,
    { is: 'BtnGetWayRender', id: 'imgIcon', x: 22, y: 16, touch: false, touchKids: false },
    { is: 'image', id: 'img_kufu', src: 'kuanfu_png', x: 6, y: 6, visible: false },
    { ...value, id: 'lblTarget', x: 130, y: 26 },
    reward(0),
    reward(1),
    { is: 'ScaleButton', id: 'btnGo', skin: 'Button1Skin', label: '领取奖励', x: 446, cy: 0, w: 159, h: 59, fontSize: 24 },
    { is: 'image', id: 'imgYwc', src: 'bg_ywc01_png', cx: 214, cy: 0 },
  ],
} as const satisfies SkinData;

/**
 * Gives a width but no height, so a parent that needs a height has to set it.
 */
export const FamilyTaskBoxRenderSkin = {
  w: 640,
  kids: [
    { is: 'image', id: 'imgBox', src: 'gh_icn_bx_png', cx: 0, w: 80, h: 80 },
    { is: 'image', id: 'imgYlq', src: 'bq_ylq_02_png', cx: 0, y: 16 },
    { ...caption, id: 'lblName', cx: 0, y: 84, size: 24, font: 'SimHei' },
    { ...redDot, id: 'imgRed', cx: 36 },
    { ...value, id: 'lbl_hyd', cx: 0, y: 114, font: 'SimHei' },
  ],
} as const satisfies SkinData;

/**
 * The width of 80 is tied to the task page. With the list's gap of 32, nodes follow each other
 * every 112 from x 202, so their middles fall at 242, 354, 466 and 578. The bar starts at 130 and
 * is 448 long, which puts four nodes exactly at its quarters and the last at its end. Another
 * count, width or gap needs a new bar length.
 */
export const FamilyTaskProgressRenderSkin = {
  w: 80,
  h: 130,
  kids: [
    { is: 'GridItemView', id: 'itemView', x: 4, y: 2, scale: 0.8 },
    { is: 'image', id: 'imgHas', src: 'bq_ylq_01_png', cx: 0, cy: -26, scale: 0.7, touch: false },
    { ...redDot, id: 'imgTip', right: -2, y: -4 },
    { is: 'image', src: 'qrhd_bar_02_png', cx: 0, y: 79 },
    { ...value, id: 'lblNum', cx: 0, y: 112, size: 18 },
  ],
} as const satisfies SkinData;

/**
 * btnGet starts shown and imgNo hidden, so code has to swap them while the box cannot be opened
 * yet. The list has no width of its own here.
 */
export const FamilyBoxRwdSkin = {
  w: 481,
  h: 354,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '奖励', w: 481, h: 354 },
    { ...well, x: 22, y: 80, w: 437, h: 156 },
    { is: 'list', id: 'rewardList', layout: 'row', gap: 15, cx: 0, y: 102, rowClass: 'GridTipsItemView' },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '领取', cx: 0, y: 264, w: 115, h: 45, fontSize: 20 },
    { is: 'image', id: 'imgNo', src: 'bq_wdc_01_png', cx: 0, cy: 106, visible: false },
  ],
} as const satisfies SkinData;
