import { callPlt, netSender, observer, request, sendEach } from '#pub';
import type { VideoRecord } from '#protocol/channelPush';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { CLIENT_READY, NEXT_DAY } from '#core/events';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { sendSurely } from '#core/util/sendSurely';
import { onChannel, Pid } from '#module/channel/ChannelModel';
import { REWARD_VIDEOS_CHANGED } from './events.ts';

export interface VideoRow extends Row {
  /** 1: a video with its own reward, 2: the additional reward for watching several videos. */
  readonly receiveType: 1 | 2;
  /** How often the video has to be watched, or for the additional reward how many videos. */
  readonly num: number;
  readonly reward: string;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    video: VideoRow;
  }
}
const Receive = { one: 1, total: 2 } as const;
export const VIDEO_RED = 415;

/** The videos. */
export const videoRows = (): readonly VideoRow[] =>
  config.video?.list.filter(({ receiveType }) => receiveType === Receive.one) ?? [];
/** The additional reward for watching several videos. */
export const totalRow = (): VideoRow | undefined =>
  config.video?.list.find(({ receiveType }) => receiveType === Receive.total);

/** Rewards for watching videos, which the native app plays. */
export class KrAdRewardModel extends BaseModel {
  /** How many different videos the player has watched. */
  daBiaoNum = 0;
  /** The video that is being played, or 0. */
  curPlayVideoCfgId = 0;
  private readonly records = new Map<number, VideoRecord>();
  /** For each reward that was claimed automatically, the number of views at that time. */
  private readonly claimedAt = new Map<number, number>();

  constructor() {
    super();
    for (const event of [CLIENT_READY, NEXT_DAY]) observer.on(event, () => netSender.c_11800(), this);
  }

  override bindRedCheck(): void {
    redMgr.bindCheck(VIDEO_RED, [REWARD_VIDEOS_CHANGED], this.checkKrRewardVideoRed, this);
  }

  getRewardInfo(id: number): VideoRecord | undefined {
    return this.records.get(id);
  }
  isClaimed(id: number): boolean {
    return (this.getRewardInfo(id)?.takeCount ?? 0) > 0;
  }
  /** The current video has been watched to its end. */
  videoSeen(): void {
    const id = this.curPlayVideoCfgId;
    this.curPlayVideoCfgId = 0;
    if (id) sendSurely(() => netSender.c_11803(id));
  }
  claim(id: number): void {
    request(11801).c_11802(id);
  }

  /** Whether the reward of a row can be claimed, or without an id that of any row. */
  checkKrRewardVideoRed(id?: number): boolean {
    if (!callPlt('getIsOpenKrRewardVideo')) return false;
    if (id) return this.isDue(this.getRewardInfo(id));
    const total = totalRow();
    if (total && !this.isClaimed(total.id) && total.num <= this.daBiaoNum) return true;
    return videoRows().some((row) => row.id > 0 && this.isDue(this.getRewardInfo(row.id)));
  }
  private isDue(record: VideoRecord | undefined): boolean {
    const row = record && config.video?.get(record.id);
    return !!row && record.takeCount <= 0 && record.lookCount >= row.num;
  }

  n_11801({ reward }: Msg<11801>): void {
    const records = reward ?? [];
    for (const record of records) this.records.set(record.id, record);
    this.daBiaoNum = records.filter(({ id }) => config.video?.get(id)?.receiveType === Receive.one).length;
    this.claimDue(records);
    observer.post(REWARD_VIDEOS_CHANGED);
  }

  /**
   * Claims the available rewards automatically. The answer to a claim contains all records again, so a reward that the
   * server refuses is not claimed a second time. The player can still claim it.
   */
  private claimDue(records: readonly VideoRecord[]): void {
    const due = records.filter((record) => {
      if (this.isDue(record)) return this.claimedAt.get(record.id) !== record.lookCount;
      this.claimedAt.delete(record.id);
      const row = config.video?.get(record.id);
      if (row) console.log(record.lookCount < row.num ? '观看次数不足' : '已领取奖励，不能重复领取');
      return false;
    });
    for (const { id, lookCount } of due) this.claimedAt.set(id, lookCount);
    sendEach(due, ({ id }) => netSender.c_11802(id));
  }
}

export const krAdRewardModel = onChannel({ pid: Pid.korea, extra: true }, () => new KrAdRewardModel());
