/*
 * Handles the daily gift for people with a partner and the roses that partners send each other. A
 * sent rose is paid for, noted and counted as a deed, then reaches the partner's bag and records;
 * a robot partner sends one back after a delay. The records end with the couple.
 */
import type { RoseRecord } from '#protocol/marriage';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { clock, DAY, HOUR, SECOND } from '../../world/clock.ts';
import { playerOf } from '../../world/people.ts';
import { constant, constantNumber } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import { award, grant, spend } from '../bag.ts';
import { roleOf } from '../login.ts';

/** The name of the deed that counts for the couple's achievements. */
export const ROSES = 'rose';
const ANSWER_TIME = 3 * SECOND;
const gift = constant(6132);
const rose = constantNumber(6133);

/**
 * `rec` is 0 until today's gift is taken, then 1. A single player is sent -1 instead.
 */
const todayOf = (player: Player) => player.daily('regard', () => ({ rec: 0 }));
const rosesOf = (player: Player): { records: RoseRecord[] } =>
  player.part('roses', (isLateGame) => {
    const { partner } = roleOf(player);
    if (!isLateGame || !partner) return { records: [] };
    // Type 1 is a rose received, 0 a rose sent.
    const of = (type: number, ago: number): RoseRecord => ({
      type,
      name: partner.name,
      time: clock.now - ago,
    });
    return { records: [of(1, 2 * HOUR), of(0, 3 * HOUR), of(1, 2 * DAY)] };
  });

function send(player: Player): void {
  const { partner } = roleOf(player);
  player.send(8574, { rec: partner ? todayOf(player).rec : -1 });
  player.send(8578, rosesOf(player));
}

/** Adds a record for each rose, because the client counts them. */
function note(player: Player, type: number, name: string, count: number): void {
  // Sending 3 roses adds three equal records, not one with a count.
  const roses = Array.from({ length: count }, (): RoseRecord => ({ type, name, time: clock.now }));
  rosesOf(player).records.unshift(...roses);
  player.send(8578, rosesOf(player));
}
function receive(player: Player, name: string, count: number): void {
  grant(player, [{ key: rose, value: count }]);
  note(player, 1, name, count);
}

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = {
  newDay: send,
  partnerChanged(player) {
    if (!roleOf(player).partner) rosesOf(player).records = [];
    send(player);
  },
};

export const answers: ServerModule['answers'] = {
  c_8573(player) {
    // Marked as taken before the award, so a repeated request ends at the check.
    const today = todayOf(player);
    if (today.rec || !roleOf(player).partner) return;
    today.rec = 1;
    award(player, gift);
    send(player);
  },
  c_8576(player, count) {
    const { partner, name } = roleOf(player);
    if (!partner || !spend(player, [{ key: rose, value: 1 }], count)) return;
    const played = playerOf(player.world, partner.id);
    // The partner may have another name than on the day of the engagement.
    note(player, 0, played ? roleOf(played).name : partner.name, count);
    // Counts for the sender; `receive` doesn't count anything for the partner.
    countTask(player, ROSES, count);
    if (played) receive(played, name, count);
    else
      clock.after(ANSWER_TIME, () => {
        // The robot returns one rose, however many came. Comparing the object itself stops this if
        // the player has parted meanwhile, even if he has a new partner.
        if (roleOf(player).partner === partner) receive(player, partner.name, 1);
      });
  },
};
