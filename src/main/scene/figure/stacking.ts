/**
 * The order in which the parts of a figure cover each other: 1 seen from behind, 2 from before and from the side, 3
 * from behind and the side, where the wings hide the weapon.
 */
export type Stacking = 1 | 2 | 3;

/** The parts of a figure from the back to the front. */
export const ORDERS = {
  1: ['weaponPart', 'bodyPart', 'wingPart'],
  2: ['wingPart', 'bodyPart', 'weaponPart'],
  3: ['bodyPart', 'weaponPart', 'wingPart'],
} as const;
export const FROM_BEFORE: Stacking = 2;

/** By action and sheet, a digit for each of the eight frames: a swinging arm is behind the body in some of them. */
const STACKINGS: Readonly<Record<string, readonly string[]>> = {
  stand: ['11111111', '33333333', '22222222', '22222222', '22222222'],
  move: ['11111111', '33333333', '22222222', '22222222', '22222222'],
  act0: ['12111111', '22211111', '22211112', '22211222', '21222222'],
  act1: ['11112211', '11112222', '21112222', '22122222', '22222222'],
  act2: ['11111111', '11111112', '22222222', '22222122', '22222222'],
};

/** Undefined for actions that aren't in the table: then the figure keeps its order. */
export function stackingOf(action: string, sheet: number, frame: number): Stacking | undefined {
  const digit = STACKINGS[action]?.[sheet]?.[frame - 1];
  return digit ? (Number(digit) as Stacking) : undefined;
}
