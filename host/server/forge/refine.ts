import { Module } from '#core/jumps/modules';
import type { RefineValueInfo } from '#protocol/forge';
import { MAGIC_DUST, STAGE_CRYSTAL, tables } from '../../content/forgeRefine.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { attributesIn, pairsIn } from '../../world/formulas.ts';
import { countTask } from '../../world/tasks.ts';
import { spend, stock } from '../bag.ts';
import { powerParts, sendAttributes } from '../player.ts';

const Show = { nothing: 0, burst: 1, kept: 2 } as const;
/** The smallest and largest change of an attribute by one roll, as a share of its first cap. */
const ROLL = { least: -0.04, most: 0.09 };

/** Both lists have the order of the caps. */
interface Part {
  readonly pos: number;
  stage: number;
  addition: RefineValueInfo[];
  randAddition: RefineValueInfo[];
}

const rowOf = (pos: number) => tables.equipRefine[pos - 1]!;
const capsOf = (pos: number, stage: number): RefineValueInfo[] =>
  pairsIn(rowOf(pos).highestProp, { REFINE_LEVEL: stage }).map(({ key, value }) => ({
    key: String(key),
    value,
  }));

/** The late-game player has a part that waits for its next stage. */
const partsOf = (player: Player) =>
  player.part('refine', (isLateGame) => {
    stock(player, `${MAGIC_DUST}:200,${STAGE_CRYSTAL}:10`);
    return tables.equipRefine.map(({ id: pos }): Part => {
      const stage = isLateGame ? 1 : 0;
      const share = (at: number) => (pos === 2 ? 1 : 0.55 + 0.15 * at) * Number(isLateGame);
      const addition = capsOf(pos, stage).map(({ key, value }, at) => ({
        key,
        value: Math.round(value * share(at)),
      }));
      return { pos, stage, addition, randAddition: [] };
    });
  });

const isFull = ({ pos, stage, addition }: Part): boolean =>
  capsOf(pos, stage).every(({ value }, at) => addition[at]!.value >= value);

powerParts.equipPower.attributes.push((player) =>
  attributesIn(partsOf(player).flatMap(({ addition }) => addition)),
);

export const entered: ServerModule['entered'] = (player) => {
  player.send(9501, { kind: Show.nothing, refines: partsOf(player) });
};

export const answers: ServerModule['answers'] = {
  c_9502(player, pos, times) {
    const part = partsOf(player)[pos - 1];
    if (!part || ![1, 10].includes(times) || part.randAddition.length || isFull(part)) return;
    if (!spend(player, pairsIn(rowOf(pos).cost, { REFINE_LEVEL: part.stage }), times)) return;
    part.randAddition = capsOf(pos, 0).map(({ key, value }, at) => {
      let share = 0;
      for (let i = 0; i < times; i++) share += ROLL.least + Math.random() * (ROLL.most - ROLL.least);
      return { key, value: Math.max(Math.round(value * share), -part.addition[at]!.value) };
    });
    player.send(9501, { kind: Show.burst, refines: [part] });
    countTask(player, Module.refine, times);
  },

  c_9504(player, pos, keep) {
    const part = partsOf(player)[pos - 1];
    if (!part?.randAddition.length) return;
    const rolled = part.randAddition.splice(0);
    if (keep) {
      part.addition = capsOf(pos, part.stage).map(({ key, value }, at) => ({
        key,
        value: Math.min(value, part.addition[at]!.value + rolled[at]!.value),
      }));
    }
    player.send(9501, { kind: keep ? Show.kept : Show.nothing, refines: [part] });
    sendAttributes(player);
  },

  c_9506(player, pos) {
    const part = partsOf(player)[pos - 1];
    if (!part || !isFull(part) || !spend(player, pairsIn(rowOf(pos).cost1, { REFINE_LEVEL: part.stage + 1 })))
      return;
    part.stage++;
    player.send(9501, { kind: Show.burst, refines: [part] });
  },
};
