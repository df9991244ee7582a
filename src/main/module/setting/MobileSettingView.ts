import { callPlt, lanTxt } from '#pub';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';

/** Lists the permissions that the game uses. Each row's button opens the device's settings, where they are changed. */
export class MobileSettingView extends View('MobileSettingSkin') {
  override onOpen(): void {
    this.list.setDataArr(lanTxt.settingPermissions.split(','));
  }
}

export class MobileSettingRender extends Row('MobileSettingRenderSkin')<string> {
  override onToStage(): void {
    this.btn_set.clk(() => callPlt('toOpenSysSetting'), this);
  }
  protected override dataChanged(): void {
    this.lbl_name.text = this.data;
  }
}
