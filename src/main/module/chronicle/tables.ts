import type { KVData } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** A chip of a chronicle. Name, skill and picture of the chronicle are taken from the first chip of the group. */
export interface JigsawRow extends Row {
  readonly group: number;
  readonly name: string;
  /** The skill and its level: "7601:3". */
  readonly skillId: string;
  /** Name of the picture, without `_jpg`. */
  readonly bg: string;
  /** The first value is the stage that has to be reached. */
  readonly condition: readonly KVData[];
  /**
   * The chronicle's dungeon, a row of `portGroup`. This field and the next ones are set on one chip of each chronicle.
   */
  readonly portGroupId?: number;
  /** The recommended power for the dungeon. */
  readonly portPower?: number;
  /** Reward of the first victory. */
  readonly portReward?: readonly Pair[];
  /** The dialog before the fight. */
  readonly dialogId?: number;
}

/** A biography scene. `groupId` is its chronicle. */
export interface BiographyRow extends Row {
  readonly groupId: number;
  readonly portGroupId: number;
  /** Advice on each boss. */
  readonly method: readonly BossMethod[];
}
export interface BossMethod {
  /** Row of `monster`. */
  readonly monster: number;
  /** Number of stars, 1 to 5. */
  readonly danger: number;
  readonly info: string;
}

export const AssistType = { monster: 1, skill: 2 } as const;
/** An assist that the player can call in a scene: a monster that fights along, or a skill. */
export interface BiographyAssistRow extends Row {
  readonly type: number;
  readonly name: string;
  /** Name of the picture, without `_png`. */
  readonly icon: string;
  readonly skillId: number;
  /** The cooldown of the assist, in milliseconds. */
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
    /** Description of the dungeon or scene, with markup. */
    readonly desc?: string;
  }
}

/** How many assists the player can choose for a scene. */
export const ASSISTS = 3;
