import { GoddessTarotPosList, strengthOf } from './cards.ts';
import type { KnownTarot } from './tables.ts';

const PREFERRED = 100_000_000;

/**
 * Whether a card fills an empty slot or beats the worn card there. A card of another type never replaces a worn one.
 */
export function improves(card: KnownTarot, worn: readonly KnownTarot[]): boolean {
  const present = worn.find(({ tarotCfg }) => tarotCfg.pos === card.tarotCfg.pos);
  return !present || (present.tarotCfg.type === card.tarotCfg.type && strengthOf(card) > strengthOf(present));
}

/**
 * The type whose cards have the highest score; among equals, the type that reached it first in the order of the cards.
 */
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

/** The score of a type: the number of slots counts most, then the best quality, then the highest level. */
const scoreOf = (cards: readonly KnownTarot[]): number =>
  10_000 * new Set(cards.map(({ tarotCfg }) => tarotCfg.pos)).size +
  1000 * Math.max(...cards.map(({ tarotCfg }) => tarotCfg.quality)) +
  Math.max(...cards.map(({ level }) => level));

/** The best card for each slot that can be improved. Cards of the type `setType` come first, whatever their quality. */
export function bestCards(
  spare: readonly KnownTarot[],
  worn: readonly KnownTarot[],
  setType?: number,
): KnownTarot[] {
  const candidates = spare.filter((card) => improves(card, worn));
  const preferred = setType ?? leaderOf(candidates, scoreOf);
  const orderOf = (card: KnownTarot) => (card.tarotCfg.type === preferred ? PREFERRED : 0) + strengthOf(card);
  candidates.sort((a, b) => orderOf(b) - orderOf(a));
  return GoddessTarotPosList.flatMap((pos) => candidates.find(({ tarotCfg }) => tarotCfg.pos === pos) ?? []);
}
