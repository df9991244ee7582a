/*
 * Runs a recurring summoning event with its packs and its boss trial. The day count alone decides
 * whether an event runs and which one it is; stateOf compares that with the player's stored event,
 * mails rewards left unclaimed and starts him afresh. Nearly everything therefore reads the event
 * state through stateOf, while daily counters sit apart in todayOf. Client messages enter through
 * answers, change one or both of these, grant items and send the matching counters back. Finished
 * plays elsewhere arrive through hears and drop points.
 */
import { Module } from '#core/jumps/modules';
import { Play } from '#core/play/playTypes';
import {
  type AssistPackRow,
  bonusTypeOf,
  LimitCommon,
  type LimitPoolRow,
  PoolType,
  TEAM,
} from '#module/limitSummon/tables';
import { Shop } from '#module/shop/tables';
import type { BattleReport } from '#protocol/battle';
import type { BonusData } from '#protocol/item';
import { ACTIVITY_OVER } from '../content/activity.ts';
import { POINTS, TRIAL_BOSS } from '../content/limitSummon.ts';
import { NO_MEANS } from '../content/summon.ts';
import type { Player } from '../Player.ts';
import { type Combatant, combatantOf } from '../scene/combatants.ts';
import { monsterOf } from '../scene/opponents.ts';
import { endReport, sendResult, startReport } from '../scene/reportPlays.ts';
import type { ServerModule } from '../Server.ts';
import { clock } from '../world/clock.ts';
import { personOf } from '../world/people.ts';
import { constant, constantNumber, rowsById, rowsOf } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import { award, bonusOf, grant, spend, stock } from './bag.ts';
import { refuse, sayInGuild } from './chat.ts';
import { goddessesOf } from './goddess.ts';
import { totalLevelOf } from './login.ts';
import { mailUnclaimed } from './mail.ts';
import { periodEnds } from './shop.ts';

const playType = Play.limitedTrial;
const GROUP = 3701;
/** An event runs for a week, and the next one begins a day after it. */
const [RUNS, CYCLE] = [7, 8];
/** Shifts the cycle so that an event runs on the servers' twelfth day. */
const OFFSET = 6;
const FEATURED = 1;
const POINTS_A_CALL = 10;
/** The reward for completing each play that drops points, the first time in a day. */
const DROP = `${POINTS}:5`;
/** The attackers that a team's bonus strengthens, by its type. */
const BONUS = 1.15;
const TEAM_BONUS = { force: BONUS, goddessForce: BONUS, petForce: BONUS };
const BONUSES: Readonly<Record<number, Partial<Combatant>>> = {
  1: { goddessForce: BONUS },
  2: { force: BONUS },
  3: TEAM_BONUS,
  4: TEAM_BONUS,
};
const BOSS = { hp: 20, att: 0.5 };

const wishes = rowsById('LimitSummonActivity');
const pool = rowsOf('LimitSummon');
const packs = rowsById('limitSummonPack');
const tiers = rowsById('limitSummonHurt');
const goddesses = rowsById('goddess');
const sources = new Set<unknown>(rowsOf('LimitSummonDrop').map(({ typeId }) => typeId));
/**
 * One price for each challenge of a day, in order; the last one holds for all further challenges.
 */
const prices = constant(LimitCommon.prices).split(',').map(Number);

/**
 * Adding CYCLE before the second remainder keeps negative days in range. Day 2 gives 8 % 8 = 0,
 * the first day of an event; day 9 gives 7, the pause.
 */
const dayOfCycle = (): number => (((clock.day + OFFSET) % CYCLE) + CYCLE) % CYCLE;
/**
 * Days 0 to 6 of the cycle belong to the event, day 7 is the pause.
 */
const isRunning = (): boolean => dayOfCycle() < RUNS;
/** Which event it is, counted from the servers' opening. */
const eventNow = (): number => Math.floor((clock.day + OFFSET) / CYCLE);
// The shop's period spans the whole cycle, including the pause day on which no event runs.
periodEnds[Shop.limitSummon] = () => clock.midnight(CYCLE - dayOfCycle());

interface State {
  /**
   * The event that the rest of the state belongs to. The pause day still carries the number of the
   * event before it.
   */
  event: number;
  wishId: number;
  /**
   * Summons since the featured or chosen card last came, shared by all wishes and kept across
   * days.
   */
  lucky: number;
  totalHurt: number;
  lastHurt: number;
  isBeaten: boolean;
  claimed: number[];
  /**
   * Counts of the packs limited per event; those limited per day are in todayOf.
   */
  packs: Map<number, number>;
}
/**
 * A function rather than a constant, so that no two players share the claimed array or the packs
 * map.
 */
const fresh = (): State => ({
  event: eventNow(),
  wishId: FEATURED,
  lucky: 0,
  totalHurt: 0,
  lastHurt: 0,
  isBeaten: false,
  claimed: [],
  packs: new Map(),
});
/** When an event is over, a mail brings the trial's unclaimed rewards: the player may have paid for his challenges. */
function stateOf(player: Player): State {
  const state = player.part('limitSummon', (isLateGame): State => {
    stock(player, isLateGame ? `1038:24,${POINTS}:1500` : `1038:2,${POINTS}:100`);
    return isLateGame ? { ...fresh(), lucky: 62, totalHurt: 3_000_000, claimed: [1] } : fresh();
  });
  // Three cases follow: a running event returns its state untouched; on the pause day the rewards
  // are settled but the state stays visible; a state from an earlier event is settled and then
  // reset.
  const isOfNow = state.event === eventNow();
  if (isOfNow && isRunning()) return state;
  const { claimed, totalHurt } = state;
  const left = [...tiers.values()].filter(({ id, hurt }) => !claimed.includes(id) && totalHurt >= hurt);
  // Marking the tiers as claimed makes the settlement happen once, however often stateOf is called
  // on the pause day, and leaves c_10712 nothing to pay again.
  claimed.push(...left.map(({ id }) => id));
  mailUnclaimed(
    player,
    '女神试炼',
    left.map(({ reward }) => reward),
  );
  // Overwrites the same object instead of making a new one, so the stored part and references
  // already held, as in challenge, stay valid.
  return isOfNow ? state : Object.assign(state, fresh());
}
const todayOf = (player: Player) =>
  player.daily('limitSummon', () => ({
    calls: 0,
    diamondCalls: 0,
    challenges: 0,
    packs: new Map<number, number>(),
    dropped: new Set<unknown>(),
  }));

// ---- what the client knows ----

function sendEvent(player: Player): void {
  const runs = isRunning();
  player.send(10_701, {
    activityId: runs ? stateOf(player).wishId : 0,
    featuredId: runs ? FEATURED : 0,
    isNew: Number(runs),
    endTime: runs ? clock.midnight(RUNS - dayOfCycle()) : 0,
    resetLuckyWeek: 1,
  });
}
function sendCounts(player: Player): void {
  const { calls, diamondCalls } = todayOf(player);
  player.send(10_705, { todayNum: calls, todayDiamond: diamondCalls, lucky: stateOf(player).lucky });
}
function sendTrial(player: Player): void {
  const { totalHurt, lastHurt, claimed, isBeaten } = stateOf(player);
  const { challenges } = todayOf(player);
  player.send(10_709, {
    challengeTimes: challenges,
    totalHurt,
    lastHurt,
    claimed,
    isBeaten: Number(isBeaten),
  });
}
function sendPacks(player: Player): void {
  // A pack is counted in just one of the two maps, by its buyType, so no id appears twice.
  const bought = [...stateOf(player).packs, ...todayOf(player).packs];
  player.send(10_727, { packs: bought.map(([id, num]) => ({ id, num })) });
}
function sendAll(player: Player): void {
  sendEvent(player);
  sendCounts(player);
  sendTrial(player);
  sendPacks(player);
}

// ---- summoning ----

function draw(wishId: number): BonusData {
  // Weighted choice: with weights 5, 3 and 2 and a start of 6, the first row leaves 1 and the
  // second leaves -2, so the second is drawn. The fallback to the first row covers rounding at the
  // upper end.
  let at = Math.random() * pool.reduce((sum, { showWeight }) => sum + showWeight, 0);
  return giftOf(pool.find(({ showWeight }) => (at -= showWeight) < 0) ?? pool[0]!, wishId);
}
function giftOf({ type, item, num }: LimitPoolRow, wishId: number): BonusData {
  const wish = wishes.get(wishId)!;
  // Only these rows name their own item; card and piece rows depend on the wish, and num applies
  // to them alone.
  if (type === PoolType.other) return bonusOf(item)[0]!;
  return bonusOf(type === PoolType.card ? wish.card : wish.piece, num)[0]!;
}
/** The card is guaranteed after enough summons. */
function call(state: State, wishId: number): BonusData {
  const { newMustOut, oldMustOut, card } = wishes.get(wishId)!;
  // The summon counts itself before the test: with a threshold of 70, a count of 69 becomes 70 and
  // this summon brings the card. The featured wish has its own threshold.
  const isDue = ++state.lucky >= (wishId === FEATURED ? newMustOut : oldMustOut);
  const drawn = isDue ? bonusOf(card)[0]! : draw(wishId);
  // Compares the result, not isDue, so a card drawn by luck also restarts the count.
  if (drawn.id === card[0]!.key) state.lucky = 0;
  return drawn;
}

// ---- packs ----

const countsFor = (player: Player, { buyType }: AssistPackRow): Map<number, number> =>
  (buyType === 1 ? todayOf(player) : stateOf(player)).packs;
/**
 * Callers must check this before givePack, which counts and awards without asking.
 */
const canHave = (player: Player, row: AssistPackRow): boolean =>
  isRunning() && (countsFor(player, row).get(row.id) ?? 0) < row.buyNum;
function givePack(player: Player, row: AssistPackRow): void {
  const counts = countsFor(player, row);
  counts.set(row.id, (counts.get(row.id) ?? 0) + 1);
  award(player, row.item);
}

// ---- the trial ----

/** The damage that the attackers have done to the boss. */
function damageIn(reports: readonly BattleReport[]): number {
  let sum = 0;
  for (const { defender, rounds } of reports) {
    // Collected anew for each report, since the ids belong to that report's defender.
    const foes = new Set(defender?.unitInfos?.map(({ id }) => id));
    const hits = rounds?.flatMap(({ actions }) => actions?.flatMap(({ skillInfo }) => skillInfo ?? []) ?? []);
    for (const { target, hurt, attributeHurt } of hits ?? [])
      if (foes.has(target)) sum -= hurt + attributeHurt;
  }
  return Math.max(0, sum);
}

function challenge(player: Player, ids: readonly number[]): void {
  const state = stateOf(player);
  const today = todayOf(player);
  // The client's list is cut down to distinct goddesses that the player owns, at most TEAM of
  // them.
  const team = [...new Set(ids)].filter((id) => goddessesOf(player).has(id)).slice(0, TEAM);
  if (!isRunning() || !team.length) return;
  // With prices 0, 0 and 50, the third challenge of the day and each later one cost 50. At a price
  // of 0 no cost is passed on at all.
  const price = prices[Math.min(today.challenges, prices.length - 1)]!;
  // The boss and the kill reward follow the featured wish, whichever wish the player has chosen.
  const { goddessId, killReward } = wishes.get(FEATURED)!;
  const hero = combatantOf({ ...personOf(player), team });
  // Undefined for a team type without a bonus; spreading it below then changes nothing.
  const bonus = BONUSES[bonusTypeOf(team.map((id) => goddesses.get(id)!.godType))];
  // Filled in by send and read by result, so the reports have to go out before the result is
  // settled.
  let damage = 0;
  const started = startReport(player, {
    playType,
    group: GROUP,
    ...(price > 0 && { cost: `1:${price}` }),
    settles: true,
    attackers: [{ ...hero, ...bonus }],
    waves: [[monsterOf(TRIAL_BOSS + goddessId, totalLevelOf(player), BOSS)]],
    send(reports) {
      damage = damageIn(reports);
      player.send(1206, { reports });
    },
    // The damage counts whoever wins, so every fight is shown as won.
    result(win) {
      state.lastHurt = damage;
      state.totalHurt += damage;
      // Must be read before isBeaten is set. The kill reward comes once per event, as fresh clears
      // the flag.
      const isFirst = win && !state.isBeaten;
      state.isBeaten ||= win;
      sendTrial(player);
      sendResult(player, playType, true, grant(player, isFirst ? killReward : `${POINTS}:20,2:20000`));
      countTask(player, Module.limitedTrial);
    },
  });
  // A challenge that doesn't start uses up no attempt and doesn't raise the next price.
  if (!started) return;
  today.challenges++;
  sendTrial(player);
}

// ---- messages ----

export const entered: ServerModule['entered'] = sendAll;
export const hears: ServerModule['hears'] = {
  newDay: sendAll,
  timeSet: sendAll,
  // The set of deeds is kept per day, so repeating the same play drops points only once.
  task(player, deed) {
    const { dropped } = todayOf(player);
    if (!isRunning() || !sources.has(deed) || dropped.has(deed)) return;
    dropped.add(deed);
    grant(player, DROP);
  },
};

/**
 * Offers just the packs with a rechargeId; c_10728 turns those away, so this is their only way to
 * the player.
 */
export const offers: ServerModule['offers'] = (player) =>
  [...packs.values()]
    .filter(({ rechargeId }) => rechargeId)
    .map((row) => ({
      type: row.rechargeId,
      param: row.id,
      order: row.rechargeId,
      title: '助力礼包',
      // Asked anew on each call, so an offer closes when the event ends or the pack's limit is
      // reached.
      isOpen: () => canHave(player, row),
      give() {
        givePack(player, row);
        sendPacks(player);
      },
      goods: row.item,
    }));

export const answers: ServerModule['answers'] = {
  c_10702(player, wishId) {
    if (wishes.has(wishId)) stateOf(player).wishId = wishId;
    sendEvent(player);
  },
  c_10703(player, count, wishId, withDiamonds) {
    const row = wishes.get(wishId);
    const today = todayOf(player);
    if (!row || (count !== 1 && count !== 10)) return;
    if (!isRunning()) return refuse(player, ACTIVITY_OVER);
    const [ticket, price] = count === 1 ? row.cost1 : row.cost10;
    // A batch passes whole or not at all: with a limit of 100 and 95 used, ten are refused while a
    // single one still passes. Summons paid with diamonds count towards both limits.
    const isAllowed =
      today.calls + count <= constantNumber(LimitCommon.summons) &&
      (!withDiamonds || today.diamondCalls + count <= constantNumber(LimitCommon.diamondSummons));
    // The limits are tested first, so nothing is spent on a refused summon.
    if (!isAllowed || !spend(player, [withDiamonds ? price! : ticket!])) {
      sendCounts(player);
      return refuse(player, NO_MEANS);
    }
    today.calls += count;
    if (withDiamonds) today.diamondCalls += count;
    const state = stateOf(player);
    // The summons run one after another on the same state, so the guaranteed card can come in the
    // middle of a batch and the rest count from 0 again.
    const bonus = Array.from({ length: count }, () => call(state, wishId));
    const score = POINTS_A_CALL * count;
    grant(player, bonus);
    grant(player, `${POINTS}:${score}`);
    // Sent after the draws, because they change the lucky count.
    sendCounts(player);
    player.send(10_704, { count, wishId, bonus, score });
    // Tasks that ask for any summon count this one, too.
    for (const moduleId of [Module.limitedSummon, Module.summon]) countTask(player, moduleId, count);
  },
  c_10708: (player) => sayInGuild(player, '我刚刚在限时召唤中遇见了女神，快来沾沾好运！'),
  c_10710: challenge,
  c_10711: (player, reportId) => endReport(player, playType, reportId),
  c_10712(player, id) {
    const row = tiers.get(id);
    const { claimed, totalHurt } = stateOf(player);
    if (row && !claimed.includes(id) && totalHurt >= row.hurt) {
      // Recorded before the award, so that a repeated request finds the tier already claimed. The
      // trial state is sent back in either case.
      claimed.push(id);
      award(player, row.reward);
    }
    sendTrial(player);
  },
  c_10728(player, id) {
    const row = packs.get(id);
    if (row && !row.rechargeId && canHave(player, row)) givePack(player, row);
    sendPacks(player);
  },
};
