import type { CostSource, KVData } from '#core/items/costs';
import type { Row } from '#core/tables/Table';
import type { ActivityKey } from '../ActivityType.ts';

/** An activity that the client's tables define. It runs once the server has sent its times. */
export interface ActivityRow extends Row {
  readonly activityType: ActivityKey;
  /** The module of the hall that shows it. */
  readonly moduleId: number;
  /** The table of its rows, then its further tables, joined by commas. */
  readonly cfgName?: string;
  readonly activityName: string;
  readonly desc: string;
  /** The day of the server on which the activity begins. */
  readonly startDay: number;
  /** The number of days on which it can be played. */
  readonly duration: number;
  /** The number of days after that on which rewards can still be claimed. */
  readonly rewardDuration?: number;
  readonly dailyReset?: number;
  readonly sortId?: number;
  /** The module that its panel leads to. */
  readonly menuID?: number;
  /** With `mainIcon`: the module whose button it puts on the main screen. */
  readonly relationId?: number;
  readonly close?: number;
  /** Pictures, without their ending: the tab, the hall's button, the related module's button, the hall's title. */
  readonly icon: string;
  readonly enterIcon?: string;
  readonly mainIcon?: string;
  readonly mainTitle?: string;
  readonly btnName?: string;
}

/** A reward row of a table or of the server, with the columns that many kinds share. */
export interface NodeCfg extends Row {
  /** Rows of the client's tables name their activity, the server's records name a group. */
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
  /**
   * How often the row can be bought or claimed; its name depends on the kind. In rankings, `limit` is the value to
   * reach.
   */
  readonly limit?: number | readonly KVData[];
  readonly count?: number;
  readonly times?: number;
  readonly limitVip?: number;
  /** The value to reach. The name depends on the kind. */
  readonly value?: number;
  readonly diamondNumber?: number;
  readonly consume?: number;
  readonly reachDay?: number;
  readonly need?: number;
  readonly number?: number;
  readonly condition?: CostSource;
  /** The places of a ranking that get the reward: "4,10". */
  readonly score?: string;
}

/** An activity between servers. The times are texts with dates. */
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
  /** The title picture of the list of places: one for all groups, or one for each. */
  readonly rankTitle?: string;
}

/** A tab of the client's own in a hall. */
export interface FakeTab {
  readonly id: number;
  readonly icon: string;
  readonly moduleId: number;
  readonly activityType: ActivityKey;
  readonly sortId: number;
}

/** The player's progress in an activity. Each message has all of it. Kinds add their own members. */
export interface ActivityContent {
  /** The rows' states by id. The second track of a row has the negated id. */
  readonly states?: Readonly<Record<number, number>>;
  readonly counts?: Readonly<Record<number, number>>;
  /** In whole units of money. */
  readonly rechargeNum?: number;
  readonly consumeNum?: number;
  readonly finishDay?: number;
  readonly remainNum?: number;
  readonly myRankValue?: number;
  /** True when the server has ended the activity before its time. */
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
