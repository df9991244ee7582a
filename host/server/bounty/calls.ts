/*
 * Keeps a world's list of calls for help, from players as well as invented ones from robots. The
 * list and its timer come into being when callsOf is first used in a world. New calls enter
 * through add, which keeps the list short and free of duplicates, and each change after the start
 * is sent to all entered players.
 */
import type { BountyHelp } from '#protocol/bounty';
import type { Player } from '../../Player.ts';
import { roleOf } from '../login.ts';
import { clock, MINUTE } from '../../world/clock.ts';
import { rowsOf } from '../../world/tables.ts';
import type { World } from '../../world/World.ts';
import { difficulties } from './hunters.ts';

const bosses = rowsOf('bountyBoss');
/** How often a robot calls for help, and how many calls are kept. */
const EVERY = 3 * MINUTE;
const KEPT = 12;
const FIRST = 3;

interface Calls {
  /** The newest first. */
  list: BountyHelp[];
  /**
   * Counts the invented calls and picks the robot, boss and level of the next one.
   */
  turn: number;
}
const callsOf = (world: World): Calls =>
  world.part('bountyCalls', () => {
    const calls: Calls = { list: [], turn: 0 };
    // The oldest is added first, since add puts each call in front: they are three, two and one
    // minutes old. The list is passed on directly because callsOf can't return it before this
    // function has ended.
    for (let ago = FIRST; ago > 0; ago--) addInvented(world, calls, clock.now - ago * MINUTE);
    clock.every(EVERY, () => {
      addInvented(world, calls, clock.now);
      tellCalls(world);
    });
    return calls;
  });

function addInvented({ locals }: World, calls: Calls, createTime: number): void {
  // The steps 5 and 7 spread the picks without chance. With 12 locals, turn 3 takes the one at
  // index 15 % 12 = 3. Levels start at 1, hence the added one.
  const turn = ++calls.turn;
  const { id: playerId, name: playerName } = locals[(turn * 5) % locals.length]!;
  const { bossId } = bosses[(turn * 7) % bosses.length]!;
  const bossLevel = (turn % difficulties.length) + 1;
  add(calls, { playerId, playerName, createTime, bossId, bossLevel });
}
/** A player has one call at a time. */
function add(calls: Calls, call: BountyHelp): void {
  const others = calls.list.filter(({ playerId }) => playerId !== call.playerId);
  // A new call replaces the person's older one and moves to the front; beyond twelve, the oldest
  // drop out.
  calls.list = [call, ...others].slice(0, KEPT);
}

export const sendCalls = (player: Player): void => {
  // A player doesn't see his own call, as he can't help himself.
  const helps = callsOf(player.world).list.filter(({ playerId }) => playerId !== roleOf(player).id);
  player.send(7909, { helps });
};
function tellCalls(world: World): void {
  for (const player of world.enteredPlayers) sendCalls(player);
}

export function call(world: World, help: BountyHelp): void {
  add(callsOf(world), help);
  tellCalls(world);
}
export const callOf = (world: World, playerId: number, createTime: number): BountyHelp | undefined =>
  callsOf(world).list.find((one) => one.playerId === playerId && one.createTime === createTime);
export function endCall(world: World, ownerId: number): void {
  const calls = callsOf(world);
  const left = calls.list.filter(({ playerId }) => playerId !== ownerId);
  // A bounty's end may come here without any call having been made, and then nobody needs a new
  // list.
  if (left.length === calls.list.length) return;
  calls.list = left;
  tellCalls(world);
}
