import { Module } from '#core/jumps/modules';
import { lanTxt, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { ActivityBaseCtrl } from '#activity/ActivityBaseCtrl';
import { activityModel } from '#activity/ActivityModel';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { DataActivity } from '#activity/records/DataActivity';
import { linkModel } from '#core/jumps/LinkModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { GUILD_INFO_CHANGED, GUILD_LEFT, GUILD_MEMBERS_CHANGED } from '#module/guild/events';
import { answerGuildWar } from '#module/guildWar/guildWarAsks';

/** Posted on the controller when the times or the state of the wars have changed. */
export const WARS_CHANGED = 305;
/** From this time before the war, its own screen replaces the announcement. */
const LEAD_MS = 300_000;

/** Times of the next guild war, for the activities that announce it. All times are server times. */
export class KingFightPreShowCtrl extends ActivityBaseCtrl {
  declare static readonly ins: KingFightPreShowCtrl;
  private first = { start: 0, end: 0 };
  /** The wars after a merge, the earliest first. */
  private starts: readonly number[] = [];
  private isPlaying = false;

  override start(): void {
    for (const event of [GUILD_INFO_CHANGED, GUILD_MEMBERS_CHANGED, GUILD_LEFT])
      observer.on(event, this.checkTasks, this);
  }
  /** Some tasks before a war ask for a guild of a certain level or size. */
  private checkTasks(): void {
    for (const activity of activityModel.everything)
      if (activity.activityType === 'show') activityModel.recheck(activity);
  }

  n_4220({ firstStart, firstEnd }: Msg<4220>): void {
    this.first = { start: firstStart, end: firstEnd };
  }
  n_4223({ sysStartTime, playing }: Msg<4223>): void {
    this.starts = sysStartTime;
    this.isPlaying = playing === 1;
    this.post(WARS_CHANGED);
  }

  /** The index of the next war after a merge, or of the last war when all are over. */
  getOrder(): number {
    const next = this.starts.findIndex((time) => time > svrTmModel.serverTime);
    return next < 0 ? Math.max(0, this.starts.length - 1) : next;
  }
  get startTime(): number {
    return this.first.start > 0 ? this.first.start : (this.starts[this.getOrder()] ?? 0);
  }
  get endTime(): number {
    return this.first.end;
  }
  get isEnd(): boolean {
    const now = svrTmModel.serverTime;
    if (this.first.end > 0 && now >= this.first.end) return true;
    return this.starts.length > 0 && now > this.starts.at(-1)! && !this.isPlaying;
  }
  get isRunning(): boolean {
    const now = svrTmModel.serverTime;
    const { startTime, endTime } = this;
    if (startTime <= 0) return false;
    return this.isPlaying || (endTime > 0 && now >= startTime && now < endTime);
  }
  get isShowActivity(): boolean {
    return this.startTime > 0 && svrTmModel.serverTime < this.startTime - LEAD_MS;
  }
}
const { ins } = KingFightPreShowCtrl;
activityModel.startCtrl(ins);

/** The running announcement. Once its play is over, links lead to the war's own screen again. */
const preview = (): DataActivity | undefined => {
  const activity = activityModel.findVisibleDataByType('show', Module.activities);
  return activity?.inActiveTime ? activity : undefined;
};
answerGuildWar({
  preview: () => ({
    startTime: ins.startTime,
    isEnd: ins.isEnd,
    isShown: ins.isShowActivity && !!preview(),
    isRed: !!preview()?.isRed,
  }),
});
linkModel.jumps.add('activityKingFight', () => {
  const activity = preview();
  if (activity) ActivityUtils.linkToActivityByData(activity);
  else ui.showMsg(lanTxt.k_384);
});
