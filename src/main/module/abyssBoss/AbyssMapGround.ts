/*
 * Builds the map of a layer from a grid of tile images. Each call of setCurMap first moves the old
 * tiles to the idle list, then takes from it before creating new ones.
 */
import { Group, Img } from '#engine';
import { config } from '#core/tables/config';
import { TILE } from '#scene/map/MapVO';
import { map } from '#scene/world';
import { abyssModel } from './AbyssBossModel.ts';

/** The picture of a layer's map. */
export class AbyssMapGround extends Group {
  /** Tiles that can be used again. */
  private readonly idle: Img[] = [];

  setCurMap(layer: number): void {
    this.clearMapCips();
    const { groupId, width = 0, height = 0 } = abyssModel.getLayerInfo(layer) ?? {};
    const { tileNames } = map.data.setMapVoById(config.portGroup.get(groupId)?.mapId[0]?.key ?? 0) ?? {};
    // A tile that starts inside the height is drawn whole: a height of 2.5 tiles gives three rows.
    for (let row = 0; row * TILE < height; row++) {
      for (let col = 0; col * TILE < width; col++) {
        const source = tileNames?.[row]?.[col] ?? null;
        this.addChild(Object.assign(this.idle.pop() ?? new Img(), { source, x: col * TILE, y: row * TILE }));
      }
    }
  }

  clearMapCips(): void {
    // Walks a copy, because removeSelf changes the list of children.
    for (const tile of this.children.slice() as Img[]) {
      tile.removeSelf();
      tile.source = null;
      this.idle.push(tile);
    }
  }
}
