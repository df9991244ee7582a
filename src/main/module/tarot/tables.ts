import type { TarotInfo } from '#protocol/goddess';
import type { PropSource } from '#core/player/PropUtil';
import type { Row } from '#core/tables/Table';

export interface GoddessTarotRow extends Row {
  readonly name: string;
  /** The picture on the card. */
  readonly res: string;
  /** The picture in item cells. */
  readonly icon?: string;
  readonly quality: number;
  /** The slot of the card, 1 to 4. */
  readonly pos: number;
  /** The type of sets that the card belongs to. */
  readonly type: number;
  readonly maxLevel: number;
  /** A formula of `TAROT_LV`: the experience that a level needs. */
  readonly expId: number;
  /** A formula of `TAROT_LV`: the experience that the card gives when it is fed to another one. */
  readonly recExp: number;
  /** The attributes for the hero. Values may be formulas of `TAROT_LV`. */
  readonly prop: PropSource;
  /** The attributes for the goddess. */
  readonly goddessProp?: PropSource;
}

/** A card of the player. A card without a row in the table is ignored. */
export interface TarotItem extends TarotInfo {
  readonly tarotCfg?: GoddessTarotRow;
}
export type KnownTarot = TarotInfo & { readonly tarotCfg: GoddessTarotRow };

declare module '#core/tables/config' {
  interface ConfigRows {
    goddessTarot: GoddessTarotRow;
  }
}
