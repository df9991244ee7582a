import people from '../shapes/people.json' with { type: 'json' };
import type { Ctx } from './canvas.ts';
import { drawParts, type Part } from './shape.ts';
import { HAIR, RAMPS } from './style.ts';

/** One person: ramps by their letters (hair, eyes, clothes, cape) and the variant for each kind of part. */
export interface Person {
  h: string;
  e: string;
  c: string;
  k?: string;
  sex: string;
  cut: string;
  fringe: string;
  mouth: string;
  ornament?: string;
  ears?: string;
}

export const PEOPLE: readonly Person[] = people.people;
export const HERO: Person = people.hero;

type Slot = readonly [slot: string, option?: keyof Person];
const PARTS = people.parts as unknown as Readonly<
  Record<string, readonly Part[] | Readonly<Record<string, readonly Part[]>>>
>;

/** Draws a head with its shoulders into the square x, y, size. */
export function drawHead(ctx: Ctx, person: Person, x: number, y: number, size: number): void {
  const tones = {
    h: HAIR[person.h]!,
    e: RAMPS[person.e]!,
    c: RAMPS[person.c]!,
    k: RAMPS[person.k ?? 'ruby']!,
  };
  const pen = Math.max(people.pen[0]!, people.pen[1]! / size);
  ctx.save();
  ctx.translate(x, y);
  ctx.scale(size / 100, size / 100);
  const parts: Part[] = [];
  for (const [slot, option] of people.head as unknown as readonly Slot[]) {
    const found = PARTS[slot]!;
    if (Array.isArray(found)) parts.push(...(found as readonly Part[]));
    else parts.push(...((found as Readonly<Record<string, readonly Part[]>>)[person[option!] ?? ''] ?? []));
  }
  drawParts(ctx, parts, { W: 100, H: 100, R: 0, F: 0, p: pen }, { tones });
  ctx.restore();
}
