import type { ElementName } from '../element.ts';
import type { Build } from './skeleton.ts';

/** Materials of a figure; garments name the one they are made of. */
export type Cloth =
  | 'main'
  | 'second'
  | 'sleeve'
  | 'legs'
  | 'boots'
  | 'gloves'
  | 'belt'
  | 'trim'
  | 'gem'
  | 'metal'
  | 'scarf'
  | 'cape'
  | 'horn'
  | 'mask'
  | 'cap'
  | 'spots'
  | 'white';

export interface Skirt {
  length: number;
  width: number;
  folds: number;
  /** Depth of the folds at the hem. */
  depth: number;
  cloth: Cloth;
  trim?: Cloth;
  trimWidth?: number;
}

export type BackHair = 'spiked' | 'long' | 'wave' | 'tail' | 'twinTails' | 'braid' | 'bob';
export type Fringe = 'swept' | 'parted' | 'straight' | 'spiked';

export interface HairStyle {
  back: BackHair;
  fringe: Fringe;
  /** Length of the locks before the shoulders; 0 for none. */
  sideLocks?: number;
  length?: number;
  /** One lock that stands up. */
  curl?: boolean;
  buns?: boolean;
}

export type Ornament =
  | 'band'
  | 'feather'
  | 'crown'
  | 'horns'
  | 'flame'
  | 'bow'
  | 'crystal'
  | 'flower'
  | 'leaves'
  | 'bolt'
  | 'halo'
  | 'moon';
export type HeadKind = 'face' | 'mushroom' | 'hood' | 'horns' | 'sage' | 'stone' | 'none';

export interface Weapon {
  kind: 'sword' | 'axe' | 'staff' | 'fan' | 'scythe';
  length: number;
  width?: number;
  /** Bends the blade towards its tip. */
  curve?: number;
  /** Edges of a sword that aren't those of a leaf. */
  edge?: 'broad' | 'flame' | 'teeth' | 'crystal' | 'feather';
  /** Width of the guard, 1 unless said. */
  guard?: number;
  twoEdged?: boolean;
  blade?: string;
  trim?: string;
  grip?: string;
  gem?: string;
}

export interface Wings {
  /** Feathers, unless it names another cut. */
  cut?: 'bat' | 'butterfly' | 'crystal' | 'flame';
  colour: string;
  second: string;
}

/** All that tells one figure from another; the pose is the same for everybody. */
export interface Look {
  skin: string;
  hair: string;
  eyes: string;
  /** Colours of the trail of its strikes; plain steel without one. */
  element?: ElementName;
  headKind?: HeadKind;
  hairStyle?: HairStyle;
  build?: Partial<Build>;
  /** Bigger eyes with lashes, narrower shoulders. */
  lady?: boolean;
  colours: Partial<Record<Cloth, string>> & { main: string; legs: string; boots: string; trim: string };
  chestWidth?: number;
  collar?: Cloth | 'skin';
  sleeve?: 'long' | 'wide' | 'bare';
  gloves?: boolean;
  /** The hands are covered too. */
  fists?: boolean;
  bootCuffs?: boolean;
  skirts?: readonly Skirt[];
  scarf?: boolean;
  cape?: number;
  shoulderPlates?: 1 | 2;
  /** Radius of big plates with spikes. */
  spikedPlates?: number;
  ornaments?: readonly Ornament[];
  /** Floating silk, in this colour. */
  silk?: string;
  weapon?: Weapon;
  wings?: Wings;
}
