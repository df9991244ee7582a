import { Module } from '#core/jumps/modules';
import { LimitType } from '#core/mainScreen/limitTypes';
import { Play } from '#core/play/playTypes';
import { GuardRefusal } from '../../content/goddessGuard.ts';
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
import { isRunning, limitWatchers } from '../limitPlay.ts';

const TYPE = LimitType.goddessGuard;
const goals = rowsById('goddessReward');

interface State {
  guard?: Guard;
  /** The run that each player has joined in this opening, by player id. */
  readonly runs: Map<number, Guard>;
}
const stateOf = (world: World): State => world.part('goddessGuard', () => ({ runs: new Map() }));

/** The present run, or a new one if there is none. */
function guardFor(player: Player): Guard {
  const state = stateOf(player.world);
  if (state.guard && !state.guard.isOver) return state.guard;
  // The old run's time may have run out after all players had left, so that nobody was paid yet.
  state.guard?.settle();
  return (state.guard = new Guard(player));
}
scenesOfPlays[Play.goddessGuard] = (player) => guardFor(player).scene;

/** The run that the player is in. */
function guardOf(player: Player): Guard | undefined {
  const { guard } = stateOf(player.world);
  return guard && guard.scene === sceneOf(player) ? guard : undefined;
}

limitWatchers.push((world, { type, status }) => {
  if (type !== TYPE || status) return;
  const { guard, runs } = stateOf(world);
  guard?.settle();
  runs.clear();
});

export const answers: ServerModule['answers'] = {
  c_4800(player) {
    if (!isRunning(player.world, TYPE)) return refuse(player, GuardRefusal.closed);
    if (guardOf(player)) return;
    const { runs } = stateOf(player.world);
    const { id } = personOf(player);
    // Each opening pays a player once.
    if (runs.get(id)?.isOver) return refuse(player, GuardRefusal.done);
    const guard = guardFor(player);
    runs.set(id, guard);
    guard.enter(player);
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
