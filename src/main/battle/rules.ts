import { Play } from '#core/play/playTypes';
import { tableOf } from '#core/tables/config';
import { isArpg } from '#core/play/currentPlay';
import { userModel } from '#core/player/UserModel';
import { Goddess } from '#scene/unit/Goddess';
import type { Role } from '#scene/unit/Role';
import { myPlayer } from '#scene/world';
import { battleAsks } from './asks.ts';

// Rules that all kinds of battles share. Times are milliseconds, distances pixels of the map.

/** A frame of a report, and a tick of the fights on the field. */
export const frameTime = 100;
/** The least time between two orders to walk for the same unit. */
export const monsterMoveGap = 300;
/** How far monsters notice somebody. */
export const battleMonWarnDis = 512;
/** Companions of other players leave after this idle time. */
export const standBy = 5000;
/** After this idle time in the city the hero goes back to the field. */
export const freeLimitTime = 180_000;
/** The time between two checks of the map's effects. */
export const mapEftCheckTime = 2000;
/** The time between two checks of the map's figures. */
export const mapAvatarCheckTime = 200;

const USUAL_MARGIN = 32;
const REACH = { base: 20, monster: 50, least: 90, most: 256, hero: 200 };

const goddessReach = (id: number): number | undefined => {
  const row = tableOf('goddess')?.get(id);
  return row && Number(row['attckDistance'] ?? 0);
};

/** The player's unit that a companion goes with. */
export const masterOf = (unit: Role | null | undefined): Role | null =>
  (unit as { master?: Role | null } | null | undefined)?.master ?? null;

/** The hero, or a goddess of the hero. */
export const isMyUnits = (unit: Role): boolean =>
  unit.isMain || (unit instanceof Goddess && !!unit.master?.isMain);
/** Whether the unit is the hero or belongs to the player in any way, as goddesses and pets do. */
export const isMyTeam = (unit: Role): boolean =>
  isMyUnits(unit) || unit.roleInfo.basicInfo.owerId === userModel.playerid;

/** From how far a unit attacks in shared scenes. */
export function getAtkDis(unit: Role, target?: Role | null): number {
  let reach = REACH.base;
  if (unit instanceof Goddess) reach = goddessReach(unit.cfgId) ?? reach;
  else if (unit.isMonster) {
    const { id } = unit.roleInfo.basicInfo;
    const goddess = id ? battleAsks.goddessOfMonster(id) : 0;
    reach = (goddess && goddessReach(goddess)) || REACH.monster;
  }
  const distance = unit.margin + (target ? target.margin : USUAL_MARGIN) + reach;
  const usual = Math.min(Math.max(distance, REACH.least), REACH.most);
  return unit === myPlayer && isArpg() ? Math.max(usual, REACH.hero) : usual;
}

const WAITS: Readonly<Record<number, number>> = {
  [Play.arena]: 1500,
  [Play.encounter]: 1500,
  [Play.crossLadder]: 1500,
  [Play.personalBoss]: 2000,
  [Play.worldBoss]: 2000,
  [Play.escortRobbery]: 2000,
  [Play.abyss]: 2000,
  [Play.crossAbyss]: 2000,
};
const USUAL_WAIT = 200;
const FROM_CITY = 1600;

/** How long a report waits before it plays. */
export function reportWaitTime(): number {
  const { playsType, oldPlaysType } = userModel;
  if (oldPlaysType === Play.city && playsType === Play.stage) return FROM_CITY;
  return WAITS[playsType] ?? USUAL_WAIT;
}
