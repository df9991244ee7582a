import { PlayEntryPopup } from '#common/frame/PlayEntryPopup';
import { LimitType } from '#core/mainScreen/limitTypes';
import { View } from '#core/views/View';
import { limitPlayModel } from '#module/limitPlay/LimitPlayModel';
import { cityModel } from '#module/main/CityModel';

export class DragonEnterView extends View('DragonEnterSkin', PlayEntryPopup) {
  override onOpen(type: number = LimitType.dragon): void {
    this.invite(limitPlayModel.describe(type), () => cityModel.gotoDragon());
  }
}
