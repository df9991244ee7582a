/*
 * Lets the player name someone and tick reasons for a report. Opening fills in the texts and the
 * given name before begin is called; commit then checks the input and hands it to the inherited
 * send.
 */
import type { CheckBox } from '#engine';
import { lanTxt } from '#pub';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { LetterForm, SubmitInfoType } from './LetterForm.ts';
import { isNameTooLong } from './names.ts';

/** Form in which the player reports another player. */
export class RewardReportView extends View('RewardReportSkin', LetterForm) {
  protected override get reasons(): readonly CheckBox[] {
    return [this.select0, this.select1, this.select2, this.select3, this.select4];
  }

  override onOpen(name = ''): void {
    this.txt1.text = lanTxt.k_1433;
    this.txt2.textFlow = lanTxt.k_1434;
    this.lblName.prompt = lanTxt.k_1435;
    this.lblName.text = name;
    this.begin();
  }
  protected override commit(): void {
    const name = this.lblName.text;
    // The checks run in this order and the first that fails ends the attempt, so one message is
    // shown at a time and send gets just a name that passed them all.
    if (!name || !this.ticked) ui.showMsg(lanTxt.k_1434);
    else if (ComUtil.stripscript(name) !== name) ui.showMsg(lanTxt.k_7);
    else if (isNameTooLong(name)) ui.showMsg(lanTxt.k_6);
    else this.send(SubmitInfoType.RwdReport, name);
  }
}
