import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { netSender, observer } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { View } from '#core/views/View';
import { skipBattleModel, SKIPS_CHANGED } from './SkipBattleModel.ts';

/** The check box with which the player skips the fights of one play. */
export class SkipBoxView extends View('SkipBoxSkin') {
  private playType = 0;

  override onOpen(): void {
    this.box.on(Ev.CHANGE, () => netSender.c_4024(this.playType, Number(this.box.selected)), this);
    observer.on(SKIPS_CHANGED, this.draw, this);
  }

  /** While skipping is locked the box is hidden, and the play's switch off. */
  setPlay(playType: number): void {
    this.playType = playType;
    this.visible = ModuleOpenUtil.checkModuleOpenById(Module.skipBattle);
    if (!this.visible && skipBattleModel.getSelected(playType)) netSender.c_4024(playType, 0);
    this.draw();
  }

  private draw(): void {
    this.box.selected = skipBattleModel.getSelected(this.playType);
  }
}
