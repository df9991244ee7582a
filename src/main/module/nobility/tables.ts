import type { Row } from '#core/tables/Table';

/** A peerage; level 0 stands for none. Ids are consecutive and rise with `need`. */
export interface ChopRow extends Row {
  readonly level: number;
  readonly name: string;
  /** The highest number of merits for this level. With one more, the next level begins. */
  readonly need: number;
  readonly prop?: string;
  /** The picture of its name, without the ending. */
  readonly word: string;
  /** The merits that are deducted each day. */
  readonly income?: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    chop: ChopRow;
  }
}

export const MERITS = 10;

/**
 * The first row whose `need` isn't below the merits. Merits equal to the first row's `need` belong to the second row.
 */
export function peerageAt(rows: readonly ChopRow[], merits: number): ChopRow | undefined {
  let [lower, upper] = [rows[0], rows.at(-2)];
  if (!lower || !upper || merits < lower.need) return lower;
  if (merits > upper.need) return rows.at(-1);
  for (;;) {
    if (merits >= upper.need) return upper;
    const id: number = Math.floor((lower.id + upper.id) / 2);
    const middle: ChopRow | undefined = rows.find((row) => row.id === id);
    if (!middle) {
      console.error(`没有找到 功勋：${merits} chop 表中对应的 爵位`);
      return lower;
    }
    if (middle === lower || middle === upper) return upper;
    if (merits > middle.need) lower = middle;
    else upper = middle;
  }
}
