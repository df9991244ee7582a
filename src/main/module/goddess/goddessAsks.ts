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
  /** The cards that it takes; all four unless given. */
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
 * What the roster and the goddess panel ask of the other ways to make a goddess stronger. Each answers when it loads:
 *
 *     answerGoddess({ jewelryRed: (id, pos) => godDessJewelryModel.getJewelryRed(id, pos) });
 */
export const goddessAsks = {
  // ---- jewelry ----

  /** The row of the piece in a slot, 1 to 4. */
  jewelryAt: (_godId: number, _pos: number): WornJewelry | undefined => undefined,
  /** What it gives the hero, and what it gives her. */
  jewelryHeroProps: (_godId: number): PropSource => null,
  jewelryGodProps: (_godId: number): PropSource => null,
  /** By how many hundredths of a percent it raises the attributes of her level, and these attributes when raised. */
  levelBoosts: (_godId: number): PropSource => null,
  boostLevelProps: (_godId: number, props: readonly PropPair[]): readonly PropPair[] => props,
  /** Whether better jewelry waits for a slot; without one, for any. */
  jewelryRed: (_godId: number, _pos?: number): boolean => false,

  // ---- tarot cards ----

  tarotItems: (cards: readonly TarotInfo[]): WornTarot[] => [...cards],
  /** The set that her four cards form, and the one that she is closest to. */
  activeTarotSet: (_godId: number): TarotSet | undefined => undefined,
  leadingTarotSet: (_godId: number): TarotSet | undefined => undefined,
  tarotRed: (_godId: number): boolean => false,

  // ---- bonds, the contract, her story, her attires ----

  bondProps: (_godId: number): PropSource => null,
  contractProps: (_godId: number): PropSource => null,
  bondRed: (_godId: number): boolean => false,
  storyRed: (_godId: number): boolean => false,
  attireRed: (_godId: number): boolean => false,

  // ---- where she is ----

  /** Server time at which she comes back from a secret realm; 0 while she isn't travelling. */
  journeyEnd: (_godId: number): number => 0,

  /** Whether she can go with the hero; if not, the player is told why. */
  checkCanFight: (_godId: number): boolean => true,
  /** The team has changed, and with it perhaps the effect that its members have together. */
  checkGodOutComposeChange: (): void => {},
};

export const answerGoddess = questions('goddess', goddessAsks);
