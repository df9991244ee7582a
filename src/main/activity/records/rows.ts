import type { CostSource, KVData } from '#core/items/costs';
import type { Row } from '#core/tables/Table';
import type { ActivityKey } from '../ActivityType.ts';

/** An activity that the client's tables define. The server switches it on. */
export interface ActivityRow extends Row {
  readonly activityType: ActivityKey;
  /** The module of the hall that shows it. */
  readonly moduleId: number;
  /** The table of its rows, then its further tables, joined by commas. */
  readonly cfgName?: string;
  readonly activityName: string;
  readonly desc: string;
  /** The server's day on which it begins, the days of play, and the days after them for the claims. */
  readonly startDay: number;
  readonly duration: number;
  readonly rewardDuration?: number;
  readonly dailyReset?: number;
  readonly sortId?: number;
  /** The module that its panel leads to. */
  readonly menuID?: number;
  /** With `mainIcon`: a module whose button it puts on the main screen. */
  readonly relationId?: number;
  readonly close?: number;
  /** Pictures, without their ending: on its tab, on the hall's button, on the related button, as the hall's title. */
  readonly icon: string;
  readonly enterIcon?: string;
  readonly mainIcon?: string;
  readonly mainTitle?: string;
  readonly btnName?: string;
}

/** A reward row of a table or of the server, with the columns that many kinds have. A kind extends it by its own. */
export interface NodeCfg extends Row {
  /** What it belongs to: the rows of tables name their activity, the server's records their group. */
  readonly activityId?: number;
  readonly activityGroup?: number;
  readonly sortId?: number;
  readonly type?: number;
  readonly group?: number;
  readonly day?: number;
  readonly desc?: string;
  readonly reward?: CostSource;
  readonly cost?: CostSource;
  /** The order id of a row that costs money. */
  readonly giftRecharge?: number;
  /** How often it can be had, by kind under one of these names. Ranks have their threshold in `limit`. */
  readonly limit?: number | readonly KVData[];
  readonly count?: number;
  readonly times?: number;
  readonly limitVip?: number;
  /** Its goal, by kind under one of these names. */
  readonly value?: number;
  readonly diamondNumber?: number;
  readonly consume?: number;
  readonly reachDay?: number;
  readonly need?: number;
  readonly number?: number;
  readonly condition?: CostSource;
  /** The places of a rank that get it: "4,10". */
  readonly score?: string;
}

/** An activity of several servers. Its times are dates as texts. */
export interface CrossActivityRow extends Row {
  readonly moduleId: number;
  readonly activityType: number;
  readonly activityGroup: number;
  readonly activityStartTime: string;
  readonly activityEndTime: string;
  readonly activityName?: string;
  readonly des?: string;
  readonly icon?: string;
  readonly mainTitle?: string;
  /** The title of its list of places, for all groups or for each. */
  readonly rankTitle?: string;
}

/** A tab of a hall that no activity of the server stands behind. */
export interface FakeTab {
  readonly id: number;
  readonly icon: string;
  readonly moduleId: number;
  readonly activityType: ActivityKey;
  readonly sortId: number;
}

/** What the server tells of the player's part in an activity; always all of it. A kind adds its own members. */
export interface ActivityContent {
  /** The rows' states by id. A row with a second track has that under its negated id. */
  readonly states?: Readonly<Record<number, number>>;
  readonly counts?: Readonly<Record<number, number>>;
  /** In whole units of money. */
  readonly rechargeNum?: number;
  readonly consumeNum?: number;
  readonly finishDay?: number;
  readonly remainNum?: number;
  readonly myRankValue?: number;
  /** The server has ended it before its time. */
  readonly closed?: boolean;
}

export interface RowState {
  readonly id: number;
  readonly state: number;
}

declare module '#core/tables/config' {
  interface ConfigRows {
    activity: ActivityRow;
  }
}
