import { netSender, observer, request } from '#pub';
import { ActivityBaseCtrl } from '#activity/ActivityBaseCtrl';
import { activityModel } from '#activity/ActivityModel';
import { ActivityStateType } from '#activity/ActivityType';
import { checkMoney } from '#activity/checkers/shopCheckers';
import type { ActivityNode } from '#activity/records/ActivityNode';
import { COMBAT_CHANGED } from '#core/events';
import { costs, type CostSource, type KVData } from '#core/items/costs';

/** A reward whose value the player has reached since the server's last message. */
const isNewlyReached = ({ cfg, state }: ActivityNode): boolean =>
  !cfg.score &&
  state === ActivityStateType.No &&
  costs<KVData>(cfg.limit as CostSource).every((goal) => checkMoney(goal));

/**
 * Rankings by power, level and the like. They change all the time, so the client requests them: when a panel opens, and
 * when the player has reached a value with a reward.
 */
export class OpenRankCtrl extends ActivityBaseCtrl {
  declare static readonly ins: OpenRankCtrl;

  override start(): void {
    observer.on(COMBAT_CHANGED, this.checkGoals, this);
  }

  ask(activityId: number): void {
    netSender.c_4200([activityId]);
  }

  private checkGoals(): void {
    const reached = activityModel.everything.filter(
      (one) => one.activityType === 'openRank' && one.visible && one.children.some(isNewlyReached),
    );
    if (reached.length) request(4204, 5802).c_4200(reached.map(({ id }) => id));
  }
}

activityModel.startCtrl(OpenRankCtrl.ins);
