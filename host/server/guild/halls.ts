import { GuildItem, Post } from '#module/guild/tables';
import type { FamilyMember } from '#protocol/guild';
import type { Player } from '../../Player.ts';
import { roleOf } from '../login.ts';
import { moneyOf } from '../player.ts';
import type { Guild, Person } from '../../world/Person.ts';
import { clock, DAY, HOUR } from '../../world/clock.ts';
import { personOf } from '../../world/people.ts';
import { rowsById } from '../../world/tables.ts';
import type { World } from '../../world/World.ts';

declare module '../../Server.ts' {
  interface News {
    /** He has entered a guild, or left one. */
    guildChanged(): void;
  }
}

export const levels = rowsById('guildLevel');
export const orders = rowsById('guildOrder');

/** What the server keeps of a guild. Who belongs to it, and in which post, stands with each person. */
export interface Hall {
  readonly world: World;
  readonly guild: Guild;
  fund: number;
  notice: string;
  /** Whoever has this power comes in at once, if `autoJoin` is set. */
  limit: number;
  autoJoin: boolean;
  applicants: Set<number>;
  readonly standings: Map<number, Standing>;
}

/** What somebody has done for his guild. */
interface Standing {
  fund: number;
  wholeVote: number;
  readonly joinTime: number;
  /** When he was last seen, if that is longer ago than his person says. */
  readonly absentSince?: number;
}

export const newHall = (world: World, guild: Guild): Hall => ({
  world,
  guild,
  fund: levels.get(guild.level - 1)?.need ?? 0,
  notice: '',
  limit: 0,
  autoJoin: false,
  applicants: new Set(),
  standings: new Map(),
});

/** The first guild's officers look at each applicant, the second takes the strong at once, the third's leader is long gone. */
function firstHalls(world: World): Hall[] {
  const halls = world.guilds
    .filter(({ server }) => server === world.server)
    .map((guild) => newHall(world, guild));
  const [first, second, third] = halls as [Hall, Hall, Hall];
  for (const hall of halls) {
    hall.fund += hall.guild.level * 400;
    for (const { id, post, power } of world.locals.filter(({ guild }) => guild === hall.guild)) {
      const fund = 50 * Math.ceil(Math.sqrt(power) / 20);
      const absentSince = hall === third && post === Post.leader ? clock.now - 9 * DAY : undefined;
      hall.standings.set(id, { fund, wholeVote: fund * 2, joinTime: clock.openTime, absentSince });
    }
  }
  first.notice = '欢迎来到云上之庭！每天记得捐献，晚上八点一起打公会Boss。';
  first.applicants = new Set(guildless(world, 3));
  Object.assign(second, { notice: '山海相逢，皆是兄弟。', autoJoin: true, limit: 50_000 });
  Object.assign(third, { notice: '<b>会长出远门了</b>', autoJoin: true });
  return halls;
}

/** The ids of some robots that look for a guild. */
export const guildless = (world: World, count: number): number[] =>
  world.locals
    .filter(({ guild }) => !guild)
    .slice(0, count)
    .map(({ id }) => id);

export const hallsOf = (world: World): Hall[] => world.part('guilds', () => firstHalls(world));

export function hallOf(player: Player): Hall | undefined {
  const { guild } = roleOf(player);
  return guild && hallsOf(player.world).find((hall) => hall.guild === guild);
}

// ---- members ----

export const playerById = (world: World, id: number): Player | undefined =>
  [...world.players.values()].find((player) => roleOf(player).id === id);

export function personById(world: World, id: number): Person | undefined {
  const player = playerById(world, id);
  return player ? personOf(player) : world.locals.find((person) => person.id === id);
}

/** The members whom somebody plays. */
export const playersIn = ({ world, guild }: Hall): Player[] =>
  [...world.players.values()].filter((player) => roleOf(player).guild === guild);

export const membersOf = (hall: Hall): Person[] => [
  ...hall.world.locals.filter(({ guild }) => guild === hall.guild),
  ...playersIn(hall).map(personOf),
];
export const leaderOf = (hall: Hall): Person | undefined =>
  membersOf(hall).find(({ post }) => post === Post.leader);
export const isFull = (hall: Hall): boolean =>
  membersOf(hall).length >= levels.get(hall.guild.level)!.memberCount;

/** Puts a player or a robot into a guild and a post, or into none. */
export function place(world: World, id: number, guild: Guild | undefined, post: number): void {
  const player = playerById(world, id);
  Object.assign(player ? roleOf(player) : personById(world, id)!, { guild, post });
}

const orderOf = (post: number) => orders.get(Post.leader + 1 - post);
export const may = (player: Player, order: number): boolean =>
  !!roleOf(player).guild && !!orderOf(roleOf(player).post)?.orders.includes(order);

/** Whoever is a member without having joined has been one from the start. */
export function standingOf({ standings }: Hall, id: number): Standing {
  if (!standings.has(id)) standings.set(id, { fund: 2600, wholeVote: 5200, joinTime: clock.openTime });
  return standings.get(id)!;
}
export const votesToday = (player: Player) => player.daily('guildVotes', () => ({ count: 0 }));
export const lastSeen = (player: Player) => player.part('lastSeen', () => ({ time: clock.now }));

export function memberRecord(hall: Hall, person: Person): FamilyMember {
  const { id, name, post: offer, power, head, headFrame, online, vipLv: vipLevel, vipCard: hasCard } = person;
  const { absentSince, ...standing } = standingOf(hall, id);
  const player = playerById(hall.world, id);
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
