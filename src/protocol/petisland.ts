import type { BonusData } from './item.ts';
import type { int, long, text } from './wire.ts';

/** A monster on the island's radar. */
export interface PetIslandMonsterVo {
  id: long;
  quality: int;
  x: int;
  y: int;
}
export interface PetIslandHurtVo {
  playerId: long;
  name: text;
  hurt: long;
}
/** The player who has summoned a boss. */
export interface GodPetBossSummonVo {
  id: long;
  name: text;
  head: int;
  headFrame: int;
}
export interface PetIslandGoodsVo {
  id: int;
  itemId: int;
  count: int;
  /** In the shop's currency. */
  price: int;
  /** The price in tenths of the usual one; 0 without a discount. */
  discount: int;
  limit: int;
  bought: int;
}
export interface PetIslandMerchantVo {
  /** The merchant's row of `npc`; `onlyId` is his unit. */
  npcId: int;
  onlyId: long;
  createTime: long;
  x: int;
  y: int;
  goods: PetIslandGoodsVo[] | null;
}

declare module './wire.ts' {
  interface Requests {
    /** Enters the pet island. */
    c_11317(): void;
    /** Buys stamina. */
    c_12201(): void;
    /** Asks for the island's monsters and its merchant. */
    c_12204(): void;
    /** Requests the rewards and the damage ranking of a boss. */
    c_12211(onlyId: long): void;
    /** Buys from the merchant. */
    c_12218(goodsId: int): void;
  }
  interface Answers {
    /** How often stamina was bought today. */
    n_12202: { bought: int };
    /** All living monsters. */
    n_12205: { monsters: PetIslandMonsterVo[] | null };
    /** A monster was killed. */
    n_12206: { onlyId: long };
    n_12207: { merchant: PetIslandMerchantVo | null };
    /** The owner of a monster; 0 for none. */
    n_12208: { onlyId: long; owerOnlyId: long };
    /** The damage ranking of a boss. */
    n_12209: { monsterId: int; infos: PetIslandHurtVo[] | null };
    n_12212: { bossId: long; godPetBossSummonVo: GodPetBossSummonVo | null; infos: PetIslandHurtVo[] | null };
    /** A boss was killed that the player has damaged or summoned. */
    n_12213: {
      monsterId: int;
      godPetBossSummonVo: GodPetBossSummonVo | null;
      summonBonus: BonusData[] | null;
      bonus: BonusData[] | null;
    };
    /** The merchant opens his shop. */
    n_12217: { createTime: long };
  }
}
