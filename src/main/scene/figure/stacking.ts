/**
 * What lies over what, from the back: 1 weapon, body, wing (seen from behind), 2 wing, body, weapon (seen from before
 * and from the side), 3 body, weapon, wing.
 */
export type Stacking = 1 | 2 | 3;

/** By action and sheet, a digit for each of the eight frames: swinging arms pass behind the body and come back. */
const STACKINGS: Readonly<Record<string, readonly string[]>> = {
  stand: ['11111111', '33333333', '22222222', '22222222', '22222222'],
  move: ['11111111', '33333333', '22222222', '22222222', '22222222'],
  act0: ['12111111', '22211111', '22211112', '22211222', '21222222'],
  act1: ['11112211', '11112222', '21112222', '22122222', '22222222'],
  act2: ['11111111', '11111112', '22222222', '22222122', '22222222'],
};
/** As a figure is seen from before. */
export const FRONT: Stacking = 2;

/** Nothing where the table is silent: then the figure keeps what it has. */
export function stackingOf(action: string, sheet: number, frame: number): Stacking | undefined {
  const digit = STACKINGS[action]?.[sheet]?.[frame - 1];
  return digit ? (Number(digit) as Stacking) : undefined;
}
