import { lanTxt } from '#pub';
import { Row } from '#core/views/Row';
import { runAction, type SettingButton } from './settingButtons.ts';

/** One of the buttons at the bottom of the settings. */
export class SettingBtnRender extends Row('SettingBtnSkin')<SettingButton> {
  override onToStage(): void {
    this.clk(() => runAction(this.data.onClick), this);
  }
  protected override dataChanged(): void {
    this.imgIcon.source = this.data.icon;
    this.lblName.text = lanTxt[this.data.name];
  }
}
