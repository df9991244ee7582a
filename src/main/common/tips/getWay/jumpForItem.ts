import { lanTxt } from '#pub';
import { tableOf } from '#core/tables/config';
import { linkModel } from '#core/jumps/LinkModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { ui } from '#core/views/UIMgr';

/** A module that opens on the item that the player looks for. */
const ITEM_SHOP = 199;

/** The skill that a recipe takes and that the player has not learnt, by its name; the compose feature tells. */
export const composing: { missingSkill: (recipeId: number) => string | undefined } = {
  missingSkill: () => undefined,
};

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
  linkModel.doLinkTo(moduleId, false, isRecipe || moduleId === ITEM_SHOP ? [itemId] : []);
}
