import { mailLeftAtEnd, redeemTokensAtEnd } from './leftRewards.ts';
import { allPlans } from './plans.ts';
import { beginHall, begunRuns, endedOn, type Run, runsOf, sendAll, sendRuns } from './Run.ts';
import { ACTIVITY_OVER } from '../../content/activity.ts';
import type { Player } from '../../Player.ts';
import type { Payment, ServerModule } from '../../Server.ts';
import { clock } from '../../world/clock.ts';
import { allPlayers } from '../../world/World.ts';
import { refuse } from '../chat.ts';
import { sendTime } from '../clock.ts';

/** Passes an event to activities and sends those whose content it has changed. */
function tellRuns(player: Player, runs: readonly Run[], hear: (run: Run) => void): void {
  const changed = runs.filter((run) => {
    const before = run.content;
    hear(run);
    return run.isOn && run.content !== before;
  });
  sendRuns(player, changed);
}
/**
 * The running activities with a rule for this event. Comparing the content of all would be slow, since tasks come with
 * every hit.
 */
const playedRuns = (player: Player, news: 'paid' | 'spent' | 'task', time = clock.now): Run[] =>
  runsOf(player, undefined, time).filter((run) => run.rules[news] && run.isPlayedAt(time));

/** Ends an activity on the player's server before its time. */
export function endActivity(player: Player, id: number): void {
  endedOn(player).add(id);
  for (const one of player.world.enteredPlayers)
    runsOf(one)
      .find(({ plan }) => plan.id === id)
      ?.send();
}

function beginDay(player: Player): void {
  sendAll(player);
  for (const run of runsOf(player)) {
    mailLeftAtEnd(run);
    redeemTokensAtEnd(run);
  }
}

export const entered: ServerModule['entered'] = (player) => {
  // The client reads the dates of promotions in the server's zone, so it has to know the clock first.
  sendTime(player);
  beginDay(player);
};

/** Includes ended activities: a payment for them may arrive late. */
export const offers: ServerModule['offers'] = (player) =>
  begunRuns(player).flatMap((run) =>
    (run.rules.offers?.(run) ?? []).map((offer) => ({
      ...offer,
      give(payment: Payment) {
        offer.give(payment);
        mailLeftAtEnd(run);
        run.send();
      },
    })),
  );

export const hears: ServerModule['hears'] = {
  newDay: beginDay,
  paid(player, payment) {
    tellRuns(player, playedRuns(player, 'paid', payment.orderedAt), (run) => {
      run.rules.paid!(run, payment);
      mailLeftAtEnd(run);
    });
  },
  diamondsSpent: (player, count) =>
    tellRuns(player, playedRuns(player, 'spent'), (run) => run.rules.spent!(run, count)),
  task: (player, deed, times) =>
    tellRuns(player, playedRuns(player, 'task'), (run) => run.rules.task!(run, deed, times)),
};

function operate(player: Player, activityId: number, subId: number, op: number, kind = 0): void {
  const run = runsOf(player).find(({ plan }) => plan.id === activityId);
  if (run && !run.isClosed) run.rules.operate?.(run, subId, op, kind);
  run?.send();
  if (!run || run.isClosed) refuse(player, ACTIVITY_OVER);
}

export const answers: ServerModule['answers'] = {
  c_5805: operate,
  c_4202: operate,
  c_4200: (player, ids) =>
    sendRuns(
      player,
      runsOf(player).filter(({ plan }) => ids.includes(plan.id)),
    ),
};

/** The halls with the keys of their panels. */
const panels = () =>
  allPlans().map(({ moduleId, activityType, promotion }) => ({
    moduleId,
    key: promotion?.record.uiType ?? activityType,
  }));

/**
 * `test/activity?end=101` ends one, `test/activity?hall=713` begins all of a hall. `test/activity` lists all panels.
 */
export const services: ServerModule['services'] = {
  'test/activity': ({ query }) => {
    const hall = Number(query.get('hall'));
    if (hall) {
      const worlds = new Set(allPlayers().map(({ world }) => world));
      return { begun: Math.max(0, ...[...worlds].map((world) => beginHall(world, hall))) };
    }
    const id = Number(query.get('end'));
    if (!id) return { panels: panels() };
    for (const player of allPlayers()) endActivity(player, id);
    return { ended: id };
  },
};
