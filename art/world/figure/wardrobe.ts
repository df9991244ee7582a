/*
 * Turns the number of a player, a pair of wings or a weapon into the data that the drawing code
 * needs, by looking it up in fixed tables. A player's look is built in layers: the hero as the
 * base, then a face, then a costume, with the colours merged on their own. Costume rows therefore
 * list only what differs from the hero. Numbers beyond a table either start it again or, for
 * weapons, go to a generator that works from a seed.
 */
import { HERO } from './namedLooks.ts';
import type { Look, Skirt, Weapon, Wings } from './look.ts';
import { weaponBySeed } from './seeds.ts';

/** The clothes, weapons and wings of players. Neighbouring numbers differ in shape and colour. */

type Face = Pick<Look, 'skin' | 'hair' | 'eyes' | 'hairStyle'>;

/**
 * Only the four face fields differ here. Everything else about a woman comes from the hero, apart
 * from the build and the two dyes that `playerLook` sets.
 */
const HEROINE: Face = {
  skin: '#ffe1cb',
  hair: '#d98a4a',
  eyes: '#3fa35a',
  hairStyle: { fringe: 'swept', back: 'tail', sideLocks: 0.4, length: 1.5 },
};

/**
 * A dye that a row leaves out keeps the hero's colour, since `playerLook` spreads these over
 * `HERO.colours`.
 */
type Dyes = Partial<Look['colours']>;
/**
 * Without `colours`, so that spreading a costume can never replace the whole set of colours. Dyes
 * have their own place in the row.
 */
type Costume = Partial<Omit<Look, 'colours'>>;

/**
 * Rows spread this first and put their own keys after it, so a later `cape: 42` wins over the 36
 * here. The order inside the row matters.
 */
const STEEL = { shoulderPlates: 2, cape: 36 } as const;
/**
 * The hem widens with the length: 24 gives a width of 14.52, and 13 gives 12.815. A short gown
 * over a long one is thus narrower as well.
 */
const gown = (cloth: Skirt['cloth'] = 'main', length = 24): Skirt => ({
  length,
  width: 10.8 + length * 0.155,
  folds: 8,
  depth: 1.6,
  cloth,
  trim: 'trim',
  trimWidth: 2.2,
});
/**
 * `shoulderPlates` is written out as undefined on purpose of the spread: the key then overwrites
 * the hero's value, while a missing key would let it through. The same holds for the rows that set
 * it to undefined themselves.
 */
const ROBE = {
  sleeve: 'wide',
  gloves: false,
  shoulderPlates: undefined,
  scarf: false,
  skirts: [gown()],
} as const;
/**
 * `skirts` replaces the list of the robe instead of adding to it, so the long gown has to be named
 * again here.
 */
const LAYERED = { ...ROBE, skirts: [gown(), gown('second', 13)] } as const;

/** Clothes from number 2 on: the sets of equipment in their order, then fashions and clones. */
// oxfmt-ignore
const COSTUMES: readonly (readonly [Dyes, Costume])[] = [
  [{ main: '#3f9a6a', sleeve: '#f4ecd0', scarf: '#e8b83c', gem: '#ffd35a' }, { ornaments: ['band'] }],
  [{ main: '#d4dcec', sleeve: '#5a6fd0', cape: '#4a58b8', trim: '#f4f6ff', gem: '#8fe0ff', boots: '#8a92b8', gloves: '#8a92b8', belt: '#3a4488' }, { ...STEEL, scarf: false, ornaments: ['moon'] }],
  [{ main: '#ffe9c0', sleeve: '#f08a3a', cape: '#f6b93c', gem: '#ff6a4a', legs: '#a8503f', boots: '#e0a03a', gloves: '#e0a03a' }, { ...STEEL, ornaments: ['leaves'] }],
  [{ main: '#a8283c', sleeve: '#4a2a48', cape: '#2f2440', metal: '#c8404a', gem: '#ffb13a', boots: '#4a2a48', gloves: '#4a2a48', legs: '#34203a' }, { ...STEEL, spikedPlates: 6.6, scarf: false, ornaments: ['horns'] }],
  [{ main: '#fffaf0', sleeve: '#fffaf0', second: '#f5c956', gem: '#ff9fb4', boots: '#f5c956', belt: '#d89a2a' }, { ...LAYERED, ornaments: ['halo'] }],
  [{ main: '#34305e', sleeve: '#5a54a0', cape: '#4a8ae8', metal: '#8fe0ff', gem: '#58e8f0', trim: '#8fe0ff', boots: '#4a4488', gloves: '#4a4488' }, { ...STEEL, silk: '#7fd8f8', scarf: false, ornaments: ['crystal'] }],
  [{ main: '#2f4fb0', sleeve: '#eef6ff', second: '#eef6ff', gem: '#5fe0ff', boots: '#f4f8ff', belt: '#f3c24f' }, { ...LAYERED, silk: '#9fdcff', ornaments: ['crown'] }],
  [{ main: '#e8843a', legs: '#fff0d0', boots: '#8a4a2a', gloves: '#8a4a2a', scarf: '#2fa8b0', gem: '#5fe0d0', belt: '#2fa8b0' }, { sleeve: 'bare', shoulderPlates: undefined, ornaments: ['band'] }],
  [{ main: '#5aa03c', sleeve: '#e9f4c8', cape: '#2f7a4a', legs: '#6f5034', boots: '#7a5233', gloves: '#7a5233', belt: '#5a3a24', gem: '#ffd35a' }, { cape: 40, scarf: false, shoulderPlates: undefined, ornaments: ['band', 'feather'] }],
  [{ main: '#f7a8c0', sleeve: '#fffaf4', second: '#fffaf4', gem: '#ff5a8a', boots: '#a85a48', belt: '#a85a48' }, { ...LAYERED, skirts: [gown('main', 15), gown('second', 8)], ornaments: ['bow'] }],
  [{ main: '#c02a48', sleeve: '#c02a48', second: '#2f2038', gem: '#ffd35a', boots: '#2f2038', belt: '#2f2038' }, { ...LAYERED, silk: '#ffd87a', ornaments: ['moon'] }],
  [{ main: '#7fc8f0', sleeve: '#eefaff', cape: '#eefaff', metal: '#dff4ff', gem: '#3f8ae0', trim: '#ffffff', boots: '#5f98c8', gloves: '#5f98c8' }, { ...STEEL, spikedPlates: 6, ornaments: ['crystal'] }],
  [{ main: '#38b8c8', sleeve: '#38b8c8', legs: '#ffe0c8', gem: '#ffb13a', boots: '#c8743a', belt: '#ff8a4a', trim: '#fff6d8' }, { ...ROBE, skirts: [gown('main', 17)], ornaments: ['flower'] }],
  [{ main: '#3a3448', sleeve: '#5a3a78', scarf: '#b83ad0', legs: '#2a2438', boots: '#2a2438', gloves: '#2a2438', gem: '#e05aff', trim: '#a87ae0' }, { shoulderPlates: undefined, ornaments: ['bolt'] }],
  [{ main: '#f4f6fb', sleeve: '#c9d2e2', cape: '#c8303f', metal: '#f4f6fb', gem: '#e8303f', legs: '#8a92a8', boots: '#b8c0d4', gloves: '#b8c0d4', belt: '#c8303f' }, { ...STEEL, cape: 42, scarf: false, ornaments: ['crown'] }],
  [{ main: '#8a6a3a', sleeve: '#a8c85a', second: '#a8c85a', gem: '#ff8fb0', boots: '#5a4028', belt: '#5a4028' }, { ...LAYERED, ornaments: ['leaves', 'flower'] }],
  [{ main: '#2a2034', sleeve: '#7a2a8a', cape: '#7a2a8a', metal: '#f5c040', gem: '#ff4a5a', boots: '#f0b83c', gloves: '#f0b83c', legs: '#2a2034', belt: '#f0b83c' }, { ...STEEL, cape: 42, spikedPlates: 7.4, scarf: false, ornaments: ['halo', 'crown'] }],
  // The clothes of the hero's clones: flame, moon and dawn
  [{ main: '#d8402a', sleeve: '#ff9a3a', second: '#ffc84a', scarf: '#ffc84a', gem: '#ffe07a', boots: '#8a2a2a', gloves: '#8a2a2a', legs: '#5a2030' }, { silk: '#ff8a4a', skirts: [gown('main', 15), gown('second', 8)], ornaments: ['flame'] }],
  [{ main: '#4a5ab8', sleeve: '#dfe6ff', second: '#dfe6ff', trim: '#f4f6ff', gem: '#a8e8ff', boots: '#34407a', belt: '#34407a' }, { ...LAYERED, silk: '#b8c8ff', ornaments: ['moon', 'crystal'] }],
  [{ main: '#ffd870', sleeve: '#fff6e0', cape: '#ff9a6a', metal: '#fff0c0', gem: '#ff7a5a', boots: '#d89a3a', gloves: '#d89a3a', legs: '#a8703a' }, { ...STEEL, spikedPlates: 6.4, scarf: false, ornaments: ['halo', 'band'] }],
];

/** The look of a player. The face is that of the head pictures, whatever he wears. */
export function playerLook(id: number, woman: boolean): Look {
  // The costume is spread after the face, so a row in `COSTUMES` that set hair, eyes, skin or hair
  // style would change the face. No row may do that if the face is to stay the same in all
  // clothes.
  const { skin, hair, eyes, hairStyle } = woman ? HEROINE : HERO;
  const build: Partial<Look> = woman ? { lady: true, chestWidth: 0.9 } : {};
  const face = { skin, hair, eyes, hairStyle, ...build };
  // Hundreds are ignored, so 105 and 205 both wear costume 5.
  const number = id % 100;
  // 0 and 1 have no row in the table. Without this case the index below would be negative and the
  // destructuring would throw. A man gets the shared `HERO` object itself and not a copy, so
  // callers must spread it into a new look rather than change it.
  if (number <= 1)
    return woman
      ? { ...HERO, ...face, colours: { ...HERO.colours, main: '#b8404a', scarf: '#f0b93c' } }
      : HERO;
  // The table has 20 rows, for numbers 2 to 21, and then starts again: 22 wears the same as 2, and
  // 23 the same as 3. A new row at the end moves this point, and with it the clothes of the
  // numbers from 22 on.
  const [dyes, costume] = COSTUMES[(number - 2) % COSTUMES.length]!;
  // The colours come last and are merged one by one. If the dyes simply took the place of
  // `colours`, each colour that a row does not name would be missing.
  return { ...HERO, ...face, ...costume, colours: { ...HERO.colours, ...dyes } };
}

// oxfmt-ignore
const WINGS: readonly (readonly Wings[])[] = [
  [{ cut: 'flame', colour: '#f0502a', second: '#ffd24a' }, { cut: 'flame', colour: '#ff9a1e', second: '#fff2a0' }, { cut: 'flame', colour: '#8a3ad0', second: '#ffa8e8' }],
  [{ colour: '#ffffff', second: '#ffd36a' }, { colour: '#4a3f78', second: '#b79af0' }, { colour: '#ffd870', second: '#ff8a5a' }],
  [{ cut: 'butterfly', colour: '#f078b0', second: '#ffe8a8' }, { cut: 'butterfly', colour: '#48b878', second: '#e8ffb0' }, { cut: 'butterfly', colour: '#4a62d8', second: '#8ff0f0' }],
  [{ cut: 'bat', colour: '#43305e', second: '#c8405a' }, { cut: 'bat', colour: '#e0a83a', second: '#fff0c0' }, { cut: 'bat', colour: '#2f6a68', second: '#7fe0a8' }],
  [{ cut: 'crystal', colour: '#7fd8f8', second: '#e0f8ff' }, { cut: 'crystal', colour: '#b07af0', second: '#f0d8ff' }, { cut: 'crystal', colour: '#f8c848', second: '#fff6d0' }],
];

/**
 * The remainder picks the cut and the quotient picks the dyes, so neighbouring numbers differ in
 * shape. For 7 the row is 2, the butterfly, and the dyes are number 1, the green pair. There are
 * 15 different pairs of wings, and 15 gives the same as 0. The number must be whole and not
 * negative.
 */
export function wingsBySeed(id: number): Wings {
  const dyes = WINGS[id % WINGS.length]!;
  return dyes[Math.floor(id / WINGS.length) % dyes.length]!;
}

/** The swords of the seven sets of equipment in their order, then those of fashions. */
// oxfmt-ignore
const WEAPONS: readonly Weapon[] = [
  { kind: 'sword', length: 44, width: 3.6, gem: '#ff6a4a' },
  { kind: 'sword', length: 46, width: 4, gem: '#7fd85a', trim: '#c98a4a', edge: 'broad', blade: '#d8e0d0' },
  { kind: 'sword', length: 49, width: 3, gem: '#8fe0ff', trim: '#e6ecfa', grip: '#4a58b8', blade: '#c8d8ff', curve: 1.8, guard: 1.2 },
  { kind: 'sword', length: 50, width: 4, gem: '#ff7a3a', blade: '#ffdf98', grip: '#a8503f', edge: 'feather' },
  { kind: 'sword', length: 52, width: 4, gem: '#ffb13a', blade: '#f0705a', grip: '#4a2a48', trim: '#e0a040', edge: 'teeth', guard: 1.3 },
  { kind: 'sword', length: 53, width: 3.8, gem: '#ff8fb4', blade: '#fff3d0', grip: '#fffaf0', edge: 'feather', guard: 1.5 },
  { kind: 'sword', length: 54, width: 4.2, gem: '#58e8f0', blade: '#8f9cff', grip: '#34305e', trim: '#8fe0ff', edge: 'crystal', guard: 1.4 },
  { kind: 'sword', length: 52, width: 3.2, gem: '#ffffff', blade: '#7fe0d8', grip: '#2f7a8a', trim: '#dff8f0', curve: 2.4 },
  { kind: 'sword', length: 56, width: 5.8, gem: '#ff4a4a', blade: '#f4e8d0', grip: '#6a3a2a', edge: 'teeth' },
  { kind: 'sword', length: 52, width: 3.6, gem: '#ffe95a', blade: '#c08aff', grip: '#3b2f78', trim: '#f6d34a', edge: 'crystal' },
  { kind: 'sword', length: 55, width: 5, gem: '#ffd84a', blade: '#ff8a3a', grip: '#4a2030', edge: 'flame', guard: 1.4 },
  { kind: 'axe', length: 56, width: 4.4, twoEdged: true, gem: '#7fd85a', blade: '#d8ecc8' },
  { kind: 'sword', length: 53, width: 4.4, gem: '#3f8ae0', blade: '#b8ecff', grip: '#4a86c8', trim: '#eefaff', edge: 'crystal', guard: 1.2 },
];

/** A player's weapon. It has its own sheet, as his clothes do. */
export function weaponOf(id: number): Weapon {
  // Weapon 1 is the first entry, so 213 becomes 13 and takes the last of the 13 entries. 0 and 14
  // to 99 find nothing in the table and are made from the seed; 14, for example, passes 3 as the
  // second argument. Entries added to the table take over numbers that were generated before.
  const number = id % 100;
  return WEAPONS[number - 1] ?? weaponBySeed(number, 1 + (number % 6));
}
