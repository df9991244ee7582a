/*
 * Burns surplus equipment from the player's bag for coins and stones. Both smelting requests draw
 * on uselessOf, so a list of indexes from the client can narrow the choice but never widen it, and
 * both end in smelt, which empties the slots and pays. The quality setting is kept per player and
 * reported on entry.
 */
import type { EquipBoxInfo } from '#protocol/equip';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { rowsById } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import { grant } from './bag.ts';
import { equipsOf, giveEquip } from './equip.ts';

const rows = rowsById('equip');
const BEST_QUALITY = 4;
const [COINS, STONES] = [2, 1003];

/** The late player has more to smelt than the slots hold. */
const stateOf = (player: Player) =>
  player.part('smelt', (late): { qualities: number[] | null } => {
    const old = [...rows.values()].filter(
      ({ lv, quality, pos }) => lv === 20 && quality > 1 && quality <= BEST_QUALITY && pos <= 5,
    );
    if (late) for (const { id } of old) giveEquip(player, id);
    return { qualities: null };
  });

/**
 * A piece must not beat the score of the one worn at its position in the first set. An empty
 * position counts as 0.
 */
function uselessOf(player: Player): EquipBoxInfo[] {
  const { bag, worn } = equipsOf(player);
  return [...bag.values()].filter(({ equipId, score }) => {
    const { quality, pos } = rows.get(equipId)!;
    return quality <= BEST_QUALITY && score <= (worn[0].get(pos)?.score ?? 0);
  });
}

/** The answer comes first, so that the slots can show their pieces burn. */
function smelt(player: Player, pieces: readonly EquipBoxInfo[]): void {
  if (!pieces.length) return;
  player.send(1177, { count: pieces.length });
  for (const { index } of pieces) equipsOf(player).bag.delete(index);
  // Only the copies get equipId 0; the originals keep theirs, which the sum below needs.
  player.send(1102, { equips: pieces.map((piece) => ({ ...piece, equipId: 0 })) });
  // Qualities 2 and 3 add up to 5, which pays 500 coins and 5 stones.
  const worth = pieces.reduce((sum, { equipId }) => sum + rows.get(equipId)!.quality, 0);
  grant(player, `${COINS}:${100 * worth},${STONES}:${worth}`);
  countTask(player, 'smelt', pieces.length);
}

export const entered: ServerModule['entered'] = (player) => {
  const { qualities } = stateOf(player);
  player.send(1188, { isSet: Number(!!qualities), qualities: qualities ?? [] });
};

export const answers: ServerModule['answers'] = {
  c_1133: (player) => smelt(player, uselessOf(player)),
  c_1176: (player, indexes) =>
    smelt(
      player,
      uselessOf(player).filter(({ index }) => indexes.includes(index)),
    ),
  c_1179(player, qualities) {
    stateOf(player).qualities = qualities;
  },
};
