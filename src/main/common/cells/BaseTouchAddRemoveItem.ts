import { type DisplayObject, Ev, type Stage, type TouchEvent } from '#engine';
import { loopMgr } from '#pub';
import { BaseRender } from '#core/views/BaseRender';

/** Event of a row that bubbles up to its list: 1 to add one, -1 to remove one. */
export const STEP_WANTED = 102;

const REPEAT = 150;
/** How far a finger may slide and still hold. */
const SLACK = 10;

/** A row whose player counts up and down, by tapping two areas or by holding them. */
export abstract class BaseTouchAddRemoveItem<T = unknown> extends BaseRender<T> {
  protected _step = 1;
  /** The first tick after a press only waits. */
  private _touchStart = false;
  private _touchPos = { x: 0, y: 0 };
  private touchedStage: Stage | null = null;

  protected abstract getTouchAddObj(): DisplayObject | null | undefined;
  protected abstract getTouchRemoveObj(): DisplayObject | null | undefined;

  override onToStage(): void {
    for (const area of [this.getTouchAddObj(), this.getTouchRemoveObj()]) {
      area?.clk(this.tapped, this);
      area?.on(Ev.BEGIN, this.pressed, this);
    }
  }

  protected numChange(delta: number): void {
    this.post(STEP_WANTED, delta, true);
  }
  private stepOf(area: DisplayObject): number {
    return area === this.getTouchRemoveObj() ? -this._step : this._step;
  }

  private tapped({ currentTarget }: TouchEvent): void {
    this.numChange(this.stepOf(currentTarget));
  }

  private pressed({ currentTarget, stageX: x, stageY: y }: TouchEvent): void {
    const { stage } = this;
    if (!this.data || !stage) return;
    this.cancel();
    this._touchPos = { x, y };
    this._touchStart = true;
    loopMgr.loop(this.tick, this, REPEAT, false, false, this.stepOf(currentTarget));
    this.touchedStage = stage;
    stage.on(Ev.MOVE, this.moved, this);
    stage.on(Ev.END, this.cancel, this);
    stage.onCapture(Ev.CANCEL, this.cancel, this);
  }
  private tick(step: number): void {
    if (this._touchStart) this._touchStart = false;
    else this.numChange(step);
  }
  private moved({ stageX, stageY }: TouchEvent): void {
    const { x, y } = this._touchPos;
    if (Math.abs(stageX - x) > SLACK || Math.abs(stageY - y) > SLACK) this.cancel();
  }
  private cancel(): void {
    loopMgr.clear(this.tick, this);
    this.touchedStage?.off(Ev.MOVE, this.moved, this);
    this.touchedStage?.off(Ev.END, this.cancel, this);
    this.touchedStage?.offCapture(Ev.CANCEL, this.cancel, this);
    this.touchedStage = null;
  }

  override destroy(): void {
    this.cancel();
  }
}
