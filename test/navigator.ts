// pixi.js needs a navigator while it loads, and Node.js 20 has none. So import this file first.
if (!('navigator' in globalThis)) {
  Object.defineProperty(globalThis, 'navigator', { value: { userAgent: 'node' }, configurable: true });
}
