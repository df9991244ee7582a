/*
 * Connects the quest module with the rest of the game at the moment it is imported. The task model
 * receives the factory that turns a row into the step which leads the player through it, the scene
 * code receives its way to play an NPC dialog, and the map event is tied to the placing of NPCs.
 * Nothing is exported, so an import for its side effects is what puts all this in force.
 */
import { observer } from '#pub';
import { MAP_READY } from '#core/events';
import { answerScene } from '#scene/asks';
import { NpcDialogView } from './dialog/NpcDialogView.ts';
import { placeNpcs } from './mapNpcs.ts';
import { BaseTask } from './steps/BaseTask.ts';
import { DigitProgressTask, GrowUpTask, SkillLevelTask, TargetProgressTask } from './steps/countedSteps.ts';
import { GodStatueTask } from './steps/GodStatueTask.ts';
import { KillMonsterTask } from './steps/KillMonsterTask.ts';
import {
  NpcDoTask,
  NpcModuleTask,
  NpcPlayDialogTask,
  NpcTalkTask,
  XinShouGodTask,
} from './steps/npcSteps.ts';
import { PortalTask } from './steps/PortalTask.ts';
import { CurtainTask, GodActiveTask, OpenViewTask, StateChangeTask } from './steps/screenSteps.ts';
import { EnterMapTask, PortBossTask, PortFightTask } from './steps/stageSteps.ts';
import { type TaskRow, TaskType } from './tables.ts';
import { taskModel } from './TaskModel.ts';

/**
 * Looked up by the row's type when a step is made, so a kind of step with behaviour of its own
 * needs an entry here. Two types share XinShouGodTask.
 */
const stepClasses: Readonly<Record<number, new (row: TaskRow) => BaseTask>> = {
  [TaskType.npcTalk]: NpcTalkTask,
  [TaskType.portBoss]: PortBossTask,
  [TaskType.portFight]: PortFightTask,
  [TaskType.killMonster]: KillMonsterTask,
  [TaskType.openView]: OpenViewTask,
  [TaskType.stateChange]: StateChangeTask,
  [TaskType.targetProgress]: TargetProgressTask,
  [TaskType.skillLevel]: SkillLevelTask,
  [TaskType.curtain]: CurtainTask,
  [TaskType.portal]: PortalTask,
  [TaskType.godActive]: GodActiveTask,
  [TaskType.digitProgress]: DigitProgressTask,
  [TaskType.growUp]: GrowUpTask,
  [TaskType.enterMap]: EnterMapTask,
  [TaskType.godStatue]: GodStatueTask,
  [TaskType.npcModule]: NpcModuleTask,
  [TaskType.npcDo]: NpcDoTask,
  [TaskType.npcPlayDialog]: NpcPlayDialogTask,
  [TaskType.xinShouGod]: XinShouGodTask,
  [TaskType.firstGoddess]: XinShouGodTask,
};

// All other kinds only open the task's module: the server does the counting.
taskModel.makeStep = (row) => new (stepClasses[row.type] ?? BaseTask)(row);

answerScene({ npcDialog: (dialogId, end) => NpcDialogView.play(dialogId, end) });
// Registered with null as owner and not taken off here, so it also serves the maps that are loaded
// later.
observer.on(MAP_READY, placeNpcs, null);
