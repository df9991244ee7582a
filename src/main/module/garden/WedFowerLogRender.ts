/*
 * Supplies the time and the text of a row in the garden's log, which the base class `TimeTextRow`
 * asks for.
 */
import type { GardenLog } from '#protocol/garden';
import { DateUtil, fill, lanTxt, type Markup } from '#pub';
import { TimeTextRow } from '#common/controls/lists/TimeTextRow';
import { serverIdOf } from '#core/player/serverNames';
import { config } from '#core/tables/config';
import { gfKfModel } from '#module/friend/GoodFriendKfModel';

/** Rows of `sysMSG` with the text of each type of log entry. */
const LINES: Readonly<Record<number, number>> = { 1: 20_604, 2: 20_605, 3: 20_613 };
const ROBBED = 2;

/** A row of the garden's log. */
export class WedFowerLogRender extends TimeTextRow<GardenLog> {
  protected timeOf({ time }: GardenLog): string {
    return DateUtil.getTimeStrYMDHM(time, DateUtil.font_3);
  }
  protected textOf({ type, ownerId, ownerName, attackName }: GardenLog): Markup {
    const line = config.sysMSG.get(LINES[type])?.des;
    // Only this type's text names two players, the owner first and then the attacker. The others
    // get one name, with the server in front if the owner is a friend from another server.
    if (type === ROBBED) return fill(line, ownerName, attackName);
    const server = gfKfModel.checkIsKfFriend(ownerId) ? fill(lanTxt.k_2476, serverIdOf(ownerId)) : '';
    return fill(line, fill('{0}{1}', server, ownerName));
  }
}
