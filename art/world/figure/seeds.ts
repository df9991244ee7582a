/*
 * Turns a seed number into a finished description of a goddess, a fighter, a weapon or an imp,
 * without drawing anything. Each builder starts its own random stream from the seed, picks from
 * pools of colours and shapes, and assembles the result in an object literal. Choices leave the
 * stream in the order in which the code runs, so a new or moved draw shifts the results of those
 * after it. The fighter takes its weapon from the separate weapon builder, and goddesses and lady
 * fighters share one hair routine.
 */
import { mix } from '#art/kit/colour';
import { random, type Random } from '#art/kit/random';
import type { ElementName } from '../element.ts';
import { LADY } from './namedLooks.ts';
import { IMP } from './folk.ts';
import type { BackHair, HairStyle, Look, Ornament, Skirt, Weapon } from './look.ts';

/**
 * Expects `next` to return a number from 0 up to, but not including, 1: with 0.6 and a pool of
 * four, floor(2.4) selects the third entry. An entry that is listed twice is twice as likely. An
 * empty pool would give undefined, which the `!` keeps from the type checker.
 */
const pick = <T>(next: Random, pool: readonly T[]): T => pool[Math.floor(next() * pool.length)]!;

const SKINS = ['#ffe1cb', '#ffdcc0', '#fbe8dc', '#f2c6a0'];

/**
 * On a goddess, `cloth` becomes the main colour and `light` the second one. `dark` goes to belt
 * and gloves, and sometimes to boots and legs.
 */
interface Wardrobe {
  cloth: readonly string[];
  light: readonly string[];
  dark: string;
  metal: string;
  gem: string;
  hair: readonly string[];
  eyes: readonly string[];
  ornaments: readonly Ornament[];
}

// oxfmt-ignore
const WARDROBES: Readonly<Record<ElementName, Wardrobe>> = {
  flame: {
    cloth: ['#d8343f', '#c8452e', '#b8324f'], light: ['#fff1e2', '#ffe0b8'], dark: '#7a2038', metal: '#f3c04a',
    gem: '#ff7a2a', hair: ['#f0583a', '#b8323a', '#ff9a4a', '#5a2a30'], eyes: ['#e08a1e', '#d8483a'],
    ornaments: ['flame', 'bow'],
  },
  frost: {
    cloth: ['#4a86d6', '#3f74c4', '#6a9fe0'], light: ['#eef8ff', '#d4ecff'], dark: '#2f4f98', metal: '#dfeaf7',
    gem: '#5fe0ff', hair: ['#a9d8f7', '#e6f1fb', '#5f8fd8', '#c3c4f4'], eyes: ['#3b7fe0', '#35b0d0'],
    ornaments: ['crystal'],
  },
  leaf: {
    cloth: ['#4fa968', '#3f9a7a', '#7fae3f'], light: ['#f7f3dc', '#e9f4c8'], dark: '#6f5034', metal: '#e8bd55',
    gem: '#ff8fb0', hair: ['#f1c873', '#8cc66a', '#a8683a', '#d9e27a'], eyes: ['#3fa35a', '#a8702a'],
    ornaments: ['flower', 'leaves'],
  },
  storm: {
    cloth: ['#3b2f78', '#5a3fa8', '#2f4a8a'], light: ['#f6d34a', '#fff0a8'], dark: '#241c52', metal: '#f6d34a',
    gem: '#7fe9ff', hair: ['#8a63d8', '#f2d65a', '#3f3a78', '#c8b4f4'], eyes: ['#f0b429', '#8a63d8'],
    ornaments: ['bolt'],
  },
  dawn: {
    cloth: ['#fff6ec', '#ffe4ea', '#fff0c8'], light: ['#f7a8b8', '#f5c956'], dark: '#c9843a', metal: '#f3c04a',
    gem: '#ff7f9c', hair: ['#ffe9b0', '#f7b8c8', '#f6d27a', '#fff6ea'], eyes: ['#d9709a', '#d89a2a'],
    ornaments: ['halo', 'flower'],
  },
  moon: {
    cloth: ['#55429e', '#3a3f88', '#7a4a9a'], light: ['#c9b9f2', '#e2d8fa'], dark: '#2d2558', metal: '#e6e2f5',
    gem: '#ffd35a', hair: ['#34305e', '#6a5ab8', '#d0c8ee', '#241f3a'], eyes: ['#a45fe0', '#5a7fe0'],
    ornaments: ['moon'],
  },
};

const LADY_HAIR: readonly BackHair[] = ['tail', 'long', 'wave', 'twinTails', 'braid', 'bob', 'long'];

/**
 * The back is drawn first because only a bob can have buns. Side locks are missing in about 30% of
 * cases and otherwise range from 0.3 to 0.9. The number of draws varies: missing locks save one,
 * and so does a back other than a bob. What the caller draws afterwards therefore depends on the
 * hair.
 */
function ladyHair(next: Random): HairStyle {
  const back = pick(next, LADY_HAIR);
  return {
    back,
    fringe: pick(next, ['swept', 'parted', 'straight', 'swept'] as const),
    sideLocks: next() < 0.7 ? 0.3 + next() * 0.6 : 0,
    length: 1 + next() * 1.1,
    curl: next() < 0.2,
    buns: back === 'bob' && next() < 0.5,
  };
}

/**
 * The look of a goddess. Her quality, from 1 to 6, adds ornaments, a second skirt, silk and finally wings, but never
 * replaces anything.
 */
export function goddessBySeed(seed: number, element: ElementName, quality = 4): Look {
  // Factor and offset differ between the builders, so the same whole seed starts different
  // streams: seed 2 gives 269 here, 145 for a fighter, 117 for a weapon and 79 for an imp.
  const next = random(seed * 131 + 7);
  const has = WARDROBES[element];
  const cloth = pick(next, has.cloth);
  const light = pick(next, has.light);
  const sleeve = pick(next, ['wide', 'wide', 'long', 'bare'] as const);
  // The length steers other parts too: 13 and 18 get boot cuffs and may get dark legs, and 13 is
  // too short for a second skirt. The width grows with it, from 13.45 at 13 to 15.4 at 26.
  const length = pick(next, [13, 18, 23, 26]);
  const skirt: Skirt = {
    length,
    width: 11.5 + length * 0.15,
    folds: 6 + Math.floor(next() * 5),
    depth: 1.4 + next() * 1.4,
    cloth: next() < 0.5 ? 'main' : 'second',
    trim: 'trim',
    trimWidth: quality > 2 ? 2.2 : 1.2,
  };
  const skirts = [skirt];
  // The second skirt has 42% to 62% of the first one's length, so 9.66 to 14.26 for 23. It takes
  // the opposite cloth, which keeps the two apart.
  if (quality > 2 && length > 14 && next() < 0.85)
    skirts.push({
      length: length * (0.42 + next() * 0.2),
      width: 12.5,
      folds: 4 + Math.floor(next() * 3),
      depth: 3.4,
      cloth: skirt.cloth === 'main' ? 'second' : 'main',
      trim: 'trim',
      trimWidth: 1.5,
    });
  const legs = length < 20 && next() < 0.5 ? mix(has.dark, cloth, 0.3) : mix(light, '#ffffff', 0.4);
  // LADY is spread first so that the fields below override it. An explicit undefined overrides as
  // well, so without silk or wings those fields are cleared whatever LADY holds. The fields are
  // evaluated from top to bottom, so sorting them would change the draws.
  return {
    ...LADY,
    element,
    skin: pick(next, SKINS),
    hair: pick(next, has.hair),
    eyes: pick(next, has.eyes),
    hairStyle: ladyHair(next),
    bootCuffs: length <= 18,
    sleeve,
    gloves: sleeve !== 'wide' && next() < 0.5,
    collar: pick(next, ['skin', 'second', 'trim'] as const),
    colours: {
      main: cloth,
      second: light,
      sleeve: next() < 0.6 ? light : cloth,
      gloves: has.dark,
      belt: has.dark,
      boots: next() < 0.5 ? has.dark : light,
      legs,
      trim: quality > 1 ? has.metal : mix(has.dark, light, 0.5),
      gem: has.gem,
    },
    skirts,
    ornaments: quality > 3 ? has.ornaments : quality > 1 ? [pick(next, has.ornaments)] : [],
    silk: quality > 3 ? mix(has.gem, light, 0.55) : undefined,
    weapon: {
      kind: pick(next, ['staff', 'fan', 'sword', 'staff'] as const),
      length: 46 + next() * 10,
      width: 3.2,
      gem: has.gem,
      trim: has.metal,
      grip: mix(has.dark, '#8a5a3a', 0.4),
      blade: mix(has.gem, '#ffffff', 0.6),
    },
    wings: quality > 5 ? { colour: '#ffffff', second: has.gem } : undefined,
  };
}

const TUNICS = ['#2f6fb5', '#b8404a', '#3f8a6a', '#6a4a9a', '#c98a3a', '#3f4a6a'];
const SCARVES = ['#e8483f', '#f0b93c', '#e9e4f2', '#3fa0b8'];
const FIGHTER_HAIR = ['#6b3f2a', '#2f2a3a', '#d9a860', '#8a8fa8', '#a8483a', '#3f5a8a'];

/** The look of a player or soldier, with metal instead of silk. */
export function fighterBySeed(seed: number, quality = 3, lady = false): Look {
  const next = random(seed * 71 + 3);
  const tunic = pick(next, TUNICS);
  // The red scarf leaves the pool when the tunic is red, so the two never merge. A draw of 0.1
  // then gives '#f0b93c' instead of '#e8483f'. The filter compares exact strings, so a change to
  // either colour in its pool must be repeated here.
  const scarf = pick(
    next,
    SCARVES.filter((colour) => colour !== '#e8483f' || tunic !== '#b8404a'),
  );
  // From quality 4 on, armour colours replace the tunic as the main colour, while the sleeves keep
  // it. Boots and gloves turn from brown to grey, and a cape appears.
  const steel = quality > 3;
  const leather = steel ? '#8a92a8' : '#8a5433';
  return {
    skin: pick(next, SKINS),
    hair: pick(next, FIGHTER_HAIR),
    eyes: pick(next, ['#2f8fd6', '#3fa35a', '#a8702a', '#8a5fd0']),
    lady,
    chestWidth: lady ? 0.9 : 1,
    hairStyle: lady
      ? { ...ladyHair(next), sideLocks: 0.4 }
      : {
          back: pick(next, ['spiked', 'spiked', 'tail', 'bob'] as const),
          fringe: pick(next, ['spiked', 'swept', 'parted'] as const),
          length: 0.8,
        },
    collar: pick(next, ['white', 'trim', undefined] as const),
    scarf: next() < 0.6,
    cape: steel ? 34 : undefined,
    shoulderPlates: quality > 2 ? 2 : 1,
    spikedPlates: quality > 4 ? 7 : undefined,
    colours: {
      main: steel ? pick(next, ['#c9d2e2', '#8a92a8', '#e2c878']) : tunic,
      sleeve: tunic,
      legs: '#3d3a5c',
      boots: leather,
      gloves: leather,
      trim: '#f3c24f',
      belt: '#6b3d2a',
      gem: scarf,
      scarf,
      cape: scarf,
      metal: quality > 4 ? '#f0c860' : '#d9dfea',
      horn: '#f3c24f',
      white: '#ffffff',
    },
    skirts: [
      {
        length: (lady ? 13 : 10) + next() * 5,
        width: 12.5,
        folds: 6 + Math.floor(next() * 4),
        depth: 1.4,
        cloth: 'sleeve',
        trim: 'trim',
        trimWidth: 2,
      },
    ],
    weapon: weaponBySeed(seed, quality),
    wings: quality > 5 ? { colour: '#ffffff', second: scarf } : undefined,
  };
}

/** A player's weapon. It has its own seed, because it has its own sheet. */
export function weaponBySeed(seed: number, quality = 3): Weapon {
  // This stream is separate from the fighter's, so the same seed and quality give the same weapon
  // whether it is built alone or as part of a fighter.
  const next = random(seed * 53 + 11);
  const gem = pick(next, ['#ff6a4a', '#5fe0ff', '#7fd85a', '#b07aff', '#ffc94a']);
  return {
    kind: pick(next, ['sword', 'sword', 'axe', 'staff'] as const),
    length: 42 + next() * 10 + quality * 1.5,
    width: pick(next, [3.2, 4.2, 5]),
    curve: next() < 0.3 ? 1.3 : 0,
    gem,
    blade: quality > 3 ? mix(gem, '#eef4ff', 0.7) : undefined,
  };
}

/** The colours of each family of small monsters: cloth, cap, spots, gem. */
// oxfmt-ignore
const IMP_FAMILIES = [
  ['#8fbf7a', '#e0566a', '#fff3df', '#ffe08a'], ['#6a8fc8', '#5a6fd0', '#d8ecff', '#7fe9ff'],
  ['#c98a5a', '#e89a3a', '#fff0c8', '#ff7a2a'], ['#8a6aa8', '#7a4ab0', '#f0d8ff', '#ffd35a'],
  ['#a8a06a', '#5f9a4a', '#eaf8c0', '#ff8fb0'],
] as const;

/**
 * Spreading copies only one level, so `colours` and `weapon` are spread again below. Otherwise the
 * entries of IMP that are not replaced here would be lost.
 */
export function impBySeed(seed: number): Look {
  const next = random(seed * 37 + 5);
  const [cloth, cap, spots, gem] = pick(next, IMP_FAMILIES);
  // Drawn once and kept, because legs and sleeves must match it: a hood brings long sleeves and
  // legs darkened from the cap, a mushroom bare arms and pale legs.
  const headKind = pick(next, ['mushroom', 'hood'] as const);
  return {
    ...IMP,
    headKind,
    colours: {
      ...IMP.colours,
      main: cloth,
      cap,
      spots,
      gem,
      legs: headKind === 'hood' ? mix(cap, '#2c1c48', 0.5) : '#f4e3c4',
    },
    sleeve: headKind === 'hood' ? 'long' : 'bare',
    weapon: {
      ...IMP.weapon!,
      kind: pick(next, ['axe', 'sword', 'staff'] as const),
      length: 28 + next() * 8,
      width: 2.4 + next(),
      gem,
    },
  };
}
