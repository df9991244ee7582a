// Lets pixi.js run in Node.js: objects can be created and measured, but nothing is drawn.
import './navigator.ts';
import { DOMAdapter, type Adapter, type ICanvas } from 'pixi.js';

const fontSize = (font: string): number => Number(/(\d+(?:\.\d+)?)px/.exec(font)?.[1] ?? 10);

/**
 * Chinese characters are as wide as the font size, all others half of it, so that the result is the same on every
 * machine.
 */
function textWidth(text: string, size: number): number {
  let width = 0;
  for (const char of text) width += char.codePointAt(0)! >= 0x2e80 ? size : size / 2;
  return width;
}

class FakeContext {
  font = '10px sans-serif';
  letterSpacing = '0px';

  measureText(text: string) {
    const size = fontSize(this.font);
    const width = textWidth(text, size) + Number.parseFloat(this.letterSpacing) * [...text].length;
    return {
      width,
      actualBoundingBoxLeft: 0,
      actualBoundingBoxRight: width,
      actualBoundingBoxAscent: size * 0.8,
      actualBoundingBoxDescent: size * 0.2,
      fontBoundingBoxAscent: size * 0.8,
      fontBoundingBoxDescent: size * 0.2,
    };
  }

  getImageData(_x: number, _y: number, width: number, height: number) {
    return { width, height, data: new Uint8ClampedArray(width * height * 4) };
  }
}

const nothing = (): void => {};
/** Any other drawing call does nothing. */
const context = (): object =>
  new Proxy(new FakeContext(), { get: (own, key) => (key in own ? Reflect.get(own, key) : nothing) });

const createCanvas = (width = 1, height = 1) =>
  ({
    width,
    height,
    style: {},
    getContext: (kind: string) => (kind === '2d' ? context() : null),
    addEventListener: nothing,
    removeEventListener: nothing,
    toDataURL: () => 'data:,',
  }) as unknown as ICanvas;

DOMAdapter.set({
  createCanvas,
  createImage: () => ({}) as never,
  getCanvasRenderingContext2D: () => FakeContext as never,
  getWebGLRenderingContext: () => Object as never,
  getNavigator: () => ({ userAgent: 'node', gpu: null }),
  getBaseUrl: () => 'http://localhost/',
  getFontFaceSet: () => null,
  fetch: (url, options) => fetch(url, options),
  parseXML: () => {
    throw new Error('No XML without a browser.');
  },
} satisfies Adapter);
