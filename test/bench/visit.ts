import type { Browser, Page } from 'playwright-core';
import { phone } from '../../tools/browser.ts';
import { PlayerPage } from '../browser/PlayerPage.ts';
import type { Row } from './index.ts';

const FIELD_MS = 40_000;
/** If nothing arrives for this time, the screen has loaded everything that it has requested. */
const QUIET_MS = 1500;
const SOUND = /[._]mp3$/;

const LOGIN = '!!zev?.ServerMgr?.ins.serverMessge && !!zev.ViewMgr.ins.login.selectVo';
/** The main screen lies over the field, and all its pictures have arrived. */
const MAIN_SCREEN = `(() => {
  const { dialogLayer, bottomLayer, ui, Img } = zev;
  if (dialogLayer.stage || bottomLayer.stage || !ui?.getViewByName('MainView')?.isShown) return false;
  const complete = (part) =>
    !part.visible || (part instanceof Img ? !part.source || !!part.texture : (part.children ?? []).every(complete));
  return complete(ui.getViewByName('MainView')) && complete(ui.bottomLayer);
})()`;

/** Counts the traffic of the network, without sounds. */
class Traffic {
  bytes = 0;
  requests = 0;
  /** The part of it that an earlier visit had loaded already. */
  again = 0;
  private last = Date.now();

  /** `seen` has the addresses of all visits. */
  static async of(page: Page, seen: Set<string>): Promise<Traffic> {
    const traffic = new Traffic();
    const before = new Set(seen);
    const session = await page.context().newCDPSession(page);
    const asked = new Map<string, string>();
    session.on('Network.requestWillBeSent', ({ requestId, request }) => asked.set(requestId, request.url));
    // Files from the browser's cache are no traffic.
    session.on('Network.requestServedFromCache', ({ requestId }) => asked.delete(requestId));
    session.on('Network.responseReceived', ({ requestId, response }) => {
      if (response.fromDiskCache) asked.delete(requestId);
    });
    session.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
      const path = asked.get(requestId)?.split('?')[0];
      traffic.last = Date.now();
      // When a picture is decoded from bytes in memory, the browser reports that as a request, too.
      if (!path?.startsWith('http') || SOUND.test(path)) return;
      traffic.bytes += encodedDataLength;
      traffic.requests++;
      if (before.has(path)) traffic.again += encodedDataLength;
      seen.add(path);
    });
    await session.send('Network.enable');
    return traffic;
  }

  async quiet(): Promise<void> {
    while (Date.now() - this.last < QUIET_MS) await new Promise((done) => setTimeout(done, 100));
  }
}

/** A late-game player returns: from the login screen to the main screen, where he stays for a while. */
async function visit(page: Page, address: string, seen: Set<string>) {
  const traffic = await Traffic.of(page, seen);
  const player = new PlayerPage(page);
  const now = () => ({
    megabytes: traffic.bytes / 1e6,
    requests: traffic.requests,
    again: traffic.again / 1000,
  });
  await page.goto(address);
  await player.until(LOGIN);
  await player.until("!document.querySelector('#loading:not(.done)')");
  const login = now();
  // The files for what follows the start button are loaded ahead.
  await traffic.quiet();
  if (!(await player.read('zev.ViewMgr.ins.login.ckBox.selected'))) await player.tap('LoginView.ckBox');
  await player.tap('LoginView.btnEnter');
  await player.until(MAIN_SCREEN);
  const main = now();
  await page.waitForTimeout(FIELD_MS);
  return { login, main, field: now() };
}

/** Measures what a phone has to load, with empty caches and with those of the last visit. */
export async function loading(browser: Browser, root: string): Promise<Row[]> {
  const context = await browser.newContext({
    viewport: phone,
    deviceScaleFactor: 0.5,
    hasTouch: true,
    isMobile: true,
  });
  const address = `${root}?profile=late&account=visitor`;
  const seen = new Set<string>();
  const go = async () => {
    const page = await context.newPage();
    const found = await visit(page, address, seen);
    await page.close();
    return found;
  };
  const { login, main, field } = await go();
  const again = await go();
  await context.close();
  return [
    { title: 'up to the login screen', unit: 'MB', ratio: login.megabytes, most: 2 },
    { title: 'up to the main screen', unit: 'MB', ratio: main.megabytes, most: 5 },
    { title: 'the same', unit: 'requests', ratio: main.requests, most: 150 },
    { title: 'after 40 s on the field', unit: 'MB', ratio: field.megabytes, most: 10 },
    // Only movements of figures that didn't occur in the last visit are new to the caches.
    {
      title: `the same way once more, beside ${(again.field.megabytes - again.field.again / 1000).toFixed(1)} MB never loaded before`,
      unit: 'kB',
      ratio: again.field.again,
      most: 100,
    },
  ];
}
