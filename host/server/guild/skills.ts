import { GuildConstant, type GuildSkillRow } from '#module/guild/tables';
import type { Player } from '../../Player.ts';
import { constant, rowsOf } from '../../world/tables.ts';
import { type Hall, hallOf } from './halls.ts';

const guildRows = rowsOf('guildSkill');
const personalIds = constant(GuildConstant.personalSkills).split(',').map(Number);
const personalRows = rowsOf('passiveskill').filter(({ skillId }) => personalIds.includes(skillId));

export const guildSkillRow = (id: number, level: number): GuildSkillRow | undefined =>
  guildRows.find((row) => row.guildSkillId === id && row.level === level);
export const personalSkillRow = (id: number, level: number) =>
  personalRows.find((row) => row.skillId === id && row.skillLevel === level);

/** How far a guild has brought one of its skills, and who has given what for it. */
export interface Study {
  level: number;
  points: number;
  readonly donors: Map<number, { count: number; value: number }>;
}

/** By skill. The guilds that were there from the start have studied already. */
export const studiesOf = ({ world, guild }: Hall): Map<number, Study> =>
  world.part(`guildSkills ${guild.id}`, () => {
    const old = world.locals.filter((person) => person.guild === guild && world.guilds.includes(guild));
    const ids = guildRows.filter(({ level }) => level === 1).map(({ guildSkillId }) => guildSkillId);
    return new Map(
      ids.map((id) => {
        const level = old.length ? Math.max(0, guild.level - id - 2) : 0;
        const givers = old.slice(0, level * 2);
        const donors = new Map(
          givers.map((one, i) => [one.id, { count: 24 - i * 2, value: 2400 - i * 200 }]),
        );
        return [id, { level, points: level * 100, donors }];
      }),
    );
  });

/** The levels of his personal skills, which he keeps from guild to guild. */
export const personalLevelsOf = (player: Player): Map<number, number> =>
  player.part(
    'personalSkills',
    (late) => new Map(late ? personalIds.slice(0, 4).map((id, i) => [id, 8 - i * 2]) : []),
  );

/** The rows of what a guild has learnt; none without a guild. */
export const learntIn = (hall: Hall | undefined): GuildSkillRow[] =>
  hall ? [...studiesOf(hall)].flatMap(([id, { level }]) => guildSkillRow(id, level) ?? []) : [];
export const guildSkillsOf = (player: Player): GuildSkillRow[] => learntIn(hallOf(player));
