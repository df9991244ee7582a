/*
 * Works out the stage's size in design units and the size at which it is displayed, from the
 * screen and the content. `UDSceneAdapter` keeps the picture's proportions within limits and
 * narrows or shortens the display beyond them; `UDSceneAdapterWX` extends the stage instead. Both
 * pass their results through `evenSizes`, which raises odd whole numbers by one. Settings come
 * from the global `js_gameVars`.
 */
import type { ScreenAdapter, StageSize } from '#engine';
import { UserAgent } from './UserAgent.ts';

const DESIGN_WIDTH = 640;
const MIN_HEIGHT = 1040;
/** The largest height of the picture, relative to its width. Taller screens have a border. */
const TALLEST = 2.4;
const MINI_GAME_HEIGHT = 1100;

const even = (size: number): number => size + (size % 2);

const evenSizes = (size: StageSize): StageSize => ({
  stageWidth: even(size.stageWidth),
  stageHeight: even(size.stageHeight),
  displayWidth: even(size.displayWidth),
  displayHeight: even(size.displayHeight),
});

/** Chooses the stage's size for designs that are 640 wide. Its proportions stay within limits. */
export class UDSceneAdapter implements ScreenAdapter {
  /** The stage's width as worked out last. */
  static trueStageW = 0;

  calculateStageSize(
    _scaleMode: string,
    screenWidth: number,
    screenHeight: number,
    contentWidth: number,
    contentHeight: number,
  ): StageSize {
    let stageWidth = contentWidth;
    let displayWidth = screenWidth;
    let displayHeight = screenHeight;
    UDSceneAdapter.trueStageW = contentWidth;
    // A page that is still hidden has no size.
    if (!screenWidth || !screenHeight) {
      return {
        stageWidth,
        stageHeight: contentHeight,
        displayWidth: contentWidth,
        displayHeight: contentHeight,
      };
    }

    const mobile = UserAgent.isMobile;
    // Only desktop pages can set their own minimum; a missing, zero or unreadable value falls back
    // to 1040.
    const minHeight = mobile ? MIN_HEIGHT : Number(js_gameVars.minStageH) || MIN_HEIGHT;
    const shape = screenHeight / screenWidth;
    const widest = minHeight / DESIGN_WIDTH;
    if (shape < widest) {
      // The screen is too wide for the minimum height. With 640 wide content on 2000 × 1300, a
      // phone narrows the display to 1300 / 1.625 = 800, which gives a stage of 640 × 1040.
      if (mobile || js_gameVars.mobile) displayWidth = Math.round(screenHeight / widest);
      else {
        // A desktop widens the stage instead: 1040 × 2000 / 1300 = 1600, at the full display
        // width.
        const wide = Math.round((minHeight * displayWidth) / displayHeight);
        const fixed = Number(js_gameVars.setStageW) || 0;
        UDSceneAdapter.trueStageW = wide;
        stageWidth = wide;
        // The fixed width acts as an upper limit, for screens wider than it allows. With 1280, the
        // same screen gets a stage of 1280 and a display of 1300 × 1280 / 1040 = 1600.
        // `trueStageW` keeps the unlimited width.
        if (fixed && minHeight / fixed > shape) {
          stageWidth = fixed;
          displayWidth = Math.round((displayHeight * fixed) / minHeight);
        }
      }
    } else if (shape > TALLEST) {
      // A 400 × 1000 screen has the shape 2.5, so the display is cut to 960 and the stage becomes
      // 640 × 1536.
      displayHeight = Math.round(screenWidth * TALLEST);
    }
    // Derived last, from the final display size, so that both axes have the same scale.
    const stageHeight = Math.round((stageWidth * displayHeight) / displayWidth);
    return evenSizes({ stageWidth, stageHeight, displayWidth, displayHeight });
  }
}

/** Chooses the stage's size for the mini-game build, where it always fills the screen. */
export class UDSceneAdapterWX implements ScreenAdapter {
  static trueStageW = 0;

  calculateStageSize(
    _scaleMode: string,
    screenWidth: number,
    screenHeight: number,
    contentWidth: number,
    contentHeight: number,
  ): StageSize {
    let stageWidth = contentWidth;
    let stageHeight = contentHeight;
    const screen = screenWidth / screenHeight;
    if (js_gameVars.os === 'windows') {
      const design = contentWidth / contentHeight;
      if (screen < 0.5) stageHeight = MINI_GAME_HEIGHT;
      else if (screen > design) stageWidth = Math.round((DESIGN_WIDTH / design) * screen);
      else {
        // Reached for shapes from 0.5 up to the design's own. Content of 640 × 1000 on a screen of
        // shape 0.6 gives 660 × 1100.
        stageHeight = Math.max(stageHeight, MINI_GAME_HEIGHT);
        stageWidth = Math.round(stageHeight * screen);
      }
      const size = evenSizes({
        stageWidth,
        stageHeight,
        displayWidth: stageWidth,
        displayHeight: stageHeight,
      });
      console.error('显示diasplay', size);
      return size;
    }
    // The content's size is the minimum, and only one axis grows. For 640 × 1280 content, a 1000 ×
    // 1000 screen widens the stage to 1280, while 400 × 1000 raises its height to 1600.
    if (screenWidth / stageWidth > screenHeight / stageHeight) {
      stageWidth = Math.round(screenWidth / (screenHeight / stageHeight));
    } else {
      stageHeight = Math.round((stageWidth * screenHeight) / screenWidth);
    }
    return evenSizes({ stageWidth, stageHeight, displayWidth: screenWidth, displayHeight: screenHeight });
  }
}
