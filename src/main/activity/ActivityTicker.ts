import { guard } from '#engine';
import { loopMgr } from '#pub';
import { svrTmModel } from '#core/time/SvrTmModel';

export interface IActivityTicker {
  updateNow(serverTime: number): void;
}

/** Calls open views of activities once a second. A view must remove itself when it closes. */
export class ActivityTicker {
  static readonly ins = new ActivityTicker();
  private readonly objects = new Set<IActivityTicker>();
  private started = false;

  get size(): number {
    return this.objects.size;
  }

  start(): void {
    if (this.started) return;
    this.started = true;
    loopMgr.loop(this.updateNow, this, 1000);
  }

  add(object: IActivityTicker): void {
    this.start();
    this.objects.add(object);
  }
  remove(object: IActivityTicker): void {
    this.objects.delete(object);
  }

  /** Views that are added during a pass wait for the next one. Views that are removed aren't called any more. */
  updateNow(): void {
    const now = svrTmModel.serverTime;
    for (const object of Array.from(this.objects))
      if (this.objects.has(object)) guard(object.updateNow, object, [now], 'tick of an activity');
  }
}
