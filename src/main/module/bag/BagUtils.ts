/*
 * Holds one table of the bag's options and answers questions about them by option number. The
 * strip, the equipment page and the red checks of `BagModel` read the table through `BagUtils`, so
 * an option's page, name, event, module and red key stay in step. What an option lists comes from
 * `bagSources`, which is keyed by the same `BagOption` numbers.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt } from '#pub';
import { EQUIP_CHANGED, ITEMS_CHANGED } from '#core/events';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { THUNDER_CHANGED } from '#common/events';
import { ABYSS_BAG_CHANGED, INSCRIPTIONS_CHANGED } from '#module/abyss/events';
import { HELD_CARDS_CHANGED } from '#module/codex/events';
import { GEMS_CHANGED } from '#module/forge/events';
import { GODDESS_EQUIPS_CHANGED, JEWELRY_CHANGED } from '#module/goddessGear/events';
import { PET_EQUIPS_CHANGED } from '#module/pet/events';
import { BAG_RUNES_CHANGED } from '#module/rune/events';
import { TAROTS_CHANGED } from '#module/tarot/events';
import { BagOption } from './bagAsks.ts';

/** The bag's pages that share a screen. */
export const BagType = { Equip: 0, Treasure: 1 } as const;

interface OptionFacts {
  /**
   * One of the `BagType` values; it decides on which page's strip the option appears.
   */
  readonly type: number;
  /** The key of its name in the language table. */
  readonly name: keyof typeof lanTxt;
  /** Posted when the list has changed. */
  readonly event: number;
  /** The module that has to be open. */
  readonly module: number;
  /**
   * `BagModel` binds the option's check to this key and also hands it to the check of the whole
   * page, so options must not share one.
   */
  readonly redKey: number;
}

const { Equip, Treasure } = BagType;

/** In the order of the strip. */
const options = new Map<number, OptionFacts>([
  [
    BagOption.Equip_Role,
    { type: Equip, redKey: 1151, name: 'bagHero', event: EQUIP_CHANGED, module: Module.bag },
  ],
  [
    BagOption.Equip_Abyss,
    { type: Equip, redKey: 1152, name: 'bagAbyss', event: ABYSS_BAG_CHANGED, module: Module.abyssEquipment },
  ],
  [
    BagOption.Equip_thunder,
    { type: Equip, redKey: 1153, name: 'bagThunder', event: THUNDER_CHANGED, module: Module.thunder },
  ],
  [
    BagOption.Equip_Jewelry,
    { type: Equip, redKey: 1154, name: 'bagJewelry', event: JEWELRY_CHANGED, module: Module.goddesses },
  ],
  [
    BagOption.Equip_Goddess,
    {
      type: Equip,
      redKey: 1155,
      name: 'bagGoddess',
      event: GODDESS_EQUIPS_CHANGED,
      module: Module.goddesses,
    },
  ],
  [
    BagOption.Equip_Pet,
    { type: Equip, redKey: 1156, name: 'bagPet', event: PET_EQUIPS_CHANGED, module: Module.pet },
  ],
  [
    BagOption.Treasure_God,
    { type: Treasure, redKey: 1161, name: 'bagGoddess', event: ITEMS_CHANGED, module: Module.goddesses },
  ],
  [
    BagOption.Treasure_Card,
    { type: Treasure, redKey: 1162, name: 'bagCards', event: HELD_CARDS_CHANGED, module: Module.codex },
  ],
  [
    BagOption.Treasure_Rune,
    { type: Treasure, redKey: 1163, name: 'bagRunes', event: BAG_RUNES_CHANGED, module: Module.rune },
  ],
  [
    BagOption.Treasure_Tarot,
    { type: Treasure, redKey: 1164, name: 'bagTarot', event: TAROTS_CHANGED, module: Module.tarot },
  ],
  [
    BagOption.Treasure_MingWen,
    {
      type: Treasure,
      redKey: 1165,
      name: 'bagInscriptions',
      event: INSCRIPTIONS_CHANGED,
      module: Module.inscriptions,
    },
  ],
  [
    BagOption.Treasure_Gem,
    { type: Treasure, redKey: 1166, name: 'bagGems', event: GEMS_CHANGED, module: Module.gem },
  ],
]);

/** Answers about the options of the bag. */
export class BagUtils {
  /**
   * Keeps the order of the table, because a `Map` yields its keys as they were inserted.
   * `BagBtnView` falls back to the first entry when no option is open, so moving an entry can
   * change what is shown.
   */
  static getBagOptionByType(type: number): number[] {
    return [...options.keys()].filter((option) => options.get(option)!.type === type);
  }
  /** The key that marks the option's button. */
  static getBagBtnRedKey(option: number): number {
    return options.get(option)?.redKey ?? 0;
  }
  /**
   * Any module but the treasures gives `Equip`. The result is also the index into the lists that
   * `BagEquipView` is opened with: for `[null, [option]]` the treasures read entry 1, while the
   * equipment finds null.
   */
  static getBagTypeByModule(moduleId: number): number {
    return moduleId === Module.treasures ? Treasure : Equip;
  }
  /** With `show` the player is told what is missing. */
  static checkBagOptionOpen(option: number, show = false): boolean {
    const known = options.get(option);
    // An unknown option, such as the -1 of a strip without a choice, counts as closed and never
    // reaches the module check.
    return !!known && ModuleOpenUtil.checkModuleOpenById(known.module, show);
  }
  static nameOf(option: number): string {
    const known = options.get(option);
    return known ? lanTxt[known.name] : '';
  }
  /**
   * The option must be in the table, as there is no fallback here. Callers pass this method to
   * `map` by itself, so it can't use `this`.
   */
  static eventOf(option: number): number {
    return options.get(option)!.event;
  }
}
