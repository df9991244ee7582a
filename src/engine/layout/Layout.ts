import type { Group } from './Group.ts';

/**
 * How a group places its children, in four steps so that a text may wrap at the width that it gets before its
 * height counts: measure across, give the widths, measure down, then give the heights and put the boxes.
 */
export interface Layout {
  /** Breaks lines at the group's width; what it measures is the width without breaks. */
  readonly wraps?: boolean;
  measureWidth(group: Group): number;
  giveWidths(group: Group, width: number): void;
  measureHeight(group: Group): number;
  arrange(group: Group, width: number, height: number): void;
}
