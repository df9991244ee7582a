// Replaces the browser in Node.js: canvases and pictures come from a package that draws without one.
import { Canvas, createCanvas, loadImage } from '@napi-rs/canvas';
import { DOMAdapter, type ICanvas } from 'pixi.js';
import { webNet } from '../../src/engine/res/download.ts';

/**
 * Sets up just enough of a browser's page, on `globalThis` and in the adapter of pixi.js, for
 * drawing in Node.js. `makePage` has to run before code that looks up these globals. Events are
 * ignored, and `querySelector` gives the returned canvas for every selector, while `createElement`
 * makes a new one each time.
 */
const nothing = (): void => {};
const newCanvas = (width = 1, height = 1): HTMLCanvasElement =>
  Object.assign(createCanvas(width, height), {
    style: {},
    addEventListener: nothing,
    removeEventListener: nothing,
  }) as unknown as HTMLCanvasElement;

/** The renderer tests canvases with `instanceof`. */
class HTMLCanvasElement_ {
  static [Symbol.hasInstance](value: unknown): boolean {
    return value instanceof Canvas;
  }
}

/** Creates the page's objects and returns its only canvas. */
export function makePage(): HTMLCanvasElement {
  const canvas = newCanvas();
  const other = { addEventListener: nothing, focus: nothing, setSelectionRange: nothing, remove: nothing };
  const element = (kind: string): unknown =>
    kind === 'canvas' ? newCanvas() : { ...other, style: {}, sandbox: { add: nothing } };
  const appendChild = <T>(child: T): T => child;
  const body = { append: nothing, appendChild, removeChild: nothing, contains: () => true };
  Object.assign(globalThis, {
    HTMLCanvasElement: HTMLCanvasElement_,
    // The callback is dropped, so no frame runs by itself.
    requestAnimationFrame: () => 0,
    cancelAnimationFrame: nothing,
    document: {
      body,
      addEventListener: nothing,
      createElement: element,
      getElementById: () => null,
      querySelector: () => canvas,
    },
  });
  // `set` replaces the whole adapter, so the spread keeps the functions that are not replaced
  // here.
  DOMAdapter.set({
    ...DOMAdapter.get(),
    createCanvas: newCanvas as unknown as () => ICanvas,
    getNavigator: () => ({ userAgent: 'node', gpu: null }),
    getBaseUrl: () => 'http://localhost/',
    getFontFaceSet: () => null,
  });
  webNet.picture = async (url) => {
    const answer = await fetch(url);
    // `fetch` also resolves for a status such as 404, and the error page would then go to the
    // decoder.
    if (!answer.ok) throw new Error(`${url}: the server answered ${answer.status}`);
    return loadImage(Buffer.from(await answer.arrayBuffer()));
  };
  return canvas;
}
