import { textHooks } from '#engine';

/** Reds and violet sink into the violet grounds. Tables and texts keep their colours; these are drawn lighter. */
const LIGHTER = new Map([
  [0xff0000, 0xff6a60],
  [0xff0c0c, 0xff5c5c],
  [0xff0c0d, 0xff5c5c],
  [0xf65c20, 0xff8a44],
  [0xaf86e8, 0xcfaaff],
]);

export function drawTextsReadably(): void {
  textHooks.colour = (colour) => LIGHTER.get(colour) ?? colour;
}
