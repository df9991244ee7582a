/*
 * Runs a weekly ladder of duels in which a victory brings a star and a defeat may cost one. The
 * number of stars is all that is stored of a player's standing; division and stage are worked out
 * from it for each message. The season's state outlives the day, while matches, chests and bought
 * tickets are counted by day. A player's state also starts his timers, which bring tickets, pay
 * the best at the end of a season and cut the stars at the start of the next. Rewards are first
 * marked as claimed, then granted or mailed.
 */
import { Module } from '#core/jumps/modules';
import type { CrossLadderInfo, CrossLadderKing } from '#protocol/crossLadder';
import { costs } from '#core/items/costs';
import { CrossItem, LadderConst, RewardType } from '#module/crossLadder/tables';
import { Play } from '#core/play/playTypes';
import type { Pair } from '#core/tables/config';
import { LADDER_GROUP, LadderRefusal } from '../../content/crossLadder.ts';
import type { Player } from '../../Player.ts';
import { startDuel } from '../pvp/duels.ts';
import { combatantOf } from '../../scene/combatants.ts';
import { opponentsFor } from '../../scene/opponents.ts';
import { endReport } from '../../scene/reportPlays.ts';
import type { ServerModule } from '../../Server.ts';
import { clock, HOUR, MINUTE, MONDAY } from '../../world/clock.ts';
import type { Person } from '../../world/Person.ts';
import { everyone, playerOf } from '../../world/people.ts';
import { constant, constantNumber, rowsById, rowsOf } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import type { World } from '../../world/World.ts';
import { countOf, grant, spend } from '../bag.ts';
import { refuse } from '../chat.ts';
import { mailLeftovers, mailUnclaimed, postMail } from '../mail.ts';
import { testSetters } from '../player.ts';
import { privilegeOf } from '../vip/cards.ts';

const divisions = rowsOf('worldRank');
const rewards = rowsById('worldRankReward');
/**
 * The table has to be sorted by rising stars: the last row is taken as the highest division, and
 * `rowAt` searches from the end.
 */
const TOP = divisions.at(-1)!;

const PRIZE = { win: '42:60,2:20000', loss: '42:20' };
const OPPONENTS = 5;
const KINGS = 10;
const SATURDAY = 6;
/** The season runs from Monday morning to Saturday night. */
const [BEGINS, ENDS] = [8 * HOUR, 22 * HOUR + 30 * MINUTE];
/**
 * The share of the stars that a player keeps for the new season. A smaller one would keep players who win half of their
 * matches out of the highest division for ever.
 */
const KEPT = 0.7;

interface State {
  /** All stars, counted from the lowest division. */
  stars: number;
  /** False until the player's first match: he has no division before it. */
  hasFought: boolean;
  /**
   * Reward rows of divisions that were claimed in this season. A new season empties the list.
   */
  claimed: number[];
  /**
   * Closes the ladder for this player whatever the calendar says. Only the test setter changes it.
   */
  closed: boolean;
}
const stateOf = (player: Player): State =>
  player.part('crossLadder', (isLateGame) => {
    // The timers start where the state is made, so a player has one set of them however often the
    // state is read.
    awaitTicket(player);
    clock.daily(ENDS, () => clock.weekday === SATURDAY && endSeason(player));
    clock.daily(BEGINS, () => clock.weekday === MONDAY && beginSeason(player));
    return {
      stars: isLateGame ? 62 : 0,
      hasFought: isLateGame,
      claimed: isLateGame ? [41, 42] : [],
      closed: false,
    };
  });
interface Today {
  matches: number;
  readonly chests: number[];
  bought: number;
}
const CHESTS_TITLE = '跨服竞技宝箱';
const todayOf = (player: Player) =>
  player.daily('crossLadder', (isLateGame): Today => {
    const today = { matches: isLateGame ? 4 : 0, chests: isLateGame ? [1] : [], bought: 0 };
    // Hands over this very day's record, because `todayOf` may already return the next one when
    // the leftovers are mailed.
    mailLeftovers(player, { title: CHESTS_TITLE, take: () => takeChests(player, today) });
    return today;
  });

const isOpen = (player: Player): boolean => {
  const time = clock.now - clock.midnight();
  const { weekday } = clock;
  // Monday is open from its opening hour on and other days below 6 all day. Saturday is open until
  // the closing time, which itself no longer counts.
  const isWeek = weekday === MONDAY ? time >= BEGINS : weekday < SATURDAY;
  return !stateOf(player).closed && (isWeek || (weekday === SATURDAY && time < ENDS));
};

/**
 * The lowest division must start at 0 stars, or a beginner would have no row.
 */
const rowAt = (stars: number) => divisions.findLast(({ startStar }) => stars >= startStar)!;
/**
 * Stages count down as the stars go up. If a division starts at 30 stars with stage 3 and 5 stars
 * to a stage, 42 stars are 12 above its start: stage 3 - 2 = 1 with 2 stars. A division without a
 * number of stars for a stage has just one, in which they add up without limit.
 */
function placeAt(stars: number): Pick<CrossLadderInfo, 'dan' | 'stage' | 'star'> {
  const { id: dan, startStar, stage = 1, star } = rowAt(stars);
  const above = stars - startStar;
  return star
    ? { dan, stage: stage - Math.floor(above / star), star: above % star }
    : { dan, stage, star: above };
}
function infoOf(player: Player): CrossLadderInfo {
  const { stars, hasFought, claimed } = stateOf(player);
  const { matches, chests, bought } = todayOf(player);
  const place = hasFought ? placeAt(stars) : { dan: 0, stage: 0, star: 0 };
  const own = { numRewardRec: chests, danRewardRec: claimed, buyNum: bought };
  return { ...place, ...own, state: Number(isOpen(player)), todayNum: matches };
}
const send = (player: Player): void => player.send(5502, { info: infoOf(player) });

/** Brings a ticket every few hours, also for the hours that a jump of the time skips. */
function awaitTicket(player: Player): void {
  clock.after(constantNumber(LadderConst.hours) * HOUR, () => {
    // Read anew each time, so a privilege that was gained meanwhile counts for the next ticket.
    const most = constantNumber(LadderConst.tickets) + privilegeOf(player, 'CrossLadderMax');
    // A player who has enough tickets gets none, but the timer goes on.
    if (countOf(player, CrossItem.ticket) < most) grant(player, `${CrossItem.ticket}:1`);
    awaitTicket(player);
  });
}

/** The stars of a robot in the highest division, which only the strongest have reached. */
function kingStars({ power }: Person, { robots }: World): number | undefined {
  // The first robot's power is the measure. Equal power gives 60 - 20 = 40 stars and half of it
  // 10; below about a third the result is negative and the robot is not in the highest division.
  const stars = Math.round(60 * (power / robots[0]!.power) - 20);
  return stars >= 0 ? TOP.startStar + stars : undefined;
}
/** All stars of an opponent. Robots below the highest division are about as far as the player. */
function starsOf(person: Person, player: Player): number {
  const { world } = player;
  const played = playerOf(world, person.id);
  if (played) return stateOf(played).stars;
  // The random part goes from -3 to 3. For a player with 1 star it could lead to -2, which is
  // raised to 0 below.
  const near = stateOf(player).stars + Math.floor(Math.random() * 7) - 3;
  return kingStars(person, world) ?? Math.max(0, near);
}

// ---- a match ----

function fight(player: Player): void {
  const state = stateOf(player);
  if (!isOpen(player) || !countOf(player, CrossItem.ticket)) {
    refuse(player, isOpen(player) ? LadderRefusal.noTicket : LadderRefusal.closed);
    return send(player);
  }
  const opponents = opponentsFor(player, OPPONENTS, true);
  // Relies on at least one opponent being found.
  const opponent = opponents[Math.floor(Math.random() * opponents.length)]!;
  // Worked out once, before the match, because the stars of most robots are random and would
  // differ at the next call.
  const place = placeAt(starsOf(opponent, player));
  // A match that goes on past midnight belongs to the day on which it began.
  const today = todayOf(player);
  startDuel(
    player,
    {
      playType: Play.crossLadder,
      group: LADDER_GROUP,
      cost: `${CrossItem.ticket}:1`,
      waves: [[combatantOf(opponent)]],
      settles: true,
      send(reports) {
        player.send(5504, { match: { id: opponent.id, name: opponent.name, ...place } });
        player.send(1206, { reports });
      },
    },
    (win, _, skip) => {
      // A defeat never costs the division.
      state.stars = win ? state.stars + 1 : Math.max(rowAt(state.stars).startStar, state.stars - 1);
      // From now on `infoOf` shows the division instead of zeros.
      state.hasFought = true;
      today.matches++;
      // If the day has changed during the match, its chests can no longer be claimed by message,
      // as `takeChest` then looks at the new day. Those that this match has earned are mailed at
      // once.
      if (today !== todayOf(player)) mailUnclaimed(player, CHESTS_TITLE, takeChests(player, today));
      countTask(player, Module.crossLadder);
      const bonus = grant(player, win ? PRIZE.win : PRIZE.loss);
      // The place is read last, so it includes the stars that mailed chests may have brought.
      player.send(5507, { win: Number(win), ...placeAt(state.stars), bonus, skip });
      send(player);
    },
  );
}

// ---- the season ----

function kingsOf(player: Player): CrossLadderKing[] {
  const { world } = player;
  const kings = everyone(player, true).flatMap((person): CrossLadderKing[] => {
    const { id, name } = person;
    const other = playerOf(world, id);
    const stars = other ? stateOf(other).stars : kingStars(person, world);
    // The list shows only the stars above the start of the highest division. Whoever is below it
    // is left out, also robots without a number.
    return stars !== undefined && stars >= TOP.startStar ? [{ id, name, star: stars - TOP.startStar }] : [];
  });
  return kings.sort((a, b) => b.star - a.star).slice(0, KINGS);
}
function endSeason(player: Player): void {
  // A player who is not among the kings gets -1 + 1 = 0, which stands for no place.
  const rank = kingsOf(player).findIndex(({ id }) => playerOf(player.world, id) === player) + 1;
  const reward = [...rewards.values()].find((row) => row.type === RewardType.king && row.rank === rank);
  if (reward)
    postMail(player, {
      title: '跨服竞技霸主奖励',
      message: `恭喜你在跨服竞技中位列王者第${rank}名。`,
      rewards: reward.bonus,
    });
  send(player);
}
/** Claims the chest for a number of matches if the player has had so many on the day, and returns its goods. */
function takeChest(player: Player, id: number, { matches, chests } = todayOf(player)): readonly Pair[] {
  const row = rewards.get(id);
  // An unknown id, another kind of reward, a chest already taken and too few matches all give an
  // empty list.
  if (row?.type !== RewardType.chest || chests.includes(id) || matches < row.matchTime!) return [];
  // From here on the chest counts as taken, so the caller must grant or mail the returned goods.
  chests.push(id);
  // A chest can also bring stars, which count for the division like those from matches.
  stateOf(player).stars += row.star ?? 0;
  return row.bonus;
}
const takeChests = (player: Player, today: Today): Pair[] =>
  [...rewards.keys()].flatMap((id) => takeChest(player, id, today));
/** Claims the rewards of all divisions that the player has reached, and returns those that were still unclaimed. */
function takeDivisions(player: Player): Pair[] {
  const { claimed } = stateOf(player);
  const { dan } = infoOf(player);
  // Divisions below the present one are included, so a player who has passed several gets all of
  // their rewards at once.
  const reached = [...rewards.values()].filter(
    (row) => row.type === RewardType.division && row.dan! <= dan && !claimed.includes(row.id),
  );
  claimed.push(...reached.map(({ id }) => id));
  return reached.flatMap(({ bonus }) => bonus);
}
function beginSeason(player: Player): void {
  const state = stateOf(player);
  const message = '新赛季已开启，这是您上赛季尚未领取的段位奖励。';
  // The rewards have to be taken before the stars are cut, because the division follows from them.
  mailUnclaimed(player, '跨服竞技段位奖励', [takeDivisions(player)], message);
  // 62 stars become 43, as 43.4 is rounded down. The empty list lets the divisions be claimed
  // again.
  Object.assign(state, { stars: Math.floor(state.stars * KEPT), claimed: [] });
  send(player);
}

/** `test/player?account=ann&crossLadderClosed=1` */
testSetters['crossLadderClosed'] = (player, closed) => {
  stateOf(player).closed = !!closed;
  send(player);
};

// ---- messages ----

export const entered: ServerModule['entered'] = send;
/**
 * Sending reads `todayOf`, so the new day's counters are set up along with the message.
 */
export const hears: ServerModule['hears'] = { newDay: send };

export const answers: ServerModule['answers'] = {
  c_5501: send,
  c_5503: fight,
  c_5506: (player) => endReport(player, Play.crossLadder),
  c_5512(player, id) {
    const goods = takeChest(player, id);
    // A chest that cannot be taken gets no answer.
    if (goods.length) player.send(5513, { info: infoOf(player), rewards: grant(player, goods) });
  },
  c_5514(player) {
    const today = todayOf(player);
    // The price depends on how many were bought today: after 2 purchases the entry at index 2
    // applies. Once the list is used up there is no price, so its length is also the limit for a
    // day.
    const price = costs(constant(LadderConst.prices))[today.bought];
    if (!price || !spend(player, [price])) return send(player);
    today.bought++;
    grant(player, `${CrossItem.ticket}:1`);
    player.send(5515, { info: infoOf(player) });
  },
  c_5516(player) {
    // Taken before the message is built, so that its info already lists these divisions as
    // claimed.
    const gained = grant(player, takeDivisions(player));
    player.send(5513, { info: infoOf(player), rewards: gained });
  },
  c_5517: (player) => player.send(5518, { kings: kingsOf(player) }),
};
