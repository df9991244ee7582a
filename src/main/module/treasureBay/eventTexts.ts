/*
 * Turns an entry of the bay's log into markup for display. The name of the server is loaded first;
 * then one of two mappers, for the guild's log or the player's, picks a message row by the event's
 * type and lists the values for its placeholders, and `fill` joins both. The same type number
 * means different rows in the two logs, so the caller has to say which log the event comes from.
 */
import { fill, type Markup } from '#pub';
import type { BayEvent } from '#protocol/treasureBay';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { loadServerName } from '#core/player/serverNames';
import { clockOf, shipColour } from './shipTexts.ts';

/** A row of `sysMSG`, and the values for its placeholders. */
type Words = readonly [row: number, ...values: unknown[]];

function guildWords(event: BayEvent, server: string): Words | undefined {
  const { type, playerName, snatchFamily, snatchName, value, valueOne, valueTwo, valueThr } = event;
  // A ship takes up two values in its message, first the colour and then the level: level 1 gives
  // `COLOR_STR[2]` and 1.
  const ship = [shipColour(value), value];
  switch (type) {
    case 1:
      return [60_608, playerName];
    case 2:
      return [60_609, ...ship, valueOne];
    case 3:
      return [60_610, server, snatchFamily, snatchName, playerName];
    case 4:
      return [60_611, server, snatchFamily, snatchName];
    case 5:
      return [60_612, ...ship, valueThr, valueOne, valueTwo];
    case 6:
      return [60_613];
    case 7:
      return [60_622, server, snatchFamily, snatchName];
  }
  return undefined;
}

function personalWords(event: BayEvent, server: string): Words | undefined {
  const { type, playerName, familyName, value, valueOne, valueTwo, startTime, endTime } = event;
  const ship = [shipColour(value), value];
  switch (type) {
    case 1:
      return [60_614, ...ship, clockOf(startTime), clockOf(endTime)];
    case 2:
      return [60_615, ...ship, clockOf(startTime), clockOf(endTime)];
    case 3:
      return [60_616, ...ship, valueOne, valueTwo];
    case 4:
      return [60_617, server, familyName, ...ship, valueOne, playerName];
    case 5:
      return [60_618, server, familyName, ...ship, valueOne];
    case 6:
      return [60_619, playerName];
    case 7:
      return [60_620, server, familyName, ...ship];
  }
  return undefined;
}

/** An event in words, from the log of the guild or of the player. */
export async function eventText(event: BayEvent, isGuild: boolean): Promise<Markup> {
  const server = await loadServerName(event.areaId || userModel.playerid);
  // A type without a case leaves row 0 and no values.
  const [row = 0, ...values] = (isGuild ? guildWords : personalWords)(event, server) ?? [];
  return fill(config.sysMSG.get(row)?.des, ...values);
}
