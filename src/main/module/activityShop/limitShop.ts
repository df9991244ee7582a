import { answerBattle } from '#battle/asks';
import { ActivityStateType, LimitShopRwdType } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { DataActivity } from '#activity/records/DataActivity';
import type { GoodsNode } from '#activity/parts/goods';

// The limited shops sell groups of goods, one group after the other. Who has bought all of a group gets its bonus.

answerBattle({ limitShopOpen: () => ActivityUtils.getLimitShop()?.isComplete === false });

const { Can, Complete } = ActivityStateType;
const groupOf = ({ cfg }: GoodsNode): number => cfg.group ?? 0;
const isBonus = ({ cfg }: GoodsNode): boolean => cfg.type === LimitShopRwdType.GroupRwd;

export const groupsOf = ({ activeNodeList }: DataActivity): number[] =>
  [...new Set((activeNodeList as GoodsNode[]).map(groupOf))].sort((a, b) => a - b);

export const goodsOf = ({ activeNodeList }: DataActivity, group: number): GoodsNode[] =>
  (activeNodeList as GoodsNode[]).filter((node) => groupOf(node) === group && !isBonus(node));

export const bonusOf = ({ children }: DataActivity, group: number): GoodsNode | undefined =>
  (children as GoodsNode[]).find((node) => groupOf(node) === group && isBonus(node));

/** The first group whose bonus waits or that has something left; else the last. */
export function currentGroup(activity: DataActivity): number | undefined {
  const groups = groupsOf(activity);
  const isOpen = (group: number): boolean =>
    bonusOf(activity, group)?.state === Can || goodsOf(activity, group).some(({ state }) => state < Complete);
  return groups.find(isOpen) ?? groups.at(-1);
}
