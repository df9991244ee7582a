import { equipSmelt } from '../../content/forge.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { sumProps } from '../../world/props.ts';
import { soulLevelOf } from './forge.ts';
import { powerParts, sendAttributes } from '../player.ts';

/** The attribute that was chosen at each active node, from 1 on. The late-game player stands before his first choice. */
const chosenOf = (player: Player) =>
  player.part('soulNodes', (isLateGame): number[] => (isLateGame ? [1, 1, 1, 1] : []));
const choicesAt = (at: number): string[] => equipSmelt[at]!.prop.split(',');

powerParts.equipPower.attributes.push((player) =>
  sumProps(chosenOf(player).map((index, at) => [choicesAt(at)[index - 1], 1])),
);

function send(player: Player): void {
  player.send(9511, { nodes: chosenOf(player).map((index, at) => ({ id: equipSmelt[at]!.id, index })) });
}

export const entered: ServerModule['entered'] = send;

export const answers: ServerModule['answers'] = {
  c_9510(player, id, index) {
    const chosen = chosenOf(player);
    const next = equipSmelt[chosen.length];
    if (next?.id !== id || soulLevelOf(player) < next.level || !choicesAt(chosen.length)[index - 1]) return;
    chosen.push(index);
    send(player);
    sendAttributes(player);
  },
  c_9512(player) {
    chosenOf(player).length = 0;
    send(player);
    sendAttributes(player);
  },
};
