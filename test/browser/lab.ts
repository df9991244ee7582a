import type { Page } from 'playwright-core';
import { onTestFinished } from 'vitest';
import type { Drawing } from '../../tools/browser.ts';
import { openGame } from './page.ts';

type Engine = typeof import('#engine');
type Renderer = import('#engine').Renderer;
type Stage = import('#engine').Stage;

/** What tests of the drawing share. It runs in the page. */
export interface Lab {
  engine: Engine;
  stage: Stage;
  renderer: Renderer;
  /** Lays out and draws a frame, and returns the canvas's pixels. */
  frame(): Uint8ClampedArray;
  /** The largest difference between the pictures in any colour value. */
  difference(a: Uint8ClampedArray, b: Uint8ClampedArray): number;
  /** The number of letters drawn so far. A letter that is cached already isn't drawn again. */
  drawn(): number;
  /** With WebGL, takes the graphics context away and gives it back. `meanwhile` runs in between. */
  loseContext(meanwhile?: () => void): Promise<void>;
  /**
   * Adds labels that are grey beside and inside each other. Their filters need textures of the same size, so that the
   * picture shows it if two filters get the same one.
   */
  addGreyLabels(): void;
  /** Makes another empty stage in the same page, with a renderer that hasn't drawn anything yet. */
  newLab(): Promise<Lab>;
}

/** Opens a page with an empty stage, which is only drawn when a test says so. */
export async function openLab(mode: Drawing): Promise<Page> {
  const { page, problems } = await openGame('', mode);
  // Problems of the game on the same page don't matter here.
  onTestFinished(() => void problems.splice(0));
  await page.waitForFunction(() => 'zev' in window && 'startEngine' in (window.zev as object));
  await page.evaluate(async (mode) => {
    const engine = (window as unknown as { zev: Engine }).zev;
    let drawn = 0;
    const { fillText } = CanvasRenderingContext2D.prototype;
    CanvasRenderingContext2D.prototype.fillText = function (...args) {
      drawn++;
      fillText.apply(this, args);
    };
    const difference = (a: Uint8ClampedArray, b: Uint8ClampedArray) => {
      let most = 0;
      for (let i = 0; i < a.length; i++) most = Math.max(most, Math.abs(a[i]! - b[i]!));
      return most;
    };
    const newLab = async (): Promise<Lab> => {
      const stage = new engine.Stage();
      // At two device pixels for each pixel of the stage, Chinese letters always begin on whole pixels.
      stage.setScreen(320, 568, 4);
      const canvas = document.createElement('canvas');
      const renderer = await engine.Renderer.create(stage, canvas, mode);
      renderer.texts.glyphs.limit = Infinity;
      const copy = document.createElement('canvas');
      const frame = () => {
        engine.stepFrame();
        renderer.render();
        copy.width = 1280;
        copy.height = 400;
        const pen = copy.getContext('2d', { willReadFrequently: true })!;
        pen.drawImage(canvas, 0, 0);
        return pen.getImageData(0, 0, copy.width, copy.height).data;
      };
      const { gl } = (renderer as unknown as { pixi: { gl?: WebGLRenderingContext } }).pixi;
      const loss = gl?.getExtension('WEBGL_lose_context');
      // The browser only accepts `restoreContext` after the event's last listener, so a promise alone would be too early.
      const until = (type: string) =>
        new Promise<void>((done) => canvas.addEventListener(type, () => setTimeout(done), { once: true }));
      const loseContext = async (meanwhile = () => {}) => {
        if (!loss) return;
        loss.loseContext();
        await until('webglcontextlost');
        meanwhile();
        loss.restoreContext();
        await until('webglcontextrestored');
      };
      const addGreyLabels = () => {
        const add = (text: string, x: number, parent: InstanceType<Engine['Group']> | Stage) => {
          const group = parent.addChild(Object.assign(new engine.Group(), { x, width: 150, height: 50 }));
          group.filters = [engine.greyFilter()];
          group.addChild(Object.assign(new engine.Label(text), { textColor: 0xff0000 }));
          return group;
        };
        add('beside', 200, stage);
        add('inside', 50, add('outer', 0, stage));
      };
      return {
        engine,
        stage,
        renderer,
        frame,
        difference,
        drawn: () => drawn,
        loseContext,
        addGreyLabels,
        newLab,
      };
    };
    Object.assign(window, { lab: await newLab() });
  }, mode);
  return page;
}
