/*
 * Runs the dungeon of married couples, where a player pays a ticket and kills monsters that come
 * back until the time is up. Tickets are filled up once a day and can be bought. A fight counts
 * kills and turns them into rewards and a rating when it ends or the player leaves. The best
 * rating is kept for good and decides what a later sweep pays, while purchases and challenges are
 * counted by day.
 */
import { Module } from '#core/jumps/modules';
import type { BonusData } from '#protocol/item';
import { costs } from '#core/items/costs';
import { Play } from '#core/play/playTypes';
import { CoupleConst, CoupleReward, TICKET, UNRATED } from '#module/coupleDungeon/tables';
import { COUPLE_MONSTERS } from '../content/coupleDungeon.ts';
import type { Player } from '../Player.ts';
import { enterScene, isFighting, sceneOf, scenesOfPlays } from '../scene/livePlays.ts';
import { monsterOf } from '../scene/opponents.ts';
import { showOnceBack } from '../scene/reportPlays.ts';
import { SharedScene } from '../scene/SharedScene.ts';
import type { ServerModule } from '../Server.ts';
import { SECOND } from '../world/clock.ts';
import { constant, constantNumber, rowsOf } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import { bonusOf, countOf, grant, spend } from './bag.ts';
import { totalLevelOf } from './login.ts';
import { marriageOf } from './marriage/marriage.ts';
import { enterPlay, home } from './player.ts';

const rewards = rowsOf('marriagerlReward');
const perKill = rewards.find(({ type }) => type === CoupleReward.kill)!.reward;
const ratings = rewards.filter(({ type }) => type === CoupleReward.rating);

const LASTS = 60 * SECOND;
const PACK = 10;
const REBIRTH = 1.5 * SECOND;
const STRENGTH = { hp: 0.04, att: 0.03 };
const entry = [{ key: TICKET, value: 1 }];

const stateOf = (player: Player) =>
  player.part('coupleDungeon', (isLateGame) => ({ challenged: isLateGame, highRating: isLateGame ? 4 : 0 }));
const todayOf = (player: Player) =>
  player.daily('coupleDungeon', () => ({ buyCount: 0, todayChallenged: 0, hasTickets: false }));

function send(player: Player): void {
  const { challenged, highRating } = stateOf(player);
  const { buyCount, todayChallenged } = todayOf(player);
  player.send(8540, { buyCount, todayChallenged, challenged: Number(challenged), highRating });
}
const isMarried = (player: Player): boolean => !!marriageOf(player).holdWedding;

/** Fills up the couple's tickets each day. Unused ones aren't added. */
function provide(player: Player): void {
  const today = todayOf(player);
  // Entering, a new day and a change of partner all lead here, and the flag keeps the filling to
  // once a day. With a limit of 3 and 1 ticket left, 2 are granted. An unmarried player leaves the
  // flag unset, so a wedding later that day still brings tickets.
  if (isMarried(player) && !today.hasTickets) {
    today.hasTickets = true;
    const missing = constantNumber(CoupleConst.tickets) - countOf(player, TICKET);
    if (missing > 0) grant(player, [{ key: TICKET, value: missing }]);
  }
  send(player);
}

// ---- the fight ----

/** The rewards and the rating for a number of kills. */
function resultOf(kills: number): { kills: BonusData[]; ratings: BonusData[]; rating: number } {
  // Takes the first row that the kills reach, so the table must list the highest needs first. With
  // needs of 100, 50 and 0, 60 kills give the second row.
  const reached = ratings.find(({ needs = 0 }) => needs <= kills);
  return {
    kills: kills ? bonusOf(costs(perKill), kills) : [],
    ratings: bonusOf(costs(reached?.reward)),
    rating: reached?.level ?? UNRATED,
  };
}

function newFight(player: Player): SharedScene {
  let count = 0;
  let isPaid = false;
  const level = totalLevelOf(player);
  /** Pays the fight once, also if the player leaves early. */
  const settle = () => {
    // Both leaving and the end of the fight call this, so the second call has to find the fight
    // paid and return nothing.
    if (isPaid) return undefined;
    isPaid = true;
    const state = stateOf(player);
    const { highRating } = state;
    const result = resultOf(count);
    // A lower number is the better rating: 4 followed by 2 becomes 2. A stored 0 means no rating
    // yet and is replaced by UNRATED, since 0 would otherwise win the comparison. A fight without
    // kills leaves the rating alone.
    if (count) state.highRating = Math.min(highRating || UNRATED, result.rating);
    state.challenged = true;
    todayOf(player).todayChallenged++;
    grant(player, [...result.kills, ...result.ratings]);
    countTask(player, Module.coupleDungeon);
    send(player);
    // The highRating sent with the result is the one from before this fight.
    return { ...result, highRating };
  };
  return new SharedScene({
    playType: Play.coupleDungeon,
    timeLimit: LASTS,
    endsWhen: ['fallen'],
    monsters: Array.from({ length: PACK }, (_, i) => ({
      monster: monsterOf(COUPLE_MONSTERS[i % COUPLE_MONSTERS.length]!, level, STRENGTH),
      temper: 'chases',
      rebirth: REBIRTH,
    })),
    entered: (scene) => player.send(8542, { endTime: scene.endTime }),
    died(_scene, { entry: monster }) {
      if (monster) player.send(8543, { count: ++count });
    },
    left() {
      // While connected, leaving early pays for the kills so far. If the fight has already been
      // paid, the list to show is empty.
      if (player.connection) {
        const result = settle();
        return showOnceBack(player, [...(result?.kills ?? []), ...(result?.ratings ?? [])]);
      }
      // After a lost connection the player gets his ticket back.
      if (!isPaid) grant(player, entry);
      // Once the ticket is returned, the fight must not pay as well if it ends later.
      isPaid = true;
    },
    ended() {
      const result = settle();
      if (result) player.send(8544, result);
    },
  });
}
scenesOfPlays[Play.coupleDungeon] = newFight;

const leave = (player: Player): void => {
  if (sceneOf(player)?.description.playType === Play.coupleDungeon) enterPlay(player, home.playOf(player));
};
function fight(player: Player): boolean {
  // The ticket is spent last, so a player who is already fighting or isn't married keeps it.
  const enters = !isFighting(player, Play.coupleDungeon) && isMarried(player) && spend(player, entry);
  if (enters) enterScene(player, newFight(player));
  return enters;
}

/** Sweeps the dungeon once with the best rating so far. The player must have fought there today. */
function sweepOnce(player: Player): BonusData[] {
  const best = ratings.find(({ level }) => level === stateOf(player).highRating);
  if (!best || !isMarried(player) || !todayOf(player).todayChallenged || !spend(player, entry)) return [];
  todayOf(player).todayChallenged++;
  countTask(player, Module.coupleDungeon);
  // Pays for the kills that the rating needs at least, not for those of the best fight: a rating
  // that needs 50 pays for 50, even if the player once had 70.
  const { kills, ratings: gains } = resultOf(best.needs ?? 0);
  return grant(player, [...kills, ...gains]);
}
/** Uses up all tickets, for the sweep of all trials. */
export function sweepCouple(player: Player): BonusData[] {
  const all: BonusData[] = [];
  // Each round spends a ticket, and the loop stops at the first sweep that brings nothing, such as
  // when no ticket is left.
  for (let gains = sweepOnce(player); gains.length; gains = sweepOnce(player)) all.push(...gains);
  if (all.length) send(player);
  return bonusOf(all);
}

// ---- messages ----

export const entered: ServerModule['entered'] = provide;
export const hears: ServerModule['hears'] = { newDay: provide, partnerChanged: provide };

export const answers: ServerModule['answers'] = {
  c_8537(player) {
    const today = todayOf(player);
    const isLeft = today.buyCount < constantNumber(CoupleConst.buys);
    if (isMarried(player) && isLeft && spend(player, constant(CoupleConst.price))) {
      today.buyCount++;
      grant(player, entry);
    }
    send(player);
  },
  c_8539: send,
  c_8541: (player) => void fight(player),
  c_8545: leave,
  c_8546(player, again) {
    // Does nothing during a running fight. Otherwise the player goes home, unless he asked for
    // another fight and could start it.
    if (!isFighting(player, Play.coupleDungeon) && !(again && fight(player))) leave(player);
  },
  c_8554(player) {
    const gains = sweepOnce(player);
    if (gains.length) {
      player.send(8547, { rewards: gains });
      player.send(2205, { rewards: null });
    }
    send(player);
  },
};
