import { config } from '#core/tables/config';
import { linkModel } from '#core/jumps/LinkModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { openNamed } from '#core/views/openNamed';
import type { ShowOpt } from '#core/views/ShowOpt';
import { ui } from '#core/views/UIMgr';
import { leadsSomewhere } from '#core/mainScreen/buttons';

const NOT_THERE = 100_001;
const STRONGER = 53;

/** For buttons that are always there: opens the module, or says why it can't be opened yet. */
export function openModule(moduleId: number): boolean {
  if (!ModuleOpenUtil.checkModuleOpenById(moduleId, true, true)) return false;
  if (leadsSomewhere(moduleId)) return linkModel.linkModuleByRed(moduleId);
  tellMissing();
  return false;
}

/** The guide to what would make the player stronger. */
export function openStronger(): void {
  if (linkModel.jumps.get('willStreng')) linkModel.linkToWillStreng();
  else openModule(STRONGER);
}

/** The same for a popup that is no module. */
export function openPopup(name: string, showOpt: ShowOpt = {}): void {
  if (!openNamed(name, showOpt)) tellMissing();
}

const tellMissing = (): void => ui.showMsg(config.sysMSG?.get(NOT_THERE)?.des ?? '');
