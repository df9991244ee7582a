/*
 * Draws one row of the list of limited plays and leads from it to the play. What it shows hangs on
 * two questions, asked again with each new record: whether the module is locked, then whether the
 * play runs. The countdown belongs to the label, so it is stopped before each redraw and when the
 * row is destroyed.
 */
import { CDUtil, ColorUtil, lanTxt } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { enterLimitedPlay } from '#core/mainScreen/limitedEntries';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Row } from '#core/views/Row';
import { type LimitPlay, limitPlayModel } from './LimitPlayModel.ts';

const RUNNING_TIME = 0x9cf05a;

/** A limited play: what it is about, its time or its lock, and the way there. */
export class LimitPlayRender extends Row('LimitPlayRenderSkin')<LimitPlay> {
  override onToStage(): void {
    this.btnGo.clk(this.enter, this);
    if (this.data) this.dataChanged();
  }
  override destroy(): void {
    CDUtil.ins.remove(this.lblTime);
  }

  protected override dataChanged(): void {
    const { lblTime, data } = this;
    const { type, time } = data;
    const lock = ModuleOpenUtil.lockOf(this.moduleId);
    const runs = !lock && limitPlayModel.isRunning(type);
    this.imgBg.source = `xswf_bg_${type}_jpg`;
    this.lblName.text = config.menu.get(this.moduleId)?.name ?? '';
    this.lblDesc.textFlow = limitPlayModel.describe(type);
    this.imgRunning.visible = this.btnGo.showEffect = runs;
    // Stops the countdown of the record shown before; otherwise it could go on writing over the
    // text of a lock.
    CDUtil.ins.remove(lblTime);
    lblTime.textColor = runs ? RUNNING_TIME : ColorUtil.ORANGE;
    if (lock) lblTime.textFlow = lock.text || lanTxt.k_288;
    else {
      // `time` is taken as the end of a running play and as the start of a waiting one; 90 000 ms
      // ahead gives 90.
      const seconds = (time - svrTmModel.serverTime) / 1000;
      CDUtil.ins.addTxt(lblTime, seconds, null, this, runs ? lanTxt.limitPlayEnds : lanTxt.k_203);
    }
  }

  private get moduleId(): number {
    return limitPlayModel.rowOf(this.data.type)?.link ?? 0;
  }
  private enter(): void {
    if (ModuleOpenUtil.checkModuleOpenById(this.moduleId, true)) enterLimitedPlay(this.data.type);
  }
}
