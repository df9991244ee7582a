/*
 * Importing this module registers abyss equipment with the battle, condition, item and bag
 * modules. The registered functions read `abyssEquip` when they are called, so their answers
 * follow its present state.
 */
import { conditionValues } from '#core/conditions/conditionValues';
import { GridType } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { tipsOfType } from '#core/items/itemTips';
import { answerBattle } from '#battle/asks';
import { BagOption, bagSources } from '#module/bag/bagAsks';
import { bagModel } from '#module/bag/BagModel';
import { abyssEquip } from './AbyssEquipModel.ts';

/** Reason codes of pieces that bosses drop. */
const DROPS = [298, 299];

// The answer is undefined if no such piece is found.
answerBattle({ gainedAbyssStar: (id) => abyssEquip.getLastInfo(id, DROPS)?.star });
conditionValues.add('ABYSSPOWER', () => abyssEquip.getFightTotal());
itemModel.stores.add('equipHunting', (id) => abyssEquip.getAbyssEquipCount(id));
tipsOfType.add(GridType.abyssEquip, 'AbyssEquipTipsView');
tipsOfType.add(GridType.inscription, 'AbyssMingWenTipsView');

bagSources.add(BagOption.Equip_Abyss, { list: () => abyssEquip.bagEquips });
bagSources.add(BagOption.Treasure_MingWen, {
  list: () => abyssEquip.inscriptions.details,
  resolveView: 'MingWenResolveView',
});
// A negative part means that the inscription sits in no hole; 0 would already count as worn.
bagModel.isInscriptionWorn = (index) => abyssEquip.getPosByBagIndex(index) >= 0;
