import { firstCost } from '#core/items/costs';
import { gridModel, type GridVo } from '#core/items/GridModel';
import type { Pair } from '#core/tables/config';
import { ActivityBaseCfg } from './ActivityBaseCfg.ts';
import type { WheelWeight } from './ActivityDiamondsTurntableSvrCfg.ts';

export interface DrawWeight extends WheelWeight {
  readonly reward: GridVo;
}

/** A draw that also brings points. */
export class ActivityIntegralDrawSvrCfg extends ActivityBaseCfg {
  static override readonly CfgKey = 'activityIntegralDraw';
  declare readonly reward?: string;
  declare readonly costDiamond1?: string;
  declare readonly costDiamond10?: string;
  declare readonly convert?: string;
  /** One number for each reward: its weight in the draw, and the weight from which the shown chances are calculated. */
  declare readonly weight?: string;
  declare readonly showWeight?: string;
  readonly freeTime: number = 0;

  get rewardKv(): Pair[] {
    return this.getKvArrByStr(this.reward);
  }
  get cost1(): Pair | undefined {
    return firstCost(this.costDiamond1);
  }
  get cost10(): Pair | undefined {
    return firstCost(this.costDiamond10);
  }
  get convertScore(): Pair | undefined {
    return firstCost(this.convert);
  }
  get weightArr(): DrawWeight[] {
    return this.weighted(this.weight);
  }
  get showWeightInfo(): { total: number; showArr: DrawWeight[] } {
    const showArr = this.weighted(this.showWeight);
    return { total: showArr.reduce((sum, { weight }) => sum + weight, 0), showArr };
  }

  private weighted(text: string | undefined): DrawWeight[] {
    if (!text) return [];
    const weights = text.split(',');
    // Filter last: weights belong to rewards by index, also after an item that no table has.
    return (gridModel.getGridVoList(this.rewardKv) ?? []).flatMap((reward, index) =>
      reward ? { index, posIndex: index, rate: 1, weight: Number(weights[index]) || 0, reward } : [],
    );
  }
}
