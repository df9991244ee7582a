import type { BonusData } from '#protocol/item';

/** How a fight has ended, as its screen and its page are told. */
export interface ResultVo<D = unknown> {
  /** A loss runs it at its close, in place of leaving the play; a victory only where its page says so. */
  readonly clickFun?: (() => void) | null;
  /** A victory runs it at its close, before the play is left; a loss only where its page says so. */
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
