import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import { loopMgr, observer, request } from '#pub';
import type { LadderClaim, LadderRankEntry, LadderRecord } from '#protocol/pvp';
import type { Msg } from '#protocol/wire';
import { fightModel } from '#battle/FightModel';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED } from '#core/events';
import { Play } from '#core/play/playTypes';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import type { StarChange } from '#battle/result/division';
import { LADDER_CHANGED, LADDER_MATCHED } from './events.ts';
import { type LadderRow, PvpRed } from './tables.ts';

/** How long a loss after an early exit waits with its result: leaving the play closes all popups first. */
const EXIT_DELAY_MS = 500;

export interface DivisionReward {
  readonly cfg: LadderRow;
  readonly stage: number;
  readonly rwds: string;
}

/** The arena: the player's division and stars, his fights, and its rewards. */
export class LadderModel extends BaseModel {
  /** The player's record. Its `stage` counts down, as screens show it. */
  myInfo: LadderRecord | undefined;
  /** Whether the player has left his last fight before its end. */
  isHalfWay = false;
  /** How many fights are left today. */
  count = 0;
  /** How many more the player may buy. */
  buysLeft = 0;
  resetTime = 0;
  isDouble = false;
  ranks: readonly LadderRankEntry[] = [];
  private ownRank: LadderRankEntry | undefined;
  private claims: readonly LadderClaim[] = [];
  private closed = false;

  override bindRedCheck(): void {
    redMgr.bindCheck(
      PvpRed.arena,
      [LADDER_CHANGED, CONDITIONS_CHANGED],
      () => ModuleOpenUtil.checkModuleOpenById(Module.arena) && (this.isReady || this.hasReward),
    );
    redMgr.bindCheck(PvpRed.hub, [PvpRed.arena, PvpRed.encounter]);
  }

  get isReady(): boolean {
    return !this.closed && this.count > 0;
  }
  checkLadderCloseState(): boolean {
    return this.closed;
  }
  getMyRankInfo(): LadderRankEntry | undefined {
    return this.ownRank;
  }
  /**
   * Turns the server's stage, which counts up, into the shown one, which counts down: 1 is the highest of a division.
   */
  transStage(dan: number, stage: number): number {
    const row = config.ladder.get(dan);
    // A table that doesn't say how many stages there are still names those that have a reward.
    const stages = row?.stages ?? Math.max(...(row?.rewardID ?? []).map(({ key }) => key));
    return Math.max(1, stages - stage + 1);
  }
  startFight(): void {
    request(1206).c_3306();
  }

  // ---- rewards ----

  getDWRwdState(dan: number, stage: number): number {
    if (this.claims.some((claim) => claim.dan === dan && claim.stage === stage)) return RewardState.claimed;
    const own = this.myInfo;
    const isReached = !!own && (own.dan > dan || (own.dan === dan && own.stage <= stage));
    return isReached ? RewardState.ready : RewardState.unmet;
  }
  divisionRewards(): DivisionReward[] {
    return config.ladder.list.flatMap((cfg) =>
      (cfg.rewardID ?? []).map(({ key }, i) => ({ cfg, stage: key, rwds: cfg.reward?.[i] ?? '' })),
    );
  }
  get hasReward(): boolean {
    return this.divisionRewards().some(
      ({ cfg, stage }) => this.getDWRwdState(cfg.id, stage) === RewardState.ready,
    );
  }

  // ---- messages ----

  private shown(record: LadderRecord | null): LadderRecord | undefined {
    return record ? { ...record, stage: this.transStage(record.dan, record.stage) } : undefined;
  }

  n_3301({ myInfo, count, buysLeft, resetTime, dbl, closed, claims }: Msg<3301>): void {
    this.count = count;
    this.buysLeft = buysLeft;
    this.resetTime = resetTime;
    this.isDouble = !!dbl;
    this.closed = !!closed;
    this.claims = claims ?? [];
    this.myInfo = this.shown(myInfo);
    observer.post(LADDER_CHANGED);
  }
  n_3303(match: Msg<3303>): void {
    observer.post(LADDER_MATCHED, match);
  }
  n_3318({ ranks, own }: Msg<3318>): void {
    this.ranks = ranks ?? [];
    this.ownRank = own ?? undefined;
    observer.post(LADDER_CHANGED);
  }

  n_3311({ win, skip, dbl, addStar, rewards, myInfo }: Msg<3311>): void {
    const now = this.shown(myInfo) ?? this.myInfo;
    const old = this.myInfo ?? now;
    const isSkip = skip === 1;
    const changeStar: StarChange | undefined = old &&
      now && {
        oldD: old.dan,
        oldS: old.stage,
        oldX: old.star,
        newD: now.dan,
        newS: now.stage,
        newX: now.star,
        skip: isSkip,
      };
    const show = (): void => {
      this.myInfo = now;
      observer.post(LADDER_CHANGED);
      const data = { star: addStar, changeStar, isDouble: dbl };
      void fightModel.showResult(win === 1, { rewards: rewards ?? [], playsType: Play.arena, data, isSkip });
    };
    const waits = win !== 1 && this.isHalfWay;
    this.isHalfWay = false;
    if (waits) loopMgr.once(show, this, EXIT_DELAY_MS, false);
    else show();
  }
}

export const ladderModel = new LadderModel();
