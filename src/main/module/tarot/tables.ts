import type { TarotInfo } from '#protocol/goddess';
import type { PropSource } from '#core/player/PropUtil';
import type { Row } from '#core/tables/Table';

export interface GoddessTarotRow extends Row {
  readonly name: string;
  /** Its picture on the card, and in item cells. */
  readonly res: string;
  readonly icon?: string;
  readonly quality: number;
  /** The slot that it fits, 1 to 4. */
  readonly pos: number;
  /** The set that it belongs to. */
  readonly type: number;
  readonly maxLevel: number;
  /** Formulas of `TAROT_LV`: the experience from the level below, and what the card yields when it is fed. */
  readonly expId: number;
  readonly recExp: number;
  /** What it gives the hero, and the goddess. Values may be formulas of `TAROT_LV`. */
  readonly prop: PropSource;
  readonly goddessProp?: PropSource;
}

/** A card that the player has. One whose row is missing counts for nothing. */
export interface TarotItem extends TarotInfo {
  readonly tarotCfg?: GoddessTarotRow;
}
export type KnownTarot = TarotInfo & { readonly tarotCfg: GoddessTarotRow };

declare module '#core/tables/config' {
  interface ConfigRows {
    goddessTarot: GoddessTarotRow;
  }
}
