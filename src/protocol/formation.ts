import type { int, short } from './wire.ts';

/** A formation that is active. */
export interface MatrixInfo {
  id: int;
  stage: short;
}

declare module './wire.ts' {
  interface Requests {
    /** Raises the chain by a level. */
    c_9302(): void;
    /** 0 activates a formation, 1 raises its stage. */
    c_9304(operation: byte, id: int): void;
    /** 1 puts a formation into battle, 0 takes it out. */
    c_9306(operation: byte, id: int): void;
  }
  interface Answers {
    n_9301: { chainLevel: short; equipedId: int; matrixes: MatrixInfo[] | null };
    n_9303: { chainLevel: short };
    /** A formation was activated (`type` 0) or has changed. */
    n_9305: { type: byte; matrix: MatrixInfo | null };
    /** The formation that is in battle; 0 for none. */
    n_9307: { equipedId: int };
  }
}
