import { plainText } from '#pub';
import type { Registry } from '#host/Registry';

/**
 * The addresses of web services that screens read, and of those for trying things. `{root}` is what the page would fill
 * in.
 */
const SERVED = /^(?:\{root\})?((?:comment|common-services|agreements|web|wxgame|user|test)\/[^?]*)\??(.*)$/;

/**
 * Answers these requests with the host's own functions, without a network. `await game.settle()` waits for the answer.
 */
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
