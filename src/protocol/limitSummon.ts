declare module './wire.ts' {
  interface Requests {
    /** Shares a limited summons in the guild chat. */
    c_10708(): void;
  }
}
export {};
