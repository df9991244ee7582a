import { WHOLE } from '#core/tables/rates';
import { Module } from '#core/jumps/modules';
import type { FormationRow, FormationSkillRow } from '#module/formation/tables';
import { CHAIN_STONE, FORMATION_STONE, tables } from '../content/formation.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { attributesIn, pairsIn } from '../world/formulas.ts';
import { rowsById } from '../world/tables.ts';
import { countTask } from '../world/tasks.ts';
import { spend, stock } from './bag.ts';
import { attributeSources, passiveAt, passiveSources, sendAttributes } from './player.ts';
import { hasClaimed } from './unlock.ts';

const { formationSkill, formationChain } = tables;
const skills = rowsById('skill');
const [chain, ...formations] = tables.formation as [FormationRow, ...FormationRow[]];

/** The late-game player has one formation at its top, two to raise and three to activate. */
const stateOf = (player: Player) =>
  player.part('formation', (isLateGame) => {
    stock(player, `${CHAIN_STONE}:200,${FORMATION_STONE}:200`);
    const stages = new Map<number, number>(
      isLateGame
        ? [
            [2, 20],
            [3, 9],
            [4, 4],
          ]
        : [],
    );
    return { stages, chainLevel: isLateGame ? 6 : 0, equipedId: isLateGame ? 3 : 0 };
  });

/** The level that a skill has at a stage of its formation; 0 before the first one. */
const skillLevelAt = ({ skillLevel }: FormationSkillRow, stage: number): number =>
  skillLevel.findLast(({ value }) => value <= stage)?.key ?? 0;

function propsOf({ id, prop }: FormationRow, stage: number) {
  const props = pairsIn(prop, { FORMATION_LEVEL: stage }).map((pair) => ({ ...pair }));
  for (const { skillLevel, propUp } of formationSkill.filter(({ formationId }) => formationId === id)) {
    const boost = propUp?.[skillLevel.findLastIndex(({ value }) => value <= stage)];
    for (const pair of props)
      if (pair.key === boost?.key) pair.value += Math.ceil((pair.value * boost.value) / WHOLE);
  }
  return props;
}

attributeSources.push((player) => {
  const { stages, chainLevel } = stateOf(player);
  const ofFormations = formations.flatMap((row) => propsOf(row, stages.get(row.id) ?? 0));
  return attributesIn([...ofFormations, ...pairsIn(chain.prop, { CHAIN_LEVEL: chainLevel })]);
});

// Two skills only work while their formation is in battle. The others are passive ones, or raise the formation's
// attributes.
passiveSources.push((player) => {
  const { stages, equipedId } = stateOf(player);
  return formationSkill.map((row) => {
    const level = skillLevelAt(row, stages.get(row.formationId) ?? 0);
    const inBattle = row.formationId === equipedId ? skills.get(row.skill * 100 + level) : undefined;
    return inBattle ?? passiveAt(row.skill, level);
  });
});

export const entered: ServerModule['entered'] = (player) => {
  const { stages, chainLevel, equipedId } = stateOf(player);
  player.send(9301, { chainLevel, equipedId, matrixes: [...stages].map(([id, stage]) => ({ id, stage })) });
};

export const answers: ServerModule['answers'] = {
  c_9302(player) {
    const state = stateOf(player);
    const total = [...state.stages.values()].reduce((sum, stage) => sum + stage, 0);
    const limit = formationChain.findLast(({ totalStage }) => totalStage <= total)?.limit ?? 0;
    const next = state.chainLevel + 1;
    if (
      !hasClaimed(player, Module.formation) ||
      next > limit ||
      !spend(player, pairsIn(chain.cost, { CHAIN_LEVEL: next }))
    )
      return;
    state.chainLevel = next;
    player.send(9303, { chainLevel: next });
    sendAttributes(player);
  },
  c_9304(player, operation, id) {
    const { stages } = stateOf(player);
    const row = formations.find((one) => one.id === id);
    const stage = (stages.get(id) ?? 0) + 1;
    if (
      !row ||
      !hasClaimed(player, Module.formation) ||
      !!operation !== stages.has(id) ||
      stage > row.formationLevelUp
    )
      return;
    if (!spend(player, pairsIn(row.cost, { FORMATION_LEVEL: stage }))) return;
    stages.set(id, stage);
    player.send(9305, { type: operation, matrix: { id, stage } });
    sendAttributes(player);
    countTask(player, Module.formation);
  },
  c_9306(player, operation, id) {
    const state = stateOf(player);
    if (state.stages.has(id)) state.equipedId = operation ? id : 0;
    player.send(9307, { equipedId: state.equipedId });
    sendAttributes(player);
  },
};
