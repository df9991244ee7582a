import type { TarotInfo } from '#protocol/goddess';
import type { KVData } from '#core/items/costs';
import type { PropSource } from '#core/player/PropUtil';
import { questions } from '#core/questions';

export type PropPair = KVData<string, number>;

/** A tarot card that a goddess wears, with its row. */
export interface WornTarot extends TarotInfo {
  readonly tarotCfg?: {
    readonly type: number;
    /** Values may be formulas of `TAROT_LV`. */
    readonly prop?: PropSource;
  };
}

/** What the goddess panel shows of a set of tarot cards. */
export interface TarotSet {
  readonly type: number;
  readonly setQuality: number;
  readonly setName: string;
  readonly setRes: string;
  readonly setSkill?: number;
  /** The number of cards that complete the set; 4 if it is missing. */
  readonly number?: number;
}

/** What the goddess panel shows of a piece of jewelry. */
export interface WornJewelry {
  readonly id: number;
  readonly name: string;
  readonly quality: number;
  readonly icon?: string;
  readonly star?: number;
}

/**
 * What the goddess panel asks the features that make a goddess stronger. Each feature answers when it loads:
 *
 *     answerGoddess({ jewelryRed: (id, pos) => godDessJewelryModel.getJewelryRed(id, pos) });
 */
export const goddessAsks = {
  // ---- jewelry ----

  /** The piece in a slot, 1 to 4. */
  jewelryAt: (_godId: number, _pos: number): WornJewelry | undefined => undefined,
  /** The attributes that the goddess's jewelry gives the hero. */
  jewelryHeroProps: (_godId: number): PropSource => null,
  /** The attributes that the goddess's jewelry gives herself. */
  jewelryGodProps: (_godId: number): PropSource => null,
  /** By how much jewelry raises the attributes of the goddess's level, in parts of 10,000. */
  levelBoosts: (_godId: number): PropSource => null,
  /** The attributes of a level, raised by `levelBoosts`. */
  boostLevelProps: (_godId: number, props: readonly PropPair[]): readonly PropPair[] => props,
  /** Whether the bag has better jewelry for a slot; without `_pos`, for any slot. */
  jewelryRed: (_godId: number, _pos?: number): boolean => false,

  // ---- tarot cards ----

  tarotItems: (cards: readonly TarotInfo[]): WornTarot[] => [...cards],
  /** The complete set that the goddess wears. */
  activeTarotSet: (_godId: number): TarotSet | undefined => undefined,
  /** The set of which the goddess wears the most cards. */
  leadingTarotSet: (_godId: number): TarotSet | undefined => undefined,
  tarotRed: (_godId: number): boolean => false,

  // ---- bonds, contract, story, attires ----

  bondProps: (_godId: number): PropSource => null,
  contractProps: (_godId: number): PropSource => null,
  bondRed: (_godId: number): boolean => false,
  storyRed: (_godId: number): boolean => false,
  attireRed: (_godId: number): boolean => false,

  // ---- travels and the team ----

  /** The server time at which the goddess comes back from her travels; 0 while she isn't travelling. */
  journeyEnd: (_godId: number): number => 0,

  /** Whether the goddess can join the team. If not, a toast tells why. */
  checkCanFight: (_godId: number): boolean => true,
  /** Called when the team has changed: it may have another effect of its line-up. */
  checkGodOutComposeChange: (): void => {},
};

export const answerGoddess = questions('goddess', goddessAsks);
