import { loopMgr, observer } from '#pub';
import { GuideUtil } from '#common/notices/GuideUtil';
import { LAYOUT_SWITCHED, VIEW_OPENED } from '#core/events';
import { ui } from '#core/views/UIMgr';
import { GODDESS_ADDED } from '#module/goddess/events';
import { goddessModel } from '#module/goddess/GoddessModel';
import { laMuModel } from '../scene/LaMuModel.ts';
import { viewOfModule } from '../viewOfModule.ts';
import { BaseTask } from './BaseTask.ts';

// Steps that are done when the player has seen something.

/** Done when a module closes: `menuId`, which the step opens, or `target`, which the player has to find. */
export class OpenViewTask extends BaseTask {
  override awake(): void {
    const { menuId, target } = this._cfg;
    if (!this.awaitClose() && !menuId && target) observer.on(VIEW_OPENED, this.awaitClose, this);
  }

  private awaitClose(): boolean {
    const view = viewOfModule(this._cfg.menuId || this.target);
    if (!view) return false;
    observer.off(VIEW_OPENED, this.awaitClose, this);
    this.afterClose(view, this.report);
    return true;
  }

  override doHandler(): void {
    super.doHandler();
    const { menuId, target } = this._cfg;
    if (menuId || !target) this.afterClose(viewOfModule(menuId), this.report);
  }
}

/** Done when the player has folded the main screen's buttons away, or brought them back. */
export class StateChangeTask extends BaseTask {
  override awake(): void {
    observer.once(LAYOUT_SWITCHED, this.report, this);
    this.showGuide();
  }
  override doHandler(): void {
    super.doHandler();
    this.showGuide();
  }
  private showGuide(): void {
    const { guideId } = this._cfg;
    if (guideId && this.isRunning) GuideUtil.guide(guideId);
  }

  override sleep(): void {
    super.sleep();
    GuideUtil.close();
  }
}

/** Plays the cut-scene `target`. */
export class CurtainTask extends BaseTask {
  private isPlaying = false;

  override doHandler(): void {
    super.doHandler();
    if (this.isPlaying) return;
    this.isPlaying = true;
    laMuModel.play(this.target, () => {
      if (this.isPlaying && this.isCurrent) this.report();
      this.isPlaying = false;
    });
  }

  override sleep(): void {
    super.sleep();
    this.isPlaying = false;
  }
}

/** Done when the player has a goddess, and has looked at her. */
export class GodActiveTask extends BaseTask {
  override awake(): void {
    observer.once(GODDESS_ADDED, this.goddessAdded, this);
  }
  override doHandler(): void {
    if (goddessModel.getAllGoddess().length) this.complete();
    else super.doHandler();
  }

  private goddessAdded(): void {
    this.afterClose(ui.getViewByName('HolyLandGoddessInfoView'), this.complete);
  }
  private complete(): void {
    loopMgr.doNextFrame(this.report, this);
  }
}
