import { DOMAdapter } from 'pixi.js';
import * as engine from '#engine';

/** Stands in for a channel that finishes at once whatever the client asks it to open. */
export async function enterChannel(pid: number): Promise<void> {
  const kept = new Map<string, string>();
  const page: unknown = Reflect.get(globalThis, 'document');
  const bare = { createElement: () => DOMAdapter.get().createCanvas(), addEventListener: () => {} };
  Object.assign(globalThis, {
    location: { search: `?pid=${pid}`, href: '', origin: '' },
    localStorage: {
      getItem: (key: string) => kept.get(key) ?? null,
      setItem: (key: string, text: string) => kept.set(key, text),
    },
    document: page ?? bare,
    channelSheet: (_operation: string, done: () => void) => done(),
  });
  // With a `document`, the client would try to play sounds, which Node.js can't.
  engine.setSoundOutput(engine.silence);
  Object.assign(globalThis, { plt: await import('../../src/plts/standIn/index.ts') });
  // The game checks for a `document` before it creates input fields and frames.
  if (!page) Reflect.deleteProperty(globalThis, 'document');
}
