import { config } from '#core/tables/config';
import { userModel } from '#core/player/UserModel';
import type { MapPoint, MapRow, PointSet } from './mapRow.ts';
import { MapVO } from './MapVO.ts';

/** Which map is shown, and what the tables say about it and all others. */
export class MapModel {
  /** The present map; null also for an id that no table knows. */
  curMapVO: MapVO | null = null;
  private shownId = -1;
  private readonly loaded = new Map<number, MapVO>();

  /** The map on the field, below 0 before the first one. */
  get mapId(): number {
    return this.shownId;
  }
  set mapId(id: number) {
    this.shownId = id;
    this.curMapVO = MapVO.current = this.setMapVoById(id);
  }

  get cfg(): MapRow | undefined {
    return config.map?.get(this.shownId);
  }
  get mapName(): string {
    return this.cfg?.name ?? '';
  }

  /** The points of a type on the present map, of the set that the stage group uses. */
  getMapPoint(type: number): PointSet[number] | undefined {
    return this.cfg?.points?.[userModel.pId]?.[type];
  }
  /** All points of a type in one list, where a wave may have several. */
  getPoints(type: number): readonly MapPoint[] {
    return (this.getMapPoint(type) ?? []).flat();
  }

  /** All points by map, set and type. */
  getMapPointDic(): Record<number, MapRow['points']> {
    return Object.fromEntries((config.map?.list ?? []).map(({ id, points }) => [id, points]));
  }

  /** The data of any map, without showing it. */
  setMapVoById(id: number): MapVO | null {
    let vo = this.loaded.get(id);
    if (vo) return vo;
    const row = config.map?.get(id);
    if (!row) return null;
    this.loaded.set(id, (vo = new MapVO(row)));
    return vo;
  }

  /** The map of a play: that of the stage group that is played, else the first one made for the play. */
  getMapResId(playsType: number): number {
    const group = config.portGroup?.get(userModel.portGroupId);
    const own = group?.mapType === playsType ? group : config.portGroup?.getCfgByProp('mapType', playsType);
    const map = config.map?.get(own?.mapId[0]?.key) ?? config.map?.getCfgByProp('mapType', playsType);
    // A play without a map of its own takes place where the player is.
    return map?.id ?? this.shownId;
  }
}
