/*
 * Checks the page and the host from outside, through real requests to a host that runs in the
 * test's own process. Port 0 lets the system choose a free port, so the address is read from the
 * started host. Each test that starts a host closes it in `finally`, as a failed check would
 * otherwise leave the server running.
 */
import { once } from 'node:events';
import { type IncomingMessage, request } from 'node:http';
import { Script } from 'node:vm';
import { expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { startHost } from './main.ts';
import { renderPage } from './page/page.ts';

/**
 * The least that a site needs: the given files, no drawings and empty settings.
 */
const siteOf = (files: Record<string, string>) => ({
  files: new Map(Object.entries(files)),
  drawings: new Map(),
  patterns: () => ({}),
  artHash: 'test',
  scripts: [],
  stand: '',
  channel: '',
  otherChannels: '',
  vars: {},
  version: '1',
});

// The setting holds what could break a script inside a page: the start of a comment, an opening
// tag, a closing tag in capitals, and `$'`, which `String.replace` would expand to the text after
// the match.
test('the page contains the script that retries all others, and no text of a setting breaks it', () => {
  const page = renderPage({ ...siteOf({}), vars: { noticeStr: "<!--<script></SCRIPT>$'" } });
  expect(page).not.toMatch(/<script[^>]* src/);
  // For the browser, too, the script ends at the first "</script", unless "<!--" and "<script" stand before that.
  const [script] = /var pageData.*?(?=<\/script)/is.exec(page)!;
  // `Script` compiles the code without running it, so a broken string would throw here.
  expect(() => new Script(script)).not.toThrow();
  expect(script).not.toContain('<!--');
  // This call stands in the part before the first closing tag, so the setting hasn't ended the
  // script early.
  expect(script).toContain('loadStartUp();');
});

test('wings that look the same on men and women are loaded once', async () => {
  const host = await startHost(siteOf({}), 0);
  try {
    const ends: string[] = [];
    // 3001 comes twice, to check that a repeated request gives the same result. 3002 shows that
    // other wings keep their own address.
    for (const name of ['3001', '3001_1', '3001', '3002']) {
      const answer = await fetch(`${host.address}avatarres/body/${name}_stand_4.png?v=2.0`);
      expect(answer.headers.get('content-type')).toBe('image/webp');
      // `fetch` follows redirects, and `answer.url` is the last address. Without a redirect the
      // second name would come out as 3001_1, since `\w` also matches the underscore.
      ends.push(/\w+(?=_stand)/.exec(answer.url)![0]);
    }
    expect(ends).toEqual(['3001', '3001', '3001', '3002']);
  } finally {
    await host.close();
  }
});

test('texts are packed for whoever takes them so', async () => {
  const text = JSON.stringify(Array.from({ length: 500 }, (_, i) => `row ${i}`));
  const host = await startHost(siteOf({ 'res/rows.json': text }), 0);
  try {
    // With 'gzip, br' the host must choose br, although gzip is named first.
    for (const [accepted, encoding] of [
      ['gzip, deflate', 'gzip'],
      ['gzip, br', 'br'],
      ['identity', null],
    ] as const) {
      const answer = await fetch(`${host.address}res/rows.json`, {
        headers: { 'accept-encoding': accepted },
      });
      expect(answer.headers.get('content-encoding')).toBe(encoding);
      // `fetch` has unpacked the answer by now, so the text must be equal in all three cases.
      expect(await answer.text()).toBe(text);
    }
  } finally {
    await host.close();
  }
});

test('only its own page and programs can use the services; what makes no sense is a bad request', async () => {
  // The spy also shows whether the host logs a bad request as a fault of its own.
  const fault = vi.spyOn(console, 'error');
  const host = await startHost(siteOf({}), 0);
  const own = host.address.slice(0, -1);
  // Node's `request` sends the host, origin and other headers as they are given here. A body makes
  // it a POST.
  async function statusOf(path: string, headers: Record<string, string> = {}, body = ''): Promise<number> {
    const sent = request(host.address + path, { method: body ? 'POST' : 'GET', headers }).end(body);
    const [answer] = (await once(sent, 'response')) as [IncomingMessage];
    // Discards the body, which would otherwise stay unread and hold up the connection.
    answer.resume();
    return answer.statusCode!;
  }
  const profile = 'test/profile?account=ann&is=late';
  try {
    // The page itself may be opened from another site, so the empty path gives 200 where a service
    // gives 403. The last three can't be read: a broken escape, an invalid host name and
    // unfinished JSON.
    for (const [status, ...sent] of [
      [200, profile],
      [200, profile, { origin: own, 'sec-fetch-site': 'same-origin' }],
      [200, profile, { 'sec-fetch-site': 'none' }],
      [403, profile, { 'sec-fetch-site': 'cross-site' }],
      // Another server on the same machine is the same site.
      [403, profile, { 'sec-fetch-site': 'same-site' }],
      [403, 'sdk/pay', { origin: 'http://elsewhere.example' }, '{}'],
      [403, 'sdk/pay', { origin: 'null' }, '{}'],
      [200, '', { 'sec-fetch-site': 'cross-site' }],
      [400, '%'],
      [400, '', { host: 'no name' }],
      [400, 'sdk/pay', {}, '{'],
    ] as const) {
      // The request stands on both sides so that a failure shows which one it was.
      expect([sent, await statusOf(...(sent as Parameters<typeof statusOf>))]).toEqual([sent, status]);
    }
    expect(fault).not.toHaveBeenCalled();
    const connect = (origin: string) => new WebSocket(own.replace('http', 'ws'), { origin });
    await once(connect(own), 'open');
    // The host destroys the socket, the client emits 'error', and that makes `once` reject.
    await expect(once(connect('http://elsewhere.example'), 'open')).rejects.toThrow();
  } finally {
    await host.close();
    fault.mockRestore();
  }
});
