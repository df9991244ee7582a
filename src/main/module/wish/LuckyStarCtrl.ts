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

/** The panel has to show another step (the step; for `fill` and `upgrade` also the position). */
export const CHANGE_OPERATE = 'luckyStar.changeOperate';
/** A position has changed (the property's name, the old value, the new value, the position). */
export const PropertyChangeEvt = 'luckyStar.propertyChange';

interface StarContent extends ActivityContent {
  /** The items in the positions, by position. */
  readonly filled?: Readonly<Record<number, number>>;
  /** Lucky stars that the player has spent. */
  readonly used?: number;
}

export class LuckyStarPos extends Observer {
  status = 0;
  /** The item in the position. An empty position has the first item that it takes, to show its kind. */
  itemId: number;
  /** The step of the panel that shows the position. */
  operateType: LuckyStarOperate = LuckyStarOperate.init;

  constructor(
    readonly parent: DataLuckyStar,
    readonly cfg: LuckyStarPosCfg,
  ) {
    super();
    this.itemId = cfg.items[0] ?? 0;
  }

  /** Sets the item; 0 empties the position. Both values are set before the first event is posted. */
  setItem(itemId: number): void {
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
  /** The items that can be put in: all but the last one, which can't be upgraded any more. */
  canSelectItemList(): readonly number[] {
    return this.cfg.items.slice(0, -1);
  }
}

export type StarNode = ActivityNode<NodeCfg, DataLuckyStar>;

/** Lucky stars upgrade the player's items. The activity's rows are extra rewards for spending stars. */
export class DataLuckyStar extends DataActivity<StarNode> {
  used = 0;
  private positions: LuckyStarPos[] | undefined;

  get posList(): readonly LuckyStarPos[] {
    return (this.positions ??= (this.getSubNodesByKey<LuckyStarPosCfg>(this.subCfgList?.[0] ?? '') ?? []).map(
      ({ cfg }) => new LuckyStarPos(this, cfg),
    ));
  }
  /** The lucky star, as an item. */
  get star(): Pair | undefined {
    return firstCost(this.children[0]?.cfg.cost);
  }

  override updatePromotionInfo({ filled = {}, used = 0 }: StarContent): void {
    this.used = used;
    for (const pos of this.posList) pos.setItem(filled[pos.posIndex] ?? 0);
  }

  reqOperate(operate: LuckyStarOperate, index: number, itemId = 0): void {
    // Only an extra reward has a row, whose reward the answer shows by default. Otherwise `index` is a position, whose
    // number may also be the id of a row.
    if (operate === LuckyStarOperate.getExtraReward) return void this.operate(index, operate, itemId);
    const taken =
      operate === LuckyStarOperate.getReward && this.posList.find((pos) => pos.posIndex === index);
    this.operate(index, operate, itemId, taken ? [{ key: taken.itemId, value: 1 }] : []);
  }
}

/** Posts which step the panel has to show. */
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
