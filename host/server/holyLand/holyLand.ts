/*
 * Runs a chain of lands where the player fights monsters for stars and pays with points that
 * recover over time. Stars, opened boxes and given goddesses are kept in one part of the player,
 * while purchases, fights, extra challenges and exchanges are counted per day. A fight goes
 * through `startReport` and comes back in its `result`; a sweep grants its rewards at once, and
 * both count for tasks and for the pass. A change of the points leads through `currencyChanged` to
 * `recover`, which keeps the timer and reports the state.
 */
import { Currency } from '#core/items/currencies';
import { Module } from '#core/jumps/modules';
import { Play } from '#core/play/playTypes';
import { HolyCommon, HolyItem, Operate, type ZodiacRow } from '#module/holyLand/tables';
import { HOLY_MAP, levelOfLand } from '../../content/holyLand.ts';
import type { Player } from '../../Player.ts';
import { monsterOf, totalLevelAfter } from '../../scene/opponents.ts';
import { endReport, startReport } from '../../scene/reportPlays.ts';
import { lengthOf } from '../../scene/reports.ts';
import type { ServerModule } from '../../Server.ts';
import { type Cancel, clock, SECOND } from '../../world/clock.ts';
import { constant, constantNumber, rowsById } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import { award, countOf, give, grant, spend } from '../bag.ts';
import { rewardGoddess } from '../goddess.ts';
import { countForPass } from './pass.ts';

const lands = rowsById('zodiac');
const boxes = rowsById('starBox');
const shops = rowsById('godSacShop');

const { points: POINTS } = HolyItem;
/**
 * The best rating of a win. A sweep needs it, and a chapter gives its goddess only when all its
 * lands have it.
 */
const STARS = 3;
/** Seconds up to which a fight is worth three stars, and two. */
const TIMES = { usual: [18, 36], boss: [24, 48] } as const;
/** The player's clock may be this much behind. He gets the stars that he saw when the fight ended. */
const CLOCK_LAG = SECOND;
/** Seconds after which a fight is over. */
const LONGEST = 55;
const PACK = { size: 3, att: 0.3, hp: 1.4 };
const GUARDIAN = { att: 0.5, hp: 1.6 };
/** The chance of each random reward. */
const LUCK = 0.4;

interface State {
  /** The stars of each land for which the player has fought or bought challenges; 0 until he wins it. */
  stars: Map<number, number>;
  boxes: Set<number>;
  /** Chapters that have given their goddess. */
  goddesses: Set<number>;
  /**
   * The moment from which the wait for the next point is counted; 0 while the player has the
   * natural maximum or more.
   */
  lastRecoverTime: number;
  wait?: Cancel;
}
const stateOf = (player: Player): State =>
  player.part('holyLand', () => {
    const won = { new: 0, stocked: 8, late: 62 }[player.profile];
    const starsAt = (land: number): number => (land % 7 === 5 ? 2 : STARS);
    return {
      stars: new Map(Array.from({ length: won }, (_, i) => [i + 1, starsAt(i + 1)])),
      boxes: new Set(won > 18 ? [11, 12, 21] : []),
      goddesses: new Set(),
      lastRecoverTime: 0,
    };
  });
interface Today {
  purchases: number;
  fights: Map<number, number>;
  extra: Map<number, number>;
  exchanges: Map<number, number>;
}
const todayOf = (player: Player) =>
  player.daily('holyLand', (): Today => ({
    purchases: 0,
    fights: new Map(),
    extra: new Map(),
    exchanges: new Map(),
  }));

// ---- what the client knows ----

const triesOf = (player: Player, land: ZodiacRow): number =>
  land.elite ? constantNumber(HolyCommon.tries) + (todayOf(player).extra.get(land.id) ?? 0) : 0;

function sendLands(player: Player, ids: readonly number[] = [...stateOf(player).stars.keys()]): void {
  const { stars } = stateOf(player);
  const infos = ids.map((landId) => ({
    landId,
    star: stars.get(landId) ?? 0,
    challengeTimes: todayOf(player).fights.get(landId) ?? 0,
    totalChallengeNum: triesOf(player, lands.get(landId)!),
  }));
  player.send(5013, { lands: infos });
}
function sendState(player: Player): void {
  const state = stateOf(player);
  const { purchases, exchanges } = todayOf(player);
  player.send(5014, {
    lastRecoverTime: state.lastRecoverTime,
    buyPointTimes: purchases,
    boxes: [...state.boxes],
    shops: [...exchanges].map(([chapterId, count]) => ({ chapterId, count })),
  });
}

/** Adds the points that have recovered since the last time, and waits for the next one. */
function recover(player: Player): void {
  const state = stateOf(player);
  const span = constantNumber(HolyCommon.recoverSeconds) * SECOND;
  const missing = constantNumber(HolyCommon.naturalMax) - countOf(player, POINTS);
  // The old timer has to go first: this call may set a new one, and the two would run side by
  // side.
  state.wait?.();
  if (missing <= 0) state.lastRecoverTime = 0;
  else {
    // Starts the count only if it stood still. A running count keeps its start, so spending more
    // points doesn't lose the time already waited.
    state.lastRecoverTime ||= clock.now;
    // With 10 points missing and 2.5 spans gone, 2 points are due and the half span goes on
    // counting. `missing` caps the gain after a long absence.
    const due = Math.min(missing, Math.floor((clock.now - state.lastRecoverTime) / span));
    // This must move on before `give`, as the nested call would otherwise find the same spans and
    // give the points again.
    state.lastRecoverTime += due * span;
    // The change of the points calls this function again.
    if (due) return void give(player, POINTS, due);
    state.wait = clock.at(state.lastRecoverTime + span, () => recover(player));
  }
  sendState(player);
}

// ---- fights ----

const luckOf = ({ randomShow }: ZodiacRow) => (randomShow ?? []).filter(() => Math.random() < LUCK);

function defendersOf({ id, elite, monster }: ZodiacRow) {
  const level = totalLevelAfter(levelOfLand(id));
  if (elite) return [monsterOf(monster, level, GUARDIAN)];
  return Array.from({ length: PACK.size }, () => monsterOf(monster, level, PACK));
}

function pass(player: Player, land: ZodiacRow, star: number): void {
  const { stars, goddesses } = stateOf(player);
  stars.set(land.id, Math.max(star, stars.get(land.id) ?? 0));
  const chapter = [...lands.values()].filter((one) => one.chapter === land.chapter);
  if (goddesses.has(land.chapter) || chapter.some(({ id }) => stars.get(id) !== STARS)) return;
  goddesses.add(land.chapter);
  rewardGoddess(player, chapter[0]!.goddessId!);
}
/** Sends a land whose challenges have changed. It is sent again at the next login and on the next day, won or not. */
function sendLand(player: Player, id: number): void {
  const { stars } = stateOf(player);
  // The entry makes `sendLands` include the land when it is called without ids. Zero stars still
  // count as not won, so the next land stays closed.
  if (!stars.has(id)) stars.set(id, 0);
  sendLands(player, [id]);
}
/**
 * Lost fights count too. `today` may be the record of the day before; the land is still sent with
 * the counts of the current day.
 */
function countFight(player: Player, land: ZodiacRow, today = todayOf(player)): void {
  today.fights.set(land.id, (today.fights.get(land.id) ?? 0) + 1);
  countTask(player, Module.holyLand);
  countForPass(player);
  sendLand(player, land.id);
}

function fight(player: Player, land: ZodiacRow): void {
  // A fight that goes on past midnight belongs to the day on which it began.
  const today = todayOf(player);
  // Set in `send` and read in `result`, so the measured time begins when the reports go out.
  let startTime = 0;
  /** The fight takes longer than it may. One that was won in time counts, even if the phone has slept meanwhile. */
  let isTooLong = false;
  const [three, two] = land.elite ? TIMES.boss : TIMES.usual;
  startReport(player, {
    playType: Play.holyLand,
    group: HOLY_MAP,
    waves: [defendersOf(land)],
    cost: `${POINTS}:${constant(HolyCommon.needPoint)}`,
    send(reports) {
      startTime = clock.now;
      isTooLong = lengthOf(reports) >= LONGEST * SECOND;
      player.send(5015, { landId: land.id, startTime, starTimes: [three, two], maxTime: LONGEST });
      player.send(1206, { reports });
    },
    result(isVictory) {
      const lasted = clock.now - startTime;
      // On a usual land, a win after 19.4 seconds gives 18 full seconds and still three stars; at
      // 20 seconds it is 19, which means two.
      const seconds = Math.floor((lasted - CLOCK_LAG) / SECOND);
      const isOver = isTooLong && lasted >= LONGEST * SECOND;
      const isWin = isVictory && !isOver;
      const winStar = isWin ? (seconds <= three ? STARS : seconds <= two ? 2 : 1) : 0;
      const rewardShow = grant(
        player,
        isWin ? [...land.rewardShow, ...luckOf(land)] : isOver ? luckOf(land) : [],
      );
      // This comes before `countFight`, which sends the land: the client would otherwise get the
      // old stars.
      if (isWin) pass(player, land, winStar);
      countFight(player, land, today);
      player.send(5007, {
        isWin: Number(isWin),
        operate: Operate.fight,
        isOver: Number(isOver),
        winStar,
        landId: land.id,
        rewardShow,
      });
    },
  });
}
function sweep(player: Player, land: ZodiacRow): void {
  // Checked before paying, so a refused sweep costs no points. The stars are at their maximum
  // already, so `pass` isn't needed here.
  if (stateOf(player).stars.get(land.id) !== STARS) return;
  if (!spend(player, `${POINTS}:${constant(HolyCommon.needPoint)}`)) return;
  const rewardShow = grant(player, [...land.rewardShow, ...luckOf(land)]);
  countFight(player, land);
  const result = { isWin: 1, operate: Operate.sweep, isOver: 0, winStar: STARS };
  player.send(5007, { ...result, landId: land.id, rewardShow });
}

function isOpen(player: Player, land: ZodiacRow): boolean {
  // Land 1 has no predecessor. Any other land needs at least one star on the land with the id
  // before it, elite or not.
  const isReached = land.id === 1 || !!stateOf(player).stars.get(land.id - 1);
  // Only elite lands have a daily limit. `triesOf` gives 0 for the others, so comparing them would
  // close them for good.
  return isReached && (!land.elite || (todayOf(player).fights.get(land.id) ?? 0) < triesOf(player, land));
}

// ---- messages ----

export const entered: ServerModule['entered'] = (player) => {
  sendLands(player);
  recover(player);
};
export const hears: ServerModule['hears'] = {
  newDay(player) {
    sendLands(player);
    sendState(player);
  },
  currencyChanged(player, id) {
    if (id === POINTS) recover(player);
  },
};

export const answers: ServerModule['answers'] = {
  c_5004(player, steps) {
    const today = todayOf(player);
    const step = constantNumber(HolyCommon.buyStep);
    // The negated comparison refuses NaN as well as zero and negative steps. The purchase may not
    // lift the points above `buyMax`.
    if (!(steps > 0) || countOf(player, POINTS) + steps * step > constantNumber(HolyCommon.buyMax))
      return sendState(player);
    const surcharges = [0, ...constant(HolyCommon.surcharges).split(',').map(Number)];
    let price = steps * step * constantNumber(HolyCommon.pointPrice);
    // Each step counts as one purchase. With surcharges of 10 and 20 the list is 0, 10, 20; after
    // one purchase today, three steps add 10, 20 and again 20, as the last value repeats.
    for (let i = 0; i < steps; i++) price += surcharges[today.purchases + i] ?? surcharges.at(-1)!;
    if (spend(player, [{ key: Currency.diamond, value: price }])) {
      // Raised before `give`, because the change of the points leads to `recover`, which sends
      // this number.
      today.purchases += steps;
      give(player, POINTS, steps * step);
    }
    sendState(player);
  },
  c_5008(player, landId, operate) {
    const land = lands.get(landId);
    if (!land || !isOpen(player, land)) return sendLands(player);
    if (operate === Operate.sweep) sweep(player, land);
    else fight(player, land);
  },
  c_5009(player, boxId) {
    const state = stateOf(player);
    const box = boxes.get(boxId);
    if (!box || state.boxes.has(boxId)) return sendState(player);
    const stars = [...state.stars].filter(([id]) => lands.get(id)!.chapter === box.chapterId);
    if (stars.reduce((sum, [, star]) => sum + star, 0) < box.needStar) return sendState(player);
    state.boxes.add(boxId);
    grant(player, box.Reward);
    player.send(5016, { boxId });
    sendState(player);
  },
  c_5010: (player) => endReport(player, Play.holyLand),
  c_5011(player, landId) {
    const land = lands.get(landId);
    const { extra } = todayOf(player);
    if (!land?.elite) return;
    // The cap holds for the basic and the bought challenges together. Once it is reached, `spend`
    // isn't called.
    const isLeft = triesOf(player, land) < constantNumber(HolyCommon.mostTries);
    if (isLeft && spend(player, constant(HolyCommon.tryPrice)))
      extra.set(landId, (extra.get(landId) ?? 0) + 1);
    sendLand(player, landId);
  },
  c_5012(player, chapterId, count) {
    const { exchanges } = todayOf(player);
    const shop = shops.get(chapterId);
    const had = exchanges.get(chapterId) ?? 0;
    // `spend` stands last, so nothing is paid for an unknown shop, a count other than 1 or a
    // used-up daily limit.
    if (shop && count === 1 && had < shop.number && spend(player, shop.price)) {
      exchanges.set(chapterId, had + 1);
      award(player, shop.reward);
    }
    sendState(player);
  },
};
