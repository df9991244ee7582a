import { FunctionVO, loopMgr, observer, request } from '#pub';
import { MAP_READY } from '#core/events';
import { TARGET_CHANGED } from '#scene/events';
import type { Spot } from '#scene/move/DirUtil';
import { MoveUtil } from '#scene/move/MoveUtil';
import type { Role } from '#scene/unit/Role';
import { map, myPlayer } from '#scene/world';
import { taskModel } from '../TaskModel.ts';
import { ARRIVAL_MS, BaseTask, heroAI, reloadPlay } from './BaseTask.ts';

/** Pixels from the NPC at which the hero stops. */
export const TALK_DISTANCE = 80;

/** Brings the hero to the NPC `target`, also on another map. Subclasses say what happens there. */
export abstract class FindNpcTask extends BaseTask {
  /** Runs when the hero has reached the NPC, and has to call `handleComplet` at its end. */
  protected abstract toEnd(): void;
  protected abstract toComplete(): void;

  protected get npc(): Role | undefined {
    return map.units.getRole(this.target);
  }

  override awake(): void {
    observer.on(TARGET_CHANGED, this.unitTapped, this);
  }
  private unitTapped(unitId: number): void {
    if (unitId === this.target && this.isRunning) this.doHandler();
  }

  /** Takes the hero to the task's map, and there to the NPC. */
  protected override goToTask(): void {
    const mapId = taskModel.getTaskMapId(this._cfg);
    if (!mapId || mapId === map.data.mapId) return this.findNPC();
    const group = taskModel.getTaskGroup(this._cfg);
    if (!group) return console.warn(`任务没有找到对应的地图数据：${this._cfg.id}`);
    observer.once(MAP_READY, this.mapReady, this);
    if (group.mapType === map.data.cfg?.mapType) reloadPlay();
    else request(1052).c_1051(group.mapType);
  }
  private mapReady(): void {
    loopMgr.once(this.findNPC, this, ARRIVAL_MS);
  }

  findNPC(): void {
    const { npc } = this;
    if (!npc || !myPlayer) return;
    heroAI()?.stopAI();
    const goal = this.getFindNpcPos(npc);
    const isThere = Math.hypot(goal.x - myPlayer.x, goal.y - myPlayer.y) < 1;
    if (isThere) return this.handleFindEnd();
    // When the play is loaded anew, as after a lost connection, the hero is back at its entrance and sets off again.
    observer.once(MAP_READY, this.mapReady, this);
    // Without a way to the NPC the hero goes on fighting.
    if (!myPlayer.search(goal, FunctionVO.create(this.handleFindEnd, this))) heroAI()?.resume();
  }

  protected getFindNpcPos(npc: Role): Spot {
    return MoveUtil.getTargetAroundPoint(myPlayer!, npc, TALK_DISTANCE, npc.curDir) ?? npc;
  }

  private handleFindEnd(): void {
    const { npc } = this;
    if (npc) myPlayer?.faceTo(npc);
    observer.off(MAP_READY, this.mapReady, this);
    this.toEnd();
  }

  protected handleComplet(): void {
    heroAI()?.resume();
    observer.off(MAP_READY, this.mapReady, this);
    if (this.isCurrent) this.toComplete();
  }

  override sleep(): void {
    super.sleep();
    if (myPlayer?.moveEndFun?.thisObject === this) myPlayer.stopMove();
    heroAI()?.resume();
  }
}
