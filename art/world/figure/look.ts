import type { ElementName } from '../element.ts';
import type { Build } from './skeleton.ts';

/** The materials of a figure. Clothes name the one of which they are made. */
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
  /** The length of the locks in front of the shoulders; 0 for none. */
  sideLocks?: number;
  length?: number;
  /** One lock stands up. */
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
  /** The shape of a sword's edges, if it isn't a plain one. */
  edge?: 'broad' | 'flame' | 'teeth' | 'crystal' | 'feather';
  /** The width of the guard; 1 by default. */
  guard?: number;
  twoEdged?: boolean;
  blade?: string;
  trim?: string;
  grip?: string;
  gem?: string;
}

export interface Wings {
  /** The shape of the wings. By default they have feathers. */
  cut?: 'bat' | 'butterfly' | 'crystal' | 'flame';
  colour: string;
  second: string;
}

/** Everything in which one figure differs from another. The poses are the same for all. */
export interface Look {
  skin: string;
  hair: string;
  eyes: string;
  /** The element whose colours a strike leaves behind. Without one they are those of steel. */
  element?: ElementName;
  headKind?: HeadKind;
  hairStyle?: HairStyle;
  build?: Partial<Build>;
  /** Larger eyes with lashes, and narrower shoulders. */
  lady?: boolean;
  colours: Partial<Record<Cloth, string>> & { main: string; legs: string; boots: string; trim: string };
  chestWidth?: number;
  collar?: Cloth | 'skin';
  sleeve?: 'long' | 'wide' | 'bare';
  gloves?: boolean;
  /** The hands are covered, too. */
  fists?: boolean;
  bootCuffs?: boolean;
  skirts?: readonly Skirt[];
  scarf?: boolean;
  cape?: number;
  shoulderPlates?: 1 | 2;
  /** The radius of large shoulder plates with spikes. */
  spikedPlates?: number;
  ornaments?: readonly Ornament[];
  /** The colour of a floating ribbon of silk. */
  silk?: string;
  weapon?: Weapon;
  wings?: Wings;
}
