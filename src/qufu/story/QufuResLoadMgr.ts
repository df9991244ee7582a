import { LAZY, resources } from '#engine';
import { resMgr, skeletonFolder, SkeletonItem } from '#pub';
import { picturesOf, SCENES, type SceneFiles } from './sceneFiles.ts';

/** The ids of the animations that stay loaded until the story has ended. */
const held: number[] = [];

/** Loads the story's files ahead, in the order of its scenes. It always starts with the first scene. */
export function loadQufuRes(_plotId?: number): void {
  if (held.length) return;
  Object.values<SceneFiles>(SCENES).forEach((scene, i) => {
    const { animations = [], figures = [] } = scene;
    // An animation asks for further pictures later. With a priority for each scene they still come before the next
    // scene.
    const priority = LAZY - i;
    const picture = (name: string): void => {
      // The resource manager reports a failure, and the scene loads the picture again.
      resources.load(name, { priority }).catch(() => {});
    };
    const animation = (name: string): void => {
      if (!SkeletonItem.isSupport) return;
      held.push(resMgr.sets.hold({ name, folder: skeletonFolder() }, undefined, priority));
    };
    picturesOf(scene).forEach(picture);
    animations.forEach(animation);
    for (const figure of figures) picture(figure.picture);
    // Figures come last: until their animations are loaded they are still pictures.
    for (const figure of figures) animation(figure.animation);
  });
}

export function releaseQufuRes(): void {
  for (const id of held.splice(0)) resMgr.destroyLoad(id);
}
