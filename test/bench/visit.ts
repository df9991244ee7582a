import type { Browser, Page } from 'playwright-core';
import { phone } from '../../tools/browser.ts';
import { PlayerPage } from '../browser/PlayerPage.ts';
import type { Row } from './index.ts';

const FIELD_MS = 40_000;
/** Nothing has come for so long: the screen has all that it asked for. */
const QUIET_MS = 1500;
const SOUND = /[._]mp3$/;

const LOGIN = '!!zev?.ServerMgr?.ins.serverMessge && !!zev.ViewMgr.ins.login.selectVo';
/** The main screen lies over the field, and none of its pictures is still to come. */
const MAIN_SCREEN = `(() => {
  const { dialogLayer, bottomLayer, ui, Img } = zev;
  if (dialogLayer.stage || bottomLayer.stage || !ui?.getViewByName('MainView')?.isShown) return false;
  const complete = (part) =>
    !part.visible || (part instanceof Img ? !part.source || !!part.texture : (part.children ?? []).every(complete));
  return complete(ui.getViewByName('MainView')) && complete(ui.bottomLayer);
})()`;

/** What the network has carried, sound aside. */
class Traffic {
  bytes = 0;
  requests = 0;
  /** The part of it that an earlier visit had loaded already. */
  again = 0;
  private last = Date.now();

  /** `seen` holds the addresses of all visits. */
  static async of(page: Page, seen: Set<string>): Promise<Traffic> {
    const traffic = new Traffic();
    const before = new Set(seen);
    const session = await page.context().newCDPSession(page);
    const asked = new Map<string, string>();
    session.on('Network.requestWillBeSent', ({ requestId, request }) => asked.set(requestId, request.url));
    // What the browser has kept is no traffic.
    session.on('Network.requestServedFromCache', ({ requestId }) => asked.delete(requestId));
    session.on('Network.responseReceived', ({ requestId, response }) => {
      if (response.fromDiskCache) asked.delete(requestId);
    });
    session.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
      const path = asked.get(requestId)?.split('?')[0];
      traffic.last = Date.now();
      // A picture's second way, from its bytes in memory to an image, is no request.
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

/** A late-game player comes back: over the login screen to the main one, and stays on the field for a while. */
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
  // What comes after the start button is loaded ahead.
  await traffic.quiet();
  if (!(await player.read('zev.ViewMgr.ins.login.ckBox.selected'))) await player.tap('LoginView.ckBox');
  await player.tap('LoginView.btnEnter');
  await player.until(MAIN_SCREEN);
  const main = now();
  await page.waitForTimeout(FIELD_MS);
  return { login, main, field: now() };
}

/** What a phone has to load, with nothing in its caches and with all that the last visit left there. */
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
    // Figures that turn and strike as they didn't the last time are new to every cache.
    {
      title: `the same way once more, beside ${(again.field.megabytes - again.field.again / 1000).toFixed(1)} MB never loaded before`,
      unit: 'kB',
      ratio: again.field.again,
      most: 100,
    },
  ];
}
