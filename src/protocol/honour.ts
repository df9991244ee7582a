export {};

declare module './wire.ts' {
  interface Requests {
    /** Buys a column of a festival's pass with items: 1 the middle one, 2 the high one. */
    c_5853(activityId: int, tier: int): void;
  }
}
