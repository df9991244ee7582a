// Node.js 20 has no navigator, and pixi.js asks for one while it loads, so this comes before it.
if (!('navigator' in globalThis)) {
  Object.defineProperty(globalThis, 'navigator', { value: { userAgent: 'node' }, configurable: true });
}
