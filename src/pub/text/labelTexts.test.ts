/*
 * Runs real labels through the hooks that importing labelTexts.ts installs, from store review and
 * long texts to pictures between letters. Long texts come from a stubbed `fetch` that looks them
 * up in `files`, so a test fills `files` before it assigns a text. Picture tests swap the shared
 * asset source for one that answers at once, later or not at all, and put the old one back
 * themselves, because `afterEach` only undoes the stubbed globals.
 */
import { assets, Group, Img, Label, setAssetSource, Stage, Texture } from '#engine';
import { TextureSource } from 'pixi.js';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { observer } from '../event/Observer.ts';
import { EmojiImage } from './EmojiImage.ts';
import { STRID } from './escape.ts';
import './labelTexts.ts';
import { setEmojiRows } from './pictureCode.ts';
import { RichTextField } from './RichTextField.ts';
import { StringUtil } from './StringUtil.ts';

let files: Record<string, string> = {};
let waiting = 0;

beforeEach(() => {
  // The listeners present before a test are the baseline, so a test can tell its own leftover
  // listeners from those of other code.
  waiting = observer.listenerCount;
  // A new object for each test, so the `iosHide` that one test sets doesn't reach the next.
  vi.stubGlobal('js_gameVars', {});
  vi.stubGlobal('fetch', async (url: string) => {
    // The id is cut out of the request's `strId`. An id that `files` lacks answers 404, which is
    // how a test makes a request fail.
    const text = files[/strId=([\w-]+)/.exec(url)![1]!];
    return new Response(text ?? '', { status: text === undefined ? 404 : 200 });
  });
});
afterEach(() => vi.unstubAllGlobals());

// Renamings add up: 首充送超值-回馈礼包 first becomes 首充送礼包, then 兑换送礼包. A hidden word empties the whole
// text instead.
test.each([
  ['购买商城道具', '兑换宝库道具'],
  ['首充送超值-回馈礼包', '兑换送礼包'],
  ['累计充值', ''],
  ['Vip 3', ''],
  ['3/20', '3/20'],
])('in store review %j reads %j', (text, shown) => {
  js_gameVars.iosHide = true;
  const label = new Label(text);
  expect(label.text).toBe(shown);
  // Runs go through the other hook, which has to change each run's text and keep its style.
  label.textFlow = [{ text, style: { bold: true } }];
  expect(label.text).toBe(shown);
});

test('a long text appears in its template with its parameters, and leaves no listener', async () => {
  files = { aaaaaa: '欢迎{0}来到{1}' };
  const text = StringUtil.substitute(`“${STRID}aaaaaa”`, '甲', '乙');
  const label = new Label('before');
  label.text = text;
  // The hook returns null while the text is loading, so the label goes on showing what it had.
  expect(label.text).toBe('before');
  await vi.waitFor(() => expect(label.text).toBe('“欢迎甲来到乙”'));
  expect(observer.listenerCount).toBe(waiting);
  // Once it is known it shows at once.
  expect(new Label(text).text).toBe('“欢迎甲来到乙”');
});

test('only the newest long text is shown, however late the first one comes', async () => {
  files = { bbbbb1: 'first {0}', bbbbb2: 'second {0}' };
  const label = new Label();
  label.text = StringUtil.substitute(`${STRID}bbbbb1`, 'x');
  // The second assignment takes the first listener off and gives the label a new `setTm`, so the
  // answer for bbbbb1 no longer matches.
  label.text = `${STRID}bbbbb2`;
  await Promise.all(['bbbbb1', 'bbbbb2'].map((id) => StringUtil.sysGetTextInfo(STRID + id)));
  // This text came without parameters, so its placeholder stays.
  expect(label.text).toBe('second {0}');
  label.text = `${STRID}nofile`;
  // A failed request changes nothing on the label, so the listener count is the only sign that the
  // answer has been dealt with.
  await vi.waitFor(() => expect(observer.listenerCount).toBe(waiting));
  expect(label.text).toBe('second {0}');
});

test('marked-up text becomes runs, a long one as soon as it is there', async () => {
  files = { cccccc: '<font color="#ff0000">红</font>字' };
  const label = new Label();
  label.textFlow = 'plain <b>text</b>';
  expect(label.textFlow.map(({ text }) => text)).toEqual(['plain ', 'text']);
  label.textFlow = `${STRID}cccccc`;
  await vi.waitFor(() => expect(label.text).toBe('红字'));
  expect(label.textFlow[0]!.style!.textColor).toBe(0xff0000);
});

test('on the channel with long words every text keeps them whole', () => {
  vi.stubGlobal('plt', { platform: { call: () => 24 } });
  // The text is assigned last, because the hook turns `wordWrap` back on only when a new text
  // arrives.
  const label = Object.assign(new Label(), { wordWrap: false, width: 50, text: 'abc def' });
  expect(label.numLines).toBe(2);
  // Three letters of 10 pixels: the line breaks at the space, although 50 pixels have room for
  // more.
  expect(label.lineWidths[0]).toBe(30);
});

// ---- pictures ----

const picture = (width: number, height: number): Texture =>
  new Texture({ source: new TextureSource({ width, height }) });

/** The text with each picture as its size. */
const shown = (label: Label): string =>
  label.textFlow
    .map(({ text, style }) => (style?.gap ? `[${style.gap.width}x${style.gap.height}]` : text))
    .join('');

// Entities become characters only in a text that has a picture, so `a&lt;` alone stays as it is. A
// code is refused, and stays text, if a size is outside 1 to 256 or an offset is beyond 64 either
// way.
test.each([
  ['a<b>#1#', 'a<b>[30x20]'],
  ['a&lt;#1#', 'a<[30x20]'],
  ['a&lt;', 'a&lt;'],
  ['x#99#y#no#', 'x#99#y#no#'],
  ['#[align:center]icn_dia01_png# 5', '[60x20] 5'],
  ['#[width:30;height:30]icn_dia01_png#', '[30x30]'],
  // What a player can type must not stop or cover anybody's screen.
  ['#[height:0]icn_dia01_png#', '#[height:0]icn_dia01_png#'],
  ['#[width:99999]icn_dia01_png#', '#[width:99999]icn_dia01_png#'],
  ['#[y:5000]icn_dia01_png#', '#[y:5000]icn_dia01_png#'],
  ['#[height:-5;x:a]icn_dia01_png#', '#[height:-5;x:a]icn_dia01_png#'],
])('%j shows %j', (text, result) => {
  const old = assets;
  // `done` is called at once, so the picture already has its 60 by 20 when the label is laid out.
  setAssetSource({ getAsset: (name, done) => done(picture(60, 20), name), use: () => {} });
  setEmojiRows((id) => (id === '1' ? { res: 'bq_1_png', width: 30, height: 20 } : undefined));
  const label = new RichTextField(text);
  expect(shown(label)).toBe(result);
  setAssetSource(old);
  setEmojiRows(() => undefined);
});

test('a picture fits the label, wraps like a letter, and takes its size when it has come', () => {
  const old = assets;
  let arrive = (): void => {};
  // The answer is held back in `arrive`, so the test can look at the label before and after the
  // picture comes.
  setAssetSource({ getAsset: (name, done) => (arrive = () => done(picture(60, 20), name)), use: () => {} });
  const label = new RichTextField('女神#icn_x_png#');
  // Two letters of 20, and 46 for a picture whose size isn't known yet.
  expect(label.width).toBe(40 + 46);
  arrive();
  expect([label.width, label.height]).toEqual([100, 20]);
  label.width = 80;
  // 40 and 60 don't fit into 80, so the picture moves to a second line as a whole.
  expect(label.lineWidths).toEqual([40, 60]);
  label.height = 18;
  // The picture is 20 high and has to fit into 18, so it shrinks to nine tenths: 60 becomes 54.
  expect(label.lineWidths).toEqual([40, 54]);
  setAssetSource(old);
});

test('a picture stands between its letters, wherever they move', () => {
  const old = assets;
  setAssetSource({ getAsset: (name, done) => done(picture(60, 20), name), use: () => {} });
  // The spy lets the real method run and only records the pictures it returns.
  const taken = vi.spyOn(EmojiImage, 'getEmojiImage');
  const label = new RichTextField('女神#icn_x_png#');
  const image = taken.mock.results[0]!.value as EmojiImage;
  const place = () => [image.x, image.y];
  expect(place()).toEqual([40, 0]);
  label.width = 80;
  expect(place()).toEqual([0, 20]);
  label.textAlign = 'right';
  expect(place()).toEqual([20, 20]);
  label.width = 200;
  label.lineSpacing = 5;
  label.text = '女\n#icn_x_png#神';
  // The second line is 60 + 20 wide and ends at 200, so it starts at 120. It lies one line of 20
  // and the spacing of 5 down.
  expect(place()).toEqual([120, 25]);
  setAssetSource(old);
  taken.mockRestore();
});

test('a picture that a text has given back is as new, and no longer concerns that text', () => {
  const old = assets;
  let arrive = (): void => {};
  setAssetSource({ getAsset: (name, done) => (arrive = () => done(picture(60, 40), name)), use: () => {} });
  const taken = vi.spyOn(EmojiImage, 'getEmojiImage');
  const first = Object.assign(new RichTextField(), { height: 20, text: '女神#[x:5]icn_x_png#' });
  const image = taken.mock.results[0]!.value as EmojiImage;
  // Set by hand, to show that the pool also clears layout values that the text never touched.
  image.horizontalCenter = 0;
  first.text = '女神';
  // The text has given the picture back already. A second return must not store it twice, or two
  // texts would share one picture.
  EmojiImage.pushPool(image);
  const { emojiId, x, y, scale, width, horizontalCenter, parent } = image;
  expect({ emojiId, x, y, scale, width, horizontalCenter, parent }).toEqual({
    emojiId: '',
    x: 0,
    y: 0,
    scale: 1,
    width: 0,
    horizontalCenter: NaN,
    parent: null,
  });

  // Whatever other texts have left in the pool, it is handed out once.
  const others = Array.from({ length: 90 }, () => new RichTextField('#icn_y_png#'));
  // The pool keeps at most 80 pictures, so 90 labels are enough to empty it. The two results are
  // the first text's taking and a single later one.
  expect(taken.mock.results.filter(({ value }) => value === image)).toHaveLength(2);
  expect(image.listenerCount).toBe(1);
  arrive();
  // `arrive` holds only the newest request, so the last label grows to 60, while the first keeps
  // its two letters.
  expect([first.width, others.at(-1)!.width]).toEqual([40, 60]);
  setAssetSource(old);
  taken.mockRestore();
});

test('at most 80 pictures wait for the next text', () => {
  const images = Array.from({ length: 200 }, () => EmojiImage.getEmojiImage());
  for (const image of images) EmojiImage.pushPool(image);
  // The first 200 takings left nothing in the pool, so the pictures that come back here are
  // exactly those it kept.
  const again = new Set(images.map(() => EmojiImage.getEmojiImage()));
  expect(images.filter((image) => again.has(image))).toHaveLength(80);
});

test('a picture that the next text shows too stays in use, or the cache would free it on the screen', () => {
  const old = assets;
  const used = new Set<string>();
  setAssetSource({ getAsset: () => {}, use: (name, _user, on) => (on ? used.add(name) : used.delete(name)) });
  const label = new Stage().addChild(new RichTextField('#icn_x_png##icn_y_png#1'));
  // `used` holds names without counting them, so giving icn_x_png back after taking it again would
  // remove it from the set.
  label.text = '#icn_x_png#2';
  const shown = [...used];
  label.removeSelf();
  // The old source returns before the check, so a failure here can't leave the stub to later
  // tests.
  setAssetSource(old);
  expect([shown, used.size]).toEqual([['icn_x_png'], 0]);
});

test('pictures that a screen changes as it leaves the stage are no longer in use, and nor is the screen', () => {
  const old = assets;
  const used = new Set<string>();
  setAssetSource({ getAsset: () => {}, use: (name, _user, on) => (on ? used.add(name) : used.delete(name)) });
  class Screen extends Group {
    banner = this.addChild(new Img('bg_x_png'));
    line = this.addChild(new RichTextField('#icn_x_png#'));
    /**
     * This runs while the screen is leaving. The old pictures must still be given back, and the
     * new icn_y_png must not be marked as in use.
     */
    protected override onRemoved(): void {
      this.banner.source = null;
      this.line.text = '#icn_y_png#';
    }
  }
  const screen = new Stage().addChild(new Screen());
  const shown = [...used];
  screen.removeSelf();
  setAssetSource(old);
  expect([shown, used.size]).toEqual([['bg_x_png', 'icn_x_png'], 0]);
});
