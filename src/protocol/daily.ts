import type { BonusData } from './item.ts';
import type { int, long } from './wire.ts';

export interface DailyTaskInfo {
  taskId: int;
  /** How often the task was completed today. */
  progress: int;
  /** How many of today's completions are claimed. */
  rewardTimes: int;
}

export interface RetrieveInfo {
  moduleId: int;
  /** Runs that were missed and can still be retrieved. */
  count: int;
}

/** An activity that is still to begin, or is over. */
export interface CalendarActivity {
  activityId: int;
  time: long;
}

declare module './wire.ts' {
  interface Requests {
    c_2803(chestId: int): void;
    /** Claims one completion. */
    c_2805(taskId: int): void;
    c_4103(moduleId: int, count: int): void;
  }
  interface Answers {
    /** The day so far. */
    n_2801: { activeCount: int; tasks: DailyTaskInfo[] | null; boxIds: int[] };
    /** The chests that are claimed. */
    n_2804: { boxIds: int[] };
    n_2806: { activeCount: int; task: DailyTaskInfo | null; bonus: BonusData[] | null };
    n_4102: { infos: RetrieveInfo[] | null };
    n_5806: { waitInfos: CalendarActivity[] | null };
    n_5807: { expireInfos: CalendarActivity[] | null };
  }
}
