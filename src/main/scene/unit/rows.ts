import type { Row } from '#core/tables/Table';

// Rows of the tables that units are made from. The battle and the quests add the columns that they need.

export interface MonsterRow extends Row {
  readonly name: string;
  /** Body resource. */
  readonly res: number;
  readonly weapon?: number;
  readonly wingId?: number;
  /** 1 for a woman. */
  readonly gender?: number;
  /** 2, 4 and 6 are bosses, 3 is never pushed back, 5 a statue or flag. */
  readonly type?: number;
  readonly titleId?: number | string;
  readonly dir?: number;
  /** 1: nothing pushes it back. */
  readonly beatBack?: number;
  readonly scale?: number;
  /** Body radius. */
  readonly margin?: number;
  /** Set where an effect takes the place of the falling figure. */
  readonly die?: number | string;
  /** Looping effect at its feet. */
  readonly footBuff?: string;
  readonly footBuffScale?: number;
}

export interface NpcRow extends Row {
  readonly name: string;
  readonly res: number;
  /** Picture of the plate that says what the NPC offers. */
  readonly tag?: string;
  readonly moduleId?: number;
  readonly playName?: string;
}

/** The goddess who goes with a newcomer. */
export interface NewGodRow extends Row {
  readonly name: string;
  readonly showRes: number;
  /** The goddess's attributes. */
  readonly godProp?: string;
  /** The NPC that stands for her before she joins. */
  readonly npcId?: number;
}

/** A body resource. */
export interface BodyRow extends Row {
  /** Folder of its sheets; it tells monsters, goddesses and pets from players. */
  readonly resMenu: string;
  /** Pixels from feet to top. */
  readonly height: number;
  /** Animation of the child that floats beside it: pieces joined by "_", the last one a sheet. */
  readonly effectRes?: string | number;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    monster: MonsterRow;
    npc: NpcRow;
    newGod: NewGodRow;
    resBody: BodyRow;
  }
}
