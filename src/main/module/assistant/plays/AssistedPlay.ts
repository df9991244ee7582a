import type { CostSource } from '#core/items/costs';
import { ComUtil } from '#core/util/ComUtil';

/** Whether the player has ticked an option of the entry, counted from 0. */
export type Ticked = (option: number) => boolean;

/** How the assistant deals with one play. */
export interface AssistedPlay {
  canPlay(ticked: Ticked): boolean;
  enter(ticked: Ticked): void;
  /** The play types that belong to it: the assistant's turn ends when the player leaves one of them. */
  readonly types?: readonly number[];
  /** Runs when the assistant's turn in this play ends. */
  left?(): void;
}

/** Whether a row's conditions are met, if it has any. The player is told nothing. */
export const holds = (conditions: CostSource): boolean =>
  !conditions || ComUtil.checkItemIsEnough(conditions, false);

/** A boss's drops need room; a player who has none is told so. */
export const checkAssistantIsEquipBag = (): boolean => !ComUtil.checkBagFull();
