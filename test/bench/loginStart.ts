import type { Browser, Page } from 'playwright-core';
import { phone } from '../../tools/browser.ts';
import { median } from './compare.ts';
import type { Row } from './index.ts';

const ROUNDS = 9;

interface Probe {
  /** Where to tap, as shares of the screen's size. */
  tapAt: [number, number];
  reacted(): boolean;
  /** Milliseconds from the start of the page to the first tap that did something. */
  takesTaps?: number;
}

/**
 * Taps the canvas repeatedly until something reacts. This code is a text, because the compiler's helper functions don't
 * exist in the page.
 */
const probe = `
  Element.prototype.setPointerCapture = function () {};
  (function tap() {
    const [x, y] = window.tapAt ? [innerWidth * tapAt[0], innerHeight * tapAt[1]] : [-1, -1];
    const target = document.elementFromPoint(x, y);
    if (target && target.tagName === 'CANVAS') {
      for (const type of ['pointerdown', 'pointerup']) {
        target.dispatchEvent(new PointerEvent(type, { clientX: x, clientY: y, pointerId: 1 }));
      }
    }
    if (window.reacted && reacted()) window.takesTaps = performance.now();
    else setTimeout(tap, 4);
  })();`;

/** The game's page. The tap opens the notices on the login screen. */
const loginProbe = `
  window.tapAt = [0.92, 0.05];
  window.reacted = () => !!window.zev && !!zev.dialogLayer && zev.dialogLayer.numChildren > 1;`;

/** A page with the engine alone, which draws one picture and then reacts to taps on it. */
const barePage = (scripts: string[], root: string, picture: string): string => `<!doctype html>
  <meta name="viewport" content="width=device-width, initial-scale=1">
  <style>body { position: fixed; inset: 0; margin: 0 }</style>
  <body>
  <script>js_gameVars = { resRoot: '${root}' }; tapAt = [0.5, 0.5]; reacted = () => window.tapped</script>
  ${scripts.map((script) => `<script src="${root}${script}"></script>`).join('')}
  <script>
    zev.startEngine({ renderMode: 'webgl', document: class extends zev.Container {
      onAdded() {
        const picture = this.addChild(new zev.Img());
        const drawn = () => picture.clk(() => (window.tapped = true));
        picture.on('complete', () => requestAnimationFrame(() => requestAnimationFrame(drawn)));
        picture.source = '${picture}';
      }
    } });
  </script>`;

async function untilTapped(page: Page, address: string): Promise<number> {
  await page.goto(address);
  await page.waitForFunction(() => 'takesTaps' in window);
  return page.evaluate(() => (window as unknown as Probe).takesTaps!);
}

/** Measures how long the player waits for the login screen when everything is in the browser's cache. */
export async function loginStart(browser: Browser, root: string): Promise<Row> {
  const context = await browser.newContext({ viewport: phone, hasTouch: true, isMobile: true });
  const page = await context.newPage();
  const login = `${root}?account=bench`;
  await page.addInitScript(probe);
  await page.addInitScript(`if (!/bare/.test(location)) { ${loginProbe} }`);
  // The screen may react to taps before its picture has arrived.
  const [picture] = await Promise.all([
    page.waitForResponse(/loading1_[0-9a-f]{8}\.jpg/),
    untilTapped(page, login),
  ]);
  const scripts = await page.evaluate<string[]>('pageData.scripts');
  const library = scripts.filter((name) => name.startsWith('pub/'));
  const body = barePage(library, root, picture.url().split('?')[0]!);
  await page.route('**/bare', (route) => route.fulfill({ contentType: 'text/html', body }));
  const [ours, other]: [number[], number[]] = [[], []];
  for (let i = 0; i < ROUNDS; i++) {
    other.push(await untilTapped(page, `${root}bare`));
    ours.push(await untilTapped(page, login));
  }
  await context.close();
  const times = { ours: median(ours), other: median(other) };
  return {
    title: 'the login screen takes taps, against a page with one picture',
    most: 1.5,
    ratio: times.ours / times.other,
    ...times,
  };
}
