import type { BuildingName, Choice, MotifName, PlaceName, ThingName } from '../choices.ts';
import type { Ctx } from '../kit/canvas.ts';
import { hashText } from '../kit/random.ts';
import type { Meaning } from './meanings.ts';

/** What the layouts ask of a picture. */
export interface Wish {
  /**
   * Exact size of the drawn picture. For a nine-slice picture leave both out and pass its grid alone: it
   * then gets its natural size, and one drawing serves every place where it is stretched.
   */
  w?: number;
  h?: number;
  /** The part that stretches, in pixels of the picture. */
  grid?: readonly [x: number, y: number, w: number, h: number];
  /** Words in the picture, in place of the known ones. */
  text?: string;
  /** 1 to 6: tint of an item's picture. */
  quality?: number;
  /** What it shows, where the name doesn't tell. */
  shows?: Meaning;
  /** A painted place that fills the picture. */
  place?: Choice<PlaceName>;
  /** The picture is the upper 256 or the lower 1024 of a place of 640 x 1280. */
  half?: 'upper' | 'lower';
  /** The place is seen within a panel's frame. */
  framed?: true;
  /** 0 to 1: darkens a place, for texts and lists over it. */
  veil?: number;
  /** A building without a ground; its foot is at the picture's lower edge. */
  building?: Choice<BuildingName>;
  /** Colours and emblem: a button if the picture is small, a banner if it is wide, else a ground. */
  motif?: Choice<MotifName>;
  /** Something that players collect; each number looks different. */
  thing?: ThingName;
  /** In place of the number in its name. */
  number?: number;
}

export type Size = readonly [w: number, h: number];

/** One request, understood: what the name says, and the size to draw at. */
export interface Picture extends Wish {
  name: string;
  /** The last number in the name, or one made from its letters: whatever varies by id varies by this. */
  id: number;
  w: number;
  h: number;
}

/** How one kind of picture is made. The first rule that matches a name draws it. */
export interface Rule {
  match: RegExp | ((name: string) => boolean);
  /** Natural size, unless `sizes.ts` knows better or a grid says otherwise. */
  size: Size | ((name: string, wish: Wish) => Size);
  /** The size holds for every grid, as the part below the one that stretches is lower than the part above. */
  isSteady?: true;
  /** Screens only scale it: it is drawn at its natural size, whatever they ask for. */
  isScaled?: true;
  draw(ctx: Ctx, picture: Picture): void;
}

/** Draws what a content file has chosen for a picture, whatever its name. */
export type Painter = Omit<Rule, 'match'>;

/** Parts of a name between underscores, without digits at their ends. */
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

/** The inset that keeps its size on all four sides; all detail of a stretched picture lies in it. */
export function insetOf(picture: Wish): number {
  return picture.grid ? Math.min(picture.grid[0], picture.grid[1]) : Infinity;
}
