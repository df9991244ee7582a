declare module './wire.ts' {
  interface Requests {
    /** Shares the treasure hunt in the guild chat. */
    c_3808(): void;
  }
}
export {};
