import { GuildConstant, GuildItem, Post } from '#module/guild/tables';
import type { FamilyMember } from '#protocol/guild';
import type { Player } from '../../Player.ts';
import { roleOf } from '../login.ts';
import { moneyOf } from '../player.ts';
import type { Guild, Person } from '../../world/Person.ts';
import { clock, DAY, HOUR } from '../../world/clock.ts';
import { personOf, playerOf } from '../../world/people.ts';
import { constantNumber, rowsById } from '../../world/tables.ts';
import type { World } from '../../world/World.ts';
import { typed } from '../../world/typed.ts';

declare module '../../Server.ts' {
  interface News {
    /** The player has joined a guild, or left one. */
    guildChanged(): void;
    /** Somebody, player or robot, has joined the player's guild or left it. */
    membersChanged(): void;
  }
}

export const levels = rowsById('guildLevel');
export const orders = rowsById('guildOrder');

/** What the server keeps of a guild. Its members aren't listed here: each person has his guild and his post. */
export interface GuildRecord {
  readonly world: World;
  readonly guild: Guild;
  fund: number;
  notice: string;
  /** With `autoJoin`, the power from which an applicant is accepted at once. */
  limit: number;
  autoJoin: boolean;
  applicants: Set<number>;
  readonly standings: Map<number, Standing>;
}

/** What a member has done for his guild. */
interface Standing {
  fund: number;
  wholeVote: number;
  readonly joinTime: number;
  /** Since when a robot is offline, for one who has been away for days. */
  readonly absentSince?: number;
}

export const newGuildRecord = (world: World, guild: Guild): GuildRecord => ({
  world,
  guild,
  fund: levels.get(guild.level - 1)?.need ?? 0,
  notice: '',
  limit: 0,
  autoJoin: false,
  applicants: new Set(),
  standings: new Map(),
});

/**
 * The sample guilds. In the first, officers answer the applications; the second accepts strong players at once; the
 * third's leader has been offline so long that he can be impeached.
 */
function firstRecords(world: World): GuildRecord[] {
  const records = world.guilds
    .filter(({ server }) => server === world.server)
    .map((guild) => newGuildRecord(world, guild));
  const [first, second, third] = records as [GuildRecord, GuildRecord, GuildRecord];
  for (const record of records) {
    record.fund += record.guild.level * 400;
    for (const { id, post, power } of world.locals.filter(({ guild }) => guild === record.guild)) {
      const fund = 50 * Math.ceil(Math.sqrt(power) / 20);
      const absentSince = record === third && post === Post.leader ? clock.now - 9 * DAY : undefined;
      record.standings.set(id, { fund, wholeVote: fund * 2, joinTime: clock.openTime, absentSince });
    }
  }
  first.notice = '欢迎来到云上之庭！每天记得捐献，晚上八点一起打公会Boss。';
  first.applicants = new Set(guildless(world, 3));
  Object.assign(second, { notice: '山海相逢，皆是兄弟。', autoJoin: true, limit: 50_000 });
  Object.assign(third, { notice: typed('<b>会长出远门了</b>'), autoJoin: true });
  return records;
}

/** The ids of some robots that look for a guild. */
export const guildless = (world: World, count: number): number[] =>
  world.locals
    .filter(({ guild }) => !guild)
    .slice(0, count)
    .map(({ id }) => id);

export const guildRecordsOf = (world: World): GuildRecord[] =>
  world.part('guilds', () => firstRecords(world));

export function guildRecordOf(player: Player): GuildRecord | undefined {
  const { guild } = roleOf(player);
  return guild && guildRecordsOf(player.world).find((record) => record.guild === guild);
}

// ---- members ----

export function personById(world: World, id: number): Person | undefined {
  const player = playerOf(world, id);
  return player ? personOf(player) : world.locals.find((person) => person.id === id);
}

/** The members who are players, not robots. */
export const playersIn = ({ world, guild }: GuildRecord): Player[] =>
  [...world.players.values()].filter((player) => roleOf(player).guild === guild);

export const membersOf = (record: GuildRecord): Person[] => [
  ...record.world.locals.filter(({ guild }) => guild === record.guild),
  ...playersIn(record).map(personOf),
];
export const leaderOf = (record: GuildRecord): Person | undefined =>
  membersOf(record).find(({ post }) => post === Post.leader);
export const isFull = (record: GuildRecord): boolean =>
  membersOf(record).length >= levels.get(record.guild.level)!.memberCount;

/** Puts a player or a robot into a guild and a post, or into none. */
export function place(world: World, id: number, guild: Guild | undefined, post: number): void {
  const player = playerOf(world, id);
  Object.assign(player ? roleOf(player) : personById(world, id)!, { guild, post });
  // Players in the same scene see guild and post over his head.
  player?.tell('lookChanged');
}

const orderOf = (post: number) => orders.get(Post.leader + 1 - post);
export const may = (player: Player, order: number): boolean =>
  !!roleOf(player).guild && !!orderOf(roleOf(player).post)?.orders?.includes(order);

/** A late-game player begins in a guild that he never joined, so his standing is made up on demand. */
export function standingOf({ standings }: GuildRecord, id: number): Standing {
  if (!standings.has(id)) standings.set(id, { fund: 2600, wholeVote: 5200, joinTime: clock.openTime });
  return standings.get(id)!;
}
export const votesToday = (player: Player) => player.daily('guildVotes', () => ({ count: 0 }));
export const lastSeen = (player: Player) => player.part('lastSeen', () => ({ time: clock.now }));

export function memberRecord(record: GuildRecord, person: Person): FamilyMember {
  const { id, name, post: offer, power, head, headFrame, online, vipLv: vipLevel, vipCard: hasCard } = person;
  const { absentSince, ...standing } = standingOf(record, id);
  const player = playerOf(record.world, id);
  const left = player ? lastSeen(player).time : clock.now - ((id % 50) ** 2 / 20 + 0.2) * HOUR;
  return {
    ...standing,
    id,
    name,
    offer,
    power,
    head,
    headFrame,
    vipLevel,
    hasCard,
    logouttime: absentSince ?? (online ? 0 : Math.floor(left)),
    blueDiamondInfo: null,
    dailyVote: player ? votesToday(player).count : 0,
    vote: player ? moneyOf(player, GuildItem.contribution) : 0,
  };
}

/** Whether the member has been offline for so many days that the guild no longer waits for him. */
export function isAbsent(record: GuildRecord, person: Person): boolean {
  const since = memberRecord(record, person).logouttime;
  return since > 0 && clock.now - since >= constantNumber(GuildConstant.absentDays) * DAY;
}
