import type { Gradients, Label } from '#engine';

/** Colours from top to bottom as layouts write them: "0,#ffffff;0.5,#fff9e3;1,#c0a175". */
export function parseGradients(text: string): Gradients | undefined {
  const stops = text
    .split(';')
    .map((stop) => stop.split(','))
    .filter((stop) => stop.length === 2)
    .map(([place, colour]) => [Number(place), colour!.trim()] as const);
  return stops.length ? stops : undefined;
}

const INK = 0x22143a;
/** The widest outline, in pixels. Wider ones would run into each other between two letters. */
const WIDEST = 2;

/**
 * An outline as layouts write it: width, colour, opacity. It is drawn solid and fine, in the ink of the interface
 * where no colour is given: a pale one would not keep letters readable over a picture.
 */
export function applyStroke(label: Label, text: string): void {
  const [width = 0, colour = 0] = text.split(',').map(Number);
  label.stroke = Math.min(width || 0, WIDEST);
  label.strokeColor = colour || INK;
}
