import { type FightSkillRow, pairOf } from '../skill/rows.ts';

/** One of the blows that a hit consists of. */
export interface Segment {
  readonly value: number;
  /** Milliseconds after the first one. */
  readonly at: number;
}

/** Splits a hit into the blows of its skill. Without a time between them only the first one is shown. */
export function segmentsOf(hurt: number, row: FightSkillRow | undefined): Segment[] {
  const [blows, gap] = pairOf(row?.segNum);
  const count = Math.max(1, blows);
  const value = Math.ceil(hurt / count);
  return Array.from({ length: gap > 0 ? count : 1 }, (_, i) => ({ value, at: i * gap }));
}
