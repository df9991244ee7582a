import type { Pair } from '#core/tables/config';
import { type TokenRow, type TokenTaskRow } from './tables.ts';

/** What the records ask of their season. */
export interface Season {
  readonly currLevel: number;
  readonly hasUpgrade: boolean;
}

const [OPEN, READY, CLAIMED] = [0, 1, 2];

/** One reward of a level. */
export interface TokenReward {
  readonly parent: TypeToken;
  /** 0 free, 1 with the card. */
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
  /** Diamonds. */
  readonly costNum: number;
  freeState = OPEN;
  paidState = OPEN;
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
    this.costNum = Number(cfg.cost[0]?.value ?? 0);
  }

  get normalState(): number {
    if (this.freeState === CLAIMED) return CLAIMED;
    return this.isReached ? READY : OPEN;
  }
  get specialState(): number {
    if (this.paidState === CLAIMED) return CLAIMED;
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
    return (this.cells ??= [of(0, this.reward0), of(1, this.reward1)]);
  }
}

export const rewardState = ({ parent, type }: TokenReward): number =>
  type === 0 ? parent.normalState : parent.specialState;

/** More than any task's place among those of its state. */
const GROUP = 1_000_000;
/** What can be claimed comes first, what is claimed last. */
const GROUPS: Readonly<Record<number, number>> = { [READY]: 0, [OPEN]: 1, [CLAIMED]: 2 };

export class DataTokenTask {
  readonly id: number;
  readonly type: number;
  readonly targetValue: number;
  readonly sortId: number;
  /** The reward needs no card. */
  readonly isNormal: boolean;
  readonly linkId: number;
  currValue = 0;
  /** The state that the server has told. */
  storedState = OPEN;

  constructor(
    readonly cfg: TokenTaskRow,
    private readonly season: Season,
  ) {
    this.id = cfg.id;
    this.type = cfg.type;
    this.targetValue = cfg.number;
    this.sortId = cfg.sort;
    this.isNormal = cfg.taskTag === 1;
    this.linkId = cfg.moduleID ?? 0;
  }

  get state(): number {
    const waits = this.storedState === READY && !this.isNormal && !this.season.hasUpgrade;
    return waits ? OPEN : this.storedState;
  }
  get rankIndex(): number {
    return this.sortId + (GROUPS[this.state] ?? 0) * GROUP;
  }
}
