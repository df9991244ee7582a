import { DOMAdapter } from 'pixi.js';
import * as engine from '#engine';

/** Takes the place of a channel: whatever it would open is finished at once. */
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
  // With a document there would be sound, and its players aren't here.
  engine.setSoundOutput(engine.silence);
  Object.assign(globalThis, { plt: await import('../../src/plts/standIn/index.ts') });
  // The game looks whether there is a page that can hold fields and frames.
  if (!page) Reflect.deleteProperty(globalThis, 'document');
}
