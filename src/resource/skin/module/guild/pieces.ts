import { caption, value } from '#skin/common/pieces';

export const action = { is: 'ScaleButton', skin: 'Button3Skin', w: 154, h: 60, fontSize: 24 } as const;
export const smallAction = { is: 'ScaleButton', skin: 'Button3Skin', w: 100, h: 44, fontSize: 20 } as const;

/** A page of a module. */
export const page = { w: 640, h: 909 } as const;
/** The height of a page's upper part that the module frame's head covers. */
export const HEAD = 76;

/** A fixed text, and the label with its value behind it. */
export const field = <const Id extends string>(text: string, id: Id, x: number, y: number, size = 20) =>
  [
    { ...caption, text, x, y, size },
    { ...value, id, x: x + text.length * size, y, size },
  ] as const;

/** A label in the middle of a column. */
export const column = (x: number, w: number) => ({ x, w, align: 'center' }) as const;
