import { ResNameUtil } from '#core/items/ResNameUtil';
import { OnlyID } from './OnlyID.ts';
import { Player } from './Player.ts';
import type { AvatarInfo } from './RoleInfo.ts';

const HP = 1000;

export function heroLook(): AvatarInfo {
  const { bodyId, weponId, wingId } = ResNameUtil.getMyAvatarRes();
  return { bodyResId: bodyId, weaponResId: weponId, wingResId: wingId };
}

/**
 * A player's figure that acts in a cut-scene or a screen. The map doesn't know it, and nothing stands over its head.
 */
export function createDouble(avatarInfo: AvatarInfo, sex: number, id = 0): Player {
  const double = Player.create({
    sex,
    avatarInfo,
    basicInfo: { id, onlyId: OnlyID.getOnlyID(), hp: HP, maxhp: HP },
  });
  double.hideHeads();
  return double;
}
