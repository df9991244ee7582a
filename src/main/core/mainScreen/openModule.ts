import { Module } from '../jumps/modules.ts';
import { config } from '../tables/config.ts';
import { linkModel } from '../jumps/LinkModel.ts';
import { ModuleOpenUtil } from '../conditions/ModuleOpenUtil.ts';
import { openByName } from '../views/openNamed.ts';
import type { ShowOpt } from '../views/ShowOpt.ts';
import { ui } from '../views/UIMgr.ts';
import { leadsSomewhere } from './buttons.ts';

const NOT_THERE = 100_001;

/** For buttons that are always there: opens the module, or says why it can't be opened yet. */
export function openModule(moduleId: number, isReCall = false): boolean {
  if (!ModuleOpenUtil.checkModuleOpenById(moduleId, true, true)) return false;
  return leadsSomewhere(moduleId) ? linkModel.linkModuleByRed(moduleId, isReCall) : tellMissing();
}

/** The guide to what would make the player stronger. */
export function openStronger(): void {
  if (linkModel.jumps.get('willStreng')) linkModel.linkToWillStreng();
  else openModule(Module.stronger);
}

/** Opens a popup that is no module, or tells that this build doesn't have it. */
export function openPopup(name: string, showOpt: ShowOpt = {}): void {
  if (!openByName(name, showOpt)) tellMissing();
}

/** Tells the player that this build doesn't have the feature. */
export function tellMissing(): false {
  ui.showMsg(config.sysMSG?.get(NOT_THERE)?.des ?? '');
  return false;
}
