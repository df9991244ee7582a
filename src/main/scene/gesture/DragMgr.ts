import { type DisplayObject, Ev, type Point, type Stage, type TouchEvent } from '#engine';
import { app } from '#pub';
import { LAYER, ui } from '#core/views/UIMgr';

/** The dragged display, with any data that the caller adds for the drop targets. */
export interface DragData {
  /** The display that follows the finger. */
  readonly dragTarget?: DisplayObject | null;
}
/** A display that things can be dropped on. */
export interface IAcceptDragDrop {
  dropIn(dragData: DragData): void;
}

const accepts = (display: DisplayObject): display is DisplayObject & IAcceptDragDrop =>
  typeof (display as Partial<IAcceptDragDrop>).dropIn === 'function';

/** Lets the player drag a display, and drops it where the finger is lifted. */
export class DragMgr {
  private static _draging = false;
  private static _dragData: DragData | null = null;
  /** From the display's origin to the finger. */
  private static _clickOffset: Point = { x: 0, y: 0 };
  private static stage: Stage | null = null;
  private static callback: ((taker: IAcceptDragDrop | null) => void) | null = null;

  /**
   * Starts dragging after a touch. The display keeps its position under the finger, or has its origin `offset` away
   * from the finger. At the end the callback gets the drop target that took the display, or null.
   */
  static startDrag(
    dragData: DragData,
    event: TouchEvent,
    callback?: ((taker: IAcceptDragDrop | null) => void) | null,
    offset?: Readonly<Point> | null,
  ): void {
    const { dragTarget } = dragData;
    const { stage } = event.target;
    if (this._draging || !dragTarget || !stage) return;
    this._draging = true;
    this._dragData = dragData;
    this.callback = callback ?? null;
    this._clickOffset = offset ? { x: -offset.x, y: -offset.y } : { x: event.localX, y: event.localY };
    this.place(event);
    ui.addChild(dragTarget, LAYER.popup);
    this.stage = stage;
    stage.on(Ev.MOVE, this.place, this);
    stage.on(Ev.END, this.drop, this);
  }

  private static place({ stageX, stageY }: TouchEvent): void {
    const { dragTarget } = this._dragData!;
    dragTarget!.x = stageX - this._clickOffset.x;
    dragTarget!.y = stageY - app.offY - this._clickOffset.y;
  }

  private static drop({ stageX, stageY }: TouchEvent): void {
    const { _dragData: dragData, stage, callback } = this;
    stage!.off(Ev.MOVE, this.place, this);
    stage!.off(Ev.END, this.drop, this);
    this._dragData = this.stage = this.callback = null;
    this._draging = false;
    // Otherwise the search below would find the dragged display itself.
    dragData!.dragTarget!.removeSelf();
    const taker = this.takerAt(stage!, stageX, stageY);
    taker?.dropIn(dragData!);
    callback?.(taker);
  }

  /** The drop target under the finger, or the nearest parent that is one. */
  private static takerAt(stage: Stage, x: number, y: number): IAcceptDragDrop | null {
    const touched = stage.hit(x, y);
    if (touched && accepts(touched)) return touched;
    for (let around = touched?.parent; around; around = around.parent) {
      if (accepts(around) && around.hitTestPoint(x, y)) return around;
    }
    return null;
  }
}
