import { guard } from '#engine';
import { lanTxt, netSender, observer } from '#pub';
import type { CrossRankInfo } from '#protocol/activityRank';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import type { CostSource } from '#core/items/costs';
import { config } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { HALL_TABS_CHANGED } from './events.ts';
import type { ActivityPanelClass } from './ActivityBasePanel.ts';
import { ActivityChecker } from './ActivityChecker.ts';
import { DataActivity } from './records/DataActivity.ts';
import type { CrossActivityRow } from './records/rows.ts';

/** A range of places in a ranking between servers, or an extra reward on these places for reaching a value. */
export interface CrossRankRow extends Row {
  readonly activityGroup: number;
  readonly kind: number;
  /** First and last place: "[4,10]". */
  readonly score: string;
  readonly limit: number;
  /** The description of the row, with {0} for the limit. */
  readonly desc: string;
  readonly rankReward: CostSource;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    crossActRank: CrossRankRow;
  }
}
export const CrossRankKind = { band: 0, extra: 1 } as const;
export type Places = readonly [first: number, last: number];

/** A ranking between servers has changed. Posted on the model, with the type of its activity. */
export const CROSS_RANK_CHANGED = 'activity.crossRank';

/** The activities between servers. Their types are numbers, under which their panels are registered. */
export class CrossActModel extends BaseModel {
  activities: readonly DataActivity[] = [];
  private rows: readonly CrossActivityRow[] = [];
  private readonly ranks = new Map<number, Msg<5867>>();

  n_5865({ activities }: Msg<5865>): void {
    const parse = (json: string) => JSON.parse(json) as CrossActivityRow;
    // A broken text must not keep the others away.
    this.setActivities(activities.flatMap((json) => guard(parse, null, [json], 'cross activity') ?? []));
  }
  n_5867(message: Msg<5867>): void {
    this.ranks.set(message.actType, message);
    this.post(CROSS_RANK_CHANGED, message.actType);
  }

  setActivities(rows: readonly CrossActivityRow[]): void {
    this.rows = rows;
    this.activities = rows.map((row) => DataActivity.createDataByCrossActivity(row));
    observer.post(HALL_TABS_CHANGED);
  }

  getActivityListByModuleId(moduleId: number): DataActivity[] {
    return this.activities.filter((activity) => activity.moduleId === moduleId && activity.visible);
  }
  /** A hall may have its own panel for a type. */
  getCrossActViewByType(type: number, moduleId = 0): ActivityPanelClass | undefined {
    return ActivityChecker.getPanelDefineByKey(String(type), moduleId);
  }

  // ---- rankings ----

  /** By type: how the value of a ranked player is written. */
  get actTips(): Readonly<Record<number, string>> {
    const { crossActSpent, crossActRecharged, crossActPoints, crossActSpins } = lanTxt;
    return { 1: crossActSpent, 2: crossActRecharged, 3: crossActPoints, 4: crossActSpins, 5: '{0}' };
  }
  getCrossActInfoByType(actType: number): { actType: number; actCfg: CrossActivityRow } | undefined {
    const actCfg = this.rows.find((row) => row.activityType === actType);
    return actCfg && { actType, actCfg };
  }
  /** The rows of a kind in a group. `places` selects those of one range. */
  getCrossActCostRankExCfgs(activityGroup: number, kind: number, places?: Places): CrossRankRow[] {
    const rows = config.crossActRank?.list.filter(
      (row) => row.activityGroup === activityGroup && row.kind === kind,
    );
    return (rows ?? []).filter(
      ({ score }) => !places || String(this.switchJsonArray(score)) === String(places),
    );
  }
  switchJsonArray(text: string): Places {
    const [first = 0, last = first] = (text.match(/\d+/g) ?? []).map(Number);
    return [first, last];
  }

  /** Two rankings of a type can run at once. The model keeps the one that was requested last. */
  askRank(activityId: number): void {
    netSender.c_5866(activityId);
  }
  getRankPlayInfo(place: number, actType: number): CrossRankInfo | undefined {
    return this.ranks.get(actType)?.places?.find(({ rank }) => rank === place);
  }
  getMyRankPlayInfo(actType: number): { readonly rank: number; readonly value: number } | undefined {
    return this.ranks.get(actType);
  }
}

export const crossActModel = new CrossActModel();
