import { expect, test } from 'vitest';
import { phone } from '../../tools/browser.ts';
import { openGame } from './page.ts';
import { PlayerPage } from './PlayerPage.ts';

/** Functions that are missing in the oldest browser view that the client supports. */
const NEWER = {
  'Array.prototype': 'at flat flatMap findLast findLastIndex toReversed toSorted toSpliced with',
  'String.prototype': 'at matchAll replaceAll',
  Object: 'fromEntries groupBy hasOwn',
  Promise: 'allSettled any withResolvers',
  window: 'structuredClone DecompressionStream',
};

/** Leaves out the styles that it ignores, and returns the width that remains for the game. */
const WIDTH = `(() => {
  const style = document.querySelector('style');
  style.textContent = style.textContent.replace(/^.*(inset:|dvh).*$/gm, '');
  return document.body.clientWidth;
})()`;

const USES = `Promise.allSettled([1, Promise.reject(2)]).then((settled) => JSON.stringify([
  settled, [1, 2].at(-1), 'ab'.at(0), [1, [2, [3]]].flat(), [[1], 2].flatMap((x) => [x, x]),
  [1, 2, 1].findLastIndex((x) => x < 2), [1].findLast((x) => !x), [1, 2].toReversed(), [9, 10].toSorted((a, b) => b - a),
  [...'a1b'.matchAll(/[0-9]*/g)].map((found) => [found[0], found.index]), 'a.b.c'.replaceAll('.', '-'),
  Object.fromEntries(new Map([['__proto__', 1]])), Object.hasOwn({}, 'toString'),
  [1, 2].with(1, 3), structuredClone({ a: [1] }),
]))`;

test('the game starts and takes taps on an old phone, without WebGL and the newer built-in functions', async () => {
  const { page } = await openGame('?open=MailView', 'canvas', 0.5);
  const player = new PlayerPage(page);
  const built = await player.read(USES);
  for (const [owner, names] of Object.entries(NEWER)) {
    await page.addInitScript(`for (const name of '${names}'.split(' ')) delete ${owner}[name];`);
  }
  await page.reload();
  expect(await player.read(WIDTH)).toBe(phone.width);
  await player.tap('MailView.list_mail.children.0');
  await player.until(`zev.ui.getViewByName('MailContainView')?.stage`);
  expect(await player.read(USES)).toBe(built);
});
