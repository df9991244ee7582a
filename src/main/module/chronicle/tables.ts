import type { Row } from '#core/tables/Table';

/** A chip of a chronicle. The first of a group names the chronicle and its skill. */
export interface JigsawRow extends Row {
  readonly group: number;
  readonly name: string;
  /** The skill and its level: "7601:3". */
  readonly skillId: string;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    jigsaw: JigsawRow;
  }
}
