/*
 * Runs the goddess maze as a timed activity: it registers the promotion, ranks the players, sells
 * the privilege card and answers the messages that aren't about single cells. The state and the
 * rules for walking come from way.ts; the handlers here change that shared state and send the
 * result. Entering and a new day both prepare the activity before the state goes out, so the
 * client sees renewed events. One function leads from a finished maze into the next, at the
 * player's request or when the activity is settled.
 */
import { Module } from '#core/jumps/modules';
import type { GodMazeRankInfo } from '#protocol/godMaze';

import { GODDESS_MAZE, MazeCoin, MazeCommon } from '#module/godMaze/tables';
import { addPromotion, timesOf } from '../activity/plans.ts';
import { rechargeTiers } from '../activity/rules.ts';
import { addRules, runsOf } from '../activity/Run.ts';
import { addToken, redeemTokens } from '../activity/tokens.ts';
import { FLOORS } from '../../content/godMaze.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { clock } from '../../world/clock.ts';
import { everyone, playerOf } from '../../world/people.ts';
import { winnersOf } from '../../world/places.ts';
import { constant, rowsById, rowsOf } from '../../world/tables.ts';
import { countOf, grant, spend } from '../bag.ts';
import { mailLeftovers, postMail } from '../mail.ts';
import {
  addTalent,
  followers,
  hpsOf,
  isJoined,
  newMaze,
  PLACES,
  renewEvents,
  rosterOf,
  stateOf,
} from './way.ts';

addPromotion(
  {
    id: 15_801,
    activityType: GODDESS_MAZE,
    moduleId: Module.godMaze,
    activityName: '女神迷宫',
    desc: '派出女神，逐层探索迷宫',
    icon: 'btn_fun_158',
    sortId: 1,
    startDay: 10,
    duration: 14,
  },
  {
    activityDiamonds: [
      [30, '1014:30,88:50'],
      [98, '1014:60,1006:20'],
      [198, '1014:100,3353:5'],
      [328, '3354:5,88:200'],
      [648, '3310:1,1014:200'],
    ].map(([diamondNumber, reward], i) => ({
      id: 1_580_101 + i,
      diamondNumber: Number(diamondNumber),
      reward: String(reward),
    })),
  },
);
addRules(GODDESS_MAZE, rechargeTiers);
addToken(MazeCoin.points, 1, ({ activityType }) => activityType === GODDESS_MAZE);

const circleRows = rowsById('godnessMazeCircle');
const [card] = rowsOf('godnessMazeCard');
const shopRows = rowsById('shop');

// ---- the ranking ----

function ranksOf(player: Player): GodMazeRankInfo[] {
  return everyone(player)
    .map((person) => {
      const { id, name, head, headFrame, guild, power } = person;
      const other = playerOf(player.world, id);
      // A person without a player object gets a value estimated from his power: 50,000 gives 180 ×
      // log10(100) = 360. At 500 or below the result is zero or negative, and the filter drops
      // him, as it does a player who has explored nothing.
      const rankValue = other ? countOf(other, MazeCoin.explored) : Math.round(180 * Math.log10(power / 500));
      return { id, name, head, headFrame, guild: guild?.name ?? '', rankValue };
    })
    .filter(({ rankValue }) => rankValue > 0)
    .sort((a, b) => b.rankValue - a.rankValue);
}

/** In the last days of the activity the places require more points. */
const RANK_DAYS = 3;
/**
 * Days 1 to 3 take the prize rows of day 1, day 4 and later those of day 2.
 */
const rankDayOf = (day: number): number => (day > RANK_DAYS ? 2 : 1);

function payRank(player: Player, day: number): void {
  const prizes = rowsOf('godnessMazeRank')
    .filter((row) => row.day === rankDayOf(day))
    .map((row) => ({ ...row, score: `${row.order}` }));
  const holders = ranksOf(player).map((rank) => ({ ...rank, value: rank.rankValue }));
  for (const { prize, place, holder } of winnersOf(prizes, holders)) {
    // Each player sets his own timer for this, so a call mails only his own prize. Without the
    // check, the other winners would get theirs again from every timer.
    if (playerOf(player.world, holder.id) !== player) continue;
    postMail(player, {
      title: '女神迷宫排行奖励',
      message: `活动已结束，你在女神迷宫中获得了第${place}名。`,
      rewards: prize.reward,
    });
  }
}
/**
 * Prepares the activity for the player, once it has begun. When it ends, he gets the rewards for his place and for a
 * maze that he has just finished.
 */
function begin(player: Player): void {
  const [run] = runsOf(player, GODDESS_MAZE);
  if (!run) return;
  const { plan } = run;
  renewEvents(player);
  // The timers are set inside the part's factory so that this happens once, although entering and
  // each new day both come through here. The empty object only marks that it is done.
  player.part('godMaze begun', () => {
    const { end } = timesOf(plan);
    clock.at(end, () => payRank(player, plan.duration));
    mailLeftovers(player, {
      title: plan.activityName,
      end,
      take: () => redeemTokens(player, [passMaze(player)]),
    });
    return {};
  });
}

// ---- messages ----

/**
 * Leads a player who has beaten the last enemy of his maze into the next one, and returns his reward. A talent that he
 * could still have chosen would have ended with the maze.
 */
function passMaze(player: Player): string {
  const state = stateOf(player);
  if (followers(state.now.eventId).length) return '';
  // Guests who joined don't come along, because the new maze starts with an empty joined list.
  // Their places become 0 and the player's own goddesses keep theirs: [6000003, 6100007] becomes
  // [6000003, 0].
  const team = state.team.map((id) => (isJoined(id) ? 0 : id));
  Object.assign(state, newMaze(player, state.passed + FLOORS.length), { team });
  // The new maze has emptied the talents, so the card's talent has to be put back.
  if (state.privilege.length) state.talents.set(card!.talentId, 1);
  send(player);
  return constant(MazeCommon.breakthrough);
}

/**
 * Sends the whole state, with maps and sets turned into arrays. The talents follow separately,
 * with type 0 for the full list, whereas addTalent sends a single change with type 1.
 */
function send(player: Player): void {
  const state = stateOf(player);
  const [run] = runsOf(player, GODDESS_MAZE);
  player.send(11000, {
    info: {
      nowEvent: state.now,
      eventInfo: [...state.events.values()],
      godInfo: hpsOf(player),
      godall: rosterOf(player),
      equips: state.equips,
      privilege: state.privilege,
      revivalCount: state.revivals,
      rankDay: rankDayOf(run?.day ?? 1),
      exploreValue: countOf(player, MazeCoin.explored),
      explorePoints: countOf(player, MazeCoin.points),
      bloodValue: countOf(player, MazeCoin.blood),
      revivalValue: countOf(player, MazeCoin.revival),
      circles: [...state.circles].map(([id, level]) => ({ id, level })),
      reminders: [...state.reminders],
      team: state.team,
      passed: state.passed,
    },
  });
  const talentInfo = [...state.talents].map(([talentId, level]) => ({ talentId, level }));
  player.send(11028, { talentInfo, type: 0 });
}

export const entered: ServerModule['entered'] = (player) => {
  begin(player);
  send(player);
};
export const hears: ServerModule['hears'] = {
  /** Heals all goddesses at midnight, so that a player without any left isn't stuck for the rest of the activity. */
  newDay(player) {
    begin(player);
    const state = stateOf(player);
    // A goddess without an entry counts as unhurt, so the fallen stand again too. Wounds of
    // enemies, talents and the position stay.
    state.hp = new Map();
    state.revivals = 0;
    send(player);
  },
  goddessAdded: (player) => player.send(11037, { godall: rosterOf(player), godInfo: null }),
};
export const offers: ServerModule['offers'] = (player) => {
  const { id, price, talentId } = card!;
  // The array is captured by reference, and a new maze doesn't replace it, so isOpen also sees a
  // purchase made after the offers were built.
  const { privilege } = stateOf(player);
  return [
    {
      type: price,
      param: id,
      order: price,
      title: '女神迷宫特权',
      isOpen: () => runsOf(player, GODDESS_MAZE).some((run) => run.isPlayed) && !privilege.includes(id),
      give() {
        privilege.push(id);
        player.send(11030, { privilege });
        addTalent(player, talentId);
      },
    },
  ];
};

export const answers: ServerModule['answers'] = {
  c_11020(player, id) {
    const { circles } = stateOf(player);
    const row = circleRows.get(id);
    const level = circles.get(id) ?? 0;
    // Spending comes last, so an unknown circle or one at its highest level costs nothing.
    if (!row || level >= row.maxLevel || !spend(player, row.cost)) return;
    circles.set(id, level + 1);
    player.send(11027, { circles: [...circles].map(([circle, now]) => ({ id: circle, level: now })) });
  },
  c_11022(player) {
    const rewards = grant(player, passMaze(player));
    // The client announces the points by itself, because their number has changed.
    player.send(1126, { rewards: rewards.filter(({ id }) => id !== MazeCoin.points) });
  },
  c_11024: (player) => player.send(11025, { ranks: ranksOf(player).map((rankInfo) => ({ rankInfo })) }),
  c_11026(player, shopId, on) {
    const { reminders } = stateOf(player);
    if (!shopRows.has(shopId)) return;
    if (on) reminders.add(shopId);
    else reminders.delete(shopId);
    player.send(11034, { reminders: [...reminders] });
  },
  c_11051(player, team) {
    const state = stateOf(player);
    const known = new Set(rosterOf(player).map(({ id }) => id));
    state.team = Array.from({ length: PLACES }, (_, i) => {
      const id = team[i] ?? 0;
      // An unknown id or a repeat becomes 0 and the others stay in place: if 6000003 and 6000005
      // are known, [6000003, 6000003, 6000005] becomes [6000003, 0, 6000005]. A short list is
      // filled up with 0.
      return known.has(id) && team.indexOf(id) === i ? id : 0;
    });
    player.send(11038, { team: state.team });
  },
};
