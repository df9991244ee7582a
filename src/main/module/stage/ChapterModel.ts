/*
 * Holds the stages and chapters whose rewards were claimed, as the server reports them, together
 * with the ranking. Whether a reward is unmet, ready or claimed is not stored: it is derived on
 * request from these lists and `portModel.wavePass`. The message handlers first update the lists
 * and then post an event, so that views and red dot checks which listen read the new state.
 */
import { RewardState } from '#core/items/rewardState';
import type { Point } from '#engine';
import { observer } from '#pub';
import type { Msg } from '#protocol/wire';
import type { PortRankInfo } from '#protocol/stage';
import { BaseModel } from '#core/BaseModel';
import { ItemFlyTo } from '#core/effect/ItemFlyTo';
import { CONDITIONS_CHANGED, STAGE_PROGRESS } from '#core/events';
import type { GridKey } from '#core/items/gridSource';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { CHRONICLE_CHANGED } from '#module/chronicle/events';
import { canActivateChronicle } from './chronicleLink.ts';
import { STAGE_RED } from './events.ts';
import { portModel } from './PortModel.ts';
import type { ChapterRow } from './tables.ts';

/** A reward of a stage or a chapter was claimed. */
export const STAGE_REWARDS_CHANGED = 'stage.rewardsChanged';
export const STAGE_RANKS_ARRIVED = 'stage.ranksArrived';

/** What passing the stage `end` gives. */
export interface PassReward {
  readonly end: number;
  readonly rwds: string;
  readonly status: number;
}

/**
 * A claim outranks progress. With 20 stages passed, an unclaimed reward for stage 20 is ready and
 * one for stage 21 is unmet.
 */
const stateOf = (claimed: boolean, stage: number): number =>
  claimed ? RewardState.claimed : portModel.wavePass >= stage ? RewardState.ready : RewardState.unmet;

/** The rewards for passed stages and finished chapters, and who has come furthest. */
export class ChapterModel extends BaseModel {
  /** The rewards that are being claimed, and where they were tapped: they fly to the bag from there. */
  startPoints: { readonly item: GridKey; readonly pos: Point }[] = [];
  /** `undefined` until the server has answered. */
  ranks: readonly PortRankInfo[] | undefined;
  myRank = 0;
  private stages: readonly number[] = [];
  private chapters: readonly number[] = [];

  override bindRedCheck(): void {
    const events = [STAGE_PROGRESS, STAGE_REWARDS_CHANGED];
    redMgr.bindCheck(STAGE_RED.pass, events, () => this.hasPassReward);
    redMgr.bindCheck(STAGE_RED.chapter, events, () => !!this.readyChapter);
    redMgr.bindCheck(
      STAGE_RED.chronicle,
      [STAGE_PROGRESS, CHRONICLE_CHANGED, CONDITIONS_CHANGED],
      canActivateChronicle,
    );
    // Bound to the three other dots instead of game events, so it follows whatever they show.
    redMgr.bindCheck(STAGE_RED.any, [STAGE_RED.pass, STAGE_RED.chapter, STAGE_RED.chronicle]);
  }

  /**
   * Replaces both lists with the full state, whereas 1219 and 1214 each add a single claim to
   * them.
   */
  n_1210({ stages, chapters }: Msg<1210>): void {
    this.stages = stages;
    this.chapters = chapters;
    observer.post(STAGE_REWARDS_CHANGED);
  }
  n_1219({ end }: Msg<1219>): void {
    this.stages = [...this.stages, end];
    // `splice(0)` uses up the starting points, so a later answer cannot play the same flight
    // again. If none were noted, nothing flies, but the claim still counts.
    for (const { item, pos } of this.startPoints.splice(0)) ItemFlyTo.play([item], pos);
    observer.post(STAGE_REWARDS_CHANGED);
  }
  n_1214({ chapterId, rewards }: Msg<1214>): void {
    this.chapters = [...this.chapters, chapterId];
    ItemFlyTo.play(rewards ?? []);
    observer.post(STAGE_REWARDS_CHANGED);
  }
  n_1216({ ranks, myRank }: Msg<1216>): void {
    // A missing list becomes an empty one. This keeps "nobody is ranked" apart from `undefined`,
    // which means no answer yet, and the views show their empty text for the former alone.
    this.ranks = ranks ?? [];
    this.myRank = myRank;
    observer.post(STAGE_RANKS_ARRIVED);
  }

  get passRewards(): PassReward[] {
    return (config.portPassReward?.list ?? []).map(({ id, rwds }) => ({
      end: id,
      rwds,
      status: stateOf(this.stages.includes(id), id),
    }));
  }
  get hasPassReward(): boolean {
    return this.passRewards.some(({ status }) => status === RewardState.ready);
  }
  /** The reward that the player works towards. */
  get curPort(): PassReward | undefined {
    // Takes the first unmet entry, so it relies on the table running from low to high stages. With
    // rewards at 10, 20 and 30 and 20 stages passed, it is the one for 30, even if the one for 20
    // is still unclaimed. It is `undefined` once no reward is unmet.
    return this.passRewards.find(({ status }) => status === RewardState.unmet);
  }

  chapterState({ id, chapter }: ChapterRow): number {
    // `chapter` holds the first and last stage, so the reward becomes ready when the last one is
    // passed.
    return stateOf(this.chapters.includes(id), chapter[1]);
  }
  /** The latest chapter whose reward waits. */
  get readyChapter(): ChapterRow | undefined {
    // Searches from the end, so with chapters 3 and 5 both waiting it returns 5.
    return config.chapter?.list.findLast((row) => this.chapterState(row) === RewardState.ready);
  }
}

export const chapterModel = new ChapterModel();
