import { netSender, observer } from '#pub';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import { HELP_WANTED } from './events.ts';

/** Asks whether others are to be called to a boss: a bounty's, or one of the battlefield between servers. */
export class XSTaskHelpTipsView extends View('XSTaskHelpTipsSkin') {
  override onOpen(bossId = 0): void {
    const isBattlefield = userModel.playsType === Play.crossBattlefield;
    this.txtPerson.visible = !isBattlefield;
    this.btnCheck.selected = true;
    this.btncal.clk(() => this.close(), this);
    this.btnSure.clk(() => {
      const inGuild = Number(this.btnCheck.selected);
      if (isBattlefield) netSender.c_8873(1 + inGuild);
      else {
        netSender.c_7906(inGuild);
        observer.post(HELP_WANTED, bossId);
      }
      this.close();
    }, this);
  }
}
