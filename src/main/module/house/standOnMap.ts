import type { DisplayObject } from '#engine';
import { map } from '#scene/world';

/**
 * Puts an object among the figures of the map, with its upper left corner at a point. Figures below its foot cover it.
 */
export function standOnMap(
  object: DisplayObject,
  { x, y }: { readonly x: number; readonly y: number },
): void {
  const { height } = object;
  object.anchorY = height;
  object.x = x;
  object.y = y + height;
  map.scene.avatarScene.addChild(object);
}
