/*
 * Checks the choice of renderer, script loading with its retries and reload button, requests,
 * error reports and asset addresses. Script loading runs against `fakePage`, where a rule decides
 * whether a script arrives. Requests go to `FakeRequest`, which keeps them in the shared
 * `requests` list until a test calls their `answer`. Timers are fake, so waits of minutes pass as
 * soon as a test advances the clock.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { pickRenderMode } from './renderMode.ts';
import { noteUnreadable } from './scripts.ts';
import { StartUp } from './StartUp.ts';

const requests: {
  method: string;
  url: string;
  body?: string;
  answer: (status: number, text?: string) => void;
}[] = [];

class FakeRequest {
  readyState = 0;
  status = 0;
  responseText = '';
  onreadystatechange = (): void => {};
  private method = '';
  private url = '';

  open(method: string, url: string): void {
    // State 1 is announced at once, as a browser does, so a handler that doesn't look at
    // `readyState` would be caught here.
    [this.method, this.url, this.readyState] = [method, url, 1];
    this.onreadystatechange();
  }
  setRequestHeader(): void {}
  send(body?: string): void {
    const answer = (status: number, text = ''): void => {
      // Passes through states 2 and 3 while `status` is still 0. The loop leaves `readyState` at
      // 4, and only then do the status and text arrive with the last event.
      for (this.readyState = 2; this.readyState < 4; this.readyState++) this.onreadystatechange();
      [this.status, this.responseText] = [status, text];
      this.onreadystatechange();
    };
    requests.push({ method: this.method, url: this.url, answer, ...(body !== undefined && { body }) });
  }
}

/** A page that loads scripts by a rule: true when the script arrives. `buttons` has those that are visible. */
function fakePage(arrives: (src: string) => boolean | Promise<boolean>) {
  const asked: string[] = [];
  const buttons: { textContent: string; onclick(): void }[] = [];
  const createElement = (tag: string) => ({
    tag,
    style: {},
    // The loader removes its cover, a `div`, and not the button itself, so removing a `div` takes
    // the last button off the list. Removing a failed script leaves the list alone.
    remove: () => tag === 'div' && buttons.pop(),
    appendChild: (child: { tag?: string }) => child.tag === 'button' && buttons.push(child as never),
  });
  const appendChild = (node: { tag: string; src: string; onload(): void; onerror(): void }): void => {
    if (node.tag !== 'script') return;
    asked.push(node.src);
    // The promise takes a plain boolean as well as a delayed answer, and it lets `onload` or
    // `onerror` run only after `appendChild` has returned.
    void Promise.resolve(arrives(node.src)).then((there) => (there ? node.onload() : node.onerror()));
  };
  const page = {
    createElement,
    createTextNode: () => ({}),
    body: { appendChild },
  };
  vi.stubGlobal('document', page);
  return { asked, buttons };
}

/**
 * Fills the three fields without which `log` sends nothing.
 */
const sdk = (): StartUp =>
  Object.assign(new StartUp(), { loghost: 'http://log/', token: 't', username: 'u' });

beforeEach(() => {
  requests.length = 0;
  vi.useFakeTimers();
  vi.stubGlobal('XMLHttpRequest', FakeRequest);
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

// The whole major number counts: 14 and 15 must not be taken for 4 or 5, and the 15 of an iPhone
// isn't an Android version.
test.each([
  ['Mozilla/5.0 (Linux; Android 4.4.2; X)', 'canvas'],
  ['Mozilla/5.0 (Linux; Android 5.1; X)', 'canvas'],
  ['Mozilla/5.0 (Linux; Android 14; X)', 'webgl'],
  ['Mozilla/5.0 (Linux; Android 15; X)', 'webgl'],
  ['Mozilla/5.0 (X11; Linux x86_64)', 'webgl'],
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 15_4)', 'webgl'],
])('%s: %s', (userAgent, mode) => {
  expect(pickRenderMode(userAgent)).toBe(mode);
});

test('scripts load one after another, and a lost one is tried again', async () => {
  let lost = 1;
  // `lost--` gives 1 at the first request for `b`, which fails, and 0 at the second, which
  // succeeds.
  const { asked } = fakePage((src) => !src.startsWith('b') || !lost--);
  const progress = vi.fn();
  const done = vi.fn();
  sdk().loadScripts(['a', 'b', 'c?x'], done, progress);
  await vi.runAllTimersAsync();
  // After a plain load error the address stays the same. `c?x` has a query of its own and gets no
  // `v=0`.
  expect(asked).toEqual(['a?v=0', 'b?v=0', 'b?v=0', 'c?x']);
  expect(progress.mock.calls).toEqual([[1], [2], [3]]);
  expect(done).toHaveBeenCalledOnce();
});

test('a file that is no script is asked for again, at the same address if that has a query', async () => {
  const spoilt = new Set(['a?x']);
  const { asked } = fakePage((filename) => {
    // `delete` is true only the first time, so just one try is spoilt. The note is made before the
    // load event, the order that the loader relies on.
    if (spoilt.delete(filename)) noteUnreadable({ error: new SyntaxError(), filename } as ErrorEvent);
    return true;
  });
  const done = vi.fn();
  sdk().loadScripts(['a?x'], done);
  await vi.runAllTimersAsync();
  expect(asked).toEqual(['a?x', 'a?x']);
  expect(done).toHaveBeenCalledOnce();
});

test.each([
  ['an empty file is asked for again, at another address', new Response(''), 2],
  ['a whole file whose size the browser gives as 0 runs once', new Response('script'), 1],
  ['a whole file that the cache has lost runs once', new Response('', { status: 503 }), 1],
])('%s', async (_what, file, times) => {
  // A `responseStart` above 0 makes the measurement count, and the size 0 forces the loader to
  // read the file through `fetch`, where the three cases differ.
  vi.spyOn(performance, 'getEntriesByName').mockReturnValue([
    { responseStart: 1, decodedBodySize: 0 },
  ] as never);
  vi.stubGlobal('fetch', (url: string) => Promise.resolve(url === 'a?v=0' ? file : new Response('script')));
  const { asked } = fakePage(() => true);
  const done = vi.fn();
  sdk().loadScripts(['a'], done);
  await vi.runAllTimersAsync();
  // The set shows that the second try used a new address; the length below shows that no address
  // was asked for twice.
  expect(new Set(asked).size).toBe(times);
  expect(asked).toHaveLength(times);
  expect(done).toHaveBeenCalledOnce();
});

test('a script that never comes ends in a button that reloads as soon as the page answers', async () => {
  const { asked, buttons } = fakePage(() => false);
  const done = vi.fn();
  sdk().loadScripts(['a'], done);
  await vi.runAllTimersAsync();
  // The first try and one after each of the three delays.
  expect(asked).toHaveLength(4);
  expect(buttons).toMatchObject([{ textContent: '重新加载' }]);
  expect(done).not.toHaveBeenCalled();

  const reload = vi.fn();
  // The answers come in this order: no connection, a server error, then a good page. Only the
  // third click may reload.
  const get = vi
    .fn()
    .mockRejectedValueOnce(new Error('offline'))
    .mockResolvedValueOnce(new Response('', { status: 502 }))
    .mockResolvedValue(new Response());
  // The address must begin with `http`, or the button would reload at once without asking the
  // server.
  vi.stubGlobal('location', { href: 'http://x/', reload });
  vi.stubGlobal('fetch', get);
  for (const reloads of [0, 0, 1]) {
    buttons[0]!.onclick();
    await vi.runAllTimersAsync();
    expect(reload).toHaveBeenCalledTimes(reloads);
  }
});

test('while a script keeps the player waiting, he can reload the page', async () => {
  const { buttons } = fakePage(() => new Promise((arrive) => setTimeout(arrive, 330_000, true)));
  const done = vi.fn();
  sdk().loadScripts(['a'], done);
  const offers: number[] = [];
  // The script arrives after 330 seconds and the button is due after 300. The clock stands at 299,
  // 301, 331 and 631 seconds: no button, a button, gone again with the script, and no late second
  // one.
  for (const seconds of [299, 2, 30, 300]) {
    await vi.advanceTimersByTimeAsync(seconds * 1000);
    offers.push(buttons.length);
  }
  expect(offers).toEqual([0, 1, 0, 0]);
  expect(done).toHaveBeenCalledOnce();
});

test('a request answers once, when it is complete', () => {
  const [success, failure] = [vi.fn(), vi.fn()];
  for (const status of [200, 500]) {
    sdk().httpRequest({ httpUrl: 'x', type: 'post', data: { a: 1, b: 'c&d' } }, success, failure);
    requests.at(-1)!.answer(status, 'text');
  }
  expect(requests[0]).toMatchObject({ method: 'POST', body: 'a=1&b=c%26d' });
  // One call although the handler ran for states 1 to 4, and none for status 500.
  expect(success.mock.calls).toEqual([['text']]);
  expect(failure).toHaveBeenCalledOnce();
});

test('a report needs the account and carries no login token of an address', () => {
  vi.stubGlobal('navigator', { userAgent: 'Phone' });
  new StartUp().log({ msg: 'lost' });
  expect(requests).toHaveLength(0);
  // The first address loses its whole query, including the address nested in it. The second loses
  // `v=0` but keeps `:120:7`, the place in the script.
  const msg = 'at http://h/list?token=secret&url=http://a:80/b and http://h/a.js?v=0:120:7';
  sdk().log({ msg, type: 3, step: 0 });
  const query = new URL(requests[0]!.url).searchParams;
  expect([...query.keys()]).toEqual([
    'msg',
    'type',
    'step',
    'token',
    'logsign',
    'logintime',
    'username',
    'platformId',
  ]);
  expect(query.get('msg')).toBe('at http://h/list and http://h/a.js:120:7 ua=phone');
});

test('an error is reported again only after three others', () => {
  const start = sdk();
  const fail = (line: number): void =>
    start.onError('x', '', 0, 0, { stack: `Error: x\n at f (a.js:${line}:7)\n at g (a.js:1:1)` });
  // Only the first place in the stack, such as `:120:7`, identifies an error. 120, 1 and 2 are
  // reported and the repeats of 120 skipped; 3 then pushes 120 out of the three remembered, so the
  // last 120 is reported again, which makes five.
  for (const line of [120, 120, 1, 2, 120, 3, 120]) fail(line);
  expect(requests).toHaveLength(5);
  // Without a stack nothing is remembered, so both go out.
  start.onError('no stack');
  start.onError('no stack');
  expect(requests).toHaveLength(7);
});

test('only relative addresses get the root', () => {
  const urls = ['//a/b.js', 'main.js', 'http://c/d.js'];
  // Without a list for the results the given one is changed in place and returned.
  expect(sdk().assetUrls('res/', urls)).toBe(urls);
  expect(urls).toEqual(['//a/b.js', 'res/main.js', 'http://c/d.js']);
  expect(sdk().assetUrls('', urls)).toBeUndefined();
});
