import { lanTxt, StringUtil } from '#pub';
import { WinSubView } from '#battle/result/WinSubView';
import { View } from '#core/views/View';
import { portModel } from './PortModel.ts';

/** The page after a victory over a stage's boss: what the player gains per hour in this stage and in the next one. */
export class WinPortView extends View('WinPortSkin', WinSubView) {
  override setData(): void {
    const passed = portModel.wavePass || 1;
    const { now, next } = portModel.getChapter(passed);
    const opens = passed === now?.chapter[1] && next;
    this.txtStage.text = opens
      ? StringUtil.substitute(lanTxt.stagePassedTo, passed, opens.name)
      : StringUtil.substitute(lanTxt.stagePassed, passed);
    this.txtExp.text = portModel.hourlyText(passed);
    this.txtNextExp.text = portModel.hourlyText(passed + 1);
  }
}
