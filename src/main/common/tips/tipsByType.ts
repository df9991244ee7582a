import { GridType, type GridVo } from '#core/items/GridModel';
import { tipsOfType } from '#core/items/itemTips';
import { rowOf, useOf } from './item/itemTexts.ts';

// Which tip describes which type of item. Features register the tips of their own types themselves.

const { wing, fashion, goddess, pet, card, mazeArm, title, dressUp } = GridType;
for (const type of [wing, fashion, goddess, pet, card, mazeArm]) {
  tipsOfType.add(type, 'OtherAvatarTipsView');
}

/** If the player can activate or sell the item from here, it gets the default tip, which has a button for that. */
const appearance = (vo: GridVo, canUse: boolean): string | undefined =>
  canUse && useOf(rowOf(vo)) ? undefined : 'OtherAvatarTipsView';
tipsOfType.add(title, appearance);
tipsOfType.add(dressUp, appearance);

tipsOfType.add(GridType.jewelry, 'ItemLinkTipsView');
tipsOfType.add(GridType.equip, 'EquipTipsView');
tipsOfType.add(GridType.rune, 'RuneTipsView');
tipsOfType.add(GridType.gem, 'GemStoneTipsView');

/** Item type of what changes the hero's sex. */
const SEX_CHANGE = 24;
tipsOfType.add(SEX_CHANGE, 'TranssexualItemView');
