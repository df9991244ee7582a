export {};

declare module './wire.ts' {
  interface Requests {
    /** Claims a tier of the daily recharge. */
    c_3905(tierId: int): void;
    /** Asks for the player's total in a kind of accumulated recharge. */
    c_10500(kind: byte): void;
    c_10502(kind: byte, tierId: int): void;
    /** Claims a tier of the circular recharge. */
    c_10512(tierId: int): void;
  }

  interface Answers {
    /** What was recharged today, and the claimed tiers. */
    n_3906: { cents: int; claimed: int[] };
    /** An accumulated recharge: the player's total, and the group of its tiers. `endTime` is 0 while it doesn't run. */
    n_10501: { kind: byte; endTime: long; group: int; cents: int; claimed: int[] };
    /** The circular recharge, whose tiers start again once all are claimed; `showRes` is its animation. */
    n_10511: { endTime: long; cents: int; claimed: int[]; showRes: text };
  }
}
