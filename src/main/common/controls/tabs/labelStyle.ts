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
 * Sets an outline as layouts write it: width, colour, opacity. The opacity is ignored, because only solid outlines keep
 * letters readable over a picture. Without a colour it is dark.
 */
export function applyStroke(label: Label, text: string): void {
  const [width = 0, colour = 0] = text.split(',').map(Number);
  label.stroke = Math.min(width || 0, WIDEST);
  label.strokeColor = colour || INK;
}
