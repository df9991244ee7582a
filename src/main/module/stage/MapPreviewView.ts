/*
 * Draws a map, by default the present one, into a masked box and aims it at the middle.
 */
import { View } from '#core/views/View';
import { map } from '#scene/world';
import { UITileMap } from './UITileMap.ts';

/** The middle of any map, in a window. */
export class MapPreviewView extends View('MapPreviewSkin') {
  private tiles: UITileMap | null = null;

  override onOpen(mapId: number = map.data.mapId): void {
    const { boxMap } = this;
    const { mapWidth = 0, mapHeight = 0 } = map.data.setMapVoById(mapId) ?? {};
    boxMap.mask = { x: 0, y: 0, width: boxMap.width, height: boxMap.height };
    // A second opening would otherwise leave the earlier tiles in the box, with nothing left to
    // destroy them.
    this.tiles?.destroy();
    this.tiles = new UITileMap(mapId, boxMap);
    this.tiles.lookAt({ x: mapWidth / 2, y: mapHeight / 2 });
  }
  override destroy(): void {
    this.tiles?.destroy();
    this.tiles = null;
  }
}
