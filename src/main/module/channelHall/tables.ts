import type { Row } from '#core/tables/Table';

/** Gifts of the hall for everybody, and for the members of its club. */
export const HallGift = {
  newcomer: 1,
  daily: 2,
  growth: 3,
  memberNewcomer: 4,
  memberDaily: 5,
  memberGrowth: 6,
} as const;
export type HallGift = (typeof HallGift)[keyof typeof HallGift];

/** What a member has to be; a larger condition is a total level. */
export const Member = { any: 1, yearly: 2, luxury: 3 } as const;

export interface HallRow extends Row {
  readonly type: HallGift;
  readonly name?: string;
  readonly reward: string;
  /** One of `Member` or a total level; nothing for none. */
  readonly condition?: number;
  /** Of a member's daily gift: the level of membership that it is for; all unless given. */
  readonly condition2?: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    qqHall: HallRow;
  }
}

/** Whether the player may have a gift with this condition. */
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
