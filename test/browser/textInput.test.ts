/*
 * Checks that keys typed in a real browser reach the engine's text input after a tap, and that a
 * tap elsewhere ends the input. The game's page is opened just to learn its address and scripts.
 * An empty page at the same address then loads the library alone, and the field lives there
 * without the game.
 */
import { expect, test } from 'vitest';
import { openGame } from './page.ts';

interface Space {
  zev: typeof import('#engine');
  pageData: { scripts: string[] };
  field: InstanceType<typeof import('#engine').TextInput>;
}

test('keys reach a text input through the page, until a tap elsewhere ends it', async () => {
  const { page, problems } = await openGame();
  const { scripts } = await page.evaluate(() => (window as unknown as Space).pageData);
  const root = page.url();
  await page.route('**/library', (route) => route.fulfill({ contentType: 'text/html', body: '<body>' }));
  await page.goto(`${root}library`);
  for (const script of scripts.filter((name) => name.startsWith('pub/'))) {
    // Each script is awaited before the next is added, which keeps the page's order.
    await page.addScriptTag({ url: root + script });
  }
  problems.length = 0;

  await page.evaluate(async () => {
    const space = window as unknown as Space;
    const { zev } = space;
    const stage = await zev.startEngine({ renderMode: 'webgl', document: zev.Container });
    space.field = stage.addChild(new zev.TextInput());
    space.field.skinName = { w: 640, h: 200, kids: [{ is: 'label', id: 'textDisplay', w: 640, h: 200 }] };
    space.field.maxChars = 5;
  });
  const state = () =>
    page.evaluate(() => {
      const { field } = window as unknown as Space;
      return [field.text, field.focused, document.querySelectorAll('input').length];
    });
  const canvas = (await page.locator('canvas').boundingBox())!;
  await page.touchscreen.tap(canvas.x + 50, canvas.y + 20);
  await page.keyboard.type('Hello there');
  expect(await state()).toEqual(['Hello', true, 1]);
  // The field is 200 units high at the top, so a tap near the lower edge misses it.
  await page.touchscreen.tap(canvas.x + 50, canvas.y + canvas.height - 20);
  expect(await state()).toEqual(['Hello', false, 0]);
});
