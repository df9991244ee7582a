/*
 * Finds which of the player's things a lucky star position accepts and asks the server to put the
 * chosen one in. The kind of the position's item selects a source, the source is narrowed to the
 * accepted ids, and the rest become cells of the list. The view changes nothing itself: it sends
 * the request through the position's activity and closes, and the position changes when
 * updatePromotionInfo brings new data.
 */
import { lanTxt } from '#pub';
import { equipModel } from '#core/items/EquipModel';
import { gridModel, GridType, type GridVo } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { abyssEquip } from '#module/abyss/AbyssEquipModel';
import { cardModel } from '#module/codex/CardModel';
import { godJewelryItemModel } from '#module/goddessGear/GodJewelryItemModel';
import { runeModel } from '#module/rune/RuneModel';
import { godTarotModel } from '#module/tarot/GodTarotModel';
import type { LuckyStarPos } from './LuckyStarCtrl.ts';
import { LuckyStarOperate } from './tables.ts';

/**
 * Pairs a thing with its item id, because the kinds keep that id under different names. The list
 * is read anew on each call.
 */
type Source = () => readonly { readonly thing: object; readonly id: number }[];
const list =
  <T extends object>(things: () => readonly T[], id: (thing: T) => number): Source =>
  () =>
    things().map((thing) => ({ thing, id: id(thing) }));
/**
 * A kind with this source shows an empty list. Without an entry it would fall back to the bag.
 */
const none: Source = () => [];

/** The player's things by the kind of item, for kinds that aren't kept in the bag. */
const sources: Readonly<Record<number, Source>> = {
  [GridType.equip]: list(
    () => equipModel.equips,
    ({ equipId }) => equipId,
  ),
  [GridType.rune]: list(
    () => runeModel.getRuneList(),
    ({ runeId }) => runeId,
  ),
  [GridType.goddess]: none,
  [GridType.jewelry]: list(
    () => godJewelryItemModel.items,
    ({ itemId }) => itemId,
  ),
  [GridType.card]: list(
    () => Object.values(cardModel.allBagCard),
    ({ itemId }) => itemId,
  ),
  [GridType.abyssEquip]: list(
    () => abyssEquip.bagEquips,
    ({ id }) => id,
  ),
  [GridType.tarot]: list(
    () => godTarotModel.myTarots,
    ({ id }) => id,
  ),
  [GridType.furniture]: none,
};
const bag = list(
  () => itemModel.getItems(),
  ({ itemId }) => itemId,
);

/** The player's things that can be put into the position, in the order of his bag. */
function fittingItems(pos: LuckyStarPos): GridVo[] {
  const accepted = pos.canSelectItemList();
  // An empty position still has an item, the first that it takes, so its kind is known before
  // anything is put in.
  const source = sources[gridModel.getGridVo(pos.item)?.type ?? 0] ?? bag;
  // With items 11, 12, 13 in the position's row, only 11 and 12 are accepted, so an owned 13 is
  // left out.
  const things = source().filter(({ id }) => accepted.includes(id));
  // The things themselves are passed, not their ids, so two with the same id stay separate
  // entries. Dropping empty cells keeps the length right for the empty notice.
  return gridModel.getGridVoList(things.map(({ thing }) => thing))!.filter((cell) => !!cell);
}

/** Puts one of the player's things into a position. */
export class ActivityLuckyStarSelectView extends View('ActivityLuckyStarSelectSkin') {
  override onOpen(pos?: LuckyStarPos): void {
    const items = pos ? fittingItems(pos) : [];
    this.lstEquip.setDataArr(items);
    // Nothing is chosen at first, so confirming at once shows the message instead of using up the
    // first item.
    this.lstEquip.selectedIndex = -1;
    this.empty.visible = !items.length;
    this.btnSure.clk(() => {
      const chosen = this.lstEquip.selectedItem as GridVo | undefined;
      if (!pos || !chosen) return ui.showMsg(lanTxt.k_1018);
      pos.parent.reqOperate(LuckyStarOperate.fill, pos.posIndex, chosen.id);
      this.close();
    }, this);
  }
}
