import type { SkinData, TextProps } from '#engine';

/** The letters of a popup's title, as the painted titles have them. */
export const goldLetters = {
  is: 'label',
  size: 30,
  bold: true,
  font: '"Noto Serif SC","Noto Serif CJK SC","Songti SC",serif',
  gradients: [
    [0, '#ffffff'],
    [0.33, '#fff3c0'],
    [0.67, '#ffce63'],
    [1, '#e0913a'],
  ],
  stroke: 3,
  strokeColor: 0x3a1b33,
  letterSpacing: 4,
} as const;

const ornament = { is: 'image', src: 'jhcg_icn_hw_png' } as const;

/** A popup's title in words: `{ ...goldTitle({ text: '分享' }), y: 20 }`. */
export const goldTitle = <const T extends TextProps & { id?: string }>(label: T) =>
  ({
    is: 'group',
    cx: 0,
    h: 38,
    layout: 'row',
    gap: 8,
    valign: 'middle',
    kids: [ornament, { ...goldLetters, ...label }, { ...ornament, scaleX: -1 }],
  }) as const;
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
    { ...goldTitle({ id: 'lblTitle', text: '提示' }), id: 'grpTitle', y: 20 },
    { is: 'image', id: 'imgTitle', src: 'yj_title_yjxq_png', cx: 0, y: 21, visible: false },
    { is: 'ScaleButton', id: 'btnClose', skin: closeButton, w: 44, h: 44, right: 31, top: 10 },
  ],
} as const satisfies SkinData;

/** The smaller frame of tips and questions; whoever uses it gives it a size. */
export const PopupTipsBackPlaneSkin = {
  kids: [
    { is: 'image', src: '3ji_bg_01_png', ...edges, grid: [80, 80, 330, 160] },
    { is: 'image', id: 'img_title', cx: 0, y: 13 },
    { ...goldTitle({ id: 'lblTitle' }), id: 'grpTitle', y: 12 },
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
    { ...goldTitle({ text: title }), y: 20, visible: !!title },
    { is: 'ScaleButton', id: 'btnClose', skin: closeButton, w: 44, h: 44, right: 31, top: 10 },
  ] as const;
