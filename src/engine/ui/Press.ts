import type { DisplayObject } from '../display/DisplayObject.ts';
import type { Stage } from '../display/Stage.ts';
import type { TouchEvent } from '../display/TouchInput.ts';
import { Ev } from '../display/types.ts';

/**
 * Follows one finger from where it lands on an object until it leaves the screen, or the touch is taken away by a
 * scrolling list. It is the owner of its listeners, so that they survive when a view drops all of its own.
 */
export class Press {
  down = false;
  /** Where the finger is followed, until `changed` has been told that it is gone. */
  stage: Stage | null = null;
  finger = -1;

  constructor(
    target: DisplayObject,
    private readonly changed: (down: boolean) => void,
  ) {
    target.on(Ev.BEGIN, this.begin, this);
    target.on(Ev.REMOVED, this.release, this);
  }

  private begin(event: TouchEvent): void {
    const { stage } = event.target;
    if (this.down || !stage) return;
    this.down = true;
    this.stage = stage;
    this.finger = event.touchPointID;
    // In the capture phase, because a listener further down may stop the event.
    stage.onCapture(Ev.END, this.end, this);
    stage.onCapture(Ev.CANCEL, this.end, this);
    this.changed(true);
  }

  private end(event: TouchEvent): void {
    if (event.touchPointID === this.finger) this.release();
  }

  release(): void {
    if (!this.down) return;
    this.down = false;
    this.stage?.offCapture(Ev.END, this.end, this);
    this.stage?.offCapture(Ev.CANCEL, this.end, this);
    this.changed(false);
    this.stage = null;
    this.finger = -1;
  }
}
