/*
 * Describes four pieces of the interface as plain data: a window with the user agreement, one tab,
 * a window with notices, and a loading screen. Both windows start with the same `dimming` entry
 * and build their heading from `title`, so a change to either reaches both. The notices' list
 * names its row skin as the string 'NoticeRenderSkin', not by reference, so renaming the constant
 * leaves that string behind. `as const satisfies SkinData` checks each shape yet keeps its literal
 * types. Positions depend on sizes nearby: three tabs of 146 with gaps of 10 take 458 of the
 * list's 500, while four would need 614.
 */
import type { SkinData } from '#engine';
import { goldLetters } from '#skin/common/frame/popups';
import { dimming } from './controls.ts';

/**
 * The order of the spread matters: `id`, `cx` and `y` come after `goldLetters` and so win over
 * entries of the same name there. Each window then spreads this object in turn and adds `text`
 * last, which makes a new object, so the heading of one window doesn't change the other's. Both
 * headings therefore share the id 'txtTitle', and a new id here would apply to both windows. `as
 * const` keeps that id as a literal type, where a plain object would widen it to `string`. With
 * `y` at 18, the heading starts above the scroller at 78 and the tabs at 84.
 */
const title = { ...goldLetters, id: 'txtTitle', cx: 0, y: 18 } as const;

/** Reads one of the agreements. */
export const UserServiceSkin = {
  w: 640,
  h: 1280,
  kids: [
    dimming,
    {
      is: 'group',
      cx: 0,
      cy: 0,
      w: 548,
      h: 738,
      kids: [
        { is: 'image', src: 'qufu2ji_bg01_png', left: 0, right: 0, top: 0, bottom: 0, grid: [100, 90, 354, 310] },
        { is: 'image', src: 'qufu3ji_bg_9g_01_png', x: 18, y: 80, w: 512, h: 632, grid: [26, 20, 52, 45], touch: false },
        { is: 'image', src: 'qufubb_icn_dwicn_png', cx: 0, cy: 30, alpha: 0.45, color: 0x54488c, touch: false },
        { ...title, text: '用户协议' },
        { is: 'button', id: 'btnClose', skin: 'QCloseButtonSkin', x: 492, y: -2, w: 52, h: 52 },
        {
          is: 'scroller',
          id: 'scroller',
          x: 25,
          y: 78,
          w: 498,
          h: 635,
          kids: [{ is: 'group', id: 'txtGrp', layout: 'column', gap: 3, padding: [6, 0, 10, 0] }],
        },
      ],
    },
    // Outside the window's group, which would keep the taps from the dimmed background.
    { is: 'image', id: 'imgClose', src: 'qufuclick_area_close_png', cx: 0, cy: 387, touch: false },
  ],
} as const satisfies SkinData;

/** A tab of the notices. */
export const NoticeRenderSkin = {
  w: 146,
  h: 54,
  kids: [
    { is: 'image', id: 'imgBg', src: 'qufu_qrhd_bg_an02_png', left: 0, right: 0, top: 0, bottom: 0, grid: [20, 18, 106, 18] },
    { is: 'label', id: 'lblName', text: '开服公告', cx: 0, cy: -1, size: 22, color: 0x878792 },
  ],
  states: { up: {}, down: { imgBg: { src: 'qufufwq_btn_01_png' }, lblName: { color: 0xfce4ba, bold: true } } },
} as const satisfies SkinData;

/** News and advice before the start. */
export const NoticeSkin = {
  kids: [
    dimming,
    {
      is: 'group',
      cx: 0,
      cy: 0,
      w: 548,
      h: 640,
      kids: [
        { is: 'image', src: 'qufu2ji_bg01_png', left: 0, right: 0, top: 0, bottom: 0, grid: [100, 90, 354, 310] },
        { ...title, text: '公 告' },
        { is: 'button', id: 'btnClose', skin: 'QCloseButtonSkin', x: 492, y: -2, w: 52, h: 52 },
        { is: 'list', id: 'tabs', row: 'NoticeRenderSkin', rowClass: 'NoticeRender', x: 24, y: 84, w: 500, h: 54, layout: 'row', gap: 10 },
        { is: 'image', src: 'qufu3ji_bg_9g_01_png', x: 18, y: 148, w: 512, h: 466, grid: [26, 20, 52, 45], touch: false },
        {
          is: 'scroller',
          id: 'scroller',
          x: 36,
          y: 162,
          w: 476,
          h: 438,
          kids: [{ is: 'group', kids: [{ is: 'label', id: 'txtNotice', x: 0, y: 6, w: 476, size: 20, lineSpacing: 10 }] }],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/** The loading screen between the login and the game. */
export const QufuLoadingSkin = {
  kids: [
    {
      is: 'group',
      id: 'bgGrp',
      cx: 0,
      cy: 0,
      w: 640,
      h: 1280,
      kids: [
        { is: 'image', id: 'loadingBgTop', x: 0, y: 0, w: 640, h: 256 },
        { is: 'image', id: 'loadingBg', x: 0, y: 256, w: 640, h: 1024 },
      ],
    },
    {
      is: 'group',
      left: 0,
      right: 0,
      bottom: 0,
      h: 300,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', src: 'qufudl_shade_png', left: 0, right: 0, bottom: 0, h: 300 },
        { is: 'label', id: 'txtTip', cx: 0, y: 104, w: 560, size: 20, align: 'center', stroke: 1.4 },
        {
          is: 'progressBar',
          id: 'bar',
          cx: 0,
          y: 150,
          w: 480,
          h: 22,
          skin: {
            kids: [
              { is: 'image', src: 'dl_bar_01_png', left: 0, right: 0, top: 0, bottom: 0, grid: [16, 8, 508, 4] },
              { is: 'image', id: 'thumb', src: 'dl_bar_02_png', left: 5, top: 5, w: 470, h: 12, grid: [8, 4, 514, 1] },
            ],
          },
        },
        { is: 'label', id: 'txtPart', cx: 0, y: 182, size: 18, color: 0xfce09d, stroke: 1.4 },
      ],
    },
  ],
} as const satisfies SkinData;
