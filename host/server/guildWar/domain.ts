/*
 * Keeps, for each world, the guild that owns the domain and the rankings shown until the next war
 * replaces them. `domainOf` seeds this record so that there is something to show before any war
 * has ended, and `settle` overwrites it in place when one does. `settle` takes both rankings
 * sorted best first, as `War` hands them over, because a place is simply the position in the list.
 */
import { Post } from '#module/guild/tables';
import { WarReward } from '#module/guildWar/tables';
import type { WarGuildRank, WarPlayerRank } from '#protocol/guildWar';
import type { Player } from '../../Player.ts';
import { roleOf } from '../login.ts';
import { postMail } from '../mail.ts';
import { giveTitle } from '../title.ts';
import type { Guild, Person } from '../../world/Person.ts';
import { personOf, playerOf } from '../../world/people.ts';
import { rowsOf } from '../../world/tables.ts';
import type { World } from '../../world/World.ts';
import { unclaimedOf, type WarEnd, type WarMode, type WarScore } from './War.ts';

/** The domain's owner, and the rankings of the last war. */
interface Domain {
  owner: Guild | undefined;
  guilds: WarGuildRank[];
  players: WarPlayerRank[];
}

/** At first the server's second guild owns the domain. */
export const domainOf = (world: World): Domain =>
  world.part('domain', () => {
    const owner = world.guilds[1];
    const local = world.guilds.filter(({ server }) => server === world.server);
    const guilds = [...local].sort((a) => (a === owner ? -1 : 1));
    // With twelve members the invented scores run from 520 down to 520 - 11 * 37 = 113, so all of
    // them stay positive.
    const members = world.locals.filter(({ guild }) => guild).slice(0, 12);
    return {
      owner,
      guilds: guildRanks(
        world,
        guilds.map((guild, i) => [guild, [3000, 2140, 860][i] ?? 0]),
      ),
      players: playerRanks(members.map((person, i) => ({ person, score: 520 - i * 37 }))),
    };
  });

/** The guild's leader: a player or a robot. */
export function leaderOf(world: World, guild: Guild): Person | undefined {
  // Asks only for `guild` and `post`, so that a player's role and a robot both fit. Players are
  // searched first, and a robot counts as leader only if no player holds the post.
  const isLeader = ({ guild: own, post }: { guild?: Guild | undefined; post: number }): boolean =>
    own === guild && post === Post.leader;
  const player = [...world.players.values()].find((one) => isLeader(roleOf(one)));
  return player ? personOf(player) : world.robots.find(isLeader);
}

export const guildRanks = (world: World, ranks: WarEnd['guilds']): WarGuildRank[] =>
  ranks.map(([guild, familyScore]) => ({
    familyId: guild.id,
    familyName: guild.name,
    familyKingName: leaderOf(world, guild)?.name ?? '',
    familyScore,
  }));
export const playerRanks = (ranks: readonly Pick<WarScore, 'person' | 'score'>[]): WarPlayerRank[] =>
  ranks.map(({ person: { id, name, guild }, score }) => ({
    playerId: id,
    playerName: name,
    familyName: guild?.name ?? '',
    score,
  }));

/** The reward of this type for a place. */
export function rewardOf(type: number, place: number) {
  // Both ends of a rank belong to it: '4,10' would fit places 4 to 10. A row without a rank
  // becomes 0 to 0 and so fits no real place, as these start at 1.
  const row = rowsOf('divineRaceReward').find((one) => {
    const [first = 0, last = 0] = one.rank?.split(',').map(Number) ?? [];
    return one.type === type && place >= first && place <= last;
  });
  return row?.reward ?? [];
}

/**
 * Ends a war: stores its rankings and mails the rewards to all players who took part, even if they have left it.
 * Returns the players of the winning guild.
 */
export function settle(
  world: World,
  { column, name, titles }: WarMode,
  { winner, guilds, players }: WarEnd,
): Player[] {
  const domain = domainOf(world);
  // Without a winner the domain stays with its present owner, though the rankings are replaced all
  // the same.
  domain.owner = winner ?? domain.owner;
  domain.guilds = guildRanks(world, guilds);
  domain.players = playerRanks(players);
  const owner = rowsOf('divineRaceReward').find(({ type }) => type === WarReward.owner[column]);
  const winners: Player[] = [];
  // Entries that belong to no player, such as robots, get no mail but still take up a place: a
  // player behind two robots is third.
  players.forEach((own, i) => {
    const player = playerOf(world, own.person.id);
    if (!player) return;
    // The player may have left his guild, or got another post, since he fought.
    const { guild, post } = roleOf(player);
    // The check for a guild matters when nobody has won: `guild` and `winner` would both be
    // undefined and count as equal.
    const hasWon = !!guild && guild === winner;
    const guildPlace = guilds.findIndex(([one]) => one === guild) + 1;
    const ofGuild = guildPlace ? `公会排名第${guildPlace}名，` : '';
    const unclaimed = unclaimedOf(own);
    postMail(player, {
      title: `${name}奖励`,
      message: `${ofGuild}个人积分排名第${i + 1}名。`,
      rewards: [
        ...rewardOf(WarReward.guildRank[column], guildPlace),
        ...rewardOf(WarReward.playerRank[column], i + 1),
        ...(hasWon ? (owner?.reward ?? []) : []),
        ...unclaimed.flatMap(({ reward }) => reward),
      ],
    });
    // Marks the mailed stages as claimed, so that `claim` can't pay them a second time.
    for (const { stage = 0 } of unclaimed) {
      own.stages.push(stage);
      player.send(4764, { stage });
    }
    if (!hasWon) return;
    winners.push(player);
    giveTitle(player, post === Post.leader ? titles.king : titles.member);
  });
  return winners;
}
