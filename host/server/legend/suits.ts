/*
 * Lets a player activate the parts of suits by wearing good enough pieces, and turns the number of
 * active parts into attributes and a look. The active parts are kept per player; the attribute
 * source and the look owner read them whenever they are asked, so activation only has to add a
 * part and resend the attributes.
 */
import { Module } from '#core/jumps/modules';
import { tables } from '../../content/legend.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { sumProps } from '../../world/props.ts';
import { rowsById } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import { equipsOf } from '../equip/equip.ts';
import { LookKind, lookOwners } from '../look.ts';
import { attributeSources, sendAttributes } from '../player.ts';

const ORANGE = 5;
const PARTS = [1, 2, 3, 4, 5, 6, 7, 8];

/** The active parts of each suit. The late-game player has the first one whole, and can complete the second. */
const suitsOf = (player: Player) =>
  player.part('suits', (isLateGame) => {
    // Matched by position in the table, not by suit id; suits past the second start empty.
    const begun = isLateGame ? [PARTS, [2, 5, 7, 8]] : [];
    return new Map(tables.equipcoordinates.map(({ id }, at) => [id, new Set(begun[at])]));
  });

lookOwners[LookKind.suit] = (player, _part, id) => suitsOf(player).get(id)?.size === PARTS.length;

attributeSources.push((player) =>
  sumProps(
    tables.equipcoordinates.flatMap(({ id, prop, prop1, prop2 }) => {
      // The steps add up: 5 active parts give prop and prop1, 8 give all three.
      const { size } = suitsOf(player).get(id)!;
      return [
        [prop, Number(size >= 3)],
        [prop1, Number(size >= 5)],
        [prop2, Number(size >= 8)],
      ] as const;
    }),
  ),
);

export const entered: ServerModule['entered'] = (player) => {
  player.send(9525, { suits: [...suitsOf(player)].map(([id, parts]) => ({ id, parts: [...parts] })) });
};

export const answers: ServerModule['answers'] = {
  c_9524(player, suitId, pos) {
    const suit = tables.equipcoordinates.find(({ id }) => id === suitId);
    const active = suitsOf(player).get(suitId);
    if (!suit || !active || active.has(pos)) return;
    // Looks at the same slot in both worn sets, so an orange or a red piece will do. An empty slot
    // adds nothing.
    const worn = equipsOf(player).worn.flatMap(
      (set) => rowsById('equip').get(set.get(pos)?.equipId ?? 0) ?? [],
    );
    if (!worn.some(({ quality, lv = 0 }) => quality >= ORANGE && lv >= suit.lv)) return;
    // The piece is not used up, and the part stays active when it is taken off.
    active.add(pos);
    player.send(9526, { suitId, pos });
    sendAttributes(player);
    countTask(player, Module.orangeSuits);
  },
};
