import { Module } from '#core/jumps/modules';
import { lanTxt } from '#pub';
import { tableOf } from '#core/tables/config';
import { linkModel } from '#core/jumps/LinkModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { ui } from '#core/views/UIMgr';

/**
 * Returns the name of the skill that a recipe requires, if the player hasn't learnt it. Set by the compose feature.
 */
export const composing: { missingSkill: (recipeId: number) => string | undefined } = {
  missingSkill: () => undefined,
};

/**
 * Opens the shop of a play if it sells the item. Returns false if the item comes from the play itself. Set by the shop
 * feature.
 */
export const playShops: { open: (moduleId: number, itemId: number) => boolean } = { open: () => false };

/** These modules open where the item is, like the compose module on its recipe. */
const OPEN_ON_ITEM: readonly number[] = [Module.coupleGifts, Module.rebirth];

/** Brings the player to a module where he gets the item, or tells him why not. */
export function jumpForItem(moduleId: number, itemId: number): void {
  if (!ModuleOpenUtil.checkModuleOpenById(moduleId, true)) return;
  const isRecipe = !!tableOf('compose')?.get(itemId);
  const skill = isRecipe ? composing.missingSkill(itemId) : undefined;
  if (skill) {
    ui.showMsg(lanTxt.k_1605, skill);
    return;
  }
  ui.closeAllPopup();
  if (playShops.open(moduleId, itemId)) return;
  linkModel.doLinkTo(moduleId, false, isRecipe || OPEN_ON_ITEM.includes(moduleId) ? [itemId] : []);
}
