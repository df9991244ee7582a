/*
 * Data for a wheel whose rows are played group after group. GroupedWheel sorts the rows into
 * groups, and this class decides which group is current and places rows in their order within it.
 * Server updates set the recharge total and the spins left, and the panel draws only the rows of
 * the current group.
 */
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityNode } from '#activity/records/ActivityNode';
import type { ActivityContent, NodeCfg } from '#activity/records/rows';
import { GroupedWheel, type WheelGroup } from './GroupedWheel.ts';
import { ActivityTurntableRewardType } from './wheelIds.ts';

export interface TurntableCfg extends NodeCfg {
  readonly turntableType?: number;
}
export const isRandom = ({ cfg }: { readonly cfg: TurntableCfg }): boolean =>
  cfg.turntableType === ActivityTurntableRewardType.Random;

export class GroupTurntableNode extends ActivityNode<TurntableCfg> {
  get group(): number {
    return this.cfg.group ?? 0;
  }
  get isRandom(): boolean {
    return isRandom(this);
  }
}

/**
 * A lucky wheel with several groups of slots. The next group follows once all slots are won. Recharges earn the spins.
 */
export class DataGroupTurntable extends GroupedWheel<GroupTurntableNode> {
  override get NodeClass(): typeof GroupTurntableNode {
    return GroupTurntableNode;
  }
  override updatePromotionInfo({
    recharge = 0,
    count = 0,
  }: ActivityContent & { readonly recharge?: number; readonly count?: number }): void {
    // A field that the content lacks becomes 0 and doesn't keep its former value.
    this.rechargeNum = recharge;
    this.remainNum = count;
  }

  protected override placeOf(_node: GroupTurntableNode, index: number): number {
    return index;
  }
  get currentGroup(): WheelGroup<GroupTurntableNode> | undefined {
    // One row below Complete is enough to keep a group current, even if it isn't a random one.
    // When all rows are complete, groupWith falls back to the last group, so the wheel doesn't go
    // empty.
    return this.groupWith(({ state }) => state < ActivityStateType.Complete);
  }
  override get activeNodeList(): GroupTurntableNode[] {
    return this.currentGroup?.nodes ?? [];
  }
  /** The number of spins in a group. */
  getHasTurnTimes(group: number): number {
    const nodes = this.groupMap[group]?.nodes ?? [];
    return nodes.filter((node) => node.isRandom && node.state === ActivityStateType.Complete).length;
  }
}
