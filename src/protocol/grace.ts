import type { byte, short } from './wire.ts';

export interface GraceInfo {
  /** The part of the equipment that the piece belongs to. */
  pos: byte;
  /** Above 0 once the piece is active. */
  level: short;
}

declare module './wire.ts' {
  interface Requests {
    /** Activates a piece. */
    c_3703(pos: byte): void;
    /** Raises a piece by a level. */
    c_3704(pos: byte): void;
  }
  interface Answers {
    n_3701: { graceEquips: GraceInfo[] | null };
    /** `type` is 0 for an activation, 1 for a level. */
    n_3702: { graceEquip: GraceInfo | null; type: byte };
  }
}
