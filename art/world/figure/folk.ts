import type { Look } from './look.ts';

/** Bodies that differ from the hero's. The looks of monsters, bosses and villagers are based on them. */

// oxfmt-ignore
export const IMP: Look = {
  headKind: 'mushroom', skin: '#f4e3c4', hair: '#7a5a44', eyes: '#2a1430',
  build: { hips: 4.2, thigh: 7, shin: 7, spine: 13, shoulders: 7.4, upperArm: 7.5, forearm: 7.5, head: 17, neck: 0 },
  chestWidth: 0.95, sleeve: 'bare', gloves: false, bootCuffs: false,
  colours: {
    main: '#8fbf7a', legs: '#f4e3c4', boots: '#7a5a44', trim: '#ffe08a', belt: '#7a5a44', gem: '#ffe08a',
    cap: '#e0566a', spots: '#fff3df',
  },
  skirts: [{ length: 6, width: 10.5, folds: 6, depth: 3, cloth: 'main' }],
  weapon: { kind: 'axe', length: 30, width: 2.4, blade: '#b7c4d0', gem: '#e0566a' },
};

// oxfmt-ignore
export const WAR_LORD: Look = {
  headKind: 'horns', skin: '#8a4a5a', hair: '#f0ece6', eyes: '#ffd84a', fists: true,
  build: {
    hips: 6.4, thigh: 13, shin: 13, spine: 22, shoulders: 15, upperArm: 14.5, forearm: 14, head: 15, neck: 1,
    headForward: 4,
  },
  chestWidth: 1.6, shoulderPlates: 2, spikedPlates: 8.6, cape: 40,
  colours: {
    main: '#4a3a5e', legs: '#34284a', boots: '#6a4a5a', trim: '#f0a93c', belt: '#a8343f', gem: '#ff7a3a',
    gloves: '#5e4468', metal: '#8a7aa8', cape: '#a8283c', horn: '#f6e3c0', mask: '#c23a3f', sleeve: '#6b3f58',
  },
  skirts: [{ length: 17, width: 15, folds: 7, depth: 3.5, cloth: 'belt', trim: 'trim', trimWidth: 2.2 }],
  weapon: {
    kind: 'axe', length: 62, width: 5, twoEdged: true, blade: '#d8d0e8', gem: '#ff7a3a', grip: '#5a3a4a',
  },
};

// oxfmt-ignore
export const SAGE: Look = {
  headKind: 'sage', skin: '#f6d3b0', hair: '#f4f0ea', eyes: '#5a4a3a', sleeve: 'wide', gloves: false,
  hairStyle: { fringe: 'parted', back: 'bob' }, bootCuffs: false, build: { shoulders: 8.6, splay: 0.02 },
  collar: 'trim',
  colours: {
    main: '#7f8f4f', sleeve: '#8fa05a', legs: '#5a4a3a', boots: '#7a5a3a', trim: '#e9d9a0', belt: '#a8643a',
    gem: '#e9d9a0', cap: '#e2bd72',
  },
  skirts: [{ length: 24, width: 13.5, folds: 6, depth: 1.2, cloth: 'main', trim: 'trim', trimWidth: 2 }],
  weapon: { kind: 'staff', length: 56, gem: '#ffd35a' },
};
