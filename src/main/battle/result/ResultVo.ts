import type { BonusData } from '#protocol/item';

/** How a fight has ended, as its screen and its page are told. */
export interface ResultVo<D = unknown> {
  /**
   * After a loss it runs when the screen closes, instead of leaving the play. After a victory only some pages use it.
   */
  readonly clickFun?: (() => void) | null;
  /**
   * After a victory it runs when the screen closes, before the player leaves the play. After a loss only some pages use
   * it.
   */
  readonly endFun?: (() => void) | null;
  readonly rewards: readonly BonusData[];
  readonly playsType: number;
  /** What the play has to tell besides the rewards. A text is markup: names in it have to be escaped. */
  readonly data?: D;
  /** The player only saw the splash, and has never been in the play. */
  readonly isSkip?: boolean;
}

/** The fields of a result's data; a text has none. */
export const fieldsOf = <D extends object>({ data }: ResultVo): Partial<D> =>
  typeof data === 'object' && data ? data : {};
