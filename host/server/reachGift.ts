/*
 * Offers each gift once, for its cost, when the player's progress reaches the gift's goal.
 * Progress is never stored: it is measured afresh from other features for each message and each
 * check. The player's part keeps just the claimed ids and the goal count last sent, which decides
 * whether a task event needs a new message.
 */
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { rowsById } from '../world/tables.ts';
import { award, spend } from './bag.ts';
import { goddessesOf } from './goddess.ts';
import { Reason } from './player.ts';
import { wornRunesOf } from './rune.ts';
import { stageOf } from './stage/stage.ts';

const gifts = rowsById('reachGift');

/** The player's progress, by the `type` of gifts. */
const measures: Record<number, (player: Player) => number> = {
  1: stageOf,
  // Levels add up over the runes: two worn runes of levels 3 and 5 make 8.
  2: (player) => wornRunesOf(player).reduce((sum, { runeLv }) => sum + runeLv, 0),
  6: (player) => [...goddessesOf(player).values()].reduce((sum, { info }) => sum + (info?.power ?? 0), 0),
};
/**
 * Object.entries turns the keys into strings, so they become numbers again to match the `type` of
 * the gift rows.
 */
const progressOf = (player: Player): Map<number, number> =>
  new Map(Object.entries(measures).map(([type, measure]) => [Number(type), measure(player)]));

/** The gifts whose goals the player has reached. */
function metBy(player: Player): number[] {
  const progress = progressOf(player);
  // A type without a measure counts as 0.
  return [...gifts.values()].flatMap(({ id, type, param }) => ((progress.get(type) ?? 0) >= param ? id : []));
}

/** `sentCount` is the number of reached goals in the last message; another number makes a new message necessary. */
const stateOf = (player: Player) =>
  player.part('reachGift', () => ({ claimed: [] as number[], sentCount: 0 }));

function send(player: Player): void {
  const progress = [...progressOf(player)].map(([type, value]) => ({ type, value }));
  stateOf(player).sentCount = metBy(player).length;
  player.send(10_102, { progress, claimed: stateOf(player).claimed });
}

export const entered: ServerModule['entered'] = send;
export const hears: ServerModule['hears'] = {
  task(player) {
    // Progress that reaches no further goal sends nothing.
    if (metBy(player).length !== stateOf(player).sentCount) send(player);
  },
};

export const answers: ServerModule['answers'] = {
  c_10100: send,
  c_10101(player, id) {
    const [gift, { claimed }] = [gifts.get(id), stateOf(player)];
    if (!gift || !metBy(player).includes(id) || claimed.includes(id)) return send(player);
    if (spend(player, gift.cost, 1, Reason.gift)) {
      // The id is noted only after the payment, so a player who can't pay may try again.
      claimed.push(id);
      award(player, gift.reward);
    }
    send(player);
  },
};
