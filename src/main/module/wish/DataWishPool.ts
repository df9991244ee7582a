import { ActivityChecker } from '#activity/ActivityChecker';
import { ActivityStateType } from '#activity/ActivityType';
import { canIf } from '#activity/checkers/ActivityStateChecker';
import type { ActivityNode } from '#activity/records/ActivityNode';
import { DataActivity } from '#activity/records/DataActivity';
import type { ActivityContent } from '#activity/records/rows';
import { RwPoolLev, type WishPoolCfg, WishPoolStage, type WishProcessCfg } from './tables.ts';

/** A reward of the wish box. */
export interface WishReward {
  readonly cfg: WishPoolCfg;
  /** Whether the player has selected the reward. */
  selected: boolean;
  /** Whether the reward is in the box, so that it can be drawn. */
  inBonusPool: boolean;
  /** 0 until the reward was drawn. */
  poolState: number;
}
export interface WishPool {
  readonly type: RwPoolLev;
  readonly nodes: readonly WishReward[];
}
/** A reward for a number of draws, with the number that the player has made. */
export interface WishProcess {
  readonly node: ActivityNode<WishProcessCfg>;
  readonly myValue: number;
}

interface WishBoxContent extends ActivityContent {
  /** The rewards in the box; none while the player still chooses. */
  readonly picks?: readonly number[] | null;
  readonly won?: readonly number[] | null;
  /** The number of draws in the whole activity. */
  readonly num?: number;
  /** The drawn rewards, the latest first. */
  readonly logs?: readonly number[] | null;
}

/** The player fills a box with rewards of his choice, and draws them one by one. */
export class DataWishPool extends DataActivity<ActivityNode<WishPoolCfg>> {
  stage: number = WishPoolStage.Select;
  num = 0;
  logs: readonly number[] = [];
  private pools: readonly WishPool[] = [];
  private processNodes: ActivityNode<WishProcessCfg>[] | undefined;

  protected override arrangeNode(): void {
    const nodesOf = (type: RwPoolLev): WishReward[] =>
      this.children
        .filter(({ cfg }) => cfg.type === type)
        .map(({ cfg }) => ({ cfg, selected: false, inBonusPool: false, poolState: 0 }));
    this.pools = Object.values(RwPoolLev).map((type) => ({ type, nodes: nodesOf(type) }));
  }

  /** While the player still chooses, the server knows nothing of his selection, so it must stay. */
  override updatePromotionInfo({ picks, won, num = 0, logs }: WishBoxContent): void {
    const wasPrize = this.stage === WishPoolStage.Prize;
    this.stage = picks?.length ? WishPoolStage.Prize : WishPoolStage.Select;
    this.num = num;
    this.logs = logs ?? [];
    for (const reward of this.rewards) {
      reward.inBonusPool = !!picks?.includes(reward.cfg.id);
      reward.poolState = Number(!!won?.includes(reward.cfg.id));
      if (wasPrize || this.stage === WishPoolStage.Prize) reward.selected = reward.inBonusPool;
    }
    for (const node of this.processes) node.state = node.serverState || canIf(num >= node.cfg.type);
  }

  get poolList(): readonly WishPool[] {
    return this.pools;
  }
  get rewards(): readonly WishReward[] {
    return this.pools.flatMap(({ nodes }) => nodes);
  }
  private get processes(): ActivityNode<WishProcessCfg>[] {
    return (this.processNodes ??= this.getSubNodesByKey(this.subCfgList?.[0] ?? '') ?? []);
  }
  get processList(): readonly WishProcess[] {
    return this.processes.map((node) => ({ node, myValue: this.num }));
  }
}

ActivityChecker.addKind('WishBox', {
  data: DataWishPool,
  gains: ({ cfg }) => cfg.itemId,
  red: {
    check: ({ processList }: DataWishPool) =>
      processList.some(({ node }) => node.state === ActivityStateType.Can),
  },
});
