import type { BonusData } from './item.ts';
import type { int, long } from './wire.ts';

export interface PetWornVo {
  pos: int;
  /** 0 for an empty place. */
  equipId: int;
}
export interface PetDataInfo {
  /** The server's id of this pet. */
  petId: long;
  /** The row of the table `pet`. */
  configId: int;
  /** Shown as 阶, and raised with copies of the pet's item. */
  level: int;
  /** Shown as 级, and raised with food. */
  grade: int;
  equips: PetWornVo[] | null;
}
export interface PetGuardSlotInfo {
  slotId: int;
  petId: long;
}
/** A slot of the box of pet equipment. */
export interface PetEquipVo {
  index: int;
  /** 0 empties the slot. */
  equipId: int;
  num: int;
}
/** A hatch slot that is open. */
export interface PetHatchSlotInfo {
  slotId: int;
  /** The egg in the slot; 0 for none. */
  itemId: int;
  hatchStartTime: long;
  hatchEndTime: long;
}
export interface PetHatchMasterInfo {
  level: int;
  exp: int;
  /** 1 once the reward of this level is claimed. */
  takeState: int;
}

declare module './wire.ts' {
  interface Requests {
    /** Activates a pet with its item. */
    c_10354(configId: int): void;
    /** Puts an egg into a hatch slot. */
    c_10358(slotId: int, itemId: int): void;
    /** Claims a hatched pet. */
    c_10359(slotId: int): void;
    /** Opens a hatch slot. */
    c_10360(slotId: int): void;
    /** Raises a pet's grade. */
    c_10362(petId: long): void;
    /** Raises a pet's level. */
    c_10363(petId: long): void;
    /** Puts a piece from the box on a pet. */
    c_10364(petId: long, equipId: int): void;
    /** Takes a piece off. */
    c_10365(petId: long, pos: int): void;
    /** Composes a piece. */
    c_10366(equipId: int): void;
    /** Lets a pet follow the hero; 0 for none. */
    c_10367(petId: long): void;
    /** Makes a pet the guard of a slot. */
    c_10368(petId: long, slotId: int): void;
    /** Begins the fight for the first pet's egg. */
    c_10369(): void;
    /** Opens the first pet's egg. */
    c_10374(): void;
    /** Claims the hatch master's reward. */
    c_10386(): void;
  }
  interface Answers {
    n_10351: { pets: PetDataInfo[] | null };
    /** The pet that follows the hero, and the guards. */
    n_10353: { petId: long; guardSlotInfos: PetGuardSlotInfo[] | null };
    /** A new pet. */
    n_10355: { petDataInfo: PetDataInfo | null };
    /** The hatch slots that are open. */
    n_10356: { slots: PetHatchSlotInfo[] | null };
    /** The whole box. */
    n_10357: { equipBoxInfo: PetEquipVo[] | null };
    /** The rewards of an egg, of the hatch master or of composing. */
    n_10361: { rewards: BonusData[] | null };
    n_10371: { win: int };
    /** The server time at which the first pet's egg can be opened. */
    n_10372: { countDownTime: long };
    /** The pets are unlocked, and the player has this egg. */
    n_10373: { itemId: int };
    n_10376: { master: PetHatchMasterInfo | null };
    n_10380: { petDataInfo: PetDataInfo | null };
    /** Slots of the box that have changed. */
    n_10381: { equipBoxInfo: PetEquipVo[] | null };
  }
}
