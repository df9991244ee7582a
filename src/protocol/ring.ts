import type { byte, short } from './wire.ts';

/** A wraith that has been raised. */
export interface RingWraithInfo {
  ringType: byte;
  /** 1 to 4. */
  type: byte;
  level: short;
}

declare module './wire.ts' {
  interface Requests {
    /** Activates a ring (`action` 0), or raises it by a level (1). */
    c_4602(ringType: byte, action: byte): void;
    /** Asks for the experience of the eye. */
    c_4605(): void;
    /** Activates a jewel: 1 is the eye. */
    c_4607(jewel: byte): void;
    /** Claims a step of a jewel. */
    c_4608(stepId: int): void;
    c_4613(ringType: byte, type: byte): void;
  }
  interface Answers {
    n_4601: {
      runeLv: short;
      guardLv: short;
      isActivePendant: byte;
      pendantRewardList: int[];
      todayAddExp: long;
      isActiveBook: byte;
      bookRewardList: int[];
    };
    n_4603: { ringType: byte; level: short };
    n_4606: { todayAddExp: long };
    n_4609: { jewel: byte };
    n_4610: { stepId: int };
    n_4612: { infos: RingWraithInfo[] | null };
  }
}
