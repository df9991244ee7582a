export {};

declare module './wire.ts' {
  interface Requests {
    /** Saves three goddesses as a preset, from 0 on; 0 leaves a place empty. */
    c_1462(preset: int, goddessIds: int[]): void;
    /** Makes a preset the team. */
    c_1466(preset: int): void;
  }

  interface Answers {
    /** All presets, one after the other, three ids each. */
    n_1464: { preGods: int[] };
  }
}
