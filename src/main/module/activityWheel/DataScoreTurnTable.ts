import type { ActivityNode } from '#activity/records/ActivityNode';
import { DataActivity } from '#activity/records/DataActivity';
import type { ActivityContent } from '#activity/records/rows';
import type { ActivityIntegralDrawSvrCfg } from '#activity/promotions/ActivityIntegralDrawSvrCfg';

/** Who has drawn what: his name, the item and its count. */
export type DrawEntry = readonly [name: string, itemId: number, count: number];

/** A wheel whose draws also give points for the shop beside it. */
export class DataScoreTurnTable extends DataActivity {
  todayNum = 0;
  /** Free draws that were used today. */
  freeNum = 0;
  /** The latest first. */
  logs: readonly DrawEntry[] = [];

  override updatePromotionInfo({
    todayNum = 0,
    freeNum = 0,
    logs,
  }: ActivityContent & {
    readonly todayNum?: number;
    readonly freeNum?: number;
    readonly logs?: readonly DrawEntry[] | null;
  }): void {
    Object.assign(this, { todayNum, freeNum, logs: logs ?? [] });
  }

  get node(): ActivityNode | undefined {
    return this.children[0];
  }
  get record(): ActivityIntegralDrawSvrCfg | undefined {
    return this.node?.cfg as unknown as ActivityIntegralDrawSvrCfg | undefined;
  }
  get freeLeft(): number {
    return Math.max(0, (this.record?.freeTime ?? 0) - this.freeNum);
  }
}
