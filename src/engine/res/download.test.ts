/*
 * Gives webNet stubbed server answers and sorts each outcome into three: delivered, refused for
 * good (`RefusedError`), or another error, after which a new request may help.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { RefusedError, webNet } from './download.ts';

afterEach(() => void vi.unstubAllGlobals());

// Status 200 alone isn't enough for `bytes`, which rejects HTML; `text` would deliver the same
// page.
test.each<[string, number, string, 'text' | 'bytes', 'there' | 'again' | 'refused']>([
  ['a file', 200, 'application/octet-stream', 'bytes', 'there'],
  ['a missing file', 404, 'text/html', 'text', 'refused'],
  ['a server in trouble', 503, 'text/plain', 'text', 'again'],
  ['too many requests', 429, 'text/plain', 'bytes', 'again'],
  ["the network's own page instead of a file", 200, 'text/html; charset=utf-8', 'bytes', 'again'],
])('%s', async (_title, status, type, kind, wanted) => {
  vi.stubGlobal('fetch', async () => new Response('body', { status, headers: { 'content-type': type } }));
  const end = await webNet[kind]('a', false).then(
    () => 'there',
    (error: unknown) => (error instanceof RefusedError ? 'refused' : 'again'),
  );
  expect(end).toBe(wanted);
});
