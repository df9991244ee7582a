export {};

declare module './wire.ts' {
  interface Requests {
    /** Chooses the further reward of the gift bag: a row of `rechargeChoise`. Answered by 8906. */
    c_6712(choiceId: int): void;
  }
}
