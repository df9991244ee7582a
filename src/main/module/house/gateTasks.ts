import { Module } from '#core/jumps/modules';
import { moduleTaskModel } from '#core/conditions/ModuleTaskModel';
import { itemModel } from '#core/items/ItemModel';
import { goddessModel } from '#module/goddess/GoddessModel';

// The tasks that open the house: the player hands in money, and needs some goddesses.

const GODDESS_TASK = 3;
const HAND_IN_TASK = 1;

/** Whether the player has the items for the first task and hasn't handed them in yet. */
export function canHandIn(): boolean {
  const rows = moduleTaskModel.tasksOf(Module.house);
  if (!rows[0] || moduleTaskModel.taskIsComplete(rows[0].id)) return false;
  const { target = 0, param } = rows.findLast(({ taskType }) => taskType === HAND_IN_TASK) ?? rows[0];
  return itemModel.getCountById(target) >= param;
}
/** Whether the player can do something at the gate: hand in the items, or open the house. */
export function canActAtGate(): boolean {
  const rows = moduleTaskModel.tasksOf(Module.house);
  const isDone = (id = 0): boolean => moduleTaskModel.taskIsComplete(id);
  if (!isDone(rows[0]?.id)) return canHandIn();
  const goddesses = rows.findLast(({ taskType }) => taskType === GODDESS_TASK);
  return !!goddesses && isDone(goddesses.id) && goddessModel.actGodDess.length >= goddesses.param;
}
