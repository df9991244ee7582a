/*
 * Ranks people by their points and guilds by the cargo that their ships have kept, shows the
 * present ranking and pays the one of the day before. Both go through ranksOf, with today's ships
 * or yesterday's. The final ranking has to be taken before players' points are cleared, so
 * payRanks must run ahead of that reset.
 */
import { BayConst, BayItem, BoatReward } from '#module/treasureBay/tables';
import type { Player } from '../../Player.ts';
import { roleOf } from '../login.ts';
import { postMail } from '../mail.ts';
import { moneyOf } from '../player.ts';
import { giveTitle } from '../title.ts';
import { isPlaceIn } from '../../world/places.ts';
import { type Contestant, playersIn } from '../../world/people.ts';
import { constantNumber, rowsOf } from '../../world/tables.ts';
import type { World } from '../../world/World.ts';
import { cargoOf, type Ship, shipsOf, yesterdaysShips } from './ships.ts';

const RANKED = 10;

/** Today's points of a robot, by its place. */
const pointsOf = (place: number): number => Math.max(0, 2400 - place * 130);

/** All who have points, and the guilds by what their ships have carried, the best first. */
function ranksOf(world: World, fleet: readonly Ship[]) {
  // The position in this list sets a robot's points: the first has 2400, the second 2270, the
  // nineteenth 60. Those after it have 0 and drop out below.
  const robots = world.robots.filter(({ guild }) => guild);
  const all: Contestant[] = [
    ...robots.map((person, place) => ({ person, value: pointsOf(place) })),
    ...playersIn(world, (player) => moneyOf(player, BayItem.ownPoints)),
  ]
    .filter(({ value }) => value)
    .sort((a, b) => b.value - a.value);
  // Guilds come from the fleet, so one without ships has no place. Both ships of a guild are added
  // up.
  const guilds = [...new Set(fleet.map(({ guild }) => guild))]
    .map((guild) => {
      const ships = fleet.filter((ship) => ship.guild === guild);
      return { guild, points: ships.reduce((sum, ship) => sum + cargoOf(ship), 0) };
    })
    .sort((a, b) => b.points - a.points);
  return { all, guilds };
}
/** The ranking of the day before, as it was when that day ended: then the players' points are taken away. */
const finalRanks = (world: World) => world.daily('bayRanks', () => ranksOf(world, yesterdaysShips(world)));

export function sendRanks(player: Player): void {
  const { all, guilds } = ranksOf(player.world, shipsOf(player.world));
  // Without a guild the list of members stays empty. It isn't cut to the first ten as the list of
  // players is.
  const own = roleOf(player).guild;
  player.send(8847, {
    guilds: guilds.map(({ guild, points }) => ({
      familyId: guild.id,
      familyName: guild.name,
      familyPoint: points,
    })),
    players: all.slice(0, RANKED).map(({ person, value }) => ({
      playerName: person.name,
      head: person.head,
      headFrame: person.headFrame,
      myPoint: value,
      familyId: person.guild?.id ?? 0,
      familyName: person.guild?.name ?? '',
    })),
    members: all
      .filter(({ person }) => own && person.guild === own)
      .map(({ person, value }) => ({ name: person.name, power: person.power, point: value })),
  });
}
function rewardAt(type: number, place: number): string {
  // If several rows cover a place, the last one in the table decides.
  const row = rowsOf('boatReward').findLast(
    ({ rewardType, range }) => rewardType === type && isPlaceIn(range, place),
  );
  return row?.ownReward ?? row?.guideReward ?? '';
}
/** Rewards the places of the day before. */
export function payRanks(player: Player): void {
  // The first call of the day fixes the ranking for all, while the points are still there. Players
  // who are paid later get their places from the same list.
  const { all, guilds } = finalRanks(player.world);
  const own = roleOf(player);
  // findIndex gives -1 for somebody without points, so place 0 means unranked. The same holds for
  // a guild without ships.
  const place = all.findIndex(({ person }) => person.id === own.id) + 1;
  const guildPlace = guilds.findIndex(({ guild }) => guild === own.guild) + 1;
  const rewards = [rewardAt(BoatReward.player, place), rewardAt(BoatReward.guild, guildPlace)].filter(
    Boolean,
  );
  // The title takes a guild in first place and points of one's own: a member who did nothing gets
  // neither title nor mail.
  if (place && guildPlace === 1) giveTitle(player, constantNumber(BayConst.title));
  if (place && rewards.length)
    postMail(player, {
      title: '藏宝湾排名奖励',
      message: `你昨日的个人积分排名第${place}名，公会积分排名第${guildPlace || '-'}名。`,
      rewards: rewards.join(','),
    });
}
