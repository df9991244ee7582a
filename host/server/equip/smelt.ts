/*
 * Turns equipment that the player has no use for into coins and stones. Both smelting messages
 * choose from uselessOf, which leaves out what beats the worn normal set and what keptForClones
 * reserves; smelt then empties the cells and pays. The chosen qualities are only stored and sent
 * back on entry.
 */
import type { EquipBoxInfo } from '#protocol/equip';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { rowsById } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import { grant } from '../bag.ts';
import { equipsOf, giveEquip } from './equip.ts';
import { clonesOf, wearCapOf } from '../role.ts';

const rows = rowsById('equip');
const BEST_QUALITY = 4;
const RED = 6;
const [COINS, STONES] = [2, 1003];

/** The late-game player has more to smelt than the slots hold, beside the pieces for his two clones. */
const stateOf = (player: Player) =>
  player.part('smelt', (isLateGame): { qualities: number[] | null } => {
    const old = [...rows.values()].filter(
      ({ lv, quality, pos }) => lv === 20 && quality > 1 && quality <= BEST_QUALITY && pos <= 5,
    );
    const purple = old.filter(({ quality }) => quality === BEST_QUALITY);
    // Each purple piece comes three times, once within old and twice more. giveEquip doesn't look
    // at the size of the bag, so all of them get in.
    if (isLateGame) for (const { id } of [...old, ...purple, ...purple]) giveEquip(player, id);
    return { qualities: null };
  });

/** What the clones would put on, one after the other: for each part the best piece that is left. */
function keptForClones(player: Player): Set<EquipBoxInfo> {
  // Equal scores are ordered by index, so that the same bag gives the same choice each time.
  const best = [...equipsOf(player).bag.values()].sort((a, b) => b.score - a.score || a.index - b.index);
  const kept = new Set<EquipBoxInfo>();
  for (const [type, clone] of [...clonesOf(player)].sort(([a], [b]) => a - b)) {
    const cap = wearCapOf(player, type, clone);
    const served = new Set<number>();
    for (const piece of best) {
      const { pos, quality, lv = 0 } = rows.get(piece.equipId)!;
      const isBetter = quality < RED && lv <= cap && piece.score > (clone.worn.get(pos)?.score ?? 0);
      // A clone gets one piece per part, and a piece goes to one clone. With scores 90 and 80 for
      // the same part and two clones wearing nothing there, the first keeps 90 and the second 80.
      if (!isBetter || kept.has(piece) || served.has(pos)) continue;
      kept.add(piece);
      served.add(pos);
    }
  }
  return kept;
}

function uselessOf(player: Player): EquipBoxInfo[] {
  const { bag, worn } = equipsOf(player);
  const kept = keptForClones(player);
  return [...bag.values()].filter((piece) => {
    const { quality, pos } = rows.get(piece.equipId)!;
    // A piece that only equals the worn one is useless too. The kept pieces are the bag's own
    // objects, so has finds them by identity.
    return quality <= BEST_QUALITY && piece.score <= (worn[0].get(pos)?.score ?? 0) && !kept.has(piece);
  });
}

/** The answer comes first, so that the slots can show their pieces burn. */
function smelt(player: Player, pieces: readonly EquipBoxInfo[]): void {
  if (!pieces.length) return;
  player.send(1177, { count: pieces.length });
  for (const { index } of pieces) equipsOf(player).bag.delete(index);
  player.send(1102, { equips: pieces.map((piece) => ({ ...piece, equipId: 0 })) });
  // Qualities 4, 4 and 2 make a worth of 10, which pays 1000 coins and 10 stones.
  const worth = pieces.reduce((sum, { equipId }) => sum + rows.get(equipId)!.quality, 0);
  grant(player, `${COINS}:${100 * worth},${STONES}:${worth}`);
  countTask(player, 'smelt', pieces.length);
}

export const entered: ServerModule['entered'] = (player) => {
  const { qualities } = stateOf(player);
  // An empty list still counts as set; only null means that nothing was chosen.
  player.send(1188, { isSet: Number(!!qualities), qualities: qualities ?? [] });
};

export const answers: ServerModule['answers'] = {
  c_1133: (player) => smelt(player, uselessOf(player)),
  // Indexes of pieces that aren't useless are ignored, and one named twice counts once.
  c_1176: (player, indexes) =>
    smelt(
      player,
      uselessOf(player).filter(({ index }) => indexes.includes(index)),
    ),
  c_1179(player, qualities) {
    stateOf(player).qualities = qualities;
  },
};
