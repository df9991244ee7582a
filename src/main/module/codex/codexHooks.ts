/*
 * Registers the codex with the tips, the conditions, the item model and the bag when the module is
 * loaded. Each entry is a function that reads cardModel when it is called, so the answers follow
 * the current cards.
 */
import { answerTips } from '#common/tips/tipFacts';
import { conditionValues } from '#core/conditions/conditionValues';
import { itemModel } from '#core/items/ItemModel';
import { BagOption, bagSources } from '#module/bag/bagAsks';
import { cardModel, NONE, type StarMarks } from './CardModel.ts';

const MARK_PICTURES: Required<StarMarks> = { keyNum: 4, sun: 3, month: 2, star: 1 };

answerTips({
  // NONE keeps an inactive card apart from an active one at star 0.
  cardStar: (cardId) => cardModel.getCardStar(cardId)?.star ?? NONE,
  cardGroupName: (group) => cardModel.getTypeName(group),
  // For 7 stars this gives tj_icn_2_png with 1 and tj_icn_1_png with 2.
  cardMarks: (star) =>
    Object.entries(cardModel.getShowStar(star)).map(([kind, count]) => [
      `tj_icn_${MARK_PICTURES[kind as keyof StarMarks]}_png`,
      count,
    ]),
});

conditionValues.add('CARDPOWER', () => cardModel.getTotalPower());
itemModel.stores.add('cardChip', (id) => cardModel.getCardCountById(id));
bagSources.add(BagOption.Treasure_Card, { list: () => Object.values(cardModel.allBagCard) });
