/*
 * Visits the game on one page, first with the browser's own functions, then with `NEWER` deleted
 * and sorting disturbed. The first visit supplies the yardstick: the text that `USES` gives and
 * the sizes of two login pictures. The later visits must match both, and a tap must still open a
 * mail there.
 */
import { expect, test, vi } from 'vitest';
import { phone } from '../../tools/browser.ts';
import { openGame } from './page.ts';
import { PlayerPage, SERVER_CHOSEN } from './PlayerPage.ts';

// Long enough for machines that are busy with other things.
vi.setConfig({ testTimeout: 300_000 });

/** Members that are missing in the oldest browser view that the client supports. */
const NEWER = {
  'Array.prototype': 'at flat flatMap findLast findLastIndex toReversed toSorted toSpliced with',
  'String.prototype': 'at matchAll replaceAll',
  Object: 'fromEntries groupBy hasOwn',
  Promise: 'allSettled any withResolvers',
  AbortSignal: 'abort any timeout',
  'Blob.prototype': 'arrayBuffer bytes stream text',
  'CanvasRenderingContext2D.prototype':
    'getContextAttributes getTransform isContextLost letterSpacing reset roundRect',
  'IDBTransaction.prototype': 'commit',
  'TextMetrics.prototype':
    'actualBoundingBoxLeft actualBoundingBoxRight actualBoundingBoxAscent actualBoundingBoxDescent',
  window:
    'structuredClone DecompressionStream OffscreenCanvas VideoFrame queueMicrotask WeakRef FinalizationRegistry',
};

/** The oldest browser views mix up equal items of longer lists. */
const UNSTABLE_SORT = `{
  const { sort } = Array.prototype;
  Array.prototype.sort = function (compare) {
    return sort.call(this.length > 10 ? this.reverse() : this, compare);
  };
}`;

/** Leaves out the styles that it ignores, and returns the width that remains for the game. */
const WIDTH = `(() => {
  const style = document.querySelector('style');
  style.textContent = style.textContent.replace(/^.*(inset:|dvh).*$/gm, '');
  return document.body.clientWidth;
})()`;

/**
 * The inputs are edge cases: empty matches must still move `matchAll` on ('a1b' gives the indexes
 * 0, 1, 2 and 3), `__proto__` must become an own property, and the 21 items that compare as equal
 * are enough for `UNSTABLE_SORT` to reverse them. Undefined and holes mustn't reach the last
 * comparator, which would throw on them.
 */
const USES = `Promise.allSettled([1, Promise.reject(2)]).then((settled) => JSON.stringify([
  settled, [1, 2].at(-1), 'ab'.at(0), [1, [2, [3]]].flat(), [[1], 2].flatMap((x) => [x, x]),
  [1, 2, 1].findLastIndex((x) => x < 2), [1].findLast((x) => !x), [1, 2].toReversed(), [9, 10].toSorted((a, b) => b - a),
  [...'a1b'.matchAll(/[0-9]*/g)].map((found) => [found[0], found.index]), 'a.b.c'.replaceAll('.', '-'),
  Object.fromEntries(new Map([['__proto__', 1]])), Object.hasOwn({}, 'toString'),
  [1, 2].with(1, 3), structuredClone({ a: [1] }), [...'a list of equal items'].sort(() => 0),
  [, undefined, ...'a list with gaps', ,].sort((a, b) => a.localeCompare(b)),
]))`;

/** Sizes of two screenshots: of one with only the text beside the check box, and of one with only the start button. */
async function loginPictures(player: PlayerPage): Promise<number[]> {
  await player.until(`(${SERVER_CHOSEN}) && !document.querySelector('#loading')`);
  const sizes: number[] = [];
  for (const id of ['lblCk', 'btnEnter']) {
    // Climbs from the element to the root and shows only its own branch at each level. Assigning
    // true as well as false brings back a branch that the pass before had hidden.
    const frame = await player.read<number>(`(() => {
      for (let part = zev.ViewMgr.ins.login.${id}; part.parent; part = part.parent) {
        for (const other of part.parent.children) other.visible = other === part;
      }
      return zev.loopMgr.curFrame;
    })()`);
    // If the change was made in frame 100, this waits for frame 104, so that the picture shows it.
    await player.until(`zev.loopMgr.curFrame > ${frame + 3}`);
    sizes.push((await player.page.screenshot()).length);
  }
  return sizes;
}

test('the game starts and takes taps on an old phone, without WebGL and the newer built-in functions', async () => {
  const { page } = await openGame('', 'canvas', 1);
  const player = new PlayerPage(page);
  const built = await player.read(USES);
  const [text, button] = await loginPictures(player);
  for (const [owner, names] of Object.entries(NEWER)) {
    // Init scripts run before the page's own at each later load, so the members are gone after the
    // reload and after `goto` too.
    await page.addInitScript(`for (const name of '${names}'.split(' ')) delete ${owner}[name];`);
  }
  await page.addInitScript(UNSTABLE_SORT);
  await page.reload();
  const [oldText, oldButton] = await loginPictures(player);
  // Two decimal places count: against 20000 bytes, 20080 pass and 20200 don't.
  expect(oldText! / text!).toBeCloseTo(1);
  expect(oldButton! / button!).toBeCloseTo(1);

  await page.goto(`${page.url()}?open=MailView`);
  expect(await player.read(WIDTH)).toBe(phone.width);
  await player.tap('MailView.list_mail.children.0');
  await player.until(`zev.ui.getViewByName('MailContainView')?.stage`);
  expect(await player.read(USES)).toBe(built);
});
