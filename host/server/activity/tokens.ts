import { costs, type CostSource } from '#core/items/costs';
import { Currency } from '#core/items/currencies';
import type { Pair } from '#core/tables/config';
import type { Player } from '../../Player.ts';
import { clock, SECOND } from '../../world/clock.ts';
import type { Plan } from './plans.ts';
import { runsOf } from './Run.ts';

interface Token {
  /** Whether the activity takes the item. */
  readonly isTakenBy: (plan: Plan) => boolean;
  readonly diamonds: number;
}
const tokens = new Map<number, Token>();

/** Adds an item that only activities take. Once they are over, players get this number of diamonds for each one. */
export const addToken = (itemId: number, diamonds: number, isTakenBy: Token['isTakenBy']): void =>
  void tokens.set(itemId, { diamonds, isTakenBy });

/** Replaces tokens that the player can't use any more by diamonds. */
export function redeemTokens(player: Player, rewards: readonly CostSource[]): Pair[] {
  // The rewards of a day come a second before midnight. On an activity's last day that is too late to use a token.
  const played = runsOf(player).filter((run) => run.isPlayedAt(clock.now + SECOND));
  return rewards
    .flatMap((reward) => costs<Pair>(reward))
    .map((pair) => {
      const token = tokens.get(pair.key);
      if (!token || played.some(({ plan }) => token.isTakenBy(plan))) return pair;
      return { key: Currency.diamond, value: pair.value * token.diamonds };
    });
}

const tokensOf = (plan: Plan): number[] =>
  [...tokens].flatMap(([id, token]) => (token.isTakenBy(plan) ? id : []));
export const takesTokens = (plan: Plan): boolean => tokensOf(plan).length > 0;
/** The tokens that an ended activity took, and no other one takes now. */
export function uselessTokens(player: Player, ended: Plan): number[] {
  const others = runsOf(player).filter(({ plan }) => plan.id !== ended.id);
  return tokensOf(ended).filter((id) => !others.some(({ plan }) => tokens.get(id)!.isTakenBy(plan)));
}
