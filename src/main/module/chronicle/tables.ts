import type { KVData } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A chip of a chronicle. The first of a group names the chronicle and its skill. */
export interface JigsawRow extends Row {
  readonly group: number;
  readonly name: string;
  /** The skill and its level: "7601:3". */
  readonly skillId: string;
  /** Its picture, without the ending. */
  readonly bg: string;
  /** The first value is the stage that has to be reached. */
  readonly condition: readonly KVData[];
  /** Set on the row that has the chronicle's dungeon: its group, the power for it, and what the first victory gives. */
  readonly portGroupId?: number;
  readonly portPower?: number;
  readonly portReward?: readonly Pair[];
  /** The story before the fight. */
  readonly dialogId?: number;
}

/** A chronicle as a scene that the player walks through. */
export interface BiographyRow extends Row {
  readonly groupId: number;
  readonly portGroupId: number;
  /** How its bosses are beaten. */
  readonly method: readonly BossMethod[];
}
export interface BossMethod {
  /** Row of `monster`. */
  readonly monster: number;
  /** 1 to 5. */
  readonly danger: number;
  readonly info: string;
}

export const AssistType = { monster: 1, skill: 2 } as const;
/** Help that the player calls in such a scene. */
export interface BiographyAssistRow extends Row {
  readonly type: number;
  readonly name: string;
  /** Name of its picture, without the ending. */
  readonly icon: string;
  readonly skillId: number;
  /** Milliseconds until it can be called again. */
  readonly cd: number;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    jigsaw: JigsawRow;
    biography: BiographyRow;
    biographyAssist: BiographyAssistRow;
  }
}
declare module '#core/tables/rows' {
  interface PortGroupRow {
    /** What awaits the player there, with markup. */
    readonly desc?: string;
  }
}

/** Assists that the player takes along. */
export const ASSISTS = 3;
