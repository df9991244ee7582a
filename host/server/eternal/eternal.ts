/*
 * Opens the battlefield to players and answers their requests to enter, see the rankings and claim
 * goals. One Battlefield per world is kept in the world's `eternal` part, created when first
 * needed and replaced once it is over. Its callback for leaving starts a waiting time in the
 * player's own part, which the request to enter checks. The end of the limited event settles the
 * run.
 */
import { Module } from '#core/jumps/modules';
import { LimitType } from '#core/mainScreen/limitTypes';
import { Play } from '#core/play/playTypes';
import { EternalRefusal } from '../../content/eternal.ts';
import { Battlefield, battlefieldOf } from './Battlefield.ts';
import type { Player } from '../../Player.ts';
import { scenesOfPlays } from '../../scene/livePlays.ts';
import type { ServerModule } from '../../Server.ts';
import { clock, MINUTE, SECOND } from '../../world/clock.ts';
import { personOf } from '../../world/people.ts';
import { rowsById } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import type { World } from '../../world/World.ts';
import { grant } from '../bag.ts';
import { refuse } from '../chat.ts';
import { isRunning, limitOf, limitWatchers } from '../limitPlay.ts';

const TYPE = LimitType.eternal;
const REENTRY = 30 * SECOND;
const goals = rowsById('eternalGoal');

const stateOf = (world: World): { battle?: Battlefield } => world.part('eternal', () => ({}));
/**
 * `until` is the time from which the player may enter again; 0 means no wait.
 */
const waitOf = (player: Player) => player.part('eternal', () => ({ until: 0 }));

function battleFor(player: Player): Battlefield {
  const { world } = player;
  const state = stateOf(world);
  if (state.battle && !state.battle.isOver) return state.battle;
  // A run lasts as long as the event still has to go. Entering by request needs a running event,
  // so the 30 minutes serve the way through `scenesOfPlays`.
  const lasts = isRunning(world, TYPE) ? limitOf(world, TYPE)!.time - clock.now : 30 * MINUTE;
  return (state.battle = new Battlefield(player, lasts, (one) => {
    waitOf(one).until = clock.now + REENTRY;
  }));
}
scenesOfPlays[Play.eternalBattle] = (player) => battleFor(player).sceneFor(player);

limitWatchers.push((world, { type, status }) => {
  // settle ignores a second call, so it doesn't matter if the scenes' own time limit came first.
  if (type === TYPE && !status) stateOf(world).battle?.settle();
});

export const answers: ServerModule['answers'] = {
  c_6101(player) {
    const wait = waitOf(player).until - clock.now;
    if (!isRunning(player.world, TYPE)) return refuse(player, EternalRefusal.closed);
    // Rounded up, so 200 milliseconds are shown as 1 second and not as 0.
    if (wait > 0) return refuse(player, EternalRefusal.cooling, Math.ceil(wait / SECOND));
    if (battlefieldOf(player)) return;
    battleFor(player).enter(player);
    countTask(player, Module.eternalBattle);
  },
  c_6106: (player) => player.send(6107, { ranks: battlefieldOf(player)?.ranks() ?? null }),
  c_6110(player, rank) {
    const goal = goals.get(rank);
    // Goals can be claimed only from inside the battlefield. Those still open at the end are paid
    // by settle.
    const own = battlefieldOf(player)?.standingOf(personOf(player));
    if (!goal || !own || own.claimed.includes(rank)) return;
    if (own.score < goal.point) return refuse(player, EternalRefusal.tooEarly, goal.point);
    // settle filters by this same list, so a goal recorded here isn't paid again at the end.
    own.claimed.push(rank);
    grant(player, goal.reward);
    player.send(6117, { rank });
  },
};
