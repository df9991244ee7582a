import type { DisplayObject } from '#engine';
import { map } from '#scene/world';

/** Puts something among the figures, with its corner at a place: whoever stands before its foot hides it. */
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
