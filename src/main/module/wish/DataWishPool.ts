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
  /** The player has chosen it. */
  selected: boolean;
  /** The choice is made, and it is among what can be drawn. */
  inBonusPool: boolean;
  /** 0 until it is won. */
  poolState: number;
}
export interface WishPool {
  readonly type: RwPoolLev;
  readonly nodes: readonly WishReward[];
}
/** A reward for draws, with how many the player has made. */
export interface WishProcess {
  readonly node: ActivityNode<WishProcessCfg>;
  readonly myValue: number;
}

interface WishBoxContent extends ActivityContent {
  /** The chosen rewards; none before the choice is made. */
  readonly picks?: readonly number[] | null;
  readonly won?: readonly number[] | null;
  /** All draws of the activity. */
  readonly num?: number;
  /** The rewards of these draws, the latest first. */
  readonly logs?: readonly number[] | null;
}

/** The player fills a box with the rewards that he wishes for, and draws them one by one. */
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

  /** The choice is the player's own until he has made it. */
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
