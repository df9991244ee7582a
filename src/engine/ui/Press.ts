import type { DisplayObject } from '../display/DisplayObject.ts';
import type { Stage } from '../display/Stage.ts';
import type { TouchEvent } from '../display/TouchInput.ts';
import { Ev } from '../display/types.ts';

/**
 * Follows one finger from the moment it touches an object until it is lifted, or until a scrolling list takes the
 * touch. The listeners belong to this class, so they stay when a view removes all of its own.
 */
export class Press {
  down = false;
  /** The stage that is listened to while the finger is down. */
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
