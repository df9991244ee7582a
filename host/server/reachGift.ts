import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { rowsById } from '../world/tables.ts';
import { grant, spend } from './bag.ts';
import { goddessesOf } from './goddess.ts';
import { wornRunesOf } from './rune.ts';
import { stageOf } from './stage.ts';

const gifts = rowsById('reachGift');

/** How far a player is, by what a gift measures. */
const measures = new Map<number, (player: Player) => number>([
  [1, stageOf],
  [2, (player) => wornRunesOf(player).reduce((sum, { runeLv }) => sum + runeLv, 0)],
  [6, (player) => [...goddessesOf(player).values()].reduce((sum, { info }) => sum + (info?.power ?? 0), 0)],
]);

const claimedOf = (player: Player): number[] => player.part('reachGift', () => []);

function send(player: Player): void {
  const progress = [...measures].map(([type, measure]) => ({ type, value: measure(player) }));
  player.send(10_102, { progress, claimed: claimedOf(player) });
}

export const answers: ServerModule['answers'] = {
  c_10100: send,
  c_10101(player, id) {
    const [gift, claimed] = [gifts.get(id), claimedOf(player)];
    const isMet = gift && !claimed.includes(id) && (measures.get(gift.type)?.(player) ?? 0) >= gift.param;
    if (isMet && spend(player, gift.cost)) {
      claimed.push(id);
      grant(player, gift.reward);
    }
    send(player);
  },
};
