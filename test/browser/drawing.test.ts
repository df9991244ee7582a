/*
 * Disturbs the drawing in a browser page and checks that the pictures afterwards are right. The
 * tests with `openLab` work on `window.lab`: they draw a frame, cause exceptions or take the
 * graphics context away, draw again and compare the pixels with `difference`, where 0 means that
 * two pictures are equal. Functions that were replaced to fail have to be put back before the
 * frame that is compared, or that frame would fail, too. The last test instead turns the viewport
 * of the whole game and looks for bright pixels in a screenshot.
 */
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { expect, test } from 'vitest';
import { phone, type Drawing } from '../../tools/browser.ts';
import { openLab, type Lab } from './lab.ts';
import { openGame } from './page.ts';
import { IN_WORLD, PlayerPage, SERVER_CHOSEN } from './PlayerPage.ts';

/** Long enough for machines that are busy with other things. */
const PATIENCE = 180_000;

test.each(['webgl', 'canvas'] as Drawing[])(
  'with %s an exception while drawing costs one frame, wherever it happens',
  async (mode) => {
    const page = await openLab(mode);
    const result = await page.evaluate(() => {
      // The function runs in the page and can't reach variables of this file. So it takes its
      // tools from `window`, and only plain values come back.
      const { engine, stage, renderer, frame, difference } = (window as unknown as { lab: Lab }).lab;
      const group = (x: number, parent: InstanceType<typeof engine.Group>) =>
        parent.addChild(Object.assign(new engine.Group(), { x, width: 300, height: 100 }));
      const ground = stage.addChild(Object.assign(new engine.Group(), { width: 640, height: 200 }));
      ground.addChild(new engine.Label('before'));
      // In a list, a grey row has a list of its own, in which something is grey, too.
      const list = group(100, ground);
      list.scrollEnabled = true;
      const row = group(0, list);
      row.addChild(new engine.Label('grey'));
      row.filters = [engine.greyFilter()];
      const inner = group(60, row);
      inner.scrollEnabled = true;
      const button = inner.addChild(new engine.Label('inner'));
      button.filters = [engine.greyFilter()];
      // The list ends at x = 100 + 300 = 400, so this label stands beside it. It is added after
      // the list, which shows whether a failure inside the list spoils what follows.
      ground.addChild(Object.assign(new engine.Label('behind'), { x: 450 }));
      const whole = frame();

      const { batch } = (renderer as unknown as { pixi: import('pixi.js').WebGLRenderer }).pixi.renderPipes;
      const execute = batch.execute.bind(batch);
      const later: number[] = [];
      // Each round lets the next batch of a frame fail. If a frame has five batches, the rounds 0
      // to 4 throw and add an entry to `later`; in round 5 the count never reaches `failing`, the
      // frame succeeds and the loop ends.
      for (let failing = 0; ; failing++) {
        let count = 0;
        batch.execute = (one) => {
          if (count++ === failing) throw new Error('This batch fails.');
          execute(one);
        };
        try {
          frame();
          break;
        } catch {
          // The real function has to be back before the next frame, which must equal `whole`
          // although the frame before it broke off.
          batch.execute = execute;
          later.push(difference(whole, frame()));
        }
      }
      return { later, shows: difference(whole, new Uint8ClampedArray(whole.length)) };
    });
    // A fully transparent picture would give 0 here. Without this check, two empty pictures would
    // pass as equal.
    expect(result.shows).toBeGreaterThan(200);
    expect(result.later.length).toBeGreaterThan(3);
    expect(Math.max(...result.later)).toBe(0);
  },
);

test('what first turns grey while the graphics context is lost is visible afterwards', async () => {
  const page = await openLab('webgl');
  const seen = await page.evaluate(async () => {
    const { engine, stage, frame, difference, loseContext } = (window as unknown as { lab: Lab }).lab;
    const label = stage.addChild(new engine.Label('grey'));
    // Draws the label once in its normal colour, so that the filter is first needed while the
    // context is lost.
    frame();
    await loseContext(() => {
      label.filters = [engine.greyFilter()];
      frame();
    });
    const grey = frame();
    // Both frames come after the restoration and differ only in this label. If the grey label
    // weren't drawn, they would be equal and the result would be 0.
    label.visible = false;
    return difference(grey, frame());
  });
  expect(seen).toBeGreaterThan(100);
});

test('a lost graphics context costs none of forty pictures', async () => {
  const page = await openLab('webgl');
  const result = await page.evaluate(async () => {
    const { engine, stage, frame, difference, loseContext } = (window as unknown as { lab: Lab }).lab;
    for (let i = 0; i < 40; i++) {
      const canvas = Object.assign(document.createElement('canvas'), { width: 8, height: 8 });
      const pen = canvas.getContext('2d')!;
      // The hues go from 0 to 351 in steps of 9, and the pictures stand side by side from x = 0 to
      // 312. So a picture that is missing or swapped with another changes the pixels.
      pen.fillStyle = `hsl(${i * 9} 100% 50%)`;
      pen.fillRect(0, 0, 8, 8);
      stage.addChild(Object.assign(new engine.Img(engine.newTexture(canvas)), { x: i * 8 }));
    }
    const before = frame();
    await loseContext();
    return {
      lost: difference(before, frame()),
      shows: difference(before, new Uint8ClampedArray(before.length)),
    };
  });
  expect(result).toEqual({ lost: 0, shows: 255 });
});

test('exceptions while something grey is drawn take no graphics memory', async () => {
  const page = await openLab('webgl');
  const result = await page.evaluate(() => {
    const { addGreyLabels, renderer, frame, difference } = (window as unknown as { lab: Lab }).lab;
    addGreyLabels();
    const whole = frame();

    const { gl, renderPipes } = (renderer as unknown as { pixi: import('pixi.js').WebGLRenderer }).pixi;
    const { batch } = renderPipes;
    const execute = batch.execute.bind(batch);
    let textures = 0;
    const createTexture = gl.createTexture.bind(gl);
    // Counts from here on, after a complete frame has created the textures that it needs. A
    // failing frame that doesn't return its textures would make a later one create more.
    gl.createTexture = () => {
      textures++;
      return createTexture();
    };
    let thrown = 0;
    for (const failing of [0, 1, 2]) {
      let count = 0;
      batch.execute = (one) => {
        if (count++ === failing) throw new Error('This batch fails.');
        execute(one);
      };
      for (let i = 0; i < 3; i++) {
        // Starts the count again for each frame, so that the same batch fails three times in a
        // row. Otherwise only the first of the three frames would reach `failing` exactly.
        count = 0;
        try {
          frame();
        } catch {
          thrown++;
        }
      }
    }
    batch.execute = execute;
    // The properties are evaluated in this order, so `textures` is read before the last frame is
    // drawn.
    return { thrown, textures, changed: difference(whole, frame()) };
  });
  // Three positions with three frames each make nine exceptions. Fewer would mean that a frame had
  // too few batches to fail at the position.
  expect(result).toEqual({ thrown: 9, textures: 0, changed: 0 });
});

test('an exception while the area of something grey is measured costs one frame', async () => {
  const page = await openLab('webgl');
  const result = await page.evaluate(async () => {
    const { addGreyLabels, frame, difference, newLab } = (window as unknown as { lab: Lab }).lab;
    addGreyLabels();
    const whole = frame();
    const nextFrames: { error: string; changed: number }[] = [];
    for (const first of [1, 2, 3]) {
      // A new renderer for each value of `first` lets its very first grey frame fail at the first,
      // second or third measurement.
      const lab = await newLab();
      lab.addGreyLabels();
      const { filter } = (lab.renderer as unknown as { pixi: import('pixi.js').WebGLRenderer }).pixi;
      const measure = filter['_calculateFilterArea'];
      // The first exception comes before this renderer has ever drawn anything grey.
      for (const failing of [first, 1, 2, 3]) {
        let calls = 0;
        filter['_calculateFilterArea'] = (...args: unknown[]) => {
          // Counts from 1, unlike the batches above. `addGreyLabels` makes three groups with
          // filters, one for each value of `failing`.
          if (++calls === failing) throw new Error('No area');
          measure.apply(filter, args);
        };
        let error = '';
        try {
          lab.frame();
        } catch (thrown) {
          error = (thrown as Error).message;
        }
        filter['_calculateFilterArea'] = measure;
        // `whole` comes from another renderer, so this also shows that the new one draws the same
        // picture. An `error` that is still empty means that nothing was thrown, and fails the
        // comparison below.
        nextFrames.push({ error, changed: difference(whole, lab.frame()) });
      }
    }
    return { nextFrames, shows: difference(whole, new Uint8ClampedArray(whole.length)) };
  });
  expect(result.shows).toBeGreaterThan(100);
  // Three new labs with four failures each give twelve entries.
  expect(result.nextFrames).toEqual(Array(12).fill({ error: 'No area', changed: 0 }));
});

test(
  'the picture stays when the phone is turned while the letters of a screen are still being drawn',
  async () => {
    const { page } = await openGame(`?account=t${Date.now().toString(36)}&profile=late`, 'webgl', 1);
    const player = new PlayerPage(page);
    await player.until(SERVER_CHOSEN);
    await player.tap('LoginView.btnEnter');
    await player.until(IN_WORLD);
    await page.evaluate(() => {
      const { fillText } = CanvasRenderingContext2D.prototype;
      CanvasRenderingContext2D.prototype.fillText = function (...args) {
        // Blocks the page for at least 3 ms per call, so that a screen full of letters takes long
        // enough to be interrupted by the turn.
        const end = performance.now() + 3;
        while (performance.now() < end);
        fillText.apply(this, args);
      };
    });
    await player.tap('MainBottomView.tabBtn.children.1');
    await player.until(`zev.ui.getViewByName('BagView')?.stage`);
    // Some of the bag's letters appear before the turn, and some after it.
    await page.waitForTimeout(3000);
    await page.setViewportSize({ width: phone.height, height: phone.width });
    await page.waitForTimeout(3000);

    const picture = await loadImage(await page.screenshot());
    const pen = createCanvas(picture.width, picture.height).getContext('2d');
    pen.drawImage(picture, 0, 0);
    const { data } = pen.getImageData(0, 0, picture.width, picture.height);
    // Every fourth value is the opacity, which would be high even in a black picture. Only red,
    // green and blue count.
    expect(data.some((value, i) => i % 4 < 3 && value > 200)).toBe(true);
  },
  PATIENCE,
);
