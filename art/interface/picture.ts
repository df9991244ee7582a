import type { BuildingName, Choice, MotifName, PlaceName, ThingName } from '../choices.ts';
import type { Ctx } from '../kit/canvas.ts';
import { hashText } from '../kit/random.ts';
import type { Meaning } from './meanings.ts';

/** How a layout or a content file wants a picture. */
export interface PictureOptions {
  /**
   * The exact size of the picture. For a nine-slice picture give only its grid. It then gets its natural size, and one
   * drawing serves all places where it is stretched.
   */
  w?: number;
  h?: number;
  /** The part that is stretched, in pixels of the picture. */
  grid?: readonly [x: number, y: number, w: number, h: number];
  /** The words in the picture. Without them, the known words for its name are used. */
  text?: string;
  /** The quality of an item, from 1 to 6, which sets its colour. */
  quality?: number;
  /** What the picture shows, if its name doesn't say it. */
  shows?: Meaning;
  /** A painted place that fills the picture. */
  place?: Choice<PlaceName>;
  /** The picture is the upper 256 or the lower 1024 pixels of a place of 640 x 1280. */
  half?: 'upper' | 'lower';
  /** Shows the place within a panel's frame. */
  framed?: true;
  /** From 0 to 1: how much a place is darkened, for texts and lists above it. */
  veil?: number;
  /** A building without ground. Its foot is at the picture's lower edge. */
  building?: Choice<BuildingName>;
  /**
   * A festival or another subject with its colours and emblem. A small picture becomes a button, a wide one a banner,
   * and any other one a background.
   */
  motif?: Choice<MotifName>;
  /** Something that players collect. Each number looks different. */
  thing?: ThingName;
  /** Replaces the number in the picture's name. */
  number?: number;
}

export type Size = readonly [w: number, h: number];

/** A requested picture, with what its name says and the size to draw. */
export interface Picture extends PictureOptions {
  name: string;
  /** The last number in the name, or a number made from its letters. Everything that differs by id depends on it. */
  id: number;
  w: number;
  h: number;
}

/** How to draw one kind of picture. The first rule that matches a name is used. */
export interface Rule {
  match: RegExp | ((name: string) => boolean);
  /** The natural size, if neither `sizes.ts` nor a grid sets another one. */
  size: Size | ((name: string, options: PictureOptions) => Size);
  /** The size stays the same for every grid, because the parts above and below the stretched one differ in height. */
  isSteady?: true;
  /** The picture is always drawn at its natural size, and screens scale it. */
  isScaled?: true;
  draw(ctx: Ctx, picture: Picture): void;
}

/** Draws what a content file has chosen for a picture, whatever its name says. */
export type Painter = Omit<Rule, 'match'>;

/** The words of a name, separated by underscores, without digits at their ends. */
export function wordsOf(name: string): string[] {
  return name
    .split('_')
    .map((word) => word.replace(/^\d+|\d+$/g, ''))
    .filter(Boolean);
}

export function idOf(name: string): number {
  const digits = name.match(/\d+/g)?.at(-1);
  return digits === undefined ? hashText(name) : Number(digits);
}

/** The width of the fixed edge on all sides of a stretched picture. All details have to lie within it. */
export function insetOf(picture: PictureOptions): number {
  return picture.grid ? Math.min(picture.grid[0], picture.grid[1]) : Infinity;
}
