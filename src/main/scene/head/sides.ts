import { ColorUtil, lanTxt, StringUtil } from '#pub';
import { serverIdOf } from '#core/player/serverNames';
import { asks } from '../asks.ts';
import { map } from '../world.ts';
import { type BasicInfo, type RoleInfo, RoleType } from '../unit/RoleInfo.ts';

// Where players fight each other, the plates over their heads tell friends from enemies.

export const ENEMY_COLOR = 0xff0c0c;

/** Whose side a unit is on: companions are on their master's. */
export const leaderOf = (info: RoleInfo): RoleInfo =>
  map.units.getRole(info.basicInfo.owerId)?.roleInfo ?? info;

/** Whether the unit is on the hero's side in the battle of two camps; the hero is, too. */
export function inOwnCamp(info: RoleInfo): boolean {
  const { isMain, basicInfo } = leaderOf(info);
  return isMain || basicInfo.campId === asks.campBattle().camp;
}

/**
 * Whether this is the player's guild. The name only counts without an id, because guilds of two servers may share a
 * name.
 */
const isOwn = (id: number | undefined, name: string | undefined): boolean =>
  id ? id === asks.familyId() : !!name && name === asks.heroGuild()?.name;

/** Whether the player's guild owns the unit in the guild war. */
export const belongsToOwnGuild = ({ sgzdFamilyId, sgzdFamilyName }: BasicInfo): boolean =>
  isOwn(sgzdFamilyId, sgzdFamilyName);

/** The colour of a unit in the guild war: by its player's guild, else by the guild that owns it. */
export function warColor(basicInfo: BasicInfo): number {
  const { familyInfo } = basicInfo;
  const own = familyInfo?.name ? isOwn(familyInfo.id, familyInfo.name) : belongsToOwnGuild(basicInfo);
  return own ? ColorUtil.GREEN : ENEMY_COLOR;
}

export const isOtherPlayer = ({ isMain, roleType }: RoleInfo): boolean =>
  !isMain && roleType === RoleType.player;

/** Tells where a player comes from, before his name. */
export const serverMark = ({ basicInfo: { onlyId } }: RoleInfo): string =>
  StringUtil.substitute(lanTxt.k_1347, serverIdOf(onlyId));
