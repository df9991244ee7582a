import { expect, test } from 'vitest';
import type { Drawing } from '../../tools/browser.ts';
import { openGame } from './page.ts';

type Engine = typeof import('#engine');
type Renderer = import('#engine').Renderer;
type Stage = import('#engine').Stage;

/** What the tests below share. It runs in the page. */
interface Lab {
  engine: Engine;
  stage: Stage;
  renderer: Renderer;
  /** Lays out and draws a frame, and returns the canvas's pixels. */
  frame(): Uint8ClampedArray;
  /** The largest difference between the pictures in any colour value. */
  difference(a: Uint8ClampedArray, b: Uint8ClampedArray): number;
  /** The number of letters drawn so far. A letter that is cached already isn't drawn again. */
  drawn(): number;
}

async function openLab(mode: Drawing) {
  const game = await openGame('', mode);
  await game.page.waitForFunction(() => 'zev' in window && 'startEngine' in (window.zev as object));
  await game.page.evaluate(async (mode) => {
    const engine = (window as unknown as { zev: Engine }).zev;
    const stage = new engine.Stage();
    // At two device pixels for each pixel of the stage, Chinese letters always begin on whole pixels.
    stage.setScreen(320, 568, 4);
    const canvas = document.createElement('canvas');
    const renderer = await engine.Renderer.create(stage, canvas, mode);
    renderer.texts.glyphs.limit = Infinity;
    let drawn = 0;
    const { fillText } = CanvasRenderingContext2D.prototype;
    CanvasRenderingContext2D.prototype.fillText = function (...args) {
      drawn++;
      fillText.apply(this, args);
    };
    const copy = document.createElement('canvas');
    const frame = () => {
      engine.stepFrame();
      renderer.render();
      copy.width = 1280;
      copy.height = 400;
      const pen = copy.getContext('2d', { willReadFrequently: true })!;
      pen.drawImage(canvas, 0, 0);
      return pen.getImageData(0, 0, copy.width, copy.height).data;
    };
    const difference = (a: Uint8ClampedArray, b: Uint8ClampedArray) => {
      let most = 0;
      for (let i = 0; i < a.length; i++) most = Math.max(most, Math.abs(a[i]! - b[i]!));
      return most;
    };
    const lab: Lab = { engine, stage, renderer, frame, difference, drawn: () => drawn };
    Object.assign(window, { lab });
  }, mode);
  // Problems of the game on the same page don't matter here.
  game.problems.length = 0;
  return game;
}

const modes: Drawing[] = ['webgl', 'canvas'];

test.each(modes)(
  'with %s a text looks as a plain canvas draws it, however often its letters come and go',
  async (mode) => {
    const { page, problems } = await openLab(mode);
    const unlike = await page.evaluate(() => {
      const { engine, stage, frame, difference } = (window as unknown as { lab: Lab }).lab;
      const font = '"Noto Sans CJK SC"';
      const plain = Object.assign(new engine.Label('暴击伤害降临'), { x: 10, y: 10, fontFamily: font });
      const outlined = new engine.Label('确定领取奖励');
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
      pen.fillText('暴击伤害降临', 20, 20 + 20 + Math.round(0.36 * 40));
      pen.font = `bold 48px ${font}`;
      Object.assign(pen, { lineJoin: 'round', lineWidth: 8, strokeStyle: '#3a1430', fillStyle: '#6eb84a' });
      pen.strokeText('确定领取奖励', 20, 80 + 24 + Math.round(0.36 * 48));
      pen.fillText('确定领取奖励', 20, 80 + 24 + Math.round(0.36 * 48));
      stage.removeChildren();
      return difference(ours, pen.getImageData(0, 0, 1280, 400).data);
    });
    expect(unlike).toBeLessThan(12);

    const result = await page.evaluate(async () => {
      const { engine, stage, renderer, frame, difference, drawn } = (window as unknown as { lab: Lab }).lab;
      const label = new engine.Label('女神降临 Power 9,876');
      Object.assign(label, { x: 10, y: 10, size: 30, stroke: 2, strokeColor: 0x3a1430 });
      stage.addChild(label);
      const before = frame();
      label.removeSelf();
      const other = stage.addChild(Object.assign(new engine.Label(), { width: 640, size: 30, stroke: 2 }));
      // Shows more letters than the cache can hold, a few hundred at a time.
      for (let code = 0x4e00; code < 0x4e00 + 2400; code += 400) {
        other.text = String.fromCharCode(...Array.from({ length: 400 }, (_, i) => code + i));
        frame();
      }
      other.removeSelf();
      stage.addChild(label);
      const drawnBefore = drawn();
      const replaced = difference(before, frame());
      const again = drawn() - drawnBefore;

      const gl = (renderer as unknown as { pixi: { gl?: WebGLRenderingContext } }).pixi.gl;
      const loss = gl?.getExtension('WEBGL_lose_context');
      let lost = 0;
      if (loss) {
        loss.loseContext();
        await new Promise((done) => setTimeout(done, 100));
        loss.restoreContext();
        await new Promise((done) => setTimeout(done, 300));
        lost = difference(before, frame());
      }
      // Moves to a screen with a lower pixel ratio and back.
      const settled = async (ratio: number) => {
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
    expect(result.coarse).toBeGreaterThan(100);
    problems.length = 0;
  },
);

test('letters are drawn when they are seen, once, and for a few milliseconds a frame', async () => {
  const { page, problems } = await openLab('webgl');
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
    const same = stage.addChild(Object.assign(new engine.Label('八七八'), { textColor: 0xff0000, y: 50 }));
    frame();
    count();
    engine.prepareLetters('天地地', [{}], 1);
    frame();
    count();
    same.text = '地';
    frame();
    count();
    // Without any time left, one new letter per frame is still drawn, until the text is complete.
    renderer.texts.glyphs.limit = 0;
    same.text = '甲乙丙';
    for (let i = 0; i < 5; i++) {
      frame();
      count();
    }
    return counts;
  });
  expect(result).toEqual([0, 2, 2, 3, 3, 4, 5, 6, 6, 6]);
  problems.length = 0;
});
