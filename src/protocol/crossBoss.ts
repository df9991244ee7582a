import type { int } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Calls for help: 2 with a line in the guild chat, else 1. */
    c_8873(kind: int): void;
  }
}
