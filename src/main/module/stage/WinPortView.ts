import { StringUtil } from '#pub';
import { WinSubView } from '#battle/result/WinSubView';
import { View } from '#core/views/View';
import { portModel } from './PortModel.ts';

/** The next stage is open, and fighting there gives more. */
export class WinPortView extends View('WinPortSkin', WinSubView) {
  override setData(): void {
    const passed = portModel.wavePass || 1;
    const gain = (stage: number): string => `${StringUtil.getDigitString(portModel.getHangUpNum(stage))}/时`;
    const { now, next } = portModel.getChapter(passed);
    const opens = passed === now?.chapter[1] && next;
    this.txtStage.text = opens ? `第${passed}关已通过，可前往${opens.name}` : `第${passed}关已通过`;
    this.txtExp.text = gain(passed);
    this.txtNextExp.text = gain(passed + 1);
  }
}
