/*
 * Holds the layouts of the daily section: its hub, the task page, the resource recovery page,
 * their list rows and the popup with a task's details. The two pages share one scroller and one
 * empty notice, and their rows share a button, a stamp and a dot. Those shared constants leave out
 * the position or content that differs, and each skin adds it after the spread. A change to a
 * constant therefore shows on both pages.
 */
import { Module } from '#core/jumps/modules';
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { besideGoddess, hub } from '#skin/common/hub';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * The first three entries name a module to open, while the calendar has only a label and an icon.
 * The spaces inside the short labels bring them closer to the width of the four-character one.
 */
export const DailyTaskSkin = hub(
  [
    { label: '日  常', moduleId: Module.daily },
    { label: '找回资源', moduleId: Module.retrieval },
    { label: '成  就', moduleId: Module.achievement },
    { label: '日  历', icon: 'btn_fun_rili_png' },
  ],
  besideGoddess,
);

/**
 * The tag also sets the position, so tags must run from 0 without holes: tag 2 stands at 244.
 */
const tab = (label: string, tag: number) => ({ is: 'TabBtn', skin: 'TabBtn13Skin', label, tag, x: tag * 122 }) as const;
/**
 * The track of the progress bar. The fill spreads it too, but overrides position, size and grid to
 * sit 3 inside on all sides: 111 to 591 within 108 to 594, and 12 high within 18.
 */
const bar = { is: 'image', y: 246, h: 18, grid: [10, 6, 20, 6] } as const;
/**
 * The width equals that of the rows, 616. Each page adds its own top, 366 below the tabs or 210
 * below the short header.
 */
const rows = { is: 'scroller', id: 'scroller', x: 12, w: 616, bottom: 4, horizontal: 'off' } as const;
const none = { is: 'MaxLimitView', id: 'lblNone', cx: 0, cy: 100 } as const;

export const DailyAllSkin = {
  w: 640,
  h: 947,
  kids: [
    { ...well, x: 12, y: 134, w: 616, h: 170 },
    { is: 'image', src: 'rc_icn_rcd_png', x: 30, y: 150, w: 64, h: 64 },
    { ...caption, text: '日常点', x: 22, y: 220, w: 80, align: 'center' },
    { ...value, id: 'lblActive', x: 22, y: 250, w: 80, size: 30, bold: true, align: 'center', color: COLOR.highlight },
    { ...bar, src: 'rc_bar_01_png', x: 108, w: 486 },
    { ...bar, id: 'imgBar', src: 'rc_bar_02_png', x: 111, y: 249, w: 480, h: 12, grid: [6, 4, 20, 4] },
    { is: 'list', id: 'listBox', x: 154, y: 152, layout: 'row', gap: 16, rowClass: 'DailyProgressRender' },
    { is: 'TabBar', id: 'groupTabs', x: 12, y: 314, h: 44, kids: [tab('全部', 0), tab('成长', 1), tab('玩法', 2), tab('公会', 3)] },
    { ...rows, top: 366, kids: [{ is: 'list', id: 'list', layout: 'column', gap: 8, rowClass: 'DailyAllRender', virtual: true }] },
    { ...none, maxDesc: '这里还没有开启的任务' },
  ],
} as const satisfies SkinData;

/**
 * The cell is tall because it spans the bar: placed at 152, it has the item above the bar and its
 * text at 152 + 118 = 270, just below the bar's end at 264. The cy of -32 puts imgHas at 40, the
 * middle of the upper 80.
 */
export const DailyProgressRenderSkin = {
  w: 80,
  h: 144,
  touchKids: false,
  kids: [
    { is: 'GridItemView', id: 'itemView', x: 0, y: 0, scale: 0.88 },
    { is: 'image', id: 'imgHas', src: 'icn_ylq02_png', cx: 0, cy: -32, scale: 0.7 },
    { is: 'image', id: 'imgTip', src: 'icn_yd_png', x: 64, y: -6 },
    { ...value, id: 'txt', text: '30度', cx: 0, y: 118, size: 18 },
  ],
} as const satisfies SkinData;

/**
 * Has no vertical position, since the task row centres it while the recovery row moves it down to
 * 50, clear of the price above it.
 */
const button = { is: 'ScaleButton', id: 'btn_goto', skin: 'Button3Skin', right: 20, w: 128, h: 50 } as const;
/**
 * Its centre lies at 308 + 224 = 532, the same as the button's, so the two cover each other if
 * both are shown.
 */
const stamp = { is: 'image', id: 'img_over', cx: 224, cy: 0, touch: false } as const;
/**
 * Starts hidden. Its right edge passes the button's by 6, so it sits on the corner.
 */
const dot = { is: 'image', id: 'img_tip', src: 'icn_yd_png', right: 14, touch: false, visible: false } as const;

/**
 * The texts lbl_over and lbl_openDes share one place, and lbl_des runs through the same height, so
 * they are alternatives: showing them together would print one over the other.
 */
export const DailyAllRenderSkin = {
  w: 616,
  h: 116,
  kids: [
    {
      is: 'group',
      id: 'grp',
      ...whole,
      touchKids: false,
      kids: [
        { ...rowGround, id: 'img_bg' },
        { is: 'BtnGetWayRender', id: 'btn', x: 24, y: 16 },
        { is: 'image', id: 'img_tj', x: 0, y: 0 },
        { ...onPicture, id: 'lbl_count', x: 134, y: 20, size: 22 },
        { ...caption, id: 'lbl_des', x: 134, y: 54, size: 18 },
        { ...value, id: 'lbl_over', text: '永久无限参与', x: 134, cy: 0, size: 22 },
        { ...value, id: 'lbl_openDes', x: 134, cy: 0, size: 22, color: COLOR.highlight },
        { ...value, id: 'lbl_openTime', x: 134, y: 82, size: 18, color: COLOR.highlight },
      ],
    },
    { ...button, cy: 0 },
    { ...dot, y: 26 },
    { ...stamp, src: 'rc_icn_ywc_png' },
  ],
} as const satisfies SkinData;

const fact = <const Id extends string>(id: Id, text: string, line: number) =>
  [
    { ...caption, text, x: 150, y: 98 + line * 34 },
    { ...value, id, x: 246, y: 98 + line * 34 },
  ] as const;

/**
 * The description has 68 of height before the caption at 320, and longer text would run into it.
 */
export const DailyTaskTipSkin = {
  w: 544,
  h: 520,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 544, h: 520 },
    { ...well, x: 22, y: 84, w: 500, h: 152 },
    { is: 'BtnGetWayRender', id: 'imgIcon', x: 42, y: 116, touchKids: false },
    ...fact('lblCount', '今日次数', 0),
    ...fact('lblPoints', '日 常 点', 1),
    ...fact('lblTime', '开放时间', 2),
    ...fact('lblLimit', '开启条件', 3),
    { ...value, id: 'lblDes', x: 34, y: 252, w: 476, lineSpacing: 6, wrap: true },
    { ...caption, text: '任务奖励', cx: 0, y: 320 },
    { ...well, x: 22, y: 352, w: 500, h: 136 },
    { is: 'list', id: 'listRwd', cx: 0, y: 366, layout: 'row', gap: 28, rowClass: 'GridTipsItemView' },
  ],
} as const satisfies SkinData;

export const DailyFindResSkin = {
  w: 640,
  h: 947,
  kids: [
    { ...well, x: 12, y: 134, w: 616, h: 68 },
    { is: 'ScaleButton', id: 'btnExplain', skin: 'Button18Skin', label: '', x: 22, y: 137 },
    { ...caption, text: '找回前几天错过的奖励', x: 98, y: 158 },
    { is: 'image', id: 'itemImg', x: 430, y: 148, w: 40, h: 40 },
    { ...value, id: 'lbl_value', x: 474, y: 157, size: 22 },
    { is: 'ScaleButton', id: 'btnAdd', skin: 'ButtonJiaSkin', x: 574, y: 148 },
    { ...rows, top: 210, kids: [{ is: 'list', id: 'list', layout: 'column', gap: 8, rowClass: 'DailyFindResRender' }] },
    { ...none, maxDesc: '没有可以找回的奖励' },
  ],
} as const satisfies SkinData;

/**
 * Reward cells are 110 wide without a gap, so three of them end at 460, just before the button at
 * 468. A fourth would reach under it.
 */
export const DailyFindResRenderSkin = {
  w: 616,
  h: 116,
  kids: [
    { ...rowGround, id: 'img_bg' },
    { is: 'BtnGetWayRender', id: 'imgIcon', x: 24, y: 20, touchKids: false },
    { ...caption, id: 'lbl_Name', x: 134, y: 22, size: 22, bold: true },
    { ...value, id: 'lbl_num', x: 280, y: 24, color: COLOR.good },
    { is: 'list', id: 'listRwd', x: 130, y: 60, layout: 'row', gap: 0, rowClass: 'DailyResRwdRender' },
    { is: 'image', id: 'itemImg', x: 484, y: 12, w: 32, h: 32 },
    { ...value, id: 'lbl_all', x: 520, y: 18 },
    { ...button, y: 50, fontSize: 24 },
    { ...dot, y: 44 },
    { ...stamp, src: 'rc_icn_yzh_png' },
  ],
} as const satisfies SkinData;

export const DailyResRwdRenderSkin = {
  w: 110,
  h: 40,
  kids: [
    { is: 'image', id: 'imgIcon', w: 40, h: 40 },
    { ...value, id: 'lblCount', x: 42, cy: 0, size: 18 },
  ],
} as const satisfies SkinData;
