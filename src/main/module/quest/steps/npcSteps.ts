import { netSender, observer } from '#pub';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { NOVICE_GODDESS_SET } from '#module/goddess/events';
import { noviceGoddessModel } from '#module/goddess/NoviceGoddessModel';
import { NpcDialogView } from '../dialog/NpcDialogView.ts';
import { NpcPlayDialogView } from '../dialog/NpcPlayDialogView.ts';
import { taskModel } from '../TaskModel.ts';
import { FindNpcTask } from './FindNpcTask.ts';

/** Plays the task's dialog at the NPC, then opens the task's module. */
export class NpcTalkTask extends FindNpcTask {
  protected override _checkDialog = false;

  protected override openView(): void {}

  protected toEnd(): void {
    const { dialog, menuId } = this._cfg;
    const goOn = (): void => {
      if (this.isCurrent) this.visitModule(menuId, this.handleComplet);
    };
    if (dialog) NpcDialogView.play(dialog, goOn);
    else goOn();
  }
  protected toComplete(): void {
    this.report();
  }
  protected override sendReport(): void {
    netSender.c_1305(this.target);
  }
}

/** Opens the NPC's own module. */
export class NpcModuleTask extends FindNpcTask {
  protected toEnd(): void {
    this.visitModule(config.npc?.get(this.target)?.moduleId, this.handleComplet);
  }
  protected toComplete(): void {
    this.report();
  }
}

/** Opens the NPC's own module. The server decides by what the player does there whether the task is done. */
export class NpcDoTask extends NpcModuleTask {
  protected override toComplete(): void {
    taskModel.doTask(this);
  }
}

/** Done as soon as there is a novice goddess; the NPC's module lets the player choose her. */
export class XinShouGodTask extends NpcModuleTask {
  override awake(): void {
    super.awake();
    observer.on(NOVICE_GODDESS_SET, this.toComplete, this, true);
  }
  override doHandler(): void {
    super.doHandler();
    this.toComplete();
  }
  protected override toComplete(): void {
    if (noviceGoddessModel.xinShouGodCfg) this.report();
  }
}

/** The NPC introduces a play; `need` says which. */
export class NpcPlayDialogTask extends FindNpcTask {
  override getTotal(): number {
    return 1;
  }

  protected toEnd(): void {
    const view = ui.popup(NpcPlayDialogView, {
      params: [this._cfg.need],
      hideCloseImg: true,
      closeOnClick: true,
      layoutOffset: { horizontalCenter: 0, top: 90 },
    });
    this.afterClose(view, this.handleComplet);
  }
  protected toComplete(): void {
    this.report();
  }
}
