import { Group } from '#engine';
import { app } from '#pub';

const layer = (): Group => {
  const group = new Group();
  group.touchThrough = true;
  return group;
};

/** Behind everything of the login package: the opening story's scenes. */
export const bottomLayer = layer();
/** The login screen and whatever opens over it. */
export const dialogLayer = layer();

const COLUMN = 640;

/** The login package stands in a column of this width; on a wide stage it is cut off beside it. */
export const columnWidth = (): number => Math.min(COLUMN, app.stageWidth);

/** Enlarges a 1280 high scene where the stage is taller, so that it has no border. */
export const coverScale = (): number => Math.max(1, app.stageHeight / 1280);

export function fitLayers(): void {
  const width = columnWidth();
  const { stageWidth, stageHeight: height } = app;
  for (const layer of [bottomLayer, dialogLayer]) {
    Object.assign(layer, { x: (stageWidth - width) / 2, width, height });
    layer.mask = width < stageWidth ? { x: 0, y: 0, width, height } : null;
  }
}
