import { fill, lanTxt } from '#pub';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { common, config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { getLvstring } from '#core/player/levelText';
import type { MapPoint } from '#scene/map/mapRow';
import { AbyssCommon } from './ids.ts';

/** A layer of the abyss: its map, what it takes to enter it, and the sizes in which the map is drawn. */
export interface AbyssLayer {
  /** The layer's number, from 1. */
  readonly index: number;
  /** The stage group of its map. */
  readonly groupId: number;
  /** The total level that the player needs for the layer. */
  readonly level: number;
  /** The server's day from which the layer is open. */
  readonly day: number;
  readonly width: number;
  readonly height: number;
  readonly radarWidth: number;
  readonly radarHeight: number;
}

const numbersOf = (id: number): number[] => String(common(id)).split(',').map(Number);

export function makeLayers(): AbyssLayer[] {
  const levels = numbersOf(AbyssCommon.levels);
  return numbersOf(AbyssCommon.groups).map((groupId, i) => ({
    index: i + 1,
    groupId,
    level: levels[i] ?? 0,
    day: config.darkboss.get(i + 1)?.day ?? 0,
    width: 2000,
    height: 1192,
    radarWidth: 211,
    radarHeight: 126,
  }));
}

export const isCrossLayer = (layer: AbyssLayer | undefined): boolean =>
  config.portGroup.get(layer?.groupId)?.mapType === Play.crossAbyss;

/** Points of a type on the map of a layer. */
export function getLayerPoints(layer: AbyssLayer | undefined, type: number): readonly MapPoint[] {
  const [place] = config.portGroup.get(layer?.groupId)?.mapId ?? [];
  return (config.map.get(place?.key)?.points?.[place?.value ?? 0]?.[type] ?? []).flat();
}

/** What the player still lacks for a layer, in words; "" when it is open to him. */
export function missingForLayer({ level, day }: AbyssLayer): string {
  const isStrongEnough = userModel.totalLvl >= level;
  const isDue = svrTmModel.getPassDay() >= day;
  const missing = [!isDue && String(fill(lanTxt.abyssLayerDay, day)), !isStrongEnough && getLvstring(level)];
  return missing.filter(Boolean).join('，');
}
