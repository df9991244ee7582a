/*
 * Compares the pixels of the engine's labels in a real browser, once per drawing mode where both
 * matter, and counts how many letters are drawn. Each test opens a page with `openLab` and runs
 * its body there through `page.evaluate`, so just plain numbers come back to the assertions.
 * `frame` yields the pixels that `difference` compares, and `drawn` is a running count from which
 * an earlier reading is subtracted. The steps of a test share one stage and one letter cache, so
 * their order matters.
 */
import { expect, test } from 'vitest';
import type { Drawing } from '../../tools/browser.ts';
import { openLab, type Lab } from './lab.ts';

const modes: Drawing[] = ['webgl', 'canvas'];

test.each(modes)(
  'with %s a text looks as a plain canvas draws it, however often its letters come and go',
  async (mode) => {
    const page = await openLab(mode);
    const unlike = await page.evaluate(() => {
      const { engine, stage, frame, difference } = (window as unknown as { lab: Lab }).lab;
      const font = '"Noto Sans CJK SC"';
      const plain = Object.assign(new engine.Label('暴击伤害降临'), { x: 10, y: 10, fontFamily: font });
      const outlined = new engine.Label('确定领取奖励');
      // One stage unit is two pixels here. The fractions check rounding: x 10.2 and y 40.1 become
      // 20.4 and 80.2, and the letters are expected at 20 and 80.
      Object.assign(outlined, { x: 10.2, y: 40.1, size: 24, bold: true, fontFamily: font });
      Object.assign(outlined, { textColor: 0x6eb84a, stroke: 2, strokeColor: 0x3a1430 });
      stage.addChild(plain);
      stage.addChild(outlined);
      const ours = frame();

      const pen = Object.assign(document.createElement('canvas'), { width: 1280, height: 400 }).getContext(
        '2d',
      )!;
      pen.fillStyle = '#0b0718';
      pen.fillRect(0, 0, 1280, 400);
      pen.font = `40px ${font}`;
      pen.fillStyle = '#fef3d3';
      // The baseline is the top, plus half the letter size, plus 0.36 of the size: 20 + 20 + 14 =
      // 54.
      pen.fillText('暴击伤害降临', 20, 20 + 20 + Math.round(0.36 * 40));
      pen.font = `bold 48px ${font}`;
      // A canvas line is centred on the letter's edge. A stroke of 2 units is 4 pixels on each
      // side, so the line is 8 wide. The fill comes after the stroke to cover its inner half.
      Object.assign(pen, { lineJoin: 'round', lineWidth: 8, strokeStyle: '#3a1430', fillStyle: '#6eb84a' });
      pen.strokeText('确定领取奖励', 20, 80 + 24 + Math.round(0.36 * 48));
      pen.fillText('确定领取奖励', 20, 80 + 24 + Math.round(0.36 * 48));
      stage.removeChildren();
      return difference(ours, pen.getImageData(0, 0, 1280, 400).data);
    });
    expect(unlike).toBeLessThan(12);

    const result = await page.evaluate(async () => {
      const { engine, stage, frame, difference, drawn, loseContext } = (window as unknown as { lab: Lab })
        .lab;
      const label = new engine.Label('女神降临 Power 9,876');
      Object.assign(label, { x: 10, y: 10, size: 30, stroke: 2, strokeColor: 0x3a1430 });
      stage.addChild(label);
      const before = frame();
      label.removeSelf();
      const other = stage.addChild(Object.assign(new engine.Label(), { width: 640, size: 30, stroke: 2 }));
      // Shows more letters than the cache can hold, a few hundred at a time.
      for (let code = 0x4e00; code < 0x4e00 + 2400; code += 400) {
        // Six rounds of 400 consecutive codes show 2400 different letters.
        other.text = String.fromCharCode(...Array.from({ length: 400 }, (_, i) => code + i));
        frame();
      }
      other.removeSelf();
      stage.addChild(label);
      // Read just before the label returns, so that `again` counts this label's letters alone.
      const drawnBefore = drawn();
      const replaced = difference(before, frame());
      const again = drawn() - drawnBefore;

      await loseContext();
      const lost = difference(before, frame());
      // Moves to a screen with a lower pixel ratio and back.
      const settled = async (ratio: number) => {
        // 320 units at ratio 4 make 1280 pixels, but 960 at ratio 3. The first frame after a
        // change isn't compared, just the one 300 ms later.
        stage.setScreen(320, 568, ratio);
        frame();
        await new Promise((done) => setTimeout(done, 300));
        return frame();
      };
      const coarse = difference(before, await settled(3));
      const resized = difference(before, await settled(4));
      return { replaced, again, lost, coarse, resized };
    });
    // The four Chinese letters had to be drawn again. Otherwise the cache was never full, and this test would prove
    // nothing.
    expect(result).toMatchObject({ replaced: 0, again: 4 });
    // A new graphics context may round colours differently.
    expect(Math.max(result.lost, result.resized)).toBeLessThan(3);
    // Proves that the ratio has really changed. Otherwise `resized` would compare a screen that
    // was never touched.
    expect(result.coarse).toBeGreaterThan(100);
  },
);

test.each(modes)('with %s letters look the same in browsers that only measure their widths', async (mode) => {
  const page = await openLab(mode);
  const unlike = await page.evaluate(() => {
    const { engine, stage, renderer, frame, difference } = (window as unknown as { lab: Lab }).lab;
    const styles = [
      { size: 12, y: 4 },
      { size: 22, y: 22, stroke: 2, strokeColor: 0x3a1430 },
      { size: 30, y: 55, bold: true },
      { size: 48, y: 110, bold: true, italic: true, stroke: 3 },
    ];
    for (const style of styles) {
      stage.addChild(Object.assign(new engine.Label('jÅgẮ|fÇ Qy 9,8 龘暴（；）'), { x: 20 }, style));
    }
    const before = frame();
    const names = ['Left', 'Right', 'Ascent', 'Descent'].map((side) => `actualBoundingBox${side}`);
    // Without these four properties, `measureText` still reports a width but no longer how far the
    // ink reaches on each side.
    for (const name of names) Reflect.deleteProperty(TextMetrics.prototype, name);
    // Draws all letters anew.
    renderer.texts.contextChange();
    return difference(before, frame());
  });
  // Letters elsewhere on their pages may be rounded differently.
  expect(unlike).toBeLessThan(3);
});

test('letters are drawn when they are seen, once, and for a few milliseconds a frame', async () => {
  const page = await openLab('webgl');
  const result = await page.evaluate(() => {
    const { engine, stage, renderer, frame, drawn } = (window as unknown as { lab: Lab }).lab;
    const counts: number[] = [];
    // The game on the same page draws letters until this test begins.
    const before = drawn();
    const count = () => counts.push(drawn() - before);
    const label = stage.addChild(new engine.Label('一二三'));
    label.visible = false;
    label.text = '四五六';
    frame();
    count();
    label.text = '七八';
    label.visible = true;
    frame();
    count();
    // These letters are on screen in another colour already, so the count stays at 2.
    const same = stage.addChild(Object.assign(new engine.Label('八七八'), { textColor: 0xff0000, y: 50 }));
    frame();
    count();
    // Of the two different letters just one is drawn. It is the one that occurs twice, as showing
    // it later adds nothing to the count.
    engine.prepareLetters('天地地', [{}], 1);
    frame();
    count();
    same.text = '地';
    frame();
    count();
    // Without any time left, one new letter per frame is still drawn, until the text is complete.
    renderer.texts.glyphs.limit = 0;
    same.text = '甲乙丙';
    // Three new letters take three frames and give 4, 5 and 6. The last two frames show that
    // drawing then stops.
    for (let i = 0; i < 5; i++) {
      frame();
      count();
    }
    return counts;
  });
  expect(result).toEqual([0, 2, 2, 3, 3, 4, 5, 6, 6, 6]);
});
