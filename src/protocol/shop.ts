import type { int } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Asks for one shop's rows. */
    c_3500(shopType: int): void;
    /** Refreshes a shop; the server picks what that spends. */
    c_3504(shopType: int): void;
    /** Buys by row id or slot index; `voucherId` is 0 for none. Other features buy through the shop's model. */
    c_3506(shopType: int, id: int, count: int, voucherId: int): void;
  }
}
