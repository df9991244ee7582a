/*
 * Swaps the game for a bare page and has the shared library draw, play and free resources there.
 * The steps share one page and build on each other: the visit to the game supplies the script list
 * and the settings, the drawing checks come before the graphics context is taken away, and a
 * second start at the end shows what the library kept from the first.
 */
import type { Page } from 'playwright-core';
import { expect, inject, test } from 'vitest';
import type { Texture } from '#engine';
import { openGame } from './page.ts';

/**
 * What functions given to `evaluate` expect on `window`. They run in the page and can't see this
 * module's variables, so each takes `zev` from there again.
 */
interface Space {
  zev: typeof import('#engine') & typeof import('#pub');
  js_gameVars: { resRoot: string; resQufuVerName: string };
  pageData: { scripts: string[]; settings: { resQufuVerName: string } };
}

/** Opens a page of the same host that has only the shared library, so that no game starts. */
async function openLibrary(page: Page, scripts: string[], resQufuVerName: string): Promise<void> {
  const root = inject('host');
  await page.goto(`${root}library`);
  const settings = { resRoot: root, resQufuVerName };
  await page.evaluate((vars) => Object.assign(window, { js_gameVars: vars }), settings);
  // Each script is awaited before the next is added, so they run in the order of the list, with
  // the settings already in place.
  for (const script of scripts) await page.addScriptTag({ url: root + script });
  await page.evaluate(async () => {
    const { zev, js_gameVars } = window as unknown as Space;
    zev.app.start(await zev.startEngine({ renderMode: 'webgl', document: zev.Container as never }));
    const root = `${js_gameVars.resRoot}res/qufuResource/`;
    await zev.resources.loadMap(root + js_gameVars.resQufuVerName, root);
    await zev.resources.loadGroup('preload');
  });
}

/** A picture of one white pixel. */
const POINT = 'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8/x8AAwMCAO+ip1sAAAAASUVORK5CYII=';

test('sheets, figures, skeletons, particles, sounds and the database work in a browser', async () => {
  const { page, problems } = await openGame();
  const { scripts, settings } = await page.evaluate(() => (window as unknown as Space).pageData);
  const library = scripts.filter((name) => name.startsWith('pub/'));
  // The test itself answers this address. It belongs to the host's origin, so the page shares the
  // browser's database with the game.
  await page.route('**/library', (route) => route.fulfill({ contentType: 'text/html', body: '<body>' }));
  await openLibrary(page, library, settings.resQufuVerName);
  // Emptied in place, because the check at the end of `openGame` holds this same array.
  problems.length = 0;
  const sparks = { maxParticles: 5, lifespan: [1000], speed: [100] };
  await page.route('**/spark_json?*', (route) => route.fulfill({ json: sparks }));
  const point = { contentType: 'image/png', body: Buffer.from(POINT, 'base64') };
  await page.route('**/{spark,idle}_png?*', (route) => route.fulfill(point));

  const shown = await page.evaluate(async () => {
    const { zev } = window as unknown as Space;
    const { stage } = zev.app;
    const sheet = Object.values(zev.resources.copyFiles()).find(({ type }) => type === 'sheet')!;
    const frame = zev.resources.getRes<{ width: number }>(sheet.subkeys!.split(',')[1]!)!;
    const clip = stage.addChild(zev.MovieClip.get());
    const played = new Promise<void>((done) => void clip.play('body/101/101_stand_4', 1, done));
    const figure = stage.addChild(zev.DbCreateItem.get('lamu'));
    // The listener is added in the same turn in which the figure is created, before anything is
    // awaited, so an event that comes later can't be missed.
    await Promise.all([played, new Promise((done) => figure.once(zev.SKELETON_STARTED, done))]);
    const sparks = stage.addChild(new zev.ParticleClip());
    sparks.setPath('spark');
    sparks.play();
    // The clip may have no child yet, which counts as no particles; the loop below then looks
    // again in the next frame.
    const flying = () => sparks.getChildAt(0)?.body.children.length ?? 0;
    while (!flying()) await new Promise(requestAnimationFrame);
    return { frame: frame.width > 0, clip: clip.maxFrame > 3, figure: figure.numChildren };
  });
  expect(shown).toEqual({ frame: true, clip: true, figure: 2 });

  // The first drawing uses pixels that were decoded in advance. When the graphics card has freed them, the file is read
  // again.
  const drawn = await page.evaluate(() => {
    const { zev } = window as unknown as Space;
    const { stage } = zev.app;
    // Only what is visible now is remembered, so restoring it later doesn't reveal what was hidden
    // before.
    const others = stage.children.filter(({ visible }) => visible);
    for (const other of others) other.visible = false;
    const sheet = Object.values(zev.resources.copyFiles()).find(({ type }) => type === 'sheet')!;
    const name = sheet.subkeys!.split(',')[1]!;
    const picture = stage.addChild(new zev.Img(name));
    const { source } = zev.resources.getRes<Texture>(name)!;
    const pen = document.createElement('canvas').getContext('2d')!;
    const look = async () => {
      // Read the canvas right after the frame, because the browser clears it later.
      await new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(done)));
      // Drawing adds to what is there. Without clearing, an earlier picture would show through
      // transparent pixels and hide that it has gone.
      pen.clearRect(0, 0, 300, 150);
      pen.drawImage(document.querySelector('canvas')!, 0, 0);
      return pen.getImageData(0, 0, 300, 150).data;
    };
    return (async () => {
      const first = await look();
      source.unload();
      const again = await look();
      picture.removeSelf();
      const without = await look();
      for (const other of others) other.visible = true;
      const apart = (other: Uint8ClampedArray) =>
        first.reduce((most, value, i) => Math.max(most, Math.abs(value - other[i]!)), 0);
      // `apart` gives the largest difference of any colour value, from 0 to 255. A pixel going
      // from 200 to 198 still counts as the same, while without the picture some value must change
      // by more than 50.
      return { shown: apart(without) > 50, same: apart(again) < 4 };
    })();
  });
  expect(drawn).toEqual({ shown: true, same: true });

  // Browsers play no sound before the first tap.
  await page.evaluate(() => (window as unknown as Space).zev.soundMgr.play('qufulogin_bgm_mp3'));
  await page.touchscreen.tap(100, 100);
  const sounds = await page.evaluate(async () => {
    const { zev } = window as unknown as Space;
    const wait = (ms: number) => new Promise((done) => setTimeout(done, ms));
    const begin = performance.now();
    zev.soundMgr.playOnce('ui_role_open');
    // Looks every 50 ms whether the sound is still there. If it were gone after 150 ms, it would
    // count as not heard.
    while (zev.soundMgr.has('ui_role_open') && performance.now() - begin < 20_000) await wait(50);
    return { heard: performance.now() - begin > 300, music: zev.soundMgr.has('qufulogin_bgm_mp3') };
  });
  expect(sounds).toEqual({ heard: true, music: true });

  // A device with little memory takes the graphics context away. Pictures that aren't shown must then be freed at once.
  const kept = await page.evaluate(async () => {
    const { zev } = window as unknown as Space;
    zev.setAssetSource(new zev.AssetAdapter());
    await zev.resources.load('idle_png');
    zev.app.stage.addChild(new zev.Img('idle_png')).removeSelf();
    zev.loopMgr.clearAll(zev.ImageCache.ins);
    zev.stepFrame(11_000);
    // This has to be true: the unused picture outlasts 11 seconds of game time, so its absence
    // afterwards comes from the lost context.
    const before = !!zev.resources.getRes('idle_png');
    const canvas = document.querySelector('canvas')!;
    const lost = new Promise((done) => canvas.addEventListener('webglcontextlost', done));
    canvas.getContext('webgl2')!.getExtension('WEBGL_lose_context')!.loseContext();
    // The event comes some time after the call, so the second look has to wait for it.
    await lost;
    return [before, !!zev.resources.getRes('idle_png')];
  });
  expect(kept).toEqual([true, false]);

  // At the next start, the texts come from the database.
  const asked: string[] = [];
  page.on('request', (request) => asked.push(request.url()));
  await openLibrary(page, library, settings.resQufuVerName);
  // Requests for pictures prove that the second start did load something; otherwise the empty list
  // of JSON files would mean nothing.
  expect(asked.filter((url) => /\.png/.test(url)).length).toBeGreaterThan(0);
  expect(asked.filter((url) => /\.json/.test(url))).toEqual([]);
});
