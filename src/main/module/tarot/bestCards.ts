import { GoddessTarotPosList, strengthOf } from './cards.ts';
import type { KnownTarot } from './tables.ts';

const PREFERRED = 100_000_000;

/** It fills an empty slot, or is stronger than the worn card of its own type. Other types never push a card out. */
export function improves(card: KnownTarot, worn: readonly KnownTarot[]): boolean {
  const rival = worn.find(({ tarotCfg }) => tarotCfg.pos === card.tarotCfg.pos);
  return !rival || (rival.tarotCfg.type === card.tarotCfg.type && strengthOf(card) > strengthOf(rival));
}

/** Card by card, the type whose cards so far score best; among equals the one that got there first. */
function leaderOf(cards: readonly KnownTarot[], score: (ofType: readonly KnownTarot[]) => number): number {
  const seen = new Map<number, KnownTarot[]>();
  let [leader, best] = [0, 0];
  for (const card of cards) {
    const { type } = card.tarotCfg;
    const ofType = seen.get(type) ?? [];
    ofType.push(card);
    seen.set(type, ofType);
    const points = score(ofType);
    if (points > best) [leader, best] = [type, points];
  }
  return leader;
}

export const mostWornType = (worn: readonly KnownTarot[]): number => leaderOf(worn, ({ length }) => length);

/** Slots count most, then the best quality, then the highest level. */
const promiseOf = (cards: readonly KnownTarot[]): number =>
  10_000 * new Set(cards.map(({ tarotCfg }) => tarotCfg.pos)).size +
  1000 * Math.max(...cards.map(({ tarotCfg }) => tarotCfg.quality)) +
  Math.max(...cards.map(({ level }) => level));

/** For each slot that can be improved, the card to put on. The type of her set goes before any quality. */
export function bestCards(
  spare: readonly KnownTarot[],
  worn: readonly KnownTarot[],
  setType?: number,
): KnownTarot[] {
  const candidates = spare.filter((card) => improves(card, worn));
  const preferred = setType ?? leaderOf(candidates, promiseOf);
  const orderOf = (card: KnownTarot) => (card.tarotCfg.type === preferred ? PREFERRED : 0) + strengthOf(card);
  candidates.sort((a, b) => orderOf(b) - orderOf(a));
  return GoddessTarotPosList.flatMap((pos) => candidates.find(({ tarotCfg }) => tarotCfg.pos === pos) ?? []);
}
