/*
 * Fills in the texts, lets the inherited form reset itself, and on commit sends the letter only if
 * a reason is ticked.
 */
import type { CheckBox } from '#engine';
import { lanTxt } from '#pub';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { LetterForm, SubmitInfoType } from './LetterForm.ts';

/** Form in which the player reports a problem to the game's support. */
export class ContactGmView extends View('ContactGmSkin', LetterForm) {
  protected override get reasons(): readonly CheckBox[] {
    return [this.select0, this.select1, this.select2, this.select3];
  }

  override onOpen(): void {
    this.txt1.text = lanTxt.k_1424;
    this.txt2.text = lanTxt.k_1425;
    this.begin();
  }
  protected override commit(): void {
    // Ticking just the first reason gives "0", which is a non-empty string and so passes.
    if (this.ticked) this.send(SubmitInfoType.ContactGm);
    else ui.showMsg(lanTxt.k_1427);
  }
}
