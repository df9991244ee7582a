/*
 * Describes, as plain data, a page with two panels over the same area and the row that the second
 * panel's list repeats. The first panel sets four runes round a fifth, with a condition and
 * buttons below; the second puts two tabs over a scrolling list. Shared pieces are spread in first
 * and later keys win, so each use adds its own id, place or text after the spread.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well } from '#skin/common/pieces';
import { page } from './parts.ts';

const small = { ...onPicture, size: 16, bold: true, color: COLOR.white } as const;
/**
 * The const type parameter keeps the number literal, so cell(0, 24) has the id type grp0 and not
 * just string. The icon's middle lies 14 above that of the 116 high box, at 44, which centres it
 * on the 90 high tile. The count hangs from the right edge of its box, at 4 + 79 = 83, so longer
 * numbers grow to the left.
 */
const cell = <const N extends number>(n: N, x: number) =>
  ({
    is: 'group',
    id: `grp${n}`,
    x,
    y: 18,
    w: 90,
    h: 116,
    touchKids: false,
    kids: [
      { is: 'image', id: `imgBg${n}`, src: 'color_2_png', w: 90, h: 90 },
      { is: 'image', id: `imgIcon${n}`, cx: 0, cy: -14 },
      { ...small, id: `lbl_level${n}`, x: 6, y: 5 },
      { is: 'group', id: `boxCount${n}`, x: 4, y: 65, w: 79, h: 20, kids: [{ ...small, id: `lblCount${n}`, right: 0 }] },
      { ...onPicture, id: `lblName${n}`, size: 18, bold: true, cx: 0, y: 92 },
    ],
  }) as const;
const sign = { ...caption, size: 36, bold: true, y: 40 } as const;

/**
 * Reads as an equation with the result first: cell 0 = cell 1 + cell 2. The ground stops 3 short
 * at top and bottom, which leaves 6 between rows although the list has no gap.
 */
export const RuneComposeRenderSkin = {
  w: 604,
  h: 152,
  kids: [
    { ...rowGround, top: 3, bottom: 3 },
    cell(0, 24),
    { ...sign, text: '=', x: 136 },
    cell(1, 180),
    { ...sign, text: '+', x: 284 },
    cell(2, 320),
    { is: 'ScaleButton', id: 'btnHc', skin: 'Button3Skin', label: '合成', x: 452, cy: 0 },
  ],
} as const satisfies SkinData;

const tab = { is: 'TabBtn', skin: 'TabBtn1Skin', w: 146, h: 59 } as const;
/**
 * A user of this piece may override an edge after the spread, as grpInfo does with top: 134.
 */
const panel = { is: 'group', left: 0, right: 0, top: 0, bottom: 0, through: true } as const;
/**
 * Offsets count from the place of the middle rune, whose centre is 282 + 38 = 320 and 312 + 38 =
 * 350, the same centre as imgQuan and boxMc. So rune(1, -112, -112) starts at 170, 200.
 */
const rune = (n: number, dx: number, dy: number) => ({ is: 'image', src: `fw_icn_${n}_png`, x: 282 + dx, y: 312 + dy, w: 76, h: 76, touch: false }) as const;

/**
 * Neither panel is hidden here, so the code using the skin has to choose between them.
 */
export const RuneComposeSkin = {
  ...page,
  kids: [
    {
      ...panel,
      id: 'grpOpen',
      kids: [
        { is: 'image', src: 'fwyj_bg_study_jpg', x: 12, w: 616, top: 134, bottom: 6, touch: false },
        { is: 'image', id: 'imgQuan', src: 'panel_fz01_png', x: 120, y: 150, w: 400, h: 400, alpha: 0.6, touch: false },
        { is: 'group', id: 'boxMc', x: 275, y: 305, w: 90, h: 90, touch: false },
        rune(10, 0, 0),
        rune(1, -112, -112),
        rune(2, 112, -112),
        rune(3, -112, 112),
        rune(4, 112, 112),
        { ...onPicture, text: '完成任务后，可将两枚符文研究成更强的符文', color: COLOR.caption, cx: 0, y: 556 },
        { ...well, x: 44, y: 600, w: 552, h: 96 },
        { ...value, id: 'lblLimit', size: 22, x: 72, y: 636 },
        { is: 'image', id: 'imgHas', src: 'unlock_bq_ywc_png', x: 470, y: 612 },
        { is: 'ScaleButton', id: 'btn_goto', skin: 'Button4Skin', label: '前往', x: 448, y: 623 },
        { is: 'ScaleButton', id: 'btnOpen', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, label: '开 启', cx: 0, y: 728 },
      ],
    },
    {
      ...panel,
      id: 'grpInfo',
      top: 134,
      kids: [
        {
          is: 'TabBar',
          id: 'tabBtn',
          x: 16,
          y: 0,
          h: 59,
          kids: [
            { ...tab, label: '符文升品', tag: 0, x: 0 },
            { ...tab, label: '符文融合', tag: 1, x: 152 },
          ],
        },
        { is: 'group', id: 'group_stackView', x: 12, w: 616, top: 62, bottom: 6, touch: false, kids: [{ ...well, left: 0, right: 0, top: 0, bottom: 0 }] },
        {
          is: 'scroller',
          id: 'scrol',
          x: 18,
          w: 604,
          top: 66,
          bottom: 10,
          horizontal: 'off',
          kids: [{ is: 'list', id: 'list', layout: 'column', gap: 0, rowClass: 'RuneComposeRender', virtual: true }],
        },
        // The arrow's place is fixed within this box, which keeps it at the foot of the list.
        { is: 'group', x: -40, bottom: 12, w: 400, h: 590, touch: false, touchKids: false, kids: [{ is: 'HintArrowView', id: 'godArrow', x: 342, y: 545 }] },
      ],
    },
  ],
} as const satisfies SkinData;
