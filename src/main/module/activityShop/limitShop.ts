import { answerBattle } from '#battle/asks';
import { ActivityStateType, LimitShopRwdType } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { DataActivity } from '#activity/records/DataActivity';
import type { GoodsNode } from '#activity/parts/goods';

// Limited shops sell groups of goods. Buying all goods of a group brings a reward and opens the next group.

answerBattle({ limitShopOpen: () => ActivityUtils.getLimitShop()?.isComplete === false });

const { Can, Complete } = ActivityStateType;
const groupOf = ({ cfg }: GoodsNode): number => cfg.group ?? 0;
const isGroupReward = ({ cfg }: GoodsNode): boolean => cfg.type === LimitShopRwdType.GroupRwd;

export const groupsOf = ({ activeNodeList }: DataActivity): number[] =>
  [...new Set((activeNodeList as GoodsNode[]).map(groupOf))].sort((a, b) => a - b);

export const goodsOf = ({ activeNodeList }: DataActivity, group: number): GoodsNode[] =>
  (activeNodeList as GoodsNode[]).filter((node) => groupOf(node) === group && !isGroupReward(node));

export const groupRewardOf = ({ children }: DataActivity, group: number): GoodsNode | undefined =>
  (children as GoodsNode[]).find((node) => groupOf(node) === group && isGroupReward(node));

/** The first group with goods left or with its reward to claim, or else the last group. */
export function currentGroup(activity: DataActivity): number | undefined {
  const groups = groupsOf(activity);
  const isOpen = (group: number): boolean =>
    groupRewardOf(activity, group)?.state === Can ||
    goodsOf(activity, group).some(({ state }) => state < Complete);
  return groups.find(isOpen) ?? groups.at(-1);
}
