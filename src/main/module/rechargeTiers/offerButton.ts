import { loopMgr, observer } from '#pub';
import type { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { BUTTON_ADD, BUTTON_REMOVE, BUTTON_TIME } from '#core/mainScreen/buttons';
import { svrTmModel } from '#core/time/SvrTmModel';

export const secondsTo = (endTime: number): number =>
  Math.max(0, Math.ceil((endTime - svrTmModel.serverTime) / 1000));

/** Shows a countdown under the module's button on the main screen. */
export const showButtonTime = (moduleId: number, seconds: number): void =>
  observer.post(BUTTON_TIME, moduleId, { tm: seconds });

/**
 * Shows an offer's button with its remaining time, or removes it after the end. The model's `check` runs at the end,
 * even if the button is folded away by then.
 */
export function showOfferButton(
  moduleId: number,
  endTime: number,
  check: () => void,
  model: BaseModel,
): void {
  const seconds = secondsTo(endTime);
  observer.post(seconds ? BUTTON_ADD : BUTTON_REMOVE, moduleId);
  loopMgr.clear(check, model);
  if (!seconds) return;
  loopMgr.once(check, model, endTime - svrTmModel.serverTime);
  if (ModuleOpenUtil.checkModuleOpenById(moduleId)) showButtonTime(moduleId, seconds);
}
