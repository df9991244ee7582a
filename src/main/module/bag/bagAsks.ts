import type { GridKey } from '#core/items/gridSource';
import { Registry } from '#core/Registry';

/** What a page of the bag can list. */
export const BagOption = {
  Equip_Role: 1,
  Equip_Abyss: 2,
  Equip_thunder: 3,
  Equip_Jewelry: 4,
  Equip_Goddess: 5,
  Equip_Pet: 6,
  Treasure_God: 11,
  Treasure_Card: 12,
  Treasure_Rune: 13,
  Treasure_Tarot: 14,
  Treasure_MingWen: 15,
  Treasure_Gem: 16,
} as const;

/** What a feature tells the bag about the things that it keeps. */
export interface BagSource {
  /** All that the player has and doesn't wear. The bag sorts the list. */
  list(): readonly GridKey[];
  /** Whether something can be done with any of it. */
  isRed?(): boolean;
  /** The popup that resolves such things. */
  readonly resolveView?: keyof ZevClasses;
}
/** `bagSources.add(BagOption.Treasure_Rune, { list: () => runeModel.runes })`. Nothing is listed until then. */
export const bagSources = new Registry<number, BagSource>('Source of the bag for option');
