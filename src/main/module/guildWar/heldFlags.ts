import { coloured, type Markup } from '#pub';
import { commonNum } from '#core/tables/config';
import { sgzdModel } from './SgzdModel.ts';
import { WarCommon } from './tables.ts';

const Colour = { held: '#53ff00', full: '#ff0c0c' } as const;

/** How many flags the player's guild holds, red when it can't take another, and how many it may hold. */
export function heldFlags(): [held: Markup, limit: number] {
  const held = sgzdModel.sceneModel.getMyFamilyHoldFLags().length;
  const limit = commonNum(WarCommon.flagLimit);
  return [coloured(held, held >= limit ? Colour.full : Colour.held), limit];
}
