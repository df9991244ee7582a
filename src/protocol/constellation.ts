import type { int } from './wire.ts';

// The star map and the saint cloth.

export interface StarPlaceInfo {
  starId: int;
  level: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Lights the next star of the map. */
    c_15102(): void;
    /** Activates a place of the saint cloth, or raises it by a level. */
    c_15103(starId: int): void;
  }

  interface Answers {
    /** At login and after each change: how many stars are lit, and the places that were activated. */
    n_15101: { mapLevel: int; places: StarPlaceInfo[] | null };
  }
}
