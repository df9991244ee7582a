import type { Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';

/** The kinds of tasks; each has a class of steps. */
export const TaskType = {
  npcTalk: 1,
  portBoss: 2,
  portFight: 3,
  killMonster: 4,
  openView: 5,
  stateChange: 6,
  targetProgress: 7,
  skillLevel: 8,
  curtain: 9,
  portal: 10,
  godActive: 11,
  digitProgress: 12,
  growUp: 13,
  enterMap: 14,
  godStatue: 15,
  npcModule: 16,
  npcDo: 17,
  npcPlayDialog: 18,
  /** The choice of the novice goddess; with the second kind she is the player's own at once. */
  xinShouGod: 51,
  firstGoddess: 52,
} as const;

export const TaskStatus = { running: 1, done: 2 } as const;

/** The newcomer's tasks have the ids between these two. */
export const NOVICE_TASKS = { after: 20, before: 150 } as const;

/** A task of the main quest. Ids rise with `index`. */
export interface TaskRow extends Row {
  /** What the tracker says, a line break between title and text. It may hold story variables. */
  readonly name: string;
  readonly type: number;
  /** The task's place in the main quest. */
  readonly index: number;
  readonly need: number;
  /** The id of an NPC, a row of `portMonster`, a module, a skill or a cut-scene, depending on the kind of task. */
  readonly target?: number;
  readonly dialog?: number;
  /** The first key is the stage group where the task is done. */
  readonly taskMap?: readonly { readonly key: number }[];
  readonly menuId?: number;
  readonly guideId?: number;
  readonly reward?: readonly Pair[];
}

/** A line of a dialog. */
export interface DialogRow extends Row {
  readonly name: string;
  /** The speaker's portrait, without its ending. */
  readonly icon: string;
  /** The text, or the id of a long text. */
  readonly dialog: string;
  /** 1 puts the portrait at the left. */
  readonly leftRight?: number;
  /** The next line. */
  readonly follow?: number;
}

declare module '#scene/unit/rows' {
  interface NpcRow {
    /** Pictures without their endings: the portrait, and the name. */
    readonly photo?: string;
    readonly nameRes?: string;
    /** The line with which the NPC introduces itself. */
    readonly dialog?: string;
    /** NPCs without a place are put on the map by the play that they belong to. */
    readonly place?: {
      readonly mapId: number;
      readonly x: number;
      readonly y: number;
      readonly dir?: number;
      readonly scale?: number;
    };
    /** The NPC has gone once the main quest is beyond this task. */
    readonly lastTask?: number;
  }
}
declare module '#core/tables/config' {
  interface ConfigRows {
    task: TaskRow;
    dialog: DialogRow;
  }
}
