import { coloured, type Markup } from '#pub';
import { commonNum } from '#core/tables/config';
import { sgzdModel } from './SgzdModel.ts';
import { WarCommon } from './tables.ts';

const Colour = { belowLimit: '#53ff00', atLimit: '#ff0c0c' } as const;

/** How many flags the player's guild owns, in red at the limit, and the limit. */
export function ownFlagCount(): [count: Markup, limit: number] {
  const count = sgzdModel.sceneModel.getMyFamilyHoldFLags().length;
  const limit = commonNum(WarCommon.flagLimit);
  return [coloured(count, count >= limit ? Colour.atLimit : Colour.belowLimit), limit];
}
