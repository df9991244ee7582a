import type { ActivityNode } from '#activity/records/ActivityNode';
import { DataActivity } from '#activity/records/DataActivity';

export interface WheelGroup<N> {
  readonly group: number;
  readonly nodes: N[];
}

/** A wheel whose rows come in groups. */
export abstract class GroupedWheel<
  N extends ActivityNode & { readonly group: number },
> extends DataActivity<N> {
  private groups: WheelGroup<N>[] | undefined;
  private extra: ActivityNode[] | undefined;

  /** The groups by number. The array has gaps for unused numbers. */
  get groupMap(): WheelGroup<N>[] {
    if (this.groups || !this.children.length) return this.groups ?? [];
    const groups: WheelGroup<N>[] = [];
    for (const node of this.children) {
      const { nodes } = (groups[node.group] ??= { group: node.group, nodes: [] });
      node.posIndex = this.placeOf(node, nodes.length);
      nodes.push(node);
    }
    return (this.groups = groups);
  }
  /** The slot of a row on the wheel. `index` is the row's index in its group. */
  protected abstract placeOf(node: N, index: number): number;

  /** The first group with a wanted row, or else the last group. */
  protected groupWith(isWanted: (node: N) => boolean): WheelGroup<N> | undefined {
    const { groupMap } = this;
    // `Object.values` skips the gaps.
    return Object.values(groupMap).find(({ nodes }) => nodes.some(isWanted)) ?? groupMap.at(-1);
  }
  getGroupNum(group: number): number {
    return this.groupMap[group]?.nodes.length ?? 0;
  }

  /** Further rewards beside the wheel. They are the rows of the activity's second table. */
  get subRwdNodes(): ActivityNode[] {
    return (this.extra ??= (this.getSubNodesByKey(this.subCfgList?.[0] ?? '') ?? []).sort(
      (a, b) => a.sortId - b.sortId,
    ));
  }
}
