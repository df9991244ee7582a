import {
  dropOwner,
  Ev,
  getTimer,
  inRect,
  newOwnerInfo,
  Tween,
  UIComponent,
  type Container,
  type Stage,
  type TouchEvent,
} from '#engine';
import { app, loopMgr } from '#pub';
import { columnWidth } from './layers.ts';

/** How a view of the login package is opened. */
export interface QufuOpt {
  /** Go to `onOpen`. */
  params?: readonly unknown[];
  /** A tap outside the view closes it. */
  closeOnClick?: boolean;
  /** The parent of the view, in place of a layer. */
  container?: Container;
  /** The view's place in its parent. */
  layoutOffset?: { x?: number; y?: number; horizontalCenter?: number; verticalCenter?: number };
}

/** Taps right after the opening don't close a view, because they may belong to the tap that opened it. */
const IGNORED_MS = 500;

let closer: (view: QufuComponent) => void = (view) => view.removeSelf();
/** Called by `QufuUIMgr`, which knows the open views and how to close them. */
export const setCloser = (fn: typeof closer): void => void (closer = fn);

/**
 * The base of the login package's views. It follows the stage's size. When it leaves the stage, its listeners, timers
 * and tweens end.
 */
export class QufuComponent extends UIComponent {
  evtObInfo = newOwnerInfo();
  showOpt: QufuOpt;
  private openedAt = 0;
  private followedStage: Stage | null = null;

  constructor(showOpt: QufuOpt = {}) {
    super();
    this.showOpt = showOpt;
  }

  // Each view names the parameters that it takes.
  // oxlint-disable-next-line typescript/no-explicit-any
  onOpen(..._params: any[]): void {}
  // oxlint-disable-next-line typescript/no-explicit-any
  setData(..._data: any[]): void {}
  onStageResize(): void {}
  /** May run twice for one closing. */
  destroy(): void {}

  close(): void {
    closer(this);
  }

  protected override onAdded(): void {
    super.onAdded();
    const stage = (this.followedStage = this.stage!);
    stage.on(Ev.RESIZE, this.onStageResize, this);
    this.onStageResize();
    if (!this.showOpt.closeOnClick) return;
    this.openedAt = getTimer();
    stage.on(Ev.TAP, this.tappedOutside, this);
  }

  private tappedOutside({ stageX, stageY }: TouchEvent): void {
    if (getTimer() - this.openedAt < IGNORED_MS) return;
    const { x, y } = this.localToGlobal();
    if (!inRect({ x, y, width: this.width, height: this.height }, stageX, stageY)) this.close();
  }

  protected override onRemoved(): void {
    super.onRemoved();
    this.followedStage?.off(Ev.RESIZE, this.onStageResize, this);
    this.followedStage?.off(Ev.TAP, this.tappedOutside, this);
    this.followedStage = null;
    dropOwner(this);
    loopMgr.clearAll(this);
    Tween.removeTweens(this);
    this.destroy();
  }

  /** For views that fill the screen. */
  protected fillStage(): void {
    this.width = columnWidth();
    this.height = app.stageHeight;
  }
}
