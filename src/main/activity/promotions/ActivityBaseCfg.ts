import { costs, type CostSource } from '#core/items/costs';
import { gridModel, type GridVo } from '#core/items/GridModel';
import type { Pair } from '#core/tables/config';

/** The base of the records that the server sends for promotions. Initial values of members are the defaults. */
export class ActivityBaseCfg {
  /** The key under which the server sends these records. */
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
