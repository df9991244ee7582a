import type { int, long, text } from './wire.ts';

/** An activity of the table `activity` that the server has switched on. */
export interface ActivityInfo {
  id: int;
  startTime: long;
  /** Until when rewards can be claimed. */
  rewardTime: long;
  /** When the play itself ends. */
  endTime: long;
  recordTime: long;
  /** The player's progress: the JSON of an `ActivityContent`. */
  content: text;
}

/** An activity that the server defines itself, by a record of message 5801. */
export interface PromotionInfo {
  id: int;
  content: text;
}

declare module './wire.ts' {
  interface Requests {
    /** Claims, buys or draws. What the last three numbers mean is up to the kind of activity. */
    c_5805(activityId: int, subId: int, op: int, kind: int): void;
    /** Asks for these activities anew. */
    c_4200(activityIds: int[]): void;
    /** The request of older kinds of activities, instead of `c_5805`. */
    c_4202(activityId: int, operation: int, parameter: int): void;
  }
  interface Answers {
    /** All activities at the login, later only those that have changed. `n_5802` does the same for promotions. */
    n_4204: { activities: ActivityInfo[] | null };
    /** The records of promotions: a JSON text for each of `recordKeys`, in their order. */
    n_5801: { texts: text[] };
    n_5802: { promotions: PromotionInfo[] | null };
    /** The player has received the rewards of a row of the point rebate. */
    n_5855: { id: int };
  }
}
