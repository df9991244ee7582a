import type { int, long } from './wire.ts';

// The guild war across servers.

declare module './wire.ts' {
  interface Requests {
    /** How lively each guild is. */
    c_13000(): void;
    /** The player's stake. */
    c_13002(): void;
    /** Stakes on a guild. */
    c_13004(familyId: long): void;
    c_13005(): void;
    /** The best three of the preliminary. */
    c_13007(): void;
    /** The guilds of the final. */
    c_13009(): void;
    /** Enters the final's scene. */
    c_13011(): void;
    /** Leaves it. */
    c_13012(): void;
    c_13013(buffId: int): void;
    c_13015(): void;
    /** The introduction was seen. */
    c_13017(): void;
  }
}
