import type { byte, int } from './wire.ts';

/** An orange suit of which pieces are active. */
export interface SuitInfo {
  id: int;
  parts: byte[];
}

declare module './wire.ts' {
  interface Requests {
    /** Forges the orange piece of a part, or raises the worn one by a tier. A weaker one comes into the bag. */
    c_1127(pos: byte): void;
    /** Forges or raises the red piece of a part. */
    c_1128(pos: byte): void;
    /** Forges the highest orange piece that a clone can wear on a part. */
    c_9527(clone: byte, pos: byte): void;
    /** Resolves a piece of the bag. */
    c_1115(index: int): void;
    /** Resolves worn orange pieces, by their parts. */
    c_1144(hero: int[], clone1: int[], clone2: int[], clone3: int[]): void;
    /** Activates a piece of a suit. */
    c_9524(suitId: int, pos: byte): void;
  }

  interface Answers {
    /** The parts of which the player has ever had a red piece. */
    n_9521: { parts: byte[] };
    /** This piece was forged. It is worn, or lies in the bag if the part wears a better one. */
    n_9522: { equipId: int };
    /** `count` pieces were resolved. */
    n_9523: { count: int };
    /** The suits after a login. */
    n_9525: { suits: SuitInfo[] | null };
    /** A piece of a suit has become active. */
    n_9526: { suitId: int; pos: byte };
  }
}
