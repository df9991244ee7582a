import { ActivityStateChecker, canIf, isClaimed } from '#activity/checkers/ActivityStateChecker';
import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityNode } from '#activity/records/ActivityNode';
import { DataActivity } from '#activity/records/DataActivity';
import type { ActivityContent, NodeCfg } from '#activity/records/rows';
import { shownByPanel } from '#activity/rewardPopups';
import { costs, type CostSource } from '#core/items/costs';
import { gridModel, type GridVo } from '#core/items/GridModel';

/** Rare and common rewards. */
const PrizeRank = { high: 1, low: 2 } as const;

export interface TreasureCfg extends NodeCfg {
  readonly item: CostSource;
  /** A `PrizeRank`. */
  readonly allReward: number;
  /** The costs of one draw and of ten. Only the first row has them. */
  readonly costDiamond1?: CostSource;
  readonly costDiamond10?: CostSource;
}

export class ThemeTreasureNode extends ActivityNode<TreasureCfg> {}

interface TreasureContent extends ActivityContent {
  readonly num?: number;
  readonly todayNum?: number;
  readonly todaySingleNum?: number;
}

/** A board of rewards for draws. The first single draw of each day is free. */
export class ThemeTreasure extends DataActivity<ThemeTreasureNode> {
  num = 0;
  todayNum = 0;
  todaySingleNum = 0;
  /** The free draw is on its way to the server. Until the answer, this record would call the next draw free, too. */
  isFreeDrawAsked = false;

  override get NodeClass(): typeof ThemeTreasureNode {
    return ThemeTreasureNode;
  }
  override updatePromotionInfo({ num = 0, todayNum = 0, todaySingleNum = 0 }: TreasureContent): void {
    Object.assign(this, { num, todayNum, todaySingleNum, isFreeDrawAsked: false });
  }

  override get activeNodeList(): ThemeTreasureNode[] {
    return this.children;
  }
  get hightList(): GridVo[] {
    return this.prizes(PrizeRank.high);
  }
  get lowRwdList(): GridVo[] {
    return this.prizes(PrizeRank.low);
  }
  private prizes(rank: number): GridVo[] {
    const items = this.children
      .filter(({ cfg }) => cfg.allReward === rank)
      .flatMap(({ cfg }) => costs(cfg.item));
    return this.getSortRwd(gridModel.getGridVoList(items)!.filter((cell) => !!cell));
  }
  /** Sorts by quality, then by id, the highest first. */
  getSortRwd(items: readonly GridVo[]): GridVo[] {
    const qualityOf = ({ cfg }: GridVo): number => cfg.quality ?? 0;
    return items.toSorted((a, b) => qualityOf(b) - qualityOf(a) || b.id - a.id);
  }
  posCfgById(id: number): TreasureCfg | undefined {
    return this.getNode(id)?.cfg;
  }
}

interface TargetCfg extends NodeCfg {
  /** The number of draws to reach. */
  readonly num: number;
}
export type TargetNode = ActivityNode<TargetCfg, DataThemeTreasureStandard>;

/** Rewards for numbers of draws. */
export class DataThemeTreasureStandard extends DataActivity<TargetNode> {
  treasureCount = 0;

  override updatePromotionInfo({
    treasureCount = 0,
  }: ActivityContent & { readonly treasureCount?: number }): void {
    this.treasureCount = treasureCount;
  }
  getNodeState(node: TargetNode): number {
    return isClaimed(node) ? ActivityStateType.Complete : canIf(this.treasureCount >= node.cfg.num);
  }
}

class TargetChecker extends ActivityStateChecker<TargetNode> {
  override execute(node: TargetNode): void {
    node.state = node.parent.getNodeState(node);
  }
}

ActivityChecker.addKind('LimitTreasure', {
  data: ThemeTreasure,
  gains: shownByPanel,
  red: { check: ({ todaySingleNum, inActiveTime }: ThemeTreasure) => !todaySingleNum && inActiveTime },
});
ActivityChecker.addKind('TreasureTargetTask', {
  data: DataThemeTreasureStandard,
  checker: new TargetChecker(),
});
