import { Container } from './Container.ts';
import type { DisplayObject } from './DisplayObject.ts';
import { hitWithReach } from './nearMiss.ts';
import { TouchInput } from './TouchInput.ts';
import { Ev } from './types.ts';

export interface StageSize {
  stageWidth: number;
  stageHeight: number;
  /** The size on the page, in the page's pixels. */
  displayWidth: number;
  displayHeight: number;
}

/** Decides the stage's size from the screen's. */
export interface ScreenAdapter {
  calculateStageSize(
    scaleMode: string,
    screenWidth: number,
    screenHeight: number,
    contentWidth: number,
    contentHeight: number,
  ): StageSize;
}

export const DESIGN = { width: 640, height: 1136 };

/** The whole design fits on the screen, at its own proportions. */
const showAll: ScreenAdapter = {
  calculateStageSize(_mode, screenWidth, screenHeight, contentWidth, contentHeight) {
    const scale = Math.min(screenWidth / contentWidth, screenHeight / contentHeight);
    return {
      stageWidth: contentWidth,
      stageHeight: contentHeight,
      displayWidth: Math.round(contentWidth * scale),
      displayHeight: Math.round(contentHeight * scale),
    };
  },
};

/** The root of everything shown. */
export class Stage extends Container {
  readonly scaleMode = 'showAll';
  readonly touch = new TouchInput(this);
  screenAdapter: ScreenAdapter = showAll;
  /** Device pixels for one unit of the stage: what texts are drawn at. */
  pixelScale = 1;
  private screen = { width: DESIGN.width, height: DESIGN.height, ratio: 1 };
  private sized: StageSize = {
    stageWidth: DESIGN.width,
    stageHeight: DESIGN.height,
    displayWidth: DESIGN.width,
    displayHeight: DESIGN.height,
  };

  constructor() {
    super();
    this.stage = this;
    this.touchEnabled = true;
    this.width = DESIGN.width;
    this.height = DESIGN.height;
  }

  get stageWidth(): number {
    return this.sized.stageWidth;
  }
  get stageHeight(): number {
    return this.sized.stageHeight;
  }
  get size(): Readonly<StageSize> {
    return this.sized;
  }

  /** Called when the page has changed its size or was turned. */
  setScreen(width: number, height: number, pixelRatio = 1): void {
    this.screen = { width, height, ratio: pixelRatio };
    this.updateScreenSize();
  }

  /** Lets the adapter compute the stage's size again. */
  updateScreenSize(): void {
    const { width, height, ratio } = this.screen;
    const next = this.screenAdapter.calculateStageSize(
      this.scaleMode,
      width,
      height,
      DESIGN.width,
      DESIGN.height,
    );
    const old = this.sized;
    const oldScale = this.pixelScale;
    this.sized = next;
    this.pixelScale = (next.displayWidth / next.stageWidth) * ratio;
    if (
      old.stageWidth === next.stageWidth &&
      old.stageHeight === next.stageHeight &&
      old.displayWidth === next.displayWidth &&
      old.displayHeight === next.displayHeight &&
      // A window that moves to a screen with more pixels keeps its size.
      oldScale === this.pixelScale
    ) {
      return;
    }
    this.width = next.stageWidth;
    this.height = next.stageHeight;
    this.post(Ev.RESIZE);
  }

  protected override covers(): boolean {
    return true;
  }
  override hit(x: number, y: number): DisplayObject | null {
    return hitWithReach((atX, atY) => super.hit(atX, atY) ?? this, x, y);
  }
}
