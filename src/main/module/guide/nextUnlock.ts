/*
 * Puts a button on the main screen for the row that `getTopShowCfg` gives at the moment.
 * Visibility, icon, tap and red dot each ask for that row anew, so nothing is stored here that
 * could go stale. Creating the instance at the end registers the button and its link.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { moduleTaskModel } from '#core/conditions/ModuleTaskModel';
import { CONDITIONS_CHANGED, MODULE_CLAIMED, UNLOCK_TASKS_CHANGED } from '#core/events';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { BUTTONS_CHANGED, buttonTraits } from '#core/mainScreen/buttons';
import { openModule } from '#core/mainScreen/openModule';
import { redMgr } from '#core/red/RedMgr';

const RED = 273;

/** The main screen's button that leads to the next module whose unlock tasks can be done. */
class NextUnlock extends BaseModel {
  constructor() {
    super();
    // A claim can change which row is on top, so the buttons are told to refresh.
    observer.on(MODULE_CLAIMED, () => observer.post(BUTTONS_CHANGED), this);
    buttonTraits.add(Module.nextUnlock, {
      shows: () => !!moduleTaskModel.getTopShowCfg(),
      icon: () => {
        const row = moduleTaskModel.getTopShowCfg();
        // The row's own icon wins; without one the icon is derived from the module id. Without a
        // row the result is `undefined`.
        return row && (row.resIcon ?? ResNameUtil.getBtnIconById(row.id));
      },
    });
    linkModel.register(Module.nextUnlock, {
      fun: () => {
        const row = moduleTaskModel.getTopShowCfg();
        if (row) openModule(row.id);
      },
    });
  }

  override bindRedCheck(): void {
    redMgr.bindCheck(RED, [UNLOCK_TASKS_CHANGED, MODULE_CLAIMED, CONDITIONS_CHANGED], () => {
      const row = moduleTaskModel.getTopShowCfg();
      // The dot needs both a row and its finished tasks; a button that merely shows has none.
      return !!row && moduleTaskModel.checkModuleTaskComplete(row.id);
    });
  }
}

export const nextUnlock = new NextUnlock();
