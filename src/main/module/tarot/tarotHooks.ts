import { answerGoddessTips } from '#common/goddess/goddessFacts';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { BagOption, bagSources } from '#module/bag/bagAsks';
import { answerGoddess } from '#module/goddess/goddessAsks';
import { EXP_USE } from './cards.ts';
import { godTarotModel, TAROT_MODULE } from './GodTarotModel.ts';

const GODDESS_PANEL = 14;
const TAB = 3;

answerGoddess({
  tarotItems: (cards) => godTarotModel.getTarotItemData(cards),
  activeTarotSet: (id) => godTarotModel.getGodWearTarotSet(id),
  leadingTarotSet: (id) => godTarotModel.getGodGoodTarotSet(id),
  tarotRed: (id) => godTarotModel.checkTarotRed(id),
});
answerGoddessTips({ tarotProps: (id) => godTarotModel.getTarotTotalList(id) });

linkModel.register(TAROT_MODULE, { fun: () => linkModel.doLinkTo(GODDESS_PANEL, false, [], 0, TAB) });

bagSources.add(BagOption.Treasure_Tarot, { list: () => godTarotModel.myTarots });

// Experience is fed to a card, so using it leads to the cards.
itemModel.uses.add('tarot', (_item, _count, use) => {
  if (use?.id === EXP_USE) linkModel.doLinkTo(TAROT_MODULE);
  return use?.id === EXP_USE;
});
