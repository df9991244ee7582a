import { Container, type DisplayObject, Img, resources } from '#engine';
import { loopMgr } from '../time/LoopMgr.ts';

/** After this time the view is shown even if pictures are missing. */
const LONGEST_WAIT = 1500;

/** The function that ends the wait of each waiting view. */
const waits = new WeakMap<DisplayObject, () => void>();

/** Collects the pictures that the view needs and that are still loading. */
function underWay(display: DisplayObject, names: Set<string>): void {
  if (display instanceof Img) {
    const { source, texture } = display;
    if (!texture && typeof source === 'string' && resources.hasRes(source)) names.add(source);
  } else if (display instanceof Container) {
    for (const child of display.children) if (child.visible) underWay(child, names);
  }
}

/**
 * Keeps a view that has just opened invisible until its pictures are loaded. Otherwise its texts would be seen without
 * their backgrounds at first. The frame or the dimmed background is shown at once.
 */
export function awaitPictures(view: DisplayObject): void {
  waits.get(view)?.();
  const names = new Set<string>();
  underWay(view, names);
  if (!names.size) return;
  const show = (): void => {
    if (waits.get(view) !== show) return;
    waits.delete(view);
    loopMgr.clear(show, view);
    view.node.renderable = true;
  };
  waits.set(view, show);
  view.node.renderable = false;
  loopMgr.once(show, view, LONGEST_WAIT);
  void Promise.allSettled([...names].map((name) => resources.load(name))).then(show);
}
