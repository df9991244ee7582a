import { ActivityBaseCtrl } from '#activity/ActivityBaseCtrl';
import { activityModel } from '#activity/ActivityModel';
import type { ActivityNode } from '#activity/records/ActivityNode';
import type { DataActivity } from '#activity/records/DataActivity';
import type { ActivityContent } from '#activity/records/rows';
import type { GridVo } from '#core/items/GridModel';
import type { Pair } from '#core/tables/config';

/** An opened box: its reward, and the percentage of it that the player has received. */
export interface LuckyTurn {
  readonly reward: GridVo | undefined;
  readonly multi: number;
}
interface LuckyContent extends ActivityContent {
  readonly turns?: readonly { readonly id: number; readonly multi: number }[] | null;
}

export class LuckyBoxCtrl extends ActivityBaseCtrl {
  declare static readonly ins: LuckyBoxCtrl;
  /** The opened boxes by id. */
  turnIdMap: Readonly<Record<number, LuckyTurn>> = {};

  read(activity: DataActivity, { turns }: LuckyContent): void {
    const node = (id: number): ActivityNode | undefined => activity.getNode(id);
    this.turnIdMap = Object.fromEntries(
      (turns ?? []).map(({ id, multi }) => [id, { reward: node(id)?.rewards[0], multi }]),
    );
  }
  /** What the player has received from an opened box. */
  gainOf(id: number): Pair[] {
    const { reward, multi = 100 } = this.turnIdMap[id] ?? {};
    return reward ? [{ key: reward.id, value: Math.ceil((reward.count * multi) / 100) }] : [];
  }
}
activityModel.startCtrl(LuckyBoxCtrl.ins);
