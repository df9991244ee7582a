import type { int } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Challenges a boss; `flag` is 0. */
    c_8011(groupId: int, flag: int): void;
    /** Leaves the fight. */
    c_8020(): void;
  }
}
