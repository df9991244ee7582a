import people from '../shapes/people.json' with { type: 'json' };
import type { Ctx } from './canvas.ts';
import { drawGlyph } from './glyph.ts';
import { drawParts, type Part } from './shape.ts';
import { HAIR, RAMPS, type Ramp } from './style.ts';

/** One person: ramps by their letters (hair, eyes, clothes, cape) and the variant for each kind of part. */
export interface Person {
  h: string | Ramp;
  e: string | Ramp;
  c: string | Ramp;
  k?: string;
  sex: string;
  cut: string;
  fringe: string;
  mouth: string;
  ornament?: string;
  ears?: string;
  weapon?: string;
}

export const PEOPLE: readonly Person[] = people.people;
export const HERO: Person = people.hero;

type Slot = readonly [slot: string, option?: keyof Person];
type Variants = Readonly<Record<string, readonly Part[]>>;
const PARTS = people.parts as unknown as Readonly<Record<string, readonly Part[] | Variants>>;

/** The parts of a person from back to front; a variant that the person does not name draws nothing. */
function partsOf(person: Person, slots: readonly Slot[]): Part[] {
  const parts: Part[] = [];
  for (const [slot, option] of slots) {
    if (slot === 'cape' && !person.k) continue;
    if (slot === 'weapon' && !person.weapon) continue;
    const found = PARTS[slot]!;
    const variant = option ? String(person[option]) : '';
    parts.push(...(Array.isArray(found) ? found : ((found as Variants)[variant] ?? [])));
  }
  return parts;
}

function draw(ctx: Ctx, person: Person, [x, y, size]: readonly number[], slots: unknown): void {
  const ramp = (ramps: Readonly<Record<string, Ramp>>, named: string | Ramp) =>
    typeof named === 'string' ? ramps[named]! : named;
  const tones = {
    h: ramp(HAIR, person.h),
    e: ramp(RAMPS, person.e),
    c: ramp(RAMPS, person.c),
    k: RAMPS[person.k ?? 'ruby']!,
  };
  const pen = Math.max(people.pen[0]!, people.pen[1]! / size!);
  ctx.save();
  ctx.translate(x!, y!);
  ctx.scale(size! / 100, size! / 100);
  const put = {
    weapon: (wx: number, wy: number, width: number, ink?: number) =>
      drawGlyph(ctx, person.weapon!, { x: wx, y: wy, size: width, pen: ink, shadow: false }),
  };
  const parts = partsOf(person, slots as readonly Slot[]);
  drawParts(ctx, parts, { W: 100, H: 100, R: 0, F: 0, p: pen }, { tones, put });
  ctx.restore();
}

/** Draws a head with its shoulders into the square x, y, size. */
export function drawHead(ctx: Ctx, person: Person, x: number, y: number, size: number): void {
  draw(ctx, person, [x, y, size], people.head);
}

/** Draws a whole figure, `size` wide and one and a half times as high, with its feet 1.48 times its size below y. */
export function drawFigure(ctx: Ctx, person: Person, x: number, y: number, size: number): void {
  draw(ctx, person, [x, y, size], people.figure);
}
