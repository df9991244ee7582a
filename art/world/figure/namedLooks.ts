import type { ElementName } from '../element.ts';
import type { Look } from './look.ts';

/**
 * The looks of figures that are the same in every game: the hero, the first goddess of each element, and the guide whom
 * each player meets first. All others are made from a seed.
 */
export const HERO: Look = {
  skin: '#ffdcc0',
  hair: '#6b3f2a',
  eyes: '#2f8fd6',
  hairStyle: { fringe: 'spiked', back: 'spiked' },
  // oxfmt-ignore
  colours: {
    main: '#2f6fb5', legs: '#3d3a5c', boots: '#8a5433', gloves: '#8a5433', trim: '#f3c24f',
    belt: '#6b3d2a', gem: '#ff6a4a', scarf: '#e8483f', metal: '#d9dfea', white: '#ffffff',
  },
  collar: 'white',
  scarf: true,
  shoulderPlates: 1,
  skirts: [{ length: 11, width: 12.5, folds: 8, depth: 1.4, cloth: 'main', trim: 'trim', trimWidth: 2.2 }],
  ornaments: ['band'],
  weapon: { kind: 'sword', length: 46, width: 4.2 },
};

/** The part of their looks that all goddesses share. */
export const LADY = {
  skin: '#ffe1cb',
  lady: true,
  gloves: false,
  chestWidth: 0.9,
  bootCuffs: false,
  collar: 'skin',
} as const satisfies Partial<Look>;

// oxfmt-ignore
export const GODDESSES: Readonly<Record<ElementName, Look>> = {
  flame: {
    ...LADY, element: 'flame', hair: '#f0583a', eyes: '#e08a1e', sleeve: 'wide',
    hairStyle: { fringe: 'swept', back: 'tail', sideLocks: 0.5, length: 1.9 },
    colours: {
      main: '#d8343f', second: '#ffffff', sleeve: '#fff4ea', belt: '#8f1f34', gem: '#ffb13a',
      boots: '#a32a3a', legs: '#fff3ea', trim: '#f5c956',
    },
    skirts: [
      { length: 23, width: 14.5, folds: 9, depth: 1.8, cloth: 'main', trim: 'trim', trimWidth: 2.2 },
      { length: 12, width: 12.5, folds: 5, depth: 3.5, cloth: 'second', trim: 'trim', trimWidth: 1.6 },
    ],
    ornaments: ['flame', 'bow'], silk: '#ffb05a', weapon: { kind: 'fan', length: 40, gem: '#ff7a4a' },
  },
  frost: {
    ...LADY, element: 'frost', hair: '#a9d8f7', eyes: '#3b7fe0', sleeve: 'wide',
    hairStyle: { fringe: 'straight', back: 'long', sideLocks: 0.7, length: 2.1 },
    colours: {
      main: '#4a86d6', second: '#eef8ff', sleeve: '#eef8ff', belt: '#2f5aa8', gem: '#5fe6ff',
      boots: '#dfeaf7', legs: '#fff3ea', trim: '#dfeaf7',
    },
    skirts: [
      { length: 25, width: 15, folds: 8, depth: 1.6, cloth: 'main', trim: 'trim', trimWidth: 2 },
      { length: 14, width: 13, folds: 6, depth: 3, cloth: 'second', trim: 'gem', trimWidth: 1.2 },
    ],
    ornaments: ['crystal'], silk: '#bfeaff',
    weapon: { kind: 'staff', length: 58, gem: '#5fe6ff', trim: '#dfeaf7', grip: '#5a7fb8' },
  },
  leaf: {
    ...LADY, element: 'leaf', hair: '#f1c873', eyes: '#3fa35a', sleeve: 'long',
    hairStyle: { fringe: 'parted', back: 'braid', sideLocks: 0.6, length: 1.4 },
    colours: {
      main: '#4fa968', second: '#f7f3dc', sleeve: '#f7f3dc', belt: '#8a5a34', gem: '#ff8fb0',
      boots: '#8a5a34', legs: '#fff3ea', trim: '#f5c956',
    },
    skirts: [
      { length: 20, width: 14, folds: 10, depth: 2.4, cloth: 'second' },
      { length: 14, width: 13, folds: 7, depth: 4, cloth: 'main', trim: 'trim', trimWidth: 1.8 },
    ],
    ornaments: ['flower', 'leaves'], silk: '#bfe89a',
    weapon: { kind: 'staff', length: 54, gem: '#ff8fb0', grip: '#8a5a34' },
  },
  storm: {
    ...LADY, element: 'storm', hair: '#8a63d8', eyes: '#f0b429', sleeve: 'bare', gloves: true, collar: 'second',
    hairStyle: { fringe: 'swept', back: 'twinTails', sideLocks: 0.3, length: 1.7, curl: true },
    colours: {
      main: '#3b2f78', second: '#f6d34a', gloves: '#3b2f78', belt: '#f6d34a', gem: '#7fe9ff',
      boots: '#3b2f78', legs: '#6a58b8', trim: '#f6d34a',
    },
    skirts: [{ length: 13, width: 13.5, folds: 7, depth: 2.6, cloth: 'main', trim: 'trim', trimWidth: 2.2 }],
    ornaments: ['bolt'], silk: '#f8e58a',
    weapon: { kind: 'sword', length: 44, width: 3, blade: '#ffe98a', curve: 1.2 },
  },
  dawn: {
    ...LADY, element: 'dawn', hair: '#ffe9b0', eyes: '#d9709a', sleeve: 'wide',
    hairStyle: { fringe: 'parted', back: 'wave', sideLocks: 0.9, length: 1.9 },
    colours: {
      main: '#fff6ec', second: '#f7a8b8', sleeve: '#fff6ec', belt: '#e0a03a', gem: '#ff7f9c',
      boots: '#f5c956', legs: '#fff3ea', trim: '#f5c956',
    },
    skirts: [
      { length: 26, width: 15.5, folds: 9, depth: 1.6, cloth: 'main', trim: 'trim', trimWidth: 2.4 },
      { length: 11, width: 12.5, folds: 5, depth: 3.5, cloth: 'second', trim: 'trim', trimWidth: 1.6 },
    ],
    ornaments: ['halo'], silk: '#ffd6df', weapon: { kind: 'staff', length: 60, gem: '#ff9fb4' },
  },
  moon: {
    ...LADY, element: 'moon', hair: '#34305e', eyes: '#a45fe0', sleeve: 'wide',
    hairStyle: { fringe: 'straight', back: 'bob', sideLocks: 0.3, length: 1, buns: true },
    colours: {
      main: '#55429e', second: '#c9b9f2', sleeve: '#c9b9f2', belt: '#2d2558', gem: '#ffd35a',
      boots: '#2d2558', legs: '#fff3ea', trim: '#e6e2f5',
    },
    skirts: [
      { length: 24, width: 14.5, folds: 9, depth: 1.8, cloth: 'main', trim: 'trim', trimWidth: 2 },
      { length: 12, width: 12.5, folds: 6, depth: 3.5, cloth: 'second', trim: 'trim', trimWidth: 1.4 },
    ],
    ornaments: ['moon'], silk: '#a99be8', weapon: { kind: 'fan', length: 38, gem: '#7a63c8', trim: '#e6e2f5' },
  },
};

/** The guide. Her large portrait has the same hair, crown, wings and clothes. */
export const GUIDE: Look = {
  ...GODDESSES.dawn,
  hair: '#dcd6ee',
  eyes: '#5a7fe0',
  hairStyle: { fringe: 'parted', back: 'braid', sideLocks: 0.9, length: 1.9 },
  ornaments: ['crown', 'flower'],
  silk: undefined,
  wings: { colour: '#fff3c4', second: '#ffd97a' },
};
