import type { int } from './wire.ts';

/** How often the pack of a VIP level was bought. */
export interface VipPackCount {
  id: int;
  count: int;
}
/** A reward that the player has missed without the supreme card. */
export interface LoseInfo {
  id: int;
  count: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Claims the reward for reaching a level. */
    c_3604(vipLv: int): void;
    /** Claims the daily gift. */
    c_3605(): void;
    /** Buys one pack of a level. */
    c_3606(vipLv: int): void;
    /** 1 hides the level from other players. */
    c_3608(hidden: byte): void;
    /** Asks for the state of month card and supreme card. */
    c_3920(): void;
    /** Claims the month card's gift for new roles. */
    c_3931(): void;
  }

  interface Answers {
    /** `vipExp` is the total payment in cents. */
    n_3603: { vipLv: int; vipExp: int; hidden: byte };
    /** `rewarded` are the levels whose reward was claimed; `dayGift` is 1 once today's was. */
    n_3607: { rewarded: int[]; dayGift: byte; packs: VipPackCount[] | null };
    /** `monthTime` is the month card's end; `supremeTime` is 1 for an owner of the supreme card. */
    n_3921: { monthTime: long; supremeTime: int; loseInfo: LoseInfo[] | null };
    n_3930: { isRec: byte };
  }
}
