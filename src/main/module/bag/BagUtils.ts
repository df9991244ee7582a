import { Module } from '#core/jumps/modules';
import { EQUIP_CHANGED, ITEMS_CHANGED } from '#core/events';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { THUNDER_CHANGED } from '#common/events';
import { ABYSS_BAG_CHANGED, INSCRIPTIONS_CHANGED } from '#module/abyss/events';
import { HELD_CARDS_CHANGED } from '#module/codex/events';
import { GODDESS_EQUIPS_CHANGED, JEWELRY_CHANGED } from '#module/goddessGear/events';
import { PET_EQUIPS_CHANGED } from '#module/pet/events';
import { BAG_RUNES_CHANGED } from '#module/rune/events';
import { TAROTS_CHANGED } from '#module/tarot/events';
import { BagOption } from './bagAsks.ts';

/** The bag's pages that share a screen. */
export const BagType = { Equip: 0, Treasure: 1 } as const;

interface OptionFacts {
  readonly type: number;
  readonly name: string;
  /** Posted when the list has changed. */
  readonly event: number;
  /** The module that has to be open. */
  readonly module: number;
  readonly redKey: number;
}

const fact = (type: number, redKey: number, name: string, event: number, module: number): OptionFacts => ({
  type,
  redKey,
  name,
  event,
  module,
});
const { Equip, Treasure } = BagType;

/** In the order of the strip. */
const options: ReadonlyMap<number, OptionFacts> = new Map([
  [BagOption.Equip_Role, fact(Equip, 1151, '角色', EQUIP_CHANGED, Module.bag)],
  [BagOption.Equip_Abyss, fact(Equip, 1152, '深渊', ABYSS_BAG_CHANGED, Module.abyssEquipment)],
  [BagOption.Equip_thunder, fact(Equip, 1153, '雷霆', THUNDER_CHANGED, Module.thunder)],
  [BagOption.Equip_Jewelry, fact(Equip, 1154, '首饰', JEWELRY_CHANGED, Module.goddesses)],
  [BagOption.Equip_Goddess, fact(Equip, 1155, '女神', GODDESS_EQUIPS_CHANGED, Module.goddesses)],
  [BagOption.Equip_Pet, fact(Equip, 1156, '战宠', PET_EQUIPS_CHANGED, Module.pet)],
  [BagOption.Treasure_God, fact(Treasure, 1161, '女神', ITEMS_CHANGED, Module.goddesses)],
  [BagOption.Treasure_Card, fact(Treasure, 1162, '卡牌', HELD_CARDS_CHANGED, Module.codex)],
  [BagOption.Treasure_Rune, fact(Treasure, 1163, '符文', BAG_RUNES_CHANGED, Module.rune)],
  [BagOption.Treasure_Tarot, fact(Treasure, 1164, '塔罗', TAROTS_CHANGED, Module.tarot)],
  [BagOption.Treasure_MingWen, fact(Treasure, 1165, '铭文', INSCRIPTIONS_CHANGED, Module.inscriptions)],
  [BagOption.Treasure_Gem, fact(Treasure, 1166, '宝石', 726, Module.gem)],
]);

/** Answers about the options of the bag. */
export class BagUtils {
  static getBagOptionByType(type: number): number[] {
    return [...options.keys()].filter((option) => options.get(option)!.type === type);
  }
  /** The key that marks the option's button. */
  static getBagBtnRedKey(option: number): number {
    return options.get(option)?.redKey ?? 0;
  }
  static getBagTypeByModule(moduleId: number): number {
    return moduleId === Module.treasures ? Treasure : Equip;
  }
  /** With `show` the player is told what is missing. */
  static checkBagOptionOpen(option: number, show = false): boolean {
    const known = options.get(option);
    return !!known && ModuleOpenUtil.checkModuleOpenById(known.module, show);
  }
  static nameOf(option: number): string {
    return options.get(option)?.name ?? '';
  }
  static eventOf(option: number): number {
    return options.get(option)!.event;
  }
}
