/*
 * Describes a popup table of level rewards, the row that its list repeats, and a notice that sets
 * the current level beside the next one. Table and rows are separate skins joined only by the
 * class name in rowClass, so their columns agree only while the numbers here do.
 */
import type { SkinData } from '#engine';
import { caption, rowGround, value } from '#skin/common/pieces';

/**
 * The headings use the offsets -172, 0 and 172 from the middle, and the row's texts reuse the
 * first two. Change them together.
 */
const head = { ...caption, y: 92 } as const;
const middle = { ...value, cy: 0 } as const;

/** The reward of every achievement level. */
export const AchieveRwdSkin = {
  w: 544,
  h: 754,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '成就奖励', w: 547, h: 754 },
    { ...head, text: '成就等级', cx: -172 },
    { ...head, text: '所需点数', cx: 0 },
    { ...head, text: '达成奖励', cx: 172 },
    {
      is: 'scroller',
      id: 'scroll_mail',
      x: 20,
      y: 118,
      w: 506,
      h: 614,
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 6, rowClass: 'AchieveRwdRender', virtual: true }],
    },
  ],
} as const satisfies SkinData;

/**
 * The row's middle is 252, and the scroller starts at x 20, so it falls on 272, the middle of the
 * 544 wide popup.
 */
export const AchieveRwdRenderSkin = {
  w: 504,
  h: 83,
  kids: [
    rowGround,
    { ...middle, id: 'lblNum', cx: -172 },
    { ...middle, id: 'lblCount', cx: 0 },
    { is: 'GridItemView', id: 'itemView', x: 385, y: 3, scale: 0.86 },
  ],
} as const satisfies SkinData;

/** The notice of a new level. */
export const AchieveChangeAlertSkin = {
  w: 640,
  kids: [
    { is: 'image', src: 'bb_bg_hdjl_png', y: 60, w: 640, h: 360, grid: [80, 242, 480, 29] },
    { is: 'image', src: 'cj_txt_cjdjts_png', cx: 0, y: 92 },
    {
      is: 'group',
      cx: 0,
      y: 160,
      layout: 'row',
      gap: 15,
      valign: 'middle',
      kids: [
        { ...middle, id: 'lbl_cur', size: 22 },
        { is: 'image', src: 'jw_icn_jt02_png' },
        { ...middle, id: 'lbl_nxt', size: 22 },
      ],
    },
    { is: 'scroller', x: 58, y: 204, w: 525, h: 80, kids: [{ is: 'list', id: 'list_cur', layout: 'column', gap: 2, rowClass: 'Prop2Render' }] },
    { is: 'list', id: 'list_rwd', cx: 0, y: 296, layout: 'row', gap: 16, rowClass: 'GridTipsItemView' },
  ],
} as const satisfies SkinData;
