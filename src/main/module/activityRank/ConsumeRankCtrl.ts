import { lanTxt, netSender, observer, request } from '#pub';
import type { ShownPlayer } from '#protocol/activityRank';
import type { Msg } from '#protocol/wire';
import { ActivityBaseCtrl } from '#activity/ActivityBaseCtrl';
import { activityModel } from '#activity/ActivityModel';
import { seat, withoutGaps } from '#activity/records/ranks';
import type { DataConsumeRank } from './rankRecords.ts';

/** Posted on the controller with the id of an activity whose ranking has changed. */
export const RANK_CHANGED = 284;
/** The leader of a ranking or his value has changed. */
export const LEADER_CHANGED = 283;

export class ConsumeRankCtrl extends ActivityBaseCtrl {
  declare static readonly ins: ConsumeRankCtrl;
  private readonly leaders = new Map<number, Msg<5864>>();
  /** Rankings that have changed since the last request. */
  private readonly stale = new Set<number>();

  n_5861({ id, rankInfo }: Msg<5861>): void {
    const activity = activityModel.getActivityData<DataConsumeRank>(id);
    if (!activity) return;
    seat(
      activity.rankList,
      withoutGaps(rankInfo).map(({ name, rankValue, ...rest }) => ({
        ...rest,
        playerName: name,
        value: rankValue,
      })),
    );
    this.post(RANK_CHANGED, id);
  }
  n_5863({ id }: Msg<5863>): void {
    this.stale.add(id);
    this.post(RANK_CHANGED, id);
  }
  n_5864(message: Msg<5864>): void {
    this.leaders.set(message.id, message);
    observer.post(LEADER_CHANGED);
  }

  /** Requests a ranking when its panel opens. */
  ask(id: number): void {
    this.stale.delete(id);
    netSender.c_5860(id);
  }
  /** Requests a ranking again if it has changed, for an open panel. Sends no second request before the answer. */
  askIfStale(id: number): void {
    if (this.stale.delete(id) && !request(5861).c_5860(id)) this.stale.add(id);
  }

  get currentRankVo(): DataConsumeRank | undefined {
    return activityModel.findVisibleDataByType('ConsumeRank');
  }
  get rankActivityId(): number {
    return this.currentRankVo?.id ?? 0;
  }
  getCurrentFirst(activityId: number): Msg<5864> | undefined {
    return this.leaders.get(activityId);
  }
  get kingName(): string {
    const { name = '', value = 0 } = this.getCurrentFirst(this.rankActivityId) ?? {};
    const least = Number(this.currentRankVo?.children[0]?.cfg.limit);
    return name && value >= least ? name : lanTxt.k_484;
  }
  get desc(): string | undefined {
    return this.currentRankVo?.children[0]?.cfg.desc;
  }
  get playerInfo(): ShownPlayer | null | undefined {
    return this.getCurrentFirst(this.rankActivityId)?.playerInfo;
  }
}

activityModel.startCtrl(ConsumeRankCtrl.ins);
