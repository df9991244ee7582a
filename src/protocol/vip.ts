import type {} from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Asks for the state of month card and supreme card. */
    c_3920(): void;
  }
}
