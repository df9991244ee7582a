/*
 * Sends requests from inside the page, directly, through the relay and to a service that doesn't
 * exist, and compares what goes out with values worked out here. The caller must get an answer in
 * all three cases.
 */
import { createHash } from 'node:crypto';
import { expect, inject, test } from 'vitest';
import { openGame } from './page.ts';

type Space = { zev: typeof import('#pub') };

test('signed requests reach the host as its services read them, and a refusal reaches the caller', async () => {
  const { page, problems } = await openGame('', 'webgl', 0.5);
  await page.waitForFunction(() => 'zev' in window && 'httpPhpGet' in (window.zev as object));
  const ask = async (service: string, useTest = 0) => {
    // Listening starts before the call, or a quick request could be missed.
    const sent = page.waitForRequest((request) => request.url().includes('probe'));
    const answer = await page.evaluate(
      ([url, relayed]) =>
        new Promise<string>((done) => {
          js_gameVars.useTest = relayed;
          const data = { probe: [1, 2], name: '甲 &+=' };
          // `done` is passed twice, so an answer and a refusal alike end the wait.
          (window as unknown as Space).zev.httpPhpGet(url, data, 'key', done, null, done);
          js_gameVars.useTest = 0;
        }),
      [inject('host') + service, useTest] as const,
    );
    const { pathname, searchParams } = new URL((await sent).url());
    return { pathname, query: Object.fromEntries(searchParams), answer };
  };

  const answer = '{"code":0,"data":{}}';
  // The values are joined in the order of their names, name before probe, with the array as JSON
  // and the key last.
  const sign = createHash('md5').update('甲 &+=[1,2]key').digest('hex');
  expect(await ask('zcom/serverapi.php')).toEqual({
    pathname: '/zcom/serverapi.php',
    query: { name: '甲 &+=', probe: '[1,2]', sign },
    answer,
  });

  // The relay signs requests for the client.
  const relayed = await ask('zcom/serverapi.php', 1);
  expect(relayed).toMatchObject({
    pathname: '/zcom/transfer.php',
    query: { cont: '甲 &+=[1,2]', keyTp: '1' },
    answer,
  });
  const inner = new URL(relayed.query['url']!);
  expect(Object.fromEntries(inner.searchParams)).toEqual({ name: '甲 &+=', probe: '[1,2]' });

  expect((await ask('zcom/nothing.php')).answer).toContain('404');
  // Taking the entry out also keeps the check at the end of `openGame` from failing.
  expect(problems.splice(0)).toEqual([expect.stringContaining('zcom/nothing.php')]);
});
