import { Module } from '#core/jumps/modules';
import { WHOLE } from '#core/tables/rates';
import { BLESSING_GEM, tables } from '../../content/forgeBlessing.ts';
import type { PlayerEquipInfo } from '#protocol/equip';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { attributesIn, pairsIn } from '../../world/formulas.ts';
import { rowsById } from '../../world/tables.ts';
import { countTask } from '../../world/tasks.ts';
import { spend, stock } from '../bag.ts';
import { equipsOf, partMarks, sendWorn } from '../equip/equip.ts';
import { attributeSources, powerParts, sendAttributes } from '../player.ts';
import { wornByClones } from '../role.ts';

const PARTS = [1, 2, 3, 4, 5, 6, 7, 8];

const stateOf = (player: Player) =>
  player.part('blessing', (isLateGame) => {
    stock(player, `${BLESSING_GEM}:60`);
    return { level: isLateGame ? 3 : 0, engraved: new Set(isLateGame ? PARTS.slice(0, 5) : []) };
  });

/** Part 0 is the level itself. */
const rowOf = (part: number, level: number) =>
  tables.equipBlessing.find((row) => row.equipPart === part && row.level === level);

partMarks.push((player, pos) => {
  const { level, engraved } = stateOf(player);
  return { blessLv: level, isBless: Number(engraved.has(pos)) };
});

/** What the blessing adds to these pieces. */
function bonusFor(player: Player, worn: readonly PlayerEquipInfo[]) {
  const { addEquipProp = 0 } = rowOf(0, stateOf(player).level)!;
  return worn
    .flatMap(({ equipId }) => pairsIn(rowsById('equip').get(equipId)?.prop))
    .map(({ key, value }) => ({ key, value: (value * addEquipProp) / WHOLE }));
}
powerParts.equipPower.attributes.push((player) => {
  const { level, engraved } = stateOf(player);
  const props = [0, ...PARTS].map((pos) => rowOf(pos, !pos || engraved.has(pos) ? level : level - 1)?.prop);
  const bonus = bonusFor(
    player,
    equipsOf(player).worn.flatMap((set) => [...set.values()]),
  );
  return attributesIn([...props.flatMap((prop) => pairsIn(prop)), ...bonus]);
});
powerParts.equipPower.passives.push((player) => {
  const { skillLv } = rowOf(0, stateOf(player).level)!;
  return [tables.passiveskill.find(({ skillLevel }) => skillLevel === skillLv)];
});
attributeSources.push((player) => attributesIn(bonusFor(player, wornByClones(player))));

function send(player: Player): void {
  player.send(9515, { level: stateOf(player).level });
}
function changed(player: Player): void {
  sendWorn(player, 0);
  sendWorn(player, 1);
  send(player);
  sendAttributes(player);
}

export const entered: ServerModule['entered'] = send;

export const answers: ServerModule['answers'] = {
  c_9514(player, pos) {
    const { level, engraved } = stateOf(player);
    if (!PARTS.includes(pos) || engraved.has(pos) || !spend(player, rowOf(pos, level)!.cost)) return;
    engraved.add(pos);
    changed(player);
    countTask(player, Module.blessing);
  },
  c_1129(player) {
    const state = stateOf(player);
    const next = rowOf(0, state.level + 1);
    if (!next || state.engraved.size < PARTS.length || !spend(player, next.cost)) return;
    state.level++;
    state.engraved.clear();
    changed(player);
  },
};
