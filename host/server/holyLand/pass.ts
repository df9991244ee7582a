import { HolyCommon } from '#module/holyLand/tables';
import { HolyRefusal } from '../../content/holyLand.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { clock } from '../../world/clock.ts';
import { constant, rowsById } from '../../world/tables.ts';
import { grant } from '../bag.ts';
import { refuse } from '../chat.ts';

const recharges = rowsById('recharge');
const rows = rowsById('tokenZodiac');
/** A pass lasts so many days; then the other one begins. */
const DAYS = 28;
const PASSES = 2;

const periodNow = (): number => Math.floor((clock.day - 1) / DAYS);
interface Pass {
  period: number;
  count: number;
  isHigh: number;
  base: number[];
  high: number[];
}
const freshPass = (count: number): Pass => ({ period: periodNow(), count, isHigh: 0, base: [], high: [] });
function passOf(player: Player): Pass {
  const state = player.part('holyLandPass', () => ({
    pass: freshPass({ new: 0, stocked: 7, late: 33 }[player.profile]),
  }));
  if (state.pass.period !== periodNow()) state.pass = freshPass(0);
  return state.pass;
}

function send(player: Player): void {
  const { period, count, isHigh, base, high } = passOf(player);
  player.send(8650, {
    endTime: clock.midnight((period + 1) * DAYS - clock.day + 1),
    isHigh,
    baseRewardIds: base,
    highRewardIds: high,
    count,
    configType: 1 + (period % PASSES),
  });
}

/** Each land that is fought for or swept brings the pass on. */
export function countForPass(player: Player): void {
  const count = ++passOf(player).count;
  player.send(8654, { count });
}

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = {
  newDay: send,
  paid(player, { type, param }) {
    const order = Number(constant(HolyCommon.passOrder));
    if (type !== order || recharges.get(param)?.orderId !== order) return;
    passOf(player).isHigh = 1;
    player.send(8651, { isHigh: 1 });
  },
};

export const answers: ServerModule['answers'] = {
  c_8652(player, id) {
    const pass = passOf(player);
    const row = rows.get(id);
    const isOurs = row?.type === 1 + (pass.period % PASSES) && pass.count >= row.number;
    const gains = [];
    if (isOurs && !pass.base.includes(id)) {
      pass.base.push(id);
      gains.push(...row.reward);
    }
    if (isOurs && pass.isHigh && !pass.high.includes(id)) {
      pass.high.push(id);
      gains.push(...row.reward1);
    }
    if (!gains.length) return refuse(player, HolyRefusal.notReached);
    player.send(8653, { baseRewardIds: pass.base, highRewardIds: pass.high, bonus: grant(player, gains) });
  },
};
