import { textHooks } from '#engine';

/** Reds and violet sink into the violet grounds. Tables and texts keep their colours; these are drawn lighter. */
const LIGHTER = new Map([
  [0xff0000, 0xff6a60],
  [0xff0c0c, 0xff5c5c],
  [0xff0c0d, 0xff5c5c],
  [0xf65c20, 0xff8a44],
  [0xaf86e8, 0xcfaaff],
]);

/** The green of gains is for dark panels. */
const ON_PICTURES = new Map([[0x6eb84a, 0x9cf05a]]);

export function drawTextsReadably(): void {
  textHooks.colour = (colour, outlined) =>
    (outlined ? ON_PICTURES.get(colour) : undefined) ?? LIGHTER.get(colour) ?? colour;
}
