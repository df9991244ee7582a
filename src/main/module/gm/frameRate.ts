/*
 * Counts the frames of each second and shows the number on the stage. `toggle` starts and stops a
 * loop that calls `count`, and both share `frames`, the ticker's frame number at the last reading.
 */
import { Label, ticker } from '#engine';
import { app, loopMgr } from '#pub';
import { SECOND } from '#core/time/durations';

const GREEN = 0x00ff00;

/** How many frames the last second had, in the corner of the stage. */
class FrameRate {
  private label: Label | null = null;
  private frames = 0;

  get isShown(): boolean {
    return !!this.label?.stage;
  }
  toggle(): void {
    const label = (this.label ??= Object.assign(new Label(), { size: 20, textColor: GREEN, x: 4, y: 4 }));
    label.touchEnabled = false;
    if (this.isShown) {
      // The loop must end with the label, or it would go on counting unseen.
      loopMgr.clear(this.count, this);
      return label.removeSelf();
    }
    label.text = 'FPS';
    // Starting from the present frame keeps earlier frames out of the first reading: from 1200 to
    // 1260 it shows 60.
    this.frames = ticker.frame;
    app.stage.addChild(label);
    loopMgr.loop(this.count, this, SECOND);
  }
  private count(): void {
    this.label!.text = `FPS ${ticker.frame - this.frames}`;
    this.frames = ticker.frame;
  }
}
export const frameRate = new FrameRate();
