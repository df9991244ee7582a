/*
 * Runs the request helpers, the server names and the long texts against a stubbed `fetch`. Each
 * test sets `answer` to choose the reply and reads `asked` to see what was sent. The hooks renew
 * both, along with the host page's variables, but the learned server names and the times of asking
 * live in modules and outlast a test. So tests that count requests need server ids on pages that
 * no earlier test has touched.
 */
import { createHash } from 'node:crypto';
import { setReporter, stepFrame } from '#engine';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { loginTexts } from '#host/content/texts/login';
import { observer } from '../event/Observer.ts';
import { fillTexts, qufuLanTxt } from '../text/lanTxt.ts';
import { LongTexts, TXT_EVENT_CHANGE } from '../text/LongTexts.ts';
import { httpGet, httpPhpGet, httpPost } from './http.ts';
import { QuFuUtil } from './QuFuUtil.ts';

fillTexts(qufuLanTxt, loginTexts);

type Answer = (url: string, options: RequestInit) => Response | Promise<Response>;
let answer: Answer;
let asked: [url: string, options: RequestInit][];

beforeEach(() => {
  asked = [];
  answer = () => new Response('body');
  // The request is noted before it is answered, so failed and hanging ones count as well.
  vi.stubGlobal('fetch', async (url: string, options: RequestInit) => {
    asked.push([url, options]);
    return answer(url, options);
  });
  vi.stubGlobal('js_gameVars', { cdnUrl: 'cdn/', phpurl: 'php/' });
});

// Fake timers left on would stall the later tests, which wait for real tasks.
afterEach(() => {
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

/** Settles with what either callback got. */
const outcome = (start: (done: (...args: unknown[]) => void, fail: (...args: unknown[]) => void) => void) =>
  new Promise((resolve) =>
    start(
      (...args) => resolve(['done', ...args]),
      (...args) => resolve(['failed', ...args]),
    ),
  );

test('each request ends in exactly one of its callbacks', async () => {
  const get = (): Promise<unknown> => outcome((done, fail) => httpGet('u', done, null, fail));
  expect(await get()).toEqual(['done', 'body', 'u']);
  answer = () => new Response('a page of the proxy', { status: 502 });
  expect(await get()).toEqual(['failed', 'Error: the server answered 502']);

  // The clock has to be faked before the request starts, or its time limit would run on the real
  // one.
  vi.useFakeTimers();
  // This answer settles on nothing but the abort. Its own error "aborted" must not reach the
  // callback, which gets the time limit instead.
  answer = (_url, { signal }) =>
    new Promise((_, reject) => signal!.addEventListener('abort', () => reject(new Error('aborted'))));
  // Not awaited yet: the promise can't settle until the clock has been moved.
  const late = get();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(await late).toEqual(['failed', 'Error: no answer within 10000 ms']);
});

test('a fault in a callback is reported without the query, which may hold the login token', async () => {
  const reported = new Promise<string>((resolve) => {
    const before = setReporter((_error, where) => {
      setReporter(before);
      resolve(where);
    });
  });
  httpGet('http://x/list?token=secret', () => {
    throw new Error('fault');
  });
  expect(await reported).toBe('answer of http://x/list');
});

test('a form is encoded', async () => {
  await outcome((done) => httpPost('u', { a: 'x&y', list: [1, 2] }, done));
  // The list travels as its JSON text `[1,2]`, and the `&` is escaped so that it doesn't start a
  // new field.
  expect(String(asked[0]![1].body)).toBe('a=x%26y&list=%5B1%2C2%5D');
});

test('a signed request has its values in the order of their keys, and goes to the relay in test mode', async () => {
  const data = { b: 2, a: 'x y', c: [1, 2] };
  const get = async (key?: string): Promise<string> => {
    await outcome((done) => httpPhpGet('http://s/f.php', data, key, done));
    return asked.at(-1)![0];
  };
  const query = 'a=x%20y&b=2&c=%5B1%2C2%5D';
  // The hash covers the bare values in key order, `x y`, `2` and `[1,2]`, followed by the key. The
  // names and the URL encoding stay out of it.
  const sign = createHash('md5').update('x y2[1,2]key').digest('hex');
  expect(await get('key')).toBe(`http://s/f.php?${query}&sign=${sign}`);
  expect(await get()).toBe(`http://s/f.php?${query}`);
  // In this mode the key isn't used for a hash. `cont` carries the values encoded once, while the
  // query inside `url` ends up encoded twice.
  js_gameVars.useTest = 1;
  expect(await get('key')).toBe(
    `php/zcom/transfer.php?url=${encodeURIComponent(`http://s/f.php?${query}`)}&cont=x%20y2%5B1%2C2%5D&keyTp=1`,
  );
});

test('server names come by pages, one request for all who wait, and fall back to the default', async () => {
  const named = (name: string, id: number): string => `${name} ${id}服`;
  const plain = qufuLanTxt.k_32;
  expect(await QuFuUtil.getQufuName(51)).toBe(named(plain, 51));
  // Server 5 lies within 1 to 10 and gets the bare fixed name. Server 11 falls between the two
  // ranges, so it gets the default with its number.
  Object.assign(js_gameVars, { isFlag: 1, openQufuName: 1, spSvrName: '1-10-春,20-30-夏' });
  expect([await QuFuUtil.getQufuName(5), await QuFuUtil.getQufuName(11)]).toEqual(['春', named(plain, 11)]);

  js_gameVars.spSvrName = '';
  // This reply can't be parsed. The error is caught and logged, and the page leaves the pending
  // requests, so the next call can ask again.
  answer = () => new Response('<html>');
  expect(await QuFuUtil.getQufuName(51)).toBe(named(plain, 51));
  // The first name belongs to index 1 * 50 = 50, which is server 51. Two names reach up to server
  // 52, so 53 keeps the default.
  answer = () => Response.json({ code: 0, pageIndex: 1, size: 50, names: ['秋', '冬'] });
  asked = [];
  const names = await Promise.all([51, 52, 53].map((id) => QuFuUtil.getQufuName(id)));
  expect(names).toEqual([named('秋', 51), named('冬', 52), named(plain, 53)]);
  expect(asked.map(([, { body }]) => String(body))).toEqual(['pageIndex=1&size=50&language=1']);
  expect(await QuFuUtil.getQufuName(52)).toBe(named('冬', 52));
  expect(asked).toHaveLength(1);
});

test('a name that is drawn again and again is asked for once a minute at most', async () => {
  Object.assign(js_gameVars, { isFlag: 1, openQufuName: 1 });
  answer = () => new Response('', { status: 500 });
  for (let i = 0; i < 3; i++) {
    expect(QuFuUtil.getQufuNameNow(201)).toBe(`${qufuLanTxt.k_32} 201服`);
    // Lets the failed request end before the next call. Otherwise the calls would share the
    // pending one, and the count would prove nothing about the minute.
    await new Promise((answered) => setTimeout(answered));
  }
  expect(asked).toHaveLength(1);
  // Exactly one minute is enough, since the comparison is `>=`.
  stepFrame(60_000);
  QuFuUtil.getQufuNameNow(201);
  expect(asked).toHaveLength(2);
});

test('a long text is fetched once, and every label that waits hears of it', async () => {
  const texts = new LongTexts();
  const owner = {};
  const arrived = vi.fn();
  observer.on(TXT_EVENT_CHANGE, arrived, owner);
  answer = () => new Response('Take {0} of {1}.');
  const use = texts.parse('Rule: @txt:rule01!\u00017\u00028')!;
  expect(texts.ask(use.reference, 1, 100)).toBeUndefined();
  expect(texts.ask(use.reference, 2, 101)).toBeUndefined();
  expect(await texts.get('@txt:rule01')).toBe('Take {0} of {1}.');
  await vi.waitFor(() => expect(arrived).toHaveBeenCalledTimes(2));
  expect(arrived.mock.calls[1]).toEqual([2, 'Take {0} of {1}.', 101]);
  // The address carries the label and time of the first asker, 1 and 100; the second caused no
  // request.
  expect(asked.map(([url]) => url)).toEqual([
    'cdn/resource/config/longText/rule01.json?strId=rule01&hashCode=1&setTm=100',
  ]);
  expect(texts.apply(use, texts.ask(use.reference, 3, 102)!)).toBe('Rule: Take 7 of 8.!');
  // The observer is shared, so the listener would outlive this test.
  observer.off(TXT_EVENT_CHANGE, arrived, owner);
});

test('a long text that cannot be had is empty for now, and asked for again', async () => {
  const texts = new LongTexts();
  answer = () => new Response('', { status: 404 });
  expect(await texts.get('@txt:rule02')).toBe('');
  // A failure isn't remembered as the text, so the same reference leads to a new request.
  answer = () => new Response('there');
  expect(await texts.get('@txt:rule02')).toBe('there');
  expect(await texts.get('mail me@txt: plain')).toBe('mail me@txt: plain');
});
