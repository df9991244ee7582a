export {};

declare module './wire.ts' {
  interface Answers {
    /**
     * The log of the diamond wheels: for each spin the JSON of [player, item id, factor, diamonds]. The latest comes
     * last.
     */
    n_5850: { logs: text[] };
  }
}
