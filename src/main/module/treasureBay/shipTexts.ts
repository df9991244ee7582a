import { ColorUtil, DateUtil, lanTxt, StringUtil } from '#pub';
import type { BayShip } from '#protocol/treasureBay';
import { commonNum, config } from '#core/tables/config';
import { costs } from '#core/items/costs';
import { familyModel } from '#module/guild/FamilyModel';
import { BayConst } from './tables.ts';

/** The better the ship, the rarer its colour. */
export const shipColour = (level: number): string =>
  ColorUtil.COLOR_STR[level + 1] ?? ColorUtil.COLOR_STR.at(-1)!;
export const shipPicture = (level: number): string => `boat${level}_png`;
export const shipBadge = (level: number): string => `cbw_icn_${level}ji_png`;

/** A time of the day with hours, minutes and seconds. */
export const clockOf = (time: number): string => DateUtil.getTimeStrMDHM(time, DateUtil.HMS, 1);

export const attacksLeft = ({ hitCount }: BayShip): number => commonNum(BayConst.attacks) - hitCount;
export const isOwnShip = ({ familyId }: BayShip): boolean => !!familyId && familyId === familyModel.familyId;

/** The prices of a global constant, one for each further purchase. */
export const pricesOf = (id: number) => costs(config.common.get(id)?.value);

/** Server and name of the guild that owns a ship, or a word for the player's own guild. */
export const ownerOf = (ship: BayShip, server: string): string =>
  isOwnShip(ship) ? lanTxt.k_1364 : StringUtil.substitute(lanTxt.k_1357, server, ship.familyName);

export const hpText = (share: number): string => `${Math.round(share / 100)}%`;
export const powerText = (power: number): string =>
  StringUtil.substitute(lanTxt.k_86, StringUtil.getDigitString(power));
