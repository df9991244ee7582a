/*
 * Builds the table of boss looks as plain data, computed once when the module loads. The base
 * looks spread WAR_LORD or, for the witch, LADY and override what differs; `dyed` then recolours a
 * base, and `lord` makes a coloured war lord straight from WAR_LORD. The last spread wins, so a
 * new weapon, skin or hair has to stand after the `...dyed(...)` it changes. An explicit
 * `undefined` is a real override there: it takes away a part that the base would pass on, such as
 * the golem's weapon or the knight's wings. `satisfies` checks each entry as a Look and still
 * keeps the exact boss names as the keys of LORDS.
 */
import type { Look, Wings } from './look.ts';
import { LADY } from './namedLooks.ts';
import { WAR_LORD } from './folk.ts';

/** Bosses on two legs. Each kind has its own shape, and each boss of a kind its own colours. */

type Colours = Partial<Look['colours']>;
/**
 * Merges the colours key by key, so a colour that is not named stays as in the base: the ferryman
 * names no belt and keeps the reaper's '#8a5fd0', while the priest names one and replaces it. The
 * base itself is not changed, but the copy is shallow: build, skirts and weapon are the same
 * objects in the base and its dyed forms, so they must not be changed in place. Colours written
 * inside the weapon are not touched either. The ferryman's scythe keeps the gem '#8ff0ff',
 * although his own gem colour becomes '#a8ffc8'.
 */
const dyed = (look: Look, colours: Colours): Look => ({ ...look, colours: { ...look.colours, ...colours } });

/**
 * Fixes the cut, so that a boss gives just the two colours of its wings. The paladin does not use
 * this or BLAZE: his wings are written out without a cut.
 */
const BAT = (colour: string, second: string): Wings => ({ cut: 'bat', colour, second });
/**
 * Here 'flame' is a shape and not a colour: storm wears this cut in blue, and blaze wears it in
 * orange.
 */
const BLAZE = (colour: string, second: string): Wings => ({ cut: 'flame', colour, second });

/** Death: a robe without a face, and a scythe. */
// oxfmt-ignore
const REAPER: Look = {
  ...WAR_LORD, headKind: 'hood', sleeve: 'wide', fists: false, shoulderPlates: undefined, spikedPlates: undefined,
  chestWidth: 1.2, cape: 40, build: { ...WAR_LORD.build, shoulders: 11, head: 16, headForward: 2 },
  colours: {
    ...WAR_LORD.colours, main: '#3a2f5a', sleeve: '#3a2f5a', cap: '#4a3a72', cape: '#2a2044', trim: '#a88ae0',
    gem: '#8ff0ff', belt: '#8a5fd0',
  },
  skirts: [{ length: 30, width: 17, folds: 7, depth: 4, cloth: 'main', trim: 'trim', trimWidth: 2 }],
  weapon: { kind: 'scythe', length: 66, blade: '#d8e4f4', gem: '#8ff0ff', grip: '#4a3a4a' },
};

/** A figure of rock with light in its cracks. It fights without a weapon. */
// oxfmt-ignore
const GOLEM: Look = {
  ...WAR_LORD, headKind: 'stone', cape: undefined, spikedPlates: 9.5, weapon: undefined, chestWidth: 1.75, skirts: [],
  build: { ...WAR_LORD.build, shoulders: 16.5, upperArm: 16, forearm: 16, thigh: 10, shin: 10, head: 13.5 },
  colours: {
    main: '#8f8aa0', sleeve: '#9c97ac', legs: '#7c7890', boots: '#8f8aa0', gloves: '#8f8aa0', trim: '#b8b4c8',
    metal: '#a8a4b8', belt: '#6a6680', gem: '#7fe9ff', horn: '#c8c4d4', mask: '#a8a4b8',
  },
};

/** A vampire: a pale face above a high cape. */
// oxfmt-ignore
const COUNT: Look = {
  ...WAR_LORD, headKind: 'face', skin: '#efe2ee', hair: '#2a2236', eyes: '#e8304a', fists: false, spikedPlates: 6.4,
  hairStyle: { fringe: 'parted', back: 'long', length: 1 }, chestWidth: 1.2, ornaments: ['horns'],
  build: { ...WAR_LORD.build, shoulders: 11, head: 16.5, headForward: 0 },
  wings: BAT('#5a2038', '#e8405a'), weapon: { kind: 'sword', length: 60, width: 4, blade: '#f0a0b0', edge: 'crystal', guard: 1.4 },
};

// oxfmt-ignore
const WITCH: Look = {
  ...LADY, skin: '#f4e6f4', hair: '#8a3a9a', eyes: '#e8409a', sleeve: 'wide', element: 'moon',
  hairStyle: { fringe: 'swept', back: 'long', sideLocks: 0.8, length: 2 },
  colours: {
    main: '#3a2450', second: '#c8408a', sleeve: '#5a3478', belt: '#e8b040', gem: '#ff6ab0', boots: '#3a2450',
    legs: '#5a3478', trim: '#e8b040', horn: '#f0c8e0',
  },
  skirts: [
    { length: 25, width: 15, folds: 8, depth: 3.5, cloth: 'main', trim: 'trim', trimWidth: 2 },
    { length: 12, width: 12.5, folds: 5, depth: 4, cloth: 'second', trim: 'trim', trimWidth: 1.6 },
  ],
  ornaments: ['horns'], silk: '#e07ac0', wings: BAT('#4a2a68', '#d050a0'),
  weapon: { kind: 'staff', length: 58, gem: '#ff6ab0', grip: '#4a2a48' },
};

/** A war lord in these colours: mask, armour, cloth, metal and gem. */
const lord = (
  mask: string,
  main: string,
  cloth: string,
  trim: string,
  gem: string,
  more: Partial<Look> = {},
) =>
  dyed(
    { ...WAR_LORD, ...more },
    { mask, main, sleeve: cloth, legs: main, gloves: main, boots: main, cape: cloth, belt: cloth, trim, gem },
  );
/**
 * Size and guard are fixed, and a boss chooses the colour of the blade and its edge. The result
 * replaces the whole weapon of the base, because looks are spread one level deep; no grip or gem
 * of the old weapon is mixed in. `as const` keeps `kind` as the literal 'sword'; without it the
 * type would widen to string. The count has a slimmer sword of his own, 60 by 4.
 */
const SWORD = (blade: string, edge: 'teeth' | 'flame' | 'crystal' | 'broad') =>
  ({ kind: 'sword', length: 64, width: 6, blade, edge, guard: 1.3 }) as const;

// oxfmt-ignore
export const LORDS = {
  ember: lord('#c23a3f', '#4a3a5e', '#a8283c', '#f0a93c', '#ff7a3a'),
  bone: lord('#f0e6d4', '#5a4038', '#c8742a', '#e8c890', '#ff5a4a', { weapon: SWORD('#f4e8d0', 'teeth') }),
  storm: lord('#4a8ae0', '#34305e', '#3a4fa8', '#ffd84a', '#ffe95a', { wings: BLAZE('#3f78e0', '#b8f0ff') }),
  blaze: lord('#ff8a3a', '#5a2030', '#c8302a', '#ffc84a', '#ffe07a', { wings: BLAZE('#f0502a', '#ffd24a'), weapon: SWORD('#ff9a4a', 'flame') }),
  poison: lord('#7ac04a', '#3a4a3a', '#2f7a4a', '#c8d060', '#dcff7a', { weapon: { kind: 'staff', length: 66, gem: '#b8f04a', grip: '#4a3a2a' } }),
  night: lord('#8a5fd0', '#2a2440', '#5a2a98', '#e6e2f5', '#ff7ae0', { wings: BAT('#3a2a5a', '#a060e0'), weapon: SWORD('#c8a0ff', 'crystal') }),
  frost: lord('#c8ecff', '#4a6a98', '#e4f4ff', '#ffffff', '#5fe0ff', { hair: '#ffffff', weapon: SWORD('#b8ecff', 'crystal') }),
  crown: lord('#f5c440', '#2a2034', '#8a1f4a', '#ffe080', '#ff3a5a', { wings: BAT('#2a2034', '#f0b030'), hair: '#2a2034' }),
  death: REAPER,
  ferryman: dyed(REAPER, { main: '#2f5a6a', sleeve: '#2f5a6a', cap: '#3a7080', cape: '#1f3a4a', trim: '#8fe0c8', gem: '#a8ffc8' }),
  shaman: { ...dyed(REAPER, { main: '#5a7a3a', sleeve: '#5a7a3a', cap: '#6f9440', cape: '#4a3a2a', trim: '#e8d080', gem: '#ffe05a' }), weapon: { kind: 'staff', length: 62, gem: '#a8f04a', grip: '#6a4a2a' } } as Look,
  outlaw: { ...dyed(REAPER, { main: '#6a3048', sleeve: '#6a3048', cap: '#8a3a54', cape: '#3a2038', trim: '#f0b060', gem: '#ffb03a' }), weapon: SWORD('#e0d8e8', 'broad') } as Look,
  stone: GOLEM,
  lava: dyed(GOLEM, { main: '#5a4048', sleeve: '#6a4a50', legs: '#4a343e', boots: '#5a4048', gloves: '#5a4048', metal: '#74505a', mask: '#6a4a50', trim: '#ff9a3a', gem: '#ffb03a', belt: '#ff7a2a' }),
  ice: dyed(GOLEM, { main: '#8fc0e8', sleeve: '#a8d4f4', legs: '#74a8d8', boots: '#8fc0e8', gloves: '#8fc0e8', metal: '#c8ecff', mask: '#b4dcf8', trim: '#eefaff', gem: '#ffffff', belt: '#5a90c8' }),
  guardian: dyed(GOLEM, { main: '#f4ecd8', sleeve: '#fff8e8', legs: '#e0d4b8', boots: '#f3c24f', gloves: '#f3c24f', metal: '#f3c24f', mask: '#fff4dc', trim: '#f3c24f', gem: '#ffb03a', belt: '#f3c24f' }),
  shadow: dyed(GOLEM, { main: '#3a3058', sleeve: '#46396a', legs: '#2e2648', boots: '#3a3058', gloves: '#46396a', metal: '#5a4888', mask: '#463a6c', trim: '#a060e0', gem: '#ff6ae0', belt: '#8a4ad0' }),
  priest: { ...dyed(REAPER, { main: '#fff8ec', sleeve: '#fff8ec', cap: '#fff2d8', cape: '#f0c050', trim: '#f3c24f', gem: '#ffd84a', belt: '#f3c24f' }), weapon: { kind: 'staff', length: 66, gem: '#ffe07a', grip: '#c8963a' } } as Look,
  paladin: lord('#ffe9b0', '#e8ecf6', '#f3c24f', '#ffffff', '#ff8a4a', { hair: '#fff6e0', wings: { colour: '#ffffff', second: '#ffd36a' }, weapon: SWORD('#fff0b0', 'broad') }),
  count: COUNT,
  knight: { ...dyed(COUNT, { main: '#4a5a6a', cape: '#3a7a78', sleeve: '#3a4a58', metal: '#8a9aa8', trim: '#7fe0c0', gem: '#8fffd0' }), skin: '#cfe4dc', hair: '#e8f4ee', eyes: '#2fc898', wings: undefined, ornaments: ['crown'], weapon: SWORD('#a8f0d8', 'teeth') } as Look,
  witch: WITCH,
} satisfies Record<string, Look>;
