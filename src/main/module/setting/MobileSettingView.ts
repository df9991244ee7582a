import { callPlt } from '#pub';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';

const PERMISSIONS = ['相机权限', '照片权限', '通知权限', '麦克风权限', '其他权限'];

/** What the game may use of the device. The device's own settings decide about it. */
export class MobileSettingView extends View('MobileSettingSkin') {
  override onOpen(): void {
    this.list.setDataArr(PERMISSIONS);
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
