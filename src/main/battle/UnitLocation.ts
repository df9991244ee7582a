import { Play } from '#core/play/playTypes';
import { DirUtil, type Spot } from '#scene/move/DirUtil';
import { MapUtil } from '#scene/map/MapUtil';
import { PointType } from '#scene/map/mapRow';
import { map, myPlayer } from '#scene/world';
import { userModel } from '#core/player/UserModel';
import { battleAsks } from './asks.ts';

const FROM_FIELD: readonly number[] = [Play.stageBoss, Play.encounter];
const MAZE_TEAMS: readonly Spot[] = [
  { x: 792, y: 734 },
  { x: 952, y: 882 },
  { x: 903, y: 587 },
  { x: 1080, y: 717 },
];
const MAZE_VIEW: Spot = { x: 940, y: 740 };

/** The places on the map where the units of reports begin. */
export class UnitLocation {
  /** Without a place the hero stays where it is. */
  static getLeaderLocation(): Spot | undefined {
    const { playsType, oldPlaysType } = userModel;
    if (oldPlaysType === Play.stage && FROM_FIELD.includes(playsType)) return undefined;
    return map.data.getPoints(PointType.leader)[0];
  }
  static getPortBossPos(): Spot | undefined {
    return MapUtil.bossPoint(battleAsks.waveIndex());
  }
  static getBossPos(): Spot | undefined {
    return map.data.getPoints(PointType.bosses)[0];
  }
  static getNearestPos(): Spot | undefined {
    return myPlayer ? MapUtil.nearest(PointType.bosses, myPlayer) : undefined;
  }
  static getNearDoorPos(): Spot | undefined {
    return myPlayer ? MapUtil.nearest(PointType.doors, myPlayer) : undefined;
  }

  /** Places around the first point, behind a leader who looks in this direction. */
  static getGodMatchPos([first]: readonly Spot[], curDir: number): Spot[] {
    return first ? DirUtil.getGodesBornMorePos({ x: first.x, y: first.y, curDir }) : [];
  }
  static getGodMazePos(team: number): Spot | undefined {
    return MAZE_TEAMS[team];
  }
  static getGodMazeViewport(): Spot {
    return MAZE_VIEW;
  }
  /** A place for each unit beside those of its team. A team that has no place left gets none. */
  static getGodMazeBorns(teams: readonly number[], curDir: number): Spot[] {
    const free = new Map<number, Spot[]>();
    return teams.flatMap((team) => {
      const first = this.getGodMazePos(team);
      if (!first) return [];
      const list = free.get(team) ?? [first, ...DirUtil.getGodesBornPosByMain({ ...first, curDir })];
      free.set(team, list);
      return list.shift() ?? [];
    });
  }
}
