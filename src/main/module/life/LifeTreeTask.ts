import { Module } from '#core/jumps/modules';
import { FunctionVO, loopMgr, netSender, observer } from '#pub';
import { MAP_READY } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { asks } from '#scene/asks';
import { MoveUtil } from '#scene/move/MoveUtil';
import { map, myPlayer } from '#scene/world';
import { fightMgr } from '#battle/FightModule';
import type { LifeTask } from './tables.ts';

/** The time that the hero stands in the city before he sets out. */
const PAUSE_MS = 2000;
/** The distance from the NPC at which the hero stops. */
const NEAR = 150;

export const isInCity = (): boolean => map.data.cfg?.id === map.data.getMapResId(Play.city);
const heroAI = () => fightMgr.curBattle?.getAIById(myPlayer?.onlyId);

/** Walks the hero to the NPC of a task, opens its dialog, and sends the server that the visit is done. */
export class LifeTreeTask {
  static readonly ins = new LifeTreeTask();
  private task: LifeTask | undefined;

  findNpc(task: LifeTask): void {
    this.task = task;
    loopMgr.clearAll(this);
    if (isInCity()) return this.findNPC();
    observer.on(MAP_READY, this.handleMapChange, this);
    // Setting the same play again loads its map.
    if (map.data.cfg && userModel.playsType === Play.city) userModel.playsType = Play.city;
    else netSender.c_1051(Play.city);
  }

  private handleMapChange(): void {
    observer.off(MAP_READY, this.handleMapChange, this);
    loopMgr.once(this.findNPC, this, PAUSE_MS);
  }

  private findNPC(): void {
    const npc = map.units.getRole(this.task!.target);
    if (!npc || !myPlayer) return;
    heroAI()?.stopAI();
    const place = MoveUtil.getTargetAroundPoint(myPlayer, npc, NEAR, npc.curDir) ?? npc;
    if (place.x === myPlayer.x && place.y === myPlayer.y) this.handleFindEnd();
    // There is no way to the NPC: let the hero go on fighting.
    else if (!myPlayer.search(place, new FunctionVO(this.handleFindEnd, this))) heroAI()?.resume();
  }

  private handleFindEnd(): void {
    const npc = map.units.getRole(this.task!.target);
    if (npc) myPlayer?.faceTo(npc);
    observer.off(MAP_READY, this.handleMapChange, this);
    this.toEnd();
  }
  private toEnd(): void {
    const { dialog } = this.task!;
    if (dialog) asks.npcDialog(dialog, () => this.handleComplet());
    else this.handleComplet();
  }

  private handleComplet(): void {
    heroAI()?.resume();
    observer.off(MAP_READY, this.handleMapChange, this);
    netSender.c_5308(this.task!.id);
    linkModel.doLinkTo(Module.lifeTree);
  }
}
