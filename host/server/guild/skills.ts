import { GuildConstant, type GuildSkillRow } from '#module/guild/tables';
import type { Player } from '../../Player.ts';
import { constant, rowsOf } from '../../world/tables.ts';
import { type GuildRecord, guildRecordOf } from './records.ts';

const guildRows = rowsOf('guildSkill');
export const personalSkillIds = constant(GuildConstant.personalSkills).split(',').map(Number);
const personalRows = rowsOf('passiveskill').filter(({ skillId }) => personalSkillIds.includes(skillId));

export const guildSkillRow = (id: number, level: number): GuildSkillRow | undefined =>
  guildRows.find((row) => row.guildSkillId === id && row.level === level);
export const personalSkillRow = (id: number, level: number) =>
  personalRows.find((row) => row.skillId === id && row.skillLevel === level);

/** A guild's progress in one of its skills. */
export interface Study {
  level: number;
  points: number;
  readonly donors: Map<number, { count: number; value: number }>;
}

/** The guild's progress by skill id. The sample guilds begin with some levels. */
export const studiesOf = ({ world, guild }: GuildRecord): Map<number, Study> =>
  world.part(`guildSkills ${guild.id}`, () => {
    const robots = world.locals.filter((person) => person.guild === guild && world.guilds.includes(guild));
    const ids = guildRows.filter(({ level }) => level === 1).map(({ guildSkillId }) => guildSkillId);
    return new Map(
      ids.map((id) => {
        const level = robots.length ? Math.max(0, guild.level - id - 2) : 0;
        const givers = robots.slice(0, level * 2);
        const donors = new Map(
          givers.map((one, i) => [one.id, { count: 24 - i * 2, value: 2400 - i * 200 }]),
        );
        return [id, { level, points: level * 100, donors }];
      }),
    );
  });

/** The levels of the player's personal skills. He keeps them when he changes his guild. */
export const personalLevelsOf = (player: Player): Map<number, number> =>
  player.part(
    'personalSkills',
    (isLateGame) => new Map(isLateGame ? personalSkillIds.slice(0, 4).map((id, i) => [id, 8 - i * 2]) : []),
  );

/** The rows of the guild's skills at their present levels. */
export const learntIn = (record: GuildRecord | undefined): GuildSkillRow[] =>
  record ? [...studiesOf(record)].flatMap(([id, { level }]) => guildSkillRow(id, level) ?? []) : [];
export const guildSkillsOf = (player: Player): GuildSkillRow[] => learntIn(guildRecordOf(player));
