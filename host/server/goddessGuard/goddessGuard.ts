import { Module } from '#core/jumps/modules';
import { LimitType } from '#core/mainScreen/limitTypes';
import { Play } from '#core/play/playTypes';
import { GUARD_CLOSED } from '../../content/goddessGuard.ts';
import { Guard } from './Guard.ts';
import type { Player } from '../../Player.ts';
import { sceneOf, scenesOfPlays } from '../../scene/livePlays.ts';
import type { ServerModule } from '../../Server.ts';
import { personOf } from '../../world/people.ts';
import { rowsById } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import type { World } from '../../world/World.ts';
import { grant } from '../bag.ts';
import { refuse } from '../chat.ts';
import { isRunning, limitOf, limitTimes, limitWatchers, nextStartOf, tellChanges } from '../limitPlay.ts';

const TYPE = LimitType.goddessGuard;
const goals = rowsById('goddessReward');

interface State {
  guard?: Guard;
  /** The regular end of the opening in which the guard began. */
  opening: number;
}
const stateOf = (world: World): State => world.part('goddessGuard', () => ({ opening: 0 }));

/** The present run, or a new one if there is none. */
function guardFor(player: Player): Guard {
  const { world } = player;
  const state = stateOf(world);
  if (state.guard && !state.guard.isOver) return state.guard;
  state.opening = limitOf(world, TYPE)?.time ?? 0;
  return (state.guard = new Guard(player));
}
scenesOfPlays[Play.goddessGuard] = (player) => guardFor(player).scene;

/** The run that the player is in. */
function guardOf(player: Player): Guard | undefined {
  const { guard } = stateOf(player.world);
  return guard && guard.scene === sceneOf(player) ? guard : undefined;
}

/** Each opening has one run. With its end the play is over, and invites nobody any more. */
limitTimes[TYPE] = (world, turn) => {
  const { guard, opening } = stateOf(world);
  return turn && turn.time === opening && guard?.isOver
    ? { ...turn, status: 0, time: nextStartOf(world, TYPE) }
    : turn;
};
// A run whose players have all left isn't paid yet.
limitWatchers.push((world, { type, status }) => {
  if (type === TYPE && !status) stateOf(world).guard?.settle();
});

export const answers: ServerModule['answers'] = {
  c_4800(player) {
    tellChanges(player.world);
    if (!isRunning(player.world, TYPE)) return refuse(player, GUARD_CLOSED);
    if (guardOf(player)) return;
    guardFor(player).enter(player);
    countTask(player, Module.goddessGuard);
  },
  c_4803(player, id) {
    const goal = goals.get(id);
    const own = guardOf(player)?.standingOf(personOf(player));
    if (!goal || !own || own.claimed.includes(id) || own.score < goal.score) return;
    own.claimed.push(id);
    grant(player, goal.reward);
    player.send(4804, { id });
  },
  c_4823: (player, id) => guardOf(player)?.bless(player, id),
};
