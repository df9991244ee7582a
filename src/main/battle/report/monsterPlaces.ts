import { userModel } from '#core/player/UserModel';
import { MapUtil } from '#scene/map/MapUtil';
import { PointType } from '#scene/map/mapRow';
import type { Spot } from '#scene/move/DirUtil';
import { map } from '#scene/world';
import { battleAsks } from '../asks.ts';
import { UnitLocation } from '../UnitLocation.ts';

/** How a monster of a report appears. */
export interface Appearance {
  readonly isBoss?: boolean;
  readonly place?: Spot;
  /** Its hit points are shown over the whole screen. */
  readonly bar?: boolean;
}

const boss = (place: Spot | undefined): Appearance => ({ isBoss: true, place, bar: true });
const atBossPoint = (): Appearance => boss(UnitLocation.getBossPos());

/** By play type, with the monster's id and the place that it would have. */
const plays: Readonly<Record<number, (unitId: number, given: Spot | undefined) => Appearance>> = {
  4: () => boss(UnitLocation.getPortBossPos()),
  34: () => boss(UnitLocation.getPortBossPos()),
  6: atBossPoint,
  31: atBossPoint,
  36: atBossPoint,
  37: atBossPoint,
  39: atBossPoint,
  40: atBossPoint,
  9: (id) => {
    const place = UnitLocation.getBossPos();
    if (battleAsks.isBossLevel()) return boss(place);
    return { place: place && MapUtil.getNormalMonsterPoint(id, place) };
  },
  18: (_, place) => (battleAsks.isBossLevel() ? boss(place) : { place }),
  27: () => boss(UnitLocation.getNearDoorPos()),
};

export const appearanceOf = (unitId: number, place: Spot | undefined): Appearance =>
  plays[userModel.playsType]?.(unitId, place) ?? { place };

const Play = { limited: 37, maze: 38, garden: 41, match: 53 } as const;
const [UP_RIGHT, DOWN_LEFT] = [1, 5];
const DEFENDER = 2;

/** Where goddesses stand who fight alone, and which of them, or which place, the camera looks at. */
export function goddessPlaces(unitIds: readonly number[]): {
  readonly points: readonly Spot[];
  readonly watched: number;
  readonly view?: Spot;
} {
  const leaders = map.data.getPoints(PointType.leader);
  const middle = UnitLocation.getBossPos() ?? map.data.getPoints(PointType.monsters)[0];
  switch (userModel.playsType) {
    case Play.limited:
      return { points: leaders, watched: -1, view: middle };
    case Play.garden:
      // The first place is the hero's.
      return { points: leaders.slice(1), watched: -1, view: middle };
    case Play.maze: {
      const points = UnitLocation.getGodMazeBorns(unitIds.map(battleAsks.mazeTeam), UP_RIGHT);
      return { points, watched: -1, view: UnitLocation.getGodMazeViewport() };
    }
    case Play.match: {
      const near = battleAsks.matchSide() !== DEFENDER;
      return { points: matchPlaces(near), watched: near ? 0 : -1 };
    }
    default:
      return { points: leaders, watched: 0 };
  }
}
const matchPlaces = (near: boolean): Spot[] =>
  near
    ? UnitLocation.getGodMatchPos(map.data.getPoints(PointType.leader), DOWN_LEFT)
    : UnitLocation.getGodMatchPos(map.data.getPoints(PointType.bosses), UP_RIGHT);

/** Where the monsters of the other side stand; they share a wave's point where it has too few. */
export function enemyPlaces(unitIds: readonly number[], wave: number): readonly (Spot | undefined)[] {
  const { playsType } = userModel;
  if (playsType === Play.match) return matchPlaces(battleAsks.matchSide() === DEFENDER);
  if (playsType === Play.maze) {
    return UnitLocation.getGodMazeBorns(unitIds.map(battleAsks.mazeTeam), DOWN_LEFT);
  }
  return MapUtil.getMonsterPoints(wave, unitIds.length);
}
