/*
 * Derives a player's peerage from his merits each time it is needed, so the level itself is never
 * stored as the truth. The state only remembers the level last sent, the highest one sent and the
 * time of the last daily deduction. A change of merits leads through `currencyChanged` to `send`,
 * and to new attributes if the level moved.
 */
import { type ChopRow, MERITS, peerageAt } from '#module/nobility/tables';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { clock } from '../world/clock.ts';
import { attributesIn, pairsIn } from '../world/formulas.ts';
import { rowsOf } from '../world/tables.ts';
import { attributeSources, moneyOf, pay, Reason, sendAttributes } from './player.ts';
import { rankValues } from './rank/rank.ts';

const rows = rowsOf('chop');
const RANK_TYPE = 7;

export const peerageOf = (player: Player): ChopRow => peerageAt(rows, moneyOf(player, MERITS))!;
const stateOf = (player: Player) =>
  player.part('nobility', () => ({ sentLevel: 0, highest: 0, lastReduceTime: 0 }));

attributeSources.push((player) => attributesIn(pairsIn(peerageOf(player).prop)));
rankValues[RANK_TYPE] = (player) => peerageOf(player).level;

function send(player: Player, id: 2301 | 2302): void {
  const state = stateOf(player);
  const { level } = peerageOf(player);
  state.sentLevel = level;
  state.highest = Math.max(state.highest, level);
  player.send(id, {
    peerage: level,
    merits: moneyOf(player, MERITS),
    historyMaxPeerage: state.highest,
    lastReduceTime: state.lastReduceTime,
  });
}

export const entered = (player: Player): void => send(player, 2301);

export const hears: ServerModule['hears'] = {
  currencyChanged(player, id) {
    if (id !== MERITS) return;
    // Read before `send`, which overwrites it; otherwise the comparison below could never find a
    // difference.
    const { sentLevel } = stateOf(player);
    send(player, 2302);
    if (stateOf(player).sentLevel !== sentLevel) sendAttributes(player);
  },
  newDay(player) {
    const { income } = peerageOf(player);
    if (!income) return;
    // Set before paying, so that an update caused by the payment already carries the new time.
    stateOf(player).lastReduceTime = clock.now;
    pay(player, MERITS, -income, Reason.use);
  },
};

export const answers: ServerModule['answers'] = { c_2303: entered };
