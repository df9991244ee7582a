import { type FunctionVO, observer } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { BUTTON_ADD, BUTTON_REMOVE, BUTTON_TIME } from '#core/mainScreen/buttons';
import { svrTmModel } from '#core/time/SvrTmModel';

export const secondsTo = (endTime: number): number =>
  Math.max(0, Math.ceil((endTime - svrTmModel.serverTime) / 1000));

export function btnTm(moduleId: number, tm: number, callBack?: FunctionVO): void {
  observer.post(BUTTON_TIME, moduleId, { tm, callBack });
}

/** Shows an offer's button with the time that is left, or takes it off; `check` runs when that time is over. */
export function showOfferButton(moduleId: number, endTime: number, check: FunctionVO): void {
  const seconds = secondsTo(endTime);
  observer.post(seconds ? BUTTON_ADD : BUTTON_REMOVE, moduleId);
  if (seconds && ModuleOpenUtil.checkModuleOpenById(moduleId)) btnTm(moduleId, seconds, check);
}
