/*
 * Keeps each player's skill levels and job, and feeds them into his attributes, power and fights.
 * The functions pushed into the lists of the player module read the state when they are called, so
 * a change here must be followed by sendAttributes to reach the client. Requests raise a skill by
 * one level or choose a job; they check everything first, pay next and change the state last.
 */
import { Module } from '#core/jumps/modules';
import { costs, type KVData } from '#core/items/costs';
import type { SkillRow } from '#common/tips/skill/skillFacts';
import type { PropInfo } from '#protocol/player';
import { LEVEL_TOO_LOW, SCROLL, tables } from '../content/skill.ts';
import type { Player } from '../Player.ts';
import type { ServerModule } from '../Server.ts';
import { countTask, finishedDeeds } from '../world/tasks.ts';
import { spend, stock } from './bag.ts';
import { refuse } from './chat.ts';
import { roleOf, totalLevelOf } from './login.ts';
import { attributeSources, passiveSources, powerParts, sendAttributes } from './player.ts';

const { skill = [], passiveskill = [], skilltree = [], common = [] } = tables!;
const FIRST_SCROLLS = 60;
/** The skills that every hero has from the beginning. */
const FIRST_SKILLS = [1000, 1002];
const LESSON = 1001;

interface State {
  /** Levels by skill. */
  levels: Map<number, number>;
  /**
   * Is 0 before the choice and 1 or 2 after it; the same numbers stand in skillType of the skill
   * tree.
   */
  job: number;
}
const stateOf = (player: Player): State =>
  player.part('skill', (isLateGame) => {
    stock(player, { key: SCROLL, value: FIRST_SCROLLS });
    // A new player starts without the lesson skill, which teach can give him later.
    const known = player.profile === 'new' ? FIRST_SKILLS : [...FIRST_SKILLS, LESSON];
    return { levels: new Map(known.map((id) => [id, isLateGame ? 4 : 1])), job: isLateGame ? 1 : 0 };
  });

export const skillLevelOf = (player: Player, id: number): number => stateOf(player).levels.get(id) ?? 0;
/** The player's job; 0 until he has chosen one. */
export const jobOfPlayer = (player: Player): number => stateOf(player).job;

/** Gives the player level 1 of a skill for free. */
export function teach(player: Player, skillId: number): void {
  const { levels } = stateOf(player);
  // A skill that is already known keeps its level; without this, teaching it again would throw it
  // back to 1.
  if (levels.has(skillId)) return;
  levels.set(skillId, 1);
  player.send(1703, { skills: [{ skillId, level: 1 }] });
  sendAttributes(player);
}

const infosOf = ({ levels }: State) => [...levels].map(([skillId, level]) => ({ skillId, level }));
/** The job of each skill that the hero can learn; 0 for base skills. */
const jobs = new Map(
  skilltree.flatMap(({ skillId, skillType = 0 }) =>
    skillId.split(',').map((id) => [Number(id), skillType] as const),
  ),
);
/**
 * Joins skill and level into one key, so level 2 of skill 1001 is found under 1001_2.
 */
const byLevel = (rows: readonly SkillRow[]): Map<string, SkillRow> =>
  new Map(rows.map((row) => [`${row.skillId}_${row.skillLevel}`, row]));
const [ofAll, ofJobs] = [byLevel(skill), byLevel(passiveskill)];
/**
 * Skills with a job are looked up in passiveskill. Base skills, and those that are not in the
 * tree, are looked up in skill. A level beyond the last row gives undefined, which callers take as
 * the top.
 */
const rowOf = (id: number, level: number): SkillRow | undefined =>
  (jobs.get(id) ? ofJobs : ofAll).get(`${id}_${level}`);

// The bonus attributes of the job, for the job stages that the hero has reached.
attributeSources.push((player) => {
  const [{ job }, { reinStage }] = [stateOf(player), roleOf(player)];
  // The stages add up: at reinStage 2 the rows of the job with zslevel 0, 1 and 2 all count.
  const rows = skilltree.filter(({ skillType, zslevel = 0 }) => skillType === job && zslevel <= reinStage);
  const sums: Record<string, number> = {};
  // Keys are put in lower case before they are summed, so two rows that spell an attribute
  // differently add to one entry.
  for (const { key, value } of rows.flatMap(({ prop }) => costs<KVData<string, number>>(prop)))
    sums[key.toLowerCase()] = (sums[key.toLowerCase()] ?? 0) + value;
  return sums as Partial<PropInfo>;
});

powerParts.skillPower.powers.push((player) =>
  [...stateOf(player).levels].reduce((sum, [id, level]) => sum + (rowOf(id, level)?.power ?? 0), 0),
);

// The job's skills work in fights. Their power already counts above, whatever the job.
passiveSources.push((player) => {
  const { levels, job } = stateOf(player);
  // The test for a job comes first because base skills have job 0 and would otherwise match a
  // player who has not chosen one.
  const ofJob = [...levels].filter(([id]) => job && jobs.get(id) === job);
  return ofJob.map(([id, level]) => ({ ...rowOf(id, level), power: 0 }));
});

// A player who has raised all skills as far as his level allows has nothing left to do today.
finishedDeeds.set(Module.skill, (player) => {
  const { job, levels } = stateOf(player);
  // Looks only at the next row and its level, not at cost or condition. A skill that the player
  // can't pay for yet still counts as something left to do.
  const canRaise = (id: number): boolean => {
    const next = rowOf(id, (levels.get(id) ?? 0) + 1);
    return !!next && (next.level ?? 0) <= totalLevelOf(player);
  };
  return [...jobs].every(([id, ofJob]) => (ofJob && ofJob !== job) || !canRaise(id));
});

export const entered: ServerModule['entered'] = (player) => {
  const state = stateOf(player);
  player.send(1701, { skills: infosOf(state), job: state.job });
};

export const answers: ServerModule['answers'] = {
  c_1702(player, skillId) {
    const state = stateOf(player);
    const job = jobs.get(skillId);
    // Undefined means that the skill is not in the tree, while 0 is a base skill open to everyone,
    // so the two must be told apart.
    if (job === undefined || (job && job !== state.job)) return;
    const level = (state.levels.get(skillId) ?? 0) + 1;
    const next = rowOf(skillId, level);
    // The condition lists other skills with the level that each must have; a skill not yet learned
    // counts as level 0.
    if (!next || costs(next.condition).some(({ key, value }) => skillLevelOf(player, key) < value)) return;
    const need = next.level ?? 0;
    // The whole number is compared, but the notice shows only its last three digits: 1080 appears
    // as 80.
    if (totalLevelOf(player) < need) return refuse(player, LEVEL_TOO_LOW, need % 1000);
    if (!spend(player, next.cost)) return;
    state.levels.set(skillId, level);
    player.send(1703, { skills: [{ skillId, level }] });
    sendAttributes(player);
    countTask(player, Module.skill);
  },

  c_1710(player, job) {
    const state = stateOf(player);
    // A job needs at least the first job stage, and choosing the present job again does nothing,
    // so it can't cost anything.
    if ((job !== 1 && job !== 2) || job === state.job || !roleOf(player).reinStage) return;
    // The first choice is free; only a change from one job to the other is paid for.
    if (state.job && !spend(player, common[0]!.value)) return;
    // Levels are left alone. Skills of the former job keep counting for power, stop working in
    // fights, and work again after a change back.
    state.job = job;
    player.send(1711, { job });
    sendAttributes(player);
  },

  c_1728(player) {
    // Drops base skills, whose job is 0, and skills outside the tree. Skills of both jobs stay in
    // the answer.
    player.send(1729, { skills: infosOf(stateOf(player)).filter(({ skillId }) => jobs.get(skillId)) });
  },
};
