/** An attribute with its value, or a skill with its level. An empty slot has no field at all. */
export interface AbyssEntry {
  readonly enchantId?: number;
  readonly propValue?: number;
  readonly skillId?: number;
  readonly skillLv?: number;
  /** The entry is one that the inscription may roll, so its value is shown as "???". */
  readonly unknown?: boolean;
}

/** An inscription as screens read it; item cells take it as it is. */
export interface MingWenDetail {
  readonly command: 'AbyssMingWen';
  readonly id: number;
  /** The inscription's place in the bag, by which holes and requests refer to it. */
  readonly index: number;
  readonly costNum: number;
  readonly enchants: readonly AbyssEntry[];
  /** The result of a wash that waits to be adopted. */
  readonly refreshEnchants: readonly AbyssEntry[];
}

/** The inscriptions in a piece, by hole from 0 on. */
export type Socketed = readonly (MingWenDetail | undefined)[];

/** Any piece of abyss equipment: worn, in the bag, or another player's. */
export interface AbyssPiece {
  readonly id: number;
  readonly pos: number;
  readonly jie: number;
  readonly star?: number;
  readonly isWear?: boolean;
  readonly openHole?: number;
  /** Another player's piece brings its inscriptions along. */
  readonly isOther?: boolean;
  readonly mwInfo?: Socketed;
}

/** A worn piece. The model changes this object in place, so a screen that holds it sees the new star. */
export interface WornPiece extends AbyssPiece {
  id: number;
  jie: number;
  star: number;
  exp: number;
  openHole: number;
}

export interface BagPiece extends AbyssPiece {
  readonly command: 'AbyssEquipInfo';
  readonly star: number;
  readonly num: number;
  readonly isStarItem?: false;
}

interface StarItem {
  readonly id: number;
  readonly num: number;
  /** The same number as `num`, under the name that item cells read. */
  readonly count: number;
  readonly jie: 0;
  readonly isStarItem: true;
}

/** What can be fed to a star. */
export type StarCandidate = StarItem | BagPiece;

export interface PagePart {
  readonly pos: number;
  /** A bag index for each hole, -1 where it is empty. */
  readonly inscriptions: readonly number[];
}

/** One hole of one part. */
export interface AbyssHoleRow {
  readonly pos: number;
  readonly jie: number;
  /** The hole's number, from 1 on. */
  readonly holeIndex: number;
  readonly openHole: number;
  readonly maxHole: number;
  readonly info?: MingWenDetail;
  readonly select?: boolean;
}
