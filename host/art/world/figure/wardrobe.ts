/*
 * Turns a number into clothes for a player or into a pair of wings, by remainders into short
 * tables. playerLook starts from a fighter's look, lays the face of the hero or heroine over it
 * and then the dyes, with a robe or an ornament for some numbers. wingsBySeed needs nothing but
 * its table.
 */
import { HERO } from './cast.ts';
import type { Look, Ornament, Wings } from './look.ts';
import { fighterBySeed } from './seeds.ts';

/* What players wear. Each number differs from its neighbours in cut and in colour. */

type Face = Pick<Look, 'skin' | 'hair' | 'eyes' | 'hairStyle'>;

const HEROINE: Face = {
  skin: '#ffe1cb',
  hair: '#d98a4a',
  eyes: '#3fa35a',
  hairStyle: { fringe: 'swept', back: 'tail', sideLocks: 0.4, length: 1.5 },
};

/** Coat, sleeves and skirt, cape. */
// oxfmt-ignore
const DYES = [
  ['#3f9a6a', '#f4ecd0', '#e8b83c'], ['#c8404a', '#4a2a48', '#f0c050'], ['#c9d2e2', '#3f62b8', '#4a86e0'],
  ['#6a48b0', '#e2d8fa', '#f0a0d0'], ['#ecc458', '#b8323f', '#d8404a'], ['#34305e', '#5a54a0', '#58d8e8'],
  ['#fff6ec', '#f7a8b8', '#ffd870'], ['#2fa8b0', '#eef8ff', '#2f5aa8'], ['#e8843a', '#6a3a2a', '#fff0c8'],
] as const;
const ORNAMENTS: readonly (Ornament | undefined)[] = [
  undefined,
  'leaves',
  'flame',
  undefined,
  'crystal',
  'halo',
  'moon',
];

/** The face is that of the head pictures, whatever the clothes. */
export function playerLook(id: number, woman: boolean): Look {
  const { skin, hair, eyes, hairStyle } = woman ? HEROINE : HERO;
  const face = { skin, hair, eyes, hairStyle };
  // Numbers ending in 00 or 01 keep the hero's clothes. The rest start at 2, which is why id - 2
  // is used below.
  if (id % 100 <= 1)
    return woman
      ? { ...HERO, ...face, lady: true, colours: { ...HERO.colours, main: '#b8404a', scarf: '#f0b93c' } }
      : HERO;
  const look = fighterBySeed(id, 2 + ((id - 2) % 4), woman);
  // The dyes come round after nine numbers: 12 gives (12 - 2) % 9 = 1, the red coat.
  const [main, sleeve, cape] = DYES[(id - 2) % DYES.length]!;
  // Robes fall on 5, 8, 11 and so on; 2 has the same remainder but is left out.
  const isRobe = id % 3 === 2 && id > 2;
  // From 7 on the remainder chooses: 7 gives 0, no ornament, and 12 gives 5, the halo.
  const ornament = id > 6 ? ORNAMENTS[id % ORNAMENTS.length] : undefined;
  return {
    ...look,
    ...face,
    colours: { ...look.colours, main, sleeve, cape, scarf: cape, gem: cape },
    ornaments: ornament && [ornament],
    ...(isRobe && {
      sleeve: 'wide',
      skirts: [
        { length: 24, width: 14.5, folds: 8, depth: 1.6, cloth: 'main', trim: 'trim', trimWidth: 2.2 },
      ],
    }),
  };
}

// oxfmt-ignore
const WINGS: readonly (readonly Wings[])[] = [
  [{ cut: 'flame', colour: '#f0502a', second: '#ffd24a' }, { cut: 'flame', colour: '#3f78e0', second: '#b8f0ff' }, { cut: 'flame', colour: '#8a3ad0', second: '#ffa8e8' }],
  [{ colour: '#ffffff', second: '#ffd36a' }, { colour: '#4a3f78', second: '#b79af0' }, { colour: '#ffd870', second: '#ff8a5a' }],
  [{ cut: 'butterfly', colour: '#f078b0', second: '#ffe8a8' }, { cut: 'butterfly', colour: '#48b878', second: '#e8ffb0' }, { cut: 'butterfly', colour: '#4a62d8', second: '#8ff0f0' }],
  [{ cut: 'bat', colour: '#43305e', second: '#c8405a' }, { cut: 'bat', colour: '#e0a83a', second: '#fff0c0' }, { cut: 'bat', colour: '#2f6a68', second: '#7fe0a8' }],
  [{ cut: 'crystal', colour: '#7fd8f8', second: '#e0f8ff' }, { cut: 'crystal', colour: '#b07af0', second: '#f0d8ff' }, { cut: 'crystal', colour: '#f8c848', second: '#fff6d0' }],
];

/**
 * The cut changes with each number, the colours after five: 7 gives row 2, butterfly, and then
 * floor(7 / 5) = 1, the green pair. After 15 numbers all repeats. The id must be whole and not
 * negative to find a row.
 */
export function wingsBySeed(id: number): Wings {
  const dyes = WINGS[id % WINGS.length]!;
  return dyes[Math.floor(id / WINGS.length) % dyes.length]!;
}
