/*
 * Keeps a daily trial state for each player, starting with a score of 0 and no rewarded boxes, and
 * sends it with the remaining attempts on entering, on a new day and on request.
 */
import { GuildActivity } from '#module/guild/tables';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { attemptsLeft } from './guildDaily.ts';

const todayOf = (player: Player) =>
  player.daily('guildTrial', () => ({ score: 0, rewardedBoxes: [] as number[] }));

const send = (player: Player): void =>
  player.send(5902, { ...todayOf(player), familyExerciseTimes: attemptsLeft(player, GuildActivity.trial) });

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = { newDay: send };
export const answers: ServerModule['answers'] = { c_5901: send };
