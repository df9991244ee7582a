/*
 * Lets players learn awakening skills level by level, and turns the learnt levels into attributes,
 * power and factors for other features. The levels live in one map per player. A request checks
 * the next level's row, pays, and raises the level in that map; the callbacks registered here read
 * it again whenever attributes or power are worked out.
 */
import { Module } from '#core/jumps/modules';
import { WHOLE } from '#core/tables/rates';
import { costs } from '#core/items/costs';
import { awakeIdOf, AwakenItem, AwakenRefusal, tables } from '../../content/awaken.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { sumProps } from '../../world/props.ts';
import { countTask } from '../../world/tasks.ts';
import { spend, stock } from '../bag.ts';
import { refuse } from '../chat.ts';
import { roleOf } from '../login.ts';
import { attributeSources, powerParts, sendAttributes } from '../player.ts';
import { jobOfPlayer } from '../skill.ts';

/** The late-game player's skill levels: for each job stage, by the places in its tree. */
const LATE = [[5, 1, 5, 5, 3], [5, 2, 2], [1]];

const skills = new Map(tables.awakeSkill.map((row) => [row.skillId, row]));
const rows = new Map(tables.passiveskill.map((row) => [`${row.skillId}_${row.skillLevel}`, row]));
/**
 * Undefined for a level beyond the last row, which is how the end of a skill is noticed.
 */
const rowOf = (id: number, level: number) => rows.get(`${id}_${level}`);

/** Levels by skill. */
const levelsOf = (player: Player): Map<number, number> =>
  player.part('awakening', (isLateGame) => {
    // Runs only when the part is created, so the stones are given once.
    stock(player, `${AwakenItem.stone}:20`);
    const trees = isLateGame ? LATE : [];
    return new Map(trees.flatMap((tree, i) => tree.map((level, pos) => [awakeIdOf(1, i + 1, pos), level])));
  });

/** The factor by which the awakening skills with this `addiType` raise the attributes of a feature. */
export function additionOf(player: Player, addiType: number): number {
  const learnt = [...levelsOf(player)].filter(([id]) => skills.get(id)?.addiType === addiType);
  // The sum starts at WHOLE, so a player without such skills gets exactly 1. Two skills that add a
  // tenth of WHOLE each give 1.2: rates are added, not multiplied.
  return learnt.reduce((sum, [id, level]) => sum + (rowOf(id, level)?.addRate ?? 0), WHOLE) / WHOLE;
}

/**
 * Levels of another job's skills stay in the map but do not count here. The factor from
 * `additionOf` makes no such distinction.
 */
const ofJob = (player: Player): [id: number, level: number][] =>
  [...levelsOf(player)].filter(([id]) => skills.get(id)?.vocation === jobOfPlayer(player));

attributeSources.push((player) =>
  sumProps(ofJob(player).map(([id, level]) => [rowOf(id, level)?.attribute, 1])),
);
// Skills with an `addiType` add no power of their own here.
powerParts.skillPower.powers.push((player) =>
  ofJob(player).reduce(
    (sum, [id, level]) => sum + (skills.get(id)?.addiType ? 0 : (rowOf(id, level)?.power ?? 0)),
    0,
  ),
);

export const entered: ServerModule['entered'] = (player) => {
  player.send(1723, { skills: [...levelsOf(player)].map(([skillId, level]) => ({ skillId, level })) });
};

export const answers: ServerModule['answers'] = {
  c_1721(player, skillId) {
    const levels = levelsOf(player);
    const level = (levels.get(skillId) ?? 0) + 1;
    const [skill, next] = [skills.get(skillId), rowOf(skillId, level)];
    if (!next || skill?.vocation !== jobOfPlayer(player)) return;
    if (roleOf(player).reinStage < skill.reinLv) return refuse(player, AwakenRefusal.stage, skill.reinLv);
    // Each pair of the condition is a skill id and the level that it must have at least. A skill
    // not yet learnt counts as level 0.
    if (costs(next.condition).some(({ key, value }) => (levels.get(key) ?? 0) < value))
      return refuse(player, AwakenRefusal.skillsFirst);
    // Comes after all checks, because a refusal later on would not give the price back.
    if (!spend(player, next.cost)) return;
    levels.set(skillId, level);
    player.send(1724, { skillId, level });
    sendAttributes(player);
    countTask(player, Module.awakenSkills);
    // Tasks that ask for a level of any skill mean these, too.
    countTask(player, Module.skill);
  },
};
