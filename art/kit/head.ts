import people from '../shapes/people.json' with { type: 'json' };
import type { Ctx } from './canvas.ts';
import { drawParts, type Part } from './shape.ts';
import { HAIR, RAMPS, type Ramp } from './style.ts';

/** One person: the ramps for hair, eyes and clothes, and the variant of each kind of part. */
export interface Person {
  h: string | Ramp;
  e: string | Ramp;
  c: string | Ramp;
  sex: string;
  cut: string;
  fringe: string;
  mouth: string;
  ornament?: string;
  ears?: string;
  buns?: string;
}

export const PEOPLE: readonly Person[] = people.people;

type Variants = Readonly<Record<string, readonly Part[]>>;
const PARTS = people.parts as unknown as Readonly<Record<string, readonly Part[] | Variants>>;
const SLOTS = people.head as unknown as readonly (readonly [slot: string, option?: keyof Person])[];

/** The parts of a person from back to front. Kinds of parts without a variant are left out. */
function partsOf(person: Person): Part[] {
  return SLOTS.flatMap(([slot, option]) => {
    const found = PARTS[slot]!;
    if (Array.isArray(found)) return found as Part[];
    return (found as Variants)[option ? String(person[option]) : ''] ?? [];
  });
}

const ramp = (ramps: Readonly<Record<string, Ramp>>, named: string | Ramp): Ramp =>
  typeof named === 'string' ? ramps[named]! : named;

/** Draws a head with its shoulders into the square x, y, size. */
export function drawHead(ctx: Ctx, person: Person, x: number, y: number, size: number): void {
  const tones = { h: ramp(HAIR, person.h), e: ramp(RAMPS, person.e), c: ramp(RAMPS, person.c) };
  const pen = Math.max(people.pen[0]!, people.pen[1]! / size);
  ctx.save();
  ctx.translate(x, y);
  ctx.scale(size / 100, size / 100);
  drawParts(ctx, partsOf(person), { W: 100, H: 100, R: 0, F: 0, p: pen }, { tones });
  ctx.restore();
}
