import { ColorMatrixFilter, type Filter } from 'pixi.js';

/** A colour matrix that the canvas renderer can draw too, as a filter of the canvas itself. */
export class CanvasableFilter extends ColorMatrixFilter {
  constructor(private readonly css: string) {
    // At the resolution of the screen. Otherwise everything grey would be blurred.
    super({ resolution: 'inherit' });
  }
  getCanvasFilterString(): string {
    return this.css;
  }
}

let grey: Filter | undefined;

/** The look of everything that is switched off; one for all. */
export function greyFilter(): Filter {
  if (!grey) {
    const filter = new CanvasableFilter('grayscale(1)');
    filter.greyscale(0.36, false);
    grey = filter;
  }
  return grey;
}
