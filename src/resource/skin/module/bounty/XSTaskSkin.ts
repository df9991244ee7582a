/*
 * Lays out the frame of the bounty module and the row for its opening tasks. The frame holds two
 * alternatives in the same space: stackView for the pages, and boxBefore with the task list and
 * the open button. Neither is hidden here, so the choice is made at run time.
 */
import type { SkinData } from '#engine';
import { hubSize } from '#skin/common/hub';
import { caption, rowGround, value, well, whole } from '#skin/common/pieces';

const tab = { is: 'TabBtn', skin: 'TabGetWaySkin', w: 84, h: 94, y: 0 } as const;
/**
 * Tabs are 84 wide at steps of 104, leaving gaps of 20; the last ends at 416 + 84 = 500. The tag
 * tells the tabs apart, so keep it unique. Each entry is merged over the shared tab settings, and
 * could override them.
 */
const tabs = [
  { tag: 0, x: 0, label: '悬赏首领', icon: 'btn_fun_139_png' },
  { tag: 1, x: 104, label: '协助', icon: 'btn_fun_xsrw_xz_png' },
  { tag: 2, x: 208, label: '赏金商店', icon: 'btn_fun_xsrw_sd_png' },
  { tag: 3, x: 312, label: '赏金排行', icon: 'btn_fun_xsrw_ph_png' },
  { tag: 4, x: 416, label: '悬赏等级', icon: 'btn_fun_xsrw_dj_png' },
] as const;

/** Either the tasks that open the bounties, or their pages. */
export const XSTaskSkin = {
  ...hubSize,
  h: 947,
  kids: [
    { is: 'image', src: 'xsrw_bg_jpg', ...whole, touch: false },
    { is: 'group', id: 'stackView', left: 0, right: 0, top: 0, bottom: 100, through: true },
    {
      is: 'group',
      id: 'boxBottom',
      left: 0,
      right: 0,
      bottom: 0,
      h: 100,
      kids: [
        { is: 'image', src: 'common_100_png', ...whole, touch: false },
        { is: 'TabBar', id: 'tabBtn', cx: 0, y: 2, h: 94, kids: tabs.map((one) => ({ ...tab, ...one })) },
      ],
    },
    {
      is: 'group',
      id: 'boxBefore',
      cx: 0,
      cy: 60,
      w: 600,
      h: 400,
      kids: [
        { ...well, ...whole },
        { ...caption, text: '完成以下任务即可开启赏金Boss', cx: 0, y: 18, size: 22, bold: true },
        {
          is: 'scroller',
          x: 16,
          w: 568,
          top: 60,
          bottom: 110,
          horizontal: 'off',
          kids: [{ is: 'list', id: 'lstTask', layout: 'column', gap: 8, rowClass: 'XSTaskBeforeRender' }],
        },
        { is: 'ScaleButton', id: 'btnOpen', skin: 'Button3Skin', label: '开启', cx: 0, bottom: 26, w: 154, h: 60 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * As wide as its scroller, 568. btnLink starts at 568 - 16 - 118 = 434, just past the text, which
 * ends at 422. imgComplete occupies the same right edge, so only one of the two should show.
 */
export const XSTaskBeforeRenderSkin = {
  w: 568,
  h: 80,
  kids: [
    rowGround,
    { ...value, id: 'lblDesc', x: 22, w: 400, cy: 0, wrap: true },
    { is: 'image', id: 'imgComplete', src: 'bg_ywc01_png', right: 24, cy: 0 },
    { is: 'ScaleButton', id: 'btnLink', skin: 'Button4Skin', label: '前往', right: 16, cy: 0, w: 118, h: 48 },
  ],
} as const satisfies SkinData;
