import { observer } from '#pub';
import { MAP_READY } from '#core/events';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { TARGET_CHANGED } from '#scene/events';
import { Npc } from '#scene/unit/Npc';
import { map } from '#scene/world';
import { lifeTreeModel } from './LifeTreeModel.ts';
import { isInCity, LifeTreeTask } from './LifeTreeTask.ts';
import type { LifeTask } from './tables.ts';

/** Puts the NPC that the present job stage wants visited into the main city. */
function placeMentor(): void {
  const task = lifeTreeModel.lifeCfg.curCfg?.task;
  const row = config.npc?.get(task?.target);
  if (!task || !row || !isInCity() || map.units.getRole(row.id)) return;
  const { id, name, res } = row;
  const npc = Npc.create({ basicInfo: { onlyId: id, id }, name, avatarInfo: { bodyResId: res } }, row);
  npc.setBornPoint({ x: task.x, y: task.y });
  map.units.addMapObj(npc);
}
observer.on(MAP_READY, placeMentor, lifeTreeModel);

/** A tap on the NPC continues a visit that was interrupted. */
function mentorTapped(unitId: number): void {
  const { curCfg } = lifeTreeModel.lifeCfg;
  if (!curCfg?.task || curCfg.task.target !== unitId || lifeTreeModel.checkIsMaxLimt(curCfg.id)) return;
  if (isInCity()) LifeTreeTask.ins.findNpc(curCfg.task);
}
observer.on(TARGET_CHANGED, mentorTapped, lifeTreeModel);

/** Closes all screens, so that the player sees the hero walk to the NPC. */
export function visitMentor(task: LifeTask): void {
  ui.closeAllModule();
  placeMentor();
  LifeTreeTask.ins.findNpc(task);
}
