/*
 * Joins the rows of the tables with what the player has reached. Records keep what the server has
 * sent and hold a reference to the season; their states are worked out at each reading. A new
 * level or a bought card therefore shows at once, without the records being rebuilt.
 */
import { RewardState } from '#core/items/rewardState';
import type { Pair } from '#core/tables/config';
import { type TokenRow, type TokenTaskRow } from './tables.ts';

/** The part of the model that levels and tasks need. */
export interface Season {
  readonly currLevel: number;
  readonly hasUpgrade: boolean;
}

const { unmet: OPEN, ready: READY, claimed: CLAIMED } = RewardState;

export interface TokenReward {
  readonly parent: TypeToken;
  /** 0 for a free reward, 1 for one that needs the card. */
  readonly type: 0 | 1;
  readonly reward: Pair;
}

export class TypeToken {
  readonly id: number;
  readonly level: number;
  readonly needExp: number;
  readonly showTag: boolean;
  readonly reward0: readonly Pair[];
  readonly reward1: readonly Pair[];
  /** The price in diamonds. */
  readonly costNum: number;
  /**
   * The getters look only for CLAIMED here. Whether a reward is ready follows from level and card,
   * not from this value.
   */
  freeState: number = OPEN;
  paidState: number = OPEN;
  private cells: readonly [readonly TokenReward[], readonly TokenReward[]] | null = null;

  constructor(
    readonly cfg: TokenRow,
    private readonly season: Season,
  ) {
    this.id = cfg.id;
    this.level = cfg.level;
    this.needExp = cfg.exp;
    this.showTag = cfg.Preview === 1;
    this.reward0 = cfg.reward;
    this.reward1 = cfg.reward1;
    // A level without a price costs 0. Only the first entry of the cost is used.
    this.costNum = Number(cfg.cost[0]?.value ?? 0);
  }

  get normalState(): number {
    if (this.freeState === CLAIMED) return CLAIMED;
    return this.isReached ? READY : OPEN;
  }
  get specialState(): number {
    if (this.paidState === CLAIMED) return CLAIMED;
    // Both conditions are needed: at level 2 without a card, level 2 is READY on the free side and
    // OPEN here.
    return this.isReached && this.season.hasUpgrade ? READY : OPEN;
  }
  private get isReached(): boolean {
    return this.season.currLevel >= this.level;
  }

  get showReward0(): readonly TokenReward[] {
    return this.rewards[0];
  }
  get showReward1(): readonly TokenReward[] {
    return this.rewards[1];
  }
  private get rewards(): readonly [readonly TokenReward[], readonly TokenReward[]] {
    const of = (type: 0 | 1, rewards: readonly Pair[]) =>
      rewards.map((reward): TokenReward => ({ parent: this, type, reward }));
    // Built at the first reading and kept, so later readings get the same objects. Their state
    // isn't stored in them but asked of the parent.
    return (this.cells ??= [of(0, this.reward0), of(1, this.reward1)]);
  }
}

export const rewardState = ({ parent, type }: TokenReward): number =>
  type === 0 ? parent.normalState : parent.specialState;

/** More than any `sortId`. */
const MOST_TASKS = 1_000_000;
/** By state: tasks that can be claimed come first, claimed tasks last. */
const ORDER: Readonly<Record<number, number>> = { [READY]: 0, [OPEN]: 1, [CLAIMED]: 2 };

export class DataTokenTask {
  readonly id: number;
  readonly type: number;
  readonly targetValue: number;
  readonly sortId: number;
  /** False if the reward needs the card. */
  readonly isNormal: boolean;
  readonly linkId: number;
  currValue = 0;
  /** The state that the server has sent. */
  storedState: number = OPEN;

  constructor(
    readonly cfg: TokenTaskRow,
    private readonly season: Season,
  ) {
    this.id = cfg.id;
    this.type = cfg.type;
    this.targetValue = cfg.number;
    this.sortId = cfg.sort;
    this.isNormal = cfg.taskTag === 1;
    // 0 means that the task leads nowhere.
    this.linkId = cfg.moduleID ?? 0;
  }

  get state(): number {
    // A finished card task passes for open until the card is there. storedState stays READY, so
    // buying the card is enough to make it claimable.
    const needsCard = this.storedState === READY && !this.isNormal && !this.season.hasUpgrade;
    return needsCard ? OPEN : this.storedState;
  }
  get rankIndex(): number {
    // A ready task with sort 4 gets 4, an open one with sort 2 gets 1000002, a claimed one with
    // sort 1 gets 2000001. An unknown state ranks with the ready ones.
    return this.sortId + (ORDER[this.state] ?? 0) * MOST_TASKS;
  }
}
