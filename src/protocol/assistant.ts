import type { byte, int, long, text } from './wire.ts';

export interface AssistantSetting {
  id: int;
  isOpen: byte;
  /** 1 for each option that is ticked. */
  index: int[];
}

/** A goddess who can be borrowed. */
export interface AssistGodInfo {
  id: long;
  godId: int;
  /** The owner's name. */
  name: text;
  power: long;
  /** 1 invited for coins, 2 for diamonds, 0 not invited. */
  type: byte;
  /** Battles that she has fought after an invitation for coins. */
  cnt: int;
  /** Battles that an invitation for coins grants. */
  totalCnt: int;
  /** Battles that she has fought after an invitation for diamonds. */
  zsNum: int;
  /** Battles that an invitation for diamonds grants. */
  zstotalNum: int;
  /** When she can be invited again. */
  inviteTm: long;
  /** The place at which she assists; 0 while she doesn't. */
  stage: int;
  /** When her assistance ends; 0 while she doesn't assist. */
  endTm: long;
}

declare module './wire.ts' {
  interface Requests {
    /** Asks for the idle assistant's information. */
    c_9701(): void;
    c_9703(entryId: int, isOpen: byte, index: int[]): void;
    /** Buys a period of the service. */
    c_9704(): void;
    /** Invites a goddess: 1 for coins, 2 for diamonds. */
    c_7003(offerId: long, godId: int, stage: int, kind: byte): void;
  }
  interface Answers {
    n_9702: { isOpen: byte; endTime: long; settings: AssistantSetting[] | null };
    /** The goddesses who can be borrowed for one place (`stage`). */
    n_7002: { stage: int; gods: AssistGodInfo[] | null; inviteTimes: int; zsOpen: byte; zsTimes: int };
  }
}
