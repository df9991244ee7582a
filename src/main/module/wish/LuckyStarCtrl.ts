import { Observer } from '#pub';
import { ActivityBaseCtrl } from '#activity/ActivityBaseCtrl';
import { ActivityChecker } from '#activity/ActivityChecker';
import { activityModel } from '#activity/ActivityModel';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityStateChecker, canIf, isClaimed } from '#activity/checkers/ActivityStateChecker';
import type { ActivityNode } from '#activity/records/ActivityNode';
import { DataActivity } from '#activity/records/DataActivity';
import type { ActivityContent, NodeCfg } from '#activity/records/rows';
import { firstCost } from '#core/items/costs';
import type { Pair } from '#core/tables/config';
import { LuckyStarOperate, type LuckyStarPosCfg } from './tables.ts';

/** With the step, and for the upgrade and the choice of an item with the position. */
export const CHANGE_OPERATE = 'luckyStar.changeOperate';
/** Posted by a position: the name of what has changed, the old value, the new one, and the position. */
export const PropertyChangeEvt = 'luckyStar.propertyChange';

interface StarContent extends ActivityContent {
  /** What lies in the positions, by their indexes. */
  readonly filled?: Readonly<Record<number, number>>;
  /** The lucky stars that were spent. */
  readonly used?: number;
}

export class LuckyStarPos extends Observer {
  status = 0;
  /** The item in it; without one, an item of the kind that it takes. */
  itemId: number;
  /** The step of the panel that shows it. */
  operateType: LuckyStarOperate = LuckyStarOperate.init;

  constructor(
    readonly parent: DataLuckyStar,
    readonly cfg: LuckyStarPosCfg,
  ) {
    super();
    this.itemId = cfg.items[0] ?? 0;
  }

  /** 0 empties it. All is set before the first listener hears of it. */
  take(itemId: number): void {
    const { status: oldStatus, itemId: oldItem } = this;
    this.status = itemId ? 1 : 0;
    this.itemId = itemId || (this.cfg.items[0] ?? 0);
    if (this.itemId !== oldItem) this.post(PropertyChangeEvt, 'itemId', oldItem, this.itemId, this);
    if (this.status !== oldStatus) this.post(PropertyChangeEvt, 'status', oldStatus, this.status, this);
  }

  get posIndex(): number {
    return this.cfg.posIndex;
  }
  get item(): number {
    return this.itemId;
  }
  private get step(): number {
    return this.cfg.items.indexOf(this.itemId);
  }
  get nextItem(): number | undefined {
    return this.cfg.items[this.step + 1];
  }
  get isMax(): boolean {
    return !!this.status && !this.nextItem;
  }
  get canFill(): boolean {
    return !this.status && this.parent.inActiveTime;
  }
  get canUpgrade(): boolean {
    return !!this.status && !this.isMax;
  }
  get upgradeCost(): Pair | undefined {
    return this.cfg.costs[this.step];
  }
  /** All items but the last one, which can't be raised any more. */
  canSelectItemList(): readonly number[] {
    return this.cfg.items.slice(0, -1);
  }
}

export type StarNode = ActivityNode<NodeCfg, DataLuckyStar>;

/** Lucky stars turn the player's things into better ones. Its rows are the rewards for the stars that he has spent. */
export class DataLuckyStar extends DataActivity<StarNode> {
  used = 0;
  private positions: LuckyStarPos[] | undefined;

  get posList(): readonly LuckyStarPos[] {
    return (this.positions ??= (this.getSubNodesByKey<LuckyStarPosCfg>(this.subCfgList?.[0] ?? '') ?? []).map(
      ({ cfg }) => new LuckyStarPos(this, cfg),
    ));
  }
  /** The item that is spent here. */
  get star(): Pair | undefined {
    return firstCost(this.children[0]?.cfg.cost);
  }

  override updatePromotionInfo({ filled = {}, used = 0 }: StarContent): void {
    this.used = used;
    for (const pos of this.posList) pos.take(filled[pos.posIndex] ?? 0);
  }

  reqOperate(operate: LuckyStarOperate, index: number, itemId = 0): void {
    const taken =
      operate === LuckyStarOperate.getReward && this.posList.find((pos) => pos.posIndex === index);
    this.operate(index, operate, itemId, taken ? [{ key: taken.itemId, value: 1 }] : undefined);
  }
}

/** Leads the panel from step to step. */
export class LuckyStarCtrl extends ActivityBaseCtrl {
  declare static readonly ins: LuckyStarCtrl;
}
activityModel.startCtrl(LuckyStarCtrl.ins);

class StarChecker extends ActivityStateChecker<StarNode> {
  override execute(node: StarNode): void {
    node.currValue = node.parent.used;
    node.targetValue = firstCost(node.cfg.cost)?.value ?? 0;
    node.state = isClaimed(node) ? ActivityStateType.Complete : canIf(node.currValue >= node.targetValue);
  }
}
ActivityChecker.addKind('LuckyStar', {
  data: DataLuckyStar,
  checker: new StarChecker(),
  red: {
    check: ({ children, posList }: DataLuckyStar) =>
      children.some(({ state }) => state === ActivityStateType.Can) || posList.some(({ isMax }) => isMax),
  },
});
