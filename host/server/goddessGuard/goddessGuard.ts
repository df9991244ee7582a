import { LimitType } from '#core/mainScreen/limitTypes';
import { Play } from '#core/play/playTypes';
import { GUARD_CLOSED } from '../../content/goddessGuard.ts';
import { Guard } from './Guard.ts';
import type { Player } from '../../Player.ts';
import { sceneOf, scenesOfPlays } from '../../scene/livePlays.ts';
import type { ServerModule } from '../../Server.ts';
import { personOf } from '../../world/people.ts';
import { rowsById } from '../../world/tables.ts';
import type { World } from '../../world/World.ts';
import { grant } from '../bag.ts';
import { refuse } from '../chat.ts';
import { isOpenFor, limitOf, nextStartOf, personalLimits } from '../limitPlay.ts';

const TYPE = LimitType.goddessGuard;
const goals = rowsById('goddessReward');

interface Visit {
  /** The run that the player joined last. */
  guard?: Guard;
  /** The end of the opening in which the player joined that run. */
  openingEnd: number;
}
const visitOf = (player: Player): Visit => player.part('goddessGuard', () => ({ openingEnd: 0 }));
/** The run that was begun last. */
const latestOf = (world: World): { guard?: Guard } => world.part('goddessGuard', () => ({}));

/** The player's own run until it is over, then one that he can join, or a new one. */
function guardFor(player: Player): Guard {
  const visit = visitOf(player);
  if (visit.guard && !visit.guard.isOver) return visit.guard;
  const latest = latestOf(player.world);
  if (!latest.guard?.canBeJoined) latest.guard = new Guard(player);
  visit.openingEnd = limitOf(player.world, TYPE)?.time ?? 0;
  return (visit.guard = latest.guard);
}
scenesOfPlays[Play.goddessGuard] = (player) => guardFor(player).scene;

/** The run that the player is in. */
function guardOf(player: Player): Guard | undefined {
  const { guard } = visitOf(player);
  return guard && guard.scene === sceneOf(player) ? guard : undefined;
}

/**
 * Each player has one run in an opening. The play stays open for him until that run is over, even if the opening ends
 * before, so that he can come back. Then it is closed for him, but not for others.
 */
personalLimits[TYPE] = (player, info) => {
  const { guard, openingEnd } = visitOf(player);
  if (guard && !guard.isOver && !info.status) return { ...info, status: 1, time: guard.scene.endTime };
  return guard?.isOver && info.time === openingEnd
    ? { ...info, status: 0, time: nextStartOf(player.world, TYPE) }
    : info;
};

export const answers: ServerModule['answers'] = {
  c_4800(player) {
    if (!isOpenFor(player, TYPE)) return refuse(player, GUARD_CLOSED);
    if (guardOf(player)) return;
    guardFor(player).enter(player);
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
