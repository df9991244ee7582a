import { Group } from '#engine';

const layer = (): Group => {
  const group = new Group();
  group.touchThrough = true;
  return group;
};

/** Behind everything of the login package: the opening story's scenes. */
export const bottomLayer = layer();
/** The login screen and whatever opens over it. */
export const dialogLayer = layer();
