import { fill, lanTxt, loopMgr, netSender, observer, sendEach, StringUtil } from '#pub';
import type { RankEntry, StandardHolder } from '#protocol/rank';
import type { Answers, Msg } from '#protocol/wire';
import { msgModel } from '#common/notices/MsgModel';
import { BaseModel } from '#core/BaseModel';
import { levelName } from '#core/conditions/ConditionModel';
import { STATE_AGAIN } from '#core/events';
import { getLvstring } from '#core/player/levelText';
import { type Look, looks, type PlayerLook } from '#core/player/looks';
import { redMgr } from '#core/red/RedMgr';
import { config, type Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { svrTmModel } from '#core/time/SvrTmModel';
import { RANK_ARRIVED, STANDARDS_CHANGED } from './events.ts';

/** A ranking; its id is the rank type. */
export interface RankingRow extends Row {
  readonly name: string;
  /** The first key is the title of the player in the first place. */
  readonly title: readonly Pair[];
  /** The word before a ranked value, such as "power". */
  readonly valueName: string;
  /**
   * The ranking's position on the rank screen. A ranking without one is only shown by its own feature, unless no ranking
   * has one.
   */
  readonly uiSort?: number;
}
/** A standard of a ranking: once any player has reached it, all players can claim its reward. */
export interface StandardRow extends Row {
  /** The rank type whose value has to reach `condition`. */
  readonly type: number;
  readonly condition: number;
  readonly des: string;
  readonly reward: readonly Pair[];
}
declare module '#core/tables/config' {
  interface ConfigRows {
    rankingList: RankingRow;
    rankingReward: StandardRow;
  }
}

export interface Standard {
  readonly cfg: StandardRow;
  readonly info: StandardHolder | null;
  readonly hasGet: boolean;
}

export const RankType = {
  power: 1,
  level: 2,
  wing: 3,
  goddess: 4,
  stage: 5,
  nobility: 7,
  tower: 8,
  goddessTrial: 9,
  bounty: 11,
} as const;
/** Red dot of the standards whose rewards wait; its parameter is the rank type, none stands for all rankings. */
export const STANDARDS_RED = 2951;
/** How long the model waits for an answer before it asks for the same ranking again. */
const RETRY_MS = 3000;
/** The pause between a reconnection and the requests for lost rankings. */
const RECONNECT_PAUSE_MS = 1000;

/** Levels and peerages are shown by their names, all other values as numbers. */
export function rankValueText(type: number, value: number): string {
  if (type === RankType.level) return getLvstring(value);
  return (type === RankType.nobility && levelName('chop', value)) || String(value);
}

/** The rankings that have arrived, and the standards. */
export class RankModel extends BaseModel {
  /** The ranking that the rank screen shows. */
  curRankType: number = RankType.power;
  private readonly rankings = new Map<number, Answers['n_2903']>();
  private readonly askedAt = new Map<number, number>();
  private readonly unanswered = new Set<number>();
  private holders: readonly StandardHolder[] = [];
  private claimed: readonly number[] = [];

  constructor() {
    super();
    // After the pause, open screens have already repeated their own requests.
    observer.on(STATE_AGAIN, () => loopMgr.once(this.askAgain, this, RECONNECT_PAUSE_MS), this);
  }
  override bindRedCheck(): void {
    redMgr.bindCheck(STANDARDS_RED, [STANDARDS_CHANGED], this.hasReward, this);
  }
  /** Asks again for rankings whose request or answer was lost with the connection. */
  private askAgain(): void {
    sendEach([...this.unanswered], (type) => netSender.c_2902(type));
  }

  /**
   * Returns the ranking that the client has. If it is missing or old, asks for it: `RANK_ARRIVED` announces the new
   * one.
   */
  rankList(type: number): readonly RankEntry[] | undefined {
    const now = svrTmModel.serverTime;
    if (now >= this.refreshTime(type) && now >= (this.askedAt.get(type) ?? 0) + RETRY_MS) {
      this.askedAt.set(type, now);
      this.unanswered.add(type);
      netSender.c_2902(type);
    }
    const ranking = this.rankings.get(type);
    return ranking && (ranking.entries ?? []);
  }
  /** 0 for a player who isn't ranked. */
  myRank(type: number): number {
    return this.rankings.get(type)?.myRank ?? 0;
  }
  myValue(type: number): number {
    return this.rankings.get(type)?.myValue ?? 0;
  }
  refreshTime(type: number): number {
    return this.rankings.get(type)?.refreshTime ?? 0;
  }

  /** Fills `format` with the name of the value, {0}, and the value, {1}. */
  getRankValueDes(type: number, { rankValue }: Pick<RankEntry, 'rankValue'>, format: string): string {
    const isWord = type === RankType.level || type === RankType.nobility;
    const value = isWord ? rankValueText(type, rankValue) : StringUtil.getDigitString(rankValue, 2);
    return fill(format, fill(lanTxt.rankValueName, config.rankingList.get(type)?.valueName ?? ''), value)
      .markup;
  }
  /** The ranking whose first place gives this title. */
  getRankIndex(titleId: number): RankingRow | undefined {
    return config.rankingList.list.find(({ title }) => title[0]?.key === titleId);
  }
  getAvaterInfo(player: PlayerLook): Look {
    return looks.of(player, false, true);
  }

  standardsOf(type: number): Standard[] {
    return (config.rankingReward.getCfgListByProp('type', type) ?? []).map((cfg) => ({
      cfg,
      info: this.holders.find(({ id }) => id === cfg.id) ?? null,
      hasGet: this.claimed.includes(cfg.id),
    }));
  }

  /** Whether a standard has a reward for the player, in this ranking or in any. */
  hasReward(type?: number): boolean {
    return this.holders.some(
      ({ id }) => !this.claimed.includes(id) && (!type || config.rankingReward.get(id)?.type === type),
    );
  }

  n_2903(ranking: Msg<2903>): void {
    this.rankings.set(ranking.type, ranking);
    this.unanswered.delete(ranking.type);
    observer.post(RANK_ARRIVED, ranking.type);
  }
  n_2953({ holders, claimed }: Msg<2953>): void {
    this.holders = holders ?? [];
    this.claimed = claimed;
    observer.post(STANDARDS_CHANGED);
  }
  n_2954({ id, rewards }: Msg<2954>): void {
    this.claimed = [...this.claimed, id];
    msgModel.showModuleRwdTipsView(rewards);
    observer.post(STANDARDS_CHANGED);
  }
}

export const rankModel = new RankModel();
