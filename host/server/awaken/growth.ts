/*
 * Counts what players do towards growth skills, and gives attributes for the progress. A request
 * activates a skill or raises its star for a price. After that, the `task` event adds to its
 * `param`, up to the cap in the row of the present star. Attributes follow from whole units of
 * `param`, so both paths send them again when they may have changed.
 */
import type { GrowSkillInfo } from '#protocol/awaken';
import { AwakenItem, AwakenRefusal, growths, tables } from '../../content/awaken.ts';
import type { Player } from '../../Player.ts';
import type { ServerModule } from '../../Server.ts';
import { sumProps } from '../../world/props.ts';
import { spend, stock } from '../bag.ts';
import { refuse } from '../chat.ts';
import { roleOf } from '../login.ts';
import { powerParts, sendAttributes } from '../player.ts';
import { jobOfPlayer } from '../skill.ts';

const LATE: readonly GrowSkillInfo[] = [
  { skillId: 1701, star: 5, param: 2350 },
  { skillId: 1702, star: 2, param: 84 },
  { skillId: 1703, star: 0, param: 1 },
];

const rowOf = (id: number, star: number) =>
  tables.skillTransfer.find(({ skillID, starLevel }) => skillID === id && starLevel === star);

/** The skills that are active. */
const skillsOf = (player: Player): Map<number, GrowSkillInfo> =>
  player.part('growthSkills', (isLateGame) => {
    stock(player, `${AwakenItem.seal}:6`);
    // Each record is copied, because `param` is changed in place and LATE is shared by all
    // players.
    return new Map((isLateGame ? LATE : []).map((info) => [info.skillId, { ...info }]));
  });

/**
 * Only full units count: if `param1` were 100, a `param` of 2350 would give 23 units.
 */
const unitsOf = ({ skillId, star, param }: GrowSkillInfo): number =>
  Math.floor(param / rowOf(skillId, star)!.param1);

powerParts.skillPower.attributes.push((player) =>
  sumProps(
    [...skillsOf(player).values()].map((info) => [rowOf(info.skillId, info.star)?.prop, unitsOf(info)]),
  ),
);

export const entered: ServerModule['entered'] = (player) => {
  player.send(1725, { skills: [...skillsOf(player).values()] });
};

export const hears: ServerModule['hears'] = {
  task(player, deed, times) {
    const skill = skillsOf(player).get(growths.find((growth) => growth.deed === deed)?.id ?? 0);
    const cap = skill ? rowOf(skill.skillId, skill.star)!.param2 : 0;
    // Deeds do not count before the skill is active, nor once the cap of its star is reached.
    if (!skill || skill.param >= cap) return;
    const units = unitsOf(skill);
    skill.param = Math.min(cap, skill.param + times);
    player.send(1732, { skill });
    // With units of 100, going from 190 to 199 changes no attribute, but going from 199 to 201
    // does.
    if (unitsOf(skill) > units) sendAttributes(player);
  },
};

export const answers: ServerModule['answers'] = {
  c_1726(player, skillId) {
    const skills = skillsOf(player);
    // An inactive skill counts as star -1, so the same request activates it at star 0.
    const { star = -1, param = 0 } = skills.get(skillId) ?? {};
    const next = rowOf(skillId, star + 1);
    if (!next || !jobOfPlayer(player)) return;
    // The thousands of `level` are the stage needed: 2999 asks for stage 2, 3000 for stage 3.
    const stage = Math.floor(next.level / 1000);
    if (roleOf(player).reinStage < stage) return refuse(player, AwakenRefusal.stage, stage);
    if (!spend(player, next.cost)) return;
    // The progress is kept when the star rises.
    const skill = { skillId, star: star + 1, param };
    skills.set(skillId, skill);
    player.send(1732, { skill });
    sendAttributes(player);
  },
};
