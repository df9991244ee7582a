import type { ActivityNode } from '#activity/records/ActivityNode';
import { DataActivity } from '#activity/records/DataActivity';
import type { ActivityContent } from '#activity/records/rows';
import type { ActivityIntegralDrawSvrCfg } from '#activity/promotions/ActivityIntegralDrawSvrCfg';

/** An entry of the log: the player's name, the item and its count. */
export type DrawEntry = readonly [name: string, itemId: number, count: number];

/** A wheel whose draws also bring points for a shop. */
export class DataScoreTurnTable extends DataActivity {
  todayNum = 0;
  /** The number of free draws that the player has used today. */
  freeNum = 0;
  /** The latest entry comes first. */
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
