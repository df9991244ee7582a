import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, rowGround, value } from '#skin/common/pieces';
import { button } from './parts.ts';

// Cells and rows of the abyss equipment that no screen lists at present.

const cell = { is: 'GridItemView', id: 'grid', x: 0, y: 0 } as const;
const arrow = { is: 'image', src: 'js_icn_jt_png', w: 22, h: 22 } as const;
const rowButton = { ...button, w: 110, h: 46, fontSize: 20, right: 16, cy: 0 } as const;
const attribute = (x: number) =>
  [
    { ...caption, id: 'lblPro', x, cy: 0 },
    { ...value, id: 'txtValue', x: x + 100, cy: 0 },
  ] as const;

/** A piece, with the arrow of one that is better than the worn piece. */
export const AbyssItemRenderSkin = { w: 90, h: 116, kids: [cell, { ...arrow, id: 'imgArrow', x: 62, y: 6, touch: false }] } as const satisfies SkinData;

/** A material that is ticked when it is chosen. */
export const AbyssStarCostItemRenderSkin = {
  w: 90,
  h: 116,
  kids: [
    cell,
    { is: 'group', id: 'gouGrp', w: 90, h: 90, visible: false, touch: false, kids: [{ is: 'image', src: 'nscz_icn_gou_png', cx: 0, cy: 0, w: 38, h: 36 }] },
  ],
} as const satisfies SkinData;

const holeNote = { ...value, x: 64, cy: 0, visible: false } as const;
const noEntry = { proGrp: { visible: false } } as const;
const shown = { visible: true } as const;

/** A hole with its attribute, or with the reason why it has none. */
export const AbyssCzXLRenderSkin = {
  w: 524,
  h: 60,
  kids: [
    rowGround,
    { is: 'image', id: 'imgHole', src: 'lmsz_icn_kd_1_png', x: 24, cy: 0, w: 26, h: 26 },
    { is: 'group', id: 'proGrp', h: 60, kids: [...attribute(64), { ...value, id: 'lblMax', text: 'MAX', x: 290, cy: 0, bold: true, color: COLOR.highlight }] },
    { ...holeNote, id: 'lblEmpty', text: '空的孔位', color: COLOR.good },
    { ...holeNote, id: 'lblClosed', text: '孔位未开启', color: COLOR.quiet },
    { ...holeNote, id: 'lblWaiting', text: '[需要上一孔位开启]', color: COLOR.bad },
    { ...rowButton, id: 'btnHole', label: '打孔', visible: false },
    { is: 'image', id: 'imgLock', src: 'mw_icn_suo_png', right: 54, cy: 0, w: 34, h: 38, visible: false },
  ],
  states: {
    filled: {},
    empty: { ...noEntry, lblEmpty: shown },
    closed: { ...noEntry, lblClosed: shown, btnHole: shown },
    waiting: { ...noEntry, lblWaiting: shown, imgLock: shown },
  },
} as const satisfies SkinData;

/** A washed attribute, whether it rose or fell, and the button that adopts it. */
export const AbyssReplaceRenderSkin = {
  w: 524,
  h: 60,
  kids: [
    rowGround,
    { is: 'image', id: 'imgArrow', src: 'jw_icn_jt02_png', x: 20, cy: 0, w: 36, h: 28 },
    ...attribute(72),
    { ...arrow, id: 'imgState', x: 290, cy: 0 },
    { ...rowButton, id: 'btnReplace', label: '替换' },
  ],
} as const satisfies SkinData;
