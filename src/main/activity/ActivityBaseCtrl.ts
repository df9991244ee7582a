import { BaseModel } from '#core/BaseModel';

const instances = new Map<unknown, ActivityBaseCtrl>();

/**
 * Keeps data that several views of one kind of activity need, such as logs and rankings, and handles its messages.
 *
 *     export class TurnTableCtrl extends ActivityBaseCtrl {
 *       declare static readonly ins: TurnTableCtrl;
 *     }
 *     activityModel.startCtrl(TurnTableCtrl.ins);
 */
export class ActivityBaseCtrl extends BaseModel {
  /** The single instance of each class. */
  static get ins(): ActivityBaseCtrl {
    if (!instances.has(this)) instances.set(this, new this());
    return instances.get(this)!;
  }

  /** Runs once: the place to begin listening. */
  start(): void {}
}
