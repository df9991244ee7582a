/*
 * Answers the client's requests about bounties: a player takes a card from his board, fights its
 * boss in a shared scene, and may call others to help him there. A handler checks the request
 * against the hunter's state before it spends anything, then changes the state, and sends the
 * board or the earnings last so that the client shows the result. A bounty ends with its fight or
 * with the timer set here, whichever comes first, and both ways lead through endBounty.
 */
import { Module } from '#core/jumps/modules';
import { BountyItem, CHALLENGE_PRICES, challengePrice } from '#module/bounty/ids';
import { Play } from '#core/play/playTypes';
import { call, callOf, endCall, sendCalls } from './calls.ts';
import { callRobots, endBounty, huntOf, LASTS, makeRoom, openHunt } from './fight.ts';
import {
  bossOf,
  difficultyFor,
  drawBoard,
  helpsOf,
  hunterOf,
  mayBuy,
  raise,
  refreshCostOf,
  sendBoard,
  sendEarnings,
  startWeeks,
  todayOf,
} from './hunters.ts';
import { BOUNTY_CALL, Refusal } from '../../content/bounty.ts';
import type { Player } from '../../Player.ts';
import { enterScene, scenesOfPlays } from '../../scene/livePlays.ts';
import type { SharedScene } from '../../scene/SharedScene.ts';
import type { ServerModule } from '../../Server.ts';
import { clock } from '../../world/clock.ts';
import { personOf, playerOf } from '../../world/people.ts';
import { constant } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import { countOf, grant, spend } from '../bag.ts';
import { Channel, postChat, refuse } from '../chat.ts';
import { roleOf } from '../login.ts';
import { rankValues } from '../rank/rank.ts';
import { hasClaimed } from '../unlock.ts';

/** Players with fewer challenges start the day with this many. */
const DAILY = 3;

// Ranks players by the same weekBounty that the weekly settlement sets back to 0. The index has to
// equal RANK_TYPE in hunters.ts.
rankValues[11] = (player) => hunterOf(player).weekBounty;

/**
 * The scene is named after the owner's id, so the owner and his helpers meet in the same fight.
 */
const sceneOfBounty = (player: Player, bossId: number, limitTime: number): SharedScene =>
  openHunt({ world: player.world, ownerId: roleOf(player).id, bossId, limitTime, first: player });

/** Takes a card's bounty, which ends by itself. */
function take(player: Player, bossId: number): SharedScene {
  const hunter = hunterOf(player);
  const limitTime = clock.now + LASTS;
  // The state is set before the scene opens, so that the board sent afterwards already shows the
  // running bounty.
  Object.assign(hunter, { bossId, limitTime });
  clock.at(limitTime, () => {
    // endBounty sets limitTime to 0, and the next bounty gets a later one. Without this check, the
    // timer of a boss beaten after two minutes would end whatever bounty runs eight minutes later.
    if (hunter.limitTime !== limitTime) return;
    endBounty(player, false);
    endCall(player.world, roleOf(player).id);
  });
  return sceneOfBounty(player, bossId, limitTime);
}
// A running bounty keeps its boss and its end, so entering again doesn't prolong it.
scenesOfPlays[Play.bountyBoss] = (player) => {
  const { bossId, limitTime, board } = hunterOf(player);
  return bossId ? sceneOfBounty(player, bossId, limitTime) : take(player, board[0]!.bossId);
};

function sendAll(player: Player): void {
  sendBoard(player);
  sendEarnings(player);
  sendCalls(player);
}
export const entered: ServerModule['entered'] = (player) => {
  startWeeks(player.world);
  sendAll(player);
};
export const hears: ServerModule['hears'] = {
  newDay(player) {
    // Tops up instead of adding: with one challenge left the player gets two, with five he gets
    // none and keeps the five.
    const lacks = DAILY - countOf(player, BountyItem.challenge);
    if (lacks > 0) grant(player, `${BountyItem.challenge}:${lacks}`);
    sendAll(player);
  },
  currencyChanged(player, id) {
    // The earnings contain the number of bounty points in the bag, which changes outside the
    // bounty handlers too.
    if (id === BountyItem.bounty) sendEarnings(player);
  },
};

export const answers: ServerModule['answers'] = {
  c_7900: sendBoard,
  c_7902(player, bossId) {
    const hunter = hunterOf(player);
    // State 0 is an open card; endBounty sets another one when the bounty is over.
    const isOpen = hunter.board.some((card) => card.bossId === bossId && !card.state);
    if (!isOpen) refuse(player, Refusal.done);
    if (!isOpen || hunter.bossId || !hasClaimed(player, Module.bounty)) return sendBoard(player);
    // Spending comes after the other checks, since it takes the challenge at once.
    if (!spend(player, `${BountyItem.challenge}:1`)) return sendBoard(player);
    enterScene(player, take(player, bossId));
    sendBoard(player);
  },
  c_7904(player) {
    const { bossId, limitTime } = hunterOf(player);
    if (bossId) enterScene(player, sceneOfBounty(player, bossId, limitTime));
    else sendBoard(player);
  },
  c_7906(player, inGuild) {
    const { bossId } = hunterOf(player);
    const { id, name } = personOf(player);
    // A call needs a running fight that helpers can enter, not just a bounty that was taken.
    const scene = huntOf(player.world, id);
    if (!bossId || !scene) return;
    const difficulty = difficultyFor(player)!;
    // The level shown is the caller's own difficulty. The creation time is part of the call's
    // identity: a helper has to send it back together with the player's id.
    const help = { playerId: id, playerName: name, createTime: clock.now, bossId, bossLevel: difficulty.id };
    hunterOf(player).invite++;
    call(player.world, help);
    callRobots(player, scene);
    sendEarnings(player);
    if (!inGuild || !roleOf(player).guild) return;
    // The id and the creation time go along because callOf finds the call by these two.
    const replaces = [name, bossOf(bossId)!.name, difficulty.name, id, help.createTime].map(String);
    postChat(player.world, {
      channel: Channel.guild,
      from: personOf(player),
      noticeId: BOUNTY_CALL,
      replaces,
    });
  },
  c_7908(player, playerId, createTime) {
    const { world } = player;
    const help = callOf(world, playerId, createTime);
    const caller = help && playerOf(world, playerId);
    // A caller who isn't a player is looked up among the robots. He has no scene yet, so the hunt
    // opens with him as a fighter when the helper comes.
    const owner = caller ? undefined : world.robots.find(({ id }) => id === playerId);
    // A player's call is worthless once his fight is over, while a robot's call needs no running
    // scene.
    if (!help || (caller && !huntOf(world, playerId))) {
      refuse(player, Refusal.gone);
      return sendCalls(player);
    }
    if (!helpsOf(player)) return refuse(player, Refusal.noHelps);
    // This check has to be the last one: makeRoom may send a robot away, which would be for
    // nothing if the helper were refused afterwards.
    if (!makeRoom(world, playerId)) return refuse(player, Refusal.full);
    const { bossId } = help;
    const limitTime = clock.now + LASTS;
    enterScene(player, openHunt({ world, ownerId: playerId, bossId, limitTime, first: player, owner }));
    // The owner is a robot, so a single helper answers the call.
    if (owner) endCall(world, playerId);
  },
  c_7914(player) {
    const hunter = hunterOf(player);
    const cost = refreshCostOf(player);
    // A running bounty blocks the refresh, because endBounty notes the outcome on the card with
    // the current boss, and a new board might lack it. A free refresh has the cost 0 and skips
    // spend.
    if (!hunter.bossId && (!cost || spend(player, `1:${cost}`))) {
      // Only free refreshes are counted, as paid ones have no limit here.
      if (!cost) todayOf(player).refreshes++;
      hunter.board = drawBoard(hunter.highestDps);
    }
    sendBoard(player);
  },
  c_7916(player) {
    raise(player);
    sendBoard(player);
  },
  c_7919(player) {
    const today = todayOf(player);
    // The price depends on how many were bought today, so it is read before the count goes up.
    const price = challengePrice(constant(CHALLENGE_PRICES), today.bought);
    if (mayBuy(player) && spend(player, `1:${price}`)) {
      today.bought++;
      grant(player, `${BountyItem.challenge}:1`);
      // This task count is what the earnings report as bbuy, so it has to be raised before they
      // are sent.
      countTask(player, 'bountyBought');
      sendEarnings(player);
    }
    sendBoard(player);
  },
};
