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

  /** The wheel's groups by number; a number that no row has is an empty place. */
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
  /** Where a row stands on its wheel; `index` counts the rows of its group. */
  protected abstract placeOf(node: N, index: number): number;

  /** The first group in which some row is as wanted, or else the last one. */
  protected groupWith(isWanted: (node: N) => boolean): WheelGroup<N> | undefined {
    const { groupMap } = this;
    // Empty places are none of its values.
    return Object.values(groupMap).find(({ nodes }) => nodes.some(isWanted)) ?? groupMap.at(-1);
  }
  getGroupNum(group: number): number {
    return this.groupMap[group]?.nodes.length ?? 0;
  }

  /** The rewards beside those on the wheel, from its first further table. */
  get subRwdNodes(): ActivityNode[] {
    return (this.extra ??= (this.getSubNodesByKey(this.subCfgList?.[0] ?? '') ?? []).sort(
      (a, b) => a.sortId - b.sortId,
    ));
  }
}
