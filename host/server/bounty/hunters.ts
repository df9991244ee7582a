/*
 * Holds each player's bounty state and the rules that depend on it: the drawing of the board, the
 * daily limits, the hunter's level and the weekly prizes. Damage per second decides the
 * difficulty, which shapes the next board, while earned bounty points feed the level and the
 * weekly ranking. Rewards have to pass through payHunter or mailHunter, because a plain grant
 * wouldn't count their points.
 */
import type { BountyCard } from '#protocol/bounty';
import type { BonusData } from '#protocol/item';
import { costs, type Condition } from '#core/items/costs';
import { BountyItem, difficultyOf } from '#module/bounty/ids';
import type { Player } from '../../Player.ts';
import { bonusOf, countOf, grant } from '../bag.ts';
import { postMail } from '../mail.ts';
import { rankingOf } from '../rank/rank.ts';
import { roleOf } from '../login.ts';
import { attributeSources, sendAttributes } from '../player.ts';
import { clock, MONDAY, MORNING } from '../../world/clock.ts';
import { attributesIn, pairsIn } from '../../world/formulas.ts';
import { isPlaceIn } from '../../world/places.ts';
import { doneEver } from '../../world/tasks.ts';
import { rowsOf } from '../../world/tables.ts';
import type { World } from '../../world/World.ts';

const bosses = rowsOf('bountyBoss');
export const difficulties = rowsOf('bountyDiff');
const levels = rowsOf('bountyLevel');
const prizes = rowsOf('bountyRank');

const CARDS = 5;
const MOST_BOUGHT = 5;
const REFRESH = 20;
const RANK_TYPE = 11;

/** What the late-game player has done already. */
const LATE = { highestDps: 120_000, level: 2, hisBounty: 420, weekBounty: 260, bboss: 6, help: 1, invite: 1 };
const NEW = { highestDps: 0, level: 1, hisBounty: 0, weekBounty: 0, bboss: 0, help: 0, invite: 0 };

interface Hunter {
  board: BountyCard[];
  /** The boss of the current bounty; 0 for none. */
  bossId: number;
  /** When the bounty ends. */
  limitTime: number;
  /**
   * Fights only ever raise it. It selects the difficulty, and with it the shares of the next
   * board.
   */
  highestDps: number;
  /**
   * The id of a row of the level table, which sets free refreshes, daily helps and attributes.
   */
  level: number;
  /**
   * Points earned in total; spending them doesn't lower it.
   */
  hisBounty: number;
  weekBounty: number;
  bboss: number;
  /**
   * Helps over all days, unlike the count in todayOf that limits them.
   */
  help: number;
  invite: number;
}
export const hunterOf = (player: Player): Hunter =>
  player.part('bounty', (isLateGame) => {
    const hunter = { board: [], bossId: 0, limitTime: 0, ...(isLateGame ? LATE : NEW) };
    // The board is drawn in a second step since it depends on highestDps. drawBoard takes the
    // number and not the player, because hunterOf has no state to return yet.
    return Object.assign(hunter, { board: drawBoard(hunter.highestDps) });
  });
/**
 * The fight keeps the object of the day on which a helper came, so his help counts for that day
 * even after midnight.
 */
export const todayOf = (player: Player) =>
  player.daily('bounty', () => ({ refreshes: 0, bought: 0, helps: 0 }));

export const bossOf = (bossId: number) => bosses.find((row) => row.bossId === bossId);
export const difficultyFor = (player: Player) => difficultyOf(difficulties, hunterOf(player).highestDps);
export const levelOf = (player: Player) => levels.find(({ id }) => id === hunterOf(player).level);
attributeSources.push((player) => attributesIn(pairsIn(levelOf(player)?.prop)));

// ---- the board ----

/**
 * Draws bosses so that each quality has the share that the difficulty's page names, also over all cards of a board. No
 * boss comes twice: of a quality with two bosses and a share of 40 percent, there are two on each board.
 */
export function drawBoard(dps: number): BountyCard[] {
  const shares = difficultyOf(difficulties, dps)!.refresh.split(',').map(Number);
  const left = [...bosses];
  // One random offset serves all cards, which lie at equal distances on a scale of 100. Separate
  // random numbers could give a board that misses the shares.
  const first = Math.random();
  return Array.from({ length: CARDS }, (_, i) => {
    let at = (100 * (i + first)) / CARDS;
    // Subtracts the shares until the position falls below 0. With shares of 40 and 60 and an
    // offset of 0.5, the positions 10, 30, 50, 70 and 90 give the qualities 1, 1, 2, 2 and 2.
    // Shares that add up to less than 100 could leave a position without a quality, and so without
    // a boss.
    const quality = 1 + shares.findIndex((share) => (at -= share) < 0);
    const fitting = left.filter((row) => row.quality === quality);
    const row = fitting[Math.floor(Math.random() * fitting.length)]!;
    // Removes the boss from the copy, so the next cards can't draw it again and the shared table
    // stays whole.
    left.splice(left.indexOf(row), 1);
    return { bossId: row.bossId, state: 0 };
  });
}

const freeOf = (player: Player): number =>
  Math.max(0, (levelOf(player)?.freeTimes ?? 0) - todayOf(player).refreshes);
/**
 * The caller may pass the counts of an earlier day; without them today's count.
 */
export const helpsOf = (player: Player, { helps } = todayOf(player)): number =>
  Math.max(0, (levelOf(player)?.baseHelp ?? 0) - helps);
/**
 * Returns 0 while free refreshes are left, which the handler also takes as the sign to count one.
 */
export const refreshCostOf = (player: Player): number => (freeOf(player) ? 0 : REFRESH);
export const mayBuy = (player: Player): boolean => todayOf(player).bought < MOST_BOUGHT;

export function sendBoard(player: Player): void {
  const { board, level, bossId, limitTime, highestDps } = hunterOf(player);
  player.send(7901, {
    bossList: board,
    bossId,
    limitTime,
    highestDps,
    wantedLevel: level,
    buyWantedNum: todayOf(player).bought,
    maxBuyNum: MOST_BOUGHT,
    helpNum: helpsOf(player),
    freeNum: freeOf(player),
    refreshCost: REFRESH,
  });
}

// ---- the hunter's earnings ----

const earningsOf = (player: Player) => {
  const { hisBounty, weekBounty, bboss, help, invite } = hunterOf(player);
  const diff = difficultyFor(player)?.id ?? 1;
  // Purchases of all days, as the daily count starts again from 0.
  const bbuy = doneEver(player, 'bountyBought');
  return {
    bounty: countOf(player, BountyItem.bounty),
    hisBounty,
    weekBounty,
    bboss,
    help,
    bbuy,
    diff,
    invite,
  };
};
export const sendEarnings = (player: Player): void => player.send(7903, earningsOf(player));

/** Gives rewards. Bounty points among them count for the week, and for the total that decides the hunter's level. */
export function payHunter(player: Player, rewards: string) {
  const given = grant(player, rewards);
  // Counts what grant returned, so the totals follow what was really given.
  countBounty(player, given);
  return given;
}
function countBounty(player: Player, given: readonly BonusData[]): void {
  const hunter = hunterOf(player);
  // Rewards without bounty points add 0.
  const bounty = given.find(({ id }) => id === BountyItem.bounty)?.count ?? 0;
  hunter.hisBounty += bounty;
  hunter.weekBounty += bounty;
}
/** Mails the rewards to a player who wasn't there when the boss fell. */
export function mailHunter(player: Player, message: string, rewards: string): BonusData[] {
  const given = bonusOf(rewards);
  // The points count now, for the current week, and not when the player opens the mail.
  countBounty(player, given);
  postMail(player, { title: '悬赏奖励', message, rewards });
  return given;
}

const KEYS = {
  BOUNTY: 'hisBounty',
  BBOSS: 'bboss',
  HELP: 'help',
  BBUY: 'bbuy',
  DIFF: 'diff',
  INVITE: 'invite',
} as const;
export function raise(player: Player): void {
  const needed = costs<Condition>(levelOf(player)?.condition);
  const earned = earningsOf(player);
  // A condition whose key isn't in KEYS compares undefined with a number, which is false, so it
  // blocks the raise.
  const isMet = ({ key, value }: Condition): boolean =>
    earned[KEYS[key as keyof typeof KEYS]] >= Number(value);
  // A level without conditions is the last one. It has to be tested separately, because every is
  // true for an empty list. One request raises one level at most.
  if (!needed.length || !needed.every(isMet)) return;
  hunterOf(player).level++;
  // The level is a source of attributes, so they change with it.
  sendAttributes(player);
}

// ---- the week ----

function settle(world: World): void {
  // The job runs each morning, but the week is settled on Mondays only.
  if (clock.weekday !== MONDAY) return;
  const hunters = world.enteredPlayers;
  // All places are determined before the loop below clears the first weekBounty; otherwise the
  // players handled later would move up. A player outside the ranking gets 0, from -1 + 1.
  const ranks = hunters.map(
    (player) => rankingOf(player, RANK_TYPE).findIndex(({ id }) => id === roleOf(player).id) + 1,
  );
  for (const [i, player] of hunters.entries()) {
    const rank = ranks[i]!;
    const prize = prizes.find(({ score }) => isPlaceIn(score, rank));
    const message = `您的上周赏金排名第${rank}，这是您的奖励。`;
    if (prize) postMail(player, { title: '赏金排行奖励', message, rewards: prize.reward });
    // The new week starts from 0 for players without a prize too.
    hunterOf(player).weekBounty = 0;
    sendEarnings(player);
  }
}
/** Starts the job that settles each week. */
export const startWeeks = (world: World): object =>
  world.part('bountyWeeks', () => ({ stop: clock.daily(MORNING, () => settle(world)) }));
