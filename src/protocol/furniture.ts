export {};

declare module './wire.ts' {
  interface Requests {
    /** Places a piece, or puts a housekeeper to work; with `rests` 1 he stops working. Answered by 9113. */
    c_9112(id: int, rests: byte): void;
    /** Buys a piece or hires a housekeeper; `price` is 0 for the first price, 1 for the second. Answered by 9115. */
    c_9114(price: byte, id: int): void;
    /** Asks the partner for a piece. Answered by 9187. */
    c_9116(partnerId: long, furnitureId: int): void;
    /** Gives the partner a piece. Answered by 9119. */
    c_9118(partnerId: long, furnitureId: int): void;
    /** Refuses a request of the partner. Answered by 9117. */
    c_9120(partnerId: long, furnitureId: int): void;
    /** Upgrades a housekeeper with `count` items. Answered by 9161. */
    c_9160(keeperId: int, count: int): void;
  }
}
