import { ColorUtil } from '#pub';
import { config } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { type PassiveRow, passiveRow } from '#battle/skill/rows';

export const SCRIPTURE_RED = 91;

/** A book: an item that teaches a passive skill. */
export interface ScriptureRow extends Row {
  readonly itemID: number;
  readonly skillId: number;
  readonly name: string;
  /** The scripture's group in the codex, 1 or 2. */
  readonly array: number;
}
export interface ScriptureSlotRow extends Row {
  /** The rank of nobility that unlocks the slot. */
  readonly peerage: number;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    passive: ScriptureRow;
    passiveSlot: ScriptureSlotRow;
  }
}

export const bookRow = (itemId: number): ScriptureRow | undefined =>
  config.passive.getCfgByProp('itemID', itemId);
export const skillOfBook = (itemId: number, level = 1): PassiveRow | undefined =>
  passiveRow(bookRow(itemId)?.skillId ?? 0, level);
export const qualityOf = (itemId: number): number => config.item.get(itemId)?.quality ?? 0;
export const colourOf = (itemId: number): string =>
  ColorUtil.COLOR_STR[qualityOf(itemId)] ?? ColorUtil.NORMAL_S;
