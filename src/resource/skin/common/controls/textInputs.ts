/*
 * Builds the skins of text inputs, all through `input`. The typed text is a fixed part, while the
 * prompt is added only by the two states for an empty field. `lines` and `inWell` wrap `input` for
 * several lines and for a field with a ground.
 */
import type { SkinData, TextProps } from '#engine';
import { COLOR } from '../colors.ts';
import { well, whole } from '../pieces.ts';

type Text = Omit<TextProps, 'id'>;

/** The typed text, its colour while the field is off, and what stands there while it is empty. */
const input = (size: object, text: Text, off: number, prompt: Text, ornament: readonly object[] = []) => {
  // Ornaments are added together with the prompt, so they disappear once there is text. The cast
  // only satisfies the types; the entries are still spread at run time.
  const empty = { add: [{ is: 'label', id: 'promptDisplay', touch: false, ...prompt }, ...(ornament as [])] } as const;
  return {
    ...size,
    kids: [{ is: 'label', id: 'textDisplay', ...text }],
    states: { normal: {}, disabled: { textDisplay: { color: off } }, normalWithPrompt: empty, disabledWithPrompt: empty },
  } as const satisfies SkinData;
};

/**
 * Callers spread this first and then override single values, such as `align` or `right`.
 */
const line = { h: 44, left: 10, right: 10, size: 20, align: 'center', valign: 'middle' } as const;
const small = { h: 44, minH: 44 } as const;

export const TextInputSkin = input(
  { ...small, w: 300, minW: 300 },
  { left: 0, right: 0, top: 0, bottom: 0, size: 20, color: 0xe2d9b6, valign: 'middle' },
  COLOR.bad,
  { left: 0, right: 0, top: 0, bottom: 0, size: 25, color: 0xa9a9a9, valign: 'middle' },
);
export const TextInput1Skin = input({ ...small, w: 300, minW: 200 }, { ...line, color: 0xe2d9b6, cy: 0 }, COLOR.bad, {
  ...line,
  align: 'left',
  size: 22,
  color: 0xbc9e7d,
  cy: 0,
});
/**
 * The prompt stops at 317 - 65 = 252, short of the picture at x 260.
 */
export const TextInput2Skin = input({ w: 317, h: 44 }, { ...line, color: COLOR.white, cy: 3 }, COLOR.white, { ...line, right: 65, color: COLOR.quiet, cy: 3 }, [
  { is: 'image', src: 'sz_icn_hw_png', x: 260, cy: 0 },
]);
export const TextInput3Skin = input({ w: 317, h: 44 }, { ...line, color: COLOR.white, cy: 3 }, COLOR.white, { ...line, color: COLOR.quiet, cy: 3 });

/** Room for several lines, from the top. */
const lines = (color: number, prompt: number) =>
  input({ w: 505 }, { left: 11, right: 9, top: 10, bottom: 0, size: 20, color, lineSpacing: 5, multiline: true, wrap: true }, COLOR.white, {
    left: 6,
    right: 6,
    top: 8,
    h: 44,
    size: 20,
    color: prompt,
    multiline: true,
  });
export const TextInput4Skin = lines(COLOR.white, COLOR.quiet);
export const TextInput5Skin = lines(COLOR.text, COLOR.quiet);

/** The default skin of an input: a well of any size. */
const inWell = (size: object, text: Text) => {
  // Size and colour come after the spread, so they win over any in `text`.
  const field = input(size, { ...text, size: 20, color: COLOR.text }, COLOR.quiet, { ...text, size: 20, color: COLOR.quiet });
  // `kids` must follow the spread to replace the field's own list; the well goes first so that it
  // lies behind the text.
  return { ...field, kids: [{ ...well, ...whole }, ...field.kids] } as const satisfies SkinData;
};
export const TextFieldSkin = inWell({ w: 300, h: 48 }, { ...whole, left: 14, right: 14, valign: 'middle' });
/**
 * The margins leave 472 by 126 for the text.
 */
export const TextAreaSkin = inWell({ w: 500, h: 150 }, { left: 14, right: 14, top: 12, bottom: 12, lineSpacing: 5, multiline: true, wrap: true });
