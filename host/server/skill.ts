import { costs, type KVData } from '#core/items/costs';
import type { PropInfo } from '#protocol/player';
import { SCROLL, tables } from '../content/skill.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { spend, stock } from './bag.ts';
import { totalLevelOf } from './login.ts';
import { attributeSources, sendAttributes } from './player.ts';

const { skill = [], passiveskill = [], skilltree = [], common = [] } = tables!;
const JOB_LEVEL = 80;
const FIRST_SCROLLS = 60;
/** What everybody can from the beginning. */
const FIRST_SKILLS = [1000, 1001, 1002];

interface State {
  /** Levels by skill. */
  levels: Map<number, number>;
  job: number;
}
const stateOf = (player: Player): State =>
  player.part('skill', (late) => {
    stock(player, { key: SCROLL, value: FIRST_SCROLLS });
    return { levels: new Map(FIRST_SKILLS.map((id) => [id, late ? 4 : 1])), job: late ? 1 : 0 };
  });

const infosOf = ({ levels }: State) => [...levels].map(([skillId, level]) => ({ skillId, level }));
/** The job that gives a skill, 0 for all; nothing for what the hero can't learn. */
const jobOf = (id: number): number | undefined => {
  const row = skilltree.find(({ skillId }) => skillId.split(',').includes(String(id)));
  return row && (row.skillType ?? 0);
};

/** What a job adds at its first stage; nobody gets further here. */
attributeSources.push((player) => {
  const { job } = stateOf(player);
  const row = job && skilltree.find(({ skillType, zslevel }) => skillType === job && !zslevel);
  const props = costs<KVData<string, number>>(row ? row.prop : '');
  return Object.fromEntries(props.map(({ key, value }) => [key.toLowerCase(), value])) as Partial<PropInfo>;
});

export const entered: ServerModule['entered'] = (player) => {
  const state = stateOf(player);
  player.send(1701, { skills: infosOf(state), job: state.job });
};

export const answers: ServerModule['answers'] = {
  c_1702(player, skillId) {
    const state = stateOf(player);
    const job = jobOf(skillId);
    if (job === undefined || (job && job !== state.job)) return;
    const level = (state.levels.get(skillId) ?? 0) + 1;
    const rows: readonly { skillId: number; skillLevel: number; level?: number; cost?: unknown }[] = job
      ? passiveskill
      : skill;
    const next = rows.find((row) => row.skillId === skillId && row.skillLevel === level);
    if (!next || totalLevelOf(player) < (next.level ?? 0) || !spend(player, next.cost as never)) return;
    state.levels.set(skillId, level);
    player.send(1703, { skills: [{ skillId, level }] });
  },

  c_1710(player, job) {
    const state = stateOf(player);
    if ((job !== 1 && job !== 2) || job === state.job || totalLevelOf(player) < JOB_LEVEL) return;
    if (state.job && !spend(player, common[0]!.value)) return;
    state.job = job;
    player.send(1711, { job });
    sendAttributes(player);
  },

  c_1728(player) {
    player.send(1729, { skills: infosOf(stateOf(player)).filter(({ skillId }) => jobOf(skillId)) });
  },
};
