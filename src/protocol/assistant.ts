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
  /** Battles used and granted, for coins and for diamonds. */
  cnt: int;
  totalCnt: int;
  zsNum: int;
  zstotalNum: int;
  /** When she can be invited again. */
  inviteTm: long;
  /** The place at which she assists, and until when; 0 while she doesn't. */
  stage: int;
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
    /** The offer of one place. */
    n_7002: { stage: int; gods: AssistGodInfo[] | null; inviteTimes: int; zsOpen: byte; zsTimes: int };
  }
}
