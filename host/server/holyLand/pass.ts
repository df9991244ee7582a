/*
 * Counts the lands that a player fights for or sweeps within a 28-day period and gives rewards for
 * the numbers reached. `passOf` leads to the current state: the first call after a period has
 * ended replaces the pass and mails what is unclaimed, so a login, a new day, a counted land or a
 * claim can cause the change. The high rewards are opened by a payment through `offers`, which
 * goes by the time of the order.
 */
import type { Pair } from '#core/tables/config';
import { HolyCommon } from '#module/holyLand/tables';
import { HolyRefusal } from '../../content/holyLand.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { clock, DAY } from '../../world/clock.ts';
import { constantNumber, rowsById, rowsOf } from '../../world/tables.ts';
import { grant } from '../bag.ts';
import { refuse } from '../chat.ts';
import { mailUnclaimed } from '../mail.ts';

const recharges = rowsOf('recharge');
const rows = rowsById('tokenZodiac');
/** A pass lasts this many days; then the other one begins. */
const DAYS = 28;
const PASSES = 2;
const TITLE = '圣境令牌';

/**
 * Periods are counted from the opening: 27.9 days after it gives 0, 28 days gives 1.
 */
const periodAt = (time: number): number => Math.floor((time - clock.openTime) / (DAYS * DAY));
const periodNow = (): number => periodAt(clock.now);
interface Pass {
  period: number;
  count: number;
  isHigh: number;
  base: number[];
  high: number[];
}
const freshPass = (count: number): Pass => ({ period: periodNow(), count, isHigh: 0, base: [], high: [] });
const passesOf = (player: Player): { pass: Pass; last?: Pass } =>
  player.part('holyLandPass', () => ({
    pass: freshPass({ new: 0, stocked: 7, late: 33 }[player.profile]),
  }));
/** The current pass. When the last one has ended, a mail brings the rewards that the player hasn't claimed. */
function passOf(player: Player): Pass {
  const state = passesOf(player);
  if (state.pass.period !== periodNow()) {
    // Worked out first, because the copy in `last` marks all base rewards as claimed and the pass
    // is then replaced.
    const rewards = rewardsOf(state.pass);
    // If the payment for the high rewards arrives late, the base rewards have already come by mail.
    state.last = { ...state.pass, base: [...rows.keys()] };
    state.pass = freshPass(0);
    mailUnclaimed(player, TITLE, [rewards], '本期通行证已结束，这是您尚未领取的奖励。');
  }
  return state.pass;
}
/**
 * Periods 0, 1 and 2 have the types 1, 2 and 1.
 */
const typeOf = ({ period }: Pass): number => 1 + (period % PASSES);
/** What the player has reached and not claimed. */
const rewardsOf = (pass: Pass): Pair[] =>
  [...rows.values()]
    .filter(({ type, number }) => type === typeOf(pass) && pass.count >= number)
    .flatMap(({ id, reward, reward1 }) => [
      ...(pass.base.includes(id) ? [] : reward),
      ...(pass.isHigh && !pass.high.includes(id) ? reward1 : []),
    ]);

function send(player: Player): void {
  const pass = passOf(player);
  const { period, count, isHigh, base, high } = pass;
  player.send(8650, {
    endTime: clock.midnight((period + 1) * DAYS - clock.day + 1),
    isHigh,
    baseRewardIds: base,
    highRewardIds: high,
    count,
    configType: typeOf(pass),
  });
}

/** Each land that is fought for or swept brings the pass on. */
export function countForPass(player: Player): void {
  const count = ++passOf(player).count;
  player.send(8654, { count });
}

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = { newDay: send };
export const offers: ServerModule['offers'] = (player, orderedAt) => {
  const order = constantNumber(HolyCommon.passOrder);
  const period = periodAt(orderedAt);
  // `passOf` must run before `last` is read, as this may be the call that ends the old pass and
  // fills `last`.
  const isNow = period === passOf(player).period;
  // For an order from the ended period, `goods` holds only the high rewards of the reached rows,
  // since `last.base` contains every id.
  const { last } = passesOf(player);
  return [
    {
      type: order,
      param: recharges.find(({ orderId }) => orderId === order)!.id,
      order,
      title: TITLE,
      isOpen: () => isNow && !passOf(player).isHigh,
      give() {
        passOf(player).isHigh = 1;
        player.send(8651, { isHigh: 1 });
      },
      goods:
        !isNow && last?.period === period && !last.isHigh ? rewardsOf({ ...last, isHigh: 1 }) : undefined,
    },
  ];
};

export const answers: ServerModule['answers'] = {
  c_8652(player, id) {
    const pass = passOf(player);
    const row = rows.get(id);
    // An unknown id has no type and fails here, so `row` isn't read below. Rows of the other type
    // fail too.
    const isOurs = row?.type === typeOf(pass) && pass.count >= row.number;
    const gains = [];
    if (isOurs && !pass.base.includes(id)) {
      pass.base.push(id);
      gains.push(...row.reward);
    }
    // Base and high claims are kept apart: a player who pays later can claim the same row again
    // and then gets only `reward1`.
    if (isOurs && pass.isHigh && !pass.high.includes(id)) {
      pass.high.push(id);
      gains.push(...row.reward1);
    }
    if (!gains.length) return refuse(player, HolyRefusal.notReached);
    player.send(8653, { baseRewardIds: pass.base, highRewardIds: pass.high, bonus: grant(player, gains) });
  },
};
