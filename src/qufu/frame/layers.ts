import { Group } from '#engine';
import { app } from '#pub';

const layer = (): Group => {
  const group = new Group();
  group.touchThrough = true;
  return group;
};

/** The lowest layer, for the scenes of the opening story. */
export const bottomLayer = layer();
/** The login screen and whatever opens over it. */
export const dialogLayer = layer();

const COLUMN = 640;

/** The login package is shown in a column of this width, even on a wider stage. */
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
