import { config } from '#core/tables/config';
import { Npc } from '#scene/unit/Npc';
import type { NpcRow } from '#scene/unit/rows';
import { map } from '#scene/world';
import { taskModel } from './TaskModel.ts';

const standsHere = ({ id, place, lastTask = Infinity }: NpcRow): boolean =>
  place?.mapId === map.data.mapId && taskModel.taskId <= lastTask && map.units.canCreateNpc(id);

/** Puts the NPCs on the map that have a place there in their row. A unit's id is the id of its row. */
export function placeNpcs(): void {
  for (const row of config.npc?.list ?? []) {
    if (!standsHere(row) || map.units.getRole(row.id)) continue;
    const { id, name, res, place } = row;
    const npc = Npc.create({ name, basicInfo: { id, onlyId: id }, avatarInfo: { bodyResId: res } }, row);
    npc.setBornPoint(place!);
    npc.changeDir(place!.dir ?? npc.curDir);
    npc.setScale(place!.scale ?? 1);
    map.units.addMapObj(npc);
  }
}
