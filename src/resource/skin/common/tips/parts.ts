import type { Kid } from '#engine';
import { COLOR } from '../colors.ts';

// What all tips are made of, so that they look like one family.

export const tipWidth = 467;
/** Left edge and width of everything below the head. */
export const inner = { x: 28, w: 411 } as const;

/** Takes the colour of the quality and grows with the tip; the view names its picture. */
export const frame = { is: 'image', id: 'imgBg', src: 'tips_bg_pz_1_png', w: tipWidth, top: 0, bottom: 0, grid: [58, 283, 351, 24] } as const satisfies Kid;

/** The kind of the described thing, in the band of the frame. */
export const band = (text: string) =>
  ({
    is: 'group',
    cx: 0,
    y: 12,
    h: 46,
    layout: 'row',
    gap: 14,
    valign: 'middle',
    touch: false,
    kids: [
      { is: 'image', src: 'jhcg_icn_hw_png' },
      { is: 'label', text, size: 26, bold: true, color: 0xfff4d6, stroke: 2, strokeColor: COLOR.ink },
      { is: 'image', src: 'jhcg_icn_hw_png', scaleX: -1 },
    ],
  }) as const satisfies Kid;

// ---- head: name, cell and up to three lines beside it ----

/** The outline keeps the name readable on a ground of the same hue. */
export const itemName = { is: 'label', id: 'lblName', x: 37, y: 73, size: 22, bold: true, stroke: 1.6, strokeColor: 0x0d0824 } as const;
export const itemCell = { is: 'GridItemView', id: 'itemView', x: 32, y: 102 } as const;
export const caption = (text: string, y: number) => ({ is: 'label', text, x: 136, y, size: 20, color: COLOR.caption }) as const;
export const value = <I extends string>(id: I, y: number) => ({ is: 'label', id, x: 196, y, size: 20, color: COLOR.text }) as const;

/** Where the first section begins. */
const BELOW_HEAD = 206;

// ---- sections ----

/** The sections that are shown, one below the other. */
export const column = { is: 'group', id: 'boxDesc', ...inner, y: BELOW_HEAD, layout: 'column', gap: 16, padding: [0, 0, 34, 0] } as const;
/** Invisible parent for the sections that the tip doesn't show at the moment. */
export const holder = { is: 'group', id: 'boxBg', w: 0, h: 0, visible: false } as const;

/** Behind the caption of a section. */
export const strip = { is: 'image', src: 'tips_bg_03_png', x: 5 } as const;
export const heading = (text: string) =>
  ({ is: 'group', w: inner.w, h: 30, kids: [strip, { is: 'label', text, x: 29, cy: 0, size: 20, color: 0xfce5bb }] }) as const satisfies Kid;
/** Where a section's content begins, below its heading. */
export const BELOW = 38;

export const bodyText = { is: 'label', x: 8, w: inner.w - 16, size: 20, color: COLOR.text, lineSpacing: 8 } as const;

export const description = { is: 'group', w: inner.w, kids: [heading('道具说明'), { ...bodyText, id: 'lblDesc', y: BELOW }] } as const;

/** The contents of a box. Four cells fill the width; its view makes the scroller narrower for fewer. */
export const rewards = {
  is: 'group',
  id: 'boxRwd',
  w: inner.w,
  kids: [
    heading('打开可获得'),
    {
      is: 'scroller',
      id: 'scroller',
      cx: 0,
      y: BELOW,
      w: 432,
      h: 120,
      vertical: 'off',
      kids: [{ is: 'list', id: 'lstRwd', layout: 'row', gap: 18, padding: [6, 9, 0, 9], rowClass: 'GridTipsItemView' }],
    },
  ],
} as const;

export const useButton = { is: 'ScaleButton', id: 'btnUse', skin: 'Button3Skin', label: '使用', w: 154, h: 60, fontSize: 24 } as const;
export const line = { is: 'image', src: 'tips_bg_04_png' } as const;

/** How many to use, and the button. */
export const useRow = {
  is: 'group',
  id: 'useBox',
  w: inner.w,
  layout: 'column',
  gap: 12,
  align: 'center',
  kids: [line, { is: 'NumChooseView', id: 'numChoose' }, useButton],
} as const;
