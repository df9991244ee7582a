import { Module } from '#core/jumps/modules';
import { linkModel } from '#core/jumps/LinkModel';
import { tellMissing } from '#core/mainScreen/openModule';
import { config } from '#core/tables/config';
import { stageAsks } from './stageAsks.ts';

export const hasChronicle = (): boolean => !!linkModel.getPageClass(Module.chronicle);

/** The chronicle of a group of chips was activated. */
export const isActivated = (groupId: number): boolean =>
  stageAsks.chips().some((chip) => config.jigsaw?.get(chip)?.group === groupId);

/** Opens the book at the page of this group of chips, or tells why it is locked. True when it did. */
export const openChronicle = (groupId: number): boolean =>
  hasChronicle()
    ? linkModel.doLinkTo(Module.chronicle, false, [stageAsks.puzzleIndex(groupId)])
    : tellMissing();
