/** Everything in which one four-legged animal differs from another. Lengths are in units of the figure. */
export interface BeastLook {
  coat: string;
  /** Belly, muzzle and tip of the tail. */
  pale: string;
  /** Spikes and the jewel on the collar. */
  accent: string;
  innerEar: string;
  eyes: string;
  /** Narrow pupils and a frown. */
  fierce?: boolean;
  /** The radius of the two spheres that form the trunk. */
  trunk: number;
  /** The radius of the head. */
  head: number;
  length: number;
  legs: number;
  paws: number;
  socks?: boolean;
  tail?: { length: number; width: number };
  ears: { height: number; spread: number; width: number };
  snout: { forward: number; height: number; width: number };
  /** The colour of a flat snout with two nostrils. */
  flatNose?: string;
  tusks?: boolean;
  spikes?: number;
  /** The length of two horns that lean back. */
  horns?: number;
  /** The colour of the skin of two wings. */
  wings?: string;
  cheeks: number;
  eyeSize: number;
  /** The width of the pale area around the muzzle, in radii of the head. */
  mask: number;
  gem?: string;
  collar?: string;
}

// oxfmt-ignore
export const FOX: BeastLook = {
  coat: '#ff9a4d', pale: '#fff3dd', accent: '#ffd35a', innerEar: '#ffc9b0', eyes: '#4a7fd0',
  trunk: 8, head: 13, length: 9, legs: 8.5, paws: 2.9, socks: true, tail: { length: 27, width: 8.5 },
  ears: { height: 1.75, spread: 0.92, width: 0.42 }, snout: { forward: 0.98, height: -0.26, width: 0.26 },
  cheeks: 0.2, eyeSize: 0.23, mask: 0.92, gem: '#5fe0ff', collar: '#d8343f',
};

// oxfmt-ignore
export const BOAR: BeastLook = {
  coat: '#6f8a6a', pale: '#cfc39a', accent: '#c2603c', innerEar: '#c2603c', eyes: '#ffcf4a', fierce: true,
  trunk: 13, head: 14.5, length: 13, legs: 9, paws: 4.2,
  ears: { height: 1, spread: 1.2, width: 0.3 }, snout: { forward: 1.06, height: -0.34, width: 0.42 },
  flatNose: '#e59a86', tusks: true, spikes: 13, cheeks: 0.16, eyeSize: 0.2, mask: 0.7,
};

// oxfmt-ignore
export const WOLF: Partial<BeastLook> = {
  ...FOX, coat: '#6a6488', pale: '#e4e0f0', accent: '#3a3458', innerEar: '#c8405a', eyes: '#ff5a4a', fierce: true,
  trunk: 11, head: 13.5, length: 14, legs: 11, paws: 3.6, tail: { length: 24, width: 8 }, spikes: 11, tusks: false,
  flatNose: undefined, cheeks: 0.34, gem: undefined, collar: undefined,
};
// oxfmt-ignore
export const BEAR: Partial<BeastLook> = {
  ...BOAR, coat: '#8a5a3a', pale: '#f0d0a0', accent: '#d8402f', innerEar: '#f0b080', eyes: '#ffd84a',
  trunk: 14.5, head: 15, paws: 5, ears: { height: 1.05, spread: 0.8, width: 0.4 }, flatNose: undefined, tusks: false,
  spikes: undefined, cheeks: 0.1, mask: 0.62,
};

// oxfmt-ignore
export const NIAN: Partial<BeastLook> = {
  ...BOAR, coat: '#e0483a', pale: '#ffe8a0', accent: '#ffc83a', innerEar: '#ffc83a', eyes: '#5ae0ff',
  trunk: 13, head: 15.5, flatNose: undefined, cheeks: 0.42, spikes: 17, tail: { length: 26, width: 9 },
  ears: { height: 1.5, spread: 1.1, width: 0.26 }, gem: '#5ae0ff', collar: '#ffc83a',
};

// oxfmt-ignore
export const DRAGON: Partial<BeastLook> = {
  ...FOX, coat: '#4aa85a', pale: '#e4f0b4', accent: '#f0d080', innerEar: '#c8e06a', eyes: '#ffd84a', fierce: true,
  trunk: 13, head: 13, length: 14, legs: 7, paws: 5, socks: false, tail: { length: 36, width: 6 }, spikes: 12,
  ears: { height: 0.72, spread: 1.55, width: 0.24 }, snout: { forward: 1.3, height: -0.32, width: 0.46 }, horns: 1.25,
  tusks: false,
  wings: '#c8e06a', cheeks: 0.2, eyeSize: 0.2, mask: 0.6, gem: undefined, collar: undefined,
};

export interface FloaterLook {
  shell: string;
  ends: string;
  rims: string;
  glow: string;
}
