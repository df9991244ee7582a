import type { BossOwner } from '#protocol/boss';

/** The data for the result page of a boss that had an owner. */
export interface BossResult {
  /** 0 for the owner's rewards, else those of a helper. */
  readonly type: number;
  /** How many times they were given. */
  readonly count: number;
  readonly ownerId: number;
  readonly ownerName: string;
  readonly ownerHead: number;
  readonly ownerHeadFrame: number;
}

export function bossResult(owner: BossOwner | null, type: number, count: number): BossResult {
  const { onlyId = 0, name = '', head = 1, headFrame = 0 } = owner ?? {};
  return { type, count, ownerId: onlyId, ownerName: name, ownerHead: head, ownerHeadFrame: headFrame };
}
