import { costs, type CostSource } from '#core/items/costs';
import { gridModel, type GridVo } from '#core/items/GridModel';
import type { Pair } from '#core/tables/config';

/** The base of the records that the server sends for its promotions. What a class sets itself are their defaults. */
export class ActivityBaseCfg {
  /** The name of the table that such records stand in. */
  static readonly CfgKey: string = '';
  readonly id: number = 0;
  readonly activityGroup: number = 0;

  create(json: object): this {
    return Object.assign(this, json);
  }

  getKvArrByStr(text: CostSource): Pair[] {
    return costs(text);
  }
  getGridVoList(text: CostSource, showLv?: boolean, showName?: boolean, showCount?: boolean): GridVo[] {
    return gridModel.getGridVoList(costs(text), showLv, showName, showCount)!.filter((cell) => !!cell);
  }
}
