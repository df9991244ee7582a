import type { DisplayObject, Point } from '#engine';

/** The numbers that the cells of parts have in layouts. */
export type Pos = 1 | 2 | 3 | 4 | 5 | 6 | 7 | 8;

/** The middle of a control, in pixels of the stage. */
export const middleOf = (part: DisplayObject): Point => part.localToGlobal(part.width / 2, part.height / 2);
