import { StringUtil } from '#pub';
import { playRecords } from '#battle/play/playRecords';
import { isInPlayOf, leaveResult } from '#battle/result/leaveResult';
import { WinSubView } from '#battle/result/WinSubView';
import { View } from '#core/views/View';
import { Play } from '#core/play/playTypes';
import { portModel } from './PortModel.ts';
import { StageBossFightView } from './StageBossFightView.ts';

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

playRecords.add(Play.stageBoss, {
  display: StageBossFightView,
  winPage: WinPortView,
  afterWin(result) {
    const leave = (): void => leaveResult(result);
    if (isInPlayOf(result)) portModel.portMapLink.checkEnterNextMap(leave);
    else leave();
  },
});
