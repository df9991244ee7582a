import { Registry } from '#core/Registry';
import type { Battle } from './Battle.ts';

export const BattleKind = {
  novice: 0,
  stage: 1,
  report: 2,
  live: 3,
  trial: 4,
  /** Nothing is fought: the last battle goes on. */
  none: 5,
  team: 6,
  /** Takes the place of the live one in the story's world boss. */
  story: 7,
} as const;

/** How a battle of each kind is made. The classes register themselves. */
export const battleKinds = new Registry<number, () => Battle>('Battle kind');
