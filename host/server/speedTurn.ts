/*
 * Runs a dice board together with its point mall, card shop and ranking, each registered as the
 * rules of an activity type. A roll adds points, wins cells and, at fixed multiples of the roll
 * counter, improves a cell, opens an adventure or leaves finds to collect; all of this sits in one
 * Board per player. The mall spends the board's score, whereas the ranking reads its running
 * total. At the close the board has to settle before the mall, since its leftover rolls still earn
 * points that the mall exchanges.
 */
import { costs, type CostSource } from '#core/items/costs';
import { Currency } from '#core/items/currencies';
import type { Pair } from '#core/tables/config';
import type { BoardContent, CellGoods } from '#module/speedTurn/DataSpeedTurnTable';
import {
  AdventureKind,
  type BoardCfg,
  BoardOp,
  type CardShopCfg,
  type MallCfg,
  MAX_ROLLS,
  PRIVILEGE,
  SpeedEventType,
  type SpeedRankCfg,
} from '#module/speedTurn/tables';
import type { SpeedRoll } from '#protocol/speedTurn';
import { timesOf } from './activity/plans.ts';
import { addRules, type Run, runsOf } from './activity/Run.ts';
import { PlanId } from './activity/speedTurn.ts';
import { CARDS, SpeedItem } from '../content/speedTurn.ts';
import type { Player } from '../Player.ts';
import { standOf } from '../scene/combatants.ts';
import type { ServerModule } from '../Server.ts';
import type { Person } from '../world/Person.ts';
import { clock, DAY, MINUTE, SECOND } from '../world/clock.ts';
import { winnersOf } from '../world/places.ts';
import { personOf } from '../world/people.ts';
import { constantNumber, rowsById } from '../world/tables.ts';
import type { World } from '../world/World.ts';
import { bonusOf, grant, keepers, spend, stock } from './bag.ts';
import { postMail } from './mail.ts';

const POINTS_PER_ROLL = 10;
/** The exchange rate for points that are left when the mall closes. */
const POINTS_PER_DIAMOND = 10;
/** Free rolls each day. The privilege card adds some. */
const DAILY_ROLLS = { everybody: 5, cardBonus: 5 };
/** Rolls that the time accelerator gives, without and with the privilege card. */
const ACCELERATOR_ROLLS = { plain: 10, card: 15 };
const ADVENTURE_TIME = 30 * MINUTE;
/** An adventure can still be finished this long after its time, for a player who had it open. */
const GRACE = 10 * SECOND;
/** The client's clock may be this much ahead. */
const CLOCK_LEAD = SECOND;
const MAX_ADVENTURES = 4;
/**
 * The item that a payment adventure charges, by the event type of its row; endAdventure looks it
 * up here.
 */
const CURRENCY: Readonly<Record<number, number>> = {
  [SpeedEventType.gold]: 1,
  [SpeedEventType.goddessCoin]: 2,
  [SpeedEventType.actIntegral]: 16,
};
/** The reward of adventures whose row names none. */
const SURPRISE = '1103:1';

const events = rowsById('speedTurnEvent');
const speedItems = rowsById('speedTurnItem');
/**
 * The list must not be empty, since the assertion would then hide an undefined result.
 */
const pick = <T>(list: readonly T[]): T => list[Math.floor(Math.random() * list.length)]!;

// ---- cards ----

const isCard = (id: number): boolean => (CARDS as readonly number[]).includes(id);
const cardsOf = (player: Player): Map<number, number> =>
  player.part(
    'speedTurn cards',
    (isLateGame) => new Map(isLateGame ? CARDS.map((id, i) => [id, 9 - 2 * i]) : []),
  );
const sendCards = (player: Player): void =>
  player.send(5878, { cards: [...cardsOf(player)].map(([id, count]) => ({ id, count })) });
// Cards are counted in their own map instead of as ordinary goods. A card without an entry counts
// as 0, and each change sends the client the full list.
keepers.push({
  keeps: isCard,
  count: (player, id) => cardsOf(player).get(id) ?? 0,
  change(player, id, change) {
    const cards = cardsOf(player);
    cards.set(id, (cards.get(id) ?? 0) + change);
    sendCards(player);
  },
});

// ---- the board ----

interface Adventure {
  readonly id: number;
  readonly endTime: number;
  /** The number of rolls that the player had made when the adventure appeared. */
  readonly since: number;
}
interface Board {
  /** Rolls that were bought or claimed, without the day's free ones. */
  chances: number;
  /**
   * Counts rolls of whatever origin. Its multiples set the rhythm of chains, improvements,
   * adventures and finds, and adventures measure their progress against it, so resetting it would
   * break those that are open.
   */
  rolls: number;
  /**
   * Points that can still be spent. The total below grows by the same amounts but isn't reduced by
   * purchases, so shopping costs nobody a place in the ranking.
   */
  score: number;
  total: number;
  isCard: boolean;
  timeStart: number;
  /**
   * Levels by cell position, counted from 1; a cell without an entry still gives its plain reward.
   */
  improved: Record<number, number>;
  events: Adventure[];
  nextEvent: number;
  /**
   * Goods that were found but not yet granted. They reach the player through handOver, or through
   * takeLeft at the end.
   */
  finds: Pair[];
  exploreStart: number;
  explored: number;
}
const boardOf = (player: Player): Board =>
  player.part('speedTurn', (isLateGame): Board => {
    stock(player, `${SpeedItem.dice}:3,${SpeedItem.gear}:5,${SpeedItem.core}:2`);
    return {
      chances: player.profile === 'new' ? 0 : 20,
      rolls: isLateGame ? 40 : 0,
      score: isLateGame ? 900 : 0,
      total: isLateGame ? 2600 : 0,
      isCard: false,
      timeStart: isLateGame ? clock.now - DAY : clock.now,
      improved: isLateGame ? { 2: 1, 5: 2, 11: 1 } : {},
      events: isLateGame
        ? [1, 2, 3, 5].map((id) => ({ id, endTime: clock.now + ADVENTURE_TIME, since: id === 2 ? 0 : 40 }))
        : [],
      nextEvent: isLateGame ? 6 : 1,
      finds: isLateGame ? costs('1003:10,1006:5') : [],
      exploreStart: clock.now - (isLateGame ? 90 * MINUTE : 0),
      explored: 0,
    };
  });
const usedToday = (player: Player): { rolls: number } => player.daily('speedTurn', () => ({ rolls: 0 }));

/**
 * The card counts at once: a player who has used 5 free rolls and then gets it has 10 - 5 = 5 more
 * on the same day.
 */
const freeRolls = (player: Player): number => {
  const all = DAILY_ROLLS.everybody + (boardOf(player).isCard ? DAILY_ROLLS.cardBonus : 0);
  return Math.max(0, all - usedToday(player).rolls);
};
/**
 * Uses up the day's free rolls first, then the stored chances, and only then a dice item from the
 * bag. A false result means that none of the three could pay, which ends the loop in rollDice.
 */
function takeRoll(player: Player): boolean {
  const board = boardOf(player);
  if (freeRolls(player)) usedToday(player).rolls++;
  else if (board.chances) board.chances--;
  else return spend(player, `${SpeedItem.dice}:1`);
  return true;
}

/**
 * Level 0 looks up index -1, finds nothing and falls back to the plain value. With a value of 10
 * and an improveList of 20 and 30, level 1 gives 20 and level 2 gives 30.
 */
const goodsOf = ({ improved }: Board, { pos, rewardKv, improveList = [] }: BoardCfg): Pair => {
  const { key, value } = rewardKv[0]!;
  return { key, value: improveList[(improved[pos] ?? 0) - 1] ?? value };
};

function sendBoard(player: Player): void {
  for (const run of runsOf(player, 'SpeedTurntable')) run.send();
}

/** Rolls the dice. They win one random cell, and every sixth time a chain of two more. */
function roll(board: Board, rows: readonly BoardCfg[]): SpeedRoll {
  board.rolls++;
  board.score += POINTS_PER_ROLL;
  board.total += POINTS_PER_ROLL;
  // The picks are independent, so a chain can hit the same cell more than once, and each hit pays.
  const steps = [{ pos: [pick(rows).pos] }];
  if (board.rolls % 6 === 0) steps.push({ pos: [pick(rows).pos, pick(rows).pos] });
  return { posArray: steps };
}
/** The cells that a roll has won, in their order. */
const cellsOf = ({ posArray }: SpeedRoll, rows: readonly BoardCfg[]): BoardCfg[] =>
  posArray!.flatMap(({ pos }) => pos).map((pos) => rows.find((row) => row.pos === pos)!);

/**
 * Makes up to the requested number of rolls and stops early when takeRoll can't pay for another.
 * The goods of all rolls are collected first and granted together, so that one message carries the
 * whole result.
 */
function rollDice(run: Run<BoardCfg>, type: number, asked: number): void {
  const { player, rows } = run;
  const board = boardOf(player);
  const allPos: SpeedRoll[] = [];
  const improved: number[] = [];
  const won: Pair[] = [];
  const count = type === BoardOp.one ? 1 : Math.min(asked, MAX_ROLLS);
  while (allPos.length < count && takeRoll(player)) {
    // This raises board.rolls, so the checks below already see the new count. Roll 30, for
    // example, wins a chain, may improve its first cell and leaves both stones and a card among
    // the finds, but opens no adventure, since 30 % 4 is 2.
    const made = roll(board, rows);
    allPos.push(made);
    const cells = cellsOf(made, rows);
    const [first] = cells;
    // Only the first cell of a roll can improve, and never beyond the length of its improveList,
    // so goodsOf finds a value for each level reached here.
    const level = board.improved[first!.pos] ?? 0;
    // Improve the cell before its goods are given, because the client shows the improved ones.
    if (board.rolls % 3 === 0 && level < (first!.improveList?.length ?? 0)) {
      board.improved[first!.pos] = level + 1;
      improved.push(first!.pos);
    }
    won.push(...cells.map((row) => goodsOf(board, row)));
    if (board.rolls % 4 === 0) openAdventure(board);
    if (board.rolls % 5 === 0) board.finds.push({ key: 1003, value: 5 });
    if (board.rolls % 10 === 0) board.finds.push({ key: pick(CARDS.slice(0, 3)), value: 1 });
  }
  if (!allPos.length) return;
  player.send(5874, {
    activityId: run.plan.id,
    type,
    allPos,
    improved: [...new Set(improved)],
    rewards: grant(player, won),
  });
}

/**
 * Expired adventures go first, so that they don't take up one of the four places. When the board
 * is full, the same id waits for the next chance; when that id is still open, the turn passes to
 * the following one without opening anything.
 */
function openAdventure(board: Board): void {
  dropExpired(board);
  if (board.events.length >= MAX_ADVENTURES) return;
  const id = board.nextEvent;
  // The ids run in a circle, which needs rows numbered from 1 without gaps: with 12 rows, 12 % 12
  // + 1 leads back to 1.
  board.nextEvent = (id % events.size) + 1;
  if (board.events.some((event) => event.id === id)) return;
  board.events.push({ id, endTime: clock.now + ADVENTURE_TIME, since: board.rolls });
}
/** Whether an adventure's time is over at this moment. Some have no limit. */
const isExpired = ({ id, endTime }: Adventure, time: number): boolean =>
  !!events.get(id)?.timeLimit && time >= endTime;
/**
 * Testing a moment that lies GRACE in the past keeps an adventure that ends at T until T + 10
 * seconds. The board's content looks CLOCK_LEAD ahead instead and stops listing it at T - 1
 * second.
 */
const dropExpired = (board: Board): void => {
  board.events = board.events.filter((event) => !isExpired(event, clock.now - GRACE));
};

/** Whether the player has made the further rolls that an adventure asks for. */
const hasRolledFor = ({ rolls }: Board, { id, since }: Adventure): boolean =>
  rolls - since >= (events.get(id)!.param ?? 0);
const rewardOf = (id: number): CostSource => events.get(id)!.reward ?? SURPRISE;

/** Takes the rewards of the adventures for which the player has nothing left to do. */
function takeAdventures(board: Board): Pair[] {
  dropExpired(board);
  const isEarned = (adventure: Adventure): boolean => {
    const { uiType } = events.get(adventure.id)!;
    // Gifts need nothing, and power adventures need only their rolls. Payments and questions wait
    // for a decision of the player, so they yield nothing here.
    return uiType === AdventureKind.power ? hasRolledFor(board, adventure) : uiType === AdventureKind.gift;
  };
  const earned = board.events.filter(isEarned);
  board.events = board.events.filter((adventure) => !earned.includes(adventure));
  return earned.flatMap(({ id }) => costs<Pair>(rewardOf(id)));
}

/** Gives the rolls of the time accelerator, if it has stopped. */
function collectAccelerator(board: Board): void {
  // One call gives a single portion of 10 or 15 rolls, however long the pause was, because the
  // start then moves to the present.
  if (clock.daySince(board.timeStart) <= 1) return;
  board.chances += board.isCard ? ACCELERATOR_ROLLS.card : ACCELERATOR_ROLLS.plain;
  board.timeStart = clock.now;
}

function handOver(player: Player): void {
  const board = boardOf(player);
  if (!board.finds.length) return;
  const rewards = grant(player, board.finds);
  // This has to be read before exploreStart is reset below. An exploration of 90 minutes reports
  // 5400 seconds.
  const seconds = Math.floor((clock.now - board.exploreStart) / 1000);
  player.send(5889, { key: ++board.explored, seconds, rewards });
  Object.assign(board, { finds: [], exploreStart: clock.now });
}

addRules<BoardCfg>('SpeedTurntable', {
  content({ player, rows }): BoardContent {
    const board = boardOf(player);
    // The client learns only which kinds of finds are waiting, 2 for cards and 1 for anything
    // else. Two heaps of stones and a card become 1 and 2.
    const kinds = new Set(board.finds.map(({ key }) => (isCard(key) ? 2 : 1)));
    return {
      accelerateCount: freeRolls(player) + board.chances,
      qualityPos: Object.keys(board.improved).map((key): CellGoods => {
        const row = rows.find(({ pos }) => pos === Number(key))!;
        const goods = goodsOf(board, row);
        return { pos: row.pos, id: goods.key, count: goods.value };
      }),
      timeStartTime: board.timeStart,
      dayCnt: board.isCard ? ACCELERATOR_ROLLS.card : ACCELERATOR_ROLLS.plain,
      isCard: board.isCard,
      score: board.score,
      events: board.events
        .filter((event) => !isExpired(event, clock.now + CLOCK_LEAD))
        .map(({ id, endTime, since }) => ({ id, endTime, progress: board.rolls - since })),
      finds: [...kinds].sort((a, b) => a - b),
    };
  },
  operate(run, type, count, times) {
    const { player } = run;
    // Finds can be collected even when the run isn't being played, so this comes before that
    // check.
    if (type === BoardOp.explore) return handOver(player);
    if (!run.isPlayed) return;
    if (type === BoardOp.one || type === BoardOp.ten) return rollDice(run, type, count);
    // For an item, count holds its id and times the number used: an item worth 3 rolls, used 4
    // times, adds 12 chances. An unknown id gives no rolls, and then nothing is spent.
    const rolls = type === BoardOp.useItem ? speedItems.get(count)?.rolls : 0;
    if (rolls && spend(player, `${count}:1`, times)) boardOf(player).chances += rolls * times;
  },
  /**
   * The player may have paid for the rolls that he has left, so they are made for him. They can also finish an
   * adventure. The mall, which ends right after the board, exchanges their points.
   */
  takeLeft({ player, rows }) {
    const board = boardOf(player);
    // This must come before chances is read, or the accelerator's last rolls would be lost.
    collectAccelerator(board);
    const { finds, chances } = board;
    Object.assign(board, { finds: [], chances: 0 });
    // These rolls call roll directly, so they earn points and cells but improve nothing and open
    // no adventures or finds.
    const cells = Array.from({ length: chances }, () => cellsOf(roll(board, rows), rows)).flat();
    // The adventures are taken after the rolls above, which may have completed one that asks for
    // further rolls.
    return [...finds, ...cells.map((row) => goodsOf(board, row)), ...takeAdventures(board)];
  },
  offers: (run) => [
    {
      type: PRIVILEGE.source,
      param: PRIVILEGE.id,
      order: constantNumber(PRIVILEGE.orderKey),
      title: run.plan.activityName,
      isOpen: () => run.isPlayed && !boardOf(run.player).isCard,
      give: () => void (boardOf(run.player).isCard = true),
    },
  ],
});

// ---- the mall ----

/** Whether goods are on sale. Most of them have to be opened by an earlier purchase. */
function isOpen({ player, rows, progress }: Run<MallCfg>, { tab, grid, id }: MallCfg): boolean {
  if (progress.counts[id]) return true;
  if (grid === 1) return tab === 1 || boardOf(player).isCard;
  // A row's pos lists the grids that it opens in its own tab: buying one with "2,3" opens both.
  // Splitting the list keeps grid 1 from matching "11".
  const openers = rows.filter((row) => row.tab === tab && row.pos?.split(',').includes(String(grid)));
  return openers.some((row) => progress.counts[row.id]);
}
addRules<MallCfg>('SpeedTurntableStore', {
  operate(run, rowId) {
    const { player, progress } = run;
    const row = run.row(rowId);
    const board = boardOf(player);
    const bought = progress.counts[rowId] ?? 0;
    const price = row?.priceKv[0]?.value ?? 0;
    // All conditions are checked before anything changes, so a refused purchase costs nothing and
    // gets no answer.
    if (!row || !run.isPlayed || bought >= row.limit || board.score < price || !isOpen(run, row)) return;
    board.score -= price;
    progress.counts[rowId] = bought + 1;
    player.send(5892, { rowId, rewards: grant(player, row.reward) });
    sendBoard(player);
  },
  takeLeft({ player }) {
    const board = boardOf(player);
    // 57 points become 5 diamonds, and the remaining 7 lapse with the reset below. The ranking's
    // total is left alone.
    const value = Math.floor(board.score / POINTS_PER_DIAMOND);
    board.score = 0;
    return value ? [{ key: Currency.diamond, value }] : [];
  },
  setLateGame({ rows, progress }) {
    for (const { id, grid, tab } of rows) if (tab === 1 && grid <= 2) progress.counts[id] = 1;
  },
});

// ---- the card shop ----

/** The first three tabs are open from the start. */
const shopOf = (player: Player): { counts: Record<number, number>; unlocked: number[] } =>
  player.part('speedTurn shop', () => ({ counts: {}, unlocked: [1, 2, 3] }));
function sendShop(player: Player, rewards: ReturnType<typeof bonusOf> = []): void {
  const { counts, unlocked } = shopOf(player);
  player.send(5887, {
    counts: Object.entries(counts).map(([id, count]) => ({ id: Number(id), count })),
    unlocked,
    rewards,
  });
}

function exchange(player: Player, activityId: number, rowId: number, count: number): void {
  const run = runsOf<CardShopCfg>(player, 'SpeedTurntableCardShop').find(
    ({ plan }) => plan.id === activityId,
  );
  const row = run?.row(rowId);
  const shop = shopOf(player);
  const had = shop.counts[rowId] ?? 0;
  const isAllowed =
    !!row && !!run?.isPlayed && count >= 1 && had + count <= row.limit && shop.unlocked.includes(row.tab);
  // The price is taken last, once the other conditions hold. A refusal still answers with the
  // shop's state, but without rewards.
  if (!isAllowed || !spend(player, row.price, count)) return sendShop(player);
  shop.counts[rowId] = had + count;
  // A row without an item sells access: bought in tab 3, it unlocks tab 4.
  if (!row.item) shop.unlocked.push(row.tab + 1);
  sendShop(player, row.item ? grant(player, row.item, count) : []);
}

// ---- the ranking ----

/** What the robots have won. */
const POINTS = [5200, 3900, 2800, 2400, 2000, 1700, 1300, 900, 600, 300];
interface Ranked {
  readonly person: Person;
  readonly value: number;
  /** `undefined` for a robot. */
  readonly player: Player | undefined;
}
function ranked(world: World): Ranked[] {
  // Robots without an entry in POINTS get 0 and drop out with the players who have no points. The
  // sort is stable, so a robot stays ahead of a player with equal points.
  return [
    ...world.locals.map((person, i) => ({ person, value: POINTS[i] ?? 0, player: undefined })),
    ...world.enteredPlayers.map((player) => ({
      person: personOf(player),
      value: boardOf(player).total,
      player,
    })),
  ]
    .filter(({ value }) => value > 0)
    .sort((a, b) => b.value - a.value);
}

/**
 * Mails the rewards for the places in the ranking. The best places get extra rewards if their points are high enough.
 */
function payPlaces(world: World, rows: readonly SpeedRankCfg[]): void {
  for (const { prize, place, holder } of winnersOf(rows, ranked(world))) {
    const more = rows.filter((row) => row.extraOf === prize.score && holder.value >= Number(row.limit));
    if (holder.player)
      postMail(holder.player, {
        title: '积分排行奖励',
        message: `您在极速转盘积分排行中获得第${place}名，请领取奖励`,
        rewards: [prize.rankReward, ...more.map((row) => row.rankReward)].join(','),
      });
  }
}
addRules<SpeedRankCfg>('SpeedTurntableRank', {
  content({ player: { world }, plan, rows }) {
    // The world's part holds the timer, so that content, which is built for each player, doesn't
    // schedule the mails again each time. The ranking is computed only when the timer fires.
    world.part('speedTurn rank', () => {
      clock.at(timesOf(plan).end, () => payPlaces(world, rows));
      return {};
    });
    return {};
  },
});

/** The player's place in the ranking; 0 without enough points for any. */
function placeOf(player: Player, all: readonly Ranked[]): number {
  const [run] = runsOf<SpeedRankCfg>(player, 'SpeedTurntableRank');
  return [...winnersOf(run?.rows ?? [], all)].find(({ holder }) => holder.player === player)?.place ?? 0;
}
function sendRank(player: Player): void {
  const all = ranked(player.world);
  // Without anybody above 0 points this is undefined, and the message carries an empty name, 0 and
  // null.
  const [first] = all;
  player.send(5880, {
    activityId: PlanId.rank,
    ownRank: placeOf(player, all),
    ownScore: boardOf(player).total,
    name: first?.person.name ?? '',
    value: first?.value ?? 0,
    playerInfo: first
      ? { sex: first.person.sex, showStand: standOf(first.person), wingId: first.person.wingId ?? 0 }
      : null,
    info: all.slice(0, 20).map(({ person, value }) => ({
      name: person.name,
      playerId: person.id,
      score: value,
      head: person.head,
      headFrame: person.headFrame,
    })),
  });
}

// ---- requests ----

/** An adventure ends: with an answer, or with what it gives for its price or condition. */
function endAdventure(player: Player, eventId: number, option: number): void {
  const board = boardOf(player);
  dropExpired(board);
  const open = board.events.find(({ id }) => id === eventId);
  const row = events.get(eventId);
  // A failure leaves the adventure open, so the player can try again while it lasts.
  const fails = (): void => player.send(5876, { eventId, option, rewards: [] });
  if (!open || !row) return fails();
  const { uiType, param = 0, eventType = 0 } = row;
  if (uiType === AdventureKind.payment && !spend(player, [{ key: CURRENCY[eventType]!, value: param }]))
    return fails();
  if (uiType === AdventureKind.power && !hasRolledFor(board, open)) return fails();
  // It is removed before the reward is granted, so a repeated request fails. Option 0 is the right
  // answer to a question; another one also closes it, but with no reward.
  board.events = board.events.filter((event) => event !== open);
  const isWrong = uiType === AdventureKind.answer && option !== 0;
  player.send(5876, { eventId, option, rewards: isWrong ? [] : grant(player, rewardOf(eventId)) });
}

export const answers: ServerModule['answers'] = {
  c_5875(player, _activityId, eventId, option) {
    endAdventure(player, eventId, option);
    sendBoard(player);
  },
  c_5879: sendRank,
  c_5885: exchange,
  c_5886: (player) => sendShop(player),
  c_5888: sendBoard,
  c_5891(player) {
    for (const run of runsOf(player, 'SpeedTurntableStore')) run.send();
  },
  c_5897(player) {
    collectAccelerator(boardOf(player));
    sendBoard(player);
  },
};

export const entered: ServerModule['entered'] = sendCards;
export const hears: ServerModule['hears'] = { newDay: sendBoard };
