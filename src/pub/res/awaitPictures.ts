import { Container, type DisplayObject, Img, resources } from '#engine';
import { loopMgr } from '../time/LoopMgr.ts';

/** After this time a screen with gaps is better than none. */
const LONGEST_WAIT = 1500;

/** For each waiting view the function that ends its wait. */
const waits = new WeakMap<DisplayObject, () => void>();

/** The pictures of the interface that are wanted and still on their way. */
function underWay(display: DisplayObject, names: Set<string>): void {
  if (display instanceof Img) {
    const { source, texture } = display;
    if (!texture && typeof source === 'string' && resources.hasRes(source)) names.add(source);
  } else if (display instanceof Container) {
    for (const child of display.children) if (child.visible) underWay(child, names);
  }
}

/**
 * Leaves a view that has just opened undrawn until its pictures are there: a feature's sheet is only loaded when it
 * is first needed, and words without their grounds look like a fault. The frame or the dimming shows at once.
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
