/** Where a play sells buffs for diamonds. Whether the player can pay is the server's to say. */
export interface BuffShop {
  /** Diamonds that the next purchase takes, 0 for none. */
  getBuffCost(buffId: number): number;
  buyBuff(buffId: number): void;
  /** For the rest of this login a tap buys without a question. */
  buffLogin: boolean;
}
