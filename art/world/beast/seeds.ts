/*
 * Turns a seed number into the look of a wild beast, a pet or a ghost. Beasts start from a shared
 * body shape, which is then overlaid with colours from a table and details drawn from a random
 * sequence started by the seed. Ghosts are simply looked up.
 */
import { mix } from '#art/kit/colour';
import { random, type Random } from '#art/kit/random';
import { BOAR, FOX, type BeastLook, type FloaterLook } from './traits.ts';

/**
 * The pool must not be empty, and `next` must stay below 1 for the index to fit.
 */
const pick = <T>(next: Random, pool: readonly T[]): T => pool[Math.floor(next() * pool.length)]!;

/** The colours of wild animals: coat, pale parts, accent, eyes. */
// oxfmt-ignore
const WILD = [
  ['#6f8a6a', '#cfc39a', '#c2603c', '#ffcf4a'], ['#8a6a5a', '#e2c8a0', '#d8a03a', '#ffe06a'],
  ['#6a78a8', '#d4e0f0', '#7fd8f0', '#c8f4ff'], ['#7a5a8a', '#d8c0e0', '#e06a8a', '#ffb04a'],
  ['#a8503f', '#f0c098', '#5a3a4a', '#ffd84a'],
] as const;
// oxfmt-ignore
const TAME = [
  ['#ff9a4d', '#fff3dd', '#ffd35a', '#4a7fd0'], ['#f4f0fa', '#ffffff', '#ffd35a', '#8a5fd0'],
  ['#8fc4f0', '#f0faff', '#ffe9a0', '#2f5fb0'], ['#f7b0c4', '#fff4f6', '#ffd35a', '#c0487a'],
  ['#a8d48a', '#f8fbe0', '#ffb04a', '#3f8a4a'], ['#6a5a9a', '#e0d4f8', '#ffd35a', '#f0b429'],
  ['#f8d060', '#fffae0', '#ff8a4a', '#8a5a2a'],
] as const;

export function wildBeastBySeed(seed: number): BeastLook {
  // The numbers are drawn in the order the code runs, so moving, adding or removing a draw changes
  // the beasts that existing seeds give.
  const next = random(seed * 43 + 9);
  const [coat, pale, accent, eyes] = pick(next, WILD);
  const boar = next() < 0.55;
  // The other shape is the fox with a longer, heavier body; it keeps the fox's ears, snout and
  // tail.
  const shape = boar ? BOAR : { ...FOX, trunk: 10.5, head: 13.5, length: 13, legs: 10.5, paws: 3.4 };
  // The shape is spread first so that the later fields win. The undefined gem and collar matter
  // for the fox shape, which brings both along and would make a wild animal look like a pet.
  return {
    ...shape,
    coat,
    pale,
    accent,
    eyes,
    innerEar: mix(accent, pale, 0.3),
    fierce: true,
    gem: undefined,
    collar: undefined,
    flatNose: boar && next() < 0.7 ? '#e59a86' : undefined,
    tusks: next() < 0.6,
    spikes: next() < 0.65 ? 9 + next() * 7 : undefined,
    cheeks: 0.14 + next() * 0.16,
  };
}

/** The kinds of pets: fox, rabbit, piglet, cub and little dragon. */
// oxfmt-ignore
const SPECIES: readonly Partial<BeastLook>[] = [
  { ears: { height: 0.95, spread: 1.15, width: 0.26 }, spikes: 12, tusks: true, socks: false, trunk: 9.5, tail: { length: 24, width: 4.5 } },
  {},
  { ears: { height: 2.4, spread: 0.6, width: 0.34 }, tail: { length: 8, width: 5.5 } },
  { ears: BOAR.ears, snout: BOAR.snout, flatNose: '#f8a8a0', trunk: 11, legs: 6.5, tail: { length: 7, width: 2.5 } },
  { ears: { height: 1.15, spread: 0.95, width: 0.5 }, trunk: 10.5, head: 14.5, paws: 4, tail: { length: 16, width: 3.5 } },
];

export function petBySeed(seed: number): BeastLook {
  const next = random(seed * 61 + 2);
  // There are 7 palettes and 5 species, so the pairs repeat after 35 seeds. Seed 2 takes palette 0
  // and species 2, the long-eared one. Seeds should be whole numbers from 0.
  const [coat, pale, accent, eyes] = TAME[(seed + 5) % TAME.length]!;
  // Species fields replace those of the fox as a whole, so a species that changes the tail has to
  // give both length and width.
  return {
    ...FOX,
    ...SPECIES[seed % SPECIES.length],
    coat,
    pale,
    accent,
    eyes,
    innerEar: mix(pale, '#ff9a9a', 0.35),
    cheeks: 0.1 + next() * 0.18,
    gem: pick(next, ['#5fe0ff', '#ff7a9a', '#ffd35a', '#8af07a']),
    collar: pick(next, ['#d8343f', '#3f74c4', '#6a4a9a', '#e89a3a']),
  };
}

// oxfmt-ignore
const GHOSTS: readonly FloaterLook[] = [
  { shell: '#e2573f', ends: '#7fd8e8', rims: '#f0c050', glow: '#ffc85a' },
  { shell: '#5a7fd8', ends: '#ffb04a', rims: '#f0c050', glow: '#bff0ff' },
  { shell: '#6aa85a', ends: '#ffd86a', rims: '#c98a4a', glow: '#e8ff9a' },
  { shell: '#8a5fc0', ends: '#ff9ac0', rims: '#e6e2f5', glow: '#ffd0f4' },
];
/**
 * Neighbouring seeds give different ghosts, and the looks repeat after 4. The table's objects are
 * handed out directly, so callers share them.
 */
export const ghostBySeed = (seed: number): FloaterLook => GHOSTS[seed % GHOSTS.length]!;
