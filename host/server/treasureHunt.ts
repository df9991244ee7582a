/*
 * Sells hunts that draw weighted random rewards into a warehouse kept per player, from which the
 * player later moves them to the bag. A hunt passes its checks, takes payment, draws, and then
 * updates the player's state before it reports the result, because the report is read back from
 * that state. The latest finds are kept twice, once for the player and once for the whole server.
 * The finds of the last hunt stay in the state as well, so that they can be posted to the guild
 * afterwards.
 */
import { Module } from '#core/jumps/modules';
import { firstCost } from '#core/items/costs';
import { CAPACITY, HUNT, RESERVE } from '#module/treasureHunt/tables';
import type { BonusData } from '#protocol/item';
import type { HuntNotice } from '#protocol/treasureHunt';
import { NO_DIAMONDS } from '../content/sharedScene.ts';
import { WAREHOUSE_FULL } from '../content/treasureHunt.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { personOf } from '../world/people.ts';
import { constantNumber, rowsById, rowsOf } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import type { World } from '../world/World.ts';
import { bonusOf, grant, spend, stock } from './bag.ts';
import { Channel, postChat, refuse } from './chat.ts';
import { roleOf } from './login.ts';
import { isUseless } from './shop.ts';

const types = rowsById('lotteryType');
/**
 * Rows without weight go out here, so the fallback in `draw` can't land on one.
 */
const rates = rowsOf('rewardRate').filter(
  ({ rateId, weight }) => rateId === Module.treasureHunt && weight > 0,
);
const capacity = constantNumber(CAPACITY);
const [TICKET, POINTS] = [1110, 27];
const POINTS_PER_HUNT = 100;
const NOTICES = 20;
/** The guaranteed rewards of ten hunts, which come in turn. */
const GUARANTEED = ['1011:1', '1004:2', '1103:2'];

const stateOf = (player: Player) =>
  player.part('treasureHunt', (isLateGame) => {
    stock(player, `${TICKET}:${isLateGame ? 60 : 12},${POINTS}:${isLateGame ? 30_000 : 3000}`);
    return {
      house: isLateGame ? bonusOf('1003:20,1009:3,1007:10,1102:2,1004:2') : [],
      luckyIndex: 0,
      luckyValue: isLateGame ? 95 : 0,
      lifeLuckyOut: 0,
      tens: 0,
      own: [] as HuntNotice[],
      last: [] as BonusData[],
    };
  });
const todayOf = (player: Player) => player.daily('treasureHunt', () => ({ hunts: 0 }));

/** What robots have found before the first player comes. */
const ROBOTS_FINDS = ['1004:2', '1009:3', '1011:1', '1103:2', '1008:3', '1102:2'];
/** The last finds of the whole server, the newest first. */
const findsOf = (world: World): { last: HuntNotice[] } =>
  world.part('treasureHunt', () => ({
    last: ROBOTS_FINDS.map((goods, i): HuntNotice => {
      const { key, value } = firstCost(goods)!;
      // The six robot finds take the names at indexes 3 to 8, so `world.locals` needs at least
      // nine entries.
      return { player: world.locals[i + 3]!.name, itemId: key, count: value };
    }),
  }));

/**
 * Reads the counters as they stand now, so callers must change the state first. `tenOut` names the
 * guaranteed reward that the next ten hunts will give: with `tens` at 4, 4 % 3 is 1, which is
 * `1004:2`.
 */
function recordOf(player: Player) {
  const { luckyIndex, luckyValue, lifeLuckyOut, tens, own } = stateOf(player);
  return {
    type: HUNT,
    todayNum: todayOf(player).hunts,
    luckyIndex,
    luckyValue,
    lifeLuckyOut,
    tenOut: firstCost(GUARANTEED[tens % GUARANTEED.length])!.key,
    outList: findsOf(player.world).last,
    singleNotices: own,
  };
}
const send = (player: Player): void =>
  player.send(3802, { ...recordOf(player), bonus: stateOf(player).house });

/** Leaves out relics that the player has: a second one would have no use. */
function draw(player: Player): BonusData {
  const useful = rates.filter(({ reward }) => !isUseless(player, reward.key));
  // Weights are subtracted from a random point until it falls below zero. With weights 5, 3 and 2
  // and a start of 6, the first row leaves 1 and the second leaves -2, so the second is drawn. The
  // first row steps in if rounding leaves no match.
  let at = Math.random() * useful.reduce((sum, { weight }) => sum + weight, 0);
  const row = useful.find(({ weight }) => (at -= weight) < 0) ?? useful[0]!;
  return bonusOf([row.reward])[0]!;
}

/** Counts the hunts towards the next lucky reward, and grants it when its number is reached. */
function payLuck(player: Player, count: number): BonusData | null {
  const state = stateOf(player);
  const prizes = types.get(HUNT)!.lucky!;
  const { key, value: goal } = prizes[state.luckyIndex % prizes.length]!;
  state.luckyValue += count;
  if (state.luckyValue < goal) return null;
  // What exceeds the goal carries over: with a goal of 100, a value of 95 and ten hunts make 105,
  // and 5 remain. One call pays at most one reward.
  state.luckyValue -= goal;
  state.luckyIndex++;
  state.lifeLuckyOut = 1;
  return grant(player, `${key}:1`)[0]!;
}

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = { newDay: send };

export const answers: ServerModule['answers'] = {
  c_3800(player, type, count) {
    const row = types.get(type);
    const state = stateOf(player);
    if (type !== HUNT || !row || (count !== 1 && count !== 10)) return;
    // Room is checked before payment, so a refusal here costs the player nothing.
    if (state.house.length + RESERVE >= capacity) return refuse(player, WAREHOUSE_FULL);
    const [ticket, price] =
      count === 1 ? [row.costItem, row.costDiamond1] : [row.costItem10, row.costDiamond10];
    // Diamonds are tried only when the ticket cost could not be paid.
    if (!spend(player, ticket) && !spend(player, price)) return refuse(player, NO_DIAMONDS);
    const bonus = Array.from({ length: count }, () => draw(player));
    // The tenth draw is replaced, not added to. `tens` rises after it is read, so the player gets
    // the reward that the last record announced as `tenOut`.
    if (count === 10) bonus[9] = bonusOf(GUARANTEED[state.tens++ % GUARANTEED.length])[0]!;
    const { name } = roleOf(player);
    const notices = bonus.map(({ id, count: number }) => ({ player: name, itemId: id, count: number }));
    state.house = [...state.house, ...bonus];
    state.own = [...notices, ...state.own].slice(0, NOTICES);
    const finds = findsOf(player.world);
    finds.last = [...notices, ...finds.last].slice(0, NOTICES);
    state.last = bonus;
    todayOf(player).hunts += count;
    const score = POINTS_PER_HUNT * count;
    grant(player, `${POINTS}:${score}`);
    // This must come before `recordOf` below, or the message would show the old lucky value and
    // index.
    const luckyBonus = payLuck(player, count);
    player.send(3801, { ...recordOf(player), bonus, score, luckyBonus });
    countTask(player, Module.treasureHunt, count);
  },

  c_3803(player) {
    const state = stateOf(player);
    // The warehouse is granted before it is emptied in the next step; the other order would grant
    // nothing.
    grant(player, state.house);
    state.house = [];
    send(player);
  },

  c_3806: send,

  c_3808(player) {
    const from = personOf(player);
    const { last } = stateOf(player);
    // Points come first, then pairs of id and count: a single find of two 1004 gives `100,1004,2`.
    // The lucky reward is not part of `last`.
    const found = [POINTS_PER_HUNT * last.length, ...last.flatMap(({ id, count }) => [id, count])];
    if (from.guild && last.length)
      postChat(player.world, { channel: Channel.guild, from, noticeId: 20_261, replaces: [found.join()] });
  },
};
