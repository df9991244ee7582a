import { BayConst, BayItem, BoatReward } from '#module/treasureBay/tables';
import type { Player } from '../../Player.ts';
import { postMail } from '../mail.ts';
import { moneyOf } from '../player.ts';
import { giveTitle } from '../title.ts';
import { isPlaceIn } from '../../world/places.ts';
import { personOf } from '../../world/people.ts';
import { constantNumber, rowsOf } from '../../world/tables.ts';
import { cargoOf, shipsOf, yesterdaysShips } from './ships.ts';

const RANKED = 10;

/** Today's points of a robot, by its place. */
const pointsOf = (place: number): number => Math.max(0, 2400 - place * 130);

function ranksOf(player: Player, fleet = shipsOf(player.world)) {
  const own = personOf(player);
  const points = moneyOf(player, BayItem.ownPoints);
  const others = player.world.robots.filter(({ guild }) => guild);
  const all = [
    ...others.map((person, place) => ({ person, points: pointsOf(place) })),
    ...(points ? [{ person: own, points }] : []),
  ].sort((a, b) => b.points - a.points);
  const guilds = [...new Set(fleet.map(({ guild }) => guild))]
    .map((guild) => {
      const ships = fleet.filter((ship) => ship.guild === guild);
      return { guild, points: ships.reduce((sum, ship) => sum + cargoOf(ship), 0) };
    })
    .sort((a, b) => b.points - a.points);
  return { all, guilds, own };
}
export function sendRanks(player: Player): void {
  const { all, guilds, own } = ranksOf(player);
  player.send(8847, {
    guilds: guilds.map(({ guild, points }) => ({
      familyId: guild.id,
      familyName: guild.name,
      familyPoint: points,
    })),
    players: all.slice(0, RANKED).map(({ person, points }) => ({
      playerName: person.name,
      head: person.head,
      headFrame: person.headFrame,
      myPoint: points,
      familyId: person.guild?.id ?? 0,
      familyName: person.guild?.name ?? '',
    })),
    members: all
      .filter(({ person }) => person.guild && person.guild === own.guild)
      .map(({ person, points }) => ({ name: person.name, power: person.power, point: points })),
  });
}
function rewardAt(type: number, place: number): string {
  const row = rowsOf('boatReward').findLast(
    ({ rewardType, range }) => rewardType === type && isPlaceIn(range, place),
  );
  return row?.ownReward ?? row?.guideReward ?? '';
}
/** Rewards the places of the day before. */
export function payRanks(player: Player): void {
  const { all, guilds, own } = ranksOf(player, yesterdaysShips(player.world));
  const place = all.findIndex(({ person }) => person.id === own.id) + 1;
  const guildPlace = guilds.findIndex(({ guild }) => guild === own.guild) + 1;
  const rewards = [rewardAt(BoatReward.player, place), rewardAt(BoatReward.guild, guildPlace)].filter(
    Boolean,
  );
  if (place && guildPlace === 1) giveTitle(player, constantNumber(BayConst.title));
  if (place && rewards.length)
    postMail(player, {
      title: '藏宝湾排名奖励',
      message: `你昨日的个人积分排名第${place}名，公会积分排名第${guildPlace || '-'}名。`,
      rewards: rewards.join(','),
    });
}
