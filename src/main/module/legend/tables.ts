import type { Row } from '#core/tables/Table';

export const Quality = { orange: 5, red: 6 } as const;
export const Part = { weapon: 1, body: 2 } as const;
/** What orange and red pieces are forged from. */
export const ESSENCES = { [Quality.orange]: 1004, [Quality.red]: 1005 } as const;

/** An orange suit: the eight orange pieces of one level, with a look of their own. */
export interface SuitRow extends Row {
  readonly name: string;
  /** A total level. */
  readonly lv: number;
  readonly icon: string;
  /** What three, five and eight active pieces give. */
  readonly prop: string;
  readonly prop1: string;
  readonly prop2: string;
  /** Weapon and body, as "2003,3": on the map, and on screens. */
  readonly res: string;
  readonly showui: string;
}

/** The part of the red set with this number. */
export interface RedPartRow extends Row {
  /** The total level that opens it. */
  readonly level: number;
  /** The module where its first piece is found. */
  readonly access: number;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    equipcoordinates: SuitRow;
    redEquipPart: RedPartRow;
  }
}
