import { DESIGN, Ev, type Stage } from '#engine';
import { observer } from '../event/Observer.ts';
import { STAGE_CHANGED } from '../event/packageEvents.ts';
import { ImageCache } from './ImageCache.ts';

/** The present size of the stage, under names of their own in the namespace. */
export let stageWidth = DESIGN.width;
export let stageHeight = DESIGN.height;

/** The stage and its size, for the whole client. */
export class AppStage {
  /** Set when the login package reaches the stage. */
  stage!: Stage;
  /** The distance from the stage's top to the interface's: always 0, as the picture fills the stage. */
  offY = 0;

  get stageWidth(): number {
    return stageWidth;
  }
  get stageHeight(): number {
    return stageHeight;
  }

  start(stage: Stage): void {
    this.stage?.rmvByTar(this);
    this.stage = stage;
    // With the highest priority: all other listeners read the size from here.
    stage.on(Ev.RESIZE, this.follow, this, Infinity);
    stage.on(Ev.LOW_MEMORY, () => ImageCache.ins.onMemeryOut(), this);
    this.follow();
  }

  private follow(): void {
    const { stageWidth: width, stageHeight: height } = this.stage;
    if (width === stageWidth && height === stageHeight) return;
    stageWidth = width;
    stageHeight = height;
    observer.post(STAGE_CHANGED);
  }
}

export const app = new AppStage();
