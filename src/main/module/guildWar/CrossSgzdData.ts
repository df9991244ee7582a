import { netSender, observer } from '#pub';
import type { CrossWarFinalist, CrossWarGuild, CrossWarState, GuildLiveness } from '#protocol/crossWar';
import {
  CROSS_WAR_STAGE_CHANGED,
  CROSS_WAR_STATE_ARRIVED,
  FINALISTS_ARRIVED,
  LIVENESS_ARRIVED,
  PRELIMINARY_ARRIVED,
  PRELIMINARY_ENDED,
  STAKE_CHANGED,
} from './events.ts';

/** Of the season between servers: the finalists are known and stakes are open; the final is fought. */
export const CrossWarStage = { stakes: 2, final: 3 } as const;

/** The war between servers: whether it takes the place of the local one, and how its season stands. */
export class CrossSgzdData {
  crsSgzdEnabled = false;
  /** One of `CrossWarStage`; below them the preliminary. */
  status = 0;
  /** Above 0 once the season's final is over. */
  crossSgIsEnd = 0;
  /** Such a war has been fought, and its titles take the place of the local ones. */
  crossSgHasFinish = false;
  /** 0 until the player has seen the introduction. */
  firstCrossShow = 0;
  myStakeinfo: { readonly familyId: number } | null = null;
  familys: readonly CrossWarFinalist[] = [];
  /** When its title and fashion expire; nothing until that is known. */
  rewardEndTime: number | undefined;
  /** Buffs are bought without a question until the next login. */
  buffLogin = false;
  private match = { state: 0, time: 0 };
  private inMatch = false;

  /** 1 while a match runs, 0 between two, and when that ends. */
  getMatchTimeState(): { readonly state: number; readonly time: number } {
    return this.match;
  }
  /** The player's guild takes part in the match that runs. */
  checkInMatch(): boolean {
    return this.inMatch;
  }
  get waitsForStake(): boolean {
    return this.status === CrossWarStage.stakes && !this.myStakeinfo;
  }
  /** Asks for the state; its answer is `CROSS_WAR_STATE_ARRIVED`. */
  onLimitChange(): void {
    netSender.c_13015();
  }

  updateFamilyActiveRank(ranks: readonly GuildLiveness[] | null): void {
    observer.post(LIVENESS_ARRIVED, ranks ?? []);
  }
  updateMyStakeInfo(familyId: number, isNew: boolean): void {
    this.myStakeinfo = familyId ? { familyId } : null;
    observer.post(STAKE_CHANGED, isNew);
  }
  updateState(status: number): void {
    const preliminaryEnds = this.status < CrossWarStage.stakes && status >= CrossWarStage.stakes;
    this.status = status;
    observer.post(CROSS_WAR_STAGE_CHANGED);
    if (preliminaryEnds) observer.post(PRELIMINARY_ENDED);
  }
  updatePreThreeRank(guilds: readonly CrossWarGuild[] | null): void {
    observer.post(PRELIMINARY_ARRIVED, guilds ?? []);
  }
  updateCompeteFamilys(guilds: readonly CrossWarFinalist[] | null): void {
    this.familys = guilds ?? [];
    observer.post(FINALISTS_ARRIVED, this.familys);
  }
  updateStateInfo(info: CrossWarState | null): void {
    if (!info) return;
    this.crsSgzdEnabled = !!info.enabled;
    this.crossSgIsEnd = info.isEnd;
    this.crossSgHasFinish = !!info.hasFinish;
    this.firstCrossShow = info.firstShow;
    this.rewardEndTime = info.rewardEndTime;
    this.match = { state: info.matchState, time: info.matchTime };
    this.inMatch = !!info.inMatch;
    observer.post(CROSS_WAR_STATE_ARRIVED);
  }
}
