import type { Row } from '#core/tables/Table';

/** `book` may take a book's id. */
export const BookRed = { book: 153, upgrade: 259, advance: 264, secret: 287 } as const;

/** One stage of a book. */
export interface GodBookRow extends Row {
  readonly bookId: number;
  readonly stage: number;
  /** The picture of the book's title, without "_png"; and its name in texts. */
  readonly name: string;
  readonly nameStr: string;
  /** The cost of one upgrade. */
  readonly cost: string;
  /** How many upgrades each of the small items takes. */
  readonly stageSmalls: readonly number[];
  /** What the stage adds once it is complete. */
  readonly port: string;
  /** The level of a skill that it carries: "64011,2". */
  readonly skillId?: string;
}

export function skillOf({ skillId }: GodBookRow): { id: number; level: number } | undefined {
  const [id, level = 1] = skillId?.split(',').map(Number) ?? [];
  return id ? { id, level } : undefined;
}

/** An item of the secret upgrade, and the points that it brings to a type. */
export interface GodBookUpRow extends Row {
  readonly itemId: number;
  readonly type: number;
  readonly points: number;
}

export interface GodBookUpTypeRow extends Row {
  readonly name: string;
  /** The picture of its name, without "_png". */
  readonly title: string;
  /** What each point gives. */
  readonly prop: string;
  /** Its skill, and from how many points on that counts. */
  readonly skillId: number;
  readonly need: number;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    godBook: GodBookRow;
    godBookUp: GodBookUpRow;
    godBookUpType: GodBookUpTypeRow;
  }
}
