import type { int } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Asks for the damage targets. */
    c_5756(activityId: int): void;
    /** Asks who has hurt each boss most. */
    c_5759(activityId: int, from: int, to: int): void;
  }
}
