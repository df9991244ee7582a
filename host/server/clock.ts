import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock, DAY, HOUR, ZONE } from '../world/clock.ts';
import { passTime } from '../world/World.ts';
import { roleOf } from './login.ts';

/** How much earlier than this one the operator's first server opened. */
const OPERATOR_LEAD = 88 * DAY;
const LONGEST_STEP = 3650 * DAY;

export function sendTime(player: Player): void {
  player.send(1015, {
    time: clock.now,
    zone: ZONE,
    openTime: clock.openTime,
    operatorTime: clock.openTime - OPERATOR_LEAD,
    mergeCount: clock.merges,
    createTime: roleOf(player).createTime,
  });
}

export const hears: ServerModule['hears'] = { timeSet: sendTime };

export const answers: ServerModule['answers'] = {
  c_1016(player) {
    sendTime(player);
    player.tell('timeAsked');
  },
};

/** Milliseconds until the clock next shows "20:30". */
function timeUntil(text: string): number {
  const [hours = NaN, minutes = 0] = text.split(':').map(Number);
  return (clock.midnight(1) + (hours + minutes / 60) * HOUR - clock.now) % DAY;
}

export const services: ServerModule['services'] = {
  /**
   * `test/clock?days=1&ms=5000` lets time pass, `?to=20:30` until that time of day; `?day=3` makes today the servers'
   * third day. Time never goes back.
   */
  'test/clock': ({ query }) => {
    const number = (name: string, otherwise = 0): number => Number(query.get(name) ?? otherwise);
    const to = query.get('to');
    const ms = Math.round(number('days') * DAY + number('ms') + (to ? timeUntil(to) : 0));
    const day = number('day', clock.day);
    if (!(ms >= 0 && ms <= LONGEST_STEP && Number.isInteger(day) && day >= 1)) return 400;
    clock.day = day;
    passTime(ms);
    return { time: clock.now, day: clock.day, weekday: clock.weekday };
  },
};
