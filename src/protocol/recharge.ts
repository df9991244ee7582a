import type { int } from './wire.ts';

declare module './wire.ts' {
  interface Requests {
    /** Asks for the state of the recharge rewards, which changes with the day. */
    c_3901(): void;
    /** Pays for goods with a voucher. `param` and `orderId` are those of the offer. */
    c_9600(goodsId: int, param: int, orderId: int): void;
  }

  interface Answers {
    /** `firstTime` is 0 until the player has recharged for the first time. */
    n_3902: { firstTime: int };
  }
}
