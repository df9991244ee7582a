import { loopMgr, observer } from '#pub';
import { MAP_READY, QUEST_CHANGED } from '#core/events';
import { DirUtil, type Spot } from '#scene/move/DirUtil';
import { UNIT_STEPPED } from '#scene/unit/Player';
import { map, myPlayer } from '#scene/world';
import { doorModel } from '../DoorModel.ts';
import { TaskStatus } from '../tables.ts';
import { taskModel } from '../TaskModel.ts';
import { ARRIVAL_MS, BaseTask, heroAI, reloadPlay } from './BaseTask.ts';
import { MapMark } from './MapMark.ts';

const REACH = 50;

/** Opens a portal at the map's door and walks the hero into it. */
export class PortalTask extends BaseTask {
  private point: Spot | undefined;
  private readonly portal = new MapMark('protal_eff');
  private isOnTheWay = false;
  private isThrough = false;

  override awake(): void {
    observer.on(MAP_READY, this.placePortal, this, true);
    if (this.isThrough) return;
    observer.on(UNIT_STEPPED, this.stepped, this);
    this.doTask();
  }

  private placePortal(): void {
    if (!myPlayer) return;
    this.point = doorModel.getDoorPoint();
    if (!this.point) return this.complete();
    this.portal.show(map.scene.downEffScene, this.point);
    // When the play is loaded anew, as after a lost connection, the hero is back at its entrance and sets off again.
    if (this.isOnTheWay) loopMgr.once(this.walk, this, ARRIVAL_MS);
  }

  override doHandler(): void {
    super.doHandler();
    this.walk();
  }
  private walk(): void {
    this.isOnTheWay = true;
    heroAI()?.stopAI();
    if (!this.point) return;
    map.units.getXinShouGod()?.search(this.point);
    myPlayer?.search(this.point);
    // A hero who already stands in the portal takes no step, so `UNIT_STEPPED` isn't posted for him.
    this.stepped(myPlayer, myPlayer?.onlyId);
  }

  private stepped(_place: unknown, unitId: number | null | undefined): void {
    const { point } = this;
    if (point && unitId === myPlayer?.onlyId && DirUtil.getDistance(point, myPlayer!) < REACH)
      this.complete();
  }

  private complete(): void {
    if (this.isThrough) return;
    this.isThrough = true;
    observer.off(UNIT_STEPPED, this.stepped, this);
    observer.off(MAP_READY, this.placePortal, this);
    observer.on(QUEST_CHANGED, this.leave, this);
    this.report();
  }
  private leave(): void {
    if (taskModel.status !== TaskStatus.done) return;
    observer.off(QUEST_CHANGED, this.leave, this);
    this.portal.remove();
    reloadPlay();
  }

  override sleep(): void {
    super.sleep();
    heroAI()?.resume();
    this.portal.remove();
    this.point = undefined;
  }
}
