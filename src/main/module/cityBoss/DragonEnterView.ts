import { lanTxt } from '#pub';
import { PlayEntryPopup } from '#common/frame/PlayEntryPopup';
import { LimitType } from '#core/mainScreen/limitTypes';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { limitPlayModel } from '#module/limitPlay/LimitPlayModel';
import { cityModel } from '#module/main/CityModel';

/** Invites the player to fight the black dragon. */
export class DragonEnterView extends View('DragonEnterSkin', PlayEntryPopup) {
  override onOpen(type: number = LimitType.dragon): void {
    this.invite(limitPlayModel.describe(type), () => {
      // The dragon's time may have ended while the invitation was open.
      if (!limitPlayModel.isRunning(LimitType.dragon)) return ui.showMsg(lanTxt.k_204);
      // A player who is in the city already would see nothing of his way.
      ui.closeAllModule();
      cityModel.gotoDragon();
    });
  }
}
