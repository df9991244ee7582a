import { observer } from '#pub';
import type { GoddessInfo } from '#protocol/goddess';
import type { GoddessItemInfo } from '#protocol/goddessGear';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { costs, type CostSource } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { config, tableOf } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import type { PropPair } from '#module/goddess/goddessAsks';
import { goddessModel } from '#module/goddess/GoddessModel';
import { JEWELRY_CHANGED } from './events.ts';
import { type JewelryRow, pairsIn } from './tables.ts';

/** The record of a goddess. She may belong to another player. */
export type JewelryWearer = Pick<GoddessInfo, 'equipInfo'> | null | undefined;

export interface StageRow extends Row {
  readonly pointName?: string;
  readonly rewardShow?: CostSource;
}

export const wornJewelryOf = (record: JewelryWearer): JewelryRow[] =>
  (record?.equipInfo ?? []).flatMap(({ id }) => config.goddessJewelry?.get(id) ?? []);

const wornBy = (god: number | JewelryWearer): JewelryRow[] =>
  wornJewelryOf(typeof god === 'number' ? goddessModel.getGoddessByID(god) : god);

/** The jewelry in the bag. */
export class GodJewelryItemModel extends BaseModel {
  items: readonly GoddessItemInfo[] = [];

  n_1413({ items }: Msg<1413>): void {
    const before = this.items;
    this.items = (items ?? []).filter(({ itemNum }) => itemNum > 0);
    itemModel.tellChanged([...new Set([...before, ...this.items].map(({ itemId }) => itemId))]);
    observer.post(JEWELRY_CHANGED);
  }

  getItemCountById(id: number): number {
    return this.items.reduce((sum, { itemId, itemNum }) => sum + (itemId === id ? itemNum : 0), 0);
  }
  /** The kinds of pieces in the bag that fit a slot. */
  fitting(pos: number): JewelryRow[] {
    return this.items
      .flatMap(({ itemId }) => config.goddessJewelry?.get(itemId) ?? [])
      .filter((row) => row.pos === pos);
  }

  /** The stages of the holy land that drop the piece, the earliest first. */
  stagesOf(id: number): number[] {
    const stages = (tableOf('zodiac')?.list ?? []) as readonly StageRow[];
    return stages
      .filter(({ rewardShow }) => costs(rewardShow).some(({ key }) => key === id))
      .map((row) => row.id);
  }
  getAccessStage(id: number): number | undefined {
    return this.stagesOf(id)[0];
  }

  /** The attributes that a goddess's jewelry gives the hero. */
  getGodJewelryProp(god: number | JewelryWearer): PropPair[] {
    return wornBy(god).flatMap(({ prop }) => pairsIn(prop));
  }
  /** The attributes that a goddess's jewelry gives herself. */
  getGodJewelryGodProp(god: number | JewelryWearer): PropPair[] {
    return wornBy(god).flatMap(({ goddessProp }) => pairsIn(goddessProp));
  }
}

export const godJewelryItemModel = new GodJewelryItemModel();
