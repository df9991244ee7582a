import type { Row } from '#core/tables/Table';

/** `book` can have a book's id as parameter. */
export const BookRed = { book: 153, upgrade: 259, advance: 264, secret: 287 } as const;

/** One stage of a book. */
export interface GodBookRow extends Row {
  readonly bookId: number;
  readonly stage: number;
  /** The picture of the book's title, without "_png". */
  readonly name: string;
  /** The book's name in texts. */
  readonly nameStr: string;
  /** The cost of one upgrade. */
  readonly cost: string;
  /** For each small item, the number of upgrades that fill it. */
  readonly stageSmalls: readonly number[];
  /** The attributes that the completed stage gives. */
  readonly port: string;
  /** The skill level that the completed stage gives, such as "64011,2" for level 2. */
  readonly skillId?: string;
}

export function skillOf({ skillId }: GodBookRow): { id: number; level: number } | undefined {
  const [id, level = 1] = skillId?.split(',').map(Number) ?? [];
  return id ? { id, level } : undefined;
}

/** An item for secret upgrades, and the points that it gives to a type. */
export interface GodBookUpRow extends Row {
  readonly itemId: number;
  readonly type: number;
  readonly points: number;
}

export interface GodBookUpTypeRow extends Row {
  readonly name: string;
  /** The picture of the name, without "_png". */
  readonly title: string;
  /** The attributes that each point gives. */
  readonly prop: string;
  readonly skillId: number;
  /** The points that activate the skill; the first one does unless given. */
  readonly need?: number;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    godBook: GodBookRow;
    godBookUp: GodBookUpRow;
    godBookUpType: GodBookUpTypeRow;
  }
}
