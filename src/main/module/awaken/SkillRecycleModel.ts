import { observer } from '#pub';
import type { ItemDataInfo } from '#protocol/item';
import type { Msg } from '#protocol/wire';
import { JOB_CHANGED } from '#common/events';
import { BaseModel } from '#core/BaseModel';
import { ITEMS_CHANGED } from '#core/events';
import { firstCost } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { skillModel } from '#module/skill/SkillModel';
import { RECYCLE_CHANGED } from './events.ts';

export const RECYCLE_RED = 166;
/** Any tap closes the popup of a new level, once it has unfolded. */
const UNFOLDING_MS = 350;

/** The experience that one piece of an item gives. */
export const expOfItem = (itemId: number): number =>
  firstCost(config.recycleItem.get(itemId)?.recycle)?.value ?? 0;
/** The experience from the level below to this one. */
export const expOfLevel = (level: number): number => config.recycleLevel.get(level)?.recycle ?? 0;
export const propsOfLevel = (level: number): string | undefined => config.recycleLevel.get(level)?.prop;

/** Recycled items give experience for a level, and the level gives attributes. */
export class SkillRecycleModel extends BaseModel {
  level = 0;
  /** The experience towards the next level. */
  exp = 0;

  constructor() {
    super();
    observer.on(ITEMS_CHANGED, this.itemsChanged, this);
  }

  override bindRedCheck(): void {
    redMgr.bindCheck(RECYCLE_RED, [RECYCLE_CHANGED, JOB_CHANGED], this.canRise, this);
  }
  /** Whether recycling all items would bring at least one level. */
  private canRise(): boolean {
    const spare = this.getRecycleItems().reduce(
      (sum, { itemId, count }) => sum + count * expOfItem(itemId),
      0,
    );
    return skillModel.transId > 0 && this.reach(spare).level > this.level;
  }

  n_1713({ level, exp, recycled }: Msg<1713>): void {
    const before = this.level;
    this.level = level;
    this.exp = exp;
    observer.post(RECYCLE_CHANGED);
    if (!recycled || level <= before) return;
    openNamed('RecycleSucView', {
      params: [before, level],
      closeOnStage: true,
      closeDelay: UNFOLDING_MS,
      hideCloseImg: true,
    });
  }
  private itemsChanged(ids: readonly number[] | undefined): void {
    if (ids?.some((id) => config.recycleItem?.get(id))) observer.post(RECYCLE_CHANGED);
  }

  get maxLvl(): number {
    return config.recycleLevel.list.length;
  }
  /** The items that can be recycled, the cheapest first as in the table. */
  getRecycleItems(): ItemDataInfo[] {
    const held = itemModel.getItems();
    return config.recycleItem.list.flatMap(({ id }) =>
      held.filter(({ itemId, count }) => itemId === id && count),
    );
  }

  /** The level that `gained` experience would reach, and the experience that would be left over. */
  reach(gained: number): { level: number; rest: number } {
    let [level, rest] = [this.level, this.exp + gained];
    for (const { id, recycle } of config.recycleLevel.list.slice(level)) {
      if (recycle > rest) continue;
      level = id;
      rest -= recycle;
    }
    return { level, rest };
  }
}

export const recycleModel = new SkillRecycleModel();
