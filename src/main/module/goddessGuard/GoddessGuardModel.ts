/*
 * Keeps the state of one run of the goddess guard play and tells the views when it changes. Each
 * `n_` method takes the server message of that number, stores its values and only then posts
 * events, so listeners can read the new state from the model. Changes of blessings are posted
 * through the global `observer`, the others through the model itself.
 */
import { RewardState } from '#core/items/rewardState';
import { observer } from '#pub';
import type { GuardBlessing, GuardHurt, GuardRank } from '#protocol/goddessGuard';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { firstCost } from '#core/items/costs';
import { common, commonNum, config, type Pair } from '#core/tables/config';
import {
  BLESSING_OFFERED,
  BLESSINGS_CHANGED,
  BOSS_CHANGED,
  EXTRA_GIVEN,
  GOAL_CHANGED,
  GODDESS_CHANGED,
  GUARD_ENDED,
  HURTS_CHANGED,
  OWN_HURT_CHANGED,
  PHASE_CHANGED,
  RANKS_CHANGED,
  REWARD_CLAIMED,
  SCORE_CHANGED,
} from './events.ts';
import { GoddessFieldType, type GoddessRewardRow, GuardCommon } from './tables.ts';

export type GoddessLife = Pick<Msg<4806>, 'maxHP' | 'remainHP' | 'monsterNum'>;
/** The state of one run, as it is at the beginning. */
const fresh = () => ({
  state: GoddessFieldType.Ready as number,
  wave: 0,
  nextWaveTime: 0,
  /** When the play ends. */
  endTime: 0,
  bossId: 0,
  monsterId: 0,
  bossMaxHp: 0,
  bossCurrHp: 0,
  myHurt: 0,
  hurtList: [] as readonly GuardHurt[],
  ranks: [] as readonly GuardRank[],
  score: 0,
  receivedIds: [] as readonly number[],
  blessings: [] as readonly GuardBlessing[],
  /** The goddess's hit points; `null` until they have arrived. */
  goddess: null as GoddessLife | null,
});

/**
 * Gives the class the types of the fields in `fresh`, which are set by `Object.assign` and not
 * declared in the class.
 */
export interface GoddessGuardModel extends ReturnType<typeof fresh> {}
/** The play in which the players defend a goddess against waves of attackers. */
// oxlint-disable-next-line typescript/no-unsafe-declaration-merging
export class GoddessGuardModel extends BaseModel {
  /** Whether the player has chosen to pay for each revival automatically. */
  autoRelive = false;

  constructor() {
    super();
    this.reset();
  }
  /**
   * `autoRelive` is not part of `fresh`, so the player's choice outlives a reset.
   */
  reset(): void {
    Object.assign(this, fresh());
  }

  // ---- revival, blessings and score rewards ----

  get reliveTime(): number {
    return commonNum(GuardCommon.reliveWait);
  }
  getReliveCost(): Pair | undefined {
    return firstCost(common(GuardCommon.reliveCost));
  }
  getBuffList(): readonly GuardBlessing[] {
    return this.blessings;
  }
  /** The first score whose reward was not claimed yet. */
  get myProgress(): GoddessRewardRow | undefined {
    // Goes by the order of the table, whether or not the score is reached; `undefined` once all
    // rewards are claimed.
    return config.goddessReward.list.find(({ id }) => !this.receivedIds.includes(id));
  }
  getRewardState({ id, score }: GoddessRewardRow): number {
    // Claimed comes first, because a claimed reward also has its score reached. For a row with
    // score 100, a score of 99 is unmet and 100 is ready.
    if (this.receivedIds.includes(id)) return RewardState.claimed;
    return this.score >= score ? RewardState.ready : RewardState.unmet;
  }

  // ---- messages ----

  n_4801({ endTime, score, claimed, blessings }: Msg<4801>): void {
    Object.assign(this, { endTime, score, receivedIds: claimed, blessings: blessings ?? [] });
    this.post(PHASE_CHANGED);
    this.post(SCORE_CHANGED);
    observer.post(BLESSINGS_CHANGED);
  }
  n_4802({ state, wave, endTime }: Msg<4802>): void {
    // The `endTime` of this message belongs to the wave. It is stored as `nextWaveTime`, so the
    // end of the whole play from message 4801 is kept.
    Object.assign(this, { state, wave, nextWaveTime: endTime });
    this.post(PHASE_CHANGED);
  }
  n_4804({ id }: Msg<4804>): void {
    // The claimed id moves `myProgress` on to the next row, hence the second event.
    this.receivedIds = [...this.receivedIds, id];
    this.post(REWARD_CLAIMED, id);
    this.post(GOAL_CHANGED);
  }
  n_4805({ score }: Msg<4805>): void {
    this.score = score;
    this.post(SCORE_CHANGED);
  }
  n_4806({ maxHP, remainHP, monsterNum }: Msg<4806>): void {
    this.goddess = { maxHP, remainHP, monsterNum };
    this.post(GODDESS_CHANGED, this.goddess);
  }
  n_4807({ bossId, monsterId, maxHp, hp }: Msg<4807>): void {
    Object.assign(this, { bossId, monsterId, bossMaxHp: maxHp, bossCurrHp: hp });
    this.post(BOSS_CHANGED);
  }
  n_4808({ myHurt, ranks }: Msg<4808>): void {
    // One message carries both values, but the events are separate, so a view can listen for own
    // damage without the list.
    Object.assign(this, { myHurt, hurtList: ranks ?? [] });
    this.post(OWN_HURT_CHANGED);
    this.post(HURTS_CHANGED);
  }
  n_4809(): void {
    this.post(BLESSING_OFFERED);
  }
  n_4810({ blessings }: Msg<4810>): void {
    this.blessings = blessings ?? [];
    observer.post(BLESSINGS_CHANGED);
  }
  /**
   * Extra rewards are not stored; they exist only as the argument of the event.
   */
  n_4811({ rewards }: Msg<4811>): void {
    this.post(EXTRA_GIVEN, rewards ?? []);
  }
  n_4813({ ranks }: Msg<4813>): void {
    this.ranks = ranks ?? [];
    this.post(RANKS_CHANGED);
  }
  n_4814({ ranks }: Msg<4814>): void {
    // The final ranking is stored first, so whoever reacts to the end already finds it in `ranks`.
    this.n_4813({ ranks } as Msg<4813>);
    this.post(GUARD_ENDED);
  }
}

export const goddessGuardModel = new GoddessGuardModel();
