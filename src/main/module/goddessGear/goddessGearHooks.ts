/*
 * Connects the goddess gear to the rest of the program as it loads: it exports nothing and works
 * by being imported. Other modules get answers about jewelry and attires, the bag gets its lists,
 * and items and links get their tips, counts and pages. Nearly all of it is passed as functions
 * that ask the models when called, so the answers follow the present state.
 */
import { Module } from '#core/jumps/modules';
import { answerGoddessTips } from '#common/goddess/goddessFacts';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { jewelry } from '#core/items/checkCost';
import { GridType } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { tipsOfType } from '#core/items/itemTips';
import { linkModel } from '#core/jumps/LinkModel';
import { BagOption, bagSources } from '#module/bag/bagAsks';
import { answerGoddess } from '#module/goddess/goddessAsks';
import { goddessModel } from '#module/goddess/GoddessModel';
import { answerRank } from '#module/rank/rankAsks';
import { godDessJewelryModel } from './GodDessJewelryModel.ts';
import { GodDessShenZhuMain } from './GodDessShenZhuMain.ts';
import { godDressModel } from './GodDressModel.ts';
import { godEquipModel } from './GodEquipModel.ts';
import { godJewelryItemModel } from './GodJewelryItemModel.ts';

/** The modules that are tabs in the hub of one goddess: module, tab, tab inside that page. */
const TABS = [
  [Module.jewelry, 0, 2],
  [Module.goddessEquipment, 1, 0],
  [Module.goddessAttire, 2, 0],
] as const;

const recordOf = (id: number) => goddessModel.getGoddessByID(id);

answerGoddess({
  jewelryAt: (id, pos) => godDessJewelryModel.wornAt(id, pos),
  jewelryHeroProps: (id) => godJewelryItemModel.getGodJewelryProp(id),
  jewelryGodProps: (id) => godJewelryItemModel.getGodJewelryGodProp(id),
  levelBoosts: (id) => godDessJewelryModel.getEquipAddLvProp(recordOf(id))?.setProp,
  boostLevelProps: (id, props) => godDessJewelryModel.addEquipAddLvProp(recordOf(id), props),
  jewelryRed: (id, pos) => godDessJewelryModel.getJewelryRed(id, pos),
  attireRed: (id) => godDressModel.checkGodDressRedByGodId(id),
});
answerGoddessTips({
  // One list for the tip: what the hero gains comes first, then what the goddess gains herself.
  // The other answers keep the two apart.
  jewelryProps: (id) => [
    ...godJewelryItemModel.getGodJewelryProp(id),
    ...godJewelryItemModel.getGodJewelryGodProp(id),
  ],
  dressProps: (id) => godDressModel.getDressProp(id),
});
answerRank({
  // The model takes an id or a record. An id is looked up among the player's own goddesses, while
  // a record is used as given.
  jewelryHeroProps: (goddess) => godJewelryItemModel.getGodJewelryProp(goddess),
  jewelryGodProps: (goddess) => godJewelryItemModel.getGodJewelryGodProp(goddess),
});

itemModel.stores.add('goddessJewelry', (id) => godJewelryItemModel.getItemCountById(id));
// Undefined if no stage drops the piece.
jewelry.accessStage = (id) => godJewelryItemModel.getAccessStage(id);
tipsOfType.add(GridType.godEquip, 'GodEquipTipsView');
// A function and not the array itself, since each jewelry message replaces `items` and a stored
// array would go stale.
bagSources.add(BagOption.Equip_Jewelry, { list: () => godJewelryItemModel.items });
bagSources.add(BagOption.Equip_Goddess, { list: () => godEquipModel.items });

linkModel.register(Module.casting, { openView: GodDessShenZhuMain });
for (const [moduleId, tab, childTab] of TABS) {
  // The link is followed only if the module is open. Jewelry, for example, leads to tab 0 of the
  // goddess hub and there to inner tab 2.
  const fun = () =>
    ModuleOpenUtil.checkModuleOpenById(moduleId, true) &&
    linkModel.doLinkTo(Module.goddess, false, [], tab, childTab);
  linkModel.register(moduleId, { fun });
}
