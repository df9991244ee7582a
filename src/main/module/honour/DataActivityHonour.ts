import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import type { ActivityNode } from '#activity/records/ActivityNode';
import { DataActivity } from '#activity/records/DataActivity';
import type { ActivityContent, NodeCfg } from '#activity/records/rows';
import { costs, type CostSource } from '#core/items/costs';
import type { Pair } from '#core/tables/config';

/** The columns of a pass. The first is free. */
export const Tier = { base: 1, middle: 2, high: 3 } as const;
export type Tier = (typeof Tier)[keyof typeof Tier];

/** The first row has the prices of the columns, the others are the levels. */
export interface HonourCfg extends NodeCfg {
  readonly costDiamond2?: CostSource;
  readonly costDiamond3?: CostSource;
  readonly level?: number;
  /** The points that reach the level. */
  readonly need?: number;
  readonly reward1?: CostSource;
  readonly reward2?: CostSource;
  readonly reward3?: CostSource;
}
export type HonourNode = ActivityNode<HonourCfg, DataActivityHonour>;

interface HonourContent extends ActivityContent {
  readonly exp?: number;
  /** The columns that the player has bought. */
  readonly tiers?: readonly number[] | null;
  /** For the id of each level: the columns whose reward the player has claimed. */
  readonly taken?: Readonly<Record<number, readonly number[]>> | null;
}

const { No, Can, Complete } = ActivityStateType;

/** A pass of levels with rewards in three columns, two of which are bought. */
export class DataActivityHonour extends DataActivity<HonourNode> {
  exp = 0;
  private tiers: readonly number[] = [];
  private taken: Readonly<Record<number, readonly number[]>> = {};

  override updatePromotionInfo({ exp = 0, tiers, taken }: HonourContent): void {
    this.exp = exp;
    this.tiers = tiers ?? [];
    this.taken = taken ?? {};
  }

  /** The row with the prices. */
  get priceNode(): HonourNode | undefined {
    return this.children[0];
  }
  get subRwdNodes(): HonourNode[] {
    return this.children.slice(1);
  }

  hasTier(tier: number): boolean {
    return tier === Tier.base || this.tiers.includes(tier);
  }
  get isUnlockMiddle(): boolean {
    return this.hasTier(Tier.middle);
  }
  get isUnlockHigh(): boolean {
    return this.hasTier(Tier.high);
  }

  get level(): number {
    return this.subRwdNodes.filter((node) => this.isReached(node)).length;
  }
  get isTopLevel(): boolean {
    return this.level >= this.subRwdNodes.length;
  }
  isReached({ cfg }: HonourNode): boolean {
    return this.exp >= (cfg.need ?? 0);
  }
  rewardsOf({ cfg }: HonourNode, tier: Tier): Pair[] {
    return costs(cfg[`reward${tier}`]);
  }
  /** The state of a level's reward in a column. */
  stateOf(node: HonourNode, tier: Tier): number {
    if (this.taken[node.subId]?.includes(tier)) return Complete;
    const isReady = this.isReached(node) && this.hasTier(tier) && this.rewardsOf(node, tier).length > 0;
    return isReady ? Can : No;
  }
}

const hasReward = (pass: DataActivityHonour): boolean =>
  pass.subRwdNodes.some((node) => Object.values(Tier).some((tier) => pass.stateOf(node, tier) === Can));
ActivityChecker.addKind('Honour', {
  data: DataActivityHonour,
  gains: ({ cfg }, tier) => cfg[`reward${tier as Tier}`],
  red: { check: hasReward },
});
