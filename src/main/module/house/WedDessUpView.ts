/*
 * Compares the house level just reached with the one before it, and lists the attributes and
 * privileges of the new level. It reads wrapLevel once on opening, so the model must hold the new
 * level by then; n_9184 stores it before opening the view.
 */
import { fill, lanTxt } from '#pub';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { levelPicture, zeroed } from './levelFacts.ts';
import { marriageTeQuanModel } from './MarriageTeQuanModel.ts';

/** The popup after the level of the house was raised. */
export class WedDessUpView extends View('WedDessUpSkin') {
  override onOpen(): void {
    const { wrapLevel } = marriageTeQuanModel;
    const { marriageHomeLevel: levels } = config;
    const [before, row, next] = [wrapLevel - 1, wrapLevel, wrapLevel + 1].map((level) => levels.get(level));
    this.imgCurLvl.source = levelPicture(before);
    this.imgNextLvl.source = levelPicture(row);
    this.lblCurLvl.textFlow = fill(lanTxt.k_81, Math.max(0, wrapLevel - 1));
    this.lblNextLvl.textFlow = fill(lanTxt.k_81, wrapLevel);
    // If the new level has no attributes, the list is built from the next level's row through
    // zeroed.
    this.listProp.setDataArr(PropUtil.getPropVos(row?.prop || zeroed(next)));
    const { rewardNumber = 0, itemNumber = 0, taskTime = 0 } = row ?? {};
    const line = (name: string, value: unknown) => fill(`${name} ${lanTxt.k_2458}`, value);
    this.lblPick.textFlow = line(lanTxt.k_2452, rewardNumber + lanTxt.k_243);
    this.lblItem.textFlow = line(lanTxt.k_2453, itemNumber);
    // taskTime is in seconds: 600 is shown as 10 minutes.
    this.lblTime.textFlow = line(lanTxt.k_2454, taskTime / 60 + lanTxt.k_1037);
  }
}
