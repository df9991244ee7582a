import { newTexture, resources } from '#engine';
import { DbCreateItem } from '#pub';

/** Every animation has eight frames of a tenth of a second. */
const FRAMES = 8;
export const FRAME = 100;

const clip = { speed: 1000 / FRAME, sub: Array.from({ length: FRAMES }, () => [6, 0, 0, 9, 9, 0, 0]).flat() };

/** Replaces either file of an animation: its description, or its picture without pixels. */
export const clipFile = (name: string): unknown =>
  name.endsWith('json') ? clip : newTexture({ width: 64, height: 64, note: JSON.stringify(clip) });

/** Lets figures and effects load, play and end without their files. Skeletons end at once, as on an old phone. */
export function blankFigures(): void {
  DbCreateItem.isSupport = false;
  const load = resources.load.bind(resources);
  resources.load = async (name, options) =>
    name.startsWith('avatarres/') ? (clipFile(name) as never) : load(name, options);
}
