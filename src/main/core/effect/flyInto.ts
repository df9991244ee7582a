import { type DisplayObject, Ev, Tween } from '#engine';
import type { Component } from '../views/Component.ts';
import { FindUIPathUtil } from '../views/FindUIPathUtil.ts';

const SHRINK = 300;

interface Landing {
  /** The path of the control where the player will find again what the popup was about. */
  readonly path: string;
  readonly wait?: number;
  readonly flight: number;
  /** The place in the control to which the popup flies, in pixels from the control's left edge. */
  into(target: DisplayObject): number;
}

/** A popup shrinks, flies to a control of another screen, and closes. Without that control it closes where it is. */
export function flyInto(view: Component, { path, wait = 0, flight, into }: Landing): void {
  const land = (): void => view.close();
  // The back key may close the popup during its flight. It has to open in the middle next time, however it was closed.
  view.once(Ev.REMOVED, () => {
    view.scale = 1;
    view.horizontalCenter = view.verticalCenter = 0;
  });
  const fly = (): void => {
    const target = FindUIPathUtil.getDisplayObjectByPath(path);
    if (!target) return land();
    const to = target.localToGlobal(into(target), 0);
    const from = view.localToGlobal(view.width / 2, view.height / 2);
    const way = { horizontalCenter: to.x - from.x, verticalCenter: to.y - from.y };
    Tween.get(view).to(way, flight).call(land);
  };
  Tween.removeTweens(view);
  Tween.get(view).to({ scale: 0.1 }, SHRINK).wait(wait).call(fly);
}
