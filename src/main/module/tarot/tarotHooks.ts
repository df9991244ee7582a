/*
 * Hands godTarotModel's data to the goddess, bag, link and item code by registering callbacks as
 * soon as it is loaded; it exports nothing.
 */
import { Module } from '#core/jumps/modules';
import { answerGoddessTips } from '#common/goddess/goddessFacts';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { BagOption, bagSources } from '#module/bag/bagAsks';
import { answerGoddess } from '#module/goddess/goddessAsks';
import { EXP_USE } from './cards.ts';
import { godTarotModel } from './GodTarotModel.ts';

const TAB = 3;

answerGoddess({
  tarotItems: (cards) => godTarotModel.getTarotItemData(cards),
  activeTarotSet: (id) => godTarotModel.getGodWearTarotSet(id),
  leadingTarotSet: (id) => godTarotModel.getGodGoodTarotSet(id),
  tarotRed: (id) => godTarotModel.checkTarotRed(id),
});
answerGoddessTips({ tarotProps: (id) => godTarotModel.getTarotTotalList(id) });

// A jump to the tarot module ends in the goddess module with TAB as the last argument. The item
// handler below relies on this entry when it links to Module.tarot.
linkModel.register(Module.tarot, { fun: () => linkModel.doLinkTo(Module.goddess, false, [], 0, TAB) });

bagSources.add(BagOption.Treasure_Tarot, { list: () => godTarotModel.myTarots });

// Using an item with experience for cards opens the tarot tab, where the player can feed it to a card.
itemModel.uses.add('tarot', (_item, _count, use) => {
  if (use?.id === EXP_USE) linkModel.doLinkTo(Module.tarot);
  return use?.id === EXP_USE;
});
