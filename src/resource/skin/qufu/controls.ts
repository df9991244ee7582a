/*
 * Supplies the small parts that the screens of this folder share: buttons, a check box, a text
 * input, a toast and an alert. The kids of a control give its basic look, and each entry in
 * `states` lists, by the id of a kid, only what differs from it; an empty entry leaves the basic
 * look, and `root` means the whole control. Layouts name most controls by a string such as
 * 'QButton3Skin', so a new name has to be carried into those strings too, while `dimming` is used
 * as a value.
 */
import type { SkinData } from '#engine';
import { goldLetters } from '#skin/common/frame/popups';

/** Lies behind a popup, and takes the taps beside it. */
export const dimming = { is: 'rect', id: 'maskRect', left: 0, right: 0, top: 0, bottom: 0, color: 0x080416, alpha: 0.72 } as const;

/**
 * One object for both buttons below, so a change reaches confirm and cancel alike. The pressed
 * state recolours only `bg`, and the words keep their colour.
 */
const caption = { is: 'label', id: 'labelDisplay', cx: 0, cy: -2, size: 22, bold: true, color: 0xf8f2d4, stroke: 1.6, strokeColor: 0x3a1430 } as const;

/** The button that confirms or continues. */
export const QButton3Skin = {
  w: 150,
  h: 56,
  kids: [{ is: 'image', id: 'bg', src: 'qufu_bg_an01_png', left: 0, right: 0, top: 0, bottom: 0, grid: [24, 20, 80, 10] }, caption],
  states: { up: {}, down: { bg: { color: 0xc8c8c8 } }, disabled: { root: { alpha: 0.6 } } },
} as const satisfies SkinData;

/** The button that cancels, beside a `QButton3Skin`. */
export const QButton4Skin = {
  w: 150,
  h: 56,
  kids: [{ is: 'image', id: 'bg', src: 'qufu_bg_an02_png', left: 0, right: 0, top: 0, bottom: 0, grid: [24, 20, 80, 10] }, caption],
  states: { up: {}, down: { bg: { color: 0xc8c8c8 } }, disabled: { root: { alpha: 0.6 } } },
} as const satisfies SkinData;

/** A round button: the picture alone, with its name below. */
export const QIconButtonSkin = {
  w: 72,
  h: 92,
  kids: [
    { is: 'image', id: 'iconDisplay', x: 0, y: 0, w: 72, h: 74 },
    { is: 'label', id: 'labelDisplay', cx: 0, y: 70, size: 16, bold: true, color: 0xfff4d6, stroke: 2, strokeColor: 0x22143a },
  ],
  states: { up: {}, down: {}, disabled: {} },
} as const satisfies SkinData;

/**
 * The picture is 44 wide in a button of 52, which leaves 4 on each side where a finger still hits.
 */
export const QCloseButtonSkin = {
  w: 52,
  h: 52,
  kids: [{ is: 'image', src: 'qufu2ji_btn_close_png', cx: 0, cy: 0, w: 44, h: 44 }],
  states: { up: {}, down: {}, disabled: {} },
} as const satisfies SkinData;

/**
 * The inner key has to equal the id of the kid that shows the mark; the name of the constant plays
 * no part.
 */
const tick = { tick: { visible: true } } as const;
/**
 * The mark starts hidden, so the three selected states must each switch it on, and the others can
 * stay empty. The label begins at x 45, outside the width of 30.
 */
export const QCheckBoxSkin = {
  w: 30,
  h: 30,
  kids: [
    { is: 'image', src: 'qufubtn_select_01_png', x: 0, y: 0, w: 30, h: 30 },
    { is: 'image', id: 'tick', src: 'qufubtn_select_02_png', x: 2, y: 1, w: 28, h: 26, visible: false },
    { is: 'label', id: 'labelDisplay', x: 45, cy: 0, size: 20, font: 'Arial' },
  ],
  states: { up: {}, down: {}, disabled: {}, upAndSelected: tick, downAndSelected: tick, disabledAndSelected: tick },
} as const satisfies SkinData;

/**
 * The key is the id of the hint label in the input below.
 */
const prompt = { promptDisplay: { visible: true } } as const;
/**
 * The typed text and the hint share one place, so the hint shows only in the two states with a
 * prompt. It takes no touch, so a tap on it reaches the field below. Both keep 16 free at the
 * sides: at a width of 300 they have 268, at the least width of 200 still 168.
 */
export const TextInputQufuSkin = {
  w: 300,
  h: 44,
  minW: 200,
  minH: 44,
  kids: [
    { is: 'image', src: 'qufu3ji_bg_9g_01_png', left: 0, right: 0, top: 0, bottom: 0, grid: [26, 20, 52, 45] },
    { is: 'label', id: 'textDisplay', left: 16, right: 16, cy: 0, size: 22, align: 'center', color: 0xffffff },
    { is: 'label', id: 'promptDisplay', left: 16, right: 16, cy: 0, size: 22, align: 'center', color: 0x878792, touch: false, visible: false },
  ],
  states: { normal: {}, disabled: {}, normalWithPrompt: prompt, disabledWithPrompt: prompt },
} as const satisfies SkinData;

/** A short message. */
export const QufuToastSkin = {
  kids: [
    { is: 'image', src: 'qufu_ts_db_png', left: 0, right: 0, top: 0, bottom: 0, grid: [24, 16, 281, 30] },
    { is: 'label', id: 'txtMsg', left: 44, right: 44, top: 20, bottom: 22, maxW: 500, size: 20, align: 'center', lineSpacing: 6 },
  ],
} as const satisfies SkinData;

/** A question or a notice with one button or two. */
export const AlertSkin = {
  kids: [
    dimming,
    {
      is: 'group',
      cx: 0,
      cy: 0,
      w: 480,
      h: 345,
      kids: [
        { is: 'image', src: 'qufu3ji_bg_01_png', left: 0, right: 0, top: 0, bottom: 0, grid: [90, 80, 310, 150] },
        { ...goldLetters, id: 'txtTitle', text: '提 示', cx: 0, y: 14, size: 26 },
        { is: 'label', id: 'txtDesc', cx: 0, y: 106, w: 366, h: 90, size: 20, align: 'center', valign: 'middle', lineSpacing: 5 },
        {
          is: 'button',
          id: 'btnClose',
          x: 428,
          y: -4,
          skin: {
            w: 52,
            h: 52,
            kids: [{ is: 'image', src: 'qufu_3ji_btn_close_png', cx: 0, cy: 0, w: 44, h: 44 }],
            states: { up: {}, down: {}, disabled: {} },
          },
        },
        {
          is: 'group',
          id: 'btnGroup',
          cx: 0,
          y: 248,
          layout: 'row',
          gap: 36,
          kids: [
            { is: 'button', id: 'btnCancel', skin: 'QButton4Skin', label: '取消', w: 150, h: 56 },
            { is: 'button', id: 'btnOk', skin: 'QButton3Skin', label: '确定', w: 150, h: 56 },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;
