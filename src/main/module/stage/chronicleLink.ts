import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { Module } from '#core/jumps/modules';
import { linkModel } from '#core/jumps/LinkModel';
import { tellMissing } from '#core/mainScreen/openModule';
import { config } from '#core/tables/config';
import { portModel } from './PortModel.ts';
import { stageAsks } from './stageAsks.ts';

export const hasChronicle = (): boolean => !!linkModel.getPageClass(Module.chronicle);

export const groupOf = (chip: number): number => config.jigsaw?.get(chip)?.group ?? 0;
export const isActivated = (groupId: number): boolean =>
  stageAsks.chips().some((chip) => groupOf(chip) === groupId);

/** The group of the first chronicle that was earned and isn't activated yet; 0 for none. */
export function waitingChronicle(): number {
  const earned = config.portReward?.list.filter(({ chapter }) => chapter[1] <= portModel.wavePass) ?? [];
  return earned.map(({ jigsawId }) => groupOf(jigsawId)).find((group) => !isActivated(group)) ?? 0;
}
/** Whether the player can activate a chronicle now. */
export const canActivateChronicle = (): boolean =>
  hasChronicle() && ModuleOpenUtil.checkModuleOpenById(Module.chronicle) && waitingChronicle() > 0;

/** Opens the book at the page of this group of chips, or tells why it is locked. True when it did. */
export const openChronicle = (groupId: number): boolean =>
  hasChronicle()
    ? linkModel.doLinkTo(Module.chronicle, false, [stageAsks.puzzleIndex(groupId)])
    : tellMissing();
