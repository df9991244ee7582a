import type { CrossSeasonRank } from '#protocol/crossBoss';
import { CrossItem, RankKind } from '#module/crossBoss/ids';
import type { Player } from '../../Player.ts';
import { countOf, give } from '../bag.ts';
import { roleOf } from '../login.ts';
import { postMail } from '../mail.ts';
import { attributeSources } from '../player.ts';
import { clock } from '../../world/clock.ts';
import { attributesIn, pairsIn } from '../../world/formulas.ts';
import { isPlaceIn } from '../../world/places.ts';
import { rowsById, rowsOf } from '../../world/tables.ts';

/** Days of a season, and from its beginning to the next one's. */
const [RUNS, ROUND] = [6, 7];
const RANKED = 50;
/** Military points of the best robot at the end of a season, and how many fewer each following one has. */
const [BEST, STEP] = [9600, 190];

const grades = rowsById('battlefieldGrade');
const places = rowsOf('battlefieldRank');

/** The reward for a place in one of the rankings. */
export const rewardOfPlace = (kind: number, place: number): string | undefined =>
  places.find(({ type, rank }) => type === kind && isPlaceIn(rank, place))?.reward;

const dayIn = (): number => (clock.day - 1) % ROUND;
const endedSeasons = (): number => Math.floor((clock.day - 1 + ROUND - RUNS) / ROUND);
export const seasonRuns = (): boolean => dayIn() < RUNS;
export const seasonOf = (): { status: number; time: number } => ({
  status: seasonRuns() ? 1 : 2,
  time: clock.midnight((seasonRuns() ? RUNS : ROUND) - dayIn()),
});

export const pointsOf = (player: Player): number => countOf(player, CrossItem.points);
export const gradeOf = (player: Player): number =>
  [...grades.values()].findLast(({ need }) => pointsOf(player) >= need)?.id ?? 1;
attributeSources.push((player) => attributesIn(pairsIn(grades.get(gradeOf(player))?.prop)));

/** How much of a privilege the player's grade brings. */
export const privilegeOf = (player: Player, name: string): number =>
  grades.get(gradeOf(player))?.privilege?.find(({ key }) => key === name)?.value ?? 0;

/** The ranking of players and robots. `share` is the part of their final points that the robots have already. */
function ranksAt({ world }: Player, share: number): CrossSeasonRank[] {
  const all = [
    ...world.enteredPlayers.map((player) => ({
      playerId: roleOf(player).id,
      name: roleOf(player).name,
      points: pointsOf(player),
    })),
    ...world.robots.map(({ id, name }, i) => ({
      playerId: id,
      name,
      points: Math.max(0, Math.round((BEST - STEP * i) * share)),
    })),
  ];
  return all
    .filter(({ points }) => points > 0)
    .sort((a, b) => b.points - a.points)
    .slice(0, RANKED);
}

/**
 * The ranking with which the last season ended. It is kept, because each player's points begin anew when he is paid.
 */
const finalRanks = (player: Player): { ranks: CrossSeasonRank[] } =>
  player.world.part(`crossSeason ${endedSeasons()}`, () => ({ ranks: ranksAt(player, 1) }));
/** The ranking of the season, or of the last one while none runs. */
export const seasonRanks = (player: Player): CrossSeasonRank[] =>
  seasonRuns() ? ranksAt(player, (dayIn() + 1) / RUNS) : finalRanks(player).ranks;

const settledOf = (player: Player): { seasons: number } =>
  player.part('crossSeason', () => ({ seasons: endedSeasons() }));

/** At the end of a season its rewards come by mail, and the points begin anew. */
export function settleSeason(player: Player): void {
  const settled = settledOf(player);
  if (settled.seasons === endedSeasons()) return;
  settled.seasons = endedSeasons();
  const { ranks } = finalRanks(player);
  const points = pointsOf(player);
  if (!points) return;
  const grade = grades.get(gradeOf(player));
  const place = ranks.findIndex(({ playerId }) => playerId === roleOf(player).id) + 1;
  const ranked = rewardOfPlace(RankKind.season, place);
  if (grade?.reward)
    postMail(player, {
      title: '赛季军阶奖励',
      message: `您在本赛季的军阶为${grade.name}，请领取奖励。`,
      rewards: grade.reward,
    });
  if (ranked)
    postMail(player, {
      title: '赛季排名奖励',
      message: `您在本赛季排名第${place}，请领取奖励。`,
      rewards: ranked,
    });
  give(player, CrossItem.points, -points);
}
