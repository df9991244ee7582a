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

/** Stages of the cross-server season: players stake on the finalists; the final is fought. */
export const CrossWarStage = { stakes: 2, final: 3 } as const;

/** The cross-server war: whether it replaces the local war at present, and the state of its season. */
export class CrossSgzdData {
  crsSgzdEnabled = false;
  /** One of `CrossWarStage`; lower values mean the preliminary. */
  status = 0;
  /** Above 0 once the season's final is over. */
  crossSgIsEnd = 0;
  /** Whether a cross-server war has been fought. Its titles replace the local ones from then on. */
  crossSgHasFinish = false;
  /** 0 until the player has seen the introduction. */
  firstCrossShow = 0;
  myStakeinfo: { readonly familyId: number } | null = null;
  familys: readonly CrossWarFinalist[] = [];
  /** When the winners' title and fashion expire; `undefined` until the server has answered. */
  rewardEndTime: number | undefined;
  /** Whether buffs are bought without a question until the next login. */
  buffLogin = false;
  private match = { state: 0, time: 0 };
  private inMatch = false;

  /** `state` is 1 while a match runs and 0 between matches; `time` is when that changes. */
  getMatchTimeState(): { readonly state: number; readonly time: number } {
    return this.match;
  }
  /** Whether the player's guild takes part in the running match. */
  checkInMatch(): boolean {
    return this.inMatch;
  }
  get waitsForStake(): boolean {
    return this.status === CrossWarStage.stakes && !this.myStakeinfo;
  }
  /** Asks the server for the state, which `CROSS_WAR_STATE_ARRIVED` announces. */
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
