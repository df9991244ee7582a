import { topBarGrowth } from '#core/mainScreen/topBar';
import { Play } from '#core/play/playTypes';
import type { LayoutOffset } from '#core/views/ShowOpt';
import { userModel } from '#core/player/UserModel';
import { MapUtil } from '#scene/map/MapUtil';
import { PointType } from '#scene/map/mapRow';
import type { Spot } from '#scene/move/DirUtil';
import type { MonsterRow } from '#scene/unit/rows';
import { map } from '#scene/world';
import { battleAsks } from '../asks.ts';
import { playOf } from '../play/playRecords.ts';
import { UnitLocation } from '../UnitLocation.ts';

/** How a monster of a report appears. */
export interface Appearance {
  readonly isBoss?: boolean;
  readonly place?: Spot;
  /** True shows the large bar of a boss; false closes the one of the last boss. */
  readonly bar?: boolean;
  readonly barOffset?: LayoutOffset;
}

const boss = (place: Spot | undefined): Appearance => ({ isBoss: true, place, bar: true });
const atBossPoint = (): Appearance => boss(UnitLocation.getBossPos());
const onStage = (): Appearance => ({
  ...boss(UnitLocation.getPortBossPos()),
  barOffset: { horizontalCenter: -20, top: 160 + topBarGrowth() },
});
/** A ship's hired guard: names and faces of both sides stand where the bar usually is. */
const belowSides = (): Appearance => ({ ...atBossPoint(), barOffset: { horizontalCenter: 0, top: 284 } });
const BOSS_ROW = 2;

type Appears = (unitId: number, given: Spot | undefined, row: MonsterRow | undefined) => Appearance;

/** How monsters appear, by play type. Plays without an entry use the place that the monster would have anyway. */
const plays: Readonly<Record<number, Appears>> = {
  [Play.stageBoss]: onStage,
  [Play.crossSingleBoss]: onStage,
  [Play.personalBoss]: atBossPoint,
  [Play.treasureBay]: belowSides,
  [Play.petChallenge]: atBossPoint,
  [Play.limitedTrial]: atBossPoint,
  [Play.festivalBoss]: atBossPoint,
  [Play.teamBoss]: atBossPoint,
  [Play.goddessTrial]: (id) => {
    const place = UnitLocation.getBossPos();
    if (playOf().isBossLevel?.()) return boss(place);
    return { place: place && MapUtil.getNormalMonsterPoint(id, place) };
  },
  [Play.holyLand]: (_, place) => (playOf().isBossLevel?.() ? boss(place) : { place }),
  [Play.maze]: () => boss(UnitLocation.getNearDoorPos()),
  [Play.tarot]: (_, place, row) => ({ place, bar: row?.type === BOSS_ROW }),
};

export const appearanceOf: Appears = (unitId, place, row) =>
  plays[userModel.playsType]?.(unitId, place, row) ?? { place };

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
    case Play.limitedTrial:
      return { points: leaders, watched: -1, view: middle };
    case Play.garden:
      // The first place is the hero's.
      return { points: leaders.slice(1), watched: -1, view: middle };
    case Play.godMaze: {
      const points = UnitLocation.getGodMazeBorns(unitIds.map(battleAsks.mazeTeam), UP_RIGHT);
      return { points, watched: -1, view: UnitLocation.getGodMazeViewport() };
    }
    default:
      return { points: leaders, watched: 0 };
  }
}

/**
 * The places of one side in a match of goddesses. The player's own side is near the camera; if he only watches, the
 * attacker's.
 */
export function matchSide(isDefender: boolean): {
  readonly points: readonly Spot[];
  readonly isNear: boolean;
} {
  const isNear = isDefender === (battleAsks.matchSide() === DEFENDER);
  const points = isNear
    ? UnitLocation.getGodMatchPos(map.data.getPoints(PointType.leader), DOWN_LEFT)
    : UnitLocation.getGodMatchPos(map.data.getPoints(PointType.bosses), UP_RIGHT);
  return { points, isNear };
}

/** Where the monsters of the other side stand; they share a wave's point where it has too few. */
export function enemyPlaces(unitIds: readonly number[], wave: number): readonly (Spot | undefined)[] {
  const { playsType } = userModel;
  if (playsType === Play.godMaze) {
    return UnitLocation.getGodMazeBorns(unitIds.map(battleAsks.mazeTeam), DOWN_LEFT);
  }
  return MapUtil.getMonsterPoints(wave, unitIds.length);
}
