import type { SkinData } from '#engine';

const title = { is: 'label', id: 'lblTitle', size: 26, bold: true, color: 0xe5e5e5, stroke: 1.5 } as const;
const edges = { left: 0, right: 0, top: 0, bottom: 0 } as const;

/** The cross in the corner of a popup. */
export const closeButton = {
  kids: [
    { is: 'image', src: '2ji_btn_close_png', pw: 100, ph: 100 },
    { is: 'label', id: 'labelDisplay', cx: 0, cy: 0 },
  ],
  states: { up: {}, down: {}, disabled: {} },
} as const satisfies SkinData;

/** The frame of most popups. */
export const PopupBackPlaneSkin = {
  w: 568,
  h: 385,
  kids: [
    { is: 'image', id: 'imgBg', src: '2ji_bg01_png', ...edges, grid: [92, 80, 370, 350] },
    { ...title, text: '提示', cx: 0, y: 23 },
    { is: 'image', id: 'imgTitle', src: 'yj_title_yjxq_png', cx: 0, y: 21, visible: false },
    { is: 'ScaleButton', id: 'btnClose', skin: closeButton, w: 44, h: 44, right: 31, top: 10 },
  ],
} as const satisfies SkinData;

/** The smaller frame of tips and questions; whoever uses it gives it a size. */
export const PopupTipsBackPlaneSkin = {
  kids: [
    { is: 'image', src: '3ji_bg_01_png', ...edges, grid: [80, 80, 330, 160] },
    { is: 'image', id: 'img_title', cx: 0, y: 13 },
    { ...title, cx: 1, y: 15 },
    { is: 'ScaleButton', id: 'btnClose', skin: closeButton, w: 44, h: 44, right: 4, top: 5 },
  ],
} as const satisfies SkinData;

/** A title between two ornaments, without a frame. */
export const AlertTitleSkin = {
  w: 600,
  h: 24,
  kids: [
    {
      is: 'group',
      cx: 0,
      cy: 0,
      layout: 'row',
      gap: 10,
      align: 'center',
      valign: 'middle',
      kids: [
        { is: 'image', src: 'jhcg_icn_hw_png' },
        { is: 'image', id: 'imgTitle', src: 'jhcg_txt_sxts_png' },
        { is: 'image', src: 'jhcg_icn_hw_png', scaleX: -1 },
      ],
    },
  ],
} as const satisfies SkinData;

/** The same frame for popups that have the close button as a part of their own. */
export const openFrame = (title: string, w: number, h: number) =>
  [
    { is: 'image', src: '2ji_bg01_png', w, h, grid: [92, 80, 370, 350] },
    { is: 'label', text: title, size: 26, bold: true, color: 0xe5e5e5, stroke: 1.5, cx: 0, y: 23 },
    { is: 'ScaleButton', id: 'btnClose', skin: closeButton, w: 44, h: 44, right: 31, top: 10 },
  ] as const;
