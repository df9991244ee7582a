import { plainText } from '#pub';
import type { Registry } from '#host/Registry';

/** The web services that screens draw from, under the root that the page would fill in, and those for trying things. */
const SERVED = /^(?:\{root\})?((?:comment|common-services|agreements|web|wxgame|user|test)\/[^?]*)\??(.*)$/;

/** Lets the host's own functions answer those, without a network: `await game.settle()` brings the answer. */
export function serveInPlace({ services }: Registry): void {
  const further = fetch;
  globalThis.fetch = async (url, options) => {
    const [, path, query] = SERVED.exec(String(url)) ?? [];
    if (!path) return further(url, options);
    const answer = await services.get(path)!({ query: new URLSearchParams(query), body: '', root: '' });
    const status = typeof answer === 'number' ? answer : 200;
    return { ok: status === 200, status, text: () => Promise.resolve(plainText(answer)) } as Response;
  };
}
