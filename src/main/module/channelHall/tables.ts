import type { Row } from '#core/tables/Table';

/** Kinds of gifts in the game hall: first three for all players, then three for members. */
export const HallGift = {
  newcomer: 1,
  daily: 2,
  growth: 3,
  memberNewcomer: 4,
  memberDaily: 5,
  memberGrowth: 6,
} as const;
export type HallGift = (typeof HallGift)[keyof typeof HallGift];

/** Kinds of membership that a gift can need. Larger conditions are total levels. */
export const Member = { any: 1, yearly: 2, luxury: 3 } as const;

export interface HallRow extends Row {
  readonly type: HallGift;
  readonly name?: string;
  readonly reward: string;
  /** One of `Member`, or the total level that the player needs. */
  readonly condition?: number;
  /** The membership level that a daily gift for members is for, by default all levels. */
  readonly condition2?: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    qqHall: HallRow;
  }
}

/** Whether a player with this membership and total level fulfills the condition of a gift. */
export function isMet(
  { type, condition }: HallRow,
  { level, yearly, luxury }: { level: number; yearly: number; luxury: number },
  totalLevel: number,
): boolean {
  if (!condition) return true;
  if (condition === Member.any) return level > 0;
  if (condition === Member.yearly) return yearly > 0;
  if (condition === Member.luxury) return luxury > 0;
  return totalLevel >= condition && (type < HallGift.memberNewcomer || level > 0);
}
